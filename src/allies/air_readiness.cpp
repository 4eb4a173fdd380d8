/*
 * Judges Allied air bases in two ways: whether one can take in aircraft now, and how its fighters
 * and bombers stand against its establishment. Readiness is worked out afresh at each call from
 * the base's side, airfield, maintenance troops and light oil. Sufficiency is stored in
 * CBase::m_aSufficiency by RateAirSufficiency and read back by LeadsToBaseRated, so a rating has
 * to come before that search and is as old as its last run. Routes are followed from m_pFrom to
 * m_pTo, not backwards.
 */
#include "allies/air_readiness.h"

#include <algorithm>

#include "data/forces/air_rute.h"
#include "data/forces/army_array.h"
#include "data/forces/fix_land.h"
#include "data/world/base.h"
#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/trace_lines.h"

namespace {

// The rating is the index, so the order of the names must follow ESufficiency. kNotRated is -1 and
// has to be caught before the lookup.
const char* GetSufficiencyName(int nSufficiency) {
  constexpr const char* kNames[] = {"充足不足", "充足普通", "充足過剰"};
  return nSufficiency == kNotRated ? "算定なし" : kNames[nSufficiency];
}

}  // namespace

bool HasMaintenanceCapacity(CKavrelDoc& doc, const CBase& base) {
  CLandList units;
  doc.GetArmyArray().CollectForcesAt(&base, units);
  // Each unit of the troop total bears 6, set against half the used load: a total of 2 gives 12,
  // enough for a load of 24. Without such troops the base fails even when nothing has flown.
  const int nCapacity = 6 * units.GetMaintenanceTroopTotal();
  return nCapacity > 0 && nCapacity >= base.m_AirList.GetUsedMaintenanceLoad() / 2;
}

// A fifth of what its garrison is meant to have.
bool HasLightOilReserve(CKavrelDoc& doc, const CBase& base) {
  const CArmyArray& armies = doc.GetArmyArray();
  const CArmy* const pGarrison = armies.FindGarrisonOrMarineAt(&base);
  if (!pGarrison || !pGarrison->m_pFixLand) return false;
  const CFixLand& table = *pGarrison->m_pFixLand;
  const int nStage = table.GetStageIndex(doc.GetSinarioHeader().m_nDate);
  const int nWanted = table.m_aStages[nStage].m_Materials.GetLightOilAmount();
  CMaterial ready, used;
  armies.CollectMaterialsAt(&base, ready, used);
  // Ready and used material count together. A table that wants 1000 asks for 200; one that wants
  // nothing at this stage never gives a reserve.
  return nWanted > 0 && ready.GetLightOilAmount() + used.GetLightOilAmount() >= nWanted / 5;
}

// The first failing test decides the code, so a base with a small airfield and no oil reports
// kAirfieldTooSmall.
int CheckAirBaseReadiness(CKavrelDoc& doc, const CBase& base, int nLeastAirfield) {
  if (!base.IsAllied()) return kAirBaseNotAllied;
  if (base.m_nAirfieldCapacity < nLeastAirfield) return kAirfieldTooSmall;
  if (!HasMaintenanceCapacity(doc, base)) return kAirBaseWithoutMaintenance;
  return HasLightOilReserve(doc, base) ? kAirBaseReady : kAirBaseWithoutOil;
}

// Looks one route ahead and, unlike CheckAirBaseReadiness, sets no least airfield. A base with no
// route leading on gives true.
bool LacksReadyAdvanceBase(CKavrelDoc& doc, const CBase& base) {
  const CAirRuteArray& rutes = doc.GetAirRuteArray();
  return std::none_of(rutes.begin(), rutes.end(), [&](const CAirRute* p) {
    return p->m_pFrom == &base && p->m_pTo && p->m_pTo->IsAllied() && HasMaintenanceCapacity(doc, *p->m_pTo) &&
           HasLightOilReserve(doc, *p->m_pTo);
  });
}

void RateAirSufficiency(CBase& base, int nEstablishment, double fEnough) {
  constexpr double fNeeded = 0.8;
  const int nWanted = base.m_aAirEstablishment[nEstablishment];
  // With 50 wanted and fEnough 2, fewer than 40 are short, more than 100 are to spare, and both
  // limits themselves are enough. With 0 wanted, the first aircraft is already to spare.
  const int nCount =
      nEstablishment == kFighterEstablishment ? base.CountFighters() : base.m_AirList.CountBombers(kBoth);
  base.m_aSufficiency[nEstablishment] = nCount < static_cast<int>(nWanted * fNeeded)   ? kAircraftShort
                                        : nCount > static_cast<int>(nWanted * fEnough) ? kAircraftToSpare
                                                                                       : kAircraftEnough;
}

void RateAirSufficiency(CKavrelDoc& doc) {
  // How many times its establishment a base may hold before it has aircraft to spare.
  struct CFactors {
    double fFighters, fBombers;
  };
  Trace<kAirRated>();
  for (CBase* p : doc.GetBaseArray()) {
    // Cleared before the side is tested, so a base that has changed hands keeps no old rating.
    p->m_aSufficiency = {kNotRated, kNotRated};
    if (!p->IsAllied()) continue;
    const bool bAppearance = p->m_nAppearanceKind != kNoAppearance;
    const bool bCentre = !bAppearance && doc.GetSinarioHeader().m_pTheatreCentre == p;
    // The order of the cases matters: a base of appearance without a port gets 3 and 4, not 1.5.
    const CFactors factors = bCentre                     ? CFactors{3, 3}
                             : p->m_nPortSize == kNoPort ? CFactors{3, 4}
                             : bAppearance               ? CFactors{1.5, 1.5}
                                                         : CFactors{2, 3};
    RateAirSufficiency(*p, kFighterEstablishment, factors.fFighters);
    RateAirSufficiency(*p, kBomberEstablishment, factors.fBombers);
    Trace<kAirSufficiency>(p, GetSufficiencyName(p->m_aSufficiency[kFighterEstablishment]),
                           GetSufficiencyName(p->m_aSufficiency[kBomberEstablishment]));
  }
}

bool LeadsToBaseRated(CKavrelDoc& doc, const CBase& from, int nEstablishment, int nSufficiency) {
  constexpr int kLeastAirfield = 60;
  constexpr int kLongestWay = 2100;  // km
  // The start is in the list from the outset and each ready base joins it before the search goes
  // deeper, so routes that form a ring can't recurse for ever.
  std::vector<const CBase*> seen{&from};
  const auto search = [&](const auto& self, const CBase& start) -> bool {
    for (const CAirRute* p : doc.GetAirRuteArray()) {
      if (p->m_pFrom != &start || !p->m_pTo || std::ranges::count(seen, p->m_pTo.Get())) continue;
      const CBase& next = *p->m_pTo;
      // The limit holds for each leg, not for the whole way. A base too far from here isn't marked
      // as seen, since a nearer one may still lead to it.
      if (GetPointDistance(start, next) * kKmPerMapUnit >= kLongestWay) continue;
      const int nReadiness = CheckAirBaseReadiness(doc, next, kLeastAirfield);
      Trace<kAirWayLeads>(start, next, nReadiness);
      if (nReadiness != kAirBaseReady) continue;
      Trace<kAirWayRated>(next, nEstablishment == kFighterEstablishment ? "戦" : "爆",
                          GetSufficiencyName(next.m_aSufficiency[nEstablishment]));
      if (next.m_aSufficiency[nEstablishment] == nSufficiency) return true;
      seen.push_back(&next);
      if (self(self, next)) return true;
    }
    return false;
  };
  return search(search, from);
}
