/*
 * Paints the one picture from which the attack dialog takes its background, its second title and
 * the other looks of its buttons. Frames and captions are placed with the layout constants that
 * the dialog uses for its text, so the two meet.
 */
#include "combat/land/land_attack_layout.h"
#include "painter/country.h"
#include "painter/style.h"

namespace {
void Advance(CCanvas& canvas, const CRect& rect) {
  // Smoke and soldiers may reach over the edge and are cut off there; the frame is drawn
  // afterwards, on top.
  canvas.Clipped(rect, [&] {
    PaintOpenGround(canvas, rect, 46, ClearDay(), 8);
    for (const int x : {70, 180, 265})
      PaintSmoke(canvas, {rect.left + x * 1.0, rect.top + 50.0}, 60, 30, CColor(0x3A3430, 0.8), x);
    // Nine soldiers 36 pixels apart. i * 5 % 12 raises them by 0, 5, 10, 3, 8, 1 and so on, which
    // breaks up the line.
    for (int i = 0; i < 9; ++i)
      PlaceSoldier(canvas, {rect.left + 20 + i * 36.0, rect.bottom - 4.0 - i * 5 % 12}, 44, 0, i % 3 == 1 ? 1 : 0);
  });
  canvas.Frame(rect, kBrassDark);
}

void LandUnitList(CCanvas& canvas, const CRect& list, std::span<const CColumn> columns) {
  ListFrame(canvas, list, columns, kLandUnitTitles);
}
}  // namespace

// Taller than kLandAttackSize: the 94 rows below the window hold what is copied into it.
PAINT("landorg1.bmp", 904, 711) {
  Panel(canvas, {0, 0, kLandAttackSize.cx, kLandAttackSize.cy});
  Banner(canvas, kLandAttackTitle, "進攻編成　部隊");
  Banner(canvas, kLandAttackTitle.Moved(kLandAttackAmmunitionTitle.x, kLandAttackAmmunitionTitle.y), "進攻編成　弾薬");

  Group(canvas, {5, 47, 560, 308}, "進攻元の部隊");
  Cells(canvas, kLandAttackHeadquarters);
  LandUnitList(canvas, kLandAttackUnits, kLandAttackUnitColumns);
  Cells(canvas, kLandAttackStocks);
  Cell(canvas, kLandAttackAmmunition);
  // From left to right, with the ammunition field between the stocks; its "chosen" cell is a
  // control and not one of kLandAttackStocks.
  const std::pair<CRect, const char*> kTitles[] = {
      {kLandAttackStocks[0].place, "未移動"}, {kLandAttackStocks[1].place, "移動済"},
      {kLandAttackAmmunition, "編成"},        {kLandAttackStocks[2].place, "未移動"},
      {kLandAttackStocks[3].place, "移動済"}, {kLandAttackStocks[4].place, "編成"}};
  for (const auto& [cell, title] : kTitles)
    Label(canvas, {cell.left, cell.top - 17, cell.right, cell.top - 2}, title, EAlign::kCenter, 12);

  Group(canvas, {5, 340, 495, 588}, "進攻部隊");
  LandUnitList(canvas, kLandAttackForce, kLandAttackForceColumns);
  Cells(canvas, kLandAttackTotals);

  Group(canvas, {565, 47, 899, 193});
  Group(canvas, {565, 316, 899, 508});
  for (const CRect& name : {kLandAttackSource, kLandAttackTargetName}) Cell(canvas, name);
  Cells(canvas, kLandAttackSourceSite);
  Cells(canvas, kLandAttackGuard);
  Cells(canvas, kLandAttackTargetSite);
  Cells(canvas, kLandAttackWay);
  Cells(canvas, kLandAttackEnemy);
  // Fills the gap between the two groups, which end at 193 and begin at 316, with 5 pixels to
  // spare on either side.
  Advance(canvas, {565, 198, 899, 311});

  Button(canvas, kLandAttackSourceData, "データ");
  Button(canvas, kLandAttackTargetData, "データ");
  Button(canvas, kLandAttackBack, "部隊編成に戻る");
  Button(canvas, kLandAttackReset, "リセット");
  Button(canvas, kLandAttackCancel, "中止");
  Button(canvas, kLandAttackAll, "全て編成");
  Button(canvas, kLandAttackOk, "決定");
}
