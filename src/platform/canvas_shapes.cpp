// Lines, ellipses and sectors with smooth edges.
#include <algorithm>
#include <cmath>
#include <numbers>

#include "platform/canvas.h"
#include "platform/picture.h"

void CCanvas::Blend(int x, int y, CColor color, double dCoverage) {
  // The clip is tested for each pixel here, so the shapes may pass positions outside it.
  if (dCoverage <= 0 || !m_clip.Contains({x, y})) return;
  uint32_t& pixel = m_pPicture->GetRow(y + m_origin.y)[x + m_origin.x];
  const CColor ground(pixel);
  const double d = std::min(dCoverage, 1.0);
  // Adding 0.5 rounds to the nearest value, since the cast cuts off the fraction.
  const auto mix = [d](int from, int to) { return static_cast<int>(from + (to - from) * d + 0.5); };
  pixel =
      CColor(mix(ground.Red(), color.Red()), mix(ground.Green(), color.Green()), mix(ground.Blue(), color.Blue())).rgb;
}

void CCanvas::Line(CPoint from, CPoint to, CColor color, int nWidth) {
  const double dx = static_cast<double>(to.x) - from.x;
  const double dy = static_cast<double>(to.y) - from.y;
  const double dLength = std::hypot(dx, dy);
  if (dLength == 0) return;
  // Walks along the longer axis and covers the pixels across it.
  const bool bSteep = std::abs(dy) > std::abs(dx);
  // Not 0, because the length isn't 0 and this is the longer of the two.
  const double dMajor = bSteep ? dy : dx;
  const double dSlope = (bSteep ? dx : dy) / dMajor;
  // Turns a distance along a row or column into one at right angles to the line: 1 for a level
  // line, about 0.71 for a diagonal. Without it slanted lines would come out thinner than level
  // ones.
  const double dAcross = std::abs(dMajor) / dLength;
  const int nStart = bSteep ? from.y : from.x;
  const int nEnd = bSteep ? to.y : to.x;
  // An even width has its middle between two pixels: width 2 at y = 10 is centred on 9.5 and fills
  // rows 9 and 10.
  const double dMiddle = (bSteep ? from.x : from.y) - (nWidth % 2 == 0 ? 0.5 : 0.0);
  // The end is left out in either direction: from 4 to 10 covers 4 to 9, from 10 to 4 covers 10
  // down to 5. Cutting to the clip here spares the steps of a long line outside it.
  const int nFirst = std::max(nStart < nEnd ? nStart : nEnd + 1, bSteep ? m_clip.top : m_clip.left);
  const int nLast = std::min(nStart < nEnd ? nEnd - 1 : nStart, (bSteep ? m_clip.bottom : m_clip.right) - 1);
  // Where the coverage below falls to 0.
  const double dReach = (nWidth / 2.0 + 0.5) / dAcross;
  for (int i = nFirst; i <= nLast; ++i) {
    const double dCenter = dMiddle + (i - nStart) * dSlope;
    for (int j = static_cast<int>(std::floor(dCenter - dReach)); j <= dCenter + dReach; ++j) {
      const double dCoverage = nWidth / 2.0 + 0.5 - std::abs(j - dCenter) * dAcross;
      bSteep ? Blend(j, i, color, dCoverage) : Blend(i, j, color, dCoverage);
    }
  }
}

void CCanvas::Polyline(const std::vector<CPoint>& points, CColor color, int nWidth) {
  for (size_t i = 1; i < points.size(); ++i) {
    Line(points[i - 1], points[i], color, nWidth);
    const int n = nWidth / 2;
    // Fills the gap that two thick segments leave at a bend; the two ends of the whole line get no
    // disc. Width 3 gives a box from x - 1 to x + 2, thus 3 pixels.
    if (n > 0 && i + 1 < points.size())
      FillEllipse({points[i].x - n, points[i].y - n, points[i].x + nWidth - n, points[i].y + nWidth - n}, color);
  }
}

namespace {

struct CEllipse {
  // The edge runs through the centres of the outermost pixels: a box from 0 to 10 has its centre
  // at 4.5 and a radius of 4.5. Both sides must be at least 2, or Distance divides by 0; the
  // callers fill smaller boxes instead.
  explicit CEllipse(const CRect& box)
      : x((box.left + box.right - 1) / 2.0),
        y((box.top + box.bottom - 1) / 2.0),
        rx((box.Width() - 1) / 2.0),
        ry((box.Height() - 1) / 2.0) {}

