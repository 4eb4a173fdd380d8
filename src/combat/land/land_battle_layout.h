// "landbtl1.bmp": a battle on land, the attacker on the left. Over it the picture of the ground, and "LBPARTS3.bmp"
// while the lists are large.
#pragma once

#include <array>

#include "ui/cell_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

// ---- the lists: the attacker's front, support and rear, the defender's front and support

enum { kAttackFront, kAttackSupport, kAttackRear, kDefenceFront, kDefenceSupport, kLandBattleLists };

// One list in both its sizes, with the heading of its first column.
struct CLandBattleList {
  CRect place;
  CRect large;
  const char* pszTitle;
};
// In the order of the enumeration above, which indexes it. Enlarged, the attacker's lists keep
// their left edge and grow to the right, the defender's keep their right edge and grow to the
// left, so both spread over the field.
inline constexpr CLandBattleList kLandBattleListPlaces[] = {{{15, 185, 203, 327}, {15, 185, 367, 328}, "前衛"},
                                                            {{15, 419, 204, 510}, {15, 419, 367, 510}, "支援"},
                                                            {{15, 584, 204, 622}, {15, 584, 270, 622}, "後方"},
                                                            {{820, 185, 1009, 358}, {657, 185, 1009, 358}, "前衛"},
                                                            {{820, 449, 1009, 581}, {657, 449, 1009, 581}, "支援"}};
inline constexpr int kLandBattleTitles = 16;

// Column edges count from the left of the list, not of the window: 170 fits into the 188 of a
// small one.
constexpr std::array<CColumn, 2> LandBattleColumns(int nList) {
  return {{{2, 142, kLandBattleListPlaces[nList].pszTitle}, {142, 170, "数", kRight}}};
}
// Needs 332 of the 352 that a large front or support has. The attacker's rear grows to 255 only
// and has columns of its own.
constexpr std::array<CColumn, 10> LandBattleLargeColumns(int nList) {
  return {{{2, 143, kLandBattleListPlaces[nList].pszTitle},
           {143, 172, "数", kRight},
           {174, 194, "装", kCenter, true},
           {194, 214, "部", kCenter, true},
           {214, 232, "程", kCenter, true},
           {232, 252, "銃", kCenter, true},
           {252, 272, "白", kCenter},
           {272, 292, "耐", kCenter},
           {292, 312, "踏", kCenter},
           {312, 332, "形", kCenter}}};
}
// Reaches to 236, which fits the large rear list but not the small one, 189 wide.
inline constexpr CColumn kLandBattleRearColumns[] = {{2, 130, "後方"},
                                                     {130, 164, "数", kRight},
                                                     {166, 196, "輸送", kCenter, true},
                                                     {196, 216, "耐", kCenter},
                                                     {216, 236, "踏", kCenter}};

// ---- a side

constexpr CPoint LandBattleMen(int nSide) { return {nSide == 0 ? 24 : 828, 38}; }
inline constexpr CSize kLandBattleMen{172, 94};
constexpr CRect LandBattleFlag(int nSide) { return CRect::At(nSide == 0 ? 262 : 731, 44, 31, 21); }
constexpr CRect LandBattleHeadquarters(int nSide) { return CRect::At(nSide == 0 ? 298 : 518, 45, 208, 19); }
constexpr CPoint LandBattleMorale(int nSide) { return {nSide == 0 ? 207 : 770, 40}; }
constexpr CRect LandBattleGauge(int nSide) { return CRect::At(nSide == 0 ? 19 : 808, 675, 196, 16); }

