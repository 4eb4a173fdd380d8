/*
 * Turns the power of the US factories into man-hours for aircraft and land weapons and into ship
 * capacity. The off-map factories are walked through in order, those at the coast being repaired
 * on the way, and their power is summed by kind. Civil level and convoy rate then scale each sum.
 */
#include "allies/us_industry.h"

#include "allies/convoys.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/trace_lines.h"

namespace {

bool IsUsFactory(const CBase& base) {
  return base.m_nFactoryKind == kUsAirFactory || base.m_nFactoryKind == kUsLandWeaponFactory ||
         base.m_nFactoryKind == kUsShipyard;
}

// The first inland factory of the kind shows how large those at the coast should be.
int GetFullPower(CKavrelDoc& doc, const CBase& factory) {
  for (int i = kFirstInlandFactory; i < kAfterFactories; ++i)
    if (const CBase* p = doc.GetOffMapBase(i); p && p->m_nFactoryKind == factory.m_nFactoryKind)
      return p->m_nProductionPower;
  // Without an inland model the factory counts as complete, and nothing is repaired.
  return factory.m_nProductionPower;
}

// Returns whether the factory works meanwhile: only yards do.
bool Repair(CKavrelDoc& doc, CBase& factory) {
  const int nTurn = CDays(doc.GetSinarioHeader().m_nDate).m_nTurn;
  const bool bYard = factory.m_nFactoryKind == kUsShipyard;
  const bool bRepairTurn = nTurn == 1 || nTurn == 6;
  const int nMissing = GetFullPower(doc, factory) - factory.m_nProductionPower;
  if (bRepairTurn && nMissing > 0) {
    // Never beyond full power: with 80 of 100 and a step of 30, only 20 are added.
    factory.m_nProductionPower += std::min(factory.GetFactoryExpansionStep(factory.m_bExpanding), nMissing);
    factory.m_bExpanding = true;
    return bYard;
  }
  // Between repair turns a yard keeps the mark of expansion, while other factories lose it.
  if (bRepairTurn || !bYard) factory.m_bExpanding = false;
  return true;
}

}  // namespace

CUsIndustry RunUsFactories(CKavrelDoc& doc) {
  const CNational* const pUsa = doc.GetNational(kNationUsa);
  if (!pUsa) return {};
  int nAir = 0, nLand = 0, nShips = 0;
  for (int i = kFirstCoastFactory; i < kAfterFactories; ++i) {
    CBase* const pFactory = doc.GetOffMapBase(i);
    if (!pFactory || !IsUsFactory(*pFactory)) continue;
    // A coastal factory under repair, unless a yard, adds nothing this turn.
    if (i < kFirstInlandFactory && !Repair(doc, *pFactory)) continue;
    int& nPower = pFactory->m_nFactoryKind == kUsAirFactory          ? nAir
                  : pFactory->m_nFactoryKind == kUsLandWeaponFactory ? nLand
                                                                     : nShips;
    nPower += pFactory->m_nProductionPower;
  }
  const int nPeople = pUsa->m_nCivilLevel, nSupplies = GetUsaConvoyRate(doc);
  // Two percentages, hence 10000: power 500 at 80 and 90 gives 360. The 64-bit product keeps large
  // values from overflowing.
  const auto getOutput = [&](int nPower) { return static_cast<int>(int64_t{nPower} * nPeople * nSupplies / 10000); };
  const int nPercent = doc.GetSinarioHeader().GetUsIndustryPercent();
  // The divisions cut down to whole tens, so their order counts: at 110 percent an output of 365
  // gives 401, then 400. For land weapons the same 401 gives 800, as it is divided by 5 and
  // multiplied by 10. Ship capacity takes no percentage.
  const CUsIndustry industry{.nAirManHours = nPercent * getOutput(nAir) / 100 / 10 * 10,
                             .nLandManHours = nPercent * getOutput(nLand) / 100 / 5 * 10,
                             .nShipCapacity = getOutput(nShips)};
  Trace<kAirIndustry>(nAir, nPeople, nSupplies, industry.nAirManHours);
  Trace<kWeaponIndustry>(nLand, nPeople, nSupplies, industry.nLandManHours);
  Trace<kShipIndustry>(nShips, nPeople, nSupplies, industry.nShipCapacity);
  return industry;
}
