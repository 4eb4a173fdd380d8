// Bases: capacities, mines, entrenchment, neighbours.
#include <algorithm>

#include "data/forces/air.h"
#include "data/forces/air_force.h"
#include "data/world/base.h"
#include "data/world/weather.h"

// ---- capacities

int CBase::GetPortCapacity() const {
  constexpr int kSteps[] = {0, 50000, 200000, kRoomForAll};
  return kSteps[m_nPortSize];
}

int CBase::GetLandCapacity() const { return 1000 << m_nLandArea; }

int CBase::GetMaxAirfieldCapacity() const {
  constexpr int kTerrains[] = {300, 200, 100, 200, 200, 200};
  return kTerrains[m_nTerrain] * (m_nLandArea + 1);
}

int CBase::GetMaxLandMines() const { return 300 * (m_nLandArea + 1); }

// ---- mines, airfield, entrenchment

int CBase::GetMinefieldRate() const { return std::min(m_nSeaMines / 200, 4) * 10; }
void CBase::AddSeaMines(int n) { m_nSeaMines = std::min(m_nSeaMines + n, 999); }
void CBase::RemoveSeaMines(int n) { m_nSeaMines = std::max(m_nSeaMines - n, 0); }

int CBase::LowerAirfieldCapacity(int n) {
  const int nFall = std::clamp(m_nAirfieldCapacity - kRuggedAirfield, 0, n);
  m_nAirfieldCapacity -= nFall;
  return nFall;
}

int CBase::LowerEntrenchment(int n) {
  const int nFall = std::min(n, m_nEntrenchment);
  m_nEntrenchment -= nFall;
  return nFall;
}

static int EntrenchmentRate(int nStrength, int nEntrenchment) {
  return nStrength == 0 ? 0 : static_cast<int>(std::min<int64_t>(int64_t{nEntrenchment} * 100 / nStrength / 10, 50));
}

int CBase::GetEntrenchmentRate(int nStrength, int nEntrenchment) const {
  return EntrenchmentRate(nStrength == -1 ? m_LandList.SumTroopsAndGuns() : nStrength,
                          nEntrenchment == -1 ? m_nEntrenchment : nEntrenchment);
}

int CBase::GetEntrenchmentRateWithRear(int nStrength, int nEntrenchment) const {
  return EntrenchmentRate(nStrength == -1 ? m_LandList.SumNonVehicleUnits() : nStrength,
                          nEntrenchment == -1 ? m_nEntrenchment : nEntrenchment);
}

bool CBase::SetEngineeringTarget(int nMission, int nValue) {
  const bool bChanged = m_aEngineeringTargets[nMission] != nValue;
  m_aEngineeringTargets[nMission] = nValue;
  return bChanged;
}

void CBase::SetDefaultEngineeringTargets() {
  m_aEngineeringTargets = {kMaxEntrenchmentTarget, GetMaxAirfieldCapacity(), GetMaxLandMines()};
}

// ---- aircraft and the place

CRefusal CBase::GetAirUnitBlock(const CAirForceData& force) const {
  for (int i = 0; i < force.GetSlotCount(); ++i) {
    const CAir& air = *force.m_aSlots[i].m_pType;
    if (air.IsSeaplane() && m_nPortSize == kNoPort) return "泊地無し 着陸不可";
    if ((air.m_nBasing == CAir::kCarrierBased || air.m_nBasing == CAir::kLandBased) && !CanOperateLandAircraft())
      return "飛行場能力不足";
  }
  return nullptr;
}

bool CBase::CanLaunchAirUnit(const CAirForceData& force) const {
  for (int i = 0; i < force.GetSlotCount(); ++i)
    if (force.m_aSlots[i].m_pType->m_nLaunchLevel > m_nAirfieldCapacity) return false;
  return true;
}

bool CBase::IsNotContinentalRegion() const {
  constexpr ERegion kContinental[] = {kRegionManchuria, kRegionKorea,  kRegionSouthSakhalin,
                                      kRegionChina,     kRegionSoviet, kRegionNorthSakhalin};
  return std::find(std::begin(kContinental), std::end(kContinental), m_nRegion) == std::end(kContinental);
}

int CBase::GetSpecialLocationKind() const {
  if (m_strName == "ﾊﾜｲ") return kAtHawaii;
  if (m_strName == "ﾀﾞｯﾁﾊｰﾊﾞｰ") return kAtDutchHarbor;
  return m_nRegion == kRegionJapan ? kInJapan : kNoSpecialLocation;
}

// ---- neighbours

template <class Condition>
static int CountNeighbours(const CBase& base, Condition condition) {
  int n = 0;
  for (size_t i = 0; i < base.m_pAdjacentBase.size(); ++i)
    if (CBase* p = base.m_pAdjacentBase[i]; p && condition(*p, base.m_nRoadClass[i])) ++n;
  return n;
}

void CBase::GetNeighbours(CBaseArray& result) const {
  for (CBase* p : m_pAdjacentBase)
    if (p) result.Add(p);
}

bool CBase::HasEnemyNeighbour() const {
  return (IsJapanese() && HasAlliedNeighbour()) || (IsAllied() && HasJapaneseNeighbour());
}

bool CBase::HasJapaneseNeighbour() const {
  return CountNeighbours(*this, [](CBase& other, int) { return other.IsJapanese(); }) > 0;
}

bool CBase::HasAlliedNeighbour() const {
  return CountNeighbours(*this, [](CBase& other, int) { return other.IsAllied(); }) > 0;
}

bool CBase::HasNoNeighbour() const {
  return CountNeighbours(*this, [](CBase&, int) { return true; }) == 0;
}

int CBase::IndexOfNeighbour(const CBase* pBase) const {
  for (size_t i = 0; i < m_pAdjacentBase.size(); ++i)
    if (pBase && m_pAdjacentBase[i] == pBase) return static_cast<int>(i);
  return -1;
}

int CBase::GetRoadClassTo(const CBase& neighbour) const {
  const int nRoad = IndexOfNeighbour(&neighbour);
  return nRoad < 0 ? kImpassableRoad : m_nRoadClass[nRoad];
}

int CBase::CountOwnLandLinks() const {
  return CountNeighbours(*this,
                         [&](CBase& other, int nRoad) { return other.m_nSide == m_nSide && nRoad != kImpassableRoad; });
}

void CBase::ResetPatrol() {
  m_pPatrolAir = nullptr;
  m_nPatrolMode = kNormalPatrol;
  m_nPatrolRange = 0;
  m_bPatrol = false;
}
