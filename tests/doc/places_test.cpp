// Distances, land, railways and neighbours, and what lies near a place.
#include <gtest/gtest.h>

#include "data/world/base_point.h"
#include "doc/land_and_sea.h"
#include "doc/load_fixes.h"
#include "doc/local_weather.h"
#include "doc/map_data.h"
#include "doc/railways.h"
#include "doc/world_of_bases.h"
#include "fixtures/temporary_folder.h"
#include "map/points_near.h"
#include "ui/question.h"

namespace {

// An 8-bit picture with land in the columns 500 and 501 of the upper 300 rows.
CBytes MakeLandMap() {
  // The file header of 14 bytes, the information header of 40 and a palette of 256 colours with 4
  // bytes each: the pixels begin at 1078.
  constexpr int kHeads = 54 + 4 * 256;
  CBytes bytes(kHeads + kMapSize.cx * kMapSize.cy);
  const auto put = [&](int nAt, uint32_t n) { memcpy(&bytes[nAt], &n, 4); };
  put(0, 'B' | 'M' << 8);
  put(10, kHeads);
  put(14, 40);
  put(18, kMapSize.cx);
  put(22, kMapSize.cy);
  // Two 16-bit fields in one number: one plane in the lower half, 8 bits for a pixel in the upper.
  put(26, 1 | 8 << 16);
  // The first row of the pixels is y = 0 of the map, so a line at y = 100 meets the land and one
  // at y = 400 passes below it.
  for (int y = 0; y < 300; ++y) bytes[kHeads + 500 + kMapSize.cx * y] = bytes[kHeads + 501 + kMapSize.cx * y] = 7;
  return bytes;
}

}  // namespace

class PlacesTest : public WorldOfBases {};

TEST_F(PlacesTest, LandLiesBetweenPlaces) {
  CTemporaryFolder folder;
  ASSERT_TRUE(WriteWholeFile(folder / "LANDMAP1.bmp", MakeLandMap()));
  EXPECT_FALSE(IsLineFreeOfLand(m_Doc, {400, 100}, {600, 120}));
  EXPECT_TRUE(IsLineFreeOfLand(m_Doc, {400, 400}, {600, 420}));
  EXPECT_TRUE(IsLineFreeOfLand(m_Doc, {501, 100}, {600, 100})) << "the start may lie on land";
  EXPECT_FALSE(IsLineFreeOfLand(m_Doc, {600, 100}, {501, 100})) << "the end may not";
  // A line without length has only its start, and land at the start does not count.
  EXPECT_TRUE(IsLineFreeOfLand(m_Doc, {500, 100}, {500, 100}));
  EXPECT_TRUE(IsLineFreeOfLand(m_Doc, {-50, 400}, {2000, 400})) << "beyond the map is sea";
}

TEST_F(PlacesTest, WithoutTheLandMapAllIsSeaAndToldOnce) {
  // The folder is left empty, so there is no land map to be found.
  CTemporaryFolder folder;
  int nTold = 0;
  const CAnswerer old = SetAnswerer([&](const CQuestion&) { return ++nTold, 1; });
  EXPECT_TRUE(IsLineFreeOfLand(m_Doc, {400, 100}, {600, 100}));
  EXPECT_TRUE(IsLineFreeOfLand(m_Doc, {400, 100}, {600, 100}));
  SetAnswerer(old);
  EXPECT_EQ(nTold, 1);
}

