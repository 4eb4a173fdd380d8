// A player at the main map, in the main frame.
#include "map_session.h"
#include "data/forces/air.h"
#include "data/forces/ship_array.h"
#include "data/world/weather.h"
#include "doc/ship_removal.h"
#include "doc/work/map_display_work.h"
#include "doc/work/plot_work.h"
#include "doc/work/scale_work.h"
#include "doc/work/turn_work.h"
#include "doc/work/voyage_work.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "map/main_map_view.h"
#include "map/map_commands.h"
#include "map/weather_editor.h"
#include "ui/data_watcher.h"

TEST_F(MapSession, ClicksSelectUnitsAndTellAboutThem) {
  Play([&](CPlayer& player) {
    player.Click(Map(), {601, 399});
    EXPECT_EQ(work.m_pMapDisplay->m_pSelectedPoint, pFleet);
    ASSERT_TRUE(Card());

    // This is 1 point from 横須賀 and a little over 4 from 東京. The nearer one is selected at once,
    // and a list beside the card offers the other.
    player.Click(Map(), {503, 203});
    EXPECT_EQ(work.m_pMapDisplay->m_pSelectedPoint->m_strName, "横須賀") << "the nearer one";
    CWnd* pChoice = nullptr;
    for (CWnd* p : Desktop().GetTopWindows())
      if (dynamic_cast<CUnitChoiceWnd*>(p)) pChoice = p;
    ASSERT_TRUE(pChoice);
    player.Click(*pChoice, {20, 8});
    EXPECT_EQ(work.m_pMapDisplay->m_pSelectedPoint, pTokyo);

    // A click where nobody is takes back the selection and closes the card with it.
    player.Click(Map(), {300, 600});
    EXPECT_FALSE(work.m_pMapDisplay->m_pSelectedPoint);
    EXPECT_FALSE(Card());
  });
}

// Goes through the line scale and then the variable circle, each from its command to the button
// that ends it.
TEST_F(MapSession, DistancesAreMeasured) {
  Play([&](CPlayer& player) {
    player.Start([&] { pFrame->SendCommand(kCmdLineScale); });
    ASSERT_TRUE(Guide());
    EXPECT_FALSE(pFrame->AskCommand(kCmdFixedCircle).bEnabled) << "one tool at a time";
    player.Click(Map(), {900, 300});
    EXPECT_EQ(Guide()->GetMode(), kGuideLineEnd);
    player.Click(Map(), {600, 400});
    EXPECT_EQ(Guide()->GetMode(), kGuideLineDone);
    // From {900, 300} to {600, 400} it is 300 across and 100 down, 316 points when rounded down,
    // at 14 km each.
    EXPECT_EQ(work.m_pScale->m_nMeasuredKm, 316 * 14);
    player.Click(Map(), {500, 200});
    ASSERT_TRUE(Card()) << "two places there";
    // Where several units lie, the card asks which one is meant. This button takes the one it
    // shows as the new end of the line.
    player.Click(*Card(), {150, kCommandBaseHeight + 10});
    EXPECT_EQ(work.m_pScale->m_pScaleEnd, pTokyo);
    EXPECT_FALSE(Card());
    EXPECT_EQ(player.GetCursorPos(), Map().ClientToScreen(CPoint{500, 200})) << "back on the map";
    player.Click(Map(), {500, 200});
    // The first press goes back to choosing a start and closes the open card; only the second,
    // with nothing left to take back, ends the tool.
    PressGuide(player, 0);
    EXPECT_FALSE(Card()) << "it offered another end";
    EXPECT_EQ(Guide()->GetMode(), kGuideLineStart);
    EXPECT_FALSE(work.m_pScale->m_pScaleStart);
    PressGuide(player, 0);
    EXPECT_FALSE(Guide());
    EXPECT_EQ(work.m_pScale->m_nScaleMode, kNoScale);

    player.Start([&] { pFrame->SendCommand(kCmdVariableCircle); });
    player.Click(Map(), {900, 300});
    EXPECT_EQ(work.m_pScale->m_pScaleCentre, pHawaii);
    // The range is typed into its field on the guide and taken over with Enter.
    player.Click(*Guide(), RectCenter(kMapGuideRange));
    player.Type("250");
    player.Key(kKeyEnter);
    EXPECT_EQ(VARIABLESCALERANGE, 250);
    PressGuide(player, 0);
    EXPECT_FALSE(Guide());
  });
}

