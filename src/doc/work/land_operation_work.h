// Attacks over land, landings, and the withdrawal from a lost base: what one stage of the operation hands to the next.
// Each operation overwrites it.
#pragma once

#include <string>

#include "data/forces/force.h"
#include "data/forces/land_list.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "data/world/material.h"
#include "doc/work_state.h"

// How a battle is expected to end for the Allies: 惨敗, 敗北, 拮抗, 勝利, 大勝.
enum ELandPrediction { kPredictRout, kPredictDefeat, kPredictStalemate, kPredictVictory, kPredictTriumph };

struct CLandOperationWork {
  // The order to attack; read by the battle.
  CRef<CBasePoint> m_pLandAttacker;  // a base, or the fleet of a landing
  CRef<CBase> m_pLandTarget;
  CLandList m_AttackForce;
  int m_nAttackAmmo = 0;
  std::string m_strAttackHQ;  // that goes with the attack; may be empty
  CLandList m_DefenceForce;
  int m_nDefenceAmmo = 0;
  ELandPrediction m_nLandPrediction = kPredictRout;

  // An airborne drop, from the air mission that it interrupts.
  bool m_bAirMission = false;
  bool m_bJointAttack = false;  // its support has been chosen
  CCarryList m_AirborneCargo;
  bool m_bAirborneOperation = false;  // the battle: paratroopers took part, more of the enemy straggle

  // The end of a battle that costs Japan a base: who withdraws.
  bool m_bRetreatPending = false;  // the player still has units to withdraw
  CRef<CBase> m_pEvacuatedBase;
  std::string m_strRetreatHQ;
  CLandList m_Evacuees;
  CMaterial m_EvacueeSupplies;
  std::string m_strEvacueeCount;  // as the guide beside the map tells it

  void Forget(CArchive& ar);
};
