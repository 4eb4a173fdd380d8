/*
 * Lets the player switch the settings of the table kGroups on and off. MakeGroups builds the rows
 * from that table and ForSettings walks it in the same order, so a row's number always leads to
 * the same setting. In the dialog 0 is on and 1 is off, the reverse of the settings, so both
 * loading and storing invert. Each click stores all rows.
 */
#include "app/options_dialog.h"

#include <utility>

#include "platform/sound.h"
#include "ui/settings.h"

namespace {
struct COption {
  int* pSetting;
  const char* pszLabel;
};
struct COptionGroup {
  const char* pszTitle;
  std::vector<COption> aOptions;
};

// A new line here is enough for a setting to be shown, loaded and stored. The pointers lead to the
// global settings themselves.
const std::vector<COptionGroup> kGroups{
    {"メッセージ",
     {{&GBLSEABATTLEAUTOMESSAGE, "海戦メッセージの自動更新"},
      {&GBLSSBATTLEAUTOMESSAGE, "潜水艦戦メッセージの自動更新"},
      {&GBLLANDBATTLEAUTOMESSAGE, "陸戦メッセージの自動更新"},
      {&GBLSHIPCANNONAUTOMESSAGE, "艦砲射撃メッセージの自動更新"},
      {&GBLBASEBOMBINGAUTOMESSAGE, "根拠地爆撃メッセージの自動更新"},
      {&GBLFORCEBOMBINGAUTOMESSAGE, "艦隊爆撃メッセージの自動更新"}}},
    {"音", {{&WAVE, "効果音"}, {&MIDI, "ＢＧＭ"}}},
    {"ｱﾆﾒｰｼｮﾝ",
     {{&GBLSEABATTLEANIMATION, "海戦ｱﾆﾒｰｼｮﾝの表示"},
      {&GBLSSBATTLEANIMATION, "潜水艦戦ｱﾆﾒｰｼｮﾝの表示"},
      {&GBLLANDBATTLEANIMATION, "陸戦ｱﾆﾒｰｼｮﾝの表示"},
      {&GBLSHIPCANNONANIMATION, "艦砲射撃ｱﾆﾒｰｼｮﾝの表示"},
      {&GBLBASEBOMBINGANIMATION, "根拠地爆撃ｱﾆﾒｰｼｮﾝの表示"},
      {&GBLDOGFIGHTANIMATION, "空戦ｱﾆﾒｰｼｮﾝの表示"},
      {&GBLSHIPDAMAGEANIMATION, "個艦損害判定ｱﾆﾒｰｼｮﾝの表示"}}},
    {"その他",
     {{&GBLDOGFIGHTFULLRESULT, "空戦結果一括表示"},
      {&GBLAUTOSAVE, "作戦フェイズでの自動セーブ"},
      {&GBLFORCEMOVEHIGHSPEED, "艦隊・航空機移動表示高速モード"}}},
};
constexpr size_t kSecondColumn = 2;

std::vector<CChoiceGroup> MakeGroups() {
  std::vector<CChoiceGroup> aGroups;
  for (const COptionGroup& group : kGroups) {
    CChoiceGroup& made = aGroups.emplace_back();
    made.pszTitle = group.pszTitle;
    // The size already includes the group just added, so the third group, at index 2, begins the
    // new column.
    made.bNewColumn = aGroups.size() == kSecondColumn + 1;
    for (const COption& option : group.aOptions) made.aRows.push_back({option.pszLabel, {"ＯＮ", "ＯＦＦ"}});
  }
  return aGroups;
}

// Calls it with each setting and the number of its row.
template <class F>
void ForSettings(F handle) {
  // Numbered on across the groups: the six messages are rows 0 to 5, WAVE is 6 and MIDI is 7.
  int nRow = 0;
  for (const COptionGroup& group : kGroups)
    for (const COption& option : group.aOptions) handle(*option.pSetting, nRow++);
}
}  // namespace

COptionsDlg::COptionsDlg(CWnd* pParent) : CChoiceDialog(pParent, "環境設定", MakeGroups()) {}

bool COptionsDlg::OnInitDialog() {
  m_aChoices.clear();
  ForSettings([&](int nSetting, int) { m_aChoices.push_back(!nSetting); });
  CChoiceDialog::OnInitDialog();
  if (IsSoundAvailable()) return false;
  ForSettings([&](const int& nSetting, int nRow) {
    // Known by its address, as other settings can have the same value. That is why the number must
    // come in by reference.
    if (&nSetting != &MIDI) return;
    m_aChoices[nRow] = 1;  // off
    DisableRow(nRow);
  });
  // The choice was changed after the base class had set up the dialog, so it has to be brought to
  // the screen again.
  UpdateData(false);
  return false;
}

void COptionsDlg::Store() {
  UpdateData(true);
  ForSettings([&](int& nSetting, int nRow) { nSetting = m_aChoices[nRow] == 0; });
}

// Music is heard, or not, at once.
bool COptionsDlg::OnCommand(int nCommand) {
  if (nCommand == kOk || nCommand == kCancel) return false;
  // Compared with the value after storing, so that a click on another row doesn't start the music
  // anew.
  const int nBefore = MIDI;
  Store();
  if (MIDI != nBefore) MIDI ? PlayMidi() : StopMidi();
  return true;
}

void COptionsDlg::OnOK() {
  Store();
  EndDialog(kOk);
}

void COptionsDlg::OnCancel() {
  Store();
  EndDialog(kCancel);
}
