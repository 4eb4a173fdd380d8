// "patlist1.bmp": the regular patrols, above the map that shows the place of the selected one.
#pragma once

#include "info/place_list_layout.h"
#include "ui/list_layout.h"

inline constexpr CPlaceListLayout kPatrolList{{818, 479}, {}, {15, 51, 803, 275}, {12, 287, 291, 467}};
// The columns stand in the order of the ten texts that GetRow returns. A change here needs the
// same change there.
inline constexpr CColumn kPatrolListColumns[] = {
    {2, 268, "哨戒元"},           {292, 320, "種別", kCenter}, {338, 352, "済", kCenter},  {366, 464, "航空機"},
    {480, 501, "発進", kRight},   {515, 543, "機数", kRight},  {569, 611, "半径", kRight}, {627, 676, "軽油", kRight},
    {708, 729, "飛行場", kRight}, {739, 767, "天候", kCenter}};

// The place is in the dialog, the other two points lie in the picture below its 479 rows. Order 2
// is placed at x = 400 + 194 = 594 and lit from x = 108 + 182 = 290.
constexpr CSpotLayout PatrolListOrder(int order) {
  return {.place = CRect::At(400 + 97 * order, 286, 91, 22),
          .lit = {108 + 91 * order, 501},
          .selected = {108 + 91 * order, 479}};
}
inline constexpr CSpotLayout kPatrolListCancelPatrol{
    .place = {710, 282, 808, 301}, .lit = {381, 479}, .disabled = {381, 501}};
inline constexpr CSpotLayout kPatrolListClose{.place = {710, 454, 818, 479}, .lit = {0, 479}};