TEST_F(MapSession, DistributionsFollowEveryChange) {
  CAir& type = doc.AddAir();
  CForce& fleet = AddForce("第2艦隊", {600, 400}, kSideJapan);
  CShip& ship = doc.AddShip();
  ship.m_pClass = &doc.AddClass();
  // So large that this one ship makes a pie wide enough to reach the pixel examined below.
  ship.m_pClass->m_nUpper = 600000;
  ship.m_pLocation = &fleet;
  Play([&](CPlayer& player) {
    // Looks at the screen left of the middle of 東京, where only a pie has one of these two colours.
    const auto isCovered = [&](int nFromMiddle) {
      const CPoint at = pTokyo->m_ptPos - CPoint{nFromMiddle, 0};
      const CColor color = player.GetScreen().GetPixel(Map().ClientToScreen(at));
      return color == kCyan || color == kRed;
    };
    player.Start([&] { ToggleMapLayer(doc, kMainMap, kLayerAirReadyUsed), InvalidateMaps(); });
    EXPECT_FALSE(isCovered(6));
    // The data change and its notice go together: it is the notice that has the map painted again
    // with the new numbers.
    player.Start([&] {
      pTokyo->m_AirList.Of(&type).m_nUsed = 100;  // from the national stockpile, say
      NotifyDataChanged(kBaseChanged, pTokyo);
    });
    EXPECT_TRUE(isCovered(6));

    // The ships take the place of the aircraft, so the earlier pie vanishes. The fleet is still at
    // sea and doesn't count for the base yet.
    player.Start([&] { ToggleMapLayer(doc, kMainMap, kLayerShipsWarshipsTransports), InvalidateMaps(); });
    EXPECT_FALSE(isCovered(6));
    player.Start([&] {
      fleet.m_pLink = pTokyo;  // comes into port on its route
      // This notice names no base, yet the pies must follow it too.
      NotifyDataChanged(kPhaseBegun);
    });
    EXPECT_TRUE(isCovered(6));
  });
}

TEST_F(MapSession, OrdersAreGivenFromTheCommandWindow) {
  doc.GetSinarioHeader().m_nPhase = kPhaseOperations;
  CBase& kure = AddBase("呉", {400, 500}, kSideJapan);
  kure.m_nPortSize = kLargePort;
  CShip& ship = doc.AddShip();
  ship.m_pClass = &doc.AddClass();
  ship.m_pLocation = &kure;
  // A typhoon everywhere lets the test see refusals: the air order and one harbour order are
  // answered with a text instead of a list.
  doc.GetWeather().m_aStates.fill(kTyphoon);
  Play([&](CPlayer& player) {
    player.Click(Map(), kure.m_ptPos);
    ASSERT_TRUE(Card());
    const CPoint sea{150, kCommandBaseHeight + 10}, air{50, kCommandBaseHeight + 35};
    player.Click(*Card(), air);
    EXPECT_EQ(aTold.back(), "悪天候航空作戦不可");
    EXPECT_TRUE(GetLists().empty());

    player.Click(*Card(), sea);
    ASSERT_EQ(GetLists().size(), 1u);
    CWnd* const pHarbour = GetLists()[0];
    const CPoint at = pHarbour->GetWindowRect().TopLeft();
    // A list hangs on the card, so moving the card by {30, 20} must move it by as much.
    Card()->SetPosition(Card()->GetWindowRect().TopLeft() + CPoint{30, 20});
    EXPECT_EQ(pHarbour->GetWindowRect().TopLeft(), at + (CPoint{30, 20})) << "stays over its button";
    player.Click(*pHarbour, Row(2));
    EXPECT_EQ(aTold.back(), "台風揚搭不可");
    player.Click(*pHarbour, Row(3));
    EXPECT_EQ(GetLists().size(), 2u);
    player.Click(*pHarbour, Row(1));
    ASSERT_EQ(GetLists().size(), 2u) << "one list takes the place of the other";
    // GetLists returns a copy, so the loop isn't disturbed when the click closes one of the
    // windows.
    for (CWnd* p : GetLists())
      if (p != pHarbour) player.Click(*p, Row(0));
    EXPECT_EQ(GetLists(), std::vector<CWnd*>{pHarbour}) << "the title closes its own list";
    player.MoveTo(*pHarbour, Row(3));
    player.Key(kKeyEnter);
    EXPECT_EQ(GetLists().size(), 2u) << "Enter presses what is lit, though the map has the keys";
    // Escape closes one window at a time, the innermost first. After two of them the card is still
    // there.
    player.Key(kKeyEscape);
    EXPECT_EQ(GetLists(), std::vector<CWnd*>{pHarbour});
    player.Key(kKeyEscape);
    EXPECT_TRUE(GetLists().empty());
    EXPECT_TRUE(Card());
    player.Click(*Card(), sea);
    // A click on empty sea takes the card away, and the lists that belong to it must go along.
    player.Click(Map(), {300, 600});
    EXPECT_TRUE(GetLists().empty());
  });
}

