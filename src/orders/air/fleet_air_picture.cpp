/*
 * Paints the picture of the fleet's window from the same layout constants that place its parts,
 * first the window itself and then the spare faces below it.
 */
#include "orders/air/air_plan_picture.h"
#include "orders/air/fleet_air_layout.h"
#include "orders/loading/ship_panel_picture.h"

PAINT("airorg2.bmp", kFleetAirPicture.cx, kFleetAirPicture.cy) {
  PaintAirPlan(canvas, kFleetAirLayout);
  Cell(canvas, kFleetAirName);
  ListFrame(canvas, kFleetAirShips, kFleetAirShipColumns);
  Cells(canvas, kFleetAirTotals);

  PaintShipPanel(canvas, kFleetAirShip);
  Cells(canvas, kFleetAirFacts);
  Cells(canvas, kFleetAirDeck);
  GaugeFrame(canvas, kFleetAirDeckGauge);
  Button(canvas, kFleetAirClearShip, "艦クリア");
  Button(canvas, kFleetAirFillShip, "全機発艦");
  // Both signs go below the window, at the places that FleetAirModeSign gives for copying.
  Face(canvas, FleetAirModeSign(false), "空母運用", EFace::kSelected);
  Face(canvas, FleetAirModeSign(true), "輸送のみ", EFace::kDisabled);
}
