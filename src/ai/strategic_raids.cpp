/*
 * Sends heavy bombers against Japanese industry, one act per call. RaidIndustry goes through the
 * bomber bases in random order, has the factories in reach of each ranked, and picks one of the
 * best for RaidFactory. That may return a scouting flight in place of the raid; a later call in
 * the same turn then finds the factory seen and prefers it. A base that brings about no act gives
 * way to the next.
 */
#include "ai/strategic_raids.h"

#include <algorithm>
#include <unordered_map>

#include "ai/air_sorties.h"
#include "ai/air_strikes.h"
#include "ai/air_targets.h"
#include "ai/random_order.h"
#include "ai/scouting.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/off_map_places.h"
#include "data/world/rute.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "orders/air/bombing_fits.h"
#include "platform/check_flags.h"
#include "platform/trace_lines.h"

namespace {

// Asked of the base as a whole, of its usable bombers and of those that reach a factory. The raid
// itself is measured by it only when it comes from beyond the map.
constexpr int kFewestBombers = 50;

// The order counts: Rank sorts by these values downwards, so the last one is the most welcome
// target.
enum EPriority { kWellDefended, kManyGuns, kOpen, kOpenToMost };
struct CFactory {
  CBase* pBase;
  int nProduction;
  int nBombers;  // that reach it
  EPriority priority = kOpen;
};
using CFactories = std::vector<CFactory>;

// Interceptors for night and for great heights, more than a raid can stand.
bool IsWellDefended(CKavrelDoc& doc, const CBase& target, int nBombers) {
  constexpr int kNearKm = 140;
  const auto countHigh = [](const CAirList& list) {
    return list.SumIf(kReady, [](const CAir& air) { return air.HasInterceptEquipment() && air.m_bHighAltitude; });
  };
  // A single base must have enough of both kinds; neighbours aren't added up. Against 60 bombers
  // it takes 120 ready interceptors for great heights and 120 for the night. The target itself is
  // among the bases looked at.
  return std::ranges::any_of(doc.GetBaseArray(), [&](const CBase* p) {
    return p->m_nSide == target.m_nSide && GetPointDistance(*p, target) * kKmPerMapUnit <= kNearKm &&
           IsNoStormOrFogAt(doc, *p) && countHigh(p->m_AirList) >= 2 * nBombers &&
           p->m_AirList.CountNightInterceptors() >= 2 * nBombers;
  });
}

using CPortFire = std::unordered_map<const CBase*, int>;  // of the anti-aircraft guns of all ships there

CPortFire GetPortFire(CKavrelDoc& doc) {
  CPortFire fire;
  // Ships in dock don't add their guns. Rank has this summed up once for all factories, which
  // saves a pass over all ships for each of them.
  for (const CShip* p : doc.GetShipArray())
    if (const CBase* const pPort = p->GetBase(); pPort && pPort->IsJapanese() && !p->IsInDock())
      fire[pPort] += p->GetAntiAircraftFire();
  return fire;
}

bool HasManyGuns(const CFactory& factory, CPortFire& ships) {
  constexpr int kFireForOne = 40;
  const int nFire = factory.pBase->m_LandList.GetAntiAircraftFire() + ships[factory.pBase];
  // Whole numbers on both sides: 60 or 61 bombers count as 30, so the guns are too many from a
  // fire of 1200 on.
  return nFire / kFireForOne >= factory.nBombers / 2;
}

// The best first.
void Rank(CKavrelDoc& doc, CFactories& factories) {
  if (factories.empty()) return;
  CPortFire ships = GetPortFire(doc);
  int nMost = 0;
  for (CFactory& factory : factories) {
    factory.priority = IsWellDefended(doc, *factory.pBase, factory.nBombers) ? kWellDefended
                       : HasManyGuns(factory, ships)                         ? kManyGuns
                                                                             : kOpen;
    // The maximum must be known before the next loop can promote anyone. Defended factories don't
    // raise it, or else no open one might match it.
    if (factory.priority == kOpen) nMost = std::max(nMost, factory.nBombers);
  }
  // All open factories that share the maximum are promoted, not just one.
  for (CFactory& factory : factories)
    if (factory.priority == kOpen && factory.nBombers == nMost) factory.priority = kOpenToMost;
  // Production decides only within a priority: a factory open to most with 20 comes before a
  // merely open one with 80.
  std::ranges::sort(factories, std::greater(),
                    [](const CFactory& factory) { return std::pair(factory.priority, factory.nProduction); });
  Trace<kIndustryList>();
  for (const CFactory& factory : factories)
    Trace<kIndustryFactory>(factory.pBase, factory.priority, factory.nProduction, factory.nBombers);
}

int CountReady(const CBase& from, std::string_view strType) {
  return from.m_AirList.SumIf(kReady, [=](const CAir& air) { return air.m_strName == strType; });
}

// The farther the Americans are from Tokyo the larger their bombers must be. The British and the Soviets use all.
int CountUsableBombers(CKavrelDoc& doc, const CBase& from) {
  // Up to 2000 km from Tokyo each land-based level bomber counts, up to 2300 the B36, B29 and B32,
  // up to 3000 the B36 and B29, and beyond that none. The number only admits a base to the raids;
  // RaidFactory selects the aircraft by itself.
  constexpr int kForAll = 2000, kForB32 = 2300, kFarthest = 3000;  // km
  const int nB36 = CountReady(from, "B36重爆");
  if (from.m_bOffMap) return nB36;
  if (from.m_nRegion == kRegionIndianOcean || from.m_nRegion == kRegionSoviet)
    return from.m_AirList.CountBombers(kReady);
  const CBase* const pTokyo = doc.GetBaseArray().FindByName("東京");
  // Without Tokyo the distance is 0, and all land-based level bombers count.
  const int nKm = pTokyo ? GetPointDistance(from, *pTokyo) * kKmPerMapUnit : 0;
  if (TraceIf<kIndustryFar>(nKm > kFarthest, from)) return 0;
  if (nKm <= kForAll) return from.m_AirList.SumIf(kReady, [](const CAir& air) { return air.IsLandLevelBomber(); });
  return nB36 + CountReady(from, "B29重爆") + (nKm <= kForB32 ? CountReady(from, "B32重爆") : 0);
}

// Those that reach it. B36 from beyond the map reach any place.
int CountBombers(const CBase& from, const CBase& target) {
  if (from.m_bOffMap) return CountReady(from, "B36重爆");
  constexpr int kFarthestBritish = 2400;  // km
  const int nKm = GetPointDistance(from, target) * kKmPerMapUnit;
  if (from.m_nRegion == kRegionIndianOcean && nKm > kFarthestBritish) return 0;
  // A slot of 0 or more means that the aircraft can carry a bomb load over this distance; a
  // negative one means that it can't.
  return from.m_AirList.SumIf(
      kReady, [=](const CAir& air) { return air.IsLandLevelBomber() && FindBestBombSlot(air, nKm) >= 0; });
}

// Japan's own, and those that the British reach from the Indian Ocean.
CFactories FindFactories(CKavrelDoc& doc, const CBase& from, const std::vector<CBase*>& aTargets) {
  CFactories factories;
  for (CBase* p : aTargets) {
    if (p->m_nRegion != kRegionJapan && from.m_nRegion != kRegionIndianOcean) continue;
    const int nBombers = CountBombers(from, *p);
    if (nBombers < kFewestBombers) continue;
    // A shipyard counts for a quarter: with a production of 80 it ranks like another factory with
    // 20.
    factories.push_back({p, p->m_nProductionPower / (p->m_nFactoryKind == kShipyard ? 4 : 1), nBombers});
  }
  Rank(doc, factories);
  return factories;
}

// One of the best five. Whoever was seen in this turn is raided before another one is scouted.
CBase* ChooseFactory(CKavrelDoc& doc, CFactories factories) {
  constexpr size_t kBest = 5;
  if (factories.size() > kBest) factories.resize(kBest);
  // The list is sorted, so this finds the best of those seen. One that was seen but ranks sixth or
  // lower has already been cut off.
  const auto itSeen = std::ranges::find_if(factories, [&](const CFactory& f) { return WasScouted(doc, *f.pBase, 1); });
  if (itSeen != factories.end()) return itSeen->pBase;
  return factories.empty() ? nullptr : factories[Random(static_cast<int>(factories.size()))].pBase;
}

CAct ScoutFirst(CKavrelDoc& doc, CBase* pBase, CStage& stage) {
  // Empty also when no scout can fly, not just when the base was already seen. The callers then go
  // on with the raid, so a lack of scouts doesn't block it.
  return pBase && !WasScouted(doc, *pBase, 1) ? ScoutBase(doc, *pBase, stage) : CAct();
}

int CountDefenders(const CBase& target, int nMission) {
  const CAirList& list = target.m_AirList;
  const int n = nMission == kBombingLow    ? list.Sum(kReady)
                : nMission == kBombingHigh ? list.SumIf(kReady, [](const CAir& air) { return air.m_bHighAltitude; })
                                           : list.SumIf(kReady, [](const CAir& air) { return air.m_bNight; });
  // Aircraft beyond the capacity of the airfield don't count: of 90 ready ones at a field for 60
  // only 60 do.
  return std::min(n, target.m_nAirfieldCapacity);
}

CAct RaidFactory(CKavrelDoc& doc, CBase& from, CBase& target, CStage& stage) {
  if (const CAct scouting = ScoutFirst(doc, &target, stage); !scouting.empty()) return scouting;
  CMuster muster(doc, from, &CAirOrganize::AddBombingEntries);
  // The low mission is provisional; the approach chosen further down replaces it.
  muster.SetTarget(target, kBombingLow, kStrategicRaid);
  Trace<kIndustryRaid>(from.m_bOffMap ? "Ｂ３６" : "", from, target, muster.GetKm());
  muster.Select([&](CAirOrganize& group) {
    constexpr int kFromAmerica = 10000;  // km
    // For bases beyond the map a fixed distance takes the place of the measured one. The result -1
    // stands for no slot and keeps other types out of the raid.
    group.KeepChosenSlots([&](const CAir& air) {
      if (from.m_bOffMap) return air.m_strName == "B36重爆" ? FindBestBombSlot(air, kFromAmerica) : -1;
      return air.IsLandLevelBomber() ? FindBestBombSlot(air, muster.GetKm()) : -1;
    });
    ExcludeRareTypes(group);
  });
  const int nBombers = muster.TakeFarthest(muster.GetDeck());
  if (nBombers == 0) return {};
  // The approach is judged for the unit as it stands, so the bombers must be taken before.
  const CApproach approach = ChooseApproach(doc, muster.GetUnit(), true);
  // The base feared most on this approach must be seen as well, so a raid can be put off for two
  // scouting flights, one after the other.
  if (const CAct scouting = ScoutFirst(doc, approach.pFeared, stage); !scouting.empty()) return scouting;
  // From beyond the map the mission is shifted to its strategic counterpart. This holds only while
  // both groups of missions have the same order.
  muster.GetUnit().m_nMission = approach.nMission + (from.m_bOffMap ? kStrategicLow - kBombingLow : 0);
  if (!from.m_bOffMap && CountDefenders(target, approach.nMission) >= nBombers / 2) {
    // The escort matches the bombers as far as there is room: 80 bombers with room for 120 get 40
    // fighters, and only if at least 40 defenders are expected.
    const int nEscort = std::min(nBombers, muster.GetDeck() - nBombers);
    Trace<kIndustryEscort>(nEscort);
    muster.TakeEscort(nEscort);
  }
  const bool bEnough = from.m_bOffMap ? nBombers >= kFewestBombers : IsLargeEnough(muster.GetUnit());
  return bEnough ? Fly(doc, muster.Finish(), stage) : CAct();
}

// The Soviets send theirs to ｳﾗｼﾞｵｽﾄｯｸ: without it they raid nobody.
bool MayRaid(const CBase& base) { return base.m_nRegion != kRegionSoviet || base.m_strName == "ｳﾗｼﾞｵｽﾄｯｸ"; }

std::vector<CBase*> FindBomberBases(CKavrelDoc& doc) {
  constexpr int kLeastAirfield = 120;
  std::vector<CBase*> aBases;
  for (CBase* p : doc.GetBaseArray())
    if (p->IsAllied() && MayRaid(*p)) aBases.push_back(p);
  // Places beyond the map join without the test for the Allied side.
  for (int i = kFirstCoastFactory; i < kFirstInlandFactory; ++i)
    if (CBase* const p = doc.GetOffMapBase(i)) aBases.push_back(p);
  std::erase_if(aBases, [&](const CBase* p) {
    // The bomber count comes first, so that bases without enough bombers don't fill the trace. The
    // size of the airfield is asked only of bases on the map.
    return p->m_AirList.CountBombers(kReady) < kFewestBombers ||
           TraceIf<kIndustrySmallField>(!p->m_bOffMap && p->m_nAirfieldCapacity < kLeastAirfield, p) ||
           TraceIf<kIndustryWeather>(!IsNoStormOrFogAt(doc, *p), p, p->m_nAirfieldCapacity) ||
           CountUsableBombers(doc, *p) < kFewestBombers;
  });
  // The first base that achieves something ends the call, so a fixed order would favour the same
  // ones each time.
  return InRandomOrder(aBases);
}

}  // namespace

CAct RaidIndustry(CKavrelDoc& doc, CStage& stage) {
  if (CheckFlags[CF_CPU_AIR_BOMBING_ONLY_STOP]) return {};
  // The targets don't depend on the base of departure, so they are gathered once for all.
  const std::vector<CBase*> aTargets = FindIndustrialTargets(doc);
  Trace<kIndustry>();
  for (CBase* pFrom : FindBomberBases(doc)) {
    Trace<kIndustryFrom>(pFrom, CountUsableBombers(doc, *pFrom));
    CBase* const pTarget = ChooseFactory(doc, FindFactories(doc, *pFrom, aTargets));
    Trace<kIndustryTarget>(pTarget);
    if (!pTarget) continue;
    if (const CAct act = RaidFactory(doc, *pFrom, *pTarget, stage); !act.empty()) return act;
  }
  return {};
}
