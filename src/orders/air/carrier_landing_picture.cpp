/*
 * Paints the background picture of the landing window from the same layout constants that the
 * dialog uses, so that frames and titles fit the numbers drawn over them later. The upper 698 rows
 * are the window itself; the carrier signs go below it, where the dialog copies them from.
 */
#include "orders/air/carrier_landing_layout.h"
#include "orders/loading/ship_panel_picture.h"

PAINT("airorg3.bmp", 1008, 762) {
  canvas.Fill(canvas.Bounds(), kInk);
  Panel(canvas, {0, 0, 1008, 698}, "航空機着艦");

  Group(canvas, {5, 24, 721, 441});
  PaintShipPanel(canvas, kLandingShip);
  Cells(canvas, kLandingShipCells);
  GaugeFrame(canvas, kLandingGauge);
  ListFrame(canvas, kLandingAircraft, kLandingAircraftColumns);
  Button(canvas, kLandingClearShip, "この艦ｸﾘｱ");

  Group(canvas, {727, 24, 1003, 594});
  Cell(canvas, kLandingFleet);
  ListFrame(canvas, kLandingShips, kLandingShipColumns);
  Cells(canvas, kLandingTotals);

  Group(canvas, {5, 447, 607, 692}, "帰還した編隊");
  Label(canvas, {15, 476, 600, 492}, "機種の行を押すと、選択中の艦に着艦させる機数を入力できます。");
  Label(canvas, {15, 494, 600, 510}, "赤い行の機種は、その艦には着艦できません。");
  const CRect first = LandingRow(0), last = LandingRow(kLandingRows - 1);
  ListTitles(canvas, {first.left - 2, first.top - 20, first.right + 2, first.top - 4}, kLandingRowColumns);
  // One dark field behind all rows and their clear buttons, from 13, 532 to 527, 646. It has to be
  // filled before the buttons, or it would cover them.
  canvas.Fill({first.left - 2, first.top - 2, LandingRowClear(0).place.right + 2, last.bottom + 2}, kInk);
  for (int i = 0; i < kLandingRows; ++i) Button(canvas, LandingRowClear(i), "ｸﾘｱ");
  // One fill serves all six rows, because they share this face.
  canvas.Fill(LandingRowClear(0).Face(LandingRowClear(0).disabled), kInk);  // rows without a type have no button
  Cells(canvas, {&kLandingRemaining, 1});

  Label(canvas, {614, 624, 1003, 640}, "自動着艦", EAlign::kCenter);
  Button(canvas, kLandingFillByType, "機種別に集中");
  Button(canvas, kLandingSpreadByType, "機種別に分散");
  Button(canvas, kLandingFillByShip, "艦別に混載");
  Button(canvas, kLandingClear, "全てクリア");
  Button(canvas, kLandingFinish, "着艦終了");

  const auto sign = [&](CPoint at, const char* pszText, EFace face) {
    // Takes its size from kLandingCarrier, as DrawShip does when it copies the sign.
    Face(canvas, CRect::At(at.x, at.y, kLandingCarrier.Width(), kLandingCarrier.Height()), pszText, face);
  };
  sign(kLandingCarrierWorks, "空母運用", EFace::kSelected);
  sign(kLandingCarrierTransports, "輸送のみ", EFace::kDisabled);
}
