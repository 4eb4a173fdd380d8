// What happens to ships as part of a turn step: storms, refits, changes of side, unloading.
#pragma once

#include "data/forces/ship_array.h"

class CLandList;
class CShipTotal;
class CSinarioHeader;

// What docks and repair ships do on a ship in a turn, for CShip::Repair.
int GetRepairWork(const CSinarioHeader& header, const CClass& type);
// Appends the ships that sink; true when all were lost.
bool ApplyTyphoonDamage(const CShipArray& ships, CShipArray& lost);
// Has moved then. Where its class doesn't list the other as a refit nothing is torn down.
void RefitShip(CShip& ship, CClass& to);
// Those that haven't moved. They lose their fuel and ammunition.
void RefitAllOfClass(const CShipArray& ships, const CClass& from, CClass& to);
void ThaiShipsJoinJapan(const CShipArray& ships, CShipTotal& gained);
void FrenchShipsJoinJapan(const CShipArray& ships, CShipTotal& gained);

// ---- submarine special missions
void SendDamagedHome(CShipArray& ships);
void ConsumeFuelMoves(const CShipArray& ships, int nMoves);
void ResupplyAll(const CShipArray& ships);
void FillAllFromClass(const CShipArray& ships);

// Adds the land units aboard to the list and returns the ammunition that they bring along. Without the flag
// nothing leaves the ships.
int UnloadLandUnits(const CShipArray& ships, CLandList& lands, bool bRemove);
