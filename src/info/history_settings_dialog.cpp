/*
 * Shows the header's recording settings as six rows of choices and stores the result when the
 * dialog closes. The path runs from the header into m_aChoices, from there into the global
 * settings, and then through TakeOverHistorySettings to the header again.
 */
#include "info/history_settings_dialog.h"

#include <algorithm>

#include "data/world/sinario_header.h"
#include "doc/phase_news.h"
#include "ui/settings.h"

namespace {
const std::vector<const char*> kRecorded{"記録する", "記録しない"};
const std::vector<const char*> kShips{"全て記録", "大型艦のみ", "記録しない"};
// A row's place here is its index in m_aChoices, so reordering rows means changing both methods
// below.
const std::vector<CChoiceGroup> kRows{{"記録する内容",
                                       {{"戦闘履歴の記録", kRecorded},
                                        {"陸戦の記録", {"全て記録", "500ﾕﾆｯﾄ以上", "1000ﾕﾆｯﾄ以上"}},
                                        {"爆撃戦の記録", {"50機以上", "100機以上", "200機以上"}},
                                        {"艦船の沈没", kShips},
                                        {"艦船の竣工", kShips},
                                        {"生産・動員の記録", kRecorded}}}};
}  // namespace

CHistorySettingsDlg::CHistorySettingsDlg(CWnd* pParent, CSinarioHeader& header)
    : CChoiceDialog(pParent, "戦闘履歴設定", kRows), m_header(header) {}

bool CHistorySettingsDlg::OnInitDialog() {
  // Choice 0 is "記録する", so the two flags are inverted: a flag of true selects 0.
  m_aChoices = {!m_header.m_bHistoryRecording, m_header.m_nLandBattleRecord, m_header.m_nBombingRecord,
                m_header.m_nSinkingRecord,     m_header.m_nCommissionRecord, !m_header.m_bProductionHistory};
  return CChoiceDialog::OnInitDialog();
}

void CHistorySettingsDlg::OnOK() {
  // Fetches the choices from the controls first; OnCancel comes here too, so closing the dialog
  // always stores them.
  UpdateData(true);
  for (int& nChoice : m_aChoices) nChoice = std::max(nChoice, 0);  // a damaged header had none
  GBLHISTORYRECORD = !m_aChoices[0];
  GILANDBATTLERECORDLEVEL = m_aChoices[1];
  GIBOMBINGRECORDLEVEL = m_aChoices[2];
  GISHIPDEADRECORDLEVEL = m_aChoices[3];
  GISHIPBUILDRECORDLEVEL = m_aChoices[4];
  GBLPRODUCTRECORD = !m_aChoices[5];
  TakeOverHistorySettings(m_header);
  EndDialog(kOk);
}
