// Forces that meet at sea: which of the enemies near a moving one it meets, and what comes of each meeting.
//
//   if (!MeetEnemies(doc, force, screen)) ...  // the moving force was wiped out, and has gone
#pragma once

#include <string>

#include "combat/naval/fleet_tactics.h"
#include "combat/naval/submarine_battle.h"

class CForce;
class CKavrelDoc;

// What the player sees and decides. Without a window the rules decide for him, and battles are fought unseen.
class CEncounterScreen {
 public:
  virtual ~CEncounterScreen() = default;

  virtual void ShowMeeting(const CForce& /*fleet*/, const std::string& /*strText*/, bool /*bDay*/) {}
  virtual void ShowSubmarines(const CForce& /*fleet*/, const std::string& /*strText*/) {}  // that attack it
  virtual EBattleForm ChooseBattle(CForce& japanese, CForce& allied, bool bJapaneseMove, bool bDay);
  virtual ESubmarineBattle ChooseEngagement(CForce& boats, CForce& fleet, const CSubmarineDetection& detection,
                                            int nWeather);
  virtual CForce* SplitFleet(CForce& /*fleet*/) { return nullptr; }  // the new part; null: it stays together
  virtual bool StrikeBack(CForce& met, CForce& moving);              // with its aircraft: air/air_mission.h
  virtual void Fight(CFleetBattle& battle);
  virtual void Fight(CSubmarineBattle& battle);
};

bool MeetEnemies(CKavrelDoc& doc, CForce& moving, CEncounterScreen& screen);

// Percent: a surfaced squadron dives before the enemy is upon it.
int GetCrashDiveRate(CKavrelDoc& doc, const CForce& boats, const CForce& moving, bool bDay);

// The ships that a fleet under attack leaves behind, or sends away: slow ones, or fast carriers.
CShipArray ChooseSplitShips(const CForce& fleet, const CForce& attacker);
