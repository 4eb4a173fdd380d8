// Troops over the sea, with some sense: to what Japan took in the real war, and to places that too few hold. They go
// aboard at the end of a turn, where some can be spared and transports lie; in the next one the convoy sails.
#pragma once

#include "machine/machine_voyages.h"
#include "orders/land/landing.h"
#include "orders/logistics/stockpile_move.h"

class CMachineLandings : public CMachineVoyages {
 public:
  using CMachineVoyages::CMachineVoyages;

  // Who is ready when a short scenario begins: troops go where it wants them, carriers off that coast.
  bool SendReadyFleet() {
    for (CForce* pFleet : CForceArray(m_doc.GetForceArray())) {
      CBase* const pGoal = FindOpening(m_doc, pFleet->m_strName);
      if (!pGoal || !pFleet->IsAtBase() || pFleet->GetShips().HasMovedShip()) continue;
      CBase& port = *pFleet->m_pLink->AsBase();
      if (pGoal->IsJapanese()) {
        if (SendOut(port, TakeForPort(pFleet->GetShips(), *pGoal), *pGoal, "初動")) return true;
        continue;
      }
      const bool bLands = GetTroopsAboard(m_doc, *pFleet).GetTotal() > 0;
      const CPoint to = bLands ? pGoal->m_ptPortOutside : FindStation(*pGoal, port.m_ptPortOutside);
      if (SendOut(port, pFleet->GetShips(), to, nullptr, "初動")) return true;
    }
    return false;
  }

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
      const CAim aim = ChooseAim(*pPort, CountTroops(ships), ships);
      if (!aim.pBase) continue;
      if (aim.bLanding) AddEscort(*pPort, ships);
      if (aim.bLanding ? SendOut(*pPort, ships, FindRoadstead(*aim.pBase), nullptr, "上陸船団")
                       : SendOut(*pPort, ships, *aim.pBase, "増援"))
        return true;
    }
    return false;
  }

  // Merchants that lie idle go where troops wait for them, the nearest to the enemy first.
  bool GatherTransports() {
    constexpr int kEmptyEscorts = 2, kWorthIt = 10000;  // tons
    const CBomberReach bombers(m_doc);
    std::vector<CBase*> aIdle = GetPortsInUse();
    std::erase_if(aIdle, [this](const CBase* p) { return GetIdleHold(*p) < kWorthIt; });
    if (aIdle.empty()) return false;
    for (CBase* pPort : GetBasesFromTheFront()) {
      if (!CanSpareTroops(*pPort) || !IsGoodPort(*pPort) || IsOnItsWayTo(*pPort)) continue;
      if (bombers.CountFieldsNear(*pPort) > 0 || GetIdleHold(*pPort) >= 0) continue;
      if (!ChooseAim(*pPort, GetTroopsToSpare(*pPort), {}).pBase) return false;  // nobody else has one
      CBase& from = **std::ranges::min_element(aIdle, {}, [&](const CBase* p) { return GetPointDistance(*p, *pPort); });
      CShipArray ships = TakeForLoad(GetIdleTransports(from), kConvoy);
      AddEscort(from, ships, 0, kEmptyEscorts);
      if (SendOut(from, ships, *pPort, "回航")) return true;
    }
    return false;
  }

  // The rest are no commands, but whoever loads or unloads doesn't sail any more in this turn.

  // Before the operations and after them: who has arrived where he is needed goes ashore.
  void Disembark() {
    const std::vector<CBase*> aGoals = GetGoals(m_doc);
    for (CBase* pPort : GetPortsInUse()) {
      if (CountMissingAround(*pPort, aGoals) <= 0) continue;
      const CAudit audit(m_doc, EBookRule::kNothingChanges, "揚陸 " + pPort->GetName());
      CShipOrders orders(m_doc, *pPort);
      for (CShip* p : GetPortShips(m_doc, *pPort).Select(HasTroops))
        if (!WaitsForOpening(m_doc, *p)) orders.Transfer(*p, kUnloadCargo, CCarryList(*p->m_pCargoList));
      orders.Confirm();
    }
  }

  // From the nation's stocks. When there is little each port gets the same, and who has more gives it back.
  void SupplyPorts() {
    constexpr int kEnough = 40000;  // tons
    std::vector<CBase*> aPorts = GetPortsInUse();
    std::erase_if(aPorts, [this](const CBase* p) { return !CanMoveStockpile(m_doc, *p); });
    for (const EMaterial m : {kHeavyOil, kLightOil, kAmmunition, kCement}) {
      int64_t nAll = m_doc.GetSinarioHeader().m_Stockpile.GetAmount(m);
      for (const CBase* p : aPorts) nAll += p->GetMaterialTotal(m);
      const int nShare = static_cast<int>(nAll / std::max<int64_t>(std::ssize(aPorts), 1));
      for (CBase* p : aPorts) {
        const CAudit audit(m_doc, EBookRule::kNothingChanges, "補給 " + p->GetName());
        CStockpileMove move(m_doc, *p);
        move.SetToBase(m, std::max(std::min(nShare, kEnough) - p->GetMaterialTotal(m), 0));
        if (nShare < kEnough) move.SetToNational(m, std::max(p->GetMaterialTotal(m) - nShare, 0));
        move.Apply();
      }
    }
  }

  // After them others go aboard.
  void Embark() {
    for (CBase* pPort : GetPortsInUse()) {
      const CAudit audit(m_doc, EBookRule::kNothingChanges, "乗船 " + pPort->GetName());
      if (CanSpareTroops(*pPort)) Embark(*pPort);
    }
  }

  // In the end all ships take what they lack.
  void ReplenishShips() {
    for (CBase* pPort : GetPortsInUse()) {
      const CAudit audit(m_doc, EBookRule::kOnlyLosses, "港湾 " + pPort->GetName());
      CShipOrders orders(m_doc, *pPort);
      orders.ReplenishInBulk(kAllSupplied, kShortestRangeFirst, kAllSupplies);
      orders.Confirm();
    }
  }

 private:
  static constexpr int kConvoy = 60000;      // tons for cargo
  static constexpr int kAmmunitionEach = 5;  // tons for a squad, which suffice for a second attempt

  static bool HasTroops(const CShip& ship) { return ship.m_pCargoList && ship.m_pCargoList->CountLandUnits() > 0; }
  // As many as find room there. The others follow.
  static CShipArray TakeForPort(const CShipArray& fleet, const CBase& goal) {
    CShipArray ships;
    for (CShip* p : fleet.Select(HasTroops)) {
      ships.Add(p);
      if (ships.GetTotalMaxSteps() <= goal.GetPortCapacity()) continue;
      ships.Remove(p);
      break;
    }
    return ships;
  }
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
  // Tons, beside what the port's own troops could use; below 0: what they lack.
  int GetIdleHold(const CBase& port) {
    constexpr int kSquad = 80;  // tons, with its guns, horses and trucks
    const int nTroops = CanSpareTroops(port) ? CountTroopsToSpare(m_doc, port) : 0;
    return GetHold(GetIdleTransports(port)) - kSquad * nTroops;
  }
  static CShipArray TakeForLoad(const CShipArray& transports, int nLoad) {
    CShipArray taken;
    for (CShip* p : transports)
      if (GetHold(taken) < nLoad) taken.Add(p);
    return taken;
  }

  // ---- where to

  CLandList GetTroopsToSpare(const CBase& port) {
    CLandList troops = TakeShare(port.m_LandList, CountTroopsToSpare(m_doc, port));
    std::erase_if(troops.m_aEntries, [](const CLandEntry& entry) { return entry.m_pType->IsWithoutTraction(); });
    return troops;
  }
  bool CanSpareTroops(const CBase& port) {
    constexpr int kRegiment = 200;
    return CountTroopsToSpare(m_doc, port) >= kRegiment;
  }

  struct CAim {
    CBase* pBase = nullptr;
    bool bLanding = false;
  };
  // Where an attack on the first goals waits for more, several convoys go at once. Another one that waits for many
  // comes before a new landing, unless that is nearer.
  CAim ChooseAim(const CBase& port, const CLandList& troops, const CShipArray& ships) {
    constexpr int kMany = 400, kFirst = 3;
    for (CBase* p : GetFirstGoals(m_doc) | std::views::take(kFirst))
      if (CBase* const pFront = FindFrontPort(port, *p, ships)) return {pFront};
    CBase* const pGoal = FindGoal(port, troops);
    if (pGoal && IsMainGoal(m_doc, *pGoal)) return {pGoal, true};
    CBase* const pNeedy = FindNeedy(port, ships, pGoal && IsOnTheOffensive(m_doc) ? kMany : kGuard);
    const auto isNearer = [&] { return GetPointDistance(port, *pNeedy) <= GetPointDistance(port, *pGoal); };
    if (pNeedy && (!pGoal || !IsOnTheOffensive(m_doc) || isNearer())) return {pNeedy};
    return {pGoal, true};
  }
  // The first that nobody is on his way to and where such troops would win; what is near doesn't wait for its turn.
  CBase* FindGoal(const CBase& from, const CLandList& troops) {
    const CForce fleet;        // of the right side
    constexpr int kTurn = 80;  // map units
    CBase* pGoal = nullptr;
    int nRank = 0, nBest = 0;
    for (CBase* p : GetGoals(m_doc))
      if (const int n = kTurn * nRank++ + GetPointDistance(*p, from);
          (!pGoal || n < nBest) && FindRoadstead(*p).IsSet() && WouldJapanWin(m_doc, fleet, troops, *p) &&
          !IsOnItsWayTo(*p))
        pGoal = p, nBest = n;
    return pGoal;
  }
  // There, or next door where no ship comes, beside those who can march there.
  int CountMissingAround(const CBase& port, const std::vector<CBase*>& goals) {
    const int nMissing = CountTroopsMissing(m_doc, port, goals);
    int nMost = nMissing;
    for (const CBase* p : GetNextDoor(port))
      if (p->IsJapanese() && p->m_nPortSize == kNoPort)
        nMost = std::max(nMost, CountTroopsMissing(m_doc, *p, goals) + std::min(nMissing, 0));
    return nMost;
  }
  // From which troops march against the goal, or to the place next door from which they do.
  CBase* FindFrontPort(const CBase& from, const CBase& goal, const CShipArray& ships) {
    constexpr int kConvoys = 3;
    const std::vector<CBase*> aGoals{const_cast<CBase*>(&goal)};
    for (const CBase* pFront : GetNextDoor(goal)) {
      if (!pFront->IsJapanese() || CountTroopsMissing(m_doc, *pFront, aGoals) < kGuard) continue;
      std::vector<const CBase*> aPorts = GetNextDoor(*pFront);
      aPorts.insert(aPorts.begin(), pFront);
      for (const CBase* p : aPorts)
        if (p->IsJapanese() && p != &from && p->m_nPortSize != kNoPort && HasAnchorage(m_doc, *p, ships) &&
            CountOnTheirWayTo(*p) < kConvoys)
          return const_cast<CBase*>(p);
    }
    return nullptr;
  }
  // The main goals first; to whom most are missing for an attack, else the largest share. The armies of China help
  // themselves.
  CBase* FindNeedy(const CBase& from, const CShipArray& ships, int nMissing) {
    constexpr int kFirst = 10000, kAboard = 400;  // of a convoy
    const std::vector<CBase*> aGoals = GetGoals(m_doc);
    const CBomberReach bombers(m_doc);
    const bool bMovesOn = HasMoreToTake(m_doc);
    CBase* pNeedy = nullptr;
    int nBest = 0;
    for (CBase* p : m_doc.GetBaseArray()) {
      if (!p->IsJapanese() || p == &from || p->m_nPortSize == kNoPort || p->m_nRegion == kRegionChina) continue;
      const int n = CountMissingAround(*p, aGoals);
      if (n <= nMissing) continue;
      const int nNeed = bMovesOn ? n : 100 * n / (n + p->m_LandList.GetTotalExceptRear());
      const int nRank = nNeed + kFirst * IsMainGoal(m_doc, *p);
      if (nRank > nBest && HasAnchorage(m_doc, *p, ships) && CountOnTheirWayTo(*p) * kAboard < n &&
          IsWorthTheShips(m_doc, bombers, *p))
        pNeedy = p, nBest = nRank;
    }
    return pNeedy;
  }

  std::vector<CBase*> GetBasesFromTheFront() {
    const std::vector<CBase*> aGoals = GetGoals(m_doc);
    std::vector<CBase*> aBases;
    for (CBase* p : m_doc.GetBaseArray())
      if (p->IsJapanese()) aBases.push_back(p);
    std::ranges::stable_sort(aBases, {}, [&](const CBase* p) { return GetDistanceTo(aGoals, *p); });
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
  // ---- in port

  // Some more than suffice for the next goal now, for the enemy sends some, too; but there is more to take.
  void Embark(CBase& port) {
    constexpr int kSteps = 4;
    const CShipArray transports = GetIdleTransports(port);
    if (transports.IsEmpty()) return;
    CLandList troops = GetTroopsToSpare(port);
    const int nAll = troops.GetTotalExceptRear();
    const int nRoom = static_cast<int>(int64_t{nAll} * GetHold(transports) * 9 / 10 / std::max(GetLoad(troops), 1));
    const int nArmed = port.GetMaterialTotal(kAmmunition) / kAmmunitionEach;
    troops = TakeShare(troops, std::min({nAll, nRoom, nArmed}));
    const CAim aim = ChooseAim(port, troops, {});
    if (!aim.pBase) return;
    const CForce fleet;  // of the right side
    CLandList some = TakeShare(troops, CountMissingAround(*aim.pBase, GetGoals(m_doc)));
    const int nEmbarked = troops.GetTotalExceptRear();
    bool bSuffices = false;
    for (int i = 1; aim.bLanding && i <= kSteps && !bSuffices; ++i) {
      bSuffices = WouldJapanWin(m_doc, fleet, TakeShare(troops, nEmbarked * (i - 1) / kSteps), *aim.pBase);
      some = TakeShare(troops, nEmbarked * i / kSteps);
    }
    Load(port, TakeForLoad(transports, GetLoad(some) * 10 / 9), some);
  }
  // Each ship takes the same share of everybody, so that the loss of one is no disaster.
  void Load(CBase& port, const CShipArray& ships, const CLandList& troops) {
    CShipOrders orders(m_doc, port);
    const int nHold = GetHold(ships);
    for (CShip* p : ships) {
      CCarryList cargo;
      cargo.AddQuantity(kAmmunition, kAmmunitionEach * troops.GetTotalExceptRear() * p->m_pClass->m_nCargo / nHold + 1);
      for (const CLandEntry& entry : troops)
        cargo.AddQuantity(kCargoLandUnit, entry.m_nReady * p->m_pClass->m_nCargo / nHold + 1, entry.m_pType);
      orders.Transfer(*p, kLoadCargo, cargo);
    }
    orders.Confirm();
    Count("乗船");
  }
};
