// The patrols of the Allies fly by rule, and nobody sees them. The player's own: patrol.h
#pragma once

#include <memory>

class CAirForce;
class CAirOrganizeArray;
class CForce;
class CKavrelDoc;

// When the patrol phase begins: eight aircraft from every port with ground crews, and from every fleet at sea.
void FlyAlliedPatrols(CKavrelDoc& doc);
void FlyAlliedPatrol(CKavrelDoc& doc, CForce& fleet);  // that has just left port
// Eight aircraft from the groups of its ships, or null.
std::unique_ptr<CAirForce> MakeFleetPatrolUnit(CForce& fleet, CAirOrganizeArray& groups, bool bAntiSubmarine);
