// "陸戦兵器定数表エディット": what an establishment table asks for, a column for each of its stages.
#pragma once

#include "data/world/material.h"
#include "platform/controls/form.h"
#include "platform/dialog.h"

class CFixLand;

// What armies are supplied with, in the order of the editors.
inline constexpr std::pair<EMaterial, const char*> ArmySupplies[] = {
    {kAmmunition, "弾薬"}, {kLightOil, "軽油"}, {kHeavyOil, "重油"}, {kCement, "セメント"}};

class CFixLandEntryEditDlg : public CDialog {
 public:
  // Every change goes into the table at once.
  CFixLandEntryEditDlg(CWnd* pParent, CFixLand& table, bool bReadOnly);

  bool OnInitDialog() override;
  void DoDataExchange(CDataExchange& dx) override;
  void OnNotice(int nId, ENotice notice) override;
  bool OnCommand(int nCommand) override;
  void OnOK() override { EndDialog(kOk); }

 private:
  CFixLand& m_table;
  bool m_bReadOnly;
  CForm m_form;
};
