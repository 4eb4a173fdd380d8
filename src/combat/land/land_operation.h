// An attack on a base, over land or from the sea: who defends it, the battle, and whose it is afterwards. Who attacks
// what with whom stands in CLandOperationWork.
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

  // ---- what the player decides; without a window it is done for him

  // Those who come back from the shore.
  virtual void Embark(CForce& fleet, const CLandList& survivors, int nAmmunition);
  // Who defends his base, into m_DefenceForce and m_nDefenceAmmo.
  virtual void OrganizeDefence(CBase& base);
  // Where m_Evacuees and their supplies go from a lost base. Who is left there is lost.
  virtual void Withdraw(CBase& base);
};

// The computer commits no more of its armies than it needs to, and only what can't be moved where all would be in vain.
void OrganizeLandDefence(CKavrelDoc& doc, CLandBattleEntryList& armies);

// The history entry is the open one, or a new one that is closed with the operation.
ELandBattleEnd AttackAlliedBase(CKavrelDoc& doc, CLandOperationScreen& screen);

// The armies are those that attack over land, as they were organised; null for a landing.
ELandBattleEnd AttackJapaneseBase(CKavrelDoc& doc, CLandBattleEntryList* pArmies, CLandOperationScreen& screen);
