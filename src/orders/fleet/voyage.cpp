/*
 * Sails one force through its turn. SailForce runs a CVoyage: Begin prepares the force, then a
 * loop fetches the next route point and GoTo moves towards it, until Stop records the end. When no
 * point is left, Arrive decides between entering port and ending the turn. End clears the marks of
 * moving, reports sightings and may set off a panic. EnterPortAsWished asks whether the fleet
 * dissolves and doesn't depend on a running voyage.
 */
#include "orders/fleet/voyage.h"

#include <utility>
#include <vector>

#include "allies/arrivals.h"
#include "combat/naval/fleet_tactics.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/fleet_fuel.h"
#include "doc/kavrel_doc.h"
#include "doc/ports.h"
#include "doc/ship_removal.h"
#include "doc/sightings.h"
#include "doc/stage.h"
#include "doc/work/sighting_work.h"
#include "doc/work/voyage_work.h"
#include "orders/air/allied_patrols.h"
#include "orders/air/patrol.h"
#include "orders/fleet/encounter.h"
#include "orders/fleet/headquarters.h"
#include "orders/fleet/organize.h"
#include "orders/fleet/sea_events.h"
#include "orders/fleet/sea_supply.h"
#include "orders/order_checks.h"
#include "platform/check_flags.h"
#include "platform/random.h"
#include "platform/trace_lines.h"
#include "ui/question.h"

namespace {

// Good for one voyage: m_bOver, m_bWarned and m_bSuffered are not reset, so a second Sail on the
// same object would skip the loop.
class CVoyage {
 public:
  CVoyage(CKavrelDoc& doc, CForce& force, CStage& stage) : m_doc(doc), m_force(force), m_stage(stage) {}

  // The loop ends through Stop alone. A GoTo that returns without it just leads to the next point,
  // while Arrive stops on each of its paths.
  EVoyageEnd Sail() {
    Begin();
    while (!m_bOver) {
      const CPoint next = m_force.GetNextRutePoint();
      TraceIf<kVoyageNoPoint>(!next.IsSet());
      next.IsSet() ? GoTo(next) : Arrive();
    }
    End();
    return m_end;
  }

 private:
  void Stop(EVoyageEnd end) {
    Trace<kVoyagePoint>(m_force.m_ptPos.x, m_force.m_ptPos.y);
    Trace<kVoyageEnds>(end);
    m_end = end;
    m_bOver = true;
  }

  // Ships that ran dry sink. False: none is left, and the fleet has gone.
  bool BurnFuel() {
    if (!ConsumeForceFuel(m_doc, m_force, true)) return true;
    Lose();
    return false;
  }
  // Stop still reads the position after DeleteForce, so this order relies on the force staying
  // readable.
  void Lose() {
    DeleteForce(m_doc, &m_force);
    Stop(kVoyageLost);
  }
  // In port the route still knows of the voyage before.
  void StopForTurn(EVoyageEnd end) { StopForTurn(end, !m_force.IsAtBase() && m_force.HasMoved()); }
  // Fuel is settled first. If that sinks the last ship, BurnFuel has already stopped the voyage as
  // lost, and the end asked for here is dropped.
  void StopForTurn(EVoyageEnd end, bool bMoved) {
    if (bMoved && !BurnFuel()) return;
    m_force.EndMove();
    Stop(end);
  }

  void Begin() {
    // LosesControl tests this pointer at the end, which lets Arrive rule out a panic by clearing
    // it.
    m_doc.Work().m_pVoyage->m_pCurrentForce = &m_force;
    m_stage.Begin();
    if (!m_force.IsJapanese())
      ChooseBattleTimeOnDeparture(m_force);
    else if (m_force.IsAtBase())
      CancelPatrolsWithoutShip(m_doc, *m_force.m_pLink->AsBase());
    m_force.PrepareRouteMove();
    Trace<kVoyageBegins>(m_force, VoyageModeNames[m_force.m_nVoyageMode]);
    if (OfferSeaSupply(m_doc, m_force, m_stage) && m_force.m_nVoyageMode != kVoyageOperation) m_force.SetMoveCap(true);
    // Collected before the first step, so an enemy that gets its marker during this voyage isn't
    // in the list.
    if (m_force.IsJapanese() && m_force.m_nVoyageMode == kVoyageOperation)
      for (CForce* p : m_doc.GetForceArray())
        if (p->m_bStepMarker && !p->IsJapanese()) m_aMetBefore.push_back(p);
    m_force.m_bMoving = true;
    RebuildPatrolData(m_doc, false);
  }

