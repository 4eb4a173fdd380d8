#include "platform/region.h"

#include <cstddef>
#include <cstdint>

namespace {
constexpr size_t kMostRects = 12;

int64_t Area(const CRect& rect) { return static_cast<int64_t>(rect.Width()) * rect.Height(); }
}  // namespace

void CRegion::Add(CRect rect) {
  if (rect.IsEmpty()) return;
  // Two rectangles become one when that costs little: then nothing, or only a strip, is painted for nothing.
  for (size_t i = 0; i < m_aRects.size();) {
    const CRect both = m_aRects[i].United(rect);
    if (Area(both) <= Area(m_aRects[i]) + Area(rect) || m_aRects.size() >= kMostRects) {
      rect = both;
      m_aRects.erase(m_aRects.begin() + static_cast<int>(i));
      i = 0;
    } else {
      ++i;
    }
  }
  m_aRects.push_back(rect);
}
