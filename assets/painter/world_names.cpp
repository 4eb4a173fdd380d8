// The names on the two maps: seas and lands by their table, bases beside their places so that no two names meet.
#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

#include "painter/world_map.h"
#include "platform/text.h"
#include "tables/assets_folder.h"
#include "tables/map_outline.h"
#include "tables/text_table.h"

namespace {

// A letter path in one colour with a soft rim of another, so that it reads on any ground.
void InkPath(cairo_t* cr, const CColor& ink, const CColor& rim, double rimWidth) {
  cairo_set_line_join(cr, CAIRO_LINE_JOIN_ROUND);
  cairo_set_source_rgba(cr, rim.r, rim.g, rim.b, rim.a);
  cairo_set_line_width(cr, rimWidth);
  cairo_stroke_preserve(cr);
  cairo_set_source_rgba(cr, ink.r, ink.g, ink.b, ink.a);
  cairo_fill_preserve(cr);
  cairo_set_line_width(cr, 0.3);  // the thin strokes of small letters would look grey
  cairo_stroke(cr);
}

// Half-width letters fall apart in small sizes: such names are set in full letters, narrowed.
std::pair<std::string, double> LettersOf(std::string_view name) {
  const std::string full = FullWidth(name);
  return {full, full == name ? 1 : 0.62};
}

struct CBaseName {
  std::string text;
  double x, y;  // of the base
  int rank;     // larger first
  double width, height;
  double left = 0, top = 0;
  bool placed = false;
  bool far = false;  // from its base: a line leads there

  std::pair<double, double> LeaderEnd() const {
    return {std::clamp(x, left + 2, left + width - 2), std::clamp(y, top, top + height)};
  }
};

double Overlap(double left, double top, double right, double bottom, const CBaseName& b) {
  const double w = std::min(right, b.left + b.width) - std::max(left, b.left);
  const double h = std::min(bottom, b.top + b.height) - std::max(top, b.top);
  return w > 0 && h > 0 ? w * h : 0;
}

// Each name takes the free place nearest to its base. The large map shows them all. On the main map the more important
// bases choose first; in a crowd the largest cities are named from further off, with a line, and small places stay
// away.
class CNamePlacer {
 public:
  // A name stays off the letters in `letters` when it can.
  CNamePlacer(std::vector<CBaseName> names, std::vector<CRect> letters, double mark, CRect bounds)
      : m_names(std::move(names)), m_letters(std::move(letters)), m_dMark(mark), m_bounds(bounds) {}

  const std::vector<CBaseName>& Place(bool bAll) {
    std::stable_sort(m_names.begin(), m_names.end(),
                     [](const CBaseName& a, const CBaseName& b) { return a.rank > b.rank; });
    for (int round = 0; round < (bAll ? 6 : 2); ++round)
      for (CBaseName& name : m_names) PlaceOne(name, bAll);
    return m_names;
  }

 private:
  void PlaceOne(CBaseName& name, bool bAll) {
    const double w = name.width, h = name.height, m = m_dMark;
    // Right, left, below, above, the corners, and a little shifted along the sides.
    const double places[][3] = {{m, -h / 2, 0},
                                {-m - w, -h / 2, 2},
                                {-w / 2, m, 3},
                                {-w / 2, -m - h, 3},
                                {m * 0.7, m * 0.6, 5},
                                {m * 0.7, -m * 0.6 - h, 5},
                                {-m * 0.7 - w, m * 0.6, 6},
                                {-m * 0.7 - w, -m * 0.6 - h, 6},
                                {-w * 0.2, m, 6},
                                {-w * 0.8, m, 6},
                                {-w * 0.2, -m - h, 6},
                                {-w * 0.8, -m - h, 6},
                                {m, -h, 4},
                                {m, 0, 4},
                                {-m - w, -h, 5},
                                {-m - w, 0, 5}};
    double best = 1e18;
    name.placed = name.far = false;
    for (const auto& [dx, dy, taste] : places) {
      const double left = name.x + dx, top = name.y + dy, right = left + w, bottom = top + h;
      if (!IsOnMap(left, top, right, bottom)) continue;
      const double hits = Hits(name, left, top);
      if (!bAll && hits > 0) continue;
      double covered = 0;
      for (const CRect& letter : m_letters) {
        const double lw = std::min<double>(right, letter.right) - std::max<double>(left, letter.left);
        const double lh = std::min<double>(bottom, letter.bottom) - std::max<double>(top, letter.top);
        if (lw > 0 && lh > 0) covered += lw * lh;
      }
      const double cost = hits * 20 + covered / (w * h) * 40 + taste;
      if (cost < best) best = cost, name.left = left, name.top = top, name.placed = true;
    }
    if (!name.placed && name.rank >= kNamedAnywhere) PlaceFarOff(name);
  }

