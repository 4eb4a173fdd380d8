// Every editor with the campaign's records, as "gallery_editor_*.png"; those of the player as "gallery_player_*.png".
#include "editor/dock_dialog.h"
#include "editor/editor_session.h"
#include "editor/player_editors.h"
#include "editor/sea_route_editor.h"

// The fixture adds nothing of its own. It only gives these tests a name under which they can be
// run together.
class EditorGallery : public EditorSession {};

TEST_F(EditorGallery, ShowsEveryKindOfRecord) {
  m_desktop.Play([&](CPlayer& player) {
    for (const CMenuItem& item : MakeEditorMenu().aItems) {
      CWnd* const pFrame = Open(player, item.strText).GetTopWindow();
      // The editor must stand in a window of its own. The window found here is destroyed two lines
      // further down, and if it were the main frame, the rest of the menu would have nothing to
      // open from.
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
      // i is one more than the index shown, so 50 records give 49, 26 and 3, and the loop ends at
      // -19. An editor without the list of names starts at 0 and is only opened and closed.
      for (int i = editor.GetForm().Has(kRecordName) ? editor.GetForm().Combo(kRecordName).GetCount() : 0; i > 0;
           i -= kStep)
        player.Start([&] { editor.Show(i - 1); });
      player.Start([&] { editor.GetTopWindow()->DestroyWindow(); });
      // The whole stored game is compared, not just the table of this editor. As the bytes from
      // before the loop stay the measure, one altered record also fails the editors that follow,
      // so the first name reported is the one to look at.
      EXPECT_TRUE(StoreGame(m_doc) == before) << item.strText;
    }
  });
}

TEST_F(EditorGallery, ShowsWhatThePlayerMayChange) {
  // The dock editor needs a base that has a dock. The campaign must hold at least one, as the
  // iterator is dereferenced at once.
  CBase* const pYard = *std::find_if(m_doc.GetBaseArray().begin(), m_doc.GetBaseArray().end(),
                                     [](const CBase* p) { return p->m_Dock.has_value(); });
  CPlayerEditors editors;
  CDockEditor docks(*pYard);
  CSeaRouteEditor routes;
  std::vector<CRecordEditView*> all = editors.GetAll();
  // The order gives the pictures their numbers: 0 to 7 come from GetAll(), 8 is the dock and 9 the
  // sea routes.
  all.insert(all.end(), {&docks, &routes});
  m_desktop.Play([&](CPlayer& player) {
    for (size_t i = 0; i < all.size(); ++i) {
      CEditorDlg dialog(m_pFrame, "エディット", *all[i]);
      player.Start([&] { dialog.CreateModeless(); });
      player.SaveScreen("gallery_player_" + std::to_string(i) + ".png");
      player.Start([&] { dialog.EndDialog(kOk); });
    }
  });
}
