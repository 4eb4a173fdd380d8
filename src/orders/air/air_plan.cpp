/*
 * Keeps the plan of a sortie while it is put together. The groups hold what is assigned at each
 * base or ship; the formation, range, fuel and bomb load are derived from them by RecalcTotals,
 * which must follow a change before they are read. Aircraft are added one at a time, as each may
 * fill the room for the next. MakeSortie copies the result out and leaves the plan as it was.
 */
#include "orders/air/air_plan.h"

#include <algorithm>
#include <climits>

#include "data/world/carry.h"
#include "orders/air/patrol.h"
#include "ui/amount.h"

CAirOrganize& CAirPlan::AddGroup(const CAirList* pAircraft) {
  CAirOrganize& group = m_groups.AddNew();
  if (!pAircraft) return group;
  const int nMission = GetMission();
  if (IsTransferMission(nMission)) group.AddMoveEntries(*pAircraft);
  if (nMission == kReconFlight || IsPatrolMission(nMission)) group.AddReconEntries(*pAircraft);
  if (IsBombingMission(nMission)) group.AddBombingEntries(*pAircraft);
  if (IsInterceptMission(nMission)) group.AddInterceptEntries(*pAircraft);
  if (nMission == kAirborneLanding) group.AddAirborneEntries(*pAircraft);
  if (nMission == kMissileDefence) group.AddUnassignedEntries(*pAircraft);
  return group;
}

int CAirPlan::GetRangeOf(const CAir& air, int nEquipment) const {
  if (IsPatrolMission(GetMission()))
    return m_patrol == kNormalPatrol ? GetPatrolRange(air) : GetAntiSubPatrolRange(air);
  // Who lands beyond the target flies out only.
  return nEquipment < 0 ? 0 : air.m_aSlots[nEquipment].m_nRange * (IsPassingMission(GetMission()) ? 2 : 1);
}

bool CAirPlan::HasAnybodyToSend() const {
  for (const CAirOrganize* p : m_groups)
    for (int i = 0; i < p->GetListSize(); ++i)
      if (HasRoomFor(*p, i) && !CheckAircraft(*p, (*p)[i])) return true;
  return false;
}

void CAirPlan::SetPatrol(EPatrolMode patrol) {
  m_patrol = patrol;
  RecalcTotals();
}

void CAirPlan::ClearAssigned() {
  m_groups.ClearAssigned();
  RecalcTotals();
}

void CAirPlan::RemoveSlot(int nSlot) {
  const CAirForceData::CSlot slot = m_formation.m_aSlots[nSlot];
  // An entry without equipment has -1 but lies in a slot with 0, so it is raised to 0 before
  // comparing.
  for (CAirOrganize* pGroup : m_groups)
    for (CAirOrganizeEntry& entry : pGroup->m_aEntries)
      if (entry.m_pType == slot.m_pType && std::max(entry.m_nEquipment, 0) == slot.m_nEquipment) entry.m_nAssigned = 0;
  RecalcTotals();
}

void CAirPlan::RecalcTotals() {
  for (CAirOrganize* p : m_groups) p->ClearTotals();
  m_nRange = 0;
  for (CAirOrganize* pGroup : m_groups) {
    if (IsBombingMission(GetMission())) pGroup->AssignCarriedMissiles();
    for (const CAirOrganizeEntry& entry : pGroup->m_aEntries) {
      if (entry.m_nAssigned == 0 || entry.m_pType->IsAntiShipMissile()) continue;
      const int nRange = GetRangeOf(*entry.m_pType, entry.m_nEquipment);
      // The shortest range holds for all: 1200 and 900 give 900. 0 stands for no aircraft yet.
      m_nRange = m_nRange ? std::min(m_nRange, nRange) : nRange;
      // These fly turn after turn, with what there will be.
      if (GetMission() == kRegularPatrol || GetMission() == kAutoTransfer) continue;
      pGroup->AddFuelUse(entry.m_nAssigned * entry.m_pType->m_nLightOilUse);
      if (entry.m_nEquipment >= 0)
        pGroup->AddBombLoad(entry.m_nAssigned * entry.m_pType->GetWeightedLoad(entry.m_nEquipment));
    }
  }
  m_groups.BuildAirForce(m_formation);
}