// Follows a fleet from the card through two lists into the plot, tries the ways in which a point
// can be taken back, and ends the voyage on the map.
TEST_F(MapSession, AFleetIsSentToSeaFromTheCommandWindow) {
  doc.GetSinarioHeader().m_nPhase = kPhaseOperations;
  doc.GetSinarioHeader().m_nJapaneseCommands = 100;
  CClass& type = doc.AddClass();
  type.m_nType = kDestroyer;
  type.m_nSurfaceSpeed = 30;
  type.m_nUpper = 1000;
  type.m_nFuelUse = 10;
  type.m_nHeavyOil = 1000;
  CShip& ship = doc.AddShip();
  ship.m_pClass = &type;
  ship.m_pLocation = pFleet;
  // Has to come after the class is filled in and assigned, since the ship takes its values from
  // there.
  ship.InitFromClass();
  const CPlotWork& plot = *work.m_pPlot;
  const CPoint start = pFleet->m_ptPos, target = start + CPoint{20, 0};
  const CPoint sea{150, kCommandForceHeight + 10}, endHere{50, kCommandForceHeight + 35};
  const CPoint inland = start - CPoint{0, 15};
  // The fleet is at {600, 400}, so this is a patch of 5 by 5 around {600, 385}, reaching from x
  // 598 to 602 and from y 383 to 387.
  PutLand({inland.x - 2, inland.y - 2, inland.x + 3, inland.y + 3});
  AddBase("ウェーク", target + CPoint{0, 1}, kSideAllies);  // ways that end here are proposed to do so
  AddBase("トラック", start + CPoint{0, 60}, kSideJapan).m_nPortSize = kLargePort;  // to come home to
  Play([&](CPlayer& player) {
    player.Click(Map(), start);
    ASSERT_TRUE(Card());
    player.Click(*Card(), sea);
    ASSERT_EQ(GetLists().size(), 1u);
    player.Click(*GetLists()[0], Row(1));
    for (CWnd* p : GetLists())
      if (p->GetOwner() != Card()) player.Click(*p, Row(2));
    ASSERT_TRUE(plot.m_bPlotting);
    EXPECT_FALSE(Card());

    player.Click(Map(), target);
    ASSERT_TRUE(Card()) << "asks about the point";
    // Escape on the question takes the new point back, so the plot ends at the fleet again and
    // goes on from there.
    player.Key(kKeyEscape);
    EXPECT_EQ(plot.m_ptLastPlotted, start) << "it wasn't confirmed";
    player.Click(Map(), inland);
    EXPECT_STREQ(plot.m_refusal, "陸地通過");
    player.Key(kKeyEscape);
    player.MoveTo(Map(), target);
    // The first click opens the question and puts the mouse on its button, so the second lands
    // there. It must not count as the answer.
    player.DoubleClick();
    ASSERT_TRUE(plot.m_bPlotting) << "that wasn't meant for the button to which the mouse has gone";
    ASSERT_TRUE(Card());
    EXPECT_TRUE(Card()->IsSpotLit(0)) << "to go on";
    // The card takes no clicks right after it has opened; the wait lets that time pass.
    player.Wait(600);
    // With hardly any oil, ending here raises a question. The fixture gives the default answer,
    // which keeps the plot open.
    const int nOil = std::exchange(ship.m_nHeavyOil, 1);
    player.Click(*Card(), endHere);
    ASSERT_TRUE(plot.m_bPlotting) << "he didn't want to run dry";
    player.Key(kKeyEscape);
    EXPECT_EQ(plot.m_ptLastPlotted, start);
    // Taking the point back must also lift the lock, or the map would take no further clicks.
    EXPECT_FALSE(plot.m_bPlotClickLocked);
    // With the oil restored, the same two clicks end the plot, and the fleet is at its target at
    // once.
    ship.m_nHeavyOil = nOil;
    player.Click(Map(), target);
    ASSERT_TRUE(Card());
    player.Click(*Card(), endHere);
    EXPECT_FALSE(plot.m_bPlotting);
    EXPECT_EQ(pFleet->m_ptPos, target);
  });
}

