// What the windows of air raids and bombardments tell of the base that is attacked.
#pragma once

#include <array>

#include "orders/port_panel_layout.h"
#include "ui/cell_layout.h"
#include "ui/signs_layout.h"

inline constexpr CSize kBasePanel{470, 306};
inline constexpr CRect kBasePanelName{8, 8, 230, 30};
inline constexpr CPoint kBasePanelFlag{240, 4}, kBasePanelMorale{400, 5};

constexpr CCellLayout BasePanelCell(int nColumn, int nRow, std::string_view label) {
  return {{76 + 154 * nColumn, 42 + 19 * nRow, 152 + 154 * nColumn, 58 + 19 * nRow}, label, kRight};
}
// Three columns: the place, its defenders, its stocks.
inline constexpr CCellLayout kBasePanelCells[] = {
    BasePanelCell(0, 0, "地形"),     BasePanelCell(0, 1, "都市"),   BasePanelCell(0, 2, "泊地"),
    BasePanelCell(0, 3, "工兵任務"), BasePanelCell(0, 4, "工場"),   BasePanelCell(0, 5, "生産力"),
    BasePanelCell(0, 6, "資源"),     BasePanelCell(0, 7, "産出"),   BasePanelCell(0, 8, "治安"),
    BasePanelCell(0, 9, "民度"),     BasePanelCell(1, 0, "飛行場"), BasePanelCell(1, 1, "戦闘機"),
    BasePanelCell(1, 2, "爆撃機"),   BasePanelCell(1, 3, "偵察機"), BasePanelCell(1, 4, "輸送機"),
    BasePanelCell(1, 5, "誘導弾"),   BasePanelCell(1, 6, "陣地"),   BasePanelCell(1, 7, "陣地率"),
    BasePanelCell(1, 8, "兵員"),     BasePanelCell(1, 9, "火砲"),   BasePanelCell(1, 10, "車両"),
    BasePanelCell(1, 11, "後方"),    BasePanelCell(2, 0, "鉄鉱石"), BasePanelCell(2, 1, "ﾎﾞｰｷｻｲﾄ"),
    BasePanelCell(2, 2, "原油"),     BasePanelCell(2, 3, "鉄"),     BasePanelCell(2, 4, "ｱﾙﾐ"),
    BasePanelCell(2, 5, "ｾﾒﾝﾄ"),     BasePanelCell(2, 6, "軽油"),   BasePanelCell(2, 7, "重油"),
    BasePanelCell(2, 8, "弾薬"),
};

// What the base has for an attacker, whether the railway joins it to Tokyo, and whether it was scouted in this turn.
enum EBaseMark {
  kMarkFactory,
  kMarkAirfield,
  kMarkTroops,
  kMarkStores,
  kMarkShips,
  kMarkRailway,
  kMarkNoRailway,
  kMarkScouted,
  kMarkNotScouted,
  kBaseMarks
};
inline constexpr CSignSheet kBaseMarkSigns{"BBParts1a.bmp", {74, 24}, kBaseMarks};
inline constexpr CPoint kBasePanelMarks{8, 274};

// In a broad strip below an air raid: where it lies, the same, and the ships in port; there the marks stand beside the
// name.
inline constexpr CSize kBaseStrip{1004, 142};
inline constexpr CPoint kBaseStripMarks{460, 7};
inline constexpr std::string_view kBaseStripPlace[] = {"陣営", "地域", "地積"};
inline constexpr auto kBaseStripCells = [] {
  constexpr int kRows = 6, kPlace = std::size(kBaseStripPlace), kPanel = std::size(kBasePanelCells);
  std::array<CCellLayout, kPlace + kPanel + std::size(kPortShipCounts)> cells;
  for (int i = 0; i < static_cast<int>(std::size(cells)); ++i)
    cells[i] = {CRect::At(55 + 125 * (i / kRows), 36 + 17 * (i % kRows), 70, 15),
                i < kPlace            ? kBaseStripPlace[i]
                : i < kPlace + kPanel ? kBasePanelCells[i - kPlace].label
                                      : kPortShipCounts[i - kPlace - kPanel].label,
                kRight};
  return cells;
}();
static_assert(kBaseStripCells.back().place.right < kBaseStrip.cx);
