/*
 * Paints the two backgrounds of the fleet battle, by day and by night, and a sheet of small faces.
 * Both backgrounds go through one Paint, so a change to the headline or the panels reaches both.
 */
#include "combat/naval/battle_form.h"
#include "combat/naval/battle_panel_picture.h"
#include "combat/naval/fleet_battle_layout.h"
#include "data/forces/force.h"

namespace {

void Paint(CCanvas& canvas, bool day) {
  PaintBattlefield(canvas, day, 60, 3);
  PaintBattleHeadline(canvas, "海　　戦",
                      {{kFleetBattleWeather, "天候"},
                       {kFleetBattleEnd, "最終ラウンド"},
                       {kFleetBattleDistance, "距離"},
                       {kFleetBattleForm, "戦闘形態"}});
  // The label ends at x 276, four short of the first round's face at 280.
  Label(canvas, {206, 37, 276, 55}, "ラウンド", EAlign::kRight, 13);
  for (const int side : {0, 1}) PaintBattlePanel(canvas, side, {"砲撃命中", "雷撃命中"});
}

}  // namespace

PAINT("Fleetbtl1.bmp", 1024, 710) { Paint(canvas, true); }
PAINT("Fleetbtl2.bmp", 1024, 710) { Paint(canvas, false); }

PAINT("fbparts1.bmp", 512, 400) {
  // Rounds count from 1 and RoundFace subtracts it: round 3 as the current one lies at 60, 18.
  for (int n = 1; n <= kBattleRounds; ++n) {
    const std::string number = std::to_string(n);
    Face(canvas, RoundFace(kRoundToCome, n), number);
    Face(canvas, RoundFace(kRoundNow, n), number, EFace::kSelected);
    Face(canvas, RoundFace(kRoundNever, n), number, EFace::kDisabled);
  }
  for (int i = 0; i < 4; ++i) {
    canvas.Fill(BattleFormFace(i), kInk);
    canvas.Text(BattleFormFace(i), BattleFormNames[i], kBrassLight, 13, EAlign::kCenter);
  }
  for (int i = 0; i < 3; ++i) Banner(canvas, BattleStanceFace(i), BattleStanceNames[i]);
}
