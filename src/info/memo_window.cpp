// "メモ帳": the player's notes, kept with the game.
#include "doc/campaign.h"
#include "doc/kavrel_doc.h"
#include "doc/work/turn_work.h"
#include "frame/commands.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "platform/check_flags.h"
#include "platform/control_views.h"
#include "platform/desktop.h"
#include "ui/info_frame.h"
#include "ui/settings.h"

namespace {

class CMemoEdit : public CEdit {
 public:
  bool OnContextMenu(CPoint screen) override {
    if (!CheckFlags[CF_RIGHT_CLICK] || !Desktop().IsKeyDown(kKeyControl)) return CEdit::OnContextMenu(screen);
    GetTopWindow()->PostClose();
    return true;
  }
};

class CMemoView : public CEditView<CMemoEdit> {
 public:
  void OnInitialUpdate() override { m_control.ShowText(ActiveDoc().Campaign().m_strMemo); }
  void OnNotice(int, ENotice notice) override {
    if (notice == ENotice::kChanged) ActiveDoc().Campaign().m_strMemo = m_control.GetText();
  }
  bool OnKeyDown(const CKeyPress& key) override {
    if (key.nKey != kKeyEscape) return false;
    GetTopWindow()->PostClose();
    return true;
  }
};

void ShowMemo(CMainFrame& frame) {
  static CInfoWindow<CMemoView> window("メモ帳", MEMOFRAME);
  if (MEMOFRAME.IsEmpty()) MEMOFRAME = frame.GetWindowRect();
  window.Open(frame, &ActiveDoc());
}

bool HasGame(CMainFrame&) { return ActiveDoc().Work().m_pTurn->m_bGameActive; }

constexpr CFrameCommand kCommands[] = {{kCmdMemo, ShowMemo, HasGame}};

}  // namespace

constinit const std::span<const CFrameCommand> MemoCommands = kCommands;
