#include "ai/scouting.h"

#include <algorithm>
#include <vector>

#include "data/forces/army_array.h"
#include "data/world/base.h"
#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/map_queries.h"
#include "doc/weather_queries.h"
#include "orders/air/air_mission.h"

namespace {

// One aircraft, the one that stands most fire. Without a unit: none reaches the target.
CAirSortie MakeScout(CKavrelDoc& doc, CBase& from, CBase& target) {
  const int nKm = GetPointDistance(from, target) * kKmPerMapUnit;
  CAirSortie sortie{std::make_unique<CAirForce>(), {}};
  CAirOrganize& group = sortie.groups.AddNew();
  group.m_pBase = &from;
  group.AddReconEntries(from.m_AirList);
  if (!group.HasReconInRange(nKm)) return {};
  CAirForce& unit = *sortie.pUnit;
  unit.m_nSide = kSideAllies;
  unit.m_nMission = kReconFlight;
  unit.m_nRange = nKm;
  unit.m_pStart = unit.m_pEnd = &from;
  unit.m_pTarget = &target;
  group.ExcludeForRecon(nKm);
  group.ExcludeDefenceAtMost(1);
  group.ExcludeAboveLaunchLevel(from.m_nAirfieldCapacity);
  int nLightOil = doc.GetArmyArray().GetArmiesAt(&from).GetLightOil() * 10;
  int nWanted = 1;
  for (int n = group.GetBestReconDefence(); n > 0 && nWanted > 0; --n) group.FillByDefence(n, nLightOil, nWanted, unit);
  return nWanted == 0 ? std::move(sortie) : CAirSortie();
}

std::vector<CBase*> GetAirfieldsByDistance(CKavrelDoc& doc, const CBase& target) {
  std::vector<CBase*> aBases;
  for (CBase* p : doc.GetBaseArray())
    if (p->IsAllied() && p->CanOperateLandAircraft() && IsNoStormOrFogAt(doc, *p)) aBases.push_back(p);
  std::ranges::stable_sort(aBases, {}, [&](const CBase* p) { return GetPointDistance(*p, target); });
  return aBases;
}

// On the mainland the front tells enough; Japan itself is a long way.
bool IsForgotten(CKavrelDoc& doc, const CBase& base) {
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
  CIDSelect bag;
  bag.Fill(doc.GetBaseCount());
  while (CBase* const p = doc.GetBase(bag.Draw())) {
    if (!p->IsJapanese() || !IsForgotten(doc, *p)) continue;
    const CAct act = ScoutBase(doc, *p, stage);
    if (act.empty()) continue;
    --nFlightsLeft;
    return act;
  }
  return {};
}

}  // namespace

CAct ScoutBase(CKavrelDoc& doc, CBase& target, CStage& stage) {
  if (!target.m_bReconnaissanceDue || !IsClearWindyOrCloudyAt(doc, target)) return {};
  target.m_bReconnaissanceDue = false;  // also when nobody can: nobody will until the turn ends
  for (CBase* p : GetAirfieldsByDistance(doc, target)) {
    CAirSortie sortie = MakeScout(doc, *p, target);
    if (!sortie.pUnit) continue;
    FlyMission(doc, std::move(sortie), stage);
    return p->m_strName + ">" + target.m_strName + (WasScouted(doc, target, 1) ? "" : " 未帰還");
  }
  return {};
}

bool WasScouted(CKavrelDoc& doc, const CBase& base, int nWithinTurns) {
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
