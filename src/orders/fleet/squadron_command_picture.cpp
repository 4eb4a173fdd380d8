/*
 * Paints the picture of the squadron command window, including one extra face for the stay button,
 * drawn apart from its Button call.
 */
#include "orders/fleet/squadron_command_layout.h"
#include "painter/style.h"

PAINT("subcom1.bmp", 124, 382) {
  Panel(canvas, {0, 0, kSquadronCommandSize.cx, kSquadronCommandSize.cy}, "潜水隊");
  Button(canvas, kSquadronData, "データ");
  Button(canvas, kSquadronStay, "帰投取消");
  Face(canvas, kSquadronStay.Face(kSquadronStayFace), "帰投取消");
  Button(canvas, kSquadronReturn, "帰投");
  Button(canvas, kSquadronSplit, "新規部隊");
  Button(canvas, kSquadronClose, "閉じる");
}
