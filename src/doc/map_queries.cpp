/*
 * Answers questions about the map by searching the document's bases, forces, railways and land
 * mask. The rail and road functions leave their results in the bases themselves: ComputeRailHops,
 * FindRailWay and MarkAdjacentBases all start m_nHops anew, so the marks of one are lost when
 * another runs. m_bRailLinked is separate and is changed here by MarkRailLinksToTokyo alone. The
 * searches near a position share one reach and return arrays of pointers to the document's own
 * objects.
 */
#include "doc/map_queries.h"

#include <algorithm>
#include <cstdlib>

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/marker.h"
#include "data/world/off_map_places.h"
#include "data/world/train.h"
#include "doc/kavrel_doc.h"
#include "doc/map_data.h"
#include "platform/line_stepper.h"
#include "platform/text.h"

namespace {

constexpr int kReach = 6;

// A square, not a circle: a point 6 away on both axes is near, one 7 away on a single axis is not.
bool IsNear(const CBasePoint& point, CPoint pt) {
  const CPoint d = point.m_ptPos - pt;
  return std::abs(d.x) <= kReach && std::abs(d.y) <= kReach;
}

bool IsOfSide(const CBasePoint& point, int nSide) { return nSide == kAnySide || point.m_nSide == nSide; }

template <class Condition>
CBasePointArray SelectForces(CKavrelDoc& doc, Condition condition) {
  CBasePointArray found;
  for (CForce* pForce : doc.GetForceArray())
    if (condition(*pForce)) found.Add(pForce);
  return found;
}

CBasePointArray FindAtSea(CKavrelDoc& doc, CPoint pt, int nSide, bool bFleet) {
  return SelectForces(doc, [&](const CForce& force) {
    // A force without a link is at sea; one with a link is at a base or another point.
    return !force.m_pLink && force.m_bFleet == bFleet && IsOfSide(force, nSide) && IsNear(force, pt);
  });
}

bool IsOnRailway(CKavrelDoc& doc, const CBase& from, const CBase& to) {
  // Only the far end must be Japan's own, so a search may start at any base but does not pass
  // through a foreign one.
  return to.IsOwn() && doc.GetTrainArray().FindSection(&from, &to) >= 0;
}

}  // namespace

int GetPointDistance(const CBasePoint& a, const CBasePoint& b) {
  return PointDistance(a.GetPosition(), b.GetPosition());
}

bool IsLand(CKavrelDoc& doc, CPoint at) {
  const CRect map{0, 0, kMapSize.cx, kMapSize.cy};
  // The edge test must come first, as it keeps the index within the mask. Rows follow one another:
  // (10, 2) is byte 10 + 1024 * 2 = 2058.
  return map.Contains(at) && LoadLandMask(doc)[at.x + kMapSize.cx * at.y] != 0;
}

CPoint FindLandOnLine(CKavrelDoc& doc, CPoint from, CPoint to) {
  CLineStepper line;
  line.Init(from, to);
  while (!line.IsAtEnd()) {
    // Advancing before the test leaves out the start, so a ship can put out from a port that lies
    // on land.
    line.Advance();
    if (IsLand(doc, line.GetPoint())) return line.GetPoint();
  }
  return kUnsetPoint;
}

bool IsLineFreeOfLand(CKavrelDoc& doc, CPoint from, CPoint to) { return !FindLandOnLine(doc, from, to).IsSet(); }

// ---- roads and railways

static CBase* FindTokyo(CKavrelDoc& doc) { return doc.GetBaseArray().FindByName("東京"); }

bool IsRailLinkedToTokyo(CKavrelDoc& doc, const CBase& base) {
  const CBase* pTokyo = FindTokyo(doc);
  return pTokyo && doc.GetTrainArray().IsConnected(pTokyo, &base);
}

std::vector<CBase*> GetBasesRailLinkedToTokyo(CKavrelDoc& doc) {
  std::vector<CBase*> aLinked;
  const CBase* pTokyo = FindTokyo(doc);
  if (!pTokyo) return aLinked;
  std::vector<const CBase*> aJoined = doc.GetTrainArray().GetBasesJoinedTo(pTokyo);
  // Sorted by address for the binary search only; the result follows the order of the base array.
  std::sort(aJoined.begin(), aJoined.end());
  for (CBase* p : doc.GetBaseArray())
    if (std::binary_search(aJoined.begin(), aJoined.end(), p)) aLinked.push_back(p);
  return aLinked;
}

void MarkRailLinksToTokyo(CKavrelDoc& doc) {
  for (CBase* p : doc.GetBaseArray()) p->m_bRailLinked = false;
  for (CBase* p : GetBasesRailLinkedToTokyo(doc)) p->m_bRailLinked = true;
}

