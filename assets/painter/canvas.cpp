/*
 * Draws shapes, text and single pixels on a cairo surface and turns the result into bitmap or PNG
 * bytes. The shape and text calls share one cairo context, so a path, font or source left there by
 * one can reach the next. The pixel calls go round the context to the surface's memory through Row
 * and tell cairo when they have changed it. Cairo holds channels multiplied by alpha; OpaqueColor
 * undoes that for bitmaps and masks, and FromBmp turns the key colour back into transparency.
 */
#include "painter/canvas.h"

#include <cairo-ft.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>
#include <cstring>
#include <mutex>
#include <numbers>
#include <stdexcept>

#include "platform/text.h"

namespace painting {

namespace {

constexpr uint32_t kKeyColor = 0x00FF00;

// The faces live as long as the program: cairo's glyph cache refers to them until the end.
cairo_font_face_t* FontFace(EFont font) {
  // MakeDataFiles paints in several threads at once, so the lock covers both the library and the
  // faces, which are made at first use.
  static std::mutex mutex;
  static std::array<cairo_font_face_t*, 2> faces{};
  static FT_Library library = nullptr;
  const std::lock_guard lock(mutex);
  cairo_font_face_t*& face = faces[static_cast<size_t>(font)];
  if (!face) {
    const char* file = font == EFont::kMincho ? "/usr/share/fonts/opentype/ipafont-mincho/ipamp.ttf"
                                              : "/usr/share/fonts/truetype/vlgothic/VL-Gothic-Regular.ttf";
    FT_Face ftFace = nullptr;
    if ((!library && FT_Init_FreeType(&library)) || FT_New_Face(library, file, 0, &ftFace))
      throw std::runtime_error(std::string("cannot read the font ") + file);
    face = cairo_ft_font_face_create_for_ft_face(ftFace, FT_LOAD_DEFAULT);
  }
  return face;
}

void SetSource(cairo_t* cairo, const CColor& c) { cairo_set_source_rgba(cairo, c.r, c.g, c.b, c.a); }

// With metrics hinting off, advances aren't rounded to whole pixels. TextWidth and Text both come
// through here, so a line is measured with the settings that it is drawn with.
void UseFont(cairo_t* cairo, EFont font, double size) {
  cairo_set_font_face(cairo, FontFace(font));
  cairo_set_font_size(cairo, size);
  cairo_font_options_t* options = cairo_font_options_create();
  cairo_font_options_set_antialias(options, CAIRO_ANTIALIAS_GRAY);
  cairo_font_options_set_hint_style(options, size < 24 ? CAIRO_HINT_STYLE_SLIGHT : CAIRO_HINT_STYLE_NONE);
  cairo_font_options_set_hint_metrics(options, CAIRO_HINT_METRICS_OFF);
  cairo_set_font_options(cairo, options);
  cairo_font_options_destroy(options);
}

// On an empty path cairo takes the first line_to as a move_to. A current point left over from
// earlier would instead be joined to the first point by a line.
void Trace(cairo_t* cairo, const std::vector<CPoint2>& points) {
  for (const CPoint2& p : points) cairo_line_to(cairo, p.x, p.y);
}

void AppendNumber(CBytes& bytes, uint32_t value, int size) {
  for (int i = 0; i < size; ++i) bytes.push_back(value >> 8 * i & 255);
}

uint32_t ReadNumber(const CBytes& bytes, size_t at, int size) {
  uint32_t value = 0;
  for (int i = 0; i < size; ++i) value |= static_cast<uint32_t>(bytes[at + i]) << 8 * i;
  return value;
}

// The colour of a stored pixel: half covered ones count as covered, with their full colour, so that no green shines in.
uint32_t OpaqueColor(uint32_t argb) {
  const uint32_t alpha = argb >> 24;
  if (alpha < 128) return kKeyColor;
  uint32_t color = 0;
  // The channels are divided by alpha again, with half of alpha added for rounding: 64 at alpha
  // 128 gives (16320 + 64) / 128 = 128. Shade can leave a channel above its alpha when it gets a
  // colour brighter than 1, hence the limit of 255.
  for (int shift = 0; shift < 24; shift += 8)
    color |= std::min<uint32_t>(255, ((argb >> shift & 255) * 255 + alpha / 2) / alpha) << shift;
  // A pixel painted in exactly the key colour would turn transparent, so it moves one step of blue
  // to 0x00FF01.
  return color == kKeyColor ? kKeyColor + 1 : color;
}

}  // namespace

// A new image surface starts fully transparent, which counts as undrawn. The class declares the
// surface before the context, so it exists when the context is made and is released after it.
CCanvas::CCanvas(int width, int height)
    : m_nWidth(width),
      m_nHeight(height),
      m_pSurface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height), cairo_surface_destroy),
      m_pCairo(cairo_create(m_pSurface.get()), cairo_destroy) {}

