/*
 * Draws up the lists of Japanese bases that landings, raids and strikes may aim at, and picks one
 * from each list. Raids and landings both start from GetGoals, but each passes through its own
 * exclusions for period, winter, weather and fleets already on their way; landings add the sectors
 * of the present centre. Strikes look only at the sectors of the centre they are given. The last
 * step is mostly a draw, and a null pointer tells the caller that there is nothing to aim at.
 */
#include "ai/offensive_targets.h"

#include <algorithm>
#include <array>

#include "ai/theatre.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/base_texts.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "platform/random.h"
#include "platform/trace_lines.h"

namespace {

CBase* DrawOne(const CBaseArray& bases) { return bases.IsEmpty() ? nullptr : bases[DrawIndex(bases.GetSize())]; }

// Without a record of the USA the war counts from turn 0, so the result is then simply the present
// turn.
int GetTurnsSinceUsEntry(CKavrelDoc& doc) {
  const CNational* const pUsa = doc.GetNational(kNationUsa);
  return doc.GetSinarioHeader().m_nDate - (pUsa ? pUsa->m_nWarStartTurn : 0);
}

// What is too early for a raid.
enum EPeriod { kAnyTime, kSecondHalfYear, kFirstHalfYear };
// Turns up to and including 50 are the first half-year, 51 to 100 the second. With the American
// entry in turn 20, turn 70 still gives kFirstHalfYear and turn 71 kSecondHalfYear.
EPeriod GetPeriod(CKavrelDoc& doc) {
  constexpr int kHalfYear = 50;
  const int nTurns = GetTurnsSinceUsEntry(doc);
  return nTurns <= kHalfYear ? kFirstHalfYear : nTurns <= 2 * kHalfYear ? kSecondHalfYear : kAnyTime;
}

bool IsWinter(CKavrelDoc& doc) { return CDays(doc.GetSinarioHeader().m_nDate).GetSeason() == kWinter; }

void TraceDates(CKavrelDoc& doc) {
  constexpr const char* kSeasonNames[] = {"春", "夏", "秋", "冬"};
  const CDays today(doc.GetSinarioHeader().m_nDate);
  Trace<kOffensiveDates>(kSeasonNames[today.GetSeason()], today, CDays(today.GetSerial() - GetTurnsSinceUsEntry(doc)));
}

// Relies on the order of the weather values: whatever stands at kBlizzard or after it is foul, so
// a new value added there closes bases too.
bool IsFoul(int nWeather) { return nWeather == kHeavyRain || nWeather >= kBlizzard; }

bool IsExcludedFromRaids(CKavrelDoc& doc, const CBase& base) {
  const EPeriod period = GetPeriod(doc);
  const int nWeather = doc.GetWeather().GetWeatherAt(base);
  // 沖縄 and ｳﾙｼｰ stay closed through turn 100 of the American war, ﾎﾛﾑｼﾛ only through turn 50.
  const bool bTooEarly = ((base.m_strName == "沖縄" || base.m_strName == "ｳﾙｼｰ") && period != kAnyTime) ||
                         (base.m_strName == "ﾎﾛﾑｼﾛ" && period == kFirstHalfYear);
  return TraceIf<kRaidTaken>(doc.GetForceArray().IsLandingTarget(&base), base) ||
         TraceIf<kRaidHomeTooEarly>(base.m_nRegion == kRegionJapan && period != kAnyTime, base) ||
         TraceIf<kRaidTooEarly>(bTooEarly, base) || TraceIf<kRaidWinter>(IsSnowedIn(doc, base), base) ||
         TraceIf<kRaidWeather>(IsFoul(nWeather), WeatherNames[nWeather], base);
}

// Landings have limits of their own: what a fleet may raid isn't always what troops can hold.
bool IsExcludedFromLandings(CKavrelDoc& doc, const CBase& base) {
  constexpr int kNorthernPacific = 1;
  const EPeriod period = GetPeriod(doc);
  const bool bHome = base.m_nRegion == kRegionJapan;
  // ｳﾙｼｰ opens earlier here than for raids: 60 turns after the American entry troops may land
  // there, while a raid is still excluded.
  const bool bTooEarly = (base.m_strName == "沖縄" && period != kAnyTime) ||
                         ((base.m_strName == "ﾎﾛﾑｼﾛ" || base.m_strName == "ｳﾙｼｰ") && period == kFirstHalfYear);
  // A negative zone has no name to look up, so the trace gets an empty one; nor does the winter
  // rule below apply to it.
  const int nZone = CWeather::GetZoneAt(base.m_ptPos), nWeather = doc.GetWeather().GetWeatherAt(base);
  Trace<kLandingZone>(base, CWeather::GetAreaAt(base.m_ptPos), nZone < 0 ? "" : ClimateZoneNames[nZone]);
  return TraceIf<kLandingHomeRests>(bHome && doc.GetSinarioHeader().m_nMainlandLandingStop > 0, base) ||
         TraceIf<kLandingHomeTooEarly>(bHome && period != kAnyTime, base) ||
         TraceIf<kLandingTooEarly>(bTooEarly, base) ||
         TraceIf<kLandingWinter>(nZone == kNorthernPacific && IsWinter(doc), base) ||
         TraceIf<kLandingWeather>(IsFoul(nWeather), WeatherNames[nWeather], base) ||
         TraceIf<kLandingTaken>(doc.GetForceArray().IsLandingTarget(&base), base);
}

// The beaches of Japan and the centres of all theatres.
CBaseArray GetGoals(CKavrelDoc& doc) {
  CBaseArray goals;
  for (const char* psz : kHomeBeaches)
    if (CBase* const p = doc.GetBaseArray().FindByName(psz)) goals.Add(p);
  goals.Append(doc.GetBaseArray().GetSectorCentres());
  return goals;
}

CBaseArray GetRaidTargets(CKavrelDoc& doc, int nAircraft) {
  CBaseArray targets;
  TraceDates(doc);
  if (const CForce* const p = doc.GetForceArray().FindAlliedLandingFleet())
    Trace<kRaidLandingFleet>(p, p->m_pDeparture, p->m_pDestination);
  // The order of GetGoals is kept, and ChooseIslandToRaid depends on it.
  for (CBase* p : GetGoals(doc))
    if (p->IsJapanese() && IsStrikeCandidate(*p, false, nAircraft) && !IsExcludedFromRaids(doc, *p)) targets.Add(p);
  return targets;
}

// In whose sectors it lies: 0 of the first class, 1 of the second, -1 in none.
int GetSectorClass(CKavrelDoc& doc, const CBase* pBase) {
  const auto holds = [&](const std::vector<CLink<CBase>>& bases) {
    return std::ranges::count(bases, pBase, &CLink<CBase>::Get) > 0;
  };
  // The first base in array order that lists it decides. Within one base's sectors the first class
  // is asked before the second.
  for (const CBase* p : doc.GetBaseArray()) {
    if (holds(p->m_aFirstClassBases)) return 0;
    if (holds(p->m_aSecondClassBases)) return 1;
  }
  return -1;
}

}  // namespace

