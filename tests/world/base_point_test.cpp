/*
 * Checks how an array of base points picks one of them, and how points and markers survive
 * storing. The picking tests add local points by address, so the points are declared before the
 * array. The storing test needs the fixture's document, through which a stored link finds its base
 * or force again.
 */
#include "data/world/base_point.h"

#include "data/forces/force.h"
#include "data/world/marker.h"
#include "world_fixture.h"

namespace {

CBasePoint PointAt(int x, int y) {
  CBasePoint point;
  point.m_ptPos = {x, y};
  return point;
}

using CBasePointTest = CWorldTest;

}  // namespace

TEST(BasePoint, NearestToTheReferencePosition) {
  CBasePoint unplaced;
  CBasePoint first = PointAt(10, 0);
  CBasePoint second = PointAt(0, 10);
  CBasePointArray points;
  for (CBasePoint* p : {&unplaced, &first, &second}) points.Add(p);
  points.m_ptReference = {0, 0};
  // Both placed points are 10 away and the tie goes to the lower index; the unplaced one at index
  // 0 is passed over.
  EXPECT_EQ(points.FindNearest(), 1);
  points.m_ptReference = {0, 1};
  // From (0, 1) the second point is 9 away and the first a little over 10.
  EXPECT_EQ(points.FindNearest(), 2);
  points.m_ptReference = kUnsetPoint;
  EXPECT_EQ(points.FindNearest(), -1);
}

TEST(BasePoint, DrawsByScoreAndAvoidsOnePointIfItCan) {
  CBasePoint low = PointAt(1, 1);
  CBasePoint high = PointAt(2, 2);
  CBasePointArray points;
  points.Add(&low);
  points.Add(&high);
  std::vector<int> scores{3, 8};
  // The best score, 8, belongs to the point to avoid, so the 3 wins. Point and score leave
  // together, which keeps the two lists parallel; the next call finds high alone and takes it
  // after all.
  EXPECT_EQ(points.TakeBestScored(scores, &high), &low);
  EXPECT_EQ(scores, std::vector<int>{8});
  EXPECT_EQ(points.TakeBestScored(scores, &high), &high);
  EXPECT_EQ(points.TakeBestScored(scores, &high), nullptr);
}

TEST_F(CBasePointTest, LinksToBasesOffTheMapAndToFleetsOutliveStoring) {
  AddBase("呉");
  CBase& offMap = AddOffMapBase("米本土");
  CForce& force = m_Doc.AddForce();
  for (CBasePoint* pLinked : {static_cast<CBasePoint*>(&offMap), static_cast<CBasePoint*>(&force)}) {
    CBasePoint point = PointAt(3, 4);
    point.m_strName = "潜水隊";
    point.m_nSide = kSideAllies;
    point.m_pLink = pLinked;
    CBasePoint loaded;
    Reload(point, loaded);
    EXPECT_EQ(loaded.m_pLink, pLinked);
    EXPECT_EQ(loaded.m_ptPos, point.m_ptPos);
    EXPECT_TRUE(loaded.IsAllied());
  }
  const CBasePoint old = LoadWritten<CBasePoint>([](CArchive& ar) {
    std::string name = "旧";
    // Version 1 ends without a link, which must then read as -1 and not as index 0.
    PutInts(ar, {1});
    ar(name);
    PutInts(ar, {7, 8, 1});
  });
  EXPECT_EQ(old.m_pLink.GetStoredIndex(), -1);
  EXPECT_EQ(old.m_ptPos, (CPoint{7, 8}));
}

TEST(Marker, IsStoredWithItsPlace) {
  CMarkerArray markers;
  markers.AddNew().m_ptPos = {106, 94};
  markers.AddNew().m_ptPos = {107, 100};
  markers.AddNew();  // not placed
  CMarkerArray loaded;
  Load(loaded, Store(markers));
  ASSERT_EQ(loaded.GetSize(), 3);
  EXPECT_EQ(loaded[1]->m_ptPos, markers[1]->m_ptPos);
}
