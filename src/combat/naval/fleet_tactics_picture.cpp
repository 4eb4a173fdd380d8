/*
 * Paints the tactics window with empty cells and, below it, the strip and button faces that are
 * copied over it later. The places come from the layout header.
 */
#include "combat/naval/fleet_tactics_layout.h"
#include "data/forces/force.h"
#include "painter/style.h"

// The height of 497 is where the disabled faces end: 472 + 25.
PAINT("FBTACSEL1.bmp", 551, 497) {
  Panel(canvas, {0, 0, kTacticsSize.cx, kTacticsSize.cy});
  EmptyRow(canvas, kTacticsDecidedPlace, kTacticsDecided);
  Banner(canvas, {8, 8, 150, 40}, "艦隊遭遇");
  Cell(canvas, CRect::At(kTacticsWeather.x, kTacticsWeather.y, 47, 28));
  Cell(canvas, kTacticsTime);
  for (int side = 0; side < 2; ++side) {
    Cell(canvas, TacticsName(side));
    Cell(canvas, CRect::At(TacticsPortrait(side).x, TacticsPortrait(side).y, 231, 101));
    for (int i = 0; i < kTacticsFigures; ++i) {
      const CRect cell = TacticsFigure(side, i);
      Label(canvas, {cell.left - 58, cell.top, cell.left - 4, cell.bottom}, kTacticsLabels[i]);
      Cell(canvas, cell);
    }
    Cell(canvas, TacticsStance(side));
  }
  for (int i = 0; i < 3; ++i) Button(canvas, TacticsButton(i), BattleStanceNames[i]);

  // The row as it looks when all is decided.
  const CRect ok = kTacticsOk.place.Moved(-kTacticsDecidedPlace.x, kTacticsDecided.top - kTacticsDecidedPlace.y);
  // The face lies 34 lower than on the window, at y 422 instead of 388, so copying the strip up
  // brings it to kTacticsOk.
  Face(canvas, ok, "決定");
  Face(canvas, kTacticsOk.Face(kTacticsOk.lit), "決定", EFace::kLit);
}
