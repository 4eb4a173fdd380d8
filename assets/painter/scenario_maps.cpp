// "scnmap1.bmp" and on: the situation in which a scenario begins, from the tables of the scenarios.
#include <algorithm>
#include <cmath>
#include <map>
#include <set>

#include "painter/data_files.h"
#include "painter/world_map.h"
#include "tables/assets_folder.h"
#include "tables/scenario_tables.h"

namespace {

const std::string kFolder = AssetsFolder() + "/scenario/";
constexpr CSize kSize{402, 260};
// The keys are the very texts of the "side" columns. Lookups go through at(), which throws for a
// side that is not listed here.
const std::map<std::string, CColor> kSides{
    {"日本", CColor(0xF0483C)}, {"連合", CColor(0x5AA5F5)}, {"中立", CColor(0xE8E4C8)}};

struct CPlace {
  CPoint2 at;
  std::string side;
};

// Keys the bases by name, so that a way can refer to them. Adding 0.5 moves a base from the corner
// of its map cell to the middle: x 10 becomes 10.5. Of two rows with the same name the later one
// wins.
std::map<std::string, CPlace> Places(const CTableRow& scenario) {
  std::map<std::string, CPlace> places;
  for (const CTableRow& row : ReadChangedTable(GetScenarioChanges(scenario), "bases"))
    places[row.Text("name")] = {{row.Int("x") + 0.5, row.Int("y") + 0.5}, row.Text("side")};
  return places;
}

// The way of an attack: it bends through its points and ends in a head.
void DrawArrow(CCanvas& canvas, const std::vector<CPoint2>& way, const CColor& color) {
  cairo_t* cr = canvas.Cairo();
  // The head takes its direction from the last two points, so a way needs at least two.
  const CPoint2 end = way.back(), before = way[way.size() - 2];
  const double angle = std::atan2(end.y - before.y, end.x - before.x);
  // Draws shaft and head once, `grow` pixels thicker than the plain arrow. It is called twice, so
  // both passes share one geometry.
  const auto trace = [&](double grow) {
    const auto turned = [&](double along, double aside) {
      cairo_line_to(cr, end.x + along * std::cos(angle) - aside * std::sin(angle),
                    end.y + along * std::sin(angle) + aside * std::cos(angle));
    };
    cairo_move_to(cr, way[0].x, way[0].y);
    // Inner points pull the curve without lying on it; the pieces join halfway between them. With
    // points A, B, C, D the first piece runs from A to the middle of B and C, bent by B, and the
    // second to 7 pixels before D, bent by C.
    for (size_t i = 1; i + 1 < way.size(); ++i) {
      const CPoint2 next{(way[i].x + way[i + 1].x) / 2, (way[i].y + way[i + 1].y) / 2};
      const CPoint2 to = i + 2 < way.size() ? next : CPoint2{end.x - 7 * std::cos(angle), end.y - 7 * std::sin(angle)};
      cairo_curve_to(cr, way[i].x, way[i].y, way[i].x, way[i].y, to.x, to.y);
    }
    // Two points have no inner one, so the loop above adds nothing and the shaft is a straight
    // line.
    if (way.size() == 2) cairo_line_to(cr, end.x - 7 * std::cos(angle), end.y - 7 * std::sin(angle));
    cairo_set_line_width(cr, 2 + grow);
    cairo_stroke(cr);
    // The head is 8 pixels long and the shaft ends 7 before the tip, so its blunt end stays hidden
    // inside. The stroke has emptied the path, so the first of these points starts a new one.
    turned(grow / 2, 0), turned(-8 - grow / 2, -4 - grow / 2), turned(-8 - grow / 2, 4 + grow / 2);
    cairo_close_path(cr);
    cairo_fill(cr);
  };
  // The dark pass comes first and is 2 pixels wider, which leaves a rim of one pixel around the
  // coloured arrow.
  cairo_set_source_rgba(cr, 0, 0, 0, 0.55);
  trace(2);
  cairo_set_source_rgb(cr, color.r, color.g, color.b);
  trace(0);
}

// Names in the places where there is room: beside the point, then above or below it.
class CNames {
 public:
  explicit CNames(CCanvas& canvas) : c(canvas) {}
  void Keep(const CRect& rect) { m_aTaken.push_back(rect); }
  void Write(CPoint2 at, const std::string& name) {
    constexpr double kLetters = 12;
    // A name counts as written even if no room is found for it below, so it is tried just once.
    if (!m_written.insert(name).second) return;
    const int width = static_cast<int>(PlaceNameWidth(c, name, kLetters)) + 2, height = 13;
    const int x = static_cast<int>(at.x), y = static_cast<int>(at.y);
    const CPoint kCorners[] = {{x + 8, y - 7}, {x - 8 - width, y - 7}, {x - width / 2, y + 7}, {x - width / 2, y - 20},
                               {x + 6, y + 6}, {x - 6 - width, y + 6}, {x + 6, y - 19},        {x - 6 - width, y - 19}};
    // The first free corner wins, so their order is the order of preference. A name for which none
    // is free is left out.
    for (const CPoint& corner : kCorners) {
      const CRect rect = CRect::At(corner.x, corner.y, width, height);
      const auto touches = [&](const CRect& taken) {
        return rect.left < taken.right && taken.left < rect.right && rect.top < taken.bottom && taken.top < rect.bottom;
      };
      if (rect.left < 3 || rect.top < 3 || rect.right > kSize.cx - 3 || rect.bottom > kSize.cy - 3 ||
          std::ranges::any_of(m_aTaken, touches))
        continue;
      m_aTaken.push_back(rect);
      return DrawPlaceName(c, {corner.x + 1.0, corner.y + 0.0}, name, kLetters);
    }
  }

