/*
 * Works out which forces each side's patrols cover, and from that what the player sees. Element 0
 * of a patrol pair is what Japan covers and element 1 what the Allies cover, so a force is tested
 * against the other side's element. A full update stores the pair in the sighting work; the update
 * after a single step builds on it and so must come later. The flags set on the forces then decide
 * visibility, reports and knowledge.
 */
#include "doc/sightings.h"

#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/work/sighting_work.h"
#include "doc/work/voyage_work.h"
#include "platform/check_flags.h"

std::array<CPatrolData, 2> GetPatrolData(CKavrelDoc& doc, bool bAll) {
  std::array<CPatrolData, 2> aPatrol;
  for (CBase* p : doc.GetBaseArray())
    if (p->IsJapanese() || p->IsAllied()) aPatrol[p->IsJapanese() ? 0 : 1].AddBase(*p);
  for (CForce* p : doc.GetForceArray())
    if (!p->m_pLink && (bAll || !p->m_bMoving)) aPatrol[p->IsJapanese() ? 0 : 1].AddForce(*p);
  return aPatrol;
}

void RebuildPatrolData(CKavrelDoc& doc, bool bAll) { doc.Work().m_pSightings->m_aPatrol = GetPatrolData(doc, bAll); }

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
  // m_aPatrol itself stays as it is. The moving force is added to a copy, so the ranges of its
  // earlier steps don't pile up, and an enemy that the copy no longer covers loses m_bDetected
  // again.
  work.m_PatrolWork = work.m_aPatrol[0];
  work.m_PatrolWork.AddForce(*pCurrent);
  for (CForce* p : doc.GetForceArray())
    if (!p->IsJapanese() && !p->m_pLink) p->m_bDetected = work.m_PatrolWork.IsDetected(*p);
}

bool IsForceSeen(const CForce& force) {
  // A submerged enemy stays unseen even when it is detected.
  return force.IsJapanese() || CheckFlags[CF_DATA_FREE] ||
         (force.IsSurfaced() && (force.m_bDetected || force.m_bReconnoitred));
}

bool UpdateForceVisibility(CKavrelDoc& doc, bool bBefore) {
  bool bChanged = false;
  for (CForce* p : doc.GetForceArray()) {
    if (p->m_pLink) continue;
    (bBefore ? p->m_bWasVisible : p->m_bVisible) = IsForceSeen(*p);
    bChanged = bChanged || (!bBefore && p->m_bVisible != p->m_bWasVisible);
  }
  const CForce* pMoving = doc.Work().m_pVoyage->m_pCurrentForce;
  // A visible current force asks for a redraw even if no flag has changed.
  return bChanged || (pMoving && pMoving->m_bVisible);
}

void CollectDiscoveredEnemies(CKavrelDoc& doc, bool bSurfaceOnly) {
  CBasePointArray& found = doc.Work().m_pSightings->m_aDiscoveredEnemies;
  found.RemoveAll();
  for (CForce* p : doc.GetForceArray()) {
    if (p->IsJapanese() || p->m_pLink || !p->m_bDetected || p->m_bReconnoitred || p->m_bDetectionMessage) continue;
    // Tested before the flag is set, so a submerged force that is passed over can still be
    // reported by a later call.
    if (bSurfaceOnly && !p->IsSurfaced()) continue;
    p->m_bDetectionMessage = true;
    found.Add(p);
  }
}

// Doesn't ask whether the force is seen: an undetected enemy gets kForceSighted too.
EForceKnowledge GetKnowledge(const CForce& force) {
  if (force.IsJapanese()) return kForceOwn;
  if (CheckFlags[CF_DATA_FREE]) return kForceRevealed;
  return force.m_bReconnoitred ? kForceIdentified : kForceSighted;
}

bool IsScoutedNow(CKavrelDoc& doc, const CBase& base) {
  return base.m_nLastReconnaissance == doc.GetSinarioHeader().m_nDate;
}

bool IsInSight(CKavrelDoc& doc, CPoint pt) {
  constexpr int kLeastRadius = 7;
  if (doc.GetWeather().GetWeatherAt(pt) > kCloudy) return false;
  const auto sees = [&](const CBasePoint& unit, int nRadius) {
    return unit.IsJapanese() && PointDistance(unit.m_ptPos, pt) <= nRadius;
  };
  // A base without a range of its own still sees 7 map units around it; a force without one,
  // below, sees nothing.
  for (const CBase* p : doc.GetBaseArray())
    if (sees(*p, p->m_nPatrolRange ? p->m_nPatrolRange / kKmPerMapUnit : kLeastRadius)) return true;
  for (const CForce* p : doc.GetForceArray())
    if (p->IsSurfaced() && p->m_nPatrolRadius && sees(*p, p->m_nPatrolRadius / kKmPerMapUnit)) return true;
  return false;
}
