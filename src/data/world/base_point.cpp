/*
 * Holds what all map points share: casts to base or fleet, storing, and the choice of a point from
 * an array. The casts return null unless the kind given at construction fits. The link to another
 * point needs FixUpLink around Serialize.
 */
#include "data/world/base_point.h"

#include <limits>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "doc/links.h"
#include "platform/random.h"

// The static cast is sound only if a kind of kBase is given to nothing but a CBase.
CBase* CBasePoint::AsBase() { return IsBase() ? static_cast<CBase*>(this) : nullptr; }
const CBase* CBasePoint::AsBase() const { return const_cast<CBasePoint*>(this)->AsBase(); }
CForce* CBasePoint::AsForce() { return IsForce() ? static_cast<CForce*>(this) : nullptr; }
const CForce* CBasePoint::AsForce() const { return const_cast<CBasePoint*>(this)->AsForce(); }

void CBasePoint::FixUpLink(const CArchive& ar) { FixUpPoint(ar, m_pLink); }

void CBasePoint::Serialize(CArchive& ar) {
  CStoredForm form(ar, 2);
  form(m_strName, m_ptPos, m_nSide);
  // Files of the first form have no link, so it is reset instead of read.
  form.SinceOrReset(2, m_pLink);
  ar.LimitKind(m_nSide, kSideCount);
}

int CBasePointArray::FindNearest() const {
  int nBest = -1;
  int nBestDistance = std::numeric_limits<int>::max();
  if (!m_ptReference.IsSet()) return nBest;
  for (int i = 0; i < GetSize(); ++i) {
    const CPoint pt = GetAt(i)->m_ptPos;
    // Points without a position can't be the nearest.
    if (!pt.IsSet()) continue;
    const int nDistance = PointDistance(pt, m_ptReference);
    if (nDistance < nBestDistance) nBest = i, nBestDistance = nDistance;
  }
  return nBest;
}

CBasePoint* CBasePointArray::Take(int i) {
  CBasePoint* const p = GetAt(i);
  RemoveAt(i);
  return p;
}

CBasePoint* CBasePointArray::TakeBestScored(std::vector<int>& scores, const CBasePoint* pAvoid) {
  // In the second pass the point to avoid may be taken too.
  for (const CBasePoint* pExcluded : {pAvoid, static_cast<const CBasePoint*>(nullptr)}) {
    // Starting at -1 means that a point with a lower score is never taken.
    int nBest = -1;
    std::vector<int> aBest;
    for (int i = 0; i < GetSize(); ++i) {
      if (GetAt(i) == pExcluded || scores[i] < nBest) continue;
      // A higher score drops the ties so far: with 4, 7, 7 the draw is between indices 1 and 2.
      if (scores[i] > nBest) aBest.clear();
      nBest = scores[i];
      aBest.push_back(i);
    }
    if (aBest.empty()) continue;
    const int nTies = static_cast<int>(aBest.size());
    const int i = aBest[nTies > 1 ? DrawIndex(nTies) : 0];
    // Score and point must go together, or the later scores would belong to the wrong points.
    scores.erase(scores.begin() + i);
    return Take(i);
  }
  return nullptr;
}
