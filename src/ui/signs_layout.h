// Sheets of signs that many windows copy from: equal cells, one below the other.
#pragma once

#include "platform/geometry.h"

struct CSignSheet {
  const char* file;
  CSize cell;
  int rows;

  constexpr CRect Cell(int row) const { return CRect::At(0, row * cell.cy, cell.cx, cell.cy); }
};

// Rows: 0 Japan 1 US 2 UK 3 China 4 Netherlands 5 USSR 6 France 7 Thailand 8 Germany 9 Italy 10 Australia 11 Allies 12
// neutral
inline constexpr CSignSheet kNationFlags{"flag1.bmp", {60, 45}, 13};
// The row for a nationality of ships and land weapons, which don't tell Australia from the other Allies.
constexpr int NationFlagRow(int nationality) { return nationality < 10 ? nationality : nationality + 1; }
inline constexpr CSignSheet kSideFlags{"flag2.bmp", {47, 33}, 4};      // side: Japan, Allies, neutral, unarmed
inline constexpr CSignSheet kWeatherIcons{"flag3.bmp", {47, 28}, 12};  // weather code; 10 and 11 are 0 and 1 at night
constexpr int WeatherIconRow(int weather, bool day) { return day || weather > 1 ? weather : 10 + weather; }
inline constexpr CSignSheet kMoraleIcons{"flag4.bmp", {47, 28}, 10};  // morale
inline constexpr CSignSheet kEnsigns{"flag8.bmp", {60, 45}, 12};      // nationality of a ship
inline constexpr CSignSheet kSalvoSigns{
    "salvo.bmp", {9, 14}, 8};  // gun, high-angle gun, machine gun, depth charge; fired
// A ship that has not moved, has moved, is in dock, in service, being built; aircraft find room, or too many are
// aboard.
inline constexpr CSignSheet kShipStateSigns{"shipstat.bmp", {38, 22}, 7};
