/*
 * Runs the whole maintenance phase on small worlds and checks what it leaves behind: units made
 * ready, ships supplied in port and aircraft worn out. Each test sets up bases, armies, forces or
 * ships, calls RunMaintenancePhase once and reads the results from the same objects. What the
 * phase tells the player is caught by an answerer and gathered in m_aTold.
 */
#include "phases/maintenance.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "data/forces/army_array.h"
#include "data/forces/engine.h"
#include "data/forces/force.h"
#include "data/forces/ship.h"
#include "data/world/sinario_header.h"
#include "ui/question.h"
#include "world/world_fixture.h"

namespace {

using testing::HasSubstr;

class CMaintenanceTest : public CWorldTest {
 protected:
  CMaintenanceTest() {
    // Picks the second button when it offers details, so the phase goes on to tell them, and the
    // first button otherwise.
    SetAnswerer([this](const CQuestion& question) {
      m_aTold.push_back(question.strText);
      return question.strSecond == "詳細" ? 2 : 1;
    });
    m_Zero.m_strName = "零戦";
    m_Zero.m_nMaintenancePoints = 2;
    m_Mechanics.m_bMaintenance = true;
    // Wear is off by default here, so the amounts in the first two tests are exact. The last test
    // turns it on.
    m_Header.m_aSettings[kSetAircraftAttrition] = 0;
  }
  // The answerer holds a pointer to this fixture and must not outlive it.
  ~CMaintenanceTest() override { SetAnswerer({}); }