bool CAirPlan::AddOne(CAirOrganize& group, int i) {
  const CAirOrganizeEntry& entry = group[i];
  if (m_formation.FindSlotOrEmpty(entry.m_pType, std::max(entry.m_nEquipment, 0)) < 0) return false;
  if (!HasRoomFor(group, i)) return false;
  group.IncrementAssigned(i);
  RecalcTotals();
  return true;
}

void CAirPlan::AddUpTo(int i, int n) {
  CAirOrganize& group = *m_groups[m_nShown];
  n = CutAmount(n, group[i].m_nReady);
  // Each aircraft is tried as it is, then once more after others have made room. The first that
  // fails both ends the loop, and those already added stay.
  while (n-- > 0 && (AddOne(group, i) || (MakeRoomFor(group, i) && AddOne(group, i)))) {
  }
}

void CAirPlan::AssignByHand(int i, int n, int nLeft, int nLightOil) {
  CAirOrganize& group = *m_groups[m_nShown];
  const int nWanted = n == kMaximumAmount ? std::max(nLeft, 0) : n;
  const int nUse = group[i].m_pType->m_nLightOilUse;
  // Fuel used is kept in tenths of the stock's unit. A stock of 30 with 60 used leaves 240, enough
  // for 30 aircraft at 8 each. A type that uses none has no limit.
  const int nFuelled = nUse > 0 ? (nLightOil * 10 - group.m_nLightOilUsed) / nUse : INT_MAX;
  group.SetAssigned(i, std::min({nWanted, group[i].m_nReady, std::max(nFuelled, 0)}));
}

// Takes aircraft of the same type from other entries, one by one, with new totals each time
// because HasRoomFor depends on them. If none are left to take, the saved numbers come back, so a
// failure changes nothing.
bool CAirPlan::MakeRoomFor(CAirOrganize& group, int i) {
  group.SaveAssigned();
  while (!HasRoomFor(group, i)) {
    const auto it = std::ranges::find_if(group.m_aEntries, [&](const CAirOrganizeEntry& other) {
      return &other != &group[i] && other.m_pType == group[i].m_pType && other.m_nAssigned > 0;
    });
    const bool bFound = it != group.m_aEntries.end();
    if (bFound)
      --it->m_nAssigned;
    else
      group.RestoreAssigned();
    RecalcTotals();
    if (!bFound) return false;
  }
  return true;
}

CAirSortie CAirPlan::MakeSortie() const {
  const int nMission = GetMission();
  CAirSortie sortie{std::make_unique<CAirForce>(), m_groups};
  // The copied groups must know their base or ship: LaunchUnit passes over a fleet's group that
  // has no ship.
  for (int i = 0; i < m_groups.GetSize(); ++i) {
    sortie.groups[i]->m_pBase = m_groups[i]->m_pBase;
    sortie.groups[i]->m_pShip = m_groups[i]->m_pShip;
  }
  CAirForce& unit = *sortie.pUnit;
  unit.m_nSide = m_start.IsAllied() ? kSideAllies : kSideJapan;  // unarmed bases are Japan's
  unit.m_nMission = nMission;
  unit.CopySlotsFrom(m_formation);
  unit.m_nRange = m_nRange;
  unit.m_nPatrolKind = IsPatrolMission(nMission) && m_patrol == kNormalPatrol ? 1 : 0;
  unit.m_pStart = &m_start;
  // The others get no end here: they land elsewhere, fly on as regular patrols, or are missiles,
  // which do not come back.
  if (!LandsElsewhere(nMission) && nMission != kRegularPatrol && nMission != kMissileDefence) unit.m_pEnd = &m_start;
  return sortie;
}
