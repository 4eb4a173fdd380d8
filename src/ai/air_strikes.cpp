/*
 * Plans Allied air raids on bases, ports and fleets at sea, with the same steps for bases and
 * carriers. A command collects its sources in random order and one list of targets, then goes
 * through the sources until one of them yields a sortie. For each source a target is drawn within
 * reach, bombers are mustered, then an escort if fighters are expected, then a guide. A raid that
 * turns out too small becomes an empty sortie, so a null pUnit means that the next source is
 * tried. The first sortie with a unit goes to Fly and ends the command; an empty act means that
 * nothing flew.
 */
#include "ai/air_strikes.h"

#include <algorithm>
#include <map>

#include "ai/air_sorties.h"
#include "ai/air_targets.h"
#include "ai/random_order.h"
#include "ai/scouting.h"
#include "data/forces/air_texts.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "orders/air/bombing_fits.h"
#include "platform/trace_lines.h"

namespace {

// Enough to meet half of the raid.
bool HasInterceptors(const CBase& target, int nRaiders) {
  // Half is rounded down: 45 raiders are met by 22 ready interceptors. With 0 or 1 raiders the
  // threshold is 0, and the airfield alone is enough.
  return target.CanOperateLandAircraft() && target.m_AirList.CountReadyInterceptors() >= nRaiders / 2;
}

// Also the number of ready aircraft, of whatever kind, below which a base or a fleet isn't
// considered as a source. A change moves both that choice and the final check in IsLargeEnough.
constexpr int kFewestAtShips = 10;  // bombers, against those at sea, and from carriers against those in port
constexpr int kStillTrue = 3;       // turns after a scout has seen the target
enum EWave { kFirstWave, kSecondWave };

// ---- who flies

using CSources = std::vector<CBasePoint*>;

// Weather is asked last, so only bases that could otherwise send a raid get as far as the storm
// trace. The order is shuffled because callers stop at the first source that succeeds.
CSources FindAirfields(CKavrelDoc& doc) {
  CSources sources;
  for (CBase* p : doc.GetBaseArray())
    if (p->IsAllied() && p->m_AirList.Sum(kReady) >= kFewestAtShips &&
        TraceUnless<kRaidStorm>(IsNoStormOrFogAt(doc, *p), p))
      sources.push_back(p);
  return InRandomOrder(sources);
}

// Narrows the airfields down to those with a port. AsBase needs no null check here, since
// FindAirfields lists nothing but bases, and erasing keeps the shuffled order of the rest.
CSources FindPorts(CKavrelDoc& doc) {
  CSources sources = FindAirfields(doc);
  std::erase_if(sources,
                [](const CBasePoint* p) { return TraceIf<kRaidInland>(p->AsBase()->m_nPortSize == kNoPort, p); });
  return sources;
}

// The fleet of the special raid keeps its aircraft for that.
CSources FindCarrierFleets(CKavrelDoc& doc) {
  // Ready aircraft are added up over all carriers of a fleet: two carriers with 6 and 5 ready
  // reach the ten together, though neither does alone.
  std::map<CForce*, int> ready;
  for (const CShip* p : doc.GetShipArray())
    if (p->m_pAirList && p->m_pLocation && p->m_pClass->GetTypeGroup() == kGroupCarrier)
      if (CForce* const pFleet = p->m_pLocation->AsForce(); pFleet && !pFleet->IsJapanese() && !pFleet->m_pLink)
        ready[pFleet] += p->m_pAirList->Sum(kReady);
  CSources sources;
  // Walks the force array and not the map, whose order follows memory addresses and could differ
  // from run to run before the shuffle.
  for (CForce* p : doc.GetForceArray())
    if (const auto it = ready.find(p); it != ready.end() && it->second >= kFewestAtShips && p->m_bFleet &&
                                       TraceUnless<kRaidSpecialFleet>(p->m_nVoyageMode != kVoyageSpecialForceOut, p) &&
                                       TraceUnless<kRaidStorm>(IsClearOrCloudyAt(doc, *p), p))
      sources.push_back(p);
  return InRandomOrder(sources);
}

// ---- how many, and with what

void TakeEscort(CMuster& muster) {
  // At most one fighter for each aircraft already taken, and no more than can still start: with 60
  // bombers and a deck of 100 it is min(60, 40) = 40. The bombers must be taken first, as with a
  // count of 0 the escort would be 0 too.
  const int nMost = std::min(muster.GetCount(), muster.GetDeck() - muster.GetCount());
  Trace<kRaidEscort>(nMost);
  muster.TakeEscort(nMost);
}

// The last step of each raid. Finish moves the sortie out of the muster, so everything that reads
// the raid comes before it.
CAirSortie FinishIfLarge(CMuster& muster) {
  const CAirForce& raid = muster.GetUnit();
  const int nBombers = raid.CountStrikeAircraft();
  Trace<kRaidMustered>(raid.m_pTarget, muster.GetKm(), nBombers, raid.GetAircraftCount() - nBombers);
  if (IsLargeEnough(raid)) return muster.Finish();
  Trace<kRaidTooSmall>(raid.m_pStart, raid.m_pTarget, raid.GetAircraftCount());
  return {};
}

// Of the raid on a base that isn't strong: it differs from place to place, and from turn to turn.
int GetUsualSize(CKavrelDoc& doc, const CBase& target) {
  // Both last digits are put into groups: 0-2 give 0, 3-5 give 1, 6-8 give 2, and 9 gives 3. Date
  // 47 gives 2 and base index 14 gives 1, so the raid has 70 aircraft. Within a turn the same base
  // gets the same size, whoever attacks it.
  const int nDay = doc.GetSinarioHeader().m_nDate % 10 / 3, nPlace = doc.GetBaseIndex(&target) % 10 / 3;
  return nDay > nPlace ? 70 : nDay == nPlace ? 80 : 90;
}

// The order of the steps matters: the target sets the distance by which loads are selected, and
// the bombers taken decide the approach and the escort.
CAirSortie MakeStrikeOnBase(CKavrelDoc& doc, CBasePoint& from, const CStrikeTargets& targets, EWave wave) {
  const CBombings bombings = wave == kFirstWave ? CBombings{kDiveBombing, kGlideBombing}
                                                : CBombings{kDiveBombing, kGlideBombing, kLevelBombing};
  // Drawn at random, so each source may get a different target from the same list. The muster is
  // only set up once there is one.
  const CStrikeTarget* const pTarget = targets.PickWithin(from, GetStrikeReach(from));
  if (!pTarget) return {};
  CMuster muster(doc, from, &CAirOrganize::AddBombingEntries);
  CBase& base = *pTarget->pPoint->AsBase();
  muster.SetTarget(base, kBombingLow, wave == kFirstWave ? kBaseStrike1 : kBaseStrike2);
  Trace<kRaidOnBase>(from, base, pTarget->bStrong, muster.GetKm(), muster.GetDeck());
  muster.Select([&](CAirOrganize& group) {
    SelectBestBombFits(group, muster.GetKm());
    ExcludeRareTypes(group);
  });
  // A strong target gets as many as can start at all, any other a fixed 70 to 90.
  const int nMost = pTarget->bStrong ? muster.GetDeck() : GetUsualSize(doc, base);
  Trace<kRaidSize>(nMost);
  muster.TakeBombers(bombings, nMost);
  // Replaces the low approach given to SetTarget, and needs the bombers to be in the unit already.
  // Carriers, first waves and raids on bases not seen by a scout within three turns keep
  // kBombingLow.
  if (from.IsBase() && wave == kSecondWave && WasScouted(doc, base, kStillTrue))
    muster.GetUnit().m_nMission = ChooseApproach(doc, muster.GetUnit(), false).nMission;
  // Asked before fighters join, so the interceptors are compared with the bombers alone.
  if (HasInterceptors(base, muster.GetCount())) TakeEscort(muster);
  muster.TakeGuide();
  return FinishIfLarge(muster);
}

// Torpedoes for bombers, else the heaviest of the bombs that help.
void SelectStrikeFits(CAirOrganize& group, int nKm, bool bSmallBombs, bool bMediumBombs) {
  // Slot -1 stands for no useful load. Aircraft that are neither bombers nor fighters keep it, and
  // fighters are only looked at for bombs, not torpedoes.
  group.KeepChosenSlots([=](const CAir& air) {
    int nSlot = -1;
    if (air.IsBomber())
      nSlot = FindTorpedoOrHeaviestSlot(air, nKm, bSmallBombs, bMediumBombs);
    else if (air.IsFighter())
      nSlot = FindHeaviestBombSlot(air, nKm, bSmallBombs, bMediumBombs);
    // Without a slot there is nothing to index, so load name 0 is traced instead of reading
    // m_aSlots at -1.
    Trace<kRaidFit>(air, nSlot < 0 ? "なし" : AirSlotNames[nSlot],
                    AirLoadNames[nSlot < 0 ? 0 : air.m_aSlots[nSlot].m_nLoadKind]);
    return nSlot;
  });
}

// Against thick decks only heavy bombs help. The more there is to sink, the more fly.
void TakeShipBombers(CMuster& muster, const CShipArray& ships, const CBombings& bombings, bool bMany) {
  constexpr int kThickDeck = 100, kThickestDeck = 150;
  // The thinnest deck decides for the whole raid, so a single unarmoured ship lets in every size
  // of bomb. At 120 small bombs are out and medium ones still allowed; at 150 both are out.
  // Without ships it counts as 0.
  const CShip* const pThinnest = ships.FindSmallest([](const CShip& ship) { return ship.m_pClass->m_nDeckArmour; });
  const int nThinnest = pThinnest ? pThinnest->m_pClass->m_nDeckArmour : 0;
  muster.Select([&](CAirOrganize& group) {
    SelectStrikeFits(group, muster.GetKm(), nThinnest < kThickDeck, nThinnest < kThickestDeck);
    group.ExcludeFloatPlanes();
    ExcludeRareTypes(group);
  });
  const bool bFromBase = muster.GetUnit().m_pStart->IsBase();
  // Steps of shipping that call for one bomber; fewer steps mean more bombers. For 12000 steps a
  // base sends 40, or 60 with bMany, and carriers send 30 or 48.
  const int nStepsForOne = bFromBase ? (bMany ? 200 : 300) : (bMany ? 250 : 400);
  const int nSteps = ships.GetTotalSteps();
  // The minimum of ten is applied first and the deck last, so a small deck can still push the
  // number below ten. IsLargeEnough then turns such a raid down.
  const int nMost = std::min(std::max(nSteps / nStepsForOne, kFewestAtShips), muster.GetDeck());
  Trace<kRaidSizeAtSea>(nSteps, nMost);
  muster.TakeBombers(bombings, nMost);
}

bool IsWindyOrCloudyAt(CKavrelDoc& doc, const CBasePoint& point) {
  return doc.GetWeather().GetWeatherAt(point) != kFine;  // others were left out before
}

CAirSortie MakeStrikeOnPort(CKavrelDoc& doc, CBasePoint& from, const CStrikeTargets& targets, EWave wave) {
  CBombings bombings{kTorpedoBombing, kDiveBombing, kGlideBombing};
  if (from.IsForce()) std::swap(bombings[0], bombings[1]);  // carriers send their dive bombers first
  // Appended after the swap, so level bombers come last for bases and carriers alike.
  if (wave == kSecondWave) bombings.push_back(kLevelBombing);
  const CStrikeTarget* const pTarget = targets.PickWithin(from, GetStrikeReach(from));
  if (!pTarget) return {};
  CMuster muster(doc, from, &CAirOrganize::AddBombingEntries);
  CBase& port = *pTarget->pPoint->AsBase();
  muster.SetTarget(port, kBombingLow, kPortStrike);
  Trace<kRaidOnPort>(from, port, muster.GetKm());
  // For bases the second wave is the larger one; for carriers the weather over the port decides
  // instead.
  const bool bMany = from.IsBase() ? wave == kSecondWave : IsWindyOrCloudyAt(doc, port);
  // Ships in dock don't count here, just as they don't in FindPortTargets, so the deck armour and
  // the size of the raid rest on the ships that made the port a target.
  TakeShipBombers(muster, doc.GetShipArray().GetShipsAtBaseNotInDock(port), bombings, bMany);
  if (HasInterceptors(port, muster.GetCount())) TakeEscort(muster);
  muster.TakeGuide();
  return FinishIfLarge(muster);
}

// Goes by type and condition of the ship; the aircraft aboard aren't counted. One such ship is
// enough for the raid to get an escort.
bool HasAircraftToFight(const CShip& ship) {
  const int nGroup = ship.m_pClass->GetTypeGroup();
  return (nGroup == kGroupCarrier || nGroup == kGroupTender) && ship.IsOperational();
}

CAirSortie MakeStrikeOnFleet(CKavrelDoc& doc, CBasePoint& from, const CStrikeTargets& targets) {
  const CBombings bombings{kDiveBombing, kTorpedoBombing, kGlideBombing, kLevelBombing};
  const CStrikeTarget* const pTarget = targets.PickWithin(from, GetStrikeReach(from));
  if (!pTarget) return {};
  CMuster muster(doc, from, &CAirOrganize::AddBombingEntries);
  CForce& fleet = *pTarget->pPoint->AsForce();
  const CShipArray ships = fleet.GetShips();
  muster.SetTarget(fleet, kBombingLow, kFleetStrike);
  Trace<kRaidOnFleet>(from, fleet, muster.GetKm(), WeatherNames[doc.GetWeather().GetWeatherAt(fleet)]);
  TakeShipBombers(muster, ships, bombings, IsWindyOrCloudyAt(doc, fleet));
  if (ships.Any(HasAircraftToFight)) TakeEscort(muster);
  muster.TakeGuide();
  return FinishIfLarge(muster);
}

// ---- what a command tries

// A third of its bombers have flown, and the field holds all: the rest stays.
bool IsResting(const CBasePoint& from) {
  // Carriers never rest, and a base without bombers always does. With 50 bombers a base rests once
  // 16 have flown, if its capacity is at least 50; with less capacity it goes on. Only raids on
  // bases ask this, those on ports and fleets don't.
  const CBase* const pBase = from.AsBase();
  if (!pBase) return false;
  const int nBombers = pBase->m_AirList.CountBombers(kBoth), nFlown = pBase->m_AirList.CountBombers(kUsed);
  const int nAirfield = pBase->m_nAirfieldCapacity;
  if (nBombers == 0) return true;
  return TraceIf<kRaidResting>(nFlown >= nBombers / 3 && nAirfield >= nBombers, from, nAirfield, nBombers, nFlown);
}

// The first wave also rates garrisons, the second only aircraft. Targets are listed once, and
// sources that rest or can't muster enough are passed over.
CAct StrikeBases(CKavrelDoc& doc, const CSources& sources, EWave wave, CStage& stage) {
  if (sources.empty()) return {};
  const CStrikeTargets targets = FindBaseTargets(doc, wave == kFirstWave);
  Trace<kRaidBases>(wave, targets.size());
  if (targets.empty()) return {};
  for (CBasePoint* p : sources) {
    if (IsResting(*p)) continue;
    if (CAirSortie sortie = MakeStrikeOnBase(doc, *p, targets, wave); sortie.pUnit)
      return Fly(doc, std::move(sortie), stage);
  }
  return {};
}

CAct StrikePorts(CKavrelDoc& doc, const CSources& sources, EWave wave, CStage& stage) {
  constexpr int kLargeFleet = 10000, kAnyShip = 1;  // steps
  if (sources.empty()) return {};
  Trace<kRaidPorts>(wave);
  const CStrikeTargets targets = FindPortTargets(doc, wave == kFirstWave ? kLargeFleet : kAnyShip);
  if (targets.empty()) return {};
  for (CBasePoint* p : sources) {
    CAirSortie sortie = MakeStrikeOnPort(doc, *p, targets, wave);
    if (!sortie.pUnit) continue;
    CBase& port = *sortie.pUnit->m_pTarget->AsBase();
    // When no scout has seen the port for three turns, the reconnaissance becomes the command and
    // the mustered raid is dropped unflown. If ScoutBase has nothing to send, the raid flies all
    // the same.
    const CAct scouting = WasScouted(doc, port, kStillTrue) ? CAct() : ScoutBase(doc, port, stage);
    if (TraceIf<kRaidScoutsFirst>(!scouting.empty())) return scouting;
    return Fly(doc, std::move(sortie), stage);
  }
  return {};
}

struct CRaidSize {
  int nAircraft, nBombers;
};

// One of the two is enough. Who has but one front, and many aircraft there, waits until a large raid is ready.
CRaidSize GetSmallestRaid(const CBase* pBase) {
  // Carriers have no base and are measured like the Pacific, by 40 aircraft or 30 bombers.
  switch (pBase ? pBase->m_nRegion : kRegionPacific1) {
    case kRegionManchuria:
    case kRegionSoviet:
    case kRegionNorthSakhalin:
      return {140, 100};
    case kRegionBurma:
    case kRegionIndia:
      return {90, 60};
    default:
      return {40, 30};
  }
}

}  // namespace

