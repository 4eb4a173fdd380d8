/*
 * Plays out what happens when a moving force comes near enemies at sea. MeetEnemies runs one
 * CMeeting, which collects the targets, takes them one at a time and sends each to a surface or a
 * submarine battle, until none is left or the moving force is lost. Choices and battles go through
 * a CStage; its versions here decide by rule. The targets are gathered around the current force of
 * the voyage work, not around the argument, so both must be the same force.
 */
#include "orders/fleet/encounter.h"

#include "combat/naval/fleet_battle.h"
#include "combat/naval/fleet_tactics.h"
#include "combat/naval/ship_loss.h"
#include "combat/naval/submarine_battle.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/history.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/land_and_sea.h"
#include "doc/local_weather.h"
#include "doc/map_data.h"
#include "doc/patrol_data.h"
#include "doc/sightings.h"
#include "doc/stage.h"
#include "doc/work/sighting_work.h"
#include "doc/work/voyage_work.h"
#include "orders/air/air_mission.h"
#include "orders/fleet/organize.h"
#include "platform/containers.h"
#include "platform/random.h"
#include "platform/text.h"
#include "platform/trace_lines.h"
#include "ui/question.h"

// ---- the rules in the player's place

EBattleForm CStage::ChooseBattle(CForce& japanese, CForce& allied, bool bJapaneseMove, bool) {
  // The stance is that of the Japanese side: attack if it's a match for the enemy, else defence,
  // and retreat where the wanted stance can't be taken.
  EBattleStance stance = IsMatchFor(japanese, allied) ? kStanceAttack : kStanceDefence;
  if (!CanTakeStance(japanese, stance, bJapaneseMove)) stance = kStanceRetreat;
  return DecideBattle(japanese, allied, stance, bJapaneseMove);
}

ESubmarineBattle CStage::ChooseEngagement(CForce& boats, CForce& fleet, const CSubmarineDetection& detection, int) {
  return JudgeSubmarineBattle(ChooseSubmarineCommand(boats, fleet), detection);
}

// The stage hands itself on, so the air strike is played on the same stage as the encounter.
bool CStage::StrikeBack(CForce& met, CForce& moving) { return FlyCounterAttack(ActiveDoc(), met, moving, *this); }

void CStage::Fight(CFleetBattle& battle) {
  CFleetBattleScreen nothing;
  battle.Fight(nothing);
}

void CStage::Fight(CSubmarineBattle& battle) {
  CSubmarineBattleScreen nothing;
  battle.Fight(nothing);
}

// ---- who is met

bool IsNearEnoughToMeet(CKavrelDoc& doc, const CForce& current, const CForce& other) {
  constexpr int kSurfaceReach = 7;
  constexpr int kSubmergedReach = 4;
  if (!other.m_pLink) {
    const int nDistance = GetPointDistance(current, other);
    // A surfaced force is met up to a distance of 7, whoever comes. A submerged one is met up to
    // 4, and only by a surfaced force, so two submerged forces never meet.
    return other.IsSurfaced() ? nDistance <= kSurfaceReach : current.IsSurfaced() && nDistance <= kSubmergedReach;
  }
  // Submarines that wait beyond the edge of the map.
  const CPoint pt = current.m_ptPos;
  // Only the left, right and bottom edges count; at y 0 nobody beyond the map is met.
  if (!current.IsSurfaced() || (pt.x != 0 && pt.x != kMapSize.cx - 1 && pt.y != kMapSize.cy - 1)) return false;
  const int nSea = current.GetOffMapBaseAt();
  return nSea >= 0 && other.m_pLink == doc.GetOffMapBase(nSea);
}

void CollectEncounterTargets(CKavrelDoc& doc) {
  CSightingWork& work = *doc.Work().m_pSightings;
  // Emptied before the test for a current force, so that no targets of an earlier step remain when
  // there is none.
  work.m_aEncounterTargets.RemoveAll();
  const CForce* pCurrent = doc.Work().m_pVoyage->m_pCurrentForce;
  if (!pCurrent) return;
  // A force that has been met already carries the mark for the rest of the turn.
  for (CForce* p : doc.GetForceArray())
    if (p->m_nSide != pCurrent->m_nSide && !p->m_bStepMarker && IsNearEnoughToMeet(doc, *pCurrent, *p))
      work.m_aEncounterTargets.Add(p);
}

// ---- what comes of it

