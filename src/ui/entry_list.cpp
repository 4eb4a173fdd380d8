/*
 * Keeps a list box in step with entries that belong to the caller, who gives access to them
 * through callbacks. Button commands and double clicks change the caller's data first; then Refill
 * reads the texts anew and selects the row concerned. getCount and getText must be set before
 * Attach, which fills the list at once.
 */
#include "ui/entry_list.h"

#include <algorithm>

#include "ui/question.h"

namespace {
// Added to the list's id: a list with id 100 has its buttons at 101 to 104, so these must stay
// free in the form.
enum EButton { kAdd = 1, kRemove, kUp, kDown };
}

std::vector<CFormItem> EntryListItems(int nId, const char* pszLabel, const std::vector<CListColumn>& aColumns,
                                      int nRows) {
  const EFormItem kind = aColumns.empty() ? EFormItem::kList : EFormItem::kColumns;
  return {{.kind = kind, .nId = nId, .pszText = pszLabel, .nColumns = 24, .nRows = nRows, .aColumns = aColumns},
          {EFormItem::kButton, nId + kAdd, "追加"},
          {EFormItem::kButton, nId + kRemove, "削除"},
          {EFormItem::kButton, nId + kUp, "↑", 4},
          {EFormItem::kButton, nId + kDown, "↓", 4}};
}

void CEntryList::Attach(CForm& form, int nId) {
  m_pForm = &form;
  m_nId = nId;
  Refill();
}

void CEntryList::Refill(int nSelected) {
  CListBox& list = GetList();
  list.ResetContent();
  for (int i = 0; i < getCount(); ++i) list.AddString(getText(i));
  list.SetCurSel(nSelected);
}

void CEntryList::Edit(int i) {
  const int nRow = edit(i);
  if (nRow >= 0) Refill(nRow);
}

bool CEntryList::OnCommand(int nCommand) {
  const int nButton = nCommand - m_nId;
  if (nButton < kAdd || nButton > kDown) return false;
  const int i = GetList().GetCurSel();
  const int nOther = nButton == kUp ? i - 1 : i + 1;
  if (nButton == kAdd) {
    Edit(-1);
  } else if (i >= 0 && nButton == kRemove) {
    remove(i);
    // The next entry takes the selection, or else the new last one: removing row 2 of 3 selects
    // row 1. An emptied list gives -1, no selection.
    Refill(std::min(i, getCount() - 1));
  } else if (i >= 0 && nOther >= 0 && nOther < getCount()) {
    swap(i, nOther);
    Refill(nOther);
  }
  return true;
}

void CEntryList::OnNotice(int nId, ENotice notice) {
  if (nId == m_nId && notice == ENotice::kDoubleClicked) Edit(GetList().GetCurSel());
}

bool CEntryListDlg::OnInitDialog() {
  std::vector<CFormItem> aItems = EntryListItems(kFirstControl, "", m_aColumns);
  aItems.push_back({EFormItem::kButton, kOk, m_bCopy ? "OK" : "閉じる"});
  if (m_bCopy) aItems.push_back({EFormItem::kButton, kCancel, "ｷｬﾝｾﾙ"});
  SetClientSize(m_form.Create(*this, aItems));
  m_entries.Attach(m_form, kFirstControl);
  m_aBefore = GetTexts();
  return true;
}

std::vector<std::string> CEntryListDlg::GetTexts() const {
  std::vector<std::string> aTexts;
  for (int i = 0; i < m_entries.getCount(); ++i) aTexts.push_back(m_entries.getText(i));
  return aTexts;
}

void CEntryListDlg::OnCancel() {
  // Without m_bCopy it closes at once. The shown texts are compared, so an entry moved down and up
  // again counts as no change.
  if (!m_bCopy || GetTexts() == m_aBefore || AskYesNo("変更を取り消します。よろしいですか？", 2) == 1)
    EndDialog(kCancel);
}
