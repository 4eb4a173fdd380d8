// The troops that ships bring ashore.
#pragma once

class CLandList;
class CShipArray;

// Adds the land units aboard to the list and returns the ammunition that they bring along. Without the flag
// nothing leaves the ships.
int UnloadLandUnits(const CShipArray& ships, CLandList& lands, bool bRemove);
