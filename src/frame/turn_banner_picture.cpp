/*
 * Paints the picture from which the turn banner is made up: the visible panel, and around it the
 * cells that the dialog copies onto the panel. Painter and dialog take their places from the same
 * layout, so a cell that is moved there moves for both.
 */
#include <string>

#include "frame/turn_banner_layout.h"
#include "painter/style.h"

namespace {

constexpr CRect At(CPoint at, CSize size) { return CRect::At(at.x, at.y, size.cx, size.cy); }

// The cells stand on the same paper as the panel, so that they can be laid over it.
template <class Text>
void PaintCells(CCanvas& canvas, const CBannerCells& cells, double size, const CColor& color, Text text) {
  // n is the value itself, not an index, so the month cells run from 1 to 12. The text function
  // turns it into the caption.
  for (int n = cells.nFirst; n < cells.nFirst + cells.nCount; ++n) {
    const CRect cell = cells.Picture(n);
    canvas.Fill(cell, kDeepSea);
    canvas.Text(cell, text(n), color, size, EAlign::kCenter);
  }
}

}  // namespace

// The width has to hold the lit button, 185 + 106 = 291, and the height the nine year cells, 218 +
// 9 * 55 = 713.
PAINT("TURNDISP.bmp", 291, 713) {
  canvas.Fill({0, 0, 291, 713}, kInk);
  Panel(canvas, {0, 0, kTurnBannerSize.cx, kTurnBannerSize.cy});
  canvas.Fill(CRect{12, 10, 270, 72}, kDeepSea);
  Label(canvas, {16, 80, 62, 105}, "ターン", EAlign::kCenter, 13);
  for (int turn = 1; turn <= kBannerTurns.nCount; ++turn) {
    const CRect place = At(GetBannerTurnAt(turn), kBannerTurns.cell);
    // Each number is painted twice: dim on the panel, and lit in a cell that the dialog lays over
    // the dim one when that turn begins. Turn 7 stands in the second column and row, at (103,
    // 106).
    Face(canvas, place, std::to_string(turn), EFace::kDisabled);
    Face(canvas, kBannerTurns.Picture(turn), std::to_string(turn), EFace::kLit);
  }
  PaintCells(canvas, kBannerYears, 46, kBrassLight, [](int year) { return std::to_string(year) + "年"; });
  // The era's first year is 1926, so 1939 becomes its year 14.
  PaintCells(canvas, kBannerSmallYears, 18, kIvory,
             [](int year) { return "昭和" + std::to_string(year - 1925) + "年"; });
  PaintCells(canvas, kBannerMonths, 22, kIvory, [](int month) { return std::to_string(month) + "月"; });
  Button(canvas, kTurnBannerOk, "了解");
}
