/*
 * Paints three bitmaps for submarine battles: the battlefield with its headline and hit panels, a
 * sheet of attack lamps and battle kinds, and the engagement window with spare faces for its
 * changing parts. Most rectangles come from the submarine battle layout, so a change there moves
 * what is painted here. Captions are picked by index, which makes their order matter.
 */
#include "combat/naval/battle_panel_picture.h"
#include "combat/naval/fire_plot.h"
#include "combat/naval/submarine_battle_layout.h"

PAINT("SUBBTL1.BMP", 1024, 710) {
  PaintBattlefield(canvas, true, 60, 5);
  PaintBattleHeadline(
      canvas, "潜 水 艦 戦",
      {{kSubmarineBattleWeather, "天候"}, {kSubmarineBattlePatrol, "対潜哨戒"}, {kSubmarineBattleKind, "戦闘形態"}});
  PaintBattlePanel(canvas, 0, {"雷撃命中"});
  PaintBattlePanel(canvas, 1, {"爆雷命中"});
}

PAINT("SBPARTS1.bmp", 626, 58) {
  for (int i = 0; i < kSubmarineAttacks; ++i) {
    Face(canvas, AttackLampFace(kAttackToCome, i), SubmarineAttackNames[i]);
    Face(canvas, AttackLampFace(kAttackNow, i), SubmarineAttackNames[i], EFace::kSelected);
    Face(canvas, AttackLampFace(kAttackNever, i), SubmarineAttackNames[i], EFace::kDisabled);
  }
  constexpr const char* kKinds[] = {"奇襲戦", "通常戦", "退避戦"};
  // The captions stand in the order of ESubmarineBattle: 0 surprise, 1 open, 2 escape. kNoBattle
  // has no face here.
  for (int i = 0; i < 3; ++i) {
    canvas.Fill(SubmarineKindFace(i), kInk);
    canvas.Text(SubmarineKindFace(i), kKinds[i], kBrassLight, 13, EAlign::kCenter);
  }
}

PAINT("SBTACSEL1.bmp", 587, 662) {
  Panel(canvas, {0, 0, kEngageSize.cx, kEngageSize.cy});
  EmptyRow(canvas, kEngageDecidedPlace, kEngageDecided);
  Banner(canvas, {8, 8, 184, 40}, "敵艦隊発見");
  Cell(canvas, CRect::At(kEngageWeather.x, kEngageWeather.y, 47, 28));
  constexpr const char* kLabels[] = {"戦艦", "空母", "巡洋", "小型", "商船", "潜水", "他"};
  for (int side = 0; side < 2; ++side) {
    Cell(canvas, EngageName(side));
    const CPoint portrait = EngagePortrait(side);
    Cell(canvas, CRect::At(portrait.x, portrait.y, 231, 101));
    for (int i = 0; i < kEngageFigures; ++i) {
      const CRect cell = EngageFigure(side, i);
      // Speed and steps have captions of their own; the other figures index kLabels and so must
      // lie within 0 to 6.
      const char* label = i == kEngageSpeed ? "速力" : i == kEngageSteps ? "戦力" : kLabels[i];
      Label(canvas, {cell.left - 50, cell.top, cell.left - 4, cell.bottom}, label, EAlign::kRight, 13);
      Cell(canvas, cell);
    }
  }
  Button(canvas, kEngageAttack, "攻撃");
  Button(canvas, kEngageEvade, "退避");

  // Shifts the button from the window to the decided row on the sheet: one lying 10 right of and 4
  // below kEngageDecidedPlace is painted at x 10, 4 below kEngageDecided.top.
  Face(canvas, kEngageClose.place.Moved(-kEngageDecidedPlace.x, kEngageDecided.top - kEngageDecidedPlace.y), "閉じる");
  Face(canvas, kEngageClose.Face(kEngageClose.lit), "閉じる", EFace::kLit);
  const auto face = [](CPoint at, const CRect& like) { return CRect::At(at.x, at.y, like.Width(), like.Height()); };
  constexpr const char *kScouted[] = {"未索敵", "索敵済"}, *kCommands[] = {"攻撃", "退避"},
                       *kResults[] = {"奇襲成功！", "敵に発見された", "退避中に発見された", "離脱成功"};
  for (int i = 0; i < 2; ++i) {
    Heading(canvas, face(kEngageScoutedFaces[i], kEngageScouted), kScouted[i]);
    Banner(canvas, face(kEngageCommandFaces[i], kEngageCommand), kCommands[i]);
  }
  // Again in the order of ESubmarineBattle, now with kNoBattle as the fourth, the successful
  // escape.
  for (int i = 0; i < 4; ++i) Banner(canvas, face(kEngageResultFaces[i], kEngageResult), kResults[i]);
}
