/*
 * Paints the background that the charts of both submarine phases have in common. OceanChart lays
 * sea, land, grid and the game's map on a canvas of their own, then adds the parts of the turn
 * screen and the squadron icons. The painter of each chart can then put its places on top with
 * ChartBox, named through ReadOffMapName. Rates and squadrons are not painted here, as
 * CSubmarineView draws them while the game runs.
 */
#include "submarines/submarine_picture.h"

#include <string>

#include "painter/outline_map.h"
#include "painter/world_map.h"
#include "phases/turn_screen_picture.h"
#include "submarines/submarine_layout.h"
#include "tables/assets_folder.h"
#include "tables/map_outline.h"
#include "tables/text_table.h"

namespace {

void PaintOceans(CCanvas& canvas, const CRect& map) {
  constexpr double kUnits = 10;  // outlines are read as tenths
  // The scale comes from the rectangle given to the game's map, so the oceans around it are drawn
  // in the same proportion and meet its edges.
  const double scaleX = 1.0 * map.Width() / kMapWidth, scaleY = 1.0 * map.Height() / kMapHeight;
  CCanvas land(canvas.Width(), canvas.Height());
  land.Placed({map.left + 0.0, map.top + 0.0}, scaleX * kUnits, scaleY * kUnits, [&] {
    const COutlines outlines = ReadOutlines("oceans");
    for (const std::vector<CPoint2>& outline : outlines.at("land")) land.Polygon(outline, CColor(0x5C6B4A));
    // Lakes are filled after the land because they lie within it.
    for (const std::vector<CPoint2>& outline : outlines.at("lake")) land.Polygon(outline, CColor(0x2B5570));
  });
  canvas.FillDown(canvas.Bounds(), CColor(0x173B57), CColor(0x0F2A42));
  LayLandOnSea(canvas, land);
  for (int i = -12; i < 24; ++i) {  // every ten degrees
    // The meridians run from 70 - 120 = -50 to 70 + 230 = 300 degrees. The parallels end at 60,
    // where i is 6.
    const double x = map.left + ToMap(70 + 10 * i, 0).x * scaleX, y = map.top + ToMap(0, 10 * i).y * scaleY;
    canvas.Line({x, 0}, {x, canvas.Height() + 0.0}, CColor(1, 1, 1, 0.06));
    if (i <= 6) canvas.Line({0, y}, {canvas.Width() + 0.0, y}, CColor(1, 1, 1, 0.06));
  }
  // Drawn after the grid, so that the lines do not run across the game's map. The two frames lie
  // just outside its rectangle and cover none of it.
  DrawWorldMap(canvas, map);
  canvas.Frame(map.Inflated(1), kBrass);
  canvas.Frame(map.Inflated(2), kBrassDark);
}

// A boat from the side, heading left.
void PaintIcons(CCanvas& canvas) {
  // In the order of ESquadronIcon, which is the index.
  constexpr CColor kColors[] = {CColor(0x4FDBFF), CColor(0xFFE34A), CColor(0xFF5A48), CColor(0xFFFFFF)};
  for (int i = 0; i < kSquadronIcons; ++i) {
    const CRect place = SquadronIcon(i);
    const auto bar = [&](int left, int top, int right, int bottom, const CColor& color) {
      canvas.Fill(CRect{left, top, right, bottom}.Moved(place.left, place.top), color);
    };
    constexpr CColor kEdge{0x04101C};
    // Hull and tower are first filled in the dark edge colour, then again one pixel smaller in the
    // icon's own, which leaves an outline. A darker bottom row gives the hull some depth.
    bar(0, 2, 19, 7, kEdge), bar(7, 0, 13, 3, kEdge);
    bar(1, 3, 18, 6, kColors[i]), bar(8, 1, 12, 4, kColors[i]);
    bar(2, 5, 17, 6, kColors[i] * 0.6);
  }
}

}  // namespace

void OceanChart(CCanvas& canvas, std::string_view title, const CRect& map) {
  constexpr CSize kScreen{1024, 660};
  // The chart has its own canvas so that land reaching past 660 is cut off there and cannot run
  // into the button faces and icons below.
  CCanvas chart(kScreen.cx, kScreen.cy);
  PaintOceans(chart, map);
  canvas.Copy(chart, chart.Bounds(), {});
  canvas.Frame(chart.Bounds(), kBrass);
  TurnScreenParts(canvas, title, kSubmarineEnd.lit, &kSubmarineInformation);
  Group(canvas, {524, 6, 806, 68}, "連合軍の海上輸送率");
  // In the order of kConvoyRates, whose cells stay empty until the view writes the percentages.
  constexpr const char* kNations[] = {"米国", "英国"};
  for (int i = 0; i < 2; ++i) {
    const CRect& cell = kConvoyRates[i];
    Label(canvas, {cell.left - 44, cell.top, cell.left - 6, cell.bottom}, kNations[i], EAlign::kRight);
    Cell(canvas, cell);
  }
  PaintIcons(canvas);
}

// The fill is slightly transparent, so the chart shows through faintly. The name bar keeps one
// pixel inside the frame.
void ChartBox(CCanvas& canvas, const CRect& box, std::string_view name) {
  canvas.Fill(box, CColor(0x0A1B2E, 0.88));
  canvas.Frame(box, kBrass);
  canvas.FillDown({box.left + 1, box.top + 1, box.right - 1, box.top + 20}, CColor(0x2C4E6B), CColor(0x17344D));
  canvas.Text({box.left + 2, box.top + 2, box.right - 2, box.top + 19}, name, kBrassLight, 13, EAlign::kCenter);
}

std::string ReadOffMapName(int nOffMapBase) {
  // The table is read at the first call and kept. The row number is the index of the off-map base,
  // and an index outside the table throws.
  static const std::vector<CTableRow> rows = ReadTable(AssetsFolder() + "/scenario/off_map.txt");
  return rows.at(nOffMapBase).Needed("name");
}
