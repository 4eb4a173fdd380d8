// What the player tells the engineers of his bases.
#include "doc/world_of_bases.h"
#include "info/railway_list_dialog.h"
#include "orders/construction/construction_dialogs.h"
#include "orders/construction/construction_layout.h"
#include "ui/question.h"
#include "windows/test_window.h"

namespace {

class Construction : public WorldOfBases {
 protected:
  Construction() {
    SetAnswerer([this](const CQuestion& question) {
      aAsked.push_back(question.strText);
      return nAnswer;
    });
    Join({&b, &a, &c});
  }
  ~Construction() override { SetAnswerer({}); }

  void Lay(CBase& from, CBase& to) {
    CConstructionOrder order(m_Doc, from);
    order.ChooseRailway(to);
    order.Give();
  }
  std::vector<int> Missions() { return {a.m_nEngineerMission, b.m_nEngineerMission, c.m_nEngineerMission}; }

  CBase &a = AddBase("甲"), &b = AddBase("乙"), &c = AddBase("丙");
  CSinarioHeader& header = m_Doc.GetSinarioHeader();
  std::vector<std::string> aAsked;
  int nAnswer = 1;
};

}  // namespace

TEST_F(Construction, RailwaysCoupleTwoBases) {
  Lay(a, b);
  EXPECT_EQ(Missions(), (std::vector<int>{kLayRailway, kLayRailway, kNoEngineerMission}));
  header.m_RailwayLaying[0].m_nProgress = 40;
  Lay(b, a);
  EXPECT_EQ(header.m_RailwayLaying[0].m_nProgress, 40) << "the same one, from its other end";
  EXPECT_EQ(CConstructionOrder(m_Doc, b).FormatProgress(), " 40/100");
  Lay(a, c);
  EXPECT_EQ(Missions(), (std::vector<int>{kLayRailway, kNoEngineerMission, kLayRailway}));
  EXPECT_EQ(header.CountRailwayLaying(), 1);
  EXPECT_EQ(CConstructionOrder(m_Doc, a).FormatProgress(), "  0/100");

  CConstructionOrder order(m_Doc, c);
  nAnswer = 2;
  EXPECT_FALSE(order.ChooseMission(kBuildAirfield));
  EXPECT_EQ(order.GetPartner(), &a);
  nAnswer = 1;
  EXPECT_TRUE(order.ChooseMission(kBuildAirfield));
  EXPECT_EQ(aAsked.back(), "「甲」～「丙」の敷設を解除しますよろしいですか？");
  EXPECT_EQ(Missions(), (std::vector<int>{kLayRailway, kNoEngineerMission, kLayRailway})) << "not yet given";
  order.Give();
  EXPECT_EQ(Missions(), (std::vector<int>{kNoEngineerMission, kNoEngineerMission, kBuildAirfield}));
  EXPECT_EQ(header.CountRailwayLaying(), 0);
}

TEST_F(Construction, ARailwayIsGivenUpWhenItsOtherEndHasGone) {
  Lay(a, b);
  m_Doc.RemoveBase(m_Doc.GetBaseIndex(&a));
  CConstructionOrder order(m_Doc, b);
  EXPECT_TRUE(order.ChooseMission(kBuildAirfield));
  EXPECT_EQ(aAsked.back(), "「」～「乙」の敷設を解除しますよろしいですか？");
  order.Give();
  EXPECT_FALSE(header.m_RailwayLaying[0].HasEnd(&b));
}

TEST_F(Construction, TheListTellsWhatTheEndsHaveForTheWork) {
  Lay(a, b);
  header.m_RailwayLaying[0].m_nProgress = 40;
  a.m_nRoadClass[0] = 4;
  a.m_nPublicOrder = 80;
  a.m_StockNotMoved.SetAmount(kIron, 120);
  a.m_StockMoved.SetAmount(kIron, 5000);
  const auto describe = [&](int i) {
    std::vector<std::string> aTexts;
    for (const CListCell& cell : DescribeRailwayLaying(header, i)) aTexts.push_back(cell.strText);
    return aTexts;
  };
  const std::vector<std::string> aTexts = describe(0);
  EXPECT_EQ(aTexts[0] + aTexts[1], "甲乙");
  EXPECT_EQ(aTexts[2], "   0:治安80");
  EXPECT_EQ(aTexts[4], "120") << "what has been moved in this turn can't be used";
  EXPECT_EQ(aTexts[6], "５級");
  EXPECT_EQ(aTexts[7], " 40/100");
  for (const int i : {-1, 1}) EXPECT_EQ(describe(i)[0], "------------");
}