CBase* ChooseLandingTarget(CKavrelDoc& doc, const CBaseArray& candidates, ELandingOrder order) {
  // Groups stand in order of preference, and only the first that isn't empty takes part in the
  // draw. Home bases always go into the last one as well, so they are there when nothing else is.
  std::array<CBaseArray, 4> groups;
  for (CBase* p : candidates) {
    const bool bHome = p->m_nRegion == kRegionJapan;
    if (bHome) groups[3].Add(p);
    if (order == kCentresSecond) {
      // Here the sector classes play no part: ordinary bases outside Japan form group 0, centres
      // group 1. Given a home beach, a centre and an ordinary island, the island is taken.
      if (p->m_bSectorCentre || !bHome) groups[p->m_bSectorCentre ? 1 : 0].Add(p);
    } else if (p->m_bSectorCentre) {
      groups[2].Add(p);
    } else if (const int nClass = GetSectorClass(doc, p); !bHome && nClass >= 0) {
      Trace<kLandingClass>(p, nClass + 1);
      groups[nClass].Add(p);
    }
  }
  // Null can come even from a list with candidates: under kNearBasesFirst a base outside Japan
  // that is neither a centre nor in a sector belongs to no group.
  const auto it = std::ranges::find_if(groups, [](const CBaseArray& group) { return !group.IsEmpty(); });
  const CBaseArray best = it == groups.end() ? CBaseArray() : *it;
  CBase* const pTarget = DrawOne(best);
  Trace<kLandingOrder>(order == kNearBasesFirst ? "０" : "１", pTarget, best);
  return pTarget;
}

