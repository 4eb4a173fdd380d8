/*
 * Answers yes or no to what kinds of weather prevail at a point, and gives the weather in Tokyo
 * and the temperature class of a place. The comparisons with < and <= rest on the order of the
 * weather constants, so a new constant or a changed order affects them.
 */
#include "doc/local_weather.h"

#include "data/world/base.h"
#include "data/world/base_point.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"

bool IsClearOrWindyAt(CKavrelDoc& doc, const CBasePoint& point) {
  return doc.GetWeather().GetWeatherAt(point) < kCloudy;
}

bool IsClearOrCloudyAt(CKavrelDoc& doc, const CBasePoint& point) {
  const int nWeather = doc.GetWeather().GetWeatherAt(point);
  return nWeather == kFine || nWeather == kCloudy;
}

bool IsClearWindyOrCloudyAt(CKavrelDoc& doc, const CBasePoint& point) {
  return doc.GetWeather().GetWeatherAt(point) <= kCloudy;
}

bool IsNoStormOrFogAt(CKavrelDoc& doc, const CBasePoint& point) {
  const int nWeather = doc.GetWeather().GetWeatherAt(point);
  // Snow is named besides the comparison; another value above kRain is refused.
  return nWeather <= kRain || nWeather == kSnow;
}

bool IsNoStormOrThickFogAt(CKavrelDoc& doc, const CBasePoint& point) {
  const int nWeather = doc.GetWeather().GetWeatherAt(point);
  return nWeather <= kRain || nWeather == kSnow || nWeather == kFog;
}

int GetWeatherInTokyo(CKavrelDoc& doc) {
  const CBase* const pTokyo = doc.GetBaseArray().FindByName("東京");
  // A map without Tokyo counts as cloudy.
  return pTokyo ? doc.GetWeather().GetWeatherAt(*pTokyo) : kCloudy;
}

int GetTemperatureClass(CKavrelDoc& doc, const CBasePoint& point) {
  const int nZone = CWeather::GetZoneAt(point.m_ptPos);
  // Months count from 1 and the climate table from 0: December, 12, reads entry 11. Outside the
  // zones it is warm.
  return nZone < 0 ? static_cast<int>(kWarm)
                   : CWeather::GetZoneClimate(nZone, CDays(doc.GetSinarioHeader().m_nDate).m_nMonth - 1);
}
