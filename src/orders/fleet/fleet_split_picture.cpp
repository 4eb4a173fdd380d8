/*
 * Paints the split window, adding the totals of the source force, both banners and the buttons to
 * what the fleet windows share.
 */
#include "orders/fleet/fleet_rows_picture.h"
#include "orders/fleet/fleet_split_layout.h"

PAINT("fleetorg3.bmp", kFleetRowsSize.cx, kFleetRowsPictureHeight) {
  PaintFleetRows(canvas, kFleetSplitLayout, "※艦をダブルクリックすると、もう一方の部隊へ移ります。");
  Cells(canvas, kSplitSourceTotals);
  Cells(canvas, kSplitForces);
  Banner(canvas, kFleetRowsTitle, "部隊分割");
  // Lies below the window, from where the dialog copies it in an encounter.
  Banner(canvas, kFleetRowsOtherTitle, "遭遇戦・分割");
  Button(canvas, FleetRowsButton(0, 1), "損傷艦分割");
  Button(canvas, FleetRowsButton(0, 2), "閉じる");
  Button(canvas, FleetRowsButton(1, 0), "空母分割");
  Button(canvas, FleetRowsButton(1, 1), "商船分割");
  Button(canvas, FleetRowsButton(1, 2), "決定");
}
