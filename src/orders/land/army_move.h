// Units and their supplies go over land from one base to another. Only what hasn't acted this turn can leave, and it
// arrives as having acted.
//
//   CArmyMove move(doc, source, target);
//   move.SetUnits(0, kMaximumAmount);  // a row of GetSourceUnits()
//   move.SetSupply(kAmmunition, 500);
//   if (move.IsReady()) move.Apply();   // until then nothing has changed
//
// Amounts are cut to what is there and what finds room.
#pragma once

#include <vector>

#include "data/forces/land_list.h"
#include "data/refusal.h"
#include "data/world/material.h"

class CBase;
class CKavrelDoc;

class CArmyMove {
 public:
  static constexpr EMaterial kSupplies[] = {kCement, kLightOil, kHeavyOil, kAmmunition};

  CArmyMove(CKavrelDoc& doc, CBase& source, CBase& target);

  CRefusal CheckUnits(int nRow) const;  // why they can't go
  int GetUnits(int nRow) const { return m_aUnits[nRow]; }
  void SetUnits(int nRow, int n);
  int GetSupply(int nMaterial) const { return m_supplies.GetAmount(nMaterial); }
  void SetSupply(int nMaterial, int n);
  void TakeAll();  // the first rows have the first claim on the room
  bool IsReady() const;

  // As both bases will be. The rows of the source stay the same, also where nobody is left.
  const CLandList& GetSourceUnits() const { return m_sourceUnits; }
  const CLandList& GetTargetUnits() const { return m_targetUnits; }
  CMaterial GetSourceStock() const;  // not moved
  CMaterial GetTargetStock() const;  // moved

  void Apply();  // asks whether the headquarters go, too

  CBase& m_source;
  CBase& m_target;
  const bool m_bRailway;

 private:
  void Count();

  std::vector<int> m_aUnits;  // one for each row
  CMaterial m_supplies;
  CLandList m_sourceUnits;
  CLandList m_targetUnits;
};
