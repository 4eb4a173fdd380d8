/*
 * Decides which aircraft of a fleet may go on a mission and how many, for the player's window and
 * for organizing automatically. The constructor fixes the number of raiders and the limit, then
 * sets up one group for each ship. From there a choice passes two gates: CheckAircraft says
 * whether a type may go at all, and HasRoomFor whether one more of it still fits. Both look at the
 * formation shared by all ships, so the totals must be right before either is asked. Automatic
 * organizing collects candidates from all groups through the same checks and takes them in order
 * of range.
 */
#include "orders/air/fleet_air_plan.h"

#include <algorithm>
#include <initializer_list>

#include "data/forces/air_list.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/forces/transport_mode.h"
#include "orders/air/bombing_fits.h"
#include "orders/air/counter_attack.h"
#include "orders/air/interception.h"
#include "orders/air/patrol.h"
#include "platform/trace_lines.h"

namespace {

// Ships in transport mode count as empty. A carrier counts its carrier-based aircraft only,
// another ship the space that its aircraft take.
int CountCarriedAircraft(const CShipArray& ships) {
  return ships.Sum([](const CShip& ship) {
    if (!ship.m_pAirList || IsInTransportMode(ship)) return 0;
    return ship.m_pClass->IsCarrierType() ? ship.m_pAirList->CountCarrierBased() : ship.m_pAirList->GetSpaceUsed();
  });
}

}  // namespace

CFleetAirPlan::CFleetAirPlan(CForce& fleet, const CAirTask& task, const CAirOrganizeArray& earlier)
    : CAirPlan(fleet, task, kAntiSubmarinePatrol), m_nRaiders(task.nRaiders) {
  // The groups get this order, so the number of a ship in the plan is its place after sorting, not
  // its place in the fleet.
  const CShipArray ships = fleet.GetShips().SortByAircraftCapacity();
  // This has to come before FindLimit, which takes its percentage of m_nRaiders.
  if (GetMission() == kCounterAttack) m_nRaiders = CountCarriedAircraft(ships);
  m_nLimit = FindLimit();

  // An earlier plan is taken over only if it has as many groups as the fleet has ships; otherwise
  // the groups start afresh from the ships' air lists. SetShips then ties either kind to the
  // sorted ships.
  if (earlier.GetSize() == ships.GetSize()) {
    m_groups = earlier;
  } else {
    for (const CShip* p : ships) AddGroup(p->m_pAirList.get());
  }
  m_groups.SetShips(ships);
  RecalcTotals();
}

// Shares are rounded up, so that any percentage above 0 of at least one raider allows an aircraft:
// 30 % of 7 gives (210 + 99) / 100 = 3. Only a regular patrol returns kNoLimit, which is negative
// and must not be used in arithmetic.
int CFleetAirPlan::FindLimit() const {
  constexpr int kMost = 999;
  const int nLevel = GetTask().nLevel;
  const auto share = [this](int nPercent) { return (nPercent * m_nRaiders + 99) / 100; };
  if (GetMission() == kRegularPatrol) return kNoLimit;
  if (GetMission() == kTemporaryPatrol) return kPatrolAircraft;
  if (GetMission() == kCounterAttack) return share(GetCounterattackPercent(nLevel));
  if (!IsInterceptMission(GetMission())) return kMost;
  const int nPercent = GetInterceptPercent(nLevel);
  return nPercent == kUnlimitedPercent ? kMost : share(nPercent);
}

// ---- who can't go

CRefusal CFleetAirPlan::CheckAircraft(const CAirOrganize& group, const CAirOrganizeEntry& entry) const {
  const CShip& ship = *group.m_pShip;
  if (IsInTransportMode(ship)) return "輸送モード艦発進不可";
  if (!ship.IsOperational()) return "損害大！航空機発進不可";
  if (const CRefusal why = CheckForMission(group, entry)) return why;
  return entry.m_pType->IsGuidedMissile() ? "誘導弾直接編成不可" : nullptr;
}

