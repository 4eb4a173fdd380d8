// "supply2.bmp": what the ships of a port load and unload. Below the visible part lie the titles of the other pages of
// the list and the faces of the buttons.
#pragma once

#include "data/forces/air_texts.h"
#include "orders/logistics/material_rows_layout.h"
#include "orders/port_panel_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

// The visible part of a picture that is 842 high; the 132 rows below it hold the hidden titles and
// faces.
inline constexpr CSize kShipOrdersSize{1024, 710};

// ---- the ships; their columns are those of fleet_rows_layout.h

inline constexpr CRect kShipOrdersList{12, 126, 1010, 382};
constexpr CRect ShipOrdersTitles(int page) {
  // Pages 1 and 2 come out at y 710 and 730, directly below the visible part.
  return page == 0 ? CRect{11, 106, 1011, 126} : CRect::At(0, 690 + 20 * page, 1000, 20);
}
inline constexpr CCellLayout kShipOrdersHeadquarters{{115, 389, 237, 404}, "艦隊司令部"};
inline constexpr CRect kShipOrdersPrompt{477, 387, 597, 421};

// ---- what the port holds

inline constexpr CRect kPortAirList{12, 463, 314, 637}, kPortLandList{327, 463, 596, 637};
// Offsets count from the left edge of the list. GetAirRow fills the cells in this order.
inline constexpr CColumn kPortAirColumns[] = {{2, 113, "機種"},
                                              {116, 137, "発進", kCenter},
                                              {148, 176, kAirRoleTitle, kCenter},
                                              {182, 210, kAirBasingTitle, kCenter},
                                              {218, 246, "未", kRight},
                                              {254, 282, "済", kRight}};
inline constexpr CColumn kPortLandColumns[] = {
    {2, 142, "兵器"}, {148, 176, "種別"}, {186, 214, "未"}, {224, 252, "済"}};
inline constexpr CCellLayout kPortAirTotal{{47, 641, 198, 656}, "機数", kCenter};
inline constexpr CCellLayout kPortLandTotals[] = {{{361, 641, 447, 656}, "兵力", kCenter},
                                                  {{487, 641, 529, 656}, "空き", kRight},
                                                  {{414, 659, 504, 674}, "後方部隊", kRight}};
inline constexpr CRect kPortLandGauge{532, 642, 582, 653};

constexpr CRect PortMaterial(bool moved, int material) {
  // The columns start 58 apart and are 55 wide, which leaves a gap of 3. Painter and dialog both
  // take the place from here, so figures and ground agree.
  return CRect::At(moved ? 720 : 662, MaterialRowTop(466, material), 55, 15);
}
inline constexpr CCellLayout kNationalMidgets{{727, 648, 779, 664}, "国家備蓄甲標的", kRight};
inline constexpr CCellLayout kMineLayers{{848, 644, 901, 659}, "敷設艦", kCenter};

// ---- the faces of the buttons: rows by height

constexpr CPoint ShipOrderFace(int row, int i) { return {81 * i, 750 + 22 * row}; }

// In the order of EForcePage.
constexpr CSpotLayout ShipOrdersPage(int page) {
  // The faces lie edge to edge: three lit ones run from 405 to 633, where the selected ones begin,
  // and those end at 861, where the lit sort faces begin. A wider button would run into its
  // neighbour's face.
  return {.place = CRect::At(777 + 81 * page, 390, 76, 22),
          .lit = {405 + 76 * page, 794},
          .selected = {633 + 76 * page, 794}};
}
constexpr CSpotLayout ShipOrdersSort(int sort) {
  // The selected faces no longer fit beside the lit ones, so they follow the disabled OK face,
  // which ends at 414 + 138 = 552.
  return {.place = CRect::At(600 + 81 * sort, 390, 76, 22),
          .lit = {861 + 76 * sort, 794},
          .selected = {552 + 76 * sort, 816}};
}
inline constexpr CSpotLayout kShipOrdersTransferHeadquarters{
    .place = {240, 386, 307, 405}, .lit = {810, 772}, .disabled = {877, 772}};

// A button for the orders of single ships, which stays pressed, and where there is one the button for many at once.
struct CShipOrderButton {
  const char* text;
  CSpotLayout spot;
  // Null where an order has no bulk button; dialog and painter both test this before they use
  // bulk.
  const char* bulkText = nullptr;
  CSpotLayout bulk = {};
};
constexpr CSpotLayout ShipOrderSpot(int left, int top, int face, bool refusable = false) {
  // A refusable button has its disabled face three columns further on in row 0: faces 6 and 7 use
  // columns 9 and 10. The other buttons have none.
  return {.place = CRect::At(left, top, 81, 22),
          .lit = ShipOrderFace(0, face),
          .disabled = refusable ? ShipOrderFace(0, face + 3) : kUnsetPoint,
          .selected = ShipOrderFace(1, face)};
}
constexpr CSpotLayout BulkOrderSpot(int top, int face) {
  // Row 2 lies at y 794, where five faces of 81 end at 405, just where the page faces begin.
  return {.place = CRect::At(932, top, 81, 22), .lit = ShipOrderFace(2, face)};
}
// Rows are paired with kOrders by position, so a row added or moved here needs the same change
// there.
inline constexpr CShipOrderButton kShipOrderButtons[] = {
    {"積荷搭載", ShipOrderSpot(848, 426, 0), "一括搭載", BulkOrderSpot(426, 0)},
    {"積荷揚陸", ShipOrderSpot(848, 450, 1), "一括揚陸", BulkOrderSpot(450, 1)},
    {"航空機搭載", ShipOrderSpot(848, 479, 2), "一括搭載", BulkOrderSpot(479, 2)},
    {"航空機揚陸", ShipOrderSpot(848, 503, 3), "一括揚陸", BulkOrderSpot(503, 3)},
    {"燃料補給", ShipOrderSpot(848, 532, 4), "一括補給", BulkOrderSpot(532, 4)},
    {"燃料揚陸", ShipOrderSpot(848, 556, 5)},
    {"甲標的搭載", ShipOrderSpot(848, 585, 6, true)},
    {"甲標的揚陸", ShipOrderSpot(848, 609, 7, true)},
    {"甲標的移送", ShipOrderSpot(932, 609, 8)}};

// Uses column 11 of row 0 and column 9 of row 1, which the order buttons leave free.
inline constexpr CSpotLayout kShipOrdersLayMines{
    .place = {903, 641, 984, 660}, .lit = ShipOrderFace(0, 11), .disabled = ShipOrderFace(1, 9)};
inline constexpr CSpotLayout kShipOrdersReset{.place = {594, 685, 732, 710}, .lit = {0, 816}};
inline constexpr CSpotLayout kShipOrdersCancel{.place = {740, 685, 878, 710}, .lit = {138, 816}};
inline constexpr CSpotLayout kShipOrdersOk{.place = {886, 685, 1024, 710}, .lit = {276, 816}, .disabled = {414, 816}};
