#include "painter/world_map.h"

#include <algorithm>
#include <cmath>
#include <mutex>
#include <numbers>
#include <thread>

#include "painter/data_files.h"
#include "painter/world_relief.h"
#include "tables/assets_folder.h"
#include "tables/home_map.h"
#include "tables/text_table.h"

namespace {

void TraceRings(cairo_t* cr, const std::vector<CMapRing>& rings, double scale) {
  for (const CMapRing& ring : rings) {
    cairo_new_sub_path(cr);
    for (const CMapPoint& p : ring) cairo_line_to(cr, p.x * scale, p.y * scale);
    cairo_close_path(cr);
  }
}

void SetColor(cairo_t* cr, const CColor& color) { cairo_set_source_rgba(cr, color.r, color.g, color.b, color.a); }

// Round its course a lake narrows towards both ends, and its shore winds.
void DrawLake(cairo_t* cr, const std::vector<CMapPoint>& course, double width, int nScale) {
  std::vector<double> lengths{0};
  for (size_t i = 1; i < course.size(); ++i)
    lengths.push_back(lengths.back() + std::hypot(course[i].x - course[i - 1].x, course[i].y - course[i - 1].y));
  constexpr int kSteps = 40;
  const auto shore = [&](int step, int side) {
    const double way = lengths.back() * step / kSteps;
    size_t i = 1;
    while (i + 1 < course.size() && lengths[i] < way) ++i;
    const CMapPoint a = course[i - 1], b = course[i];
    const double length = lengths[i] - lengths[i - 1], t = (way - lengths[i - 1]) / length;
    const double x = a.x + (b.x - a.x) * t, y = a.y + (b.y - a.y) * t;
    const double wind = Noise(x / nScale / 1.6, y / nScale / 1.6, 3, 41 + side);
    const double half = side * width * (0.25 + 0.7 * wind) * std::pow(std::sin(step * std::numbers::pi / kSteps), 0.6);
    cairo_line_to(cr, x - (b.y - a.y) / length * half, y + (b.x - a.x) / length * half);
  };
  for (int step = 0; step <= kSteps; ++step) shore(step, 1);
  for (int step = kSteps; step >= 0; --step) shore(step, -1);
  cairo_close_path(cr);
  SetColor(cr, CColor(0x4F8CA6));
  cairo_fill_preserve(cr);
  SetColor(cr, CColor(0x23301F, nScale > 1 ? 0.7 : 0.35));
  cairo_set_line_width(cr, nScale > 1 ? 1 : 0.5);
  cairo_stroke(cr);
}

void DrawRivers(cairo_t* cr, int nScale) {
  cairo_set_line_cap(cr, CAIRO_LINE_CAP_ROUND);
  cairo_set_line_join(cr, CAIRO_LINE_JOIN_ROUND);
  for (const CTableRow& row : ReadTable(AssetsFolder() + "/map/rivers.txt")) {
    const double width = row.Real("width") / 14 * nScale;
    std::vector<CMapPoint> course;
    for (const std::string& text : row.List("course", '>')) {
      const size_t comma = text.find(',');
      const CMapPoint p = ToMap(std::stod(text.substr(0, comma)), std::stod(text.substr(comma + 1)));
      course.push_back({p.x * nScale, p.y * nScale});
    }
    if (row.Real("width") > 12) {
      if (course.size() == 1)
        course = {{course[0].x - width * 0.6, course[0].y}, {course[0].x + width * 0.6, course[0].y}};
      DrawLake(cr, course, width, nScale);
      continue;
    }
    // Between the places of the table a river winds.
    std::vector<CMapPoint> bends{course[0]};
    for (size_t i = 1; i < course.size(); ++i) {
      const CMapPoint a = course[i - 1], b = course[i];
      const double length = std::hypot(b.x - a.x, b.y - a.y);
      const int nSteps = std::max(1, static_cast<int>(length / (1.2 * nScale)));
      for (int step = 1; step <= nSteps; ++step) {
        const double t = static_cast<double>(step) / nSteps;
        const double x = a.x + (b.x - a.x) * t, y = a.y + (b.y - a.y) * t;
        const double swing = 5.0 * nScale * std::sin(t * std::numbers::pi) * std::min(1.0, length / (20.0 * nScale));
        bends.push_back({x + swing * (Noise(x / nScale / 6, y / nScale / 6, 3, 31) - 0.5),
                         y + swing * (Noise(x / nScale / 6, y / nScale / 6, 3, 32) - 0.5)});
      }
    }
    for (const CMapPoint& p : bends) cairo_line_to(cr, p.x, p.y);
    SetColor(cr, CColor(0x5C93A8, nScale > 1 ? 0.9 : 0.75));
    cairo_set_line_width(cr, std::max(width, nScale > 1 ? 1.2 : 0.55));
    cairo_stroke(cr);
  }
}

// Atolls that are smaller than the outline can hold, drawn for every base that lies on one.
void DrawAtolls(cairo_t* cr, int nScale) {
  for (const CTableRow& row : ReadTable(AssetsFolder() + "/scenario/bases.txt")) {
    const double x = row.Int("x") + 0.5, y = row.Int("y") + 0.5;
    // On the crowded coast of the home islands some ports had to move off the shore.
    if (!row.Has("port") || row.Text("region") == "日本" || WorldRelief().coast.Between(x, y) < 0.9) continue;
    cairo_pattern_t* reef =
        cairo_pattern_create_radial(x * nScale, y * nScale, 0, x * nScale, y * nScale, 2.2 * nScale);
    cairo_pattern_add_color_stop_rgba(reef, 0, 0.6, 0.82, 0.82, 0.75);
    cairo_pattern_add_color_stop_rgba(reef, 1, 0.6, 0.82, 0.82, 0);
    cairo_set_source(cr, reef);
    cairo_paint(cr);
    cairo_pattern_destroy(reef);
    const double radius = 0.55 * nScale;
    cairo_new_path(cr);
    cairo_arc(cr, x * nScale, y * nScale, radius, 0.6, 5.4);
    cairo_set_line_cap(cr, CAIRO_LINE_CAP_ROUND);
    SetColor(cr, CColor(0x23301F, 0.8));
    cairo_set_line_width(cr, nScale > 1 ? 3 : 1.1);
    cairo_stroke_preserve(cr);
    SetColor(cr, CColor(0x9DBB78));
    cairo_set_line_width(cr, nScale > 1 ? 1.6 : 0.6);
    cairo_stroke(cr);
  }
}

void DrawGraticule(cairo_t* cr, int nScale) {
  for (int east = 70; east <= 210; east += 10) {
    const double x = ToMap(east, 0).x * nScale;
    cairo_move_to(cr, x, 0), cairo_line_to(cr, x, kMapHeight * nScale);
  }
  for (int north = -20; north <= 60; north += 10) {
    const double y = ToMap(0, north).y * nScale;
    cairo_move_to(cr, 0, y), cairo_line_to(cr, kMapWidth * nScale, y);
  }
  SetColor(cr, CColor(1, 1, 1, 0.09));
  cairo_set_line_width(cr, nScale > 1 ? 1 : 0.7);
  cairo_stroke(cr);
}

}  // namespace

