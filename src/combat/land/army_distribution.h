// What a battle leaves to a group of armies is shared out by their establishment tables, as used units and used
// ammunition. What finds no place stays in the list, or in the amount.
#pragma once

#include "data/forces/army_array.h"

// Who has too much hands units back, as far as they are used ones.
void DistributeUnits(CArmyArray& armies, int nTurn, CLandList& list);
void DistributeAmmunition(CArmyArray& armies, CLandList& list, int& nAmount, int nTurn);  // after the units

// The survivors of one weapon type, or ammunition for null. Who has too much gives all of it back; returns what finds
// no place.
int DistributeToEstablishment(const CArmyArray& armies, int nTurn, CLand* pLand, int nAmount);
