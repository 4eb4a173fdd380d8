// An air raid on a base: its guns, the ships in port, and what the bombs destroy.
//
//   CBaseRaid raid(doc, base, unit, pMissiles);   // missiles that were launched against it: an air unit, or null
//   raid.Fight(screen);      // afterwards those that were driven back rejoin the unit
#pragma once

#include "combat/air/air_raid.h"
#include "combat/air/base_strike.h"
#include "combat/base_damage.h"

class CBaseRaid;

class CBaseRaidScreen : public CAirRaidScreen {
 public:
  // The player's next attack. False: he lets the others fly home. What is left open the rules choose.
  virtual bool ChooseAttack(const CBaseRaid& /*raid*/, CBaseStrikeChoice& /*choice*/) { return true; }
  virtual void ShowBombs(int /*nHits*/) {}
  virtual void ShowStrafing() {}
};

class CBaseRaid : public CAirRaid {
 public:
  CBaseRaid(CKavrelDoc& doc, CBase& base, CAirForce& unit, CAirForce* pMissiles = nullptr);

  void Fight(CBaseRaidScreen& screen);

  // ---- what there is to see
  const CBase& GetBase() const { return m_base; }
  const CShipArray& GetShipsInPort() const { return m_shipsInPort; }
  int GetTarget() const { return m_nTarget; }  // of the present attack (EBaseTarget), or kNoBaseTarget

 private:
  struct CBombs {
    std::string strHits;
    int nHits = 0;
    int nPower = 0;  // of all hits
  };

  bool IsScouted() const override;
  void ForgetSunk(const CShip& ship) override { m_shipsInPort.Remove(&ship); }
  void FireMissiles(CBaseRaidScreen& screen, CAirForce& missiles);
  void FireBaseGuns(CBaseRaidScreen& screen);
  void DropParatroops(CBaseRaidScreen& screen);
  bool ChooseAttack(CBaseRaidScreen& screen, CBaseStrikeChoice& choice) const;
  void CompleteShipChoice(CBaseStrikeChoice& choice) const;
  void CarryOut(CBaseRaidScreen& screen, const CBaseStrikeChoice& choice);
  void FireLightGuns(CBaseRaidScreen& screen, int nGroup);
  bool DropBombs(CBaseRaidScreen& screen, int nGroup, CBombs& bombs);

  void Bomb(CBaseRaidScreen& screen, int nGroup);
  void BombFactory(CBaseRaidScreen& screen, const CBombs& bombs);
  void ForgetDestroyedShips();
  void BombTroops(CBaseRaidScreen& screen, int nGroup);
  void BombAirfield(CBaseRaidScreen& screen, int nGroup);
  void BombStocks(CBaseRaidScreen& screen, const CBombs& bombs);
  void BombTrenches(CBaseRaidScreen& screen, const CBombs& bombs);
  int GetStrafingFire(int nGroup) const;

  CBase& m_base;
  CAirForce* const m_pMissiles;
  CBaseDamage m_damage;
  CShipArray m_shipsInPort;
  int m_nTarget = kNoBaseTarget;
};
