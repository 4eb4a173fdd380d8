// An attack on the ships in a harbour. Written by combat/naval/harbour_attack.h.
#pragma once

#include "data/forces/force.h"
#include "data/world/base.h"
#include "doc/work_state.h"

struct CHarbourAttackWork {
  bool m_bHarbourAttack = false;
  CRef<CForce> m_pHarbourAttacker;
  CRef<CBase> m_pHarbourTarget;
};
