/*
 * Paints the sheets of map symbols in code and registers them under the file names in
 * map_marks_layout.h. The initializer of kAdded goes through both maps and hands the sheets to
 * AddSheet, each with a function that paints one row; AddSheet places the cells and, where the
 * sheet has them, their masks. A row number packs the state of a unit or place, which the painters
 * take apart again, so their arithmetic must agree with the layout. The player's markers, the
 * arrows and the production marks are laid out by hand instead.
 */
#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <numbers>

#include "map/map_marks_layout.h"
#include "painter/style.h"

namespace {

const CColor kJapan(0xE8322B), kAllies(0x2E6BE6), kNeutral(0xF0D24A), kUnreached(0x8C979E), kWhite(0xFFFFFF),
    kEdge(0x0B1018);
// In the order of the rows of kBaseMarks, as the row picks the colour.
const CColor kSides[] = {kJapan, kAllies, kNeutral, kUnreached};

// Registers a sheet whose cells `draw` paints one by one, each on a canvas of its own.
bool AddSheet(const CMarkSheet& sheet, const std::function<void(CCanvas&, int row)>& draw, int cellsInStep = 1) {
  // The last cell needs only its own size, not a whole step. With two cells in a step, mark4.bmp
  // gets (4 * 2 - 1) * 54 / 2 + 9 = 198 pixels.
  const int height = (sheet.rows * cellsInStep - 1) * sheet.step / cellsInStep + sheet.size;
  // The painter holds copies of the sheet and of `draw`, so it can run after AddSheet has
  // returned.
  return AddPicture(sheet.file, sheet.masked ? 2 * sheet.size : sheet.size, height, [=](CCanvas& canvas) {
    for (int row = 0; row < sheet.rows * cellsInStep; ++row) {
      CCanvas cell(sheet.size, sheet.size);
      draw(cell, row);
      // Multiplied before it is divided, so that half steps come out right: row 3 of mark4.bmp
      // starts at 3 * 54 / 2 = 81.
      const CPoint at{0, row * sheet.step / cellsInStep};
      if (sheet.masked)
        canvas.Masked(cell, at, {sheet.size, at.y});
      else
        canvas.Copy(cell, cell.Bounds(), at);
    }
  });
}

void Square(CCanvas& canvas, const CColor& ground) {
  canvas.Fill(canvas.Bounds(), kEdge);
  canvas.FillDown(canvas.Bounds().Inflated(-1), ground * 1.25, ground * 0.85);
}

// ---- bases

void BaseMark(CCanvas& canvas, const CColor& side, bool factory) {
  const int size = canvas.Width();
  // Five pixels are too few for a disc with rims. Two crossed rectangles leave the four corners
  // untouched, which makes the mark look round.
  if (size == 5) {
    canvas.Fill({0, 1, 5, 4}, kEdge), canvas.Fill({1, 0, 4, 5}, kEdge), canvas.Fill({1, 1, 4, 4}, side);
    canvas.SetPixel(2, 2, Mix(side, kWhite, 0.75));
    return;
  }
  const CPoint2 middle{size / 2.0, size / 2.0};
  if (factory) {  // the disc stands in a cog wheel
    for (int i = 0; i < 8; ++i) {
      const double a = i * std::numbers::pi / 4;
      canvas.Line(middle, {middle.x + size * 0.5 * std::cos(a), middle.y + size * 0.5 * std::sin(a)}, CColor(0xFFE9A8),
                  size * 0.2);
    }
  }
  // With a factory the disc shrinks, so that the teeth show around it: at size 20 they reach 10
  // pixels from the middle and the disc 8.4.
  const double radius = size * (factory ? 0.42 : 0.5);
  canvas.Disc(middle, radius, kEdge);
  canvas.Disc(middle, radius - 1, kWhite);
  canvas.Disc(middle, radius - (size > 12 ? 2.4 : 1.9), side);
  canvas.Disc({middle.x - size * 0.1, middle.y - size * 0.12}, size * 0.09, Mix(side, kWhite, 0.6));
}

// ---- forces: fleets on a shield, submarines on a lozenge, which tells them apart where their hulls are too small to

void ForceMark(CCanvas& canvas, int row, bool moving) {
  // Row 13 is 8 + 4 + 1, an Allied submarine under way. On the sheets of the moving force 2 stands
  // for the Allies, so it must not be read as "moved" there.
  const bool allied = moving ? row >= 2 : row >= 8, submarine = row & 1, moved = !moving && row & 2,
             underWay = !moving && row & 4;
  const double s = canvas.Width();
  CColor side = allied ? kAllies : kJapan;
  if (moved) side = Mix(side, CColor(0x4A4F55), 0.62);
  if (s < 8) {
    // Distance from the middle pixel, counted in steps along the axes for a lozenge of 13 pixels,
    // or as the larger offset for the full square of 25. Distance 2 is the rim, whose colour tells
    // whether the force is under way.
    for (int i = 0; i < 25; ++i) {
      const int x = i % 5, y = i / 5,
                outwards = submarine ? std::abs(x - 2) + std::abs(y - 2) : std::max(std::abs(x - 2), std::abs(y - 2));
      if (outwards <= 2) canvas.SetPixel(x, y, outwards < 2 ? side : underWay ? kWhite : kEdge);
    }
    return;
  }
  const std::vector<CPoint2> plate = submarine
                                         ? std::vector<CPoint2>{{s / 2, 0}, {s, s / 2}, {s / 2, s}, {0, s / 2}}
                                         : std::vector<CPoint2>{{0, s * 0.1},  {s * 0.1, 0}, {s * 0.9, 0}, {s, s * 0.1},
                                                                {s, s * 0.62}, {s / 2, s},   {0, s * 0.62}};
  canvas.Polygon(plate, kEdge);
  const CPoint2 middle{s / 2, s * (submarine ? 0.5 : 0.47)};
  const auto inner = [&](double by, const CColor& color) {
    // Shrinks the plate around its middle by about `by` pixels on each side. The slanting sides of
    // the lozenge lie closer to the middle than those of the shield, so it needs the larger
    // factor: at size 20 they go from 7.07 to 6.08 pixels with `by` = 1.
    const double rest = 1 - (submarine ? 2.8 : 2.05) * by / s;
    std::vector<CPoint2> points = plate;
    for (CPoint2& p : points) p = {middle.x + (p.x - middle.x) * rest, middle.y + (p.y - middle.y) * rest};
    canvas.Polygon(points, color);
  };
  // This lies under the plate in the side's colour and shows as a rim around it, wider for the
  // force that is being moved.
  inner(1, moving ? CColor(0xFFE873) : underWay ? kWhite : Mix(side, kEdge, 0.35));
  inner(moving ? 2.6 : 2, side);
  const CColor hull = moved ? CColor(0xC8CDD1) : kWhite;
  const double y = s * 0.52;
  if (submarine) {
    canvas.Ellipse({s * 0.5, y}, s * 0.3, s * 0.075, hull);
    canvas.Polygon({{s * 0.42, y}, {s * 0.44, y - s * 0.2}, {s * 0.58, y - s * 0.2}, {s * 0.6, y}}, hull);
  } else {
    canvas.Polygon(
        {{s * 0.14, y - s * 0.06}, {s * 0.86, y - s * 0.06}, {s * 0.76, y + s * 0.1}, {s * 0.22, y + s * 0.1}}, hull);
    canvas.Polygon(
        {{s * 0.34, y - s * 0.05}, {s * 0.38, y - s * 0.2}, {s * 0.64, y - s * 0.2}, {s * 0.68, y - s * 0.05}}, hull);
    canvas.Line({s * 0.52, y - s * 0.18}, {s * 0.52, y - s * 0.36}, hull, std::max(1.2, s * 0.08));
  }
}

// ---- resources, factories, engineer missions

struct CSubMark {
  const char* sign;
  CColor ground;
};
// The row of the sheet is the index and isn't checked, so these tables need as many entries as
// kSubMarks has rows for them: 9, 15 and 4. The dot patterns below must cover the longest.
const CSubMark kResources[] = {{"鉱", CColor(0x8B4A2F)}, {"ボ", CColor(0xB5622C)}, {"油", CColor(0x2B2B33)},
                               {"鉄", CColor(0x59636E)}, {"ア", CColor(0x8FA1AF)}, {"セ", CColor(0x8D8A7A)},
                               {"軽", CColor(0xB58A1E)}, {"重", CColor(0x5B4326)}, {"弾", CColor(0xA82A24)}};
const CSubMark kFactories[] = {{"鉄", CColor(0x59636E)}, {"精", CColor(0x8FA1AF)}, {"油", CColor(0x2B2B33)},
                               {"人", CColor(0x6A5A24)}, {"弾", CColor(0xA82A24)}, {"海", CColor(0x1F5FA8)},
                               {"陸", CColor(0x5E6B2C)}, {"シ", CColor(0x7A5A2C)}, {"戦", CColor(0x3E6B3A)},
                               {"発", CColor(0x8A3F8A)}, {"船", CColor(0x12807E)}, {"他", CColor(0x666666)},
                               {"機", CColor(0x2C4CA8)}, {"車", CColor(0x4A5A2C)}, {"艦", CColor(0x1C4F7A)}};
const CSubMark kMissions[] = {
    {"陣", CColor(0x7A5A2C)}, {"飛", CColor(0x1F6FB8)}, {"雷", CColor(0xA82A24)}, {"鉄", CColor(0x3F4A55)}};

void SubMark(CCanvas& canvas, const CSubMark& mark, int row) {
  Square(canvas, mark.ground);
  if (canvas.Width() >= 12) {
    canvas.Text(canvas.Bounds(), mark.sign, kWhite, 10, EAlign::kCenter);
    return;
  }
  // Too small for writing: a pattern of white dots tells neighbours of like colour apart.
  static constexpr int kPatterns[] = {0x010, 0x111, 0x0BA, 0x038, 0x145, 0x16D, 0x092, 0x1C7,
                                      0x054, 0x155, 0x0AA, 0x000, 0x1EF, 0x11F, 0x1D2};
  // Bit i lights column i % 3 and row i / 3 of a 3 x 3 field, so bit 4 is its centre. Starting at
  // 2 keeps a free pixel between the dots and the edge of a 7-pixel cell.
  for (int i = 0; i < 9; ++i)
    if (kPatterns[row] >> i & 1) canvas.SetPixel(2 + i % 3, 2 + i / 3, kWhite);
}

// ---- airfields

void AirfieldMark(CCanvas& canvas, int row) {
  static const CColor kFuel[] = {CColor(0x2FA84C), CColor(0xE3B320), CColor(0xC9302A)};
  const double s = canvas.Width();
  // Row 37 is 20 + 3 * 5 + 2: low fuel, airfield class 3 and a ground crew of 2.
  const int crew = row % 5, size = row / 5 % 4;
  const CPoint2 middle{s / 2, s / 2};
  canvas.Disc(middle, s * 0.5, kEdge);
  canvas.Disc(middle, s * 0.5 - 1, kFuel[row / 20]);
  canvas.Disc(middle, s * 0.5 - s * 0.15, CColor(0x26333C));
  // `length` is half of the runway, as a part of the cell. The runways lie a little above the
  // middle to leave room for the lights.
  const auto runway = [&](double angle, double length) {
    const double dx = std::cos(angle) * length * s, dy = std::sin(angle) * length * s;
    canvas.Line({middle.x - dx, middle.y - s * 0.07 - dy}, {middle.x + dx, middle.y - s * 0.07 + dy}, CColor(0xDFE6EA),
                std::max(1.6, s * 0.1));
  };
  // Class 0 has one short runway, class 1 a longer one; classes 2 and 3 add a second and a third
  // across it.
  runway(-0.4, size == 0 ? 0.17 : 0.29);
  if (size >= 2) runway(0.9, 0.24);
  if (size == 3) runway(-1.45, 0.24);
  for (int i = 0; i < 4; ++i) {  // maintenance crews: up to four lights below the runways
    // The minimum sizes keep the lights visible on the small sheet: at 17 pixels they are 1 x 2
    // and stand at x = 4, 6, 8 and 11.
    const CRect light = CRect::At(static_cast<int>(s * 0.24 + i * s * 0.14), static_cast<int>(s * 0.7),
                                  std::max(1, static_cast<int>(s * 0.1)), std::max(2, static_cast<int>(s * 0.1)));
    canvas.Fill(light, i < crew ? CColor(0xFFF3A0) : CColor(0x55636D));
  }
}

// ---- air units, seen from above

void AirUnitMark(CCanvas& canvas, int row) {
  // Eighths of a full turn, clockwise, as y runs down: the nose points up in row 0 and right in
  // row 2.
  const double angle = row % 8 * std::numbers::pi / 4;
  cairo_t* cairo = canvas.Cairo();
  // Moving the origin to the middle of the 24-pixel cell before the turn makes the plane rotate
  // about its own centre. Nothing restores the transform, so each plane needs a canvas of its own,
  // as AddSheet gives it.
  cairo_translate(cairo, 12, 12);
  cairo_rotate(cairo, angle);
  const auto plane = [&](double grow, const CColor& color) {
    canvas.Ellipse({0, -0.5}, 1.5 + grow, 9.5 + grow, color);
    canvas.Polygon({{-10.6 - grow, 0.6 + grow},
                    {-10.2 - grow, -2 - grow},
                    {0, -4.6 - grow},
                    {10.2 + grow, -2 - grow},
                    {10.6 + grow, 0.6 + grow},
                    {0, 1.4 + grow}},
                   color);
    canvas.Polygon(
        {{-4 - grow, 8.6 + grow}, {-3.6 - grow, 6.4 - grow}, {3.6 + grow, 6.4 - grow}, {4 + grow, 8.6 + grow}}, color);
  };
  // The larger dark plane goes first and leaves an outline of about one pixel around the light
  // one.
  plane(1, kEdge), plane(0, CColor(0xF4EFD8));
  canvas.Disc({-6.3, -0.9}, 1.2, CColor(0x8A8668)), canvas.Disc({6.3, -0.9}, 1.2, CColor(0x8A8668));
  canvas.Ellipse({0, -3.6}, 0.9, 2, CColor(0x3D6F8C));
}

// ---- the player's markers: their numbers, as large as the cell allows

void PlayerMark(CCanvas& canvas, int i) {
  static const CColor kColors[] = {CColor(0xFFE14A), CColor(0x4AF0D0), CColor(0xFF7AD9)};
  static constexpr const char* kDigits[] = {"..#..##...#...#...#..###", "###....#..#..#..#...####",
                                            "###....#.##....#...####."};
  canvas.Fill(canvas.Bounds(), kColors[i]);
  // Each string holds 6 rows of 4 pixels: n = 6 falls on x = 2 + 2, y = 1 + 1.
  for (int n = 0; n < 24; ++n)
    if (kDigits[i][n] == '#') canvas.SetPixel(2 + n % 4, 1 + n / 4, kEdge);
}

// ---- arrows

// Away from its tip, which lies in a corner.
void PointArrow(CCanvas& canvas, CPoint2 tip, const CColor& color) {
  constexpr double kMiddle = kPointArrowSize / 2.0;
  // The arrow runs from its tip into the cell, so both signs turn with the corner: a tip at the
  // bottom right gives -1 and -1.
  const double right = tip.x < kMiddle ? 1 : -1, down = tip.y < kMiddle ? 1 : -1;
  const auto at = [&](double along, double across) {
    // Turns the arrow's own axes by 45 degrees, 0.7071 being the sine and cosine. The far end, 26
    // along, lies about 18.4 pixels from the tip both ways and so stays within the 24-pixel cell.
    const double x = (along - across) * 0.7071, y = (along + across) * 0.7071;
    return CPoint2{tip.x + right * x, tip.y + down * y};
  };
  const auto arrow = [&](double g, const CColor& c) {
    canvas.Polygon({at(-g, 0), at(13 + g, -7.5 - g * 1.6), at(13 + g, -3 - g), at(26, -3 - g), at(26, 3 + g),
                    at(13 + g, 3 + g), at(13 + g, 7.5 + g * 1.6)},
                   c);
  };
  arrow(0, kEdge * 1.4);
  canvas.Polygon({at(2.4, 0), at(11.8, -5), at(11.8, -1.8), at(24.5, -1.8), at(24.5, 1.8), at(11.8, 1.8), at(11.8, 5)},
                 color);
}

const bool kAdded = [] {
  for (int map : {kMainMap, kLargeMap}) {
    const bool large = map == kLargeMap;
    // The large map has two rows for each side, the odd one with a factory. Row 5 is a neutral
    // base with a factory, at 5 * 54 / 2 = 135 in mark4.bmp, half a step below the plain one at
    // 108.
    for (const CMarkSheet& sheet : kBaseMarks[map])
      AddSheet(
          sheet,
          [large](CCanvas& canvas, int row) { BaseMark(canvas, kSides[large ? row / 2 : row], large && row % 2); },
          large ? 2 : 1);
    for (const CMarkSheet& sheet : kForceMarks[map])
      AddSheet(sheet, [](CCanvas& canvas, int row) { ForceMark(canvas, row, false); });
    AddSheet(kMovingForceMarks[map], [](CCanvas& canvas, int row) { ForceMark(canvas, row, true); });
    for (int i = 0; i < 6; ++i) {
      // Two sizes of each kind follow one another, so 0 and 1 are resources, 2 and 3 factories, 4
      // and 5 missions.
      const CSubMark* marks = i < 2 ? kResources : i < 4 ? kFactories : kMissions;
      AddSheet(kSubMarks[map][i], [marks](CCanvas& canvas, int row) { SubMark(canvas, marks[row], row); });
    }
    AddSheet(kAirfieldMarks[map], AirfieldMark);
    AddSheet(kWeatherMarks[map], [](CCanvas& canvas, int row) { WeatherIcon(canvas, canvas.Bounds(), row); });
    // The width holds a cell and its mask, 8 + 8; the height ends with the third marker, 34 + 3 *
    // 8 = 58.
    AddPicture(kPlayerMarks[map], 16, 58, [](CCanvas& canvas) {
      for (int i = 0; i < 3; ++i) {
        CCanvas mark(8, 8);
        PlayerMark(mark, i);
        canvas.Masked(mark, PlayerMarkCell(i).TopLeft(), {8, PlayerMarkCell(i).top});
      }
    });
  }
  return AddSheet(kAirUnitMarks, AirUnitMark);
}();

}  // namespace