TEST_F(MapSession, EachNewPointOfAPlotWaitsForItsAnswer) {
  // The plot is set up by hand, with the fleet's place as its first point, so the test needs no
  // orders to get there.
  CPlotWork& plot = *work.m_pPlot;
  work.m_pVoyage->m_pCurrentForce = pFleet;
  plot.m_bPlotting = true;
  plot.m_ptLastPlotted = pFleet->m_ptPos;
  plot.m_PlottedRute.AddPoint(pFleet->m_ptPos);
  const CPoint goOn{50, kCommandForceHeight + 10}, takeBack{150, kCommandForceHeight + 35};
  Play([&](CPlayer& player) {
    // Presses a button of the question after the time in which it ignores clicks, and checks that
    // this closes it.
    const auto answer = [&](CPoint button) {
      ASSERT_TRUE(Card());
      player.Wait(600);
      player.Click(*Card(), button);
      EXPECT_FALSE(Card());
    };
    const auto click = [&](int x) { player.Click(Map(), pFleet->m_ptPos + CPoint{x, 0}); };
    click(20);
    click(40);
    EXPECT_EQ(plot.m_PlottedRute.GetPointCount(), 2) << "meanwhile the map takes no clicks";
    player.Wait(600);
    // The first point of a way can't be taken back with this button. A text says so, and the
    // question stays open, as the next answer needs it.
    player.Click(*Card(), takeBack);
    EXPECT_EQ(aTold.back(), "針路未設定") << "it is the only one";
    answer(goOn);
    // The mouse is back on the map at the point just plotted. Clicking there again adds nothing,
    // so there is nothing to ask about.
    player.Click();
    EXPECT_FALSE(Card()) << "the way is there already";
    click(40);
    EXPECT_EQ(plot.m_PlottedRute.GetPointCount(), 3);
    // Only the third point goes; the second was confirmed before and stays.
    answer(takeBack);
    EXPECT_EQ(plot.m_PlottedRute.GetPointCount(), 2) << "one at a time";
  });
}

TEST_F(MapSession, KeysDoWhatTheMouseDoes) {
  doc.GetSinarioHeader().m_nPhase = kPhaseOperations;
  Play([&](CPlayer& player) {
    player.MoveTo(Map(), {492, 200});
    player.Key(kKeyRight);
    player.Key(kKeyEnter);
    ASSERT_TRUE(Card()) << "the cursor has come to two bases";
    EXPECT_EQ(Card()->GetUnit(), pTokyo);
    // Tab goes on to the next unit at the same place without a new click.
    player.Key(kKeyTab);
    EXPECT_EQ(Card()->GetUnit()->m_strName, "横須賀");
    // Down lights the first button of the card, as the mouse would by lying on it.
    player.Key(kKeyDown);
    EXPECT_TRUE(Card()->IsSpotLit(0));
    player.Key(kKeyEscape);
    EXPECT_FALSE(Card());
    player.MoveTo(Map(), {300, 600});
    // With Shift an arrow key moves the mouse by a single point, here from x 300 to 299.
    player.Key(kKeyLeft, {.bShift = true});
    EXPECT_EQ(player.GetCursorPos(), Map().ClientToScreen(CPoint{299, 600}));
    player.Key(kKeyEnter);
    EXPECT_FALSE(Card()) << "nobody is there";
  });
}

TEST_F(MapSession, EnterChoosesTheUnitThatTabHasShown) {
  CBase& kure = AddBase("呉", {400, 500}, kSideJapan);
  CForce& fleet = AddForce("第2艦隊", kure.m_ptPos, kSideJapan);
  Play([&](CPlayer& player) {
    player.Start([&] { pFrame->SendCommand(kCmdVariableCircle); });
    player.Click(Map(), kure.m_ptPos);
    ASSERT_TRUE(Card());
    // Which of the two comes first isn't laid down here. The test only demands that Enter takes
    // the other one, to which Tab has turned.
    const CBasePoint* const pFirst = Card()->GetUnit();
    player.Key(kKeyTab);
    player.Key(kKeyEnter);
    EXPECT_EQ(work.m_pScale->m_pScaleCentre, pFirst == &kure ? static_cast<CBasePoint*>(&fleet) : &kure);
  });
}

