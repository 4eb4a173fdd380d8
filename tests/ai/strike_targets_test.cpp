/*
 * Checks that the target of a strike comes from the bases linked to the centre as its sectors,
 * that it must have military value and weather in which carriers can launch, and that between two
 * candidates the draw favours the nearer.
 */
#include "ai/offensive_targets.h"
#include "data/world/weather.h"
#include "world/world_fixture.h"

using StrikeTargets = CWorldTest;

TEST_F(StrikeTargets, AreChosenNearby) {
  CBase& centre = AddBase("ﾗﾊﾞｳﾙ", {500, 300}, kSideAllies);
  CBase& near = AddBase("近", {510, 300});
  CBase& far = AddBase("遠", {600, 300});
  CBase& poor = AddBase("空", {501, 300});
  for (CBase* p : {&near, &far}) {
    p->m_nAirfieldCapacity = 100;
    p->m_AirList.Of(&m_Doc.AddAir()).m_nReady = 60;
  }
  EXPECT_EQ(ChooseStrikeTarget(m_Doc, centre, false, 100), nullptr);
  centre.AddFirstClassSectorBase(&far);
  centre.AddFirstClassSectorBase(&poor);
  EXPECT_EQ(ChooseStrikeTarget(m_Doc, centre, false, 100), &far);
  CWeather& weather = m_Doc.GetWeather();
  weather.m_aStates.fill(kStrongWind);  // no carrier could launch there
  EXPECT_EQ(ChooseStrikeTarget(m_Doc, centre, false, 100), nullptr);
  weather.m_aStates.fill(kCloudy);
  centre.AddSecondClassSectorBase(&near);
  int nNear = 0;
  // Three draws in four go to the near base, 300 of 400. Chance scatters this by about nine, so 40
  // leaves ample room.
  for (int i = 0; i < 400; ++i) nNear += ChooseStrikeTarget(m_Doc, centre, false, 100) == &near;
  EXPECT_NEAR(nNear, 300, 40);
  EXPECT_FALSE(HasMilitaryValue(poor));
}
