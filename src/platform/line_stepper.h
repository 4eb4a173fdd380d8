// Walks a straight line between two map points, one map unit at a time along its longer axis.
#pragma once

#include "platform/geometry.h"

// Directions run clockwise: 0 up, 1 up and right, 2 right, to 7 up and left.
class CLineStepper {
 public:
  static int GetDirection(CPoint from, CPoint to);

  int Init(CPoint start, CPoint end);  // returns the direction
  void Advance();
  CPoint GetPoint() const { return PointAt(m_nStep); }  // unset past the end
  bool IsAtEnd() const { return GetPoint() == m_ptEnd; }
  CPoint PeekNextPoint() const { return PointAt(m_nStep + 1); }
  bool StepTo(CPoint pt);  // false when the line ends before it

 private:
  int GetStepCount() const;
  CPoint PointAt(int nStep) const;

  CPoint m_ptStart = kUnsetPoint;
  CPoint m_ptEnd = kUnsetPoint;
  int m_nStep = 0;
};
