// Aircraft as the editors show them: the list of a record's aircraft, and the choice of one type with its counts.
#pragma once

#include "data/forces/air_list.h"
#include "ui/entry_list.h"

class CAirTypePickDlg : public CDialog {
 public:
  explicit CAirTypePickDlg(CWnd* pParent) : CDialog(pParent, "航空機") {}

  const CAir* m_pPreset = nullptr;
  bool m_bNoSecondCount = false;
  int m_nSelected = -1;
  int m_nFirst = 0;   // 未飛行
  int m_nSecond = 0;  // 移動済

  void DoDataExchange(CDataExchange& dx) override;
  bool OnInitDialog() override;
  void OnOK() override;

 private:
  CForm m_form;
};

class CAirListEditDlg : public CEntryListDlg {
 public:
  // Every change goes into the list at once.
  CAirListEditDlg(CWnd* pParent, CAirList& list, bool bNoSecondCount = false);

 private:
  int Edit(int i);

  CAirList& m_list;
  bool m_bNoSecondCount;
};

// The columns in which lists of aircraft are shown, and their rows.
std::vector<CListColumn> AirListColumns(bool bNoSecondCount = false);
std::vector<std::string> FormatAirEntries(const CAirList& list);
