/*
 * Paints the backgrounds of the two aircraft transfer windows. One function draws what they share
 * from the layout it is given, then each picture adds its own buttons. As the dialogs use the same
 * layouts, frames and contents stay together.
 */
#include "orders/loading/air_layout.h"
#include "orders/loading/ship_panel_picture.h"

namespace {
void PaintAirTransfer(CCanvas& canvas, const CAirTransferLayout& layout) {
  Panel(canvas, {0, 0, kAirTransferSize.cx, kAirTransferSize.cy}, layout.pszTitle);
  // The groups follow the lists: for loading the left one ends at 387 + 6 = 393 and the right one
  // begins at 435 - 7 = 428.
  Group(canvas, {5, 24, layout.portList.right + 6, 389});
  Group(canvas, {layout.shipList.left - 7, 24, 779, 389});
  Cell(canvas, kAirTransferPort);
  Cells(canvas, kAirTransferStock);
  PaintShipPanel(canvas, layout.ship);
  Cells(canvas, layout.ship.At(kAirTransferShip));
  GaugeFrame(canvas, layout.ship.At(kAirTransferGauge));
  ListFrame(canvas, layout.portList, layout.portColumns);
  ListFrame(canvas, layout.shipList, layout.shipColumns);

  // Must match the place from which CShipAirDlg::DrawContents() copies the icons, the transport
  // one directly to the right.
  const CRect icon =
      CRect::At(layout.nCarrierIcons, kAirTransferSize.cy, kAirTransferCarrier.Width(), kAirTransferCarrier.Height());
  Face(canvas, icon, "空母運用", EFace::kSelected);
  Face(canvas, icon.Moved(icon.Width(), 0), "輸送のみ", EFace::kDisabled);
}
}  // namespace

PAINT("SUPPLY2J.bmp", 784, 445) {
  PaintAirTransfer(canvas, kAirLoadLayout);
  Button(canvas, kAirLoadClear, "クリア");
  Button(canvas, kAirLoadCancel, "中止");
  Button(canvas, kAirLoadOk, "決定");
}

PAINT("supply2k.bmp", 784, 470) {
  PaintAirTransfer(canvas, kAirUnloadLayout);
  Button(canvas, kAirUnloadAll, "全て揚陸");
  Button(canvas, kAirUnloadClear, "クリア");
  Button(canvas, kAirUnloadCancel, "中止");
  Button(canvas, kAirUnloadOk, "決定");
}
