#include "orders/fleet/destination_layout.h"
#include "painter/style.h"

// The picture is 25 pixels taller than the window (190 against 165): the lit buttons lie there,
// from y 165.
PAINT("basesel1.bmp", 168, 190) {
  Panel(canvas, {0, 0, kDestinationSize.cx, kDestinationSize.cy}, "港湾一覧");
  ListFrame(canvas, kDestinationList);
  Label(canvas, {9, 119, 158, 136}, "赤：入港不可", EAlign::kCenter, 12);
  Button(canvas, kDestinationClose, "閉じる");
  Button(canvas, kDestinationOk, "決定");
}
