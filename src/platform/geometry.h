// Points, sizes and rectangles of screens and of the map, and the integer arithmetic on them.
#pragma once

#include <cmath>
#include <compare>

// A point, window place or map position that has not been set.
inline constexpr int kUnset = -1000000;

struct CPoint {
  int x = 0;
  int y = 0;

  auto operator<=>(const CPoint&) const = default;
  CPoint operator+(CPoint other) const { return {x + other.x, y + other.y}; }
  CPoint operator-(CPoint other) const { return {x - other.x, y - other.y}; }
  bool IsSet() const { return x != kUnset; }
};

inline constexpr CPoint kUnsetPoint{kUnset, kUnset};

struct CSize {
  int cx = 0;
  int cy = 0;

  auto operator<=>(const CSize&) const = default;
};

// Left and top lie inside, right and bottom outside.
struct CRect {
  int left = 0;
  int top = 0;
  int right = 0;
  int bottom = 0;

  static constexpr CRect At(int x, int y, int width, int height) { return {x, y, x + width, y + height}; }

  auto operator<=>(const CRect&) const = default;
  constexpr int Width() const { return right - left; }
  constexpr int Height() const { return bottom - top; }
  constexpr CSize Size() const { return {Width(), Height()}; }
  constexpr CPoint TopLeft() const { return {left, top}; }
  constexpr bool IsEmpty() const { return right <= left || bottom <= top; }
  constexpr bool Contains(CPoint p) const { return p.x >= left && p.x < right && p.y >= top && p.y < bottom; }
  constexpr CRect Moved(int dx, int dy) const { return {left + dx, top + dy, right + dx, bottom + dy}; }
  constexpr CRect Inflated(int d) const { return {left - d, top - d, right + d, bottom + d}; }
  CRect Intersected(const CRect& other) const;
  CRect United(const CRect& other) const;
};

// How a text stands in its place.
enum EAlign { kLeft, kCenter, kRight };

CPoint RectCenter(const CRect& rect);
void CenterRectOver(const CRect& reference, CRect& rect);
void MoveRectTo(CRect& rect, CPoint topLeft);
// Pushes the rectangle inside the bounds; one that is too large ends at their top left corner.
void KeepRectInside(const CRect& bounds, CRect& rect);

// Straight distance, rounded. On the map one unit is 14 km.
inline int PointDistance(CPoint a, CPoint b) {
  const double dx = static_cast<double>(a.x) - b.x;
  const double dy = static_cast<double>(a.y) - b.y;
  return static_cast<int>(std::sqrt(dx * dx + dy * dy) + 0.5);
}
