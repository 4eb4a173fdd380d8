/*
 * Rectangle arithmetic for the window layer: two methods return new rectangles, while the
 * functions below that take a CRect& move it in place and keep its size.
 */
#include "platform/geometry.h"

#include <algorithm>
#include <cmath>
#include <cstdint>

CRect CRect::Intersected(const CRect& other) const {
  CRect common{std::max(left, other.left), std::max(top, other.top), std::min(right, other.right),
               std::min(bottom, other.bottom)};
  return common.IsEmpty() ? CRect{} : common;
}

CRect CRect::United(const CRect& other) const {
  // An empty rectangle adds nothing; its position must not stretch the result.
  if (IsEmpty()) return other;
  if (other.IsEmpty()) return *this;
  return {std::min(left, other.left), std::min(top, other.top), std::max(right, other.right),
          std::max(bottom, other.bottom)};
}

CPoint RectCenter(const CRect& rect) { return {(rect.left + rect.right) / 2, (rect.top + rect.bottom) / 2}; }

void CenterRectOver(const CRect& reference, CRect& rect) {
  const CPoint by = RectCenter(reference) - RectCenter(rect);
  rect = rect.Moved(by.x, by.y);
}

void MoveRectTo(CRect& rect, CPoint topLeft) { rect = rect.Moved(topLeft.x - rect.left, topLeft.y - rect.top); }

// Left and top come last, so they win when the rectangle is too large: within 0 to 100, 150 to 270
// becomes -20 to 100, then 0 to 120.
void KeepRectInside(const CRect& bounds, CRect& rect) {
  if (rect.right > bounds.right) rect = rect.Moved(bounds.right - rect.right, 0);
  if (rect.bottom > bounds.bottom) rect = rect.Moved(0, bounds.bottom - rect.bottom);
  if (rect.top < bounds.top) rect = rect.Moved(0, bounds.top - rect.top);
  if (rect.left < bounds.left) rect = rect.Moved(bounds.left - rect.left, 0);
}
