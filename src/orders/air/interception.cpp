/*
 * Lets the defenders of a target rise against a raid and fights out each meeting. MeetInterceptors
 * builds one CDefence, which collects the places near the target and asks each in turn for a
 * sortie: the computer chooses for the Allies, the player in a window for Japan. Each sortie is
 * launched before it fights; helpers from elsewhere land at once, while the unit of the target
 * itself is handed back to the caller still in the air. The level worked out for each place limits
 * how many may rise in proportion to the raid.
 */
#include "orders/air/interception.h"

#include <algorithm>

#include "combat/air/air_combat.h"
#include "data/forces/army_array.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/forces/technology.h"
#include "data/world/air_bombing_info.h"
#include "data/world/base.h"
#include "data/world/history.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "doc/map_selection.h"
#include "doc/stage.h"
#include "orders/air/air_mission.h"
#include "orders/air/base_air_plan.h"
#include "orders/air/fleet_air_plan.h"
#include "orders/air/missing_aircraft.h"
#include "orders/air/take_off_and_landing.h"
#include "platform/check_flags.h"
#include "platform/random.h"
#include "platform/trace_lines.h"

// The distance is in map units, and exactly 10 is still near. The point itself is found as well,
// at distance 0, if it is a base or a surfaced force without m_pLink; other forces are left out
// even when they are the point asked about.
std::vector<CPointNear> FindFriendlyPointsNear(CKavrelDoc& doc, const CBasePoint& point) {
  constexpr int kMaxDistance = 10;
  std::vector<CPointNear> found;
  const auto add = [&](CBasePoint* p) {
    const int nDistance = PointDistance(p->m_ptPos, point.m_ptPos);
    if (p->m_nSide == point.m_nSide && nDistance <= kMaxDistance) found.push_back({p, nDistance});
  };
  for (CBase* p : doc.GetBaseArray()) add(p);
  for (CForce* p : doc.GetForceArray())
    if (!p->m_pLink && p->IsSurfaced()) add(p);
  return found;
}

// ---- levels

namespace {

int GetPatrolRange(const CBasePoint& point) {
  if (point.IsBase()) return point.AsBase()->m_nPatrolRange;
  return point.IsForce() ? point.AsForce()->m_nPatrolRadius : 0;
}

// The warning comes from the patrols of the raid's target, not from those of the place that would
// help: their range has to cover the way to that place. A range of 0 warns nobody, not even the
// target.
bool IsWarned(const CBasePoint& point, const CAirForce& raid) {
  if (!raid.m_pTarget) return false;
  const int nRange = GetPatrolRange(*raid.m_pTarget);
  return nRange && nRange >= GetPointDistance(*raid.m_pTarget, point) * kKmPerMapUnit;
}

// Allied bases on the mainland and Allied forces with a Soviet ship get no benefit from
// technologies. The point has to be a base or a force.
int CountInterceptTechnologies(CKavrelDoc& doc, const CBasePoint& point) {
  const CBase* const pBase = point.AsBase();
  const bool bWithoutRadar = pBase ? pBase->IsOnMainland() : point.AsForce()->GetShips().HasSovietShip();
  if (point.IsAllied() && bWithoutRadar) return 0;
  return doc.GetTechnologyArray().CountFinished(point.m_nSide,
                                                pBase ? kEffectBaseInterception : kEffectFleetInterception);
}

}  // namespace

// A random start is raised by a warning and by each finished technology. Starting at 4, a warned
// place without technologies in rain gets 4 + 1 - 1 = 4. The result lies between 1 and the highest
// level of its side, and two calls for the same raid can differ.
int GetInterceptLevel(CKavrelDoc& doc, const CBasePoint& point, const CAirForce& raid) {
  constexpr int kHighest = 14, kAlliedHighest = 11;
  int nLevel = Random(8) + 2;
  if (IsWarned(point, raid)) ++nLevel;
  const int nTechnologies = CountInterceptTechnologies(doc, point);
  nLevel += nTechnologies;
  const int nWeather = doc.GetWeather().GetWeatherAt(point);
  // Bad weather lowers the level only where no technology helps.
  if (!nTechnologies && (nWeather == kCloudy || nWeather == kRain || nWeather == kSnow)) --nLevel;
  nLevel = std::max(nLevel, 1);
  if (CheckFlags[CF_INTERSEPT_MAX]) nLevel = kHighest;
  if (CheckFlags[CF_INTERSEPT_LOW]) nLevel = 1;
  // The cap follows the flags, so even with the flag for the highest level the Allies stay at 11.
  nLevel = std::min(nLevel, point.IsAllied() ? kAlliedHighest : kHighest);
  Trace<kInterceptionLevel>(point, nLevel);
  return nLevel;
}