std::vector<CLandingTarget> GetLandingTargets(CKavrelDoc& doc) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  Trace<kLandingStop>(header.m_nMainlandLandingStop);
  TraceDates(doc);
  std::vector<CLandingTarget> targets;
  // The first entry of a base stands. One that was added as a goal keeps bRaid = false, even if it
  // turns up again among the far bases below.
  const auto add = [&](CBase* p, bool bRaid = false) {
    if (p && p->IsJapanese() && std::ranges::find(targets, p, &CLandingTarget::pBase) == targets.end() &&
        !IsExcludedFromLandings(doc, *p))
      targets.push_back({p, bRaid});
  };
  for (CBase* p : GetGoals(doc)) add(p);
  if (const CBase* const pCentre = header.m_pTheatreCentre) {
    for (const CLink<CBase>& p : pCentre->m_aFirstClassBases) add(p);
    // From these two centres the far bases aren't offered at all, only the near ones.
    if (pCentre->m_strName != "沖縄" && pCentre->m_strName != "ﾎﾛﾑｼﾛ")
      for (const CLink<CBase>& p : pCentre->m_aSecondClassBases) add(p, true);
  }
  return targets;
}

bool HasMilitaryValue(const CBase& base) {
  return base.m_nAirfieldCapacity > CBase::kRuggedAirfield || base.m_AirList.GetTotalAircraft() > 0 ||
         (base.m_nFactoryKind != kNoFactory && base.m_nProductionPower > 0) || base.m_nEntrenchment > 0;
}

bool IsStrikeCandidate(const CBase& base, bool bNaval, int nStrength) {
  const bool bWeakAirfield = !base.CanOperateLandAircraft();
  const int nAircraft = base.m_AirList.GetTotalAircraft();
  const int nUnits = base.m_LandList.GetTotalExceptRear();
  // nStrength has no say for the fleet, and a base whose airfield operates land aircraft passes at
  // once.
  if (bNaval)
    return !(bWeakAirfield && (nUnits < 10 || base.m_nEntrenchment < 10) && (nAircraft < 30 || nAircraft > 99));
  const bool bNoFactory = base.m_nFactoryKind == kNoFactory || base.m_nProductionPower < 50;
  // Turned down only if every part holds, so one strong point is enough, such as a factory with a
  // production power of 50. A base with 120 units, an entrenchment rate of 3, no aircraft and no
  // factory passes for a strength of 100, but not for 80.
  return !((bWeakAirfield || nAircraft < 10) && (nUnits < 10 || base.GetEntrenchmentRate() < 5) && nAircraft < 50 &&
           bNoFactory && (nUnits < 100 || nStrength < 100));
}

CBase* ChooseStrikeTarget(CKavrelDoc& doc, const CBase& centre, bool bNaval, int nStrength) {
  CBaseArray candidates;
  for (const auto* pBases : {&centre.m_aFirstClassBases, &centre.m_aSecondClassBases})
    for (CBase* p : *pBases)
      if (p->IsJapanese() && IsClearOrCloudyAt(doc, *p) && IsStrikeCandidate(*p, bNaval, nStrength)) candidates.Add(p);
  Trace<kStrikeCandidates>(candidates);
  if (candidates.IsEmpty()) return nullptr;
  // Stable, so that of two equally distant bases the one of the first class stays in front.
  candidates.StableSort([&](const CBase& a, const CBase& b) {
    return PointDistance(a.m_ptPos, centre.m_ptPos) < PointDistance(b.m_ptPos, centre.m_ptPos);
  });
  int nChoice = 0;  // the nearest, as a rule
  if (candidates.GetSize() == 2) nChoice = Random(100) < 75 ? 0 : 1;
  if (candidates.GetSize() > 2) {
    // Draws of 0 to 49 take the nearest, 50 to 74 the second, the rest the third. Bases farther
    // off than the third are never chosen.
    const int nDraw = Random(100);
    nChoice = nDraw < 50 ? 0 : nDraw < 75 ? 1 : 2;
  }
  Trace<kStrikeTarget>(candidates[nChoice]);
  return candidates[nChoice];
}

CBase* ChooseRaidTarget(CKavrelDoc& doc, int nAircraft) { return DrawOne(GetRaidTargets(doc, nAircraft)); }

CBase* ChooseIslandToRaid(CKavrelDoc& doc, int nAircraft) {
  const CBaseArray targets = GetRaidTargets(doc, nAircraft);
  // Two passes over the same list, and the first match wins without a draw. Chance decides only
  // when no centre is among the targets.
  for (const bool bRailway : {false, true})
    for (CBase* p : targets)
      if (p->m_bSectorCentre && p->m_bRailLinked == bRailway) return p;
  return DrawOne(targets);
}
