// "戦闘履歴設定": what the chronicle of the war records. The choice holds for this game and for those that begin later.
#pragma once

#include "ui/choice_dialog.h"

class CSinarioHeader;

class CHistorySettingsDlg : public CChoiceDialog {
 public:
  CHistorySettingsDlg(CWnd* pParent, CSinarioHeader& header);

  bool OnInitDialog() override;
  void OnOK() override;
  void OnCancel() override { OnOK(); }

 private:
  CSinarioHeader& m_header;
};