// The front, its support, the whole side. Personnel, vehicles and guns of the front have a gauge each below them.
constexpr std::array<CCellLayout, 14> LandBattleFigures(int nSide) {
  // The defender's lists end lower than the attacker's, so the rows of front and support start at
  // different heights; the last three cells share theirs.
  const int x = nSide == 0 ? 15 : 774;
  const int yFront = nSide == 0 ? 334 : 364;
  const int ySupport = nSide == 0 ? 514 : 587;
  // Cells 0 to 6 belong to the front, 7 to 10 to the support and 11 to 13 to the whole side.
  // Whoever fills them by index depends on this order.
  return {{{CRect::At(x + 34, yFront, 40, 15), "兵員", kRight},
           {CRect::At(x + 114, yFront, 40, 15), "車両", kRight},
           {CRect::At(x + 194, yFront, 40, 15), "火砲", kRight},
           {CRect::At(x + 56, yFront + 22, 56, 15), "対装甲", kRight},
           {CRect::At(x + 178, yFront + 22, 56, 15), "対部隊", kRight},
           {CRect::At(x + 56, yFront + 39, 56, 15), "銃　撃", kRight},
           {CRect::At(x + 178, yFront + 39, 56, 15), "白　兵", kRight},
           {CRect::At(x + 56, ySupport, 56, 15), "車　両", kRight},
           {CRect::At(x + 178, ySupport, 56, 15), "火　砲", kRight},
           {CRect::At(x + 56, ySupport + 17, 56, 15), "対装甲", kRight},
           {CRect::At(x + 178, ySupport + 17, 56, 15), "対部隊", kRight},
           {CRect::At(x + 56, 635, 178, 15), "弾　薬", kCenter},
           {CRect::At(x + 56, 654, 56, 15), "戦　力", kRight},
           {CRect::At(x + 178, 654, 56, 15), "損　害", kRight}}};
}
inline constexpr auto kAttackerFigures = LandBattleFigures(0);
inline constexpr auto kDefenderFigures = LandBattleFigures(1);
// Three pixels high, in the gap between the list and its figures: for the attacker from 511 to
// 514, where the figures begin.
constexpr CRect LandBattleSupportGauge(int nSide) {  // below its list
  const CRect& list = kLandBattleListPlaces[nSide == 0 ? kAttackSupport : kDefenceSupport].place;
  return {list.left, list.bottom + 1, list.right, list.bottom + 4};
}
inline constexpr CRect kLandBattleRearGauge{15, 625, 204, 629};
// As wide as its figure and four pixels high. Under the attacker's front figures, which end at
// 349, it takes 350 to 354 and so stays clear of the next row at 356.
constexpr CRect LandBattleSmallGauge(const CRect& cell) {
  return {cell.left, cell.bottom + 1, cell.right, cell.bottom + 5};
}

// ---- the battlefield

inline constexpr CRect kLandBattleField{261, 228, 763, 636};
// Two wide cells for the places, then eleven small ones in rows of four, 126 apart across and 21
// down. For i = 5 that is column 1, row 1: the cell starts at 448, 117 and has index 7.
constexpr std::array<CCellLayout, 13> LandBattleSite() {
  constexpr const char* kLabels[] = {"都市", "天候",   "道路", "陣地",   "地形",    "気温",
                                     "地雷", "陣地率", "地面", "地形Lv", "防御加算"};
  std::array<CCellLayout, 13> aCells{};
  aCells[0] = {{322, 72, 506, 88}, "進攻元", kLeft};
  aCells[1] = {{578, 72, 762, 88}, "進攻先", kLeft};
  for (int i = 0; i < 11; ++i)
    aCells[2 + i] = {CRect::At(264 + i % 4 * 126 + 58, 96 + i / 4 * 21, 62, 16), kLabels[i], kCenter};
  return aCells;
}
inline constexpr auto kLandBattleSite = LandBattleSite();
inline constexpr int kLandBattleRounds = 6;
// Steps of 49 for boxes of 44 leave gaps of 5; the sixth ends at 679.
constexpr CRect LandBattleRound(int i) { return CRect::At(390 + 49 * i, 195, 44, 18); }

// "lbparts1.bmp": five signs of ever stronger works, in three columns on the field; and the flags of both sides.
inline constexpr CSize kLandBattleWorks{13, 111};
// Five signs of 13 take up x 0 to 65, which is why the flags below start at 65.
constexpr CRect LandBattleWorksSign(int n) { return CRect::At(n * kLandBattleWorks.cx, 0, 13, 111); }
// Three columns, i from 0 to 2, start at 237, 361 and 485; the last ends at 596, still inside the
// field.
constexpr CPoint LandBattleWorksPlace(int i) { return {515, 237 + 124 * i}; }
constexpr CRect LandBattleFlagSign(bool bJapanese) { return CRect::At(65, bJapanese ? 0 : 21, 31, 21); }

// ---- buttons

inline constexpr CSpotLayout kLandBattleEnlarge{.place = {348, 685, 456, 710}, .lit = {0, 710}, .disabled = {0, 735}};
// The faces lie under the buttons in the sheet, lit ones from y 710 and disabled ones from 735,
// each 108 by 25 and side by side in the order of the buttons.
inline constexpr CSpotLayout kLandBattleTactic{
    .place = {462, 685, 570, 710}, .lit = {108, 710}, .disabled = {108, 735}};
inline constexpr CSpotLayout kLandBattleExecute{
    .place = {576, 685, 684, 710}, .lit = {216, 710}, .disabled = {216, 735}};
inline constexpr CRect kLandBattleOrder{690, 690, 806, 706};  // that the player has chosen
// Over the first while the lists are large.
inline constexpr CSpotLayout kLandBattleBack{.place = {348, 685, 456, 710}, .lit = {432, 710}};
// The button back shares its place with the one that enlarges, so its plain face needs a spot of
// its own, just left of its lit one.
inline constexpr CRect kLandBattleBackFace{324, 710, 432, 735};
