// Fleets are sent to sea: by the rules alone, and by a player with both hands on mouse and keys.
#include "orders/fleet/voyage_choice.h"

#include "data/forces/ship_array.h"
#include "data/world/carry.h"
#include "doc/work/map_window_work.h"
#include "doc/work/turn_work.h"
#include "doc/work/voyage_work.h"
#include "frame/main_frame.h"
#include "map/map_input.h"
#include "map/map_session.h"
#include "orders/fleet/destination.h"
#include "orders/fleet/fleet_rows_layout.h"
#include "orders/fleet/organize.h"
#include "orders/fleet/plot_leg.h"
#include "orders/fleet/voyage_choice_layout.h"
#include "platform/player.h"
#include "ui/steps.h"

namespace {

// Two destroyers lie in Kure, and Sasebo is 20 points to the east. The tests call the rules
// directly: BeginVoyageChoice names the fleet, BeginPlot opens a course, ClickMap adds points, and
// EndPlot or CancelVoyageChoice finishes it.
class VoyageChoice : public MapTest {
 protected:
  VoyageChoice() {
    doc.GetSinarioHeader().m_nPhase = kPhaseOperations;
    doc.GetSinarioHeader().m_nJapaneseCommands = 100;
    type.m_nType = kDestroyer;
    type.m_nSurfaceSpeed = 30;
    type.m_nUpper = 1000;
    type.m_nFuelUse = 10;
    type.m_nHeavyOil = 1000;
    kure.m_nPortSize = sasebo.m_nPortSize = kLargePort;
    fleet.m_pLink = &kure;
    // A fleet in port is placed by its link. Courses still begin at {500, 300}, so the start has
    // to come from the port and not from this position.
    fleet.m_ptPos = {-1, -1};
    AddShip(fleet);
    AddShip(fleet);
  }

  CShip& AddShip(CBasePoint& place) {
    CShip& ship = doc.AddShip();
    ship.m_pClass = &type;
    ship.m_pLocation = &place;
    // The class must be set before this, since the ship takes its values from it. Tests that want
    // little oil lower it afterwards.
    ship.InitFromClass();
    return ship;
  }
  CRute& AddRute(CPoint over) {
    CRute& rute = doc.AddRute();
    rute.m_pStart = &kure;
    rute.m_pEnd = &sasebo;
    rute.m_strName = "定期便";
    rute.m_aPoints = {kure.m_ptPos, over, sasebo.m_ptPos};
    return rute;
  }

  // These references are bound before the constructor body runs, so the body can already fill in
  // the class, the ports and the fleet.
  CClass& type = doc.AddClass();
  CBase& kure = AddBase("呉", {500, 300}, kSideJapan);
  CBase& sasebo = AddBase("佐世保", {520, 300}, kSideJapan);
  CForce& fleet = AddForce("第一艦隊", {500, 300}, kSideJapan);
  CVoyageWork& voyage = *work.m_pVoyage;
  CPlotWork& plot = *work.m_pPlot;
};

}  // namespace

