// Submarine squadrons sail over the edge of the map, and need oil for the way home from there.
#pragma once

#include "platform/geometry.h"

class CBase;
class CForce;
class CKavrelDoc;

// Whether another squadron may join those at a patrol sea or on a special mission: an off-map base by its index.
bool HasRoomForSquadron(CKavrelDoc& doc, int nPlace);

void LeaveMap(CKavrelDoc& doc, CForce& squadron, CBase& sea);  // CForce::ReturnToMap() leads back

// To the nearest Japanese port, in moves of fuel.
int GetMovesToPort(CKavrelDoc& doc, CPoint from);
