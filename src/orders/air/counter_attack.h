// The fleet that is met sends its aircraft before the guns fire (航空反撃): how many, and whether they fly at all.
#pragma once

#include "orders/air/air_sortie.h"

class CForce;

int GetCounterattackLevel();  // 0 to 9
int GetCounterattackPercent(int nLevel);

// The computer player's part; without a unit when the enemy's guns are too many.
CAirSortie MakeCounterAttack(CForce& fleet, const CForce& enemy, int nLevel);
void SelectTorpedoOrBombFits(CAirOrganize& group);  // against ships torpedoes, else the heaviest bombs
