/*
 * Moves the Allied forces that are under way, and sends out new ones. MoveFleetAtSea goes through
 * the table of missions, lets the mission's function decide whether a waiting force keeps its aim,
 * turns back or stays, and passes it to GoOn. GoOn sees to the oil, then sails it; SendFleet and
 * the interceptors bring their new fleets in at the same point. What a force is about lies in its
 * m_nVoyageMode and m_pDestination, which the deciding functions change and the later steps read.
 */
#include "ai/fleets.h"

#include <algorithm>

#include "ai/fleet_interception.h"
#include "ai/landings.h"
#include "ai/offensive_targets.h"
#include "ai/special_raid.h"
#include "ai/strike_fleets.h"
#include "ai/submarine_patrols.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/fleet_fuel.h"
#include "doc/kavrel_doc.h"
#include "doc/land_and_sea.h"
#include "doc/local_weather.h"
#include "doc/ports.h"
#include "orders/fleet/sea_supply.h"
#include "orders/fleet/voyage.h"
#include "orders/order_checks.h"
#include "platform/check_flags.h"
#include "platform/random.h"
#include "platform/trace_lines.h"

namespace {

// Null also when the destination is not a base, as with a hunter whose destination is an enemy
// force.
CBase* GetGoal(const CForce& force) { return force.m_pDestination ? force.m_pDestination->AsBase() : nullptr; }
bool IsJapaneseGoal(const CForce& force) {
  const CBase* const p = GetGoal(force);
  return p && p->IsJapanese();
}

// Without a goal it is true as well, so callers may use *GetGoal once this has returned false. It
// must therefore stay first in their conditions.
bool HasLostItsPurpose(const CForce& force) {
  return TraceIf<kVoyageNoGoal>(!IsJapaneseGoal(force)) || TraceIf<kVoyageNoMorale>(force.m_nMorale == 0);
}

// ---- what each mission thinks of before it sails on. False: it stays where it is.

bool SailOn(CKavrelDoc&, CForce&) { return true; }

// Turns back if the aim, the morale or the strike conditions are gone. If just the guns are
// lacking or the base is no longer a candidate, the fleet keeps going out in kVoyageStrikeShort,
// which the table brings back here next time.
bool GoOnStrike(CKavrelDoc&, CForce& force) {
  const CShipArray ships = force.GetShips();
  const bool bBritish = force.m_pDeparture && force.m_pDeparture->m_strName == "ｱｯｽﾞ";
  if (HasLostItsPurpose(force) || !MeetsStrikeConditions(ships))
    force.StartStrikeReturn();
  else if (!HasStrikeGuns(ships) || !IsStrikeCandidate(*GetGoal(force), bBritish, ships.GetCarrierAircraftTotal()))
    force.m_nVoyageMode = kVoyageStrikeShort;
  return true;
}

// Like GoOnStrike, but the state of the ships themselves isn't tested, only morale, goal and
// carrier aircraft.
bool GoOnWithTaskForce(CKavrelDoc&, CForce& force) {
  if (HasLostItsPurpose(force))
    force.StartReturnToPort();
  else if (!IsStrikeCandidate(*GetGoal(force), false, force.GetShips().GetCarrierAircraftTotal()))
    force.m_nVoyageMode = kVoyageTaskForceShort;
  return true;
}

int GetKmAhead(CForce& force) {
  // In port nothing of the route has been covered, so its whole length lies ahead.
  if (force.IsAtBase()) return force.m_ruteMove.GetLengthKm();
  force.PrepareRouteMove();  // who has just turned round doesn't know it yet
  return force.GetRemainingKm();
}

// Fast fleets stop so far before the coast that they reach it within a turn.
void SetLandingStop(CForce& force) {
  constexpr struct { int nSpeed, nKm; } kStops[] = {{21, 2000}, {16, 1600}, {0, 1200}};
  const int nSpeed = force.GetShips().GetMinSurfaceSpeed();
  const int nAhead = GetKmAhead(force);
  // The first row that fits wins, so the speeds must fall from row to row; the row with 0 catches
  // all slower fleets.
  const int nStop = std::ranges::find_if(kStops, [=](const auto& row) { return nSpeed >= row.nSpeed; })->nKm;
  // A stop makes sense from one to two stop distances away. At speed 18 it is 1600 km: with 3000
  // km ahead the fleet gets it, with 1500 or 3500 it gets none.
  force.m_nLandingStop = nAhead >= nStop && nAhead <= 2 * nStop ? nStop : 0;
}

bool GoOnToLand(CKavrelDoc& doc, CForce& force) {
  const CBase* const pTarget = GetGoal(force);
  // Cleared first, so that a fleet that turns back doesn't keep the stop of an earlier turn.
  force.m_nLandingStop = 0;
  Trace<kVoyageLands>(pTarget);
  // The odds are weighed only in clear, windy or cloudy weather at the target. In any other the
  // fleet goes on without asking WouldWin.
  if (HasLostItsPurpose(force) || (IsClearWindyOrCloudyAt(doc, *pTarget) && !WouldWin(doc, force, *pTarget)))
    force.StartLandingReturn();
  else
    SetLandingStop(force);
  return true;
}

// Into the port that its troops have won. Only in the Pacific it serves the offensive.
bool EnterWonPort(CKavrelDoc& doc, CForce& force) {
  CBase* const pHome = force.m_pDeparture ? force.m_pDeparture->AsBase() : nullptr;
  // A fleet from off the map enters the port it was sent to; one from a base on the map enters its
  // own home port.
  CBase* const pPort = pHome && pHome->m_bOffMap ? GetGoal(force) : pHome;
  const bool bPacific = pPort && (pPort->m_nRegion == kRegionPacific1 || pPort->m_nRegion == kRegionPacific2);
  // The order matters: a missing port counts as not Pacific, which ends the condition before pPort
  // is used.
  if (TraceIf<kPortNotPacific>(!bPacific, pPort) || TraceIf<kPortNotAllied>(!pPort->IsAllied(), pPort) ||
      TraceIf<kPortTooSmall>(!CanEnterPort(doc, *pPort, force), pPort)) {
    if (pHome && !pHome->m_bOffMap) force.m_nVoyageMode = kVoyageLandingReturn;  // it had turned round before it landed
    force.StartLandingReturn();
    return true;
  }
  // The fuel for the way is taken off before the force lies in port.
  ConsumeForceFuel(doc, force, false);
  EnterPort(doc, *pPort, force, false);
  Trace<kPortEntered>(pPort);
  force.m_nVoyageMode = kVoyageLandingUnload;
  // It doesn't sail, but MoveFleetAtSea sees that it is now at a base and still counts this as its
  // act.
  return false;
}

bool GoOnWithSupplies(CKavrelDoc&, CForce& force) {
  const CBase* const pGoal = GetGoal(force);
  // Without a merchant ship there is nothing left to deliver, and a port that has fallen can't be
  // supplied.
  if (!force.GetShips().HasMerchant() || !pGoal || !pGoal->IsAllied()) force.StartSupplyReturn();
  return true;
}

// The ships are meant for a main base; what has stopped being one doesn't need them.
bool GoOnTransfer(CKavrelDoc& doc, CForce& force) {
  const CBase* const pGoal = GetGoal(force);
  // ﾘﾝｶﾞ is wanted whoever holds it, ｱｯｽﾞ as long as it is Allied, and any other goal while it is
  // the theatre centre.
  const bool bWanted =
      pGoal && (pGoal->m_strName == "ﾘﾝｶﾞ" ||
                (pGoal->m_strName == "ｱｯｽﾞ" ? pGoal->IsAllied() : doc.GetSinarioHeader().m_pTheatreCentre == pGoal));
  if (!bWanted) force.StartTransferReturn();
  return true;
}

// In the order in which they move.
constexpr struct CMission {
  // A mode missing here counts as no mission, and CallBackStragglers turns such a force round. Two
  // modes may share a function when they are stages of one voyage.
  int nVoyageMode;
  const char* pszName;
  bool (*pDecide)(CKavrelDoc& doc, CForce& force);
  // GoOn looks this up by the mode after pDecide has run, so a fleet that has just turned back is
  // judged by its new mission.
  bool bMayRefuel = false;
} kMissions[] = {
    {kVoyageStrikeOut, "打撃往路", GoOnStrike},
    {kVoyageStrikeShort, "打撃往路", GoOnStrike},
    {kVoyageStrikeReturn, "打撃復路", SailOn},
    {kVoyageTaskForceOut, "機動往路", GoOnWithTaskForce},
    {kVoyageTaskForceShort, "機動往路", GoOnWithTaskForce},
    {kVoyageSpecialForceOut, "特殊機動", GoOnSpecialRaid, true},
    {kVoyageLandingOut, "上陸往路", GoOnToLand},
    {kVoyageLandingReturn, "上陸復路", SailOn, true},
    {kVoyageLandingReady, "上陸復路", SailOn, true},
    {kVoyageLandingPort, "上陸入港", EnterWonPort, true},
    {kVoyageInterceptOut, "迎撃", GoOnHunting},
    {kVoyageInterceptFree, "迎撃", GoOnHunting},
    {kVoyageInterceptReturn, "迎撃帰港", SailOn},
    {kVoyageReturnToPort, "帰港", SailOn, true},
    {kVoyageSupplyOut, "補充往路", GoOnWithSupplies, true},
    {kVoyageSupplyReturn, "補充復路", SailOn, true},
    {kVoyageTransfer, "回航", GoOnTransfer, true},
    {kVoyageTransferReturn, "回航帰還", SailOn, true},
    {kVoyageRute, "潜水隊", PlanPatrol},
    {kVoyagePlotted, "潜水隊", PlanPatrol},
};

// Whoever is at sea without a mission goes back on the way that he came.
void CallBackStragglers(CKavrelDoc& doc) {
  for (CForce* p : doc.GetForceArray()) {
    if (p->IsJapanese() || p->m_pLink || p->m_bSeaOperationDone) continue;
    const bool bHasMission = std::ranges::any_of(
        kMissions, [=](const CMission& mission) { return mission.nVoyageMode == p->m_nVoyageMode; });
    if (!bHasMission) p->StartReturnToPort();
  }
}

// Only landings defy a typhoon, who is below it, and who has no oil to wait.
bool IsHeldByStorm(CKavrelDoc& doc, CForce& force) {
  return force.IsSurfaced() && force.m_nVoyageMode != kVoyageLandingOut &&
         doc.GetWeather().GetWeatherAt(force) == kTyphoon &&
         (force.IsAtBase() || force.GetShips().GetMinRange() > GetKmAhead(force) + kKmPerStep);
}

// At sea, or ready to leave port: so some are when a scenario opens.
CForceArray GetWaiting(CKavrelDoc& doc, const CMission& mission) {
  CForceArray waiting;
  // The list is made once per mission; a mode that changes later doesn't alter it. Forces that
  // aren't fleets are left out while CF_CPU_SF_MOVE_STOP is set.
  for (CForce* p : doc.GetForceArray())
    if (!p->IsJapanese() && p->m_nVoyageMode == mission.nVoyageMode && !CheckSailing(*p) &&
        (p->m_bFleet || !CheckFlags[CF_CPU_SF_MOVE_STOP]))
      waiting.Add(p);
  return waiting;
}

// Tankers are lost first. Who wouldn't get there any more takes oil from those of his fleet who have more than they
// need.
void HelpThirsty(CKavrelDoc& doc, CForce& force) {
  constexpr int kSpareMoves = 3;
  if (!force.IsAtBase() && CheckOilTransfer(doc, force)) return;
  const int nMoves = GetKmAhead(force) / kKmPerStep + kSpareMoves;
  // Negative for a ship that lacks oil. With ten moves to go, a ship with 30 that burns 5 a move
  // is at -20, and one with 120 that burns 8 is at 40.
  const auto getSpare = [=](const CShip& ship) { return ship.m_nHeavyOil - nMoves * ship.m_pClass->m_nFuelUse; };
  const CShipArray ships = force.GetShips();
  for (CShip* pThirsty : ships) {
    for (CShip* p : ships) {
      const int nRoom = pThirsty->m_pClass->m_nHeavyOil - pThirsty->m_nHeavyOil;
      // In that example 20 are given, if the tank has room. No giver falls below its own need, and
      // a ship paired with itself gives 0, as its spare and its lack have opposite signs.
      const int nGiven = std::max(std::min({getSpare(*p), -getSpare(*pThirsty), nRoom}), 0);
      p->m_nHeavyOil -= nGiven;
      pThirsty->m_nHeavyOil += nGiven;
    }
  }
}

// Who still hasn't enough to get home makes for the nearest port to which a straight way leads, and fills up there.
void CallAtNearestPort(CKavrelDoc& doc, CForce& force) {
  const CBase* const pHome = force.m_ruteMove.m_pEnd;
  const int nReach = force.GetShips().GetMinRange();
  // Only for voyages that end off the map, and only if the shortest range doesn't exceed the way
  // ahead.
  if (force.IsAtBase() || !pHome || !pHome->m_bOffMap || nReach > GetKmAhead(force)) return;
  CBase* pNearest = nullptr;
  // Starting from the reach in map units rules out ports too far away; each port found then
  // narrows the search.
  int nNearest = nReach / kKmPerMapUnit;
  for (CBase* p : doc.GetBaseArray()) {
    const int nDistance = PointDistance(force.m_ptPos, p->m_ptPortOutside);
    // The land test comes last, after the simpler ones have thinned out the ports.
    if (nDistance >= nNearest || !p->IsAllied() || p->m_nPortSize == kNoPort || !CanEnterPort(doc, *p, force) ||
        !IsLineFreeOfLand(doc, force.m_ptPos, p->m_ptPortOutside))
      continue;
    pNearest = p;
    nNearest = nDistance;
  }
  if (!pNearest) return;
  PlotWay(force, "給油", {pNearest->m_ptPortOutside}, pNearest);
  // The old mission ends here: next time the table treats the force as one returning to port.
  force.m_nVoyageMode = kVoyageReturnToPort;
}

}  // namespace

