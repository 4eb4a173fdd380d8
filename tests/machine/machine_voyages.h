// Where ships go with some sense: out of the bombers' reach, to a dock, home. He plots each way point by point, as on
// the map.
#pragma once

#include <memory>
#include <string>

#include "ai/landings.h"
#include "data/forces/ship_array.h"
#include "data/world/carry.h"
#include "doc/ports.h"
#include "doc/work/plot_work.h"
#include "machine/machine_knowledge.h"
#include "machine/machine_openings.h"
#include "machine/machine_orders.h"
#include "map/map_input.h"
#include "orders/fleet/destination.h"
#include "orders/fleet/organize.h"
#include "orders/fleet/voyage.h"
#include "orders/fleet/voyage_choice.h"
#include "orders/loading/ship_orders.h"
#include "scenario_compiler/sea_chart.h"

class CMachineVoyages : public CMachineOrders {
 public:
  using CMachineOrders::CMachineOrders;

  // Each of these gives one order, or none.
  bool LeaveDangerousPorts() {
    const CBomberReach bombers(m_doc);
    for (CBase* p : GetPortsInUse())
      if (const int nFields = bombers.CountFieldsNear(*p); nFields > 0 || !IsGoodPort(*p))
        for (const CShipArray& ships : GetGroups(GetShipsToSail(*p)))
          for (CBase* pHaven : FindHavens(bombers, *p, ships, kNeeds, std::max(nFields, 1)))
            if (SendOut(*p, ships, *pHaven, "避難")) return true;
    return false;
  }

  // Against a fleet that has been seen near one of his bases, when twice as strong a one lies within a day or two.
  bool Intercept() {
    constexpr int kOffTheCoast = 40, kReach = 90;  // map units
    for (const CForce* pEnemy : m_doc.GetForceArray()) {
      if (!pEnemy->IsAllied() || pEnemy->IsAtBase() || !pEnemy->m_bFleet || !pEnemy->m_bDetected) continue;
      const auto threatens = [&](const CBase* p) {
        return p->IsJapanese() && GetPointDistance(*p, *pEnemy) <= kOffTheCoast;
      };
      if (std::ranges::none_of(m_doc.GetBaseArray(), threatens)) continue;
      const int nStrength = pEnemy->GetShips().GetWarshipUpperTotal();
      for (CBase* pPort : GetPortsInUse()) {
        if (GetPointDistance(*pPort, *pEnemy) > kReach) continue;
        const CShipArray ships = GetShipsToSail(*pPort).Select([](const CShip& ship) {
          const int nCategory = ship.m_pClass->GetShipCategory();
          return (nCategory == kCategoryMajor || nCategory == kCategorySmall) && !IsDamaged(ship) && !IsLow(ship);
        });
        if (ships.GetWarshipUpperTotal() > 2 * nStrength && SendOut(*pPort, ships, pEnemy->m_ptPos, nullptr, "迎撃"))
          return true;
      }
    }
    return false;
  }

  // Damaged ships go where a dock is, and who has little oil left where he gets some.
  bool SendToService() {
    const CBomberReach bombers(m_doc);
    for (CBase* pPort : GetPortsInUse())
      for (const CShipArray& ships : GetGroups(GetShipsToSail(*pPort).Select([&](const CShip& ship) {
             return (IsDamaged(ship) && !HasDockFor(*pPort, ship)) || (IsLow(ship) && !HasOil(*pPort));
           })))
        for (CBase* pHaven : FindHavens(bombers, *pPort, ships, kNeeds))
          if (SendOut(*pPort, ships, *pHaven, "回航修理")) return true;
    return false;
  }

  // Who lies at sea without a way burns his oil for nothing, unless he waits there for the weather to land, or
  // strikes from his decks.
  bool ComeHome() {
    const CBomberReach bombers(m_doc);
    for (CForce* p : m_doc.GetForceArray()) {
      if (!p->IsJapanese() || p->IsAtBase() || p->m_bSeaOperationDone || p->m_nVoyageMode != kVoyageOperation) continue;
      if (FindCoastToTake(*p) || StaysToStrike(*p)) continue;
      for (const EHaven haven : {kNeeds, kAnyHaven})  // better any port than none: without oil all are lost
        for (CBase* pHaven : FindHavens(bombers, *p, p->GetShips(), haven))
          if (SendOn(*p, *pHaven, "帰投")) return true;
    }
    return false;
  }

 protected:
  static int CountAircraft(const CShipArray& ships) {
    return ships.Sum([](const CShip& ship) { return ship.m_pAirList ? ship.m_pAirList->GetTotalAircraft() : 0; });
  }

