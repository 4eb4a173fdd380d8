// A picture in the making: cairo drawing with the calls that the painters use, and 24-bit bitmap files as the game
// reads them. What nothing was drawn on becomes pure green, the game's transparent colour, with a hard edge.
#pragma once

#include <cairo.h>

#include <functional>
#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "painter/noise.h"
#include "platform/files.h"
#include "platform/geometry.h"

// The game has a canvas and a colour of its own.
namespace painting {

struct CColor {
  double r = 0, g = 0, b = 0, a = 1;

  constexpr CColor() = default;
  constexpr CColor(double red, double green, double blue, double alpha = 1) : r(red), g(green), b(blue), a(alpha) {}
  constexpr explicit CColor(unsigned rgb, double alpha = 1)
      : r((rgb >> 16 & 255) / 255.0), g((rgb >> 8 & 255) / 255.0), b((rgb & 255) / 255.0), a(alpha) {}
  constexpr CColor Alpha(double alpha) const { return {r, g, b, alpha}; }
  constexpr CColor operator*(double k) const { return {r * k, g * k, b * k, a}; }
  constexpr CColor operator+(const CColor& o) const { return {r + o.r, g + o.g, b + o.b, a}; }
};
constexpr CColor Mix(const CColor& from, const CColor& to, double t) {
  return {from.r + (to.r - from.r) * t, from.g + (to.g - from.g) * t, from.b + (to.b - from.b) * t,
          from.a + (to.a - from.a) * t};
}

enum class EFont { kGothic, kMincho };

struct CPoint2 {
  double x = 0, y = 0;
};

// A colour at a share of the way, 0 to 1.
struct CShadeStop {
  double at;
  CColor color;
};

class CCanvas {
 public:
  CCanvas(int width, int height);
  CCanvas(cairo_surface_t* page, int width, int height);  // of a printed document; only to draw on

  int Width() const { return m_nWidth; }
  int Height() const { return m_nHeight; }
  CRect Bounds() const { return {0, 0, m_nWidth, m_nHeight}; }
  cairo_t* Cairo() const { return m_pCairo.get(); }

  // ---- shapes
  void Fill(const CRect& rect, const CColor& color);
  void FillDown(const CRect& rect, const CColor& top, const CColor& bottom);
  void Frame(const CRect& rect, const CColor& color);  // one pixel wide, inside the rectangle
  void Line(CPoint2 from, CPoint2 to, const CColor& color, double width = 1);
  void Lines(const std::vector<CPoint2>& points, const CColor& color, double width = 1);
  void Polygon(const std::vector<CPoint2>& points, const CColor& color);
  void Disc(CPoint2 center, double radius, const CColor& color);
  void Ring(CPoint2 center, double radius, const CColor& color, double width = 1);
  void Ellipse(CPoint2 center, double rx, double ry, const CColor& color);
  void Round(const CRect& rect, double radius, const CColor& color);
  // Fills the path that was drawn with Cairo(), shaded from one point to another, and draws its outline.
  void FillPath(CPoint2 from, CPoint2 to, std::initializer_list<CShadeStop> shade, const CColor& outline, double width);
  void Glow(CPoint2 center, double radius, const CColor& color);  // fades out towards its edge

  // ---- text, one line, centred in the height of the rectangle
  void Text(const CRect& rect, std::string_view text, const CColor& color, double size = 14,
            EAlign align = EAlign::kLeft, EFont font = EFont::kGothic, bool bold = false);
  double TextWidth(std::string_view text, double size, EFont font = EFont::kGothic, bool bold = false) const;
  void TextPath(CPoint2 baseline, std::string_view text, double size, EFont font);  // adds the outline to the path

  // ---- parts
  void Clipped(const CRect& rect, const std::function<void()>& draw);
  // Draws with the origin at `at`, enlarged; a negative scale mirrors.
  void Placed(CPoint2 at, double scaleX, double scaleY, const std::function<void()>& draw);
  void Copy(const CCanvas& source, const CRect& from, CPoint to);
  CRect Covered() const;  // the part that something is drawn on
  void Stretch(const CCanvas& source, const CRect& target);
  // A sprite for the game's AND and OR copies: the picture on black and, at `mask`, its mask: white around it.
  void Masked(const CCanvas& sprite, CPoint picture, CPoint mask);
  // Each pixel by a function of its place.
  void Shade(const CRect& rect, const std::function<CColor(int x, int y)>& color);

  // A part that is copied out by itself, such as a face of a button. False: it doesn't lie in the picture, or on
  // another one. Those that look alike may share their place.
  bool Claim(const CRect& part, std::string_view look);

  // ---- pixels
  CColor Pixel(int x, int y) const;
  void SetPixel(int x, int y, const CColor& color);  // exactly this colour
  CBytes ToBmp() const;
  CBytes ToPng() const;
  static std::unique_ptr<CCanvas> FromBmp(const CBytes& file);  // null when the bytes are no 24-bit bitmap

 private:
  uint32_t* Row(int y) const;

  int m_nWidth, m_nHeight;
  std::vector<std::pair<CRect, std::string>> m_aClaimed;
  std::unique_ptr<cairo_surface_t, void (*)(cairo_surface_t*)> m_pSurface;
  std::unique_ptr<cairo_t, void (*)(cairo_t*)> m_pCairo;
};

}  // namespace painting

using namespace painting;
