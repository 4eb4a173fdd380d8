// A fleet on its way along a sea route.
#pragma once

#include "data/world/rute.h"
#include "platform/line_stepper.h"

class CRuteMove : public CRute {
 public:
  static constexpr int kCountedStep = 29;  // map units between two steps that count

  void Reset();
  void SetRute(const CRute& rute);
  void SetMoveBudget(int nUnits);
  void SetLastPoint(CPoint pt) { m_ptLast = pt; }
  void SetPointIndex(int i) { m_nPoint = i; }
  int GetPointIndex() const { return m_nPoint; }

  // The next map point of the way; bCounted after every 29 units. At the end of the route the point is unset.
  struct CStepResult {
    CPoint pt;
    bool bCounted = false;
  };
  CStepResult Step();

  // Where the next step leads; unset when the budget is spent or the route ends.
  CPoint PeekNext();

  void SeekTo(CPoint pt);  // finds the leg that the point lies on
  bool HasMoved() const;
  void GetRemainingRute(CRute& rute, CPoint pt);
  int GetRemainingKm(CPoint pt);

  void Serialize(CArchive& ar);

  int m_nPoint = -1;  // the route point last passed; -1 before the start
  CLineStepper m_Leg;
  int m_nBudget = 0;  // map units left this turn
  CPoint m_ptLast;    // the position of the route point last passed
  int m_nCounter = 0;
  bool m_bArrived = false;  // a look-ahead found the end

 private:
  void StartLeg(int i);
};
