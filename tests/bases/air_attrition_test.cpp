/*
 * Checks how many aircraft wear out in a turn, from which holders they are taken and where their
 * material goes. The fixture sets up one bomber type with its engine and a ship class; tests place
 * aircraft at bases, on ships or in the national stock and call WearAircraft. Its result is then
 * compared with what the holders have left.
 */
#include "phases/air_attrition.h"

#include "data/forces/engine.h"
#include "data/forces/ship.h"
#include "data/world/sinario_header.h"
#include "world/world_fixture.h"

class AirAttrition : public CWorldTest {
 protected:
  AirAttrition() {
    engine.m_nState = kEngineInProduction;
    engine.m_nCompletion = 100;
    engine.m_nIron = 20;
    type.m_strName = "一式陸攻";
    type.m_nBasing = CAir::kLandBased;
    type.m_pEngine = &engine;
    type.m_nEngines = 2;
    type.m_nIron = 50;
    type.m_nAluminium = 30;
    type.m_nFailureRate = 50;  // 2 percent of them in a turn
    shipClass.m_nAircraft = 900;
  }
  // Without a place the ship is at none, which the tests use for a ship at home. The class must be
  // set before InitFromClass.
  CShip& AddShip(CBasePoint* pPlace = nullptr) {
    CShip& ship = m_Doc.AddShip();
    ship.m_pClass = &shipClass;
    ship.m_pLocation = pPlace;
    ship.InitFromClass();
    return ship;
  }

  CEngine& engine = m_Doc.AddEngine();
  CAir& type = m_Doc.AddAir();
  CClass& shipClass = m_Doc.AddClass();
};

TEST_F(AirAttrition, WhatIsLeftGoesWhereSuppliesComeFrom) {
  CBase& base = AddBase("ﾗﾊﾞｳﾙ");
  // Refills the base to 500, so both runs lose 2 percent, which is 10.
  const auto wear = [&] {
    base.m_AirList.Of(&type).m_nReady = 500;
    const CWornAircraft worn = WearAircraft(m_Doc);
    EXPECT_EQ(base.m_AirList[0].m_nReady, 490);
    EXPECT_EQ(worn.japanese[0].m_nReady, 10);
  };
  wear();
  // Away from the homeland all is melted: ten aircraft, each with two engines of 20 iron and a
  // body of 50, give a tenth, 90. The aluminium is 10 * 30 / 10 = 30.
  EXPECT_EQ(base.m_StockMoved.GetIronAmount(), 10 * (2 * 20 + 50) / 10);
  EXPECT_EQ(base.m_StockMoved.GetAmount(kAluminium), 30);
  EXPECT_EQ(engine.m_nStock, 0);
  // Under this name the same base gives to the national stocks. The 20 engines are kept whole, so
  // the iron is that of the bodies alone, 10 * 50 / 10 = 50.
  base.m_strName = "東京";
  wear();
  EXPECT_EQ(engine.m_nStock, 20);
  EXPECT_EQ(m_Doc.GetSinarioHeader().m_Stockpile.GetIronAmount(), 50);
}

TEST_F(AirAttrition, EachHolderIsNamed) {
  CBase& missionArea = AddOffMapBase("任務海域");
  // A ship in a mission area loses nothing, so of the two ships with 500 aircraft only the one at
  // home drops to 490.
  missionArea.m_nBaseType = kMissionArea;
  CShip &away = AddShip(&missionArea), &home = AddShip();
  for (CShip* p : {&away, &home}) {
    CAirEntry& entry = p->m_pAirList->Of(&type);
    entry.m_nReady = 498;
    entry.m_nUsed = 2;
  }
  AddBase("ﾗﾊﾞｳﾙ").m_AirList.Of(&type).m_nReady = 100;
  type.m_nStock = 300;
  const CWornAircraft worn = WearAircraft(m_Doc);
  EXPECT_EQ(away.GetAircraftAboard(), 500);
  EXPECT_EQ(home.GetAircraftAboard(), 490);
  EXPECT_EQ((*home.m_pAirList)[0].m_nUsed, 0) << "used ones first";
  EXPECT_EQ(type.m_nStock, 294);
  // The base, the ship at home and the national stock, which lose 2, 10 and 6.
  ASSERT_EQ(worn.aHolders.size(), 3u);
  const std::string strText = worn.FormatByHolder();
  EXPECT_TRUE(strText.starts_with("-----ﾗﾊﾞｳﾙ-----\r\n一式陸攻       ×   2\r\n-----")) << strText;
  EXPECT_TRUE(strText.ends_with("\r\n-----国家備蓄-----\r\n一式陸攻       ×   6")) << strText;
}

TEST_F(AirAttrition, ManyPlacesLoseNoMoreThanOne) {
  CAir& sound = m_Doc.AddAir();  // without an engine nothing fails
  // Twenty aircraft in one place would lose 0.4 of one. Rounding that up in each of the 100 places
  // would cost 100, but the whole 2000 may lose no more than 40.
  for (int i = 0; i < 100; ++i) {
    CAirList& list = AddBase("基地").m_AirList;
    list.Of(&type).m_nReady = list.Of(&sound).m_nReady = 20;
  }
  for (int i = 0; i < 20; ++i) {
    int nAircraft = 0;
    for (const CBase* p : m_Doc.GetBaseArray())
      nAircraft += p->m_AirList.SumIf(kBoth, [&](const CAir& air) { return &air == &type; });
    const CWornAircraft worn = WearAircraft(m_Doc);
    // A single entry means that the type without an engine isn't among the losses.
    ASSERT_EQ(worn.japanese.GetListSize(), 1);
    EXPECT_GT(worn.japanese[0].m_nReady, 0);
    EXPECT_LE(worn.japanese[0].m_nReady, (nAircraft + 49) / 50);
  }
}
