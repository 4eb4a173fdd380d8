// Ships load and unload in port, sail in convoys and task forces, bombard coasts and land troops.
#pragma once

#include <functional>

#include "data/world/rute.h"
#include "doc/land_and_sea.h"
#include "machine/machine_knowledge.h"
#include "machine/machine_orders.h"
#include "map/map_input.h"
#include "orders/base_choice.h"
#include "orders/fleet/approach.h"
#include "orders/fleet/destination.h"
#include "orders/fleet/organize.h"
#include "orders/fleet/voyage.h"
#include "orders/fleet/voyage_choice.h"
#include "orders/land/landing.h"
#include "orders/loading/ship_orders.h"

// Runs ships from loading in port to landing on a coast. A voyage from port goes through Gather,
// which makes a force and its ships, then through the voyage choice, which follows a route or a
// plotted line, and ends in Sail. Invade only brings troops before a coast; the landing itself
// comes in a later call, when StrikeCoast finds a fleet lying there that can land. GoOn takes up
// fleets that are already at sea. The steps of a voyage choice must keep their order: begin, plot,
// click, end.
class CMachineFleets : public CMachineOrders {
 public:
  using CMachineOrders::CMachineOrders;

  void Give() {
    // Half of the calls look for a strike first. If no fleet can strike, the call goes on to the
    // ordinary choice instead of being lost.
    if (Random(2) && StrikeCoast()) return;
    switch (Random(5)) {
      case 0:
        return SendConvoy();
      case 1:
        return Invade();
      case 2:
        return SendToPort();
      case 3:
        return GoOn();
      default:
        if (CBase* const pPort = PickPort()) ServePort(*pPort);
    }
  }

 private:
  // The filter works on an own list of ports and accepts all by default. Null when none is left,
  // so callers have to test it.
  CBase* PickPort(const std::function<bool(const CBase&)>& fits = [](const CBase&) { return true; }) {
    std::vector<CBase*> aPorts = GetPortsInUse();
    std::erase_if(aPorts, [&](const CBase* p) { return !fits(*p); });
    return aPorts.empty() ? nullptr : aPorts[Random(static_cast<int>(aPorts.size()))];
  }

  // What comes from the south stays at home, what is needed out there goes aboard.
  void ServePort(CBase& port) {
    const CAudit audit(m_doc, EBookRule::kOnlyLosses, "積載 " + port.GetName());  // ships take fuel for themselves
    CShipOrders orders(m_doc, port);
    if (Random(2)) {
      if (port.m_nRegion == kRegionJapan) {
        orders.UnloadInBulk(kAllShips, kMaterialsOnly);
        orders.LoadInBulk(kMerchants, Random(2) ? kAmmunition : kCement);
      } else {
        orders.UnloadInBulk(kMerchants, kAllCargo);
        orders.LoadInBulk(kMerchants, Random(2) ? kCrudeOil : kBauxite);
      }
    } else {
      orders.LoadInBulk(static_cast<EBulkShips>(Random(3)), Random(kMaterialCount));
      orders.UnloadAircraftInBulk(kCarriersAndOthers, static_cast<EBulkAircraft>(Random(5)));
      LoadTroops(orders);
    }
    orders.LoadAircraftInBulk();
    orders.ReplenishInBulk(kAllSupplied, static_cast<EBulkPriority>(Random(4)), kAllSupplies);
    // One time in eight the orders are left unconfirmed, and nothing is counted.
    if (!Random(8)) return;
    orders.Confirm();
    Count("積載");
  }

  // Only enters wishes into the orders; the caller has to confirm them. Without a port, or with
  // nobody to spare, it does nothing.
  void LoadTroops(CShipOrders& orders) {
    CBase* const pPort = orders.GetPort();
    int nToSpare = pPort ? CountTroopsToSpare(m_doc, *pPort) : 0;
    if (nToSpare <= 0) return;
    for (CShip* p : orders.GetShips()) {
      if (CheckTransfer(*p, kLoadCargo) || Random(2)) continue;
      CCarryList wanted;
      for (const CLandEntry& entry : pPort->m_LandList)
        if (const int n = std::min(entry.m_nReady, nToSpare); n > 0 && Random(2)) {
          // The number to spare is shared by all ships. With 50 to spare and 80 ready, the draw is
          // from 1 to 50; if it gives 30, the next entry or ship has 20 left. The amount is read
          // back from the entry just added.
          wanted.AddQuantity(kCargoLandUnit, Random(n) + 1, entry.m_pType);
          nToSpare -= wanted.GetAt(wanted.GetSize() - 1).m_nQuantity;
        }
      // Ammunition goes along even when the draws gave this ship no troops.
      wanted.AddQuantity(kAmmunition, 200);
      orders.Transfer(*p, kLoadCargo, wanted);
    }
  }

