/*
 * Walks the graph of bases along railway sections and roads. One search starts from Tokyo and
 * tells which bases are linked to it; another counts sections from a given base into m_nHops, from
 * which FindRailWay reads its way back. The neighbour marks use the same m_nHops, so each of these
 * calls spoils the result of the one before, except MarkFriendlyNeighbours, which adds to it.
 */
#include "doc/railways.h"

#include <algorithm>

#include "data/world/base.h"
#include "data/world/train.h"
#include "doc/kavrel_doc.h"

// Just the far end has to be Japanese; the near end isn't tested, so a search may start from any
// base.
static bool IsOnRailway(CKavrelDoc& doc, const CBase& from, const CBase& to) {
  return to.IsOwn() && doc.GetTrainArray().FindSection(&from, &to) >= 0;
}

// Over sections between neighbours; a section to any other base doesn't count.
static std::vector<CBase*> FollowRailwaysFromTokyo(CKavrelDoc& doc) {
  // The list is both the result and the queue: it grows while it is walked, hence the index
  // instead of iterators. Tokyo itself is in it, and without Tokyo it stays empty. Ownership isn't
  // asked here.
  std::vector<CBase*> aReached;
  if (CBase* pTokyo = doc.GetBaseArray().FindByName("東京")) aReached.push_back(pTokyo);
  for (size_t i = 0; i < aReached.size(); ++i)
    for (const CTrain* p : doc.GetTrainArray()) {
      const CBase* const pFrom = aReached[i];
      if (!p->HasEnd(pFrom)) continue;
      CBase* const pNext = p->m_pEndA == pFrom ? p->m_pEndB : p->m_pEndA;
      if (pNext && pFrom->IndexOfNeighbour(pNext) >= 0 && std::ranges::find(aReached, pNext) == aReached.end())
        aReached.push_back(pNext);
    }
  return aReached;
}

bool IsRailLinkedToTokyo(CKavrelDoc& doc, const CBase& base) {
  const std::vector<CBase*> aReached = FollowRailwaysFromTokyo(doc);
  return std::ranges::find(aReached, &base) != aReached.end();
}

std::vector<CBase*> GetBasesRailLinkedToTokyo(CKavrelDoc& doc) {
  const std::vector<CBase*> aReached = FollowRailwaysFromTokyo(doc);
  std::vector<CBase*> aLinked;
  // Filters the array of bases instead of returning aReached, whose order is that of the search.
  for (CBase* p : doc.GetBaseArray())
    if (std::ranges::find(aReached, p) != aReached.end()) aLinked.push_back(p);
  return aLinked;
}

void MarkRailLinksToTokyo(CKavrelDoc& doc) {
  for (CBase* p : doc.GetBaseArray()) p->m_bRailLinked = false;
  for (CBase* p : FollowRailwaysFromTokyo(doc)) p->m_bRailLinked = true;
}

// Breadth first, so that each base is reached once and by its shortest way.
void ComputeRailHops(CKavrelDoc& doc, CBase& start) {
  doc.GetBaseArray().ResetHops();
  start.m_nHops = 0;
  std::vector<CBase*> aReached{&start};
  for (size_t i = 0; i < aReached.size(); ++i) {
    const CBase* pFrom = aReached[i];
    for (CBase* pNext : pFrom->m_pAdjacentBase) {
      // A base that has its hops was reached by a way at least as short, so it is left alone; this
      // also ends the search on loops.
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
    // Goes back from the end, each time to a base one hop nearer: from 3 hops to 2, 1 and 0. The
    // tests are those of ComputeRailHops in the same direction, so the base that gave the mark is
    // there to be found. Keep the two alike, as the result is dereferenced unchecked. Among equal
    // ways the first in the array wins.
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
  // Comes after the reset and the loop, so that the base itself ends with 0.
  base.m_nHops = 0;
}

void MarkFriendlyNeighbours(CBase& base) {
  for (size_t i = 0; i < base.m_pAdjacentBase.size(); ++i)
    if (CBase* p = base.m_pAdjacentBase[i]; p && base.m_nRoadClass[i] != kImpassableRoad && p->IsOwn()) p->m_nHops = 1;
}
