#include <iterator>

#include "orders/fleet/opening_classes_layout.h"
#include "painter/style.h"

PAINT("clsedit1.bmp", 326, 302) {
  Panel(canvas, {0, 0, kOpeningClassesSize.cx, kOpeningClassesSize.cy}, "開戦時の艦型");
  for (int i = 0; i < static_cast<int>(std::size(kOpeningShips)); ++i) {
    const CRect box = OpeningClassBox(i);
    Label(canvas, {box.left - 40, box.top, box.left - 6, box.top + 20}, kOpeningShips[i], EAlign::kRight);
  }
  Button(canvas, kOpeningClassesOk, "決定");
}
