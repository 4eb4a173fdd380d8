// "supply2m.bmp": the repair ships in rows, each with the two ships that it works on. "repcom1.bmp": what to do with
// one of them. "supply2n.bmp": the ships that can be repaired.
#pragma once

#include <array>

#include "ui/cell_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

inline constexpr CSize kRepairShipsSize{1005, 580};
inline constexpr int kRepairShipRows = 4;
inline constexpr CRect kRepairShipsScroll{977, 47, 994, 539};
inline constexpr CSpotLayout kRepairShipsClose{.place = {913, 555, 1005, 580}, .lit = {0, 580}};

// The places of a row, and in it those of one of the two ships. The constants below are those of the first.
constexpr CRect RepairRow(const CRect& rect, int nRow) { return rect.Moved(0, 125 * nRow); }
constexpr CRect RepairTarget(const CRect& rect, int nRow, int nTarget) {
  return RepairRow(rect, nRow).Moved(403 * nTarget, 0);
}
template <size_t n>
constexpr std::array<CCellLayout, n> RepairCells(const CCellLayout (&cells)[n], int nRow, int nTarget = 0) {
  auto moved = std::to_array(cells);
  for (CCellLayout& cell : moved) cell.place = RepairTarget(cell.place, nRow, nTarget);
  return moved;
}

inline constexpr CRect kRepairShipBand{9, 47, 973, 168};
inline constexpr CCellLayout kRepairShipCells[] = {{{64, 54, 164, 69}, "工作艦"},
                                                   {{64, 71, 164, 86}, "所在"},
                                                   {{64, 88, 97, 103}, "天候", kCenter},
                                                   {{64, 105, 84, 120}, "移動", kCenter},
                                                   {{64, 122, 97, 137}, "損傷", kCenter}};
inline constexpr CRect kRepairShipMark{102, 121, 165, 138};

inline constexpr CRect kRepairTargetPlace{181, 72, 421, 131};
inline constexpr CCellLayout kRepairTargetCells[] = {
    {{264, 54, 369, 69}, "修理対象"}, {{373, 135, 416, 150}, "速", kCenter}, {{199, 135, 259, 150}, "機", kCenter},
    {{465, 56, 565, 71}, "艦型"},     {{465, 74, 565, 89}, "艦種"},          {{491, 92, 527, 107}, "修理量", kCenter},
    {{460, 109, 544, 124}, "上部"},   {{460, 126, 544, 141}, "下部"},        {{464, 143, 484, 158}, "移動", kCenter}};
inline constexpr CRect kRepairUpperGauge{265, 138, 353, 141};
inline constexpr CRect kRepairLowerGauge{265, 144, 353, 147};
inline constexpr CRect kRepairTargetMark{493, 143, 556, 160};

// In the picture: repairs are possible, or not.
constexpr CRect RepairMark(bool bPossible) { return CRect::At(bPossible ? 184 : 247, 580, 63, 17); }

// ---- what to do

inline constexpr CSize kRepairCommandSize{124, 107};
inline constexpr CRect kRepairCommandTitle{2, 2, 122, 21};  // of the first ship
inline constexpr CPoint kRepairCommandSecondTitle{0, 107};  // in the picture
inline constexpr CSpotLayout kRepairCommandSet{.place = {8, 26, 116, 51}, .lit = {0, 126}, .disabled = {0, 201}};
inline constexpr CSpotLayout kRepairCommandRelease{.place = {8, 51, 116, 76}, .lit = {0, 151}, .disabled = {0, 226}};
inline constexpr CSpotLayout kRepairCommandClose{.place = {8, 76, 116, 101}, .lit = {0, 176}};

// ---- the ships to choose from

inline constexpr CSize kRepairChoiceSize{500, 272};
inline constexpr CRect kRepairChoiceList{12, 86, 488, 224};
inline constexpr CColumn kRepairChoiceColumns[] = {{2, 93, "艦名"},
                                                   {103, 145, "備考", kCenter},
                                                   {163, 177, "移動", kCenter},
                                                   {201, 215, "指定", kCenter},
                                                   {244, 272, "損傷", kCenter},
                                                   {281, 358, "上部"},
                                                   {367, 444, "下部"}};
inline constexpr CSpotLayout kRepairChoiceCancel{.place = {316, 247, 408, 272}, .lit = {184, 272}};
inline constexpr CSpotLayout kRepairChoiceOk{.place = {408, 247, 500, 272}, .lit = {0, 272}};
