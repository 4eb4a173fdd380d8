/*
 * Couples a separate bar to a list in both directions: Sync copies the list's count and top row
 * into the bar, and OnScrolled hands the bar's position to the list before the base class has its
 * turn.
 */
#include "platform/controls/list_scroll_bar.h"

namespace {
constexpr int kPageStep = 5;
}

void CListScrollBar::Attach(CListBox& list, int nPage) {
  m_pList = &list;
  m_nPage = nPage;
  Sync();
}

void CListScrollBar::Sync() {
  if (const auto* pList = static_cast<const CListBox*>(m_pList.Get()))
    SetScrollInfo({pList->GetCount(), m_nPage, pList->GetTopIndex(), 1, kPageStep});
}

void CListScrollBar::ScrollList(int nBy) {
  SetScrollPos(GetScrollPos() + nBy);
  OnScrolled();
}

void CListScrollBar::OnScrolled() {
  if (auto* pList = static_cast<CListBox*>(m_pList.Get())) pList->SetTopIndex(GetScrollPos());
  CScrollBar::OnScrolled();
}
