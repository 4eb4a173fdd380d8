// Bases: capacities, mines, entrenchment, airfields.
#include <algorithm>

#include "data/world/base.h"

// ---- capacities

int CBase::GetPortCapacity() const {
  // Indexed by the port size, which must lie between 0 and 3.
  constexpr int kSteps[] = {0, 50000, 200000, kRoomForAll};
  return kSteps[m_nPortSize];
}

// Doubles with each step of the land area: 1000, 2000, 4000.
int CBase::GetLandCapacity() const { return 1000 << m_nLandArea; }

int CBase::GetMaxAirfieldCapacity() const {
  // One value for each terrain, multiplied by 1 to 3 for the land area: terrain 0 with area 2
  // allows 300 * 3 = 900.
  constexpr int kTerrains[] = {300, 200, 100, 200, 200, 200};
  return kTerrains[m_nTerrain] * (m_nLandArea + 1);
}

int CBase::GetMaxLandMines() const { return 300 * (m_nLandArea + 1); }

int CBase::GetMaxEntrenchment(const CLandList& units) {
  return std::min(5 * units.SumNonVehicleUnits(), kMaxEntrenchment);
}

// ---- mines, airfield, entrenchment

int CBase::GetMinefieldRate() const { return std::min(m_nSeaMines / 200, 4) * 10; }
// The limit of 999 still reaches the top step of GetMinefieldRate: 999 / 200 = 4, a rate of 40.
void CBase::AddSeaMines(int n) { m_nSeaMines = std::min(m_nSeaMines + n, 999); }
void CBase::RemoveSeaMines(int n) { m_nSeaMines = std::max(m_nSeaMines - n, 0); }

// An airfield at or below kRuggedAirfield loses nothing. n must not be negative, or the bounds of
// the clamp would be the wrong way round.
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
  // An entrenchment of 300 for a strength of 1000 gives 30000 / 1000 / 10 = 3. The product is
  // taken in 64 bits so that it can't overflow, and a strength of 0 is caught before the division.
  return nStrength == 0 ? 0 : static_cast<int>(std::min<int64_t>(int64_t{nEntrenchment} * 100 / nStrength / 10, 50));
}

// For either argument -1 stands for the base's own present value.
int CBase::GetEntrenchmentRate(int nStrength, int nEntrenchment) const {
  return EntrenchmentRate(nStrength == -1 ? m_LandList.SumTroopsAndGuns() : nStrength,
                          nEntrenchment == -1 ? m_nEntrenchment : nEntrenchment);
}

int CBase::GetEntrenchmentRateWithRear(int nStrength) const {
  return EntrenchmentRate(nStrength == -1 ? m_LandList.SumNonVehicleUnits() : nStrength, m_nEntrenchment);
}

bool CBase::SetEngineeringTarget(int nMission, int nValue) {
  const bool bChanged = m_aEngineeringTargets[nMission] != nValue;
  m_aEngineeringTargets[nMission] = nValue;
  return bChanged;
}

void CBase::SetDefaultEngineeringTargets() {
  // The order is that of the mission numbers by which SetEngineeringTarget indexes the array.
  m_aEngineeringTargets = {kMaxEntrenchment, GetMaxAirfieldCapacity(), GetMaxLandMines()};
}

bool CBase::IsOnMainland() const {
  constexpr int kRegions[] = {kRegionManchuria, kRegionKorea,  kRegionSouthSakhalin,
                              kRegionChina,     kRegionSoviet, kRegionNorthSakhalin};
  return std::find(std::begin(kRegions), std::end(kRegions), m_nRegion) != std::end(kRegions);
}

// ---- patrols

void CBase::ResetPatrol() {
  m_pPatrolAir = nullptr;
  m_nPatrolMode = kNormalPatrol;
  m_nPatrolRange = 0;
  m_bPatrol = false;
}