CCanvas::CCanvas(cairo_surface_t* page, int width, int height)
    : m_nWidth(width),
      m_nHeight(height),
      m_pSurface(page, cairo_surface_destroy),
      m_pCairo(cairo_create(page), cairo_destroy) {}

// Flushing makes cairo finish its drawing before the memory is touched; whoever writes through the
// pointer must call cairo_surface_mark_dirty afterwards. Rows are stepped in bytes, as the stride
// may be wider than the pixels. `y` isn't checked here.
uint32_t* CCanvas::Row(int y) const {
  cairo_surface_flush(m_pSurface.get());
  return reinterpret_cast<uint32_t*>(cairo_image_surface_get_data(m_pSurface.get()) +
                                     static_cast<ptrdiff_t>(y) * cairo_image_surface_get_stride(m_pSurface.get()));
}

void CCanvas::Fill(const CRect& rect, const CColor& color) {
  SetSource(Cairo(), color);
  cairo_rectangle(Cairo(), rect.left, rect.top, rect.Width(), rect.Height());
  cairo_fill(Cairo());
}

void CCanvas::FillDown(const CRect& rect, const CColor& top, const CColor& bottom) {
  cairo_pattern_t* pattern = cairo_pattern_create_linear(0, rect.top, 0, rect.bottom);
  cairo_pattern_add_color_stop_rgba(pattern, 0, top.r, top.g, top.b, top.a);
  cairo_pattern_add_color_stop_rgba(pattern, 1, bottom.r, bottom.g, bottom.b, bottom.a);
  cairo_set_source(Cairo(), pattern);
  cairo_rectangle(Cairo(), rect.left, rect.top, rect.Width(), rect.Height());
  cairo_fill(Cairo());
  cairo_pattern_destroy(pattern);
}

void CCanvas::Frame(const CRect& rect, const CColor& color) {
  SetSource(Cairo(), color);
  cairo_set_line_width(Cairo(), 1);
  // A stroke lies half on either side of its path, so the path runs through pixel centres: for
  // edges 10 and 20 it goes from 10.5 to 19.5 and fills the pixel columns 10 and 19 sharply.
  cairo_rectangle(Cairo(), rect.left + 0.5, rect.top + 0.5, rect.Width() - 1, rect.Height() - 1);
  cairo_stroke(Cairo());
}

void CCanvas::Line(CPoint2 from, CPoint2 to, const CColor& color, double width) { Lines({from, to}, color, width); }

void CCanvas::Lines(const std::vector<CPoint2>& points, const CColor& color, double width) {
  SetSource(Cairo(), color);
  cairo_set_line_width(Cairo(), width);
  Trace(Cairo(), points);
  cairo_stroke(Cairo());
}

void CCanvas::Polygon(const std::vector<CPoint2>& points, const CColor& color) {
  SetSource(Cairo(), color);
  Trace(Cairo(), points);
  cairo_fill(Cairo());
}

void CCanvas::Disc(CPoint2 center, double radius, const CColor& color) { Ellipse(center, radius, radius, color); }

void CCanvas::Ring(CPoint2 center, double radius, const CColor& color, double width) {
  SetSource(Cairo(), color);
  cairo_set_line_width(Cairo(), width);
  cairo_new_sub_path(Cairo());
  cairo_arc(Cairo(), center.x, center.y, radius, 0, 2 * std::numbers::pi);
  cairo_stroke(Cairo());
}

// Draws a unit circle under a scaled matrix. The radii stay at 0.01 or more because a scale of
// zero would put the context into a lasting error state. cairo_restore brings back the matrix but
// leaves the path, so the filling can come after it.
void CCanvas::Ellipse(CPoint2 center, double rx, double ry, const CColor& color) {
  cairo_save(Cairo());
  cairo_translate(Cairo(), center.x, center.y);
  cairo_scale(Cairo(), std::max(rx, 0.01), std::max(ry, 0.01));
  cairo_new_sub_path(Cairo());
  cairo_arc(Cairo(), 0, 0, 1, 0, 2 * std::numbers::pi);
  cairo_restore(Cairo());
  SetSource(Cairo(), color);
  cairo_fill(Cairo());
}

