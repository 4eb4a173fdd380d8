/*
 * Answers questions about a list of forces and resets their marks in one sweep. The queries leave
 * the list as it is and give back a new list, the first match or a plain yes or no; the resets
 * walk the list and change the forces themselves. The computer player's fleets are recognised by a
 * range of voyage modes, and by either end of their route where a base is asked for.
 */
#include "data/forces/force.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"

// ---- orders and selections

CForceArray CForceArray::SortByName() const {
  // The sort works on a copy, so this list keeps its order; forces with equal names stay in the
  // order they had.
  CForceArray sorted = *this;
  sorted.StableSort([](const CForce& a, const CForce& b) { return CompareText(a.GetName(), b.GetName()) < 0; });
  return sorted;
}

CForceArray CForceArray::GetForces(bool bFleet, int nSide) const {
  return Selected(*this, [=](const CForce& force) {
    // kAnySide switches the nationality test off. Otherwise kSideJapan wants the Japanese forces
    // and any other value wants all the rest.
    return force.m_bFleet == bFleet && (nSide == kAnySide || force.IsJapanese() == (nSide == kSideJapan));
  });
}

CForceArray CForceArray::GetForcesAtBase(const CBase& base) const {
  return Selected(*this, [&](const CForce& force) { return force.m_pLink == &base; });
}

CBasePointArray CForceArray::GetPointsOfSide(bool bFleet, int nSide) const {
  CBasePointArray points;
  // Compares m_nSide itself, so kAnySide gets no special treatment here as it does in GetForces.
  for (CForce* p : *this)
    if (p->m_bFleet == bFleet && p->m_nSide == nSide) points.Add(p);
  return points;
}

// ---- all forces at once

void CForceArray::ResetTurnFlags() {
  for (CForce* p : *this) p->ResetTurnFlags();
}
void CForceArray::ClearPatrolDetection() { SetAll(&CForce::m_bDetected, false); }
void CForceArray::ClearStepMarkers() { SetAll(&CForce::m_bStepMarker, false); }
void CForceArray::ClearOperationFlags() {
  SetAll(&CForce::m_bSeaOperationDone, false);
  SetAll(&CForce::m_bLandOperationDone, false);
}
void CForceArray::ClearInterceptors() { SetAll(&CForce::m_nInterceptors, 0); }
void CForceArray::ClearReconnoitred() { SetAll(&CForce::m_bReconnoitred, false); }
void CForceArray::ClearDetectionMessages() { SetAll(&CForce::m_bDetectionMessage, false); }
void CForceArray::SaveDetectionMessages() {
  for (CForce* p : *this) p->SaveDetectionMessage();
}
void CForceArray::RenewContactFlags() {
  for (CForce* p : *this) p->RestoreDetectionMessage();
}

// ---- what the computer player's fleets are about

namespace {

bool IsAlliedFleetIn(const CForce& force, int nFirst, int nLast) {
  // Both limits are included, so the modes of one kind of voyage must have consecutive values.
  return force.m_bFleet && force.IsAllied() && force.m_nVoyageMode >= nFirst && force.m_nVoyageMode <= nLast;
}

bool RunsBetween(const CForce& force, const CBasePoint* pPoint) {
  // Either end of the route matches, so the answer does not depend on which way the fleet is
  // sailing.
  return force.m_pDestination == pPoint || force.m_pDeparture == pPoint;
}

}  // namespace

CForce* CForceArray::FindAlliedLandingFleet() const {
  return Find([](const CForce& force) { return IsAlliedFleetIn(force, kVoyageLandingOut, kVoyageLandingReturn); });
}

bool CForceArray::IsLandingTarget(const CBasePoint* pPoint) const {
  return Find([=](const CForce& force) {
    return IsAlliedFleetIn(force, kVoyageLandingOut, kVoyageLandingReturn) && RunsBetween(force, pPoint);
  });
}

CForce* CForceArray::FindAlliedSupplyFleet(const CBasePoint* pPoint) const {
  return Find([=](const CForce& force) {
    return IsAlliedFleetIn(force, kVoyageSupplyOut, kVoyageSupplyReturn) && RunsBetween(force, pPoint);
  });
}

// ---- beyond the map

CForceArray CForceArray::GetSubmarinesAtOffMapBase(int nOffMapBase) const {
  const CBase* pBase = ActiveDoc().GetOffMapBase(nOffMapBase);
  return Selected(*this, [=](const CForce& force) {
    // When there is no such base the result is empty. The test for null also keeps forces with a
    // null link from matching a null base.
    return pBase && !force.m_bFleet && force.IsJapanese() && force.m_pLink == pBase;
  });
}
