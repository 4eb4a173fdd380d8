/*
 * Walks a fleet along its route, one map point per Step, while PeekNext looks ahead without moving
 * it. Step does not test the budget, so a caller that must respect it has to peek first. Budget
 * and counter are charged when a route point is passed; within a leg, the distance from m_ptLast
 * has to be added.
 */
#include "data/world/rute_move.h"

#include "data/forces/ship_class.h"

static_assert(CRuteMove::kCountedStep * kKmPerMapUnit == kKmPerStep);

void CRuteMove::Reset() { SetRute(CRute()); }

void CRuteMove::SetRute(const CRute& rute) {
  m_aPoints = rute.m_aPoints;
  m_pStart = rute.m_pStart;
  m_pEnd = rute.m_pEnd;
  m_nPoint = -1;
  m_bArrived = false;
}

void CRuteMove::SetMoveBudget(int nUnits) {
  m_nBudget = nUnits;
  m_nCounter = 0;
}

CRuteMove::CStepResult CRuteMove::Step() {
  if (GetPointCount() < 2) return {kUnsetPoint};
  if (m_nPoint < 0) {
    StartLeg(0);
    m_ptLast = GetPoint(0);
    return {m_ptLast};
  }
  m_Leg.Advance();
  // An unset point means that the leg is used up. The loop goes on until a leg yields a point or
  // the route ends.
  while (!m_Leg.GetPoint().IsSet()) {
    if (m_nPoint + 2 >= GetPointCount()) {
      m_nPoint = GetPointCount() - 1;
      return {kUnsetPoint};
    }
    StartLeg(m_nPoint + 1);
    const int nPassed = PointDistance(m_ptLast, GetPoint(m_nPoint));
    m_nBudget -= nPassed;
    m_nCounter += nPassed;
    m_ptLast = GetPoint(m_nPoint);
    m_Leg.Advance();
  }
  const CPoint pt = m_Leg.GetPoint();
  const bool bCounted = PointDistance(m_ptLast, pt) + m_nCounter >= kCountedStep;
  // The counter may go below zero within a leg: counted at 29 units, it becomes -29. If that leg
  // is 40 long, 11 are carried over and the next count comes 18 units into the following leg.
  if (bCounted) m_nCounter -= kCountedStep;
  return {pt, bCounted};
}

void CRuteMove::StartLeg(int i) {
  m_nPoint = i;
  m_Leg.Init(GetPoint(i), GetPoint(i + 1));
}

CPoint CRuteMove::PeekNext() {
  if (m_aPoints.empty()) return kUnsetPoint;
  if (GetPointCount() == 1) {  // no step leads anywhere
    m_bArrived = true;
    return kUnsetPoint;
  }
  if (m_nPoint < 0) return GetPoint(0);
  CPoint pt = m_Leg.PeekNextPoint();
  CPoint ptFrom = m_ptLast;
  int nWay = 0;  // from the route point last passed to the start of the leg that the next point lies on
  for (int i = m_nPoint + 1; !pt.IsSet(); ++i) {
    if (i + 1 >= GetPointCount()) {
      // A spent budget returns an unset point too; this flag tells the two apart.
      m_bArrived = true;
      return kUnsetPoint;
    }
    nWay += PointDistance(ptFrom, GetPoint(i));
    ptFrom = GetPoint(i);
    CLineStepper next;
    next.Init(ptFrom, GetPoint(i + 1));
    pt = next.PeekNextPoint();
  }
  return nWay + PointDistance(ptFrom, pt) <= m_nBudget ? pt : kUnsetPoint;
}

void CRuteMove::SeekTo(CPoint pt) {
  m_bArrived = false;
  if (m_nPoint < 0) return;  // still in port
  // Legs before the current one are not searched, and m_ptLast stays as it was.
  for (int i = m_nPoint; i + 1 < GetPointCount(); ++i) {
    StartLeg(i);
    if (m_Leg.StepTo(pt)) return;
  }
}

bool CRuteMove::HasMoved() const {
  const CPoint pt = m_Leg.GetPoint();
  return pt.IsSet() && PointDistance(m_ptLast, pt) + m_nCounter > 0;
}

// Appends to the given route, so it must be empty to hold just the rest of the way.
void CRuteMove::GetRemainingRute(CRute& rute, CPoint pt) {
  SeekTo(pt);
  rute.AddPoint(pt);
  for (int i = m_nPoint + 1; i < GetPointCount(); ++i) rute.AddPoint(GetPoint(i));
}

int CRuteMove::GetRemainingKm(CPoint pt) {
  if (m_nPoint < 0) return 0;
  CRute remaining;
  GetRemainingRute(remaining, pt);
  return remaining.GetLengthKm();
}

void CRuteMove::Serialize(CArchive& ar) {
  CRute::Serialize(ar);
  CStoredForm form(ar, 1, CStoredForm::kIgnored);
  form(m_nPoint);
  // The points come first in the record, since the index is checked against their number.
  ar.LimitKind(m_nPoint, GetPointCount(), -1);
}