void CCanvas::Round(const CRect& rect, double radius, const CColor& color) {
  constexpr double kQuarter = std::numbers::pi / 2;
  cairo_new_sub_path(Cairo());
  cairo_arc(Cairo(), rect.right - radius, rect.top + radius, radius, -kQuarter, 0);
  cairo_arc(Cairo(), rect.right - radius, rect.bottom - radius, radius, 0, kQuarter);
  cairo_arc(Cairo(), rect.left + radius, rect.bottom - radius, radius, kQuarter, 2 * kQuarter);
  cairo_arc(Cairo(), rect.left + radius, rect.top + radius, radius, 2 * kQuarter, 3 * kQuarter);
  cairo_close_path(Cairo());
  SetSource(Cairo(), color);
  cairo_fill(Cairo());
}

void CCanvas::FillPath(CPoint2 from, CPoint2 to, std::initializer_list<CShadeStop> shade, const CColor& outline,
                       double width) {
  cairo_pattern_t* pattern = cairo_pattern_create_linear(from.x, from.y, to.x, to.y);
  for (const auto& [at, color] : shade) cairo_pattern_add_color_stop_rgb(pattern, at, color.r, color.g, color.b);
  cairo_set_source(Cairo(), pattern);
  // The path must outlast the filling, as the outline is stroked along it; the stroke then clears
  // it.
  cairo_fill_preserve(Cairo());
  cairo_pattern_destroy(pattern);
  SetSource(Cairo(), outline);
  cairo_set_line_width(Cairo(), width);
  cairo_stroke(Cairo());
}

void CCanvas::Glow(CPoint2 center, double radius, const CColor& c) {
  cairo_pattern_t* pattern = cairo_pattern_create_radial(center.x, center.y, 0, center.x, center.y, radius);
  // Cairo blends linearly between stops, so nine of them follow the squared fall: at half the
  // radius a quarter of the alpha is left.
  for (int i = 0; i <= 8; ++i) {
    const double t = i / 8.0, fade = (1 - t) * (1 - t);
    cairo_pattern_add_color_stop_rgba(pattern, t, c.r, c.g, c.b, c.a * fade);
  }
  cairo_set_source(Cairo(), pattern);
  cairo_arc(Cairo(), center.x, center.y, radius, 0, 2 * std::numbers::pi);
  cairo_fill(Cairo());
  cairo_pattern_destroy(pattern);
}

// Leaves the font set on the shared context, which Text relies on. Bold adds the shift of its
// second pass. The text is copied because cairo needs a zero byte at its end, which a string_view
// doesn't promise.
double CCanvas::TextWidth(std::string_view text, double size, EFont font, bool bold) const {
  UseFont(Cairo(), font, size);
  cairo_text_extents_t extents;
  cairo_text_extents(Cairo(), std::string(text).c_str(), &extents);
  return extents.x_advance + (bold ? 0.6 : 0);
}

void CCanvas::TextPath(CPoint2 baseline, std::string_view text, double size, EFont font) {
  UseFont(Cairo(), font, size);
  cairo_move_to(Cairo(), baseline.x, baseline.y);
  cairo_text_path(Cairo(), std::string(text).c_str());
}

void CCanvas::Text(const CRect& rect, std::string_view text, const CColor& color, double size, EAlign align, EFont font,
                   bool bold) {
  const double width = TextWidth(text, size, font, bold);
  double x = rect.left;
  if (align == EAlign::kCenter) x += (rect.Width() - width) / 2;
  if (align == EAlign::kRight) x = rect.right - width;
  // Both fonts have 0.88 of their size above the baseline; whole pixels keep the strokes sharp.
  const double y = std::round(rect.top + (rect.Height() - size) / 2.0 + size * 0.86);
  SetSource(Cairo(), color);
  const std::string line(text);
  for (int pass = 0; pass <= (bold ? 1 : 0); ++pass) {
    cairo_move_to(Cairo(), std::round(x) + pass * 0.6, y);
    cairo_show_text(Cairo(), line.c_str());
  }
  // cairo_show_text leaves a current point behind the last letter, and the next shape would begin
  // with a line from there.
  cairo_new_path(Cairo());
}

