// The border of a union of rectangles: edges that two of them share cancel each other.
#pragma once

#include <vector>

#include "platform/geometry.h"

class CLineFrameArray {
 public:
  struct CSegment {
    CPoint start;  // left or upper end
    CPoint end;
  };

  void AddEdge(CPoint start, CPoint end);  // horizontal or vertical
  void AddRect(const CRect& rect);
  const std::vector<CSegment>& GetSegments() const { return m_aSegments; }

 private:
  std::vector<CSegment> m_aSegments;
};
