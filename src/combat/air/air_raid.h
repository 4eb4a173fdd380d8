// An air raid, as far as it is the same over a fleet and over a base: large guns fire at all of it, then group after
// group attacks, and each ship defends itself with its machine guns.
#pragma once

#include "combat/air/flak.h"
#include "combat/air/fleet_strike.h"
#include "combat/naval/fire_rules.h"
#include "combat/naval/sea_battle_screen.h"
#include "combat/naval/ship_loss.h"
#include "data/forces/air_force.h"
#include "data/world/base_point.h"

class CKavrelDoc;

enum EFlak { kLargeGuns, kMachineGuns };

class CAirRaidScreen : public CSeaBattleScreen {
 public:
  virtual bool HoldsHalfBack() { return false; }                                       // for another attack
  virtual void ShowFlak(EFlak /*guns*/, const std::vector<CAirLosses>& /*losses*/) {}  // by group
};

class CAirRaid {
 public:
  // ---- what there is to see
  const CAirForce& GetUnit() const { return m_unit; }
  const CShipArray& GetShips() const { return m_ships; }  // those that can be attacked
  int GetWeather() const { return m_place.nWeather; }

  // Percent. With a text, the factors are told there.
  CExplainedRate GetHitRate(int nGroup, std::string* pText = nullptr) const;  // whatever is attacked
  int GetHitRate(int nGroup, const CShip& target, std::string* pText) const;

 protected:
  struct CPlace {
    int nSide;  // that defends itself
    int nWeather;
    bool bInPort;
    ECheckFlag GetTraceTopic() const { return bInPort ? CF_BASE_BOMBING_CHECK : CF_FORCE_BOMBING_CHECK; }
  };
  CAirRaid(CKavrelDoc& doc, CAirForce& unit, const CPlace& place) : m_doc(doc), m_unit(unit), m_place(place) {}
  ~CAirRaid() = default;

  virtual bool IsScouted() const = 0;
  virtual void ForgetSunk(const CShip&) {}  // no longer among those that can be attacked
  bool IsPlayers() const { return m_unit.m_nSide == kSideJapan; }
  bool HasAttackers() const { return m_unit.GetAircraftCount() > 0; }
  double GetTechnologyFactor() const;

  void FireLargeGuns(CAirRaidScreen& screen, int nFire, int nCapPercent, double dTechnology);
  void HoldHalfBack(CAirRaidScreen& screen, int nGroup);
  void AttackShips(CAirRaidScreen& screen, const CFleetStrikeChoice& choice, double dHitRate);
  void EndAttack(CAirRaidScreen& screen, int nGroup);

  CKavrelDoc& m_doc;
  CAirForce& m_unit;
  const CPlace m_place;
  CShipArray m_ships;

 private:
  int FireMachineGuns(CAirRaidScreen& screen, CShip& ship, int nGroup, int nAttackers);  // returns those that are left
  void Attack(CAirRaidScreen& screen, CShip& ship, int nGroup, int nAttackers);
};
