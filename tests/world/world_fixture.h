// A small world for the tests of its records: a document of its own, and stored forms as bytes.
#pragma once

#include <gtest/gtest.h>

#include <functional>
#include <string>

#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "fixtures/stored_form.h"
#include "platform/random.h"

class CWorldTest : public testing::Test {
 protected:
  CWorldTest() {
    SetActiveDoc(&m_Doc);
    SeedRandom(1);
  }

  CBase& AddBase(const std::string& strName, CPoint pt = {500, 300}, int nSide = kSideJapan) {
    return Place(m_Doc.AddBase(), strName, pt, nSide);
  }
  CBase& AddOffMapBase(const std::string& strName) {
    CBase& base = Place(m_Doc.AddOffMapBase(), strName, {0, 0}, kSideAllies);
    base.m_bOffMap = true;
    return base;
  }

  template <class T>
  void Reload(T& from, T& to) {
    ::Reload(m_Doc, from, to);
  }

  CKavrelDoc m_Doc;

 private:
  static CBase& Place(CBase& base, const std::string& strName, CPoint pt, int nSide) {
    base.m_strName = strName;
    base.m_ptPos = pt;
    base.m_nSide = nSide;
    return base;
  }
};

// Loads a record from a form that the test writes itself, as older programs did.
template <class T>
T LoadWritten(const std::function<void(CArchive&)>& write, CDocument* pDocument = nullptr) {
  CArchive out = CArchive::Storing(pDocument);
  write(out);
  CArchive in = CArchive::Loading(out.GetBytes(), pDocument);
  T record;
  in(record);
  EXPECT_EQ(in.GetBytesLeft(), 0u);
  return record;
}

inline void PutInts(CArchive& ar, std::initializer_list<int> values) {
  for (int n : values) ar(n);
}
inline void PutZeros(CArchive& ar, int nCount) {
  for (int n = 0; nCount-- > 0; n = 0) ar(n);
}