TEST_F(VoyageChoice, EachKindHasItsRangesAndItsWay) {
  const int nFuelRange = fleet.GetShips().GetMinRange();
  // A third of the move rating, rounded up by the + 2, times 406. A rating of 31 gives 33 / 3 = 11
  // and a range of 4466.
  const int nTurnRange = (fleet.GetMoveRating(fleet.GetShips()) + 2) / 3 * 406;
  // An operation is limited by the turn and by fuel, a plotted path by fuel alone, and a new route
  // by neither. The new route is also the one that is stored in the document.
  const struct {
    EPlotKind kind;
    int nRange, nFuelRange, nMode;
    bool bSaved;
  } kCases[] = {{kPlotOperation, nTurnRange, nFuelRange, kVoyageOperation, false},
                {kPlotNewRute, kNoRange, kNoRange, kVoyageRute, true},
                {kPlotPath, kNoRange, nFuelRange, kVoyagePlotted, false}};
  for (const auto& c : kCases) {
    // Counted before plotting, so a route that is saved in this round gets exactly this index.
    const int nRutes = doc.GetRuteCount();
    BeginVoyageChoice(doc, fleet);
    BeginPlot(doc, c.kind);
    EXPECT_EQ(plot.m_nPlotRange, c.nRange);
    EXPECT_EQ(plot.m_nPlotFuelRange, c.nFuelRange);
    ClickMap(doc, {{510, 290}});
    ClickMap(doc, {{519, 300}});
    EXPECT_EQ(fleet.m_pDestination, nullptr) << "it hasn't sailed";
    ASSERT_EQ(EndPlot(doc, &sasebo), &fleet);
    // The course ends at the last click, one point short of Sasebo. The port is kept as the
    // destination and is not added as a point.
    EXPECT_EQ(fleet.m_ruteMove.m_aPoints, (std::vector<CPoint>{{500, 300}, {510, 290}, {519, 300}}));
    EXPECT_EQ(fleet.m_nVoyageMode, c.nMode);
    EXPECT_EQ(fleet.m_pDestination, &sasebo);
    EXPECT_EQ(doc.GetRuteCount(), nRutes + c.bSaved);
    EXPECT_EQ(fleet.m_pRute, c.bSaved ? doc.GetRute(nRutes) : nullptr);
    EXPECT_FALSE(plot.m_bPlotting || voyage.m_pCurrentForce);
    // The next round checks again that there is no destination before EndPlot, so the one from
    // this round has to go.
    fleet.m_pDestination = nullptr;
  }
  EXPECT_EQ(doc.GetRute(0)->m_strName, "呉～佐世保");
}

// Fuel for three days: who ends the third day at sea with empty tanks sinks, who is in port by then doesn't.
TEST_F(VoyageChoice, AWayOnWhichShipsWouldRunDryIsRecognised) {
  // One ship short of oil is enough, as the other still has full tanks. The ships make 29 points a
  // day: 58 points end with the second day, 59 to 87 fall on the third, and 88 needs a fourth.
  // That is why the answers change at 59 for an end at sea, and at 88 for an end in port.
  fleet.GetShips()[0]->m_nHeavyOil = 3 * type.m_nFuelUse;
  const struct {
    int nLength;
    bool bAtSea, bIntoPort;
  } kCases[] = {{58, false, false}, {59, true, false}, {87, true, false}, {88, true, true}};
  for (const auto& c : kCases) {
    BeginVoyageChoice(doc, fleet);
    BeginPlot(doc, kPlotOperation);
    ClickMap(doc, {{500 + c.nLength, 300}});
    EXPECT_EQ(MayRunDry(doc, plot.m_PlottedRute, false), c.bAtSea) << c.nLength;
    EXPECT_EQ(MayRunDry(doc, plot.m_PlottedRute, true), c.bIntoPort) << c.nLength;
    CancelVoyageChoice(doc);
  }
  CClass& tanker = doc.AddClass();
  tanker.m_nHeavyOil = tanker.m_nCargo = 1000;
  tanker.m_nFuelUse = 10;
  tanker.m_bFuelCargo = true;
  CShip& ship = AddShip(fleet);
  // AddShip has made it a destroyer, so the class is exchanged and the values are taken over a
  // second time.
  ship.m_pClass = &tanker;
  ship.InitFromClass();
  // The cargo list has to be there before the next line can add oil to it.
  ship.EnsureCargoList();
  ship.m_pCargoList->Add(kHeavyOil, 500);
  BeginVoyageChoice(doc, fleet);
  BeginPlot(doc, kPlotOperation);
  // 88 points, one more than the oil of the first destroyer allows. The oil in the tanker's hold
  // counts when supply at sea is ordered, and not before.
  ClickMap(doc, {{588, 300}});
  EXPECT_TRUE(MayRunDry(doc, plot.m_PlottedRute, false));
  const int nWithoutSupply = plot.m_nFullPlotFuelRange;
  fleet.m_bSeaSupplyNow = true;
  EXPECT_FALSE(MayRunDry(doc, plot.m_PlottedRute, false)) << "it gets oil before it sails";
  // The range is worked out when plotting begins, so it takes a new plot to show the effect of the
  // supply. MayRunDry sees the flag at once.
  BeginPlot(doc, kPlotOperation);
  EXPECT_GT(plot.m_nFullPlotFuelRange, nWithoutSupply) << "and the map shows how far that takes it";
}

