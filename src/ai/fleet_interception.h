// A Japanese fleet that patrols have seen is met at sea.
#pragma once

#include "ai/act.h"

class CForce;
class CForceArray;
class CKavrelDoc;
class CShipArray;
class CStage;

// From the base of the offensive, and from those that watch over other oceans: one fleet against each enemy in a turn,
// and none without escorts.
CAct SendInterceptors(CKavrelDoc& doc, CStage& stage);

// The largest until they are stronger than the enemy. They leave the candidates.
void ComposeInterceptionFleet(CShipArray& ships, CShipArray& fleet, int nEnemySize, int nEnemyAircraft);

// After the next enemy near its port, or home. It always sails on.
bool GoOnHunting(CKavrelDoc& doc, CForce& force);

// Of those in its reach that it can beat the largest, or another; null: none.
CForce* ChooseNextPrey(const CForce& hunter, const CShipArray& ships, const CForceArray& sighted);
