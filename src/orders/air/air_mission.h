// An air mission from take-off to landing: one function, seen by the player or not.
//
//   if (const CRefusal why = SendAircraft(doc, std::move(sortie), stage)) ...
//
// The way home is part of it. Aircraft that are lost on the way, or find neither deck nor airfield, are told to the
// stage.
#pragma once

#include "data/refusal.h"
#include "orders/air/air_sortie.h"

class CForce;
class CKavrelDoc;
class CStage;

// The player's order.
CRefusal SendAircraft(CKavrelDoc& doc, CAirSortie sortie, CStage& stage);

void FlyMission(CKavrelDoc& doc, CAirSortie sortie, CStage& stage);

// The fleet that is met sends its aircraft before the guns fire. False: the moving one has no ship left, and has gone.
bool FlyCounterAttack(CKavrelDoc& doc, CForce& enemy, CForce& moving, CStage& stage);

// Players may let the messages of raids go by themselves: after how long. 0: each waits for its answer.
int GetRaidMessageMs(const CBasePoint& target);