TEST_F(VoyageChoice, AWayFromWhichNobodyComesBackIsRecognised) {
  fleet.GetShips()[0]->m_nHeavyOil = 3 * type.m_nFuelUse;  // for 87 points of the map
  // The way back may lead to another port than the one left. From 550 it is 30 points to Sasebo,
  // together 80 and within the 87. From 557 it is 37, together 94 and too far.
  for (const auto& [nLength, bLost] : {std::pair{50, false}, {57, true}}) {
    BeginVoyageChoice(doc, fleet);
    BeginPlot(doc, kPlotOperation);
    ClickMap(doc, {{500 + nLength, 300}});
    EXPECT_EQ(MayNotReturn(doc, plot.m_PlottedRute), bLost) << nLength;
    CancelVoyageChoice(doc);
  }
}

TEST_F(VoyageChoice, PointsAreKeptRefusedAndTakenBack) {
  BeginVoyageChoice(doc, fleet);
  BeginPlot(doc, kPlotOperation);
  const int nRange = plot.m_nPlotRange;
  // Stands in for the command window, which locks further clicks while a point waits for its
  // answer.
  const auto click = [&](CPoint at) {
    ClickMap(doc, {at});
    plot.m_bPlotClickLocked = true;  // the command window asks about it
  };
  click({510, 300});
  KeepPlotPoint(doc);
  // The point has been kept, so refusing finds nothing that waits and must leave the course alone.
  RefusePlotPoint(doc);
  EXPECT_EQ(plot.m_ptLastPlotted, (CPoint{510, 300})) << "the window closes after the answer, too";
  click({510, 310});
  RefusePlotPoint(doc);
  EXPECT_EQ(plot.m_ptLastPlotted, (CPoint{510, 300}));
  click({510, 310});
  // This point was not kept yet. Taking it back must not pull the kept point before it along.
  TakeBackPlotPoint(doc);
  EXPECT_EQ(plot.m_ptLastPlotted, (CPoint{510, 300})) << "one at a time";
  TakeBackPlotPoint(doc);
  EXPECT_EQ(plot.m_ptLastPlotted, kure.m_ptPos);
  // Both legs had used up range, and all of it is given back with them.
  EXPECT_EQ(plot.m_nPlotRange, nRange);
  EXPECT_FALSE(plot.m_bPlotClickLocked);
}

TEST_F(VoyageChoice, APointIsTakenBackWithItsBends) {
  BeginVoyageChoice(doc, fleet);
  BeginPlot(doc, kPlotNewRute);
  const CPoint start = plot.m_ptLastPlotted;
  // A leg holds its bends and begins with the point where the last one ended. One undo therefore
  // drops the three points after the start here, or the two points of the next leg.
  AddPlotLeg(plot, {start, {505, 300}, {506, 303}, {510, 310}});
  AddPlotLeg(plot, {{510, 310}, {511, 311}, {520, 320}});
  UndoPlotPoint(doc);
  EXPECT_EQ(plot.m_ptLastPlotted, (CPoint{510, 310}));
  // The first round removes the remaining leg. The second finds the starting point alone and has
  // to leave it.
  for (int i = 0; i < 2; ++i) UndoPlotPoint(doc);
  EXPECT_EQ(plot.m_PlottedRute.m_aPoints, std::vector<CPoint>{start}) << "the voyage begins somewhere";
}

TEST_F(VoyageChoice, AForceThatIsLostMeanwhileDoesntSail) {
  BeginVoyageChoice(doc, fleet);
  BeginPlot(doc, kPlotNewRute);
  // The index is looked up anew for each ship, because every removal can move the ships behind it.
  for (CShip* p : fleet.GetShips()) doc.RemoveShip(doc.GetShipIndex(p));
  EXPECT_EQ(GetForceToSail(doc), nullptr);
  EXPECT_EQ(EndPlot(doc, &sasebo), nullptr);
  EXPECT_EQ(doc.GetRuteCount(), 0);

  CShip& ship = AddShip(kure);
  CShipArray ships;
  ships.Add(&ship);
  // This fleet is new and its ship still lies in port as one of the chosen ships. GetForceToSail
  // has to notice when such a ship is gone, just as it does for ships that already belong to a
  // fleet.
  BeginVoyageChoice(doc, MakeForceAt(kure, true), ships);
  EXPECT_TRUE(GetForceToSail(doc));
  // Index 0, since both ships of the first fleet have been removed above.
  doc.RemoveShip(0);
  EXPECT_EQ(FollowRute(doc, AddRute({510, 290})), nullptr);
  EXPECT_EQ(doc.GetForceCount(), 1) << "nobody has heard of the new one";
}

