// An Allied island with an airfield, ground crews and oil; Japanese places and fleets around it.
#pragma once

#include "data/forces/army.h"
#include "data/forces/fix_land.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/stage.h"
#include "ships/fleet_fixture.h"

// Builds the Allied island from which the air tests start and offers helpers that add places,
// fleets and aircraft to the same doc. Distances are in km and run westwards from the island. The
// helpers set only common values, and a test changes what it needs through the reference it gets
// back.
class CAirfieldTest : public CFleetTest {
 protected:
  CAirfieldTest() {
    doc.GetWeather().m_aStates.fill(kFine);
    doc.GetSinarioHeader().m_nDate = 100;
    doc.GetSinarioHeader().m_nStartTurn = 1;
    mechanics.m_bMaintenance = true;
    table.m_aStages[0].m_Materials.SetAmount(kLightOil, 100);
  }

  // Whatever aircraft need on the ground.
  CArmy& Equip(CBase& field) {
    // Overwrites side, region, port and capacity of the field, so a test sets its own values after
    // this call.
    field.m_nSide = kSideAllies;
    field.m_nRegion = kRegionPacific1;
    field.m_nPortSize = kSmallPort;
    field.m_nAirfieldCapacity = 120;
    CArmy& army = doc.AddArmy();
    army.m_nType = CArmy::kGarrison;
    army.m_pBase = &field;
    army.m_pFixLand = &table;
    army.m_LandList.Of(&mechanics).m_nReady = 500;
    army.m_Ready.SetAmount(kLightOil, 10000);
    army.m_Ready.SetAmount(kAmmunition, 10000);
    return army;
  }
  CBase& AddBase(const char* pszName, int nKmAway, int nSide = kSideJapan) {
    CBase& place = doc.AddBase();
    place.m_strName = pszName;
    // Whole map units: what is left of the division is dropped, so a place may lie slightly nearer
    // than asked.
    place.m_ptPos = {base.m_ptPos.x - nKmAway / kKmPerMapUnit, base.m_ptPos.y};
    place.m_nSide = nSide;
    place.m_nRegion = kRegionPacific1;
    return place;
  }
  CForce& AddJapaneseFleet(int nKmAway) {
    CForce& fleet = AddForce();
    fleet.m_ptPos = {base.m_ptPos.x - nKmAway / kKmPerMapUnit, base.m_ptPos.y};
    AddShip(AddClass(kBattleship), &fleet);
    return fleet;
  }

  CAir& AddAir(const char* pszName, int nRole, int nBasing = CAir::kLandBased) {
    CAir& air = doc.AddAir();
    air.m_strName = pszName;
    air.m_nRole = nRole;
    air.m_nNationality = CAir::kUsa;
    air.m_nBasing = nBasing;
    air.m_nLaunchLevel = 40;
    air.m_nDefence = 5;
    air.m_nLightOilUse = 30;
    air.m_nEngines = 1;
    // Enough for the usual transfers; types that go farther raise it themselves.
    air.m_aSlots[CAir::kTransferSlot].m_nRange = 2000;
    return air;
  }
  CAir& AddScout(const char* pszName, int nKm, int nBasing = CAir::kLandBased) {
    CAir& air = AddAir(pszName, CAir::kReconnaissance, nBasing);
    air.m_aSlots[CAir::kReconSlot].m_nRange = nKm;
    return air;
  }
  CAir& AddBomber(const char* pszName, int nKm, int nBombing) {
    CAir& air = AddAir(pszName, CAir::kBomber);
    air.m_nBombingType = nBombing;
    air.m_aSlots[CAir::kBombSlot1] = {.m_nRange = nKm, .m_nLoadKind = CAirEquipment::kMediumBomb, .m_nLoadCount = 4};
    return air;
  }

  // The order of these members matters. Equip(base) needs mechanics, table and base, so they come
  // before garrison. It keeps only pointers to the first two, which is why the constructor can
  // still fill them in afterwards.
  CLand& mechanics = doc.AddLand();
  CFixLand& table = doc.AddFixLand();
  CBase& base = AddHome();
  CArmy& garrison = Equip(base);
  CStage m_stage;

 private:
  CBase& AddHome() {
    CBase& home = doc.AddBase();
    home.m_strName = "ﾐｯﾄﾞｳｪｰ";
    home.m_ptPos = {800, 300};
    return home;
  }
};
