// "bombsel1.bmp" and "bombsel2.bmp": the next group of an air strike on a base or on a fleet, and its target.
#pragma once

#include "ui/list_layout.h"
#include "ui/spot_layout.h"

inline constexpr CSize kStrikeChoiceSize{417, 275};
inline constexpr int kBaseChoiceMore = 47;  // the window is so much higher for a base
inline constexpr CRect kStrikeChoicePlace{78, 35, 223, 50};
inline constexpr CRect kStrikeChoiceGroups{18, 74, 189, 177};
inline constexpr CColumn kStrikeChoiceColumns[] = {{2, 100, "航空機"}, {148, 169, "機数", kRight}};
// The ships to aim at, and how many hits each should take; with the open lists.
constexpr CRect StrikeChoiceShips(bool bBase) { return bBase ? CRect{293, 200, 403, 418} : CRect{77, 188, 187, 438}; }
constexpr CRect StrikeChoiceConcentration(bool bBase) { return StrikeChoiceShips(bBase).Moved(0, 24); }
constexpr CRect StrikeChoiceLabel(const CRect& list) {
  return {list.left - 63, list.top + 3, list.left - 2, list.top + 19};
}

// ---- the chosen group
inline constexpr CRect kStrikeChoiceSymbol{198, 67, 401, 117};
inline constexpr CRect kStrikeChoiceLoad{255, 124, 349, 139};
inline constexpr CRect kStrikeChoiceForm{255, 141, 349, 156};
inline constexpr CRect kStrikeChoiceSkill{386, 124, 407, 139};

// ---- signs, with their places in the picture
inline constexpr CPoint kStrikeChoiceNotice{230, 159};
inline constexpr CPoint kStrikeChoiceAltitude{247, 16};
constexpr CRect StrikeChoiceFace(bool bBase, const CRect& face) { return face.Moved(0, bBase ? kBaseChoiceMore : 0); }
inline constexpr CRect kStrikeChoiceNoticeFace{161, 329, 333, 347};
inline constexpr CRect kStrikeChoiceAltitudeFaces[] = {{0, 300, 161, 329}, {161, 300, 322, 329}, {0, 329, 161, 358}};

constexpr CSpotLayout StrikeChoiceEnd(bool bBase) {
  const int n = bBase ? kBaseChoiceMore : 0;
  return {.place = {101, 250 + n, 205, 275 + n}, .lit = {0, 275 + n}};
}
constexpr CSpotLayout StrikeChoiceExecute(bool bBase) {
  const int n = bBase ? kBaseChoiceMore : 0;
  return {.place = {211, 250 + n, 315, 275 + n}, .lit = {104, 275 + n}, .disabled = {208, 275 + n}};
}

// ---- what there is in a base, in the order of EBaseTarget
inline constexpr const char* kBaseTargetNames[] = {"工場", "陸上兵力", "飛行場", "倉庫", "陣地", "在泊艦船"};
constexpr CSpotLayout BaseTargetSpot(int i) {
  constexpr int kFaces = 405;
  return {.place = CRect::At(20 + i % 2 * 104, 203 + i / 2 * 25, 104, 25),
          .lit = {i % 3 * 104, kFaces + i / 3 * 25},
          .disabled = {i % 3 * 104, kFaces + 50 + i / 3 * 25},
          .selected = {i % 3 * 104, kFaces + 100 + i / 3 * 25}};
}
