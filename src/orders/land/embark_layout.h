// "LANDORG5.bmp": back aboard after a lost landing. What it shares with organising a landing stands at the same places.
#pragma once

#include "orders/land/landing_layout.h"

inline constexpr CSize kEmbarkSize{864, 640};
inline constexpr CRect kEmbarkView{559, 362, 852, 605};

// ---- the ships, the one that is selected, and its cargo

inline constexpr CRect kEmbarkFleet{557, 39, 782, 60};
inline constexpr CShipPanelLayout kEmbarkShip{.name = {270, 57, 407, 78}, .symbol = {15, 62}};
inline constexpr CRect kEmbarkCargo{12, 200, 488, 309}, kEmbarkAshore{12, 418, 520, 537};
inline constexpr CCellLayout kEmbarkLoad[] = {{{76, 313, 167, 328}, "積荷", kCenter},
                                              {{204, 313, 252, 328}, "余積", kRight}};
inline constexpr CRect kEmbarkLoadGauge{258, 316, 318, 326};

// As of other land units, with the weight at sea in place of the last two.
template <size_t nCounts>
constexpr auto EmbarkColumns(int nWidth, const std::array<const char*, nCounts>& aCounts) {
  const auto aOther = LandUnitColumns<nCounts>(nWidth, aCounts);
  std::array<CColumn, aOther.size() - 1> aColumns{};
  for (size_t i = 0; i < aColumns.size(); ++i) aColumns[i] = aOther[i];
  aColumns.back().right = aOther.back().right;
  aColumns.back().title = "海輸";
  return aColumns;
}
inline constexpr auto kEmbarkCargoColumns = EmbarkColumns<1>(460, {"数量"});
inline constexpr auto kEmbarkAshoreColumns = EmbarkColumns<2>(492, {"残り", "搭載"});

// ---- who is still ashore

inline constexpr CCellLayout kEmbarkTotals[] = {{{46, 541, 78, 556}, "兵員", kRight},
                                                {{114, 541, 146, 556}, "車両", kRight},
                                                {{182, 541, 214, 556}, "火砲", kRight},
                                                {{250, 541, 282, 556}, "後方", kRight},
                                                {{335, 541, 402, 556}, "合計", kRight}};
inline constexpr CCellLayout kEmbarkHeadquarters[] = {{{637, 338, 759, 353}, "上陸司令部"},
                                                      {{90, 575, 212, 590}, "艦隊司令部"}};

// ---- buttons

inline constexpr CSpotLayout kEmbarkClearShip{.place = {392, 129, 486, 152}, .lit = {384, 640}};
inline constexpr CSpotLayout kEmbarkClear{.place = {475, 615, 603, 640}, .lit = {0, 640}};
inline constexpr CSpotLayout kEmbarkAll{.place = {603, 615, 731, 640}, .lit = {128, 640}};
inline constexpr CSpotLayout kEmbarkOk{.place = {736, 615, 864, 640}, .lit = {256, 640}};
