/*
 * Picks the bases that Allied landings and raids go for. Landing candidates are sorted into ranked
 * groups, and one is drawn from the first group that holds any. Raid targets come from four named
 * bases and the sector centres, filtered by strike conditions, landings, the length of the war,
 * season and weather. Both raid choosers work on that filtered list, and a null result means that
 * nothing fits.
 */
#include "allies/offensive_targets.h"

#include <algorithm>
#include <array>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "platform/random.h"
#include "platform/trace.h"

namespace {

template <class... Args>
void Trace(int nIndent, std::string_view format, const Args&... args) {
  TraceIf(CF_CPU_FORCE_SAIL_CHECK, 35, nIndent, format, args...);
}

// The division gives each base ten numbers: of three bases, 0 to 9 mean the first and 20 to 29 the
// last.
CBase* DrawOne(const CBaseArray& bases) { return bases.IsEmpty() ? nullptr : bases[Random(bases.GetSize() * 10) / 10]; }

// How long the war with America has gone on: what is too early for a raid.
enum EPeriod { kAnyTime, kSecondHalfYear, kFirstHalfYear };
// Up to 50 turns count as the first half year, 51 to 100 as the second. Without a national record
// for the USA the count runs from turn 0.
EPeriod GetPeriod(CKavrelDoc& doc) {
  constexpr int kHalfYear = 50;
  const CNational* const pUsa = doc.GetNational(kNationUsa);
  const int nTurns = doc.GetSinarioHeader().m_nDate - (pUsa ? pUsa->m_nWarStartTurn : 0);
  return nTurns <= kHalfYear ? kFirstHalfYear : nTurns <= 2 * kHalfYear ? kSecondHalfYear : kAnyTime;
}

// Null means that the base may be raided; otherwise the first obstacle found is returned as text
// for the trace.
const char* FindObstacle(CKavrelDoc& doc, const CBase& base) {
  constexpr int kKuriles = 8;
  const EPeriod period = GetPeriod(doc);
  const int nWeather = doc.GetWeather().GetWeatherAt(base);
  const bool bFarAway = base.m_nRegion == kRegionJapan || base.m_strName == "沖縄" || base.m_strName == "ｳﾙｼｰ";
  if (doc.GetForceArray().IsLandingTarget(&base)) return "上陸艦隊の目標";
  if (bFarAway && period != kAnyTime) return "期間制限";
  if (base.m_strName == "ﾎﾛﾑｼﾛ" && period == kFirstHalfYear) return "期間制限";
  if (base.m_nSector == kKuriles && CDays(doc.GetSinarioHeader().m_nDate).GetSeason() == kWinter) return "冬";
  return nWeather == kHeavyRain || nWeather >= kBlizzard ? "悪天候" : nullptr;
}

}  // namespace

// A home base that is a sector centre may stand in two groups, which does no harm, as only the
// first filled one is used. The sector class serves directly as an index, and negative ones are
// dropped, so null is possible even with candidates.
CBase* ChooseLandingTarget(CKavrelDoc& doc, const CBaseArray& candidates, ELandingOrder order) {
  std::array<CBaseArray, 4> groups;
  for (CBase* p : candidates) {
    const bool bHome = p->m_nRegion == kRegionJapan;
    if (bHome) groups[3].Add(p);
    if (order == kCentresSecond) {
      if (p->m_bSectorCentre || !bHome) groups[p->m_bSectorCentre ? 1 : 0].Add(p);
    } else if (p->m_bSectorCentre) {
      groups[2].Add(p);
    } else if (const int nClass = doc.GetBaseArray().GetSectorClass(p); !bHome && nClass >= 0) {
      groups[nClass].Add(p);
    }
  }
  const auto it = std::ranges::find_if(groups, [](const CBaseArray& group) { return !group.IsEmpty(); });
  return it == groups.end() ? nullptr : DrawOne(*it);
}

CBaseArray GetRaidTargets(CKavrelDoc& doc, int nAircraft) {
  CBaseArray targets;
  const auto add = [&](CBase* p) {
    if (!p || !p->IsJapanese() || !p->IsStrikeCandidate(false, nAircraft)) return;
    if (const char* const pszWhy = FindObstacle(doc, *p))
      Trace(4, "%sは%sのため対象から除外", p->m_strName, pszWhy);
    else
      targets.Add(p);
  };
  for (const char* psz : {"鹿児島", "静岡", "横須賀", "九十九里"}) add(doc.GetBaseArray().FindByName(psz));
  for (CBase* p : doc.GetBaseArray().GetSectorCentres()) add(p);
  return targets;
}

CBase* ChooseRaidTarget(CKavrelDoc& doc, int nAircraft) { return DrawOne(GetRaidTargets(doc, nAircraft)); }

CBase* ChooseIslandToRaid(CKavrelDoc& doc, int nAircraft) {
  const CBaseArray targets = GetRaidTargets(doc, nAircraft);
  // Centres without a railway come first, then those with one, each time the first in list order;
  // chance decides only when no centre is left.
  for (const bool bRailway : {false, true})
    for (CBase* p : targets)
      if (p->m_bSectorCentre && p->m_bRailLinked == bRailway) return p;
  return DrawOne(targets);
}
