/*
 * Exempts bases by region, then by the state of their nation, and otherwise goes by city size,
 * also when no nation is found.
 */
#include "doc/garrisons.h"

#include "data/world/base.h"
#include "data/world/national.h"
#include "doc/base_nation.h"

int GetRequiredGarrison(CKavrelDoc& doc, const CBase& base) {
  constexpr int kNotNeeded = -1;
  // Indexed by city size, which must be 0 to 4: size 3 gives 120.
  constexpr int kByCitySize[] = {0, 30, 60, 120, 240};
  for (const int nRegion : {kRegionJapan, kRegionKorea, kRegionTaiwan, kRegionSouthSakhalin, kRegionPacific1})
    if (base.m_nRegion == nRegion) return kNotNeeded;
  const CNational* pNation = GetBaseNation(doc, base);
  if (pNation && (pNation->m_nState == kAllyOfJapan || pNation->m_nState == kFriendlyNeutral)) return kNotNeeded;
  return kByCitySize[base.m_nCitySize];
}