  // Off a place that the scenario names, large ships in port or a fleet, as long as oil and aircraft last.
  bool StaysToStrike(const CForce& fleet) {
    constexpr int kReach = 45, kOilForTheWayHome = 4500, kEnough = 36;
    const CShipArray ships = fleet.GetShips();
    if (CountAircraft(ships) < kEnough || ships.GetMinRange() < kOilForTheWayHome) return false;
    const auto isTarget = [&](const CBase* p) {
      return p->IsAllied() && GetPointDistance(*p, fleet) <= kReach &&
             (IsMainGoal(m_doc, *p) || CountCapitalShips(m_doc, *p) > 0);
    };
    return std::ranges::any_of(m_doc.GetBaseArray(), isTarget) || IsEnemyFleetNear(fleet, kReach);
  }
  // One that has been seen.
  bool IsEnemyFleetNear(const CBasePoint& place, int nReach) {
    return std::ranges::any_of(m_doc.GetForceArray(), [&](const CForce* p) {
      return p->IsAllied() && !p->IsAtBase() && p->m_bFleet && p->m_bDetected && GetPointDistance(*p, place) <= nReach;
    });
  }

  // To stay in. Small ones far from home are left free for who brings troops.
  bool IsGoodPort(const CBase& port) {
    return port.m_nPortSize >= (port.m_nRegion == kRegionJapan ? kSmallPort : kMediumPort) && !MayFall(m_doc, port);
  }

  // The enemy coast before which a fleet with troops lies that would win there on a fine day.
  CBase* FindCoastToTake(const CForce& fleet) {
    if (!fleet.IsJapanese() || fleet.IsAtBase() || !fleet.m_bFleet) return nullptr;
    const CBaseArray coasts = m_doc.GetBaseArray().GetBasesNear(fleet.m_ptPos);
    const CLandList troops = coasts.IsEmpty() ? CLandList() : GetTroopsAboard(m_doc, fleet);
    const int nAmmunition = fleet.GetShips().Sum(
        [](const CShip& ship) { return ship.m_pCargoList ? ship.m_pCargoList->GetAmmunitionQuantity() : 0; });
    const int nTroops = troops.GetTotalExceptRear();
    const bool bArmed = nAmmunition >= nTroops;  // a ton for each
    const auto it = std::ranges::find_if(
        coasts, [&](const CBase* p) { return p->IsAllied() && bArmed && WouldJapanWin(m_doc, fleet, troops, *p); });
    return it == coasts.end() ? nullptr : *it;
  }

  CShipArray GetShipsToSail(const CBase& port) {
    return GetPortShips(m_doc, port).Select([&](const CShip& ship) {
      return ship.IsNotMoved() && !ship.m_bUnderConstruction && !WaitsForOpening(m_doc, ship);
    });
  }

  // Out of its guns' reach, on the side from which they come.
  static CPoint FindStation(const CBase& base, CPoint from) {
    constexpr int kAway = 15;  // map units
    CPoint best = kUnsetPoint;
    for (int x = -kAway; x <= kAway; x += 5)
      for (int y = -kAway; y <= kAway; y += 5) {
        const CPoint at{base.m_ptPos.x + x, base.m_ptPos.y + y};
        if (std::max(std::abs(x), std::abs(y)) == kAway && GetSeaChart().IsSea(at) &&
            (!best.IsSet() || PointDistance(at, from) < PointDistance(best, from)))
          best = at;
      }
    return best;
  }

  // Some of each kind that lies there; carriers and submarines have other things to do.
  void AddEscort(const CBase& port, CShipArray& fleet, int nLarge = 4, int nSmall = 8) {
    CShipArray ships = GetShipsToSail(port).Select(
        [](const CShip& ship) { return !ship.m_pClass->IsCarrierType() && ship.GetDamageLevel() == 0; });
    for (const auto& [nCategory, nMost] : {std::pair{kCategoryMajor, nLarge}, {kCategorySmall, nSmall}}) {
      const CShipArray kind =
          ships.Select([&](const CShip& ship) { return ship.m_pClass->GetShipCategory() == nCategory; });
      for (CShip* p : kind.GetFirst(nMost)) fleet.Add(p);
    }
  }

  int CountOnTheirWayTo(const CBase& base) {
    constexpr int kReach = 3;
    return static_cast<int>(std::ranges::count_if(m_doc.GetForceArray(), [&](const CForce* p) {
      const std::vector<CPoint>& way = p->m_ruteMove.m_aPoints;
      return p->IsJapanese() && !p->IsAtBase() &&
             PointDistance(way.empty() ? p->m_ptPos : way.back(), base.m_ptPos) <= kReach;
    }));
  }
  bool IsOnItsWayTo(const CBase& base) { return CountOnTheirWayTo(base) > 0; }

  bool SendOut(CBase& port, const CShipArray& ships, CBase& goal, const std::string& strKind) {
    return SendOut(port, ships, goal.m_ptPortOutside, &goal, strKind);
  }
  // Without an end the fleet stays at sea there.
  bool SendOut(CBase& port, const CShipArray& ships, CPoint to, CBase* pEnd, const std::string& strKind) {
    if (ships.IsEmpty()) return false;
    std::unique_ptr<CForce> pForce = MakeForceAt(port, ships[0]->m_pClass->GetShipCategory() != kCategorySubmarine);
    CNewForcePlan plan(m_doc, port, *pForce, true, ships.Select([](const CShip& ship) { return ship.GetRange() > 0; }));
    const CShipArray crew = plan.GetForceShips();
    if (crew.IsEmpty()) return false;
    BeginVoyageChoice(m_doc, std::move(pForce), crew);
    return Sail(port.m_ptPortOutside, to, pEnd, strKind);
  }
  bool SendOn(CForce& fleet, CBase& goal, const std::string& strKind) {
    BeginVoyageChoice(m_doc, fleet);
    return Sail(fleet.m_ptPos, goal.m_ptPortOutside, &goal, strKind);
  }