// Four corners of 24 pixels make 96 across; five colours and the row of masks make 144 down.
PAINT("arrows137.bmp", 96, 144) {
  constexpr int kSize = kPointArrowSize;
  static const CColor kColors[] = {CColor(0xFFEE3C), CColor(0xFF3B30), CColor(0x3CF0FF), CColor(0x35E05A),
                                   CColor(0xFF55F0)};
  canvas.Fill(canvas.Bounds(), CColor(0, 0, 0));
  for (int row = 0; row < kPointArrowMaskRow; ++row) {
    for (int column = 0; column < 4; ++column) {
      CCanvas arrow(kSize, kSize);
      // The column's low bit puts the tip on the right, its high bit at the bottom: column 2
      // points to the bottom left.
      PointArrow(arrow, {column % 2 ? kSize - 0.5 : 0.5, column / 2 ? kSize - 0.5 : 0.5}, kColors[row]);
      // The outline depends on the column alone, so the five colours can write to one mask and
      // share it.
      canvas.Masked(arrow, {column * kSize, row * kSize}, {column * kSize, kPointArrowMaskRow * kSize});
    }
  }
}

// Marks on the central production map: other factories, chassis or engine factories, not linked to Tokyo, not Japanese.
PAINT("mark25.bmp", 6, 24) {
  const CColor colors[] = {CColor(0xFFD23C), CColor(0x3CE0F0), CColor(0xB04A2A), CColor(0x7D8B96)};
  for (int row = 0; row < 4; ++row) {
    const CRect cell = CRect::At(0, row * 6, 6, 6);
    canvas.Fill(cell, kEdge), canvas.Fill(cell.Inflated(-1), colors[row]);
    // A light pixel in the top left corner of the inner field, at (1, 13) for row 2.
    canvas.SetPixel(1, row * 6 + 1, Mix(colors[row], kWhite, 0.7));
  }
}