  void PlaceFarOff(CBaseName& name) {
    constexpr int kFarthest = 36;
    for (int distance = 12; distance < kFarthest && !name.placed; distance += 2) {
      for (int degrees = 0; degrees < 360 && !name.placed; degrees += 15) {
        const double angle = degrees * std::numbers::pi / 180;
        const double left = name.x + distance * std::cos(angle) - name.width / 2;
        const double top = name.y + distance * std::sin(angle) - name.height / 2;
        if (!IsOnMap(left, top, left + name.width, top + name.height) || Hits(name, left, top) > 0) continue;
        name.left = left, name.top = top;
        name.placed = name.far = std::none_of(m_names.begin(), m_names.end(), [&](const CBaseName& other) {
          return &other != &name && other.placed && LeaderCrosses(name, other.left, other.top, other);
        });
      }
    }
  }

  bool IsOnMap(double left, double top, double right, double bottom) const {
    return left >= 1 && top >= 1 && right <= m_bounds.right - 1 && bottom <= m_bounds.bottom - 1;
  }

  // How much of other names and marks the name would cover there.
  double Hits(const CBaseName& name, double left, double top) const {
    const double right = left + name.width, bottom = top + name.height, mark = m_dMark * 0.8;
    double hits = 0;
    for (const CBaseName& other : m_names) {
      if (&other == &name) continue;
      if (other.placed) hits += Overlap(left, top, right, bottom, other);
      const double mw = std::min(right, other.x + mark) - std::max(left, other.x - mark);
      const double mh = std::min(bottom, other.y + mark) - std::max(top, other.y - mark);
      if (mw > 0 && mh > 0) hits += mw * mh;
      if (other.far && LeaderCrosses(other, left, top, name)) hits += 1;
    }
    return hits;
  }

  // Whether the line to a name far from its base runs through another name that stands there.
  static bool LeaderCrosses(const CBaseName& far, double left, double top, const CBaseName& name) {
    const auto [x, y] = far.LeaderEnd();
    for (double part = 0; part <= 1; part += 0.05) {
      const double atX = far.x + (x - far.x) * part, atY = far.y + (y - far.y) * part;
      if (atX > left - 1 && atX < left + name.width + 1 && atY > top - 1 && atY < top + name.height + 1) return true;
    }
    return false;
  }

  static constexpr int kNamedAnywhere = 10;  // large cities with a port or an airfield

