// "メモ帳": the player's notes, kept with the game.
#include "doc/campaign.h"
#include "doc/kavrel_doc.h"
#include "doc/work/turn_work.h"
#include "frame/commands.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "platform/check_flags.h"
#include "platform/controls/edit.h"
#include "platform/desktop.h"
#include "platform/view.h"
#include "ui/info_frame.h"
#include "ui/settings.h"

namespace {

class CMemoEdit : public CEdit {
 public:
  // Only with the CF_RIGHT_CLICK option on and Ctrl held does a right click close the window;
  // otherwise the edit keeps its usual context menu.
  bool OnContextMenu(CPoint screen) override {
    if (!CheckFlags[CF_RIGHT_CLICK] || !Desktop().IsKeyDown(kKeyControl)) return CEdit::OnContextMenu(screen);
    GetTopWindow()->PostClose();
    return true;
  }
};

class CMemoView : public CView, public CInfoView {
 public:
  // CView is listed first among the bases, so the window part is already constructed when
  // CInfoView receives the reference to it.
  CMemoView() : CInfoView(static_cast<CWnd&>(*this)) {}

  void OnCreate() override {
    CEditKind kind;
    kind.bMultiline = true;
    kind.frame = CWndStyle::kNone;
    m_edit.Create(*this, kEdit, GetClientRect(), kind);
  }
  void OnSize() override { m_edit.MoveWindow(GetClientRect()); }
  void OnSetFocus() override { m_edit.SetFocus(); }
  void OnInitialUpdate() override { RefreshAll(); }
  void RefreshAll() override {
    const std::string& strMemo = ActiveDoc().Campaign().m_strMemo;
    // Typing has already stored the text through OnNotice, so a refresh that follows finds both
    // equal and leaves the edit alone; only text changed elsewhere, as by another game, is shown
    // anew.
    if (m_edit.GetText() != strMemo) m_edit.ShowText(strMemo);
  }
  bool ShowsRecords() const override { return false; }
  void OnStep(CStep& step) override {
    if (!TakeRefreshStep(step)) CView::OnStep(step);
  }
  void OnNotice(int, ENotice notice) override {
    // Each change goes straight into the campaign; nothing is left to save when the window closes.
    if (notice == ENotice::kChanged) ActiveDoc().Campaign().m_strMemo = m_edit.GetText();
  }
  bool OnKeyDown(const CKeyPress& key) override {
    if (key.nKey != kKeyEscape) return false;
    GetTopWindow()->PostClose();
    return true;
  }

 private:
  static constexpr int kEdit = 1;

  CMemoEdit m_edit;
};

void ShowMemo(CMainFrame& frame) {
  static CInfoWindow<CMemoView> window("メモ帳", MEMOFRAME);
  // An empty frame means that no position is stored yet: the window then takes the rectangle of
  // the main frame.
  if (MEMOFRAME.IsEmpty()) MEMOFRAME = frame.GetWindowRect();
  window.Open(frame);
}

// The notes belong to the campaign, so the command depends on a game being active.
bool HasGame(CMainFrame&) { return ActiveDoc().Work().m_pTurn->m_bGameActive; }

constexpr CFrameCommand kCommands[] = {{kCmdMemo, ShowMemo, HasGame}};

}  // namespace

constinit const std::span<const CFrameCommand> MemoCommands = kCommands;
