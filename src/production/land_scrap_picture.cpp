/*
 * Paints the backgrounds of the two scrap dialogs and the ground behind a weapon's symbol. One
 * function serves both dialogs and takes its value fields and buttons from the layout header that
 * the dialog also uses, so a field moved there moves in both.
 */
#include "painter/country.h"
#include "production/land_scrap_layout.h"
#include "production/scrap_picture.h"

namespace {

void PaintLandScrap(CCanvas& canvas, int mode) {
  const CSize size = kLandScrapSizes[mode];
  Panel(canvas, {0, 0, size.cx, size.cy}, "陸戦兵器の廃棄");
  Cell(canvas, kLandScrapName);
  Cell(canvas, kLandScrapSymbol);
  Label(canvas, {18, 114, 74, 130}, "保有数");
  Cell(canvas, kLandScrapStock);
  Label(canvas, {145, 113, 193, 129}, "廃棄数");
  Cell(canvas, kLandScrapAmount);
  Button(canvas, kLandScrapClose[mode], "中止");
  Button(canvas, kLandScrapOk[mode], "廃棄実行");

  static constexpr const char* kRows[] = {"鉄", "軍馬", "ｼｬｰｼ"};
  ScrapTable(canvas, size, kRows, [=](int row, int column) { return LandScrapValue(mode, row, column); });
  if (mode == 0) {
    Label(canvas, {14, kLandScrapChassisName.top, 60, kLandScrapChassisName.bottom}, "名称");
    Cell(canvas, kLandScrapChassisName);
  }
}

}  // namespace

// Taller than the dialog's 297 rows, because the lit and disabled buttons lie below it: the
// disabled one starts at 323 and is 25 high, which makes 348.
PAINT("scrap3.bmp", 297, 348) { PaintLandScrap(canvas, 0); }
PAINT("scrap4.bmp", 298, 328) { PaintLandScrap(canvas, 1); }

// The ground of a weapon's symbol, and what stands there when there is none.
PAINT("landsymbg.bmp", 203, 50) { PaintOpenGround(canvas, canvas.Bounds(), 26, ClearDay(), 4); }
