/*
 * Chooses one flight of Allied aircraft and sends it off, from beyond the map, to ports for flying
 * boats or along the routes. Each of the three public functions lists the possible places or
 * routes, puts them into random order and tries them until one yields an act that isn't empty. A
 * try fills a CMuster at the starting base, takes out what must stay, lets Load limit the rest by
 * a share for each entry and by the room at the destination, and hands the finished sortie to Fly.
 * An empty CAct means that nothing has flown, and the caller goes on to the next candidate.
 */
#include "ai/air_moves.h"

#include <algorithm>

#include "ai/air_establishment.h"
#include "ai/air_sorties.h"
#include "ai/random_order.h"
#include "allies/air_production.h"
#include "allies/air_readiness.h"
#include "allies/heavy_bombers.h"
#include "data/forces/air_array.h"
#include "data/forces/air_rute.h"
#include "data/forces/army_array.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "platform/trace_lines.h"

namespace {

// Those that a flight may take: of each entry so many.
using CShare = std::function<int(const CAirOrganizeEntry& entry)>;

// How many of them set out; too few don't.
int Load(CMuster& muster, CBase& to, int nFewest, const CShare& share) {
  // Comes before the aircraft are taken, because taking them works on the unit, whose mission, end
  // and range are set here.
  muster.SetDestination(to);
  int nSpare = 0;
  muster.Select([&](CAirOrganize& group) {
    for (CAirOrganizeEntry& entry : group.m_aEntries) {
      // A negative index means that the destination has none of this type, so the full
      // kMaxAircraft is free.
      const int i = to.m_AirList.FindType(entry.m_pType);
      const int nRoom = CAirList::kMaxAircraft - (i < 0 ? 0 : to.m_AirList.GetEntryTotal(i));
      // Overwrites the ready count with what may go and adds it up in the same step. A negative
      // share becomes 0.
      nSpare += entry.m_nReady = std::clamp(share(entry), 0, std::min(entry.m_nReady, nRoom));
    }
  });
  if (nSpare < nFewest) return 0;
  muster.TakeInOrder(muster.GetDeck());
  Trace<kAirMustered>(muster.GetUnit().m_pStart, to, muster.GetCount(), muster.GetGroups());
  // Asks again, as fewer may have been taken than were spare: Select drops types above the launch
  // level after the count, and deck and fuel limit the rest.
  return muster.GetCount() >= nFewest ? muster.GetCount() : 0;
}

// ---- from beyond the map

// In the order in which the base wants them: flying boats and Lincolns, which stand in no line of types, then the
// newest of each kind.
void SortFor(const CBase& base, CAirOrganize& group) {
  std::vector<CAir*> aWanted;
  base.GetCategoryTypes(aWanted);
  // -1 puts a type in front, an index gives its rank, and the length of aWanted marks what the
  // base doesn't want and what is erased next.
  const auto place = [&](const CAirOrganizeEntry& entry) {
    if (entry.m_pType->m_bPby || entry.m_pType->m_bSunderland || entry.m_pType->m_bLincoln) return -1;
    return static_cast<int>(std::ranges::find(aWanted, entry.m_pType) - aWanted.begin());
  };
  std::erase_if(group.m_aEntries, [&](const CAirOrganizeEntry& entry) { return place(entry) == std::ssize(aWanted); });
  // Stable, so the types that share the -1 keep their order.
  std::ranges::stable_sort(group.m_aEntries, {}, place);
  Trace<kAirPriorities>(group);
  Trace<kAirStockThere>(base.m_AirList);
}

// ---- flying boats

constexpr int kKeptAtSource = 13;

// Where most of them are.
CBase* FindPbySource(CKavrelDoc& doc, const CBase& to, bool bRelays) {
  constexpr int kFarthest = 4500;  // km
  CBase* pBest = nullptr;
  Trace<kPbySearch>(to);
  for (CBase* p : doc.GetBaseArray()) {
    // The first round takes the bases where American aircraft appear, the second one the relays.
    // Some aircraft must be ready, though the comparison below counts by kBoth.
    if (!p->IsAllied() || p == &to || !(bRelays ? p->m_bFlyingBoatRelay : IsUsAppearance(*p)) ||
        !IsNoStormOrFogAt(doc, *p) || GetPointDistance(*p, to) * kKmPerMapUnit > kFarthest ||
        p->m_AirList.CountPbyMarked(kReady) == 0)
      continue;
    const int n = p->m_AirList.CountPbyMarked(kBoth);
    Trace<kPbyCandidate>(p, n);
    // The first candidate needs more than the 13 that stay, so 14 at least; a later one must beat
    // the best so far, and a tie stays with the earlier. The caller can therefore count on at
    // least one to spare.
    if (n > (pBest ? pBest->m_AirList.CountPbyMarked(kBoth) : kKeptAtSource)) pBest = p;
  }
  return pBest;
}

bool CanServeFlyingBoats(CKavrelDoc& doc, const CBase& base) {
  // FindMarineAt may find no army, and then there are no crews. The tests after it run one by one,
  // and the first that fails is the one traced.
  const CArmy* const pMarines = doc.GetArmyArray().FindMarineAt(&base);
  const bool bCrews = pMarines && pMarines->HasHalfMaintenanceTroops(doc.GetSinarioHeader().m_nDate);
  Trace<kFlyingBoatsArmy>(base, pMarines);
  return TraceUnless<kFlyingBoatsNoArmy>(bCrews, base) &&
         TraceUnless<kFlyingBoatsWeather>(IsNoStormOrFogAt(doc, base), base) &&
         TraceUnless<kFlyingBoatsNoOil>(HasLightOilReserve(doc, base), base);
}

CAct MovePbys(CKavrelDoc& doc, CBase& to, CStage& stage) {
  Trace<kPbys>();
  const int nShort = to.GetFlyingBoatShortfall();
  CBase* pFrom = FindPbySource(doc, to, false);
  // Relays are the second choice, and a relay isn't supplied from another relay.
  if (!pFrom && !to.m_bFlyingBoatRelay) pFrom = FindPbySource(doc, to, true);
  Trace<kPbySource>(pFrom, nShort);
  if (!pFrom) return {};
  const int nSpare = pFrom->m_AirList.CountPbyMarked(kBoth) - kKeptAtSource;
  CMuster muster(doc, *pFrom, &CAirOrganize::AddMoveEntries);
  const auto share = [=](const CAirOrganizeEntry& entry) {
    // If 6 are missing and the source has 16, 3 are to spare and 3 may go.
    return entry.m_pType->m_bPby ? std::min(nShort, nSpare) : 0;
  };
  return Load(muster, to, 1, share) ? Fly(doc, muster.Finish(), stage) : CAct();
}

// The British have theirs where ten flying boats are wanted.
constexpr int kSunderlands = 10;

CAct MoveSunderlands(CKavrelDoc& doc, CBase& to, CStage& stage) {
  // Counts all reconnaissance float planes there, not just Sunderlands. With 4 present, 6 are
  // missing.
  const int nShort = kSunderlands - to.m_AirList.SumIf(kBoth, [](const CAir& air) {
    return air.m_nBasing == CAir::kFloatPlane && air.IsReconnaissance();
  });
  const auto& bases = doc.GetBaseArray();
  const auto it = std::ranges::find(bases, int{kBritishFlyingBoatsAppear}, &CBase::m_nAppearanceKind);
  Trace<kSunderlandCheck>(kSunderlands, kSunderlands - nShort);
  // The end of the list has to be ruled out before the iterator is followed.
  if (nShort <= 0 || it == bases.end() || *it == &to || !(*it)->IsAllied()) return {};
  CBase& from = **it;
  Trace<kSunderlandSource>(from);
  const int nKept = from.m_aAirEstablishment[kFlyingBoatEstablishment];
  CMuster muster(doc, from, &CAirOrganize::AddMoveEntries);
  const auto share = [=](const CAirOrganizeEntry& entry) {
    // Used aircraft count towards those that stay: 8 ready, 2 used and 5 to keep leave 5. A
    // negative result becomes 0 in Load.
    return entry.m_pType->m_bSunderland ? std::min(nShort, entry.m_nReady + entry.m_nUsed - nKept) : 0;
  };
  return Load(muster, to, 1, share) ? Fly(doc, muster.Finish(), stage) : CAct();
}

// ---- along the routes

constexpr int kShortLeg = 2100;  // km
constexpr int kFewestForALeg = 10;

// Null ends are ruled out first. GetKm and MoveAlong follow both pointers without a test, so they
// may get only routes that have passed here.
bool IsOpen(CKavrelDoc& doc, const CAirRute& rute) {
  const auto isFine = [&](const CBase& base) {
    if (IsNoStormOrFogAt(doc, base)) return true;
    Trace<kAirWayWeather>(base, WeatherNames[doc.GetWeather().GetWeatherAt(base)]);
    return false;
  };
  return rute.m_pFrom && rute.m_pTo && rute.m_pFrom->IsAllied() &&
         rute.m_pFrom->m_AirList.Sum(kReady) >= kFewestForALeg &&
         TraceUnless<kAirWayLost>(rute.m_pTo->IsAllied(), rute.m_pTo) && isFine(*rute.m_pFrom) && isFine(*rute.m_pTo);
}

int GetKm(const CAirRute& rute) { return GetPointDistance(*rute.m_pFrom, *rute.m_pTo) * kKmPerMapUnit; }

bool IsWelcome(CKavrelDoc& doc, const CAir& air, const CBase& to, bool bShortLeg) {
  // Reads ratings that must be up to date, so MoveAlongRoutes calls RateAirSufficiency before the
  // first route. What is neither fighter nor bomber never moves along a route.
  if (air.IsFighter()) return to.m_aSufficiency[kFighterEstablishment] != kAircraftToSpare;
  if (!air.IsBomber() || to.m_aSufficiency[kBomberEstablishment] == kAircraftToSpare) return false;
  // There the heavy ones need the room.
  return !bShortLeg || !KeepsRoomForHeavyBombers(doc, to) ||
         to.m_AirList.CountNonLevelBombers() < to.m_aAirEstablishment[kBomberEstablishment];
}

CAct MoveAlong(CKavrelDoc& doc, const CAirRute& rute, CStage& stage) {
  constexpr int kCarriesItsFuel = 5200;  // km
  constexpr int kLeastAirfield = 60;
  const int nKm = GetKm(rute);
  // On such a leg it is enough to reach the other end. On others a type needs 5200 km even if the
  // leg has only 3000.
  const bool bAnybody = nKm < kShortLeg || rute.m_pFrom->m_nRegion == kRegionSoviet;
  Trace<kAirWay>(rute.m_pFrom, rute.m_pTo, rute.m_nDistance, rute.m_nLimit, nKm);
  CMuster muster(doc, *rute.m_pFrom, &CAirOrganize::AddMoveEntries);
  // Has to come before Load, whose shares are then reckoned from what the establishment leaves.
  muster.Select([&](CAirOrganize& group) { KeepEstablishment(group, rute, nKm); });
  const auto share = [&](const CAirOrganizeEntry& entry) {
    const CAir& air = *entry.m_pType;
    const int nReach = entry.GetRange();
    const bool bMay = air.m_nNationality != CAir::kAustralia && !air.m_bPby && !air.m_bSunderland &&
                      air.m_nLaunchLevel <= rute.m_pTo->m_nAirfieldCapacity &&  // else it would never leave again
                      nReach >= (bAnybody ? nKm : std::max(nKm, kCarriesItsFuel)) &&
                      (rute.m_nDistance == 0 || nReach < rute.m_nDistance) &&
                      IsWelcome(doc, air, *rute.m_pTo, nKm < kShortLeg);
    // The limit is a percentage, rounded down: 25 ready at a limit of 50 give 12.
    return bMay ? entry.m_nReady * rute.m_nLimit / 100 : 0;
  };
  if (!Load(muster, *rute.m_pTo, kFewestForALeg, share)) return {};
  // Asked last, when a flight has been found that could go. If the base isn't ready, the muster is
  // dropped and the next route gets its turn.
  const int nReadiness = CheckAirBaseReadiness(doc, *rute.m_pTo, kLeastAirfield);
  return TraceIf<kAirWayClosed>(nReadiness != kAirBaseReady, nReadiness) ? CAct() : Fly(doc, muster.Finish(), stage);
}

}  // namespace