TEST_F(VoyageChoice, ARouteIsPlottedAnewOnlyAtTheEnd) {
  CRute& rute = AddRute({510, 290});
  CBase& distant = doc.AddOffMapBase();
  // A course from this port begins at the point outside it. The finished route therefore starts at
  // 501 and not at 500.
  kure.m_ptPortOutside = {501, 300};
  BeginRuteEdit(doc, rute);
  ClickMap(doc, {{530, 300}});
  ClickMap(doc, {{0, 300}, true, true});
  // The clicks have gone to the plot. The route keeps its old three points until EndPlot replaces
  // them, so giving up would cost nothing.
  EXPECT_EQ(rute.GetPointCount(), 3);
  // Nothing sails when a route is edited, so null is the normal result here and no sign of
  // failure.
  EXPECT_EQ(EndPlot(doc, &distant), nullptr);
  EXPECT_EQ(rute.m_aPoints, (std::vector<CPoint>{{501, 300}, {530, 300}, {0, 300}}));
  EXPECT_EQ(rute.m_pEnd, &distant);
}

// ---- where it can end

TEST_F(VoyageChoice, PortsThatAFleetCanEnter) {
  sasebo.m_ptPos = {503, 300};
  CBase& beach = AddBase("浜", {500, 302}, kSideJapan);
  CBase& manila = AddBase("マニラ", {500, 303}, kSideAllies);
  AddBase("遠方", {500, 304}, kSideJapan).m_nPortSize = kLargePort;
  manila.m_nPortSize = kLargePort;
  fleet.m_pLink = nullptr;
  fleet.m_ptPos = kure.m_ptPos;
  // The five bases lie 0, 3, 2, 3 and 4 points from the fleet, and four of them are listed. Being
  // listed doesn't mean that the fleet may enter: CheckPortToEnter gives the reason against it, or
  // null.
  EXPECT_EQ(GetPortsToEnter(doc, fleet).GetSize(), 4);
  EXPECT_STREQ(CheckPortToEnter(doc, beach, fleet), "港湾無し");
  EXPECT_STREQ(CheckPortToEnter(doc, manila, fleet), "非日本軍根拠地");

  sasebo.m_nPortSize = 1;
  const int nSteps = fleet.GetShips().GetTotalMaxSteps();
  // Fills the port until the fleet still fits, but not with one more ship beside it. If the fleet
  // took 20 steps and a ship 10, the loop would stop with 20 to 29 free, and the next ship would
  // leave 10 to 19.
  while (sasebo.GetPortCapacity() - doc.GetShipArray().GetShipsAtBaseNotInDock(sasebo).GetTotalMaxSteps() >=
         nSteps + type.GetMaxSteps())
    AddShip(sasebo);
  EXPECT_STREQ(CheckPortToEnter(doc, sasebo, fleet), nullptr);
  AddShip(sasebo);
  EXPECT_STREQ(CheckPortToEnter(doc, sasebo, fleet), "泊地不足");
  // Ships in dock take no room at the anchorage, so moving one there makes way for the fleet
  // again.
  doc.GetShipArray().GetLast()->m_nState = kShipInDock;
  EXPECT_STREQ(CheckPortToEnter(doc, sasebo, fleet), nullptr);

  BeginVoyageChoice(doc, fleet);
  BeginPlot(doc, kPlotOperation);
  // An operation has to end in a port that is open now. A plotted path may lead to an enemy port,
  // but a place without a harbour is refused for both.
  EXPECT_FALSE(GetPlotDestinations(doc, kure.m_ptPos).Contains(&manila));
  BeginPlot(doc, kPlotPath);
  EXPECT_TRUE(GetPlotDestinations(doc, kure.m_ptPos).Contains(&manila));
  EXPECT_STREQ(CheckPlotDestination(doc, manila), nullptr) << "it may be ours by then";
  EXPECT_STREQ(CheckPlotDestination(doc, beach), "港湾無し");
}

