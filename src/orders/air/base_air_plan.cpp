/*
 * Decides which aircraft of one base may join a mission and how many, whether the player picks
 * them or they are chosen automatically. The assigned numbers live in the first group;
 * RecalcTotals derives from them the formation and the use of both limits. The checks and room
 * tests read these totals, so every change of numbers must be followed by a recalculation.
 * Refusals are texts for the player, and null means that the aircraft can go.
 */
#include "orders/air/base_air_plan.h"

#include <algorithm>

#include "orders/air/bombing_fits.h"
#include "orders/air/interception.h"
#include "orders/air/us_mainland.h"
#include "platform/trace_lines.h"

CBaseAirPlan::CBaseAirPlan(CBase& base, const CAirTask& task, const CAirOrganizeArray& earlier)
    : CAirPlan(base, task, kNormalPatrol), m_base(base) {
  // A temporary patrol has a fixed number of aircraft. Regular patrols and missile defence keep
  // kNoLimit, and the other missions are bound by the airfield.
  if (GetMission() == kTemporaryPatrol)
    m_airfield.nMost = kPatrolAircraft;
  else if (GetMission() != kRegularPatrol && GetMission() != kMissileDefence)
    m_airfield.nMost = base.m_nAirfieldCapacity;
  // Rounded up, so that a small share still allows one aircraft: 25 percent of 30 raiders gives
  // (750 + 99) / 100 = 8.
  if (const int nPercent = GetInterceptPercent(task.nLevel); IsDefence() && nPercent != kUnlimitedPercent)
    m_interceptors.nMost = (nPercent * task.nRaiders + 99) / 100;

  // A defence is put together anew for each raid.
  if (earlier.IsEmpty() || IsDefence())
    AddGroup(&base.m_AirList);
  else
    m_groups = earlier;
  m_groups[0]->m_pBase = &base;
  // A group taken over may already have aircraft assigned, so the totals can't be left at zero.
  CBaseAirPlan::RecalcTotals();
}

// ---- what there is, and what is needed

int CBaseAirPlan::GetLightOil() const { return m_base.m_StockNotMoved.GetLightOilAmount(); }
int CBaseAirPlan::GetAmmunition() const { return m_base.m_StockNotMoved.GetAmmunitionAmount(); }

int CBaseAirPlan::GetCargoCapacity() const {
  // A temporary unit borrows the slots because the capacity is worked out by CAirForce. The result
  // is only as current as m_formation.
  CAirForce unit;
  unit.CopySlotsFrom(m_formation);
  return unit.GetTransportCapacity();
}

bool CBaseAirPlan::NeedsAirfield(const CAir& air) const {
  if (GetMission() == kMissileDefence) return false;
  // Seaplanes are included, because IsComplete compares this count with the full strength of a
  // temporary patrol.
  if (IsPatrolMission(GetMission())) return true;  // there the limit counts all
  // Otherwise seaplanes take no airfield capacity, nor do missiles used in defence.
  return !air.IsSeaplane() && !(IsDefence() && air.m_nBasing == CAir::kMissile);
}

void CBaseAirPlan::RecalcTotals() {
  CAirPlan::RecalcTotals();
  GetShown().BuildAirForce(m_formation);  // with missiles that fly by themselves
  // Counted from zero each time, so repeated calls can't add up.
  m_airfield.nUsed = m_interceptors.nUsed = 0;
  for (const CAirForceData::CSlot& slot : m_formation.m_aSlots) {
    if (!slot.m_pType) continue;
    if (NeedsAirfield(*slot.m_pType)) m_airfield.nUsed += slot.m_nCount;
    // Counts seaplanes and missiles too, so this number can exceed that of the airfield.
    if (IsDefence()) m_interceptors.nUsed += slot.m_nCount;
  }
}

// ---- who can't go

CRefusal CBaseAirPlan::CheckAircraft(const CAirOrganize& group, const CAirOrganizeEntry& entry) const {
  if (const CRefusal why = CheckFit(entry)) return why;
  const int nMission = GetMission();
  // An entry that already flies passes the limits on types, so its number can still be changed
  // when the formation is full.
  const bool bFlies = entry.m_nAssigned != 0;
  if (nMission == kRegularPatrol) return !bFlies && m_formation.GetSlotCount() > 0 ? "定期哨戒は１機種限定" : nullptr;
  if (!bFlies && IsFull()) return "編隊最大６機種";
  if (nMission == kAirborneLanding || nMission == kAutoTransfer || nMission == kMissileDefence) return nullptr;
  if (m_base.m_nAirfieldCapacity < entry.m_pType->m_nLaunchLevel) return "飛行場能力不足";
  // The aircraft's weapon must itself be an entry of the group. FindEntry gives a negative index
  // if it isn't, and that is refused only for bombing that isn't strategic.
  const bool bWithoutMissile = entry.GetLoadKind() == CAirEquipment::kGuidedWeapon &&
                               group.FindEntry(entry.GetEquipment()->m_pGuidedWeapon, CAir::kBombSlot1) < 0;
  return IsBombingMission(nMission) && !IsStrategicMission(nMission) && bWithoutMissile ? "搭載可能誘導弾無し"
                                                                                        : nullptr;
}