void CCanvas::Clipped(const CRect& rect, const std::function<void()>& draw) {
  cairo_save(Cairo());
  cairo_rectangle(Cairo(), rect.left, rect.top, rect.Width(), rect.Height());
  cairo_clip(Cairo());
  draw();
  cairo_restore(Cairo());
}

void CCanvas::Placed(CPoint2 at, double scaleX, double scaleY, const std::function<void()>& draw) {
  cairo_save(Cairo());
  cairo_translate(Cairo(), at.x, at.y);
  cairo_scale(Cairo(), scaleX, scaleY);
  draw();
  cairo_restore(Cairo());
}

void CCanvas::Copy(const CCanvas& source, const CRect& from, CPoint to) {
  // The whole source is shifted so that the corner of `from` lands on `to`: with from.left 30 and
  // to.x 100 it moves by 70.
  cairo_set_source_surface(Cairo(), source.m_pSurface.get(), to.x - from.left, to.y - from.top);
  cairo_rectangle(Cairo(), to.x, to.y, from.Width(), from.Height());
  cairo_fill(Cairo());
}

// Parts in the list don't overlap, since a clashing one is refused and an equal one isn't stored
// again. So the first entry that touches `part` can decide.
bool CCanvas::Claim(const CRect& part, std::string_view look) {
  if (part.Intersected(Bounds()) != part) return false;
  for (const auto& [other, otherLook] : m_aClaimed) {
    if (other == part && otherLook == look) return true;
    if (!part.Intersected(other).IsEmpty()) return false;
  }
  m_aClaimed.emplace_back(part, look);
  return true;
}

CRect CCanvas::Covered() const {
  // Starts inside out, so that the first covered pixel sets the four edges: one at (3, 5) alone
  // gives {3, 5, 4, 6}. An empty canvas returns this inside-out rectangle.
  CRect covered{m_nWidth, m_nHeight, 0, 0};
  for (int y = 0; y < m_nHeight; ++y) {
    const uint32_t* row = Row(y);
    for (int x = 0; x < m_nWidth; ++x) {
      if (row[x] >> 24 < 128) continue;
      covered = {std::min(covered.left, x), std::min(covered.top, y), std::max(covered.right, x + 1), y + 1};
    }
  }
  return covered;
}

void CCanvas::Stretch(const CCanvas& source, const CRect& target) {
  cairo_save(Cairo());
  cairo_translate(Cairo(), target.left, target.top);
  cairo_scale(Cairo(), static_cast<double>(target.Width()) / source.Width(),
              static_cast<double>(target.Height()) / source.Height());
  // The source is set after the scaling, because a pattern keeps to the matrix in force when it
  // was set.
  cairo_set_source_surface(Cairo(), source.m_pSurface.get(), 0, 0);
  cairo_pattern_set_filter(cairo_get_source(Cairo()), CAIRO_FILTER_BEST);
  cairo_paint(Cairo());
  cairo_restore(Cairo());
}

// The AND keeps the background where the mask is white and blackens it under the sprite; the OR
// then puts the picture into the black. Uncovered picture pixels must therefore be 0. Both places
// must lie wholly in this canvas, as Row checks nothing.
void CCanvas::Masked(const CCanvas& sprite, CPoint picture, CPoint mask) {
  for (int y = 0; y < sprite.Height(); ++y) {
    for (int x = 0; x < sprite.Width(); ++x) {
      const uint32_t color = OpaqueColor(sprite.Row(y)[x]);
      const bool covered = color != kKeyColor;
      Row(picture.y + y)[picture.x + x] = 0xFF000000 | (covered ? color : 0);
      Row(mask.y + y)[mask.x + x] = covered ? 0xFF000000 : 0xFFFFFFFF;
    }
  }
  cairo_surface_mark_dirty(m_pSurface.get());
}

