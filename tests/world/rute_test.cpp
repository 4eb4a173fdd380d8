/*
 * Checks routes between bases, the stepper that draws a line point by point, and the movement that
 * walks a route with it. A route is a list of points with a start and an end base; arrays search
 * routes by that directed pair. The movement goes from point to point one step at a time until it
 * arrives or its budget runs out. An unset point marks the end in both the stepper and the
 * movement, and loops depend on it.
 */
#include "data/world/rute.h"
#include "ai/submarine_patrols.h"

#include "data/world/rute_move.h"
#include "doc/load_fixes.h"
#include "platform/line_stepper.h"
#include "world_fixture.h"

namespace {

class CRuteTest : public CWorldTest {
 protected:
  // Tests go on using the returned references after adding more routes, so the array must not move
  // its elements. The casts let tests pass const bases to links that want mutable ones.
  CRute& AddRute(const CBase& from, const CBase& to, std::vector<CPoint> points, const std::string& strName = "") {
    CRute& rute = m_Rutes.AddNew();
    rute.m_pStart = const_cast<CBase*>(&from);
    rute.m_pEnd = const_cast<CBase*>(&to);
    rute.m_aPoints = std::move(points);
    rute.m_strName = strName;
    return rute;
  }

  CRuteArray& m_Rutes = m_Doc.GetUsaRuteArray();
};

}  // namespace

TEST_F(CRuteTest, LengthsDecideWhichRouteServes) {
  const CBase& kure = AddBase("呉");
  const CBase& truk = AddBase("ﾄﾗｯｸ");
  CRute& longer = AddRute(kure, truk, {{0, 0}, {3, 4}, {3, 10}});
  CRute& shorter = AddRute(kure, truk, {{0, 0}, {9, 0}});
  AddRute(truk, kure, {{0, 0}});
  // The pieces are 5 and 6 long, together 11; at 14 km per unit that makes 154.
  EXPECT_EQ(longer.GetLength(), 11);
  EXPECT_EQ(longer.GetLengthKm(), 154);
  EXPECT_EQ(m_Rutes[2]->GetLength(), 0);
  EXPECT_EQ(m_Rutes.GetLongestLength(&kure, &truk), 11);
  // Direction matters: the route from truk to kure is not counted, so index 1 is the shorter one
  // and index 2 finds nothing.
  EXPECT_EQ(m_Rutes.FindNth(&kure, &truk, 1), &shorter);
  EXPECT_EQ(m_Rutes.FindNth(&kure, &truk, 2), nullptr);
  // The choice is random, so it is repeated. The shorter route has 9 * 14 = 126 km, which the
  // limit of 126 below excludes in turn.
  for (int i = 0; i < 20; ++i)
    EXPECT_EQ(m_Rutes.FindRandomRuteWithinKm(&kure, &truk, 154), &shorter);  // below, not up to
  EXPECT_EQ(m_Rutes.FindRandomRuteWithinKm(&kure, &truk, 126), nullptr);
  EXPECT_EQ(m_Rutes.FindRandom(&truk, &truk), nullptr);
}

TEST_F(CRuteTest, WaypointsLieBetweenTheEndsAndOutsideTheRectangle) {
  CBase& kure = AddBase("呉");
  kure.m_ptPortOutside = {20, 0};
  CRute& rute = AddRute(kure, kure, {{0, 0}, {10, 0}, {20, 0}, {30, 0}, {40, 0}});
  // The two ends are out, (20, 0) is the base's outer port and (30, 0) lies in the rectangle,
  // which leaves one candidate for every draw.
  for (int i = 0; i < 50; ++i) EXPECT_EQ(PickRandomWaypoint(m_Doc, rute, {25, -5, 35, 5}), (CPoint{10, 0}));
  EXPECT_EQ(PickRandomWaypoint(m_Doc, rute, {0, -5, 50, 5}), (CPoint{10, 0}));  // none qualifies: the second
  // With two points the second is also the end, yet it is still returned as the fallback.
  rute.m_aPoints.resize(2);
  EXPECT_EQ(PickRandomWaypoint(m_Doc, rute, {}), (CPoint{10, 0}));
}

