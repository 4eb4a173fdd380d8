/*
 * Paints the three backgrounds of the air combat window, which differ only in their sky. Cells,
 * panels and gauges come from the same layout the dialog writes by, so figures and frames move
 * together.
 */
#include "combat/air/air_combat_layout.h"
#include "painter/scenery.h"
#include "painter/style.h"

namespace {

void Paint(CCanvas& canvas, const CScene& scene) {
  const CRect sky{0, 56, 1024, 710};
  canvas.Clipped(sky, [&] { PaintSky(canvas, sky, 780, scene, 11); });
  Panel(canvas, {0, 0, 1024, 56});
  Banner(canvas, {8, 6, 150, 50}, "空　戦");
  // Only the first entry names std::pair; the type of the list follows from it, so the others can
  // do with braces.
  for (const auto& [cell, label] :
       {std::pair(kAirCombatPlace, "空域"), {kAirCombatAltitude, "高度"}, {kAirCombatWeather, "天候"}}) {
    Label(canvas, {cell.left - 54, cell.top, cell.left - 4, cell.bottom}, label, EAlign::kRight);
    Cell(canvas, cell);
  }
  for (int side = 0; side < 2; ++side) {
    Panel(canvas, AirCombatPanel(side));
    for (int i = 0; i < kAirFigures; ++i) {
      const CRect cell = AirCombatFigure(side, i);
      Label(canvas, {cell.left - 50, cell.top, cell.left - 4, cell.bottom}, kAirFigureNames[i], EAlign::kRight, 13);
      Cell(canvas, cell);
    }
    const CRect gauge = AirCombatGauge(side);
    // Side 0 is the raid, as in CAirCombat::ESide.
    Label(canvas, {gauge.left, gauge.top - 24, gauge.right, gauge.top - 6}, side == 0 ? "攻撃隊" : "迎撃隊");
    GaugeFrame(canvas, gauge);
  }
}

}  // namespace

PAINT("airbtl1.bmp", 1024, 710) { Paint(canvas, ClearDay()); }
PAINT("airbtl2.bmp", 1024, 710) { Paint(canvas, CloudyDay()); }
PAINT("airbtl3.bmp", 1024, 710) { Paint(canvas, Night()); }
