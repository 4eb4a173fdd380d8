/*
 * Collects horizontal and vertical edges and removes the stretches where a new one runs along an
 * old one, which leaves the outline of adjoining rectangles.
 */
#include "platform/outline.h"

#include <algorithm>

void CLineFrameArray::AddEdge(CPoint start, CPoint end) {
  if (end < start) std::swap(start, end);
  if (start == end) return;
  const bool bVertical = start.x == end.x;
  for (size_t i = 0; i < m_aSegments.size(); ++i) {
    const CSegment other = m_aSegments[i];
    const bool bSameLine = bVertical ? other.start.x == start.x && other.end.x == start.x
                                     : other.start.y == start.y && other.end.y == start.y;
    // Edges 0–10 and 4–14 on one line share 4–10; 0–4 and 10–14 remain. These are added anew
    // because they may overlap further segments. Edges that merely touch have no common part and
    // both stay.
    const CPoint from = std::max(start, other.start);
    const CPoint to = std::min(end, other.end);
    if (!bSameLine || to <= from) continue;
    // The common part goes; what sticks out of it at either end is an edge of its own.
    m_aSegments.erase(m_aSegments.begin() + i);
    AddEdge(std::min(start, other.start), from);
    AddEdge(to, std::max(end, other.end));
    return;
  }
  m_aSegments.push_back({start, end});
}

void CLineFrameArray::AddRect(const CRect& rect) {
  const CPoint topRight{rect.right, rect.top};
  const CPoint bottomLeft{rect.left, rect.bottom};
  AddEdge(rect.TopLeft(), topRight);
  AddEdge(rect.TopLeft(), bottomLeft);
  AddEdge(topRight, {rect.right, rect.bottom});
  AddEdge(bottomLeft, {rect.right, rect.bottom});
}
