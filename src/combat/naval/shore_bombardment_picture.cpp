/*
 * Paints the backgrounds of the bombardment and of the question how close it goes. Each bitmap is
 * taller than what the dialog shows: below lie strips of faces that the dialogs copy over the
 * picture as things change. Places come from the shared layout, so picture and dialog agree as
 * long as both use it.
 */
#include "combat/base_panel_picture.h"
#include "combat/naval/battle_panel_picture.h"
#include "combat/naval/shore_bombardment_layout.h"
#include "painter/country.h"

namespace {

// Most bases that ships bombard lie on islands: huts, tanks and an airfield's tower between palms, behind a beach.
CLandscape Island() {
  constexpr double kShore = 1000, kLarger = 1.7;  // what stands there would hardly be seen
  CLandscape land = Coast(kShore, 44, 8);
  // Puts a model behind the shore line: x runs along the beach, and behind adds to a depth of
  // 1100.
  const auto put = [&](const CModel& model, double x, double behind, double turn) {
    land.Place(model, {x, 0, kShore * 1.1 + behind}, turn, kLarger);
  };
  for (int i = 0; i < 130; ++i)
    put(Palm(11 + i % 6, i), -720 + i * 11.5 + 12 * Noise(i * 1.7, 2, 1, 3), 150 * Noise(i * 2.9, 5, 1, 4), i * 47);
  // Every third one is a tent, which makes four tents and eight stores. Steps of 74 with a shift
  // of 0 to 39 keep them in order along the beach without looking even; the turn runs from -12 to
  // 11.
  for (int i = 0; i < 12; ++i)
    put(i % 3 == 1 ? Tent(9) : Store(20, 9, i % 2 ? CColor(0x8A8468) : CColor(0x74786C), 4),
        -500 + i * 74 + i * 29 % 40, 26, i * 31 % 24 - 12);
  for (double x : {-330.0, -296.0, -262.0}) put(OilTank(7, 7), x, 60, 0);
  put(Tower(15), -96, 40, 0), put(Mast(34), -190, 70, 0), put(Mast(34), -150, 90, 0);
  return land;
}

void Paint(CCanvas& canvas, bool clear) {
  const CRect view{0, 60, 1024, 710};
  const CScene scene = clear ? ClearDay() : CloudyDay();
  canvas.Clipped(view, [&] {
    PaintSkyAndSea(canvas, view, 300, scene, 8);
    // The landscape counts the horizon from the top of the view, 300 - 60 = 240, while sky and sea
    // take 300 as it is.
    PaintLandscape(canvas, view, {.horizon = 300.0 - view.top, .height = 45}, Island(), scene);
  });
  PaintBattleHeadline(
      canvas, "艦砲射撃",
      {{kBombardmentWeather, "天候"}, {kBombardmentEnd, "最終接近距離"}, {kBombardmentHitRate, "命中率"}});
  Label(canvas, {206, 37, 276, 55}, "距離", EAlign::kRight, 13);
  PaintBasePanel(canvas, kBombardmentBase, kBasePanel, kBasePanelCells);
  PaintBattlePanel(canvas, 0, {"対地命中"});
  constexpr const char* kTargets[] = {"工場", "陣地", "飛行場", "倉庫"};
  for (int i = 0; i < 4; ++i) {
    // Unlit in its place, lit in the strip below. The order of the names must be that of the shore
    // targets from kShoreFactories on, since the dialog picks lamps by that index.
    Face(canvas, BombardmentLamp(i), kTargets[i], EFace::kDisabled);
    Face(canvas, BombardmentLampFace(i), kTargets[i], EFace::kSelected);
  }
  // Three rows of 18 from 710 on end at 764, just where the lamps' strip begins.
  for (int i = 0; i < kBombardmentDistances; ++i) {
    const std::string distance = std::to_string(16 - i);
    Face(canvas, DistanceFace(kDistanceAhead, i), distance);
    Face(canvas, DistanceFace(kDistanceNow, i), distance, EFace::kSelected);
    Face(canvas, DistanceFace(kDistanceNever, i), distance, EFace::kDisabled);
  }
}

}  // namespace

PAINT("bwbtl1.bmp", 1024, 790) { Paint(canvas, true); }
PAINT("bwbtl2.bmp", 1024, 790) { Paint(canvas, false); }

// Below the 357 that the dialog shows, 14 lit rows at six to a line need three lines of 17: 357 +
// 51 = 408.
PAINT("BWTACSEL1.bmp", 297, 408) {
  Panel(canvas, {0, 0, kDistanceChoiceSize.cx, kDistanceChoiceSize.cy});
  Banner(canvas, {8, 8, 180, 40}, "最終接近距離");
  Cell(canvas, kDistanceChoiceFleet);
  Cell(canvas, CRect::At(kDistanceChoiceWeather.x, kDistanceChoiceWeather.y, 47, 28));
  Label(canvas, {16, 82, 61, 99}, "距離", EAlign::kCenter);
  Label(canvas, {66, 82, 158, 99}, "届く砲");
  Label(canvas, {162, 82, 212, 99}, "門数", EAlign::kRight);
  for (int i = 0; i < kBombardmentDistances; ++i) {
    Button(canvas, DistanceChoiceRow(i), std::to_string(16 - i));
    Cell(canvas, DistanceChoiceGuns(i));
    Cell(canvas, DistanceChoiceCount(i));
  }
}