// Of several reasons the first of its mission is told.
CRefusal CFleetAirPlan::CheckForMission(const CAirOrganize& group, const CAirOrganizeEntry& entry) const {
  const auto when = [](bool b, CRefusal why) { return b ? why : nullptr; };
  const auto firstOf = [](std::initializer_list<CRefusal> refusals) {
    const auto it = std::ranges::find_if(refusals, [](CRefusal why) { return why; });
    return it == refusals.end() ? nullptr : *it;
  };
  // All reasons are worked out beforehand, and the lists below only pick and order them. Changing
  // the order in a list changes which message the player reads when several apply.
  const CAir& air = *entry.m_pType;
  const int nMission = GetMission();
  const bool bFits = entry.GetRange() != 0;
  const bool bLandBased = air.m_nBasing == CAir::kLandBased;
  // A negative slot means that this type with this equipment is not in the formation yet and that
  // no slot is empty.
  const CRefusal types = when(m_formation.FindSlotOrEmpty(&air, entry.m_nEquipment) < 0, "編隊最大６機種");
  const CRefusal deck = when(group.m_pShip->m_pClass->m_nAirfield < air.m_nLaunchLevel, "飛行場能力不足");
  const CRefusal night = when(GetAttackAltitude(nMission) == kNightAltitude && !air.m_bNight, "夜間使用不可");
  const CRefusal patrol = when(GetPatrolRange(air) == 0, "哨戒使用不可");
  const CRefusal patrolDeck = when(bLandBased, "陸上機哨戒不可");
  switch (nMission) {
    case kTransfer:
      return firstOf({when(!bFits, "移動任務使用不可"), types, deck});
    case kReconFlight:
      return firstOf({when(!bFits, "偵察使用不可"), types, deck, when(bLandBased, "陸上機は偵察不可")});
    case kRegularPatrol:
      // The first aircraft occupies the formation; after that only the entry it came from passes,
      // since its own m_nAssigned is no longer 0.
      return firstOf({when(entry.m_nAssigned == 0 && m_formation.GetSlotCount() > 0, "定期哨戒は１艦：１機種限定"),
                      patrol, patrolDeck});
    case kTemporaryPatrol:
      return firstOf({types, patrol, deck, patrolDeck});
  }
  if (IsInterceptMission(nMission))
    return firstOf({when(!bFits, "迎撃使用不可"), types, when(bLandBased, "陸上機迎撃使用不可"), deck, night});
  // Who doesn't land elsewhere has to come down on a deck again.
  const bool bReturns = nMission >= kBombingLow && nMission <= kBombingNight;
  // A counter-attack refuses float planes as well as land-based aircraft, while the other bombing
  // missions refuse at most the latter.
  const bool bNeedsLand = bLandBased || air.m_nBasing == CAir::kFloatPlane;
  return firstOf({when(bReturns && bLandBased, "陸上機は通常爆撃不可"), when(!bFits, "爆撃使用不可"), types, deck,
                  when(nMission == kCounterAttack && bNeedsLand, "航空反撃参加不可"), night,
                  when(GetAttackAltitude(nMission) == kHighAltitude && entry.GetLoadKind() == CAirEquipment::kTorpedo,
                       "高高度爆撃魚雷使用不可"),
                  when(entry.GetLoadKind() == CAirEquipment::kGuidedWeapon, "誘導弾装備機は艦船からの発進不可")});
}

// ---- how many go

bool CFleetAirPlan::HasRoomFor(const CAirOrganize& group, int i) const {
  return (m_nLimit == kNoLimit || GetCount() < m_nLimit) && group.GetReadyLeftOfType(i) > 0 &&
         group.m_pShip->m_nLightOil * 10 >= group.m_nLightOilUsed + group[i].m_pType->m_nLightOilUse;
}

// Sets the entry to 0 first, so that its old number doesn't count against the limit. With a limit
// of 10 and 8 in the formation, 3 of them from here, 5 remain after clearing and up to 5 may be
// asked for, not 2.
void CFleetAirPlan::SetEntryCount(int i, int n) {
  CAirOrganize& group = *m_groups[m_nShown];
  group.SetAssigned(i, 0);
  RecalcTotals();
  if (IsBombingMission(GetMission())) return AddUpTo(i, n);
  // A regular patrol takes a single aircraft, so each n other than 0 becomes 1. It also must not
  // reach the branch below, where kNoLimit would be used in a subtraction.
  if (GetMission() == kRegularPatrol)
    group.SetAssigned(i, n != 0 ? 1 : 0);
  else
    AssignByHand(i, n, m_nLimit - GetCount(), group.m_pShip->m_nLightOil);
  RecalcTotals();
}

void CFleetAirPlan::ClearShip() {
  m_groups[m_nShown]->ClearAssigned();
  RecalcTotals();
}

// Starts again from an empty ship, while the other ships keep what they have given. Both checks
// are repeated for each aircraft, since each one added can use up the limit, the oil or a slot;
// the entries listed first therefore win.
void CFleetAirPlan::FillShip() {
  ClearShip();
  if (IsFull()) return;
  CAirOrganize& group = *m_groups[m_nShown];
  for (int i = 0; i < group.GetListSize(); ++i)
    while (!CheckEntry(i) && AddOne(group, i)) {
    }
}

// A temporary patrol needs exactly its fixed number; for the rest one aircraft is enough.
bool CFleetAirPlan::IsComplete() const {
  return GetMission() == kTemporaryPatrol ? GetCount() == kPatrolAircraft : GetCount() > 0;
}

// ---- by itself

