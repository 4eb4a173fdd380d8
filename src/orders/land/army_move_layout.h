// "LANDMOVE1.bmp": an army moves from one base to another.
#pragma once

#include "orders/logistics/material_rows_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

inline constexpr CSize kArmyMoveSize{680, 603};
inline constexpr CRect kArmyMoveView{9, 28, 671, 70};

// ---- the names, and the units of both bases

inline constexpr CRect kArmyMoveSource{19, 97, 145, 112}, kArmyMoveTarget{391, 97, 485, 112};
inline constexpr CCellLayout kArmyMoveHeadquarters[] = {{{201, 97, 323, 112}, "司令部"},
                                                        {{539, 97, 661, 112}, "司令部"}};
inline constexpr CRect kArmyMoveSourceUnits{15, 133, 326, 270}, kArmyMoveTargetUnits{387, 133, 664, 270};
// Columns are counted from the left edge of their list, not of the window. The fifth column, for
// the planned amount, is missing in the list of the target.
inline constexpr CColumn kArmyMoveSourceColumns[] = {{2, 154, "部隊"},
                                                     {156, 188, "種別", kCenter},
                                                     {194, 222, "未", kRight},
                                                     {228, 256, "済", kRight},
                                                     {262, 290, "編", kRight}};
inline constexpr CColumn kArmyMoveTargetColumns[] = {
    {2, 154, "部隊"}, {156, 188, "種別", kCenter}, {194, 222, "未", kRight}, {228, 256, "済", kRight}};
inline constexpr CCellLayout kArmyMoveRoom[] = {{{115, 275, 217, 290}, "部隊数／上限", kCenter},
                                                {{487, 275, 589, 290}, "部隊数／上限", kCenter}};

// ---- supplies: a row for each of CArmyMove::kSupplies, the third column has the fields

enum EArmyMoveColumn {
  // The values index kLefts below and the titles in the picture, so all three must keep one order,
  // with the count last.
  kArmySourceReady,
  kArmySourceUsed,
  kArmyAmount,
  kArmyTargetReady,
  kArmyTargetUsed,
  kArmyColumnCount
};
constexpr CRect ArmyMoveSupply(int nColumn, int nRow) {
  // Rows are 17 apart and 15 high, which leaves a gap of 2. The amount field in row 2 thus begins
  // at 268, 351.
  constexpr int kLefts[] = {150, 209, 268, 427, 486};
  return CRect::At(kLefts[nColumn], 317 + 17 * nRow, 56, 15);
}

// ---- what is told of both bases

inline constexpr int kArmyMoveTargetFacts = 334;  // so far right of those of the source
inline constexpr auto kArmyMoveSourceFactCells = BaseFactsAt(55, 407);
inline constexpr auto kArmyMoveTargetFactCells = BaseFactsAt(55 + kArmyMoveTargetFacts, 407);
// The argument is a shift and not a position: 0 puts the cells at 283, and 334 puts them at 617.
constexpr std::array<CCellLayout, 5> ArmyMoveDefence(int x) {
  constexpr const char* kLabels[] = {"陣地", "陣地率", "飛行場", "地雷", "鉄道"};
  // The first four follow each other 17 apart. The railway stands apart from them, further down.
  // GetDefence must give its values in the order of these labels.
  constexpr int kTops[] = {407, 424, 441, 458, 527};
  std::array<CCellLayout, 5> cells{};
  for (int i = 0; i < 5; ++i) cells[i] = {CRect::At(283 + x, kTops[i], 42, 15), kLabels[i], kRight};
  return cells;
}
inline constexpr auto kArmyMoveSourceDefence = ArmyMoveDefence(0);
inline constexpr auto kArmyMoveTargetDefence = ArmyMoveDefence(kArmyMoveTargetFacts);

// ---- buttons

inline constexpr CSpotLayout kArmyMoveCancel{.place = {348, 578, 456, 603}, .lit = {0, 603}};
inline constexpr CSpotLayout kArmyMoveAll{.place = {456, 578, 564, 603}, .lit = {432, 603}};
// Only this button can be disabled in the dialog, so only this one has a picture for it.
inline constexpr CSpotLayout kArmyMoveOk{.place = {572, 578, 680, 603}, .lit = {216, 603}, .disabled = {324, 603}};
