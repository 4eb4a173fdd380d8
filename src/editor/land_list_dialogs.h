// Land forces as the editors show them: the list of a record's units, and the choice of one type with its counts.
#pragma once

#include "ui/entry_list.h"

class CLand;
class CLandList;

class CLandEntryDlg : public CDialog {
 public:
  explicit CLandEntryDlg(CWnd* pParent) : CDialog(pParent, "陸上兵力") {}

  const CLand* m_pPreset = nullptr;
  bool m_bNoCounts = false;
  bool m_bNoSecondCount = false;
  bool m_bBlocks = false;  // offers the eight standard roles, then the weapon lines, instead of the types
  int m_nSelected = -1;
  int m_nFirst = 0;   // 未行動
  int m_nSecond = 0;  // 行動済

  void DoDataExchange(CDataExchange& dx) override;
  bool OnInitDialog() override;
  void OnOK() override;

 private:
  CForm m_form;
};

class CLandListEditDlg : public CEntryListDlg {
 public:
  // Every change goes into the list at once.
  CLandListEditDlg(CWnd* pParent, CLandList& list, bool bNoSecondCount = false);

 private:
  int Edit(int i);

  CLandList& m_list;
  bool m_bNoSecondCount;
};

// The columns in which lists of land forces are shown, and their rows.
const std::vector<CListColumn>& LandListColumns();
std::string FormatLandEntry(const CLandList& list, int i);
std::vector<std::string> FormatLandEntries(const CLandList& list);
