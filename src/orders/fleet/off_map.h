// Submarine squadrons that leave the map for a sea beyond its edge. They keep the place to which they come back.
#pragma once

class CBase;
class CForce;
class CKavrelDoc;

void StartOffMapPatrol(CKavrelDoc& doc, CForce& force, CBase& sea);
void StartSpecialMission(CKavrelDoc& doc, CForce& force, CBase& sea);
