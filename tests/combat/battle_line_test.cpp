/*
 * Checks where the ships of a battle are drawn. First the fixed places and names of both lines are
 * tested as bare rectangles, then a CBattleLine is filled with ships, loses two, and must give
 * marks that still fit the places handed out at the start.
 */
#include "combat/naval/battle_line.h"

#include "ships/fleet_fixture.h"

TEST(BattleLine, EveryShipAndNameHasAPlaceOfItsOwn) {
  EXPECT_EQ(BattlePlace(kLowerLeftLine, 0), (CRect{209, 544, 283, 564}));
  EXPECT_EQ(BattlePlace(kUpperRightLine, 0), (CRect{728, 202, 802, 222}));
  const std::pair<EBattleLine, CRect> lines[] = {{kLowerLeftLine, {0, 330, 512, 700}},
                                                 {kUpperRightLine, {512, 95, 1024, 453}}};
  for (const auto& [line, corner] : lines) {
    std::vector<CRect> places;
    for (int i = 0; i < kBattlePlaces; ++i) places.push_back(BattlePlace(line, i));
    for (int i = 0; i < kBattleGroup; ++i) places.push_back(BattleName(line, i));
    for (size_t i = 0; i < places.size(); ++i) {
      // A rectangle cut by its corner stays the same only if it lies wholly inside.
      EXPECT_EQ(places[i].Intersected(corner), places[i]) << i;
      for (size_t j = 0; j < i; ++j) EXPECT_TRUE(places[i].Intersected(places[j]).IsEmpty()) << i << " and " << j;
    }
  }
}

TEST_F(CFleetTest, ShipsKeepTheirPlacesWhenOthersSink) {
  CClass& destroyers = AddClass(kDestroyer);
  CClass& submarines = AddClass(kSubmarine);
  destroyers.m_nSmallPicture = 3;
  submarines.m_nSmallPicture = 5;
  submarines.m_nSubmergedPicture = 9;
  CShipArray ships = AddShips(21, destroyers);
  ships.Append(AddShips(1, submarines));
  CShip& flagship = AddShip(AddClass(kBattleship));
  flagship.m_strName = "長門";
  ships.Add(&flagship);

  CBattleLine line(ships, kUpperRightLine);
  EXPECT_EQ(line.FindPlace(*ships[20]), -1);  // fights unseen
  EXPECT_EQ(line.FindPlace(*ships[1]), 21);
  // Damaged after the line was built, so the mark must take its damage from the ship when asked.
  ships[1]->m_nLower = 300;
  line.Remove(*ships[0]);
  line.Remove(*ships[20]);
  const std::vector<CShipMark> marks = line.GetMarks();
  // Of 23 ships two are removed. The one without a place goes quietly and moves nobody.
  ASSERT_EQ(marks.size(), 21u);
  EXPECT_EQ(marks[0].nPicture, 5);
  EXPECT_EQ(marks[0].strName, "");
  EXPECT_EQ(marks[1].strName, "長門");
  EXPECT_EQ(marks[1].nPicture, 0);  // its class has none
  EXPECT_EQ(marks[1].namePlace, BattleName(kUpperRightLine, 1));
  EXPECT_EQ(marks[2].place, BattlePlace(kUpperRightLine, 21));
  EXPECT_EQ(marks[2].nPicture, 3);
  EXPECT_EQ(marks[2].nDamage, ships[1]->GetDamageLevel());
  EXPECT_GT(marks[2].nDamage, 0);
  EXPECT_EQ(CBattleLine(ships, kLowerLeftLine, true).GetMarks()[0].nPicture, 9);
}
