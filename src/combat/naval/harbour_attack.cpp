#include "combat/naval/harbour_attack.h"

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "doc/fleet_services.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/work/harbour_attack_work.h"
#include "doc/work/map_display_work.h"
#include "ui/steps.h"

void EndHarbourAttack(CKavrelDoc& doc) {
  CHarbourAttackWork& work = *doc.Work().m_pHarbourAttack;
  if (const CBase* pPort = work.m_pHarbourTarget)
    for (CForce* p : doc.GetForceArray().GetForcesAtBase(*pPort))
      if (p->GetShips().IsEmpty()) DeleteForce(doc, p);
  work.m_bHarbourAttack = false;
  work.m_pHarbourAttacker = nullptr;
  work.m_pHarbourTarget = nullptr;
  doc.Work().m_pMapDisplay->m_pMarkedBase = nullptr;
  RedrawMap();
  PostStep(kStepEndCommand, kEndedHarbourAttack);
}