TEST_F(Construction, NoMoreThanFiveRailways) {
  for (int i = 0; i < 5; ++i) Lay(AddBase("東"), AddBase("西"));
  EXPECT_EQ(AskRoomForRailway(m_Doc, a, b), ERoomForRailway::kImpossible);
  Lay(a, b);
  EXPECT_EQ(Missions(), (std::vector<int>{kNoEngineerMission, kNoEngineerMission, kNoEngineerMission}));
  EXPECT_EQ(AskRoomForRailway(m_Doc, a, *header.m_RailwayLaying[2].m_pBaseA), ERoomForRailway::kFree)
      << "in the place of the one that is given up";
  nAnswer = 2;
  EXPECT_EQ(AskRoomForRailway(m_Doc, a, *header.m_RailwayLaying[2].m_pBaseA), ERoomForRailway::kDeclined);
}

TEST_F(Construction, TargetsEndAtWhatIsPossible) {
  CConstructionOrder order(m_Doc, a);
  const auto target = [&](int nMission, int nValue) {
    order.SetTarget(nMission, nValue);
    return order.GetTarget(nMission);
  };
  EXPECT_EQ(target(kBuildEntrenchment, kMaximumAmount), 20000);
  EXPECT_EQ(target(kBuildEntrenchment, -7), 0);
  EXPECT_EQ(target(kBuildAirfield, 5000), 5000);
  EXPECT_EQ(target(kBuildAirfield, kMaximumAmount), a.GetMaxAirfieldCapacity());
  EXPECT_EQ(target(kLayLandMines, 5000), a.GetMaxLandMines());
}

TEST_F(Construction, ManyBasesAtOnce) {
  Lay(a, b);
  CBase &korea = AddBase("釜山"), &enemy = AddBase("ハワイ", {900, 300}, kSideAllies);
  korea.m_nRegion = kRegionKorea;
  enemy.m_nEngineerMission = korea.m_nEngineerMission = kLayLandMines;
  ChangeEngineerMissions(m_Doc, -1, kBuildAirfield, kRegionJapan);
  EXPECT_EQ(Missions(), (std::vector<int>{kLayRailway, kLayRailway, kBuildAirfield})) << "railways go on";
  EXPECT_EQ(korea.m_nEngineerMission, kLayLandMines);
  ChangeEngineerMissions(m_Doc, kLayLandMines, kNoEngineerMission, -1);
  EXPECT_EQ(korea.m_nEngineerMission, kNoEngineerMission);
  EXPECT_EQ(c.m_nEngineerMission, kBuildAirfield);
  EXPECT_EQ(enemy.m_nEngineerMission, kLayLandMines);
}

TEST_F(Construction, DialogsGiveTheOrder) {
  c.m_nSide = kSideNeutral;
  CHeadlessDesktop desktop;
  CTestWnd& frame = CTestWnd::Open();
  const auto active = [] { return Desktop().GetActiveWindow(); };
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { OrderConstruction(frame, a); });
    CWnd& select = *active();
    player.Key(kKeyEnter);
    EXPECT_EQ(active(), &select) << "belongs to the fields";
    player.Click(select, RectCenter(kConstructionMissions[kLayRailway].place));
    CWnd& railway = *active();
    ASSERT_NE(&railway, &select);
    player.Click(railway, {kRailwayLayingList.left + 20, kRailwayLayingList.top + 25});
    player.Click(railway, RectCenter(kRailwayLayingOk.place));
    EXPECT_EQ(active(), &railway) << "not a Japanese base";
    EXPECT_TRUE(aAsked.empty());
    player.Key(kKeyEnter);
    EXPECT_EQ(aAsked, std::vector<std::string>{"非日本軍根拠地"});
    player.Click(railway, {kRailwayLayingList.left + 20, kRailwayLayingList.top + 5});
    player.Click(railway, RectCenter(kRailwayLayingOk.place));
    EXPECT_EQ(active(), &select);
    player.Click(select, RectCenter(kConstructionDecide.place));
  });
  EXPECT_EQ(Missions(), (std::vector<int>{kLayRailway, kLayRailway, kNoEngineerMission}));

  a.m_nEngineerMission = b.m_nEngineerMission = kNoEngineerMission;
  header.ClearRailwayLaying(0);
  CConstructionOverviewDlg overview(nullptr);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { overview.DoModal(); });
    player.Click(overview, RectCenter(kConstructionTo[1].place));
    player.Key(kKeyEnter);
  });
  EXPECT_EQ(Missions(), (std::vector<int>{kBuildAirfield, kBuildAirfield, kNoEngineerMission}));
}
