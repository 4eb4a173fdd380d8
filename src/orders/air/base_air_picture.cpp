/*
 * Paints the background of the window for a base's sorties: the common part first, then the base's
 * name, supplies and stock. Cells come from the layout functions that the dialog writes through,
 * so both stay aligned.
 */
#include "orders/air/air_plan_picture.h"
#include "orders/air/base_air_layout.h"

PAINT("airorg1.bmp", kBaseAirLayout.size.cx, kBaseAirLayout.size.cy + kAirPlanPictureBelow) {
  PaintAirPlan(canvas, kBaseAirLayout);
  Cell(canvas, kBaseAirName);
  Label(canvas, {180, 58, 266, 79}, "根拠地", EAlign::kRight);

  // Titles lie in the 17 pixels above the given row. The layout function is passed in, which lets
  // one helper serve both tables.
  const auto titles = [&](auto place, int nRow, std::initializer_list<const char*> aTitles) {
    int nColumn = 0;
    for (const char* pszTitle : aTitles) {
      const CRect cell = place(nRow, nColumn++).place;
      Label(canvas, {cell.left, cell.top - 17, cell.right, cell.top - 2}, pszTitle, EAlign::kCenter, 13);
    }
  };
  const auto row = [&](auto place, int nRow, int nColumns, const char* pszName) {
    const CRect first = place(nRow, 0).place;
    Label(canvas, {first.left - 54, first.top, first.left - 4, first.bottom}, pszName, EAlign::kRight, 13);
    for (int i = 0; i < nColumns; ++i) Cell(canvas, place(nRow, i).place);
  };
  titles(BaseAirSupply, 0, {"在庫", "必要", "残り"});
  row(BaseAirSupply, 0, 3, "軽油");
  row(BaseAirSupply, 1, 3, "弾薬");
  Cells(canvas, kBaseAirFacts);

  Group(canvas, {722, 160, 902, 460}, "備蓄");
  titles(BaseAirStock, 0, {"未移動", "移動済"});
  for (int i = 0; i < kMaterialCount; ++i) row(BaseAirStock, i, 2, MaterialNames[i]);
  // These fit into the 30 extra pixels that BaseAirStock puts before the troops, who are counted
  // as ready or used.
  titles(BaseAirStock, kMaterialCount, {"整備済", "未整備"});
  row(BaseAirStock, kMaterialCount, 2, "歩兵");
  row(BaseAirStock, kMaterialCount + 1, 2, "空挺");
}
