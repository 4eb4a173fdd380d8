/*
 * Works out how much oil can pass between a ship and its port, and turns the order into a cargo
 * list. Amounts go in through SetRowAmount, which cuts them; the other methods derive their
 * results from them and from the stock copied at construction.
 */
#include "orders/loading/supply_order.h"

#include <algorithm>

#include "data/forces/ship.h"
#include "data/world/carry.h"
#include "ui/amount.h"

namespace {
constexpr int kOils[] = {kLightOil, kHeavyOil};
}

CSupplyOrder::CSupplyOrder(const CShip& ship, const CPortStock& stock, EDirection direction)
    : m_ship(ship), m_direction(direction), m_nAmmunition(ship.GetAmmunitionNeeded()), m_stock(stock) {}

int CSupplyOrder::GetFull(int nOil) const {
  return nOil == kLightOil ? m_ship.m_pClass->m_nLightOil : m_ship.m_pClass->m_nHeavyOil;
}

int CSupplyOrder::GetAboard(int nOil) const {
  const int nOrdered = m_Amounts.GetAmount(nOil);
  return (nOil == kLightOil ? m_ship.m_nLightOil : m_ship.m_nHeavyOil) +
         (m_direction == kAboard ? nOrdered : -nOrdered);
}

// The order is played through on a copy, so GetMost keeps measuring against the untouched m_stock.
CPortStock CSupplyOrder::GetStock() const {
  CPortStock stock = m_stock;
  CCarryList oils;
  oils.AddMaterials(m_Amounts);
  m_direction == kAboard ? stock.Load(oils) : stock.Unload(oils);
  return stock;
}

// With tanks of 500, 200 aboard and 250 in port, the most is min(300, 250) = 250.
int CSupplyOrder::GetMost(int nOil) const {
  return m_direction == kAboard ? std::min(GetFull(nOil) - GetAboard(nOil), m_stock.m_NotMoved.GetAmount(nOil))
                                : std::min(GetAboard(nOil), m_stock.m_Moved.GetCap() - m_stock.m_Moved.GetAmount(nOil));
}

void CSupplyOrder::SetRowAmount(int nOil, int nAmount) {
  // GetAboard counts the ordered amount, so without this reset the old order would narrow the
  // limit for the new one.
  m_Amounts.SetAmount(nOil, 0);
  m_Amounts.SetAmount(nOil, CutAmount(nAmount, GetMost(nOil)));
}

void CSupplyOrder::SetMost() {
  for (const int nOil : kOils) SetRowAmount(nOil, kMaximumAmount);
}

bool CSupplyOrder::HasAmounts() const {
  return m_Amounts.GetTotal() > 0 || (m_direction == kAboard && m_nAmmunition > 0 && !IsAmmunitionShort());
}

CCarryList CSupplyOrder::CreateCargoList() const {
  CCarryList list;
  for (const int nOil : kOils)
    if (const int n = m_Amounts.GetAmount(nOil)) list.Add(nOil, n);
  if (m_direction == kAboard && !IsAmmunitionShort()) list.Add(kAmmunition, m_nAmmunition);
  return list;
}
