#include "data/world/weather.h"

#include <algorithm>
#include <initializer_list>

#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/random.h"
#include "platform/text.h"
#include "platform/trace_lines.h"

namespace {

bool IsDrawn(int nPercent) { return Random(100) < nPercent; }

template <size_t N>
bool IsAmong(int n, const int (&values)[N]) {
  return std::find(values, values + N, n) != values + N;
}

// Rain or snow, whichever the month brings; at times of thaw either.
int DrawPrecipitation(int nClimate, int nRain, int nSnow) {
  if (nClimate == kCold) return IsDrawn(50) ? nRain : nSnow;
  return nClimate > kCold ? nSnow : nRain;
}

// The area whose weather a point has; -1 when it lies off the map and names none.
int GetAreaOf(const CBasePoint& point) {
  const CBasePoint* pPlace = &point;
  if (point.IsForce() && point.m_pLink && point.m_pLink->IsBase()) pPlace = point.m_pLink;
  if (pPlace->IsBase()) {
    const auto& base = *pPlace->AsBase();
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

void CWeather::NextTurn(const CSinarioHeader& header, const CAreaMask& mask) {
  const CDays date(header.m_nDate);
  const int nMonth = date.m_nMonth - 1;
  constexpr int kUndecided = -1;

  m_aPrevious = m_aStates;
  for (int i = 0; i < kAreaCount; ++i) m_aStates[i] = GetZoneOfArea(i) < 0 ? static_cast<int>(kFine) : kUndecided;

  for (int i = 0; i < kAreaCount; ++i)
    if (m_aStates[i] == kUndecided && m_aPrevious[i] == kCloudy && IsDrawn(GetFogChance(GetZoneOfArea(i), nMonth)))
      m_aStates[i] = kFog;
  for (int i = 0; i < kAreaCount; ++i)
    if (m_aStates[i] == kUndecided && (m_aPrevious[i] == kFine || m_aPrevious[i] == kCloudy) && !mask[i] &&
        IsDrawn(GetStrongWindChance(GetZoneOfArea(i), nMonth)))
      m_aStates[i] = kStrongWind;

  Trace<kWeather>();
  for (int i = 0; i < kAreaCount; ++i)
    if (m_aStates[i] == kUndecided) m_aStates[i] = RollState(i, nMonth);

  if (header.m_nDate == header.m_nStartTurn) OpeningClearFog();
  if (CheckFlags[CF_WEATHER_ALL_FINE])
    SetAllClear();
  else if (CheckFlags[CF_WEATHER_ALL_HARD_RAIN])
    SetAllHeavyRain();
  ApplyScenarioWeather(header.m_nDate, header.m_nStartTurn);
  UpdateGround(nMonth);

  m_TyphoonEvent = ETyphoonEvent::kNone;
  if (header.m_nDate <= header.m_nStartTurn + 3) return;
  if (date.m_nMonth == 1 && date.m_nTurn == 1) m_nTyphoonsThisYear = 0;
  UpdateTyphoon(nMonth);
}

int CWeather::RollState(int nArea, int nMonth) const {
  const int nZone = GetZoneOfArea(nArea);
  const int nClimate = GetZoneClimate(nZone, nMonth);
  const int nGood = GetGoodRate(nZone, nMonth);
  const int nBad = GetBadRate(nZone, nMonth);
  const int nOld = m_aPrevious[nArea];
  const int nRoll = Random(100);
  const bool bBad = nRoll - nGood < nBad;
  auto light = [&] { return DrawPrecipitation(nClimate, kRain, kSnow); };
  auto heavy = [&] { return DrawPrecipitation(nClimate, kHeavyRain, kBlizzard); };

  int nNew = nOld;
  switch (nOld) {
    case kFine:
      nNew = nRoll < 2 * nBad ? kCloudy : kFine;
      break;
    case kStrongWind:
      nNew = nRoll < nGood ? kFine : bBad ? kCloudy : kStrongWind;
      break;
    case kCloudy:
      nNew = nRoll < nGood ? static_cast<int>(kFine) : bBad ? light() : static_cast<int>(kCloudy);
      break;
    case kRain:
    case kSnow:
      nNew = nRoll < nGood ? static_cast<int>(kCloudy) : bBad ? heavy() : light();
      break;
    case kHeavyRain:
    case kBlizzard:
      nNew = nRoll < 2 * nGood ? light() : heavy();
      break;
    case kFog:
      nNew = nRoll < 2 * nGood ? kCloudy : bBad ? kThickFog : kFog;
      break;
    case kThickFog:
      nNew = nRoll < 2 * nGood ? kFog : kThickFog;
      break;
  }
  Trace<kWeatherDrawn>(nArea, WeatherNames[nOld], nRoll, nGood, nBad);
  Trace<kWeatherNew>(WeatherNames[nNew]);
  return nNew;
}

void CWeather::OpeningClearFog() {
  std::replace(m_aStates.begin(), m_aStates.end(), static_cast<int>(kFog), static_cast<int>(kCloudy));
}

void CWeather::SetAllClear() { m_aStates.fill(kFine); }

void CWeather::SetAllHeavyRain() {
  for (int i = 0; i < kAreaCount; ++i) m_aStates[i] = GetZoneOfArea(i) < 0 ? kFine : kHeavyRain;
}

// The historical scenarios open with the weather of the day.
void CWeather::ApplyScenarioWeather(int nTurn, int nStartTurn) {
  auto setAtBases = [this](int nState, std::initializer_list<const char*> names) {
    for (const char* pszName : names)
      if (const CBase* pBase = ActiveDoc().GetBaseArray().FindByName(pszName))
        m_aStates[GetAreaAt(pBase->m_ptPos)] = nState;
  };
  const int nYear = CDays(nStartTurn).m_nYear;
  if (nYear == 1941) {
    constexpr int kHawaii = 38;
    const int nDays = nTurn - nStartTurn;
    if (nDays == 0) m_aStates[kHawaii] = kFine;
    if (nDays >= 3 && nDays <= 5) m_aStates[kHawaii] = kCloudy + nDays - 3;
  }
  if (nTurn != nStartTurn) return;
  switch (nYear) {
    case 1942:
      if (nStartTurn != TurnOf(1942, 8, 3)) break;
      m_aStates[66] = kFine;
      m_aStates[46] = m_aStates[56] = kHeavyRain;
      break;
    case 1943:
      setAtBases(kFine, {"ﾗﾊﾞｳﾙ", "ｶﾞﾀﾞﾙｶﾅﾙ", "ｴﾘｽ", "ﾀﾗﾜ"});
      setAtBases(kRain, {"ｱｯｽﾞ"});
      break;
    case 1944:
      setAtBases(kFine, {"ﾄﾗｯｸ", "ﾏｰｶｽ", "ｻｲﾊﾟﾝ", "ｳｪｰｸ", "ﾍﾟﾘﾘｭｰ", "ｳﾙｼｰ", "ﾎﾛﾑｼﾛ", "ﾘﾝｶﾞ"});
      setAtBases(kRain, {"ｱｯｽﾞ", "ｴﾆｳｪﾄｸ"});
      break;
    case 1945:
      for (const CBase* pBase : ActiveDoc().GetBaseArray())
        if (pBase->m_nRegion == kRegionJapan) m_aStates[GetAreaAt(pBase->m_ptPos)] = kFine;
      setAtBases(kRain, {"鄭州", "長沙", "ｲｴ", "ｱｯｽﾞ", "沖縄"});
      break;
  }
}

void CWeather::UpdateGround(int nMonth) {
  for (int i = 0; i < kAreaCount; ++i) {
    if (GetZoneOfArea(i) < 0) continue;
    const int nClimate = GetZoneClimate(GetZoneOfArea(i), nMonth);
    if (nClimate == kCold) {
      const int nState = m_aStates[i];
      const bool bWet = (nState >= kRain && nState <= kBlizzard) || nState == kTyphoon;
      if (bWet)
        m_aMud[i] = true;
      else if (IsDrawn(50))
        m_aMud[i] = false;
      if (IsDrawn(50)) m_aFrost[i] = false;
    } else {
      m_aMud[i] = false;
      m_aFrost[i] = nClimate > kCold;
    }
  }
}

void CWeather::UpdateTyphoon(int nMonth) {
  static constexpr int kFormationChances[] = {3, 4, 5, 6, 8, 11, 15, 20, 26, 20, 14, 9};
  static constexpr int kFormationAreas[] = {44, 45, 54};
  static constexpr int kEndAreas[] = {13, 14, 15, 16, 17, 18, 23, 32, 42, 51, 62, 72};
  static constexpr int kWeakeningAreas[] = {24, 25, 26, 27, 28, 29, 33, 43, 52, 63, 73};

  if (m_nTyphoonArea < 0) {
    if (!IsDrawn(kFormationChances[nMonth])) return;
    m_nTyphoonNumber = ++m_nTyphoonsThisYear;
    m_nTyphoonArea = kFormationAreas[Random(30) / 10];
    m_aStates[m_nTyphoonArea] = kTyphoon;
    m_TyphoonEvent = ETyphoonEvent::kFormed;
    return;
  }
  if (IsAmong(m_nTyphoonArea, kEndAreas) || (IsAmong(m_nTyphoonArea, kWeakeningAreas) && IsDrawn(50)))
    return EndTyphoon();

  const int nRow = m_nTyphoonArea / 10;
  const int nColumn = m_nTyphoonArea % 10;
  const int nOdd = nRow % 2;
  const int nRoll = Random(100);
  if (nRoll < 30)
    MoveTyphoon(nRow - 1, nColumn + nOdd, ETyphoonEvent::kMovedUpRight);
  else if (nRoll < 60)
    MoveTyphoon(nRow - 1, nColumn - 1 + nOdd, ETyphoonEvent::kMovedUpLeft);
  else if (nRoll < 90)
    MoveTyphoon(nRow, nColumn - 1, ETyphoonEvent::kMovedLeft);
  else
    MoveTyphoon(nRow, nColumn, ETyphoonEvent::kStayed);
}

void CWeather::MoveTyphoon(int nRow, int nColumn, ETyphoonEvent event) {
  const int nArea = nRow * 10 + nColumn;
  const bool bOnMap = nRow >= 0 && nColumn >= 0 && nColumn < 10 && GetZoneOfArea(nArea) >= 0;
  if (!bOnMap) return EndTyphoon();
  m_aStates[m_nTyphoonArea] = kFine;
  m_aStates[nArea] = kTyphoon;
  m_nTyphoonArea = nArea;
  m_TyphoonEvent = event;
}

void CWeather::EndTyphoon() {
  m_aStates[m_nTyphoonArea] = kRain;
  m_nTyphoonArea = -1;
  m_TyphoonEvent = ETyphoonEvent::kEnded;
}

void CWeather::Serialize(CArchive& ar) {
  CStoredForm form(ar, 2, CStoredForm::kOptional);
  if (!form.Has(1)) return;
  for (int i = 0; i < kAreaCount; ++i) {
    form(m_aStates[i], m_aMud[i], m_aFrost[i]);
    ar.LimitKind(m_aStates[i], kWeatherCount, kCloudy);
  }
  form(m_nTyphoonArea, m_nTyphoonsThisYear);
  form.Since(2, m_nTyphoonNumber);
  ar.LimitKind(m_nTyphoonArea, kAreaCount, -1);
}
