/*
 * Carries an air sortie from take-off to landing. Fly goes through launch, the way out, the target
 * and the way home, while transfers end at their destination; CounterAttack leaves out the flights
 * between two fleets in contact. Meanwhile the document's air mission work owns the unit, and an
 * open history entry is brought up to date at take-off, drop and return. The stage shows the steps
 * and runs the battles. Losses decide at several points whether the next step takes place.
 */
#include "orders/air/air_mission.h"

#include <algorithm>

#include "combat/air/air_combat.h"
#include "combat/air/base_raid.h"
#include "combat/air/crew_skill.h"
#include "combat/air/fleet_raid.h"
#include "combat/naval/ship_loss.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/air_bombing_info.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "data/world/history.h"
#include "data/world/off_map_places.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/map_selection.h"
#include "doc/ship_removal.h"
#include "doc/sightings.h"
#include "doc/stage.h"
#include "doc/work/air_mission_work.h"
#include "doc/work/land_operation_work.h"
#include "doc/work/turn_work.h"
#include "orders/air/carrier_landing.h"
#include "orders/air/counter_attack.h"
#include "orders/air/fleet_air_plan.h"
#include "orders/air/flight_targets.h"
#include "orders/air/interception.h"
#include "orders/air/missing_aircraft.h"
#include "orders/air/take_off_and_landing.h"
#include "orders/air/us_mainland.h"
#include "orders/land/airborne_attack.h"
#include "orders/order_checks.h"
#include "platform/random.h"
#include "platform/trace_lines.h"
#include "ui/question.h"
#include "ui/settings.h"

void CStage::LandOnDeck(CForce& fleet, CAirForce& unit) { LandOnFleet(fleet, unit); }

// Fight needs a screen to report to, so it gets a local one here; the two raids below do the same.
void CStage::Fight(CAirCombat& combat) {
  CAirCombatScreen unseen;
  combat.Fight(unseen);
}

void CStage::Fight(CFleetRaid& raid) {
  CFleetRaidScreen unseen;
  raid.Fight(unseen);
}

void CStage::Fight(CBaseRaid& raid) {
  CBaseRaidScreen unseen;
  raid.Fight(unseen);
}

int GetRaidMessageMs(const CBasePoint& target) {
  constexpr int kShownMs = 800;
  return (target.IsBase() ? GBLBASEBOMBINGAUTOMESSAGE : GBLFORCEBOMBINGAUTOMESSAGE) ? kShownMs : 0;
}

namespace {

// A fleet has moved since it was seen: the farther the way, the harder to find it.
bool MissesFleet(CKavrelDoc& doc, const CAirForce& unit, const CForce& fleet) {
  // Rows run from far to near and the first that fits is taken; the last, from 0 km, catches the
  // rest, so the search finds a row for every distance. Under 400 km the base is 0 and the fleet
  // is found for certain.
  constexpr struct {
    int nFromKm;
    int nPercent;
  } kDistances[] = {{2000, 24}, {1500, 16}, {900, 8}, {600, 4}, {400, 2}, {0, 0}};
  constexpr int kAltitudes[] = {1, 4, 8};  // low, high, at night
  constexpr double kSkills[] = {1.2, 1.1, 1, 0.9, 0.8};
  constexpr int kSkillStep = 20, kCertain = 100;
  const int nDistance = GetPointDistance(*unit.m_pStart, fleet) * kKmPerMapUnit;
  const int nBase =
      std::ranges::find_if(kDistances, [=](const auto& row) { return nDistance >= row.nFromKm; })->nPercent;
  // At 1000 km, high up, the rate is 8 × 4 = 32; a reconnoitred fleet makes it 25.6, a crew skill
  // of 50 leaves it, clouds give 35.84, and so a draw below 35 misses.
  double dRate = nBase * kAltitudes[GetAttackAltitude(unit.m_nMission)];
  if (fleet.m_bReconnoitred) dRate *= 0.8;
  // Skill below 20 takes 1.2 and 80 upwards 0.8; the clamp keeps 100, which divides to 5, inside
  // the five factors.
  dRate *= kSkills[std::clamp<int>(GetCrewSkill(doc, unit) / kSkillStep, 0, std::size(kSkills) - 1)];
  const int nWeather = doc.GetWeather().GetWeatherAt(fleet);
  dRate *= nWeather == kStrongWind ? 1.2 : nWeather == kCloudy ? 1.4 : 1;
  // The product can pass 100: the farthest distance at night alone gives 24 × 8 = 192.
  const int nRate = std::min(static_cast<int>(dRate), kCertain), nDrawn = Random(100);
  Trace<kFleetMissed>(nDistance, nBase, nRate, nDrawn);
  return TraceIf<kFleetNotFound>(nDrawn < nRate);
}

// Lives for one sortie, from the moment the unit goes into the document's work until the
// destructor destroys it there, so pointers to the unit must not be kept beyond that.
class CAirMission {
 public:
  // Members are initialised in the order of their declaration: m_work has to come before m_unit,
  // which refers to the unit just moved into it, and m_unit before m_bJapanese.
  CAirMission(CKavrelDoc& doc, CAirSortie sortie, CStage& stage)
      : m_doc(doc),
        m_stage(stage),
        m_groups(std::move(sortie.groups)),
        m_work(*doc.Work().m_pAirMission),
        m_unit(*(m_work.m_pAirUnit = std::move(sortie.pUnit))),
        m_bJapanese(m_unit.m_nSide == kSideJapan) {}
  ~CAirMission() { m_work.m_pAirUnit.reset(); }

