/*
 * Decides on, steers and launches a carrier raid whose bombers cross a Japanese city and land at a
 * Soviet port. MaySendSpecialRaid tells whether a fleet may set out. GoOnSpecialRaid then moves it
 * towards its destination, lets it wait or sends it home, and FlySpecialRaid starts the bombers
 * once it stands exactly at the launch point. All three ask again whether the Soviets are neutral,
 * since that can change during the voyage.
 */
#include "ai/special_raid.h"

#include <climits>

#include "ai/air_sorties.h"
#include "ai/fleets.h"
#include "data/forces/air_array.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "data/world/sinario_header.h"
#include "doc/fleet_fuel.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "doc/map_data.h"
#include "platform/check_flags.h"
#include "platform/random.h"
#include "platform/trace_lines.h"

namespace {

constexpr int kFewestBombers = 10;
constexpr const char *kRaider = "B25B軽爆", *kSovietPort = "ｳﾗｼﾞｵｽﾄｯｸ";

// A power at war with Japan would use them itself, a friend of Japan would hand them over.
bool WouldSovietsTakeThem(CKavrelDoc& doc) {
  // Without an entry for this nation the answer is no, and there is no raid.
  const CNational* const p = doc.GetNational(kNationSovietUnion);
  return p && p->m_nState == kNeutralNation;
}

bool IsAlliedBase(CKavrelDoc& doc, const char* pszName) {
  // A base that isn't found counts as not Allied. That forbids the raid in the case of the island
  // on its way, but is no obstacle in the case of those near Japan.
  const CBase* const p = doc.GetBaseArray().FindByName(pszName);
  return p && p->IsAllied();
}

bool IsWeatherFair(CKavrelDoc& doc, const CBasePoint& launch) {
  const CBase* const pCity = doc.GetBaseArray().FindByName("東京");
  const CBase* const pCoast = doc.GetBaseArray().FindByName(kSovietPort);
  // The demands fall along the way: clear or cloudy at the launch point, wind allowed over the
  // city, and at the port merely no storm or fog. A city or port that isn't found doesn't hold up
  // the fleet.
  return IsClearOrCloudyAt(doc, launch) && (!pCity || IsClearWindyOrCloudyAt(doc, *pCity)) &&
         (!pCoast || IsNoStormOrFogAt(doc, *pCoast));
}

// ---- the flight

int GetWayOver(const CForce& fleet, const CBase& city, const CBase& coast) {
  // One way only, as the bombers don't come back to the fleet.
  return (GetPointDistance(fleet, city) + GetPointDistance(city, coast)) * kKmPerMapUnit;
}

CBase* ChooseCity(CKavrelDoc& doc, const CForce& fleet, const CBase& coast, int nRange) {
  constexpr int kWorthIt = 50;
  CBaseArray cities;
  Trace<kSpecialCities>(nRange);
  for (const char* psz : {"船橋", "東京", "大宮", "長野", "新潟", "前橋", "宇都宮", "横須賀"}) {
    CBase* const p = doc.GetBaseArray().FindByName(psz);
    // The test for null must stay first, because those after it read the base.
    if (!p || TraceIf<kSpecialLostCity>(!p->IsJapanese(), p) ||
        TraceIf<kSpecialCityWeather>(!IsClearWindyOrCloudyAt(doc, *p), p) ||
        TraceIf<kSpecialPoorCity>(p->m_nProductionPower < kWorthIt, p))
      continue;
    const int nKm = GetWayOver(fleet, *p, coast);
    if (TraceUnless<kSpecialFarCity>(nKm <= nRange, p, nRange, nKm)) cities.Add(p);
  }
  return cities.IsEmpty() ? nullptr : cities[Random(cities.GetSize())];
}

CAirSortie MakeRaid(CKavrelDoc& doc, CForce& fleet) {
  const CBombings kAnyBombing{kDiveBombing, kTorpedoBombing, kGlideBombing, kLevelBombing};
  CBase* const pCoast = doc.GetBaseArray().FindByName(kSovietPort);
  CMuster muster(doc, fleet, &CAirOrganize::AddBombingEntries);
  const int nReach = GetStrikeReach(fleet);
  CBase* const pCity = pCoast ? ChooseCity(doc, fleet, *pCoast, nReach) : nullptr;
  // Without the port there is nowhere to land, so no city is even sought.
  if (!pCity) return {};
  muster.SetTarget(*pCity, kPassingLow, kStrategicRaid);
  // The unit ends at the port, and its range is therefore the whole way over the city instead of
  // the distance to the target.
  muster.GetUnit().m_pEnd = pCoast;
  muster.GetUnit().m_nRange = GetWayOver(fleet, *pCity, *pCoast);
  muster.Select([&](CAirOrganize& group) { SelectBestBombFits(group, muster.GetKm()); });
  const int nBombers = muster.TakeBombers(kAnyBombing, INT_MAX);
  Trace<kSpecialBombers>(nBombers);
  // With 9 bombers the sortie stays empty, and FlySpecialRaid leaves the fleet as it is.
  return nBombers < kFewestBombers ? CAirSortie() : muster.Finish();
}

}  // namespace

