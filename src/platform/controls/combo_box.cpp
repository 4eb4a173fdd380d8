/*
 * Shows one chosen row in a closed field and opens a popup with all rows below or above it. The
 * rows and the selection live in m_list, which is used even while it has no window; Open creates
 * its window inside m_drop. While the list is open, mouse and keys move the selection in m_list
 * directly, as a preview. Close then either restores the selection from before or makes the new
 * one final. Changes by the player are reported as kSelected, those through SetCurSel are not.
 */
#include "platform/controls/combo_box.h"

#include <algorithm>

#include "platform/canvas.h"
#include "platform/desktop.h"
#include "platform/look.h"

namespace {
constexpr int kArrowWidth = 16;
constexpr int kUsualRows = 8;  // when the rectangle leaves no room for the list
constexpr int kListId = 1000;
constexpr int kEditId = 1001;
}  // namespace

// ---- the open list

void CDropDown::OnDrawItem(const CDrawItem& item) { m_combo.DrawRow(item); }

bool CDropDown::OnKeyDown(const CKeyPress& key) {
  switch (key.nKey) {
    case kKeyEscape:
      m_combo.Close(false);
      return true;
    case kKeyEnter:
    case kKeyTab:
    case kKeyF1 + 3:
      m_combo.Close(true);
      return true;
    default:
      // Other keys move the selection in the list without a notice; the parent hears of it when
      // Close accepts.
      return m_combo.m_list.OnKeyDown(key);
  }
}

bool CDropDown::OnChar(char32_t c) { return m_combo.m_list.OnChar(c); }

// Presses outside the list come here: they only close it.
void CDropDown::OnLButtonDown(const CMousePoint& point) {
  if (!GetClientRect().Contains(point.at)) m_combo.Close(false);
}

void CDropDown::OnPopupCancel() { m_combo.Close(false); }

void CDropList::OnMouseMove(const CMousePoint& point) {
  const int i = ItemFromPoint(point.at);
  // Off the rows, the last one lit stays selected.
  if (i >= 0) SelectInPlace(i);
}

void CDropList::OnLButtonUp(const CMousePoint& point) {
  const int i = ItemFromPoint(point.at);
  // A release on no row leaves the list open.
  if (i < 0) return;
  SelectInPlace(i);
  m_combo.Close(true);
}

// ---- the closed field

bool CComboBox::Create(CWnd& parent, int nId, const CRect& rect, EKind kind, int nSpacing) {
  m_kind = kind;
  // The field takes what one row needs and the list gets the rest. In a rectangle 121 high with a
  // field of 21, the list has 100; if nothing is left, Open falls back on kUsualRows.
  const int nClosed = std::min(rect.Height(), GetFont().GetHeight() + nSpacing + 2 * kEdge);
  m_nListHeight = rect.Height() - nClosed;
  CWndStyle style;
  style.frame = CWndStyle::kSunken;
  style.bTabStop = true;
  return CreateChild(parent, nId, {rect.left, rect.top, rect.right, rect.top + nClosed}, style);
}

void CComboBox::OnCreate() {
  // The rows belong to the object and not to a window, so a control created again would otherwise
  // still hold the old ones.
  m_list.ResetContent();
  if (m_kind != kTyping) return;
  CEditKind kind;
  kind.frame = CWndStyle::kNone;
  const CRect client = GetClientRect();
  m_edit.Create(*this, kEditId, {0, 0, client.right - kArrowWidth, client.bottom}, kind);
}

void CComboBox::SetCount(int nCount) {
  m_list.SetCount(nCount);
  Invalidate();
}

void CComboBox::SetTexts(std::shared_ptr<const std::vector<std::string>> pTexts) {
  m_list.SetTexts(std::move(pTexts));
  Invalidate();
}

void CComboBox::SetCurSel(int i) {
  m_list.SetCurSel(i);
  // Read back from the list, so the edit shows the row that the list really took, whatever i was.
  if (m_kind == kTyping) m_edit.ShowText(m_list.GetText(m_list.GetCurSel()));
  Invalidate();
}

std::string CComboBox::GetText() const { return m_kind == kTyping ? m_edit.GetText() : m_list.GetText(GetCurSel()); }

void CComboBox::ChooseByPlayer(int i) {
  // Callers may pass an index past either end, as the wheel does, and nothing happens. Choosing
  // the current row again sends no notice.
  if (i < 0 || i >= GetCount() || i == GetCurSel()) return;
  SetCurSel(i);
  Notify(ENotice::kSelected);
}

CRect CComboBox::GetArrowRect() const {
  const CRect client = GetClientRect();
  return {client.right - kArrowWidth, client.top, client.right, client.bottom};
}

