// "supply2c.bmp" to "supply2e.bmp": midget submarines from the stock to a ship, back, and from ship to ship.
#pragma once

#include "orders/loading/ship_panel_layout.h"
#include "ui/spot_layout.h"

// What a ship holds stands below its panel.
inline constexpr CRect kMidgetLoad{50, 112, 103, 127}, kMidgetRoom{142, 112, 170, 127};

// ---- a ship and the stock

inline constexpr CSize kMidgetSize{378, 240};
inline constexpr CShipPanelLayout kMidgetShip{.name = {131, 44, 286, 65}, .symbol = {129, 74}};
inline constexpr CRect kMidgetStock{61, 98, 107, 113};

inline constexpr CSpotLayout kMidgetMost{.place = {94, 215, 186, 240}, .lit = {0, 240}};
inline constexpr CSpotLayout kMidgetClose{.place = {186, 215, 278, 240}, .lit = {92, 240}};
inline constexpr CSpotLayout kMidgetOk{.place = {286, 215, 378, 240}, .lit = {184, 240}, .disabled = {184, 265}};

// ---- two ships

inline constexpr CSize kMidgetTransferSize{528, 240};
inline constexpr CShipPanelLayout kMidgetSource{.name = {11, 44, 166, 65}, .symbol = {10, 74}};
inline constexpr CShipPanelLayout kMidgetTarget{.name = {280, 44, 435, 65}, .symbol = {279, 74}};

inline constexpr CSpotLayout kMidgetTransferClose{.place = {336, 215, 428, 240}, .lit = {0, 240}};
inline constexpr CSpotLayout kMidgetTransferOk{.place = {436, 215, 528, 240}, .lit = {92, 240}};
