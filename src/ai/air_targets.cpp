/*
 * Lists Japanese bases, ports, fleets and industry that can be bombed at present, and lets an
 * attacker draw one target within its reach. The lists leave out places where the weather forbids
 * bombing; distance is only checked when a target is drawn, so one list serves all sources of a
 * command.
 */
#include "ai/air_targets.h"

#include <algorithm>
#include <unordered_map>

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "orders/air/flight_targets.h"
#include "platform/random.h"
#include "platform/trace_lines.h"

namespace {

// The base that has cost half of a raid is left alone when ten turns are over.
bool IsTarget(CKavrelDoc& doc, const CBase& base) {
  constexpr int kTurns = 10;
  const CSinarioHeader& header = doc.GetSinarioHeader();
  // If the turn noted is 20, the base is still a target on turn 30 and is spared from 31 on, for
  // as long as the header names it.
  const bool bFeared = &base == header.m_pNormalBombingTarget && header.m_nDate > header.m_nNormalBombingTurn + kTurns;
  return base.IsJapanese() && TraceUnless<kRaidFeared>(!bFeared, base) && !CheckWeatherToBomb(doc, base);
}

enum EWorth { kNotWorthIt, kWeak, kStrong };

// Where land aircraft can't operate, 80 aircraft are needed for a strong target instead of 40, so
// 50 there are only weak. Without bGarrisons troops count as 0 and aircraft alone decide.
EWorth RateBase(const CBase& base, bool bGarrisons) {
  const int nAircraft = base.m_AirList.GetTotalAircraft();
  const int nTroops = bGarrisons ? base.m_LandList.GetTotalExceptRear() : 0;
  if ((base.CanOperateLandAircraft() && nAircraft >= 40) || nAircraft >= 80 || nTroops >= 100 ||
      (nTroops >= 40 && base.GetEntrenchmentRate() >= 10))
    return kStrong;
  return nAircraft >= 7 || nTroops >= 10 ? kWeak : kNotWorthIt;
}

}  // namespace

// The n-th target in reach replaces the earlier pick with a chance of 1 in n, which makes all
// equally likely: of three, the first stays with 1/2 * 2/3 = 1/3. The result points into this
// list, which must outlive it unchanged.
const CStrikeTarget* CStrikeTargets::PickWithin(const CBasePoint& from, int nKm) const {
  const CStrikeTarget* pPicked = nullptr;
  int nInReach = 0;
  for (const CStrikeTarget& target : *this)
    if (GetPointDistance(from, *target.pPoint) * kKmPerMapUnit <= nKm && Random(++nInReach) == 0) pPicked = &target;
  if (pPicked) Trace<kRaidOn>(from, from.IsForce() ? "１０機以上" : "", nKm, pPicked->pPoint);
  return pPicked;
}

CStrikeTargets FindBaseTargets(CKavrelDoc& doc, bool bGarrisons) {
  CStrikeTargets targets;
  for (CBase* p : doc.GetBaseArray())
    if (const EWorth worth = RateBase(*p, bGarrisons); worth != kNotWorthIt && IsTarget(doc, *p))
      targets.push_back({p, worth == kStrong});
  return targets;
}

CStrikeTargets FindPortTargets(CKavrelDoc& doc, int nLeastSteps) {
  // Full steps of the class are added up for each port, so damage to a ship doesn't make the port
  // a smaller target.
  std::unordered_map<const CBase*, int> steps;
  for (const CShip* p : doc.GetShipArray())
    if (const CBase* const pBase = p->GetBase(); pBase && pBase->IsJapanese() && !p->IsInDock())
      steps[pBase] += p->m_pClass->GetMaxSteps();
  CStrikeTargets targets;
  for (CBase* p : doc.GetBaseArray())
    if (const auto it = steps.find(p); it != steps.end() && it->second >= nLeastSteps && IsTarget(doc, *p)) {
      Trace<kRaidPort>(p, it->second);
      targets.push_back({p});
    }
  return targets;
}

CStrikeTargets FindFleetTargets(CKavrelDoc& doc) {
  CStrikeTargets targets;
  for (CForce* p : doc.GetForceArray())
    if (p->IsJapanese() && !p->m_pLink && p->m_bDetected && p->IsSurfaced() && !CheckWeatherToBomb(doc, *p))
      targets.push_back({p});
  return targets;
}

// The current strategic target is left out, so a new choice always falls on another base.
std::vector<CBase*> FindIndustrialTargets(CKavrelDoc& doc) {
  constexpr int kLeast = 50;
  std::vector<CBase*> aBases;
  for (CBase* p : doc.GetBaseArray())
    if (p->IsJapanese() && p->m_nFactoryKind != kNoFactory && p->m_nProductionPower >= kLeast &&
        p != doc.GetSinarioHeader().m_pStrategicBombingTarget && !CheckWeatherToBomb(doc, *p))
      aBases.push_back(p);
  return aBases;
}