// Level 7 gives 80 % of the raiders and level 11 gives 200 %; from 12 on there is no limit, and
// negative levels count as 0. As the Allies end at 11, GetInterceptLevel never gives them an
// unlimited answer.
int GetInterceptPercent(int nLevel) {
  constexpr int kPercent[] = {0, 10, 20, 30, 40, 50, 60, 80, 100, 130, 160, 200};
  return nLevel < static_cast<int>(std::size(kPercent)) ? kPercent[std::max(nLevel, 0)] : kUnlimitedPercent;
}

// ---- the computer player's

namespace {

// How many aircraft rise at most.
int LimitByRaid(int nMost, const CAirTask& task) {
  const int nPercent = GetInterceptPercent(task.nLevel);
  return nPercent == kUnlimitedPercent ? nMost : std::min(nMost, task.nRaiders * nPercent / 100);
}

// Fighters of one engine first, those of carriers after the others; bombers and reconnaissance aircraft only at last.
int GetInterceptorClass(const CAir& air) {
  if (air.m_aSlots[CAir::kInterceptSlot].m_nRange == 0) return -1;
  if (air.m_nRole == CAir::kBomber || air.m_nRole == CAir::kReconnaissance) return 3;
  if (air.m_nRole != CAir::kFighter) return -1;
  if (air.m_nEngines == 2) return 2;
  if (air.m_nEngines != 1) return -1;
  return air.m_nBasing == CAir::kLandBased ? 0 : air.m_nBasing == CAir::kCarrierBased ? 1 : -1;
}

// The most modern first, within the light oil of the armies.
void FillFromBase(CKavrelDoc& doc, CBase& base, CAirOrganize& group, const CAirTask& task, CAirForce& unit) {
  constexpr int kClasses = 4;
  const bool bNight = GetAttackAltitude(task.nMission) == kNightAltitude;
  // The capacity of the airfield is the most that may rise, however large the raid is.
  int nWanted = LimitByRaid(base.m_nAirfieldCapacity, task);
  int nLightOil = 0;
  double fAmmunition = 0;
  doc.GetArmyArray().GetArmiesAt(&base).GetFuelAndAmmo(nLightOil, fAmmunition);
  for (int nClass = 0; nClass < kClasses; ++nClass) {
    std::vector<CAirOrganizeEntry*> aTypes;  // of equally modern ones the first alone
    for (CAirOrganizeEntry& entry : group.m_aEntries)
      if (GetInterceptorClass(*entry.m_pType) == nClass) aTypes.push_back(&entry);
    const auto points = [](const CAirOrganizeEntry* p) { return p->m_pType->m_nRequiredPoints; };
    // The sort brings equal points together, which unique needs, and being stable it keeps the
    // first in the list ahead. Types with 50, 40, 40 and 30 points become 50, 40 and 30, and the
    // second 40 is not used even if the first can't take off.
    std::ranges::stable_sort(aTypes, std::greater(), points);
    aTypes.erase(std::ranges::unique(aTypes, {}, points).begin(), aTypes.end());
    for (CAirOrganizeEntry* p : aTypes)
      if (p->m_pType->m_nLaunchLevel <= base.m_nAirfieldCapacity && (!bNight || p->m_pType->m_bNight))
        group.FillEntry(*p, nLightOil, nWanted, unit);
  }
}

// Fleets send carrier-based fighters only; the classes used for bases don't apply here.
void FillFromFleet(CAirOrganizeArray& groups, const CAirTask& task, CAirForce& unit) {
  constexpr int kMost = 999;
  const bool bNight = GetAttackAltitude(task.nMission) == kNightAltitude;
  int nWanted = LimitByRaid(kMost, task);
  groups.FillFromShips(
      [=](const CAir& air) {
        return air.m_nBasing == CAir::kCarrierBased && air.IsFighter() && (!bNight || air.m_bNight);
      },
      nWanted, unit);
}

}  // namespace

