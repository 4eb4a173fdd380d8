/*
 * Answers what weather, mud and frost a point has now, and stores that state. Lookups by point go
 * through GetAreaOf, which turns the point into an index for the three arrays; without an area the
 * answer is fine weather, no mud and no frost.
 */
#include "data/world/weather.h"

#include "data/world/base.h"

namespace {

// The area whose weather a point has; -1 when it lies off the map and names none.
int GetAreaOf(const CBasePoint& point) {
  const CBasePoint* pPlace = &point;
  if (point.IsForce() && point.m_pLink && point.m_pLink->IsBase()) pPlace = point.m_pLink;
  if (pPlace->IsBase()) {
    const auto& base = *pPlace->AsBase();
    // An off-map base has no usable position, so its climate field holds the area number itself:
    // 79 is the last valid one, 80 or more gives -1.
    if (base.m_bOffMap) return base.m_nClimateZone < CWeather::kAreaCount ? base.m_nClimateZone : -1;
  }
  return CWeather::GetAreaAt(pPlace->m_ptPos);
}

}  // namespace

int CWeather::GetWeatherAt(const CBasePoint& point) const {
  const int nArea = GetAreaOf(point);
  return nArea >= 0 ? m_aStates[nArea] : static_cast<int>(kFine);
}

bool CWeather::GetMudAt(const CBasePoint& point) const {
  const int nArea = GetAreaOf(point);
  return nArea >= 0 && m_aMud[nArea];
}

bool CWeather::GetFrostAt(const CBasePoint& point) const {
  const int nArea = GetAreaOf(point);
  return nArea >= 0 && m_aFrost[nArea];
}

void CWeather::SetAllClear() { m_aStates.fill(kFine); }

void CWeather::SetAllHeavyRain() {
  // Numbers without a real area stay fine.
  for (int i = 0; i < kAreaCount; ++i) m_aStates[i] = GetZoneOfArea(i) < 0 ? kFine : kHeavyRain;
}

void CWeather::Serialize(CArchive& ar) {
  CStoredForm form(ar, 2, CStoredForm::kOptional);
  if (!form.Has(1)) return;
  for (int i = 0; i < kAreaCount; ++i) {
    form(m_aStates[i], m_aMud[i], m_aFrost[i]);
    ar.LimitKind(m_aStates[i], kWeatherCount, kCloudy);
  }
  form(m_nTyphoonArea, m_nTyphoonsThisYear);
  form.SinceOrReset(2, m_nTyphoonNumber);
  ar.LimitKind(m_nTyphoonArea, kAreaCount, -1);
}
