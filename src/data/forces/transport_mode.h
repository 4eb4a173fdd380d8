// A ship's transport mode ("輸送モード"): it has more aircraft aboard than its class can operate. They only travel
// along, up to twice as many, and none of them can start.
#pragma once

class CClass;
class CShip;

bool IsInTransportMode(const CShip& ship);
bool IsTransportLoad(const CClass& type, int nSpaceUsed);  // the same, of aircraft that are planned to be aboard

int GetMostAircraft(const CClass& type);                  // only a carrier takes more than it can operate
int GetAircraftRoom(const CClass& type, int nSpaceUsed);  // the whole room in the mode that such a load means
