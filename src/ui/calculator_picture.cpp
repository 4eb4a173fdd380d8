/*
 * Paints the picture from which the calculator window copies: the face on top, and below it the
 * area for pressed keys and the strip of digits. Places come from the layout table that the window
 * uses too, so a change there moves both together.
 */
#include "painter/style.h"
#include "ui/calculator_layout.h"

namespace {

// A digit of seven bars, as on the brass counters of a plotting table.
void PaintDigit(CCanvas& canvas, CPoint at, int digit) {
  // Bit n of an entry lights bar n of kEnds. The last entry, 0, lights none and gives the blank.
  static constexpr int kBars[] = {0x77, 0x24, 0x5D, 0x6D, 0x2E, 0x6B, 0x7B, 0x25, 0x7F, 0x6F, 0};
  static constexpr CPoint2 kEnds[][2] = {{{5, 4}, {13, 4}},       {{4, 5}, {4, 14}},  {{14, 5}, {14, 14}},
                                         {{5, 14.5}, {13, 14.5}}, {{4, 15}, {4, 24}}, {{14, 15}, {14, 24}},
                                         {{5, 25}, {13, 25}}};
  const CRect cell = CRect::At(at.x, at.y, kCalculatorDigit.cx, kCalculatorDigit.cy);
  canvas.Fill(cell, CColor(0x0A1410));
  for (int bar = 0; bar < 7; ++bar) {
    const CPoint2 from{at.x + kEnds[bar][0].x, at.y + kEnds[bar][0].y},
        to{at.x + kEnds[bar][1].x, at.y + kEnds[bar][1].y};
    const bool on = kBars[digit] >> bar & 1;
    // The wide, faint line goes first, so that the narrow one lies on top of it.
    if (on) canvas.Line(from, to, CColor(0xFFC94A, 0.25), 5);
    canvas.Line(from, to, on ? CColor(0xFFDC7A) : CColor(0x1B2C24), 2.6);
  }
}

}  // namespace

// The height is the strip's top plus one digit: 348 + 29 = 377.
PAINT("calc.bmp", 208, 377) {
  Panel(canvas, {0, 0, kCalculatorSize.cx, kCalculatorSize.cy});
  canvas.Fill({0, kCalculatorSize.cy, 208, 377}, kInk);
  Cell(canvas, kCalculatorDisplay);
  for (int i = 0; i < 9; ++i)
    PaintDigit(canvas, {kCalculatorDisplay.left + i * kCalculatorDigit.cx, kCalculatorDisplay.top}, 10);
  // In the order of kCalculatorKeys, as both are read with the same index.
  static constexpr const char* kTexts[] = {"0", "1", "2",   "3",    "4",    "5",    "6",    "7",
                                           "8", "9", "000", "戻す", "記憶", "最大", "決定", "Ｃ"};
  for (size_t i = 0; i < kCalculatorKeys.size(); ++i) Button(canvas, kCalculatorKeys[i], kTexts[i]);
  Label(canvas, {14, 196, 58, 211}, "記憶値", EAlign::kLeft, 13);
  Cell(canvas, kCalculatorMemory);
  for (int digit = 0; digit <= 10; ++digit)
    PaintDigit(canvas, {kCalculatorDigitPictures.x + digit * kCalculatorDigit.cx, kCalculatorDigitPictures.y}, digit);
}
