/*
 * Fits out the ships of an Allied fleet with aircraft before it sails. LoadCarrierAircraft finds
 * the row for nationality and voyage in a table of mixes, and FillCarrier turns its percentages
 * into numbers of the newest types the ship can launch. Other ships that carry aircraft get float
 * planes without regard to the table. The FindBest functions share one search, FindNewest, and
 * differ only in their conditions. Filling replaces what was aboard, so a ship that is to keep its
 * aircraft must be passed over before Fill.
 */
#include "allies/carrier_aircraft.h"

#include <algorithm>
#include <utility>

#include "data/forces/air_array.h"
#include "data/forces/air_list.h"
#include "data/forces/force.h"
#include "data/forces/nationality.h"
#include "data/forces/ship_array.h"
#include "doc/kavrel_doc.h"
#include "platform/trace_lines.h"

namespace {

// In percent of what a carrier holds.
struct CMix {
  // The share of fighters serves to show that a mix isn't empty. Their actual number is whatever
  // the other three shares leave.
  int nFighters = 0, nNightFighters = 0, nBombers = 0, nAttackers = 0;
  bool bArmyBombers = false;  // large ones: a quarter of the number
};

struct CFleetMix {
  int nNationality;
  int nVoyageMode;
  // The first, third and fifth carrier take the first mix, those between them the second. Escort
  // carriers don't count in this.
  CMix aCarriers[2];  // in turn
  CMix escortCarriers;
};
// All shares are zero, by which LoadCarrierAircraft knows that it must leave the carrier alone.
constexpr CMix kKeep{};
constexpr CMix kArmyRaid{.nBombers = 100, .bArmyBombers = true};
// At most one row should exist for a nationality and voyage, since the search stops at the first.
// Without a row the carriers keep their aircraft.
constexpr CFleetMix kFleets[] = {
    {kAmerican, kVoyageLandingOut, {{80, 0, 0, 20}, {80, 0, 0, 20}}, {80, 0, 0, 20}},
    {kAmerican, kVoyageSupplyOut, {kKeep, kKeep}, {70, 0, 0, 30}},
    {kAmerican, kVoyageTransfer, {{40, 0, 30, 30}, {40, 0, 30, 30}}, {50, 0, 0, 50}},
    {kAmerican, kVoyageTaskForceOut, {{0, 40, 30, 30}, {40, 0, 30, 30}}, {40, 0, 0, 60}},
    {kAmerican, kVoyageSpecialForceOut, {kArmyRaid, {100, 0, 0, 0}}, {40, 0, 0, 60}},
    {kBritish, kVoyageSupplyOut, {kKeep, kKeep}, {70, 0, 0, 30}},
    {kBritish, kVoyageTransfer, {{30, 30, 0, 40}, {30, 30, 0, 40}}, {50, 0, 0, 50}},
    {kBritish, kVoyageTaskForceOut, {{30, 30, 0, 40}, {30, 30, 0, 40}}, {40, 0, 0, 60}},
    {kBritish, kVoyageSpecialForceOut, {kArmyRaid, {50, 50, 0, 0}}, {40, 0, 0, 60}},
};

// ---- the newest type that suits, or null

bool SuitsCarrier(const CAir& air, int nRole, int nLaunchLevel) {
  return air.m_nBasing == CAir::kCarrierBased && air.m_nRole == nRole && air.m_nLaunchLevel <= nLaunchLevel;
}

// Types that can carry a torpedo are left to the torpedo bombers, whatever their role.
bool IsCarrierFighter(const CAir& air, int nLaunchLevel) {
  // Ships that can launch better fighters pass this one over.
  return SuitsCarrier(air, CAir::kFighter, nLaunchLevel) && !air.HasTorpedoLoad() &&
         !(nLaunchLevel >= 60 && air.m_strName == "F4F8艦戦");
}

template <class Condition>
CAir* FindNewest(const CAirArray& types, int nNationality, Condition condition) {
  // The newest is the one with the highest m_nRequiredPoints; of two equal ones the earlier in the
  // array stays. Types with negative points are never chosen, nor are those not yet producible.
  CAir* pNewest = nullptr;
  for (CAir* p : types)
    if (p->m_nNationality == nNationality && p->m_nDevelopmentState == CAir::kProducible && p->m_nRequiredPoints >= 0 &&
        condition(*p) && (!pNewest || p->m_nRequiredPoints > pNewest->m_nRequiredPoints))
      pNewest = p;
  return pNewest;
}

// ---- who carries what

// Whose aircraft a ship carries, or -1.
int GetAirNation(const CShip& ship) {
  // Ships and aircraft number their nations differently, so a ship's nationality must pass through
  // here before any search for types. Thai ships fly what the Dutch have.
  switch (ship.m_nNationality) {
    case kAmerican:
      return CAir::kUsa;
    case kBritish:
      return CAir::kBritain;
    case kSoviet:
      return CAir::kSovietUnion;
    case kDutch:
    case kThai:
      return CAir::kNetherlands;
    case kFrench:
      return CAir::kFrance;
    default:
      return -1;
  }
}

struct CGroup {
  CAir* pType;
  int nCount;
};

void Fill(CShip& ship, std::initializer_list<CGroup> groups) {
  // Comes before the groups are looked at: if no group has both a type and a number, the ship ends
  // up without aircraft.
  ship.ResetAirList();
  for (const CGroup& group : groups)
    if (group.pType && group.nCount > 0) {
      // Adds instead of setting, because two groups can name the same type: the newest fighter may
      // also be the newest night fighter.
      ship.m_pAirList->Of(group.pType).m_nReady += group.nCount;
      Trace<kDeckType>(group.pType, group.nCount);
    }
}

void FillCarrier(const CAirArray& types, CShip& ship, const CMix& mix) {
  const int nCapacity = ship.m_pClass->m_nAircraft;
  const int nNation = GetAirNation(ship);
  // The limit for what can take off. Escort carriers therefore get older or lighter types than the
  // large ones when the newest needs more than 50.
  const int nLaunchLevel = ship.m_pClass->m_nType == kEscortCarrier ? 50 : 60;
  const auto share = [nCapacity](int nPercent) { return nCapacity * nPercent / 100; };
  CGroup fighters{FindBestCarrierFighter(types, nNation, nLaunchLevel), share(mix.nFighters)};
  CGroup nightFighters{FindBestCarrierNightFighter(types, nNation, nLaunchLevel), share(mix.nNightFighters)};
  CGroup bombers{FindBestCarrierDiveBomber(types, nNation, nLaunchLevel), share(mix.nBombers)};
  CGroup attackers{FindBestCarrierTorpedoBomber(types, nNation), share(mix.nAttackers)};
  // Takes up what rounding loses. A carrier for 72 with shares of 40, 0, 30 and 30 gets 21
  // bombers, 21 attackers and 30 fighters, where 40 percent would be 28.
  fighters.nCount = nCapacity - nightFighters.nCount - bombers.nCount - attackers.nCount;
  // Must follow the count of fighters, or they would fill the room that the large bombers need. Of
  // 72 places 18 bombers remain and the rest stays empty.
  if (mix.bArmyBombers) bombers = {types.FindByName("B25B軽爆"), bombers.nCount / 4};

  // Leaves the old aircraft aboard. Night fighters needn't be asked for, since any type that suits
  // them would also have been found as a fighter.
  if (!fighters.pType && !bombers.pType && !attackers.pType) return;

  // Others take the places of a type that the nation doesn't have.
  const auto replace = [](CGroup& missing, CGroup& by) {
    if (!missing.pType) by.nCount += std::exchange(missing.nCount, 0);
  };
  // The order passes numbers along. Take 18 fighters, 18 night fighters and 24 attackers: without
  // a torpedo bomber the 24 go to the bombers, and without a dive bomber on to the fighters, which
  // become 42. Fighters come last so that they can collect from the others before handing over.
  replace(attackers, bombers);
  replace(nightFighters, fighters);
  replace(bombers, fighters);
  replace(fighters, bombers);
  Trace<kDeckMix>(fighters.nCount, nightFighters.nCount, bombers.nCount, attackers.nCount);
  Fill(ship, {fighters, nightFighters, bombers, attackers});
}

}  // namespace

