/*
 * Paints the ground of the ship orders window: panels, headings, list frames, cell titles and the
 * faces of the buttons. Places come mostly from the layout header that the dialog uses too, so
 * that what is drawn later lands in the painted frames. Texts that belong to one page or button
 * state go below the visible part, from where the dialog copies them.
 */
#include "info/ship_colors.h"
#include "orders/fleet/fleet_rows_layout.h"
#include "orders/loading/ship_orders_layout.h"
#include "orders/logistics/material_rows_picture.h"
#include "orders/port_panel_picture.h"

// The lowest faces start at y 816 and are 25 high, so they end at 841, just inside the picture.
PAINT("supply2.bmp", 1024, 842) {
  canvas.Fill(canvas.Bounds(), kInk);
  Panel(canvas, {0, 0, kShipOrdersSize.cx, kShipOrdersSize.cy});
  Panel(canvas, {0, 0, kShipOrdersSize.cx, 84});
  Banner(canvas, {11, 9, 282, 46}, "積荷・補給");
  Cell(canvas, kPortName);
  PaintPortPanel(canvas, "泊地");

  Heading(canvas, {11, 86, 140, 104}, "在泊艦船");
  for (int i = 0; i < kShipColorCount; ++i)
    canvas.Text(CRect::At(560 + 112 * i, 87, 112, 17), kShipColors[i].pszMeaning, CColor(kShipColors[i].rgb), 13,
                EAlign::kCenter);
  ListFrame(canvas, kShipOrdersList);
  // Page 0 goes straight above the list, the others into the hidden strips. Each strip takes the
  // columns of its own page.
  for (int i = 0; i < 3; ++i) ListTitles(canvas, ShipOrdersTitles(i), kFleetRowsColumns[i]);
  Cells(canvas, {&kShipOrdersHeadquarters, 1});
  Button(canvas, kShipOrdersTransferHeadquarters, "司令部");
  constexpr const char* kPageNames[] = {"状態", "航空機", "積荷"};
  for (int i = 0; i < 3; ++i) Button(canvas, ShipOrdersPage(i), kPageNames[i]);
  constexpr const char* kSorts[] = {"艦型順", "所在順"};
  for (int i = 0; i < 2; ++i) Button(canvas, ShipOrdersSort(i), kSorts[i]);

  Heading(canvas, {11, 424, 130, 443}, "航空機");
  ListFrame(canvas, kPortAirList, kPortAirColumns);
  Cells(canvas, {&kPortAirTotal, 1});
  Heading(canvas, {326, 424, 445, 443}, "陸上兵力");
  ListFrame(canvas, kPortLandList, kPortLandColumns);
  Cells(canvas, kPortLandTotals);
  GaugeFrame(canvas, kPortLandGauge);

  Group(canvas, {602, 424, 784, 668}, "物資");
  for (const bool bMoved : {false, true})
    PaintMaterialColumn(canvas, bMoved ? "移動済" : "未移動", !bMoved, [=](int i) { return PortMaterial(bMoved, i); });
  Cells(canvas, {&kNationalMidgets, 1});

  Group(canvas, {792, 418, 1019, 668}, "命令");
  // The dialog makes its spots from the same table, so a new row gets both its picture and its
  // spot.
  for (const CShipOrderButton& button : kShipOrderButtons) {
    Button(canvas, button.spot, button.text);
    if (button.bulkText) Button(canvas, button.bulk, button.bulkText);
  }
  Cells(canvas, {&kMineLayers, 1});
  Button(canvas, kShipOrdersLayMines, "機雷敷設");
  Label(canvas, {15, 690, 590, 706}, "※命令を選び、艦をダブルクリックします。赤い艦にはその命令を出せません。",
        EAlign::kLeft, 13);
  Button(canvas, kShipOrdersReset, "やり直し");
  Button(canvas, kShipOrdersCancel, "中止");
  Button(canvas, kShipOrdersOk, "決定");
}
