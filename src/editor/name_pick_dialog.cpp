/*
 * Offers a list of names and finds one by its first letters. Each change in the search field moves
 * the selection in the list to the first name that begins with the text; OK or a double click
 * takes the selected line. PickName wraps the dialog and returns the index in the names as they
 * were passed in.
 */
#include "editor/name_pick_dialog.h"

#include <algorithm>

namespace {
enum { kList = kFirstControl, kBeginning };
}

bool CNamePickDlg::OnInitDialog() {
  SetClientSize(m_form.Create(*this, {{EFormItem::kEdit, kBeginning, "検索", 20},
                                      {.kind = EFormItem::kList, .nId = kList, .nColumns = 28, .nRows = 20},
                                      {EFormItem::kButton, kOk, "OK"},
                                      {EFormItem::kButton, kCancel, "ｷｬﾝｾﾙ"}}));
  CListBox& list = m_form.List(kList);
  for (const std::string& strName : m_aNames) list.AddString(strName);
  list.SetCurSel(m_nPicked);
  return true;
}

void CNamePickDlg::OnNotice(int nId, ENotice notice) {
  if (nId == kList && notice == ENotice::kDoubleClicked) return OnOK();
  if (nId != kBeginning || notice != ENotice::kChanged) return;
  const std::string& strBeginning = m_form.Edit(kBeginning).GetText();
  // The first match in list order wins, and the comparison is exact. An emptied field matches the
  // first name; no match clears the selection.
  const auto it = std::find_if(m_aNames.begin(), m_aNames.end(),
                               [&](const std::string& strName) { return strName.starts_with(strBeginning); });
  m_form.List(kList).SetCurSel(it == m_aNames.end() ? -1 : static_cast<int>(it - m_aNames.begin()));
}

void CNamePickDlg::OnOK() {
  m_nPicked = m_form.List(kList).GetCurSel();
  EndDialog(kOk);
}

int PickName(CWnd* pParent, const std::string& strCaption, std::vector<std::string> aNames, int nPicked) {
  CNamePickDlg dialog(pParent, strCaption, std::move(aNames), nPicked);
  return dialog.DoModal() == kOk ? dialog.m_nPicked : -1;
}
