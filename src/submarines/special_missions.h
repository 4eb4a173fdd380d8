// The special missions beyond the map (data/forces/special_mission.h): each squadron takes a step a turn, in random
// order. What it does at its goal: mission_work.h.
#pragma once

#include "data/forces/special_mission.h"

class CForce;
class CForceArray;
class CKavrelDoc;
class CStage;

// Its row in kSpecialMissions, of a squadron beyond the map or at the edge where one begins; -1: none.
int GetMission(CKavrelDoc& doc, const CForce& squadron);

CRefusal CheckSpecialMission(CKavrelDoc& doc, const CForce& squadron);
CRefusal StartSpecialMission(CKavrelDoc& doc, CForce& squadron);
CRefusal CheckMissionReturn(CKavrelDoc& doc, const CForce& squadron);  // whether it can be called home

int GetTurnsToReturn(CKavrelDoc& doc, const CForce& squadron);  // until it lies at the edge of the map again

CForceArray GetMissionSquadrons(CKavrelDoc& doc, int nMission);

// The phase: the Allied convoys are made good, the player gives his orders, then the squadrons act. Who is back at the
// edge returns to the map in the end.
void BeginSpecialMissions(CKavrelDoc& doc);
void RunSpecialMissions(CKavrelDoc& doc, CStage& stage);
