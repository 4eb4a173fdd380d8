#include <algorithm>
#include <cmath>
#include <filesystem>

#include "orders/air/usa_map_layout.h"
#include "painter/outline_map.h"
#include "painter/style.h"
#include "tables/assets_folder.h"
#include "tables/text_table.h"

PAINT("usamap1.bmp", 1024, 660) {
  const COutlines outlines = ReadOutlines("west_coast");
  CCanvas land(1024, 660);
  FillOutlines(land, outlines, "canada", CColor(0x7E8468));
  FillOutlines(land, outlines, "mexico", CColor(0x9C8B62));
  FillOutlines(land, outlines, "states", CColor(0x7F9660));
  land.Shade(land.Bounds(), [&](int x, int y) {  // dry basins between the coast ranges and the Rockies
    if (land.Pixel(x, y).a < 0.5) return CColor(0, 0, 0, 0);
    const double dry = std::clamp((y - 120) / 500.0 + (Noise(x / 120.0, y / 120.0, 3, 5) - 0.5) * 1.4 -
                                      0.3 * std::clamp((470 - x) / 120.0, 0.0, 1.0),
                                  0.0, 1.0);
    const double high =
        std::clamp(1 - std::abs(x - 640 + (y - 330) * 0.12) / 170.0, 0.0, 1.0) * Noise(x / 26.0, y / 40.0, 4, 6);
    return Mix(Mix(CColor(0x76925A), CColor(0xB79C64), dry), CColor(0x8C7E66), high).Alpha(0.85);
  });
  ChartGround(canvas, canvas.Bounds(), 31);
  LayLandOnSea(canvas, land);
  for (const std::vector<CPoint2>& border : outlines.at("states")) canvas.Lines(border, CColor(0x2A2416, 0.35), 1.2);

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
  const std::vector<CTableRow> rows = std::filesystem::exists(table) ? ReadTable(table) : std::vector<CTableRow>();
  for (size_t i = 15; i < 15 + kUsaCities && i < rows.size(); ++i)
    cities.push_back({{rows[i].Int("x"), rows[i].Int("y")}, rows[i].Needed("name")});
  for (size_t i = 0; i < cities.size(); ++i) {
    const auto& [at, name] = cities[i];
    // The name stands on the sea's side when another city is near.
    const bool left = std::ranges::any_of(
        cities, [&](const auto& other) { return other.first.x > at.x && PointDistance(other.first, at) < 40; });
    const CPoint2 middle{at.x + 0.0, at.y + 0.0};
    canvas.Disc(middle, 5.5, CColor(0x101820)), canvas.Disc(middle, 4.4, CColor(0xF7F3E6)),
        canvas.Disc(middle, 3, CColor(0x2E6BE6));
    const CRect label = left ? CRect::At(at.x - 130, at.y - 8, 121, 16) : CRect::At(at.x + 9, at.y - 8, 120, 16);
    const EAlign align = left ? EAlign::kRight : EAlign::kLeft;
    for (const auto& [dx, dy] : {std::pair{-1, 0}, std::pair{1, 0}, std::pair{0, -1}, std::pair{0, 1}})
      canvas.Text(label.Moved(dx, dy), name, CColor(0x101820), 14, align);
    canvas.Text(label, name, kIvory, 14, align);
    const CRect weather = UsaWeather(static_cast<int>(i));
    Label(canvas, {62, weather.top, 162, weather.bottom}, name);
  }
  canvas.Frame(canvas.Bounds(), kBrass);
}
