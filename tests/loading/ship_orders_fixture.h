// A port with materials, land units and aircraft, and classes of ships that can load some of them.
#pragma once

#include "data/forces/air.h"
#include "data/forces/land.h"
#include "data/world/sinario_header.h"
#include "orders/loading/ship_orders.h"
#include "ships/fleet_fixture.h"

class ShipOrders : public CFleetTest {
 protected:
  // Ship classes and unit types already exist here, as they are added by the initializers of the
  // members below.
  ShipOrders() {
    port.m_strName = "呉";
    port.m_nLandArea = kLargeArea;
    // Each material gets a different amount, 1000, 2000 and so on, so that a mix-up shows.
    for (int i = 0; i < kMaterialCount; ++i) port.m_StockNotMoved.SetAmount(i, 1000 * (i + 1));
    fighter.m_nRole = CAir::kFighter;
    flyingBoat.m_nBasing = CAir::kFloatPlane;
    infantry.m_nKind = CLand::kTroops;
    infantry.m_nSeaCost = 10;
    rear.m_nKind = CLand::kRear;
    rear.m_nSeaCost = 1;
    // 50 are ready and 20 have acted; the latter can't be loaded this turn.
    port.m_LandList.Of(&infantry) = {{&infantry, 50, 20}};
    port.m_LandList.Of(&rear) = {{&rear, 9000, 0}};
    port.m_AirList.Of(&fighter).m_nReady = 60;
    port.m_AirList.Of(&flyingBoat).m_nReady = 12;
    doc.GetSinarioHeader().m_nMidgetSubStock = 10;

    merchant.m_nCargo = 500;
    merchant.m_bCargo = merchant.m_bFuelCargo = true;
    landingShip.m_nCargo = 300;
    // May unload even when it has moved, which the merchant may not.
    landingShip.m_bCargo = landingShip.m_bUnloadAfterMove = true;
    carrier.m_nAircraft = 40;
    carrier.m_bCarrierAircraft = true;
    // Weapon slot 1 with 3 salvos; laying them adds 20 mines to a port.
    mineLayer.m_aWeapons[1] = {kMineLayer, 2, 3};
    submarine.m_nMidgetSubmarines = 1;
  }

  // pLand is needed for land units and stays null for materials.
  static CCarryList Cargo(int nKind, int n, CLand* pLand = nullptr) {
    CCarryList cargo;
    cargo.Add(nKind, n, pLand);
    return cargo;
  }
  // Fighters that are ready, none used.
  CAirList Fighters(int n) {
    CAirList airs;
    airs.Of(&fighter).m_nReady = n;
    return airs;
  }

  // Added first, so it is base 0 for tests that remove it.
  CBase& port = doc.AddBase();
  CAir& fighter = doc.AddAir();
  CAir& flyingBoat = doc.AddAir();
  CLand& infantry = doc.AddLand();
  CLand& rear = doc.AddLand();
  CClass& merchant = AddClass(kTransport);
  CClass& landingShip = AddClass(kLargeTransport);
  CClass& carrier = AddClass(kFleetCarrier);
  CClass& mineLayer = AddClass(kSmallMinelayer);
  CClass& submarine = AddClass(kSubmarine);
};
