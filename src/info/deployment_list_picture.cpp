/*
 * Paints the backgrounds of both deployment lists with one function, to which each picture passes
 * its own title, columns and sums.
 */
#include "info/deployment_list_layout.h"
#include "info/place_list_picture.h"

namespace {
void PaintDeploymentList(CCanvas& canvas, std::string_view title, std::span<const CColumn> columns,
                         std::span<const CCellLayout> totals) {
  PaintPlaceList(canvas, title, columns);
  Cells(canvas, totals);
  Label(canvas, {490, 231, 766, 249}, "並べ替え", EAlign::kCenter);
  Button(canvas, kHoldersAsGathered, "所在順");
  // The titles come from the columns, so that a button reads like the column it sorts by: 未飛行 for
  // aircraft, 整備済 for land weapons.
  Button(canvas, kHoldersByFirstCount, columns[1].title);
  Button(canvas, kHoldersByTotal, columns[3].title);
}
}  // namespace

PAINT("AIRLIST1.bmp", 783, 332) { PaintDeploymentList(canvas, "航空機の配備", kAirHolderColumns, kAirHolderTotals); }
PAINT("LANDLIST1.bmp", 783, 332) {
  PaintDeploymentList(canvas, "陸上兵力の配備", kLandHolderColumns, kLandHolderTotals);
}
