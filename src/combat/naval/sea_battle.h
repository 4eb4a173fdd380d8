// What all battles at sea have in common: the two sides, and fire that arrives at a ship.
#pragma once

#include <functional>
#include <string>

#include "combat/naval/battle_line.h"
#include "combat/naval/sea_battle_screen.h"
#include "data/forces/ship_total.h"

class CForce;
class CKavrelDoc;

struct CBattleSide {
  CBattleSide(CForce& force, EBattleLine place, bool bSubmerged = false);

  CForce* pForce;
  CShipArray ships;  // without those that have sunk
  CBattleLine line;
  bool bUsShips;
  int nFullSteps;  // before the battle
  CShipTotal lost;

  int GetSteps() const { return ships.GetTotalSteps(); }
  int GetLossPercent() const;
  void Remove(CShip& ship);
  void CountLosses();  // when it is over: until then `lost` holds what there was
};

// Percent. With a text, the factors are told there.
using CExplainedHitRate = std::function<double(int nWeapon, std::string* pText)>;

struct CVolley {
  CFireList& fire;
  CExplainedHitRate getHitRate;
  CMunition munition;
  CHitScene scene;
  int nPlace;                   // of its messages
  int nKey;                     // rounds fractions of a hit: a turn's number
  const char* pszArrival = "";  // what the shells do, where the text tells it
};
// The player reads what is fired at the ship, then it is hit. Returns how it sinks (EShipEvent); 0: it doesn't.
int ResolveVolley(CKavrelDoc& doc, CSeaBattleScreen& screen, CShip& target, const CVolley& volley);
