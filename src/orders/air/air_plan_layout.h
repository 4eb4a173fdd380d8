// What the windows have in common in which aircraft are put together for a mission: "airorg1.bmp" for those of a base,
// "airorg2.bmp" for those of a fleet.
#pragma once

#include <array>
#include <span>

#include "data/forces/air_texts.h"
#include "ui/cell_layout.h"
#include "ui/list_layout.h"
#include "ui/signs_layout.h"
#include "ui/spot_layout.h"

struct CAirPlanLayout {
  CSize size;
  CPoint weather;  // at the right of it the level of a defence
  bool bCargo = true;
};

inline constexpr CSignSheet kAirMissionTitles{"orgtit1.bmp", {392, 44}, 21};
inline constexpr CSignSheet kInterceptLevels{"flag5.bmp", {116, 28}, 14};        // from 1 on
inline constexpr CSignSheet kCounterattackLevels{"orgtit2.bmp", {116, 28}, 10};  // from 0 on
constexpr CPoint AirPlanLevel(const CAirPlanLayout& layout) { return {layout.weather.x + 61, layout.weather.y}; }

// ---- the entries

inline constexpr CRect kAirPlanList{12, 200, 715, 416};
inline constexpr CRect kAirPlanTitles{kAirPlanList.left - 2, kAirPlanList.top - 18, kAirPlanList.right + 2,
                                      kAirPlanList.top - 2};

template <size_t n>
constexpr std::array<CColumn, 14 + n> AirPlanColumns(const std::array<CColumn, n>& last) {
  std::array<CColumn, 14 + n> aColumns{{{2, 100, "機種"},
                                        {104, 125, "未", kRight},
                                        {130, 151, "済", kRight},
                                        {156, 184, "編成", kRight},
                                        {189, 210, "発進", kRight},
                                        {215, 243, kAirRoleTitle, kCenter},
                                        {247, 275, kAirBasingTitle, kCenter},
                                        {279, 307, "速度", kRight},
                                        {312, 333, "旋回", kRight},
                                        {338, 359, "防御", kRight},
                                        {364, 392, "軽油", kRight},
                                        {397, 418, "故障", kRight},
                                        {424, 438, "夜", kCenter},
                                        {443, 457, "高", kCenter}}};
  for (size_t i = 0; i < n; ++i) aColumns[14 + i] = last[i];
  return aColumns;
}
inline constexpr auto kAirPlanBombColumns = AirPlanColumns<1>({{{464, 686, "航続と装備"}}});
inline constexpr auto kAirPlanReconColumns =
    AirPlanColumns<4>({{{464, 516, "移動"}, {519, 571, "偵察"}, {574, 626, "空挺"}, {629, 684, "輸送", kRight}}});
inline constexpr auto kAirPlanPatrolColumns =
    AirPlanColumns<4>({{{464, 516, "移動"}, {519, 571, "哨戒"}, {574, 626, "空挺"}, {629, 684, "輸送", kRight}}});
inline constexpr auto kAirPlanInterceptColumns = AirPlanColumns<2>({{{464, 516, "迎撃"}, {519, 686}}});
inline constexpr auto kAirPlanMissileColumns = AirPlanColumns<1>({{{464, 686}}});

// Ranges come padded. The titles of the first stand over the list, those of the others below the window.
inline constexpr std::span<const CColumn> kAirPlanColumns[] = {
    kAirPlanBombColumns, kAirPlanReconColumns, kAirPlanPatrolColumns, kAirPlanInterceptColumns, kAirPlanMissileColumns};
constexpr CRect AirPlanTitles(const CAirPlanLayout& layout, int nColumns) {
  return CRect::At(0, layout.size.cy + 16 * (nColumns - 1), kAirPlanTitles.Width(), kAirPlanTitles.Height());
}

// ---- the formation

