/*
 * Paints the backgrounds of the mobilisation screen and its two dialogs, one PAINT block for each
 * bitmap. Frames, buttons and cells take their places from the layout header that the live screen
 * also uses, so moving something there moves both. Below its visible part each bitmap holds
 * further faces, and the large one also the panel of the order stage, which PaintOrders draws at
 * its stored place. The tables on towns and civil level are fixed text and do not follow the rules
 * in the code.
 */
#include "painter/world_map.h"
#include "phases/turn_screen_picture.h"
#include "production/mobilisation_layout.h"

namespace {

// What the towns give, in the colours that they have in the lists.
void PaintTowns(CCanvas& canvas) {
  struct CTown {
    const char* name;
    CColor color;
    const char *normal, *twice, *horses;
  };
  // The colours repeat those of GetBaseRow in other notation: 0xFFAA00 is (255, 170, 0), 0x44FF53
  // is (68, 255, 83) and 0x4FDBFF is (79, 219, 255). Change them in both places.
  const CTown kTowns[] = {{"小都市", CColor(0xFFAA00), "1", "2", "2頭"},
                          {"中都市", CColor(0x44FF53), "4", "8", "8頭"},
                          {"大都市", CColor(0x4FDBFF), "9", "18", "18頭"}};
  constexpr const char* kTitles[] = {"都市規模", "通常", "２倍", "軍馬"};
  constexpr int kLeft = 24, kTop = 326, kWidth = 74, kHeight = 19;
  // Row 0 holds the titles and gets no cell behind its text. The place is 4 narrower and 3 lower
  // than the grid step, which leaves the gaps: row 3, column 3 covers 246 to 316 by 383 to 399,
  // still inside the group.
  const auto cell = [&](int row, int column, std::string_view text, const CColor& color) {
    const CRect place = CRect::At(kLeft + kWidth * column, kTop + kHeight * row, kWidth - 4, kHeight - 3);
    if (row > 0) Cell(canvas, place);
    canvas.Text(place, text, color, 14, EAlign::kCenter);
  };
  Group(canvas, {12, 300, 330, 410}, "都市ごとの動員分隊数");
  for (int i = 0; i < 4; ++i) cell(0, i, kTitles[i], kBrassLight);
  for (int i = 0; i < 3; ++i) {
    const CTown& town = kTowns[i];
    cell(i + 1, 0, town.name, town.color);
    cell(i + 1, 1, town.normal, kIvory);
    cell(i + 1, 2, town.twice, kIvory);
    cell(i + 1, 3, town.horses, kIvory);
  }
  Group(canvas, {344, 300, 674, 410}, "動員と民度");
  // These are words only. What the player may choose is decided by CMobilisation::IsModeAllowed,
  // so a change of the rules has to be made here too.
  constexpr const char* kRules[][3] = {{"なし", "民度が3上がる", ""},
                                       {"通常", "民度は変わらない", "民度30以上"},
                                       {"２倍", "民度が3下がる", "民度50以上"}};
  for (int i = 0; i < 3; ++i) {
    const int top = 328 + 26 * i;
    canvas.Text({360, top, 400, top + 16}, kRules[i][0], kBrassLight, 14);
    Label(canvas, {410, top, 550, top + 16}, kRules[i][1]);
    Label(canvas, {560, top, 664, top + 16}, kRules[i][2]);
  }
}

void PaintOrders(CCanvas& canvas) {
  // The layout gives places on the screen, but the panel is painted where it is stored, 660 - 225
  // = 435 lower. The order list, for instance, moves from y 278 to 713.
  const int shift = kMobilisationPanel.top - kMobilisationPanelPlace.y;
  const auto below = [=](const CRect& rect) { return rect.Moved(0, shift); };
  EmptyRow(canvas, kMobilisationPanelPlace, kMobilisationPanel);
  Heading(canvas, below({12, 232, 822, 252}), "動員する部隊");
  ListFrame(canvas, below(kMobilisationOrders), kMobilisationOrderColumns, 18);
  // Takes a copy of each cell, since the layout is constant and only the place has to be shifted.
  for (CCellLayout cell : kMobilisationOrdered) {
    cell.place = below(cell.place);
    Cells(canvas, {&cell, 1});
  }
  CSpotLayout reset = kMobilisationReset;
  // Only the place moves with the panel. The corner of the lit face already is a position in the
  // bitmap and must stay.
  reset.place = below(reset.place);
  Button(canvas, reset, "全て取消");
}

}  // namespace