 private:
  CCanvas& c;
  std::vector<CRect> m_aTaken;
  std::set<std::string> m_written;
};

void PaintSituation(CCanvas& canvas, const std::vector<CTableRow>& attacks) {
  // The first row of a map sets the part of the world that is shown; its other rows add only their
  // arrows.
  const CTableRow& view = attacks.front();
  const std::vector<CTableRow> scenarios = ReadTable(kFolder + "scenarios.txt");
  const auto scenario =
      std::ranges::find_if(scenarios, [&](const CTableRow& row) { return row.Int("map") == view.Int("map"); });
  if (scenario == scenarios.end()) view.Fail("no scenario shows this map");
  const std::map<std::string, CPlace> places = Places(*scenario);

  // Pixels for one map cell: a view 201 cells wide gives 2, and the height shown follows from the
  // same scale.
  const double scale = static_cast<double>(kSize.cx) / view.Int("width");
  const auto onPicture = [&](CPoint2 p) {
    return CPoint2{(p.x - view.Int("x")) * scale, (p.y - view.Int("y")) * scale};
  };
  DrawWorldPart(canvas, canvas.Bounds(), {view.Int("x") + 0.0, view.Int("y") + 0.0}, scale);
  canvas.Fill(canvas.Bounds(), CColor(0, 0, 0, 0.18));

  const double size = std::min(2.6, 1.1 + scale);
  for (const auto& [name, place] : places) {
    canvas.Disc(onPicture(place.at), size + 0.9, CColor(0, 0, 0, 0.6));
    canvas.Disc(onPicture(place.at), size, kSides.at(place.side));
  }
  constexpr CRect kLegend{8, 236, 170, 253};
  CNames names(canvas);
  // The legend is drawn last, but its room is reserved before any name looks for a place.
  names.Keep(kLegend);
  std::vector<std::pair<CPoint2, std::string>> heads, starts;
  for (const CTableRow& row : attacks) {
    std::vector<CPoint2> way;
    // A stop is either "x,y" in map cells or the name of a base. For "12.5,30" the first stod ends
    // at the comma and gives 12.5.
    for (const std::string& stop : row.List("way", '>')) {
      const size_t comma = stop.find(',');
      if (comma != std::string::npos)
        way.push_back(onPicture({std::stod(stop), std::stod(stop.substr(comma + 1))}));
      else if (const auto it = places.find(stop); it != places.end())
        way.push_back(onPicture(it->second.at));
      else
        row.Fail("there is no base " + stop);
    }
    DrawArrow(canvas, way, kSides.at(row.Text("side")));
    for (const CPoint2& point : way)
      names.Keep(CRect::At(static_cast<int>(point.x) - 4, static_cast<int>(point.y) - 4, 8, 8));
    for (const bool head : {true, false}) {
      const std::string stop = head ? row.List("way", '>').back() : row.List("way", '>').front();
      if (places.contains(stop)) (head ? heads : starts).emplace_back(head ? way.back() : way.front(), stop);
    }
  }
  // Names wait until the points of all arrows are reserved. Targets go first and get the better
  // places.
  for (const auto& [at, name] : heads) names.Write(at, name);
  for (const auto& [at, name] : starts) names.Write(at, name);

  canvas.Round(kLegend, 3, CColor(0, 0, 0, 0.55));
  int x = kLegend.left + 10;
  for (const char* side : {"日本", "連合", "中立"}) {
    canvas.Disc({x + 0.0, 244.5}, 3, kSides.at(side));
    canvas.Text({x + 7, kLegend.top, x + 50, kLegend.bottom}, side, CColor(0xF4F0E0), 12);
    x += 52;
  }
}

// Runs while the program's globals are set up and only registers the pictures. Each painter keeps
// its own copy of the rows, because `maps` is gone by the time it paints.
const bool bAdded = [] {
  std::map<int, std::vector<CTableRow>> maps;
  for (const CTableRow& row : ReadTable(AssetsFolder() + "/map/scenario_maps.txt")) maps[row.Int("map")].push_back(row);
  for (const auto& [nMap, attacks] : maps)
    AddPicture("scnmap" + std::to_string(nMap) + ".bmp", kSize.cx, kSize.cy,
               [attacks](CCanvas& canvas) { PaintSituation(canvas, attacks); });
  return true;
}();

}  // namespace
