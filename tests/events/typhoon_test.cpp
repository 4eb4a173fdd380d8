// A typhoon over a base damages what stands there.
#include "events/typhoon.h"

#include "data/world/weather.h"
#include "ships/fleet_fixture.h"

// All three bases share one position, so a single typhoon area covers them. The Allied one has the
// same civil level as the city and must keep it.
TEST_F(CFleetTest, ATyphoonDamagesTheBasesBelowIt) {
  CWeather& weather = doc.GetWeather();
  CBase& mine = doc.AddBase();
  mine.m_ptPos = {500, 300};
  mine.m_nResourceKind = kIronOre;
  mine.m_nMiningAmount = 1000;
  CBase& city = doc.AddBase();
  city.m_ptPos = mine.m_ptPos;
  city.m_nCivilLevel = 50;
  CBase& allied = doc.AddBase();
  allied.m_ptPos = mine.m_ptPos;
  allied.m_nSide = kSideAllies;
  allied.m_nCivilLevel = 50;
  EXPECT_EQ(StrikeTyphoonBases(doc), "") << "there is none";

  weather.m_nTyphoonArea = CWeather::GetAreaAt(mine.m_ptPos);
  std::string strDamage;
  // One strike need not hit everything, so twenty are added up. The mine must lose something, yet
  // keep more than half of its output.
  for (int i = 0; i < 20; ++i) strDamage += StrikeTyphoonBases(doc);
  EXPECT_NE(strDamage.find("鉄鉱石採掘に被害発生"), std::string::npos) << strDamage;
  EXPECT_LT(mine.m_nMiningAmount, 1000);
  EXPECT_GT(mine.m_nMiningAmount, 500);
  EXPECT_LT(city.m_nCivilLevel, 50);
  EXPECT_EQ(allied.m_nCivilLevel, 50);
}
