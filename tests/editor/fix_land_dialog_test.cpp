/*
 * Drives the modal editor of one establishment table by keyboard and mouse and compares the table
 * after each entry. The fields form a grid of rows and stages, and two lambdas turn a row and a
 * stage into a control and type into it. Roles, a material and a land block are entered first.
 * Then the last turn of two stages is set through the small dialog that a click on the top row
 * opens.
 */
#include "editor/fix_land_dialog.h"

#include "airland/campaign_fixture.h"
#include "data/forces/fix_land.h"
#include "data/forces/land_block.h"
#include "data/world/days.h"
#include "fixtures/controls.h"
#include "windows/test_window.h"

class EstablishmentTables : public CCampaignTest {};

TEST_F(EstablishmentTables, AreEditedStageByStage) {
  m_doc.AddLandBlock().m_strName = "米野砲系列";
  CFixLand& table = m_doc.AddFixLand();
  CHeadlessDesktop desktop({1280, 800});
  CFixLandEntryEditor editor(table, false);
  CEditorDlg dialog(&CTestWnd::Open(), "陸戦兵器定数表エディット", editor);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    // By the row and the stage.
    const auto field = [&](int nRow, int nStage) -> CWnd& {
      // The fields all have an empty label, so they are told apart by counting along the rows: row
      // 2, stage 2 is the one after 2 * kStages + 2 others.
      return editor.GetField("", CFixLand::kStages * nRow + nStage);
    };
    const auto type = [&](int nRow, int nStage, const char* pszText) {
      player.Start([&] { field(nRow, nStage).SetFocus(); });
      player.Type(pszText);
    };
    // Row 0 holds the last turns and the roles begin in row 1, so row 2 is role 1. Light oil and
    // the first block are likewise counted from the row after the last role.
    type(2, 2, "12");
    EXPECT_EQ(table.m_aStages[2].m_aRoles[1], 12);
    type(1 + kLandRoleCount + 1, 0, "7");
    EXPECT_EQ(table.m_aStages[0].m_Materials.GetAmount(kLightOil), 7);
    player.Start([&] { field(1 + kLandRoleCount + 4, 0).SetFocus(); });
    // Home picks the first entry of the list, which is the block added above.
    player.Key(kKeyHome);
    EXPECT_EQ(table.m_aBlocks[0].m_pBlock, m_doc.GetLandBlock(0));

    player.Click(field(0, 0));
    player.ClickButton("－１ターン");
    EXPECT_EQ(table.m_aStages[0].m_nLastTurn, -1);
    table.m_aStages[1].m_nLastTurn = TurnOf(1941, 12, 1);
    player.Click(field(0, 1));
    ASSERT_EQ(player.GetWindow().GetCaption(), "ターン数入力");
    player.Start([&] { GetControl<CEdit>(player.GetWindow(), 1).SetFocus(); });
    // Backspace takes the last digit from month 12 and leaves 1, so December becomes January of
    // the same year, still in its first turn.
    player.Key(kKeyBackspace);
    player.Key(kKeyEnter);
    EXPECT_EQ(table.m_aStages[1].m_nLastTurn, TurnOf(1941, 1, 1)) << "the half in which he was";
    EXPECT_EQ(field(0, 1).GetCaption(), "1941年 1月第 1ターン迄");
    player.Key(kKeyEscape);
    EXPECT_FALSE(dialog.IsWindow());
  });
}