void LoadCarrierAircraft(CKavrelDoc& doc, int nNationality, int nVoyageMode, const CShipArray& ships) {
  const CAirArray& types = doc.GetAirArray();
  const auto pFleet = std::find_if(std::begin(kFleets), std::end(kFleets), [=](const CFleetMix& fleet) {
    return fleet.nNationality == nNationality && fleet.nVoyageMode == nVoyageMode;
  });
  Trace<kDeckLoading>();
  int nCarriers = 0;
  for (CShip* p : ships) {
    const CClass& type = *p->m_pClass;
    Trace<kDeckOf>(p);
    if (type.GetTypeGroup() != kGroupCarrier) {
      // Float planes are renewed on every voyage, even one that has no row in the table.
      if (TraceIf<kDeckSeaplanes>(type.m_nAircraft > 0, NationalityNames[p->m_nNationality]))
        Fill(*p, {{FindBestShipFloatPlane(types, GetAirNation(*p)), type.m_nAircraft}});
    } else if (pFleet != std::end(kFleets)) {
      const bool bEscort = type.m_nType == kEscortCarrier;
      // The counter advances only for carriers that aren't escort carriers, so the order of ships
      // in the array decides which gets which mix.
      const CMix& mix = bEscort ? pFleet->escortCarriers : pFleet->aCarriers[nCarriers++ % 2];
      if (mix.nFighters + mix.nNightFighters + mix.nBombers > 0) FillCarrier(types, *p, mix);
    }
  }
}

CAir* FindBestCarrierFighter(const CAirArray& types, int nNationality, int nLaunchLevel) {
  return FindNewest(types, nNationality, [=](const CAir& air) { return IsCarrierFighter(air, nLaunchLevel); });
}

CAir* FindBestCarrierNightFighter(const CAirArray& types, int nNationality, int nLaunchLevel) {
  return FindNewest(types, nNationality,
                    [=](const CAir& air) { return air.m_bNight && IsCarrierFighter(air, nLaunchLevel); });
}

CAir* FindBestCarrierDiveBomber(const CAirArray& types, int nNationality, int nLaunchLevel) {
  return FindNewest(types, nNationality, [=](const CAir& air) {
    return SuitsCarrier(air, CAir::kBomber, nLaunchLevel) && air.m_nBombingType == CAir::kDive;
  });
}

CAir* FindBestCarrierTorpedoBomber(const CAirArray& types, int nNationality) {
  // Asks neither for a role nor for a launch level, so an escort carrier may get the same type as
  // a large one.
  return FindNewest(types, nNationality,
                    [](const CAir& air) { return air.m_nBasing == CAir::kCarrierBased && air.HasTorpedoLoad(); });
}

CAir* FindBestShipFloatPlane(const CAirArray& types, int nNationality) {
  return FindNewest(types, nNationality, [](const CAir& air) { return air.m_nBasing == CAir::kShipFloatPlane; });
}
