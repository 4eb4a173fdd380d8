/*
 * Tests what a click on the map and the opening of a map phase do to the document, with no window
 * involved. The cases prepare the plot, the land mask or the scenario header, call ClickMap,
 * UndoPlotPoint or OpenMapPhase, and read back the route, the refusal text, the markers, or the
 * texts and steps that the fixture recorded. A refused point stays in the route until it is
 * undone, so refusal and point count are checked separately.
 */
#include "map/map_input.h"

#include "data/forces/ship_array.h"
#include "doc/land_and_sea.h"
#include "doc/work/map_window_work.h"
#include "doc/work/plot_work.h"
#include "map/map_phase_opening.h"
#include "map_fixture.h"
#include "orders/fleet/plot_leg.h"
#include "phases/command_turns.h"
#include "platform/random.h"
#include "ui/steps.h"

struct MapInput : MapTest {
  CPlotWork& plot = *work.m_pPlot;
};

// The two key flags pick the marker: the first alone moves marker 0, the second alone marker 1,
// both together marker 2.
TEST_F(MapInput, KeysMoveTheMarkers) {
  ClickMap(doc, {{10, 20}, true, false});
  ClickMap(doc, {{30, 40}, false, true});
  ClickMap(doc, {{50, 60}, true, true});
  EXPECT_EQ(doc.GetMarker(0)->m_ptPos, (CPoint{10, 20}));
  EXPECT_EQ(doc.GetMarker(1)->m_ptPos, (CPoint{30, 40}));
  EXPECT_EQ(doc.GetMarker(2)->m_ptPos, (CPoint{50, 60}));
}

TEST_F(MapInput, AVoyageIsPlottedWithinItsRange) {
  plot.m_bPlotting = true;
  plot.m_PlottedRute.AddPoint({100, 100});
  plot.m_ptLastPlotted = {100, 100};
  plot.m_nPlotRange = plot.m_nFullPlotRange = 280;
  PutLand({300, 0, 310, 660});

  // 21 points at 14 each cost 294, more than the 280 left. The point is added all the same and the
  // range falls to -14; undoing it gives the 294 back.
  ClickMap(doc, {{121, 100}});
  EXPECT_STREQ(plot.m_refusal, "航続範囲外");
  EXPECT_EQ(plot.m_nPlotRange, 280 - 294);
  EXPECT_EQ(plot.m_nPlotFuelRange, kNoRange);
  ClickMap(doc, {{121, 100}});
  EXPECT_EQ(plot.m_PlottedRute.GetPointCount(), 2) << "twice the same place";

  UndoPlotPoint(doc);
  EXPECT_EQ(plot.m_nPlotRange, 280);
  EXPECT_EQ(plot.m_ptLastPlotted, (CPoint{100, 100}));

  // With no limit on the range, only the strip at x 300 to 309 can refuse the leg from x 100 to
  // 400.
  plot.m_nPlotRange = kNoRange;
  ClickMap(doc, {{400, 100}});
  EXPECT_STREQ(plot.m_refusal, "陸地通過");
  EXPECT_EQ(plot.m_PlottedRute.GetPointCount(), 2) << "it is refused when the player confirms the route";
  plot.m_bPlotClickLocked = true;  // the player is asked about it
  ClickMap(doc, {{150, 100}});
  EXPECT_EQ(plot.m_ptLastPlotted, (CPoint{400, 100}));
}

