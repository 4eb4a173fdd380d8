// "raillist1.bmp": all railways, and the five places at which Japan can lay new ones.
#pragma once

#include "ui/cell_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

inline constexpr CSize kRailwayListSize{530, 361};
inline constexpr CRect kRailwayListRows{15, 51, 222, 316};
inline constexpr CColumn kRailwayListColumns[] = {{2, 86, "始点"}, {86, 100}, {100, 184, "終点"}};
inline constexpr CRect kRailwayListMap{236, 29, 517, 211};
inline constexpr CRect kRailwayListCount{343, 226, 403, 241};

// Of the place that is shown: its two ends side by side, then the link between them.
inline constexpr CCellLayout kRailwayLayingCells[] = {
    {{303, 248, 401, 263}, "根拠地"},        {{410, 248, 508, 263}},
    {{303, 265, 401, 280}, "工兵"},          {{410, 265, 508, 280}},
    {{303, 282, 365, 297}, "鉄", kRight},    {{410, 282, 472, 297}, "", kRight},
    {{303, 299, 338, 314}, "道路", kCenter}, {{410, 299, 472, 314}, "進捗", kCenter}};

inline constexpr int kRailwayLayings = 5;
inline constexpr const char* kRailwayLayingTexts[] = {"１", "２", "３", "４", "５"};
constexpr CSpotLayout RailwayLayingTab(int i) {
  return {.place = CRect::At(340 + 34 * i, 323, 31, 20), .lit = {371 + 31 * i, 362}, .selected = {216 + 31 * i, 362}};
}
inline constexpr CSpotLayout kRailwayListClose{.place = {212, 336, 320, 361}, .lit = {0, 362}};
