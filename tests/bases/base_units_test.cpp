/*
 * Exercises what becomes of aircraft, troops, cargo and stocks at a base when forces take off or
 * land, ships unload, armies suffer losses or the base changes hands. The tests share a fixture
 * that provides one base, collects the texts the player would see and gives the default answers. A
 * test usually puts ready counts into lists, calls a function of the game and reads the lists
 * back. Aircraft and cargo that arrive are counted as used or as moved stock, not as ready, and
 * the expectations rely on that difference.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "allies/air_readiness.h"
#include "allies/neutral_equipment.h"
#include "combat/base_damage.h"
#include "combat/land/base_capture.h"
#include "data/forces/air_category.h"
#include "data/forces/air_force.h"
#include "data/forces/army_array.h"
#include "data/forces/engine.h"
#include "data/forces/ship.h"
#include "data/world/air_bombing_info.h"
#include "data/world/carry.h"
#include "data/world/history.h"
#include "data/world/sinario_header.h"
#include "orders/air/take_off_and_landing.h"
#include "production/dock_orders.h"
#include "ui/question.h"
#include "world/world_fixture.h"

namespace {

using testing::ElementsAre;

// Answers each question with its default and keeps the text in m_aTold, so a test can check that
// something was told or that nothing was. m_Base is added to the document before the constructor
// body runs, thus before the answerer is in place.
class CBaseUnitsTest : public CWorldTest {
 protected:
  CBaseUnitsTest() {
    SetAnswerer([this](const CQuestion& question) {
      m_aTold.push_back(question.strText);
      return question.nDefault;
    });
  }
  // The answerer holds a pointer to this fixture, so it has to be taken away before the fixture
  // goes.
  ~CBaseUnitsTest() override { SetAnswerer({}); }

  CAir& AddAir(const std::string& strName, int nBasing = CAir::kLandBased) {
    CAir& air = m_Doc.AddAir();
    air.m_strName = strName;
    air.m_nBasing = nBasing;
    air.m_nMaintenancePoints = 1;
    return air;
  }
  CEngine& AddEngine() {
    CEngine& engine = m_Doc.AddEngine();
    engine.m_nState = kEngineInProduction;
    engine.m_nCompletion = 100;
    return engine;
  }
  CLand& AddLand(int nKind) {
    CLand& land = m_Doc.AddLand();
    land.m_nKind = nKind;
    return land;
  }
  CArmy& AddArmy(CBase& base, int nType) {
    CArmy& army = m_Doc.AddArmy();
    army.m_nType = nType;
    army.m_pBase = &base;
    return army;
  }

  std::vector<std::string> m_aTold;
  CBase& m_Base = AddBase("ﾗﾊﾞｳﾙ");
};

TEST_F(CBaseUnitsTest, TakeOffIsLimitedByFuelAirfieldAndBreakdowns) {
  CAir& bomber = AddAir("九六陸攻");
  bomber.m_nLightOilUse = 25;
  CAir& heavy = AddAir("深山");
  // The launch level of 80 is more than the airfield of 40 offers, so none of these take off.
  heavy.m_nLaunchLevel = 80;
  CAir& boat = AddAir("二式大艇", CAir::kFloatPlane);
  m_Base.m_nAirfieldCapacity = 40;
  // A use of 25 fits ten aircraft: 40 of them take 40 * 25 / 10 = 100, which is the whole stock.
  m_Base.m_StockNotMoved.SetAmount(kLightOil, 100);
  for (CAir* p : {&bomber, &heavy, &boat}) m_Base.m_AirList.Of(p).m_nReady = 50;
  CAirForceData force;
  force.AddCount(force.FindOrAddSlot(&bomber, 3), 45);
  force.AddCount(force.FindOrAddSlot(&heavy, 3), 5);
  // A count of -1 asks for as many as are ready, here 50.
  force.AddCount(force.FindOrAddSlot(&boat, 3), -1);
  CAirList losses;
  LaunchWithBreakdowns(m_Base, force, losses, 0, 0);
  EXPECT_EQ(force.m_aSlots[0].m_nCount, 40);  // 100 light oil for 40 aircraft
  EXPECT_EQ(force.m_aSlots[1].m_nCount, 0);
  EXPECT_EQ(force.m_aSlots[2].m_nCount, 50);  // needs neither runway nor, here, fuel
  EXPECT_EQ(m_Base.m_StockNotMoved.GetLightOilAmount(), 0);
  EXPECT_EQ(losses.GetTotalAircraft(), 0);

  // One always gets away.
  CAir& wreck = AddAir("試作機");
  wreck.m_pEngine = &AddEngine();
  wreck.m_nFailureRate = 100;
  m_Base.m_AirList.Of(&wreck).m_nReady = 5;
  // The force is used again, so its old slots must go first. The light oil is spent by now, but
  // the new type has no use set and can still start.
  force.ClearSlots();
  force.AddCount(force.FindOrAddSlot(&wreck, 0), 5);
  LaunchWithBreakdowns(m_Base, force, losses, 0, 0);
  EXPECT_EQ(losses.GetTotalAircraft(), 4);
  EXPECT_EQ(force.m_aSlots[0].m_nCount, 1);
}

TEST_F(CBaseUnitsTest, LandingNeedsRoom) {
  CAir& boat = AddAir("二式大艇", CAir::kFloatPlane);
  CAir& zero = AddAir("零戦", CAir::kCarrierBased);
  CAirForce force;
  force.AddCount(force.FindOrAddSlot(&boat, 0), 10);
  force.AddCount(force.FindOrAddSlot(&zero, 0), 10);
  m_Base.m_nAirfieldCapacity = 20;
  // 995 and 10 would make 1005. The count stops at 999 and the other 6 are lost.
  m_Base.m_AirList.Of(&boat).m_nUsed = 995;
  // The raid is entered before the landing because LandAirForce adds the missing aircraft to it:
  // 10 turned away and 6 over the limit make 16.
  const CHistory& raid = *ActiveDoc().GetHistoryArray().AddEntry(kHistoryAirRaid, &m_Base);
  LandAirForce(ActiveDoc(), m_Base, force);
  EXPECT_EQ(m_Base.m_AirList.Of(&boat).m_nUsed, 999);
  // A type that is turned away leaves no empty entry in the list.
  EXPECT_EQ(m_Base.m_AirList.FindType(&zero), -1);
  EXPECT_THAT(m_aTold, ElementsAre("飛行場能力不足により以下の航空機が不時着。\n          零戦:10機\n",
                                   "オーバーフローにより以下の航空機が不時着。\n      二式大艇:6機\n"));
  EXPECT_EQ(raid.m_pAirBombing->m_aSides[kSideJapan].m_aMissing, (std::array{16, 0, 0, 0}))
      << "the raid's history tells it: nobody has shot them down";

  // What the Allies lose is not told.
  m_aTold.clear();
  force.m_nSide = kSideAllies;
  force.AddCount(force.FindOrAddSlot(&zero, 0), 10);
  LandAirForce(ActiveDoc(), m_Base, force);
  EXPECT_TRUE(m_aTold.empty());
}

TEST_F(CBaseUnitsTest, ParatroopersWhoHaveNotJumpedComeHomeInTheAircraftThatDo) {
  CLand& paratroops = AddLand(CLand::kTroops);
  paratroops.m_nAirCost = 10;
  CAir& transport = AddAir("輸送機", CAir::kLandBased);
  transport.m_nTransportCapacity = 200;
  m_Base.m_nAirfieldCapacity = 100;
  CArmy& garrison = ActiveDoc().AddArmy();
  garrison.m_nType = CArmy::kGarrison;
  garrison.m_pBase = &m_Base;
  // Each carries two squads.
  const auto comeHome = [&](int nSide, int nTransports) {
    m_Base.m_nSide = nSide;
    m_Base.m_LandList.RemoveAll();
    garrison.m_LandList.RemoveAll();
    CAirForce force;
    force.m_nSide = nSide;
    force.m_nMission = kAirborneLanding;
    force.m_pCargo = std::make_unique<CCarryList>();
    force.m_pCargo->Add(kCargoLandUnit, 8, &paratroops);
    force.AddCount(force.FindOrAddSlot(&transport, 0), nTransports);
    LandAirForce(ActiveDoc(), m_Base, force);
    return (nSide == kSideJapan ? m_Base.m_LandList : garrison.m_LandList).CountTroops(kUsed);
  };
  for (const int nSide : {kSideJapan, kSideAllies}) {
    // Four transports hold all eight squads, three hold 3 * 2 = 6, and with none left nobody comes
    // home.
    EXPECT_EQ(comeHome(nSide, 4), 8) << nSide;
    EXPECT_EQ(comeHome(nSide, 3), 6) << nSide;
    EXPECT_EQ(comeHome(nSide, 0), 0) << nSide;
  }
}

TEST_F(CBaseUnitsTest, RemembersTheOrderOfAircraft) {
  CAir& a = AddAir("A");
  CAir& b = AddAir("B");
  CAir& c = AddAir("C");
  m_Base.m_AirList.Of(&a).m_nReady = 8;
  m_Base.m_AirList.Of(&b).m_nReady = 1;
  // The saved order is A, B. A then leaves and comes back behind the new C, so the list stands at
  // B, C, A. Restoring puts the saved types back in their places, and C, which the saved order
  // does not know, goes behind them.
  m_Base.SaveAirListOrder();
  m_Base.m_AirList.RemoveAt(0);
  m_Base.m_AirList.Of(&c).m_nReady = 3;
  m_Base.m_AirList.Of(&a).m_nUsed = 8;
  m_Base.RestoreAirListOrder();
  EXPECT_EQ(m_Base.m_AirList[0].m_pType, &a);
  EXPECT_EQ(m_Base.m_AirList[1].m_pType, &b);
  EXPECT_EQ(m_Base.m_AirList[2].m_nReady, 3);
}

TEST_F(CBaseUnitsTest, JudgesTheEstablishment) {
  CAir& fighter = AddAir("P40");
  m_Base.m_aAirEstablishment = {50, 0, 0};
  struct CCase {
    int nFighters, nResult;
  };
  // With 50 wanted, the steps lie at four fifths and at the factor of 1.5: up to 39 gives 0, 40 to
  // 75 gives 1, and 76 is more than 50 * 1.5 and gives 2.
  for (const CCase& c : {CCase{39, 0}, CCase{40, 1}, CCase{75, 1}, CCase{76, 2}}) {
    m_Base.m_AirList.Of(&fighter).m_nUsed = c.nFighters;
    RateAirSufficiency(m_Base, kFighterEstablishment, 1.5);
    EXPECT_EQ(m_Base.m_aSufficiency[0], c.nResult);
  }
}

TEST_F(CBaseUnitsTest, SuccessorsReplaceTypesInFourSteps) {
  CAir& old = AddAir("P40");
  CAir& next = AddAir("P51");
  CAirCategory& category = m_Doc.AddAirCategory();
  // The order within the category decides: next stands behind old and so succeeds it, and as the
  // last type it has no successor itself.
  category.m_aTypes = {&old, &next};
  m_Base.m_pAirCategory[3] = &category;
  next.m_nRequiredPoints = 1000;
  CAir* pSuccessor = nullptr;
  EXPECT_EQ(GetSuccessorStage(m_Base, old, pSuccessor, 1010, 1080), -1);  // not in production yet
  next.m_nDevelopmentState = CAir::kProducible;
  // A step falls due on its exact day. 1010 gives 4 but the day after gives -1, 1040 gives 1, and
  // at 1050 the steps are over.
  const int kDates[] = {1010, 1011, 1040, 1050};
  const int kStages[] = {4, -1, 1, -1};
  for (int i = 0; i < 4; ++i) EXPECT_EQ(GetSuccessorStage(m_Base, old, pSuccessor, kDates[i], 1080), kStages[i]);
  EXPECT_EQ(pSuccessor, &next);
  EXPECT_EQ(GetSuccessorStage(m_Base, next, pSuccessor, 1010, 1080), -1);
}

TEST_F(CBaseUnitsTest, CargoFillsTheBaseUpToItsCapacity) {
  CLand& infantry = AddLand(CLand::kTroops);
  CLand& trucks = AddLand(CLand::kRear);
  // 990 troops leave room for 10 more, so 20 of the 30 are not taken in. The trucks are rear
  // units, and the full count of troops does not keep them out.
  m_Base.m_LandList.Of(&infantry).m_nReady = 990;
  CCarryList cargo;
  cargo.Add(kCargoLandUnit, 30, &infantry);
  cargo.Add(kCargoLandUnit, 40, &trucks);
  cargo.Add(kLightOil, 500);
  m_Base.DeliverCargo(cargo);
  EXPECT_EQ(m_Base.m_LandList.Of(&infantry).m_nUsed, 10);
  EXPECT_EQ(m_Base.m_LandList.Of(&trucks).m_nUsed, 40);
  EXPECT_EQ(m_Base.m_StockMoved.GetLightOilAmount(), 500);
  // DeliverCargo does not empty the cargo list, so the same load arrives again: the infantry stays
  // at 10 and the trucks double.
  m_Base.DeliverCargo(cargo);
  EXPECT_EQ(m_Base.m_LandList.Of(&infantry).m_nUsed, 10);
  EXPECT_EQ(m_Base.m_LandList.Of(&trucks).m_nUsed, 80);
}

TEST_F(CBaseUnitsTest, LossesFallOnTheArmiesThere) {
  CLand& infantry = AddLand(CLand::kTroops);
  CArmy& large = AddArmy(m_Base, CArmy::kGarrison);
  CArmy& small = AddArmy(m_Base, CArmy::kMarine);
  large.m_LandList.Of(&infantry).m_nReady = 75;
  small.m_LandList.Of(&infantry).m_nReady = 25;
  CLandList losses;
  losses.Of(&infantry).m_nReady = 40;
  losses[0].m_nUsed = 7;  // nobody has any
  // Losses are shared by strength. 40 of 100 men means 30 of the 75 and 10 of the 25.
  SpreadLandLosses(m_Doc, m_Base, losses);
  EXPECT_EQ(large.m_LandList[0].m_nReady, 45);
  EXPECT_EQ(small.m_LandList[0].m_nReady, 15);
  // A loss greater than what is there takes the last man, and the emptied entry leaves the list.
  losses[0].m_nReady = 1000;
  SpreadLandLosses(m_Doc, m_Base, losses);
  EXPECT_EQ(large.m_LandList.GetListSize(), 0);
}

TEST_F(CBaseUnitsTest, WithItsTrenchesAGarrisonLosesHeart) {
  CBaseDamage damage(m_Doc, m_Base, CBombingCannonInfo::kBombardment);
  std::string text;
  // Each pair is the morale before and after. Of 7 trenches the first hit takes its full 5 and the
  // second just the 2 that remain, which is when morale reacts: 3 falls to 2, while 2 and 0 stay.
  for (const auto& [nMorale, nAfter] : {std::pair{3, 2}, {2, 2}, {0, 0}}) {
    m_Base.m_nArmyMorale = nMorale;
    m_Base.m_nEntrenchment = 7;
    EXPECT_EQ(damage.HitEntrenchment(5, text), 5);
    EXPECT_EQ(m_Base.m_nArmyMorale, nMorale);
    EXPECT_EQ(damage.HitEntrenchment(5, text), 2);
    EXPECT_EQ(m_Base.m_nArmyMorale, nAfter);
  }
}

TEST_F(CBaseUnitsTest, ShipsLeaveTheirContentsOnce) {
  CAir& zero = AddAir("零戦");
  CClass shipClass;
  // Two ships unload at the same base. Without a railway the load stays there, and with one it
  // goes to the stock of the type and the stockpile in the header, so each place must show one
  // ship's load and not two.
  for (const bool bRail : {false, true}) {
    CShip ship;
    ship.m_pClass = &shipClass;
    ship.m_nHeavyOil = 300;
    ship.m_nMidgetSubmarines = 2;
    ship.EnsureAirList();
    ship.m_pAirList->Of(&zero).m_nReady = 20;
    m_Base.m_bRailLinked = bRail;
    TakeShipContents(m_Doc, m_Base, ship);
    EXPECT_EQ(ship.m_pAirList->GetListSize(), 0);
    EXPECT_EQ(ship.m_nHeavyOil, 0);
  }
  EXPECT_EQ(m_Base.m_AirList.Of(&zero).m_nUsed, 20);
  EXPECT_EQ(m_Base.m_StockMoved.GetHeavyOilAmount(), 300);
  EXPECT_EQ(zero.m_nStock, 20);
  EXPECT_EQ(m_Doc.GetSinarioHeader().m_Stockpile.GetHeavyOilAmount(), 300);
  // Both ships carried two midget submarines, but just one pair is counted here.
  EXPECT_EQ(m_Doc.GetSinarioHeader().m_nMidgetSubStock, 2);
}

TEST_F(CBaseUnitsTest, CaptureSparesWhatItSays) {
  struct CCase {
    int nFactory;
    CCapture capture;
    int nLeast, nMost, nAirfield;
  };
  // With the first flag factory and airfield stay whole. The second raises what is left of the
  // factory from 10 to 50 up to 60 to 100, and the third spares the factory but not the airfield.
  // A shipyard keeps its power without a flag.
  for (const CCase& c : {CCase{kIronWorks, {}, 10, 50, 30}, CCase{kIronWorks, {false, true, false}, 60, 100, 30},
                         CCase{kIronWorks, {true, false, false}, 100, 100, 200},
                         CCase{kIronWorks, {false, false, true}, 100, 100, 30}, CCase{kShipyard, {}, 100, 100, 30}}) {
    // The damage varies within its range, so each case runs twenty times, and the fields are set
    // anew because the capture changes them.
    for (int i = 0; i < 20; ++i) {
      m_aTold.clear();
      m_Base.m_nSide = kSideAllies;
      m_Base.m_nFactoryKind = c.nFactory;
      m_Base.m_nProductionPower = 100;
      m_Base.m_nAirfieldCapacity = 200;
      m_Base.m_nSeaMines = 50;
      m_Base.m_StockNotMoved.SetAmount(kIron, 10);
      OccupyByJapan(m_Doc, m_Base, {}, 70, c.capture);
      EXPECT_GE(m_Base.m_nProductionPower, c.nLeast);
      EXPECT_LE(m_Base.m_nProductionPower, c.nMost);
      // A text comes just when the power has dropped.
      EXPECT_EQ(m_aTold.size(), m_Base.m_nProductionPower == 100 ? 0u : 1u);
      EXPECT_EQ(m_Base.m_nAirfieldCapacity, c.nAirfield);
    }
  }
  EXPECT_TRUE(m_Base.IsJapanese());
  EXPECT_EQ(m_Base.m_nSeaMines, 0);
  EXPECT_EQ(m_Base.m_StockNotMoved.GetIronAmount(), 0);
  // The 70 handed over replaces the stock, since the many captures in a row do not add up.
  EXPECT_EQ(m_Base.m_StockMoved.GetAmmunitionAmount(), 70);
  EXPECT_EQ(m_Base.m_nFactoryRate, 0);
  EXPECT_EQ(m_Base.m_aEngineeringTargets, (std::array<int, 3>{20000, 300, 300}));
}

TEST_F(CBaseUnitsTest, ALostBaseEndsItsRailways) {
  CSinarioHeader& header = m_Doc.GetSinarioHeader();
  CBase& a = m_Doc.AddBase();
  CBase& b = m_Doc.AddBase();
  CBase& c = m_Doc.AddBase();
  for (CBase* p : {&a, &b, &c}) p->m_nEngineerMission = kLayRailway;
  header.SetRailwayLaying(1, &a, &b);
  header.SetRailwayLaying(2, &b, &c);
  header.m_RailwayLaying[1].m_nProgress = 40;
  // The two ends may be given in either order.
  EXPECT_EQ(header.FindRailwayLaying(&b, &a), 1);
  EXPECT_EQ(header.FindFreeRailwayLaying(), 0);
  a.m_StockMoved.SetAmount(kIron, 5);
  OccupyByAllies(m_Doc, a, {}, 0, {});
  EXPECT_TRUE(a.IsAllied());
  EXPECT_EQ(a.m_StockMoved.GetTotal(), 0);
  // b is also an end of the line to c, yet it loses its mission together with the line to a.
  EXPECT_EQ(b.m_nEngineerMission, kNoEngineerMission);
  EXPECT_EQ(header.CountRailwayLaying(), 1);
  EXPECT_EQ(header.m_RailwayLaying[1].m_nProgress, 0);

  header.m_SovietRailway.m_pBaseA = &a;
  header.m_SovietRailway.m_pBaseB = &c;
  a.m_nEngineerMission = kLayRailway;
  // The separate Soviet line ends in the same way: when c falls, a at the other end loses its
  // mission.
  OccupyByJapan(m_Doc, c, {}, 0, {});
  EXPECT_EQ(a.m_nEngineerMission, kNoEngineerMission);
  EXPECT_EQ(header.m_SovietRailway.m_pBaseA, nullptr);
}

TEST_F(CBaseUnitsTest, SummaryTellsTheArmiesThere) {
  CLand& infantry = AddLand(CLand::kTroops);
  CArmy& army = AddArmy(m_Base, CArmy::kGarrison);
  army.m_LandList.Of(&infantry).m_nReady = 30;
  army.m_Used.SetAmount(kAmmunition, 8);
  m_Base.m_nEntrenchment = 12;
  m_Base.RefreshSummary();
  // The army's ready troops and used ammunition must turn up in the base's own list and moved
  // stock.
  m_Base.TakeArmyTotals();
  EXPECT_EQ(m_Base.m_LandList.GetTotal(), 30);
  EXPECT_EQ(m_Base.m_StockMoved.GetAmmunitionAmount(), 8);
  EXPECT_EQ(m_Base.m_Summary.m_nEntrenchment, 12);
}

}  // namespace