TEST_F(MapInput, AHarbourStandsForTheWaterOffIt) {
  PutLand({300, 0, 310, 660});
  CBase& port = AddBase("グァム", {300, 100}, kSideAllies);
  port.m_nPortSize = 1;
  port.m_ptPortOutside = {299, 101};
  AddBase("内陸", {305, 100}, kSideAllies);
  // Both kinds of plot must treat the harbour alike. The click at {302, 99} falls on land, 2 right
  // of and 1 above the port, and becomes the point outside it. The base at {305, 100} has no port
  // size and doesn't attract the click.
  for (const int nKind : {kPlotOperation, kPlotRuteEdit}) {
    plot = {};
    plot.m_bPlotting = true;
    plot.m_nPlotKind = static_cast<EPlotKind>(nKind);
    plot.m_PlottedRute.AddPoint({100, 100});
    plot.m_ptLastPlotted = {100, 100};
    ClickMap(doc, {{302, 99}});
    EXPECT_EQ(plot.m_ptLastPlotted, port.m_ptPortOutside);
    EXPECT_STREQ(plot.m_refusal, nullptr);
    ClickMap(doc, {{298, 99}});
    EXPECT_EQ(plot.m_ptLastPlotted, (CPoint{298, 99})) << "water is water";

    plot.m_ptLastPlotted = {250, 300};
    // The straight line from {250, 300} now runs into this patch just before it reaches {299,
    // 102}.
    PutLand({298, 103, 301, 110});
    ClickMap(doc, {{299, 102}});
    EXPECT_EQ(plot.m_ptLastPlotted, port.m_ptPortOutside) << "a little beside the harbour, behind land";
    EXPECT_STREQ(plot.m_refusal, nullptr);
  }
}

// The three blocks leave a single row of water, y 200 from x 300 to 309, with the harbour's outer
// point at its inner end. A straight line from {200, 100} would cross land, so one click has to
// add bends, inward as well as outward.
TEST_F(MapInput, PilotsKnowTheWayUpARiver) {
  PutLand({300, 0, 400, 200});
  PutLand({300, 201, 400, 660});
  PutLand({310, 200, 400, 201});
  CBase& port = AddBase("ﾊﾟﾚﾝﾊﾞﾝ", {309, 199}, kSideAllies);
  port.m_nPortSize = 1;
  port.m_ptPortOutside = {309, 200};
  // This reference stays good when plot is reset in the loop, since the assignment works in place.
  const std::vector<CPoint>& aPoints = plot.m_PlottedRute.m_aPoints;
  for (const auto& [from, click] : {std::pair{CPoint{200, 100}, port.m_ptPos}, {port.m_ptPos, CPoint{200, 100}}}) {
    plot = {};
    plot.m_bPlotting = true;
    plot.m_PlottedRute.AddPoint(from);
    plot.m_ptLastPlotted = from;
    ClickMap(doc, {click});
    EXPECT_STREQ(plot.m_refusal, nullptr);
    EXPECT_LE(aPoints.size(), 4u) << "no more bends than needed";
    for (size_t i = 1; i < aPoints.size(); ++i) EXPECT_TRUE(IsLineFreeOfLand(doc, aPoints[i - 1], aPoints[i])) << i;
    UndoPlotPoint(doc);
    EXPECT_EQ(aPoints, std::vector{from}) << "the whole leg goes";
  }
}

TEST_F(MapInput, ASavedRouteMayEndAtTheEdge) {
  plot.m_bPlotting = true;
  plot.m_nPlotKind = kPlotRuteEdit;
  PutLand({300, 0, 310, 660});
  ClickMap(doc, {{500, 300}});
  // Here the key flags send the point to an edge: one click keeps y 300 and goes to x 1023,
  // another keeps x 500 and goes to y 659.
  ClickMap(doc, {{500, 300}, true, false});
  ClickMap(doc, {{500, 300}, false, true});
  ClickMap(doc, {{500, 300}, true, true});
  // The kept points all lie to the right of the strip, so the warning about land belongs to a
  // click that left no point.
  EXPECT_EQ(plot.m_PlottedRute.m_aPoints, (std::vector<CPoint>{{500, 300}, {1023, 300}, {500, 659}}));
  EXPECT_EQ(aTold, std::vector<std::string>{"陸地を通過しています"});
  for (int i = 0; i < 3; ++i) UndoPlotPoint(doc);
  EXPECT_TRUE(plot.m_PlottedRute.m_aPoints.empty());
  EXPECT_FALSE(plot.m_ptLastPlotted.IsSet());
}