  void Fly() {
    m_stage.Begin();
    // The entry has to be open before TakeOff, which records the sortie in it.
    OpenHistory();
    TakeOff();
    // If nothing got off the ground, flight and target are skipped, yet the entry is closed and
    // the stage ended.
    if (m_unit.HasAircraft()) {
      m_unit.StartFlightPath();
      FollowPath();
      if (IsRaidOnAmerica()) {
        m_stage.ShowUsMainland(true);
        m_unit.StartWestEdgeApproach();
        FollowPath();
      }
      if (IsTransferMission(m_unit.m_nMission)) {
        LoseMissingAircraft(m_doc, m_unit, m_stage);
        LandUnit(m_doc, m_unit, m_stage);
      } else {
        if (FindTarget()) Act();
        FlyHome();
      }
    }
    m_doc.GetHistoryArray().CloseEntry();
    m_stage.End();
  }

  // Between two fleets that see each other there is no way to fly.
  void CounterAttack() {
    // No entry is opened here: TakeOff and ComeHome write to the one already open, or to none.
    TakeOff();
    Act();
    ComeHome();
  }

 private:
  CHistory* GetEntry() const { return m_doc.GetHistoryArray().GetOpenEntry(); }
  CBase* GetTargetBase() const {
    // The unit forgets a fleet that is removed after the strike, so this can be null on the way
    // home.
    CBasePoint* const p = m_unit.m_pTarget;
    return p ? p->AsBase() : nullptr;
  }
  // Its last leg leads over another map.
  bool IsRaidOnAmerica() const {
    const CBase* const pTarget = GetTargetBase();
    return IsStrategicMission(m_unit.m_nMission) && pTarget && pTarget->m_bOffMap;
  }
  void TellAtTarget(const std::string& strText) {
    CBasePoint& target = *m_unit.m_pTarget;
    TellAt(m_doc, m_stage, target, target.GetName() + strText, {}, GetRaidMessageMs(target));
  }

  // ---- the way

  void OpenHistory() {
    if (IsTransferMission(m_unit.m_nMission) || m_unit.m_nMission == kReconFlight) return;
    // The kinds come in pairs, the attack followed by its defence, which is what ++nKind relies on
    // below.
    int nKind = m_unit.m_nMission == kAirborneLanding ? kHistoryAirborneAttack
                : GetTargetBase()                     ? kHistoryAirRaid
                                                      : kHistoryAirSeaBattle;
    if (m_unit.m_pTarget->IsJapanese()) ++nKind;  // the defence
    m_doc.GetHistoryArray().AddEntry(nKind, m_unit.m_pTarget);
  }

  void TakeOff() {
    LaunchUnit(m_doc, m_unit, m_groups, m_stage);
    CHistory* const pEntry = GetEntry();
    if (!pEntry) return;
    pEntry->GetAirBombingInfo().AddSortie(m_unit);
    if (m_unit.m_nMission == kAirborneLanding) pEntry->SetAirborneCount(m_unit);
    if (m_unit.m_nMission == kCounterAttack) pEntry->GetAirBombingInfo().m_nCounterSide = m_unit.m_nSide;
  }

  void FollowPath() {
    m_work.m_bShowAirUnit = true;
    Trace<kFlight>(m_unit.m_pStart, m_unit.m_pTarget ? m_unit.m_pTarget : m_unit.m_pEnd, m_unit.GetAircraftCount());
    int nSteps = 0;
    for (; m_unit.StepFlight(); ++nSteps) m_stage.ShowFlight(m_unit);
    Trace<kFlightOver>(nSteps);
    m_work.m_bShowAirUnit = false;
    m_stage.Refresh();
  }

