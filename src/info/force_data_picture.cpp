/*
 * Paints the fixed part of the data sheet, namely frames, labels, column heads and button faces,
 * into one bitmap. It takes its places from the same layout tables as the window, so picture and
 * live values stay in line. The fill and the panel come first because the rest is drawn over them.
 */
#include "info/force_data_layout.h"
#include "info/ship_colors.h"
#include "painter/style.h"

namespace {

void Section(CCanvas& canvas, const CRect& group, std::string_view title, std::span<const CCellLayout> cells) {
  Group(canvas, group, title);
  Cells(canvas, cells);
}

void ColorKey(CCanvas& canvas) {
  const CRect& group = kForceColorGroup;
  Group(canvas, group, "艦名の色");
  for (int i = 0; i < kShipColorCount; ++i) {
    // Each meaning is written in the very colour it explains.
    const CRect line{group.left + 8, group.top + 19 + 17 * i, group.right - 8, group.top + 36 + 17 * i};
    canvas.Text(line, kShipColors[i].pszMeaning, CColor(kShipColors[i].rgb), 13);
  }
}

}  // namespace

PAINT("fleetdat1.bmp", 1023, kForceDataPictureHeight) {
  canvas.Fill(canvas.Bounds(), kInk);
  Panel(canvas, {0, 0, kForceDataSize.cx, kForceDataSize.cy});
  Cell(canvas, kForceName);
  Cell(canvas, kForcePortrait);
  Cells(canvas, kForceStateCells);
  ColorKey(canvas);

  Section(canvas, kForceShipGroup, "艦艇", kForceShipCells);
  Section(canvas, kForceWeaponGroup, "兵装", kForceWeaponCells);
  Section(canvas, kForceSpeedGroup, "航海能力", kForceSpeedCells);
  Section(canvas, kForceCargoGroup, "積荷", kForceCargoCells);
  Section(canvas, kForcePatrolGroup, "航空哨戒", kForcePatrolCells);
  Section(canvas, kForceVoyageGroup, "航程", kForceVoyageCells);
  Section(canvas, kForceAircraftGroup, "航空機", kForceAircraftCells);
  constexpr std::string_view kCounts[] = {"未飛行", "飛行済", "計"};
  for (int i = 0; i < 3; ++i) {
    // The heads take their edges from the cells of row 0 and stand one row higher, so they follow
    // when the table moves.
    const CRect cell = ForceAircraftCell(0, i).place;
    Label(canvas, {cell.left, cell.top - 17, cell.right, cell.top - 2}, kCounts[i], EAlign::kCenter, 12);
  }

  for (int i = 0; i < kForceButtonCount; ++i) Button(canvas, ForceButton(i), kForceButtonTexts[i]);
  for (int i = 0; i < 3; ++i) Button(canvas, ForceTab(i), kForcePageTitles[i]);
  ListFrame(canvas, kForceShipList);
  const std::span<const CColumn> kPages[] = {kForceStateColumns, kForceEquipmentColumns, kForceCargoColumns};
  // Strip 0 lands on the sheet itself, the other two below it, ready to be copied.
  for (int i = 0; i < 3; ++i) ListTitles(canvas, ForceTitles(i), kPages[i]);
}
