/*
 * Paints three bitmaps for the land battle: the main screen, the enlarged lists, and a small sheet
 * with two flags and five signs for field works. Rectangles come largely from the layout tables,
 * so the frames follow a change made there. The two list helpers serve the first two pictures and
 * differ in the place and the columns they hand to ListFrame.
 */
#include "combat/land/land_battle_layout.h"
#include "painter/style.h"

namespace {

void ListOf(CCanvas& canvas, int list) {
  ListFrame(canvas, kLandBattleListPlaces[list].place, LandBattleColumns(list), kLandBattleTitles);
}
// The attacker's rear list has a column set of its own; the other lists get theirs by index.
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

PAINT("lbparts1.bmp", 96, 111) {
  constexpr int kJapan = 0, kAllies = 11;
  Flag(canvas, LandBattleFlagSign(true), kJapan);
  Flag(canvas, LandBattleFlagSign(false), kAllies);
  // An ever thicker wall of sandbags, at last with pillboxes that look at the attacker. The battlefield shows through
  // the black.
  constexpr CColor kGap(0), kOutline(0x2A2318), kBag(0xC9B37C), kBagLight(0xE6D5A5), kConcrete(0xB4B4AC),
      kSlit(0x22231F);
  for (int n = 0; n < 5; ++n) {
    const CRect sign = LandBattleWorksSign(n);
    canvas.Fill(sign, kGap);
    constexpr int kBags = 15;
    // The radius grows from 4.4 at n = 0 to 6.4 at n = 4, which around a middle of 6.5 still fits
    // into 13 pixels.
    const double radius = 4.4 + n / 2.0, middle = sign.left + 6.5;
    const auto height = [&](int i) { return sign.top + (i + 0.5) * sign.Height() / kBags; };
    for (int i = 0; i < kBags; ++i) {
      canvas.Ellipse({middle, height(i)}, radius, 4.6, kOutline);
      canvas.Ellipse({middle, height(i)}, radius - 1, 3.4, kBag);
      canvas.Ellipse({middle - 0.5, height(i) - 1.2}, radius - 2.5, 1.1, kBagLight);
    }
    // Signs 0 to 2 get no pillbox, sign 3 gets them at bags 2 and 12, sign 4 at bags 2, 7 and 12.
    // They are painted after the whole wall because they must cover the bags.
    for (int i = 2; n >= 3 && i < kBags; i += n == 3 ? 10 : 5) {
      const CRect box = CRect::At(sign.left, static_cast<int>(height(i)) - 8, 13, 16);
      canvas.Round(box, 3, kOutline);
      canvas.Round({box.left + 1, box.top + 1, box.right - 1, box.bottom - 1}, 2, kConcrete);
      canvas.Fill(CRect::At(box.left + 2, box.top + 4, 2, 8), kSlit);
    }
  }
}
