// What becomes of Allied fleets at the end of their way. Which mission leads where: ai/voyages.h
#pragma once

#include "platform/geometry.h"

class CBase;
class CForce;
class CKavrelDoc;
class CRute;

// From now on it sails that way.
void Follow(CForce& force, CRute& way, CBase& home, CBase& goal, int nVoyageMode);

// Off to where its ships belong, from the port or the coast where it is. False: no way leads there, it stays. Fleets
// that have unloaded leave in the mode of their mission.
bool SendHome(CKavrelDoc& doc, CForce& force, const CBase& from, int nVoyageMode);

// It has reached the end of its way. True: it lies in port, perhaps as single ships, and the force has gone.
bool ArriveAllied(CKavrelDoc& doc, CForce& force);

// Submarines wait for a turn before each Japanese port on their way, but not on the way home: then they have kReturning
// in CForce::m_nOperationTurns.
bool IsBeforeJapanesePort(CKavrelDoc& doc, CPoint at);
inline constexpr int kReturning = 10;
bool IsReturningSubmarine(const CForce& squadron);