  void End() {
    // Drawn before m_pCurrentForce is cleared, since without it LosesControl returns false. The
    // result is told last, after the stage has ended.
    const bool bPanic = LosesControl();
    m_force.m_bMoving = false;
    m_force.m_bMoveCap = false;
    m_doc.Work().m_pVoyage->m_pCurrentForce = nullptr;
    UpdateForceDetection(m_doc);
    CollectDiscoveredEnemies(m_doc, true);
    ReportSightings(m_doc, true, m_stage);
    const bool bAtSea = m_end != kVoyageLost && m_end != kVoyageInPort && !m_force.IsAtBase();
    if (bAtSea) TellWhomItMissed();
    m_stage.End();
    if (!bPanic) return;
    CSinarioHeader& header = m_doc.GetSinarioHeader();
    Tell(m_force.IsJapanese() ? "連合軍指揮パニック発生！" : "日本軍指揮パニック発生！");
    (m_force.IsJapanese() ? header.m_bAlliedPanic : header.m_bJapanesePanic) = true;
  }

  // Who was sent against an enemy that has been met in this turn would wonder why nothing happens.
  void TellWhomItMissed() {
    std::string strMissed;
    // The references are tested again because an enemy noted at the start may have gone by now.
    for (const CRef<CForce>& p : m_aMetBefore)
      if (p && p->m_bDetected && IsNearEnoughToMeet(m_doc, m_force, *p))
        strMissed += (strMissed.empty() ? "" : "、") + p->GetName();
    if (!strMissed.empty()) Tell(strMissed + "は、このターンはもう襲えません。", m_force.GetName());
  }

  // An enemy in sight can cost the other side's command its head.
  bool LosesControl() {
    const CSinarioHeader& header = m_doc.GetSinarioHeader();
    if (header.m_nPhase != kPhaseOperations || !m_doc.Work().m_pVoyage->m_pCurrentForce) return false;
    const CPatrolData& patrol = m_doc.Work().m_pSightings->m_aPatrol[m_force.IsJapanese() ? 1 : 0];
    if (!patrol.IsDetected(m_force)) return false;
    const int nPercent = header.GetCommandPanicPercent(), nDrawn = Random(100);
    Trace<kVoyagePanic>(nPercent, nDrawn);
    // With 30 percent, a draw of 29 loses control and a draw of 30 doesn't.
    return nDrawn < nPercent;
  }

  // ---- the way

  void GoTo(CPoint next) {
    // Asked before the move, so that a fleet told to stop hasn't taken the step yet and may still
    // lie in port.
    if (MeetsTyphoon(next)) return StopForTurn(kVoyageTyphoonAhead);
    // Must be read before MoveAlongRoute, after which the force may no longer be at its base. The
    // port is marked through m_pLink for the same reason before the move.
    const bool bLeavesPort = m_force.IsAtBase();
    if (bLeavesPort) m_force.m_pLink->AsBase()->m_bPortTraffic = true;
    // The end of the day is only noted here. Its fuel is burnt after sightings, typhoon and
    // battle, so ships lost in those are gone by then.
    const bool bDayOver = m_force.MoveAlongRoute();
    if (TraceIf<kVoyagePort>(bLeavesPort)) LookAroundOutsidePort();
    LookAround();
    if (SuffersTyphoon()) return Lose();
    // Ends with Stop, not Lose, so DeleteForce isn't called from here: a false is taken to mean
    // that the force has already gone.
    if (!MeetEnemies(m_doc, m_force, m_stage)) return Stop(kVoyageLost);
    if (TraceIf<kVoyageDayOver>(bDayOver) && !BurnFuel()) return;
    // A step has just been made, so the fuel is due without asking IsAtBase or HasMoved.
    if (HasReachedItsAim()) StopForTurn(kVoyageTurnOver, true);
  }

  void LookAroundOutsidePort() {
    if (!m_force.IsJapanese())
      FlyAlliedPatrol(m_doc, m_force);
    else if (m_force.m_bPatrolBeforeDeparture && m_force.IsSurfaced())
      FlyDeparturePatrol(m_doc, m_force, m_stage);
  }

