// "landorg3.bmp": who defends a base that is attacked. What is the same as in an attack stands at the same places.
#pragma once

#include "combat/land/land_attack_layout.h"

// The start button's right and lower edges, 1007 and 617, coincide with this size.
inline constexpr CSize kDefenceSize{1007, 617};
inline constexpr CRect kDefenceTitle{0, 0, 560, 44};
inline constexpr CRect kDefenceEnemies{519, 395, 995, 514};
// Filled by index: ready and used ammunition, then the light oil of the stock not moved and of the
// moved one. The second cell of each pair has no label.
inline constexpr CCellLayout kDefenceStocks[] = {{{48, 285, 102, 300}, "弾薬", kRight},
                                                 {{105, 285, 159, 300}, "", kRight},
                                                 {{259, 285, 313, 300}, "軽油", kRight},
                                                 {{316, 285, 370, 300}, "", kRight}};
// DrawContents supplies six values in this order. Unlike the enemy's cells there is none for the
// rear.
inline constexpr CCellLayout kDefenceTotals[] = {
    {{46, 518, 78, 533}, "兵員", kCenter},   {{114, 518, 146, 533}, "車両", kCenter},
    {{182, 518, 214, 533}, "火砲", kCenter}, {{381, 518, 441, 533}, "弾薬必要量", kCenter},
    {{98, 552, 214, 567}, "弾薬", kCenter},  {{112, 569, 214, 584}, "部隊数", kCenter}};
inline constexpr CCellLayout kDefenceWay[] = {{{818, 166, 883, 181}, "道路", kCenter}};
inline constexpr CRect kDefenceAttacker{655, 327, 859, 347};
inline constexpr CPoint kDefenceAttackerMorale{867, 321};
inline constexpr CCellLayout kDefenceEnemy[] = {{{553, 518, 585, 533}, "兵員", kCenter},
                                                {{621, 518, 653, 533}, "車両", kCenter},
                                                {{689, 518, 721, 533}, "火砲", kCenter},
                                                {{757, 518, 789, 533}, "後方", kCenter}};

// The lit pictures start at row 617, just below the window's own part of the bitmap. They stand
// side by side at steps of 128, the width of the lower buttons.
inline constexpr CSpotLayout kDefenceData{.place = {790, 190, 896, 213}, .lit = {384, 617}};
inline constexpr CSpotLayout kDefenceReset{.place = {618, 592, 746, 617}, .lit = {0, 617}};
inline constexpr CSpotLayout kDefenceAll{.place = {746, 592, 874, 617}, .lit = {128, 617}};
inline constexpr CSpotLayout kDefenceStart{.place = {879, 592, 1007, 617}, .lit = {256, 617}};