// Ten bombers do against a fleet, and for carriers against a port. Otherwise either number of the
// region is enough: from Burma 70 bombers with 10 fighters miss the 90 aircraft but pass with 60
// bombers.
bool IsLargeEnough(const CAirForce& raid) {
  const CBase* const pBase = raid.m_pStart->AsBase();
  const int nBombers = raid.CountStrikeAircraft();
  if (raid.m_nStrikeKind == kFleetStrike || (raid.m_nStrikeKind == kPortStrike && !pBase))
    return nBombers >= kFewestAtShips;
  const CRaidSize fewest = GetSmallestRaid(pBase);
  return raid.GetAircraftCount() >= fewest.nAircraft || nBombers >= fewest.nBombers;
}

CAct StrikeFromCarriers(CKavrelDoc& doc, CStage& stage) {
  if (CheckFlags[CF_CPU_AIR_BOMBING_ONLY_STOP]) return {};
  // Drawn once, so all four attempts below go through the fleets in the same order. Large ports
  // come first and ports with any ship last.
  const CSources fleets = FindCarrierFleets(doc);
  if (fleets.empty()) return {};
  CAct act = StrikePorts(doc, fleets, kFirstWave, stage);
  if (act.empty()) act = StrikeBases(doc, fleets, kFirstWave, stage);
  if (act.empty()) act = StrikeBases(doc, fleets, kSecondWave, stage);
  return act.empty() ? StrikePorts(doc, fleets, kSecondWave, stage) : act;
}

