/*
 * Keeps a list's columns, their header and its sideways scroll bar in step. Changes to the columns
 * end in FitWidth, which sets the bar to the sum of the widths and repaints. The header lies in
 * the border above the client area, so it has painting and mouse handling of its own, but it takes
 * the columns' places from GetColumnRect just as the rows do. A press on the header either picks a
 * column for the drags that follow or notifies the parent of a click.
 */
#include "platform/controls/list_ctrl.h"

#include <algorithm>

#include "platform/canvas.h"
#include "platform/look.h"
#include "platform/window_frame.h"

namespace {
constexpr int kGrip = 4;  // how near to a column's right edge a press sizes it
constexpr int kLeastWidth = 8;
}  // namespace

bool CListCtrl::Create(CWnd& parent, int nId, const CRect& rect, EKind kind, CWndStyle::EFrame frame) {
  SetKind(kind);
  CWndStyle style;
  style.frame = frame;
  style.bTabStop = true;
  style.bVScroll = style.bHScroll = true;
  return CreateChild(parent, nId, rect, style);
}

// ---- columns

void CListCtrl::FitWidth() {
  int nWidth = 0;
  for (const CListColumn& column : m_aColumns) nWidth += column.nWidth;
  CScroll scroll = GetScroll(EBar::kHorizontal);
  scroll.nCount = nWidth;
  scroll.nPage = GetClientRect().Width();
  scroll.nLine = 16;
  SetScroll(EBar::kHorizontal, scroll);
  // The header belongs to the frame, so repainting the client area alone would leave it at the old
  // widths.
  InvalidateFrame();
  Invalidate();
}

void CListCtrl::InsertColumn(int nPlace, const CListColumn& column) {
  m_aColumns.insert(m_aColumns.begin() + std::clamp(nPlace, 0, GetColumnCount()), column);
  FitWidth();
}

void CListCtrl::DeleteColumn(int nPlace) {
  if (nPlace < 0 || nPlace >= GetColumnCount()) return;
  m_aColumns.erase(m_aColumns.begin() + nPlace);
  FitWidth();
}

void CListCtrl::SetColumnWidth(int nPlace, int nWidth) {
  if (nPlace < 0 || nPlace >= GetColumnCount()) return;
  m_aColumns[nPlace].nWidth = std::max(kLeastWidth, nWidth);
  FitWidth();
}

// row.left must already be shifted by the scroll position; a kept first column gets that shift
// back. With widths 100 and 80, scrolled by 30, row.left is -30: the first column spans 0 to 100,
// the second 70 to 150, partly beneath it. The place isn't checked.
CRect CListCtrl::GetColumnRect(int nPlace, const CRect& row) const {
  int nLeft = row.left;
  if (nPlace == 0 && m_bKeepsFirst) nLeft += GetScroll(EBar::kHorizontal).nPos;
  for (int i = 0; i < nPlace; ++i) nLeft += m_aColumns[i].nWidth;
  return {nLeft, row.top, nLeft + m_aColumns[nPlace].nWidth, row.bottom};
}

void CListCtrl::OnSize() {
  CListBox::OnSize();
  FitWidth();
}

void CListCtrl::OnScroll(EBar bar, int nPos) {
  CListBox::OnScroll(bar, nPos);
  InvalidateFrame();
}

// ---- header

int CListCtrl::GetHeaderLeft() const {
  return CWndFrame::GetClientInOuter(*this).left - GetScroll(EBar::kHorizontal).nPos;
}

void CListCtrl::OnPaintBorder(CCanvas& canvas, const CRect& outer) {
  const CRect client = CWndFrame::GetClientInOuter(*this);
  const CRect header{client.left, client.top - kHeaderHeight, outer.right - client.left, client.top};
  canvas.Fill(header, kFace);
  CCanvas part = canvas.GetPart(header);
  const CRect row{GetHeaderLeft() - client.left, 0, header.Width(), kHeaderHeight};
  // From right to left, so that a kept first column is painted over those that have moved beneath
  // it.
  for (int i = GetColumnCount() - 1; i >= 0; --i) {
    const CRect cell = GetColumnRect(i, row);
    DrawButtonFace(part, cell, {});
    part.Text({cell.left + 4, cell.top, cell.right - 3, cell.bottom}, m_aColumns[i].strText, FontGothic12, kFaceText,
              m_aColumns[i].align);
  }
}

void CListCtrl::OnBorderPress(CPoint inOuter) {
  // Otherwise a drag after a press that meets no edge would size the column of an earlier press.
  m_nSized = -1;
  const int nTop = CWndFrame::GetClientInOuter(*this).top - kHeaderHeight;
  const CRect row{GetHeaderLeft(), nTop, GetHeaderLeft(), nTop + kHeaderHeight};
  // Edges beneath a kept first column can't be gripped, but its own can: if it ends at 100, the
  // limit is 96.
  const int nHidden = m_bKeepsFirst && GetColumnCount() ? GetColumnRect(0, row).right - kGrip : 0;
  for (int i = GetColumnCount() - 1; i >= 0; --i) {
    const CRect cell = GetColumnRect(i, row);
    if (inOuter.y < cell.top || inOuter.y >= cell.bottom) return;
    if (inOuter.x < nHidden) break;
    // Where two edges are in reach, the right one wins: with edges at 100 and 108, a press at 104
    // sizes the column that ends at 108.
    if (std::abs(inOuter.x - cell.right) <= kGrip) {
      m_nSized = i;
      return;
    }
  }
  for (int i = 0; i < GetColumnCount(); ++i)
    if (GetColumnRect(i, row).Contains(inOuter)) {
      m_nClicked = i;
      return Notify(ENotice::kColumnClicked);
    }
}

void CListCtrl::OnBorderDrag(CPoint inOuter) {
  if (m_nSized < 0) return;
  const CRect row{GetHeaderLeft(), 0, GetHeaderLeft(), 1};
  SetColumnWidth(m_nSized, inOuter.x - GetColumnRect(m_nSized, row).left);
}

// ---- rows

void CListCtrl::DrawRow(CCanvas& canvas, int i, const CRect& rect, CColor text) {
  const std::string strRow = GetText(i);
  std::vector<std::string_view> aParts;
  // An empty text still gives one empty part, and a tab at the very end adds none. The parts point
  // into strRow, which has to outlive them.
  for (std::string_view rest = strRow; aParts.empty() || !rest.empty();) {
    const size_t nTab = std::min(rest.find('\t'), rest.size());
    aParts.push_back(rest.substr(0, nTab));
    rest.remove_prefix(std::min(nTab + 1, rest.size()));
  }
  for (int nPlace = 0; nPlace < GetColumnCount(); ++nPlace) {
    const CListColumn& column = m_aColumns[nPlace];
    // Goes by the column's number, not its place, so taking out a column doesn't shift the texts
    // of the others. A row with too few parts leaves the cell blank.
    if (column.nNumber < 0 || column.nNumber >= static_cast<int>(aParts.size())) continue;
    const CRect cell = GetColumnRect(nPlace, rect);
    canvas.Text({cell.left + 4, cell.top, cell.right - 4, cell.bottom}, aParts[column.nNumber], GetFont(), text,
                column.align);
  }
}

void CListCtrl::OnRButtonDown(const CMousePoint& point) {
  SetFocus();
  SelectByPlayer(ItemFromPoint(point.at));
}

bool CListCtrl::OnKeyDown(const CKeyPress& key) {
  if (key.nKey != kKeyEnter) return CListBox::OnKeyDown(key);
  Notify(ENotice::kReturn);
  return true;
}
