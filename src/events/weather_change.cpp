/*
 * Works out the weather of each area from its last state, the climate of its zone and the month,
 * and reports what a typhoon does. NextWeather fills the states in passes: fog, strong wind, a
 * general draw for the areas still open, then the fixed weather of the scenarios; mud and frost
 * follow from the result. Each pass relies on the ones before it, so their order matters.
 * ChangeWeather runs this and shows a message only when a typhoon event comes back.
 */
#include "events/weather_change.h"

#include <algorithm>
#include <array>
#include <initializer_list>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "events/turn_events.h"
#include "platform/check_flags.h"
#include "platform/random.h"
#include "platform/trace_lines.h"

namespace {

using CAreaMask = std::array<int, CWeather::kAreaCount>;

// Where Allied carriers and landing fleets are expected no strong wind comes up.
CAreaMask MarkThreatenedAreas(CKavrelDoc& doc) {
  CAreaMask mask{};
  for (const CForce* p : doc.GetForceArray()) {
    const bool bLanding = p->m_nVoyageMode == kVoyageLandingOut;
    if (p->IsJapanese() || (!bLanding && p->m_nVoyageMode != kVoyageTaskForceOut)) continue;
    // On its way home the fleet threatens the place where it was.
    const CBasePoint* pTarget = p->m_pDestination;
    // A base off the map as destination means that the fleet is going home; for a landing fleet
    // ｱｯｽﾞ counts as home, too.
    const bool bHome =
        pTarget && ((pTarget->IsBase() && pTarget->AsBase()->m_bOffMap) || (bLanding && pTarget->m_strName == "ｱｯｽﾞ"));
    if (bHome) pTarget = p->m_pDeparture;
    // A fleet without a destination, or on its way home without a departure, marks no area.
    if (pTarget) mask[CWeather::GetAreaAt(pTarget->m_ptPos)] = 1;
  }
  return mask;
}

bool IsDrawn(int nPercent) { return Random(100) < nPercent; }

// Rain or snow, whichever the month brings; at times of thaw either.
int DrawPrecipitation(int nClimate, int nRain, int nSnow) {
  // The climates are ordered: above kCold it snows, below it rains, and kCold itself is an even
  // draw.
  if (nClimate == kCold) return IsDrawn(50) ? nRain : nSnow;
  return nClimate > kCold ? nSnow : nRain;
}

int DrawWeather(int nArea, int nOld, int nMonth) {
  const int nZone = CWeather::GetZoneOfArea(nArea);
  const int nClimate = CWeather::GetZoneClimate(nZone, nMonth);
  const int nGood = CWeather::GetGoodRate(nZone, nMonth);
  const int nBad = CWeather::GetBadRate(nZone, nMonth);
  const int nRoll = Random(100);
  // This is also true for rolls below nGood, so the cases must test for good first. With nGood 30
  // and nBad 20, a roll of 10 is good, 40 is bad as 40 - 30 < 20, and 60 is neither.
  const bool bBad = nRoll - nGood < nBad;
  auto light = [&] { return DrawPrecipitation(nClimate, kRain, kSnow); };
  auto heavy = [&] { return DrawPrecipitation(nClimate, kHeavyRain, kBlizzard); };

  // A state without a case below, such as kTyphoon, is carried over unchanged.
  int nNew = nOld;
  switch (nOld) {
    case kFine:
      // Fine weather can't improve, so only twice the bad rate counts: with nBad 20 a roll under
      // 40 brings clouds.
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
      // Staying light is drawn anew, so in the thaw rain can turn into snow and back.
      nNew = nRoll < nGood ? static_cast<int>(kCloudy) : bBad ? heavy() : light();
      break;
    case kHeavyRain:
    case kBlizzard:
      nNew = nRoll < 2 * nGood ? light() : heavy();
      break;
    case kFog:
      // Fog thickens only for rolls from 2 * nGood up to nGood + nBad. With nGood 10 and nBad 30
      // these are 20 to 39; when nBad isn't above nGood there are none.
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

// The historical scenarios open with the weather of the day.
void ApplyScenarioWeather(CKavrelDoc& doc) {
  CWeather& weather = doc.GetWeather();
  const int nTurn = doc.GetSinarioHeader().m_nDate, nStartTurn = doc.GetSinarioHeader().m_nStartTurn;
  auto setAtBases = [&](int nState, std::initializer_list<const char*> names) {
    for (const char* pszName : names)
      if (const CBase* pBase = doc.GetBaseArray().FindByName(pszName))
        weather.m_aStates[CWeather::GetAreaAt(pBase->m_ptPos)] = nState;
  };
  const int nYear = CDays(nStartTurn).m_nYear;
  if (nYear == 1941) {
    constexpr int kHawaii = 38;
    const int nDays = nTurn - nStartTurn;
    if (nDays == 0) weather.m_aStates[kHawaii] = kFine;
    // Turns 3 to 5 after the start take kCloudy and the two states whose values follow it, so the
    // order of the enumerators matters here.
    if (nDays >= 3 && nDays <= 5) weather.m_aStates[kHawaii] = kCloudy + nDays - 3;
  }
  if (nTurn != nStartTurn) return;
  switch (nYear) {
    case 1942:
      if (nStartTurn != TurnOf(1942, 8, 3)) break;
      weather.m_aStates[66] = kFine;
      weather.m_aStates[46] = weather.m_aStates[56] = kHeavyRain;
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
      for (const CBase* pBase : doc.GetBaseArray())
        if (pBase->m_nRegion == kRegionJapan) weather.m_aStates[CWeather::GetAreaAt(pBase->m_ptPos)] = kFine;
      // Set after the loop, so that rain wins where one of these bases shares an area with a base
      // of the Japan region.
      setAtBases(kRain, {"鄭州", "長沙", "ｲｴ", "ｱｯｽﾞ", "沖縄"});
      break;
  }
}

void ChangeGround(CWeather& weather, int nMonth) {
  for (int i = 0; i < CWeather::kAreaCount; ++i) {
    if (CWeather::GetZoneOfArea(i) < 0) continue;
    const int nClimate = CWeather::GetZoneClimate(CWeather::GetZoneOfArea(i), nMonth);
    if (nClimate == kCold) {
      const int nState = weather.m_aStates[i];
      const bool bWet = (nState >= kRain && nState <= kBlizzard) || nState == kTyphoon;
      if (bWet)
        weather.m_aMud[i] = true;
      else if (IsDrawn(50))
        weather.m_aMud[i] = false;
      // In this climate frost is never set, it only goes, at even odds each turn, whether the
      // ground is wet or dry.
      if (IsDrawn(50)) weather.m_aFrost[i] = false;
    } else {
      weather.m_aMud[i] = false;
      weather.m_aFrost[i] = nClimate > kCold;
    }
  }
}

}  // namespace

ETyphoonEvent NextWeather(CKavrelDoc& doc) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  CWeather& weather = doc.GetWeather();
  const CDays date(header.m_nDate);
  const int nMonth = date.m_nMonth - 1;
  constexpr int kUndecided = -1;

  // The old states are needed by all the draws below, while the loop after this overwrites them.
  const auto before = weather.m_aStates;
  const CAreaMask mask = MarkThreatenedAreas(doc);
  for (int i = 0; i < CWeather::kAreaCount; ++i)
    weather.m_aStates[i] = CWeather::GetZoneOfArea(i) < 0 ? static_cast<int>(kFine) : kUndecided;

  // Fog comes only out of clouds. It is drawn before the wind, which takes only areas that are
  // still undecided.
  for (int i = 0; i < CWeather::kAreaCount; ++i)
    if (weather.m_aStates[i] == kUndecided && before[i] == kCloudy &&
        IsDrawn(CWeather::GetFogChance(CWeather::GetZoneOfArea(i), nMonth)))
      weather.m_aStates[i] = kFog;
  for (int i = 0; i < CWeather::kAreaCount; ++i)
    if (weather.m_aStates[i] == kUndecided && (before[i] == kFine || before[i] == kCloudy) && !mask[i] &&
        IsDrawn(CWeather::GetStrongWindChance(CWeather::GetZoneOfArea(i), nMonth)))
      weather.m_aStates[i] = kStrongWind;

  Trace<kWeather>();
  for (int i = 0; i < CWeather::kAreaCount; ++i)
    if (weather.m_aStates[i] == kUndecided) weather.m_aStates[i] = DrawWeather(i, before[i], nMonth);

  if (header.m_nDate == header.m_nStartTurn) std::ranges::replace(weather.m_aStates, kFog, kCloudy);
  if (CheckFlags[CF_WEATHER_ALL_FINE])
    weather.SetAllClear();
  else if (CheckFlags[CF_WEATHER_ALL_HARD_RAIN])
    weather.SetAllHeavyRain();
  // Comes after the check flags, so the scenario's areas keep their own weather even when one
  // state was forced on the whole map.
  ApplyScenarioWeather(doc);
  ChangeGround(weather, nMonth);

  constexpr int kCalmTurns = 3;
  // With a start on turn 100, MoveTyphoon is first called on turn 104.
  return header.m_nDate > header.m_nStartTurn + kCalmTurns ? MoveTyphoon(weather, date) : ETyphoonEvent::kNone;
}

void ChangeWeather(CKavrelDoc& doc, CStage& stage) {
  const CWeather& weather = doc.GetWeather();
  const ETyphoonEvent typhoon = NextWeather(doc);
  if (typhoon == ETyphoonEvent::kNone) return;
  const std::string strText = GetTyphoonHeadline(weather, typhoon) + StrikeTyphoonBases(doc);
  const int nArea = weather.m_nTyphoonArea;
  stage.Show(
      {.strText = strText, .at = nArea < 0 ? kUnsetPoint : RectCenter(CWeather::GetAreaRect(nArea)), .bTyphoon = true});
}
