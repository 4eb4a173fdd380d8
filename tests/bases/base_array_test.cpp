/*
 * Checks searching and sorting in the array of bases: by distance, by side and by name. Bases are
 * added to the fixture's campaign, and the names in the resulting order are compared.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "world/world_fixture.h"

namespace {

using testing::ElementsAre;

class CBaseArrayTest : public CWorldTest {
 protected:
  CBaseArray& m_Bases = m_Doc.GetBaseArray();
};

std::vector<std::string> Names(const CBaseArray& bases) {
  std::vector<std::string> names;
  for (const CBase* p : bases) names.push_back(p->m_strName);
  return names;
}

TEST_F(CBaseArrayTest, FindsTheNearestAndTheNear) {
  EXPECT_EQ(m_Bases.FindNearest({0, 0}), nullptr);
  AddBase("A", {100, 100});
  AddBase("B", {104, 100}, kSideAllies);
  AddBase("C", {102, 100}, kSideUnarmed);
  EXPECT_EQ(m_Bases.FindNearest({98, 100})->m_strName, "A");
  // Both are one step away, and B wins as the one added first.
  EXPECT_EQ(m_Bases.FindNearest({103, 100})->m_strName, "B");  // as near as C
  EXPECT_THAT(Names(m_Bases.GetBasesNear({101, 100})), ElementsAre("A", "B", "C"));
  // An unarmed base counts as own, an allied one doesn't.
  EXPECT_THAT(Names(m_Bases.GetOwnBasesNear({101, 100})), ElementsAre("A", "C"));
  EXPECT_EQ(m_Bases.FindByName("B"), m_Doc.GetBase(1));
  EXPECT_EQ(m_Bases.FindByName("D"), nullptr);
}

TEST_F(CBaseArrayTest, OrdersBasesByTheirNames) {
  // The sort names follow the order of the kana, and a base without one goes last.
  for (const auto& [pszName, pszSortName] : {std::pair{"A", ""}, {"B", "ん"}, {"C", "あ"}, {"D", "か"}})
    AddBase(pszName).m_strSortName = pszSortName;
  EXPECT_THAT(Names(m_Bases.SortByName()), ElementsAre("C", "D", "B", "A"));
  // Reverse turns round the order of adding, not the sorted one. Neither call changes the array
  // itself.
  EXPECT_THAT(Names(m_Bases.Reverse()), ElementsAre("D", "C", "B", "A"));
  EXPECT_THAT(Names(m_Bases), ElementsAre("A", "B", "C", "D"));
}

}  // namespace
