// A battle between two fleets: rounds of closing distance, in which each ship's weapons fire once, at their own range.
//
//   CFleetBattle battle(doc, moving, met, bDay, form);  // the form follows from what both commanders want
//   battle.Fight(screen);
//
// Afterwards the fleets may be without ships: RemoveIfAnnihilated() is for whoever began the battle.
#pragma once

#include <array>
#include <string>

#include "combat/naval/battle_form.h"
#include "combat/naval/fire_rules.h"
#include "combat/naval/sea_battle.h"

class CFleetBattle;

class CFleetBattleScreen : public CSeaBattleScreen {
 public:
  // Whether the 61 cm torpedoes leave their tubes at this distance already.
  virtual bool FiresTorpedoesAt(int /*nDistance*/, int /*nTubes*/) { return false; }
  virtual void ShowEnd(const CFleetBattle& /*battle*/) {}
};

class CFleetBattle {
 public:
  enum ESide { kJapan, kAllies };

  struct CSide : CBattleSide {
    using CBattleSide::CBattleSide;

    int nRoundSteps = 0;     // at its start
    int nLossRemainder = 0;  // steps lost that have cost no morale yet
    bool bTorpedoesFired = false;
    CFireList fire;
  };

  CFleetBattle(CKavrelDoc& doc, CForce& moving, CForce& met, bool bDay, EBattleForm form);

  void Fight(CFleetBattleScreen& screen);

  // ---- what there is to see
  const CSide& GetSide(int nSide) const { return m_aSides[nSide]; }
  EBattleForm GetForm() const { return m_form; }
  bool IsDay() const { return m_bDay; }
  int GetWeather() const { return m_nWeather; }
  int GetFirstRound() const { return m_nFirst; }  // of the step that is fought now
  int GetLastRound() const { return m_nLast; }
  int GetEnd() const { return m_nEnd; }  // the last round of the battle
  static int GetDistance(int nRound) { return kBattleRounds + 1 - nRound; }

  // Percent, against any ship and against one. With a text, the factors are told there.
  CExplainedRate GetHitRate(int nSide, int nWeapon, int nDistance, std::string* pText = nullptr) const;
  double GetFinalHitRate(const CShip& target, int nSide, int nWeapon, int nDistance, std::string* pText) const;

 private:
  bool CanSee() const;
  void Tell(const std::string& strText) { m_pScreen->ShowMessage(strText); }

  // ---- rounds
  void SetUpRounds();
  void SetUpMopUp(int nPursuer);
  bool CheckMorale();  // false: the battle is over
  bool BreakOff(int nSide);
  std::string GetRoundText() const;
  bool EndRound();
  void LoseMorale(int nSide);
  void Advance();

  // ---- fire (fleet_battle_fire.cpp)
  bool CanFire(int nSide) const;  // something reaches the enemy in this step
  void PlotFire(int nSide);
  bool AskForPlot(int nFar, int nNear);  // false: the player's ships hold their fire
  int ChooseTorpedoDistance(int nSide);
  void CompletePlot(int nSide, CFireList::CEntry& entry, bool bSaves);
  void ShowVolley(int nSide);
  void ResolveTargets();
  void ResolveFire(CShip& target);
  int FindSideOf(const CShip& ship) const { return m_aSides[kJapan].ships.Contains(&ship) ? kJapan : kAllies; }

  CKavrelDoc& m_doc;
  const bool m_bDay;
  EBattleForm m_form;
  const int m_nWeather;
  std::array<CSide, 2> m_aSides;
  int m_nFirst = 1;
  int m_nLast = 1;
  int m_nEnd = kBattleRounds;
  bool m_bInRange = false;  // somebody could fire at some time
  CFleetBattleScreen* m_pScreen = nullptr;
};
