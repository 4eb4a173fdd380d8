/*
 * Paints the fixed parts of the raid scene once into picture strips: the frames and labels of the
 * unit and the place, the plate of a group, the strip of a base, and a column of signs for its
 * targets and its state. The frames take their positions from the same layout constants as the
 * screen, shifted into the strip, so a number written on the screen falls into the cell painted
 * for it here.
 */
#include "combat/air/air_raid_layout.h"
#include "combat/base_panel_picture.h"

PAINT("abparts1.bmp", 546, 111) {
  // Moves a rectangle from its place on the screen to its place in the strip. The place panel
  // stands at 500,6 on the screen and at 330,0 in the strip, so the cell of the name goes from
  // 510,10 to 340,4.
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
  // The first pair fixes the type of the list, which lets the second be a bare pair of braces.
  for (const auto& [cell, label] : {std::pair(place(kRaidAltitude), "高度"), {place(kRaidWeather), "天候"}}) {
    Label(canvas, {cell.left - 36, cell.top, cell.left - 3, cell.bottom}, label, EAlign::kRight, 13);
    Cell(canvas, cell);
  }
  Cell(canvas, kRaidPlatePicture);
}

PAINT("BBParts1.bmp", 1004, 142) { PaintBasePanel(canvas, {0, 0}, kBaseStrip, kBaseStripCells, 52); }

// Each target with its sign, then the railway to Tokyo and the scouts.
PAINT("BBParts1a.bmp", kBaseMarkSigns.cell.cx, kBaseMarkSigns.cell.cy* kBaseMarks) {
  struct CMark {
    const char* text;
    CColor color;
    std::vector<std::vector<CPoint2>> sign;  // outlines in a field of 18 x 14
  };
  // The position in this table is the number of the sign, so a new entry must keep the order of
  // the others. Entries without outlines are text alone.
  const CMark kMarks[kBaseMarks] = {
      {"工場",
       CColor(0x8A4A2C),
       {{{1, 13}, {1, 7}, {5, 4}, {5, 7}, {9, 4}, {9, 7}, {13, 4}, {13, 13}},
        {{14, 13}, {14.5, 0}, {16.5, 0}, {17, 13}}}},
      {"飛行場",
       CColor(0x2E6A9C),
       {{{8, 0},
         {10, 0},
         {10.4, 4},
         {17, 7},
         {17, 9},
         {10.2, 8},
         {9.8, 11},
         {12, 13},
         {6, 13},
         {8.2, 11},
         {7.8, 8},
         {1, 9},
         {1, 7},
         {7.6, 4}}}},
      {"部隊",
       CColor(0x5A6A2A),
       {{{2, 10}, {3, 5}, {6, 2}, {12, 2}, {15, 5}, {16, 10}}, {{0, 10.6}, {18, 10.6}, {17, 12.4}, {1, 12.4}}}},
      {"倉庫",
       CColor(0x6A5530),
       {{{0, 6}, {9, 0}, {18, 6}, {18, 7.4}, {0, 7.4}},
        {{2, 8}, {7, 8}, {7, 13}, {2, 13}},
        {{8, 8}, {16, 8}, {16, 13}, {8, 13}}}},
      {"艦船",
       CColor(0x1D5A78),
       {{{0, 9}, {18, 8}, {15, 13}, {2, 13}},
        {{5, 8}, {5, 5}, {8, 5}, {8, 2}, {11, 2}, {11, 8}},
        {{12, 8}, {12, 4}, {14, 4}, {14, 8}}}},
      {"東京へ鉄道", CColor(0x2F6B45), {}},
      {"鉄道なし", CColor(0x44505A), {}},
      {"偵察済", CColor(0x2B7C7C), {}},
      {"未偵察", CColor(0x44505A), {}}};
  for (int i = 0; i < kBaseMarks; ++i) {
    const CRect cell = kBaseMarkSigns.Cell(i);
    canvas.FillDown(cell, kMarks[i].color * 1.15, kMarks[i].color * 0.75);
    canvas.Frame(cell, kBrassDark);
    // Each outline is taken by value because its points are shifted into the cell before they are
    // drawn.
    for (std::vector<CPoint2> outline : kMarks[i].sign) {
      for (CPoint2& p : outline) p = {cell.left + 6 + p.x, cell.top + 5 + p.y};
      canvas.Polygon(outline, kIvory);
    }
    // The text begins behind the sign: 6 of margin, 18 of field and 1 of gap make 25. Without a
    // sign it has the whole cell.
    const int left = cell.left + (kMarks[i].sign.empty() ? 0 : 25);
    canvas.Text({left, cell.top, cell.right - (left > cell.left ? 4 : 0), cell.bottom}, kMarks[i].text, kIvory, 13,
                EAlign::kCenter);
  }
}
