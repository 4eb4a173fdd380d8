// A war in which nobody fights: what the Allies make piles up, and can be laid beside later scenarios.
#pragma once

#include <array>

#include "allies/air_readiness.h"
#include "data/forces/air_rute.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/rute.h"
#include "frame/turn_runner.h"
#include "platform/random.h"
#include "ui/steps.h"

// Drives the real turn runner and does by hand what fighting and the computer player would do:
// bases change sides, aircraft go forward and some are lost. Set m_aConquests before the first
// PlayUntil, since a date that has gone by isn't made up for.
class CQuietWar {
 public:
  // Takes a campaign that has just been loaded.
  explicit CQuietWar(CKavrelDoc& doc) : m_doc(doc), m_runner(doc) {
    // Set far beyond the dates that are played, so that the campaign doesn't end by itself.
    doc.GetSinarioHeader().m_nEndTurn = TurnOf(1948, 1, 1);
    doc.GetSinarioHeader().m_nPhase = kPhaseGameSettings;
    // The posted step gives the runner something to start with: it ends the settings phase.
    m_runner.PostStep(kStepEndPhase, 0, {});
  }

  void PlayUntil(int nDate) {
    // n refers to the date in the header. The runner moves it on, and that is what ends the loop.
    for (int& n = m_doc.GetSinarioHeader().m_nDate; n < nDate;) {
      // One turn at a time, so that each conquest meets its exact date. Conquests come before the
      // aircraft move, which then see the new owners.
      m_runner.Run(n + 1);
      for (const CConquest& conquest : m_aConquests)
        if (conquest.nDate == n) Conquer(*m_doc.GetBaseArray().FindByName(conquest.strBase), conquest.nSide);
      SendAircraftForward();
      // Losses come once a month, in its first turn.
      if (CDays(n).m_nTurn == 1) LoseAircraft();
    }
  }

  // Bases that change hands without a shot. Their armies stay, so that one that comes back can be used again.
  struct CConquest {
    std::string strBase;
    int nSide;
    int nDate;
  };
  std::vector<CConquest> m_aConquests;

 private:
  static void Conquer(CBase& base, int nSide) {
    base.m_nSide = nSide;
    // Otherwise the new owner would take over the aircraft of the old one.
    base.m_AirList.RemoveAll();
  }

  // In place of the computer player, as he will do it: what a base has beyond its establishment goes on, as far as it
  // can fly. Off the map distance doesn't count.
  void Move(CBase& from, CBase& to, const CAirRute* pRoute) {
    constexpr int kLongWay = 2100, kLongRange = 5200;  // km
    // Without a route the distance is 0, so the checks of range below let every type pass.
    const int nKm = pRoute ? GetPointDistance(from, to) * kKmPerMapUnit : 0;
    for (const EEstablishment role : {kFighterEstablishment, kBomberEstablishment}) {
      const auto isOfRole = [&](const CAir& air) {
        return role == kFighterEstablishment ? air.IsFighter() : air.IsBomber();
      };
      // The type must suit the airfield and cover the distance; from 2,100 km on it needs a range
      // of 5,200. A route with a distance of its own is closed to types that reach that far or
      // farther.
      const auto canGo = [&](const CAir& air) {
        const int nRange = air.m_aSlots[CAir::kTransferSlot].m_nRange;
        return isOfRole(air) && air.m_nLaunchLevel <= to.m_nAirfieldCapacity &&
               air.m_nNationality != CAir::kAustralia && nRange >= nKm && (nKm < kLongWay || nRange >= kLongRange) &&
               (!pRoute || pRoute->m_nDistance == 0 || nRange < pRoute->m_nDistance);
      };
      if (pRoute && to.m_aSufficiency[role] == kAircraftToSpare) continue;
      // Used aircraft count towards the surplus, but only ready ones can leave. With 50 bombers,
      // an establishment of 20 and a limit of 40 percent, 30 * 40 / 100 = 12 go. A base below its
      // establishment gets a negative number and sends none.
      int nGoing = from.m_AirList.SumIf(kBoth, isOfRole) - from.m_aAirEstablishment[role];
      if (pRoute) nGoing = nGoing * pRoute->m_nLimit / 100;
      for (int i = from.m_AirList.GetListSize(); i-- > 0 && nGoing > 0;) {
        CAirEntry& entry = from.m_AirList[i];
        const int n = std::min(nGoing, entry.m_nReady);
        if (!canGo(*entry.m_pType) || n <= 0) continue;
        entry.m_nReady -= n;
        nGoing -= n;
        // They arrive as used. As only ready ones are moved, an aircraft can't run along several
        // routes in one turn.
        to.m_AirList.AddUsed(to.m_AirList.AddType(entry.m_pType), n);
      }
    }
    from.m_AirList.RemoveEmptyEntries();
  }
  void SendAircraftForward() {
    constexpr int kLeastAirfield = 60;
    const auto canReceive = [&](const CBase* p) {
      return p && CheckAirBaseReadiness(m_doc, *p, kLeastAirfield) == kAirBaseReady;
    };
    for (CBase* p : m_doc.GetOffMapBaseArray())
      if (canReceive(p->m_pLinkedBase)) Move(*p, *p->m_pLinkedBase, nullptr);
    // After the arrivals from off the map and before the routes, because Move reads this rating to
    // pass over bases that have aircraft to spare.
    RateAirSufficiency(m_doc);
    for (const CAirRute* p : m_doc.GetAirRuteArray())
      if (p->m_pFrom && p->m_pFrom->IsAllied() && canReceive(p->m_pTo)) Move(*p->m_pFrom, *p->m_pTo, p);
  }
  // To wear, accidents and the fights that nobody has here.
  void LoseAircraft() {
    constexpr int kPercentAMonth = 12;
    for (CBase* p : m_doc.GetBaseArray()) {
      if (!p->IsAllied()) continue;
      // Only ready aircraft are lost; used ones are left alone.
      for (CAirEntry& entry : p->m_AirList) entry.m_nReady -= ApplyPercentReal(entry.m_nReady, kPercentAMonth, 0, 0);
      p->m_AirList.RemoveEmptyEntries();
    }
  }

