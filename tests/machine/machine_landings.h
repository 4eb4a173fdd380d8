// Troops over the sea, with some sense: to what Japan took in the real war, and to places that too few hold. They go
// aboard at the end of a turn, where some can be spared and transports lie; in the next one the convoy sails.
#pragma once

#include "machine/machine_voyages.h"
#include "orders/land/landing.h"

class CMachineLandings : public CMachineVoyages {
 public:
  using CMachineVoyages::CMachineVoyages;

  // Who lies off the coast and can win.
  bool Land() {
    for (CForce* pFleet : CForceArray(m_doc.GetForceArray())) {
      CBase* const pGoal = FindCoastToTake(*pFleet);
      if (!pGoal || CheckLanding(m_doc, *pFleet, *pGoal)) continue;
      const CAudit audit(m_doc, EBookRule::kOnlyLosses, "上陸 " + pGoal->GetName());
      const std::string strWhat = CompareTroops(m_doc, GetTroopsAboard(m_doc, *pFleet), *pGoal);
      LandOnBase(m_doc, *pFleet, *pGoal, GetStage());
      EndCommand(pGoal->IsJapanese() ? "上陸占領" : "上陸失敗", strWhat);
      return true;
    }
    return false;
  }

  // Whoever is aboard goes where he would win, else where he is needed.
  bool SendConvoy() {
    for (CBase* pPort : GetPortsInUse()) {
      CShipArray ships = GetTransports(*pPort).Select(HasTroops);
      if (ships.IsEmpty()) continue;
      CBase* const pGoal = FindNeedy(kOffensive) ? nullptr : FindGoal(CountTroops(ships));
      AddEscort(*pPort, ships);
      if (pGoal && SendOut(*pPort, ships, FindRoadstead(*pGoal), nullptr, "上陸船団")) return true;
      CBase* const pNeedy = FindNeedy();
      if (pNeedy && pNeedy != pPort && SendOut(*pPort, ships, *pNeedy, "増援")) return true;
    }
    return false;
  }

  // Merchants that lie idle go where troops wait for them, the nearest to the enemy first.
  bool GatherTransports() {
    const CBomberReach bombers(m_doc);
    for (CBase* pPort : GetBasesFromTheFront()) {
      if (!pPort->IsJapanese() || pPort->m_nPortSize == kNoPort || IsOnItsWayTo(*pPort)) continue;
      if (!CanSpareTroops(*pPort) || bombers.CountFieldsNear(*pPort) > 0) continue;
      if (GetHold(GetIdleTransports(*pPort)) >= kConvoy) continue;
      CBase* pFrom = nullptr;
      for (CBase* p : GetPortsInUse())
        if (p != pPort && !CanSpareTroops(*p) && GetHold(GetIdleTransports(*p)) >= kConvoy / 2 &&
            (!pFrom || GetPointDistance(*p, *pPort) < GetPointDistance(*pFrom, *pPort)))
          pFrom = p;
      if (!pFrom) continue;
      CShipArray ships = TakeForLoad(GetIdleTransports(*pFrom), kConvoy);
      AddEscort(*pFrom, ships);
      if (SendOut(*pFrom, ships, *pPort, "回航")) return true;
    }
    return false;
  }

  // At the end of the operations: who has arrived where he is needed goes ashore, others go aboard, and all ships take
  // what they lack. These are no commands, but whoever loads doesn't sail any more in this turn.
  void ServePorts() {
    for (CBase* pPort : GetPortsInUse()) {
      const CAudit audit(m_doc, EBookRule::kOnlyLosses, "港湾 " + pPort->GetName());
      if (CountTroopsMissing(m_doc, *pPort) > 0) Unload(*pPort, GetPortShips(m_doc, *pPort).Select(HasTroops));
      if (CanSpareTroops(*pPort)) Embark(*pPort);
      CShipOrders orders(m_doc, *pPort);
      orders.ReplenishInBulk(kAllSupplied, kShortestRangeFirst, kAllSupplies);
      orders.Confirm();
    }
  }

