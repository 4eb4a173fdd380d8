// Goods over the sea, with some sense: what troops, ships and aircraft use goes out from home, crude oil comes back.
// Ships load at the end of a turn and sail in the next one; each carries what its cargo tells.
#pragma once

#include "doc/railways.h"
#include "machine/machine_voyages.h"
#include "orders/logistics/stockpile_move.h"

class CMachineSupply : public CMachineVoyages {
 public:
  using CMachineVoyages::CMachineVoyages;

  // Whoever has goods aboard takes them to where they are wanted; an empty tanker goes for oil.
  bool SendSupplies() {
    for (CBase* pPort : GetPortsInUse()) {
      const CShipArray ships = GetFreighters(*pPort);
      for (const EMaterial material : kGoods) {
        const CShipArray loaded =
            ships.Select([&](const CShip& ship) { return GetAboard(ship, material) > 0; }).GetFirst(kConvoy);
        if (!loaded.IsEmpty() && Send(*pPort, loaded, FindCustomer(*pPort, material, loaded), "補給")) return true;
      }
      const CShipArray tankers =
          ships.Select([](const CShip& ship) { return IsTanker(ship) && IsEmpty(ship); }).GetFirst(kConvoy);
      if (!tankers.IsEmpty() && !HasCrudeOil(*pPort) && Send(*pPort, tankers, FindWell(*pPort, tankers), "油槽船"))
        return true;
    }
    return false;
  }

  // The rest are no commands. What has arrived goes ashore, home as well as at the front.
  void Unload() {
    for (CBase* pPort : GetPortsInUse()) {
      const CAudit audit(m_doc, EBookRule::kNothingChanges, "荷揚 " + pPort->GetName());
      CShipOrders orders(m_doc, *pPort);
      for (CShip* p : GetFreighters(*pPort))
        if (std::ranges::any_of(kGoods, [&](EMaterial m) { return GetAboard(*p, m) > 0 && IsCustomer(*pPort, m); }))
          orders.Transfer(*p, kUnloadCargo, CCarryList(*p->m_pCargoList));
      orders.Confirm();
    }
  }

  void Load() {
    for (CBase* pPort : GetPortsInUse()) {
      const CAudit audit(m_doc, EBookRule::kNothingChanges, "荷積 " + pPort->GetName());
      const bool bHome = IsHome(*pPort);
      CShipOrders orders(m_doc, *pPort);
      int nFreighters = 0;
      for (CShip* p : GetFreighters(*pPort)) {
        if (!IsEmpty(*p)) continue;
        CCarryList cargo;
        if (IsTanker(*p) && !bHome)
          cargo.AddQuantity(kCrudeOil, p->m_pClass->m_nCargo);
        else if (IsTanker(*p) && FindCustomer(*pPort, kLightOil))
          for (const EMaterial material : {kLightOil, kHeavyOil})
            cargo.AddQuantity(material, p->m_pClass->m_nCargo / 2);
        else if (!IsTanker(*p) && bHome && nFreighters < kConvoy &&
                 (FindCustomer(*pPort, kAmmunition) || FindCustomer(*pPort, kCement)))
          for (const EMaterial material : {kAmmunition, kCement})
            cargo.AddQuantity(material, p->m_pClass->m_nCargo / 2);
        nFreighters += !IsTanker(*p) && !cargo.IsEmpty();
        if (!cargo.IsEmpty()) orders.Transfer(*p, kLoadCargo, cargo);
      }
      orders.Confirm();
    }
  }

 private:
  static constexpr int kConvoy = 2;  // ships
  static constexpr EMaterial kGoods[] = {kCrudeOil, kLightOil, kCement, kAmmunition, kHeavyOil};