TEST_F(MapInput, ALockedMapTakesNoClicks) {
  work.m_pMapWindows->m_bMapLocked = true;
  ClickMap(doc, {{10, 20}, true, false});
  EXPECT_NE(doc.GetMarker(0)->m_ptPos, (CPoint{10, 20}));
  work.m_pMapWindows->m_bMapLocked = false;
  ClickMap(doc, {{10, 20}, true, false});
  EXPECT_EQ(doc.GetMarker(0)->m_ptPos, (CPoint{10, 20}));
  // A locked map drops the click silently, while the click lock reports it when its check flag is
  // set. That aTold holds one text at the end shows that the first lock said nothing.
  work.m_pMapWindows->m_bClickLocked = true;
  CheckFlags[CF_CLICK_LOCK_MESSAGE] = 1;
  ClickMap(doc, {{30, 40}, true, false});
  EXPECT_EQ(doc.GetMarker(0)->m_ptPos, (CPoint{10, 20}));
  EXPECT_EQ(aTold, std::vector<std::string>{"ノーマルモード：クリックロック"});
}

TEST_F(MapInput, ChanceOrSurpriseDecidesWhoBegins) {
  CSinarioHeader& header = doc.GetSinarioHeader();
  header.m_nPhase = kPhaseOperations;
  header.m_nStartTurn = header.m_nDate = TurnOf(1941, 12, 1);
  header.m_nSurpriseCommands = 7;
  // On the starting turn, with surprise commands set, Japan begins without a roll, as the
  // unchanged count of random calls shows.
  const int nCalls = RandomCallCount;
  DecideInitiative(doc);
  OpenMapPhase(doc, {.bPhaseStart = true});
  EXPECT_EQ(aTold, (std::vector<std::string>{"作戦フェイズ", "日本軍先攻"}));
  EXPECT_EQ(RandomCallCount, nCalls);
  EXPECT_TRUE(aSteps.empty());

  ++header.m_nDate;
  bool bJapan = false, bAllies = false;
  // A turn later chance decides. Rolling goes on until both sides have begun once, up to 100
  // times, so the test relies on no particular result.
  for (int i = 0; i < 100 && !(bJapan && bAllies); ++i) {
    aSteps.clear();
    aTold.clear();
    const int nCommands = header.m_nJapaneseCommands;
    DecideInitiative(doc);
    OpenMapPhase(doc, {.bPhaseStart = true, .bNoTitle = true});
    // With the title left out, the text about who begins comes first; above it was the second.
    if (aTold[0] == "連合軍先攻") {
      bAllies = true;
      EXPECT_EQ(aSteps, (std::vector<std::pair<int, intptr_t>>{{kStepEndCommand, 0}}));
      EXPECT_EQ(header.m_nJapaneseCommands, nCommands + 1) << "ending that command takes it again";
    } else {
      bJapan = true;
      EXPECT_TRUE(aSteps.empty());
    }
  }
  EXPECT_TRUE(bJapan && bAllies);
}

TEST_F(MapInput, EachMapPhaseOpensInItsWay) {
  const struct {
    int nPhase;
    bool bNoTitle;
    size_t nTold;
    // 0 stands for no step at all. Air movement and routes give a text even without a title, while
    // an event phase is silent although its title is allowed.
    int nStep;
  } kCases[] = {{kPhasePatrol, false, 1, 0},
                {kPhaseMaintenance, true, 0, 0},
                {kPhaseAirMovement, true, 1, kStepNextAutoAirMove},
                {kPhaseRutes, true, 1, kStepNextRuteMove},
                {kPhaseEvent, false, 0, 0}};
  for (const auto& c : kCases) {
    aTold.clear();
    aSteps.clear();
    doc.GetSinarioHeader().m_nPhase = c.nPhase;
    OpenMapPhase(doc, {.bNoTitle = c.bNoTitle});
    EXPECT_EQ(aTold.size(), c.nTold) << PhaseNames[c.nPhase];
    EXPECT_EQ(aSteps.empty() ? 0 : aSteps[0].first, c.nStep) << PhaseNames[c.nPhase];
  }
}
