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

double AdjustStraggleRate(double fRate, int nGround, int nTemperature, const CLand& land) {
  constexpr double kByGround[] = {1, 2, 0.5};
  constexpr double kByTemperature[] = {2, 1.5, 1, 1, 1, 1, 1.5, 2};
  fRate *= kByGround[nGround];
  if (land.IsTroops()) fRate *= kByTemperature[nTemperature];
  return static_cast<int>(std::min(fRate, 100.0) * 100 + 0.1) * 0.01;
}

void ApplyStragglers(CKavrelDoc& doc, CLandList& units, const CBasePoint& from, const CBase& to,
                     CLandList* pStragglers) {
  const int nGround = GetGroundState(doc, to);
  const int nTemperature = GetTemperatureClass(doc, to);
  const int nPlace = doc.GetBaseIndex(&to);
  const int nTurn = CDays(doc.GetSinarioHeader().m_nDate).m_nTurn;
  const bool bHunted = doc.Work().m_pLandOperation->m_bAirborneOperation;
  for (CLandEntry& entry : units) {
    const CLand& land = *entry.m_pType;
    double fRate = AdjustStraggleRate(GetLandTerrainFactor(doc, land, from, to), nGround, nTemperature, land);
    if (bHunted) fRate = std::min(4 * fRate, 100.0);
    if (fRate <= 0) continue;
    for (int* pCount : {&entry.m_nReady, &entry.m_nUsed}) {
      if (*pCount <= 0) continue;
      const int nBehind = std::min(ApplyPercentReal(*pCount, fRate, nPlace, nTurn), *pCount - 1);
      *pCount -= nBehind;
      if (!pStragglers || nBehind == 0) continue;
      CLandEntry& straggler = pStragglers->Of(entry.m_pType);
      straggler.m_nReady += nBehind;
      straggler.m_nStraggleRate = static_cast<int>(fRate * 100 + 0.1);
    }
  }
}
