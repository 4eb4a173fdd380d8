// Aircraft bomb, scout, patrol and move, from bases and carriers; and they rise against raids.
#pragma once

#include "machine/machine_orders.h"
#include "orders/air/air_mission.h"
#include "orders/air/base_air_plan.h"
#include "orders/air/fleet_air_plan.h"
#include "orders/air/flight_targets.h"
#include "orders/air/patrol.h"
#include "ui/amount.h"

// False: too few can go.
inline bool OrganizeSortie(CBasePoint& start, const CAirTask& task, const CAutoOrganizeSettings& settings,
                           CAirSortie& sortie) {
  // Both kinds of plan arrive here as temporaries through their common base, so the sortie has to
  // be made before the lambda ends. When the plan is incomplete the caller's sortie stays as it
  // was.
  const auto form = [&](CAirPlan&& plan) {
    if (plan.CanAutoOrganize()) plan.AutoOrganize(settings);
    if (IsStrategicMission(task.nMission))  // nobody puts it together for the player
      for (int i = 0; i < plan.GetShown().GetListSize(); ++i)
        if (!plan.CheckEntry(i)) plan.SetEntryCount(i, kMaximumAmount);
    if (!plan.IsComplete()) return false;
    sortie = plan.MakeSortie();
    return true;
  };
  return start.IsBase() ? form(CBaseAirPlan(*start.AsBase(), task)) : form(CFleetAirPlan(*start.AsForce(), task));
}

// Give draws a mission first, then a start, and only then lets OrganizeSortie fill the sortie. A
// missing start, an incomplete sortie or a missing destination ends the attempt before anything is
// sent.
class CMachineAircraft : public CMachineOrders {
 public:
  using CMachineOrders::CMachineOrders;

  void Give() {
    // Each of the ten entries is equally likely, so low bombing and transfer, which stand here
    // twice, come up two times in ten.
    constexpr EAirMission kMissions[] = {kBombingLow,  kBombingLow, kBombingHigh, kBombingNight,    kPassingLow,
                                         kReconFlight, kTransfer,   kTransfer,    kTemporaryPatrol, kRegularPatrol};
    const EAirMission mission = kMissions[Random(std::size(kMissions))];
    CBasePoint* const pStart = PickStart();
    if (!pStart) return;
    CAirSortie sortie;
    if (!OrganizeSortie(*pStart, {.nMission = mission}, {}, sortie)) return;
    if (mission == kRegularPatrol) return SetRegularPatrol(*pStart, sortie);
    const CAudit audit(m_doc, EBookRule::kOnlyLosses, std::string(AirMissionNames[mission]) + " " + pStart->GetName());
    if (mission == kTemporaryPatrol) {
      if (!SendPatrol(m_doc, std::move(sortie), GetStage())) EndCommand(AirMissionNames[mission]);
      return;
    }
    CAirForce& unit = *sortie.pUnit;
    // A transfer may use the whole range because it ends elsewhere. Other missions come back to
    // the start, so their target must lie within half of it: a reach of 21 map units allows 10.
    const int nReach = unit.m_nRange / kKmPerMapUnit;
    const bool bMoves = mission == kTransfer;
    unit.m_pEnd = bMoves ? PickPlace(unit, nReach) : pStart;
    if (!bMoves) unit.m_pTarget = PickPlace(unit, nReach / 2);
    if (!unit.m_pEnd || (!bMoves && !unit.m_pTarget)) return;
    if (!SendAircraft(m_doc, std::move(sortie), GetStage())) EndCommand(AirMissionNames[mission]);
  }

 private:
  CBasePoint* PickStart() {
    if (Random(3) == 0)
      for (CForce* p : m_doc.GetForceArray())
        if (p->IsJapanese() && !p->IsAtBase() && !p->GetShips().IsEmpty() && Random(2)) return p;
    // Tossed once, outside the lambda, so that one search judges all bases by the same standard.
    const bool bAtTheFront = Random(2);
    return PickBase([&](const CBase& base) {
      return base.IsJapanese() && base.m_AirList.GetListTotal() > 8 && (!bAtTheFront || IsAtTheFront(base));
    });
  }

  // An enemy base lies within the reach of most bombers.
  bool IsAtTheFront(const CBase& base) {
    constexpr int kReach = 1000 / kKmPerMapUnit;
    return std::ranges::any_of(m_doc.GetBaseArray(),
                               [&](CBase* p) { return p->IsAllied() && GetPointDistance(*p, base) <= kReach; });
  }

  // Where the unit may go: to own bases, or over an enemy.
  CBasePoint* PickPlace(const CAirForce& unit, int nReach) {
    // The Check functions return something only when they refuse, hence the negations. The same
    // test serves fleets and bases.
    const auto isPossible = [&](const CBasePoint& place) {
      const bool bMoves = unit.m_nMission == kTransfer;
      if (&place == unit.m_pStart || GetPointDistance(place, *unit.m_pStart) > nReach) return false;
      if (bMoves) return place.IsJapanese() && !CheckTransfer(m_doc, unit, place);
      return !(unit.m_nMission == kReconFlight ? CheckReconTarget : CheckBombingTarget)(m_doc, unit, place);
    };
    if (unit.m_nMission != kTransfer && Random(2))
      for (CForce* p : m_doc.GetForceArray())
        if (!p->IsAtBase() && p->m_bDetected && isPossible(*p)) return p;
    return PickBase(isPossible);
  }
};
