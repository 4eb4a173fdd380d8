// What the sides find, how many rise, and how well they hit, before a battle begins.
#include "combat/air/interception.h"
#include "combat/naval/fire_list.h"
#include "combat/naval/harbour_attack.h"
#include "combat/naval/submarine_rules.h"
#include "data/forces/air.h"
#include "data/forces/air_force.h"
#include "data/forces/air_list.h"
#include "data/forces/air_organize.h"
#include "data/forces/army_array.h"
#include "data/forces/ship.h"
#include "data/forces/technology.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "fixtures/dice.h"
#include "ships/fleet_fixture.h"

class Ratings : public CFleetTest {
 protected:
  CAir& AddFighter(int nPoints, int nBasing = CAir::kLandBased) {
    CAir& air = doc.AddAir();
    air.m_nNationality = CAir::kUsa;
    air.m_nRole = CAir::kFighter;
    air.m_nBasing = nBasing;
    air.m_nEngines = 1;
    air.m_nLightOilUse = 5;
    air.m_nRequiredPoints = nPoints;
    air.m_aSlots[CAir::kInterceptSlot].m_nRange = 100;
    return air;
  }
};

TEST_F(Ratings, SubmarinesAreFoundByDepthChargeShips) {
  CClass& destroyers = AddClass(kDestroyer);
  destroyers.m_aWeapons[1] = {kDepthCharge, 2, 5};
  CClass& tankers = AddClass(kTanker);
  CForce& boats = AddForce(nullptr, kSideAllies);
  boats.m_bFleet = false;
  CClass& submarines = AddClass(kSubmarine);
  submarines.m_nNoise = 2;
  AddShip(submarines, &boats);
  struct {
    int nHunters, nOthers, nWeather;
    bool bPatrol;
    int nAttack, nEscape;
  } const kCases[] = {
      {0, 2, kFine, false, 5, 2},   {1, 3, kFine, false, 25, 8},  {2, 3, kFine, false, 30, 9},
      {3, 2, kFine, false, 35, 11}, {4, 2, kFine, false, 40, 12}, {4, 2, kRain, true, 72, 22},
  };
  doc.GetSinarioHeader().m_aSettings[kSetSubmarineEvasion] = 1;
  for (const auto& c : kCases) {
    CForce& fleet = AddForce();
    for (int i = 0; i < c.nHunters; ++i) AddShip(destroyers, &fleet);
    for (int i = 0; i < c.nOthers; ++i) AddShip(tankers, &fleet);
    const CSubmarineDetection rates = CalcSubmarineDetectionRates(doc, fleet, boats, c.nWeather, c.bPatrol);
    EXPECT_EQ(rates.nAttack, c.nAttack) << c.nHunters << " and " << c.nOthers;
    EXPECT_EQ(rates.nEscape, c.nEscape) << c.nHunters << " and " << c.nOthers;
  }
  for (int i = 0; i < 50; ++i) EXPECT_EQ(JudgeSubmarineBattle(kSubmarinesEvade, {.nEscape = 0}), kNoBattle);
  for (int i = 0; i < 50; ++i) EXPECT_EQ(JudgeSubmarineBattle(kSubmarinesAttack, {.nAttack = 100}), kOpenBattle);
}

TEST_F(Ratings, TorpedoesInPort) {
  CBase& port = doc.AddBase();
  port.m_ptPos = {500, 300};
  doc.GetSinarioHeader().m_aSettings[kSetSubmarineTorpedoHit] = 1;  // 8 percent
  const CShip& destroyer = AddShip(AddClass(kDestroyer));
  doc.GetWeather().SetAllClear();
  EXPECT_EQ(GetPortTorpedoHitRate(doc, port, nullptr), 11);
  std::string strText;
  EXPECT_EQ(GetPortTorpedoHitRate(doc, port, &destroyer, &strText), 8);
  EXPECT_EQ(strText, "\r\n魚雷基本命中率:8%\r\n速力修正 1.4倍\r\nサイズ修正 0.7倍\r\n最終命中率 8%");
  doc.GetWeather().m_aStates.fill(kRain);
  EXPECT_EQ(GetPortTorpedoHitRate(doc, port, nullptr), 7);
  port.m_bOffMap = true;
  EXPECT_EQ(GetPortTorpedoHitRate(doc, port, nullptr), 11);
}

