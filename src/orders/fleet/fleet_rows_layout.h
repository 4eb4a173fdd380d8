// What the windows have in common in which ships join a force: above those that could, below those of the force, each
// with what they add up to. "FLEETORG1.bmp", "fleetorg2.bmp" and "fleetorg3.bmp" differ in their heights only.
#pragma once

#include <array>
#include <span>
#include <string_view>
#include <tuple>
#include <utility>

#include "info/port_ships_layout.h"
#include "orders/port_panel_layout.h"
#include "ui/cell_layout.h"
#include "ui/spot_layout.h"

struct CFleetRowsLayout {
  CRect others, force;
  int nTabs;  // the strip between the lists
};

inline constexpr CSize kFleetRowsSize{1024, 710};
inline constexpr int kFleetRowsPictureHeight = 864;
inline constexpr CRect kFleetRowsTitle{0, 0, 203, 42};
inline constexpr CRect kFleetRowsOtherTitle{0, 822, 203, 864};  // in its place at times
inline constexpr CRect kFleetRowsPlace = kPortName;
inline constexpr CPoint kFleetRowsWeather = kPortWeather;
constexpr CRect FleetRowsForceName(const CFleetRowsLayout& layout) { return CRect::At(12, layout.nTabs + 1, 213, 20); }
constexpr CRect FleetRowsColors(const CFleetRowsLayout& layout) { return CRect::At(236, layout.nTabs + 3, 350, 16); }

// The columns are those of the ships in a port. Titles of the other pages lie below the window.
inline constexpr std::span<const CColumn> kFleetRowsColumns[] = {kPortShipStateColumns, kPortShipAircraftColumns,
                                                                 kPortShipCargoColumns};
constexpr CRect FleetRowsTitles(const CRect& list) {
  return {list.left - 2, list.top - 18, list.right + 2, list.top - 2};
}
constexpr CRect FleetRowsPageTitles(int page) { return CRect::At(0, 740 + 20 * page, 1003, 16); }

// ---- buttons

constexpr CSpotLayout FleetRowsTab(const CFleetRowsLayout& layout, int page) {
  return {.place = CRect::At(770 + 81 * page, layout.nTabs, 76, 22),
          .lit = {76 * page, 800},
          .selected = {228 + 76 * page, 800}};
}
constexpr CSpotLayout FleetRowsOrder(const CFleetRowsLayout& layout, int order) {
  return {.place = CRect::At(593 + 81 * order, layout.nTabs, 76, 22),
          .lit = {456 + 76 * order, 800},
          .selected = {608 + 76 * order, 800}};
}
// Two columns of three, at the lower right. The last one decides.
enum { kFleetRowsDecide = 5 };
constexpr CSpotLayout FleetRowsButton(int column, int row) {
  constexpr CSize kButton{138, 25};
  const int i = 3 * column + row;
  return {.place = CRect::At(742 + 144 * column, 623 + 31 * row, kButton.cx, kButton.cy),
          .lit = {kButton.cx * i, 710},
          .disabled = i == kFleetRowsDecide ? CPoint{0, 735} : kUnsetPoint};
}

// ---- totals, in the order of GetFleetTotals

inline constexpr int kFleetTotalCells = 34;
inline constexpr std::string_view kFleetTotalLabels[kFleetTotalCells] = {
    "構造",   "水上速力", "移動力", "水中速力", "移動力", "航続", "戦艦",   "空母",   "巡洋艦",
    "小型艦", "潜水艦",   "水母",   "大輸艦",   "輸送船", "ﾀﾝｶｰ", "その他", "鉄鉱石", "ﾎﾞｰｷｻｲﾄ",
    "原油",   "鉄",       "ｱﾙﾐ",    "ｾﾒﾝﾄ",     "軽油",   "重油", "弾薬",   "戦闘機", "爆撃機",
    "偵察機", "輸送機",   "誘導弾", "兵員",     "火砲",   "車両", "後方"};

class CFleetTotalCells : public std::array<CCellLayout, kFleetTotalCells> {
 public:
  // The next n values, one below the other.
  constexpr void Add(int n, int x, int y, int width) {
    for (; n > 0; --n, ++m_nUsed, y += 17)
      (*this)[m_nUsed] = {CRect::At(x, y, width, 15), kFleetTotalLabels[m_nUsed], kRight};
  }
  constexpr void AddLine(int y) {
    constexpr std::pair<int, int> kPlaces[] = {{87, 53}, {208, 18}, {292, 18}, {376, 18}, {459, 18}, {517, 53}};
    for (const auto& [x, width] : kPlaces) Add(1, x, y, width);
  }
  constexpr void AddBlocks(int y) {
    constexpr std::tuple<int, int, int> kPlaces[] = {{5, 60, 34},  {5, 145, 34}, {5, 240, 53},
                                                     {4, 331, 53}, {5, 440, 32}, {4, 509, 32}};
    for (const auto& [n, x, width] : kPlaces) Add(n, x, y, width);
  }

 private:
  int m_nUsed = 0;
};

// Of the force, below its list.
constexpr CFleetTotalCells FleetTotals(const CFleetRowsLayout& layout) {
  const int y = layout.force.bottom + 4;
  CFleetTotalCells cells;
  cells.AddLine(y);
  cells.AddBlocks(y + 24);
  return cells;
}
constexpr CCellLayout FleetHeadquarters(const CRect& list) {
  return {CRect::At(679, list.bottom + 4, 126, 15), "司令部"};
}
