/*
 * Tests what the maps show and which units a click finds. Some cases ask the deciding functions
 * directly, such as the row of a base's mark or the pies of a distribution. Others paint into a
 * picture in memory through CMapDrawing and read single pixels back. The switches of the layers
 * belong to the document and are kept for each map apart, so a layer must be toggled for the map
 * that is to be drawn.
 */
#include "map/map_layers.h"
#include "data/forces/air.h"
#include "data/forces/land.h"
#include "data/forces/special_mission.h"
#include "data/world/weather.h"
#include "doc/sightings.h"
#include "doc/work/map_display_work.h"
#include "doc/work/plot_work.h"
#include "doc/work/scale_work.h"
#include "doc/work/transport_work.h"
#include "frame/map_click.h"
#include "map/distribution_pies.h"
#include "map/map_commands.h"
#include "map/map_drawing.h"
#include "map/map_input.h"
#include "map/points_near.h"
#include "map/unit_marks.h"
#include "map_fixture.h"
#include "platform/picture.h"

using MapLayers = MapTest;

TEST_F(MapLayers, BasesShowWhatCanBeChosen) {
  CBase& japanese = AddBase("東京", {100, 100}, kSideJapan);
  CBase& unarmed = AddBase("タイ", {200, 100}, kSideUnarmed);
  CBase& allied = AddBase("ハワイ", {300, 100}, kSideAllies);
  // Gives all three bases the same number of hops and returns their rows in the order Japanese,
  // unarmed, allied. Row 3 is the mark of a base that can't be chosen for the action under way.
  const auto rows = [&](int nHops) {
    std::vector<int> aRows;
    for (CBase* p : {&japanese, &unarmed, &allied}) {
      p->m_nHops = nHops;
      aRows.push_back(GetBaseMarkRow(doc, *p));
    }
    return aRows;
  };
  using Rows = std::vector<int>;
  EXPECT_EQ(rows(CBase::kUnreached), (Rows{0, 0, 1})) << "nothing is picked";

  // An army reaches 5 hops but not 6, and never an allied base. A transport, below, reaches 1 hop
  // but not 2, and there the allied base can be chosen too.
  work.m_pTransport->m_pArmyMoveSource = &japanese;
  EXPECT_EQ(rows(5), (Rows{0, 0, 3}));
  EXPECT_EQ(rows(6), (Rows{3, 3, 3}));
  EXPECT_EQ(rows(0), (Rows{3, 3, 3})) << "the source itself";
  // Each source is cleared before the next is set, so that only one action decides the rows.
  work.m_pTransport->m_pArmyMoveSource = nullptr;

  work.m_pTransport->m_pTransportStartBase = &japanese;
  EXPECT_EQ(rows(1), (Rows{0, 0, 0}));
  EXPECT_EQ(rows(2), (Rows{3, 3, 3}));
  work.m_pTransport->m_pTransportStartBase = nullptr;

  // By rail the number of hops doesn't count up to the 7 tried here, only whether the base was
  // reached.
  work.m_pTransport->m_pRailTransportSource = &japanese;
  EXPECT_EQ(rows(7), (Rows{0, 0, 0}));
  EXPECT_EQ(rows(CBase::kUnreached), (Rows{3, 3, 3}));
}

TEST_F(MapLayers, OnlyForcesThatJapanSeesAreShown) {
  CBase& port = AddBase("呉", {100, 100}, kSideJapan);
  CForce& own = AddForce("第1艦隊", {100, 100}, kSideJapan);
  EXPECT_TRUE(IsForceShown(own, kMainMap));
  // A force linked to a base is in port and loses its own mark on the map.
  own.m_pLink = &port;
  EXPECT_FALSE(IsForceShown(own, kMainMap)) << "in port";

  // An enemy must be both surfaced and detected to be shown. One that isn't a fleet appears on the
  // main map only, even then.
  const struct {
    bool bFleet, bSurfaced, bDetected, bOnMain, bOnLarge;
  } kCases[] = {{true, true, false, false, false},
                {true, true, true, true, true},
                {false, true, true, true, false},
                {false, false, true, false, false}};
  for (const auto& c : kCases) {
    CForce& enemy = AddForce("", {300, 100}, kSideAllies, c.bFleet);
    enemy.m_bSurfaced = c.bSurfaced;
    enemy.m_bDetected = c.bDetected;
    EXPECT_EQ(IsForceShown(enemy, kMainMap), c.bOnMain);
    EXPECT_EQ(IsForceShown(enemy, kLargeMap), c.bOnLarge);
    // This flag lifts every one of these limits, on both maps. It is put back at once, because the
    // next case depends on it being off.
    CheckFlags[CF_DATA_FREE] = 1;
    EXPECT_TRUE(IsForceShown(enemy, kMainMap) && IsForceShown(enemy, kLargeMap));
    CheckFlags[CF_DATA_FREE] = 0;
  }
}