  // Pixels from the edge, below 0 inside; exact for circles.
  double Distance(int atX, int atY) const {
    const double dx = (atX - x) / rx;
    const double dy = (atY - y) / ry;
    const double dAcross = std::hypot(dx / rx, dy / ry);
    const double d = std::hypot(dx, dy);
    // The relative distance divided by its slope at that point. On a circle of radius 10, a pixel
    // 12 from the centre gives 1.2 * 0.2 / 0.12 = 2. At the very centre the slope is 0, so the
    // smaller radius is used.
    return dAcross > 0 ? d * (d - 1) / dAcross : -std::min(rx, ry);
  }
  // Half the width of the row, when the ellipse is that much larger; below 0 when it doesn't reach the row.
  double HalfWidth(int atY, double dLarger) const {
    const double dy = (atY - y) / (ry + dLarger);
    return rx + dLarger <= 0 || ry + dLarger <= 0 || std::abs(dy) >= 1 ? -1 : (rx + dLarger) * std::sqrt(1 - dy * dy);
  }

  double x, y, rx, ry;
};

}  // namespace

void CCanvas::Ellipse(const CRect& box, CColor color, int nWidth) {
  if (box.Width() < 2 || box.Height() < 2) return Fill(box, color);
  const CEllipse ellipse(box);
  const double dHalf = nWidth / 2.0 + 0.5;
  const int nBottom = std::min(box.bottom + nWidth, m_clip.bottom);
  for (int y = std::max(box.top - nWidth, m_clip.top); y < nBottom; ++y) {
    // Only the ring between these two widths is examined, not the inside. The extra pixel each way
    // allows for rounding and for Distance being an estimate.
    const double dOuter = ellipse.HalfWidth(y, dHalf + 1);
    const double dInner = ellipse.HalfWidth(y, -dHalf - 1);
    if (dOuter < 0) continue;
    const auto cover = [&](double dFrom, double dTo) {
      const int nTo = static_cast<int>(std::min<double>(dTo, m_clip.right - 1));
      for (int x = static_cast<int>(std::max<double>(dFrom, m_clip.left)); x <= nTo; ++x)
        Blend(x, y, color, dHalf - std::abs(ellipse.Distance(x, y)));
    };
    // Near the top and bottom the ring closes and the row is one run. From 1 on, the two runs
    // start and end at least 2 apart, so no pixel is blended twice.
    if (dInner < 1) {
      cover(ellipse.x - dOuter, ellipse.x + dOuter);
    } else {
      cover(ellipse.x - dOuter, ellipse.x - dInner);
      cover(ellipse.x + dInner, ellipse.x + dOuter);
    }
  }
}

void CCanvas::Circle(CPoint center, int nRadius, CColor color, int nWidth) {
  // The right and bottom edges are exclusive, hence the 1: radius 5 gives 11 pixels with the
  // centre on a whole one.
  Ellipse({center.x - nRadius, center.y - nRadius, center.x + nRadius + 1, center.y + nRadius + 1}, color, nWidth);
}

void CCanvas::FillEllipse(const CRect& box, CColor color) { FillPie(box, 0, 360, color); }

void CCanvas::FillPie(const CRect& box, double dStart, double dSweep, CColor color) {
  if (box.Width() < 2 || box.Height() < 2) return Fill(box, color);
  const CEllipse ellipse(box);
  // Each end of the sector is a ray from the centre; how far a pixel lies clockwise of it.
  const auto clockwiseOf = [&](double dDegrees, int x, int y) {
    const double d = dDegrees * std::numbers::pi / 180;
    // The ray at 0 degrees points up and y grows downwards, so pixels to its right are positive;
    // at 90 degrees it's those below.
    return (x - ellipse.x) * std::cos(d) + (y - ellipse.y) * std::sin(d);
  };
  const CRect area = box.Intersected(m_clip);
  for (int y = area.top; y < area.bottom; ++y) {
    for (int x = area.left; x < area.right; ++x) {
      // Pixels on the edge are covered fully, and coverage falls to 0 one pixel further out.
      double dInside = 0.5 - ellipse.Distance(x, y) + 0.5;
      if (dInside > 0 && dSweep < 360) {
        const double dAfterStart = clockwiseOf(dStart, x, y) + 0.5;
        const double dBeforeEnd = 0.5 - clockwiseOf(dStart + dSweep, x, y);
        // Up to half a turn a pixel must lie between both rays, hence the smaller value; beyond
        // that one of them is enough. From 0, a sweep of 90 leaves the upper right quarter, and
        // 270 everything but the upper left.
        dInside =
            std::min(dInside, dSweep <= 180 ? std::min(dAfterStart, dBeforeEnd) : std::max(dAfterStart, dBeforeEnd));
      }
      Blend(x, y, color, dInside);
    }
  }
}
