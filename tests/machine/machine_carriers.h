// Carriers, with some sense: they take aboard what they lack, go where the enemy's large ships lie or where his fleets
// threaten a coast, and strike from there while oil and aircraft last.
#pragma once

#include "machine/machine_voyages.h"
#include "orders/logistics/stockpile_move.h"

class CMachineCarriers : public CMachineVoyages {
 public:
  using CMachineVoyages::CMachineVoyages;

  bool SendOutToStrike() {
    constexpr int kReserve = 1000;  // km
    for (CBase* pPort : GetPortsInUse()) {
      const CShipArray ships = GetShipsToSail(*pPort).GetNonSubmarines().Select(IsReady);
      if (ships.Select(IsCarrier).GetSize() < kFewest) continue;
      for (const CBase* p : FindTargets()) {
        // Who has oil for the way there, and to a port from there.
        const int nWay = (GetPointDistance(*pPort, *p) + GetDistanceToPort(*p)) * kKmPerMapUnit + kReserve;
        const CShipArray fleet = ships.Select([&](const CShip& ship) { return ship.GetRange() >= nWay; });
        const CPoint at = FindStation(*p, pPort->m_ptPortOutside);
        if (fleet.Select(IsCarrier).GetSize() >= kFewest && at.IsSet() &&
            (p->IsJapanese() || p->m_AirList.GetTotalAircraft() < CountAircraft(fleet)) &&
            SendOut(*pPort, fleet, at, nullptr, "機動部隊"))
          return true;
      }
    }
    return false;
  }

  // From the nation's stock to where carriers lie.
  void BringAircraft() {
    for (CBase* pPort : GetPortsInUse()) {
      const int nMissing = CountMissing(GetCarriers(*pPort)) - CountOnCarriers(pPort->m_AirList);
      if (nMissing <= 0 || !CanMoveStockpile(m_doc, *pPort)) continue;
      const CAudit audit(m_doc, EBookRule::kNothingChanges, "艦載機補充 " + pPort->GetName());
      CStockpileMove move(m_doc, *pPort);
      const std::vector<CAir*> types = GetNewestTypes();
      for (CAir* p : types) move.BringAircraft(*p, nMissing / static_cast<int>(types.size()) + 1);
      move.Apply();
    }
  }

  // No command, but who takes them aboard doesn't sail any more in this turn.
  void LoadAircraft() {
    constexpr int kWorthIt = 12;
    for (CBase* pPort : GetPortsInUse()) {
      const CShipArray carriers = GetCarriers(*pPort);
      if (CountMissing(carriers) < kWorthIt || CountOnCarriers(pPort->m_AirList) < kWorthIt) continue;
      const CAudit audit(m_doc, EBookRule::kNothingChanges, "艦載機搭載 " + pPort->GetName());
      CShipOrders orders(m_doc, *pPort);
      for (CShip* p : carriers) {
        CAirList wanted;
        for (const CAirEntry& entry : orders.GetStock().m_Airs)
          if (entry.m_pType->m_nBasing == CAir::kCarrierBased)
            wanted.Of(entry.m_pType).m_nReady = std::min(entry.m_nReady, CountMissing(*p) / 3 + 1);
        orders.Transfer(*p, kLoadAircraft, wanted);
      }
      orders.Confirm();
      Count("艦載機搭載");
    }
  }

 private:
  static constexpr int kFewest = 2;

  static bool IsCarrier(const CShip& ship) { return ship.m_pClass->IsCarrierType() && ship.m_pAirList; }
  // Undamaged warships; carriers with half of their aircraft at least.
  static bool IsReady(const CShip& ship) {
    return ship.GetDamageLevel() == 0 && ship.m_pClass->m_nCargo < 1000 &&
           ship.m_pClass->GetTypeGroup() != kGroupMerchant &&
           (!IsCarrier(ship) || CountMissing(ship) <= ship.m_pClass->m_nAircraft / 2);
  }
  static int CountMissing(const CShip& ship) { return ship.m_pClass->m_nAircraft - ship.m_pAirList->GetSpaceUsed(); }
  static int CountMissing(const CShipArray& carriers) {
    return carriers.Sum([](const CShip& ship) { return CountMissing(ship); });
  }
  static int CountOnCarriers(const CAirList& aircraft) {
    int n = 0;
    for (const CAirEntry& entry : aircraft)
      if (entry.m_pType->m_nBasing == CAir::kCarrierBased) n += entry.m_nReady;
    return n;
  }
  CShipArray GetCarriers(const CBase& port) {
    return GetPortShips(m_doc, port).Select([](const CShip& ship) { return IsCarrier(ship) && ship.IsNotMoved(); });
  }

  // Of each role and way to bomb the one that came last.
  std::vector<CAir*> GetNewestTypes() {
    std::map<std::pair<int, int>, CAir*> types;
    for (CAir* p : m_doc.GetAirArray())
      if (p->IsJapanese() && p->m_nBasing == CAir::kCarrierBased && p->m_nStock > 0)
        types[{p->m_nRole, p->m_nBombingType}] = p;
    std::vector<CAir*> aTypes;
    for (const auto& [role, p] : types) aTypes.push_back(p);
    return aTypes;
  }

  int GetDistanceToPort(const CBase& place) {
    int nNearest = 10000;
    for (const CBase* p : m_doc.GetBaseArray())
      if (p->IsJapanese() && IsGoodPort(*p)) nNearest = std::min(nNearest, GetPointDistance(*p, place));
    return nNearest;
  }

  // A campaign does, and some short scenarios.
  bool WantsShipsSunk() {
    const std::vector<CGoal> goals = ReviewGoals(m_doc);
    return goals.empty() ||
           std::ranges::any_of(goals, [](const CGoal& goal) { return goal.strText.find("撃沈") != std::string::npos; });
  }

  // The strongest first, before all others a coast that the enemy's fleet lies off.
  std::vector<const CBase*> FindTargets() {
    constexpr int kOffTheCoast = 100, kFirst = 10000;
    const int nWorthOfShip = WantsShipsSunk() ? 200 : 0;
    std::vector<std::pair<int, const CBase*>> aTargets;
    for (const CBase* p : m_doc.GetBaseArray()) {
      const bool bNamed = IsMainGoal(m_doc, *p);
      const int nShips = p->IsAllied() ? nWorthOfShip * CountCapitalShips(m_doc, *p) : 0;
      if (p->IsJapanese() && bNamed && IsEnemyFleetNear(*p, kOffTheCoast)) aTargets.push_back({kFirst, p});
      if (p->IsAllied() && (bNamed || nShips > 0))
        aTargets.push_back({m_doc.GetArmyArray().GetTotalExceptRearAt(p) + nShips, p});
    }
    std::ranges::stable_sort(aTargets, std::greater(), &std::pair<int, const CBase*>::first);
    std::vector<const CBase*> aBases;
    for (const auto& [nWorth, p] : aTargets) aBases.push_back(p);
    return aBases;
  }
};
