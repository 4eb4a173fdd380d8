// "shotsel1.bmp" to "shotsel6.bmp": what the player says of his fire. Each kind of plot has a picture of its own, with
// what belongs to it.
#pragma once

#include "ui/list_layout.h"
#include "ui/spot_layout.h"

// Painter and dialog share these measures. The panel fills the top of the picture, and the faces
// of its buttons lie in a strip below it. In the first plot the panel is 424 high, then come two
// rows of 25, one lit and one disabled, which makes the 474 of the file.
struct CFirePlotLayout {
  const char* pszPicture;
  CSize picture;  // the whole file
  // The panel without its list of ships. The width holds for both heights; the painter takes this
  // height when nHeightWithShips is 0.
  CSize size;
  // Where it is set, the lit faces begin at this very height; without a list of ships they begin
  // at size.cy.
  int nHeightWithShips;  // 0: no list of ships
  CRect weapons;
  // Lies wholly below size.cy: the first plot ends at 255 and its list starts at 288. Empty when
  // nHeightWithShips is 0.
  CRect ships;
  // Set or unset together: the painter asks targets alone and then draws the labels of both.
  CPoint targets, concentration;  // unset: nothing to choose
  CRect text;
  // Empty leaves the label out. It must not be null, since the painter looks at its first
  // character.
  const char* pszText;  // what stands before it
  // place is on the panel, while lit and disabled are corners in the strip below it. Faces are 104
  // wide, so three of them at 0, 104 and 208 fill a picture of 312.
  CSpotLayout shipList, cancel, ok;
};

inline constexpr CSize kFirePlotBox{110, 17};

// In the order of EFirePlot.
inline constexpr CFirePlotLayout kFirePlots[] = {
    {.pszPicture = "shotsel1.bmp",
     .picture = {312, 474},
     .size = {310, 255},
     .nHeightWithShips = 424,
     .weapons = {12, 73, 298, 166},
     .ships = {12, 288, 291, 395},
     .targets = {74, 170},
     .concentration = {74, 194},
     .text = {75, 35, 191, 50},
     .pszText = "距離",
     .shipList = {.place = {194, 170, 298, 195}, .lit = {0, 424}, .disabled = {0, 449}},
     .cancel = {.place = {48, 230, 152, 255}, .lit = {104, 424}},
     .ok = {.place = {158, 230, 262, 255}, .lit = {208, 424}}},
    {.pszPicture = "shotsel4.bmp",
     .picture = {312, 385},
     .size = {311, 169},
     .nHeightWithShips = 335,
     .weapons = {12, 73, 298, 105},
     .ships = {12, 202, 290, 308},
     .targets = kUnsetPoint,
     .concentration = kUnsetPoint,
     .text = {17, 35, 138, 50},
     .pszText = "",
     .shipList = {.place = {195, 108, 299, 133}, .lit = {0, 335}, .disabled = {0, 360}},
     .cancel = {.place = {49, 144, 153, 169}, .lit = {104, 335}},
     .ok = {.place = {159, 144, 263, 169}, .lit = {208, 335}}},
    {.pszPicture = "shotsel5.bmp",
     .picture = {312, 410},
     .size = {310, 194},
     .nHeightWithShips = 360,
     .weapons = {12, 73, 298, 105},
     .ships = {12, 227, 290, 333},
     .targets = {74, 109},
     .concentration = {74, 133},
     .text = {17, 35, 138, 50},
     .pszText = "",
     .shipList = {.place = {194, 109, 298, 134}, .lit = {0, 360}, .disabled = {0, 385}},
     .cancel = {.place = {48, 169, 152, 194}, .lit = {104, 360}},
     .ok = {.place = {158, 169, 262, 194}, .lit = {208, 360}}},
    {.pszPicture = "shotsel2.bmp",
     .picture = {344, 544},
     .size = {311, 275},
     .nHeightWithShips = 444,
     .weapons = {12, 73, 299, 166},
     .ships = {12, 308, 291, 415},
     .targets = kUnsetPoint,
     .concentration = kUnsetPoint,
     .text = {74, 35, 194, 50},
     .pszText = "距離",
     .shipList = {.place = {195, 170, 299, 195}, .lit = {0, 444}, .disabled = {0, 469}},
     .cancel = {.place = {50, 250, 154, 275}, .lit = {104, 444}},
     .ok = {.place = {160, 250, 264, 275}, .lit = {208, 444}, .disabled = {208, 469}}},
    {.pszPicture = "shotsel3.bmp",
     .picture = {310, 280},
     .size = {310, 255},
     .nHeightWithShips = 0,
     .weapons = {12, 73, 298, 166},
     .ships = {},
     .targets = {74, 170},
     .concentration = {74, 194},
     .text = {74, 35, 92, 50},
     .pszText = "距離",
     .shipList = {},
     .cancel = {.place = {48, 230, 152, 255}, .lit = {0, 255}},
     .ok = {.place = {158, 230, 262, 255}, .lit = {104, 255}}},
    {.pszPicture = "shotsel6.bmp",
     .picture = {312, 219},
     .size = {310, 194},
     .nHeightWithShips = 0,
     .weapons = {12, 73, 298, 105},
     .ships = {},
     .targets = {74, 109},
     .concentration = {74, 133},
     .text = {16, 34, 137, 49},
     .pszText = "",
     .shipList = {},
     .cancel = {.place = {48, 169, 152, 194}, .lit = {104, 194}},
     .ok = {.place = {158, 169, 262, 194}, .lit = {208, 194}}},
};

