/*
 * Tests how peace works on the records: what a demilitarised base gives up, how war morale and
 * bases in Allied hands lower the peace level, and how a nation's base is handed back when its
 * withdrawal runs out. Each test builds a small world in m_Doc through the fixture, calls one
 * function and then reads the records it changed.
 */
#include "diplomacy/treaties.h"

#include "data/world/national.h"
#include "diplomacy/peace.h"
#include "doc/stage.h"
#include "doc/world_of_bases.h"

using TreatiesTest = WorldOfBases;

TEST_F(TreatiesTest, PeaceEmptiesAlliedBases) {
  CBase& base = AddBase("香港", {500, 300}, kSideAllies);
  CForce& force = AddForce({-1, -1}, kSideAllies);
  // The force lies in port, so its ship hangs on the base only through this link, while the next
  // ship lies at the base itself. Both must go.
  force.m_pLink = &base;
  AddShip(force, kSideAllies);
  AddShip(base, kSideAllies);
  m_Doc.AddArmy().m_pBase = &base;
  base.m_StockMoved.SetAmount(kIron, 5);
  DemilitariseBase(m_Doc, base);
  EXPECT_TRUE(base.IsUnarmed());
  EXPECT_EQ(base.m_nPublicOrder, 100);
  EXPECT_EQ(m_Doc.GetShipCount() + m_Doc.GetForceCount(), 0);
  EXPECT_FALSE(m_Doc.GetArmy(0)->m_pBase);
  EXPECT_EQ(base.m_StockMoved.GetTotal(), 0);
}

TEST_F(TreatiesTest, ThePriceOfPeace) {
  m_Doc.AddNational().m_nWarMorale = 29;
  EXPECT_EQ(GetPeaceLevel(m_Doc), 8);
  AddBase("base", {}, kSideAllies).m_nRegion = kRegionPacific2;
  EXPECT_EQ(GetPeaceLevel(m_Doc), 7);
  m_Doc.GetNational(0)->m_nWarMorale = 95;
  EXPECT_EQ(GetPeaceLevel(m_Doc), 0);
}

TEST_F(TreatiesTest, ARailwayToAReturnedBaseIsGivenUp) {
  for (int i = 0; i < kNationCount; ++i) m_Doc.AddNational();
  CNational& china = *m_Doc.GetNational(kNationChina);
  china.m_nState = kFriendlyNeutral;
  china.m_bTreaty = true;
  china.m_nWithdrawalTurns = 1;
  CBase &home = AddBase("奉天", {500, 200}, kSideJapan), &returned = AddBase("北京", {480, 220}, kSideUnarmed);
  returned.m_nRegion = kRegionChina;
  home.m_nEngineerMission = returned.m_nEngineerMission = kLayRailway;
  CSinarioHeader& header = m_Doc.GetSinarioHeader();
  // A section with one end missing must not stop the search for those of the returned base.
  header.SetRailwayLaying(0, &home, nullptr);  // its other end was removed
  header.SetRailwayLaying(1, &home, &returned);
  CStage unseen;
  CountWithdrawal(m_Doc, kNationChina, unseen);
  EXPECT_TRUE(returned.IsNeutral());
  EXPECT_FALSE(header.m_RailwayLaying[1].m_pBaseA);
  EXPECT_EQ(home.m_nEngineerMission, kNoEngineerMission);
}