std::unique_ptr<CCanvas> PaintWorldMap(int nScale) {
  auto canvas = std::make_unique<CCanvas>(kMapWidth * nScale, kMapHeight * nScale);
  const std::vector<CMapRing> outline = ReadOutline(AssetsFolder());
  const CWorldRelief& world = WorldRelief();
  const CMapRaster land = CoverLand(outline, nScale);
  const int nDetail = nScale > 1 ? 5 : 3;

  cairo_surface_t* surface = cairo_get_target(canvas->Cairo());
  cairo_surface_flush(surface);
  uint8_t* pixels = cairo_image_surface_get_data(surface);
  const int stride = cairo_image_surface_get_stride(surface);
  const auto paintRows = [&](int nFirst, int nStep) {
    for (int y = nFirst; y < land.height; y += nStep) {
      uint32_t* row = reinterpret_cast<uint32_t*>(pixels + static_cast<size_t>(y) * stride);
      for (int x = 0; x < land.width; ++x) {
        const double mapX = (x + 0.5) / nScale, mapY = (y + 0.5) / nScale;
        const double share = land.At(x, y) / 255.0;
        CColor color = share < 1 ? world.SeaColor(mapX, mapY) : CColor();
        if (share > 0) color = Mix(color, world.LandColor(mapX, mapY, nDetail), share);
        const auto byte = [](double c) { return static_cast<uint32_t>(std::clamp(c, 0.0, 1.0) * 255 + 0.5); };
        row[x] = 0xFF000000u | byte(color.r) << 16 | byte(color.g) << 8 | byte(color.b);
      }
    }
  };
  const int nThreads = nScale > 1 ? 4 : 1;
  std::vector<std::thread> threads;
  for (int i = 1; i < nThreads; ++i) threads.emplace_back(paintRows, i, nThreads);
  paintRows(0, nThreads);
  for (std::thread& thread : threads) thread.join();
  cairo_surface_mark_dirty(surface);

  cairo_t* cr = canvas->Cairo();
  cairo_save(cr);
  cairo_set_fill_rule(cr, CAIRO_FILL_RULE_EVEN_ODD);
  TraceRings(cr, outline, nScale);
  cairo_clip(cr);
  DrawRivers(cr, nScale);
  cairo_restore(cr);

  // The coast: a dark line with a light rim of shallow water outside.
  TraceRings(cr, outline, nScale);
  SetColor(cr, CColor(0x23301F, nScale > 1 ? 0.85 : 0.6));
  cairo_set_line_width(cr, nScale > 1 ? 1.3 : 0.7);
  cairo_stroke(cr);
  DrawAtolls(cr, nScale);
  DrawGraticule(cr, nScale);
  return canvas;
}

const CCanvas& WorldMap() {
  static const std::unique_ptr<CCanvas> map = PaintWorldMap(1);
  return *map;
}

void DrawWorldMap(CCanvas& canvas, const CRect& rect, double brightness) {
  static std::mutex mutex;  // cairo keeps notes on a surface that is read
  const std::lock_guard lock(mutex);
  canvas.Stretch(WorldMap(), rect);
  if (brightness < 1) canvas.Fill(rect, CColor(0, 0, 0, 1 - brightness));
}

void DrawWorldPart(CCanvas& canvas, const CRect& rect, CPoint2 corner, double pixelsPerUnit) {
  constexpr int kScale = 2;
  static std::mutex mutex;
  const std::lock_guard lock(mutex);
  static const std::unique_ptr<CCanvas> map = PaintWorldMap(kScale);
  const CPoint2 origin{rect.left - corner.x * pixelsPerUnit, rect.top - corner.y * pixelsPerUnit};
  canvas.Clipped(rect, [&] {
    canvas.Placed(origin, pixelsPerUnit / kScale, pixelsPerUnit / kScale, [&] {
      cairo_set_source_surface(canvas.Cairo(), cairo_get_target(map->Cairo()), 0, 0);
      cairo_paint(canvas.Cairo());
    });
  });
}

void DrawHomeMap(CCanvas& canvas) {
  DrawWorldPart(canvas, kHomeMapOnScreen, {kHomeMapCorner.x + 0.0, kHomeMapCorner.y + 0.0}, kHomeMapScale / 2.0);
}
