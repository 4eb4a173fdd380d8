// The weather of the whole map: 80 areas in seven climate zones, and at most one typhoon. How it changes:
// events/weather_change.h.
#pragma once

#include <array>

#include "platform/geometry.h"

class CArchive;
class CBasePoint;

enum EWeather {
  kFine,
  kStrongWind,
  kCloudy,
  kRain,
  kHeavyRain,
  kSnow,
  kBlizzard,
  kFog,
  kThickFog,
  kTyphoon,
  kWeatherCount
};
inline constexpr const char* WeatherNames[] = {"晴", "強風", "曇", "雨", "豪雨", "雪", "吹雪", "霧", "濃霧", "台風"};

// How cold a month is: 酷暑, 猛暑, 暑, 暖, 涼, 寒, 厳寒, 酷寒.
enum EClimate { kScorching, kTorrid, kHot, kWarm, kCool, kCold, kSevere, kArctic };

class CWeather {
 public:
  static constexpr int kAreaCount = 80;
  static constexpr int kZoneCount = 7;

  CWeather() { m_aStates.fill(kCloudy); }
  void Reset() { *this = CWeather(); }  // everywhere cloudy, no mud, no frost

  // ---- areas and zones

  static int GetAreaAt(CPoint pt);      // 0 when no area holds the position
  static CRect GetAreaRect(int nArea);  // empty for the areas that don't exist
  static int GetZoneOfArea(int nArea);  // -1 for those
  static int GetZoneAt(CPoint pt) { return GetZoneOfArea(GetAreaAt(pt)); }
  static CPoint GetMainMapSymbolPoint(int nArea);  // where the area's weather is drawn; (-1, -1): nowhere
  static CPoint GetLargeMapSymbolPoint(int nArea);

  // ---- monthly figures of a zone; the month counts from 0

  static int GetZoneClimate(int nZone, int nMonth);
  static int GetGoodRate(int nZone, int nMonth);  // percent, as the next three
  static int GetBadRate(int nZone, int nMonth);
  static int GetFogChance(int nZone, int nMonth);
  static int GetStrongWindChance(int nZone, int nMonth);

  // ---- the weather now

  // A fleet in port has the weather of its port, an off-map base that of the area which it names.
  int GetWeatherAt(const CBasePoint& point) const;
  int GetWeatherAt(CPoint pt) const { return m_aStates[GetAreaAt(pt)]; }
  bool GetMudAt(const CBasePoint& point) const;
  bool GetFrostAt(const CBasePoint& point) const;
  bool GetMud(int nArea) const { return m_aMud[nArea]; }
  void SetMud(int nArea, bool b) { m_aMud[nArea] = b; }
  bool GetFrost(int nArea) const { return m_aFrost[nArea]; }
  void SetFrost(int nArea, bool b) { m_aFrost[nArea] = b; }

  void SetAllClear();
  void SetAllHeavyRain();

  void Serialize(CArchive& ar);

  std::array<int, kAreaCount> m_aStates;
  std::array<bool, kAreaCount> m_aMud{};
  std::array<bool, kAreaCount> m_aFrost{};
  int m_nTyphoonArea = -1;
  int m_nTyphoonNumber = 0;  // within the year
  int m_nTyphoonsThisYear = 0;
};
