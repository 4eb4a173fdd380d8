// An air strike on a fleet at sea: its large guns fire at all of it, then group after group attacks, each ship
// defending itself.
//
//   CFleetRaid raid(doc, fleet, unit);
//   raid.Fight(screen);      // afterwards those that were driven back rejoin the unit
#pragma once

#include "combat/air/flak.h"
#include "combat/air/fleet_strike.h"
#include "combat/naval/fire_rules.h"
#include "combat/naval/sea_battle_screen.h"
#include "data/forces/air_force.h"

class CFleetRaid;
class CForce;

class CFleetRaidScreen : public CSeaBattleScreen {
 public:
  // The player's next attack. False: he lets the others fly home. What is left open the rules choose.
  virtual bool ChooseAttack(const CFleetRaid& /*raid*/, CFleetStrikeChoice& /*choice*/) { return true; }
  virtual bool HoldsHalfBack() { return false; }                       // for another attack
  virtual void ShowFlak(const std::vector<CAirLosses>& /*losses*/) {}  // by group
};

class CFleetRaid {
 public:
  CFleetRaid(CKavrelDoc& doc, CForce& fleet, CAirForce& unit);

  void Fight(CFleetRaidScreen& screen);

  // ---- what there is to see
  const CForce& GetFleet() const { return m_fleet; }
  const CAirForce& GetUnit() const { return m_unit; }
  const CShipArray& GetShips() const {
    return m_ships;
  }  // those afloat, the largest of each kind first
  int GetWeather() const { return m_nWeather; }

  // Percent against one ship. With a text, the factors are told there.
  int GetHitRate(int nGroup, const CShip& target, std::string* pText) const;

 private:
  struct CAttack {
    CShip* pTarget;
    int nAircraft;
  };

  void FireLargeGuns();
  bool ChooseAttack(CFleetStrikeChoice& choice);
  std::vector<CAttack> PlanAttacks(const CFleetStrikeChoice& choice);
  int FireMachineGuns(CShip& ship, int nGroup, int nAttackers);  // returns the attackers that are left
  void Attack(CShip& ship, int nGroup, int nAttackers);

  CKavrelDoc& m_doc;
  CForce& m_fleet;
  CAirForce& m_unit;
  const int m_nWeather;
  CShipArray m_ships;
  CFleetRaidScreen* m_pScreen = nullptr;
};
