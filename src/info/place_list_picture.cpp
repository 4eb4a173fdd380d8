/*
 * Paints the shared ground of the lists with a map, leaving the title cell empty for CPlaceListDlg
 * to fill.
 */
#include "info/place_list_picture.h"

#include "info/place_list_layout.h"
#include "painter/world_map.h"

void PaintPlaceList(CCanvas& canvas, std::string_view title, std::span<const CColumn> columns) {
  Panel(canvas, {0, 0, kPlaceList.size.cx, kPlaceList.size.cy});
  // The heading stops 8 pixels short of the title cell: 274 - 8 = 266.
  Heading(canvas, {15, 6, kPlaceList.title.left - 8, 25}, title);
  Cell(canvas, kPlaceList.title);
  ListFrame(canvas, kPlaceList.rows, columns, 18);
  Heading(canvas, {kPlaceList.map.left, 6, kPlaceList.map.right, 25}, "所在地");
  canvas.Frame(kPlaceList.map.Inflated(2), kBrass);
  DrawWorldMap(canvas, kPlaceList.map);
  Button(canvas, kPlaceListClose, "閉じる");
}
