/*
 * Paints the backgrounds of the scrapping dialogs from the same rectangles that the dialogs use
 * for their text and buttons, so that a change in the layout moves both. Labels have coordinates
 * of their own here and must be moved by hand.
 */
#include "production/air_scrap_layout.h"
#include "production/scrap_picture.h"

namespace {

void PaintAirScrap(CCanvas& canvas, int place) {
  const CSize size = kAirScrapSizes[place];
  Panel(canvas, {0, 0, size.cx, size.cy}, "航空機の廃棄");
  Cell(canvas, kAirScrapName);
  Cell(canvas, kAirScrapSymbol);
  Label(canvas, {18, 113, 74, 130}, "保有数");
  Cell(canvas, kAirScrapStock);
  Label(canvas, {145, 113, 193, 130}, "廃棄数");
  Cell(canvas, kAirScrapAmount);
  Button(canvas, kAirScrapClose[place], "中止");
  Button(canvas, kAirScrapOk[place], "廃棄実行");

  static constexpr const char* kRows[] = {"鉄", "ｱﾙﾐ", "弾薬", "発動機"};
  // The stockpile takes all four row titles; a base drops the last, for engines.
  ScrapTable(canvas, size, std::span(kRows).first(place == 0 ? 4 : 3), AirScrapValue);
  if (place == 0) {
    Label(canvas, {14, kAirScrapEngine.top, 60, kAirScrapEngine.bottom}, "名称");
    Cell(canvas, kAirScrapEngine);
  }
}

}  // namespace

// The height is the dialog's 315 plus two strips of 25 for the lit and disabled buttons.
PAINT("scrap1.bmp", 298, 365) { PaintAirScrap(canvas, 0); }
// Likewise 277 + 50 = 327.
PAINT("scrap6.bmp", 298, 327) { PaintAirScrap(canvas, 1); }

// The button pictures start at 300, so two strips of 25 end at 350.
PAINT("airscrap1.bmp", 372, 350) {
  Panel(canvas, {0, 0, kShipAirScrapSize.cx, kShipAirScrapSize.cy}, "搭載機の廃棄");
  Label(canvas, {14, 26, 357, 44}, "廃棄する機種を選び、数を決めます", EAlign::kLeft, 13);
  ListFrame(canvas, kShipAirScrapList, kShipAirScrapColumns, 17);
  Label(canvas, {14, 227, 47, 244}, "搭載");
  Cell(canvas, kShipAirScrapSpace);
  Button(canvas, kShipAirScrapClose, "中止");
  Button(canvas, kShipAirScrapOk, "廃棄実行");
}
