/*
 * Checks the table of campaign losses, from the arithmetic of one row to the rows made from real
 * ships that are deleted without a battle.
 */
#include "info/campaign_totals_dialog.h"

#include <gtest/gtest.h>

#include "data/world/sinario_header.h"
#include "doc/ship_removal.h"
#include "doc/totals.h"
#include "ships/fleet_fixture.h"

class CampaignTotals : public CFleetTest {};

TEST_F(CampaignTotals, TellLossesInBattleFromOthers) {
  // Losses are 100 plus 40 made less 110 left, so 30; 15 fell in battle, and the other 15 are the
  // rest. Shares are taken down a column and rounded down: 10 of 15 is 66%.
  const CTotalsRow row = MakeTotalsRow(40, 100, 110, {{3, 10}, {0, 5}, {1, 0}});
  EXPECT_EQ(row.strMade, "40");
  EXPECT_EQ(row.aLosses[0].strCounts, "     3     10");
  EXPECT_EQ(row.aLosses[0].strShares, "( 75%) ( 66%)");
  EXPECT_EQ(row.aLosses[1].strShares, "(  0%) ( 33%)");
  EXPECT_EQ(row.strOtherLosses, "------     15");
  EXPECT_EQ(row.strAllLosses, "-------      30");
  EXPECT_EQ(MakeTotalsRow(0, 0, 5, {{0, 0}}).strAllLosses, "-------      -5") << "no share is taken of nothing";
}

// A ship that is lost without a battle is missed in its own row, and in no other.
TEST_F(CampaignTotals, MissAShipOnce) {
  constexpr int kMinesweepers = 7;
  CShip& sweeper = AddShip(AddClass(kMinesweeper));
  CShip& midget = AddShip(AddClass(kMidgetSubmarine));
  // Counted while both ships exist; otherwise their removal could not be missed. The midget
  // submarine appears in no row.
  RebuildTotals(doc);
  DeleteShip(doc, &sweeper);
  DeleteShip(doc, &midget);
  const std::vector<CTotalsRow> aShips = GetShipTotals(doc);
  ASSERT_EQ(aShips.size(), 12u);
  for (int i = 0; i < 12; ++i)
    EXPECT_EQ(aShips[i].strAllLosses, i == kMinesweepers ? "-------       1" : "-------       0") << "row " << i;
}
