// Types with their counts, as editors show them: the aircraft and land forces of a record, and the choice of one of
// them.
#pragma once

#include <array>

#include "data/forces/air_list.h"
#include "data/forces/land_list.h"
#include "platform/text.h"
#include "ui/entry_list.h"

// One of many names, with one or two counts.
class CNamedCountDlg : public CDialog {
 public:
  CNamedCountDlg(CWnd* pParent, const char* pszCaption, std::vector<std::string> aNames,
                 std::vector<const char*> aCountLabels)
      : CDialog(pParent, pszCaption), m_aNames(std::move(aNames)), m_aCountLabels(std::move(aCountLabels)) {}

  int m_nSelected = 0;
  std::array<int, 2> m_aCounts{};

  void DoDataExchange(CDataExchange& dx) override;
  bool OnInitDialog() override;
  void OnOK() override;

 private:
  std::vector<std::string> m_aNames;
  std::vector<const char*> m_aCountLabels;
  CForm m_form;
};

// For CAirList and CLandList. Every change goes into the list at once.
template <class List>
class CTypeListDlg : public CEntryListDlg {
 public:
  CTypeListDlg(CWnd* pParent, List& list, bool bOnlyReady = false);

 private:
  int Edit(int i);

  List& m_list;
  bool m_bOnlyReady;
};
using CAirListEditDlg = CTypeListDlg<CAirList>;
using CLandListEditDlg = CTypeListDlg<CLandList>;

// The columns in which they are shown, and their rows.
std::vector<CListColumn> AirListColumns(bool bOnlyReady = false);
std::vector<CListColumn> LandListColumns();
template <class List>
std::vector<std::string> FormatEntries(const List& list) {
  std::vector<std::string> aTexts;
  for (const auto& entry : list)
    aTexts.push_back(Format("%s\t%d\t%d", entry.m_pType->m_strName, entry.m_nReady, entry.m_nUsed));
  return aTexts;
}
