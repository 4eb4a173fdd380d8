/*
 * Paints the form behind the turn information: frames, headings, and a cell with its label for
 * each entry of kTurnInfoCells. The values are left out, as the dialog writes them.
 */
#include "frame/turn_info_layout.h"
#include "painter/style.h"

// The height is the visible 340 plus 25 for the lit button.
PAINT("turninfo1.bmp", 509, 365) {
  canvas.Fill({0, 0, 509, 365}, kInk);
  Panel(canvas, {0, 0, kTurnInfoSize.cx, kTurnInfoSize.cy});
  Cell(canvas, kTurnInfoTitle);
  Group(canvas, {8, 39, 501, 99});
  Group(canvas, {8, 99, 218, 212}, {});
  Group(canvas, {222, 99, 501, 212}, {});
  Group(canvas, {8, 212, 501, 253}, {});
  Group(canvas, {8, 253, 501, 311}, {});
  Label(canvas, {20, TurnInfoGoal(0).top, 56, TurnInfoGoal(0).bottom}, "目標", EAlign::kLeft, 14);
  Label(canvas, {227, 104, 294, 119}, "搭乗員練度", EAlign::kLeft, 13);
  Label(canvas, {20, 224, 130, 241}, "連合国の情勢", EAlign::kLeft, 14);
  for (const CTurnInfoCell& cell : kTurnInfoCells) {
    Cell(canvas, cell.place);
    const int left = cell.place.left, top = cell.place.top;
    // Labels are aligned to the right, so only their end is fixed; this is the room they have to
    // the left.
    constexpr int kWidest = 158;
    Label(canvas, {left - kWidest, top, left - 4, top + 15}, cell.label, EAlign::kRight, 13);
  }
  Button(canvas, kTurnInfoOk, "閉じる");
}
