// What the pictures of fleet_rows_layout.h have in common.
#pragma once

#include "info/ship_colors.h"
#include "orders/fleet/fleet_rows_layout.h"
#include "painter/style.h"

// The bitmap holds more than the window: below its 710 rows lie faces, titles and banners that are
// copied over it later. The fill therefore covers the whole canvas and comes first, since all else
// is drawn on top of it.
inline void PaintFleetRows(CCanvas& canvas, const CFleetRowsLayout& layout,
                           const char* pszHow = "※艦をダブルクリックすると編入、もう一度で除外します。") {
  canvas.Fill(canvas.Bounds(), kInk);
  Panel(canvas, {0, 0, kFleetRowsSize.cx, kFleetRowsSize.cy});
  Cell(canvas, kFleetRowsPlace);
  Cell(canvas, FleetRowsForceName(layout));
  // Both lists start on page 0, so only its titles are painted in place.
  for (const CRect& list : {layout.others, layout.force}) ListFrame(canvas, list, kFleetRowsColumns[0]);
  // Titles of the other pages go into strips below the window, at y 760 for page 1 and 780 for
  // page 2.
  for (const int nPage : {1, 2}) ListTitles(canvas, FleetRowsPageTitles(nPage), kFleetRowsColumns[nPage]);
  Cells(canvas, FleetTotals(layout));

  const CRect colors = FleetRowsColors(layout);
  Cell(canvas, colors);
  int x = colors.left + 4;
  // Each call moves x on by the width of its text plus 12, so the order of the calls is the order
  // from left to right.
  const auto explain = [&](const char* pszMeaning, CColor color) {
    canvas.Text({x, colors.top, colors.right, colors.bottom}, pszMeaning, color, 13);
    x += canvas.TextWidth(pszMeaning, 13) + 12;
  };
  for (const auto& color : kShipColors) explain(color.pszMeaning, CColor(color.rgb));
  explain("不可", CColor(0xFF0000));

  constexpr const char* kTabs[] = {"状態", "航空機", "積荷"};
  for (int i = 0; i < 3; ++i) Button(canvas, FleetRowsTab(layout, i), kTabs[i]);
  Label(canvas, {12, layout.nTabs + 28, 700, layout.nTabs + 44}, pszHow, EAlign::kLeft, 13);
}

inline void PaintFleetOrders(CCanvas& canvas, const CFleetRowsLayout& layout) {
  constexpr const char* kOrders[] = {"艦型順", "所在順"};
  for (int i = 0; i < 2; ++i) Button(canvas, FleetRowsOrder(layout, i), kOrders[i]);
}