bool MaySendSpecialRaid(CKavrelDoc& doc) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  const CAir* const pRaider = doc.GetAirArray().FindByName(kRaider);
  constexpr const char *kOnItsWay = "ﾐｯﾄﾞｳｪｰ", *kNearJapan[] = {"沖縄", "ｳﾙｯﾌﾟ", "硫黄島"};
  // From the turn of 1 March up to, but not including, that of 1 June.
  return header.m_nDate >= TurnOf(1942, 3, 1) && header.m_nDate < TurnOf(1942, 6, 1) &&
         TraceUnless<kSpecialStopped>(header.m_nSpecialTaskForceStop <= 0, header.m_nSpecialTaskForceStop) &&
         TraceUnless<kSpecialSoviets>(WouldSovietsTakeThem(doc)) &&
         TraceUnless<kSpecialNoRaider>(pRaider && pRaider->IsDeveloped(), kRaider) &&
         TraceUnless<kSpecialIslandLost>(IsAlliedBase(doc, kOnItsWay), kOnItsWay) &&
         std::ranges::none_of(kNearJapan,
                              [&](const char* psz) { return TraceIf<kSpecialNotNeeded>(IsAlliedBase(doc, psz), psz); });
}

bool GoOnSpecialRaid(CKavrelDoc& doc, CForce& force) {
  const CShipArray ships = force.GetShips();
  Trace<kSpecialGoesOn>(force, force.GetRemainingKm(), ships.GetMoveDistance());
  // Without any one of these the raid can't succeed, so the force turns round. The result is still
  // true, because it sails, if homewards.
  if (!force.m_pDestination || TraceIf<kSpecialNoSoviets>(!WouldSovietsTakeThem(doc)) ||
      TraceIf<kSpecialNoBombers>(ships.CountBombers(kReady) < kFewestBombers) ||
      TraceIf<kSpecialNoTanker>(ships.GetShipsCarryingHeavyOil().IsEmpty())) {
    force.StartReturnToPort();
    return true;
  }
  // Weather matters only when this move would reach the launch point. With a move of 300 km and
  // 700 to go the fleet sails regardless; with 250 to go it sails only if the weather is fair, and
  // otherwise waits short of the point.
  const bool bLastLeg = ships.GetMoveDistance() >= force.GetRemainingKm();
  if (TraceUnless<kSpecialArrived>(force.m_ptPos != force.m_pDestination->m_ptPos) &&
      (TraceIf<kSpecialSails>(!bLastLeg) || TraceIf<kSpecialFlies>(IsWeatherFair(doc, *force.m_pDestination))))
    return true;
  Trace<kSpecialWaits>();
  RefuelAtSea(doc, force);
  WaitAtSea(doc, force);
  return false;
}

CAct FlySpecialRaid(CKavrelDoc& doc, CStage& stage) {
  const CBase* const pLaunch = doc.GetOffMapBase(kLaunchPoint);
  if (CheckFlags[CF_CPU_AIR_BOMBING_ONLY_STOP] || !pLaunch || TraceIf<kSpecialNoRaid>(!WouldSovietsTakeThem(doc)))
    return {};
  for (CForce* p : doc.GetForceArray()) {
    if (p->IsJapanese() || p->m_nVoyageMode != kVoyageSpecialForceOut || p->m_pLink ||
        TraceIf<kSpecialNotThere>(p->m_ptPos != pLaunch->m_ptPos, p) ||
        TraceIf<kSpecialWeather>(!IsClearOrCloudyAt(doc, *p), p))
      continue;
    // The weather over the cities is tested in here. An empty sortie changes nothing about the
    // fleet, and the search goes on with the next one.
    CAirSortie raid = MakeRaid(doc, *p);
    if (TraceIf<kSpecialNoAircraft>(!raid.pUnit, p)) continue;
    Trace<kSpecialTarget>(p, raid.pUnit->m_pTarget);
    p->SwapEndBases();
    // The new mode also takes the force out of the test above, so it raids only once.
    p->m_nVoyageMode = kVoyageReturnToPort;
    // First level with its present position to the edge of the map, then to the port beyond it.
    PlotWay(*p, "", {{kMapSize.cx - 2, p->m_ptPos.y}}, doc.GetOffMapBase(kUsWestPort));
    return Fly(doc, std::move(raid), stage);
  }
  return {};
}