  // ---- voyages

  std::pair<std::unique_ptr<CForce>, CShipArray> Gather(CBase& port, int nShare) {
    // Each ship joins with a chance of one in nShare. An empty ship list tells the caller to stop,
    // whether nobody joined or sailing was refused. The force belongs to the caller, who hands it
    // on to the voyage choice.
    std::unique_ptr<CForce> pForce = MakeForceAt(port, Random(4) != 0);
    CNewForcePlan plan(m_doc, port, *pForce, true);
    plan.JoinAll([&](const CShip&) { return Random(nShare) == 0; });
    CShipArray ships = plan.GetForceShips();
    if (plan.GetSailingRefusal()) ships.RemoveAll();
    return {std::move(pForce), ships};
  }

  void Sail(CForce& fleet) {
    const CAudit audit(m_doc, EBookRule::kOnlyLosses, "航海 " + fleet.GetName());
    SailForce(m_doc, fleet, GetStage());
    EndCommand("航海");
  }

  void SendConvoy() {
    std::vector<CRute*> rutes;
    // Only routes that start at an own base with ships outside the docks are worth a try.
    for (CRute* p : m_doc.GetRuteArray())
      if (p->m_pStart && p->m_pStart->IsJapanese() &&
          !m_doc.GetShipArray().GetShipsAtBaseNotInDock(*p->m_pStart).IsEmpty())
        rutes.push_back(p);
    if (rutes.empty()) return;
    CRute& rute = *rutes[Random(static_cast<int>(rutes.size()))];
    // Loading comes before gathering, so that the ships sail with their cargo.
    ServePort(*rute.m_pStart);
    auto [pForce, ships] = Gather(*rute.m_pStart, 3);
    if (ships.IsEmpty()) return;
    BeginVoyageChoice(m_doc, std::move(pForce), ships);
    if (CForce* const pFleet = FollowRute(m_doc, rute)) Sail(*pFleet);
  }

  // Where a fleet lies before a coast.
  CPoint FindRoadstead(const CBase& base, CPoint from) {
    // Tries the 25 points of a square around the base and takes the first with a free line both
    // ways. For a base at (50, 40) that begins at (48, 38) and goes on with (48, 39). An unset
    // point means there is none.
    constexpr int kReach = 2;
    for (int x = -kReach; x <= kReach; ++x)
      for (int y = -kReach; y <= kReach; ++y) {
        const CPoint at{base.m_ptPos.x + x, base.m_ptPos.y + y};
        if (IsLineFreeOfLand(m_doc, from, at) && IsLineFreeOfLand(m_doc, at, from)) return at;
      }
    return kUnsetPoint;
  }

  // The fallback keeps the line tests usable for a port that has no outside point.
  CPoint GetWayOut(const CBase& port) { return port.m_ptPortOutside.IsSet() ? port.m_ptPortOutside : port.m_ptPos; }

  // Troops for a coast that a straight way leads to.
  void Invade() {
    // Used twice: first for a port with any allied base closer than 90 map units, then for the
    // target itself, which must also have a roadstead.
    const auto isNear = [](const CBase& base, const CBase& port) {
      return base.IsAllied() && GetPointDistance(base, port) < 90;
    };
    CBase* const pPort = PickPort([&](const CBase& port) {
      return std::ranges::any_of(m_doc.GetBaseArray(), [&](const CBase* p) { return isNear(*p, port); });
    });
    if (!pPort) return;
    CBase* const pTarget = PickBase(
        [&](const CBase& base) { return isNear(base, *pPort) && FindRoadstead(base, GetWayOut(*pPort)).IsSet(); });
    if (!pTarget) return;
    // The unloading is confirmed as an order of its own before the troops are loaded, so they find
    // the holds cleared.
    CShipOrders freight(m_doc, *pPort);
    freight.UnloadInBulk(kMerchants, kMaterialsOnly);
    freight.Confirm();
    CShipOrders troops(m_doc, *pPort);
    LoadTroops(troops);
    troops.Confirm();
    // The search above has already shown that this point is set. No end base is given, since the
    // fleet is to stay before the coast.
    SailTo(*pPort, FindRoadstead(*pTarget, GetWayOut(*pPort)), nullptr);
  }

