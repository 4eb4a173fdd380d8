// Every editor with the campaign's records, as "gallery_editor_*.png"; those of the player as "gallery_player_*.png".
#include "editor/air_editor.h"
#include "editor/base_editor.h"
#include "editor/class_editor.h"
#include "editor/dock_dialog.h"
#include "editor/editor_session.h"
#include "editor/land_editor.h"
#include "editor/part_editors.h"
#include "editor/sea_route_editor.h"
#include "editor/ship_editor.h"
#include "editor/stockpile_dialog.h"

class EditorGallery : public EditorSession {};

TEST_F(EditorGallery, ShowsEveryKindOfRecord) {
  m_desktop.Play([&](CPlayer& player) {
    for (const CMenuItem& item : MakeEditorMenu().aItems) {
      CWnd* const pFrame = Open(player, item.strText).GetTopWindow();
      ASSERT_NE(pFrame, m_pFrame) << item.strText;
      player.SaveScreen("gallery_editor_" + std::to_string(item.nCommand) + ".png");
      player.Start([&] { pFrame->DestroyWindow(); });
    }
  });
}

TEST_F(EditorGallery, ShowingARecordLeavesItAsItIs) {
  const CBytes before = StoreGame(m_doc);
  m_desktop.Play([&](CPlayer& player) {
    for (const CMenuItem& item : MakeEditorMenu().aItems) {
      constexpr int kStep = 23;  // some of them, all over the table
      CRecordEditView& editor = Open(player, item.strText);
      for (int i = editor.GetForm().Has(kRecordName) ? editor.GetForm().Combo(kRecordName).GetCount() : 0; i > 0;
           i -= kStep)
        player.Start([&] { editor.Show(i - 1); });
      player.Start([&] { editor.GetTopWindow()->DestroyWindow(); });
      EXPECT_TRUE(StoreGame(m_doc) == before) << item.strText;
    }
  });
}

TEST_F(EditorGallery, ShowsWhatThePlayerMayChange) {
  CBase* const pYard = *std::find_if(m_doc.GetBaseArray().begin(), m_doc.GetBaseArray().end(),
                                     [](const CBase* p) { return p->m_Dock.has_value(); });
  CBaseEditor bases(true);
  CEngineEditor engines(true);
  CAirEditor airs(true);
  CChassisEditor chassis(true);
  CLandEditor lands(true);
  CClassEditor classes(true);
  CShipEditor ships(true);
  CStockpileEditor stockpile(true);
  CDockEditor docks(*pYard);
  CSeaRouteEditor routes;
  CRecordEditView* const aEditors[] = {&bases,   &engines, &airs,      &chassis, &lands,
                                       &classes, &ships,   &stockpile, &docks,   &routes};
  m_desktop.Play([&](CPlayer& player) {
    for (size_t i = 0; i < std::size(aEditors); ++i) {
      CEditorDlg dialog(m_pFrame, "エディット", *aEditors[i]);
      player.Start([&] { dialog.CreateModeless(); });
      player.SaveScreen("gallery_player_" + std::to_string(i) + ".png");
      player.Start([&] { dialog.EndDialog(kOk); });
    }
  });
}
