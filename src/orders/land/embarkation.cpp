/*
 * Plans which survivors and how much ammunition go onto which ship. m_ashore counts what is still
 * on land, m_aCargo holds a working copy of each ship's cargo, and m_aAmounts records what this
 * plan added, by ship and row. Load changes all three together, so SetAmount can take back its own
 * share without touching what was aboard before. The ships get their new cargo only in Apply.
 */
#include "orders/land/embarkation.h"

#include <algorithm>
#include <utility>

#include "data/forces/force.h"
#include "data/forces/land_list.h"
#include "data/forces/ship.h"
#include "ui/amount.h"

CEmbarkation::CEmbarkation(const CForce& fleet, const CLandList& units, int nAmmunition)
    : m_ships(
          fleet.GetShips().Select([](const CShip& ship) { return ship.m_pClass->m_nCargo > 0; }).CopySortedByClass()) {
  // The rows ashore must be complete before the loop below, which gives each ship one amount for
  // each of them.
  for (const CLandEntry& entry : units) m_ashore.Add(kCargoLandUnit, entry.GetTotal(), entry.m_pType);
  m_ashore.Add(kAmmunition, nAmmunition);
  for (CShip* p : m_ships) {
    p->EnsureCargoList();
    m_aCargo.push_back(*p->m_pCargoList);
    m_aAmounts.emplace_back(m_ashore.GetSize());
  }
}

CRefusal CEmbarkation::CheckShip(int nShip) const {
  return m_ships[nShip]->m_pClass->m_bCargo ? nullptr : "貨物搭載不可";
}

bool CEmbarkation::HasRoom() const {
  for (int i = 0; i < m_ships.GetSize(); ++i)
    if (!CheckShip(i) && GetFreeSpace(i) > 0) return true;
  return false;
}

int CEmbarkation::GetFreeSpace(int nShip) const {
  return m_ships[nShip]->m_pClass->m_nCargo - m_aCargo[nShip].GetSeaLoad();
}

// For how many of the row the ship has room, as far as they are still ashore.
int CEmbarkation::GetRoom(int nShip, int nRow) const {
  if (CheckShip(nShip)) return 0;
  const CCarryEntry& entry = m_ashore.GetAt(nRow);
  // Ammunition has no land unit and costs 1 each. At a cost of 3, free space of 10 takes 10 / 3 =
  // 3; an overloaded ship gives 0.
  const int nCost = entry.m_pLand ? entry.m_pLand->m_nSeaCost : 1;
  if (nCost <= 0) return entry.m_nQuantity;
  return std::clamp(GetFreeSpace(nShip) / nCost, 0, entry.m_nQuantity);
}

// A negative n brings units back ashore.
void CEmbarkation::Load(int nShip, int nRow, int n) {
  if (n == 0) return;
  const CCarryEntry& entry = m_ashore.GetAt(nRow);
  m_aCargo[nShip].AddQuantity(entry.m_nKind, n, entry.m_pLand);
  m_aCargo[nShip].RemoveEmptyEntries();
  m_ashore.SubtractQuantity(nRow, n);
  m_aAmounts[nShip][nRow] += n;
}

void CEmbarkation::SetAmount(int nShip, int nRow, int n) {
  // Putting the old amount ashore first makes its space and its units count again in GetRoom.
  Load(nShip, nRow, -GetAmount(nShip, nRow));
  Load(nShip, nRow, CutAmount(n, GetRoom(nShip, nRow)));
}

void CEmbarkation::Clear(int nShip) {
  for (int i = 0; i < m_ashore.GetSize(); ++i) SetAmount(nShip, i, 0);
}

void CEmbarkation::Clear() {
  for (int nShip = 0; nShip < m_ships.GetSize(); ++nShip) Clear(nShip);
}

void CEmbarkation::LoadAll() {
  Clear();
  // A pass never returns to an earlier ship, though a cheaper row may still fit there. With two
  // ships of 10 free, 4 units at cost 4 fill 8 on each; 4 units at cost 1 then put 2 on the second
  // ship, and the next pass puts 2 on the first.
  for (bool bLoaded = true; std::exchange(bLoaded, false);)
    for (int nShip = 0, nRow = 0; nShip < m_ships.GetSize() && nRow < m_ashore.GetSize();) {
      const int n = GetRoom(nShip, nRow);
      Load(nShip, nRow, n);
      bLoaded |= n > 0;
      if (m_ashore.GetAt(nRow).m_nQuantity > 0)
        ++nShip;
      else
        ++nRow;
    }
}

void CEmbarkation::Apply() {
  for (int nShip = 0; nShip < m_ships.GetSize(); ++nShip) *m_ships[nShip]->m_pCargoList = m_aCargo[nShip];
}
