/*
 * Plans a move between two bases as amounts beside their stocks, and changes the bases only in
 * Apply. Count works out both lists of units afresh from the bases, so the previews and the room
 * left fit the plan. Amounts belong to row numbers, so the list of the source must not change
 * while the plan is open.
 */
#include "orders/land/army_move.h"

#include <algorithm>
#include <numeric>
#include <utility>

#include "data/world/base.h"
#include "data/world/train.h"
#include "doc/kavrel_doc.h"
#include "ui/amount.h"
#include "ui/question.h"

CArmyMove::CArmyMove(CKavrelDoc& doc, CBase& source, CBase& target)
    : m_source(source), m_target(target), m_bRailway(doc.GetTrainArray().IsConnected(&source, &target)) {
  source.m_LandList.CopySortedById(m_sourceUnits);
  m_aUnits.resize(m_sourceUnits.GetListSize());
  Count();
}

void CArmyMove::Count() {
  // It starts from the base itself, so amounts are subtracted once, however often this runs.
  m_source.m_LandList.CopySortedById(m_sourceUnits);
  CLandList there = m_target.m_LandList;
  for (size_t i = 0; i < m_aUnits.size(); ++i) {
    if (m_aUnits[i] == 0) continue;
    m_sourceUnits[i].m_nReady -= m_aUnits[i];
    there.Of(m_sourceUnits[i].m_pType).m_nUsed += m_aUnits[i];
  }
  m_targetUnits.RemoveAll();  // types that are no longer to come must not stay
  there.CopySortedById(m_targetUnits);
}

// Guns that nothing draws need a railway.
CRefusal CArmyMove::CheckUnits(int nRow) const {
  const CLand& land = *m_sourceUnits[nRow].m_pType;
  return !m_bRailway && land.IsGun() && land.IsWithoutTraction() ? "鉄道が無い為 移動不可" : nullptr;
}

void CArmyMove::SetUnits(int nRow, int n) {
  if (CheckUnits(nRow)) return;
  m_aUnits[nRow] = 0;
  // Its old amount would otherwise take up its own room. With a capacity of 100, 90 others there
  // and 30 ready, a request for 20 gives 10, and gives 10 again when repeated.
  Count();  // the others alone
  const CLandEntry& units = m_sourceUnits[nRow];
  int nRoom = m_target.GetLandCapacity() - m_targetUnits.GetTotalExceptRear();
  if (units.m_pType->IsRear()) {
    const int i = m_targetUnits.FindListItem(units.m_pType);
    // Rear units take no room from the others but have a limit for each type. A negative index
    // means that none are there yet.
    nRoom = CLandList::kMaxRear - (i < 0 ? 0 : m_targetUnits[i].m_nUsed);
  }
  m_aUnits[nRow] = CutAmount(n, std::min(units.m_nReady, nRoom));
  Count();
}

void CArmyMove::SetSupply(int nMaterial, int n) {
  // Supplies arrive as moved, so only the moved stock of the target limits them.
  const int nRoom = CMaterial::kStandardCap - m_target.m_StockMoved.GetAmount(nMaterial);
  m_supplies.SetAmount(nMaterial, CutAmount(n, std::min(m_source.m_StockNotMoved.GetAmount(nMaterial), nRoom)));
}

void CArmyMove::TakeAll() {
  // Amounts left in later rows would hold room that the first rows are to have.
  std::ranges::fill(m_aUnits, 0);
  for (size_t i = 0; i < m_aUnits.size(); ++i) SetUnits(static_cast<int>(i), kMaximumAmount);
  for (const EMaterial m : kSupplies) SetSupply(m, kMaximumAmount);
}

bool CArmyMove::IsReady() const {
  return std::accumulate(m_aUnits.begin(), m_aUnits.end(), 0) > 0 || m_supplies.GetTotal() > 0;
}

CMaterial CArmyMove::GetSourceStock() const {
  CMaterial stock = m_source.m_StockNotMoved;
  stock.Subtract(m_supplies);
  return stock;
}

CMaterial CArmyMove::GetTargetStock() const {
  CMaterial stock = m_target.m_StockMoved;
  stock.Add(m_supplies);
  return stock;
}

void CArmyMove::Apply() {
  if (!m_source.m_strArmyHQ.empty() && AskYesNo("司令部も移動しますか？", 2) == 1)
    m_target.m_strArmyHQ = std::exchange(m_source.m_strArmyHQ, {});
  // The amounts stay set afterwards, so a plan may be applied only once.
  for (size_t i = 0; i < m_aUnits.size(); ++i) {
    if (m_aUnits[i] == 0) continue;
    CLand* const pType = m_sourceUnits[i].m_pType;
    m_source.m_LandList.Of(pType).m_nReady -= m_aUnits[i];
    m_target.m_LandList.Of(pType).m_nUsed += m_aUnits[i];
  }
  m_source.m_LandList.RemoveEmptyEntries();
  m_source.m_StockNotMoved.Subtract(m_supplies);
  m_target.m_StockMoved.Add(m_supplies);
}
