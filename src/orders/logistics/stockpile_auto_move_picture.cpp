/*
 * Paints the pictures of the list and of the single order from the layout constants, each with its
 * button faces in extra rows below the window.
 */
#include "orders/logistics/stockpile_auto_move_layout.h"
#include "painter/style.h"

// The window is 373 high; the 60 rows below hold faces at 373, 392 and 411, the last ones 22 high,
// which makes 433.
PAINT("automove1.bmp", 295, 433) {
  Panel(canvas, {0, 0, kAutoMoveListSize.cx, kAutoMoveListSize.cy});
  ListFrame(canvas, kAutoMoveList, kAutoMoveColumns, 19);
  Label(canvas, {15, 9, 281, 25}, "※一覧をダブルクリックして内容を決めます。", EAlign::kLeft, 13);
  Button(canvas, kAutoMoveNew, "新規");
  Button(canvas, kAutoMoveDelete, "削除");
  Button(canvas, kAutoMoveUp, "上へ");
  Button(canvas, kAutoMoveDown, "下へ");
  Button(canvas, kAutoMoveClose, "閉じる");
}

PAINT("automove2.bmp", 362, 167) {
  Panel(canvas, {0, 0, kAutoMoveEntrySize.cx, kAutoMoveEntrySize.cy}, "国家備蓄自動移動");
  const std::pair<CRect, const char*> fields[] = {{kAutoMoveBase, "根拠地"},
                                                  {kAutoMoveDirection, "方向"},
                                                  {kAutoMoveMaterial, "物資"},
                                                  {kAutoMoveMaximum, "最大量/ﾀｰﾝ"}};
  for (const auto& [rect, label] : fields) {
    Label(canvas, {rect.left, 33, rect.right, 51}, label, EAlign::kCenter);
    // The rectangles of the three boxes include their open lists, down to 204 or 254. The cell
    // takes its bottom from the maximum instead, 69 + 3 = 72, so that only the closed line is
    // framed.
    Cell(canvas, {rect.left, rect.top, rect.right, kAutoMoveMaximum.bottom + 3});
  }
  Button(canvas, kAutoMoveEntryClose, "閉じる");
  Button(canvas, kAutoMoveEntryOk, "決定");
}
