// What transport aircraft take along: troops and materials of their base. From a drop on an enemy's base nobody brings
// anything back: paratroops alone go there.
#pragma once

#include <array>

#include "data/world/carry.h"

class CAirCargo {
 public:
  // Two kinds of troops, then the materials.
  enum ERow { kInfantry, kParatroops, kFirstMaterial, kRows = kFirstMaterial + kMaterialCount };
  static constexpr int MaterialRow(int nMaterial) { return kFirstMaterial + nMaterial; }

  // The formation's own fuel stays with it.
  CAirCargo(const CBase& base, int nCapacity, int nLightOilNeed, bool bDrop);

  const CBase& GetBase() const { return m_base; }
  int GetCapacity() const { return m_nCapacity; }  // tons
  int GetLoad() const;
  bool IsDrop() const { return m_bDrop; }
  bool CanChoose(int nRow) const { return !m_bDrop || nRow == kParatroops; }
  int GetReady(int nRow) const;   // what can go
  int GetUsed(int nRow) const;    // and what can't yet
  int GetWeight(int nRow) const;  // tons of one
  int GetAmount(int nRow) const { return m_aAmounts[nRow]; }
  void SetAmount(int nRow, int n);  // cut to what is possible; kMaximumAmount: all that is
  bool IsComplete() const { return !m_bDrop || m_aAmounts[kParatroops] > 0; }
  CCarryList CreateCargoList() const;

 private:
  const CBase& m_base;
  const int m_nCapacity;
  const int m_nLightOilNeed;
  const bool m_bDrop;
  std::array<CLand*, kFirstMaterial> m_aTroops;  // null: there are none in this campaign
  std::array<int, kRows> m_aAmounts{};
};
