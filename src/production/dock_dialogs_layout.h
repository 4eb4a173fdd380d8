// What is ordered for a dock: "product6c.bmp" (the dock; "product6H.bmp" one that rests), "product6d.bmp" (new ships),
// "product6e.bmp" (refits), "product6f.bmp" (ships from the port) and "product6g.bmp" (the size of a new dock).
#pragma once

#include "ui/cell_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

// ---- the dock

inline constexpr CSize kDockDialogSize{222, 254};
// A cell without a label; the picture draws it on its own, apart from kDockDialogCells.
inline constexpr CRect kDockTitle{20, 34, 183, 53};
// The picture draws these labels itself, in a strip from x 16 to 4 pixels left of each cell, here
// 16 to 74.
inline constexpr CCellLayout kDockDialogCells[] = {{{78, 57, 131, 72}, "規模"},
                                                   {{78, 77, 182, 92}, "艦名"},
                                                   {{78, 94, 132, 109}, "状況"},
                                                   {{78, 111, 192, 126}, "完成予定"}};
// Commands fill the left column from the top, then the right one, four to each: command 5 is in
// column 1, row 1 and stands at x 111, y 179. Valid for 0 to 7; the names in the picture must keep
// the same order.
constexpr CSpotLayout DockCommand(int i) {
  // Below the 254 rows of the dialog the picture has one row of faces per command, 25 high, lit at
  // x 0 and disabled at x 104. Command 7 starts at 429 and ends at 454, the height of the picture.
  const CSpotLayout spot{.place = CRect::At(7 + 104 * (i / 4), 154 + 25 * (i % 4), 104, 25),
                         .lit = {0, 254 + 25 * i},
                         .disabled = {104, 254 + 25 * i}};
  constexpr int kClose = 7;
  // Closing has no disabled face: that member is left out and keeps its default.
  return i == kClose ? CSpotLayout{.place = spot.place, .lit = spot.lit} : spot;
}

// ---- new ships

inline constexpr CSize kNewShipSize{323, 411};
// The open list reaches down to 290 and so lies over part of the ship list, which starts at 67.
inline constexpr CRect kNewShipGroups{209, 21, 311, 290};  // with its open list
inline constexpr CRect kNewShipList{12, 67, 311, 357};
inline constexpr CColumn kNewShipColumns[] = {
    {2, 79, "艦種"}, {86, 184, "艦型"}, {192, 220, "船体", kCenter}, {230, 272, "構造", kRight}};
inline constexpr CCellLayout kNewShipCells[] = {{{94, 363, 136, 378}, "資材/ﾀｰﾝ", kRight},
                                                {{204, 363, 310, 378}, "完成予定"}};  // of the selected class
// Faces are 106 wide and start at 411, the dialog's height, with the disabled ones 25 lower.
inline constexpr CSpotLayout kNewShipRestore{.place = {1, 386, 107, 411}, .lit = {212, 411}, .disabled = {212, 436}};
inline constexpr CSpotLayout kNewShipClose{.place = {109, 386, 215, 411}, .lit = {0, 411}};
inline constexpr CSpotLayout kNewShipBuild{.place = {215, 386, 321, 411}, .lit = {106, 411}, .disabled = {106, 436}};

// ---- refits

inline constexpr CSize kRefitSize{274, 357};
inline constexpr CRect kRefitSymbol{10, 26, 250, 85};
inline constexpr CCellLayout kRefitCells[] = {{{14, 116, 91, 135}}, {{94, 116, 263, 135}}};
inline constexpr CRect kRefitList{12, 214, 263, 319};
inline constexpr CColumn kRefitColumns[] = {{2, 79, "艦種"}, {85, 183, "艦型"}, {190, 232, "規模"}};
inline constexpr CSpotLayout kRefitClose{.place = {29, 333, 135, 358}, .lit = {0, 358}};
inline constexpr CSpotLayout kRefitOk{.place = {143, 333, 249, 358}, .lit = {106, 358}};

// ---- ships from the port

inline constexpr CSize kDockShipSize{694, 329};
inline constexpr CRect kDockShipList{12, 67, 682, 290};
inline constexpr CColumn kDockShipColumns[] = {{2, 100, "艦名"},
                                               {106, 204, "艦型"},
                                               {210, 280, "艦種"},
                                               {288, 316, "船体", kCenter},
                                               {326, 403, "上部", kCenter},
                                               {413, 490, "下部", kCenter},
                                               {500, 650, "所在"}};
inline constexpr CSpotLayout kDockShipClose{.place = {237, 304, 343, 329}, .lit = {0, 329}};
inline constexpr CSpotLayout kDockShipOk{.place = {351, 304, 457, 329}, .lit = {106, 329}};

// ---- the size of a new dock

inline constexpr CSize kDockSizeDialogSize{182, 133};
// In the picture the four lit faces come first, these three and that of cancel, so a disabled face
// is 100 below its lit one: 133 and 233. The order must match the names in the picture.
inline constexpr CSpotLayout kDockSizes[] = {{.place = {8, 25, 175, 50}, .lit = {0, 133}, .disabled = {0, 233}},
                                             {.place = {8, 50, 175, 75}, .lit = {0, 158}, .disabled = {0, 258}},
                                             {.place = {8, 75, 175, 100}, .lit = {0, 183}, .disabled = {0, 283}}};
inline constexpr CSpotLayout kDockSizeCancel{.place = {8, 100, 175, 125}, .lit = {0, 208}};
