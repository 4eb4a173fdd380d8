// An air mission from take-off to landing: one function, seen by the player or not.
//
//   CMissionStage stage;                                 // air_mission_stage.h: the maps and windows of a player
//   FlyMission(doc, std::move(sortie), stage);           // with a plain CMissionScreen nothing is seen
//
// The way home is part of it. Aircraft that are lost on the way, or find neither deck nor airfield, are told to the
// screen.
#pragma once

#include "doc/map_screen.h"
#include "orders/air/air_sortie.h"

class CAirCombat;
class CBase;
class CBaseRaid;
class CFleetRaid;
class CKavrelDoc;

class CMissionScreen : public CMapScreen {
 public:
  virtual void ShowUsMainland(bool /*bShow*/) {}   // instead of the maps
  virtual void ShowFlight(CAirForce& /*unit*/) {}  // it has flown a map unit; returns when to go on

  // The player puts together who rises, from a Japanese base or fleet. Without windows nobody does it for him.
  virtual bool Organize(CBasePoint& /*start*/, const CAirTask& /*task*/, CAirSortie& /*sortie*/) { return false; }
  virtual void LandOnDeck(CForce& fleet, CAirForce& unit) { LandOnFleet(fleet, unit); }

  virtual void Fight(CAirCombat& combat);
  virtual void Fight(CFleetRaid& raid);
  virtual void Fight(CBaseRaid& raid);

  // The troops have come down: the attack that they support, or that supports them.
  virtual void AttackOnLand(CAirForce& unit, CBase& target);

  virtual void CountLost(int /*nAircraft*/) {}  // not by fire: missing, or without a place to land
};

// Of the player's units. False: the risk that some don't find home keeps him from it.
bool ConfirmFlight(CKavrelDoc& doc, const CAirForce& unit);

void FlyMission(CKavrelDoc& doc, CAirSortie sortie, CMissionScreen& screen);
// The one that an order or the computer player has left in doc/work/air_mission_work.h. It is a command of its side.
void FlyPendingMission(CKavrelDoc& doc, CMissionScreen& screen);

// All registered movements, one after the other.
void FlyAutoAirMoves(CKavrelDoc& doc, CMissionScreen& screen);

// The fleet that is met sends its aircraft before the guns fire. False: the moving one has no ship left, and has gone.
bool FlyCounterAttack(CKavrelDoc& doc, CForce& enemy, CForce& moving, CMissionScreen& screen);

// The computer player's part in it; without a unit when the enemy's guns are too many.
CAirSortie MakeCounterAttack(CForce& fleet, const CForce& enemy, int nLevel);

// Who rises against a raid that has reached its target, from there and from the neighbourhood. What the raid meets last
// stays over the target until the bombs have fallen: missiles fire in the raid itself, interceptors then land.
std::unique_ptr<CAirForce> MeetInterceptors(CKavrelDoc& doc, CAirForce& raid, CMissionScreen& screen);
void LandInterceptors(CKavrelDoc& doc, CAirForce& unit, CMissionScreen& screen);
