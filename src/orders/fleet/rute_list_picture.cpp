/*
 * Paints the background of the route list, with its list frame, map and buttons, from the shared
 * layout constants.
 */
#include "orders/fleet/rute_list_layout.h"
#include "painter/style.h"
#include "painter/world_map.h"

PAINT("routelist1.bmp", 832, 358) {
  canvas.Fill(canvas.Bounds(), kInk);
  Panel(canvas, {0, 0, kRuteListSize.cx, kRuteListSize.cy});
  Heading(canvas, {13, 6, 526, 25}, "航路一覧");
  ListFrame(canvas, kRuteListRows, kRuteListColumns, 18);
  Label(canvas, {15, 266, 320, 284}, "赤：始点か終点が日本領でない航路", EAlign::kLeft, 12);
  // Two pixels wider than the map on each side, to line up with the frame, which is inflated by
  // two.
  Heading(canvas, {kRuteListMap.left - 2, 6, kRuteListMap.right + 2, 25}, "航路図");
  canvas.Frame(kRuteListMap.Inflated(2), kBrass);
  DrawWorldMap(canvas, kRuteListMap);
  Label(canvas, {548, 219, 730, 236}, "並び順");
  Button(canvas, kRutesByStart, "始点順");
  Button(canvas, kRutesByEnd, "終点順");
  Button(canvas, kRuteRename, "名称変更");
  Button(canvas, kRuteDelete, "航路削除");
  Button(canvas, kRuteLoad, "読み込み");
  Button(canvas, kRuteSave, "保存");
  Button(canvas, kRuteListClose, "閉じる");
}
