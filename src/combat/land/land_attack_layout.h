// "landorg1.bmp": organising an attack over land.
#pragma once

#include "combat/land/land_unit_row_view.h"
#include "ui/cell_layout.h"
#include "ui/spot_layout.h"

// The part of the picture that the window shows. Below it, down to 711, lie the lit buttons at
// 617, the disabled ones at 642 and the second title, 44 high, at 667.
inline constexpr CSize kLandAttackSize{904, 617};
inline constexpr CRect kLandAttackTitle{0, 0, 588, 44};
inline constexpr CPoint kLandAttackAmmunitionTitle{0, 667};  // in its place while the ammunition is chosen

// ---- what the source has, and what goes

inline constexpr CCellLayout kLandAttackHeadquarters[] = {{{254, 63, 376, 78}, "司令部"}};
inline constexpr CRect kLandAttackUnits{12, 126, 553, 264}, kLandAttackForce{12, 395, 488, 514};
inline constexpr int kLandUnitTitles = 30;  // the height of their titles: two lines
// Columns take 16 pixels less than their list is wide: 541 against 525 here, 476 against 460 for
// the force. Whoever resizes a list has to change its number, too.
inline constexpr auto kLandAttackUnitColumns = LandUnitColumns<3>(525, {"未", "済", "編成"});
inline constexpr auto kLandAttackForceColumns = LandUnitColumns<1>(460, {"数量"});

// Ready, used and chosen; the ammunition that is chosen has a field.
inline constexpr CCellLayout kLandAttackStocks[] = {{{48, 285, 102, 300}, "弾薬", kRight},
                                                    {{105, 285, 159, 300}, "", kRight},
                                                    {{259, 285, 313, 300}, "軽油", kRight},
                                                    {{316, 285, 370, 300}, "", kRight},
                                                    {{373, 285, 427, 300}, "", kRight}};
inline constexpr CRect kLandAttackAmmunition{162, 285, 216, 300};

// Filled by position: the four strengths in the same order as kLandAttackEnemy, then need, load
// and room as DrawContents appends them.
inline constexpr CCellLayout kLandAttackTotals[] = {
    {{46, 518, 78, 533}, "兵員", kCenter},          {{114, 518, 146, 533}, "車両", kCenter},
    {{182, 518, 214, 533}, "火砲", kCenter},        {{250, 518, 282, 533}, "後方", kCenter},
    {{381, 518, 441, 533}, "弾薬必要量", kCenter},  {{98, 552, 214, 567}, "弾薬／輸送力", kCenter},
    {{112, 569, 214, 584}, "部隊数／上限", kCenter}};
// Where the tool tips for rear units are placed; it has to follow if the cells change their order.
inline constexpr int kLandAttackRear = 3;  // of the totals, and of the enemy

// ---- the two bases, one below the other

inline constexpr int kLandAttackTargetBelow = 269;
inline constexpr CRect kLandAttackSource{571, 58, 775, 78};
inline constexpr CRect kLandAttackTargetName{571, 327, 775, 347};
// Given apart for each base, since the target's aren't exactly kLandAttackTargetBelow lower: 51 +
// 269 would be 320, not 321.
inline constexpr CPoint kLandAttackSourceSigns[] = {{792, 51}, {843, 51}};  // weather, morale
inline constexpr CPoint kLandAttackTargetSigns[] = {{790, 321}, {841, 321}};

// Lays out twelve cells in three columns of four, filled downwards, and moves them all down by
// nBelow; the labels have to be in that order.
constexpr std::array<CCellLayout, 12> LandSiteCells(int nBelow) {
  constexpr const char* kLabels[] = {"地域", "都市",   "泊地",   "地積", "気温",   "地形",
                                     "地面", "地形Lv", "飛行場", "陣地", "陣地率", "地雷"};
  std::array<CCellLayout, 12> aCells{};
  for (int i = 0; i < 12; ++i) {
    constexpr int kLefts[] = {607, 741, 831}, kRights[] = {672, 776, 888};
    // Rows are 17 apart, and i / 8 sets the third column one pixel lower. Cell 5 is in column 1,
    // row 1: y = 91 + 17 = 108, from 741 to 776.
    const int y = 91 + i % 4 * 17 + i / 8 + nBelow;
    // The last cell is narrower than the rest of its column and ends at 858 instead of 888.
    aCells[i] = {{kLefts[i / 4], y, i == 11 ? 858 : kRights[i / 4], y + 15}, kLabels[i], kCenter};
  }
  return aCells;
}
inline constexpr auto kLandAttackSourceSite = LandSiteCells(0);
inline constexpr auto kLandAttackTargetSite = LandSiteCells(kLandAttackTargetBelow);

inline constexpr CCellLayout kLandAttackGuard[] = {{{620, 166, 646, 181}, "治安度", kRight},
                                                   {{709, 166, 775, 181}, "警備戦力", kCenter}};
inline constexpr CCellLayout kLandAttackWay[] = {{{634, 435, 784, 450}, "最終偵察", kCenter},
                                                 {{818, 435, 883, 450}, "道路", kCenter}};
inline constexpr CCellLayout kLandAttackEnemy[] = {{{606, 458, 638, 473}, "兵員", kCenter},
                                                   {{674, 458, 706, 473}, "車両", kCenter},
                                                   {{742, 458, 774, 473}, "火砲", kCenter},
                                                   {{810, 458, 842, 473}, "後方", kCenter}};

// ---- buttons

inline constexpr CSpotLayout kLandAttackSourceData{.place = {790, 166, 896, 189}, .lit = {512, 617}};
inline constexpr CSpotLayout kLandAttackTargetData{.place = {790, 481, 896, 504}, .lit = {512, 617}};
// Just this button and OK have a disabled look, 25 pixels below the lit one, as they are the two
// that IsSpotEnabled can switch off.
inline constexpr CSpotLayout kLandAttackBack{.place = {259, 592, 387, 617}, .lit = {724, 617}, .disabled = {724, 642}};
// Buttons in the bottom row are 128 by 25, and their lit looks lie side by side without
// overlapping: 0, 128, 256, 384.
inline constexpr CSpotLayout kLandAttackReset{.place = {387, 592, 515, 617}, .lit = {0, 617}};
inline constexpr CSpotLayout kLandAttackCancel{.place = {515, 592, 643, 617}, .lit = {128, 617}};
inline constexpr CSpotLayout kLandAttackAll{.place = {643, 592, 771, 617}, .lit = {256, 617}};
inline constexpr CSpotLayout kLandAttackOk{.place = {776, 592, 904, 617}, .lit = {384, 617}, .disabled = {384, 642}};