TEST_F(MapLayers, AirfieldsTellTheirSizeCrewAndFuel) {
  CBase& base = AddBase("ラバウル", {100, 100}, kSideJapan);
  CLand& crew = doc.AddLand();
  crew.m_bMaintenance = true;
  // Sets up one airfield and returns its row. The stock is emptied first because AddAmount would
  // otherwise pile up from call to call.
  const auto row = [&](int nCapacity, int nCrew, int nFuel) {
    base.m_nAirfieldCapacity = nCapacity;
    base.m_LandList.Of(&crew).m_nReady = nCrew;
    base.m_StockMoved = {};
    base.m_StockMoved.AddAmount(kLightOil, nFuel);
    return GetAirfieldMarkRow(base);
  };
  // No mark differs from row 0: a capacity of 39 gives no row, 40 gives the first one.
  EXPECT_FALSE(row(39, 100, 500));
  EXPECT_EQ(row(40, 0, 500), 0);
  // A row is a sum of steps for size, crew and fuel. Capacity 60 gives 1, a crew of 9 gives 5 and
  // fuel below 500 gives 20, together 26.
  EXPECT_EQ(row(60, 9, 499), 1 + 5 + 20);
  EXPECT_EQ(row(109, 29, 1), 2 + 10 + 20);
  EXPECT_EQ(row(110, 100, 500), 4 + 15);
  // With neither crew nor fuel the row is 55, beyond the sums above.
  EXPECT_EQ(row(110, 0, 0), 55);
  base.m_nSide = kSideAllies;
  EXPECT_FALSE(GetAirfieldMarkRow(base));
}

TEST_F(MapLayers, OneDistributionIsShownAtATime) {
  CBase& base = AddBase("ラバウル", {100, 100}, kSideJapan);
  CAir& bomber = doc.AddAir();
  base.m_AirList.Of(&bomber).m_nReady = 10;
  base.m_AirList.Of(&bomber).m_nUsed = 30;
  auto& aLayers = work.m_pMapDisplay->m_aLayers[kMainMap];
  // The weather may stay on beside a distribution, but airfields and aircraft exclude each other:
  // switching the third layer on turns the second off.
  ToggleMapLayer(doc, kMainMap, kLayerWeather);
  ToggleMapLayer(doc, kMainMap, kLayerAirfields);
  ToggleMapLayer(doc, kMainMap, kLayerAirReadyUsed);
  EXPECT_TRUE(aLayers[kLayerWeather] && aLayers[kLayerAirReadyUsed]);
  EXPECT_FALSE(aLayers[kLayerAirfields]);
  EXPECT_FALSE(IsAnyMapLayerOn(doc, kLargeMap)) << "each map has its own";

  const std::vector<CPie> aPies = GetDistributionPies(doc, kLayerAirReadyUsed);
  ASSERT_EQ(aPies.size(), 1u);
  // 10 ready and 30 used aircraft make a pie of radius 6, with the ready ones as its first part.
  EXPECT_EQ(aPies[0].nRadius, 6);
  EXPECT_EQ(aPies[0].nFirst, 10);
  EXPECT_EQ(aPies[0].nSecond, 30);
  base.m_AirList.Of(&bomber).m_nUsed = 0;
  base.m_AirList.Of(&bomber).m_nReady = 5;
  EXPECT_TRUE(GetDistributionPies(doc, kLayerAirReadyUsed).empty()) << "counted whenever it is painted";
  // The same 5 aircraft are too few for this layer as well. Toggling it a second time switches it
  // off without bringing another one back.
  ToggleMapLayer(doc, kMainMap, kLayerAirFightersBombers);
  EXPECT_TRUE(GetDistributionPies(doc, kLayerAirFightersBombers).empty()) << "so few aren't worth a pie";
  ToggleMapLayer(doc, kMainMap, kLayerAirFightersBombers);
  EXPECT_FALSE(aLayers[kLayerAirFightersBombers]);
}