// ---- in the main frame

namespace {

// Plays whole orders in the main frame. Steps are posted as the map and its menus would do it,
// keys and clicks answer the windows, and the document is checked in between.
class SailingSession : public VoyageChoice {
 protected:
  void Play(const std::function<void(CPlayer&)>& script) {
    SetAnswerer([this](const CQuestion& question) {
      aTold.push_back(question.strText);
      // Questions get their usual answer, except the one about dissolving a fleet, which a test
      // decides through nDissolves.
      return question.strText.find("解散") == std::string::npos ? question.nDefault : nDissolves;
    });
    PlayAtMap(pFrame, script);
  }
  void Order(CPlayer& player, int nStep, CBasePoint* pPoint = nullptr) {
    // Copies are captured, so the posted step doesn't depend on the parameters of a call that may
    // have returned.
    player.Start([=] { ::PostStep(nStep, pPoint); });
  }
  void Click(CPlayer& player, CPoint at) { player.Click(*pFrame->GetActiveView(), at); }
  // Both have to be off: the turn must have left command mode, and the map must take clicks again.
  bool IsOrderOver() const { return !work.m_pTurn->m_bCommandMode && !work.m_pMapWindows->m_bClickLocked; }
  std::string Title(CPlayer& player) { return player.GetWindow().GetCaption(); }

  // Null until PlayAtMap fills it in, so Click can be used inside a script and not before.
  CMainFrame* pFrame = nullptr;
  // With 2 a fleet that enters port stays together, with 1 it is dissolved and its ships go to the
  // base.
  int nDissolves = 2;
};

}  // namespace

TEST_F(SailingSession, ANewFleetLeavesPortOnAPlottedWay) {
  CShip& ship = AddShip(kure);
  Play([&](CPlayer& player) {
    Order(player, kStepNewFleet, &kure);
    player.Click(player.GetWindow(), RectCenter(FleetRowsButton(0, 0).place));
    for (int i = 0; i < 3; ++i) player.Key(kKeyEnter);
    EXPECT_EQ(Title(player), "航海選択");
    // Choosing ships doesn't move them yet. They are still in port when the player goes back with
    // the next key.
    EXPECT_EQ(ship.m_pLocation, &kure);
    player.Type("5");
    EXPECT_EQ(Title(player), "艦隊編成") << "the same ships are proposed again";
    for (int i = 0; i < 3; ++i) player.Key(kKeyEnter);
    player.Type("1");
    ASSERT_TRUE(plot.m_bPlotting);
    Click(player, {518, 300});
    const CRect window = pFrame->m_pCommandWnd->GetWindowRect();
    EXPECT_FALSE(window.Contains(pFrame->GetActiveView()->ClientToScreen(CPoint{518, 300}))) << "the course is seen";
    Order(player, kStepEndPlotInPort);  // the only port is not asked for
    // The voyage runs on after the step is posted, so the script has to wait before it looks at
    // the result.
    player.WaitUntil([&] { return IsOrderOver(); });
  });
  ASSERT_TRUE(ship.m_pLocation && ship.m_pLocation->IsForce());
  EXPECT_EQ(ship.m_pLocation->m_pLink, &sasebo);
}

