// What the player sees of orders, voyages, battles and phases: the maps, and the windows in between.
#pragma once

#include "doc/stage.h"

// Stands between the rules of the game and the player: the game calls these overrides, and they
// paint maps or open windows and hand back what he chose. Begin and End enclose a move and must
// come in pairs because of the map lock. The two fields below link them with the painting in
// between.
class CPlayerStage : public CStage {
 public:
  void Begin() override;
  void End() override;
  void ShowStep(const CBasePoint& unit) override;
  void ShowFlight(CAirForce& unit) override;
  void Refresh() override;
  void RefreshGround() override;
  void SetBlinking(bool bOn) override;
  void ShowUsMainland(bool bShow) override;

  void Show(const CNotice& notice) override;
  void ShowMeeting(const CForce& fleet, const std::string& strText, bool bDay) override;
  void ShowSubmarines(const CForce& fleet, const std::string& strText) override;
  void ShowRaid(CBase& base) override;
  void ShowSquadron(const CForce* pSquadron, const std::string& strText) override;

  void Fight(CAirCombat& combat) override;
  void Fight(CBaseRaid& raid) override;
  void Fight(CFleetRaid& raid) override;
  void Fight(CFleetBattle& battle) override;
  void Fight(CSubmarineBattle& battle) override;
  void Fight(CShoreBombardment& bombardment) override;
  CLandBattleResult Fight(CLandBattle& battle) override;
  // The screen given to attack is a local of this method, so the function must not keep a
  // reference to it.
  void RaidHarbour(const CForce& attacker, const std::function<void(CSeaBattleScreen&)>& attack) override;

  void Choose(CKavrelDoc& doc, EOpeningChoice choice) override;
  bool WantsEditor() override;
  void PlanSeaSupply(CForce& force) override;
  bool Organize(CBasePoint& start, const CAirTask& task, CAirSortie& sortie) override;
  void LandOnDeck(CForce& fleet, CAirForce& unit) override;

  EBattleForm ChooseBattle(CForce& japanese, CForce& allied, bool bJapaneseMove, bool bDay) override;
  ESubmarineBattle ChooseEngagement(CForce& boats, CForce& fleet, const CSubmarineDetection& detection,
                                    int nWeather) override;
  CForce* SplitFleet(CForce& fleet) override;
  bool ChooseSweeping(const CForce& fleet, const CBase& base, EMinesweeping& sweeping) override;

  bool OrganizeLanding(CForce& fleet, const CCarryList* pDrop, CLandAttack& attack) override;
  void Embark(CForce& fleet, const CLandList& survivors, int nAmmunition) override;
  void OrganizeDefence(const CLandAttack& attack, CLandDefence& defence) override;
  void Withdraw(CBase& base) override;

 private:
  void GoOn();  // after a step or a flight

  // Runs from 0 to 3 and goes back to 0 with each Refresh, whoever called it.
  int m_nUnshown = 0;     // steps since the maps were painted
  // Also true when GoOn has only counted a step, which is how End learns that a last painting is
  // due.
  bool m_bShown = false;  // the maps have been painted since the beginning
};
