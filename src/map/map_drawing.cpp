/*
 * Converts places on the map to canvas pixels and draws simple shapes there, so that one layer
 * function serves both scales. Callers pass map units, or kilometres for circles; each method goes
 * through At(), which multiplies by the scale and subtracts the origin.
 */
#include "map/map_drawing.h"

#include "data/world/base_point.h"
#include "doc/kavrel_doc.h"

CMapDrawing::CMapDrawing(CKavrelDoc& doc, const CMapMarks& marks, CCanvas& canvas, CSize view, CPoint origin)
    : m_doc(doc),
      m_work(doc.Work()),
      m_marks(marks),
      m_map(marks.m_map),
      m_nScale(kMapScales[marks.m_map]),
      m_canvas(canvas),
      m_view(view),
      m_origin(origin) {}

// At scale 5 with origin {100, 50}, {40, 30, 60, 50} becomes {100, 100, 200, 200}.
CRect CMapDrawing::At(const CRect& rect) const {
  const CPoint from = At(rect.TopLeft()), to = At(CPoint{rect.right, rect.bottom});
  return {from.x, from.y, to.x, to.y};
}

bool CMapDrawing::IsInView(CPoint pt) const {
  // In canvas pixels, since At() comes first: 30 map units on the main map, but 6 on the large
  // one.
  constexpr int kReach = 30;
  return CRect{0, 0, m_view.cx, m_view.cy}.Inflated(kReach).Contains(At(pt));
}

void CMapDrawing::Line(CPoint from, CPoint to, CColor color, int nWidth) {
  m_canvas.Line(At(from), At(to), color, nWidth);
}

void CMapDrawing::Polyline(const std::vector<CPoint>& points, CColor color, int nWidth) {
  std::vector<CPoint> aOnCanvas;
  for (const CPoint pt : points) aOnCanvas.push_back(At(pt));
  m_canvas.Polyline(aOnCanvas, color, nWidth);
}

void CMapDrawing::Circle(CPoint center, int nKm, CColor color, int nWidth) {
  // The division drops fractions before scaling, so a radius below one map unit draws nothing on
  // either map.
  if (const int nRadius = nKm / kKmPerMapUnit; nRadius > 0) m_canvas.Circle(At(center), Of(nRadius), color, nWidth);
}

void CMapDrawing::Arrow(const CBasePoint* pPoint, EArrow arrow) {
  if (!pPoint) return;
  const CPoint place = pPoint->GetPosition();
  if (!place.IsSet()) return;
  // The shaft lies towards the middle of the view, where there is room for it.
  const CPoint tip = At(place);
  const bool bRight = tip.x > m_view.cx / 2, bLow = tip.y > m_view.cy / 2;
  constexpr int kBack = kPointArrowSize - 2;
  const CPoint to = bRight ? CPoint{tip.x - kBack, bLow ? tip.y - kBack : tip.y}
                    : bLow ? CPoint{tip.x, tip.y - kBack}
                           : CPoint{tip.x - 1, tip.y - 1};
  // The columns are 0 to 3 for upper left, upper right, lower left and lower right of the view.
  // The mask is taken from the same column, so it fits the direction.
  const auto cell = [column = bRight + 2 * bLow](int nRow) {
    return CRect::At(column * kPointArrowSize, nRow * kPointArrowSize, kPointArrowSize, kPointArrowSize);
  };
  m_canvas.DrawMasked(m_marks.m_arrows, cell(arrow), cell(kPointArrowMaskRow).TopLeft(), to);
}
