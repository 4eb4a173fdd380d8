#include "doc/sightings.h"

#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/map_data.h"
#include "doc/work/sighting_work.h"
#include "doc/work/voyage_work.h"

std::array<CPatrolData, 2> GetPatrolData(CKavrelDoc& doc, bool bAll) {
  std::array<CPatrolData, 2> aPatrol;
  for (CBase* p : doc.GetBaseArray())
    if (p->IsJapanese() || p->IsAllied()) aPatrol[p->IsJapanese() ? 0 : 1].AddBase(*p);
  for (CForce* p : doc.GetForceArray())
    if (!p->m_pLink && (bAll || !p->m_bMoving)) aPatrol[p->IsJapanese() ? 0 : 1].AddForce(*p);
  return aPatrol;
}

int RebuildPatrolData(CKavrelDoc& doc, bool bAll) {
  doc.Work().m_pSightings->m_aPatrol = GetPatrolData(doc, bAll);
  return doc.GetForceCount();
}

void UpdateForceDetection(CKavrelDoc& doc) {
  RebuildPatrolData(doc, false);
  doc.GetForceArray().ClearPatrolDetection();
  const std::array<CPatrolData, 2>& aPatrol = doc.Work().m_pSightings->m_aPatrol;
  for (CForce* p : doc.GetForceArray())
    if (!p->m_pLink) p->m_bDetected = aPatrol[p->IsJapanese() ? 1 : 0].IsDetected(*p);
}

void RenewDetection(CKavrelDoc& doc) {
  CForceArray& forces = doc.GetForceArray();
  forces.SaveDetectionMessages();
  forces.ClearDetectionMessages();
  forces.ClearReconnoitred();
  UpdateForceDetection(doc);
  forces.RenewContactFlags();
}

void UpdateDetectionForCurrentForce(CKavrelDoc& doc) {
  CSightingWork& work = *doc.Work().m_pSightings;
  CForce* pCurrent = doc.Work().m_pVoyage->m_pCurrentForce;
  if (!pCurrent) return;
  if (!pCurrent->IsJapanese()) {
    pCurrent->m_bDetected = work.m_aPatrol[0].IsDetected(*pCurrent);
    return;
  }
  work.m_PatrolWork = work.m_aPatrol[0];
  work.m_PatrolWork.AddForce(*pCurrent);
  for (CForce* p : doc.GetForceArray())
    if (!p->IsJapanese() && !p->m_pLink) p->m_bDetected = work.m_PatrolWork.IsDetected(*p);
}

void CollectDiscoveredEnemies(CKavrelDoc& doc, bool bSurfaceOnly) {
  CBasePointArray& found = doc.Work().m_pSightings->m_aDiscoveredEnemies;
  found.RemoveAll();
  for (CForce* p : doc.GetForceArray()) {
    if (p->IsJapanese() || p->m_pLink || !p->m_bDetected || p->m_bReconnoitred || p->m_bDetectionMessage) continue;
    if (bSurfaceOnly && !p->IsSurfaced()) continue;
    p->m_bDetectionMessage = true;
    found.Add(p);
  }
}

bool IsNearEnoughToMeet(CKavrelDoc& doc, const CForce& current, const CForce& other) {
  constexpr int kSurfaceReach = 7;
  constexpr int kSubmergedReach = 4;
  if (!other.m_pLink) {
    const int nDistance = GetPointDistance(current, other);
    return other.IsSurfaced() ? nDistance <= kSurfaceReach : current.IsSurfaced() && nDistance <= kSubmergedReach;
  }
  // Submarines that wait beyond the edge of the map.
  const CPoint pt = current.m_ptPos;
  if (!current.IsSurfaced() || (pt.x != 0 && pt.x != kMapSize.cx - 1 && pt.y != kMapSize.cy - 1)) return false;
  const int nSea = current.GetOffMapBaseAt();
  return nSea >= 0 && other.m_pLink == doc.GetOffMapBase(nSea);
}

void CollectEncounterTargets(CKavrelDoc& doc) {
  CSightingWork& work = *doc.Work().m_pSightings;
  work.m_aEncounterTargets.RemoveAll();
  const CForce* pCurrent = doc.Work().m_pVoyage->m_pCurrentForce;
  if (!pCurrent) return;
  // A force that has been met already carries the mark for the rest of the turn.
  for (CForce* p : doc.GetForceArray())
    if (p->m_nSide != pCurrent->m_nSide && !p->m_bStepMarker && IsNearEnoughToMeet(doc, *pCurrent, *p))
      work.m_aEncounterTargets.Add(p);
}

CBasePoint* FindNearestJapanesePoint(CKavrelDoc& doc, const CBasePoint& from) {
  CBasePoint* pNearest = nullptr;
  int nNearest = 0;
  const auto consider = [&](CBasePoint* p) {
    const int nDistance = GetPointDistance(*p, from);
    if (pNearest && nDistance >= nNearest) return;
    pNearest = p;
    nNearest = nDistance;
  };
  for (CBase* p : doc.GetBaseArray())
    if (p->IsJapanese()) consider(p);
  for (CForce* p : doc.GetForceArray())
    if (p->IsJapanese() && !p->m_pLink) consider(p);
  return pNearest;
}

bool IsScoutedNow(CKavrelDoc& doc, const CBase& base) {
  return base.m_nLastReconnaissance == doc.GetSinarioHeader().m_nDate;
}

bool IsEnemyForceNear(CKavrelDoc& doc, const CForce& force) {
  constexpr int kNear = 8;
  return std::ranges::any_of(doc.GetForceArray(), [&](const CForce* p) {
    return p->m_nSide != force.m_nSide && !p->m_pLink && p->IsSurfaced() && GetPointDistance(*p, force) < kNear;
  });
}

bool IsInSight(CKavrelDoc& doc, CPoint pt) {
  constexpr int kLeastRadius = 7;
  if (doc.GetWeather().GetWeatherAt(pt) > kCloudy) return false;
  const auto sees = [&](const CBasePoint& unit, int nRadius) {
    return unit.IsJapanese() && PointDistance(unit.m_ptPos, pt) <= nRadius;
  };
  for (const CBase* p : doc.GetBaseArray())
    if (sees(*p, p->m_nPatrolRange ? p->m_nPatrolRange / kKmPerMapUnit : kLeastRadius)) return true;
  for (const CForce* p : doc.GetForceArray())
    if (p->IsSurfaced() && p->m_nPatrolRadius && sees(*p, p->m_nPatrolRadius / kKmPerMapUnit)) return true;
  return false;
}