// Breadth first, so that each base is reached once and by its shortest way.
void ComputeRailHops(CKavrelDoc& doc, CBase& start) {
  doc.GetBaseArray().ResetHops();
  start.m_nHops = 0;
  std::vector<CBase*> aReached{&start};
  // Counted by index because push_back can move the vector's contents. m_nHops also tells which
  // bases were reached: on a line A, B, C from A they get 0, 1 and 2.
  for (size_t i = 0; i < aReached.size(); ++i) {
    const CBase* pFrom = aReached[i];
    for (CBase* pNext : pFrom->m_pAdjacentBase) {
      if (!pNext || pNext->m_nHops != CBase::kUnreached || !IsOnRailway(doc, *pFrom, *pNext)) continue;
      pNext->m_nHops = pFrom->m_nHops + 1;
      aReached.push_back(pNext);
    }
  }
}

std::vector<CBase*> FindRailWay(CKavrelDoc& doc, CBase& start, CBase& end) {
  ComputeRailHops(doc, start);
  if (end.m_nHops == CBase::kUnreached) return {};
  std::vector<CBase*> aWay{&end};
  while (aWay.back() != &start) {
    const CBase& next = *aWay.back();
    // Walks back from the end, each time to a base one hop closer: 2, 1, 0. The search cannot
    // fail, since a count above 0 was set from just such a neighbour by the same railway test. Of
    // several equally short ways, the earlier base in the array wins.
    aWay.push_back(*std::ranges::find_if(doc.GetBaseArray(), [&](const CBase* p) {
      return p->m_nHops == next.m_nHops - 1 && p->IndexOfNeighbour(&next) >= 0 && IsOnRailway(doc, *p, next);
    }));
  }
  std::ranges::reverse(aWay);
  return aWay;
}

void MarkAdjacentBases(CKavrelDoc& doc, CBase& base) {
  doc.GetBaseArray().ResetHops();
  for (size_t i = 0; i < base.m_pAdjacentBase.size(); ++i)
    if (CBase* p = base.m_pAdjacentBase[i]; p && base.m_nRoadClass[i] != kImpassableRoad) p->m_nHops = 1;
  // Set last, so that the base itself keeps 0 whatever the loop has marked.
  base.m_nHops = 0;
}

void MarkFriendlyNeighbours(CBase& base) {
  // Earlier marks are kept, so the caller has to reset them when starting anew. Each base found
  // gets 1, however many roads away from the first base it lies.
  for (size_t i = 0; i < base.m_pAdjacentBase.size(); ++i)
    if (CBase* p = base.m_pAdjacentBase[i]; p && base.m_nRoadClass[i] != kImpassableRoad && p->IsOwn()) p->m_nHops = 1;
}

// ---- what lies near

CBasePointArray FindBasesNear(CKavrelDoc& doc, CPoint pt) {
  CBasePointArray found;
  for (CBase* p : doc.GetBaseArray())
    if (IsNear(*p, pt)) found.Add(p);
  return found;
}

CBasePointArray FindMarkersNear(CKavrelDoc& doc, CPoint pt) {
  CBasePointArray found;
  doc.GetMarkerArray().FindNear(pt, found);
  return found;
}

CBasePointArray FindFleetsNear(CKavrelDoc& doc, CPoint pt, int nSide) { return FindAtSea(doc, pt, nSide, true); }
CBasePointArray FindSquadronsNear(CKavrelDoc& doc, CPoint pt, int nSide) { return FindAtSea(doc, pt, nSide, false); }

CBasePointArray FindDetectedForcesNear(CKavrelDoc& doc, CPoint pt) {
  return SelectForces(doc, [&](const CForce& force) {
    return !force.m_pLink && force.m_bDetected && force.IsSurfaced() && IsNear(force, pt);
  });
}

CShipArray GetShipsInHarbour(CKavrelDoc& doc, const CBase& base) {
  if (!base.m_bOffMap) return doc.GetShipArray().GetShipsAtBaseNotInDock(base);
  const int nPort = doc.GetOffMapBaseIndex(&base);
  if (nPort != kUsSubmarineBase && nPort != kUsFleetBase) return {};
  // Both ports draw on the ships kept at kUsWestPort and divide them: submarines at one, all
  // others at the other. A destroyer gives false == false at the fleet base and is taken, but
  // false == true at the submarine base. Each ship must have a class here.
  return doc.GetShipArray().GetShipsAtBase(*doc.GetOffMapBase(kUsWestPort)).Select([nPort](const CShip& ship) {
    return (ship.m_pClass->GetShipCategory() == kCategorySubmarine) == (nPort == kUsSubmarineBase);
  });
}

CBasePointArray GetFleetsAt(CKavrelDoc& doc, const CBasePoint& point) {
  // Compared by address, so the point must be the document's own object and not a copy.
  return SelectForces(doc, [&](const CForce& force) { return force.m_pLink == &point && force.m_bFleet; });
}

CBasePointArray GetSquadronsAt(CKavrelDoc& doc, const CBasePoint& point) {
  return SelectForces(doc, [&](const CForce& force) { return force.m_pLink == &point && !force.m_bFleet; });
}

void CreateDefaultMarkers(CKavrelDoc& doc) {
  if (doc.GetMarkerCount() > 0) return;
  for (int i = 1; i <= 3; ++i) doc.AddMarker().m_strName = Format("MARKER%d", i);
}
