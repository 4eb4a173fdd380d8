// Interceptors: who rises, who fights, and how they come home.
#include "combat/air/air_combat.h"
#include "combat/air/interception.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/air_bombing_info.h"
#include "data/world/base.h"
#include "data/world/history.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "doc/map_queries.h"
#include "doc/map_selection.h"
#include "doc/stage.h"
#include "orders/air/air_mission.h"
#include "orders/air/air_mission_ground.h"
#include "orders/air/base_air_plan.h"
#include "orders/air/fleet_air_plan.h"
#include "platform/trace_lines.h"

namespace {

// Altitude is added as an offset to kInterceptLow, so the intercept missions must stand in the
// order that GetAttackAltitude counts in. A counterattack is not asked for its altitude and gets
// kInterception.
int GetAnswerTo(int nMission) {
  return nMission == kCounterAttack ? int{kInterception} : kInterceptLow + GetAttackAltitude(nMission);
}

// Lives for one raid and holds references to document, raid and stage, which must outlive it. One
// source after another passes through MeetThoseOf: surprise and weather, then who rises, take-off,
// the fight. Each source meets what the ones before it have left of the raid.
class CDefence {
 public:
  CDefence(CKavrelDoc& doc, CAirForce& raid, CStage& stage)
      : m_doc(doc), m_raid(raid), m_target(*raid.m_pTarget), m_stage(stage) {}

