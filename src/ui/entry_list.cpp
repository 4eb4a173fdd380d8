#include "ui/entry_list.h"

#include <algorithm>

namespace {
enum EButton { kAdd = 1, kRemove, kUp, kDown };
}

std::vector<CFormItem> EntryListItems(int nId, const char* pszLabel, const std::vector<CListColumn>& aColumns,
                                      int nRows) {
  const EFormItem kind = aColumns.empty() ? EFormItem::kList : EFormItem::kColumns;
  return {{.kind = kind, .nId = nId, .pszText = pszLabel, .nRows = nRows, .aColumns = aColumns},
          {EFormItem::kButton, nId + kAdd, "追加"},
          {EFormItem::kButton, nId + kRemove, "削除"},
          {EFormItem::kButton, nId + kUp, "↑"},
          {EFormItem::kButton, nId + kDown, "↓"}};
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
  std::vector<CFormItem> aItems = EntryListItems(m_nId, "", m_aColumns);
  aItems.push_back({EFormItem::kButton, kOk, "閉じる"});
  SetClientSize(m_form.Create(*this, aItems));
  m_entries.Attach(m_form, m_nId);
  return true;
}
