/*
 * Shows the rules of a game as choices in two dialogs, the second opened from the first, and
 * writes them back to the same settings object. Tables of groups and rows describe the settings;
 * ForEachRow walks them in one fixed order, which ties each choice on the screen to its setting.
 * ReadChoices takes settings to the controls and WriteChoices brings them back, so whatever
 * changes or saves the settings in between has to call them in the right order.
 */
#include "new_game/sinario_settings_dialogs.h"

#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/work/turn_work.h"
#include "new_game/sinario_settings_file.h"
#include "ui/question.h"

namespace {
enum { kBattleSettingsButton = kFirstControl, kSaveButton, kLoadButton };
constexpr const char* kSaveText = "設定を保存";

std::vector<CChoiceGroup> ToChoiceGroups(const std::vector<CSettingGroup>& aGroups) {
  std::vector<CChoiceGroup> aChoiceGroups;
  for (const CSettingGroup& group : aGroups) {
    CChoiceGroup& choices = aChoiceGroups.emplace_back(CChoiceGroup{group.pszTitle, {}, {}, group.bNewColumn});
    for (const CSettingRow& row : group.aRows) {
      choices.aRows.push_back({row.pszLabel, row.aChoices, row.nSides});
      // One row with two sides is enough to give the whole group its headings.
      if (row.nSides == 2) choices.aHeadings = {"日本軍", "連合軍"};
    }
  }
  return aChoiceGroups;
}

// Calls it with each row, the place of its first choice, and the setting kept there.
template <class Action>
void ForEachRow(const std::vector<CSettingGroup>& aGroups, Action action) {
  // Choices are numbered through all groups, one for each side of a row. A row with one side
  // followed by one with two takes places 0, then 1 and 2; the last two belong to row.setting and
  // row.setting + 1. This must match the order in which ToChoiceGroups hands over the rows.
  int i = 0;
  for (const CSettingGroup& group : aGroups)
    for (const CSettingRow& row : group.aRows)
      for (int nSide = 0; nSide < row.nSides; ++nSide) action(row, i++, row.setting + nSide);
}

}  // namespace

// ---- both

CSettingsDlg::CSettingsDlg(CWnd* pParent, const char* pszCaption, const std::vector<CSettingGroup>& aGroups,
                           CSinarioSettings& settings, std::vector<CChoiceButton> aButtons)
    : CChoiceDialog(pParent, pszCaption, ToChoiceGroups(aGroups), std::move(aButtons)),
      m_aSettingGroups(aGroups),
      m_settings(settings) {}

bool CSettingsDlg::OnInitDialog() {
  const bool bFocusFree = CChoiceDialog::OnInitDialog();
  // After the base class has set up the dialog, since this updates its controls.
  ReadChoices();
  return bFocusFree;
}

void CSettingsDlg::ReadChoices() {
  ForEachRow(m_aSettingGroups, [this](const CSettingRow& row, int i, int nSetting) {
    m_aChoices[i] = row.ToChoice(m_settings.m_aSettings[nSetting]);
  });
  UpdateData(false);
}

void CSettingsDlg::WriteChoices() {
  // Brings the controls' state into m_aChoices first; without it the loop would store old choices.
  UpdateData(true);
  ForEachRow(m_aSettingGroups, [this](const CSettingRow& row, int i, int nSetting) {
    // A negative choice stands for no setting, so the setting keeps its value.
    if (m_aChoices[i] >= 0) m_settings.m_aSettings[nSetting] = row.FromChoice(m_aChoices[i]);
  });
}

void CSettingsDlg::DisableSetting(ESetting setting) {
  ForEachRow(m_aSettingGroups, [&](const CSettingRow& row, int i, int) {
    // Runs once for each side, so both halves of a two-sided row are disabled.
    if (row.setting == setting) DisableRow(i);
  });
}

// ---- 戦闘解決設定

CBattleSettingDlg::CBattleSettingDlg(CWnd* pParent, CSinarioSettings& settings)
    : CSettingsDlg(pParent, "戦闘解決設定", kBattleSettings, settings) {}

void CBattleSettingDlg::OnOK() {
  WriteChoices();
  EndDialog(kOk);
}

// ---- シナリオ設定

CSinarioSettingDlg::CSinarioSettingDlg(CWnd* pParent, CKavrelDoc& doc, bool bStart)
    : CSettingsDlg(
          pParent, "シナリオ設定", kSinarioSettings, doc.GetSinarioHeader(),
          {{kSaveButton, kSaveText}, {kLoadButton, "設定を呼び出す"}, {kBattleSettingsButton, "戦闘解決設定"}}),
      m_doc(doc),
      m_bStart(bStart) {}

bool CSinarioSettingDlg::OnInitDialog() {
  // Before the base class reads the settings, so that the dialog opens with the forced values.
  ApplyFixedSettings();
  const bool bFocusFree = CSettingsDlg::OnInitDialog();
  for (const CSettingGroup& group : kSinarioSettings)
    for (const CSettingRow& row : group.aRows)
      if (row.bOnlyBeforeStart && !m_bStart) DisableSetting(row.setting);
  if (!m_doc.GetSinarioHeader().HasSmallNavies()) DisableSetting(kSetSmallNationNavy);
  if (m_doc.Work().m_pTurn->m_bEnginesForced) DisableSetting(kSetAllEnginesDeveloped);
  // Loading is possible only before the start, and only if there is a file.
  GetChild(kLoadButton)->EnableWindow(m_bStart && HasSettingsFile());
  return bFocusFree;
}

void CSinarioSettingDlg::ApplyFixedSettings() {
  if (m_doc.Work().m_pTurn->m_bEnginesForced) m_settings.m_aSettings[kSetAllEnginesDeveloped] = 1;
  // Only at the start: in a running game the row is disabled as well, but its setting isn't
  // touched.
  if (m_bStart && !m_doc.GetSinarioHeader().HasSmallNavies()) m_settings.m_aSettings[kSetSmallNationNavy] = 0;
}

void CSinarioSettingDlg::OnOK() {
  WriteChoices();
  EndDialog(kOk);
}

bool CSinarioSettingDlg::OnCommand(int nCommand) {
  switch (nCommand) {
    case kBattleSettingsButton:
      // Works on the same settings object, so its choices are already in there when this dialog
      // saves.
      CBattleSettingDlg(this, m_settings).DoModal();
      return true;
    case kSaveButton:
      return Save(), true;
    case kLoadButton:
      return Load(), true;
    default:
      return false;
  }
}

void CSinarioSettingDlg::Save() {
  // The file is written from the settings, not from the controls, so the choices must get there
  // first.
  WriteChoices();
  if (!SaveSettingsFile(m_settings)) return Tell("シナリオ設定を保存できませんでした。");
  // There is a file now, so it can be loaded, though still only before the start.
  GetChild(kLoadButton)->EnableWindow(m_bStart);
  GetChild(kSaveButton)->SetCaption("保存しました");  // until something is changed
}

void CSinarioSettingDlg::OnNotice(int, ENotice notice) {
  if (notice == ENotice::kClicked) GetChild(kSaveButton)->SetCaption(kSaveText);
}

void CSinarioSettingDlg::Load() {
  WriteChoices();  // what the file lacks stays as it is chosen
  const bool bWhole = LoadSettingsFile(m_settings);
  // The file may hold other values for the fixed settings; they are forced again before the
  // choices are shown.
  ApplyFixedSettings();
  ReadChoices();
  // Comes last, so the dialog already shows the settings as they now are, even after a failure.
  if (!bWhole) Tell("シナリオ設定を読み込めませんでした。");
}
