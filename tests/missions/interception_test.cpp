// Who rises against a raid, and who patrols for the Allies.
#include "orders/air/interception.h"

#include "data/forces/army_array.h"
#include "data/world/weather.h"
#include "orders/air/allied_patrols.h"
#include "ships/fleet_fixture.h"

// Checks who answers an air raid, how an Allied fleet's patrol is put together, how weather and
// warning shift the intercept level, and which friendly points lie near a fleet. Each test builds
// its own small world of bases, fleets and aircraft types, sets counts, fuel and positions, and
// then calls the function under test on it. Later expectations in a test build on what the earlier
// steps have changed.
class Interception : public CFleetTest {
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

TEST_F(Interception, ABaseSendsItsNewestFightersWithinRaidAndFuel) {
  CBase& base = doc.AddBase();
  base.m_nSide = kSideAllies;
  base.m_nAirfieldCapacity = 100;
  CArmy& army = doc.AddArmy();
  army.m_nType = CArmy::kUnattached;
  army.m_pBase = &base;
  army.m_Ready.SetAmount(kLightOil, 1000);
  CAir &old = AddFighter(10), &modern = AddFighter(50), &carrier = AddFighter(90, CAir::kCarrierBased);
  for (CAir* p : {&old, &modern, &carrier}) base.m_AirList.Of(p).m_nReady = 20;
  const auto rise = [&](int nLevel) {
    return ChooseInterceptors(doc, base, {.nMission = kInterceptLow, .nLevel = nLevel, .nRaiders = 30}).pUnit;
  };
  const auto pSome = rise(8);  // as many as come
  ASSERT_TRUE(pSome);
  // Thirty raiders call for thirty fighters at this level: all 20 of the type with 50 points, then
  // only 10 of the 20 with 10 points.
  EXPECT_EQ(pSome->m_aSlots[0].m_pType, &modern);
  EXPECT_EQ(pSome->m_aSlots[0].m_nCount, 20);
  EXPECT_EQ(pSome->m_aSlots[1].m_pType, &old);
  EXPECT_EQ(pSome->m_aSlots[1].m_nCount, 10);
  EXPECT_EQ(rise(12)->GetAircraftCount(), 60) << "without a limit the carrier fighters rise, too";
  // Sixty are ready, but 12 light oil lifts only 24, so fuel limits the unit even where the level
  // sets no limit.
  army.m_Ready.SetAmount(kLightOil, 12);  // for 24
  EXPECT_EQ(rise(12)->GetAircraftCount(), 24);
  EXPECT_FALSE(rise(0));
  base.m_nAirfieldCapacity = 39;
  EXPECT_FALSE(rise(12));
}

TEST_F(Interception, AFleetPatrolsWithEightOrNone) {
  CClass& cruisers = AddClass(kDestroyer);
  cruisers.m_nAirfield = 10;
  cruisers.m_nAircraft = 4;
  CForce& fleet = AddForce(nullptr, kSideAllies);
  CAir& floatPlane = AddFighter(0, CAir::kShipFloatPlane);
  floatPlane.m_nRole = CAir::kReconnaissance;
  // Every call adds another ship with four float planes to the same fleet. The first call
  // therefore finds 4 and forms no patrol, the second finds 8 and does.
  const auto patrol = [&](bool bAntiSubmarine) {
    AddShip(cruisers, &fleet).m_pAirList->Of(&floatPlane).m_nReady = 4;
    CAirOrganizeArray groups;
    groups.AddShips(fleet.GetShips(), &CAirOrganize::AddReconEntries);
    return MakeFleetPatrolUnit(fleet, groups, bAntiSubmarine);
  };
  EXPECT_FALSE(patrol(false));
  const auto pUnit = patrol(true);
  ASSERT_TRUE(pUnit);
  EXPECT_EQ(pUnit->GetAircraftCount(), 8);
  EXPECT_EQ(pUnit->m_nPatrolKind, 0);
}

TEST_F(Interception, InterceptionByWeatherAndWarning) {
  CBase& base = doc.AddBase();
  base.m_ptPos = {500, 300};
  base.m_nPatrolRange = 300;
  CAirForce raid;
  raid.m_pTarget = &base;
  // The level is drawn at random, so 300 draws are reduced to the lowest and highest.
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
  // The rain stays: each change lowers both ends by one, from 3-10 to 2-9 to 1-8.
  base.m_nPatrolRange = 0;
  EXPECT_EQ(range(), std::pair(1, 8));
}

TEST_F(Interception, HelpComesFromTheNeighbourhood) {
  CForce& target = AddForce();
  CBase &near = doc.AddBase(), &far = doc.AddBase(), &enemy = doc.AddBase();
  // From 500,300 this is 6 across and 8 down, a distance of 10; the next base, at 11, is left out.
  near.m_ptPos = {506, 308};
  far.m_ptPos = {511, 300};
  enemy.m_ptPos = {501, 300};
  enemy.m_nSide = kSideAllies;
  AddForce(&near);  // in port
  const std::vector<CPointNear> found = FindFriendlyPointsNear(doc, target);
  ASSERT_EQ(found.size(), 2u);
  EXPECT_EQ(found[0].pPoint, &near);
  EXPECT_EQ(found[0].nDistance, 10);
  EXPECT_EQ(found[1].pPoint, &target);
}
