// Lists of land units: each row has the unit's name and kind, some counts, and the values of the weapon.
//
//   inline constexpr auto kOwnColumns = LandUnitColumns<3>(525, {"未", "済", "編成"});
//   m_units.getRow = [](int i) { return LandUnitRow(*list[i].m_pType, {nReady, nUsed, nChosen}); };
#pragma once

#include <array>
#include <initializer_list>
#include <vector>

#include "ui/list_layout.h"

class CLand;
struct CLandEntry;
struct CListRow;
struct CMenuAction;

struct CLandValueColumn {
  const char* pszTitle;
  int nWidth;
  bool bBand;
};
inline constexpr CLandValueColumn kLandValueColumns[] = {{"装甲", 18, true},  {"部隊", 18, true},  {"射程", 18, true},
                                                         {"銃撃", 18, true},  {"白兵", 18, false}, {"耐久", 18, false},
                                                         {"踏破", 18, false}, {"形式", 18, true},  {"軽油", 30, true},
                                                         {"故障", 24, true},  {"水陸", 18, true}};

// The name gets what the others leave of the width.
template <size_t nCounts>
constexpr auto LandUnitColumns(int nWidth, const std::array<const char*, nCounts>& aCounts) {
  constexpr int kKind = 32, kCount = 32;
  std::array<CColumn, 2 + nCounts + std::size(kLandValueColumns)> aColumns{};
  int x = nWidth - kKind - kCount * static_cast<int>(nCounts);
  for (const CLandValueColumn& column : kLandValueColumns) x -= column.nWidth;
  size_t n = 0;
  const auto add = [&](const char* pszTitle, int nColumn, bool bBand) {
    aColumns[n++] = {x, x + nColumn, pszTitle, kCenter, bBand};
    x += nColumn;
  };
  aColumns[n++] = {2, x - 2, "名称"};
  add("種別", kKind, false);
  for (const char* pszCount : aCounts) add(pszCount, kCount, false);
  for (const CLandValueColumn& column : kLandValueColumns) add(column.pszTitle, column.nWidth, column.bBand);
  return aColumns;
}

CListRow LandUnitRow(const CLand& type, std::initializer_list<int> aCounts);
CListRow LandStockRow(const CLandEntry& unit);  // without the weapon's values, as the next
CListRow LandCargoRow(const CLandEntry& unit);  // aboard a ship, with what each of them weighs
// Opens the type's window. Of rear units it tells the whole numbers, for which the lists have no room.
std::vector<CMenuAction> LandUnitMenu(const CLandEntry& unit);
