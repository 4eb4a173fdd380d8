/*
 * Sums the contents of cargo lists, ships and land unit lists into one running total. The Add
 * methods only ever add, so one object can gather several sources until Reset, and a source passed
 * twice counts twice. Land units from either kind of list go through AddLand, which raises the
 * counts and the load together.
 */
#include "data/world/carry.h"

#include "data/forces/land_list.h"
#include "data/forces/ship.h"
#include "data/forces/ship_array.h"
#include "data/forces/ship_class.h"

void CCarryTotal::AddLand(const CLand& land, int n) {
  m_aLandUnits[land.m_nKind] += n;
  if (land.m_bParatroops) m_nParatroops += n;
  if (land.m_bMaintenance) m_nMechanics += n;
  if (land.m_bEngineers) m_nEngineers += n;
  if (land.m_bTruck) m_nTrucks += n;
  if (land.m_bWarHorse) m_nWarHorses += n;
  if (land.m_bBulldozer) m_nBulldozers += n;
  m_nLoad += n * land.m_nSeaCost;
}

void CCarryTotal::AddCarryList(const CCarryList& list) {
  for (const CCarryEntry& entry : list) {
    if (entry.m_pLand) AddLand(*entry.m_pLand.Get(), entry.m_nQuantity);
    // A material loads one for each unit of quantity, whatever its kind.
    if (!entry.IsMaterial()) continue;
    m_Materials.m_aAmounts[entry.m_nKind] += entry.m_nQuantity;
    m_nLoad += entry.m_nQuantity;
  }
}

void CCarryTotal::AddShip(const CShip& ship) {
  m_nMidgetSubmarines += ship.m_nMidgetSubmarines;
  AddClassCapacity(*ship.m_pClass);
  if (ship.m_pCargoList) AddCarryList(*ship.m_pCargoList);
}

void CCarryTotal::AddShips(const CShipArray& ships) {
  for (const CShip* pShip : ships) AddShip(*pShip);
}

void CCarryTotal::AddClassCapacity(const CClass& shipClass) { m_nCapacity += shipClass.m_nCargo; }

void CCarryTotal::AddLandList(const CLandList& landList) {
  for (const CLandEntry& entry : landList) AddLand(*entry.m_pType.Get(), entry.GetTotal());
}
