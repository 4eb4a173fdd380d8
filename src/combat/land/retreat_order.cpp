/*
 * Holds a plan of withdrawal in two stages: first a quantity for each entry of the evacuees, then
 * supplies up to what the chosen units can carry. Until March the lists of the game are only read,
 * and previews such as GetArrivals and GetRemaining work on copies. m_aQuantities runs parallel to
 * m_evacuees by index. Once the units have ended, SetQuantity changes nothing, and going back
 * drops the supplies, because their limit depends on the units.
 */
#include "combat/land/retreat_order.h"

#include <algorithm>

#include "combat/land/land_losses.h"
#include "combat/land/stragglers.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "doc/work/land_operation_work.h"
#include "ui/question.h"

std::vector<CBase*> GetRefuges(const CBase& lost) {
  std::vector<CBase*> refuges;
  // The road classes lie parallel to the neighbours, and a neighbour's place can be null.
  for (size_t i = 0; i < lost.m_pAdjacentBase.size(); ++i)
    if (CBase* p = lost.m_pAdjacentBase[i]; p && p->IsJapanese() && lost.m_nRoadClass[i] != kImpassableRoad)
      refuges.push_back(p);
  return refuges;
}

CRefusal CheckRefuge(CKavrelDoc& doc, const CBasePoint& point) {
  if (!point.IsBase()) return "非根拠地";
  // Needs m_pLostBase, which LeadRetreat sets before the player picks and clears at the end.
  const std::vector<CBase*> refuges = GetRefuges(*doc.Work().m_pLandOperation->m_pLostBase);
  return std::ranges::find(refuges, &point) == refuges.end() ? "非退却可能根拠地" : nullptr;
}

CRetreatOrder::CRetreatOrder(CKavrelDoc& doc, CLandList& evacuees, CMaterial& supplies, CBase& lost, CBase& refuge)
    : m_doc(doc),
      m_evacuees(evacuees),
      m_supplies(supplies),
      m_lost(lost),
      m_refuge(refuge),
      m_aQuantities(evacuees.GetListSize()) {}

CRefusal CRetreatOrder::CheckUnit(int i) const {
  if (m_bUnitsEnded) return "弾薬編成モード";
  return m_evacuees[i].m_pType->IsWithoutTraction() ? "退却不可" : nullptr;
}

void CRetreatOrder::SetQuantity(int i, int n) {
  if (CheckUnit(i)) return;
  const CLandEntry& unit = m_evacuees[i];
  // The entry gives its own room back first. With a capacity of 100, 90 taken by others and 8 by
  // this entry, a wish for 10 finds room for 10 instead of 2.
  m_aQuantities[i] = 0;
  int nRoom = m_refuge.GetLandCapacity() - GetArrivals().GetTotalExceptRear();
  // Rear units don't count against the base's capacity; their limit is kMaxRear for the type, less
  // those already at the refuge.
  if (unit.m_pType->IsRear()) {
    const int nThere = m_refuge.m_LandList.FindListItem(unit.m_pType);
    nRoom = CLandList::kMaxRear - (nThere < 0 ? 0 : m_refuge.m_LandList[nThere].m_nUsed);
  }
  // The lower bound of 0 covers a refuge that is already overfull, where the room is negative.
  m_aQuantities[i] = std::max(0, std::min({n == kAll ? unit.m_nUsed : n, unit.m_nUsed, nRoom}));
}

void CRetreatOrder::TakeAllUnits() {
  // Otherwise old quantities of later entries would take room from the earlier ones.
  ClearUnits();
  for (int i = 0; i < m_evacuees.GetListSize(); ++i) SetQuantity(i, kAll);
}

void CRetreatOrder::ClearUnits() { std::fill(m_aQuantities.begin(), m_aQuantities.end(), 0); }

bool CRetreatOrder::HasUnits() const {
  return std::any_of(m_aQuantities.begin(), m_aQuantities.end(), [](int n) { return n > 0; });
}

void CRetreatOrder::BackToUnits() {
  m_bUnitsEnded = false;
  ClearSupplies();
}

int CRetreatOrder::GetCapacity() const {
  CLandList moving = m_evacuees;
  // The chosen quantities stand in as ready counts of a copy, so that the capacity is that of the
  // chosen units alone.
  moving.SetReadyCounts(m_aQuantities);
  return moving.GetTransportCapacity(kReady);
}

void CRetreatOrder::SetSupply(int nMaterial, int n) {
  // As with the units, the old amount must not count against its own limit: GetLoad now has only
  // the other materials.
  m_Taken.SetAmount(nMaterial, 0);
  const int nMost = std::min(GetCapacity() - GetLoad(), m_supplies.GetAmount(nMaterial));
  m_Taken.SetAmount(nMaterial, std::max(0, n == kAll ? nMost : std::min(n, nMost)));
}

void CRetreatOrder::TakeAllSupplies() {
  ClearSupplies();
  // The order decides who gets the space: with 100 tons and stocks of 60, 30 and 40, the heavy oil
  // gets the last 10.
  for (const int nMaterial : kSupplies) SetSupply(nMaterial, kAll);
}

CLandList CRetreatOrder::GetRemaining() const {
  CLandList remaining = m_evacuees;
  remaining.SubtractUsedCounts(m_aQuantities);
  return remaining;
}

CLandList CRetreatOrder::GetArrivals() const {
  CLandList arrivals = m_refuge.m_LandList;
  for (int i = 0; i < m_evacuees.GetListSize(); ++i)
    if (m_aQuantities[i] > 0) arrivals.Of(m_evacuees[i].m_pType).m_nUsed += m_aQuantities[i];
  return arrivals;
}

void CRetreatOrder::March() {
  CLandList units;
  for (int i = 0; i < m_evacuees.GetListSize(); ++i)
    if (m_aQuantities[i] > 0) units.Of(m_evacuees[i].m_pType).m_nUsed = m_aQuantities[i];
  m_evacuees.SubtractUsedCounts(m_aQuantities);
  m_evacuees.RemoveEmptyEntries();
  // Removing entries shifts the indices, so the quantities start anew at the new size. The units
  // were copied out before for the same reason.
  m_aQuantities.assign(m_evacuees.GetListSize(), 0);
  CMaterial load = m_Taken;
  for (const int nMaterial : kSupplies) m_supplies.SubtractAmount(nMaterial, m_Taken.GetAmount(nMaterial));
  m_Taken.Reset();

  CLandList stragglers;
  ApplyStragglers(m_doc, units, m_lost, m_refuge, &stragglers);
  if (stragglers.GetTotal() > 0) {
    const bool bAirborne = m_doc.Work().m_pLandOperation->m_bAirborneOperation;
    std::string strText = bAirborne ? "空挺作戦により落伍率４倍\n" : "";
    FormatStragglers(stragglers, strText);
    if (!bAirborne) strText.erase(0, 1);  // the first line would be empty
    // Their loads are lost with them.
    if (const int nLost = load.GetTotal() - units.GetTransportCapacity(kUsed); nLost > 0) {
      // If 100 tons were loaded and the units that are left can carry 80, 20 are shared out over
      // the materials and come off the load.
      CMaterial lost;
      load.DistributeShare(nLost, lost);
      for (const int nMaterial : kSupplies) load.SubtractAmount(nMaterial, lost.GetAmount(nMaterial));
      lost.AppendAlignedLines(strText);
    }
    Tell(strText, "落伍");
  }
  m_refuge.m_LandList.Add(units);
  m_refuge.m_LandList.ClampCounts();
  for (const int nMaterial : kSupplies) m_refuge.m_StockMoved.AddAmount(nMaterial, load.GetAmount(nMaterial));
}
