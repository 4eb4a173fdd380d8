/*
 * Puts the date together from cells of the dialog's own background picture, which lie outside its
 * visible part. CDays splits the scenario's date into year, month and turn, and each of these
 * picks its cell. A value outside its table draws no cell.
 */
#include "frame/turn_banner_dialog.h"

#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "frame/turn_banner_layout.h"
#include "platform/text.h"

namespace {
constexpr CSpot kSpots[] = {{kOk, kTurnBannerOk}};
}

CTurnBannerDlg::CTurnBannerDlg(CWnd* pParent)
    : CPictureDialog(pParent, "ターン開始", "TURNDISP.bmp", kTurnBannerSize, kSpots) {}

void CTurnBannerDlg::DrawContents(CCanvas& canvas) {
  const CDays date(ActiveDoc().GetSinarioHeader().m_nDate);
  const auto draw = [&](const CBannerCells& cells, int n, CPoint at) {
    if (cells.Has(n)) canvas.Draw(GetBackground(), cells.Picture(n), at);
  };
  draw(kBannerYears, date.m_nYear, kBannerYearAt);
  // The cells cover 1939 to 1947. From 1948 on, the year is written as text into the rectangle
  // that the cell would have filled.
  if (!kBannerYears.Has(date.m_nYear))
    canvas.Text(CRect::At(kBannerYearAt.x, kBannerYearAt.y, kBannerYears.cell.cx, kBannerYears.cell.cy),
                Format("%d年", date.m_nYear), FontGothic20, kWhite, kCenter);
  draw(kBannerSmallYears, date.m_nYear, kBannerSmallYearAt);
  draw(kBannerMonths, date.m_nMonth, kBannerMonthAt);
  draw(kBannerTurns, date.m_nTurn, GetBannerTurnAt(date.m_nTurn));
}