CAirSortie ChooseInterceptors(CKavrelDoc& doc, CBasePoint& source, const CAirTask& task) {
  constexpr int kRange = 140;
  CAirSortie sortie{std::make_unique<CAirForce>(), {}};
  CAirForce& unit = *sortie.pUnit;
  unit.m_nSide = kSideAllies;
  // The interception missions must stand in the same order as the altitudes, because the altitude
  // is added to the lowest of them.
  unit.m_nMission = kInterceptLow + GetAttackAltitude(task.nMission);
  unit.m_nRange = kRange;
  unit.m_pStart = unit.m_pEnd = &source;
  if (source.IsForce()) {
    sortie.groups.AddShips(source.AsForce()->GetShips(), &CAirOrganize::AddInterceptEntries);
    FillFromFleet(sortie.groups, task, unit);
  } else if (CBase& base = *source.AsBase(); base.CanOperateLandAircraft()) {
    CAirOrganize& group = sortie.groups.AddNew();
    group.AddInterceptEntries(base.m_AirList);
    FillFromBase(doc, base, group, task, unit);
  }
  // A sortie without a unit tells the callers that nobody rises; they have to test pUnit before
  // using it.
  if (unit.GetAircraftCount() == 0) sortie.pUnit = nullptr;
  return sortie;
}

// ---- the fight

namespace {

// A counter-attack has an answer of its own, as it isn't matched by altitude. The braces turn the
// constant into an int so that both results have one type.
int GetAnswerTo(int nMission) {
  return nMission == kCounterAttack ? int{kInterception} : kInterceptLow + GetAttackAltitude(nMission);
}

// Holds one raid while it is met. The raid must have a target, which the constructor dereferences,
// and the object refers to doc, raid and stage without owning them.
class CDefence {
 public:
  CDefence(CKavrelDoc& doc, CAirForce& raid, CStage& stage)
      : m_doc(doc), m_raid(raid), m_target(*raid.m_pTarget), m_stage(stage) {}

  // Stops when the raid has no aircraft left or no source remains, so later places don't rise for
  // nothing. The result is null if the target sent nobody.
  std::unique_ptr<CAirForce> Meet() {
    FindSources();
    while (m_raid.HasAircraft()) {  // the farthest rise first, and the target itself last
      CBasePoint* const pSource = m_sources.TakeBestScored(m_aDistances, &m_target);
      if (!pSource) break;
      MeetThoseOf(*pSource);
    }
    return std::move(m_pWaiting);
  }

 private:
  void Tell(CBasePoint& place, const std::string& strText) {
    TellAt(m_doc, m_stage, place, place.GetName() + strText, {}, GetRaidMessageMs(m_target));
  }

  // Beyond the map, and against a fleet that is about to fight, nobody is near enough to help.
  void FindSources() {
    // Then the target is the only source, at distance 0.
    const bool bAlone = m_raid.m_nMission == kCounterAttack || (m_target.IsBase() && m_target.AsBase()->m_bOffMap);
    const std::vector<CPointNear> near =
        bAlone ? std::vector<CPointNear>{{&m_target, 0}} : FindFriendlyPointsNear(m_doc, m_target);
    for (const CPointNear& point : near) {
      m_sources.Add(point.pPoint);
      m_aDistances.push_back(point.nDistance);
    }
  }

  void MeetThoseOf(CBasePoint& source) {
    const bool bSurprised = m_doc.GetSinarioHeader().m_nSurpriseCommands > 0;
    // While surprise commands remain, Allied bases don't react at all, and no message is given.
    // Allied fleets still may.
    if (source.IsBase() && source.IsAllied() && bSurprised) return;
    // A base can launch as long as there is no storm or fog, a fleet only in clear or cloudy
    // weather. The message is given only where there are fighters that would have been expected.
    if (!(source.IsBase() ? IsNoStormOrFogAt(m_doc, source) : IsClearOrCloudyAt(m_doc, source))) {
      if (CountFighters(source) > 0) Tell(source, " 悪天候により迎撃不可");
      return;
    }
    CAirSortie sortie = Organize(source);
    if (!sortie.pUnit) return;
    CAirForce& unit = *sortie.pUnit;
    if (m_raid.m_nSide == kSideJapan) Tell(source, "からの迎撃！");
    LaunchUnit(m_doc, unit, sortie.groups, m_stage);
    // Missiles are launched like a unit but don't enter an air combat here.
    if (unit.m_nMission != kMissileDefence) Fight(unit);
    // The target's unit moves into m_pWaiting and outlives this call; any other unit is landed now
    // and destroyed with the sortie.
    if (&source == &m_target)
      m_pWaiting = std::move(sortie.pUnit);
    else
      LandInterceptors(m_doc, unit, m_stage);
  }

  void Fight(CAirForce& unit) {
    // The whole unit is entered in the history before the fight changes its numbers.
    // LandInterceptors later subtracts those that return.
    if (CHistory* p = m_doc.GetHistoryArray().GetOpenEntry()) p->GetAirBombingInfo().AddSortie(unit);
    CAirCombat combat(m_doc, m_raid, unit);
    m_stage.Fight(combat);
  }

  // ---- who rises

