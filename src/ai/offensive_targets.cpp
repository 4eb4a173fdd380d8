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
#include "data/world/off_map_places.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "platform/random.h"
#include "platform/trace_lines.h"

namespace {

CBase* DrawOne(const CBaseArray& bases) { return bases.IsEmpty() ? nullptr : bases[Random(bases.GetSize() * 10) / 10]; }

int GetTurnsSinceUsEntry(CKavrelDoc& doc) {
  const CNational* const pUsa = doc.GetNational(kNationUsa);
  return doc.GetSinarioHeader().m_nDate - (pUsa ? pUsa->m_nWarStartTurn : 0);
}

// What is too early for a raid.
enum EPeriod { kAnyTime, kSecondHalfYear, kFirstHalfYear };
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

bool HasFoulWeather(CKavrelDoc& doc, const CBase& base) {
  const int nWeather = doc.GetWeather().GetWeatherAt(base);
  return nWeather == kHeavyRain || nWeather >= kBlizzard;
}

const char* FindRaidObstacle(CKavrelDoc& doc, const CBase& base) {
  const EPeriod period = GetPeriod(doc);
  const bool bFarAway = base.m_nRegion == kRegionJapan || base.m_strName == "沖縄" || base.m_strName == "ｳﾙｼｰ";
  if (doc.GetForceArray().IsLandingTarget(&base)) return "上陸艦隊の目標";
  if (bFarAway && period != kAnyTime) return "期間制限";
  if (base.m_strName == "ﾎﾛﾑｼﾛ" && period == kFirstHalfYear) return "期間制限";
  if (IsSnowedIn(doc, base)) return "冬";
  return HasFoulWeather(doc, base) ? "悪天候" : nullptr;
}

// Fleet carriers and light ones in commission; of the American ones those in the Pacific.
int CountLargeCarriers(CKavrelDoc& doc, int nNationality) {
  const CBase* const pWestCoast = doc.GetOffMapBase(kUsWestPort);
  return doc.GetShipArray().Count([=](const CShip& ship) {
    const CBase* const pPort = ship.m_pLocation ? ship.m_pLocation->AsBase() : nullptr;
    return ship.m_nNationality == nNationality && !ship.m_bUnderConstruction &&
           ship.m_pClass->m_nType <= kLightCarrier && (!pPort || !pPort->m_bOffMap || pPort == pWestCoast);
  });
}

// Troops land where their aircraft rule the air. Carriers do so anywhere when there are twice as many as Japan has; but
// a fleet that can stay off an island takes a least number, and tankers and tenders that are first built in nearly two
// years of war. In the end there are enough for any Japan.
bool HaveCarriersAirCover(CKavrelDoc& doc) {
  constexpr int kFewest = 14, kEnough = 20, kNearlyTwoYears = 230;
  return GetTurnsSinceUsEntry(doc) >= kNearlyTwoYears &&
         CountLargeCarriers(doc, kAmerican) >= std::clamp(2 * CountLargeCarriers(doc, kJapanese), kFewest, kEnough);
}

// Fighters do where they reach from a larger island; atolls have no room for enough.
bool HaveFightersAirCover(CKavrelDoc& doc, const CBase& beach) {
  constexpr int kReachKm = 1000, kFewest = 40;
  return std::ranges::any_of(doc.GetBaseArray(), [&](const CBase* p) {
    return p->IsAllied() && !p->m_bOffMap && p->m_nLandArea > kSmallArea && p->CountFighters() >= kFewest &&
           PointDistance(p->m_ptPos, beach.m_ptPos) * kKmPerMapUnit <= kReachKm;
  });
}

// As long as there are few boats nobody risks them; from the second spring on they need no cover where nobody stands:
// whoever strips an island loses it.
bool IsDefended(CKavrelDoc& doc, const CBase& beach) {
  constexpr int kFewMen = 5, kTurnsOfFewBoats = 165;
  return GetTurnsSinceUsEntry(doc) < kTurnsOfFewBoats || beach.m_LandList.GetTotalExceptRear() >= kFewMen;
}

// Landings have limits of their own: what a fleet may raid isn't always what troops can hold.
const char* FindLandingObstacle(CKavrelDoc& doc, const CBase& base, bool bCarriers) {
  constexpr int kNorthernPacific = 1;
  const EPeriod period = GetPeriod(doc);
  const bool bHome = base.m_nRegion == kRegionJapan;
  if (bHome && doc.GetSinarioHeader().m_nMainlandLandingStop > 0) return "本土戦略上陸禁止期間";
  if ((bHome || base.m_strName == "沖縄") && period != kAnyTime) return "期間制限";
  if ((base.m_strName == "ﾎﾛﾑｼﾛ" || base.m_strName == "ｳﾙｼｰ") && period == kFirstHalfYear) return "期間制限";
  const int nZone = CWeather::GetZoneAt(base.m_ptPos);
  Trace<kLandingZone>(base, CWeather::GetAreaAt(base.m_ptPos), nZone < 0 ? "" : ClimateZoneNames[nZone]);
  if (nZone == kNorthernPacific && IsWinter(doc)) return "冬";
  if (HasFoulWeather(doc, base)) return "悪天候";
  if (!bCarriers && IsDefended(doc, base) && !HaveFightersAirCover(doc, base)) return "航空掩護なし";
  return doc.GetForceArray().IsLandingTarget(&base) ? "上陸艦隊の目標" : nullptr;
}

// The next two centres in the order of the war: whoever landed on all of them would go round the islands before them,
// and task forces would empty the ports of Japan in 1943. Nobody goes to 沖縄 before ｻｲﾊﾟﾝ, nor to Japan itself before
// 沖縄.
CBaseArray GetNextGoals(CKavrelDoc& doc) {
  constexpr int kGoals = 2;
  const auto holds = [&](const char* pszName) {
    const CBase* const p = doc.GetBaseArray().FindByName(pszName);
    return p && p->IsJapanese();
  };
  CBaseArray centres = doc.GetBaseArray().GetSectorCentres(), goals;
  centres.SortBySectorNumber();
  for (CBase* p : centres)
    if (p->IsJapanese() && goals.GetSize() < kGoals && (p->m_strName != "沖縄" || !holds("ｻｲﾊﾟﾝ"))) goals.Add(p);
  if (!holds("沖縄"))
    for (const char* psz : kHomeBeaches)
      if (CBase* const p = doc.GetBaseArray().FindByName(psz)) goals.Add(p);
  return goals;
}

CBaseArray GetRaidTargets(CKavrelDoc& doc, int nAircraft) {
  CBaseArray targets;
  TraceDates(doc);
  if (const CForce* const p = doc.GetForceArray().FindAlliedLandingFleet())
    Trace<kRaidLandingFleet>(p, p->m_pDeparture, p->m_pDestination);
  const auto add = [&](CBase* p) {
    if (!p || !p->IsJapanese() || !IsStrikeCandidate(*p, false, nAircraft)) return;
    if (const char* const pszWhy = FindRaidObstacle(doc, *p))
      Trace<kRaidExcluded>(p, pszWhy);
    else
      targets.Add(p);
  };
  for (CBase* p : GetNextGoals(doc)) add(p);
  return targets;
}

// In whose sectors it lies: 0 of the first class, 1 of the second, -1 in none.
int GetSectorClass(CKavrelDoc& doc, const CBase* pBase) {
  auto holds = [&](const std::vector<CLink<CBase>>& bases) {
    return std::find_if(bases.begin(), bases.end(), [&](CBase* p) { return p == pBase; }) != bases.end();
  };
  for (const CBase* p : doc.GetBaseArray()) {
    if (holds(p->m_aFirstClassBases)) return 0;
    if (holds(p->m_aSecondClassBases)) return 1;
  }
  return -1;
}

}  // namespace

