// Editing by chance leaves no scenario that can't be saved, loaded and played.
//
//   EDITOR_SEED=7 EDITOR_INPUTS=20000 build/test/test_editor --gtest_filter=RandomEditing*
#include "editor/editor_session.h"
#include "fixtures/read_number.h"
#include "machine/machine_player.h"
#include "new_game/open_game.h"
#include "platform/random.h"

namespace {

class RandomEditing : public EditorSession {
 protected:
  // One change with any control of the window. What opens dialogs is pressed, too, and they are left again.
  void Change(CPlayer& player) {
    // Only visible and enabled controls are gathered, which are those a user could reach at this
    // moment.
    std::vector<CWnd*> aControls;
    const auto collect = [&](CWnd& parent) {
      for (CWnd* p : parent.GetChildren())
        if (p->IsVisible() && p->IsEnabled()) aControls.push_back(p);
    };
    CWnd& window = player.GetWindow();
    // In a frame the controls are children of the active view, in a dialog they are children of
    // the window itself.
    if (const auto* pFrame = dynamic_cast<CFrameWnd*>(&window))
      collect(*const_cast<CFrameWnd*>(pFrame)->GetActiveView());
    else
      collect(window);
    // A window without usable controls could hold the run up, so it is left with Escape.
    if (aControls.empty()) return player.Key(kKeyEscape);
    CWnd* const pControl = aControls[Random(static_cast<int>(aControls.size()))];
    if (auto* pEdit = dynamic_cast<CEdit*>(pControl)) {
      player.Start([=] {
        pEdit->SetFocus();
        pEdit->SelectAll();
      });
      // Covers zero, a negative number, ordinary ones, one far too large, text that is no number,
      // and nothing at all.
      constexpr const char* kTexts[] = {"0", "-1", "7", "100", "99999999", "新", ""};
      player.Type(kTexts[Random(static_cast<int>(std::size(kTexts)))]);
    } else if (auto* pCombo = dynamic_cast<CComboBox*>(pControl)) {
      // There is nothing to choose, and Random needs at least one possibility.
      if (pCombo->GetCount() == 0) return;
      player.Start([=] {
        pCombo->SetCurSel(Random(pCombo->GetCount()));
        pCombo->Notify(ENotice::kSelected);
      });
    } else if (auto* pList = dynamic_cast<CListBox*>(pControl)) {
      player.Start([=] { pList->SetCurSel(pList->GetCount() ? Random(pList->GetCount()) : -1); });
    } else if (auto* pButton = dynamic_cast<CButton*>(pControl)) {
      player.Start([=] { pButton->Click(); });
    }
  }
};

}  // namespace

TEST_F(RandomEditing, LeavesAScenarioThatIsPlayed) {
  // Both numbers can be set from outside and are named in every failure, so a failing run can be
  // repeated exactly.
  const int nSeed = ReadNumber("EDITOR_SEED", 3), nInputs = ReadNumber("EDITOR_INPUTS", 600);
  SCOPED_TRACE(Format("EDITOR_SEED=%d EDITOR_INPUTS=%d", nSeed, nInputs));
  SeedRandom(nSeed);
  // A question with one answer gets 1, one with a second answer gets 1 or 2 by chance.
  SetAnswerer([](const CQuestion& question) { return question.strSecond.empty() ? 1 : 1 + Random(2); });
  const std::vector<CMenuItem> aEditors = MakeEditorMenu().aItems;
  CBytes stored;
  m_desktop.Play([&](CPlayer& player) {
    for (int i = 0; i < nInputs; ++i) {
      // Every 25 inputs another editor is opened, which makes 24 with the default of 600. Open
      // dialogs are left first, as the frame beneath them can be destroyed only then. The main
      // frame itself is spared.
      if (i % 25 == 0) {
        while (!dynamic_cast<CFrameWnd*>(&player.GetWindow())) player.Key(kKeyEscape);
        if (CWnd* const pLast = &player.GetWindow(); pLast != m_pFrame) player.Start([=] { pLast->DestroyWindow(); });
        const CMenuItem& item = aEditors[Random(static_cast<int>(aEditors.size()))];
        CRecordEditView& editor = Open(player, item.strText);
        player.Start([&] { editor.Show(Random(100)); });
      }
      Change(player);
    }
    while (!dynamic_cast<CFrameWnd*>(&player.GetWindow())) player.Key(kKeyEscape);
    stored = StoreGame(m_doc);
  });

  // A fresh document is filled from the stored bytes, so the game is played with what saving has
  // kept and not with leftovers in memory.
  CKavrelDoc doc;
  CTurnRunner runner(doc);
  ASSERT_TRUE(LoadGame(doc, stored));
  CMachinePlayer machine(doc, runner);
  BeginNewGame(doc);
  for (int i = 0; i < 3; ++i) {
    EXPECT_TRUE(machine.PlayTurn()) << "the game is over";
    // Storing after each turn shows that the game can still be saved while it is being played. The
    // bytes themselves aren't needed.
    StoreGame(doc);
  }
}
