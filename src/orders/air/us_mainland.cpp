/*
 * Decides from where the American mainland can be raided and which targets a unit may attack, and
 * works out what the factories there produce. The checks return a refusal text, or null where
 * nothing stands against the raid, and those on the start rest on GetSpecialLocation. Production
 * is added up over the off-map factories and then scaled by the state of the nation.
 */
#include "orders/air/us_mainland.h"

#include <algorithm>

#include "allies/convoys.h"
#include "data/forces/air_force.h"
#include "data/forces/army_array.h"
#include "data/forces/fix_land.h"
#include "data/world/base.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"

// Two places are recognised by their exact names in half-width katakana, so renaming them in the
// data would change where raids can start.
ESpecialLocation GetSpecialLocation(const CBase& base) {
  if (base.m_strName == "ﾊﾜｲ") return kAtHawaii;
  if (base.m_strName == "ﾀﾞｯﾁﾊｰﾊﾞｰ") return kAtDutchHarbor;
  return base.m_nRegion == kRegionJapan ? kInJapan : kNoSpecialLocation;
}

bool ReachesUsMainland(const CBase& start, int nRange) {
  constexpr int kNear = 3000, kFar = 10000;
  const ESpecialLocation place = GetSpecialLocation(start);
  // A range of 5000 is enough from Hawaii or Dutch Harbor, but not from Japan.
  return place != kNoSpecialLocation && nRange >= (place == kInJapan ? kFar : kNear);
}

CBaseArray GetUsTargets(CKavrelDoc& doc) {
  CBaseArray targets;
  for (CBase* p : doc.GetOffMapBaseArray())
    if (p->m_bUsTarget) targets.Add(p);
  return targets;
}

EUsCoast GetUsCoast(CKavrelDoc& doc, const CBase& city) {
  constexpr int kLastInNorth = 16, kLastInMiddle = 19;  // they are numbered down the coast
  // Indices up to 16 are north, 17 to 19 middle and from 20 on south, so the order of the off-map
  // bases must be kept.
  const int nCity = doc.GetOffMapBaseIndex(&city);
  return nCity <= kLastInNorth ? kNorthCoast : nCity <= kLastInMiddle ? kMiddleCoast : kSouthCoast;
}

static CRefusal CheckStart(const CBase& start) {
  return GetSpecialLocation(start) == kNoSpecialLocation ? "戦略爆撃発進不可根拠地" : nullptr;
}

CRefusal CheckRaidsOnUsa(CKavrelDoc& doc, const CBase& start) {
  if (const CRefusal why = CheckStart(start)) return why;
  const CNational* pUsa = doc.GetNational(kNationUsa);
  return pUsa && pUsa->IsAlliedPower() ? nullptr : "米国は未参戦";
}

CRefusal CheckUsTarget(CKavrelDoc& doc, const CAirForce& unit, const CBase& target) {
  // Weather is compared as a scale on which higher values are worse.
  const int nWorst = unit.m_nMission == kStrategicHigh ? kStrongWind : kCloudy;
  if (doc.GetWeather().GetWeatherAt(target) > nWorst) return "悪天候爆撃不可";
  const CBase& start = *unit.m_pStart->AsBase();
  if (const CRefusal why = CheckStart(start)) return why;
  if (GetSpecialLocation(start) != kAtDutchHarbor) return nullptr;
  constexpr int kDistances[] = {0, 3500, 4000};  // the farther south, the farther away
  // The table is indexed by EUsCoast and must follow its order. A remaining range of 3600 serves
  // for the north and the middle, but falls short of the 4000 for the south.
  return unit.GetRemainingRange() < kDistances[GetUsCoast(doc, target)] ? "航続不足です" : nullptr;
}

CUsProduction GetUsProduction(CKavrelDoc& doc, int nFactoryKind) {
  CUsProduction production;
  for (int i = kFirstCoastFactory; i < kAfterFactories; ++i)
    if (const CBase* p = doc.GetOffMapBase(i); p && p->m_nFactoryKind == nFactoryKind)
      production.nPower += p->m_nProductionPower;
  const CNational* const pUsa = doc.GetNational(kNationUsa);
  const int nShare = GetUsaConvoyRate(doc) * (pUsa ? pUsa->m_nCivilLevel : 0);
  // Both factors of nShare are percentages, hence the 10000. A rate of 80, a level of 50 and a
  // power of 200 give 80, and an industry percentage of 150 raises that to 120. Without a national
  // record the output is 0, while the power is still reported.
  production.nOutput = nShare * production.nPower / 10000 * doc.GetSinarioHeader().GetUsIndustryPercent() / 100;
  return production;
}

static void RaiseMinimums(CFixLand& table) {
  // Counts are only ever raised: 150 becomes 200, 250 stays, and repeating the call changes
  // nothing more.
  const auto raise = [](int& nCount, int nLeast) { nCount = std::max(nCount, nLeast); };
  for (int i = 0; i < CFixLand::kStages; ++i) {
    raise(table.m_aStages[i].m_aRoles[kMaintenanceRole], 200);
    raise(table.m_aStages[i].m_aRoles[kBulldozerRole], 120);
    raise(table.m_aBlocks[0].m_aCounts[i], 144);
  }
}

void RaiseUsMainlandEstablishment(CKavrelDoc& doc) {
  const CBase* pMainland = doc.GetOffMapBase(kFirstCoastFactory);
  if (!pMainland) return;
  // Just the first army at the first coast factory is looked at; without it or its table nothing
  // happens.
  const CArmy* pArmy = doc.GetArmyArray().GetArmiesAt(pMainland).GetAt(0);
  if (pArmy && pArmy->m_pFixLand) RaiseMinimums(*pArmy->m_pFixLand);
}