  static bool IsTanker(const CShip& ship) { return ship.m_pClass->m_bFuelCargo && !ship.m_pClass->m_bCargo; }
  static bool IsEmpty(const CShip& ship) { return !ship.m_pCargoList || ship.m_pCargoList->IsEmpty(); }
  static int GetAboard(const CShip& ship, EMaterial material) {
    CMaterial aboard;
    if (ship.m_pCargoList && ship.m_pCargoList->CountLandUnits() == 0) ship.m_pCargoList->FillMaterial(aboard);
    return aboard.GetAmount(material);
  }
  CShipArray GetFreighters(const CBase& port) {
    constexpr int kLarge = 1000;  // tons
    return GetShipsToSail(port).Select([](const CShip& ship) {
      return ship.m_pClass->GetShipCategory() == kCategoryMerchant && ship.m_pClass->m_nCargo >= kLarge &&
             ship.GetDamageLevel() == 0;
    });
  }

  bool Send(CBase& port, CShipArray ships, CBase* pGoal, const std::string& strKind) {
    constexpr int kEscorts = 2;
    if (!pGoal) return false;
    AddEscort(port, ships, 0, kEscorts);
    return SendOut(port, ships, *pGoal, strKind);
  }

  // ---- who has what, and who wants it

  bool IsHome(const CBase& port) { return IsRailLinkedToTokyo(m_doc, port); }

  // At home crude oil is refined; aircraft and troops out where the war is want the rest, cement for trenches. An
  // airfield that is to be held has oil before aircraft come.
  bool IsCustomer(const CBase& port, EMaterial material) {
    constexpr int kFew = 4000, kAircraft = 30, kTroops = 200;
    if (IsHome(port) || material == kCrudeOil) return IsHome(port) && material == kCrudeOil;
    for (const ERegion quiet : {kRegionManchuria, kRegionKorea, kRegionSouthSakhalin, kRegionChina})
      if (port.m_nRegion == quiet) return false;
    const bool bToBeHeld = IsToBeHeld(m_doc, port);
    if (material == kCement && !bToBeHeld) return false;
    return port.GetMaterialTotal(material) < kFew &&
           (port.m_AirList.GetTotalAircraft() >= kAircraft || (bToBeHeld && port.CanOperateLandAircraft()) ||
            (material != kLightOil && port.m_LandList.GetTotalExceptRear() >= kTroops));
  }
  // The nearest to the enemy; oil goes to the nearest port.
  CBase* FindCustomer(const CBase& from, EMaterial material, const CShipArray& ships = {}) {
    const CBomberReach bombers(m_doc);
    return FindPort(
        ships,
        [&](const CBase& port) {
          return IsCustomer(port, material) &&
                 (material == kCrudeOil || (!IsOnItsWayTo(port) && IsWorthTheShips(m_doc, bombers, port)));
        },
        material == kCrudeOil ? std::vector<CBase*>{const_cast<CBase*>(&from)} : GetGoals(m_doc));
  }
  // So many times what a tanker takes.
  static bool HasCrudeOil(const CBase& port, int nTankers = 1) {
    constexpr int kShipload = 10000;
    return port.GetMaterialTotal(kCrudeOil) >= kShipload * nTankers;
  }
  // As many go there as there is oil for.
  CBase* FindWell(const CBase& from, const CShipArray& ships) {
    return FindPort(
        ships,
        [&](const CBase& port) { return HasCrudeOil(port, kConvoy * CountOnTheirWayTo(port) + 1) && !IsHome(port); },
        {const_cast<CBase*>(&from)});
  }
  // A main goal, else the one nearest to any of these places, that has room.
  CBase* FindPort(const CShipArray& ships, const std::function<bool(const CBase&)>& fits,
                  const std::vector<CBase*>& near) {
    const auto rank = [&](const CBase& port) { return std::pair(!IsMainGoal(m_doc, port), GetDistanceTo(near, port)); };
    CBase* pBest = nullptr;
    for (CBase* p : m_doc.GetBaseArray())
      if (p->IsJapanese() && p->m_nPortSize != kNoPort && !MayFall(m_doc, *p) && fits(*p) &&
          (!pBest || rank(*p) < rank(*pBest)) && HasAnchorage(m_doc, *p, ships))
        pBest = p;
    return pBest;
  }
};
