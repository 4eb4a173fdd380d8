/*
 * Runs NextWeather turn by turn and holds the results against rules: what states an area can have,
 * where a typhoon may be, what fog comes from, when the north freezes and how historical scenarios
 * open. NextTurn of the fixture moves the date before the weather, so the weather belongs to the
 * new date. The check flags are shared by the whole program and are cleared after each test.
 */
#include "events/weather_change.h"

#include <set>

#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "platform/check_flags.h"
#include "world/world_fixture.h"

namespace {

class WeatherChange : public CWorldTest {
 protected:
  ~WeatherChange() override { CheckFlags.fill(0); }

  ETyphoonEvent NextTurn() {
    m_header.NextTurn();
    return NextWeather(m_Doc);
  }

  CSinarioHeader& m_header = m_Doc.GetSinarioHeader();
  CWeather& m_weather = m_Doc.GetWeather();
};

}  // namespace

// Ten years of weather: every state stays one, the typhoon stays on the map and moves as it says.
TEST_F(WeatherChange, TheTyphoonStaysOnTheMap) {
  m_header.m_nDate = m_header.m_nStartTurn = TurnOf(1946, 1, 1);
  std::set<ETyphoonEvent> seen;
  // A year has 120 turns.
  for (int i = 0; i < 1200; ++i) {
    const int nBefore = m_weather.m_nTyphoonArea;
    const ETyphoonEvent typhoon = NextTurn();
    const int nArea = m_weather.m_nTyphoonArea;
    seen.insert(typhoon);
    // The game starts in January, and its first three turns must bring no typhoon.
    if (i < 3) {
      ASSERT_EQ(typhoon, ETyphoonEvent::kNone);
    }
    if (nArea >= 0) {
      ASSERT_GE(CWeather::GetZoneOfArea(nArea), 0);
      ASSERT_EQ(m_weather.m_aStates[nArea], kTyphoon);
      // Areas are numbered from left to right, so a step to the left is one less.
      if (typhoon == ETyphoonEvent::kMovedLeft) {
        ASSERT_EQ(nArea, nBefore - 1);
      }
    }
    int nTyphoons = 0;
    for (int j = 0; j < CWeather::kAreaCount; ++j) {
      const int nState = m_weather.m_aStates[j];
      ASSERT_TRUE(nState >= 0 && nState < kWeatherCount);
      // Areas outside all zones keep fine weather.
      ASSERT_TRUE(CWeather::GetZoneOfArea(j) >= 0 || nState == kFine);
      nTyphoons += nState == kTyphoon;
    }
    ASSERT_EQ(nTyphoons, nArea >= 0 ? 1 : 0);
  }
  EXPECT_EQ(seen.size(), 7u);
}

TEST_F(WeatherChange, FogComesFromClouds) {
  m_header.m_nDate = m_header.m_nStartTurn = TurnOf(1946, 6, 1);
  for (int i = 0; i < 100; ++i) {
    // A copy, since the next turn overwrites the states.
    const auto before = m_weather.m_aStates;
    NextTurn();
    for (int j = 0; j < CWeather::kAreaCount; ++j)
      ASSERT_TRUE(m_weather.m_aStates[j] != kFog || before[j] == kCloudy || before[j] == kFog ||
                  before[j] == kThickFog);
  }
}

TEST_F(WeatherChange, WinterFreezesTheNorthAndSummerThawsIt) {
  const int nNorth = 0;  // zone 0: the northern continent
  m_header.m_nDate = TurnOf(1947, 1, 1);
  NextTurn();
  EXPECT_TRUE(m_weather.GetFrost(nNorth));
  m_header.m_nDate = TurnOf(1947, 7, 1);
  NextTurn();
  EXPECT_FALSE(m_weather.GetFrost(nNorth));
}

TEST_F(WeatherChange, HistoricalScenariosOpenWithTheirWeather) {
  const CBase& rabaul = AddBase("ﾗﾊﾞｳﾙ", {600, 400});  // the other bases of the list are missing
  // The flag asks for heavy rain everywhere, but the opening weather of the scenario goes before
  // it.
  CheckFlags[CF_WEATHER_ALL_HARD_RAIN] = 1;
  m_header.m_nDate = m_header.m_nStartTurn = TurnOf(1943, 2, 1);
  NextWeather(m_Doc);
  EXPECT_EQ(m_weather.GetWeatherAt(rabaul), kFine);

  m_header.m_nDate = m_header.m_nStartTurn = TurnOf(1941, 12, 8);
  const int kHawaii[] = {kFine, kHeavyRain, kHeavyRain, kCloudy, kRain, kHeavyRain};
  for (int nState : kHawaii) {
    // Called before the date moves, so the first state is that of the opening turn itself.
    NextWeather(m_Doc);
    EXPECT_EQ(m_weather.m_aStates[38], nState);
    m_header.NextTurn();
  }
  // Once the six listed turns are over a flag decides again, and this one wins over the rain that
  // is still set.
  CheckFlags[CF_WEATHER_ALL_FINE] = 1;
  NextWeather(m_Doc);
  EXPECT_EQ(m_weather.m_aStates[38], kFine);
}
