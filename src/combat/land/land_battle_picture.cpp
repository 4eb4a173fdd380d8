#include "combat/land/land_battle_layout.h"
#include "painter/style.h"

namespace {

void ListOf(CCanvas& canvas, int list) {
  ListFrame(canvas, kLandBattleListPlaces[list].place, LandBattleColumns(list), kLandBattleTitles);
}
void LargeListOf(CCanvas& canvas, int list) {
  const CRect& place = kLandBattleListPlaces[list].large;
  if (list == kAttackRear)
    ListFrame(canvas, place, kLandBattleRearColumns, kLandBattleTitles);
  else
    ListFrame(canvas, place, LandBattleLargeColumns(list), kLandBattleTitles);
}

}  // namespace

PAINT("landbtl1.bmp", 1024, 760) {
  Panel(canvas, {0, 0, 1024, 710});
  Banner(canvas, {8, 4, 130, 34}, "陸　戦");
  for (int side = 0; side < 2; ++side) {
    Cell(canvas, LandBattleHeadquarters(side));
    Cells(canvas, side == 0 ? kAttackerFigures : kDefenderFigures);
    const CRect gauge = LandBattleGauge(side);
    GaugeFrame(canvas, gauge);
    const CPoint men = LandBattleMen(side);
    Cell(canvas, CRect::At(men.x, men.y, kLandBattleMen.cx, kLandBattleMen.cy));
  }
  for (int i = 0; i < kLandBattleLists; ++i) ListOf(canvas, i);
  Cells(canvas, kLandBattleSite);
  Label(canvas, {264, 195, 386, 213}, "ラウンド", EAlign::kRight);
  for (int i = 0; i < kLandBattleRounds; ++i) Cell(canvas, LandBattleRound(i));
  Cell(canvas, kLandBattleField);
  Button(canvas, kLandBattleEnlarge, "一覧拡大");
  Button(canvas, kLandBattleTactic, "戦　術");
  Button(canvas, kLandBattleExecute, "実　行");
  Face(canvas, kLandBattleBackFace, "戻　る");
  Face(canvas, kLandBattleBack.Face(kLandBattleBack.lit), "戻　る", EFace::kLit);
}

PAINT("LBPARTS3.bmp", 1024, 636) {
  for (int i = 0; i < kLandBattleLists; ++i) {
    const CRect& place = kLandBattleListPlaces[i].large;
    Panel(canvas, {place.left - 6, place.top - 22, place.right + 6, place.bottom + 5});
    LargeListOf(canvas, i);
  }
}

// Trenches, wire and bunkers.
PAINT("lbparts1.bmp", 96, 111) {
  constexpr int kJapan = 0, kAllies = 11;
  Flag(canvas, LandBattleFlagSign(true), kJapan);
  Flag(canvas, LandBattleFlagSign(false), kAllies);
  for (int n = 0; n < 5; ++n) {
    const CRect sign = LandBattleWorksSign(n);
    canvas.FillDown(sign, CColor(0x6B5A3A), CColor(0x3F3422));
    for (int i = 0; i <= 2 * n + 2; ++i) {
      const int y = sign.top + 6 + i * 98 / (2 * n + 3);
      if (n >= 3 && i % 2 == 0)
        canvas.Fill({sign.left + 2, y, sign.right - 2, y + 9}, CColor(0xB9B6AA));
      else
        canvas.Line({sign.left + 2.0, y + 4.0}, {sign.right - 2.0, y + 1.0}, CColor(0xD9C58E), 1.6);
    }
    canvas.Frame(sign, kInk);
  }
}
