// Who withdraws from a lost Japanese base to one of its neighbours, and what they carry.
//
//   CRetreatOrder retreat(doc, work.m_Evacuees, work.m_EvacueeSupplies, lost, refuge);
//   retreat.TakeAllUnits();
//   retreat.EndUnits();
//   retreat.TakeAllSupplies();
//   retreat.March();                   // some fall behind on the way
#pragma once

#include <array>
#include <vector>

#include "data/forces/land_list.h"
#include "data/refusal.h"
#include "data/world/material.h"

class CBase;
class CBasePoint;
class CKavrelDoc;

// The neighbours that Japan holds and a road leads to.
std::vector<CBase*> GetRefuges(const CBase& lost);

CRefusal CheckRefuge(CKavrelDoc& doc, const CBasePoint& point);  // of the base for which the player picks one

class CRetreatOrder {
 public:
  static constexpr int kAll = -1;
  static constexpr std::array<int, 3> kSupplies = {kAmmunition, kLightOil, kHeavyOil};

  CRetreatOrder(CKavrelDoc& doc, CLandList& evacuees, CMaterial& supplies, CBase& lost, CBase& refuge);

  const CLandList& GetEvacuees() const { return m_evacuees; }
  CRefusal CheckUnit(int i) const;  // why it can't be chosen
  int GetQuantity(int i) const { return m_aQuantities[i]; }
  void SetQuantity(int i, int n);
  void TakeAllUnits();  // the first ones have the first claim on room
  void ClearUnits();
  bool HasUnits() const;

  bool HasEndedUnits() const { return m_bUnitsEnded; }
  void EndUnits() { m_bUnitsEnded = true; }
  void BackToUnits();  // without the supplies

  int GetSupply(int nMaterial) const { return m_Taken.GetAmount(nMaterial); }
  void SetSupply(int nMaterial, int n);
  void TakeAllSupplies();
  void ClearSupplies() { m_Taken.Reset(); }
  int GetCapacity() const;  // tons
  int GetLoad() const { return m_Taken.GetTotal(); }
  int GetSupplyLeft(int nMaterial) const { return m_supplies.GetAmount(nMaterial) - m_Taken.GetAmount(nMaterial); }

  CLandList GetRemaining() const;  // who still waits
  CLandList GetArrivals() const;   // at the refuge, with those who are there

  // Takes them away and brings them there. Tells who and what got lost.
  void March();

 private:
  CKavrelDoc& m_doc;
  CLandList& m_evacuees;
  CMaterial& m_supplies;
  CBase& m_lost;
  CBase& m_refuge;
  std::vector<int> m_aQuantities;
  CMaterial m_Taken;
  bool m_bUnitsEnded = false;
};