  CKavrelDoc& m_doc;
  CTurnRunner m_runner;
};

// What the Allies have of each kind.
enum EStrength {
  // The order must be that of StrengthNames, and kStrengths at the end gives the size of both
  // arrays.
  kCarriers,
  kEscortCarriers,
  kBattleships,
  kCruisers,
  kDestroyers,
  kSubmarines,
  kAircraft,
  kFighters,  // these three among them
  kLightBombers,
  kHeavyBombers,
  kStrengths
};
using CStrengths = std::array<int, kStrengths>;
inline constexpr const char* StrengthNames[kStrengths] = {"carriers",      "escort carriers", "battleships", "cruisers",
                                                          "destroyers",    "submarines",      "aircraft",    "fighters",
                                                          "light bombers", "heavy bombers"};

inline CStrengths CountStrengths(CKavrelDoc& doc, int nNationality, int nAircraft) {
  const CShipArray ships =
      doc.GetShipArray().Select([=](const CShip& ship) { return ship.m_nNationality == nNationality; });
  CStrengths count{};
  count[kEscortCarriers] = ships.CountEscortCarriers();
  // The count of carriers includes the escort carriers, so 20 with 12 of them leaves 8.
  count[kCarriers] = ships.CountCarriers() - count[kEscortCarriers];
  count[kBattleships] = ships.CountBattleships();
  count[kCruisers] = ships.CountCruisers();
  count[kDestroyers] = ships.Count(
      [](const CShip& ship) { return ship.m_pClass->m_nType == kDestroyer && ship.m_pClass->m_strName != "ｸﾚﾑｿﾝ"; });
  count[kSubmarines] = ships.CountType(kSubmarine);
  // Land-based level bombers are picked out before the other bombers, or they would be counted as
  // light ones. Types that are neither fighters nor bombers land on the last index, but add 0
  // there.
  for (const CBase* p : doc.GetBaseArray())
    for (const CAirEntry& entry : p->m_AirList)
      if (const CAir& air = *entry.m_pType; !p->IsJapanese() && air.m_nNationality == nAircraft)
        count[air.IsFighter()           ? kFighters
              : air.IsLandLevelBomber() ? kHeavyBombers
              : air.IsBomber()          ? kLightBombers
                                        : kStrengths - 1] += air.IsFighter() || air.IsBomber() ? entry.GetTotal() : 0;
  count[kAircraft] = count[kFighters] + count[kLightBombers] + count[kHeavyBombers];
  return count;
}
