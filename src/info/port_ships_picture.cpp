/*
 * Paints the bitmap of the port's ship list, including the parts below the window from which the
 * dialog takes titles and button faces.
 */
#include "info/port_ships_layout.h"
#include "info/ship_colors.h"
#include "painter/style.h"

PAINT("baseship1.bmp", 1023, 416) {
  canvas.Fill(canvas.Bounds(), kInk);
  Panel(canvas, {0, 0, kPortShipsSize.cx, kPortShipsSize.cy});
  Heading(canvas, {11, 6, 140, 25}, "在泊艦船");
  // The legend takes 112 pixels for each colour: four of them span x 560 to 1008, within the width
  // of 1023.
  for (int i = 0; i < kShipColorCount; ++i)
    canvas.Text(CRect::At(560 + 112 * i, 8, 112, 17), kShipColors[i].pszMeaning, CColor(kShipColors[i].rgb), 13,
                EAlign::kCenter);
  ListFrame(canvas, kPortShipsList);
  const std::span<const CColumn> kPages[] = {kPortShipStateColumns, kPortShipAircraftColumns, kPortShipCargoColumns};
  // Page 0 lands in the window itself, the others in their strips below it.
  for (int i = 0; i < 3; ++i) ListTitles(canvas, PortShipsTitles(i), kPages[i]);
  Cells(canvas, kPortShipCells);
  constexpr const char* kTabs[] = {"状態", "航空機", "積荷"};
  for (int i = 0; i < 3; ++i) Button(canvas, PortShipTab(i), kTabs[i]);
  constexpr const char* kOrders[] = {"艦型順", "所在順"};
  for (int i = 0; i < 2; ++i) Button(canvas, PortShipOrder(i), kOrders[i]);
  Button(canvas, kPortShipsClose, "閉じる");
}
