#include "data/world/weather.h"

#include <set>

#include "data/forces/force.h"
#include "data/world/patrol_data.h"
#include "data/world/sinario_header.h"
#include "platform/check_flags.h"
#include "world_fixture.h"

namespace {

constexpr CWeather::CAreaMask kNoMask{};

class CWeatherTest : public CWorldTest {
 protected:
  ~CWeatherTest() override { CheckFlags.fill(0); }

  void NextTurn() {
    m_Header.NextTurn();
    m_Weather.NextTurn(m_Header, kNoMask);
  }

  CSinarioHeader m_Header;
  CWeather m_Weather;
};

}  // namespace

TEST(WeatherAreas, CoverTheMapOnce) {
  for (int y = 0; y < 660; y += 3)
    for (int x = 0; x < 1024; x += 3) {
      const int nArea = CWeather::GetAreaAt({x, y});
      ASSERT_TRUE(CWeather::GetAreaRect(nArea).Contains({x, y})) << x << " " << y;
      ASSERT_GE(CWeather::GetZoneOfArea(nArea), 0);
    }
  EXPECT_EQ(CWeather::GetAreaRect(18), (CRect{867, 82, 1024, 164}));
  EXPECT_EQ(CWeather::GetAreaRect(70), (CRect{0, 574, 153, 660}));
  EXPECT_TRUE(CWeather::GetAreaRect(79).IsEmpty());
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
  force.m_pLink = &offMap;
  EXPECT_EQ(m_Weather.GetWeatherAt(force), kBlizzard);
  force.m_pLink = &onMap;
  EXPECT_EQ(m_Weather.GetWeatherAt(force), kRain);
  offMap.m_nClimateZone = -1;
  EXPECT_EQ(m_Weather.GetWeatherAt(offMap), kFine);
}

// Ten years of weather: every state stays one, the typhoon stays on the map and moves as it says.
TEST_F(CWeatherTest, TheTyphoonStaysOnTheMap) {
  m_Header.m_nDate = m_Header.m_nStartTurn = TurnOf(1946, 1, 1);
  std::set<ETyphoonEvent> seen;
  for (int i = 0; i < 1200; ++i) {
    const int nBefore = m_Weather.m_nTyphoonArea;
    NextTurn();
    const int nArea = m_Weather.m_nTyphoonArea;
    seen.insert(m_Weather.m_TyphoonEvent);
    if (i < 3) {
      ASSERT_EQ(m_Weather.m_TyphoonEvent, ETyphoonEvent::kNone);
    }
    if (nArea >= 0) {
      ASSERT_GE(CWeather::GetZoneOfArea(nArea), 0);
      ASSERT_EQ(m_Weather.m_aStates[nArea], kTyphoon);
      if (m_Weather.m_TyphoonEvent == ETyphoonEvent::kMovedLeft) {
        ASSERT_EQ(nArea, nBefore - 1);
      }
    }
    int nTyphoons = 0;
    for (int j = 0; j < CWeather::kAreaCount; ++j) {
      const int nState = m_Weather.m_aStates[j];
      ASSERT_TRUE(nState >= 0 && nState < kWeatherCount);
      ASSERT_TRUE(CWeather::GetZoneOfArea(j) >= 0 || nState == kFine);
      nTyphoons += nState == kTyphoon;
    }
    ASSERT_EQ(nTyphoons, nArea >= 0 ? 1 : 0);
  }
  EXPECT_EQ(seen.size(), 7u);
}

TEST_F(CWeatherTest, FogComesFromClouds) {
  m_Header.m_nDate = m_Header.m_nStartTurn = TurnOf(1946, 6, 1);
  for (int i = 0; i < 100; ++i) {
    const auto before = m_Weather.m_aStates;
    NextTurn();
    for (int j = 0; j < CWeather::kAreaCount; ++j)
      ASSERT_TRUE(m_Weather.m_aStates[j] != kFog || before[j] == kCloudy || before[j] == kFog ||
                  before[j] == kThickFog);
  }
}

TEST_F(CWeatherTest, WinterFreezesTheNorthAndSummerThawsIt) {
  const int nNorth = 0;  // zone 0: the northern continent
  m_Header.m_nDate = TurnOf(1947, 1, 1);
  NextTurn();
  EXPECT_TRUE(m_Weather.GetFrost(nNorth));
  m_Header.m_nDate = TurnOf(1947, 7, 1);
  NextTurn();
  EXPECT_FALSE(m_Weather.GetFrost(nNorth));
}

TEST_F(CWeatherTest, HistoricalScenariosOpenWithTheirWeather) {
  const CBase& rabaul = AddBase("ﾗﾊﾞｳﾙ", {600, 400});  // the other bases of the list are missing
  CheckFlags[CF_WEATHER_ALL_HARD_RAIN] = 1;
  m_Header.m_nDate = m_Header.m_nStartTurn = TurnOf(1943, 2, 1);
  m_Weather.NextTurn(m_Header, kNoMask);
  EXPECT_EQ(m_Weather.GetWeatherAt(rabaul), kFine);

  m_Header.m_nDate = m_Header.m_nStartTurn = TurnOf(1941, 12, 8);
  const int kHawaii[] = {kFine, kHeavyRain, kHeavyRain, kCloudy, kRain, kHeavyRain};
  for (int nState : kHawaii) {
    m_Weather.NextTurn(m_Header, kNoMask);
    EXPECT_EQ(m_Weather.m_aStates[38], nState);
    m_Header.NextTurn();
  }
  CheckFlags[CF_WEATHER_ALL_FINE] = 1;
  m_Weather.NextTurn(m_Header, kNoMask);
  EXPECT_EQ(m_Weather.m_aStates[38], kFine);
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
    weather.m_aStates.fill(c.nWeather);
    CPatrolData patrols;
    patrols.AddBase(base);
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
  fleet.m_ptPos = {507, 300};
  EXPECT_TRUE(patrols.IsDetected(fleet));
  weather.m_aStates.fill(kFog);
  EXPECT_TRUE(patrols.IsDetected(fleet));

  patrols.RemoveUnit(&base);
  EXPECT_EQ(patrols.GetListSize(), 1);
  patrols.RemoveUnit(&scout);
  EXPECT_FALSE(patrols.IsDetected(fleet));
}