 private:
  static constexpr int kConvoy = 60000;   // tons for cargo
  static constexpr int kOffensive = 400;  // troops: an attack over land waits for them, which comes before new landings

  static bool HasTroops(const CShip& ship) { return ship.m_pCargoList && ship.m_pCargoList->CountLandUnits() > 0; }
  static CLandList CountTroops(const CShipArray& ships) {
    CCarryList cargo;
    for (const CShip* p : ships)
      for (const CCarryEntry& entry : *p->m_pCargoList)
        if (entry.m_pLand) cargo.AddQuantity(entry.m_nKind, entry.m_nQuantity, entry.m_pLand);
    CLandList troops;
    cargo.FillLandUnits(troops);
    return troops;
  }
  static int GetHold(const CShipArray& ships) {
    return ships.Sum([](const CShip& ship) { return ship.m_pClass->m_nCargo; });
  }
  static int GetLoad(const CLandList& troops) {
    return troops.SumValues(kReady, [](const CLand& type) { return type.m_nSeaCost; });
  }

  CShipArray GetTransports(const CBase& port) {
    constexpr int kLarge = 1000;  // tons
    return GetShipsToSail(port).Select([](const CShip& ship) {
      return ship.m_pClass->m_nCargo >= kLarge && ship.m_pClass->m_bCargo && ship.m_pClass->m_bLanding &&
             ship.GetDamageLevel() == 0;
    });
  }
  CShipArray GetIdleTransports(const CBase& port) {
    return GetTransports(port).Select([](const CShip& ship) { return !HasTroops(ship); });
  }
  static CShipArray TakeForLoad(const CShipArray& transports, int nLoad) {
    CShipArray taken;
    for (CShip* p : transports)
      if (GetHold(taken) < nLoad) taken.Add(p);
    return taken;
  }

  // Some of each kind that lies there; carriers and submarines have other things to do.
  void AddEscort(const CBase& port, CShipArray& fleet) {
    constexpr int kLarge = 4, kSmall = 8;
    CShipArray ships = GetShipsToSail(port).Select(
        [](const CShip& ship) { return !ship.m_pClass->IsCarrierType() && ship.GetDamageLevel() == 0; });
    for (const auto& [nCategory, nMost] : {std::pair{kCategoryMajor, kLarge}, {kCategorySmall, kSmall}}) {
      const CShipArray kind =
          ships.Select([&](const CShip& ship) { return ship.m_pClass->GetShipCategory() == nCategory; });
      for (CShip* p : kind.GetFirst(nMost)) fleet.Add(p);
    }
  }

  // ---- where to

  bool CanSpareTroops(const CBase& port) {
    constexpr int kRegiment = 100;
    return CountTroopsToSpare(m_doc, port) >= kRegiment;
  }

  // The first that nobody is on his way to and where such troops would win.
  CBase* FindGoal(const CLandList& troops) {
    const CForce fleet;  // of the right side
    for (CBase* p : GetGoals())
      if (p->IsAllied() && FindRoadstead(*p).IsSet() && WouldJapanWin(m_doc, fleet, troops, *p) && !IsOnItsWayTo(*p))
        return p;
    return nullptr;
  }
  // To whom the most are missing. The armies of China help themselves.
  CBase* FindNeedy(int nMissing = kGuard) {
    CBase* pNeedy = nullptr;
    for (CBase* p : m_doc.GetBaseArray())
      if (p->IsJapanese() && p->m_nPortSize != kNoPort && p->m_nRegion != kRegionChina)
        if (const int n = CountTroopsMissing(m_doc, *p); n > nMissing && !IsOnItsWayTo(*p)) pNeedy = p, nMissing = n;
    return pNeedy;
  }

