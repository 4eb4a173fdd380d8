// A small campaign for the rules of aircraft and land forces, and the means to fix what chance decides.
#pragma once

#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "data/forces/air_array.h"
#include "data/forces/air_list.h"
#include "data/forces/land.h"
#include "data/forces/land_list.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "fixtures/dice.h"

class CCampaignTest : public ::testing::Test {
 protected:
  CCampaignTest() { SetActiveDoc(&m_doc); }

  CAir& AddAir(const std::string& name, int nRole = CAir::kFighter, int nBasing = CAir::kLandBased) {
    CAir& air = m_doc.AddAir();
    air.m_strName = name;
    air.m_nRole = nRole;
    air.m_nBasing = nBasing;
    air.m_nEngines = 1;
    return air;
  }
  CLand& AddLand(const std::string& name, int nKind = CLand::kTroops) {
    CLand& land = m_doc.AddLand();
    land.m_strName = name;
    land.m_nKind = nKind;
    return land;
  }
  CBase& AddBase(const std::string& name, int nSide = kSideJapan) {
    CBase& base = m_doc.AddBase();
    base.m_strName = name;
    base.m_nSide = nSide;
    return base;
  }

  // What a record looks like in a file, its links included.
  template <class T>
  CBytes Store(T& record) {
    CArchive ar = CArchive::Storing(&m_doc);
    if constexpr (requires { record.FixupLinks(ar); }) record.FixupLinks(ar);
    ar(record);
    return ar.GetBytes();
  }
  template <class T>
  void Load(CBytes bytes, T& record) {
    CArchive ar = CArchive::Loading(std::move(bytes), &m_doc);
    ar(record);
    if constexpr (requires { record.FixupLinks(ar); }) record.FixupLinks(ar);
  }
  // The same file with another version number. Versions that only added fields at the end can be read from it.
  template <class T>
  void LoadAsVersion(uint8_t nVersion, T& stored, T& loaded) {
    CBytes bytes = Store(stored);
    bytes[0] = nVersion;
    Load(bytes, loaded);
  }
  // Whether nothing is lost on the way through a file.
  template <class T>
  void ExpectRoundTrip(T& record) {
    const CBytes bytes = Store(record);
    T loaded;
    Load(bytes, loaded);
    EXPECT_EQ(Store(loaded), bytes);
  }

  CKavrelDoc m_doc;
};

// Makes the next calls of Random(n) give these numbers.
inline void FixRolls(int n, const std::vector<int>& rolls) {
  std::vector<CRoll> dice;
  for (const int nComes : rolls) dice.push_back({n, nComes});
  SetDice(dice);
}
