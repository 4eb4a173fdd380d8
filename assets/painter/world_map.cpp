/*
 * Paints the map in layers, each over the one before: relief pixel by pixel, rivers clipped to the
 * land, the coast line, atolls and the grid of degrees. PaintWorldMap makes a new canvas for each
 * call. DrawWorldMap and DrawWorldPart each keep one painting of their own, at one and two pixels
 * a map unit, made on first use and then read under a lock. DrawHomeMap goes through
 * DrawWorldPart, so it shares the finer painting.
 */
#include "painter/world_map.h"

#include <algorithm>
#include <cmath>
#include <mutex>
#include <thread>

#include "painter/data_files.h"
#include "painter/style.h"
#include "painter/world_relief.h"
#include "tables/assets_folder.h"
#include "tables/home_map.h"
#include "tables/text_table.h"

namespace {

// Only adds to the current path; the caller clips or strokes it. The points are scaled rather than
// the context, so line widths stay in pixels.
void TraceRings(cairo_t* cr, const std::vector<CMapRing>& rings, double scale) {
  for (const CMapRing& ring : rings) {
    cairo_new_sub_path(cr);
    for (const CMapPoint& p : ring) cairo_line_to(cr, p.x * scale, p.y * scale);
    cairo_close_path(cr);
  }
}

void SetColor(cairo_t* cr, const CColor& color) { cairo_set_source_rgba(cr, color.r, color.g, color.b, color.a); }

// Atolls that are smaller than the outline can hold, drawn for every base that lies on one.
void DrawAtolls(cairo_t* cr, int nScale) {
  for (const CTableRow& row : ReadTable(AssetsFolder() + "/scenario/bases.txt")) {
    // The half moves the point to the middle of its map unit: x = 100 lies at 100.5, which is
    // pixel 201 at scale 2.
    const double x = row.Int("x") + 0.5, y = row.Int("y") + 0.5;
    // On the crowded coast of the home islands some ports had to move off the shore.
    if (!row.Has("port") || row.Text("region") == "日本" || WorldRelief().coast.Between(x, y) < 0.9) continue;
    cairo_pattern_t* reef =
        cairo_pattern_create_radial(x * nScale, y * nScale, 0, x * nScale, y * nScale, 2.2 * nScale);
    cairo_pattern_add_color_stop_rgba(reef, 0, 0.6, 0.82, 0.82, 0.75);
    cairo_pattern_add_color_stop_rgba(reef, 1, 0.6, 0.82, 0.82, 0);
    cairo_set_source(cr, reef);
    // Paints the whole canvas, but the last stop is transparent, so nothing changes beyond 2.2 map
    // units from the base.
    cairo_paint(cr);
    cairo_pattern_destroy(reef);
    const double radius = 0.55 * nScale;
    cairo_new_path(cr);
    // The arc runs from 0.6 to 5.4 radians and leaves the ring open on its right side. It is
    // stroked twice, wide and dark, then narrow and light, which leaves a dark rim.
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
  // One stroke for all lines: stroked singly, the translucent white would add up where they cross.
  cairo_stroke(cr);
}

}  // namespace

std::unique_ptr<CCanvas> PaintWorldMap(int nScale) {
  auto canvas = std::make_unique<CCanvas>(kMapWidth * nScale, kMapHeight * nScale);
  const std::vector<CMapRing> outline = ReadOutline();
  const CWorldRelief& world = WorldRelief();
  const CMapRaster land = CoverLand(outline, nScale);
  const int nDetail = nScale > 1 ? 5 : 3;

  cairo_surface_t* surface = cairo_get_target(canvas->Cairo());
  // Cairo must finish its own drawing before the pixels are written directly, and be told
  // afterwards through cairo_surface_mark_dirty.
  cairo_surface_flush(surface);
  uint8_t* pixels = cairo_image_surface_get_data(surface);
  const int stride = cairo_image_surface_get_stride(surface);
  // Each thread takes every nStep-th row: of four, the second paints rows 1, 5, 9 and so on. No
  // two write the same row, so the pixels need no lock.
  const auto paintRows = [&](int nFirst, int nStep) {
    for (int y = nFirst; y < land.height; y += nStep) {
      uint32_t* row = reinterpret_cast<uint32_t*>(pixels + static_cast<size_t>(y) * stride);
      for (int x = 0; x < land.width; ++x) {
        const double mapX = (x + 0.5) / nScale, mapY = (y + 0.5) / nScale;
        const double share = land.At(x, y) / 255.0;
        // Sea is worked out only where land doesn't fill the pixel, and land only where there is
        // some. A coast pixel with a cover of 51 becomes 0.2 land and 0.8 sea.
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
  // The clip and the fill rule must end with the rivers, or the clip would cut off the outer half
  // of the coast line. By the even-odd rule a ring within a ring is a hole. The clip uses up the
  // path, so the coast traces it again.
  cairo_save(cr);
  cairo_set_fill_rule(cr, CAIRO_FILL_RULE_EVEN_ODD);
  TraceRings(cr, outline, nScale);
  cairo_clip(cr);
  DrawRivers(cr, "rivers.txt", ToMap, kKmPerMapUnit, nScale);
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

void DrawWorldMap(CCanvas& canvas, const CRect& rect, double brightness) {
  static std::mutex mutex;  // cairo keeps notes on a surface that is read
  const std::lock_guard lock(mutex);
  static const std::unique_ptr<CCanvas> map = PaintWorldMap(1);
  canvas.Stretch(*map, rect);
  // Darkens with black on top, so the kept map stays as it is: brightness 0.6 lays black at 0.4
  // over it.
  if (brightness < 1) canvas.Fill(rect, CColor(0, 0, 0, 1 - brightness));
}

void DrawWorldPart(CCanvas& canvas, const CRect& rect, CPoint2 corner, double pixelsPerUnit) {
  constexpr int kScale = 2;
  static std::mutex mutex;
  const std::lock_guard lock(mutex);
  static const std::unique_ptr<CCanvas> map = PaintWorldMap(kScale);
  // Where map unit (0, 0) would fall, often outside the rectangle. With rect.left 20, corner.x 100
  // and 1.5 pixels a unit it is -130, so unit 100 lands on 20.
  const CPoint2 origin{rect.left - corner.x * pixelsPerUnit, rect.top - corner.y * pixelsPerUnit};
  canvas.Clipped(rect, [&] {
    // The kept map already has two pixels a unit, so 1.5 pixels a unit means a factor of 0.75.
    canvas.Placed(origin, pixelsPerUnit / kScale, pixelsPerUnit / kScale, [&] {
      cairo_set_source_surface(canvas.Cairo(), cairo_get_target(map->Cairo()), 0, 0);
      cairo_paint(canvas.Cairo());
    });
  });
}

void DrawHomeMap(CCanvas& canvas) {
  canvas.Frame(kHomeMapOnScreen.Inflated(2), kBrass);
  DrawWorldPart(canvas, kHomeMapOnScreen, {kHomeMapCorner.x + 0.0, kHomeMapCorner.y + 0.0}, kHomeMapScale / 2.0);
}