// Measured from the left edge of the list, not of the panel. All six plots share these columns, so
// the last edge, 266, has to fit the narrowest list, which is 286 wide.
inline constexpr CColumn kFirePlotWeapons[] = {
    {2, 132, "武装"}, {134, 170, "門数", kRight}, {172, 214, "貫徹力", kRight}, {216, 266, "破壊力", kRight}};
inline constexpr CColumn kFirePlotShips[] = {
    {2, 46, "艦種"}, {48, 146, "艦名"}, {148, 180, "損傷"}, {182, 216, "門数", kRight}, {218, 258, "残弾", kRight}};

// ---- what ships fire at on land

inline constexpr const char* kShoreTargetNames[] = {"生産力", "陸上兵力", "飛行場", "備蓄物資"};
// Two by two on the panel: 3 is column 1, row 1, so its place starts at 101, 212. The faces stand
// in one row instead, four times 86, hence a picture 344 wide; 494 and 519 follow the rows of the
// other buttons at 444 and 469.
constexpr CSpotLayout ShoreTargetSpot(int i) {
  const CPoint at{15 + i % 2 * 86, 187 + i / 2 * 25};
  return {.place = CRect::At(at.x, at.y, 86, 25), .lit = {86 * i, 494}, .disabled = {86 * i, 519}};
}
// 9 to the right of its button's corner and 7 below it, so a change to one formula needs the same
// change in the other.
constexpr CRect ShoreTargetLamp(int i) { return CRect::At(24 + i % 2 * 86, 194 + i / 2 * 25, 8, 11); }

// "SHOTSEL1A.bmp": whether the long-range torpedoes are fired now
inline constexpr CSize kTorpedoQuestionSize{262, 131};
inline constexpr CRect kTorpedoQuestionTubes{205, 52, 247, 68};
inline constexpr CSpotLayout kTorpedoQuestionWait{.place = {129, 77, 233, 102}, .lit = {0, 131}};
inline constexpr CSpotLayout kTorpedoQuestionFire{.place = {129, 106, 233, 131}, .lit = {104, 131}};
// Index 0 is distance 6 and index 3 is distance 3, from the top down.
inline constexpr int kTorpedoDistances = 4;  // 6 to 3
constexpr CRect TorpedoDistance(int i) { return CRect::At(16, 51 + 17 * i, 31, 15); }
// The lit copies stand in one row under the button faces, which end at 156. A step of 33 leaves 2
// between faces 31 wide.
constexpr CRect TorpedoDistanceFace(int i) { return CRect::At(1 + 33 * i, 157, 31, 15); }
