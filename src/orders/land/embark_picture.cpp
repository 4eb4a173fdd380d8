/*
 * Draws the fixed background of the dialog for going back aboard: panels, list frames, captions,
 * buttons and a small beach scene. Cells, lists and buttons take their places from the layout
 * headers, while the group boxes and one label have their rectangles written out here.
 */
#include "orders/land/embark_layout.h"
#include "orders/loading/ship_panel_picture.h"
#include "painter/scenery.h"
#include "painter/style.h"

// The transports wait off the shore from which they come back.
static void PaintBeach(CCanvas& canvas, const CRect& view) {
  const CScene scene = ClearDay();
  const int nHorizon = view.top + 74;
  canvas.Clipped(view, [&] {
    PaintSkyAndSea(canvas, view, nHorizon, scene, 7);
    for (const auto& [x, y, width] : {std::tuple(60, 12, 78), std::tuple(156, 20, 104), std::tuple(248, 9, 62)})
      PlaceShip(canvas, {view.left + x * 1.0, nHorizon + y * 1.0}, width, {"日中型貨物船"}, 0, scene, 0.3);
    canvas.Shade({view.left, nHorizon + 60, view.right, view.bottom}, [&](int x, int y) {
      // y grows downward, so taking off 0.08 per pixel lifts the waterline to the right, by about
      // 23 pixels over the 293 of the view.
      const double edge = nHorizon + 108 + 16 * Noise(x / 50.0, 3, 3, 8) - (x - view.left) * 0.08;
      // Above the waterline the shade is fully transparent and keeps the painted sea, except for
      // the last 4 pixels, which become surf.
      if (y < edge) return y > edge - 4 ? CColor(0.95, 0.98, 0.99, 0.8) : CColor(0, 0, 0, 0);
      return CColor(0xD9C797) * (0.78 + 0.35 * Noise(x / 5.0, y / 3.0, 3, 10));
    });
    for (int i = 0; i < 9; ++i)
      PlaceSoldier(canvas, {view.left + 30.0 + i * 29, view.bottom - 8.0 - i % 3 * 9}, 46, 0, 0);
  });
  canvas.Frame(view, kBrassDark);
}

// 25 rows taller than the dialog's 640, because the layout puts the lit buttons underneath.
PAINT("LANDORG5.bmp", 864, 665) {
  Panel(canvas, {0, 0, kEmbarkSize.cx, kEmbarkSize.cy});
  Banner(canvas, kAshoreTitle, "再乗船");
  Group(canvas, {5, 47, 552, 333});
  PaintShipPanel(canvas, kEmbarkShip);
  ListFrame(canvas, kEmbarkCargo, kEmbarkCargoColumns, kLandUnitTitles);
  Cells(canvas, kEmbarkLoad);
  GaugeFrame(canvas, kEmbarkLoadGauge);

  Group(canvas, {5, 338, 552, 611});
  Label(canvas, {14, 346, 400, 366}, "未搭載の部隊と弾薬");
  ListFrame(canvas, kEmbarkAshore, kEmbarkAshoreColumns, kLandUnitTitles);
  Cells(canvas, kEmbarkTotals);

  Cell(canvas, kEmbarkFleet);
  ListFrame(canvas, kAshoreShips, kAshoreShipColumns);
  Cells(canvas, kEmbarkHeadquarters);
  PaintBeach(canvas, kEmbarkView);

  Button(canvas, kEmbarkClearShip, "全て降ろす");
  Button(canvas, kEmbarkClear, "リセット");
  Button(canvas, kEmbarkAll, "自動搭載");
  Button(canvas, kEmbarkOk, "終了");
}