namespace {

// Percent: a surfaced squadron dives before the enemy is upon it.
int GetCrashDiveRate(CKavrelDoc& doc, const CForce& boats, const CForce& moving, bool bDay) {
  // The weather is that of the moving force, not that of the boats.
  const int nWeather = doc.GetWeather().GetWeatherAt(moving);
  const bool bPoorSight = nWeather == kStrongWind || nWeather == kRain || nWeather == kSnow || nWeather == kFog;
  double dRate = 20;
  Trace<kCrashDive>();
  if (TraceIf<kDiveOnPatrol>(boats.m_nPatrolRadius > 0)) dRate *= 1.2;
  if (TraceIf<kDiveFromKnown>(moving.m_bReconnoitred)) dRate *= 1.2;
  if (TraceIf<kDiveFromPatrol>(moving.m_nPatrolRadius > 0)) dRate *= 0.8;
  if (TraceIf<kDiveKnown>(boats.m_bReconnoitred)) dRate *= 0.8;
  if (TraceIf<kDiveWeather>(bPoorSight)) dRate *= 0.8;
  if (TraceIf<kDiveAtNight>(!bDay)) dRate *= 0.8;
  // The factors multiply and the fraction is dropped: on patrol at night gives 20 * 1.2 * 0.8 =
  // 19.2, so 19. The result lies between 8 (all four reductions) and 28 (both increases alone).
  return static_cast<int>(dRate);
}

// The ships that a fleet under attack leaves behind, or sends away: slow ones, or fast carriers.
CShipArray ChooseSplitShips(const CForce& fleet, const CForce& attacker) {
  constexpr int kSlowCarrier = 24, kSlowFleet = 20, kSlowShip = 10;
  // An empty result means that the fleet stays whole, as it does when it can stand up to the
  // attacker.
  if (IsMatchFor(fleet, attacker)) return {};
  const CShipArray ships = fleet.GetShips();
  const CShipArray carriers = ships.GetCarriers();
  // Carriers leave only a mixed fleet that holds them back: its slowest ship makes 20 or less,
  // while the slowest carrier makes more than 24.
  if (!carriers.IsEmpty() && carriers.GetSize() < ships.GetSize() && ships.GetMinSurfaceSpeed() <= kSlowFleet &&
      carriers.GetMinSurfaceSpeed() > kSlowCarrier)
    return carriers;
  // Slow ships go only if a clearly faster one remains, so the fleet never sends away all it has.
  // With speeds 9 and 12 the 9 goes; with 9 and 11 nobody does.
  const bool bFastOnes = ships.Any([](const CShip& ship) { return ship.GetSurfaceSpeed() > kSlowShip + 1; });
  return ships.Select([=](const CShip& ship) { return bFastOnes && ship.GetSurfaceSpeed() <= kSlowShip; });
}

// One pass over the enemies around one moving force. Once m_bAfloat is false, m_moving may no
// longer exist and mustn't be touched.
class CMeeting {
 public:
  CMeeting(CKavrelDoc& doc, CForce& moving, CStage& stage) : m_doc(doc), m_moving(moving), m_stage(stage) {}

  bool MeetAll() {
    CollectEncounterTargets(m_doc);
    CBasePointArray& targets = m_doc.Work().m_pSightings->m_aEncounterTargets;
    while (!targets.IsEmpty() && m_bAfloat) {
      // PickNext also takes the target off the list, so the loop moves on even where a target is
      // skipped below.
      auto& met = *PickNext(targets)->AsForce();
      if (!met.m_pLink && !IsLineFreeOfLand(m_doc, m_moving.m_ptPos, met.m_ptPos)) continue;
      // Set after the test for land but before the one for weather: an enemy behind land can still
      // be met from another place this turn, while one missed in a storm or fog can't.
      met.m_bStepMarker = true;
      if (!IsNoStormOrThickFogAt(m_doc, met) || !IsNoStormOrThickFogAt(m_doc, m_moving)) continue;
      met.IsSurfaced() && m_moving.IsSurfaced() ? MeetAtSurface(met) : MeetSubmerged(met);
    }
    // Targets are left over when the moving force is lost before the end of the list.
    targets.RemoveAll();
    return m_bAfloat;
  }