CRefusal CBaseAirPlan::CheckFit(const CAirOrganizeEntry& entry) const {
  const CAir& air = *entry.m_pType;
  // A range of 0 or less means that this equipment is of no use for the mission; most cases below
  // rest on that alone.
  const bool bFits = GetRangeOf(air, entry.m_nEquipment) > 0;
  switch (GetMission()) {
    case kTransfer:
    case kAutoTransfer:
      return bFits && !air.IsGuidedMissile() ? nullptr : "移動使用不可";
    case kReconFlight:
      return bFits ? nullptr : "偵察使用不可";
    case kRegularPatrol:
    case kTemporaryPatrol:
      return bFits ? nullptr : "哨戒使用不可";
    case kAirborneLanding:
      return bFits ? nullptr : "空挺作戦使用不可";
    case kMissileDefence:
      return air.m_nRole == CAir::kAntiAirMissile ? nullptr : "対空誘導弾以外使用不可";
  }
  // Comes after the switch, where missile defence has already been answered by role instead of
  // range.
  if (IsInterceptMission(GetMission()))
    return !bFits                                                               ? "迎撃使用不可"
           : GetAttackAltitude(GetMission()) == kNightAltitude && !air.m_bNight ? "夜間使用不可"
                                                                                : nullptr;
  return CheckBombing(entry);
}

CRefusal CBaseAirPlan::CheckBombing(const CAirOrganizeEntry& entry) const {
  const CAir& air = *entry.m_pType;
  const int nMission = GetMission();
  if (air.IsGuidedMissile()) return "誘導弾直接編成不可";
  // Takes the entry's own range rather than bFits from CheckFit. The altitude and night rules come
  // next, and the reach for strategic missions is tested last.
  if (entry.GetRange() == 0) return "爆撃使用不可";
  if (GetAttackAltitude(nMission) == kHighAltitude && entry.GetLoadKind() == CAirEquipment::kTorpedo)
    return "高高度爆撃魚雷使用不可";
  if (GetAttackAltitude(nMission) == kHighAltitude && entry.GetLoadKind() == CAirEquipment::kGuidedWeapon)
    return "高高度爆撃誘導弾使用不可";
  if (GetAttackAltitude(nMission) == kNightAltitude && !air.m_bNight) return "夜間使用不可";
  return IsStrategicMission(nMission) && !ReachesUsMainland(m_base, entry.GetRange()) ? "航続不足です" : nullptr;
}

// ---- how many go

bool CBaseAirPlan::HasRoomFor(const CAirOrganize& group, int i) const {
  const CAirOrganizeEntry& entry = group[i];
  const CAir& air = *entry.m_pType;
  // Asks about one more aircraft of entry i. Outside a defence the interceptor limit is kNoLimit
  // and has room for any number.
  if (group.GetReadyLeftOfType(i) <= 0 || !m_interceptors.HasRoom()) return false;
  if (NeedsAirfield(air) && !m_airfield.HasRoom()) return false;
  if (GetMission() == kMissileDefence) return true;
  // Fuel use is summed in tenths of the stock's unit. With 12 in stock and 115 used, an aircraft
  // needing 6 is refused, as 120 is less than 121.
  if (GetLightOil() * 10 < group.m_nLightOilUsed + air.m_nLightOilUse) return false;
  const double fBombLoad = group.m_fBombLoadUsed + air.GetWeightedLoad(entry.m_nEquipment);
  if (GetAmmunition() < GetAmmunitionFor(fBombLoad)) return false;
  if (entry.GetLoadKind() != CAirEquipment::kGuidedWeapon) return true;
  const int nMissile = group.FindEntry(entry.GetEquipment()->m_pGuidedWeapon, CAir::kBombSlot1);
  // One more aircraft takes a whole load, so that many missiles must be left. Where the group has
  // no such missile, this doesn't hold the aircraft back; CheckAircraft deals with it.
  return nMissile < 0 || group.GetReadyLeftOfType(nMissile) >= entry.GetEquipment()->m_nLoadCount;
}