CAct MoveOntoMap(CKavrelDoc& doc, CStage& stage) {
  Trace<kAirAppears>();
  const auto& places = doc.GetOffMapBaseArray();
  for (CBase* pFrom : InRandomOrder(places)) {
    CBase* const pTo = pFrom->m_pLinkedBase;
    // The linked base is tested for null before the later conditions use it.
    if ((pFrom->m_nBaseType != kUsWestCoast && pFrom->m_nBaseType != kBackyard) || !pTo || !pTo->IsAllied() ||
        pFrom->m_AirList.Sum(kReady) == 0 ||
        TraceIf<kAirAppearsSmall>(!pTo->CanOperateLandAircraft(), pTo, pTo->m_nAirfieldCapacity) ||
        TraceIf<kAirAppearsStorm>(!IsNoStormOrFogAt(doc, *pTo), pTo) ||
        TraceIf<kAirStormAtHome>(pFrom->m_nBaseType == kUsWestCoast && !IsNoStormOrFogAt(doc, *pFrom), pFrom))
      continue;
    Trace<kAirAppearsAt>(pFrom, pTo);
    CMuster muster(doc, *pFrom, &CAirOrganize::AddMoveEntries);
    muster.Select([&](CAirOrganize& group) {
      Trace<kAirBefore>(group);
      // Comes before SortFor, so that types which the destination doesn't want can still fill the
      // quota of the base they leave.
      KeepEstablishment(group, *pFrom);
      SortFor(*pTo, group);
    });
    const auto all = [](const CAirOrganizeEntry& entry) { return entry.m_nReady; };
    if (Load(muster, *pTo, 1, all) && TraceUnless<kAirAppearsNoCrews>(HasMaintenanceCapacity(doc, *pTo), pTo))
      return Fly(doc, muster.Finish(), stage);
  }
  return {};
}

