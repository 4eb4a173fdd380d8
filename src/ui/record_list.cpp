/*
 * Shows records as rows that are drawn here, and turns presses on rows, headings and the menu bar
 * into opened records, column choices and orders. Cells are fetched by GetRow() at each drawing.
 * Columns keep their index in m_aColumns as nNumber while their place in the list shifts, and both
 * drawing and heading presses go by that number.
 */
#include "ui/record_list.h"

#include "platform/canvas.h"
#include "platform/check_flags.h"
#include "platform/frame.h"

namespace {
const CFont& RowFont() { return FontGothic16; }
}  // namespace

void CReportView::OnInitialUpdate() {
  CMenu menu;
  for (const std::string& strOrder : GetOrders())
    menu.Append(kFirstCommand + static_cast<int>(menu.aItems.size()), strOrder);
  // A single order leaves nothing to choose, so it gets no menu.
  if (CFrameWnd* pFrame = GetFrame(); pFrame && menu.aItems.size() > 1) pFrame->SetMenu(std::move(menu));
  m_list.m_bKeepsFirst = true;
  m_list.Create(*this, kFirstControl, GetClientRect());
  m_list.SetColors(kWhite, kBlack);
  ShowColumnsFrom(m_nFirstColumn);
  FitWidth();
  RestorePlace();
}

// A few columns need no wide window. Where the player has sized it, that comes afterwards.
void CReportView::FitWidth() {
  constexpr int kLeast = 400, kRoom = 24;  // for the scroll bar
  int nColumns = kRoom;
  for (const CReportColumn& column : m_aColumns) nColumns += column.nColumns * RowFont().GetColumnWidth();
  const CSize now = GetClientRect().Size();
  // Columns of 500 make 524 with the room, so a view of 800 shrinks to 524; columns of 200 make
  // 224 and get 400. A view that is too narrow for its columns stays as it is.
  if (CFrameWnd* pFrame = GetFrame(); pFrame && nColumns < now.cx)
    pFrame->SetViewSize({std::max(nColumns, kLeast), now.cy});
}

void CReportView::OnSize() { m_list.MoveWindow(GetClientRect()); }

bool CReportView::OnKeyDown(const CKeyPress& key) {
  if (key.nKey != kKeyEscape) return false;
  GetTopWindow()->PostClose();
  return true;
}

bool CReportView::OnContextMenu(CPoint) {
  if (CheckFlags[CF_RIGHT_CLICK]) GetTopWindow()->PostClose();
  return true;
}

void CReportView::OnNotice(int, ENotice notice) {
  if (notice == ENotice::kDoubleClicked || notice == ENotice::kReturn) OpenRow(m_list.GetCurSel());
  if (notice != ENotice::kColumnClicked) return;
  // A press on a later heading puts its column beside the names, one on the names brings all back.
  const int nPlace = m_list.GetClickedColumn();
  // The column at place 1 is beside the names already. With columns 0, 3, 4 and 5 shown, a press
  // at place 2 gives number 4 and leaves 0, 4 and 5.
  if (nPlace != 1) ShowColumnsFrom(nPlace ? m_list.GetColumn(nPlace).nNumber : 0);
}

// m_nFirstColumn refers to a variable of the list's lasting state, so the choice is there again
// when the window is next opened.
void CReportView::ShowColumnsFrom(int nFirst) {
  // Rows are drawn here, so that the columns' own alignment is that of their titles.
  m_nFirstColumn = nFirst;
  m_list.SetRedraw(false);
  while (m_list.GetColumnCount()) m_list.DeleteColumn(0);
  for (int n = 0; n < static_cast<int>(m_aColumns.size()); ++n)
    if (n == 0 || n >= nFirst)
      m_list.InsertColumn(
          m_list.GetColumnCount(),
          {n, m_aColumns[n].pszTitle, m_aColumns[n].nColumns * RowFont().GetColumnWidth(), n ? kCenter : kLeft});
  m_list.SetRedraw(true);
}

int CReportView::OnMeasureItem(int) { return RowFont().GetHeight() + 2; }

void CReportView::OnDrawItem(const CDrawItem& item) {
  const CListRow row = GetRow(item.nItem);
  item.canvas.Fill(item.rect, row.ground);
  for (int nPlace = m_list.GetColumnCount() - 1; nPlace >= 0; --nPlace) {
    const size_t n = m_list.GetColumn(nPlace).nNumber;
    // A record that has gone gives a row without cells: only its ground is drawn.
    if (n >= row.aCells.size()) continue;
    CRect cell = m_list.GetColumnRect(nPlace, item.rect);
    if (nPlace == 0) item.canvas.Fill(cell, row.ground);  // over those that have moved sideways
    cell.left += 2;
    const CListCell& text = row.aCells[n];
    item.canvas.Text(cell, text.strText, RowFont(), text.color.value_or(row.text), m_aColumns[n].align);
  }
  if (item.bSelected) item.canvas.FocusRect(item.rect);
}

bool CReportView::OnCommand(int nCommand) {
  if (!IsOrder(nCommand)) return false;
  // Commands count from kFirstCommand as the menu was filled: kFirstCommand + 2 is the third
  // order.
  SetOrder(nCommand - kFirstCommand);
  m_list.Invalidate();
  return true;
}

bool CReportView::OnUpdateCommand(CCommandState& state) {
  state.bChecked = state.nCommand == kFirstCommand + GetOrder();
  return IsOrder(state.nCommand);
}
