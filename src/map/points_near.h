// What lies near a position on the map, as a click finds it: within 6 map units on either axis.
#pragma once

#include "data/world/base_point.h"

class CKavrelDoc;

CBasePointArray FindBasesNear(CKavrelDoc& doc, CPoint pt);
CBasePointArray FindMarkersNear(CKavrelDoc& doc, CPoint pt);
// At sea.
CBasePointArray FindFleetsNear(CKavrelDoc& doc, CPoint pt, int nSide);
CBasePointArray FindSquadronsNear(CKavrelDoc& doc, CPoint pt, int nSide);
CBasePointArray FindDetectedForcesNear(CKavrelDoc& doc, CPoint pt);

// In port, or at another point.
CBasePointArray GetFleetsAt(CKavrelDoc& doc, const CBasePoint& point);
CBasePointArray GetSquadronsAt(CKavrelDoc& doc, const CBasePoint& point);

// An enemy below the player's own looks out from behind.
inline constexpr CPoint kCoveredEnemyShift{7, -6};  // pixels
// The detected enemy at sea whose mark is clicked there; null: there is none, or a base is nearer.
const CBasePoint* FindClickedEnemy(CKavrelDoc& doc, CPoint at);