 private:
  // Off the map first, then the nearest.
  CBasePoint* PickNext(CBasePointArray& targets) {
    // The list must not be empty, since one entry is always drawn from the candidates.
    CBasePointArray near;
    for (CBasePoint* p : targets)
      if (p->m_pLink) near.Add(p);
    if (near.IsEmpty()) {
      int nNearest = 0;
      for (CBasePoint* p : targets) {
        const int nDistance = GetPointDistance(*p, m_moving);
        // Equally near ones are gathered and one is drawn by lot. With distances 5, 3, 3 the first
        // 3 throws out the 5, the second joins it, and each has an even chance.
        if (!near.IsEmpty() && nDistance > nNearest) continue;
        if (nDistance < nNearest) near.RemoveAll();
        nNearest = nDistance;
        near.Add(p);
      }
    }
    CBasePoint* const pPicked = near[Random(near.GetSize())];
    targets.Remove(pPicked);
    return pPicked;
  }

  void OpenHistory(int nKind) {
    CHistoryArray& history = m_doc.GetHistoryArray();
    // Only one entry can be open at a time, so one that is still open is closed first.
    if (history.GetOpenEntry()) history.CloseEntry();
    history.AddEntry(nKind, &m_moving);
  }

  // False: it has gone.
  bool CheckSurvivors(CForce& force) {
    if (!force.GetShips().IsEmpty()) return true;
    // The patrol data refer to the force, so it's taken out of them before the force itself is
    // removed.
    for (CPatrolData& patrol : m_doc.Work().m_pSightings->m_aPatrol) patrol.RemoveUnit(&force);
    if (&force == &m_moving) m_bAfloat = false;
    RemoveIfAnnihilated(m_doc, force);
    return false;
  }

  // ---- fleets

  bool ChooseDay(CForce& met) {
    bool bDay = m_moving.m_bDayBattle;
    // No roll is made when both sides want the same. If they differ, the moving force has its way
    // in the given percentage of cases: at 70, rolls of 0 to 69 keep its choice.
    if (m_moving.m_bDayBattle != met.m_bDayBattle && Random(100) >= m_doc.GetSinarioHeader().GetNavalDayNightPercent())
      bDay = met.m_bDayBattle;
    if (CheckFlags[CF_DAY_FIX]) bDay = true;
    if (CheckFlags[CF_NIGHT_FIX]) bDay = false;
    // A part split off in an earlier battle fights its next one at that battle's time of day,
    // whatever was rolled or fixed by the flags. The exchange clears the mark, so this holds just
    // once.
    return std::exchange(met.m_bSplitInBattle, false) ? met.m_bSplitByDay : bDay;
  }

  void MeetAtSurface(CForce& met) {
    const bool bDay = ChooseDay(met), bJapaneseMove = m_moving.IsJapanese();
    // The stage wants the Japanese side first, the battle wants the moving one first; hence both
    // pairs of names.
    CForce &japanese = bJapaneseMove ? m_moving : met, &allied = bJapaneseMove ? met : m_moving;
    m_stage.ShowMeeting(japanese, japanese.GetName() + "、\r\n" + allied.GetName() + "と遭遇！", bDay);
    Trace<kVoyageMeets>(japanese, allied);
    const EBattleForm form = m_stage.ChooseBattle(japanese, allied, bJapaneseMove, bDay);
    if (form == kBattleAvoided) return;
    SplitMetFleet(met, bDay);
    // Boats that get under end the meeting here, before a history entry is opened.
    if (!met.m_bFleet && CrashDives(met, bDay)) return;
    OpenHistory(kHistorySeaBattle);
    // False from StrikeBack means that the aircraft have finished the moving force. It's gone by
    // then, so neither the battle nor CheckSurvivors may follow.
    if (bDay && CanStrikeBack(met) && !m_stage.StrikeBack(met, m_moving)) {
      m_bAfloat = false;
      return;
    }
    CFleetBattle battle(m_doc, m_moving, met, bDay, form);
    m_stage.Fight(battle);
    m_doc.GetHistoryArray().CloseEntry();
    CheckSurvivors(met);
    CheckSurvivors(m_moving);
  }

  bool CanStrikeBack(const CForce& met) const {
    // The weather over the target has to be better than over the fleet that launches: wind rules
    // out the former only.
    return met.m_bFleet && !CheckFlags[CF_COUNTER_ATTACK_SKIP] && IsClearOrCloudyAt(m_doc, m_moving) &&
           IsClearWindyOrCloudyAt(m_doc, met);
  }

