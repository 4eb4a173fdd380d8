/*
 * Paints the map of the western United States: terrain, rivers and borders first, then empty
 * frames for the weather and the state of war, and last the cities from the scenario's table. The
 * values are left out, since CUsaMapView writes them later into the same rectangles. The outlines
 * are already in picture coordinates, while mountains and rivers pass through ToWest, so that
 * projection has to match the outlines.
 */
#include <algorithm>
#include <filesystem>

#include "data/world/off_map_places.h"
#include "orders/air/usa_map_layout.h"
#include "painter/outline_map.h"
#include "painter/style.h"
#include "painter/world_map.h"
#include "painter/world_relief.h"
#include "tables/assets_folder.h"
#include "tables/text_table.h"

namespace {

// Must agree with ToWest: a degree of latitude is about 111 km and takes 27.6 pixels there.
constexpr double kKmPerPixel = 4;

// The projection of the outlines, near enough for mountains and rivers: San Francisco and the parallels' bend.
CMapPoint ToWest(double east, double north) {
  // San Francisco lands on (381, 396). The bend grows with the square of the distance from its
  // meridian: 320 pixels to either side give 0.5 and push a point down by 20 * 0.25 = 5.
  const double x = 381 + (east + 122.42) * 21.6, bend = (x - 381) / 640;
  return {x, 396 + (37.77 - north) * 27.6 + 20 * bend * bend};
}

void PaintWest(CCanvas& canvas) {
  const COutlines outlines = ReadOutlines("west_coast");
  // Serves as a mask: the states are filled here, and the alpha of a pixel then tells how much of
  // it is land.
  CCanvas land(canvas.Width(), canvas.Height());
  std::vector<CMapRing> rings;
  for (const auto& [state, parts] : outlines) {
    FillOutlines(land, outlines, state, CColor(1, 1, 1));
    for (const std::vector<CPoint2>& part : parts) {
      rings.emplace_back();
      for (const CPoint2& p : part) rings.back().push_back({p.x, p.y});
    }
  }
  const CWorldRelief relief = MakeRelief(rings, "west_mountains.txt", "west_cover.txt", ToWest, kKmPerPixel);
  canvas.Shade(canvas.Bounds(), [&](int x, int y) {
    // Colours are taken at the centre of the pixel, hence the 0.5. On the coast the share lies
    // between 0 and 1 and blends land into sea; open sea skips the land colour.
    const double share = land.Pixel(x, y).a, mapX = x + 0.5, mapY = y + 0.5;
    return Mix(relief.SeaColor(mapX, mapY), share > 0 ? relief.LandColor(mapX, mapY, 4) : CColor(), share);
  });
  DrawRivers(canvas.Cairo(), "west_rivers.txt", ToWest, kKmPerPixel, 1);
  for (const auto& [state, parts] : outlines)
    for (const std::vector<CPoint2>& part : parts) canvas.Lines(part, CColor(0x23301F, 0.55), 1);
}

}  // namespace

PAINT("usamap1.bmp", 1024, 660) {
  PaintWest(canvas);

  Heading(canvas, {8, 8, 230, 34}, "米本土マップ");
  Group(canvas, {50, 146, 236, 346}, "天候");
  for (int i = 0; i < kUsaCities; ++i) Cell(canvas, UsaWeather(i));
  const CRect state{784, 444, 988, 634};
  canvas.Fill(state, CColor(0x0A1B2E, 0.75));
  Group(canvas, state, "合衆国の戦力");
  for (const auto& [rect, text] :
       {std::pair{kUsaWill, "国民戦意"}, std::pair{kUsaPower, "民力"}, std::pair{kUsaConvoyRate, "海上輸送率"}})
    Label(canvas, {796, rect.top, rect.left - 4, rect.bottom}, text), Cell(canvas, rect);
  constexpr const char* kKinds[] = {"航空機", "陸戦兵器", "艦船"};
  for (int column = 0; column < 2; ++column) {
    const CRect top = UsaProduction(0, column);
    Label(canvas, {top.left, top.top - 20, top.right, top.top - 4}, column ? "生産量" : "生産力", EAlign::kCenter, 13);
    for (int kind = 0; kind < 3; ++kind) Cell(canvas, UsaProduction(kind, column));
  }
  for (int kind = 0; kind < 3; ++kind)
    Label(canvas, {792, UsaProduction(kind, 0).top, 846, UsaProduction(kind, 0).bottom}, kKinds[kind], EAlign::kLeft,
          13);
  std::vector<std::pair<CPoint, std::string>> cities;
  const std::string table = AssetsFolder() + "/scenario/off_map.txt";
  // Without the table the map is still painted, just without cities.
  const std::vector<CTableRow> rows = std::filesystem::exists(table) ? ReadTable(table) : std::vector<CTableRow>();
  // Stops after eight cities or at the end of a shorter table.
  for (size_t i = 0; i < kUsaCities && kFirstCoastFactory + i < rows.size(); ++i) {
    const CTableRow& row = rows[kFirstCoastFactory + i];
    cities.push_back({{row.Int("x"), row.Int("y")}, row.Needed("name")});
  }
  for (size_t i = 0; i < cities.size(); ++i) {
    // A city counts as near when it lies farther east and less than 40 pixels away. Comparing with
    // > also keeps a city from finding itself.
    const auto& [at, name] = cities[i];
    // The name stands on the sea's side when another city is near.
    const bool left = std::ranges::any_of(
        cities, [&](const auto& other) { return other.first.x > at.x && PointDistance(other.first, at) < 40; });
    const CPoint2 middle{at.x + 0.0, at.y + 0.0};
    // Three discs of shrinking size, drawn over each other, leave a dark and a light ring around
    // the blue centre.
    canvas.Disc(middle, 5.5, CColor(0x101820));
    canvas.Disc(middle, 4.4, CColor(0xF7F3E6));
    canvas.Disc(middle, 3, CColor(0x2E6BE6));
    constexpr double kLetters = 15;
    // On the left the name has to end 9 pixels before the centre, so its width is subtracted: at x
    // = 400 a name 60 wide starts at 331.
    const double from = left ? at.x - 9 - PlaceNameWidth(canvas, name, kLetters) : at.x + 9.0;
    DrawPlaceName(canvas, {from, at.y - kLetters / 2}, name, kLetters);
    const CRect weather = UsaWeather(static_cast<int>(i));
    // The row is the city's index, by which the view also writes the weather, so name and weather
    // stay together.
    Label(canvas, {62, weather.top, 162, weather.bottom}, name);
  }
  canvas.Frame(canvas.Bounds(), kBrass);
}
