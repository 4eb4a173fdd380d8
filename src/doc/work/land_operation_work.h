// Attacks with paratroopers, headquarters that go along, and the withdrawal from a lost base: what waits between an
// order and the battle, or the battle and its end.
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
  std::string m_strAttackHQ;  // that goes with the attack; may be empty

  // Who is to attack together with paratroopers, chosen before these fly: a fleet, or a base with its units.
  CRef<CBasePoint> m_pDropSupport;  // null: nobody
  CLandList m_SupportForce;
  int m_nSupportAmmunition = 0;

  CCarryList m_AirborneCargo;         // Allied paratroopers who have come down, until their attack begins
  bool m_bAirborneOperation = false;  // the battle: paratroopers took part, more of the enemy straggle

  // The end of a battle that costs Japan a base: who withdraws.
  std::string m_strRetreatHQ;
  CLandList m_Evacuees;
  CMaterial m_EvacueeSupplies;

  // While the player picks on the maps where they go: the battle waits for him.
  CRef<CBase> m_pLostBase;
  CRef<CBase> m_pRefuge;        // what he has answered: there,
  bool m_bRetreatOver = false;  // or that the others stay

  void Forget(CArchive& ar);
};