  // With pEnd the voyage ends in that base, without it at the point clicked. If EndPlot returns no
  // fleet, nothing sails.
  void SailTo(CBase& port, CPoint to, CBase* pEnd) {
    auto [pForce, ships] = Gather(port, 2);
    if (ships.IsEmpty()) return;
    BeginVoyageChoice(m_doc, std::move(pForce), ships);
    BeginPlot(m_doc, Random(2) ? kPlotOperation : kPlotPath);
    ClickMap(m_doc, {to});
    if (CForce* const pFleet = EndPlot(m_doc, pEnd)) Sail(*pFleet);
  }

  void SendToPort() {
    CBase* const pPort = PickPort();
    if (!pPort) return;
    CBase* const pTarget = PickBase([&](const CBase& base) {
      return base.IsJapanese() && &base != pPort && base.m_ptPortOutside.IsSet() &&
             IsLineFreeOfLand(m_doc, GetWayOut(*pPort), base.m_ptPortOutside);
    });
    if (!pTarget) return;
    ServePort(*pPort);
    // If the base is refused as a destination, the fleet still sails to the point outside it, only
    // without the base as its end.
    SailTo(*pPort, pTarget->m_ptPortOutside, CheckPlotDestination(m_doc, *pTarget) ? nullptr : pTarget);
  }

  // Whoever is on a plotted way has something to do.
  CForce* PickFleetAtSea() {
    CForceArray fleets;
    for (CForce* p : m_doc.GetForceArray())
      if (p->IsJapanese() && !p->IsAtBase() && !p->m_bSeaOperationDone && p->m_nVoyageMode != kVoyagePlotted &&
          !p->GetShips().IsEmpty())
        fleets.Add(p);
    return fleets.IsEmpty() ? nullptr : fleets[Random(fleets.GetSize())];
  }

  // On along its route, into a port, or home.
  void GoOn() {
    CForce* const pFleet = PickFleetAtSea();
    if (!pFleet) return;
    // A fleet with a route just sails on. Only the others look for a port to enter at once, and
    // only if none admits them do they plot a way home.
    if (pFleet->m_pRute) return Sail(*pFleet);
    for (CBase* p : GetPortsToEnter(m_doc, *pFleet))
      if (!CheckPortToEnter(m_doc, *p, *pFleet)) {
        const CAudit audit(m_doc, EBookRule::kNothingChanges, "入港 " + p->GetName());
        EnterPortAsWished(m_doc, *p, *pFleet);
        return EndCommand("入港");
      }
    CBase* const pHome = PickBase([&](const CBase& base) {
      return base.IsJapanese() && base.m_ptPortOutside.IsSet() &&
             IsLineFreeOfLand(m_doc, pFleet->m_ptPos, base.m_ptPortOutside);
    });
    if (!pHome) return;
    // The fleet is already at sea, so it is handed over as it is, without Gather.
    BeginVoyageChoice(m_doc, *pFleet);
    BeginPlot(m_doc, kPlotPath);
    ClickMap(m_doc, {pHome->m_ptPortOutside});
    if (CForce* const p = EndPlot(m_doc, CheckPlotDestination(m_doc, *pHome) ? nullptr : pHome)) Sail(*p);
  }

  // Whoever lies before an enemy coast.
  bool StrikeCoast() {
    for (CForce* pFleet : CForceArray(m_doc.GetForceArray())) {
      if (!pFleet->IsJapanese() || pFleet->IsAtBase() || pFleet->GetShips().IsEmpty()) continue;
      // Landing goes before bombardment. A fleet that can land looks only for landing targets in
      // this call, even if it finds none.
      const bool bLands = CanOrder(*pFleet, kStepLanding);
      if (!bLands && !CanOrder(*pFleet, kStepBombardment)) continue;
      const EBaseChoice choice = bLands ? kLandingTarget : kBombardmentTarget;
      // The first target that isn't refused is struck, and the search ends there: one strike for
      // each call.
      for (CBasePoint* p : GetBaseChoices(m_doc, choice, *pFleet))
        if (!CheckBaseChoice(m_doc, choice, *pFleet, *p)) {
          Strike(*pFleet, *p->AsBase(), bLands);
          return true;
        }
    }
    return false;
  }
  void Strike(CForce& fleet, CBase& base, bool bLands) {
    const CAudit audit(m_doc, EBookRule::kOnlyLosses, (bLands ? "上陸 " : "砲撃 ") + base.GetName());
    if (bLands) {
      LandOnBase(m_doc, fleet, base, GetStage());
      // The owner after the landing tells whether it succeeded.
      return EndCommand(base.IsJapanese() ? "上陸占領" : "上陸失敗");
    }
    BombardBase(m_doc, fleet, base, GetStage());
    EndCommand("砲撃");
  }
};
