#include "data/world/base_array.h"

#include <algorithm>
#include <tuple>

#include "data/world/base.h"
#include "platform/text.h"

// ---- searches

CBase* CBaseArray::FindNearest(CPoint point) const {
  const auto it = std::min_element(begin(), end(), [&](const CBase* a, const CBase* b) {
    return PointDistance(a->m_ptPos, point) < PointDistance(b->m_ptPos, point);
  });
  return it == end() ? nullptr : *it;
}

CBaseArray CBaseArray::GetBasesNear(CPoint point) const {
  return Selected(*this, [&](const CBase& base) { return PointDistance(base.m_ptPos, point) <= kOffCoast; });
}

CBaseArray CBaseArray::GetOwnBasesNear(CPoint point) const {
  return Selected(GetBasesNear(point), [](const CBase& base) { return base.IsOwn(); });
}

bool CBaseArray::HasOwnPortOutsidePoint(CPoint point) const {
  return std::any_of(begin(), end(), [&](const CBase* p) { return p->IsJapanese() && p->m_ptPortOutside == point; });
}

CBaseArray CBaseArray::GetAlliedBases() const {
  return Selected(*this, [](const CBase& base) { return base.IsAllied(); });
}

// ---- order

CBaseArray CBaseArray::SortByName() const {
  CBaseArray result = *this;
  result.StableSort([](const CBase& a, const CBase& b) {
    if (a.m_strSortName.empty() || b.m_strSortName.empty()) return !a.m_strSortName.empty();
    return CompareText(a.m_strSortName, b.m_strSortName) < 0;
  });
  return result;
}

// A kind of -1 is none and comes last.
static unsigned KindOrder(int nKind) { return static_cast<unsigned>(nKind); }

CBaseArray CBaseArray::SortByResource() const {
  return SortedBy(*this,
                  [](const CBase& base) { return std::tuple(KindOrder(base.m_nResourceKind), -base.m_nMiningAmount); });
}

CBaseArray CBaseArray::SortByFactory() const {
  return SortedBy(
      *this, [](const CBase& base) { return std::tuple(KindOrder(base.m_nFactoryKind), -base.m_nProductionPower); });
}

CBaseArray CBaseArray::SortByRegion() const {
  return SortedBy(*this, [](const CBase& base) { return base.m_nRegion; });
}

CBaseArray CBaseArray::SortByPublicOrder() const {
  return SortedBy(*this, [](const CBase& base) { return -base.m_nPublicOrder; });
}

CBaseArray CBaseArray::SortByCivilLevel() const {
  return SortedBy(*this, [](const CBase& base) { return -base.m_nCivilLevel; });
}

CBaseArray CBaseArray::SortByEntrenchment() const {
  return SortedBy(*this, [](const CBase& base) { return -base.m_nEntrenchment; });
}

CBaseArray CBaseArray::SortByPortSize() const {
  return SortedBy(*this, [](const CBase& base) { return -base.m_nPortSize; });
}

CBaseArray CBaseArray::SortBySide() const {
  return SortedBy(*this, [](const CBase& base) { return base.m_nSide; });
}

CBaseArray CBaseArray::Reverse() const {
  CBaseArray result;
  for (int i = GetSize() - 1; i >= 0; --i) result.Add(GetAt(i));
  return result;
}

CBaseArray CBaseArray::OrderByValues(const std::vector<int>& values) const {
  std::vector<int> order;
  for (int i = 0; i < GetSize(); ++i)
    if (values[i] != -1) order.push_back(i);
  std::stable_sort(order.begin(), order.end(), [&](int a, int b) { return values[a] > values[b]; });
  CBaseArray result;
  for (const int i : order) result.Add(GetAt(i));
  return result;
}

// ---- sectors

CBaseArray CBaseArray::GetSectorCentres() const {
  return Selected(*this, [](const CBase& base) { return base.m_bSectorCentre && base.m_nSector != -1; });
}

void CBaseArray::SortBySectorNumber() {
  StableSort([](const CBase& a, const CBase& b) { return std::min(a.m_nSector, 1000) < std::min(b.m_nSector, 1000); });
}

int CBaseArray::GetSectorClass(const CBase* pBase) const {
  auto holds = [&](const std::vector<CLink<CBase>>& bases) {
    return std::find_if(bases.begin(), bases.end(), [&](CBase* p) { return p == pBase; }) != bases.end();
  };
  for (const CBase* p : *this) {
    if (holds(p->m_aFirstClassBases)) return 0;
    if (holds(p->m_aSecondClassBases)) return 1;
  }
  return -1;
}

// ---- every base

void CBaseArray::ResetHops() const {
  for (CBase* p : *this) p->ResetHops();
}

void CBaseArray::ClearPortTrafficFlags() const {
  for (CBase* p : *this) p->m_bPortTraffic = false;
}

void CBaseArray::ClearTurnFlags() const {
  ClearPatrols();
  for (CBase* p : *this) p->m_bReconnaissanceDue = true;
  ClearPortTrafficFlags();
}

int CBaseArray::ClearPatrols() const {
  for (CBase* p : *this) {
    p->m_nPatrolRange = 0;
    p->m_bPatrol = false;
  }
  return GetSize();
}

// ---- the whole map

template <class Condition>
static int CountBases(const CBaseArray& bases, Condition condition) {
  return static_cast<int>(std::count_if(bases.begin(), bases.end(), [&](const CBase* p) { return condition(*p); }));
}

bool CBaseArray::HasAlliedBase() const {
  return CountBases(*this, [](const CBase& base) { return base.IsAllied(); }) > 0;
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

void CBaseArray::SetOwnEntrenchmentTargets() const {
  for (CBase* p : *this)
    if (p->IsJapanese()) p->SetEngineeringTarget(kBuildEntrenchment, CBase::kMaxEntrenchmentTarget);
}
