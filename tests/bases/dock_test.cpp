/*
 * Tests the docks of a base: how damage is shared out among them, how they are stored and in which
 * order they are listed. A CDock is a row of slots, where a slot under construction draws on the
 * shared m_nProgress and finished ones count towards the capacity. Damage goes to the dock being
 * built first, then to empty docks, then to those with ships, and the lost ships are handed to the
 * caller in a list.
 */
#include <gtest/gtest.h>

#include "combat/base_damage.h"
#include "data/forces/ship.h"
#include "data/forces/ship_array.h"
#include "data/world/dock.h"
#include "production/ship_building_view.h"
#include "world/world_fixture.h"

namespace {

using CDockTest = CWorldTest;

TEST_F(CDockTest, DamageTakesTheDockUnderConstructionFirst) {
  CDock docks;
  docks.Start(kMediumDock);
  docks.m_aSlots[1].m_nSize = kLargeDock;
  docks.m_nProgress = 50;
  std::string message;
  CShipArray lost;
  // 50 less 30 leaves 20, and the next hit of exactly 20 destroys the dock. The large one in slot
  // 1 is not touched and still gives its 160.
  DamageDocks(docks, 30, message, lost);
  EXPECT_EQ(docks.m_nProgress, 20);
  EXPECT_EQ(message, "建設中の中型ドックが20に低下");
  EXPECT_EQ(docks.CountFinished(), 1);

  message.clear();
  DamageDocks(docks, 20, message, lost);
  EXPECT_EQ(message, "建設中の中型ドックが破壊");
  EXPECT_EQ(docks.FindUnderConstruction(), -1);
  EXPECT_EQ(docks.GetTotalCapacity(), 160);
}

TEST_F(CDockTest, DamageTakesEmptyDocksBeforeShips) {
  CShip& yamato = m_Doc.AddShip();
  yamato.m_strName = "大和";
  CDock docks;
  docks.m_aSlots[0].m_nSize = kLargeDock;
  docks.m_aSlots[0].m_pShip = &yamato;
  docks.m_aSlots[0].m_nJob = kDockNewShip;
  docks.m_aSlots[4].m_nSize = kSmallDock;
  std::string message;
  CShipArray lost;
  // The small dock absorbs 40 of the 100, and the other 60 bring the large one from 160 to 100. It
  // then counts as under construction with that progress, and its ship is lost.
  DamageDocks(docks, 100, message, lost);
  EXPECT_EQ(message, "小型ドックが破壊\n大型ドックが100に低下、新造中の「大和」全損！");
  EXPECT_EQ(docks.m_nProgress, 100);
  EXPECT_EQ(docks.FindUnderConstruction(), 0);
  EXPECT_FALSE(docks.m_aSlots[0].IsOccupied());
  ASSERT_EQ(lost.GetSize(), 1);
  EXPECT_EQ(lost[0], &yamato);

  message.clear();
  DamageDocks(docks, 10000, message, lost);
  EXPECT_EQ(docks.GetTotalCapacity(), 0);
}

TEST_F(CDockTest, ReadsEveryVersion) {
  for (int nVersion = 1; nVersion <= 4; ++nVersion) {
    SCOPED_TRACE(nVersion);
    const CDock docks = LoadWritten<CDock>([&](CArchive& ar) {
      PutInts(ar, {nVersion});
      // These versions store 19 slots, while a dock in memory also has index 19, which must stay
      // empty after loading.
      for (int i = 0; i < 19; ++i) PutInts(ar, {kSmallDock, 0, -1});
      if (nVersion >= 2) PutInts(ar, {70});
      for (int i = 0; i < 19 && nVersion >= 3; ++i) PutInts(ar, {kDockRepair});
      for (int i = 0; i < 19 && nVersion >= 4; ++i) PutInts(ar, {1});
    });
    EXPECT_EQ(docks.CountFinishedOfSize(kSmallDock), 19);
    EXPECT_EQ(docks.m_aSlots[19].m_nSize, kNoDock);
    EXPECT_EQ(docks.m_nProgress, nVersion >= 2 ? 70 : 0);
    EXPECT_EQ(docks.m_aSlots[18].m_nJob, nVersion >= 3 ? kDockRepair : kDockIdle);
    EXPECT_EQ(docks.m_aSlots[18].m_bPaused, nVersion >= 4);
  }
}

TEST_F(CDockTest, MidgetSubmarineOrdersSurviveInFiles) {
  // With a destroyer class in front, a link that wrongly came back as the first class would be
  // noticed.
  m_Doc.AddClass().m_nType = kDestroyer;
  CClass& midget = m_Doc.AddClass();
  midget.m_nType = kMidgetSubmarine;
  CShip& ship = m_Doc.AddShip();
  CDock docks;
  for (int i = 0; i < 2; ++i) {
    docks.m_aSlots[i].m_nSize = kSmallDock;
    docks.m_aSlots[i].m_nJob = kDockNewShip;
  }
  docks.m_aSlots[0].m_pOrder = &midget;
  docks.m_aSlots[1].m_pShip = &ship;
  CDock loaded;
  Reload(docks, loaded);
  EXPECT_EQ(loaded.m_aSlots[0].m_pOrder, &midget);
  EXPECT_EQ(loaded.GetShip(1), &ship);
  EXPECT_EQ(loaded.m_aSlots[1].m_pOrder, nullptr);

  // A ship that is gone leaves an idle dock, not an order.
  m_Doc.AddBase().m_Dock = docks;
  m_Doc.RemoveShip(0);
  EXPECT_EQ(m_Doc.GetBase(0)->m_Dock->m_aSlots[1].m_nJob, kDockIdle);
  // Slot 0 has no ship either, but its order for a class keeps the job alive.
  EXPECT_EQ(m_Doc.GetBase(0)->m_Dock->m_aSlots[0].m_nJob, kDockNewShip);
}

TEST_F(CDockTest, ListsDocksInOrder) {
  CShip ship;
  CDock docks;
  for (const int i : {1, 3, 5}) docks.m_aSlots[i].m_nSize = kMediumDock;
  docks.m_aSlots[1].m_pShip = &ship;
  docks.m_aSlots[5].m_bUnderConstruction = true;
  EXPECT_EQ(ListDocks(docks, kBySlot), (std::vector<int>{1, 3, 5}));
  // Slot 5, still under construction, comes ahead of the empty slot 3, and the occupied slot 1
  // goes last.
  EXPECT_EQ(ListDocks(docks, kEmptyFirst), (std::vector<int>{5, 3, 1}));
  EXPECT_EQ(ListDocks(docks, kOccupiedFirst), (std::vector<int>{1, 3, 5}));
  // Slot 1 holds a ship, and the second argument decides: 0 refuses and 1 allows.
  EXPECT_FALSE(docks.CanBuildIn(1, 0));
  EXPECT_TRUE(docks.CanBuildIn(1, 1));

  for (int i = 0; i < 40; ++i) docks.Start(kLargeDock);
  EXPECT_EQ(docks.GetTotalCapacity(), 160);  // nothing but two finished docks of 80
}

}  // namespace
