// "RESLIST1.bmp": where one material lies.
#pragma once

#include "data/world/material.h"
#include "info/place_list_layout.h"
#include "ui/cell_layout.h"
#include "ui/list_layout.h"

inline constexpr CPlaceListLayout kMaterialList{{690, 494}, {}, {15, 55, 678, 432}, {}};
// Six columns, in the order in which CMaterialListDlg::GetRow gives its cells.
inline constexpr CColumn kMaterialListColumns[] = {
    {2, 317, "所在"},           {328, 384, "未移動", kRight}, {393, 449, "移動済", kRight},
    {459, 515, "合計", kRight}, {527, 576, "資源", kCenter},  {586, 642, "工場"}};
inline constexpr CCellLayout kMaterialListTotals[] = {{{92, 436, 168, 451}, "未移動計", kRight},
                                                      {{256, 436, 332, 451}, "移動済計", kRight},
                                                      {{394, 436, 470, 451}, "合計", kRight}};

// The values serve as button numbers and as the stored sort mode, and the last one is their count.
// A new order goes before it and needs a point in kLit.
enum EMaterialListOrder { kHoldersInOrder, kMostReadyFirst, kMostFirst, kMaterialListOrders };
constexpr CSpotLayout MaterialListOrder(int nOrder) {
  constexpr CPoint kLit[] = {{480, 494}, {568, 494}, {513, 516}};
  // Order 1 stands at 402 + 94 = 496, and its selected picture starts at 216 + 88 = 304. The lit
  // pictures don't lie in one row, hence the table.
  return {.place = CRect::At(402 + 94 * nOrder, 5, 88, 22), .lit = kLit[nOrder], .selected = {216 + 88 * nOrder, 494}};
}

// The buttons from left to right.
inline constexpr EMaterial kMaterialListButtons[] = {kHeavyOil, kLightOil, kAmmunition, kIron,    kAluminium,
                                                     kCement,   kIronOre,  kBauxite,    kCrudeOil};
constexpr CSpotLayout MaterialListButton(int nButton) {
  // The number is the position in kMaterialListButtons. Button 2 stands at 10 + 122 = 132, with
  // both its pictures at 114 in their strips.
  return {
      .place = CRect::At(10 + 61 * nButton, 462, 57, 22), .lit = {57 * nButton, 541}, .selected = {57 * nButton, 519}};
}
inline constexpr CSpotLayout kMaterialListClose{.place = {563, 469, 671, 494}, .lit = {0, 494}};
