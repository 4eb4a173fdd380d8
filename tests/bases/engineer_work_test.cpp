/*
 * Tests the engineer phase, which turns ready engineers and material into trenches, airfields,
 * mines and railways, and also moves the public order of a base. A test stations men, sets a
 * mission or lets the Allies choose one, calls Run and then reads the values, the stocks and the
 * texts told. Engineers who have worked are no longer ready, so a test that wants more work from
 * them has to station them again. DescribeEngineerWork gives the estimate for the same work and is
 * checked beside the real result.
 */
#include "phases/engineer_work.h"

#include <gtest/gtest.h>

#include "ai/engineering_choice.h"
#include "data/forces/army_array.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "data/world/train.h"
#include "data/world/weather.h"
#include "doc/map_selection.h"
#include "doc/stage.h"
#include "doc/work/map_display_work.h"
#include "ui/question.h"
#include "world/world_fixture.h"

namespace {

// In April it is neither too hot nor too cold to work.
class CEngineerTest : public CWorldTest {
 protected:
  CEngineerTest() {
    // The selected base and the railway on the map are shown just while the text is open and are
    // cleared afterwards, so they have to be recorded here.
    SetAnswerer([this](const CQuestion& question) {
      m_aTold.push_back(question.strText);
      m_pSelected = GetSelectedPoint(m_Doc);
      m_bRailwayShown = m_Doc.Work().m_pMapDisplay->m_pToldRailwayFrom;
      return m_nAnswer;
    });
    m_Header.m_nDate = TurnOf(1942, 4, 1);
    m_Header.m_aSettings[kSetEngineerAutoRelease] = 0;
    m_Doc.GetWeather().m_aStates.fill(kFine);
    m_Engineers.m_bEngineers = m_Infantry.m_bInfantry = true;
  }
  // The answerer refers to this object and must not outlive it.
  ~CEngineerTest() override { SetAnswerer({}); }

  // Replaces whatever the list held, so men used up in an earlier run do not linger.
  void Station(CLandList& list, int nEngineers, int nInfantry) {
    list.RemoveAll();
    list.Of(&m_Engineers).m_nReady = nEngineers;
    list.Of(&m_Infantry).m_nReady = nInfantry;
  }
  CArmy& AddArmy(CBase& base, int nType, int nEngineers, int nInfantry) {
    CArmy& army = m_Doc.AddArmy();
    army.m_nType = nType;
    army.m_pBase = &base;
    Station(army.m_LandList, nEngineers, nInfantry);
    return army;
  }
  // Takes the first neighbour slot of both bases, so joining a base a second time would overwrite
  // its first neighbour.
  void Join(CBase& a, CBase& b) {
    a.m_pAdjacentBase[0] = &b;
    b.m_pAdjacentBase[0] = &a;
  }
  std::vector<std::string> Run() {
    CStage maps;
    m_aTold.clear();
    RunEngineerPhase(m_Doc, maps);
    return m_aTold;
  }
  using Texts = std::vector<std::string>;