void CBaseAirPlan::SetEntryCount(int i, int n) {
  CAirOrganize& group = *m_groups[0];
  // The entry is emptied first so that its old number doesn't count against the new one. With room
  // for 50 and 20 each in this entry and the others, 30 are then free instead of 10.
  group.SetAssigned(i, 0);
  RecalcTotals();
  switch (GetMission()) {
    case kRegularPatrol:
      // A regular patrol records only which type flies, so any number other than 0 becomes 1.
      group.SetAssigned(i, n != 0 ? 1 : 0);
      break;
    case kAutoTransfer:  // each turn as many as there are then
      group.SetAssigned(i, n);
      break;
    case kTemporaryPatrol:
      AssignByHand(i, n, m_airfield.GetLeft(), GetLightOil());
      break;
    default:
      return AddUpTo(i, n);
  }
  RecalcTotals();
}

bool CBaseAirPlan::IsComplete() const {
  const int nSlots = m_formation.GetSlotCount();
  switch (GetMission()) {
    case kRegularPatrol:
      return nSlots == 1;
    case kTemporaryPatrol:
      // Exactly the full number is needed; a smaller patrol can't be sent.
      return m_airfield.nUsed == kPatrolAircraft;
    case kAirborneLanding:
      // Aircraft without transport capacity don't make a landing, even if they fill slots.
      return nSlots > 0 && GetCargoCapacity() > 0;
    default:
      return nSlots > 0;
  }
}

// ---- by itself

bool CBaseAirPlan::CanAutoOrganize() const {
  const int nMission = GetMission();
  return nMission != kRegularPatrol && nMission != kAirborneLanding && nMission != kAutoTransfer &&
         !IsStrategicMission(nMission);
}

void CBaseAirPlan::AutoOrganize(const CAutoOrganizeSettings& settings) {
  // Earlier choices are dropped first, so that the entries are checked against an empty formation.
  ClearAssigned();
  CAirOrganize& group = *m_groups[0];
  std::vector<CAirCandidate> aCandidates;
  for (int i = 0; i < group.GetListSize(); ++i) {
    const CAirOrganizeEntry& entry = group[i];
    const int nRange = GetRangeOf(*entry.m_pType, entry.m_nEquipment);
    // Bombing weighs load and range together in IsChosenFit; for other missions the range alone
    // decides.
    const bool bTaken = IsBombingMission(GetMission()) ? IsChosenFit(entry, settings) : nRange >= settings.nMinRange;
    if (bTaken && settings.TakesType(*entry.m_pType) && !CheckEntry(i))
      aCandidates.push_back({&group, i, nRange, entry.m_nReady});
  }
  Trace<kOrganised>(group);
  // Nothing is assigned until all candidates are known. Then those with the longest range come
  // first, and AddOne adds single aircraft.
  TakeLongestFirst(std::move(aCandidates),
                   [this](const CAirCandidate& candidate) { return AddOne(*candidate.pGroup, candidate.nEntry); });
}

// With a range to be reached the load comes second.
bool CBaseAirPlan::IsChosenFit(const CAirOrganizeEntry& entry, const CAutoOrganizeSettings& settings) const {
  // Without a minimum range the preferred load decides alone.
  if (settings.nMinRange == 0) return settings.PrefersFit(GetShown(), entry);
  const CAir& air = *entry.m_pType;
  // True for another fit of the same aircraft type that has this load, reaches far enough and
  // isn't refused.
  const auto reachesWith = [&](const CAirOrganizeEntry& other, int nLoad) {
    return other.m_pType == &air && other.GetLoadKind() == nLoad &&
           GetRangeOf(air, other.m_nEquipment) >= settings.nMinRange && !CheckAircraft(GetShown(), other);
  };
  const auto choosesLoad = [&](int nLoad) {
    return std::ranges::any_of(GetShown().m_aEntries, [&](const auto& other) { return reachesWith(other, nLoad); });
  };
  // Falls back from guided weapons to torpedoes and then to bombs, separately for each type. If
  // 800 km are asked and a type reaches 700 with guided weapons but 900 with torpedoes, only its
  // torpedo fit is taken.
  if (settings.nLoad == CAutoOrganizeSettings::kGuidedWeapons && choosesLoad(CAirEquipment::kGuidedWeapon))
    return reachesWith(entry, CAirEquipment::kGuidedWeapon);
  const bool bTorpedoes =
      settings.nLoad == CAutoOrganizeSettings::kGuidedWeapons || settings.nLoad == CAutoOrganizeSettings::kTorpedoes;
  if (bTorpedoes && choosesLoad(CAirEquipment::kTorpedo)) return reachesWith(entry, CAirEquipment::kTorpedo);
  const CBombingSlots slots = ChooseBombingSlotsInRange(air, settings.nMinRange);
  // Only the one slot chosen for the range passes, the light one for fighters and the heavy one
  // for bombers, so a type isn't offered with several bomb loads.
  return entry.m_nEquipment == (air.IsFighter() ? slots.m_nLight : air.IsBomber() ? slots.m_nHeavy : CAir::kSlots);
}
