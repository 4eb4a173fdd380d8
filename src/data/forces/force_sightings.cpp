/*
 * Picks the forces that are not Allied and can be seen from a point, testing state and distance
 * first, then the weather at the force and last the line between the two for land.
 */
#include "data/forces/force.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/map_queries.h"

CForceArray CForceArray::FindSightedJapaneseForces(const CBasePoint& point, int nRange) const {
  CKavrelDoc& doc = ActiveDoc();
  return Select([&](const CForce& force) {
    if (force.IsAllied() || force.IsAtBase() || !force.IsSurfaced() || !force.m_bDetected) return false;
    // A force at exactly nRange is still in sight.
    if (PointDistance(point.m_ptPos, force.m_ptPos) > nRange) return false;
    const int nWeather = doc.GetWeather().GetWeatherAt(force);
    if (nWeather == kHeavyRain || nWeather == kBlizzard || nWeather == kThickFog || nWeather == kTyphoon) return false;
    return IsLineFreeOfLand(doc, point.m_ptPos, force.m_ptPos);
  });
}