CAct StrikeFleets(CKavrelDoc& doc, CStage& stage) {
  if (CheckFlags[CF_CPU_AIR_BOMBING_ONLY_STOP]) return {};
  const CStrikeTargets targets = FindFleetTargets(doc);
  Trace<kRaidFleets>(targets.size());
  if (targets.empty()) return {};
  // Both lists are built before the loop starts, so the bases are searched and shuffled even if a
  // carrier fleet then flies.
  for (const CSources& sources : {FindCarrierFleets(doc), FindPorts(doc)})
    for (CBasePoint* p : sources)
      if (CAirSortie sortie = MakeStrikeOnFleet(doc, *p, targets); sortie.pUnit)
        return Fly(doc, std::move(sortie), stage);
  return {};
}

CAct StrikeWithDiveBombers(CKavrelDoc& doc, CStage& stage) {
  if (CheckFlags[CF_CPU_AIR_BOMBING_ONLY_STOP]) return {};
  const CAct act = StrikePorts(doc, FindPorts(doc), kFirstWave, stage);
  return act.empty() ? StrikeBases(doc, FindAirfields(doc), kFirstWave, stage) : act;
}

// The reverse of the first wave: bases come before ports.
CAct StrikeWithAllBombers(CKavrelDoc& doc, CStage& stage) {
  if (CheckFlags[CF_CPU_AIR_BOMBING_ONLY_STOP]) return {};
  const CAct act = StrikeBases(doc, FindAirfields(doc), kSecondWave, stage);
  return act.empty() ? StrikePorts(doc, FindPorts(doc), kSecondWave, stage) : act;
}
