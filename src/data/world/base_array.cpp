/*
 * Searches, orders and counts the bases of an array. The selecting and sorting operations that
 * return an array leave this one as it is and hand back pointers to the same bases, so a change
 * made through a result reaches the base itself. SortBySectorNumber is different: it reorders this
 * array in place. The const on ResetHops and ClearTurnFlags protects just the array, as both write
 * to the bases in it.
 */
#include "data/world/base_array.h"

#include <algorithm>

#include "data/world/base.h"
#include "platform/text.h"

// ---- searches

CBase* CBaseArray::FindNearest(CPoint point) const {
  // Of several bases at the same distance the first in the array wins; an empty array gives null.
  const auto it = std::min_element(begin(), end(), [&](const CBase* a, const CBase* b) {
    return PointDistance(a->m_ptPos, point) < PointDistance(b->m_ptPos, point);
  });
  return it == end() ? nullptr : *it;
}

CBaseArray CBaseArray::GetBasesNear(CPoint point) const {
  // The border belongs to the coast: a distance of exactly 3 still counts.
  return Selected(*this, [&](const CBase& base) { return PointDistance(base.m_ptPos, point) <= kOffCoast; });
}

CBaseArray CBaseArray::GetOwnBasesNear(CPoint point) const {
  return Selected(GetBasesNear(point), [](const CBase& base) { return base.IsOwn(); });
}

// ---- order

CBaseArray CBaseArray::SortByName() const {
  CBaseArray result = *this;
  result.StableSort([](const CBase& a, const CBase& b) {
    // When a name is missing, a goes first only if it has one itself. Two nameless bases therefore
    // compare as equal, which the sort needs for a consistent order.
    if (a.m_strSortName.empty() || b.m_strSortName.empty()) return !a.m_strSortName.empty();
    return CompareText(a.m_strSortName, b.m_strSortName) < 0;
  });
  return result;
}

CBaseArray CBaseArray::Reverse() const {
  CBaseArray result;
  for (int i = GetSize() - 1; i >= 0; --i) result.Add(GetAt(i));
  return result;
}

// ---- sectors

CBaseArray CBaseArray::GetSectorCentres() const {
  return Selected(*this, [](const CBase& base) { return base.m_bSectorCentre && base.m_nSector != -1; });
}

void CBaseArray::SortBySectorNumber() {
  // Sectors from 1000 up count as equal and keep their order at the end, while -1, no sector,
  // comes first.
  StableSort([](const CBase& a, const CBase& b) { return std::min(a.m_nSector, 1000) < std::min(b.m_nSector, 1000); });
}

// ---- every base

void CBaseArray::ResetHops() const {
  for (CBase* p : *this) p->ResetHops();
}

void CBaseArray::ClearTurnFlags() const {
  for (CBase* p : *this) {
    p->m_nPatrolRange = 0;
    p->m_bPatrol = p->m_bPortTraffic = false;
    // Unlike the other flags this one is set, not cleared.
    p->m_bReconnaissanceDue = true;
  }
}

// ---- the whole map

template <class Condition>
static int CountBases(const CBaseArray& bases, Condition condition) {
  return static_cast<int>(std::count_if(bases.begin(), bases.end(), [&](const CBase* p) { return condition(*p); }));
}

int CBaseArray::CountAlliedInPacific() const {
  return CountBases(*this, [](const CBase& base) {
    return base.IsAllied() && (base.m_nRegion == kRegionPacific1 || base.m_nRegion == kRegionPacific2 ||
                               base.m_nRegion == kRegionPhilippines || base.m_nRegion == kRegionNewGuinea);
  });
}

int CBaseArray::CountJapaneseBases() const {
  return CountBases(*this, [](const CBase& base) { return base.IsJapanese(); });
}

int CBaseArray::GetHomelandProductionPower() const {
  int nPower = 0;
  for (const CBase* p : *this)
    if (p->IsJapanese() && p->m_nRegion == kRegionJapan) nPower += p->m_nProductionPower;
  return nPower;
}
