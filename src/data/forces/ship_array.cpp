/*
 * Walks a set of ships to change them together, pick them by place, manage their names or put them
 * in order. The queries hand back new arrays that refer to the same ships, so a change made
 * through a result reaches the ship itself. Names and class order also draw on shared data: the
 * list of ship names and the classes of the active document.
 */
#include "data/forces/ship_array.h"

#include <map>

#include "data/forces/ship_name.h"
#include "data/world/base_point.h"
#include "doc/kavrel_doc.h"

CShipArray CShipArray::GetFirst(int n) const {
  CShipArray first;
  for (int i = 0; i < std::min(n, GetSize()); ++i) first.Add((*this)[i]);
  return first;
}

// ---- all ships at once

void CShipArray::DropSnapshots() {
  for (CShip* p : *this) p->DropSnapshot();
}
void CShipArray::RestoreAirLists() {
  for (CShip* p : *this) p->RestoreAirList();
}
void CShipArray::DiscardAirListBackups() {
  for (CShip* p : *this) p->DiscardAirListBackup();
}
// Overwrites any state, that of a ship in dock included, while ClearMoved resets only the ships
// that are marked as moved.
void CShipArray::SetAllMoved() {
  for (CShip* p : *this) p->SetMoved();
}
void CShipArray::ClearMoved() {
  for (CShip* p : *this)
    if (p->IsMoved()) p->m_nState = kShipNotMoved;
}

// ---- places

CShipArray CShipArray::GetShipsAt(const CBasePoint* pPoint) const {
  return Select([=](const CShip& ship) { return ship.m_pLocation == pPoint; });
}

CShipArray CShipArray::GetReadyShipsAt(const CBasePoint* pPoint) const {
  return Select([=](const CShip& ship) { return ship.m_pLocation == pPoint && ship.IsReady() && ship.IsUndamaged(); });
}

CShipArray CShipArray::GetShipsAtBase(const CBase& base) const {
  return Select([&](const CShip& ship) { return ship.LiesAtBase(base); });
}

CShipArray CShipArray::GetShipsAtBaseNotInDock(const CBase& base) const {
  return Select([&](const CShip& ship) { return !ship.IsInDock() && ship.LiesAtBase(base); });
}

int CShipArray::CountShipsAt(const CBasePoint* pPoint) const {
  return Count([=](const CShip& ship) { return ship.m_pLocation == pPoint; });
}

void CShipArray::SetLocation(CBasePoint* pPoint) {
  for (CShip* p : *this) p->m_pLocation = pPoint;
}

// ---- names

void CShipArray::MarkNamesInUse() const {
  // Cleared first, so that a name borne by no ship of this array counts as free again.
  GetShipNames().ClearInUse();
  for (const CShip* p : *this) p->MarkNameInUse();
}

CShip* CShipArray::FindByName(std::string_view text) const {
  return Find([=](const CShip& ship) { return ship.GetName() == text; });
}

int CShipArray::FindFreeNumberedNameId(int nSeriesStart, int nFirst) const {
  std::array<bool, kNumbersInSeries> taken{};
  for (const CShip* p : *this)
    if (const int n = p->m_nNameId - nSeriesStart; n >= 0 && n < kNumbersInSeries) taken[n] = true;
  // Wraps round once and needs nFirst >= 0. With 10998 and 10999 taken, a start of 10000 and
  // nFirst 998, it passes 998 and 999 and returns 10000 if that is free.
  for (int i = 0; i < kNumbersInSeries; ++i)
    if (const int n = (nFirst + i) % kNumbersInSeries; !taken[n]) return nSeriesStart + n;
  return -1;
}

// ---- orders

void CShipArray::SortByClass() {
  std::map<const CClass*, int> places;
  for (const CClass* p : ActiveDoc().GetClassArray()) places[p] = static_cast<int>(places.size());
  SortBy([&](const CShip& ship) { return places[ship.m_pClass]; });
}

CShipArray CShipArray::CopySortedByClass() const {
  CShipArray sorted = *this;
  sorted.SortByClass();
  return sorted;
}

// Leaves this array as it is. The negated key puts the largest first: 18, 72, 0 become 72, 18, 0.
CShipArray CShipArray::SortByAircraftCapacity() const {
  return SortedBy(*this, [](const CShip& ship) { return -ship.m_pClass->m_nAircraft; });
}