  std::vector<CBaseName> m_names;
  std::vector<CRect> m_letters;
  double m_dMark;
  CRect m_bounds;
};

// Draws the names of seas and lands and tells where their letters stand.
std::vector<CRect> DrawLandNames(CCanvas& canvas, int nScale) {
  std::vector<CRect> boxes;
  cairo_t* cr = canvas.Cairo();
  for (const CTableRow& row : ReadTable(AssetsFolder() + "/map/labels.txt")) {
    const int nKind = row.Choice("kind", {"ocean", "sea", "land", "isles"});
    const int kLeast[] = {0, 11, 10, 0};  // smaller ones can't be read among the names of the bases
    if (nScale == 1 && row.Int("size") < kLeast[nKind]) continue;
    // On the large map a name grows less than the land: it must fit a screen.
    const double size = row.Int("size") * (nScale > 1 ? 2.4 : 1.0);
    const CMapPoint middle = ToMap(row.Real("east"), row.Real("north"));
    const std::string text = row.Needed("name");
    std::vector<std::string> letters;
    for (size_t at = 0; at < text.size();) {
      const size_t from = at;
      NextChar(text, at);
      letters.push_back(text.substr(from, at - from));
    }
    const double advance = size * (1 + row.Real("gap")) * (nScale > 1 ? 1.25 : 1.0);
    const double angle = -row.Real("angle") * std::numbers::pi / 180;
    cairo_save(cr);
    cairo_translate(cr, middle.x * nScale, middle.y * nScale);
    cairo_rotate(cr, angle);
    for (size_t i = 0; i < letters.size(); ++i) {
      const double x = (static_cast<double>(i) - (letters.size() - 1) / 2.0) * advance;
      cairo_new_path(cr);
      canvas.TextPath({x - size / 2, size * 0.38}, letters[i], size, EFont::kMincho);
      if (nKind == 2) {
        InkPath(cr, CColor(0xFFF9E4, 0.9), CColor(0x2A1D0A, 0.8), size * 0.2);
      } else {
        const CColor ink(0xDDF0F6, nKind == 3 ? 0.9 : 0.72);
        cairo_set_source_rgba(cr, ink.r, ink.g, ink.b, ink.a);
        cairo_fill(cr);
      }
      const double mapX = middle.x * nScale + x * std::cos(angle), mapY = middle.y * nScale + x * std::sin(angle);
      const double half = size * 0.5;
      boxes.push_back({static_cast<int>(mapX - half), static_cast<int>(mapY - half), static_cast<int>(mapX + half),
                       static_cast<int>(mapY + half)});
    }
    cairo_restore(cr);
  }
  return boxes;
}

// From the base to the nearest edge of its name.
void DrawLeader(cairo_t* cr, const CBaseName& name) {
  cairo_new_path(cr);
  cairo_move_to(cr, name.x, name.y);
  const auto [x, y] = name.LeaderEnd();
  cairo_line_to(cr, x, y);
  cairo_set_source_rgba(cr, 0.05, 0.1, 0.15, 0.7);
  cairo_set_line_width(cr, 2.6);
  cairo_stroke_preserve(cr);
  cairo_set_source_rgba(cr, 1, 1, 1, 0.9);
  cairo_set_line_width(cr, 1);
  cairo_stroke(cr);
}

}  // namespace

double PlaceNameWidth(const CCanvas& canvas, std::string_view name, double size) {
  const auto [text, stretch] = LettersOf(name);
  return canvas.TextWidth(text, size) * stretch;
}

void DrawPlaceName(CCanvas& canvas, CPoint2 at, std::string_view name, double size) {
  const auto [text, stretch] = LettersOf(name);
  cairo_new_path(canvas.Cairo());
  canvas.Placed({at.x, at.y + size * 0.86}, stretch, 1, [&] { canvas.TextPath({0, 0}, text, size, EFont::kGothic); });
  InkPath(canvas.Cairo(), CColor(0xFFFFFF), CColor(0x0C1A26, 0.8), size < 12 ? 2.2 : 2.6);
}

void PaintMapNames(CCanvas& canvas, int nScale) {
  const std::vector<CRect> letters = DrawLandNames(canvas, nScale);

  const double size = nScale > 1 ? 14 : 10;
  const std::vector<std::string> sizes{"無", "村", "小", "中", "大"};
  std::vector<CBaseName> names;
  for (const CTableRow& row : ReadTable(AssetsFolder() + "/scenario/bases.txt")) {
    const std::string name = row.Needed("name");
    const int nRank = row.Choice("city", sizes) * 2 + row.Choice("port", sizes) + row.Int("field") / 80;
    names.push_back({name, (row.Int("x") + 0.5) * nScale, (row.Int("y") + 0.5) * nScale, nRank,
                     PlaceNameWidth(canvas, name, size) + 2, size});
  }
  CNamePlacer placer(std::move(names), letters, nScale > 1 ? 13 : 6, canvas.Bounds());
  cairo_t* cr = canvas.Cairo();
  for (const CBaseName& name : placer.Place(nScale > 1)) {
    if (!name.placed) continue;
    if (name.far) DrawLeader(cr, name);
    DrawPlaceName(canvas, {name.left + 1, name.top}, name.text, size);
  }
}
