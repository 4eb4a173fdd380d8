/*
 * Paints the background of the ship sheet from the same layout tables by which the window later
 * places its values, so frames and values agree. The strip below the sheet takes the button
 * images.
 */
#include "info/ship_data_layout.h"
#include "painter/style.h"

PAINT("shipdat1.bmp", 783, 830) {
  canvas.Fill(canvas.Bounds(), kInk);
  Panel(canvas, {0, 0, kShipDataSize.cx, kShipDataSize.cy});
  Cell(canvas, CRect::At(kShipDataPicture.x, kShipDataPicture.y, 640, 158));
  Cell(canvas, kShipDataName);
  for (const CGroupLayout& group : kShipDataGroups) Group(canvas, group.place, group.title);
  Cells(canvas, kShipDataCells);
  for (const CRect& gauge : kShipDataGauges) GaugeFrame(canvas, gauge);
  Label(canvas, {264, 313, 504, 328}, "戦速・移動は 現在/最大:艦隊の最低", EAlign::kLeft, 12);

  Cells(canvas, kShipWeaponCells);
  Label(canvas, {12, kShipSalvos.top, 74, kShipSalvos.bottom}, "残弾", EAlign::kRight, 13);
  // The titles at the left were drawn once by the calls above. Here come only the boxes, each
  // column 139 further right; the window fills CClass::kWeaponSlots of them.
  for (int i = 0; i < 5; ++i) {
    for (const CCellLayout& cell : kShipWeaponCells) Cell(canvas, cell.place.Moved(i * kShipWeaponStep, 0));
    Cell(canvas, kShipSalvos.Moved(i * kShipWeaponStep, 0));
  }
  ListFrame(canvas, kShipAircraftList, kShipAircraftColumns);
  ListFrame(canvas, kShipCargoList, kShipCargoColumns);

  Button(canvas, kShipDataScuttle, "自沈");
  Button(canvas, kShipDataRename, "艦名変更");
  Button(canvas, kShipDataAircraft, "搭載機廃棄");
  Button(canvas, kShipDataPrevious, "前の艦");
  Button(canvas, kShipDataNext, "次の艦");
  Button(canvas, kShipDataClose, "閉じる");
}
