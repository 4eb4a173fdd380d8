// How far Allied armies get along their route in a turn, and who finds no room on the way.
#pragma once

#include <vector>

class CArmy;
class CArmyRute;
class CBase;
class CKavrelDoc;

// Where the armies of a route come from, and return to; beyond the map.
CBase* GetRouteHome(const CArmyRute& rute);

// The bases that can be reached on the way to another one, the nearest first: over the railway as many as the settings
// allow, or one by road. From beyond the map, and back to there, trains run to the first base of the route.
std::vector<CBase*> GetMarch(CKavrelDoc& doc, const CArmyRute& rute, const CBase* pFrom, const CBase* pTo);

// Whom there is no room for at the next base stays with the force that belongs to no army. From beyond the map they
// return to the nation's reserve.
void LeaveSurplus(CKavrelDoc& doc, CArmy& army, const CBase& next);
