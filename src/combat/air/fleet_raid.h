// An air strike on a fleet at sea.
//
//   CFleetRaid raid(doc, fleet, unit);
//   raid.Fight(screen);      // afterwards those that were driven back rejoin the unit
#pragma once

#include "combat/air/air_raid.h"

class CFleetRaid;
class CForce;

class CFleetRaidScreen : public CAirRaidScreen {
 public:
  // The player's next attack. False: he lets the others fly home. What is left open the rules choose.
  virtual bool ChooseAttack(const CFleetRaid& /*raid*/, CFleetStrikeChoice& /*choice*/) { return true; }
};

class CFleetRaid : public CAirRaid {
 public:
  CFleetRaid(CKavrelDoc& doc, CForce& fleet, CAirForce& unit);

  void Fight(CFleetRaidScreen& screen);

  const CForce& GetFleet() const { return m_fleet; }

 private:
  bool IsScouted() const override;

  CForce& m_fleet;
};
