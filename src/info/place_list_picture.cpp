#include "info/place_list_picture.h"

#include "info/place_list_layout.h"
#include "painter/world_map.h"

void PaintPlaceList(CCanvas& canvas, std::string_view title, std::span<const CColumn> columns) {
  Panel(canvas, {0, 0, kPlaceListSize.cx, kPlaceListSize.cy});
  Heading(canvas, {15, 6, kPlaceListTitle.left - 8, 25}, title);
  Cell(canvas, kPlaceListTitle);
  ListFrame(canvas, kPlaceListRows, columns, 18);
  Heading(canvas, {kPlaceListMap.left, 6, kPlaceListMap.right, 25}, "所在地");
  canvas.Frame(kPlaceListMap.Inflated(2), kBrass);
  DrawWorldMap(canvas, kPlaceListMap);
  Button(canvas, kPlaceListClose, "閉じる");
}
