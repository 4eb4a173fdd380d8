/*
 * Flies single aircraft over Japanese bases that need a look. ScoutOnFirstDay and ScoutEnemy each
 * hand ScoutWithin a flight counter from the scenario header; it tries the neglected bases in
 * random order through ScoutBase, which can also be called directly for a chosen target. A call
 * yields one flight at most. The target's m_bReconnaissanceDue, cleared once a search for a scout
 * begins, prevents a second search, and WasScouted tells how fresh the knowledge of a base is.
 */
#include "ai/scouting.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "ai/air_sorties.h"
#include "ai/random_order.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "orders/air/flight_targets.h"
#include "platform/trace_lines.h"

namespace {

// One aircraft, the one that stands most fire. Without a unit: none reaches the target.
CAirSortie MakeScout(CKavrelDoc& doc, CBase& from, CBase& target) {
  CMuster muster(doc, from, &CAirOrganize::AddReconEntries);
  muster.SetTarget(target, kReconFlight);
  int nDefence = 0;
  muster.Select([&](CAirOrganize& group) {
    group.ExcludeIf([&](const CAirOrganizeEntry& entry) {
      return entry.m_pType->IsTransport() || entry.GetRange() < muster.GetKm() || entry.m_pType->m_nDefence <= 1;
    });
    for (const CAirOrganizeEntry& entry : group.m_aEntries)
      if (entry.GetRange() != 0) nDefence = std::max(nDefence, entry.m_pType->m_nDefence);
  });
  if (nDefence > 0) Trace<kScoutSource>(from, muster.GetKm());
  // A type that was listed may still yield no aircraft, so the demand sinks step by step: from a
  // best defence of 4 it goes on to 3 and so on until one is taken.
  for (; nDefence > 0 && muster.GetCount() == 0; --nDefence)
    muster.Take(1, [=](CAirOrganize& group, int& nLightOil, double&, int& nWanted, CAirForce& unit) {
      return group.FillTypes([=](const CAir& air) { return air.m_nDefence == nDefence; }, nLightOil, nWanted, unit);
    });
  return muster.GetCount() > 0 ? muster.Finish() : CAirSortie();
}

std::vector<CBase*> GetAirfieldsByDistance(CKavrelDoc& doc, const CBase& target) {
  std::vector<CBase*> aBases;
  for (CBase* p : doc.GetBaseArray())
    if (p->IsAllied() && p->CanOperateLandAircraft() && IsNoStormOrFogAt(doc, *p)) aBases.push_back(p);
  // Stable, so airfields equally far away keep the order of the base array.
  std::ranges::stable_sort(aBases, {}, [&](const CBase* p) { return GetPointDistance(*p, target); });
  return aBases;
}

// On the mainland the front tells enough; Japan itself is a long way.
bool IsForgotten(CKavrelDoc& doc, const CBase& base) {
  // A base last seen in turn 20 is forgotten from turn 29 on, one in Japan from turn 50 on. One
  // that was never seen is forgotten at once.
  constexpr int kUsual = 9, kOfJapan = 30;  // turns
  switch (base.m_nRegion) {
    case kRegionManchuria:
    case kRegionKorea:
    case kRegionSouthSakhalin:
    case kRegionNorthSakhalin:
    case kRegionChina:
      return false;
    default:
      return !WasScouted(doc, base, base.m_nRegion == kRegionJapan ? kOfJapan : kUsual);
  }
}

CAct ScoutWithin(int& nFlightsLeft, CKavrelDoc& doc, CStage& stage) {
  if (nFlightsLeft <= 0) return {};
  std::vector<CBase*> aForgotten;
  for (CBase* p : doc.GetBaseArray())
    if (p->IsJapanese() && p->m_bReconnaissanceDue && IsForgotten(doc, *p)) aForgotten.push_back(p);
  for (CBase* p : InRandomOrder(std::move(aForgotten))) {
    const CAct act = ScoutBase(doc, *p, stage);
    if (act.empty()) continue;
    // Only a flight that takes place is charged. The counter is a reference into the scenario
    // header, so it outlasts this call.
    --nFlightsLeft;
    return act;
  }
  return {};
}

}  // namespace

CAct ScoutBase(CKavrelDoc& doc, CBase& target, CStage& stage) {
  // A target turned down for its weather keeps its flag, so a later call may still try it.
  if (!target.m_bReconnaissanceDue || TraceIf<kScoutWeather>(CheckWeatherToScout(doc, target), target)) return {};
  Trace<kScout>(target);
  target.m_bReconnaissanceDue = false;  // also when nobody can: nobody will until the turn ends
  for (CBase* p : GetAirfieldsByDistance(doc, target)) {
    CAirSortie sortie = MakeScout(doc, *p, target);
    if (!sortie.pUnit) continue;
    Trace<kScoutFrom>(p);
    return Fly(doc, std::move(sortie), stage);
  }
  return {};
}

bool WasScouted(CKavrelDoc& doc, const CBase& base, int nWithinTurns) {
  // A negative turn means never. Seen in turn 12 and asked with 3, a base counts as scouted in
  // turns 12, 13 and 14.
  return base.m_nLastReconnaissance >= 0 && doc.GetSinarioHeader().m_nDate < base.m_nLastReconnaissance + nWithinTurns;
}

CAct ScoutOnFirstDay(CKavrelDoc& doc, CStage& stage) {
  CSinarioHeader& header = doc.GetSinarioHeader();
  if (header.m_nDate != header.m_nStartTurn || header.GetStartDate().m_nYear == 1941) return {};
  return ScoutWithin(header.m_nUsOpeningScoutings, doc, stage);
}

CAct ScoutEnemy(CKavrelDoc& doc, CStage& stage) {
  return ScoutWithin(doc.GetSinarioHeader().m_nUsPhaseScoutings, doc, stage);
}