TEST_F(SailingSession, AFleetFollowsASavedRoute) {
  CRute& distant = AddRute({500, 0});
  distant.m_strName = "遠回り";
  // Eighty more points that swing between the top and y = 600. The way grows to some 48000 points,
  // far more than the tanks allow.
  for (int i = 0; i < 80; ++i) distant.m_aPoints.insert(distant.m_aPoints.begin() + 1, {500, i % 2 * 600});
  CRute& direct = AddRute({510, 290});
  Play([&](CPlayer& player) {
    Order(player, kStepFleetSettings, &fleet);
    player.Key(kKeyEnter);
    EXPECT_EQ(Title(player), "航海選択");
    // A click on the map takes the focus from the command window. The Enter after it must reach
    // the window all the same.
    Click(player, {300, 200});
    player.Key(kKeyEnter);
    EXPECT_EQ(voyage.m_pChosenRute, &distant) << "the map doesn't keep the keys";
    Click(player, {300, 200});
    player.Key(kKeyEnter);
    EXPECT_THAT(aTold.back(), testing::HasSubstr("燃料が不足"));
    EXPECT_EQ(fleet.m_pLink, &kure) << "the usual answer is no";
    player.Key(kKeyEscape);
    EXPECT_EQ(Title(player), "航海選択");
    EXPECT_TRUE(!voyage.m_pChosenRute && voyage.m_bRuteSelection) << "the map shows all routes again";
    player.Type("3");
    player.Click(player.GetWindow(), RectCenter(kRuteChoiceDelete.place));
    // The usual answer to the question is no, so the route is still there and the one below it can
    // be chosen.
    EXPECT_EQ(doc.GetRuteCount(), 2) << "asked first";
    player.Key(kKeyDown);
    player.Key(kKeyEnter);
    player.WaitUntil([&] { return IsOrderOver(); });
  });
  EXPECT_EQ(fleet.m_pLink, &sasebo);
  // The direct route has kept its second place, so the deletion was really declined.
  EXPECT_EQ(doc.GetRuteIndex(&direct), 1);
}

TEST_F(SailingSession, ARouteToALostPortIsConfirmedFirst) {
  AddRute({510, 290});
  sasebo.m_nSide = kSideAllies;
  Play([&](CPlayer& player) {
    Order(player, kStepFleetSettings, &fleet);
    for (int i = 0; i < 3; ++i) player.Key(kKeyEnter);
    EXPECT_EQ(aTold.back(), "佐世保は日本領ではないので入港できません。\n沖まで進みますか？");
    EXPECT_EQ(fleet.m_pLink, &kure) << "the usual answer is no";
    player.Key(kKeyEscape);
    player.Type("5");
    player.WaitUntil([&] { return IsOrderOver(); });
  });
}

TEST_F(SailingSession, EveryWayToThinkBetterOfIt) {
  Play([&](CPlayer& player) {
    // Leads to the choice of the voyage for the fleet in port, where the different ways out begin.
    const auto begin = [&] {
      Order(player, kStepFleetSettings, &fleet);
      player.Key(kKeyEnter);
    };
    Order(player, kStepFleetSettings, &fleet);
    player.Key(kKeyEscape);
    EXPECT_TRUE(IsOrderOver());
    begin();
    player.Type("3c");
    EXPECT_EQ(Title(player), "航海選択") << "there is no route";
    player.Key(kKeyEscape);
    EXPECT_TRUE(IsOrderOver());
    begin();
    player.Type("4");
    Click(player, {510, 300});
    // Giving up a course goes back to the choice and doesn't end the order.
    Order(player, kStepCancelPlot);
    EXPECT_EQ(Title(player), "航海選択");
    player.Type("e");
    EXPECT_TRUE(IsOrderOver());

    Order(player, kStepNewFleet, &kure);
    player.Key(kKeyEscape);
    EXPECT_TRUE(IsOrderOver());
    begin();
    // The ships vanish while the window is open. The next key would start a plot, but has to end
    // the order instead.
    for (CShip* p : fleet.GetShips()) doc.RemoveShip(doc.GetShipIndex(p));
    player.Type("1");
    EXPECT_TRUE(IsOrderOver()) << "no ship is left";
    EXPECT_FALSE(plot.m_bPlotting);
  });
  // Neither force may stay behind in the work data, or a later order would take it for its own.
  EXPECT_FALSE(voyage.m_pCurrentForce || voyage.m_pNewForce);
  EXPECT_EQ(fleet.m_pLink, &kure);
}