  CAir& m_Zero = m_Doc.AddAir();
  CLand& m_Mechanics = m_Doc.AddLand();
  CSinarioHeader& m_Header = m_Doc.GetSinarioHeader();
  std::vector<std::string> m_aTold;
};

TEST_F(CMaintenanceTest, MakesReadyWhatHasActed) {
  CBase& rabaul = AddBase("ﾗﾊﾞｳﾙ");
  CBase& hawaii = AddBase("ﾊﾜｲ", {900, 300}, kSideAllies);
  CBase& macao = AddBase("ﾏｶｵ", {300, 300}, kSideNeutral);
  for (CBase* p : {&rabaul, &hawaii, &macao}) p->m_AirList.Of(&m_Zero).m_nUsed = 50;
  rabaul.m_LandList.Of(&m_Mechanics).m_nUsed = 2;
  rabaul.m_LandList.Of(&m_Mechanics).m_nReady = 5;
  rabaul.m_StockMoved.SetAmount(kIron, 70);
  CArmy& garrison = m_Doc.AddArmy();
  garrison.m_pBase = &hawaii;
  garrison.m_LandList.Of(&m_Mechanics).m_nUsed = 3;
  CForce& atSea = m_Doc.AddForce();
  atSea.m_nMorale = 2;

  RunMaintenancePhase(m_Doc);
  // Five ready mechanics at 6 points each give 30, and an aircraft takes 2, so 15 of the 50 become
  // ready. The two mechanics that had acted join only afterwards, which makes 7.
  const int nServiced = 6 * 5 / 2;  // by the mechanics that have not acted themselves
  EXPECT_EQ(rabaul.m_AirList[0].m_nReady, nServiced);
  EXPECT_EQ(rabaul.m_LandList[0].m_nReady, 7);
  EXPECT_EQ(rabaul.m_StockNotMoved.GetIronAmount(), 70);
  EXPECT_EQ(hawaii.m_AirList[0].m_nReady, 6 * 3 / 2) << "the armies have been made ready before";
  // A neutral base is left as it is.
  EXPECT_EQ(macao.m_AirList[0].m_nReady, 0);
  EXPECT_EQ(atSea.m_nMorale, 3);
  EXPECT_TRUE(m_aTold.empty());
}

TEST_F(CMaintenanceTest, SuppliesAlliedShipsInPort) {
  std::vector<CBase*> homes;
  // The place in the list decides how a home port is treated, so eight are made and the ships
  // below are put in by index. They must come before the other bases.
  for (int i = 0; i < 8; ++i) homes.push_back(&AddOffMapBase("母港"));
  CBase& hawaii = AddBase("ﾊﾜｲ", {900, 300}, kSideAllies);
  CBase& tokyo = AddBase("東京");
  CArmy& garrison = m_Doc.AddArmy();
  garrison.m_nType = CArmy::kGarrison;
  garrison.m_pBase = &hawaii;
  // Enough heavy oil for one destroyer but not for two: 1500 - 1000 = 500, and 30 - 10 = 20 of
  // light oil.
  garrison.m_Ready.SetAmount(kHeavyOil, 1500);
  garrison.m_Ready.SetAmount(kLightOil, 30);
  CClass& destroyer = m_Doc.AddClass();
  destroyer.m_nHeavyOil = 1000;
  destroyer.m_nLightOil = 10;
  const auto addShip = [&](CBasePoint& place, int nSide = kSideAllies) -> CShip& {
    CShip& ship = m_Doc.AddShip();
    ship.m_pClass = &destroyer;
    ship.m_pLocation = &place;
    ship.m_nSide = nSide;
    return ship;
  };
  CForce& fleet = m_Doc.AddForce();
  fleet.m_pLink = &hawaii;
  // The ship at index 0 is filled up and may still move, the one at 2 pays for its oil with its
  // move, and the one at 4 gets nothing. The ship at 7 has already moved and is passed over.
  CShip &atHome = addShip(*homes[0]), &inBritain = addShip(*homes[2]), &elsewhere = addShip(*homes[4]);
  CShip &served = addShip(fleet), &tooLate = addShip(hawaii), &japanese = addShip(tokyo, kSideJapan);
  CShip& moved = addShip(*homes[7]);
  moved.SetMoved();

  RunMaintenancePhase(m_Doc);
  const auto expect = [](const CShip& ship, int nOil, bool bMoved) {
    EXPECT_EQ(ship.m_nHeavyOil, nOil);
    EXPECT_EQ(ship.IsMoved(), bMoved);
  };
  expect(atHome, 1000, false);
  expect(inBritain, 1000, true);
  expect(elsewhere, 0, false);
  expect(served, 1000, true);
  // It counts as moved all the same.
  expect(tooLate, 0, true);  // the garrison has too little left, and keeps it
  expect(japanese, 0, false);
  expect(moved, 0, true);
  EXPECT_EQ(garrison.m_Ready.GetHeavyOilAmount(), 500);
  EXPECT_EQ(garrison.m_Ready.GetLightOilAmount(), 20);
}

TEST_F(CMaintenanceTest, WearsOutAircraftEverywhere) {
  CEngine& engine = m_Doc.AddEngine();
  engine.m_nState = kEngineInProduction;
  engine.m_nCompletion = 100;
  m_Zero.m_pEngine = &engine;
  m_Zero.m_nEngines = 1;
  // Wear is partly chance, so the test checks bounds and sums rather than fixed losses.
  m_Zero.m_nFailureRate = 100;
  m_Zero.m_nStock = 1000;
  CBase& rabaul = AddBase("ﾗﾊﾞｳﾙ");
  rabaul.m_AirList.Of(&m_Zero).m_nReady = 500;

  m_Header.m_aSettings[kSetAircraftAttrition] = 1;
  RunMaintenancePhase(m_Doc);
  const int nAtBase = 500 - rabaul.m_AirList[0].m_nReady;
  const int nInStock = 1000 - m_Zero.m_nStock;
  EXPECT_GT(nAtBase, 0);
  EXPECT_GT(nInStock, 0);
  // 500 at the base and 1000 in stock make 1500, and 4 percent of that is 60.
  EXPECT_LE(nAtBase + nInStock, 60) << "4 percent of all";
  EXPECT_EQ(engine.m_nStock, nInStock) << "only the homeland gets the engines back";
  ASSERT_EQ(m_aTold.size(), 2u) << "the list, then by place";
  EXPECT_THAT(m_aTold[0], HasSubstr(std::to_string(nAtBase + nInStock) + "機"));
  EXPECT_THAT(m_aTold[1], HasSubstr("ﾗﾊﾞｳﾙ"));
  EXPECT_THAT(m_aTold[1], HasSubstr("国家備蓄"));
}

}  // namespace
