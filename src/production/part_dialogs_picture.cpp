#include "painter/style.h"
#include "production/part_dialogs_layout.h"

namespace {
// Titles over the three cells of a row.
void Titles(CCanvas& canvas, std::span<const CCellLayout> row, std::array<const char*, 3> titles) {
  for (size_t i = 0; i < titles.size(); ++i) {
    const CRect& place = row[i].place;
    Label(canvas, {place.left, place.top - 18, place.right, place.top - 2}, titles[i], EAlign::kCenter, 13);
  }
}
}  // namespace

PAINT("product4d.bmp", 296, 275) {
  Panel(canvas, {0, 0, kPartProductSize.cx, kPartProductSize.cy}, "生産数");
  Group(canvas, {6, 136, kPartProductSize.cx - 6, kPartProductSize.cy - 6}, "必要量");
  Cells(canvas, kPartProductCells);
  Titles(canvas, std::span(kPartProductCells).subspan(3, 3), {"使用可能", "必要", "残り"});
  Label(canvas, {144, 58, 192, 73}, "生産数");
  Cell(canvas, kPartProductField);
  Button(canvas, kPartProductCancel, "中止");
  Button(canvas, kPartProductOk, "生産実行");
}

PAINT("scrap5.bmp", 298, 239) {
  Panel(canvas, {0, 0, kPartScrapSize.cx, kPartScrapSize.cy}, "廃棄数");
  Group(canvas, {6, 117, kPartScrapSize.cx - 6, kPartScrapSize.cy - 6}, "廃棄による増減");
  Cells(canvas, kPartScrapCells);
  Titles(canvas, std::span(kPartScrapCells).subspan(2, 3), {"現在", "増減", "廃棄後"});
  Label(canvas, {145, 58, 193, 73}, "廃棄数");
  Cell(canvas, kPartScrapField);
  Button(canvas, kPartScrapCancel, "中止");
  Button(canvas, kPartScrapOk, "廃棄実行");
}
