#include "combat/air/air_raid_layout.h"
#include "combat/base_panel_picture.h"

PAINT("abparts1.bmp", 546, 111) {
  const auto in = [](const CRect& rect, const CRect& screen, const CRect& picture) {
    return rect.Moved(picture.left - screen.left, picture.top - screen.top);
  };
  const auto unit = [&](const CRect& rect) { return in(rect, kRaidUnit, kRaidUnitPicture); };
  Panel(canvas, kRaidUnitPicture);
  Label(canvas, unit({20, 14, 200, 36}), "攻撃隊", EAlign::kLeft, 16);
  for (int i = 0; i < 4; ++i) {
    const CRect cell = unit(RaidRoleCount(i));
    Label(canvas, {cell.left - 24, cell.top, cell.left - 3, cell.bottom}, kRaidRoles[i], EAlign::kRight);
    Cell(canvas, cell);
  }
  GaugeFrame(canvas, unit(kRaidStrength));

  const auto place = [&](const CRect& rect) { return in(rect, kRaidPlace, kRaidPlacePicture); };
  Panel(canvas, kRaidPlacePicture);
  Cell(canvas, place(kRaidPlaceName));
  for (const auto& [cell, label] : {std::pair(place(kRaidAltitude), "高度"), {place(kRaidWeather), "天候"}}) {
    Label(canvas, {cell.left - 36, cell.top, cell.left - 3, cell.bottom}, label, EAlign::kRight, 13);
    Cell(canvas, cell);
  }
  Cell(canvas, kRaidPlatePicture);
}

PAINT("BBParts1.bmp", 1004, 142) { PaintBasePanel(canvas, {0, 0}, kBaseStrip, kBaseStripCells, 53); }
