/*
 * Checks how the map is divided into weather areas, how a base or force finds its weather, and
 * what patrols detect under it. Area tests use static lookups alone, while lookup and storage
 * tests fill the fixture's own m_Weather. Patrol tests change the document's weather instead,
 * because CPatrolData is handed no weather object.
 */
#include "data/world/weather.h"

#include "data/forces/force.h"
#include "doc/patrol_data.h"
#include "world_fixture.h"

namespace {

class CWeatherTest : public CWorldTest {
 protected:
  CWeather m_Weather;
};

}  // namespace

TEST(WeatherAreas, CoverTheMapOnce) {
  for (int y = 0; y < 660; y += 3)
    for (int x = 0; x < 1024; x += 3) {
      const int nArea = CWeather::GetAreaAt({x, y});
      // Looking up a point and then its rectangle must lead back to the point; a gap or a shifted
      // border fails at the printed coordinates.
      ASSERT_TRUE(CWeather::GetAreaRect(nArea).Contains({x, y})) << x << " " << y;
      ASSERT_GE(CWeather::GetZoneOfArea(nArea), 0);
    }
  EXPECT_EQ(CWeather::GetAreaRect(18), (CRect{867, 82, 1024, 164}));
  EXPECT_EQ(CWeather::GetAreaRect(70), (CRect{0, 574, 153, 660}));
  EXPECT_TRUE(CWeather::GetAreaRect(79).IsEmpty());
  // A point beyond the right edge gives area 0, not a negative index.
  EXPECT_EQ(CWeather::GetAreaAt({2000, 50}), 0);
}

TEST(WeatherAreas, SymbolsLieInTheirAreas) {
  for (int i = 0; i < CWeather::kAreaCount; ++i) {
    const CPoint main = CWeather::GetMainMapSymbolPoint(i);
    const CPoint large = CWeather::GetLargeMapSymbolPoint(i);
    if (CWeather::GetZoneOfArea(i) < 0) {
      EXPECT_EQ(main, (CPoint{-1, -1}));
      EXPECT_EQ(large, (CPoint{-1, -1}));
    } else {
      EXPECT_EQ(CWeather::GetAreaAt(main), i);
      // Large map points are five times the main map's scale, so they are divided by 5 before the
      // lookup.
      EXPECT_EQ(CWeather::GetAreaAt({large.x / 5, large.y / 5}), i);
    }
  }
}

TEST_F(CWeatherTest, OffMapBasesNameTheirArea) {
  m_Weather.m_aStates[7] = kBlizzard;
  m_Weather.m_aStates[CWeather::GetAreaAt({500, 300})] = kRain;
  CBase& onMap = AddBase("呉", {500, 300});
  CBase& offMap = AddOffMapBase("海面");
  offMap.m_nClimateZone = 7;
  CForce force;
  force.m_ptPos = {500, 300};
  EXPECT_EQ(m_Weather.GetWeatherAt(force), kRain);
  // The linked base now decides: its zone 7 picks m_aStates[7], although the force's own position
  // still lies in the rain.
  force.m_pLink = &offMap;
  EXPECT_EQ(m_Weather.GetWeatherAt(force), kBlizzard);
  force.m_pLink = &onMap;
  EXPECT_EQ(m_Weather.GetWeatherAt(force), kRain);
  offMap.m_nClimateZone = -1;
  // Zone -1 names no area, so the result is kFine instead of an array read at -1.
  EXPECT_EQ(m_Weather.GetWeatherAt(offMap), kFine);
}

TEST_F(CWeatherTest, Storage) {
  m_Weather.m_aStates[5] = kSnow;
  m_Weather.SetMud(6, true);
  m_Weather.m_nTyphoonNumber = 4;
  CWeather loaded;
  Reload(m_Weather, loaded);
  EXPECT_EQ(loaded.m_aStates, m_Weather.m_aStates);
  EXPECT_EQ(loaded.m_aMud, m_Weather.m_aMud);
  EXPECT_EQ(loaded.m_nTyphoonNumber, 4);

  const CWeather old = LoadWritten<CWeather>([](CArchive& ar) {
    PutInts(ar, {1});
    PutZeros(ar, 240);
    // After 1 + 240 values, 44 lands in the typhoon area, while the typhoon number stays 0 and
    // does not take the 3. LoadWritten also fails if bytes are left over.
    PutInts(ar, {44, 3});
  });
  EXPECT_EQ(old.m_nTyphoonArea, 44);
  EXPECT_EQ(old.m_nTyphoonNumber, 0);
}

// ---- patrol circles

TEST_F(CWeatherTest, PatrolsSeeByKindAndWeather) {
  CWeather& weather = m_Doc.GetWeather();
  CBase& base = AddBase("ﾄﾗｯｸ", {500, 300});
  CForce fleet;
  CForce submerged;
  submerged.m_bFleet = submerged.m_bSurfaced = false;
  const struct {
    int nMode, nWeather;
    bool bFleet, bSubmerged;
  } kCases[] = {
      {kNormalPatrol, kFine, true, false},
      {kNormalPatrol, kRain, false, false},
      {kAntiSubmarinePatrol, kCloudy, true, true},
      {kAntiSubmarinePatrol, kHeavyRain, false, false},
  };
  for (const auto& c : kCases) {
    base.m_nPatrolMode = c.nMode;
    base.m_nPatrolRange = 700;
    // Every area gets the same weather, so the result does not depend on where the units stand.
    weather.m_aStates.fill(c.nWeather);
    CPatrolData patrols;
    patrols.AddBase(base);
    // 20 map units make 280 km, or 14 km per unit: inside the patrol range of 700 but outside the
    // 100 km sight, so only the patrol can detect here.
    fleet.m_ptPos = submerged.m_ptPos = {520, 300};  // 280 km: beyond sight
    EXPECT_EQ(patrols.IsDetected(fleet), c.bFleet);
    EXPECT_EQ(patrols.IsDetected(submerged), c.bSubmerged);
  }
}

TEST_F(CWeatherTest, EveryUnitSeesAHundredKilometres) {
  CWeather& weather = m_Doc.GetWeather();
  CBase& base = AddBase("ﾄﾗｯｸ", {500, 300});
  CForce& scout = m_Doc.AddForce();
  scout.m_ptPos = {500, 300};
  CPatrolData patrols;
  patrols.AddBase(base);
  patrols.AddForce(scout);
  CForce fleet;
  fleet.m_ptPos = {508, 300};  // 112 km
  EXPECT_FALSE(patrols.IsDetected(fleet));
  // 7 * 14 = 98 km, just inside the limit that 8 units exceed.
  fleet.m_ptPos = {507, 300};
  EXPECT_TRUE(patrols.IsDetected(fleet));
  weather.m_aStates.fill(kFog);
  EXPECT_TRUE(patrols.IsDetected(fleet));

  // Base and scout share one position, so each must be removed before the fleet goes unseen.
  patrols.RemoveUnit(&base);
  EXPECT_EQ(patrols.GetListSize(), 1);
  EXPECT_TRUE(patrols.IsDetected(fleet)) << "the scout is still there";
  patrols.RemoveUnit(&scout);
  EXPECT_FALSE(patrols.IsDetected(fleet));
}
