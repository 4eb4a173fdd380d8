// The colour of a ship wherever ships are listed: it tells what the ship can still do this turn.
//
//   row.text = CColor(kShipColors[GetShipColor(ship)].rgb);
#pragma once

class CShip;

enum EShipColor { kShipReady, kShipLacksSupply, kShipHasMoved, kShipNotCommissioned, kShipColorCount };
EShipColor GetShipColor(const CShip& ship);

// Read by the painter of the windows' pictures, too, which explain the colours.
inline constexpr struct {
  unsigned rgb;
  const char* pszMeaning;
} kShipColors[kShipColorCount] = {
    {0xFFFFFF, "行動できる"},
    {0xFFFF00, "燃料・弾薬が不足"},
    {0x8CFFFF, "移動済"},
    {0xFFA6FF, "未竣工"},
};