CBase* ChooseLandingTarget(CKavrelDoc& doc, const CBaseArray& candidates, ELandingOrder order) {
  std::array<CBaseArray, 4> groups;
  for (CBase* p : candidates) {
    const bool bHome = p->m_nRegion == kRegionJapan;
    if (bHome) groups[3].Add(p);
    if (order == kCentresSecond) {
      if (p->m_bSectorCentre || !bHome) groups[p->m_bSectorCentre ? 1 : 0].Add(p);
    } else if (p->m_bSectorCentre) {
      groups[2].Add(p);
    } else if (const int nClass = GetSectorClass(doc, p); !bHome && nClass >= 0) {
      Trace<kLandingClass>(p, nClass + 1);
      groups[nClass].Add(p);
    }
  }
  const auto it = std::ranges::find_if(groups, [](const CBaseArray& group) { return !group.IsEmpty(); });
  const CBaseArray best = it == groups.end() ? CBaseArray() : *it;
  CBase* const pTarget = DrawOne(best);
  Trace<kLandingOrder>(order, pTarget, best);
  return pTarget;
}

std::vector<CLandingTarget> GetLandingTargets(CKavrelDoc& doc) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  Trace<kLandingStop>(header.m_nMainlandLandingStop);
  TraceDates(doc);
  const bool bCarriers = HaveCarriersAirCover(doc);
  std::vector<CLandingTarget> targets;
  const auto add = [&](CBase* p, bool bRaid = false) {
    if (!p || !p->IsJapanese() || std::ranges::find(targets, p, &CLandingTarget::pBase) != targets.end()) return;
    if (const char* const pszWhy = FindLandingObstacle(doc, *p, bCarriers))
      Trace<kLandingExcluded>(p, pszWhy);
    else
      targets.push_back({p, bRaid});
  };
  for (CBase* p : GetNextGoals(doc)) add(p);
  if (const CBase* const pCentre = header.m_pTheatreCentre) {
    for (const CLink<CBase>& p : pCentre->m_aFirstClassBases) add(p);
    if (pCentre->m_strName != "沖縄" && pCentre->m_strName != "ﾎﾛﾑｼﾛ")
      for (const CLink<CBase>& p : pCentre->m_aSecondClassBases)
        // Where nobody flies any more the war passes by those who hold out.
        if (p->CanOperateLandAircraft() || !IsDefended(doc, *p)) add(p, true);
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
  if (bNaval)
    return !(bWeakAirfield && (nUnits < 10 || base.m_nEntrenchment < 10) && (nAircraft < 30 || nAircraft > 99));
  const bool bNoFactory = base.m_nFactoryKind == kNoFactory || base.m_nProductionPower < 50;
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
  candidates.StableSort([&](const CBase& a, const CBase& b) {
    return PointDistance(a.m_ptPos, centre.m_ptPos) < PointDistance(b.m_ptPos, centre.m_ptPos);
  });
  int nChoice = 0;  // the nearest, as a rule
  if (candidates.GetSize() == 2) nChoice = Random(100) < 75 ? 0 : 1;
  if (candidates.GetSize() > 2) {
    const int nDraw = Random(100);
    nChoice = nDraw < 50 ? 0 : nDraw < 75 ? 1 : 2;
  }
  Trace<kStrikeTarget>(candidates[nChoice]);
  return candidates[nChoice];
}

CBase* ChooseRaidTarget(CKavrelDoc& doc, int nAircraft) { return DrawOne(GetRaidTargets(doc, nAircraft)); }

CBase* ChooseIslandToRaid(CKavrelDoc& doc, int nAircraft) {
  const CBaseArray targets = GetRaidTargets(doc, nAircraft);
  for (const bool bRailway : {false, true})
    for (CBase* p : targets)
      if (p->m_bSectorCentre && p->m_bRailLinked == bRailway) return p;
  return DrawOne(targets);
}