  bool CrashDives(CForce& boats, bool bDay) {
    if (boats.m_nBattleStance == kStanceAttack) return false;
    // Only the first answer, 1, orders the dive. A refusal or a failed roll leaves the boats
    // surfaced for the battle.
    if (boats.IsJapanese() && Ask({.strText = "急速潜航", .strFirst = "実行", .strSecond = "中止"}) != 1) return false;
    const int nRate = GetCrashDiveRate(m_doc, boats, m_moving, bDay), nRoll = Random(100);
    Trace<kDiveRate>(nRate, nRoll);
    // At a rate of 19 the rolls 0 to 18 succeed, which is 19 in 100.
    const bool bDives = nRoll < nRate;
    if (boats.IsJapanese())
      Tell(bDives ? "急速潜航成功！" : "急速潜航失敗！");
    else if (bDives)
      Tell("敵潜水隊、急速潜航！");
    if (!bDives) return false;
    boats.m_bSurfaced = false;
    boats.m_bSeaOperationDone = true;
    return true;
  }

  void SplitMetFleet(CForce& met, bool bDay) {
    if (!met.m_bFleet || met.m_nBattleStance == kStanceRetreat) return;
    CForce* const pPart = met.IsJapanese() ? m_stage.SplitFleet(met) : SplitAlliedFleet(met);
    if (!pPart) return;
    // ChooseDay reads these two when the part is met next.
    pPart->m_bSplitInBattle = true;
    pPart->m_bSplitByDay = bDay;
    pPart->m_nMorale = 0;
  }

  CForce* SplitAlliedFleet(CForce& met) {
    const CShipArray ships = ChooseSplitShips(met, m_moving);
    if (ships.IsEmpty()) return nullptr;
    Tell("敵艦隊分割！");
    CSplitPlan plan(m_doc, met);
    for (const CShip* p : ships) plan.Join(*p);
    CForce& part = plan.Apply({});
    part.SetAlliedName(m_doc.GetSinarioHeader().NextAlliedFleetNumber());
    part.m_bDetectionMessage = true;  // the player knows of it
    return &part;
  }

  // ---- submarines

  void MeetSubmerged(CForce& met) {
    RebuildPatrolData(m_doc, true);
    // At most one of the two is surfaced here, and that one is the fleet; the other is the boats,
    // whichever of them is moving.
    CForce &fleet = m_moving.IsSurfaced() ? m_moving : met, &boats = &fleet == &met ? m_moving : met;
    const int nWeather = m_doc.GetWeather().GetWeatherAt(m_moving);
    // The detection must be read between the two rebuilds, as the second replaces the data made
    // for this question. A fleet on a patrol of its own, other than the normal one, also finds
    // boats if the weather over them allows it.
    const bool bPatrol = m_doc.Work().m_pSightings->m_aPatrol[boats.IsJapanese() ? 1 : 0].IsDetected(boats) ||
                         (fleet.m_nPatrolRadius > 0 && !fleet.m_bNormalPatrol && IsClearWindyOrCloudyAt(m_doc, boats));
    RebuildPatrolData(m_doc, false);
    Trace<kBoatsDetected>(fleet, fleet.m_nPatrolRadius, fleet.m_bNormalPatrol, bPatrol);
    const CSubmarineDetection detection = CalcSubmarineDetectionRates(m_doc, fleet, boats, nWeather, bPatrol);
    Trace<kBoatsRates>(boats, detection.nAttack, detection.nEscape);
    // The stage is asked only for Japanese boats; allied ones go by the rules on every stage.
    const ESubmarineBattle kind = boats.IsJapanese()
                                      ? m_stage.ChooseEngagement(boats, fleet, detection, nWeather)
                                      : JudgeSubmarineBattle(ChooseSubmarineCommand(boats, fleet), detection);
    if (kind == kNoBattle) return;
    if (!boats.IsJapanese())
      m_stage.ShowSubmarines(
          fleet, fleet.GetName() + "、" + boats.GetName() + Format("と遭遇！\n潜水艦発見率 %d%%", detection.nAttack));
    OpenHistory(kHistoryShips);
    CSubmarineBattle battle(m_doc, boats, fleet, {.nWeather = nWeather, .kind = kind, .bPatrol = bPatrol});
    m_stage.Fight(battle);
    m_doc.GetHistoryArray().CloseEntry();
    // Either side may have been wiped out. If it's the moving one, CheckSurvivors ends the loop in
    // MeetAll.
    CheckSurvivors(fleet);
    CheckSurvivors(boats);
  }

  CKavrelDoc& m_doc;
  CForce& m_moving;
  CStage& m_stage;
  bool m_bAfloat = true;
};

}  // namespace

bool MeetEnemies(CKavrelDoc& doc, CForce& moving, CStage& stage) { return CMeeting(doc, moving, stage).MeetAll(); }
