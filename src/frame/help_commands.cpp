// Settings, documents and what the program tells of itself.
#include "app/documents.h"
#include "app/options_dialog.h"
#include "doc/kavrel_doc.h"
#include "doc/save_slots.h"
#include "doc/work/turn_work.h"
#include "frame/commands.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "new_game/sinario_settings_dialogs.h"
#include "ui/question.h"
#include "ui/record_list.h"
#include "ui/settings.h"

namespace {

// One dialog serves two commands; the flag is handed on to it unchanged.
template <bool kAsAtStart>
void ChangeSettings(CMainFrame& frame) {
  CSinarioSettingDlg(&frame, ActiveDoc(), kAsAtStart).DoModal();
}

void ClearNames(CMainFrame&) {
  for (CStringArrayPlus& names : ActiveDoc().m_NameInputs) names.clear();
  Tell("名称入力文字列初期化完了！");
}

void ChangeOptions(CMainFrame& frame) {
  // The dialog may change GBLAUTOSAVE, so the old value is needed to see a change. Going from 0 to
  // 1 saves at once, but only with an active game; going from 1 to 0 deletes what was saved.
  const int nSavedBefore = GBLAUTOSAVE;
  COptionsDlg(&frame).DoModal();
  if (nSavedBefore && !GBLAUTOSAVE) DeleteTempSaves();
  if (!nSavedBefore && GBLAUTOSAVE && ActiveDoc().Work().m_pTurn->m_bGameActive) SaveTemporary(ActiveDoc());
}

void ForgetPlaces(CMainFrame&) {
  ForgetWindowPlaces();
  // Record lists are reset separately, as a second step beside the window places, before the
  // message says that the places are forgotten.
  ResetRecordLists();
  Tell("ウィンドウ位置の保持を解除しました。\n次に開くときは、初めの位置に表示されます。");
}

void ShowAbout(CMainFrame&) {
  Ask({.strText = "Marovia３ Version 1.45", .strTitle = "Marovia３のﾊﾞｰｼﾞｮﾝ情報", .strPicture = "icon128.bmp"});
}

// The table stores functions that take only the frame, so the document to open has to be part of
// the function itself.
template <EOutsideDocument kDocument>
void Read(CMainFrame&) {
  OpenOutsideDocument(kDocument);
}
// Without an address in the settings the command can't be given.
bool HasHomePage(CMainFrame&) { return !HOMEPAGE.empty(); }

constexpr CFrameCommand kCommands[] = {
    {kCmdSinarioSettings, ChangeSettings<false>},
    {kCmdInitialSettings, ChangeSettings<true>},
    {kCmdClearNames, ClearNames},
    {kCmdAbout, ShowAbout, IsIdle},
    {kCmdOptions, ChangeOptions, IsIdle},
    {kCmdForgetPlaces, ForgetPlaces},
    {kCmdHomePage, Read<kHomePage>, HasHomePage},
    {kCmdAdvice, Read<kAdvice>},
    {kCmdManual, Read<kManual>},
    {kCmdWeaponBook, Read<kWeaponBook>},
    {kCmdPrintedMap, Read<kPrintedMap>},
};

}  // namespace

constinit const std::span<const CFrameCommand> HelpCommands = kCommands;
