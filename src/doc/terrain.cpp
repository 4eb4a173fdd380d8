#include "doc/terrain.h"

#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"

double GetConstructionDifficulty(CKavrelDoc& doc, const CBase& base) {
  constexpr int kDifficulties[6][10] = {
      // 晴, 強風, 曇, 雨, 豪雨, 雪, 吹雪, 霧, 濃霧, 台風
      {2, 2, 2, 3, 6, 6, 12, 9, 30, 15},      // 平地
      {2, 2, 2, 3, 9, 9, 15, 12, 40, 20},     // 荒地
      {2, 2, 2, 5, 12, 12, 20, 15, 50, 30},   // 山地
      {2, 2, 2, 20, 30, 20, 30, 12, 40, 40},  // 湿地
      {3, 3, 3, 5, 12, 12, 15, 9, 30, 30},    // 密林
      {3, 3, 3, 5, 12, 12, 15, 9, 30, 30},    // 森林
  };
  const int nDifficulty = kDifficulties[base.m_nTerrain][doc.GetWeather().GetWeatherAt(base)];
  const int nMonth = CDays(doc.GetSinarioHeader().m_nDate).m_nMonth;
  switch (CWeather::GetClimateClass(nMonth, base)) {
    case 0:
    case 7:
      return nDifficulty * 1.4;
    case 1:
    case 6:
      return nDifficulty * 1.2;
    default:
      return nDifficulty;
  }
}
