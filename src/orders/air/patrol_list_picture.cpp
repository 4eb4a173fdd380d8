/*
 * Paints the picture behind the list of regular patrols from the layout constants that the dialog
 * uses too, so that columns, map and buttons meet their places.
 */
#include "orders/air/patrol_list_layout.h"
#include "painter/scenery.h"
#include "painter/style.h"
#include "painter/world_map.h"

static void PaintPatrol(CCanvas& canvas, const CRect& view) {
  canvas.Clipped(view, [&] {
    const CScene scene = Dawn();
    PaintSkyAndSea(canvas, view, view.bottom - 36, scene, 11);
    PlaceAircraft(canvas, {view.left + 170.0, view.top + 52.0}, 190, FlyingBoat(28.1), 0, scene, 0.1);
    PlaceAircraft(canvas, {view.left + 390.0, view.top + 34.0}, 60, FlyingBoat(28.1), 0, scene, 0.5);
  });
  canvas.Frame(view, kBrassDark);
}

// The 44 rows beyond the dialog's 479 hold the button states, which start at 479 and 501.
PAINT("patlist1.bmp", 818, 523) {
  Panel(canvas, {0, 0, kPatrolList.size.cx, kPatrolList.size.cy}, "定期哨戒一覧");
  ListFrame(canvas, kPatrolList.rows, kPatrolListColumns, 20);
  canvas.Frame(kPatrolList.map.Inflated(2), kBrass);
  DrawWorldMap(canvas, kPatrolList.map);
  PaintPatrol(canvas, {306, 314, 808, 448});
  constexpr const char* kOrders[] = {"根拠地順", "部隊順", "未哨戒順"};
  // The index is passed as the order, so the labels must follow EPatrolOrder.
  for (int i = 0; i < 3; ++i) Button(canvas, PatrolListOrder(i), kOrders[i]);
  Button(canvas, kPatrolListCancelPatrol, "哨戒取消");
  Button(canvas, kPatrolListClose, "閉じる");
}
