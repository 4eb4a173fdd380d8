// What a player sees of a fleet that comes in to an enemy base.
#pragma once

#include "orders/fleet/approach.h"
#include "platform/window.h"

class CApproachStage : public CApproachScreen {
 public:
  explicit CApproachStage(CWnd* pParent) : m_pParent(pParent) {}

  bool ChooseSweeping(const CForce& fleet, const CBase& base, EMinesweeping& sweeping) override;
  void TellOfAttack(CBase& base) override;
  void Fight(CShoreBombardment& bombardment) override;

 private:
  CWnd* const m_pParent;
};
