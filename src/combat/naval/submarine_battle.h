// Submarines against the fleet that they have met: up to four attacks in turn, depth charges and torpedoes.
//
//   CSubmarineBattle battle(doc, submarines, fleet, {.kind = JudgeSubmarineBattle(command, detection), ...});
//   battle.Fight(screen);
#pragma once

#include <array>

#include "combat/naval/sea_battle.h"
#include "combat/naval/submarine_detection.h"

class CSubmarineBattle;

class CSubmarineBattleScreen : public CSeaBattleScreen {
 public:
  virtual void ShowEnd(const CSubmarineBattle& /*battle*/) {}
};

class CSubmarineBattle {
 public:
  enum ESide { kBoats, kFleet };
  struct CSetting {
    int nWeather = 0;
    ESubmarineBattle kind = kOpenBattle;
    bool bPatrol = false;          // aircraft look for the submarines
    bool bDistantMission = false;  // off the map: their torpedoes never fail
  };

  CSubmarineBattle(CKavrelDoc& doc, CForce& boats, CForce& fleet, const CSetting& setting);

  void Fight(CSubmarineBattleScreen& screen);

  // ---- what there is to see
  const CBattleSide& GetSide(int nSide) const { return m_aSides[nSide]; }
  const CSetting& GetSetting() const { return m_setting; }
  int GetAttack() const { return m_nAttack; }  // ESubmarineAttack
  bool HasAttack(int nAttack) const { return nAttack >= GetFirstAttack(); }
  int GetBaseHitRate(int nSide) const;

  // Percent, against any ship (null) or against one. With a text, the factors are told there.
  double GetDepthChargeHitRate(const CShip* pTarget, std::string* pText = nullptr) const;
  double GetTorpedoHitRate(const CShip* pTarget, std::string* pText = nullptr) const;

 private:
  int GetFirstAttack() const;
  bool IsHunt() const { return m_nAttack == kFirstHunt || m_nAttack == kSecondHunt; }
  void Attack();
  void PlotDepthCharges();
  void PlotTorpedoes();
  void ShareDepthCharges();
  void ShowAttack();
  void ResolveFire(CShip& target);

  CKavrelDoc& m_doc;
  const CSetting m_setting;
  std::array<CBattleSide, 2> m_aSides;
  const bool m_bZigzag;
  int m_nAttack;
  CFireList m_fire;  // of the attack
  CSubmarineBattleScreen* m_pScreen = nullptr;
};
