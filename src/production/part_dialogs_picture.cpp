/*
 * Paints the background of the dialog for scrapping parts, with its panel, cells, column captions
 * and buttons placed by the layout's constants.
 */
#include "painter/style.h"
#include "production/part_dialogs_layout.h"

PAINT("scrap5.bmp", 298, 239) {
  Panel(canvas, {0, 0, kPartScrapSize.cx, kPartScrapSize.cy}, "廃棄数");
  Group(canvas, {6, 117, kPartScrapSize.cx - 6, kPartScrapSize.cy - 6}, "廃棄による増減");
  Cells(canvas, kPartScrapCells);
  constexpr const char* kColumns[] = {"現在", "増減", "廃棄後"};
  for (int i = 0; i < 3; ++i) {
    // The columns start at entry 2; each caption takes the 16 pixels that end 2 above its cell.
    const CRect& place = kPartScrapCells[2 + i].place;
    Label(canvas, {place.left, place.top - 18, place.right, place.top - 2}, kColumns[i], EAlign::kCenter, 13);
  }
  Label(canvas, {145, 58, 193, 73}, "廃棄数");
  Cell(canvas, kPartScrapField);
  Button(canvas, kPartScrapCancel, "中止");
  Button(canvas, kPartScrapOk, "廃棄実行");
}
