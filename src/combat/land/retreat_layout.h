// "landorg4.bmp": withdrawing from a lost base to a neighbouring one.
#pragma once

#include "combat/land/land_attack_layout.h"

// The dialog shows only this part of the bitmap, which is 94 rows higher: rows 617 to 642 hold the
// lit buttons, the next 25 the disabled one and the last 44 the second title.
inline constexpr CSize kRetreatSize{904, 617};
inline constexpr CRect kRetreatTitle{0, 0, 496, 44};
// 617 plus two rows of buttons of 25 gives 667, so a change to the button height or to
// kRetreatSize moves this too.
inline constexpr CPoint kRetreatSuppliesTitle{0, 667};  // in its place while the supplies are chosen

// ---- who is at the refuge then, and who still waits

inline constexpr CRect kRetreatArrivals{12, 126, 515, 264}, kRetreatEvacuees{12, 395, 520, 514};
// The width is 16 less than that of the list's rectangle, here 503 and for the evacuees 508.
inline constexpr auto kRetreatArrivalColumns = LandUnitColumns<2>(487, {"未", "済"});
inline constexpr auto kRetreatEvacueeColumns = LandUnitColumns<2>(492, {"残留", "退却"});

// Each material has two neighbouring cells, of which only the first carries the name. The picture
// takes the headings from the index, even or odd, so the pairs must stay together and in this
// order.
inline constexpr CCellLayout kRetreatStocks[] = {
    {{60, 285, 114, 300}, "弾薬", kRight},  {{117, 285, 171, 300}, "", kRight},
    {{220, 285, 274, 300}, "軽油", kRight}, {{277, 285, 331, 300}, "", kRight},
    {{380, 285, 434, 300}, "重油", kRight}, {{437, 285, 491, 300}, "", kRight}};
inline constexpr CCellLayout kRetreatTotals[] = {{{46, 518, 78, 533}, "兵員", kCenter},
                                                 {{114, 518, 146, 533}, "車両", kCenter},
                                                 {{182, 518, 214, 533}, "火砲", kCenter},
                                                 {{250, 518, 282, 533}, "後方", kCenter},
                                                 {{330, 518, 400, 533}, "計", kCenter}};
inline constexpr CCellLayout kRetreatSuppliesLeft[] = {{{46, 548, 100, 563}, "弾薬", kRight},
                                                       {{144, 548, 198, 563}, "軽油", kRight},
                                                       {{242, 548, 296, 563}, "重油", kRight}};
// In the columns of kRetreatSuppliesLeft and 21 lower, in the order of CRetreatOrder::kSupplies.
inline constexpr CRect kRetreatSupplies[] = {{46, 569, 100, 584}, {144, 569, 198, 584}, {242, 569, 296, 584}};
inline constexpr CCellLayout kRetreatLoad[] = {{{380, 569, 496, 584}, "積載量", kCenter}};

// ---- the refuge

inline constexpr CCellLayout kRetreatRoom[] = {{{818, 166, 883, 181}, "道路", kCenter}};
inline constexpr CCellLayout kRetreatUnits[] = {{{640, 194, 740, 209}, "部隊数／上限", kCenter}};
// Both edges are shifted by 70, so the cell keeps its width of 122.
inline constexpr CCellLayout kRetreatHeadquarters[] = {{{539 + 70, 376, 661 + 70, 391}, "司令部"}};

inline constexpr CSpotLayout kRetreatData{.place = {790, 190, 896, 213}, .lit = {512, 617}};
// The lit pieces of the four lower buttons lie side by side, 128 apart, and the one for the data
// follows at 512. Only this button has a disabled piece, straight below its lit one.
inline constexpr CSpotLayout kRetreatBack{.place = {387, 592, 515, 617}, .lit = {0, 617}, .disabled = {0, 642}};
inline constexpr CSpotLayout kRetreatClear{.place = {515, 592, 643, 617}, .lit = {128, 617}};
inline constexpr CSpotLayout kRetreatAuto{.place = {643, 592, 771, 617}, .lit = {256, 617}};
inline constexpr CSpotLayout kRetreatOk{.place = {776, 592, 904, 617}, .lit = {384, 617}};