  std::vector<CBase*> GetGoals() {
    std::vector<CBase*> aGoals;
    for (const std::string& strName : GetGoalNames(m_doc))
      if (CBase* const p = m_doc.GetBaseArray().FindByName(strName)) aGoals.push_back(p);
    return aGoals;
  }
  std::vector<CBase*> GetBasesFromTheFront() {
    std::vector<CBase*> aGoals = GetGoals();
    std::erase_if(aGoals, [](const CBase* p) { return !p->IsAllied(); });
    const auto getDistance = [&](const CBase* pBase) {
      int nNearest = 10000;
      for (const CBase* p : aGoals) nNearest = std::min(nNearest, GetPointDistance(*p, *pBase));
      return nNearest;
    };
    std::vector<CBase*> aBases(m_doc.GetBaseArray().begin(), m_doc.GetBaseArray().end());
    std::ranges::stable_sort(aBases, {}, getDistance);
    return aBases;
  }

  // Where a fleet lies before a coast.
  CPoint FindRoadstead(const CBase& base) {
    constexpr int kReach = 2;
    if (base.m_ptPortOutside.IsSet()) return base.m_ptPortOutside;
    for (int x = -kReach; x <= kReach; ++x)
      for (int y = -kReach; y <= kReach; ++y)
        if (const CPoint at{base.m_ptPos.x + x, base.m_ptPos.y + y}; GetSeaChart().IsSea(at)) return at;
    return kUnsetPoint;
  }
  bool IsOnItsWayTo(const CBase& base) {
    constexpr int kReach = 3;
    return std::ranges::any_of(m_doc.GetForceArray(), [&](const CForce* p) {
      const std::vector<CPoint>& way = p->m_ruteMove.m_aPoints;
      return p->IsJapanese() && !p->IsAtBase() &&
             PointDistance(way.empty() ? p->m_ptPos : way.back(), base.m_ptPos) <= kReach;
    });
  }

  // ---- in port

  void Unload(CBase& port, const CShipArray& ships) {
    CShipOrders orders(m_doc, port);
    for (CShip* p : ships)
      if (p->m_pCargoList) orders.Transfer(*p, kUnloadCargo, CCarryList(*p->m_pCargoList));
    orders.Confirm();
  }

  // As few as suffice for the next goal, for there is more to take.
  void Embark(CBase& port) {
    constexpr int kSteps = 4;
    const CShipArray transports = GetIdleTransports(port);
    if (transports.IsEmpty()) return;
    CLandList troops = TakeShare(port.m_LandList, CountTroopsToSpare(m_doc, port));
    std::erase_if(troops.m_aEntries, [](const CLandEntry& entry) { return entry.m_pType->IsWithoutTraction(); });
    const int nAll = troops.GetTotalExceptRear();
    const int nRoom = static_cast<int>(int64_t{nAll} * GetHold(transports) * 9 / 10 / std::max(GetLoad(troops), 1));
    for (int i = 1; i <= kSteps && !FindNeedy(kOffensive); ++i)
      if (const CLandList some = TakeShare(troops, std::min(nAll, nRoom) * i / kSteps); FindGoal(some))
        return Load(port, TakeForLoad(transports, GetLoad(some) * 10 / 9), some);
    if (const CBase* const pNeedy = FindNeedy()) {
      const CLandList some = TakeShare(troops, std::min(nRoom, CountTroopsMissing(m_doc, *pNeedy)));
      Load(port, TakeForLoad(transports, GetLoad(some) * 10 / 9), some);
    }
  }
  // Each ship takes the same share of everybody, so that the loss of one is no disaster.
  void Load(CBase& port, const CShipArray& ships, const CLandList& troops) {
    constexpr int kAmmunitionEach = 300;
    CShipOrders orders(m_doc, port);
    const int nHold = GetHold(ships);
    for (CShip* p : ships) {
      CCarryList cargo;
      cargo.AddQuantity(kAmmunition, kAmmunitionEach);
      for (const CLandEntry& entry : troops)
        cargo.AddQuantity(kCargoLandUnit, entry.m_nReady * p->m_pClass->m_nCargo / nHold + 1, entry.m_pType);
      orders.Transfer(*p, kLoadCargo, cargo);
    }
    orders.Confirm();
    Count("乗船");
  }
};