inline constexpr int kAirPlanRows = 6;
inline constexpr CRect kAirPlanFormation{15, 532, 638, 646};
constexpr CRect AirPlanRow(int i) { return CRect::At(kAirPlanFormation.left, 534 + 19 * i, 623, 15); }
inline constexpr CColumn kAirPlanRowColumns[] = {{2, 100, "機種"},
                                                 {106, 134, "編成", kRight},
                                                 {140, 161, "発進", kRight},
                                                 {167, 195, kAirRoleTitle, kCenter},
                                                 {200, 228, kAirBasingTitle, kCenter},
                                                 {233, 261, "速度", kRight},
                                                 {267, 288, "旋回", kRight},
                                                 {294, 315, "防御", kRight},
                                                 {321, 349, "軽油", kRight},
                                                 {355, 376, "故障", kRight},
                                                 {384, 621, "装備"}};

// A raid, or the fleet that strikes back: its aircraft, and as many percent of them may rise. The ground for it lies
// below the window.
inline constexpr CRect kAirPlanRaidPanel{476, 461, 696, 484};
inline constexpr CCellLayout kAirPlanRaid[] = {{{536, 465, 582, 480}, {}, kRight}, {{641, 465, 692, 480}, {}, kRight}};

// How many may go, how many do, how many more can; how far, and with what load.
inline constexpr CCellLayout kAirPlanLimits[] = {{{80, 652, 136, 667}, "制限", kCenter},
                                                 {{180, 652, 236, 667}, "編成", kCenter},
                                                 {{280, 652, 336, 667}, "残り", kCenter},
                                                 {{386, 652, 442, 667}, "航続", kCenter},
                                                 {{492, 652, 548, 667}, "積載", kCenter}};

// ---- buttons: at the lower right corner; their other faces lie below the titles

constexpr CRect AirPlanFaces(const CAirPlanLayout& layout) {
  return CRect::At(0, layout.size.cy + 16 * static_cast<int>(std::size(kAirPlanColumns) - 1), layout.size.cx, 73);
}
constexpr int kAirPlanPictureBelow =
    16 * (std::size(kAirPlanColumns) - 1) + 73;  // what a window has of its own follows

constexpr CSpotLayout AirPlanButton(const CAirPlanLayout& layout, int i, int nFromRight, int nFromBottom) {
  const int y = AirPlanFaces(layout).top;
  return {.place = CRect::At(layout.size.cx - nFromRight, layout.size.cy - nFromBottom, 128, 25),
          .lit = {128 * i, y},
          .disabled = {128 * i, y + 25}};
}
constexpr CSpotLayout AirPlanClear(const CAirPlanLayout& layout) { return AirPlanButton(layout, 0, 389, 25); }
constexpr CSpotLayout AirPlanCancel(const CAirPlanLayout& layout) { return AirPlanButton(layout, 1, 261, 25); }
constexpr CSpotLayout AirPlanOk(const CAirPlanLayout& layout) { return AirPlanButton(layout, 2, 128, 25); }
constexpr CSpotLayout AirPlanAuto(const CAirPlanLayout& layout) { return AirPlanButton(layout, 3, 128, 54); }

constexpr CRect AirPlanRaidPanel(const CAirPlanLayout& layout, bool bCounterattack) {
  return CRect::At(bCounterattack ? kAirPlanRaidPanel.Width() : 0, AirPlanFaces(layout).top + 50,
                   kAirPlanRaidPanel.Width(), kAirPlanRaidPanel.Height());
}

// 0: the normal patrol, 1: that against submarines.
constexpr CSpotLayout AirPlanPatrol(const CAirPlanLayout& layout, int i) {
  const int x = 512 + 96 * i, y = AirPlanFaces(layout).top;
  return {.place = CRect::At(layout.size.cx - 198 + 102 * i, layout.size.cy - 88, 96, 23),
          .lit = {x, y},
          .disabled = {x, y + 23},
          .selected = {x, y + 46}};
}
constexpr CSpotLayout AirPlanRemove(const CAirPlanLayout& layout, int i) {
  const int y = AirPlanFaces(layout).top;
  return {.place = CRect::At(642, 532 + 19 * i, 49, 19), .lit = {704, y}, .disabled = {704, y + 19}};
}
