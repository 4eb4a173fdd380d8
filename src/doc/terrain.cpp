/*
 * Turns a base's terrain, weather and temperature into numbers for engineering and fighting. The
 * mine difficulty, the level and the defence bonus come from tables with a row for each terrain
 * and a column for each weather, read through one lookup; the ground state goes by mud and frost
 * instead. The results are worked out anew at each call, and nothing is stored.
 */
#include "doc/terrain.h"

#include "data/world/base.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"

namespace {

// 平地, 荒地, 山地, 湿地, 密林, 森林 by the weather.
using CTerrainTable = int[kTerrainCount][kWeatherCount];

// Rows and columns follow the numbers of the terrains and weathers, so a new value in either needs
// its place in all the tables. Fine weather replaces only the column.
int LookUp(const CTerrainTable& table, CKavrelDoc& doc, const CBase& base, bool bFineWeather) {
  return table[base.m_nTerrain][bFineWeather ? static_cast<int>(kFine) : doc.GetWeather().GetWeatherAt(base)];
}

}  // namespace

// Extremes slow the work.
double GetTemperatureDifficulty(CKavrelDoc& doc, const CBase& base) {
  constexpr double kByTemperature[] = {1.4, 1.2, 1, 1, 1, 1, 1.2, 1.4};
  return kByTemperature[GetTemperatureClass(doc, base)];
}

double GetLandMineDifficulty(CKavrelDoc& doc, const CBase& base) {
  constexpr CTerrainTable kDifficulties = {
      // 晴, 強風, 曇, 雨, 豪雨, 雪, 吹雪, 霧, 濃霧, 台風
      {2, 2, 2, 3, 6, 6, 12, 9, 30, 15},      //
      {2, 2, 2, 3, 9, 9, 15, 12, 40, 20},     //
      {2, 2, 2, 5, 12, 12, 20, 15, 50, 30},   //
      {2, 2, 2, 20, 30, 20, 30, 12, 40, 40},  //
      {3, 3, 3, 5, 12, 12, 15, 9, 30, 30},    //
      {3, 3, 3, 5, 12, 12, 15, 9, 30, 30},
  };
  // On plains in snow at temperature class 0 this is 6 * 1.4 = 8.4.
  return LookUp(kDifficulties, doc, base, false) * GetTemperatureDifficulty(doc, base);
}

int GetTerrainLevel(CKavrelDoc& doc, const CBase& base, bool bFineWeather) {
  constexpr CTerrainTable kLevels = {
      {1, 1, 1, 2, 3, 3, 4, 1, 3, 5}, {2, 3, 2, 3, 4, 4, 5, 2, 4, 6}, {3, 4, 3, 4, 5, 5, 6, 3, 5, 7},
      {2, 2, 2, 5, 7, 5, 7, 3, 7, 7}, {2, 2, 2, 3, 5, 3, 3, 2, 5, 6}, {2, 2, 2, 3, 4, 3, 4, 2, 5, 6},
  };
  return LookUp(kLevels, doc, base, bFineWeather);
}

int GetGroundState(CKavrelDoc& doc, const CBase& base) {
  // Mud counts only on wasteland and frost only on wetland; elsewhere the state is 0.
  if (base.m_nTerrain == kWasteland && doc.GetWeather().GetMudAt(base)) return 1;
  return base.m_nTerrain == kWetland && doc.GetWeather().GetFrostAt(base) ? 2 : 0;
}

int GetTerrainDefenceBonus(CKavrelDoc& doc, const CBase& base, bool bFineWeather) {
  constexpr CTerrainTable kBonuses = {
      {5, 10, 5, 10, 15, 10, 15, 0, 20, 20},    {10, 15, 10, 15, 20, 15, 20, 0, 30, 30},
      {15, 20, 15, 20, 30, 20, 30, 10, 40, 40}, {10, 10, 10, 25, 40, 15, 15, 5, 30, 40},
      {15, 15, 15, 15, 20, 15, 20, 0, 30, 25},  {15, 15, 15, 15, 20, 15, 20, 0, 30, 25},
  };
  return LookUp(kBonuses, doc, base, bFineWeather);
}
