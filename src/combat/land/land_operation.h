// Japan attacks a base of the Allies over land or from the sea: who defends it, the battle, and whose it is afterwards.
// Who attacks what with whom stands in CLandOperationWork.
//
//   attack.TakeFromSourceBase(work.m_AttackForce, work.m_nAttackAmmo);
//   work.m_pLandAttacker = &source;
//   work.m_pLandTarget = &target;
//   if (AttackAlliedBase(doc, screen) == kAlliedBaseFell) ...
#pragma once

#include "combat/land/land_battle.h"

class CForce;
class CLandBattleEntryList;

class CLandOperationScreen {
 public:
  virtual ~CLandOperationScreen() = default;

  virtual CLandBattleResult Fight(CLandBattle& battle);
  // Those who come back from the shore.
  virtual void Embark(CForce& fleet, const CLandList& survivors, int nAmmunition);
};

// The computer commits no more of its armies than it needs to, and only what can't be moved where all would be in vain.
void OrganizeLandDefence(CKavrelDoc& doc, CLandBattleEntryList& armies);

// The history entry is the open one, or a new one that is closed with the operation.
ELandBattleEnd AttackAlliedBase(CKavrelDoc& doc, CLandOperationScreen& screen);
