// What all squadrons beyond the map have in common, on patrol or on a special mission: how many find room, how they
// leave the map, and the oil for the way home.
#pragma once

#include "platform/geometry.h"

class CBase;
class CForce;
class CKavrelDoc;
class CShipArray;

// Whether another squadron may join those at a patrol sea or on a special mission: an off-map base by its index.
bool HasRoomForSquadron(CKavrelDoc& doc, int nPlace);
// One that is there: the new squadron needs room, and each of the two a boat.
bool CanSplitSquadron(CKavrelDoc& doc, const CForce& squadron);

int GetMissionAreaAt(const CForce& squadron);  // EMissionArea: whose edge of the map it has reached; -1: none
void LeaveMap(CKavrelDoc& doc, CForce& squadron, CBase& sea);  // CForce::ReturnToMap() leads back

// Of the boat that has least: 1 below half of its fuel, 2 below a third, 3 below a quarter.
int GetFuelShortageLevel(const CShipArray& boats);
// To the nearest Japanese port, in moves of fuel.
int GetMovesToPort(CKavrelDoc& doc, CPoint from);
