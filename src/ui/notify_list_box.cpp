/*
 * Paints rows from getRow and turns presses and keys into notices for the parent. getRefusal has a
 * say in both: it makes a row red, and it keeps a double click or Space from using it. The columns
 * are kept here as a copy, while the cells are asked for anew at each painting.
 */
#include "ui/notify_list_box.h"

#include <algorithm>

#include "platform/canvas.h"
#include "ui/question.h"

namespace {
constexpr CColor kBandGround(96, 0, 0);
constexpr CColor kSelectedRedGround(168, 0, 0);  // black on pure red can't be read
}  // namespace

bool CNotifyListBox::Create(CWnd& parent, int nId, const CRect& rect, std::span<const CColumn> columns, int nSpacing) {
  m_aColumns.assign(columns.begin(), columns.end());
  if (!CListBox::Create(parent, nId, rect, kTexts)) return false;
  SetColors(kWhite, kBlack);
  SetItemHeight(GetFont().GetHeight() + nSpacing);
  return true;
}

void CNotifyListBox::SetColumns(std::span<const CColumn> columns) {
  m_aColumns.assign(columns.begin(), columns.end());
  Invalidate();
}

void CNotifyListBox::Refill(int nCount) {
  // The selection is read before the count changes. If row 7 was selected and 5 rows remain, row 4
  // gets it; with none left the index becomes -1.
  const int nSelected = GetCurSel();
  SetCount(nCount);
  if (nSelected >= nCount) SetCurSel(nCount - 1);
}

void CNotifyListBox::DrawRow(CCanvas& canvas, int i, const CRect& rect, CColor) {
  const CListRow row = getRow(i);
  // A refusal outranks the row's own colour. The tests for kRed below also catch rows that getRow
  // itself made red, so these look the same although they can be used.
  const CColor text = IsRefused(i) ? kRed : row.text;
  const bool bSelected = m_bShowsSelection && i == GetCurSel();
  const CColor selectedGround = text == kRed ? kSelectedRedGround : text;
  const CColor selectedText = text == kRed ? kWhite : kBlack;
  canvas.Fill(rect, bSelected ? selectedGround : row.ground);
  // Cells without a column and columns without a cell are passed over, so the two numbers may
  // differ.
  for (size_t n = 0; n < std::min(row.aCells.size(), m_aColumns.size()); ++n) {
    const CColumn& column = m_aColumns[n];
    const CListCell& cell = row.aCells[n];
    const CRect place{rect.left + column.left, rect.top, rect.left + column.right, rect.bottom};
    // A band would cover the ground that marks the selected row.
    if (column.bBand && !bSelected && text != kRed) canvas.Fill(place, kBandGround);
    const CColor color = bSelected ? selectedText : cell.color.value_or(text);
    const bool bLines = cell.strText.find('\n') != std::string::npos;
    bLines ? canvas.TextLines(CRect{place.left, place.top + 2, place.right, place.bottom}, cell.strText, GetFont(),
                              color, column.align)
           : canvas.Text(place, cell.strText, GetFont(), color, column.align);
  }
  // Last, so that its pictures lie over the cells.
  if (drawOver) drawOver(canvas, i, rect);
}

void CNotifyListBox::OnLButtonDown(const CMousePoint& point) {
  CListBox::OnLButtonDown(point);
  // A press beside the rows sends no kClicked.
  if (ItemFromPoint(point.at) >= 0) Notify(ENotice::kClicked);
}

void CNotifyListBox::OnLButtonDblClk(const CMousePoint& point) {
  const int i = ItemFromPoint(point.at);
  // A refused row is selected all the same; only its use is withheld.
  SelectByPlayer(i);
  if (i >= 0 && !Refuse(i)) UseRow(i);
}

bool CNotifyListBox::OnKeyDown(const CKeyPress& key) {
  const int i = GetCurSel();
  // Without a selected row Space means nothing here and takes the usual way. On a refused row it
  // counts as used, since the text has answered it.
  if (key.nKey != kKeySpace || i < 0) return CListBox::OnKeyDown(key);
  if (!Refuse(i)) UseRow(i);
  return true;
}

bool CNotifyListBox::Refuse(int i) const {
  if (!IsRefused(i)) return false;
  // getRefusal has already been called once in IsRefused(); it is asked again for the text, so it
  // must give the same answer twice.
  Tell(getRefusal(i));
  return true;
}

bool CNotifyListBox::OnContextMenu(CPoint screen) {
  // The menu key brings no point: the selected row is scrolled into view, and the menu opens at
  // its centre. A right click takes the row below the mouse.
  const bool bByKey = screen == kNoPlace;
  const int i = bByKey ? GetCurSel() : ItemFromPoint(ScreenToClient(screen));
  if (i < 0 || !getMenu || !GetParent()) return false;
  bByKey ? EnsureVisible(i) : SetFocus();
  if (m_bMenuSelects) SelectByPlayer(i);
  return ShowContextMenu(*GetParent(), getMenu(i), bByKey ? RectCenter(ClientToScreen(GetItemRect(i))) : screen);
}
