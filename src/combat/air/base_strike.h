// An air strike on a base: which group of the unit attacks next, and what. The player chooses in CRaidTargetDlg; the
// rules choose for the Allies, and what he has left open.
#pragma once

#include "combat/air/fleet_strike.h"

class CBase;

enum EBaseTarget {
  kFactoryTarget,
  kTroopTarget,
  kAirfieldTarget,
  kStockTarget,
  kTrenchTarget,
  kShipTarget,
  kBaseTargets
};
inline constexpr int kNoBaseTarget = -1;

struct CBaseStrikeChoice : CFleetStrikeChoice {  // its target and concentration are meant for ships
  int nBaseTarget = kNoBaseTarget;
};

class CBaseStrikeRules {
 public:
  // The ships in port that can be attacked.
  CBaseStrikeRules(const CBase& base, const CAirForce& unit, const CShipArray& ships)
      : m_base(base), m_unit(unit), m_ships(ships) {}

  bool CanPlayerAttack(int nGroup, int nTarget) const;
  bool CanPlayerHarm(int nGroup) const;  // without bombs troops and parked aircraft, with torpedoes ships
  bool CanPlayerHarm() const;            // some group can
  int ChooseGroup() const;               // -1: the raid is over
  int ChooseTarget(int nGroup) const;    // kNoBaseTarget: this group flies home

 private:
  bool CanAttack(int nGroup, int nTarget) const;
  bool HasFactory() const;
  bool HasAirfieldTarget() const;

  const CBase& m_base;
  const CAirForce& m_unit;
  const CShipArray& m_ships;
};
