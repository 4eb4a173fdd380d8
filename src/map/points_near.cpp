/*
 * Finds bases, markers and forces by their position, or forces by the point they are linked to,
 * with a walk over the document's whole array. Searches for forces run through SelectForces with a
 * condition, and a null m_pLink is what counts as being at sea. FindClickedEnemy builds on these
 * lists and picks the nearest candidate.
 */
#include "map/points_near.h"

#include <climits>
#include <cstdlib>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/marker.h"
#include "doc/kavrel_doc.h"
#include "frame/player_order.h"

namespace {

constexpr int kReach = 6;

// The reach is a square, not a circle: an offset of (6, 6) is near, one of (7, 0) is not.
bool IsNear(const CBasePoint& point, CPoint pt) {
  const CPoint d = point.m_ptPos - pt;
  return std::abs(d.x) <= kReach && std::abs(d.y) <= kReach;
}

bool IsOfSide(const CBasePoint& point, int nSide) { return nSide == CForceArray::kAnySide || point.m_nSide == nSide; }

template <class Condition>
CBasePointArray SelectForces(CKavrelDoc& doc, Condition condition) {
  CBasePointArray found;
  for (CForce* pForce : doc.GetForceArray())
    if (condition(*pForce)) found.Add(pForce);
  return found;
}

CBasePointArray FindAtSea(CKavrelDoc& doc, CPoint pt, int nSide, bool bFleet) {
  return SelectForces(doc, [&](const CForce& force) {
    return !force.m_pLink && force.m_bFleet == bFleet && IsOfSide(force, nSide) && IsNear(force, pt);
  });
}

}  // namespace

CBasePointArray FindBasesNear(CKavrelDoc& doc, CPoint pt) {
  CBasePointArray found;
  for (CBase* p : doc.GetBaseArray())
    if (IsNear(*p, pt)) found.Add(p);
  return found;
}

CBasePointArray FindMarkersNear(CKavrelDoc& doc, CPoint pt) {
  CBasePointArray found;
  for (CMarker* p : doc.GetMarkerArray())
    if (p->m_ptPos.IsSet() && IsNear(*p, pt)) found.Add(p);
  return found;
}

CBasePointArray FindFleetsNear(CKavrelDoc& doc, CPoint pt, int nSide) { return FindAtSea(doc, pt, nSide, true); }
CBasePointArray FindSquadronsNear(CKavrelDoc& doc, CPoint pt, int nSide) { return FindAtSea(doc, pt, nSide, false); }

// Doesn't look at the side, so a caller that wants enemies only has to filter the result.
CBasePointArray FindDetectedForcesNear(CKavrelDoc& doc, CPoint pt) {
  return SelectForces(doc, [&](const CForce& force) {
    return !force.m_pLink && force.m_bDetected && force.IsSurfaced() && IsNear(force, pt);
  });
}

// The link is compared by address; a fleet that merely has the same position doesn't count.
CBasePointArray GetFleetsAt(CKavrelDoc& doc, const CBasePoint& point) {
  return SelectForces(doc, [&](const CForce& force) { return force.m_pLink == &point && force.m_bFleet; });
}

CBasePointArray GetSquadronsAt(CKavrelDoc& doc, const CBasePoint& point) {
  return SelectForces(doc, [&](const CForce& force) { return force.m_pLink == &point && !force.m_bFleet; });
}

const CBasePoint* FindClickedEnemy(CKavrelDoc& doc, CPoint at) {
  const CBasePoint* pNearest = nullptr;
  int nNearest = INT_MAX;
  // The strict comparison keeps the earlier candidate on a tie, and bases are considered first:
  // with a base and an enemy both 3 away the base stays and the answer is null. Bases of any side
  // count.
  const auto consider = [&](const CBasePointArray& points, CPoint from) {
    for (const CBasePoint* p : points)
      if (const int n = PointDistance(p->m_ptPos, from); n < nNearest && (p->IsBase() || p->IsAllied())) {
        pNearest = p;
        nNearest = n;
      }
  };
  consider(FindBasesNear(doc, at), at);
  consider(FindDetectedForcesNear(doc, at), at);
  // Takes back the shift that DrawForces gives a covered enemy: a click at (107, 94) looks around
  // (100, 100).
  const CPoint behind = at - kCoveredEnemyShift;  // on the large map the mark is hardly beside the place
  if (GetOrderMap() == kMainMap && !FindFleetsNear(doc, behind, kSideJapan).IsEmpty())
    consider(FindDetectedForcesNear(doc, behind), behind);
  return pNearest && pNearest->IsForce() ? pNearest : nullptr;
}