 private:
  // What can't sail together goes apart.
  static std::array<CShipArray, 2> GetGroups(const CShipArray& ships) {
    return {ships.GetNonSubmarines(), ships.GetSubmarines()};
  }

  static bool IsDamaged(const CShip& ship) { return ship.GetDamageLevel() > 0; }
  // One that is free, or has a ship of that size in repair.
  static bool HasDockFor(CBase& port, const CShip& ship) {
    const CDock* const pDock = port.GetDock();
    for (int i = 0; pDock && i < CDock::kSlots; ++i) {
      const CDockSlot& slot = pDock->m_aSlots[i];
      if (slot.IsFinished() && (!slot.IsOccupied() || slot.m_nJob == kDockRepair) &&
          pDock->CanBuildIn(i, ship.m_pClass->m_pBody->GetSizeClass()))
        return true;
    }
    return false;
  }
  static bool IsLow(const CShip& ship) { return ship.m_nHeavyOil < ship.m_pClass->m_nHeavyOil / 2; }
  static bool HasOil(const CBase& port) {
    constexpr int kEnough = 5000;  // tons
    return port.GetMaterialTotal(kHeavyOil) >= kEnough;
  }

  enum EHaven { kNeeds, kAnyHaven };
  // The nearest ports that fewer bombers reach than so many airfields' and that have room, and what the ships need.
  std::vector<CBase*> FindHavens(const CBomberReach& bombers, const CBasePoint& from, const CShipArray& ships,
                                 EHaven haven, int nBelow = 1000) {
    constexpr int kDetour = 150;
    constexpr size_t kMost = 4;
    if (ships.IsEmpty()) return {};
    const CShipArray damaged = haven == kNeeds ? ships.Select(IsDamaged) : CShipArray();
    const bool bLow = haven == kNeeds && ships.Any(IsLow);
    std::vector<std::pair<int, CBase*>> aPorts;
    for (CBase* p : m_doc.GetBaseArray()) {
      if (!p->IsJapanese() || !IsGoodPort(*p) || p == &from) continue;
      if (GetPointDistance(from, *p) * kKmPerMapUnit > ships.GetMinRange()) continue;
      const int nFields = bombers.CountFieldsNear(*p);
      const bool bRepairs = std::ranges::all_of(damaged, [&](const CShip* pShip) { return HasDockFor(*p, *pShip); });
      if (nFields < nBelow && bRepairs && (!bLow || HasOil(*p)))
        aPorts.push_back({GetPointDistance(from, *p) + kDetour * nFields + kDetour * !HasOil(*p), p});
    }
    std::ranges::stable_sort(aPorts, {}, &std::pair<int, CBase*>::first);
    std::vector<CBase*> aHavens;
    for (const auto& [nDistance, p] : aPorts)
      if (aHavens.size() < kMost && HasAnchorage(m_doc, *p, ships)) aHavens.push_back(p);
    return aHavens;
  }

  // Empty: there is none. The chart remembers each way once, not there and back.
  static std::vector<CPoint> FindWay(CPoint from, CPoint to) {
    CSeaChart& chart = GetSeaChart();
    if (!chart.IsSea(from) || !chart.IsSea(to)) return {};
    const bool bBack = to < from;
    std::vector<CPoint> way = bBack ? chart.FindWay(to, from) : chart.FindWay(from, to);
    if (bBack) std::ranges::reverse(way);
    return way;
  }

  bool Sail(CPoint from, CPoint to, CBase* pEnd, const std::string& strKind) {
    const CAudit audit(m_doc, EBookRule::kOnlyLosses, strKind);
    BeginPlot(m_doc, kPlotPath);
    const CPlotWork& plot = *m_doc.Work().m_pPlot;
    const std::vector<CPoint> way = FindWay(from, to);
    bool bCanSail = !way.empty() && !(pEnd && CheckPlotDestination(m_doc, *pEnd));
    for (size_t i = 0; i < way.size() && bCanSail; ++i) {
      ClickMap(m_doc, {way[i]});
      bCanSail = !plot.m_refusal && plot.m_nPlotFuelRange >= 0;
    }
    CForce* const pFleet = bCanSail ? EndPlot(m_doc, pEnd) : nullptr;
    if (!pFleet) {
      CancelPlot(m_doc);
      CancelVoyageChoice(m_doc);
      return false;
    }
    const CBase* const pNear = m_doc.GetBaseArray().FindNearest(to);
    const std::string strWay = pFleet->GetName() + " " + m_doc.GetBaseArray().FindNearest(from)->GetName() + ">" +
                               pNear->GetName() + " " + std::to_string(pFleet->GetShips().GetSize()) + "隻";
    SailForce(m_doc, *pFleet, GetStage());
    EndCommand(strKind, strWay);
    return true;
  }
};
