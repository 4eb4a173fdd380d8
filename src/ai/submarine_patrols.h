// Allied submarine squadrons and their patrol routes.
#pragma once

#include "platform/geometry.h"

class CBase;
class CForce;
class CKavrelDoc;
class CRute;
class CShipArray;

// A free patrol route from the base and back to it, drawn among those shorter than the range; null when there is none.
// Those around the Japanese home islands open with time.
CRute* ChoosePatrolLoop(CKavrelDoc& doc, const CBase& base, int nRangeKm, bool bJapaneseWaters);

// A point between its ends outside the rectangle, and not in front of a Japanese port.
CPoint PickRandomWaypoint(CKavrelDoc& doc, const CRute& rute, const CRect& avoid);

// When a scenario starts: every squadron is on patrol, away from Japan. New Allied forces are numbered from here on.
void DeployAlliedSubmarines(CKavrelDoc& doc);

// ---- at sea

// Who is far from Japan surfaces, as do boats that fight with their guns; near the enemy they dive. Before each command
// and at the beginning of the patrol phase. True: somebody has, and may be seen now.
bool SurfaceSubmarines(CKavrelDoc& doc);
bool ShouldSurface(CKavrelDoc& doc, const CForce& squadron, const CShipArray& boats);

// Whether it sails on: before an enemy port it waits for a turn. Without torpedoes or oil it makes for home, if need be
// straight to the edge of the map.
bool PlanPatrol(CKavrelDoc& doc, CForce& squadron);
