// What the sides find, and how well they hit, before a battle begins.
#include "combat/naval/fire_list.h"
#include "combat/naval/harbour_attack.h"
#include "combat/naval/submarine_detection.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "ships/fleet_fixture.h"

class Ratings : public CFleetTest {};

// The expected rates follow from the destroyers: in fine weather one of them gives an attack rate
// of 25 and each further one adds 5, while the changing number of tankers leaves no trace. nEscape
// is 30 percent of nAttack, rounded: 35 gives 10.5, so 11.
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
  // Judging may depend on chance, so both ends of the range are tried fifty times: a rate of 0
  // must not bring a single battle, and one of 100 must not miss one.
  for (int i = 0; i < 50; ++i) EXPECT_EQ(JudgeSubmarineBattle(kSubmarinesEvade, {.nEscape = 0}), kNoBattle);
  for (int i = 0; i < 50; ++i) EXPECT_EQ(JudgeSubmarineBattle(kSubmarinesAttack, {.nAttack = 100}), kOpenBattle);
}

TEST_F(Ratings, TorpedoesInPort) {
  CBase& port = doc.AddBase();
  port.m_ptPos = {500, 300};
  doc.GetSinarioHeader().m_aSettings[kSetSubmarineTorpedoHit] = 1;  // 8 percent
  const CShip& destroyer = AddShip(AddClass(kDestroyer));
  doc.GetWeather().SetAllClear();
  // Without a ship the size factor stays out: 8 percent times 1.4 is 11.2, so 11. The destroyer
  // below adds the factor 0.7, which makes 7.84, rounded to 8.
  EXPECT_EQ(GetPortTorpedoHitRate(doc, port, nullptr), 11);
  std::string strText;
  EXPECT_EQ(GetPortTorpedoHitRate(doc, port, &destroyer, &strText), 8);
  EXPECT_EQ(strText, "\r\n魚雷基本命中率:8%\r\n速力修正 1.4倍\r\nサイズ修正 0.7倍\r\n最終命中率 8%");
  doc.GetWeather().m_aStates.fill(kRain);
  EXPECT_EQ(GetPortTorpedoHitRate(doc, port, nullptr), 7);
  // Off the map the weather no longer counts: it still rains, yet the rate is back at 11.
  port.m_bOffMap = true;
  EXPECT_EQ(GetPortTorpedoHitRate(doc, port, nullptr), 11);
}