CAct MoveFlyingBoats(CKavrelDoc& doc, CStage& stage) {
  Trace<kFlyingBoats>();
  std::vector<CBase*> aShort;
  for (CBase* p : doc.GetBaseArray())
    if (p->IsAllied() && p->m_aAirEstablishment[kFlyingBoatEstablishment] > 0 && !IsUsAppearance(*p) &&
        p->GetFlyingBoatShortfall() > 0 && CanServeFlyingBoats(doc, *p))
      aShort.push_back(p);
  aShort = InRandomOrder(aShort);
  // Bases that aren't relays come first; being stable, the partition keeps the random order within
  // both parts.
  std::ranges::stable_partition(aShort, [](const CBase* p) { return !p->m_bFlyingBoatRelay; });
  for (CBase* p : aShort) {
    const int nWanted = p->m_aAirEstablishment[kFlyingBoatEstablishment], nShort = p->GetFlyingBoatShortfall();
    Trace<kFlyingBoatsTo>(p, nWanted - nShort, nWanted, nShort);
    // An establishment of exactly 10 marks a British base and decides which kind of flying boat is
    // sent.
    const bool bBritish = p->m_aAirEstablishment[kFlyingBoatEstablishment] == kSunderlands;
    if (const CAct act = (bBritish ? MoveSunderlands : MovePbys)(doc, *p, stage); !act.empty()) return act;
  }
  return {};
}

CAct MoveAlongRoutes(CKavrelDoc& doc, CStage& stage) {
  Trace<kAirForward>();
  std::vector<const CAirRute*> aOpen;
  for (const CAirRute* p : doc.GetAirRuteArray())
    if (IsOpen(doc, *p)) aOpen.push_back(p);
  if (aOpen.empty()) return {};
  RateAirSufficiency(doc);
  aOpen = InRandomOrder(aOpen);
  // On odd turns the longest legs are tried first, with equal ones in random order; on even turns
  // chance alone decides.
  if (CDays(doc.GetSinarioHeader().m_nDate).m_nTurn % 2 != 0)
    std::ranges::stable_sort(aOpen, std::greater(), [](const CAirRute* p) { return GetKm(*p); });
  for (const CAirRute* p : aOpen)
    if (const CAct act = MoveAlong(doc, *p, stage); !act.empty()) return act;
  return {};
}
