// How the computer player puts together, loads and supplies landing, supply and tanker fleets.
//
// The first argument holds the candidates, as a rule the Allied ships at one base. What "pick" chooses is
// appended to the fleet and stays a candidate unless a comment says that it leaves.
#pragma once

#include "data/forces/ship_array.h"

class CFixLand;
class CLandList;
class CNationalStock;

// ---- landing fleets
bool ComposeLandingFleet(const CShipArray& ships, int nLevel, CShipArray& fleet);
bool ComposeLandingEscort(const CShipArray& ships, int nLevel, int nRange, CShipArray& landingFleet);
bool EnoughEscortsForLanding(const CShipArray& ships);

// ---- supply fleets; chosen ships leave the candidates
bool PickSupplyShips(CShipArray& ships, CShipArray& fleet, const CFixLand& shortage);
void LoadFuelSupplyFleet(const CShipArray& ships, const CFixLand& shortage);
bool PickOneTanker(const CShipArray& ships, CShipArray& fleet);
bool PickTankerIfNew(const CShipArray& ships, CShipArray& fleet);
void LoadTankersWithHeavyOil(const CShipArray& ships);
void LoadFuelCargoShips(const CShipArray& ships);
bool HasTanker(const CShipArray& ships);

// ---- troop transports
void LoadTroopTransports(CShipArray& ships, CLandList& lands, CShipArray& fleet, CLandList& loaded, CBase& base);
void LoadTroopTransportsLarge(CShipArray& ships, CLandList& lands, CShipArray& fleet, CLandList& loaded, CBase& base);
void FillLandingCargo(const CShipArray& ships, CNationalStock& stock, bool bLateArmour);
int CountStandardLoads(const CShipArray& ships);
int CountTroopTransportsWithStandardLoad(const CShipArray& ships);
int CountTroopTransportsWithoutStandardLoad(const CShipArray& ships);
int CountTroopTransportsLoadedAsTemplate(const CShipArray& ships);
void PickStandardLoadedTransports(const CShipArray& ships, int n, CShipArray& fleet);
bool HasLandingCargo(const CShipArray& ships);
bool HasTransportCargo(const CShipArray& ships);
int CountTroopTransports(const CShipArray& ships);
int CountLst(const CShipArray& ships);
CShip* TakeTroopTransport(CShipArray& ships, CShipArray& fleet);  // leaves the candidates, like the next
CShip* TakeTroopTransportUpTo20(CShipArray& ships, CShipArray& fleet);

// ---- small ships; minelayers leave the candidates
int PickMinelayersAndDestroyers(CShipArray& ships, int nWanted, int nMinelayers, CShipArray& fleet);
int PickMinelayersAndDestroyersWithRange(CShipArray& ships, int nWanted, int nMinelayers, int nRange,
                                         CShipArray& fleet);
void PickEscortCarriersSmallFirst(const CShipArray& ships, CShipArray& fleet, int n);

// ---- at a base
bool ResupplyFromArmy(const CShipArray& ships, CArmy& army);
bool ResupplySmallShipsFromArmy(const CShipArray& ships, CArmy& army);
bool LayMines(const CShipArray& ships, CBase& base);

// ---- back aboard after a lost land battle
void EmbarkRetreat(const CShipArray& ships, const CLandList& lands, int nAmmunition);
void EmbarkOnApd(const CShipArray& ships, const CLandList& lands, int nAmmunition);
void EmbarkOnTransports(const CShipArray& ships, const CLandList& lands, int nAmmunition);
