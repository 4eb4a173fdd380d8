/*
 * Paints the background on which the army move dialog puts its lists, fields and texts. Cells,
 * lists and buttons take their places from the layout shared with the dialog, so that frames and
 * contents meet. The group boxes and the arrow have their own numbers here and must be moved by
 * hand when the layout changes.
 */
#include "data/world/material.h"
#include "orders/land/army_move.h"
#include "orders/land/army_move_layout.h"
#include "painter/country.h"
#include "painter/style.h"

namespace {

// A column on the march.
void PaintMarch(CCanvas& canvas, const CRect& view) {
  using enum ELandKind;
  canvas.Clipped(view, [&] {
    PaintOpenGround(canvas, view, 14, ClearDay(), 2);
    const CLandWeaponShape kColumn[] = {Tank("Chi-Ha", 57, .7), Unit(kTruck), Unit(kTruck), Gun(kFieldGun, 2.3, 75),
                                        Unit(kHorse)};
    // The tank leads on the right, at 541, and the others follow 92 apart, down to the horse at
    // 173. The soldiers below fill the space behind it, from 33 to 152.
    for (int i = 0; i < 5; ++i)
      PlaceLandWeapon(canvas, {view.right - 130.0 - i * 92, view.bottom - 4.0}, 0.19, kColumn[i], 0);
    for (int i = 0; i < 8; ++i) PlaceSoldier(canvas, {view.left + 24.0 + i * 17, view.bottom - 4.0}, 25, 0, 0);
  });
  canvas.Frame(view, kBrassDark);
}

}  // namespace

// The height is that of the window, 603, and 25 more for the strip with the other looks of the
// buttons.
PAINT("LANDMOVE1.bmp", 680, 628) {
  Panel(canvas, {0, 0, kArmyMoveSize.cx, kArmyMoveSize.cy}, "部隊移動");
  PaintMarch(canvas, kArmyMoveView);
  Group(canvas, {9, 75, 333, 566}, "移動元");
  Group(canvas, {381, 75, 671, 566}, "移動先");
  Label(canvas, {334, 184, 380, 220}, "→", EAlign::kCenter, 34);
  Cell(canvas, kArmyMoveSource);
  Cell(canvas, kArmyMoveTarget);
  Cells(canvas, kArmyMoveHeadquarters);
  ListFrame(canvas, kArmyMoveSourceUnits, kArmyMoveSourceColumns);
  ListFrame(canvas, kArmyMoveTargetUnits, kArmyMoveTargetColumns);
  Cells(canvas, kArmyMoveRoom);

  constexpr const char* kTitles[] = {"未移動", "移動済", "移動量", "未移動", "移動済"};
  for (int nColumn = 0; nColumn < kArmyColumnCount; ++nColumn) {
    // Row 0 serves as the measure for the title: with its top at 317, the title stands from 300 to
    // 315.
    const CRect first = ArmyMoveSupply(nColumn, 0);
    Label(canvas, {first.left, first.top - 17, first.right, first.top - 2}, kTitles[nColumn], EAlign::kCenter, 13);
    for (size_t i = 0; i < std::size(CArmyMove::kSupplies); ++i) {
      const CRect cell = ArmyMoveSupply(nColumn, static_cast<int>(i));
      Cell(canvas, cell);
      // The names stand left of the first column of each base only.
      if (nColumn == kArmySourceReady || nColumn == kArmyTargetReady)
        Label(canvas, {cell.left - 40, cell.top, cell.left - 4, cell.bottom}, MaterialNames[CArmyMove::kSupplies[i]],
              EAlign::kRight, 13);
    }
  }
  Cells(canvas, kArmyMoveSourceFactCells);
  Cells(canvas, kArmyMoveTargetFactCells);
  Cells(canvas, kArmyMoveSourceDefence);
  Cells(canvas, kArmyMoveTargetDefence);

  Button(canvas, kArmyMoveCancel, "中止");
  Button(canvas, kArmyMoveAll, "自動編成");
  Button(canvas, kArmyMoveOk, "移動");
}
