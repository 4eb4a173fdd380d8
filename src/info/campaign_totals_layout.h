// "total1.bmp" and "total2.bmp": tables with a row for each kind, and the numbers made beside them.
#pragma once

#include <span>
#include <string_view>

#include "ui/spot_layout.h"

struct CTotalsLayout {
  int top;                 // of its first row
  std::string_view title;  // of the numbers made
  std::span<const std::string_view> kinds;
  std::span<const std::string_view> columns;  // the kinds of battle, then the other losses and all losses

  constexpr CRect Made(int row) const { return CRect::At(69, top - 32 + 17 * row, 69, 15); }
  constexpr CRect Cell(int row, int column) const { return CRect::At(222 + 113 * column, top + 36 * row, 109, 33); }
};

inline constexpr std::string_view kShipTotalKinds[] = {"戦艦",   "空母",   "巡洋艦", "小型艦", "輸送船", "タンカー",
                                                       "敷設艦", "掃海艇", "水母",   "輸送艦", "潜水艦", "その他"};
inline constexpr std::string_view kAirTotalKinds[] = {"戦闘機", "爆撃機", "偵察機", "輸送機"};
inline constexpr std::string_view kLandTotalKinds[] = {"兵員", "火砲", "車両", "後方"};
inline constexpr std::string_view kShipTotalColumns[] = {"水上戦", "航空攻撃", "潜水艦戦", "その他", "喪失計"};
inline constexpr std::string_view kAirTotalColumns[] = {"空戦", "対空砲火", "地上撃破", "その他", "喪失計"};
inline constexpr std::string_view kLandTotalColumns[] = {"陸戦", "爆撃・砲撃", "その他", "喪失計"};

inline constexpr CTotalsLayout kShipTotalsLayout{68, "竣工", kShipTotalKinds, kShipTotalColumns};
inline constexpr CTotalsLayout kAirTotalsLayout{68, "生産", kAirTotalKinds, kAirTotalColumns};
inline constexpr CTotalsLayout kLandTotalsLayout{288, "動員・生産", kLandTotalKinds, kLandTotalColumns};

inline constexpr CSize kShipTotalsSize{795, 533}, kAirLandTotalsSize{795, 465};
inline constexpr CSpotLayout kShipTotalsClose{.place = {343, 508, 451, 533}, .lit = {0, 533}};
inline constexpr CSpotLayout kAirLandTotalsClose{.place = {343, 440, 451, 465}, .lit = {0, 465}};