  CAirSortie Organize(CBasePoint& source) {
    // The level is rolled once here and travels in the task, so the test in CanRise and the window
    // that follows work with the same limit.
    const CAirTask task{.nMission = GetAnswerTo(m_raid.m_nMission),
                        .nLevel = GetInterceptLevel(m_doc, source, m_raid),
                        .nRaiders = m_raid.GetAircraftCount()};
    if (source.IsAllied()) return CheckFlags[CF_CPU_INTERSEPT_STOP] ? CAirSortie() : ThinkOf(source, task);
    if (CanRise(source, task) || CanFireMissiles(source)) return AskPlayer(source, task);
    if (&source == &m_target && CountFighters(source) > 0) Tell(source, " 出撃可能な戦闘機なし 迎撃不可");
    return {};
  }

  // The window would otherwise open on nothing that can be done.
  static bool CanRise(CBasePoint& source, const CAirTask& task) {
    return source.IsBase() ? CBaseAirPlan(*source.AsBase(), task).HasAnybodyToSend()
                           : CFleetAirPlan(*source.AsForce(), task).HasAnybodyToSend();
  }

  // Missiles protect only the base they stand on, and they aren't used against reconnaissance. At
  // least one has to be ready.
  bool CanFireMissiles(const CBasePoint& source) const {
    return &source == &m_target && source.IsBase() && m_raid.m_nMission != kReconFlight &&
           source.AsBase()->m_AirList.SumIf(kReady,
                                            [](const CAir& air) { return air.m_nRole == CAir::kAntiAirMissile; }) > 0;
  }

  // Also those that have flown today.
  static int CountFighters(const CBasePoint& source) {
    if (source.IsBase()) return source.AsBase()->m_AirList.CountFighters(kBoth);
    int nFighters = 0;
    for (const CShip* p : source.AsForce()->GetShips())
      if (p->m_pAirList) nFighters += p->m_pAirList->CountFighters(kBoth);
    return nFighters;
  }

  CAirSortie AskPlayer(CBasePoint& source, const CAirTask& task) {
    // The exchange is reached only for a scout over a base, and sets the flag on the first
    // occasion, so the message comes once however many places are asked.
    if (m_raid.m_nMission == kReconFlight && m_target.IsBase() && !std::exchange(m_bScoutTold, true))
      Tell(m_target, "上空に敵偵察機！");
    Tell(source, "の迎撃！");
    CAirSortie sortie;
    // Missiles are offered first. If the player accepts, no aircraft rise from here; if he
    // declines, the aircraft get their turn below.
    if (CanFireMissiles(source)) {
      CAirTask missiles = task;
      missiles.nMission = kMissileDefence;
      if (m_stage.Organize(source, missiles, sortie)) return sortie;
    }
    // The sortie is emptied before the second question, so nothing from the missile window can
    // remain in it. If nobody can rise, the window isn't opened.
    return CanRise(source, task) && m_stage.Organize(source, task, sortie = {}) ? std::move(sortie) : CAirSortie();
  }

  CAirSortie ThinkOf(CBasePoint& source, const CAirTask& task) {
    Trace<kInterceptThinks>(source, task.nLevel);
    CAirSortie sortie = ChooseInterceptors(m_doc, source, task);
    Trace<kInterceptUnit>(sortie.pUnit ? sortie.pUnit->GetAircraftCount() : 0, sortie.groups);
    return sortie;
  }

  CKavrelDoc& m_doc;
  CAirForce& m_raid;
  CBasePoint& m_target;
  CStage& m_stage;
  CBasePointArray m_sources;
  // Runs parallel to m_sources: FindSources adds to both together, and the distance of a source is
  // found by its place.
  std::vector<int> m_aDistances;
  std::unique_ptr<CAirForce> m_pWaiting;
  bool m_bScoutTold = false;
};

}  // namespace

// The caller owns the result and still has to bring it down, which LandInterceptors does for the
// helpers.
std::unique_ptr<CAirForce> MeetInterceptors(CKavrelDoc& doc, CAirForce& raid, CStage& stage) {
  return CDefence(doc, raid, stage).Meet();
}

void LandInterceptors(CKavrelDoc& doc, CAirForce& unit, CStage& stage) {
  if (unit.m_nMission == kMissileDefence) return;  // fired
  // Those driven back rejoin and the missing are removed before the history subtracts the unit, so
  // that only aircraft that really come home are taken off the sortie. Landing comes last, when
  // the numbers are final.
  unit.ReturnDrivenBack();
  LoseMissingAircraft(doc, unit, stage);
  if (CHistory* p = doc.GetHistoryArray().GetOpenEntry()) p->GetAirBombingInfo().SubtractReturned(unit);
  LandUnit(doc, unit, stage);
}
