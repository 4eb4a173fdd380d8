#include "combat/base_panel_picture.h"
#include "combat/naval/battle_panel_picture.h"
#include "combat/naval/shore_bombardment_layout.h"
#include "painter/country.h"

namespace {

void Paint(CCanvas& canvas, bool clear) {
  const CRect view{0, 60, 1024, 710};
  const CScene scene = clear ? ClearDay() : CloudyDay();
  canvas.Clipped(view, [&] {
    PaintSkyAndSea(canvas, view, 300, scene, 8);
    CLandscape coast = Coast(2300, 260, 8);
    AddHarbour(coast, 1500, false);
    PaintLandscape(canvas, view, {.horizon = 300.0 - view.top, .height = 45}, coast, scene);
  });
  PaintBattleHeadline(
      canvas, "艦砲射撃",
      {{kBombardmentWeather, "天候"}, {kBombardmentEnd, "最終接近距離"}, {kBombardmentHitRate, "命中率"}});
  Label(canvas, {206, 37, 276, 55}, "距離", EAlign::kRight, 13);
  PaintBasePanel(canvas, kBombardmentBase, kBasePanel, kBasePanelCells);
  PaintBattlePanel(canvas, 0, {"対地命中"});
  constexpr const char* kTargets[] = {"工場", "陣地", "飛行場", "倉庫"};
  for (int i = 0; i < 4; ++i) {
    Face(canvas, BombardmentLamp(i), kTargets[i], EFace::kDisabled);
    Face(canvas, BombardmentLampFace(i), kTargets[i], EFace::kSelected);
  }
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
