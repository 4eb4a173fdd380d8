// What a player sees of an attack on a base, over land or from the sea.
#pragma once

#include "orders/fleet/approach_stage.h"
#include "orders/land/landing.h"

class CLandingStage : public CLandingScreen {
 public:
  explicit CLandingStage(CWnd* pParent) : m_pParent(pParent), m_approach(pParent) {}

  bool ChooseSweeping(const CForce& fleet, const CBase& base, EMinesweeping& sweeping) override;
  void Fight(CShoreBombardment& bombardment) override { m_approach.Fight(bombardment); }
  bool OrganizeLanding(CForce& fleet, CBase& base, const CCarryList* pDrop) override;
  CLandBattleResult Fight(CLandBattle& battle) override;
  void TellOfAttack(CBase& base) override { m_approach.TellOfAttack(base); }
  void OrganizeDefence(CBase& base) override;
  void Withdraw(CBase& base) override;
  void Embark(CForce& fleet, const CLandList& survivors, int nAmmunition) override;

 private:
  CWnd* const m_pParent;
  CApproachStage m_approach;
};

// Before the flight of paratroopers the player chooses who attacks together with them: a neighbouring base, whose units
// he then puts together, or a fleet off the coast. False: he thought better of it.
bool ChooseDropSupport(CWnd* pParent, CBase& target, const CCarryList& troops);
