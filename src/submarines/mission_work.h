// What squadrons on special missions do at their goal, and whom they meet on the way.
#pragma once

#include "data/refusal.h"

class CForce;
class CKavrelDoc;
class CShipArray;
class CStage;
enum EMissionWork : int;

// Why these boats can do nothing there: they lack what it takes. Then a squadron goes home.
CRefusal CheckMissionWork(EMissionWork work, const CShipArray& boats);

// A turn of it. The squadron may be lost, and gone.
void DoMissionWork(CKavrelDoc& doc, CForce& squadron, int nMission, CStage& stage);
// An Allied patrol may wait at the point that it has reached.
void MeetPatrol(CKavrelDoc& doc, CForce& squadron, int nMission, CStage& stage);
