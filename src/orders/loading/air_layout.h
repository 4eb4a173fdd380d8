// "supply2j.bmp" and "supply2k.bmp": aircraft from a port onto a ship and back.
#pragma once

#include <array>
#include <span>

#include "data/forces/air_texts.h"
#include "orders/loading/ship_panel_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

// The last column is that of the list in which the player chooses.
constexpr std::array<CColumn, 8> AirTransferColumns(std::string_view amount) {
  // Each column has its left and right edge, counted from the list's own left side. The amount
  // must stay last, as the list on the other side drops it with first(7).
  return {{{2, 100, "機種"},
           {106, 130, "発進", kRight},
           {134, 158, "発動", kRight},
           {164, 192, kAirRoleTitle, kCenter},
           {196, 224, kAirBasingTitle, kCenter},
           {230, 262, "未飛行", kRight},
           {268, 304, "飛行済", kRight},
           {312, 345, amount, kRight}}};
}
// The layouts hold only spans of these arrays. They are variables with static storage for that
// reason; a span of a temporary would dangle.
inline constexpr auto kAirLoadColumns = AirTransferColumns("搭載"), kAirUnloadColumns = AirTransferColumns("揚陸");

struct CAirTransferLayout {
  const char* pszTitle;
  const char* pszPicture;
  CShipPanelLayout ship;
  CRect portList, shipList;
  std::span<const CColumn> portColumns, shipColumns;
  int nCarrierIcons;  // below the window: of a carrier, then of one too full to work
};

// The size of the window, not of the picture. The picture is higher, and what lies from y = 420 on
// are faces that are copied into the window when needed.
inline constexpr CSize kAirTransferSize{784, 420};
// The port is the side to choose from, so its list has the amount column and is 387 - 12 = 375
// wide; the ship's list needs 327. Unloading swaps the two widths, which moves the ship's side 48
// to the left. The carrier icons begin where the last disabled button ends: 460 + 92 = 552.
inline constexpr CAirTransferLayout kAirLoadLayout{.pszTitle = "航空機搭載",
                                                   .pszPicture = "SUPPLY2J.bmp",
                                                   .ship = {.name = {434, 44, 589, 65}, .symbol = {433, 72}},
                                                   .portList = {12, 114, 387, 358},
                                                   .shipList = {435, 199, 762, 358},
                                                   .portColumns = kAirLoadColumns,
                                                   .shipColumns = std::span(kAirLoadColumns).first(7),
                                                   .nCarrierIcons = 552};
// All lit buttons fill the first row below the window up to 276 + 92 = 368, where the icons
// follow.
inline constexpr CAirTransferLayout kAirUnloadLayout{.pszTitle = "航空機揚陸",
                                                     .pszPicture = "supply2k.bmp",
                                                     .ship = {.name = {386, 44, 541, 65}, .symbol = {385, 72}},
                                                     .portList = {12, 114, 339, 358},
                                                     .shipList = {387, 199, 762, 358},
                                                     .portColumns = std::span(kAirLoadColumns).first(7),
                                                     .shipColumns = kAirUnloadColumns,
                                                     .nCarrierIcons = 368};

inline constexpr CRect kAirTransferPort{11, 44, 166, 65};
// DrawContents() passes its texts in the order of these cells: the aircraft first, then the
// airfield. The same holds for the ship's cells below, so a new cell needs a new text at the same
// place.
inline constexpr CCellLayout kAirTransferStock[] = {{{47, 363, 198, 378}, "機数", kCenter},
                                                    {{313, 48, 338, 63}, "飛行場", kRight}};

// Beside the ship's symbol: its airfield, what the class can carry, the space that is used and that is left.
inline constexpr CCellLayout kAirTransferShip[] = {
    {{289, -23, 314, -8}, "飛行場", kRight}, {{295, 3, 314, 18}, "艦上機", kCenter},
    {{295, 20, 314, 35}, "水上機", kCenter}, {{295, 37, 314, 52}, "陸/誘", kCenter},
    {{36, 290, 119, 305}, "搭載", kCenter},  {{222, 291, 263, 306}, "余積", kRight}};
inline constexpr CRect kAirTransferGauge{266, 292, 326, 303}, kAirTransferCarrier{246, 60, 318, 77};

// Buttons are 92 wide and 25 high, and their other faces stand side by side at steps of 92. Cancel
// has no disabled face.
inline constexpr CSpotLayout kAirLoadClear{.place = {500, 395, 592, 420}, .lit = {0, 420}, .disabled = {276, 420}};
inline constexpr CSpotLayout kAirLoadCancel{.place = {592, 395, 684, 420}, .lit = {92, 420}};
inline constexpr CSpotLayout kAirLoadOk{.place = {692, 395, 784, 420}, .lit = {184, 420}, .disabled = {460, 420}};

inline constexpr CSpotLayout kAirUnloadAll{.place = {408, 395, 500, 420}, .lit = {0, 420}};
// The disabled faces stand in a second row, 25 lower at y = 445, so this picture has to reach down
// to 470.
inline constexpr CSpotLayout kAirUnloadClear{.place = {500, 395, 592, 420}, .lit = {92, 420}, .disabled = {92, 445}};
inline constexpr CSpotLayout kAirUnloadCancel{.place = {592, 395, 684, 420}, .lit = {184, 420}};
inline constexpr CSpotLayout kAirUnloadOk{.place = {692, 395, 784, 420}, .lit = {276, 420}, .disabled = {276, 445}};