void CCanvas::Shade(const CRect& area, const std::function<CColor(int x, int y)>& color) {
  const CRect rect = area.Intersected(Bounds());
  for (int y = rect.top; y < rect.bottom; ++y) {
    uint32_t* row = Row(y);
    for (int x = rect.left; x < rect.right; ++x) {
      const CColor c = color(x, y);
      if (c.a <= 0) continue;
      const uint32_t old = row[x];
      // The old value is already multiplied by its alpha, so just the new one is weighted here;
      // passing 1 yields the new alpha. Half transparent red on an empty pixel gives 0.5 * 255 +
      // 0.5, cut to 128, in red and in alpha.
      const auto channel = [&](double value, int shift) {
        const double under = (old >> shift & 255) / 255.0;
        return static_cast<uint32_t>(std::clamp(value * c.a + under * (1 - c.a), 0.0, 1.0) * 255 + 0.5) << shift;
      };
      row[x] = channel(1, 24) | channel(c.r, 16) | channel(c.g, 8) | channel(c.b, 0);
    }
  }
  cairo_surface_mark_dirty(m_pSurface.get());
}

CColor CCanvas::Pixel(int x, int y) const {
  const uint32_t argb = Row(y)[x];
  return CColor(argb & 0xFFFFFF, (argb >> 24) / 255.0);
}

void CCanvas::SetPixel(int x, int y, const CColor& c) {
  const auto byte = [](double v) { return static_cast<uint32_t>(std::clamp(v, 0.0, 1.0) * 255 + 0.5); };
  Row(y)[x] = 0xFF000000 | byte(c.r) << 16 | byte(c.g) << 8 | byte(c.b);
  cairo_surface_mark_dirty(m_pSurface.get());
}

CBytes CCanvas::ToBmp() const {
  // Rows in a bitmap file end on a multiple of four bytes: a width of 5 needs 15 and gets 16.
  const int rowBytes = (m_nWidth * 3 + 3) / 4 * 4;
  const uint32_t imageSize = static_cast<uint32_t>(rowBytes) * m_nHeight;
  CBytes file = {'B', 'M'};
  file.reserve(54 + imageSize);
  for (uint32_t value :
       {54 + imageSize, 0u, 54u, 40u, static_cast<uint32_t>(m_nWidth), static_cast<uint32_t>(m_nHeight)})
    AppendNumber(file, value, 4);
  AppendNumber(file, 1, 2);
  AppendNumber(file, 24, 2);
  for (uint32_t value : {0u, imageSize, 0u, 0u, 0u, 0u}) AppendNumber(file, value, 4);
  // With a positive height the lowest row comes first. The low byte of a colour is blue, so
  // AppendNumber yields blue, green, red, as the format wants.
  for (int y = m_nHeight - 1; y >= 0; --y) {
    const uint32_t* row = Row(y);
    for (int x = 0; x < m_nWidth; ++x) AppendNumber(file, OpaqueColor(row[x]), 3);
    file.resize(file.size() + rowBytes - m_nWidth * 3);
  }
  return file;
}

CBytes CCanvas::ToPng() const {
  CBytes file;
  const auto append = [](void* to, const unsigned char* data, unsigned length) {
    static_cast<CBytes*>(to)->insert(static_cast<CBytes*>(to)->end(), data, data + length);
    return CAIRO_STATUS_SUCCESS;
  };
  cairo_surface_write_to_png_stream(m_pSurface.get(), append, &file);
  return file;
}

std::unique_ptr<CCanvas> CCanvas::FromBmp(const CBytes& file) {
  if (file.size() < 54 || file[0] != 'B' || file[1] != 'M' || ReadNumber(file, 28, 2) != 24) return nullptr;
  const int width = static_cast<int>(ReadNumber(file, 18, 4)), height = static_cast<int>(ReadNumber(file, 22, 4));
  const size_t rowBytes = (static_cast<size_t>(width) * 3 + 3) / 4 * 4;
  // A negative width makes `rowBytes` huge, but the sign test comes first and ends the matter.
  // Negative heights, which mean rows from the top down, are refused too.
  if (width <= 0 || height <= 0 || file.size() < 54 + rowBytes * height) return nullptr;
  auto canvas = std::make_unique<CCanvas>(width, height);
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      // Turns the rows round again: of 3 rows, y = 0 is read from file row 2.
      const uint32_t color = ReadNumber(file, 54 + rowBytes * (height - 1 - y) + 3 * x, 3);
      canvas->Row(y)[x] = color == kKeyColor ? 0 : 0xFF000000 | color;
    }
  }
  cairo_surface_mark_dirty(canvas->m_pSurface.get());
  return canvas;
}

}  // namespace painting
