// What the commanders of two fleets that meet want, and what comes of it.
#pragma once

#include "combat/naval/battle_form.h"
#include "data/forces/force.h"

class CKavrelDoc;

EBattleForm GetBattleForm(EBattleStance japanese, EBattleStance allied);

// A fleet without morale can only retreat, one that came upon the enemy itself can't wait for him.
bool CanTakeStance(const CForce& fleet, EBattleStance stance, bool bMoves);

// Whether a fleet can hope to stand against that one.
bool IsMatchFor(const CForce& fleet, const CForce& enemy);

// The computer player's. A fleet that runs loses its morale.
EBattleStance ThinkAlliedStance(CForce& allied, const CForce& japanese, bool bJapaneseMove);

// Both fleets take their stances. Returns the form of the battle.
EBattleForm DecideBattle(CForce& japanese, CForce& allied, EBattleStance stance, bool bJapaneseMove);

// Whether they look for battle by day: for all at the start of the computer player's turn, and when a force sets out.
void ChooseAlliedBattleTimes(CKavrelDoc& doc);
void ChooseBattleTimeOnDeparture(CForce& force);
