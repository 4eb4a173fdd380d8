// The war in the air, with some sense: against fleets that have been seen, then airfields and ports; whoever stands far
// from the enemy moves up.
#pragma once

#include "machine/machine_aircraft.h"
#include "machine/machine_knowledge.h"
#include "orders/air/us_mainland.h"
#include "orders/order_checks.h"

class CMachineAirWar : public CMachineOrders {
 public:
  using CMachineOrders::CMachineOrders;

  bool StrikeFleets() {
    for (CForce* p : m_doc.GetForceArray())
      if (p->IsAllied() && !p->IsAtBase() && p->m_bDetected && p->IsSurfaced() && Strike(*p)) return true;
    return false;
  }

  // Carriers and battleships in port come first, then what the scenario names, then where most aircraft stand.
  bool StrikeBases() {
    std::vector<std::pair<int, CBase*>> aTargets;
    for (CBase* p : m_doc.GetBaseArray()) {
      const int nShips = p->IsAllied() ? CountCapitalShips(m_doc, *p) : 0;
      if (p->IsAllied() && (nShips > 0 || p->m_AirList.GetTotalAircraft() > 0 || IsMainGoal(m_doc, *p)))
        aTargets.push_back({1000 * nShips + 500 * IsMainGoal(m_doc, *p) + p->m_AirList.GetTotalAircraft(), p});
    }
    std::ranges::stable_sort(aTargets, std::greater(), &std::pair<int, CBase*>::first);
    return std::ranges::any_of(aTargets, [this](const auto& target) { return Strike(*target.second); });
  }

  // Who holds Hawaii or Dutch Harbor reaches the factories of the west coast with his largest bombers.
  bool RaidAmerica() {
    for (CBase* pStart : m_doc.GetBaseArray()) {
      const int nPlace = GetSpecialLocation(*pStart);
      if (!pStart->IsJapanese() || (nPlace != kAtHawaii && nPlace != kAtDutchHarbor)) continue;
      const CBaseArray targets = GetUsTargets(m_doc);
      std::vector<CBase*> cities(targets.begin(), targets.end());
      std::ranges::stable_sort(cities, std::greater(), &CBase::m_nProductionPower);
      for (CBase* p : cities)
        if (Fly(*pStart, *p, kStrategicLow, 1)) return true;
    }
    return false;
  }

  // Whoever stands idle flies to where he is needed, in hops from field to field, to the main goals first.
  bool MoveUp() {
    constexpr int kMany = 36, kWanted = 80;
    const std::vector<CBase*> aGoals = GetFirstGoals(m_doc);
    std::vector<CBase*> aIdle, aFields;
    for (CBase* p : m_doc.GetBaseArray()) {
      if (!p->IsJapanese() || !p->CanOperateLandAircraft()) continue;
      const int nWanted = IsAtTheFront(*p, aGoals) ? kWanted : 0;
      if (p->m_AirList.Sum(kReady) >= nWanted + kMany) aIdle.push_back(p);
      if (p->m_AirList.GetTotalAircraft() < nWanted / 2) aFields.push_back(p);
    }
    if (aFields.empty()) return false;
    std::ranges::rotate(aFields, aFields.begin() + Random(static_cast<int>(aFields.size())));
    std::ranges::stable_partition(aFields, [this](const CBase* p) { return IsMainGoal(m_doc, *p); });
    return std::ranges::any_of(aFields, [&](CBase* p) { return SendTowards(*p, aIdle); });
  }

 private:
  // Where marines are to land, or near what is to be taken first.
  bool IsAtTheFront(const CBase& base, const std::vector<CBase*>& goals) {
    constexpr int kReach = 1200 / kKmPerMapUnit;
    return base.m_nRegion != kRegionJapan &&
           (m_doc.GetArmyArray().FindMarineDesignatedTo(&base) || GetDistanceTo(goals, base) <= kReach);
  }
  // From the field that the fewest hops lie between: each to one with room.
  bool SendTowards(CBase& goal, const std::vector<CBase*>& idle) {
    constexpr int kReach = 2300, kFewest = 18;  // km, from home to the Marianas; aircraft
    std::vector<CBase*> aReached{&goal};
    for (size_t i = 0; i < aReached.size(); ++i)
      for (CBase* p : m_doc.GetBaseArray()) {
        if (!p->IsJapanese() || !p->CanOperateLandAircraft() || GetKm(*p, *aReached[i]) > kReach) continue;
        if (std::ranges::count(aReached, p) > 0) continue;
        if (std::ranges::count(idle, p) > 0 && Fly(*p, *aReached[i], kTransfer, kFewest)) return true;
        if (p->m_AirList.GetTotalAircraft() < p->m_nAirfieldCapacity) aReached.push_back(p);
      }
    return false;
  }

  bool Strike(CBasePoint& target) {
    constexpr int kFewest = 18;
    if (CheckWeatherToBomb(m_doc, target)) return false;
    std::vector<CBasePoint*> aStarts;
    for (CForce* p : m_doc.GetForceArray())
      if (p->IsJapanese() && !p->IsAtBase()) aStarts.push_back(p);
    for (CBase* p : m_doc.GetBaseArray())
      if (p->IsJapanese()) aStarts.push_back(p);
    return std::ranges::any_of(aStarts, [&](CBasePoint* p) {
      return GetKm(*p, target) <= GetStrikeReach(*p) && Fly(*p, target, kBombingLow, kFewest);
    });
  }

  bool Fly(CBasePoint& start, CBasePoint& to, EAirMission mission, int nFewest) {
    const int nKm = mission == kStrategicLow ? 0 : GetKm(start, to);  // America lies beyond the map
    CAirSortie sortie;
    if (CheckFlights(m_doc, start) || !OrganizeSortie(start, {.nMission = mission}, {.nMinRange = nKm}, sortie))
      return false;
    CAirForce& unit = *sortie.pUnit;
    if (unit.GetAircraftCount() < nFewest || unit.m_nRange < nKm) return false;
    if (mission == kStrategicLow && CheckUsTarget(m_doc, unit, *to.AsBase())) return false;
    const bool bStays = mission == kTransfer;
    if (!bStays) unit.m_pTarget = &to;
    unit.m_pEnd = bStays ? &to : &start;
    const std::string strWhat =
        start.GetName() + ">" + to.GetName() + " " + std::to_string(unit.GetAircraftCount()) + "機";
    const CAudit audit(m_doc, EBookRule::kOnlyLosses, strWhat);
    if (SendAircraft(m_doc, std::move(sortie), GetStage())) return false;
    EndCommand(AirMissionNames[mission], strWhat);
    return true;
  }

  static int GetKm(const CBasePoint& a, const CBasePoint& b) { return GetPointDistance(a, b) * kKmPerMapUnit; }
};
