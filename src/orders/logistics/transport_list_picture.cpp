/*
 * Paints the ground of the list of regular transports from the rectangles of its layout, so that
 * frames and buttons stay where the dialog's layout expects them.
 */
#include "orders/logistics/material_rows_picture.h"
#include "orders/logistics/transport_list_layout.h"

PAINT("movelist1.bmp", 783, 555) {
  Panel(canvas, {0, 0, kTransportListSize.cx, kTransportListSize.cy}, "定期物動一覧");
  Heading(canvas, {kTransportRoutes.left - 2, 50, kTransportRoutes.right + 2, 69}, "ルート");
  ListFrame(canvas, kTransportRoutes);
  Heading(canvas, {kTransportLegs.left - 2, 269, kTransportLegs.right + 2, 288}, "区間");
  ListFrame(canvas, kTransportLegs);
  // The same shift as in OnTransportList, or the painted cells and those of TransportListCell
  // would part.
  PaintTransportEnds(canvas, kTransportEndsMoved.x, kTransportEndsMoved.y);

  Button(canvas, kTransportRename, "名称変更");
  Button(canvas, kTransportDelete, "ルート削除");
  Button(canvas, kTransportDeleteLeg, "区間削除");
  Button(canvas, kTransportLoad, "読み込み");
  Button(canvas, kTransportSave, "保存");
  Button(canvas, kTransportListClose, "閉じる");
}
