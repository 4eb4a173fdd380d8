/*
 * Works out a garrison's part in a battle on a copy of the base's unit list, so the base stays as
 * it is until TakeFromDefendedBase writes back. SetQuantity changes one row and rebuilds the
 * chosen force from all the quantities; what would stay is reckoned on demand from the copy.
 * Ammunition is a number of its own, set against the base's two stocks.
 */
#include "combat/land/defence_order.h"

#include <algorithm>

#include "combat/land/land_fire.h"
#include "data/world/base.h"

CDefenceOrder::CDefenceOrder(CBase& base)
    : m_base(base), m_Units(base.m_LandList), m_aQuantities(m_Units.GetListSize()) {}

CRefusal CDefenceOrder::CheckUnit(int i) const {
  return m_Units[i].m_pType->IsRear() ? "後方ユニット防御参加不可" : nullptr;
}

void CDefenceOrder::SetQuantity(int i, int n) {
  if (CheckUnit(i)) return;
  const int nMost = m_Units[i].GetTotal();
  // kAll is -1, so it has to be tested before the clamp, which would turn it into 0.
  m_aQuantities[i] = n == kAll ? nMost : std::clamp(n, 0, nMost);
  m_Force.RemoveAll();
  for (int k = 0; k < m_Units.GetListSize(); ++k)
    if (m_aQuantities[k] > 0) m_Force.Of(m_Units[k].m_pType).m_nReady = m_aQuantities[k];
}

void CDefenceOrder::SetAmmunition(int n) {
  const int nMost = std::min(m_base.GetMaterialTotal(kAmmunition), int{CMaterial::kStandardCap});
  m_nAmmunition = n == kAll ? nMost : std::clamp(n, 0, nMost);
}

void CDefenceOrder::TakeAll() {
  for (int i = 0; i < m_Units.GetListSize(); ++i) SetQuantity(i, kAll);
  SetAmmunition(kAll);
}

void CDefenceOrder::Clear() {
  for (int i = 0; i < m_Units.GetListSize(); ++i) SetQuantity(i, 0);
  m_nAmmunition = 0;
}

CLandList CDefenceOrder::GetRemaining() const {
  CLandList remaining = m_Units;
  for (int i = 0; i < remaining.GetListSize(); ++i) remaining.RemoveFromEntry(i, m_aQuantities[i]);
  return remaining;
}

std::pair<int, int> CDefenceOrder::GetAmmunitionLeft() const {
  const int nReady = m_base.m_StockNotMoved.GetAmmunitionAmount();
  const int nUsed = m_base.m_StockMoved.GetAmmunitionAmount();
  // With 300 used and 500 ready, an order for 400 takes all 300 and 100 of the ready, leaving
  // {400, 0}; one for 200 leaves {500, 100}.
  const int nBeyond = std::max(m_nAmmunition - nUsed, 0);
  return {nReady - nBeyond, std::max(nUsed - m_nAmmunition, 0)};
}

int CDefenceOrder::GetAmmunitionNeed(const CLandList& enemy) const {
  const CTargetCounts counts = CountTroopsAndVehicles(enemy, kReady);
  return GetBasicAmmoConsumption(m_Force, counts.m_nTroops, counts.m_nVehicles);
}

void CDefenceOrder::TakeFromDefendedBase(CLandList& force, int& nAmmunition) {
  force = m_Force;
  nAmmunition = m_nAmmunition;
  m_base.m_LandList = GetRemaining();
  // Not before GetRemaining: its rows must still match those of the quantities.
  m_base.m_LandList.RemoveEmptyEntries();
  // Both results are reckoned from the live stocks, so they are fetched before either stock is
  // written.
  const auto [nReady, nUsed] = GetAmmunitionLeft();
  m_base.m_StockNotMoved.SetAmount(kAmmunition, nReady);
  m_base.m_StockMoved.SetAmount(kAmmunition, nUsed);
}