  bool FindTarget() {
    m_unit.m_ptTarget = m_unit.m_pTarget->m_ptPos;
    const bool bScouts = m_unit.m_nMission == kReconFlight || m_unit.m_nMission == kAirborneLanding;
    // For a base, a scout or paratroops the chance isn't even drawn; the rest can miss.
    if (GetTargetBase() || bScouts || !MissesFleet(m_doc, m_unit, *m_unit.m_pTarget->AsForce())) return true;
    TellAt(m_doc, m_stage, *m_unit.m_pTarget, m_bJapanese ? "目標発見できず" : "敵編隊通過！",
           m_unit.m_pTarget->GetName(), GetRaidMessageMs(*m_unit.m_pTarget));
    return false;
  }

  // ---- over the target

  void Act() {
    const bool bScouts = m_unit.m_nMission == kReconFlight;
    // With the setting on, a lone Allied scout passes with neither the arrival message nor
    // interception.
    const bool bPasses = bScouts && !m_bJapanese && m_unit.GetAircraftCount() == 1 &&
                         m_doc.GetSinarioHeader().IsOn(kSetSkipSingleInterception);
    std::unique_ptr<CAirForce> pWaiting;
    if (!bPasses) {
      if (m_unit.m_nMission != kCounterAttack && !IsScoutOverBase())
        TellAtTarget(m_bJapanese ? "上空に到達" : "上空に敵編隊来襲！");
      pWaiting = MeetInterceptors(m_doc, m_unit, m_stage);
    }
    if (m_unit.HasAircraft()) {
      if (bScouts)
        Scout();
      else
        Strike(pWaiting.get());
    }
    // The interceptors are kept through the strike, since a missile defence takes part in it, and
    // land afterwards.
    if (pWaiting) LandInterceptors(m_doc, *pWaiting, m_stage);
    if (!GetTargetBase()) LeaveFleet(*m_unit.m_pTarget->AsForce());
  }

  // What the player knows of the place from now on.
  void SeeTarget() {
    if (CBase* pBase = GetTargetBase()) {
      pBase->m_nLastReconnaissance = m_doc.GetSinarioHeader().m_nDate;
      pBase->RefreshSummary();
    } else {
      m_unit.m_pTarget->AsForce()->m_bReconnoitred = true;
    }
  }

  // Only who can rise against it hears of it at once.
  bool IsScoutOverBase() const { return !m_bJapanese && m_unit.m_nMission == kReconFlight && GetTargetBase(); }

  void Scout() {
    if (IsScoutOverBase())
      m_doc.Work().m_pTurn->m_aScoutedBases.push_back(GetTargetBase()->GetName());
    else
      TellAtTarget(m_bJapanese ? "偵察成功！" : "上空 敵偵察機通過！");
    SeeTarget();
  }

  void Strike(CAirForce* pWaiting) {
    CBase* const pBase = GetTargetBase();
    TellAtTarget(m_unit.m_nMission == kAirborneLanding ? "空挺降下開始！" : "爆撃開始！");
    if (pBase) {
      // What waits may be null or on another mission; the raid gets the unit just when that
      // mission is missile defence.
      CAirForce* const pMissiles = pWaiting && pWaiting->m_nMission == kMissileDefence ? pWaiting : nullptr;
      CBaseRaid raid(m_doc, *pBase, m_unit, pMissiles);
      m_stage.Fight(raid);
      if (IsRaidOnAmerica()) {
        m_doc.GetSinarioHeader().m_bUsMainlandBombed = true;
        RaiseUsMainlandEstablishment(m_doc);
      }
      // The ships of the west coast lie together beyond the map.
      const CBase& port = pBase->m_bOffMap ? *m_doc.GetOffMapBase(kUsWestPort) : *pBase;
      // The loop runs over an array of its own, because DeleteForce changes the forces being
      // listed.
      for (CForce* p : CForceArray(m_doc.GetForceArray().GetForcesAtBase(port)))
        if (p->GetShips().IsEmpty()) DeleteForce(m_doc, p);
    } else {
      CFleetRaid raid(m_doc, *m_unit.m_pTarget->AsForce(), m_unit);
      m_stage.Fight(raid);
      SeeTarget();
    }
    // The drop comes after the raid, so the troops that count are those still aboard then.
    if (pBase && m_unit.m_nMission == kAirborneLanding) Drop(*pBase);
  }

  void Drop(CBase& base) {
    if (!m_unit.m_pCargo || !m_unit.m_pCargo->CountLandUnits()) return;
    if (CHistory* p = GetEntry()) p->GetAirBombingInfo().SubtractLandedParatroops(m_unit.m_pCargo->CountLandUnits());
    // A drop on an Allied base is fought out now. Over a Japanese base the cargo is moved to the
    // land operation, and the exchange empties the unit's own so that the troops don't also fly
    // home.
    if (base.IsAllied())
      AttackAfterDrop(m_doc, m_unit, base, m_stage);
    else  // the Allied attack follows
      m_doc.Work().m_pLandOperation->m_AirborneCargo = std::exchange(*m_unit.m_pCargo, {});
  }

