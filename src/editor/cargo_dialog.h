// "搭載物資エディット": what lies in a ship's hold.
#pragma once

#include "data/world/carry.h"
#include "ui/entry_list.h"

class CCargoEditDlg : public CEntryListDlg {
 public:
  // Every change goes into the list at once.
  CCargoEditDlg(CWnd* pParent, CCarryList& list);

 private:
  int Edit(int i);

  CCarryList& m_list;
};

std::vector<CListColumn> CargoColumns(const char* pszNames);
std::vector<std::string> FormatCargo(const CCarryList& list);