void CComboBox::Open() {
  if (IsOpen() || !IsWindow() || GetCount() == 0) return;
  m_nBefore = GetCurSel();
  const int nRow = GetClientRect().Height();
  // The 2 is for the thin frame, one pixel above and one below. A list height of 100 with rows of
  // 18 gives (100 - 2) / 18 = 5 rows; if there are just 3 entries, the popup shrinks to 3 * 18 + 2
  // = 56.
  const int nRows = m_nListHeight >= nRow + 2 ? (m_nListHeight - 2) / nRow : kUsualRows;
  const int nHeight = std::min(nRows, GetCount()) * nRow + 2;
  const CRect area = Desktop().GetWorkArea();
  const CRect field = GetWindowRect();
  CRect rect{field.left, field.bottom, field.right, field.bottom + nHeight};
  // No room below the field: the list goes above it. KeepRectInside then corrects what still
  // sticks out.
  if (rect.bottom > area.bottom) rect = CRect::At(field.left, field.top - nHeight, field.Width(), nHeight);
  KeepRectInside(area, rect);
  CWndStyle style;
  style.frame = CWndStyle::kThin;
  style.bNeverActive = true;
  if (!m_drop.CreateTop(this, rect, style)) return;
  style.frame = CWndStyle::kNone;
  style.bVScroll = true;
  m_list.SetFont(GetFont());
  m_list.CreateChild(m_drop, kListId, m_drop.GetClientRect(), style);
  m_list.SetItemHeight(nRow);
  // Back to the top first, so the scroll position of the last opening does not linger; then the
  // list scrolls just as far as the chosen row needs.
  m_list.SetTopIndex(0);
  m_list.EnsureVisible(GetCurSel());
  Desktop().SetPopup(&m_drop);
  Invalidate();
}

void CComboBox::Close(bool bAccept) {
  if (!IsOpen()) return;
  // Destroyed first, so that IsOpen is false for the handlers of the notices below, and a Close
  // called from them returns at once.
  m_drop.DestroyWindow();
  const int nChosen = GetCurSel();
  // The old selection must be back before ChooseByPlayer, which compares with it and would
  // otherwise see no change. Opened at row 2 and moved to 5, accepting sends kSelected and then
  // kClosed; cancelling returns to 2 and sends kClosed alone.
  SetCurSel(m_nBefore);
  if (bAccept) ChooseByPlayer(nChosen);
  Notify(ENotice::kClosed);
}

void CComboBox::OnPaint(CCanvas& canvas) {
  const CRect client = GetClientRect();
  DrawArrowButton(canvas, GetArrowRect(), EArrow::kDown, IsOpen(), IsEnabled());
  // The edit covers the rest of the field and paints itself.
  if (m_kind == kTyping) return;
  const CRect field{client.left, client.top, client.right - kArrowWidth, client.bottom};
  // While the list is open, the highlight belongs to its rows and not to the field.
  const bool bFocused = HasFocus() && IsEnabled() && !IsOpen();
  CCanvas part = canvas.GetPart(field);
  DrawRow({GetId(), GetCurSel(), {0, 0, field.Width(), field.Height()}, bFocused, bFocused, !IsEnabled(), part});
}

void CComboBox::DrawRow(const CDrawItem& item) {
  const CColor text = item.bDisabled ? kFaceTextDisabled : item.bSelected ? kHighlightText : kFieldText;
  item.canvas.Fill(item.rect, item.bSelected ? kHighlight : kFieldGround);
  item.canvas.Text({item.rect.left + 3, item.rect.top, item.rect.right, item.rect.bottom}, m_list.GetText(item.nItem),
                   GetFont(), text);
}

void CComboBox::OnEnable(bool bEnable) {
  if (m_edit.IsWindow()) m_edit.EnableWindow(bEnable);
  // An open list is cancelled, so a row that was merely lit does not count as chosen.
  if (!bEnable) Close(false);
  Invalidate();
}

void CComboBox::OnSetFocus() {
  Invalidate();
  // The edit takes over the focus, and its notice reaches the parent through OnNotice.
  if (m_kind == kTyping) return m_edit.SetFocus();
  Notify(ENotice::kFocus);
}

void CComboBox::OnKillFocus(CWnd* pOther) {
  Invalidate();
  // Passing the focus to the control's own edit is no loss for the parent.
  if (pOther != &m_edit) Notify(ENotice::kFocusLost);
}

void CComboBox::OnLButtonDown(const CMousePoint&) { Open(); }

bool CComboBox::OnMouseWheel(int nDelta, const CMousePoint&) {
  if (!HasFocus()) return false;
  if (const int nTurn = m_wheel.Turn(nDelta)) ChooseByPlayer(GetCurSel() + nTurn);
  // Taken even when no row changes, for instance at the end of the list.
  return true;
}

bool CComboBox::OnKeyOffer(const CKeyPress& key) {
  if (key.nKey != kKeyF1 + 3 && !(key.bAlt && key.nKey == kKeyDown)) return false;
  Open();
  return true;
}

bool CComboBox::OnKeyDown(const CKeyPress& key) {
  // Without rows this is -1. Down then asks for row -1 and Up for row 0, and ChooseByPlayer
  // refuses both.
  const int nLast = GetCount() - 1;
  switch (key.nKey) {
    case kKeyUp:
      ChooseByPlayer(std::max(0, GetCurSel() - 1));
      return true;
    case kKeyDown:
      ChooseByPlayer(std::min(nLast, GetCurSel() + 1));
      return true;
    case kKeyHome:
      ChooseByPlayer(0);
      return m_kind != kTyping;
    case kKeyEnd:
      ChooseByPlayer(nLast);
      return m_kind != kTyping;
    default:
      return false;
  }
}

bool CComboBox::OnChar(char32_t c) {
  if (m_kind == kTyping) return false;
  // The list searches and selects by itself, past ChooseByPlayer, so a change shows only by
  // comparing before and after, and the notice has to be sent here.
  const int nBefore = GetCurSel();
  const bool bFound = m_list.OnChar(c);
  if (GetCurSel() == nBefore) return bFound;
  Invalidate();
  Notify(ENotice::kSelected);
  return true;
}

void CComboBox::OnNotice(int nId, ENotice notice) {
  // The edit's other notices go on under this control's id.
  if (nId == kEditId && notice != ENotice::kFocusLost) Notify(notice);
}
