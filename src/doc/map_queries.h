// Questions about places on the map: distances, land, roads and railways, and what lies near.
#pragma once

#include <vector>

#include "data/world/base_point.h"
#include "platform/geometry.h"

class CBase;
class CKavrelDoc;
class CShipArray;

// Map units; a fleet in port is as far away as its port.
int GetPointDistance(const CBasePoint& a, const CBasePoint& b);

bool IsLand(CKavrelDoc& doc, CPoint at);  // beyond the edge of the map there is none

// Where a ship that steers straight from one position to the other meets land. Unset: nowhere. The start may lie on it.
CPoint FindLandOnLine(CKavrelDoc& doc, CPoint from, CPoint to);
bool IsLineFreeOfLand(CKavrelDoc& doc, CPoint from, CPoint to);

// ---- roads and railways

// Whether the base shares the national stockpile: the railway joins it to Tokyo.
bool IsRailLinkedToTokyo(CKavrelDoc& doc, const CBase& base);
void MarkRailLinksToTokyo(CKavrelDoc& doc);                      // for all bases at once, in CBase::m_bRailLinked
std::vector<CBase*> GetBasesRailLinkedToTokyo(CKavrelDoc& doc);  // in the order of the bases

// How many sections of the railways that Japan can use lie between: for each base, in CBase::m_nHops.
void ComputeRailHops(CKavrelDoc& doc, CBase& start);
// The bases on the shortest way over these, both ends among them; empty: there is none. The marks are left as above.
std::vector<CBase*> FindRailWay(CKavrelDoc& doc, CBase& start, CBase& end);
void MarkAdjacentBases(CKavrelDoc& doc, CBase& base);  // only those that a road reaches
void MarkFriendlyNeighbours(CBase& base);              // adds those that a road reaches without an enemy or neutral

// ---- what lies near a position: within 6 map units on either axis

inline constexpr int kAnySide = 4;

CBasePointArray FindBasesNear(CKavrelDoc& doc, CPoint pt);
CBasePointArray FindMarkersNear(CKavrelDoc& doc, CPoint pt);
// At sea.
CBasePointArray FindFleetsNear(CKavrelDoc& doc, CPoint pt, int nSide);
CBasePointArray FindSquadronsNear(CKavrelDoc& doc, CPoint pt, int nSide);
CBasePointArray FindDetectedForcesNear(CKavrelDoc& doc, CPoint pt);

// Who can be attacked in a port. Those of the US west coast share the ships that lie beyond the map.
CShipArray GetShipsInHarbour(CKavrelDoc& doc, const CBase& base);

// In port, or at another point.
CBasePointArray GetFleetsAt(CKavrelDoc& doc, const CBasePoint& point);
CBasePointArray GetSquadronsAt(CKavrelDoc& doc, const CBasePoint& point);

// Three markers to be placed by the player, when there are none.
void CreateDefaultMarkers(CKavrelDoc& doc);
