#include "editor/fix_land_dialog.h"

#include "airland/campaign_fixture.h"
#include "data/forces/fix_land.h"
#include "data/forces/land_block.h"
#include "data/world/days.h"
#include "editor/turn_input_dialog.h"
#include "windows/test_window.h"

class EstablishmentTables : public CCampaignTest {};

TEST_F(EstablishmentTables, AreEditedStageByStage) {
  m_doc.AddLandBlock().m_strName = "米野砲系列";
  CFixLand& table = m_doc.AddFixLand();
  CHeadlessDesktop desktop({1280, 800});
  CFixLandEntryEditDlg dialog(&CTestWnd::Open(), table, false);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    const auto type = [&](int nId, const char* pszText) {
      player.Start([&] { dialog.GetChild(nId)->SetFocus(); });
      player.Type(pszText);
    };
    type(1468 + 6 + 2, "12");
    EXPECT_EQ(table.m_aStages[2].m_aRoles[1], 12);
    type(1516 + 6, "7");
    EXPECT_EQ(table.m_aStages[0].m_Materials.GetAmount(kLightOil), 7);
    player.Start([&] { dialog.GetChild(1588)->SetFocus(); });
    player.Key(kKeyHome);
    EXPECT_EQ(table.m_aBlocks[0].m_pBlock, m_doc.GetLandBlock(0));

    player.Click(*dialog.GetChild(1462));
    player.Click(*player.GetWindow().GetChild(1467));
    EXPECT_EQ(table.m_aStages[0].m_nLastTurn, -1);
    table.m_aStages[1].m_nLastTurn = TurnOf(1941, 12, 1);
    player.Click(*dialog.GetChild(1463));
    ASSERT_EQ(player.GetWindow().GetCaption(), "ターン数入力");
    player.Start([&] { player.GetWindow().GetChild(1150)->SetFocus(); });
    player.Key(kKeyBackspace);
    player.Key(kKeyEnter);
    EXPECT_EQ(table.m_aStages[1].m_nLastTurn, TurnOf(1941, 1, 1)) << "the half in which he was";
    EXPECT_EQ(dialog.GetChild(1463)->GetCaption(), "1941年 1月第 1ターン迄");
    player.Key(kKeyEscape);
    EXPECT_FALSE(dialog.IsWindow());
  });
}
