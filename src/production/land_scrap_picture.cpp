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

PAINT("scrap3.bmp", 297, 348) { PaintLandScrap(canvas, 0); }
PAINT("scrap4.bmp", 298, 328) { PaintLandScrap(canvas, 1); }

// The ground of a weapon's symbol, and what stands there when there is none.
PAINT("landsymbg.bmp", 203, 50) {
  canvas.Shade(canvas.Bounds(), [](int x, int y) {
    const double ridge = 26 + 9 * Noise(x / 30.0, 1, 3, 3);
    if (y < ridge) return Mix(CColor(0x7E9FB0), CColor(0xC9D4CF), y / ridge);
    return Mix(CColor(0x7F8656), CColor(0x57603C), (y - ridge) / 24) * (0.85 + 0.3 * Noise(x / 4.0, y / 2.0, 3, 4));
  });
}
