/*
 * Paints the backgrounds of the two fleet windows, which ask for them by these names. Frames and
 * buttons take their places from the same layouts and FleetRowsButton cells as the clickable
 * spots, so a button that moves or changes its meaning has to change in both.
 */
#include "orders/fleet/fleet_rows_picture.h"
#include "orders/fleet/organize_layout.h"
#include "orders/port_panel_picture.h"

PAINT("FLEETORG1.bmp", kFleetRowsSize.cx, kFleetRowsPictureHeight) {
  PaintFleetRows(canvas, kOrganizeLayout);
  PaintFleetOrders(canvas, kOrganizeLayout);
  PaintPortPanel(canvas, "泊地の空き");
  Banner(canvas, kFleetRowsTitle, "艦隊編成");
  // Both titles are in the one picture; for a squadron the dialog copies this one over the other.
  Banner(canvas, kFleetRowsOtherTitle, "潜水隊編成");
  Button(canvas, FleetRowsButton(0, 0), "全艦編入");
  Button(canvas, FleetRowsButton(0, 1), "在泊艦編入");
  Button(canvas, FleetRowsButton(0, 2), "中止");
  Button(canvas, FleetRowsButton(1, 2), "決定");
}

PAINT("fleetorg2.bmp", kFleetRowsSize.cx, kFleetRowsPictureHeight) {
  PaintFleetRows(canvas, kReorganizeLayout);
  PaintFleetOrders(canvas, kReorganizeLayout);
  PaintPortPanel(canvas, "泊地の空き");
  Banner(canvas, kFleetRowsTitle, "部隊再編成");
  ListFrame(canvas, kReorganizeFleets, kReorganizeFleetColumns);
  Cells(canvas, std::array{FleetHeadquarters(kReorganizeLayout.force)});
  Button(canvas, FleetRowsButton(0, 0), "全艦編入");
  Button(canvas, FleetRowsButton(0, 1), "在泊艦編入");
  Button(canvas, FleetRowsButton(0, 2), "閉じる");
  Button(canvas, FleetRowsButton(1, 0), "損傷艦除外");
  Button(canvas, FleetRowsButton(1, 1), "商船除外");
  Button(canvas, FleetRowsButton(1, 2), "決定");
}