TEST_F(Ratings, ABaseSendsItsNewestFightersWithinRaidAndFuel) {
  CBase& base = doc.AddBase();
  base.m_nSide = kSideAllies;
  base.m_nAirfieldCapacity = 100;
  CArmy& army = doc.AddArmy();
  army.m_nType = CArmy::kUnattached;
  army.m_pBase = &base;
  army.m_Ready.SetAmount(kLightOil, 1000);
  CAir &old = AddFighter(10), &modern = AddFighter(50), &carrier = AddFighter(90, CAir::kCarrierBased);
  CAirList list;
  for (CAir* p : {&old, &modern, &carrier}) list.Of(p).m_nReady = 20;
  const auto rise = [&](int nLevel) {
    CAirOrganize organize;
    organize.AddInterceptEntries(list);
    return MakeBaseInterceptUnit(doc, base, organize, {.nRaiders = 30, .nLevel = nLevel});
  };
  const auto pSome = rise(8);  // as many as come
  ASSERT_TRUE(pSome);
  EXPECT_EQ(pSome->m_aSlots[0].m_pType, &modern);
  EXPECT_EQ(pSome->m_aSlots[0].m_nCount, 20);
  EXPECT_EQ(pSome->m_aSlots[1].m_pType, &old);
  EXPECT_EQ(pSome->m_aSlots[1].m_nCount, 10);
  EXPECT_EQ(rise(12)->GetAircraftCount(), 60) << "without a limit the carrier fighters rise, too";
  army.m_Ready.SetAmount(kLightOil, 12);  // for 24
  EXPECT_EQ(rise(12)->GetAircraftCount(), 24);
  EXPECT_FALSE(rise(0));
}

TEST_F(Ratings, AFleetPatrolsWithEightOrNone) {
  CClass& cruisers = AddClass(kDestroyer);
  cruisers.m_nAirfield = 10;
  cruisers.m_nAircraft = 4;
  CForce& fleet = AddForce(nullptr, kSideAllies);
  CAir& floatPlane = AddFighter(0, CAir::kShipFloatPlane);
  floatPlane.m_nRole = CAir::kReconnaissance;
  CAirList list;
  list.Of(&floatPlane).m_nReady = 4;
  CShipArray ships;
  CAirOrganizeArray organize;
  const auto addShip = [&] {
    ships.Add(&AddShip(cruisers, &fleet));
    organize.AddNew().AddReconEntries(list);
  };
  addShip();
  EXPECT_FALSE(MakeFleetPatrolUnit(fleet, organize, ships, false));
  organize.ClearAssigned();
  addShip();
  const auto pUnit = MakeFleetPatrolUnit(fleet, organize, ships, true);
  ASSERT_TRUE(pUnit);
  EXPECT_EQ(pUnit->GetAircraftCount(), 8);
  EXPECT_EQ(pUnit->m_nPatrolKind, 0);
}

TEST_F(Ratings, InterceptionByWeatherAndWarning) {
  CBase& base = doc.AddBase();
  base.m_ptPos = {500, 300};
  base.m_nPatrolRange = 300;
  CAirForce raid;
  raid.m_pTarget = &base;
  const auto range = [&] {
    int nLeast = 99, nMost = 0;
    for (int i = 0; i < 300; ++i) {
      const int n = GetInterceptLevel(doc, base, raid);
      nLeast = std::min(nLeast, n);
      nMost = std::max(nMost, n);
    }
    return std::pair(nLeast, nMost);
  };
  doc.GetWeather().SetAllClear();
  EXPECT_EQ(range(), std::pair(3, 10));
  doc.GetWeather().m_aStates.fill(kRain);
  EXPECT_EQ(range(), std::pair(2, 9));
  base.m_nPatrolRange = 0;
  EXPECT_EQ(range(), std::pair(1, 8));
}