// 東京 = a = b | c - d: railways reach b, roads go on, c belongs to the Allies. The island is nobody's neighbour,
// though a section leads there.
TEST_F(PlacesTest, RailwaysAndRoadsReachDifferentBases) {
  CBase& tokyo = AddBase("東京", {800, 300});
  CBase& a = AddBase("a", {780, 300});
  CBase& b = AddBase("b", {760, 300});
  CBase& c = AddBase("c", {740, 300}, kSideAllies);
  CBase& d = AddBase("d", {720, 300});
  CBase& island = AddBase("island", {900, 500});
  Join({&tokyo, &a, &b, &c, &d});
  // One pair is given as b and a, against the order of the others: a section leads both ways. The
  // one to the island joins two bases that are no neighbours, as Join does not name it.
  for (auto [pA, pB] : {std::pair{&tokyo, &a}, {&b, &a}, {&b, &c}, {&c, &d}, {&a, &island}}) AddRailway(*pA, *pB);

  EXPECT_TRUE(IsRailLinkedToTokyo(m_Doc, tokyo));
  // The link to 東京 is asked of the sections alone, whoever holds the bases: d is joined through c,
  // which is Allied.
  EXPECT_TRUE(IsRailLinkedToTokyo(m_Doc, d));
  EXPECT_FALSE(IsRailLinkedToTokyo(m_Doc, island));
  EXPECT_EQ(GetBasesRailLinkedToTokyo(m_Doc), (std::vector<CBase*>{&tokyo, &a, &b, &c, &d}));
  MarkRailLinksToTokyo(m_Doc);
  EXPECT_TRUE(tokyo.m_bRailLinked && a.m_bRailLinked && b.m_bRailLinked);
  EXPECT_FALSE(island.m_bRailLinked);

  const auto marks = [&] {
    return std::vector<int>{tokyo.m_nHops, a.m_nHops, b.m_nHops, c.m_nHops, d.m_nHops, island.m_nHops};
  };
  constexpr int kNo = CBase::kUnreached;
  // Hops do heed the side: from a they reach 東京 and b with 1 each, but stop before c, so that d
  // behind it is not reached either.
  ComputeRailHops(m_Doc, a);
  EXPECT_EQ(marks(), (std::vector<int>{1, 0, 1, kNo, kNo, kNo}));
  EXPECT_EQ(FindRailWay(m_Doc, tokyo, b), (std::vector<CBase*>{&tokyo, &a, &b}));
  EXPECT_EQ(FindRailWay(m_Doc, tokyo, tokyo), std::vector<CBase*>{&tokyo});
  EXPECT_TRUE(FindRailWay(m_Doc, tokyo, d).empty()) << "the enemy lies between";

  // Index 1 of b leads to c, so the only neighbour left to it is a.
  b.m_nRoadClass[1] = kImpassableRoad;
  // The marks of the railway search are overwritten: b is now the start with 0 and a has 1, while
  // 東京 lies two steps away and is not marked.
  MarkAdjacentBases(m_Doc, b);
  EXPECT_EQ(marks(), (std::vector<int>{kNo, 1, 0, kNo, kNo, kNo}));

  tokyo.m_strName = "京都";
  EXPECT_FALSE(IsRailLinkedToTokyo(m_Doc, a)) << "without 東京 nothing is joined to it";
}

TEST_F(PlacesTest, WhatLiesNearAPlace) {
  CBase& near = AddBase("near", {106, 94});
  // The reach is 6 points along each axis, a square and not a circle: near, at 6 and 6, is about
  // 8.5 away and found, while this one at 7 and 0 is not.
  AddBase("far", {107, 100});
  CForce& fleet = AddForce({103, 103}, kSideJapan);
  CForce& squadron = AddForce({100, 100}, kSideAllies);
  squadron.m_bFleet = squadron.m_bSurfaced = false;
  // A force in port has no position of its own. The search around the place passes it by, though
  // its port lies within reach; GetFleetsAt finds it by its link.
  CForce& inPort = AddForce({-1, -1}, kSideJapan);
  inPort.m_pLink = &near;

  const auto is = [](const CBasePointArray& found, std::vector<CBasePoint*> expected) {
    return std::vector<CBasePoint*>(found.begin(), found.end()) == expected;
  };
  EXPECT_TRUE(is(FindBasesNear(m_Doc, {100, 100}), {&near}));
  EXPECT_TRUE(is(FindFleetsNear(m_Doc, {100, 100}, CForceArray::kAnySide), {&fleet}));
  EXPECT_TRUE(is(FindSquadronsNear(m_Doc, {100, 100}, kSideJapan), {}));
  EXPECT_TRUE(is(FindSquadronsNear(m_Doc, {100, 100}, kSideAllies), {&squadron}));
  // Both are detected now, yet only the fleet is found: the submerged squadron is left out.
  squadron.m_bDetected = fleet.m_bDetected = true;
  EXPECT_TRUE(is(FindDetectedForcesNear(m_Doc, {100, 100}), {&fleet}));
  EXPECT_TRUE(is(GetFleetsAt(m_Doc, near), {&inPort}));
  EXPECT_EQ(GetPointDistance(inPort, near), 0) << "a fleet in port is where its port is";

  CreateDefaultMarkers(m_Doc);
  // The second call adds nothing, as there are markers already; it must be harmless to repeat for
  // each load.
  CreateDefaultMarkers(m_Doc);
  ASSERT_EQ(m_Doc.GetMarkerCount(), 3);
  // The same two places as for the bases above, one just out of reach and one at the corner of the
  // square.
  m_Doc.GetMarker(0)->m_ptPos = {107, 100};
  m_Doc.GetMarker(1)->m_ptPos = {106, 94};
  EXPECT_TRUE(is(FindMarkersNear(m_Doc, {100, 100}), {m_Doc.GetMarker(1)}));
}

TEST_F(PlacesTest, TheMonthDecidesTheTemperature) {
  const CBase& north = AddBase("north", {50, 50});
  m_Doc.GetSinarioHeader().m_nDate = TurnOf(1942, 1, 1);
  EXPECT_EQ(GetTemperatureClass(m_Doc, north), 7);
  // Only the date has changed: December is one class milder than January at the same place.
  m_Doc.GetSinarioHeader().m_nDate = TurnOf(1942, 12, 10);
  EXPECT_EQ(GetTemperatureClass(m_Doc, north), 6);
}