  // What lets it end its move before its way does.
  bool HasReachedItsAim() {
    constexpr int kStrikeKm = 200;
    // More than a test: some cases also change the mode or start the way back, so it belongs once
    // after each step.
    switch (m_force.m_nVoyageMode) {
      case kVoyageInterceptOut:
        // A force that is a match for its target sails on past the meeting point; only one that is
        // too weak stops here.
        if (m_force.m_ptPos != m_force.m_ptInterception || !IsTooWeak()) return false;
        m_force.m_nVoyageMode = kVoyageInterceptFree;
        Trace<kVoyageCentre>();
        return true;
      case kVoyageStrikeShort:
      case kVoyageTaskForceShort:
        // Exactly 200 km is near enough, 201 km is not. Without a destination there is nothing to
        // measure, and it sails on.
        if (!m_force.m_pDestination || GetPointDistance(m_force, *m_force.m_pDestination) * kKmPerMapUnit > kStrikeKm)
          return false;
        // Only who returns to port takes oil from his tankers.
        m_force.m_nVoyageMode == kVoyageStrikeShort ? m_force.StartStrikeReturn() : m_force.StartReturnToPort();
        return true;
      case kVoyageLandingOut:
        // A stop of 0 means none. With 100, the fleet halts at the first step that leaves 100 km
        // or less.
        if (m_force.m_nLandingStop == 0) return false;
        Trace<kVoyageStop>(m_force.GetRemainingKm(), m_force.m_nLandingStop);
        return m_force.GetRemainingKm() <= m_force.m_nLandingStop;
      default:
        return !m_force.IsJapanese() && !m_force.m_bFleet && !IsReturningSubmarine(m_force) &&
               IsBeforeJapanesePort(m_doc, m_force.m_ptPos);
    }
  }

  bool IsTooWeak() const {
    const auto* const pTarget = m_force.m_pDestination ? m_force.m_pDestination->AsForce() : nullptr;
    // No destination, or one that isn't a force, counts as not too weak.
    if (!pTarget) return false;
    Trace<kHuntThreats>(pTarget->GetShips().GetWarshipUpperTotal(), m_force.GetShips().GetWarshipUpperTotal());
    return !IsMatchFor(m_force, *pTarget);
  }

  // Of most Allied voyages nobody sees anything: then there is nothing to compare.
  bool IsOutOfSight() {
    if (m_force.IsJapanese() || m_force.m_bDetected || m_force.m_bReconnoitred || CheckFlags[CF_DATA_FREE])
      return false;
    // A trial run: the exchange reads the flag and clears it again, so that LookAround starts from
    // an undetected force and can notice the change.
    UpdateDetectionForCurrentForce(m_doc);
    return !std::exchange(m_force.m_bDetected, false);  // else it comes into sight below
  }

  void LookAround() {
    if (IsOutOfSight()) return;
    // The result of this first call is not used. The second one, after detection has been brought
    // up to date, decides whether the step is shown.
    UpdateForceVisibility(m_doc, true);
    UpdateDetectionForCurrentForce(m_doc);
    if (UpdateForceVisibility(m_doc, false)) m_stage.ShowStep(m_force);
    CollectDiscoveredEnemies(m_doc, true);
    ReportSightings(m_doc, true, m_stage);
  }

  bool IsTyphoonAt(CPoint pt) const { return m_force.IsSurfaced() && m_doc.GetWeather().GetWeatherAt(pt) == kTyphoon; }

  // The player is asked once. The Allies sail on.
  bool MeetsTyphoon(CPoint next) {
    if (m_bWarned || !IsTyphoonAt(next)) return false;
    // Set before the answer, so a player who sails on isn't asked again at the next point with a
    // typhoon.
    m_bWarned = true;
    if (!m_force.IsJapanese()) return false;
    const CBlinking blinking(m_stage);
    const bool bStops =
        Ask({.strText = m_force.GetName() + "は\nこのまま移動を行うと台風に遭遇します\n移動を停止しますか？",
             .strFirst = "はい(&Y)",
             .strSecond = "いいえ(&N)",
             .strTitle = "台風"}) == 1;
    // In port the voyage is called off altogether. At sea the fleet keeps its route and mode.
    if (bStops && m_force.IsAtBase()) {
      m_force.m_nVoyageMode = kVoyageOperation;
      m_force.ClearRute();
    }
    return bStops;
  }

  bool SuffersTyphoon() {
    // A typhoon strikes once in a voyage at most, however many steps lead through it. A true
    // result makes GoTo delete the force.
    if (m_bSuffered || !IsTyphoonAt(m_force.m_ptPos)) return false;
    m_bSuffered = true;
    return SufferTyphoon(m_doc, m_force, m_stage);
  }

  // ---- no further point: the route or the turn ends here

  // Nobody lets supplies lie off the port for the night.
  bool IsOffItsPort() const {
    constexpr int kKm = 50;
    return m_force.m_nVoyageMode == kVoyageSupplyOut && m_force.m_pDestination &&
           GetPointDistance(m_force, *m_force.m_pDestination) * kKmPerMapUnit <= kKm;
  }

