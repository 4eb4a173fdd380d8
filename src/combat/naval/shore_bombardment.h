// A fleet bombards a base: it comes closer step by step, and at each distance the guns that reach just so far fire, on
// both sides.
//
//   CShoreBombardment bombardment(doc, fleet, base, {.sweeping = kNormalSweeping});
//   bombardment.Fight(screen);
#pragma once

#include <string>

#include "combat/base_damage.h"
#include "combat/naval/fire_rules.h"
#include "combat/naval/sea_battle.h"

class CShoreBombardment;

class CShoreBombardmentScreen : public CSeaBattleScreen {
 public:
  // How close the player's fleet goes, 16 to 3. Without a window the rules choose.
  virtual int ChooseDistance(const CShoreBombardment& bombardment);
  virtual void ShowStockLosses(const std::string& strText) { ShowMessage(strText); }  // stays until it is read
};

enum EMinesweeping : int { kNoSweeping, kNormalSweeping, kForcedSweeping };
inline constexpr int kSweptByOne[] = {0, 2, 5};  // what each minesweeper takes from the minefield's rate

class CShoreBombardment {
 public:
  static constexpr int kFarthest = 16, kNearest = 3;
  enum EPlace { kFleetPlace, kBasePlace };  // of messages
  struct COrder {
    EMinesweeping sweeping = kNoSweeping;
    bool bBeforeLanding = false;  // the fleet goes as close as it can
  };

  CShoreBombardment(CKavrelDoc& doc, CForce& fleet, CBase& base, const COrder& order);

  void Fight(CShoreBombardmentScreen& screen);

  // ---- what there is to see
  const CBattleSide& GetFleet() const { return m_fleet; }
  const CBase& GetBase() const { return m_base; }
  int GetWeather() const { return m_nWeather; }
  int GetDistance() const { return m_nDistance; }            // -1: on the way
  int GetFinalDistance() const { return m_nFinalDistance; }  // -1: not chosen yet
  int GetHitRate(std::string* pText = nullptr) const;        // of the fleet, on what it fires at now

  // ---- choices of the rules
  int ChooseFinalDistance() const;
  int ChooseShoreTarget() const;            // EShoreTarget; 0: it holds its fire
  int ChooseShipTarget(int nWeapon) const;  // of the coast guns; -1: nothing that they could hurt
  CExplainedRate GetGunHitRate(std::string* pText = nullptr) const;  // of the coast guns, against any ship
  double GetGunHitRate(const CShip& target, std::string* pText = nullptr) const;

 private:
  // False: no ship is left.
  bool CrossMinefield();
  bool PassShallows();
  bool CanAnyoneFire() const;  // at this distance
  bool ExchangeFire();
  bool Damage(CShip& ship, const CFireData& fire);
  bool Sink(CShip& ship, int nEvent);

  void PlotFleetFire();
  void PlotBaseFire();
  void FireAtBase();
  void DamageBase(std::string& text);
  bool FireAtShips();

  CKavrelDoc& m_doc;
  CBase& m_base;
  const COrder m_order;
  const int m_nWeather;
  CBattleSide m_fleet;
  CBaseDamage m_damage;
  int m_nDistance = -1;
  int m_nFinalDistance = -1;
  int m_nShoreTarget = 0;
  CFireList m_fleetFire, m_baseFire;
  CLandList m_guns;
  CShoreBombardmentScreen* m_pScreen = nullptr;
};
