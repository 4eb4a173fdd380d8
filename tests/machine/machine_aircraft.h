// Aircraft bomb, scout, patrol and move, from bases and carriers; and they rise against raids.
#pragma once

#include "machine/machine_orders.h"
#include "orders/air/air_mission.h"
#include "orders/air/base_air_plan.h"
#include "orders/air/fleet_air_plan.h"
#include "orders/air/patrol.h"
#include "ui/amount.h"

// False: too few can go.
inline bool OrganizeSortie(CBasePoint& start, const CAirTask& task, const CAutoOrganizeSettings& settings,
                           CAirSortie& sortie) {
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

class CMachineAircraft : public CMachineOrders {
 public:
  using CMachineOrders::CMachineOrders;

  void Give() {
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
    const int nReach = unit.m_nRange / kKmPerMapUnit;
    const bool bMoves = mission == kTransfer;
    unit.m_pEnd = bMoves ? PickPlace(*pStart, nReach, true) : pStart;
    if (!bMoves) unit.m_pTarget = PickPlace(*pStart, nReach / 2, false);
    if (!unit.m_pEnd || (!bMoves && !unit.m_pTarget)) return;
    if (!SendAircraft(m_doc, std::move(sortie), GetStage())) EndCommand(AirMissionNames[mission]);
  }

 private:
  CBasePoint* PickStart() {
    if (Random(3) == 0)
      for (CForce* p : m_doc.GetForceArray())
        if (p->IsJapanese() && !p->IsAtBase() && !p->GetShips().IsEmpty() && Random(2)) return p;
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

  CBasePoint* PickPlace(const CBasePoint& start, int nReach, bool bOwn) {
    if (!bOwn && Random(2))
      for (CForce* p : m_doc.GetForceArray())
        if (p->IsAllied() && !p->IsAtBase() && p->m_bDetected && GetPointDistance(*p, start) <= nReach) return p;
    return PickBase([&](const CBase& base) {
      return (bOwn ? base.IsJapanese() : base.IsAllied()) && &base != &start && GetPointDistance(base, start) <= nReach;
    });
  }
};
