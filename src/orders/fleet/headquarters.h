// Headquarters (司令部) are names: of a force, or of the army at a base. An empty name means that there is none.
//
// Moving one to where there is another dissolves that one. The player is asked first; false: he declined.
#pragma once

class CBase;
class CForce;

bool EmbarkHeadquarters(CBase& base, CForce& force);
bool LandHeadquarters(CForce& force, CBase& base);