  void LeaveFleet(CForce& fleet) {
    if (!fleet.GetShips().IsEmpty()) return;
    // The fleet is selected and shown before it goes; after RemoveIfAnnihilated the reference must
    // not be used.
    SelectPoint(m_doc, &fleet);
    m_stage.Refresh();
    RemoveIfAnnihilated(m_doc, fleet);
    UpdateForceDetection(m_doc);
    m_stage.Refresh();
  }

  // ---- home

  void FlyHome() {
    if (IsRaidOnAmerica()) {
      if (!m_unit.IsEmpty()) {
        m_unit.StartWestEdgeDeparture();
        FollowPath();
      }
      // Leaving America takes survivors, but the map is switched back even if there are none.
      m_stage.ShowUsMainland(false);
    }
    // Without aircraft or a place to return to no way is flown; ComeHome still settles the losses.
    if (!m_unit.IsEmpty() && m_unit.m_pEnd) {
      m_unit.StartReturnPath();
      FollowPath();
    }
    ComeHome();
  }

  void ComeHome() {
    // The order counts: those driven back are returned first, the missing are then taken out,
    // NoteRepulse judges the losses after that, and landing waits until the history has dealt with
    // the returned aircraft.
    m_unit.ReturnDrivenBack();
    const CAirList missing = LoseMissingAircraft(m_doc, m_unit, m_stage);
    NoteRepulse();
    if (CHistory* pEntry = GetEntry()) {
      pEntry->GetAirBombingInfo().MoveToMissing(m_unit.m_nSide, missing);
      pEntry->GetAirBombingInfo().SubtractReturned(m_unit);
    }
    LandUnit(m_doc, m_unit, m_stage);
  }

  // The computer player stays away from bases that have cost it too much.
  void NoteRepulse() {
    CBase* const pBase = GetTargetBase();
    if (m_bJapanese || !pBase || m_unit.m_nMission == kReconFlight) return;
    CSinarioHeader& header = m_doc.GetSinarioHeader();
    const int nKind = m_unit.m_nStrikeKind;
    // The limit is a loss of 35 % for strategic raids and 50 % for strikes on bases and ports; the
    // latter also keep the date.
    if (nKind == kStrategicRaid && m_unit.HasLost(0.35)) header.m_pStrategicBombingTarget = pBase;
    if ((nKind == kBaseStrike1 || nKind == kBaseStrike2 || nKind == kPortStrike) && m_unit.HasLost(0.5)) {
      header.m_pNormalBombingTarget = pBase;
      header.m_nNormalBombingTurn = header.m_nDate;
    }
  }

  CKavrelDoc& m_doc;
  CStage& m_stage;
  const CAirOrganizeArray m_groups;
  CAirMissionWork& m_work;  // holds the unit: so the maps draw it, and it forgets what is removed
  CAirForce& m_unit;
  const bool m_bJapanese;
};

}  // namespace

void FlyMission(CKavrelDoc& doc, CAirSortie sortie, CStage& stage) { CAirMission(doc, std::move(sortie), stage).Fly(); }

CRefusal SendAircraft(CKavrelDoc& doc, CAirSortie sortie, CStage& stage) {
  // Both tests need pUnit, so they stand before the move; a refusal returns with nothing flown.
  if (const CRefusal why = CheckFlights(doc, *sortie.pUnit->m_pStart)) return why;
  if (const CRefusal why = CheckPlaces(doc, *sortie.pUnit)) return why;
  FlyMission(doc, std::move(sortie), stage);
  return nullptr;
}

// True means that the moving fleet still exists, which is also the answer when nobody takes off.
bool FlyCounterAttack(CKavrelDoc& doc, CForce& enemy, CForce& moving, CStage& stage) {
  const CAirTask task{.nMission = kCounterAttack, .nLevel = GetCounterattackLevel()};
  CAirSortie sortie;
  // An Allied strike is put together without asking; for a Japanese fleet the stage organizes it,
  // and is asked only if there is somebody to send.
  if (enemy.IsAllied())
    sortie = MakeCounterAttack(enemy, moving, task.nLevel);
  else if (!CFleetAirPlan(enemy, task).HasAnybodyToSend() || !stage.Organize(enemy, task, sortie))
    return true;
  if (!sortie.pUnit) return true;
  sortie.pUnit->m_pTarget = &moving;
  if (enemy.IsAllied()) Tell("敵艦隊からの航空反撃！");
  // This reference turns null when the fleet is deleted in the fight, which a plain pointer
  // wouldn't show.
  const CRef<CForce> pMoving = &moving;
  CAirMission(doc, std::move(sortie), stage).CounterAttack();
  if (!pMoving) doc.GetHistoryArray().CloseEntry();
  return pMoving;
}
