// What a player sees of encounters at sea: the notice, the choice, the battle's window.
#pragma once

#include "orders/fleet/encounter.h"

class CEncounterStage : public CEncounterScreen {
 public:
  void ShowMeeting(const CForce& fleet, const std::string& strText, bool bDay) override;
  void ShowSubmarines(const CForce& fleet, const std::string& strText) override;
  EBattleForm ChooseBattle(CForce& japanese, CForce& allied, bool bJapaneseMove, bool bDay) override;
  ESubmarineBattle ChooseEngagement(CForce& boats, CForce& fleet, const CSubmarineDetection& detection,
                                    int nWeather) override;
  CForce* SplitFleet(CForce& fleet) override;
  bool StrikeBack(CForce& met, CForce& moving) override;
  void Fight(CFleetBattle& battle) override;
  void Fight(CSubmarineBattle& battle) override;
};
