// The ships that bring supplies to a garrison, and their cargo. Transports, tankers and minelayers that are chosen
// leave the candidates where these can be changed.
#pragma once

class CLandList;
class CMaterial;
class CShip;
class CShipArray;

// ---- fuel
bool PickSupplyShips(CShipArray& ships, CShipArray& fleet, const CMaterial& wanted);
void LoadSupplyFleet(const CShipArray& ships, const CMaterial& wanted);
bool PickOneTanker(const CShipArray& ships, CShipArray& fleet);
bool PickTankerIfNew(const CShipArray& ships, CShipArray& fleet);

// ---- troops
// Loads as many as the fleet, or a small port, has room for, and moves them into the fleet. The land units leave the
// first list for the second; ammunition and cement fill up and lower what is wanted.
void LoadTroopTransports(CShipArray& ships, CLandList& lands, CShipArray& fleet, CLandList& loaded, CMaterial& wanted,
                         bool bSmallPort);
CShip* TakeTroopTransport(CShipArray& ships, CShipArray& fleet, bool bSmallPort);  // one more

// ---- escorts
int PickMinelayersAndDestroyers(CShipArray& ships, int nWanted, int nMinelayers, CShipArray& fleet);
void PickEscortCarriersSmallFirst(const CShipArray& ships, CShipArray& fleet, int n);
void PickReadyCruisers(const CShipArray& ships, CShipArray& fleet);
