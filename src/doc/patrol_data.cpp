/*
 * Keeps a flat list of circles, added unit by unit, and answers whether an enemy force lies in one
 * that can see it. A unit gives a short sight circle and, if it patrols, a second one of its own
 * range and kind. Centres are copied when a unit is added, so after a move the circles have to be
 * built anew.
 */
#include "doc/patrol_data.h"

#include <algorithm>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"

namespace {

constexpr int kSightRadius = 100;

int GetWeatherAt(const CForce& force) { return ActiveDoc().GetWeather().GetWeatherAt(force); }

}  // namespace

void CPatrolData::AddBase(CBase& base) {
  m_aCircles.push_back({base.m_ptPos, kSightRadius, kPatrolSight, &base});
  if (base.m_nPatrolRange == 0) return;
  const int nKind = base.m_nPatrolMode == kNormalPatrol ? kPatrolNormal : kPatrolAntiSubmarine;
  m_aCircles.push_back({base.m_ptPos, base.m_nPatrolRange, nKind, &base});
}

void CPatrolData::AddForce(CForce& force) {
  m_aCircles.push_back({force.m_ptPos, kSightRadius, kPatrolSight, &force});
  // A force with a link, one that is submerged or one without a patrol radius keeps just its sight
  // circle.
  if (force.m_pLink || !force.IsSurfaced() || force.m_nPatrolRadius == 0) return;
  const int nKind = force.m_bNormalPatrol ? kPatrolNormal : kPatrolAntiSubmarine;
  m_aCircles.push_back({force.m_ptPos, force.m_nPatrolRadius, nKind, &force});
}

void CPatrolData::RemoveUnit(const CBasePoint* pUnit) {
  // Removes both circles of a unit, as each carries its pointer.
  std::erase_if(m_aCircles, [pUnit](const CCircle& circle) { return circle.pUnit == pUnit; });
}

bool CPatrolData::CCircle::Detects(const CForce& force, int nWeather) const {
  // Map units become km before the comparison, and the edge itself still counts as inside.
  return CanSee(force, nWeather) && PointDistance(ptCentre, force.m_ptPos) * kKmPerMapUnit <= nRadius;
}

bool CPatrolData::CCircle::CanSee(const CForce& force, int nWeather) const {
  const bool bClear = nWeather <= kCloudy;
  switch (nKind) {
    case kPatrolNormal:
      return bClear && force.IsSurfaced();
    case kPatrolAntiSubmarine:
      return bClear;
    default:
      return (bClear || nWeather == kRain || nWeather == kSnow || nWeather == kFog) && force.IsSurfaced();
  }
}

bool CPatrolData::IsDetected(const CForce& force) const {
  // The weather is that over the force looked for, not over the patrolling unit. In rain a normal
  // circle of 300 km sees nothing, but the sight circle still finds a surfaced force within 100
  // km.
  const int nWeather = GetWeatherAt(force);
  return force.m_bReconnoitred || std::any_of(m_aCircles.begin(), m_aCircles.end(),
                                              [&](const CCircle& circle) { return circle.Detects(force, nWeather); });
}
