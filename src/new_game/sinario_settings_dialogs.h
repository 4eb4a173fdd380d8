// "シナリオ設定" and, from there, "戦闘解決設定": the rules of a game, chosen before it begins. Some can be changed
// later.
#pragma once

#include "new_game/sinario_settings_table.h"
#include "ui/choice_dialog.h"

class CKavrelDoc;

// What both have in common: the choices are taken from the header when the dialog opens, and go back when it closes.
class CSettingsDlg : public CChoiceDialog {
 public:
  CSettingsDlg(CWnd* pParent, const char* pszCaption, const std::vector<CSettingGroup>& aGroups,
               CSinarioSettings& settings, std::vector<CChoiceButton> aButtons = {});

  bool OnInitDialog() override;

 protected:
  void ReadChoices();   // from the settings
  void WriteChoices();  // to them
  void DisableSetting(ESetting setting);

  const std::vector<CSettingGroup>& m_aSettingGroups;
  CSinarioSettings& m_settings;
};

class CBattleSettingDlg : public CSettingsDlg {
 public:
  CBattleSettingDlg(CWnd* pParent, CSinarioSettings& settings);

  void OnOK() override;
};

class CSinarioSettingDlg : public CSettingsDlg {
 public:
  // At the start of a game everything can be chosen, later only what play can cope with.
  CSinarioSettingDlg(CWnd* pParent, CKavrelDoc& doc, bool bStart);

  bool OnInitDialog() override;
  void OnOK() override;
  void OnCancel() override { OnOK(); }  // there is nothing to take back
  bool OnCommand(int nCommand) override;
  void OnNotice(int nId, ENotice notice) override;

 private:
  void ApplyFixedSettings();
  void Save();
  void Load();

  CKavrelDoc& m_doc;
  const bool m_bStart;
};