  CLand& m_Engineers = m_Doc.AddLand();
  CLand& m_Infantry = m_Doc.AddLand();
  CSinarioHeader& m_Header = m_Doc.GetSinarioHeader();
  Texts m_aTold;
  const CBasePoint* m_pSelected = nullptr;
  bool m_bRailwayShown = false;
  // What the player answers when asked to release a mission: 1 releases it and 2 keeps it.
  int m_nAnswer = 1;
};

TEST_F(CEngineerTest, WorkTakesMaterialAndEndsAtItsLimits) {
  constexpr int kFar = 20000;
  // 100 engineers with 500 infantry dig 200 trenches at 2 cement each, or make 50 of airfield at
  // 10 cement, or lay 50 mines at 2 ammunition. The estimate ignores the stock: with 101 cement it
  // still says 400, but the work ends at 50 trenches and leaves 1 cement.
  const struct {
    int nMission, nBefore, nTarget, nStock, nGain, nUsed;
    const char* pszEstimate;
  } kCases[] = {
      {kBuildEntrenchment, 0, kFar, 1000, 200, 400, "必要ｾﾒﾝﾄ:400 陣地上昇:200"},
      {kBuildEntrenchment, 0, kFar, 101, 50, 100, "必要ｾﾒﾝﾄ:400 陣地上昇:200"},
      {kBuildEntrenchment, 2990, kFar, 1000, 10, 20, "必要ｾﾒﾝﾄ:20 陣地上昇:10"},  // five for each man
      {kBuildEntrenchment, 3000, kFar, 1000, 0, 0, "必要ｾﾒﾝﾄ:0 陣地上昇:0"},
      {kBuildAirfield, 0, 300, 1000, 50, 500, "必要ｾﾒﾝﾄ:500 飛行場上昇:50"},
      {kBuildAirfield, 290, 5000, 1000, 10, 100, "必要ｾﾒﾝﾄ:100 飛行場上昇:10"},  // the place allows no more
      {kBuildAirfield, 60, 50, 1000, 0, 0, "必要ｾﾒﾝﾄ:0 飛行場上昇:0"},
      {kLayLandMines, 0, 300, 1000, 50, 100, "必要弾薬:100 地雷埋設:50"},
      {kLayLandMines, 0, 300, 1, 0, 0, "必要弾薬:100 地雷埋設:50"},
  };
  CBase& base = AddBase("漢口");
  for (const auto& test : kCases) {
    const EMaterial material = test.nMission == kLayLandMines ? kAmmunition : kCement;
    // Refers to the field that this mission changes, so the same checks serve the three kinds of
    // work.
    int& nValue = test.nMission == kBuildEntrenchment ? base.m_nEntrenchment
                  : test.nMission == kBuildAirfield   ? base.m_nAirfieldCapacity
                                                      : base.m_nLandMines;
    Station(base.m_LandList, 100, 500);
    nValue = test.nBefore;
    base.m_nEngineerMission = test.nMission;
    base.m_aEngineeringTargets[test.nMission] = test.nTarget;
    base.m_StockNotMoved.SetAmount(material, test.nStock);
    EXPECT_EQ(DescribeEngineerWork(m_Doc, base), test.pszEstimate);
    // No case comes to rest on its target, so nothing is told.
    EXPECT_EQ(Run(), Texts()) << test.pszEstimate;
    EXPECT_EQ(nValue, test.nBefore + test.nGain) << test.pszEstimate;
    EXPECT_EQ(base.m_StockNotMoved.GetAmount(material), test.nStock - test.nUsed) << test.pszEstimate;
    // Even a gain of 10 out of a possible 50 uses up the whole body of engineers. Without a gain
    // they stay ready.
    EXPECT_EQ(base.m_LandList.GetEngineerCount(), test.nGain > 0 ? 0 : 100) << test.pszEstimate;
  }
}

TEST_F(CEngineerTest, TheMissionEndsAtItsTargetIfThePlayerWishes) {
  CBase& base = AddBase("漢口");
  base.m_StockNotMoved.SetAmount(kCement, 100000);
  base.m_nEngineerMission = kBuildAirfield;
  const auto runTo = [&](int nTarget) {
    Station(base.m_LandList, 100, 500);
    base.m_aEngineeringTargets[kBuildAirfield] = nTarget;
    return Run();
  };
  m_nAnswer = 2;
  // The men could build 50, but the work stops at the target of 30, and reaching it raises the
  // question.
  EXPECT_EQ(runTo(30), Texts{"漢口の飛行場が指定値に到達しました\n解除しますか？"});
  EXPECT_EQ(m_pSelected, &base);
  EXPECT_EQ(GetSelectedPoint(m_Doc), nullptr);
  EXPECT_EQ(base.m_nEngineerMission, kBuildAirfield);
  EXPECT_EQ(runTo(30), Texts()) << "there is nothing left to do";
  m_nAnswer = 1;
  EXPECT_EQ(runTo(40).size(), 1u);
  EXPECT_EQ(base.m_nEngineerMission, kNoEngineerMission);

  m_Header.m_aSettings[kSetEngineerAutoRelease] = 1;
  base.m_nEngineerMission = kBuildAirfield;
  m_nAnswer = 2;
  // With automatic release the text is a mere notice, and the answer 2 no longer keeps the
  // mission.
  EXPECT_EQ(runTo(50), Texts{"漢口の飛行場が指定値に到達しました"});
  EXPECT_EQ(base.m_nEngineerMission, kNoEngineerMission);
}

TEST_F(CEngineerTest, RailwaysGrowFromBothEnds) {
  CBase &a = AddBase("漢口"), &b = AddBase("南昌", {540, 300});
  Join(a, b);
  for (CBase* p : {&a, &b}) {
    p->m_nPublicOrder = 70;
    p->m_nEngineerMission = kLayRailway;
    p->m_StockNotMoved.SetAmount(kIron, 1300);
  }
  CRailwayLaying& laying = m_Header.m_RailwayLaying[2];
  laying = {&a, &b, 0};
  const auto run = [&] {
    Station(a.m_LandList, 500, 0);
    Station(b.m_LandList, 100, 0);
    return Run();
  };

  // 400 of the 500 engineers at a bring 20 points for 1200 iron, and the 100 at b bring 5 for 300.
  // That is 20 engineers and 60 iron for a point.
  Station(a.m_LandList, 500, 0);
  EXPECT_EQ(DescribeEngineerWork(m_Doc, a), "必要鉄:1200 進捗UP:20") << "more than 400 get in each other's way";
  EXPECT_EQ(run(), Texts());
  EXPECT_EQ(laying.m_nProgress, 20 + 5);
  EXPECT_EQ(a.m_StockNotMoved.GetIronAmount(), 100);
  EXPECT_EQ(b.m_StockNotMoved.GetIronAmount(), 1000);
  // a has 100 iron left, enough for 1 point at 60, and b adds its 5 again.
  run();
  EXPECT_EQ(laying.m_nProgress, 25 + 1 + 5) << "without iron the end has little to do";

  // At 70 the work went on, and one point less at either end stops the whole line.
  b.m_nPublicOrder = 69;
  EXPECT_EQ(run(), Texts{"南昌の治安度不足の為、\n漢口～南昌の鉄道敷設停止中"});
  EXPECT_TRUE(m_bRailwayShown);
  EXPECT_EQ(DescribeEngineerWork(m_Doc, a), "鉄道敷設停止中");
  // When both ends are stopped for the same reason, one text names them together.
  a.m_nSide = b.m_nSide = kSideUnarmed;
  EXPECT_EQ(run(), Texts{"漢口及び南昌が非武装根拠地の為、\n漢口～南昌の鉄道敷設停止中"});
  a.m_nSide = b.m_nSide = kSideJapan;
  b.m_nPublicOrder = 70;
  // Index 0 is the road to b, because Join made b the first neighbour.
  a.m_nRoadClass[0] = 4;
  m_Doc.GetWeather().m_aStates.fill(kRain);
  EXPECT_EQ(run(), Texts());
  EXPECT_EQ(DescribeEngineerWork(m_Doc, a), "鉄道敷設不可") << "there is only a path, and it rains";
  EXPECT_EQ(laying.m_nProgress, 31);

  a.m_nRoadClass[0] = 0;
  m_Doc.GetWeather().m_aStates.fill(kFine);
  // The 5 points from b alone carry 98 past 100. The finished line becomes a section in the train
  // array, its entry in the header is freed, and both ends lose their mission.
  laying.m_nProgress = 98;
  EXPECT_EQ(run(), Texts{"漢口～南昌の鉄道完成！"});
  EXPECT_TRUE(m_bRailwayShown);
  EXPECT_FALSE(m_Doc.Work().m_pMapDisplay->m_pToldRailwayFrom);
  EXPECT_EQ(m_Doc.GetTrainArray().FindSection(&a, &b), 0);
  EXPECT_EQ(m_Header.CountRailwayLaying(), 0);
  EXPECT_EQ(a.m_nEngineerMission, kNoEngineerMission);
  EXPECT_EQ(b.m_nEngineerMission, kNoEngineerMission);
}

TEST_F(CEngineerTest, TheAlliesDoWhatIsMostUrgent) {
  CBase &base = AddBase("ｲﾝﾊﾟｰﾙ", {500, 300}, kSideAllies), &enemy = AddBase("ﾏﾝﾀﾞﾚｰ", {540, 300});
  Join(base, enemy);
  base.m_nRegion = kRegionIndia;
  CArmy& garrison = AddArmy(base, CArmy::kGarrison, 10, 90);
  // Bound to the entry in the air list, so the lines below change the number of aircraft by plain
  // assignment.
  int& nAircraft = base.m_AirList.Of(&m_Doc.AddAir()).m_nReady;
  // The choices build on one another: each sees the trenches, airfield, region and stock left by
  // the lines before it.
  const auto choose = [&] {
    const CEngineeringChoice choice = ChooseAlliedEngineering(m_Doc, base);
    return std::pair{choice.nMission, choice.nTarget};
  };
  using Choice = std::pair<int, int>;
  EXPECT_EQ(choose(), (Choice{kBuildEntrenchment, 10}));
  nAircraft = 8;
  EXPECT_EQ(choose(), (Choice{kBuildAirfield, 120})) << "for whom there are aircraft";
  base.m_nAirfieldCapacity = 120;
  base.m_nEntrenchment = 100;
  // 150 aircraft are more than the airfield of 120 holds, and that goes before further trenches.
  nAircraft = 150;
  EXPECT_EQ(choose(), (Choice{kBuildAirfield, 200}));
  nAircraft = 8;
  EXPECT_EQ(choose(), (Choice{kBuildEntrenchment, 50})) << "the enemy is near";
  // The region sets the scale: the same base is given 50 in India and 15 in China.
  base.m_nRegion = kRegionChina;
  EXPECT_EQ(choose(), (Choice{kBuildEntrenchment, 15}));
  base.m_nEntrenchment = 150;
  // 100 ammunition is just enough to choose mines. With 99 nothing is left to do.
  garrison.m_Ready.SetAmount(kAmmunition, 100);
  EXPECT_EQ(choose(), (Choice{kLayLandMines, 100}));
  garrison.m_Ready.SetAmount(kAmmunition, 99);
  EXPECT_EQ(choose(), (Choice{kNoEngineerMission, 0}));
  nAircraft = 130;
  EXPECT_EQ(choose(), (Choice{kBuildAirfield, 130}));
  // A railway that has this base as an end goes before the rest, even though 130 aircraft still
  // ask for a larger airfield.
  m_Header.m_BritishRailway = {&enemy, &base, 0};
  EXPECT_EQ(choose(), (Choice{kLayRailway, 0}));
}

TEST_F(CEngineerTest, AlliedArmiesWorkWithWhatTheyHave) {
  CBase& base = AddBase("重慶", {500, 300}, kSideAllies);
  // Together the two armies have the 100 engineers and 500 infantry that dig 200 trenches for 400
  // cement. The garrison gives its 300 first and the marines the missing 100, and the mission is
  // chosen by the phase itself.
  CArmy& garrison = AddArmy(base, CArmy::kGarrison, 50, 250);
  CArmy& marines = AddArmy(base, CArmy::kMarine, 50, 250);
  garrison.m_Ready.SetAmount(kCement, 300);
  marines.m_Ready.SetAmount(kCement, 200);
  Run();
  EXPECT_EQ(base.m_nEngineerMission, kBuildEntrenchment);
  EXPECT_EQ(base.m_nEntrenchment, 200);
  EXPECT_EQ(garrison.m_Ready.GetCementAmount(), 0);
  EXPECT_EQ(marines.m_Ready.GetCementAmount(), 100);
  EXPECT_EQ(marines.m_LandList.GetEngineerCount(), 0);
  Run();
  EXPECT_EQ(base.m_nEntrenchment, 200) << "they are tired";

  CBase& next = AddBase("成都", {520, 300}, kSideAllies);
  Join(base, next);
  CArmy& layers = AddArmy(next, CArmy::kSovietRailway, 400, 0);
  layers.m_pDesignatedBase = &next;
  // The railway troops are given no iron, and their 400 engineers still bring 20 points a run,
  // from 60 to 80 and then to 100. Completion clears the entry in the header and the army's
  // designated base.
  m_Header.m_SovietRailway = {&next, &base, 60};
  Run();
  EXPECT_EQ(m_Header.m_SovietRailway.m_nProgress, 80);
  EXPECT_EQ(base.m_nEngineerMission, kLayRailway);
  Station(layers.m_LandList, 400, 0);
  Run();
  EXPECT_EQ(m_Doc.GetTrainArray().FindSection(&base, &next), 0);
  EXPECT_FALSE(m_Header.m_SovietRailway.m_pBaseA);
  EXPECT_FALSE(layers.m_pDesignatedBase);
}

TEST_F(CEngineerTest, PublicOrderFollowsTheGarrison) {
  m_Header.m_aSettings[kSetSecurityRise] = 1;  // by two points
  // With a strength of 1 for each man, the number of men is the guard strength itself.
  m_Infantry.m_nGuardStrength = 1;
  CBase& base = AddBase("漢口");
  base.m_nRegion = kRegionChina;
  base.m_nCitySize = kSmallCity;  // wants 60
  const auto orderAfter = [&](int nGuards, int nBefore) {
    Station(base.m_LandList, 0, nGuards);
    base.m_nPublicOrder = nBefore;
    Run();
    return base.m_nPublicOrder;
  };
  // One man short of 60 costs a point a turn, though not at a level of 50. Exactly 60 holds the
  // level, and 240, four times as many, adds 2 but stops at 100.
  EXPECT_EQ(orderAfter(59, 80), 79);
  EXPECT_EQ(orderAfter(59, 50), 50);
  EXPECT_EQ(orderAfter(60, 80), 80);
  EXPECT_EQ(orderAfter(240, 80), 82);
  EXPECT_EQ(orderAfter(240, 99), 100);
  // The same 59 men lost a point above. The hostile neighbour is the one thing that has changed.
  CBase& enemy = AddBase("長沙", {520, 300}, kSideAllies);
  Join(base, enemy);
  EXPECT_EQ(orderAfter(59, 80), 80) << "at the front people keep still";
}

}  // namespace
