/*
 * Passes keys, characters, Alt and row clicks on to the parent as step messages, and ties a scroll
 * bar to a list. Each report needs its flag and a parent, and goes out before the base class does
 * its usual work, so the control still behaves as before. The scroll bar and its list copy the
 * position from each other, through Sync one way and OnScrolled the other.
 */
#include "platform/controls/forwarding_controls.h"

#include <algorithm>

namespace {
constexpr int kPageStep = 5;

void TellAlt(CWnd& control, bool bDown) {
  if (control.GetParent()) control.GetParent()->SendStep(bDown ? kStepAltDown : kStepAltUp);
}
}  // namespace

bool CKeyForwardComboBox::OnKeyOffer(const CKeyPress& key) {
  if (m_bForwardKeys && GetParent()) GetParent()->PostStep(kStepKey, key.nKey);
  return CComboBox::OnKeyOffer(key);
}

void CKeyForwardComboBox::OnAlt(bool bDown) {
  if (m_bForwardAlt) TellAlt(*this, bDown);
  CComboBox::OnAlt(bDown);
}

// Runs ahead of the base class, whose selection notice may lead the parent to change the rows. A
// press on no row (-1) isn't reported.
void CNotifyListBox::ReportClick(const CMousePoint& point) {
  const int i = ItemFromPoint(point.at);
  if (m_bReportClicks && i >= 0 && GetParent()) GetParent()->PostStep(kStepRowClicked, 0, CRowClick{GetHandle(), i});
}

void CNotifyListBox::OnLButtonDown(const CMousePoint& point) {
  ReportClick(point);
  CListBox::OnLButtonDown(point);
}

void CNotifyListBox::OnLButtonDblClk(const CMousePoint& point) {
  ReportClick(point);
  CListBox::OnLButtonDblClk(point);
}

bool CNotifyListBox::OnKeyOffer(const CKeyPress& key) {
  if (m_bReportKeys && GetCount() == 0 && GetParent()) GetParent()->PostStep(kStepKey, key.nKey);
  return CListBox::OnKeyOffer(key);
}

bool CNotifyListBox::OnChar(char32_t c) {
  if (m_bReportChars && GetParent()) GetParent()->PostStep(kStepKey, static_cast<intptr_t>(c));
  return CListBox::OnChar(c);
}

void CNotifyListBox::OnAlt(bool bDown) {
  if (m_bReportAlt) TellAlt(*this, bDown);
  CListBox::OnAlt(bDown);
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

// Moves the bar first; OnScrolled then reads the position back from it for the list.
void CListScrollBar::ScrollList(int nBy) {
  SetScrollPos(GetScrollPos() + nBy);
  OnScrolled();
}

void CListScrollBar::OnScrolled() {
  if (auto* pList = static_cast<CListBox*>(m_pList.Get())) pList->SetTopIndex(GetScrollPos());
  CScrollBar::OnScrolled();
}