TEST_F(CRuteTest, StorageKeepsEndsOffTheMap) {
  const CBase& home = AddOffMapBase("西部");
  const CBase& truk = AddBase("ﾄﾗｯｸ");
  AddRute(home, truk, {{1, 2}, {3, 4}}, "上陸　→ﾄﾗｯｸ①").m_bSubmarine = true;
  CRuteArray loaded;
  Reload(m_Rutes, loaded);
  ASSERT_EQ(loaded.GetSize(), 1);
  EXPECT_TRUE(loaded[0]->IsSame(*m_Rutes[0]));
  EXPECT_EQ(loaded[0]->m_strName, "上陸　→ﾄﾗｯｸ①");
  EXPECT_TRUE(loaded[0]->m_bSubmarine);
  EXPECT_EQ(loaded.FindByName(&home, "上陸　→ﾄﾗｯｸ①"), loaded[0]);

  // Version 1 holds a count, the points and two more numbers but no name, so the name must come
  // out empty.
  const CRute old = LoadWritten<CRute>([](CArchive& ar) { PutInts(ar, {1, 1, 5, 6, 0, -1}); });
  EXPECT_EQ(old.GetPoint(0), (CPoint{5, 6}));
  EXPECT_EQ(old.m_strName, "");
  // A count of 500 million points must end in an error rather than in a huge allocation.
  EXPECT_THROW(LoadWritten<CRute>([](CArchive& ar) { PutInts(ar, {4, 500000000}); }), CArchiveError);
}

TEST_F(CRuteTest, ReturnRoutesFollowTheWayOut) {
  const CBase& home = AddOffMapBase("西部");
  const CBase& urup = AddBase("ｳﾙｯﾌﾟ");
  const CBase& solon = AddBase("ｿﾛﾝ");
  AddRute(home, urup, {{1, 1}, {2, 5}, {9, 9}}, "補充・上陸　→ｳﾙｯﾌﾟ①");
  CRute& back = AddRute(urup, home, {{9, 9}, {1, 1}}, "帰航　→西部①");
  CRute& alone = AddRute(solon, home, {{7, 7}, {1, 1}}, "帰航　→西部①");  // without a way out
  RepairAlliedReturnRoutes(m_Doc);
  // The way out read backwards, so the intermediate point (2, 5) is gained. The other route has no
  // counterpart from home and keeps its two points.
  EXPECT_EQ(back.m_aPoints, (std::vector<CPoint>{{9, 9}, {2, 5}, {1, 1}}));
  EXPECT_EQ(alone.GetPointCount(), 2);
}

// ---- the line stepper

TEST(LineStepper, HalvesGoUp) {
  const auto walk = [](CPoint to) {
    CLineStepper line;
    line.Init({0, 0}, to);
    std::vector<CPoint> points;
    // After the last point the stepper returns an unset one, which ends the loop.
    for (; line.GetPoint().IsSet(); line.Advance()) points.push_back(line.GetPoint());
    return points;
  };
  // At x = 2 the exact y is 0.5 and becomes 1. For the mirrored line below, -0.5 becomes 0, so
  // halves go towards larger y in both cases.
  EXPECT_EQ(walk({4, 1}), (std::vector<CPoint>{{0, 0}, {1, 0}, {2, 1}, {3, 1}, {4, 1}}));
  EXPECT_EQ(walk({4, -1})[2], (CPoint{2, 0}));
  EXPECT_EQ(walk({0, 0}), (std::vector<CPoint>{{0, 0}}));
}

TEST(LineStepper, EightDirections) {
  // Directions run clockwise from 0 for straight up, since y grows downwards. A side of half the
  // longer one already counts as diagonal: (10, 4) is 2 but (10, 5) is 3. No movement at all gives
  // 4.
  const struct {
    CPoint to;
    int nDirection;
  } kCases[] = {{{0, -9}, 0}, {{9, -9}, 1}, {{10, 4}, 2},  {{10, 5}, 3}, {{0, 9}, 4},
                {{-9, 9}, 5}, {{-9, 0}, 6}, {{-9, -9}, 7}, {{0, 0}, 4}};
  for (const auto& c : kCases) EXPECT_EQ(CLineStepper::GetDirection({0, 0}, c.to), c.nDirection);
}

