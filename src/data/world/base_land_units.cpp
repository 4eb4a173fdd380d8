// Bases: garrisons and cargo.
#include <algorithm>

#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "doc/base_armies.h"
#include "doc/kavrel_doc.h"
#include "doc/ports.h"

// ---- cargo

void CBase::TakeCargo(const CCarryList& cargo) {
  // Loads only what is ready to move: goods from the stock not moved, units from the ready ones.
  // What DeliverCargo brings goes to the moved stock and the used units, so it isn't taken by this
  // method again.
  for (const CCarryEntry& entry : cargo) {
    if (entry.m_nKind != kCargoLandUnit) {
      m_StockNotMoved.SubtractAmount(entry.m_nKind, entry.m_nQuantity);
    } else if (const int i = m_LandList.FindListItem(entry.m_pLand); i >= 0) {
      m_LandList[i].m_nReady = std::max(m_LandList[i].m_nReady - entry.m_nQuantity, 0);
    }
  }
  m_LandList.RemoveEmptyEntries();
}

void CBase::DeliverCargo(const CCarryList& cargo) {
  for (const CCarryEntry& entry : cargo) {
    if (entry.m_nKind != kCargoLandUnit) {
      m_StockMoved.AddAmount(entry.m_nKind, entry.m_nQuantity);
      continue;
    }
    int n = entry.m_nQuantity;
    // Field units beyond the land capacity are lost: with room for 2000 and 1900 there, 100 of 300
    // get in. Rear units take no room here.
    if (!entry.m_pLand->IsRear()) n = std::min(n, GetLandCapacity() - m_LandList.GetTotalExceptRear());
    if (n <= 0) continue;
    int& nUsed = m_LandList.Of(entry.m_pLand).m_nUsed;
    nUsed += n;
    // Rear units have a limit for each type instead.
    if (entry.m_pLand->IsRear()) nUsed = std::min(nUsed, CLandList::kMaxRear);
  }
}

// ---- garrisons

int CBase::GetFieldForces(CLandList& result) const {
  // Adds to what result already holds, so the forces of several bases can be summed; the return
  // value is this base's ammunition alone.
  for (const CLandEntry& entry : m_LandList) {
    if (entry.m_pType->IsRear()) continue;
    CLandEntry& sum = result.Of(entry.m_pType);
    sum.m_nReady += entry.m_nReady;
    sum.m_nUsed += entry.m_nUsed;
  }
  return GetMaterialTotal(kAmmunition);
}

// ---- what the player knows of an enemy's

void CBase::RefreshSummary() {
  CKavrelDoc& doc = ActiveDoc();
  m_Summary.m_AirList = m_AirList;
  RecalcBaseArmyTotals(doc, *this);
  m_Summary.m_nEntrenchment = m_nEntrenchment;
  m_Summary.m_nAirfieldCapacity = m_nAirfieldCapacity;
  m_Summary.m_nProductionPower = m_nProductionPower;
  m_Summary.m_Ships.Clear();
  m_Summary.m_Ships.AddShipsDetailed(GetShipsInHarbour(doc, *this));
}

// Replaces the base's own garrison and stocks, so the summary must hold current totals before this
// is called.
void CBase::TakeArmyTotals() {
  m_LandList = m_Summary.m_LandList;
  m_StockNotMoved = m_Summary.m_StockNotMoved;
  m_StockMoved = m_Summary.m_StockMoved;
}
