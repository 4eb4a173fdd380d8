// A few rectangles that are to be painted again.
#pragma once

#include <vector>

#include "platform/geometry.h"

class CRegion {
 public:
  void Add(CRect rect);
  void Clear() { m_aRects.clear(); }
  bool IsEmpty() const { return m_aRects.empty(); }
  std::vector<CRect> Take() { return std::move(m_aRects); }

 private:
  std::vector<CRect> m_aRects;
};
