/*
 * Paints the defence screen's picture: groups, empty cells, list frames, captions and buttons.
 * Many of its rectangles are those of the attack picture, so moving one of these moves it in both.
 */
#include "combat/land/defence_layout.h"
#include "painter/style.h"

PAINT("landorg3.bmp", 1007, 642) {
  Panel(canvas, {0, 0, kDefenceSize.cx, kDefenceSize.cy});
  Banner(canvas, kDefenceTitle, "防御編成");
  Group(canvas, {5, 47, 560, 308}, "根拠地の部隊");
  Cells(canvas, kLandAttackHeadquarters);
  ListFrame(canvas, kLandAttackUnits, kLandAttackUnitColumns, kLandUnitTitles);
  Cells(canvas, kDefenceStocks);
  Cell(canvas, kLandAttackAmmunition);
  // Pairs run from left to right on the screen, so the ammunition field comes between the stocks.
  // Each title fills the strip from 17 to 2 pixels above its cell: the field's top is 285, its
  // title's place 268 to 283.
  const std::pair<CRect, const char*> kTitles[] = {{kDefenceStocks[0].place, "未移動"},
                                                   {kDefenceStocks[1].place, "移動済"},
                                                   {kLandAttackAmmunition, "出撃"},
                                                   {kDefenceStocks[2].place, "未移動"},
                                                   {kDefenceStocks[3].place, "移動済"}};
  for (const auto& [cell, title] : kTitles)
    Label(canvas, {cell.left, cell.top - 17, cell.right, cell.top - 2}, title, EAlign::kCenter, 12);

  Group(canvas, {5, 340, 500, 588}, "出撃部隊");
  ListFrame(canvas, kLandAttackForce, kLandAttackForceColumns, kLandUnitTitles);
  Cells(canvas, kDefenceTotals);

  Group(canvas, {565, 47, 902, 218});
  Cell(canvas, kLandAttackSource);
  Cells(canvas, kLandAttackSourceSite);
  Cells(canvas, kLandAttackGuard);
  Cells(canvas, kDefenceWay);

  Group(canvas, {511, 316, 1002, 588}, "敵部隊");
  Cell(canvas, kDefenceAttacker);
  // The enemy list borrows the columns of the chosen force and has to be wide enough for them.
  ListFrame(canvas, kDefenceEnemies, kLandAttackForceColumns, kLandUnitTitles);
  Cells(canvas, kDefenceEnemy);

  Button(canvas, kDefenceData, "データ");
  Button(canvas, kDefenceReset, "リセット");
  Button(canvas, kDefenceAll, "全て出撃");
  Button(canvas, kDefenceStart, "陸戦開始");
}