TEST_F(MapLayers, JapanSeesWhatFliesNearItsUnitsInGoodWeather) {
  doc.GetWeather().SetAllClear();
  CBase& base = AddBase("トラック", {500, 300}, kSideJapan);
  // Without patrols a base sees 7 points far, from 500 to 507, but not 8.
  EXPECT_TRUE(IsInSight(doc, {507, 300}));
  EXPECT_FALSE(IsInSight(doc, {508, 300}));
  // At 14 to a point, a range of 700 reaches 50 points, just as far as 550.
  base.m_nPatrolRange = 700;
  EXPECT_TRUE(IsInSight(doc, {550, 300}));
  // Heavy rain hides even the point on which the base itself stands.
  doc.GetWeather().SetAllHeavyRain();
  EXPECT_FALSE(IsInSight(doc, {500, 300}));
}

TEST_F(MapLayers, ArrowsPointFromTheMiddleOfTheMap) {
  CMapMarks marks(kMainMap);
  marks.m_arrows = CPicture({4 * kPointArrowSize, 6 * kPointArrowSize}, kWhite);
  // Draws one arrow on an empty picture and returns its upper left corner. The sheet is plain
  // white, so the first white pixel found row by row is that corner; if there is none, nothing was
  // drawn.
  const auto corner = [&](CPoint at) {
    CPicture picture(kMapSize);
    CCanvas canvas(picture);
    CMapDrawing map(doc, marks, canvas, kMapSize);
    map.Arrow(&AddBase("", at, kSideJapan), kRedArrow);
    for (int y = 0; y < kMapSize.cy; ++y)
      for (int x = 0; x < kMapSize.cx; ++x)
        if (picture.GetPixel({x, y}) == kWhite) return CPoint{x, y};
    return kUnsetPoint;
  };
  // The middle is {512, 330}, and each axis decides for itself. One point beyond it in both, the
  // corner lies 22 left of and 22 above the base; at the middle it lies only 1 left and 1 above,
  // so the arrow extends the other way.
  EXPECT_EQ(corner({513, 331}), (CPoint{491, 309}));
  EXPECT_EQ(corner({512, 330}), (CPoint{511, 329}));
  EXPECT_EQ(corner({512, 331}), (CPoint{512, 309}));
  EXPECT_EQ(corner({513, 330}), (CPoint{491, 330}));
  // A base without a place gets no arrow.
  EXPECT_EQ(corner(kUnsetPoint), kUnsetPoint);
}

TEST_F(MapLayers, TheTargetsOfAListAreMarked) {
  CMapMarks marks(kMainMap);
  marks.m_arrows = CPicture({4 * kPointArrowSize, 6 * kPointArrowSize});
  CCanvas sheet(marks.m_arrows);
  // Fills the whole row of one arrow with a colour of its own, so that a pixel on the map tells
  // which arrow was drawn, whatever its direction.
  const auto colorRow = [&](EArrow arrow, CColor color) {
    sheet.Fill(CRect::At(0, arrow * kPointArrowSize, 4 * kPointArrowSize, kPointArrowSize), color);
  };
  colorRow(kCyanArrow, kCyan);
  colorRow(kMagentaArrow, kRed);
  const auto colorAt = [&](CPoint at) {
    CPicture picture(kMapSize);
    CCanvas canvas(picture);
    CMapDrawing map(doc, marks, canvas, kMapSize);
    DrawPointedPlaces(map);
    return picture.GetPixel(at);
  };
  work.m_pMapDisplay->m_pMarkedBase = &AddBase("ウェーク", {100, 100}, kSideAllies);
  // In this quarter of the map the arrow's corner is 1 left of and 1 above the base, at {99, 99},
  // so {101, 101} lies within it.
  EXPECT_EQ(colorAt({101, 101}), kCyan);
  work.m_pMapDisplay->m_pMarkedOrigin = &AddBase("クェゼリン", {200, 100}, kSideJapan);
  EXPECT_EQ(colorAt({201, 101}), kRed);
}

TEST_F(MapLayers, LayersServeBothMaps) {
  const CRect area = kSpecialMissions[2].edge;
  // Draws the layer in a window of 800 by 600 scrolled to the given origin, and tells whether the
  // pixel there belongs to a frame.
  const auto isFramed = [&](EMap map, CPoint at, CPoint origin) {
    const CMapMarks marks(map);
    CPicture picture({800, 600});
    CCanvas canvas(picture);
    CMapDrawing drawing(doc, marks, canvas, {800, 600}, origin);
    DrawMissionAreas(drawing);
    return picture.GetPixel(at) == kCyan;
  };
  EXPECT_FALSE(isFramed(kMainMap, {0, 0}, area.TopLeft())) << "off";
  ToggleMapLayer(doc, kMainMap, kLayerMissionAreas);
  ToggleMapLayer(doc, kLargeMap, kLayerMissionAreas);
  EXPECT_TRUE(isFramed(kMainMap, {area.Width() - 1, area.Height() - 1}, area.TopLeft()));
  // The large map has 5 pixels to a point, and its origin counts in those pixels. The last pixel
  // of the area is therefore at 5 times its width less 1, not at 5 times its last point.
  EXPECT_TRUE(isFramed(kLargeMap, {5 * area.Width() - 1, 5 * area.Height() - 1}, {5 * area.left, 5 * area.top}));
}