  void Arrive() {
    // Read before the interception case below sets m_pDestination to null.
    auto* pPort = m_force.m_pDestination ? m_force.m_pDestination->AsBase() : nullptr;
    if (m_force.m_nVoyageMode == kVoyageInterceptOut || m_force.m_nVoyageMode == kVoyageInterceptFree) {
      m_force.m_nVoyageMode = kVoyageInterceptFree;
      m_force.m_pDestination = nullptr;
      m_doc.Work().m_pVoyage->m_pCurrentForce = nullptr;  // over: nobody loses control because of it
    }
    // An unfinished route just ends the turn, except for supplies within 50 km of their
    // destination, which are treated as arrived.
    if (!m_force.m_ruteMove.m_bArrived && !IsOffItsPort()) return StopForTurn(kVoyageTurnOver);
    // Read before ClearRute, so that clearing the route can't change whether fuel is due.
    const bool bMoved = m_force.HasMoved();
    if (!m_force.IsJapanese()) {
      if (bMoved) ConsumeForceFuel(m_doc, m_force, false);
      // The fuel was taken one line above; false keeps StopForTurn from burning it twice.
      return ArriveAllied(m_doc, m_force) ? Stop(kVoyageInPort) : StopForTurn(kVoyageTurnOver, false);
    }
    m_force.m_nVoyageMode = kVoyageOperation;
    m_force.ClearRute();
    if (pPort) m_force.m_pDestination = nullptr;
    if (!pPort) return StopForTurn(kVoyageTurnOver, bMoved);
    if (!pPort->IsOwn()) {
      const CBlinking blinking(m_stage);
      Tell(m_force.GetName() + "は" + pPort->GetName() + "の沖に着きましたが、\n日本領ではないので入港できません。",
           "入港");
      return StopForTurn(kVoyageTurnOver, bMoved);
    }
    if (!CanEnterPort(m_doc, *pPort, m_force)) {
      const CBlinking blinking(m_stage);
      Tell(m_force.GetName() + " 泊地オーバーの為入港不可", "入港");
      return StopForTurn(kVoyagePortFull, bMoved);
    }
    // This path ends with Stop, which burns nothing, so the fuel is taken here, before the fleet
    // can dissolve.
    if (bMoved) ConsumeForceFuel(m_doc, m_force, false);
    EnterPortAsWished(m_doc, *pPort, m_force);
    Stop(kVoyageInPort);
  }

  CKavrelDoc& m_doc;
  CForce& m_force;  // stays readable after it has gone
  CStage& m_stage;
  std::vector<CRef<CForce>> m_aMetBefore;  // on an operation, enemies who can't be met again in this turn
  EVoyageEnd m_end = kVoyageTurnOver;
  bool m_bOver = false;
  bool m_bWarned = false;
  bool m_bSuffered = false;
};

}  // namespace

EVoyageEnd SailForce(CKavrelDoc& doc, CForce& force, CStage& stage) { return CVoyage(doc, force, stage).Sail(); }

CRefusal SendToSea(CKavrelDoc& doc, CForce& force, CStage& stage) {
  // A refusal means that nothing has moved. Null means that it sailed, whatever the end, as the
  // result of SailForce is dropped.
  if (const CRefusal why = CheckSailing(force)) return why;
  SailForce(doc, force, stage);
  return nullptr;
}

static std::string ListShips(const CForce& force) {
  // Ships 0 to 4 share the first line; at i = 5 the remainder is 0 and a line break replaces the
  // comma.
  constexpr int kInLine = 5;
  const CShipArray ships = force.GetShips();
  std::string strShips;
  for (int i = 0; i < ships.GetSize(); ++i)
    strShips += (i == 0 ? "" : i % kInLine == 0 ? "\n" : "、") + ships[i]->GetTypeAndName();
  return strShips;
}

void EnterPortAsWished(CKavrelDoc& doc, CBase& port, CForce& force) {
  const auto wantsToDissolve = [&] {
    return Ask({.strText = force.GetName() + "\nを解散しますか？\n" + ListShips(force) + NameLostHeadquarters(force),
                .strFirst = "はい(&Y)",
                .strSecond = "いいえ(&N)",
                .nDefault = 2,  // one Enter too many would scatter a fleet that lay ready
                .strTitle = "入港",
                .bScrolls = true}) == 1;
  };
  // With the setting on, the short circuit skips the question.
  const bool bDissolves = doc.GetSinarioHeader().IsOn(kSetFleetAutoDisband) || wantsToDissolve();
  EnterPort(doc, port, force, bDissolves);
}