  // Null if the target itself sent nobody. Otherwise the unit is still in the air: the caller must
  // hand it to LandInterceptors, or its aircraft do not get back to where they stood.
  std::unique_ptr<CAirForce> Meet() {
    FindSources();
    while (m_raid.HasAircraft()) {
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
    const bool bAlone = m_raid.m_nMission == kCounterAttack || (m_target.IsBase() && m_target.AsBase()->m_bOffMap);
    const std::vector<CPointNear> near =
        bAlone ? std::vector<CPointNear>{{&m_target, 0}} : FindFriendlyPointsNear(m_doc, m_target);
    // The two arrays run side by side, entry i of one belonging to entry i of the other: add to
    // both or to neither.
    for (const CPointNear& point : near) {
      m_sources.Add(point.pPoint);
      m_aDistances.push_back(point.nDistance);
    }
  }

  void MeetThoseOf(CBasePoint& source) {
    // While surprise commands remain, Allied bases stay down without a message. Allied fleets are
    // not held back by this.
    const bool bSurprised = m_doc.GetSinarioHeader().m_nSurpriseCommands > 0;
    if (source.IsBase() && source.IsAllied() && bSurprised) return;
    if (!(source.IsBase() ? IsNoStormOrFogAt(m_doc, source) : IsClearOrCloudyAt(m_doc, source))) {
      if (CountFighters(source) > 0) Tell(source, " 悪天候により迎撃不可");
      return;
    }
    CAirSortie sortie = Organize(source);
    if (!sortie.pUnit) return;
    CAirForce& unit = *sortie.pUnit;
    if (m_raid.m_nSide == kSideJapan) Tell(source, "からの迎撃！");
    // Before the fight: what fails at take-off stays behind and must not be counted among the
    // fighters.
    LaunchUnit(m_doc, unit, sortie.groups, m_stage);
    if (unit.m_nMission != kMissileDefence) Fight(unit);
    // Helpers land at once. Those of the target wait for the end of the raid, and Meet hands them
    // on.
    if (&source == &m_target)
      m_pWaiting = std::move(sortie.pUnit);
    else
      LandInterceptors(m_doc, unit, m_stage);
  }

  void Fight(CAirForce& unit) {
    // Entered at full strength, before the first loss. LandInterceptors later subtracts those that
    // return, so what stays in the entry is the loss.
    if (CHistory* p = m_doc.GetHistoryArray().GetOpenEntry()) p->GetAirBombingInfo().AddSortie(unit);
    CAirCombat combat(m_doc, m_raid, unit);
    m_stage.Fight(combat);
  }

  // ---- who rises

  CAirSortie Organize(CBasePoint& source) {
    const CAirTask task{.nMission = GetAnswerTo(m_raid.m_nMission),
                        .nLevel = GetInterceptLevel(m_doc, source, m_raid),
                        .nRaiders = m_raid.GetAircraftCount()};
    // An empty sortie, without a unit, means that nobody rises; MeetThoseOf then leaves this
    // source. The Allied side decides by itself, while the player is asked only if fighters or
    // missiles could go.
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

  bool CanFireMissiles(const CBasePoint& source) const {
    // Missiles protect only the base that they stand on, and are not spent on scouts.
    return &source == &m_target && source.IsBase() && m_raid.m_nMission != kReconFlight &&
           source.AsBase()->m_AirList.HasReadyAntiAirMissile();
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
    // One raid may bring up several bases to ask about, but the scout is announced once: the flag
    // is set by the first message and lasts as long as this object.
    if (m_raid.m_nMission == kReconFlight && m_target.IsBase() && !std::exchange(m_bScoutTold, true))
      Tell(m_target, "上空に敵偵察機！");
    Tell(source, "の迎撃！");
    CAirSortie sortie;
    // Missiles are offered first, and if they are taken the fighters of this base are not offered.
    // After a no, the fighters get their own window, with the sortie emptied of what the first one
    // may have left in it. CanRise is asked again because missiles alone may have brought us here.
    if (CanFireMissiles(source)) {
      CAirTask missiles = task;
      missiles.nMission = kMissileDefence;
      if (m_stage.Organize(source, missiles, sortie)) return sortie;
    }
    return CanRise(source, task) && m_stage.Organize(source, task, sortie = {}) ? std::move(sortie) : CAirSortie();
  }

  CAirSortie ThinkOf(CBasePoint& source, const CAirTask& task) {
    const CInterceptTask intercept{.nRaiders = task.nRaiders,
                                   .nLevel = task.nLevel,
                                   .bNight = task.nMission == kInterceptNight,
                                   .bHigh = task.nMission == kInterceptHigh};
    Trace<kInterceptThinks>(source, task.nLevel);
    CAirSortie sortie;
    // The groups are filled before the unit is made from them, and must go along with it:
    // LaunchUnit takes the aircraft out by group. A base that cannot operate land aircraft leaves
    // the unit null.
    if (source.IsForce()) {
      CForce& fleet = *source.AsForce();
      const CShipArray ships = fleet.GetShips();
      sortie.groups.AddShips(ships, &CAirOrganize::AddInterceptEntries);
      sortie.pUnit = MakeFleetInterceptUnit(fleet, sortie.groups, ships, intercept);
    } else if (CBase& base = *source.AsBase(); base.CanOperateLandAircraft()) {
      CAirOrganize& group = sortie.groups.AddNew();
      group.AddInterceptEntries(base.m_AirList);
      sortie.pUnit = MakeBaseInterceptUnit(m_doc, base, group, intercept);
    }
    Trace<kInterceptUnit>(sortie.pUnit ? sortie.pUnit->GetAircraftCount() : 0, sortie.groups);
    return sortie;
  }

  CKavrelDoc& m_doc;
  CAirForce& m_raid;
  CBasePoint& m_target;
  CStage& m_stage;
  CBasePointArray m_sources;
  std::vector<int> m_aDistances;
  std::unique_ptr<CAirForce> m_pWaiting;
  bool m_bScoutTold = false;
};

}  // namespace

std::unique_ptr<CAirForce> MeetInterceptors(CKavrelDoc& doc, CAirForce& raid, CStage& stage) {
  return CDefence(doc, raid, stage).Meet();
}

// The order matters. Those driven back rejoin the unit first, so that they too can get lost on the
// way; the history then subtracts only those still there; LandUnit comes last because it uses the
// unit up.
void LandInterceptors(CKavrelDoc& doc, CAirForce& unit, CStage& stage) {
  if (unit.m_nMission == kMissileDefence) return;  // fired
  unit.ReturnDrivenBack();
  LoseMissingAircraft(doc, unit, stage);
  if (CHistory* p = doc.GetHistoryArray().GetOpenEntry()) p->GetAirBombingInfo().SubtractReturned(unit);
  LandUnit(doc, unit, stage);
}

// Returns an empty sortie if the fleet has too few aircraft for the flak it would meet. Nothing
// has left the decks by then, so there is nothing to undo.
CAirSortie MakeCounterAttack(CForce& fleet, const CForce& enemy, int nLevel) {
  constexpr int kLeast = 10, kFlakForHit = 40, kFlakForOne = 100;
  CAirSortie sortie{std::make_unique<CAirForce>(), {}};
  CAirForce& unit = *sortie.pUnit;
  unit.m_nSide = kSideAllies;
  unit.m_nMission = kCounterAttack;
  unit.m_nStrikeKind = kFleetStrike;
  unit.m_pStart = unit.m_pEnd = &fleet;

  CAirOrganizeArray& groups = sortie.groups;
  groups.AddShips(fleet.GetShips(), &CAirOrganize::AddBombingEntries);
  // A share of all aircraft in the groups, taken before the exclusions below, and rounded up: 45
  // aircraft at 50 percent give 2349 / 100 = 23.
  int nWanted = (groups.GetTotalAircraft() * GetCounterattackPercent(nLevel) + 99) / 100;
  Trace<kCounterRate>(nLevel, GetCounterattackPercent(nLevel), groups.GetTotalAircraft());
  groups.SelectTorpedoOrBombFits();
  groups.ExcludeNonCarriers();
  groups.ExcludeLandBased();
  groups.ExcludeAboveShipLevel();
  groups.FillTorpedoFromShips(nWanted, unit);
  groups.FillBombFitsFromShips(nWanted, unit);
  // Unloaded aircraft join only a unit that already has some with torpedoes or bombs; they do not
  // fly alone.
  if (unit.HasAircraft()) groups.FillUnloadedFromShips(nWanted, unit);

  const int nAircraft = unit.GetAircraftCount();
  const int nFlak = enemy.GetShips().GetTotalAntiAircraftFire();
  // Both divisions round down. Flak of 1500 gives 37 hits, and 37 * 40 / 100 = 14 aircraft needed:
  // 12 would stay, though they pass the least of 10.
  const int nHits = nFlak / kFlakForHit, nNeeded = nHits * kFlakForHit / kFlakForOne;
  Trace<kCounterFlak>(nAircraft, nFlak, nHits, nNeeded);
  if (TraceIf<kCounterTooFew>(nAircraft < kLeast) || TraceIf<kCounterNone>(nAircraft < nNeeded)) return {};
  Trace<kCounterFlies>();
  return sortie;
}