TEST_F(MapSession, TheCommandWindowClosesWithItsUnit) {
  // One point beside the first fleet, so that the click finds both and the card has a second unit
  // to lose.
  CForce& second = AddForce("第2艦隊", {601, 400}, kSideJapan);
  Play([&](CPlayer& player) {
    player.Click(Map(), {600, 400});
    ASSERT_TRUE(Card());
    EXPECT_EQ(Card()->GetUnit(), pFleet);
    // Deleting a unit that isn't shown leaves the card alone; deleting the one it shows must close
    // it, as it would refer to a force that is gone.
    player.Start([&] { DeleteForce(doc, &second); });
    ASSERT_TRUE(Card());
    EXPECT_EQ(Card()->GetUnit(), pFleet);
    player.Start([&] { DeleteForce(doc, pFleet); });
    EXPECT_FALSE(Card());
  });
}

TEST_F(MapSession, TheCardStaysWhereThePlayerPutIt) {
  Play([&](CPlayer& player) {
    player.Click(Map(), {503, 203});
    // The card is moved as a player would drag it. A later card must open in this place, although
    // the first was closed in between.
    Card()->SetPosition({300, 200});
    // The list of units belongs at the upper right corner of the card, wherever that is.
    const auto hasListBeside = [&] {
      const CRect card = Card()->GetWindowRect();
      for (CWnd* p : Desktop().GetTopWindows())
        if (dynamic_cast<CUnitChoiceWnd*>(p)) return p->GetWindowRect().TopLeft() == CPoint{card.right, card.top};
      return false;
    };
    EXPECT_TRUE(hasListBeside());
    player.Click(Map(), {300, 600});
    player.Click(Map(), {503, 203});
    EXPECT_EQ(Card()->GetWindowRect().TopLeft(), (CPoint{300, 200}));
    EXPECT_TRUE(hasListBeside());
  });
}

// Each Escape takes away one thing: first the card, then the guide with its tool. With nothing
// left over the map, the next press still spares the phase, and only the one after it ends it.
TEST_F(MapSession, EscapeClosesWhatLiesOverTheMapFirst) {
  Play([&](CPlayer& player) {
    player.Start([&] { pFrame->SendCommand(kCmdLineScale); });
    player.Click(Map(), {503, 203});
    ASSERT_TRUE(Card());
    player.Key(kKeyEscape);
    EXPECT_FALSE(Card());
    EXPECT_TRUE(Guide());
    player.Key(kKeyEscape);
    EXPECT_FALSE(Guide());
    player.KeyDown(kKeyEscape);
    EXPECT_EQ(doc.GetSinarioHeader().m_nPhase, kPhaseMaintenance) << "one too many";
    player.Key(kKeyEscape);
    EXPECT_NE(doc.GetSinarioHeader().m_nPhase, kPhaseMaintenance);
  });
}

TEST_F(MapSession, EnterPressesNothingInDataWindows) {
  // A plain window with one button that counts how often it is pressed.
  struct CSheet : CPictureWnd {
    int nPressed = 0;
    void OnSpot(int) override { ++nPressed; }
  };
  constexpr CSpot kButton[] = {{1, {.place = {0, 0, 100, 100}, .lit = {0, 100}}}};
  Play([&](CPlayer& player) {
    auto& sheet = CWnd::Create<CSheet>();
    sheet.CreateTop(pFrame, {10, 150, 110, 250}, {});
    sheet.SetSpots(kButton);
    // Gives the keys back to the map after the new window has opened, which is the state the test
    // is about.
    player.Start([&] { pFrame->Activate(); });
    player.MoveTo(sheet, {50, 50});
    EXPECT_EQ(Desktop().GetFocus(), &Map());
    // The mouse lies on the button, but unlike in a list of orders, Enter doesn't press it here; a
    // click does.
    player.Key(kKeyEnter);
    EXPECT_EQ(sheet.nPressed, 0) << "the keys go to the map";
    player.Click();
    EXPECT_EQ(sheet.nPressed, 1);
  });
}

