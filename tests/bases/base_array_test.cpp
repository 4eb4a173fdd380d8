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
  EXPECT_EQ(m_Bases.FindNearest({103, 100})->m_strName, "B");  // as near as C
  EXPECT_THAT(Names(m_Bases.GetBasesNear({101, 100})), ElementsAre("A", "B", "C"));
  EXPECT_THAT(Names(m_Bases.GetOwnBasesNear({101, 100})), ElementsAre("A", "C"));
  EXPECT_EQ(m_Bases.FindByName("B"), m_Doc.GetBase(1));
  EXPECT_EQ(m_Bases.FindByName("D"), nullptr);
}

TEST_F(CBaseArrayTest, OrdersBases) {
  struct CRow {
    const char* pszName;
    const char* pszSortName;
    int nFactory, nPower, nResource, nMining, nOrder;
  };
  for (const CRow& row : {CRow{"A", "", 12, 5, -1, 90, 100}, CRow{"B", "ん", -1, 9, 2, 10, 60},
                          CRow{"C", "あ", 0, 50, 2, 30, 100}, CRow{"D", "か", 11, 1, 0, 5, 70}}) {
    CBase& base = AddBase(row.pszName);
    base.m_strSortName = row.pszSortName;
    base.m_nFactoryKind = row.nFactory;
    base.m_nProductionPower = row.nPower;
    base.m_nResourceKind = row.nResource;
    base.m_nMiningAmount = row.nMining;
    base.m_nPublicOrder = row.nOrder;
  }
  EXPECT_THAT(Names(m_Bases.SortByName()), ElementsAre("C", "D", "B", "A"));
  EXPECT_THAT(Names(m_Bases.SortByFactory()), ElementsAre("C", "D", "A", "B"));
  EXPECT_THAT(Names(m_Bases.SortByResource()), ElementsAre("D", "C", "B", "A"));
  EXPECT_THAT(Names(m_Bases.SortByPublicOrder()), ElementsAre("A", "C", "D", "B"));
  EXPECT_THAT(Names(m_Bases.Reverse()), ElementsAre("D", "C", "B", "A"));
  EXPECT_THAT(Names(m_Bases.OrderByValues({-2, 0, 7, -1})), ElementsAre("C", "B", "A"));
  EXPECT_THAT(Names(m_Bases), ElementsAre("A", "B", "C", "D"));
}

TEST_F(CBaseArrayTest, TellsTheClassOfABaseInASector) {
  CBase &a = AddBase("A"), &b = AddBase("B"), &c = AddBase("C");
  a.AddSecondClassSectorBase(&c);
  b.AddFirstClassSectorBase(&c);
  EXPECT_EQ(m_Bases.GetSectorClass(&c), 1);
  EXPECT_EQ(m_Bases.GetSectorClass(&a), -1);
}

}  // namespace
