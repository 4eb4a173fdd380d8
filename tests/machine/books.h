// Everything that both sides have, by type: whoever moves things must leave it as it was, whoever fights may only lose
// of it.
#pragma once

#include <gtest/gtest.h>

#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>

#include "data/forces/air_array.h"
#include "data/forces/army_array.h"
#include "data/forces/land.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"

class CBooks {
 public:
  explicit CBooks(CKavrelDoc& doc) {
    const CSinarioHeader& header = doc.GetSinarioHeader();
    for (int i = 0; i < doc.GetAnyBaseCount(); ++i) {
      const CBase& base = *doc.GetAnyBase(i);
      Add(base.m_AirList);
      if (base.IsAllied()) continue;  // all else is with the armies there
      Add(base.m_LandList);
      Add(base.m_StockNotMoved);
      Add(base.m_StockMoved);
    }
    for (const CArmy* p : doc.GetArmyArray()) {
      Add(p->m_LandList);
      Add(p->m_Ready);
      Add(p->m_Used);
    }
    for (const CShip* p : doc.GetShipArray()) {
      Add("隻", "隻", 1);
      if (p->m_pAirList) Add(*p->m_pAirList);
      if (!p->m_pCargoList) continue;
      for (const CCarryEntry& entry : *p->m_pCargoList)
        if (entry.IsMaterial())
          AddMaterial(entry.m_nKind, entry.m_nQuantity);
        else
          Add(*entry.m_pLand, entry.m_nQuantity);
    }
    for (const CAir* p : doc.GetAirArray()) Add(*p, p->m_nStock);
    for (const CLand* p : doc.GetLandArray()) Add(*p, p->m_nStock);
    Add(header.m_Stockpile);
    Add("軍馬", "軍馬", header.m_nHorseStock);
  }

  // What isn't the same, for a failed test to tell.
  std::string DifferenceTo(const CBooks& later, bool bOnlyGains = false) const {
    std::string strText;
    CBooks changes = later;
    for (const auto& [pWhat, line] : m_all) changes.Add(pWhat, line.strName, -line.n);
    for (const auto& [pWhat, line] : changes.m_all)
      if (bOnlyGains ? line.n > 0 : line.n != 0)
        strText += std::string(line.strName) + " " + std::to_string(line.n) + "\n";
    return strText;
  }

 private:
  void Add(const CAirList& list) {
    for (const CAirEntry& entry : list) {
      EXPECT_TRUE(entry.m_nReady >= 0 && entry.m_nUsed >= 0) << entry.m_pType->m_strName;
      Add(*entry.m_pType, entry.GetTotal());
    }
  }
  void Add(const CLandList& list) {
    for (const CLandEntry& entry : list) {
      EXPECT_TRUE(entry.m_nReady >= 0 && entry.m_nUsed >= 0) << entry.m_pType->m_strName;
      Add(*entry.m_pType, entry.GetTotal());
    }
  }
  void Add(const CMaterial& materials) {
    for (int i = 0; i < kMaterialCount; ++i) AddMaterial(i, materials.GetAmount(i));
  }
  void AddMaterial(int nMaterial, int n) {
    EXPECT_GE(n, 0) << MaterialNames[nMaterial];
    Add(MaterialNames[nMaterial], MaterialNames[nMaterial], n);
  }

  template <class TType>
  void Add(const TType& type, int n) {
    Add(&type, type.m_strName, n);
  }
  void Add(const void* pWhat, std::string_view strName, long long n) {
    CLine& line = m_all[pWhat];
    line.strName = strName;
    line.n += n;
  }

  struct CLine {
    std::string_view strName;
    long long n = 0;
  };
  std::unordered_map<const void*, CLine> m_all;  // by type: names would take most of a campaign's time
};

// What is done within its life may change that much. What ships take into their own tanks and magazines counts as lost.
enum class EBookRule { kNothingChanges, kOnlyLosses };
inline bool KeepsBooks = true;  // measurements do without

class CAudit {
 public:
  CAudit(CKavrelDoc& doc, EBookRule rule, std::string strWhat)
      : m_doc(doc), m_rule(rule), m_strWhat(std::move(strWhat)) {
    if (KeepsBooks) m_before.emplace(doc);
  }
  ~CAudit() {
    if (!m_before) return;
    const std::string strText = m_before->DifferenceTo(CBooks(m_doc), m_rule == EBookRule::kOnlyLosses);
    EXPECT_TRUE(strText.empty()) << m_strWhat << ", turn " << m_doc.GetSinarioHeader().m_nDate << "\n" << strText;
  }
  CAudit(const CAudit&) = delete;
  CAudit& operator=(const CAudit&) = delete;

 private:
  CKavrelDoc& m_doc;
  const EBookRule m_rule;
  const std::string m_strWhat;
  std::optional<CBooks> m_before;
};