bool RefuelAtSea(CKavrelDoc& doc, CForce& force) {
  constexpr int kSlow = 10, kFar = 8000;  // km
  const CShipArray ships = force.GetShips();
  const CRefusal why = CheckSeaSupply(doc, force);
  // Refuelling is skipped only if the fleet is both fast and far-reaching: at speed 12 with 7000
  // km left it still takes oil.
  if (TraceIf<kSeaSupplyRefused>(why, why) ||
      TraceIf<kSeaSupplyNotNeeded>(ships.GetMinSurfaceSpeed() >= kSlow && ships.GetMinRange() >= kFar))
    return false;
  CSeaSupply supply(force);
  supply.AutoSupply({.nSpeed = CSeaSupply::kAnySpeed, .nSharing = CSeaSupply::kSmallFirst});
  supply.Execute();
  Trace<kSeaSupply>();
  return true;
}

void GoOn(CKavrelDoc& doc, CForce& force, CStage& stage) {
  const bool bMayRefuel = std::ranges::any_of(kMissions, [&](const CMission& mission) {
    return mission.nVoyageMode == force.m_nVoyageMode && mission.bMayRefuel;
  });
  // Set anew on each call, so the cap from an earlier refuelling doesn't last.
  force.m_bMoveCap = bMayRefuel && !force.IsAtBase() && RefuelAtSea(doc, force);
  // The sequence counts: oil from the supply ships and from consorts may lengthen the shortest
  // range, and only then is it decided whether to make for another port. SailForce must come last
  // to follow that new route.
  HelpThirsty(doc, force);
  CallAtNearestPort(doc, force);
  SailForce(doc, force, stage);
}

