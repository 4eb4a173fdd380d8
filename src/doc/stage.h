// What there is to see of an order, a voyage, a battle or a phase while it happens. The rules are plain functions
// without windows; they tell the stage, and each call returns when the player has seen it. On the stage itself nothing
// is seen and nothing waits: so the computer player, tests and skipped phases run the same function to the same end.
//
//   void SailForce(CKavrelDoc& doc, CForce& force, CStage& stage) {
//     while (TakeStep(force)) stage.ShowStep(force);
//   }
//
// Where a player would decide, the stage itself decides by the rules. What it does stands with its subject: the fleets'
// battles in orders/fleet/encounter.cpp. CPlayerStage (frame/player_stage.h) is what the player sees; GetStage() in
// doc/frame_link.h is the stage of whoever watches now. Questions and plain messages go through ui/question.h.
#pragma once

#include <functional>
#include <string>

#include "platform/geometry.h"

class CAir;
class CAirCombat;
class CAirForce;
class CBase;
class CBasePoint;
class CBaseRaid;
class CCarryList;
class CClass;
class CFleetBattle;
class CFleetRaid;
class CForce;
class CKavrelDoc;
class CLand;
class CLandBattle;
class CLandList;
class CSeaBattleScreen;
class CShoreBombardment;
class CSubmarineBattle;
struct CAirSortie;
struct CAirTask;
struct CLandAttack;
struct CLandBattleResult;
struct CLandDefence;
struct CSubmarineDetection;
enum EBattleForm : int;
enum EMinesweeping : int;
enum ESubmarineBattle : int;

// News that deserve a picture of their own. Without one of these there is only the text.
struct CNotice {
  std::string strText;
  std::string strPicture;           // a file
  CPoint at = kUnsetPoint;          // the map around it, on which it is marked
  int nEuropeEvent = -1;            // the map of Europe, with the text of the chronicle
  const CAir* pAircraft = nullptr;  // a new type, as the next two
  const CLand* pWeapon = nullptr;
  const CClass* pClass = nullptr;
  bool bTyphoon = false;  // marks the place
};

// What the player chooses before the first turn, in the order of the game.
enum EOpeningChoice { kChooseSettings, kChooseHistory, kChooseDeployment, kChooseCarrierAircraft };

class CStage {
 public:
  virtual ~CStage() = default;

  // ---- the maps

  virtual void Begin() {}                         // they take no input until the end
  virtual void End() {}                           // always called, even when the unit was lost
  virtual void ShowStep(const CBasePoint&) {}     // the unit has moved, or has got out of sight; returns when to go on
  virtual void ShowFlight(CAirForce&) {}          // the same for aircraft
  virtual void Refresh() {}                       // at once: something has changed that the maps show
  virtual void RefreshGround() {}                 // railways and the marks of bases, too
  virtual void SetBlinking(bool) {}               // the marks, while the player reads about one of them
  virtual void ShowUsMainland(bool /*bShow*/) {}  // instead of the maps

  // ---- news

  virtual void Show(const CNotice&) {}
  virtual void ShowMeeting(const CForce& /*fleet*/, const std::string& /*strText*/, bool /*bDay*/) {}
  virtual void ShowSubmarines(const CForce& /*fleet*/, const std::string& /*strText*/) {}  // that attack it
  virtual void ShowRaid(CBase& /*base*/) {}     // an Allied fleet is off a Japanese coast
  virtual void CountLost(int /*nAircraft*/) {}  // not by fire: missing, or without a place to land
  // Submarines beyond the map. Null: the text is about all of them.
  virtual void ShowSquadron(const CForce* /*pSquadron*/, const std::string& /*strText*/) {}

  // ---- battles

  virtual void Fight(CAirCombat& combat);
  virtual void Fight(CBaseRaid& raid);
  virtual void Fight(CFleetRaid& raid);
  virtual void Fight(CFleetBattle& battle);
  virtual void Fight(CSubmarineBattle& battle);
  virtual void Fight(CShoreBombardment& bombardment);
  virtual CLandBattleResult Fight(CLandBattle& battle);
  virtual void RaidHarbour(const CForce& attacker, const std::function<void(CSeaBattleScreen&)>& attack);

  // ---- what the player decides on the way

  virtual void Choose(CKavrelDoc&, EOpeningChoice) {}  // without him the scenario's own values hold
  virtual bool WantsEditor() { return false; }         // before a new game
  virtual void PlanSeaSupply(CForce&) {}               // he shares out the oil that its ships carry for others
  // Who rises from a Japanese base or fleet. Without a player nobody does.
  virtual bool Organize(CBasePoint& /*start*/, const CAirTask&, CAirSortie&) { return false; }
  virtual void LandOnDeck(CForce& fleet, CAirForce& unit);

  virtual EBattleForm ChooseBattle(CForce& japanese, CForce& allied, bool bJapaneseMove, bool bDay);
  virtual ESubmarineBattle ChooseEngagement(CForce& boats, CForce& fleet, const CSubmarineDetection&, int nWeather);
  virtual CForce* SplitFleet(CForce& /*fleet*/) { return nullptr; }  // the new part; null: it stays together
  virtual bool StrikeBack(CForce& met, CForce& moving);              // with its aircraft: orders/air/air_mission.h
  // The way through a minefield that was found. False: the fleet turns away.
  virtual bool ChooseSweeping(const CForce& /*fleet*/, const CBase&, EMinesweeping&) { return true; }

  // Who goes ashore; without a player everybody who can. False: it is called off.
  virtual bool OrganizeLanding(CForce& fleet, const CCarryList* pDrop, CLandAttack& attack);
  virtual void Embark(CForce& fleet, const CLandList& survivors, int nAmmunition);  // who comes back from the shore
  virtual void OrganizeDefence(const CLandAttack& attack, CLandDefence& defence);   // of a Japanese base
  // Where m_Evacuees and their supplies go from a lost base. Who is left there is lost.
  virtual void Withdraw(CBase& base);
};

// Marks blink as long as it lives.
class CBlinking {
 public:
  explicit CBlinking(CStage& stage) : m_stage(stage) { m_stage.SetBlinking(true); }
  ~CBlinking() { m_stage.SetBlinking(false); }
  CBlinking(const CBlinking&) = delete;
  CBlinking& operator=(const CBlinking&) = delete;

 private:
  CStage& m_stage;
};