TEST_F(MapSession, NobodyEmptiesTheHomelandByAccident) {
  CAir& fighter = doc.AddAir();
  pTokyo->m_AirList.Of(&fighter).m_nReady = 27;
  pTokyo->m_StockNotMoved.SetAmount(kHeavyOil, 25000);
  Play([&](CPlayer& player) {
    // Both commands ask before they touch the stockpile. The texts are cleared each time, so the
    // last one surely belongs to the command just sent.
    for (const int nCommand : {kCmdConcentrateAircraft, kCmdConcentrateMaterials}) {
      aTold.clear();
      player.Start([&] { pFrame->SendCommand(nCommand); });
      ASSERT_FALSE(aTold.empty());
      EXPECT_THAT(aTold.back(), testing::HasSubstr("国家備蓄"));
    }
    // The fixture gives the default answer, so 27 aircraft and 25000 of heavy oil must still be in
    // place.
    EXPECT_EQ(pTokyo->m_AirList.GetListTotal(), 27) << "the usual answer is no";
    EXPECT_EQ(pTokyo->m_StockNotMoved.GetHeavyOilAmount(), 25000);
  });
}

TEST_F(MapSession, AScreenThatOpensMeanwhileLeavesThePlayerHisTurn) {
  Play([&](CPlayer& player) {
    // Both calls happen in one step of the script: the turn is put off and the map opens before it
    // was given back. Opening must clear the mark, or the player would go on waiting.
    player.Start([&] {
      pFrame->DeferPlayerTurn();
      pFrame->ShowScreen(kScreenMainMap, {.bNoTitle = true});
    });
    EXPECT_FALSE(work.m_pTurn->m_bTurnDeferred);
  });
}

TEST_F(MapSession, ThePopUpMenuChoosesWhatIsShown) {
  auto& aLayers = work.m_pMapDisplay->m_aLayers[kMainMap];
  Play([&](CPlayer& player) {
    // Opens the menu with the right button in the middle of the sea and picks an entry by its
    // letter.
    const auto choose = [&](const char* pszKey) {
      player.MoveTo(Map(), {300, 300});
      player.RightClick();
      player.Type(pszKey);
    };
    // With no layer on there is nothing to switch off, so the entry is grey.
    EXPECT_FALSE(Map().AskCommand(kCmdLayersOff).bEnabled);
    choose("R");
    EXPECT_TRUE(aLayers[kLayerRailways]);
    // The command of a layer is the first one plus the layer's number, so both must keep the same
    // order.
    EXPECT_TRUE(Map().AskCommand(kCmdFirstLayer + int{kLayerRailways}).bChecked);
    choose("W");
    // This entry clears all layers at once, the railways as well as the weather.
    choose("O");
    EXPECT_FALSE(aLayers[kLayerRailways] || aLayers[kLayerWeather]);

    player.Start([&] { Map().SendCommand(kCmdLargeBases); });
    EXPECT_EQ(GIMAINMAPMARKERSIZE, 2);
    EXPECT_TRUE(Map().AskCommand(kCmdLargeBases).bChecked);
    EXPECT_FALSE(Map().AskCommand(kCmdSmallBases).bChecked);
    // The size is global, so it is set to medium again for the tests that follow.
    player.Start([&] { Map().SendCommand(kCmdMediumBases); });
  });
}

TEST_F(MapSession, TheWeatherCanBeEditedWhileDebugging) {
  Play([&](CPlayer& player) {
    auto& map = static_cast<CMainMapView&>(Map());
    player.Start([&] { map.CreateWeatherControls(); });
    const int nArea = CWeather::GetAreaAt({500, 300});
    // Each area has a control of its own for mud and for frost, found by adding the number of the
    // area to the first one.
    player.Click(*map.GetChild(CWeatherEditor::kMud + nArea));
    EXPECT_TRUE(doc.GetWeather().GetMud(nArea));
    player.Click(*map.GetChild(CWeatherEditor::kFrost + nArea));
    EXPECT_TRUE(doc.GetWeather().GetFrost(nArea));
    EXPECT_FALSE(doc.GetWeather().GetMud(nArea)) << "the ground is never both";
    // Afterwards looking up a control gives null, so none is left lying on the map.
    player.Start([&] { map.DestroyWeatherControls(); });
    EXPECT_FALSE(map.GetChild(CWeatherEditor::kMud + nArea));
  });
}
