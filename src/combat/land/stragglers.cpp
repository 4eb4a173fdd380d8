/*
 * Finds what percentage of a land unit type falls behind and takes that share out of a list. The
 * rate starts from terrain and road, is then multiplied for ground and temperature, and is applied
 * to each entry. Terrain, ground and temperature are those of the target; the source matters only
 * through its road.
 */
#include "combat/land/stragglers.h"

#include <algorithm>

#include "data/forces/land_list.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "doc/terrain.h"
#include "doc/work/land_operation_work.h"
#include "platform/random.h"

double GetLandTerrainFactor(CKavrelDoc& doc, const CLand& type, const CBasePoint& source, const CBase& target) {
  // By the weapon's cross-country class and the terrain level.
  constexpr double kFactors[9][7] = {
      {},
      {100, 100, 100, 100, 100, 100, 100},
      {6, 9, 12, 18, 27, 40, 60},
      {4, 6, 9, 13, 19, 28, 42},
      {3, 4.5, 7, 10, 15, 22, 33},
      {2, 3, 4.5, 7, 10, 15, 22},
      {1.5, 2.2, 3.3, 5, 7.5, 11, 16},
      {1, 1.5, 2.2, 3.3, 5, 7.5, 11},
      {},
  };
  // The last factor turns the product negative, which stands for no way.
  constexpr double kByRoad[] = {1.0, 1.2, 1.4, 1.6, 2.0, -1.0};
  const double fTerrain = kFactors[std::clamp(type.m_nCrossCountry, 0, 8)][GetTerrainLevel(doc, target) - 1];
  if (!source.IsBase()) return fTerrain;
  return fTerrain * kByRoad[source.AsBase()->GetRoadClassTo(target)];
}

double AdjustStraggleRate(double fRate, int nGround, int nTemperature, const CLand& land) {
  constexpr double kByGround[] = {1, 2, 0.5};
  constexpr double kByTemperature[] = {2, 1.5, 1, 1, 1, 1, 1.5, 2};
  fRate *= kByGround[nGround];
  if (land.IsTroops()) fRate *= kByTemperature[nTemperature];
  // Cuts to hundredths of a percent; the 0.1 keeps a product such as 1559.9999 from losing a whole
  // step.
  return static_cast<int>(std::min(fRate, 100.0) * 100 + 0.1) * 0.01;
}

double GetStraggleRate(CKavrelDoc& doc, const CLand& type, const CBasePoint& source, const CBase& target) {
  return AdjustStraggleRate(GetLandTerrainFactor(doc, type, source, target), GetGroundState(doc, target),
                            GetTemperatureClass(doc, target), type);
}

void ApplyStragglers(CKavrelDoc& doc, CLandList& units, const CBasePoint& from, const CBase& to,
                     CLandList* pStragglers) {
  const int nPlace = doc.GetBaseIndex(&to);
  const int nTurn = CDays(doc.GetSinarioHeader().m_nDate).m_nTurn;
  const bool bHunted = doc.Work().m_pLandOperation->m_bAirborneOperation;
  for (CLandEntry& entry : units) {
    double fRate = GetStraggleRate(doc, *entry.m_pType, from, to);
    // The cap is needed again after the factor: 30 percent would become 120.
    if (bHunted) fRate = std::min(4 * fRate, 100.0);
    // A negative rate also leaves the entry as it is.
    if (fRate <= 0) continue;
    for (int* pCount : {&entry.m_nReady, &entry.m_nUsed}) {
      if (*pCount <= 0) continue;
      // At least one of each count arrives: at 100 percent, 4 of 5 fall behind, and a single one
      // never does.
      const int nBehind = std::min(ApplyPercentReal(*pCount, fRate, nPlace, nTurn), *pCount - 1);
      *pCount -= nBehind;
      if (!pStragglers || nBehind == 0) continue;
      CLandEntry& straggler = pStragglers->Of(entry.m_pType);
      straggler.m_nReady += nBehind;
      // Kept in hundredths of a percent, 15.6 as 1560.
      straggler.m_nStraggleRate = static_cast<int>(fRate * 100 + 0.1);
    }
  }
}