CAct SendFleet(CKavrelDoc& doc, const CSortie& sortie, CStage& stage) {
  CForce& force = FormFleet(doc, sortie);
  const CAct act = force.m_strName + " " + sortie.home.m_strName + ">" + sortie.goal.m_strName;
  // A new fleet doesn't pass through GoOnToLand before it first sails, so its stop is set here.
  if (force.m_nVoyageMode == kVoyageLandingOut) SetLandingStop(force);
  GoOn(doc, force, stage);
  return act;
}

// Moves one force per call and returns what it did; an empty act means that none was left to move.
// Missions are taken in table order, forces within a mission at random.
CAct MoveFleetAtSea(CKavrelDoc& doc, CStage& stage) {
  Trace<kVoyages>();
  CallBackStragglers(doc);
  for (const CMission& mission : kMissions) {
    CForceArray waiting = GetWaiting(doc, mission);
    while (!waiting.IsEmpty()) {
      CForce* const p = waiting[Random(waiting.GetSize())];
      waiting.Remove(p);
      if (IsHeldByStorm(doc, *p)) continue;
      const CAct act = p->m_strName + " " + mission.pszName;
      const bool bWasInPort = p->IsAtBase(), bSails = mission.pDecide(doc, *p);
      Trace<kVoyageGoesOn>(p, mission.pszName, VoyageModeNames[p->m_nVoyageMode], bSails ? "" : " 待機");
      if (bSails) GoOn(doc, *p, stage);
      // A force that neither sailed nor entered or left port has done nothing worth reporting, so
      // the next one gets its turn.
      if (bSails || p->IsAtBase() != bWasInPort) return act;
    }
  }
  return {};
}
