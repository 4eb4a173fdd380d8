/*
 * Collects the regular patrols afresh from bases and forces at each call, and cancels one. A
 * patrol is listed while its base or force points to its aircraft, so clearing those pointers
 * takes it off the next list.
 */
#include "orders/fleet/patrol_list.h"

#include <algorithm>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "ui/data_watcher.h"

std::vector<CRegularPatrol> GetRegularPatrols(CKavrelDoc& doc, EPatrolOrder order) {
  std::vector<CRegularPatrol> aPatrols;
  for (CBase* p : doc.GetBaseArray())
    if (p->m_pPatrolAir)
      aPatrols.push_back({p, nullptr, p->m_pPatrolAir, p->m_nPatrolMode != kAntiSubmarinePatrol, p->m_bPatrol});
  for (CForce* p : doc.GetForceArray())
    if (p->IsJapanese() && p->m_pPatrolShip && p->m_pPatrolAir)
      aPatrols.push_back({nullptr, p, p->m_pPatrolAir, p->m_bNormalPatrol, p->m_bPatrolDone});
  // Bases already come first. Being stable, the partition keeps that order within each half: base
  // done, base undone, ship undone becomes base undone, ship undone, base done.
  if (order != kBasesFirst)
    std::stable_partition(aPatrols.begin(), aPatrols.end(), [order](const CRegularPatrol& patrol) {
      return order == kForcesFirst ? patrol.pForce != nullptr : !patrol.bDone;
    });
  return aPatrols;
}

void CancelRegularPatrol(const CRegularPatrol& patrol) {
  if (CBase* pBase = patrol.pBase) {
    pBase->m_pPatrolAir = nullptr;
    pBase->m_nPatrolMode = kNormalPatrol;
    return NotifyDataChanged(kBaseChanged, pBase);
  }
  patrol.pForce->m_pPatrolShip = nullptr;
  patrol.pForce->m_pPatrolAir = nullptr;
  NotifyDataChanged(kForceChanged, patrol.pForce);
}
