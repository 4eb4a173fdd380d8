// A fleet lands troops on an enemy base, or paratroopers come down on one of the Allies, with support from a
// neighbouring base or a fleet. The approach, who goes ashore, and the battle in one function.
//
//   CLandingStage stage(order.GetParent());               // landing_stage.h: the windows of a player
//   order.EndCommand(LandOnBase(doc, fleet, base, stage));
#pragma once

#include "combat/land/land_operation.h"
#include "orders/fleet/approach.h"

class CAirForce;
class CCarryList;

class CLandingScreen : public CApproachScreen, public CLandOperationScreen {
 public:
  using CApproachScreen::Fight;
  using CLandOperationScreen::Fight;

  // Who goes ashore, into the operation's work; without a window everybody who can. False: the player calls it off.
  virtual bool OrganizeLanding(CForce& fleet, CBase& base, const CCarryList* pDrop);
};

// How a command on land ended, as the turn knows it.
enum ELandingEnd {
  kAttackRepulsed = 22,
  kBaseTaken = 23,
  kLandingTurnedAway = 24,
  kLandingFleetLost = 25,
  kNobodyToLand = 27,
  kLandingCalledOff = 28
};

ELandingEnd LandOnBase(CKavrelDoc& doc, CForce& fleet, CBase& base, CLandingScreen& screen,
                       const CCarryList* pDrop = nullptr);

// The troops have come down; those who support them were chosen before the flight: m_bJointAttack and m_pLandAttacker,
// from a base m_AttackForce, too. Without any they are lost.
void AttackAfterDrop(CKavrelDoc& doc, CAirForce& unit, CBase& base, CLandingScreen& screen);

// The flight doesn't take place, or nobody comes down: who was to attack from a base is there again.
void CallOffDropSupport(CKavrelDoc& doc);