void CFleetAirPlan::AutoOrganize(const CAutoOrganizeSettings& settings) {
  // The old choice has to go before candidates are looked for: CheckAircraft asks the formation
  // for a slot, and a full one would refuse every new type.
  ClearAssigned();
  Trace<kOrganised>(m_groups);
  TakeLongestFirst(FindCandidates(settings), [this](const CAirCandidate& candidate) {
    // Whoever takes the last place of the formation ends it; bombers have been chosen so that all of them fit in.
    const bool bFirst = (*candidate.pGroup)[candidate.nEntry].m_nAssigned == 0;
    if (bFirst && IsFull() && !IsBombingMission(GetMission())) return false;
    return AddOne(*candidate.pGroup, candidate.nEntry);
  });
}

std::vector<CAirCandidate> CFleetAirPlan::FindCandidates(const CAutoOrganizeSettings& settings) {
  const bool bBombing = IsBombingMission(GetMission());
  std::vector<CAirCandidate> aCandidates;
  // A trial formation for bombers only. Each type and equipment that passes takes a slot in it,
  // and when no slot is left, further kinds are dropped while those already in it still pass, also
  // from other ships.
  CAirForceData bombers;
  for (CAirOrganize* pGroup : m_groups) {
    const int nSource = pGroup->m_pShip->m_pClass->IsCarrierType() ? CAutoOrganizeSettings::kCarriers
                                                                   : CAutoOrganizeSettings::kOtherShips;
    if (settings.nSource != CAutoOrganizeSettings::kAllShips && settings.nSource != nSource) continue;
    for (int i = 0; i < pGroup->GetListSize(); ++i) {
      const CAirOrganizeEntry& entry = (*pGroup)[i];
      const int nRange = GetRangeOf(*entry.m_pType, entry.m_nEquipment);
      if (entry.m_nReady == 0 || !settings.TakesType(*entry.m_pType) || CheckAircraft(*pGroup, entry)) continue;
      // For bombing, the least range is tested inside IsChosenFit, because it also decides which
      // fits compete with each other.
      if (bBombing ? !IsChosenFit(*pGroup, entry, settings) : nRange < settings.nMinRange) continue;
      // Must stay the last test, or entries that are refused anyway would take slots from those
      // that can go.
      if (bBombing && bombers.FindOrAddSlot(entry.m_pType, entry.m_nEquipment) < 0) continue;
      aCandidates.push_back({pGroup, i, nRange, entry.m_nReady});
    }
  }
  return aCandidates;
}

// How well a fit that reaches far enough suits the load that is wanted; 0: not at all.
static int RateFit(const CAirOrganizeEntry& entry, int nLoad) {
  constexpr int kTorpedo = 1000000, kFighter = 100;
  const CAirEquipment& equipment = *entry.GetEquipment();
  if (nLoad == CAutoOrganizeSettings::kHeavyBombs) return equipment.CarriesBombs() ? entry.m_nEquipment : 0;
  if (nLoad != CAutoOrganizeSettings::kLightBombs && equipment.m_nLoadKind == CAirEquipment::kTorpedo)
    return kTorpedo + equipment.m_nRange;
  if (entry.m_pType->IsFighter() && entry.m_nEquipment == CAir::kBombSlot1) return kFighter;
  return equipment.CarriesBombs() ? GetLoadScore(*entry.m_pType, entry.m_nEquipment) : 0;
}

bool CFleetAirPlan::IsChosenFit(const CAirOrganize& group, const CAirOrganizeEntry& entry,
                                const CAutoOrganizeSettings& settings) const {
  // Without a least range the settings decide alone, and nothing below is compared.
  if (settings.nMinRange == 0) return settings.PrefersFit(group, entry);
  const CAir& type = *entry.m_pType;
  if (TraceIf<kFitTooShort>(GetRangeOf(type, entry.m_nEquipment) < settings.nMinRange, type, entry.m_nEquipment) ||
      TraceIf<kFitNoBombs>(RateFit(entry, settings.nLoad) == 0, type, entry.m_nEquipment))
    return false;
  const CAirOrganizeEntry* pBest = nullptr;
  int nBest = 0;
  // The entry competes with the other fits of its type on the same ship only. A fit that may not
  // go is rated 0 and can't displace one that may; of equal ratings the first in the list stays.
  for (const CAirOrganizeEntry& other : group.m_aEntries) {
    if (other.m_pType != &type || GetRangeOf(type, other.m_nEquipment) < settings.nMinRange) continue;
    const int nRating = CheckAircraft(group, other) ? 0 : RateFit(other, settings.nLoad);
    if (nRating <= nBest) continue;
    pBest = &other;
    nBest = nRating;
  }
  if (pBest == &entry) return true;
  if (pBest && pBest->GetEquipment()->m_nLoadKind == CAirEquipment::kTorpedo)
    Trace<kFitNoTorpedo>(type, entry.m_nEquipment);
  else
    Trace<kFitNotLargest>(type, entry.m_nEquipment);
  return false;
}
