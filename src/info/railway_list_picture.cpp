/*
 * Paints the bitmap of the railway list with its map, laying cells and tabs.
 */
#include "info/railway_list_layout.h"
#include "painter/style.h"
#include "painter/world_map.h"

// The 26 rows below the window's 361 hold the button faces, which start at y 362.
PAINT("raillist1.bmp", 530, 387) {
  canvas.Fill(canvas.Bounds(), kInk);
  Panel(canvas, {0, 0, kRailwayListSize.cx, kRailwayListSize.cy});
  Heading(canvas, {13, 6, 224, 25}, "鉄道一覧");
  ListFrame(canvas, kRailwayListRows, kRailwayListColumns, 18);
  // Two pixels wider on each side, to line up with the inflated frame around the map.
  Heading(canvas, {kRailwayListMap.left - 2, 6, kRailwayListMap.right + 2, 25}, "所在地");
  canvas.Frame(kRailwayListMap.Inflated(2), kBrass);
  DrawWorldMap(canvas, kRailwayListMap);
  Label(canvas, {240, 226, 340, 241}, "鉄道敷設");
  Cell(canvas, kRailwayListCount);
  Cells(canvas, kRailwayLayingCells);
  for (int i = 0; i < kRailwayLayings; ++i) Button(canvas, RailwayLayingTab(i), kRailwayLayingTexts[i]);
  Button(canvas, kRailwayListClose, "閉じる");
}
