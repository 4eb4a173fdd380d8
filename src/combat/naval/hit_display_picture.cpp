/*
 * Paints one sheet with the empty hit display on top and, beneath it, the pieces that the window
 * copies from it: both bars and both faces of the close button.
 */
#include "combat/naval/hit_display_layout.h"
#include "painter/style.h"

// The 514 rows are 467 of window, two bars of 11 and a button face of 25.
PAINT("hitdisp1.bmp", 666, 514) {
  Panel(canvas, {0, 0, kHitDisplaySize.cx, kHitDisplaySize.cy});
  Banner(canvas, kHitTitle.Inflated(2), "");
  Cell(canvas, kHitShip);
  Label(canvas, {18, kHitUpper.top - 3, 80, kHitUpper.bottom + 3}, "上部構造");
  Label(canvas, {18, kHitLower.top - 3, 80, kHitLower.bottom + 3}, "下部構造");
  GaugeFrame(canvas, kHitUpper);
  GaugeFrame(canvas, kHitLower);
  Cell(canvas, kHitText.Inflated(6));
  const auto bar = [&](CPoint at, unsigned top, unsigned bottom) {
    canvas.FillDown(CRect::At(at.x, at.y, kHitUpper.Width(), kHitUpper.Height()), CColor(top), CColor(bottom));
  };
  bar(kHitBarFull, 0x8CF0FF, 0x1790B8);
  bar(kHitBarEmpty, 0xC8342C, 0x6E1512);
  Face(canvas, kHitClose.Face(kHitCloseFace), "閉じる");
  Face(canvas, kHitClose.Face(kHitClose.lit), "閉じる", EFace::kLit);
}