TEST_F(SailingSession, RoutesAreSetWithoutAFleet) {
  Play([&](CPlayer& player) {
    Order(player, kStepShowRuteSelection, &kure);
    player.Key(kKeyEnter);
    Click(player, {519, 300});
    // A route without a fleet needs a port at its end, so ending it at sea is ignored and plotting
    // goes on.
    Order(player, kStepEndPlotAtSea);
    EXPECT_TRUE(plot.m_bPlotting) << "it has to lead somewhere";
    Order(player, kStepEndPlotInPort);
    player.Key(kKeyEnter);
    EXPECT_TRUE(IsOrderOver());
    ASSERT_EQ(doc.GetRuteCount(), 1);
    Order(player, kStepShowRuteSelection, &fleet);
    player.Key(kKeyDown);
    EXPECT_EQ(voyage.m_pChosenRute, doc.GetRute(0));
    player.Key(kKeyEnter);
    EXPECT_FALSE(IsOrderOver()) << "no fleet sails from here";
    player.Key(kKeyEscape);
    EXPECT_TRUE(IsOrderOver());
  });
  EXPECT_EQ(doc.GetRute(0)->m_strName, "呉～佐世保");
  EXPECT_EQ(fleet.m_pLink, &kure);
}

TEST_F(SailingSession, AtSeaAFleetEntersPortOrSailsOn) {
  fleet.m_pLink = nullptr;
  // Two points from Sasebo, close enough to enter it without a voyage.
  fleet.m_ptPos = {518, 300};
  const int nOil = fleet.GetShips()[0]->m_nHeavyOil;
  Play([&](CPlayer& player) {
    Order(player, kStepPlotRoute, &fleet);
    Click(player, {515, 300});
    Order(player, kStepCancelPlot);
    EXPECT_TRUE(IsOrderOver()) << "it stays where it is";
    EXPECT_FALSE(fleet.m_bSeaSupplyOrdered);

    Order(player, kStepReplotPath, &fleet);
    Click(player, {515, 300});
    Order(player, kStepEndPlotAtSea);
    player.WaitUntil([&] { return IsOrderOver(); });
    EXPECT_EQ(fleet.m_ptPos, (CPoint{515, 300}));
    EXPECT_LT(fleet.GetShips()[0]->m_nHeavyOil, nOil);

    // The voyage before has set the flag. It is cleared so that the next check shows what stopping
    // does.
    fleet.m_bSeaOperationDone = false;
    Order(player, kStepStopHere, &fleet);
    player.WaitUntil([&] { return IsOrderOver(); });
    EXPECT_TRUE(fleet.m_bSeaOperationDone);

    // Sailing and stopping have left the fleet at {515, 300}, so it is put back near the port.
    fleet.m_ptPos = {518, 300};
    Order(player, kStepEnterPort, &fleet);
    player.WaitUntil([&] { return IsOrderOver(); });
    EXPECT_EQ(fleet.m_pLink, &sasebo);

    fleet.m_pLink = nullptr;
    fleet.m_ptPos = {518, 300};
    nDissolves = 1;
    Order(player, kStepEnterPort, &fleet);
    player.WaitUntil([&] { return IsOrderOver(); });
  });
  EXPECT_EQ(doc.GetForceCount(), 0);
  EXPECT_EQ(doc.GetShip(0)->m_pLocation, &sasebo);
}

TEST_F(SailingSession, SquadronsLeaveTheMap) {
  for (int i = 0; i < 64; ++i) doc.AddOffMapBase().m_strName = std::to_string(i);
  fleet.m_pLink = nullptr;
  // A submerged squadron instead of a fleet, as these orders are meant for it.
  fleet.m_bFleet = fleet.m_bSurfaced = false;
  Play([&](CPlayer& player) {
    aTold.clear();
    fleet.m_ptPos = {700, 400};
    Order(player, kStepOffMapPatrol, &fleet);
    EXPECT_TRUE(aTold.empty()) << "far from every edge";
    fleet.m_ptPos = {1020, 400};
    Order(player, kStepSpecialMission, &fleet);
    EXPECT_EQ(aTold.back(), "「パナマ作戦」進出不可");
    EXPECT_FALSE(fleet.m_pLink);
    // Asked while the squadron is still on the map, because the patrol takes it away from this
    // position.
    const int nSea = fleet.GetOffMapBaseAt();
    Order(player, kStepOffMapPatrol, &fleet);
    player.WaitUntil([&] { return IsOrderOver(); });
    EXPECT_EQ(fleet.m_pLink, doc.GetOffMapBase(nSea));
    // The place where it left the map is remembered, so that it can come back there.
    EXPECT_EQ(fleet.m_ptMissionReturn, (CPoint{1020, 400}));
  });
}