// ---- following a route

namespace {

// The route is a local that ends with this function, so the movement has to keep its own copy of
// the points.
CRuteMove MoveAlong(std::vector<CPoint> points, int nBudget = 10000) {
  CRute rute;
  rute.m_aPoints = std::move(points);
  CRuteMove move;
  move.SetRute(rute);
  move.SetMoveBudget(nBudget);
  return move;
}

}  // namespace

TEST(RuteMove, CountsEvery29Units) {
  // The first Step yields the starting point itself and is not counted below. The remaining way is
  // 30 + 40 = 70 steps, as the repeated point adds none, and every 29th is marked: 29 and 58.
  CRuteMove move = MoveAlong({{0, 0}, {30, 0}, {30, 0}, {30, 40}});  // one point stands twice
  EXPECT_EQ(move.Step().pt, (CPoint{0, 0}));
  std::vector<int> aCounted;
  CPoint last;
  int nSteps = 0;
  while (move.PeekNext().IsSet()) {
    const CPoint next = move.PeekNext();
    const CRuteMove::CStepResult step = move.Step();
    ASSERT_EQ(step.pt, next);
    last = step.pt;
    ++nSteps;
    if (step.bCounted) aCounted.push_back(nSteps);
  }
  EXPECT_EQ(last, (CPoint{30, 40}));
  EXPECT_EQ(nSteps, 70);
  EXPECT_EQ(aCounted, (std::vector<int>{29, 58}));
  EXPECT_TRUE(move.m_bArrived);
  EXPECT_TRUE(move.HasMoved());
  EXPECT_FALSE(move.Step().pt.IsSet());  // and not the corner of the map
}

TEST(RuteMove, AWayOfOnePointIsAtItsEnd) {
  CRuteMove move = MoveAlong({{5, 5}});
  EXPECT_FALSE(move.PeekNext().IsSet()) << "or a fleet would sail for ever";
  EXPECT_TRUE(move.m_bArrived);
}

TEST(RuteMove, StopsWhenTheBudgetIsSpent) {
  CRuteMove move = MoveAlong({{0, 0}, {10, 0}, {20, 0}}, 15);
  // Standing on the first point costs no budget, so 15 further steps follow and end 5 short of the
  // goal.
  move.Step();
  int nSteps = 0;
  for (; move.PeekNext().IsSet(); ++nSteps) move.Step();
  EXPECT_EQ(nSteps, 15);
  EXPECT_FALSE(move.m_bArrived);
}

TEST(RuteMove, GoesOnAfterLoading) {
  CRuteMove move = MoveAlong({{0, 0}, {10, 0}, {10, 10}});
  // One step for the start and 13 along the way: 10 to the corner and 3 beyond it.
  for (int i = 0; i < 14; ++i) move.Step();
  const CPoint at{10, 3};
  ASSERT_EQ(move.m_Leg.GetPoint(), at);
  CRuteMove loaded;
  Load(loaded, Store(move));
  // 7 units are left to (10, 10), at 14 km each.
  EXPECT_EQ(loaded.GetRemainingKm(at), 7 * 14);
  // Position, budget and last point are set again after loading. HasMoved compares with the last
  // point, so it is false until the next step, which must go on to (10, 4) and not start over.
  loaded.SeekTo(at);
  loaded.SetMoveBudget(100);
  loaded.SetLastPoint(at);
  EXPECT_FALSE(loaded.HasMoved());
  EXPECT_EQ(loaded.Step().pt, (CPoint{10, 4}));
}

TEST(RuteMove, AFleetInPortStartsAtTheFirstPoint) {
  CRuteMove move = MoveAlong({{0, 0}, {10, 0}});
  // This position is not on the route, so the movement begins at its first point and no remaining
  // distance can be given.
  move.SeekTo({-5, 2});
  EXPECT_EQ(move.PeekNext(), (CPoint{0, 0}));
  EXPECT_EQ(move.GetRemainingKm({-5, 2}), 0);
}
