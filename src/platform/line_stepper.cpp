/*
 * Computes each point straight from the start and the step number, so rounding errors don't add up
 * along the way.
 */
#include "platform/line_stepper.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

namespace {

// To the nearest; halves go up, also below 0.
int RoundHalfUp(double value) { return static_cast<int>(value < 0 ? value - 0.499999999999 : value + 0.5); }

int AlongMinorAxis(int nStart, int nMinor, int nMajor, int nStep) {
  // From (0,0) to (4,2), step 1 gives 2 * 1 / 4 = 0.5, rounded to 1.
  return nStart + RoundHalfUp(static_cast<double>(nMinor) * nStep / std::abs(nMajor));
}

}  // namespace

// Each direction covers 45 degrees. For (10,4), 40 is below 41, so it is 2; for (10,5), 50 lies
// between 41 and 241, so it is 3. Equal points give 4.
int CLineStepper::GetDirection(CPoint from, CPoint to) {
  const CPoint d = to - from;
  const int nX = 10 * std::abs(d.x);
  const int nY = 10 * std::abs(d.y);
  if (nY < RoundHalfUp(nX * std::tan(0.3926990816875))) return d.x < 0 ? 6 : 2;
  if (nY >= RoundHalfUp(nX * std::tan(1.1780972450625))) return d.y < 0 ? 0 : 4;
  if (d.x < 0) return d.y < 0 ? 7 : 5;
  return d.y < 0 ? 1 : 3;
}

int CLineStepper::Init(CPoint start, CPoint end) {
  m_ptStart = start;
  m_ptEnd = end;
  m_nStep = 0;
  return GetDirection(start, end);
}

void CLineStepper::Advance() {
  // Stops one step past the end, where GetPoint is unset.
  if (m_nStep <= GetStepCount()) ++m_nStep;
}

bool CLineStepper::StepTo(CPoint pt) {
  while (GetPoint().IsSet()) {
    if (GetPoint() == pt) return true;
    Advance();
  }
  return false;
}

int CLineStepper::GetStepCount() const {
  const CPoint d = m_ptEnd - m_ptStart;
  return std::max(std::abs(d.x), std::abs(d.y));
}

CPoint CLineStepper::PointAt(int nStep) const {
  const int nCount = GetStepCount();
  if (nStep > nCount) return kUnsetPoint;
  // Also catches a line of length 0 before it could divide by 0.
  if (nStep == nCount) return m_ptEnd;
  const CPoint d = m_ptEnd - m_ptStart;
  if (std::abs(d.y) < std::abs(d.x))
    return {m_ptStart.x + (d.x < 0 ? -nStep : nStep), AlongMinorAxis(m_ptStart.y, d.y, d.x, nStep)};
  return {AlongMinorAxis(m_ptStart.x, d.x, d.y, nStep), m_ptStart.y + (d.y < 0 ? -nStep : nStep)};
}