PAINT("product3.bmp", 1041, 923) {
  TurnScreen(canvas, "動員", kMobilisationEnd.lit);
  PaintOrders(canvas);  // on the empty ground

  for (int i = 0; i < kMobilisationLists; ++i) ListFrame(canvas, MobilisationBases(i), kMobilisationBaseColumns, 18);
  Button(canvas, kMobilisationAllNormal, "全て通常");
  Button(canvas, kMobilisationAllDouble, "全て２倍");
  Button(canvas, kMobilisationAllNone, "全てなし");
  Label(canvas, {14, 267, 120, 284}, "動員分隊数", EAlign::kRight);
  Cell(canvas, kMobilisationSquads);
  Button(canvas, kMobilisationProceed, "部隊の動員へ");
  PaintTowns(canvas);

  Group(canvas, {6, 480, 136, 656}, "国家備蓄");
  Cells(canvas, kMobilisationStocks);
  ListFrame(canvas, kMobilisationChassis, kMobilisationChassisColumns, 18);
  ListFrame(canvas, kMobilisationLands, kMobilisationLandColumns, 18);
  Label(canvas, {420, 453, 500, 471}, "表示する種類", EAlign::kRight, 13);
  Button(canvas, kMobilisationScrapChassis, "廃棄");
  Button(canvas, kMobilisationScrapLand, "廃棄");
  // The visible button begins as disabled, because the screen opens with the towns and the phase
  // cannot be ended before the orders.
  Face(canvas, kMobilisationEnd.Face(kMobilisationEnd.disabled), "終了", EFace::kDisabled);

  Hint(canvas, "町や部隊をダブルクリックすると、動員のしかたと数を変えられます。", 146);

  constexpr CRect kMap{624, 452, 1010, 622};
  canvas.Frame(kMap.Inflated(2), kBrass);
  DrawWorldPart(canvas, kMap, {372, 122}, 1.5);
}

// The dialog takes the upper 185 rows of the 386; the faces fill the rest. The digits on the
// buttons are the keys that OnAccelerator accepts.
PAINT("product3a.bmp", 123, 386) {
  Panel(canvas, {0, 0, kMobiliseModeSize.cx, kMobiliseModeSize.cy});
  Cells(canvas, kMobiliseModeCells);
  Button(canvas, kMobiliseNormal, "１：通常");
  Button(canvas, kMobiliseDouble, "２：２倍");
  Button(canvas, kMobiliseNone, "０：なし");
  Button(canvas, kMobiliseModeCancel, "中止");
}

PAINT("product3b.bmp", 297, 341) {
  Panel(canvas, {0, 0, kMobiliseCountSize.cx, kMobiliseCountSize.cy}, "動員数");
  Group(canvas, {6, 190, kMobiliseCountSize.cx - 6, kMobiliseCountSize.cy - 6}, "必要量");
  Cells(canvas, kMobiliseCountCells);
  Cell(canvas, kMobiliseCountSymbol);
  constexpr const char* kTitles[] = {"使用可能", "必要", "残り"};
  // The titles stand 18 above the first row, cells 3 to 5, and so follow its columns.
  for (int i = 0; i < 3; ++i) {
    const CRect& place = kMobiliseCountCells[3 + i].place;
    Label(canvas, {place.left, place.top - 18, place.right, place.top - 2}, kTitles[i], EAlign::kCenter, 13);
  }
  for (const int nRow : {0, 1, 2}) {
    // Cells 4, 7 and 10 are the needs and 5, 8 and 11 the rests; the arrow is centred in the gap
    // between them, 193 to 220.
    const CRect &need = kMobiliseCountCells[4 + 3 * nRow].place, &rest = kMobiliseCountCells[5 + 3 * nRow].place;
    canvas.Text({need.right, need.top, rest.left, need.bottom}, "⇒", kBrassLight, 14, EAlign::kCenter);
  }
  Label(canvas, {145, 113, 193, 130}, "動員数");
  Cell(canvas, kMobiliseCountField);
  Button(canvas, kMobiliseCountCancel, "中止");
  Button(canvas, kMobiliseCountOk, "動員実行");
}