TEST_F(MapLayers, AreasOfMissionsAreNamedWhereTheyCanBeRead) {
  while (doc.GetOffMapBaseCount() < kMissionAreaEnd) doc.AddOffMapBase().m_strName = "マダガスカル港";
  ToggleMapLayer(doc, kMainMap, kLayerMissionAreas);
  const CMapMarks marks(kMainMap);
  CPicture picture(kMapSize);
  CCanvas canvas(picture);
  CMapDrawing drawing(doc, marks, canvas, kMapSize);
  int nWhole = 0;
  // A name is whole when the place it needs equals the part that is visible; a name cut off at an
  // edge isn't counted.
  OnTextDrawn = [&](const CPicture&, const CRect& place, const CRect& visible, std::string_view) {
    nWhole += place == visible;
  };
  DrawMissionAreas(drawing);
  // The hook is global and refers to nWhole, so it must be removed before this test returns.
  OnTextDrawn = {};
  EXPECT_EQ(nWhole, kMissionCount);
}

TEST_F(MapLayers, AClickGivesNothingAway) {
  AddBase("呉", {100, 100}, kSideJapan);
  CBase& enemyPort = AddBase("マニラ", {104, 104}, kSideAllies);
  // Four forces lie near the click, but only the one at sea that Japan knows may be listed. The
  // two in the enemy port and the undetected one at {99, 99} must stay out, although the last is
  // nearest.
  AddForce("敵入港中", {104, 104}, kSideAllies).m_pLink = &enemyPort;
  AddForce("敵入港中潜水", {104, 104}, kSideAllies, false).m_pLink = &enemyPort;
  AddForce("洋上", {97, 97}, kSideJapan).m_bDetected = true;
  AddForce("未発見", {99, 99}, kSideAllies);
  const auto names = [&] {
    std::vector<std::string> aNames;
    for (const CBasePoint* p : GatherUnitsAt(doc, {100, 100})) aNames.push_back(p->m_strName);
    return aNames;
  };
  EXPECT_THAT(names(), testing::ElementsAre("呉", "マニラ", "洋上")) << "each once";
  work.m_pScale->m_nScaleMode = kLineScale;
  doc.GetMarker(1)->m_ptPos = {100, 105};
  EXPECT_EQ(names().size(), 4u) << "a marker can be measured from, too";
}

TEST_F(MapLayers, AnEnemyBehindTheOwnFleetIsClickedWhereHeIsSeen) {
  AddForce("機動部隊", {300, 300}, kSideJapan);
  // An enemy on the same point as an own fleet is drawn beside it by this shift. The click must
  // work where his mark is, and only once there is an enemy to be seen: before that the same click
  // finds nobody.
  const CPoint seen = CPoint{302, 298} + kCoveredEnemyShift;
  EXPECT_EQ(GatherUnitsAt(doc, seen).GetSize(), 0);
  AddForce("敵", {300, 300}, kSideAllies).m_bDetected = true;
  EXPECT_EQ(GatherUnitsAt(doc, seen).GetSize(), 2);

  CPlotWork& plot = *work.m_pPlot;
  // Starts a fresh plot at {400, 300}, clicks once and returns the point that was really plotted.
  const auto plotTo = [&](CPoint at, EPlotKind kind = kPlotOperation) {
    plot = {};
    plot.m_bPlotting = true;
    plot.m_nPlotKind = kind;
    plot.m_PlottedRute.AddPoint({400, 300});
    plot.m_ptLastPlotted = {400, 300};
    ClickMap(doc, {at});
    return plot.m_ptLastPlotted;
  };
  EXPECT_EQ(plotTo(seen), (CPoint{300, 300})) << "who sails there wants to meet him";
  EXPECT_EQ(plotTo({303, 302}), (CPoint{300, 300}));
  EXPECT_EQ(plotTo(seen, kPlotNewRute), seen) << "he won't wait for those who follow a saved route";
  // A base exactly at the clicked point goes before the shifted mark of the enemy.
  AddBase("ルソン", seen, kSideAllies);
  EXPECT_EQ(plotTo(seen), seen) << "that is the base";
}
