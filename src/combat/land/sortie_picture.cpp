/*
 * Paints the bitmap of the defence formation: the base's units above the force that goes out on
 * the left, the base's data above the enemy on the right. Many of its rectangles belong to the
 * land attack layout, so a change there moves cells here as well.
 */
#include "combat/land/sortie_layout.h"
#include "painter/style.h"

PAINT("landorg3.bmp", 1007, 642) {
  Panel(canvas, {0, 0, kSortieSize.cx, kSortieSize.cy});
  Banner(canvas, kSortieTitle, "防御編成");
  Group(canvas, {5, 47, 560, 308}, "根拠地の部隊");
  Cells(canvas, kLandAttackHeadquarters);
  ListFrame(canvas, kLandAttackUnits, kLandAttackUnitColumns, kLandUnitTitles);
  Cells(canvas, kSortieStocks);
  Cell(canvas, kLandAttackAmmunition);
  // The headings are tied to their cells by hand, because the ammunition that goes out has its own
  // rectangle outside kSortieStocks. The stocks themselves come in pairs, unmoved before moved.
  const std::pair<CRect, const char*> kTitles[] = {{kSortieStocks[0].place, "未移動"},
                                                   {kSortieStocks[1].place, "移動済"},
                                                   {kLandAttackAmmunition, "出撃"},
                                                   {kSortieStocks[2].place, "未移動"},
                                                   {kSortieStocks[3].place, "移動済"}};
  for (const auto& [cell, title] : kTitles)
    Label(canvas, {cell.left, cell.top - 17, cell.right, cell.top - 2}, title, EAlign::kCenter, 12);

  Group(canvas, {5, 340, 500, 588}, "出撃部隊");
  ListFrame(canvas, kLandAttackForce, kLandAttackForceColumns, kLandUnitTitles);
  Cells(canvas, kSortieTotals);

  Group(canvas, {565, 47, 902, 218});
  Cell(canvas, kLandAttackSource);
  Cells(canvas, kLandAttackSourceSite);
  Cells(canvas, kLandAttackGuard);
  Cells(canvas, kSortieWay);

  // Starts 11 to the right of the group of the own force and reaches 1002 of the bitmap's 1007.
  Group(canvas, {511, 316, 1002, 588}, "敵部隊");
  Cell(canvas, kSortieAttacker);
  // Shares its columns with the list of the own force, so both lists need the same width.
  ListFrame(canvas, kSortieEnemies, kLandAttackForceColumns, kLandUnitTitles);
  Cells(canvas, kSortieEnemy);

  Button(canvas, kSortieData, "データ");
  Button(canvas, kSortieReset, "リセット");
  Button(canvas, kSortieAll, "全て出撃");
  Button(canvas, kSortieStart, "陸戦開始");
}
