// "supply2f.bmp" and "supply2i.bmp": cargo from a port onto a ship and back.
#pragma once

#include <span>

#include "data/world/material.h"
#include "orders/loading/ship_panel_layout.h"
#include "orders/logistics/material_rows_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

// ---- lists of land units

inline constexpr CColumn kPortUnitColumns[] = {{2, 142, "名称"},           {146, 174, "種別"},
                                               {180, 212, "未", kRight},   {217, 249, "済", kRight},
                                               {256, 280, "海輸", kRight}, {290, 326, "搭載", kRight}};
// The order matters: the loading window takes only the first four columns, so the one for
// unloading has to stay last.
inline constexpr CColumn kShipUnitColumns[] = {{2, 142, "名称"},
                                               {146, 174, "種別"},
                                               {180, 212, "数量", kRight},
                                               {217, 241, "海輸", kRight},
                                               {252, 290, "揚陸", kRight}};

// ---- the two windows

struct CCargoLayout {
  const char* pszTitle;
  const char* pszPicture;
  CSize size;
  CShipPanelLayout ship;
  int nAboard, nAmount;        // where the columns of the materials begin
  CRect portUnits, shipUnits;  // the lists
  std::span<const CColumn> portColumns, shipColumns;

  // The cell of material i in the column that begins at nLeft, 55 wide and 15 high. The dialogs
  // draw, place fields and test clicks with it, and the background is painted with it, so all of
  // them move together.
  constexpr CRect Material(int nLeft, int i) const { return CRect::At(nLeft, MaterialRowTop(117, i), 55, 15); }
};

// The amounts stand on the side that gives. Here that is the port, whose columns begin at 65, 123
// and 181: each is 55 wide with 3 between them. The port's list is 352 wide to hold all six
// columns, which end at 326; the ship's list needs only 264 for four columns ending at 241.
inline constexpr CCargoLayout kCargoLoadLayout{.pszTitle = "積荷搭載",
                                               .pszPicture = "supply2f.bmp",
                                               .size = {765, 554},
                                               .ship = {.name = {394, 44, 549, 65}, .symbol = {516, 74}},
                                               .nAboard = 448,
                                               .nAmount = 181,
                                               .portUnits = {12, 336, 364, 500},
                                               .shipUnits = {395, 336, 659, 510},
                                               .portColumns = kPortUnitColumns,
                                               .shipColumns = std::span(kShipUnitColumns).first(4)};
// Here the ship gives, so the amounts begin at 455, just right of the load aboard, which spans 398
// to 453. The widths of the lists change round as well: 302 for the port's first five columns,
// which end at 280, and 314 for all five of the ship's, which end at 290.
inline constexpr CCargoLayout kCargoUnloadLayout{.pszTitle = "積荷揚陸",
                                                 .pszPicture = "supply2i.bmp",
                                                 .size = {773, 554},
                                                 .ship = {.name = {344, 44, 499, 65}, .symbol = {524, 74}},
                                                 .nAboard = 398,
                                                 .nAmount = 455,
                                                 .portUnits = {12, 336, 314, 500},
                                                 .shipUnits = {345, 336, 659, 510},
                                                 .portColumns = std::span(kPortUnitColumns).first(5),
                                                 .shipColumns = kShipUnitColumns};

inline constexpr CRect kCargoPort{11, 44, 166, 65};
// Left edges for CCargoLayout::Material, the same in both windows because the port's side doesn't
// move.
inline constexpr int kCargoNotMoved = 65, kCargoMoved = 123;

// Beside the ship's symbol: what the class can do, the load and the room left.
inline constexpr CCellLayout kCargoShip[] = {
    {{87, 91, 106, 106}, "貨物搭載", kCenter},    {{87, 108, 106, 123}, "燃料搭載", kCenter},
    {{87, 125, 106, 140}, "移動後揚陸", kCenter}, {{87, 142, 106, 157}, "上陸", kCenter},
    {{63, 170, 154, 185}, "積荷", kCenter},       {{35, 187, 83, 202}, "余積", kRight}};
// Relative to the ship panel like kCargoShip, so it has to go through ship.At(), whereas
// kCargoLandGauge is already in window coordinates.
inline constexpr CRect kCargoGauge{86, 188, 146, 199};

// The port's land units, its room for more, and the rear units, which need none.
inline constexpr CCellLayout kCargoLand[] = {{{47, 506, 133, 521}, "部隊", kCenter},
                                             {{172, 506, 212, 521}, "空き", kRight},
                                             {{100, 525, 190, 540}, "後方", kRight}};
inline constexpr CRect kCargoLandGauge{216, 507, 276, 518};

// The window is 554 high, and the button pictures lie below that in the bitmap: lit ones from 554,
// disabled ones from 579, each 92 by 25 like the button itself.
inline constexpr CSpotLayout kCargoLoadRegister{
    .place = {663, 465, 755, 490}, .lit = {276, 554}, .disabled = {276, 579}};
inline constexpr CSpotLayout kCargoLoadPattern{
    .place = {663, 494, 755, 519}, .lit = {368, 554}, .disabled = {368, 579}};
inline constexpr CSpotLayout kCargoLoadClear{.place = {481, 529, 573, 554}, .lit = {0, 554}, .disabled = {0, 579}};
inline constexpr CSpotLayout kCargoLoadCancel{.place = {573, 529, 665, 554}, .lit = {92, 554}};
inline constexpr CSpotLayout kCargoLoadOk{.place = {673, 529, 765, 554}, .lit = {184, 554}, .disabled = {184, 579}};

// This bitmap has a single strip of button pictures below the window. The four lit ones fill it
// from 0 to 368, and the disabled ones follow in the same row, at 368 and 644.
inline constexpr CSpotLayout kCargoUnloadAll{.place = {395, 529, 487, 554}, .lit = {0, 554}};
inline constexpr CSpotLayout kCargoUnloadClear{.place = {487, 529, 579, 554}, .lit = {92, 554}, .disabled = {368, 554}};
inline constexpr CSpotLayout kCargoUnloadCancel{.place = {579, 529, 671, 554}, .lit = {184, 554}};
inline constexpr CSpotLayout kCargoUnloadOk{.place = {681, 529, 773, 554}, .lit = {276, 554}, .disabled = {644, 554}};
