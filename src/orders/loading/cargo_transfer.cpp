/*
 * Works out how much can go between a port and a ship and what both would have afterwards, without
 * changing either. The amounts chosen row by row become a carry list, which GetStock and GetCargo
 * apply to copies. GetMost sets the limit of a row from those results, so what is chosen in one
 * row leaves less room for the others.
 */
#include "orders/loading/cargo_transfer.h"

#include <algorithm>
#include <utility>

#include "data/forces/ship.h"
#include "data/world/base.h"

namespace {
CLandList GetUnitsAboard(const CShip& ship) {
  CLandList units;
  if (ship.m_pCargoList) ship.m_pCargoList->FillLandUnits(units);
  return units;
}
}  // namespace

// ---- both ways

CCargoTransfer::CCargoTransfer(const CBase& port, const CShip& ship, const CPortStock& stock, CLandList units,
                               EDirection direction)
    : CShipTransfer(port, ship, stock), m_units(std::move(units)), m_direction(direction) {
  // One amount per row: with 4 kinds of unit there are 9 + 4 = 13.
  m_aAmounts.resize(UnitRow(m_units.GetListSize()));
}

CMaterial CCargoTransfer::GetMaterials() const {
  CMaterial materials;
  std::copy_n(m_aAmounts.begin(), kMaterialCount, materials.m_aAmounts.begin());
  return materials;
}

void CCargoTransfer::SetAmounts(const CCarryList& wanted) {
  // Cleared first, so that the old choice takes up no room. After that the order of the list
  // decides: earlier entries get their space before later ones are cut.
  Clear();
  for (const CCarryEntry& entry : wanted) {
    const int i = entry.IsMaterial() ? -1 : m_units.FindListItem(entry.m_pLand);
    if (i < 0 && !entry.IsMaterial()) continue;  // none are there
    SetAmount(i < 0 ? entry.m_nKind : UnitRow(i), std::max(entry.m_nQuantity, 0));
  }
}

CCarryList CCargoTransfer::CreateCargoList() const {
  CCarryList list;
  list.AddMaterials(GetMaterials());
  for (int i = 0; i < m_units.GetListSize(); ++i)
    if (GetUnitAmount(i) != 0) list.Add(kCargoLandUnit, GetUnitAmount(i), m_units[i].m_pType);
  return list;
}

CPortStock CCargoTransfer::GetStock() const {
  CPortStock stock = m_stock;
  m_direction == kOntoShip ? stock.Load(CreateCargoList()) : stock.Unload(CreateCargoList());
  return stock;
}

CCarryList CCargoTransfer::GetCargo() const {
  CCarryList cargo = m_ship.m_pCargoList ? *m_ship.m_pCargoList : CCarryList();
  // The direction is the sign: 30 tons add 30 to the ship's cargo when loading and -30 when
  // unloading.
  for (const CCarryEntry& entry : CreateCargoList())
    cargo.AddQuantity(entry.m_nKind, entry.m_nQuantity * m_direction, entry.m_pLand);
  return cargo;
}

CMaterial CCargoTransfer::GetMaterialsAboard() const {
  CMaterial materials;
  GetCargo().FillMaterial(materials);
  return materials;
}

int CCargoTransfer::GetFreeSpace() const { return m_ship.m_pClass->m_nCargo - GetCargo().GetSeaLoad(); }

// ---- loading

CCargoLoad::CCargoLoad(const CBase& port, const CShip& ship, const CPortStock& stock)
    : CCargoTransfer(port, ship, stock, stock.m_Lands, kOntoShip) {}

CRefusal CCargoLoad::CheckRow(int nRow) const {
  const CClass& type = *m_ship.m_pClass;
  if (IsOil(nRow)) return type.m_bFuelCargo ? nullptr : "燃料搭載不可";
  return type.m_bCargo ? nullptr : "貨物搭載不可";
}

int CCargoLoad::GetMost(int nRow) const {
  // The amounts already chosen are taken off here, this row's included, so the result is the row's
  // full limit only while its own amount is 0.
  const int nFree = GetFreeSpace();
  if (nRow < kMaterialCount) return std::min(nFree, m_stock.m_NotMoved.GetAmount(nRow));
  const CLandEntry& unit = m_units[nRow - kMaterialCount];
  const int nCost = unit.m_pType->m_nSeaCost;
  // With 100 tons free, a cost of 30 and 5 units ready, 3 fit. A unit that costs nothing is
  // limited by its number alone, which also avoids dividing by zero.
  return nCost > 0 ? std::min(nFree / nCost, unit.m_nReady) : unit.m_nReady;
}

// The units come first: they are the harder ones to find room for.
CCarryList CCargoLoad::CreatePattern() const {
  CCarryList pattern;
  for (const CCarryEntry& entry : CreateCargoList())
    if (!entry.IsMaterial()) pattern.Add(entry.m_nKind, entry.m_nQuantity, entry.m_pLand);
  pattern.AddMaterials(GetMaterials());
  return pattern;
}

// ---- unloading

CCargoUnload::CCargoUnload(const CBase& port, const CShip& ship, const CPortStock& stock)
    : CCargoTransfer(port, ship, stock, GetUnitsAboard(ship), kOffShip) {}

int CCargoUnload::GetMost(int nRow) const {
  if (nRow < kMaterialCount)
    return std::min(GetMaterialsAboard().GetAmount(nRow), CMaterial::kStandardCap - m_stock.m_Moved.GetAmount(nRow));
  const CLandEntry& unit = m_units[nRow - kMaterialCount];
  // The port as it will be, so units chosen in other rows already count against its capacity.
  const CLandList port = GetStock().m_Lands;
  const int i = port.FindListItem(unit.m_pType);
  const int nThere = i < 0 ? 0 : port[i].m_nUsed;
  if (unit.m_pType->IsRear()) return std::min(unit.m_nReady, CLandList::kMaxRear - nThere);
  // The tightest limit wins: with 10 aboard and 14 of 20 places taken, no more than 6 can land.
  // Rear units skip the test of capacity.
  return std::min({unit.m_nReady, CLandList::kMaxUnits - nThere, m_port.GetLandCapacity() - port.GetTotalExceptRear()});
}
