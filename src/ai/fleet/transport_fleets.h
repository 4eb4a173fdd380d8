// How the computer player puts together, loads and supplies landing, supply and tanker fleets.
//
// The first argument holds the candidates, as a rule the Allied ships at one base. What "pick" chooses is
// appended to the fleet and stays a candidate unless a comment says that it leaves.
#pragma once

#include "data/forces/ship_array.h"

class CLandList;
class CMaterial;
class CWeaponReserve;

// ---- landing fleets
bool ComposeLandingFleet(const CShipArray& ships, int nLevel, CShipArray& fleet);
bool ComposeLandingEscort(const CShipArray& ships, int nLevel, int nRange, CShipArray& landingFleet);
bool EnoughEscortsForLanding(const CShipArray& ships);

// ---- supply fleets for what a base wants; chosen ships leave the candidates
bool PickSupplyShips(CShipArray& ships, CShipArray& fleet, const CMaterial& wanted);
void LoadSupplyFleet(const CShipArray& ships, const CMaterial& wanted);
bool PickOneTanker(const CShipArray& ships, CShipArray& fleet);
bool PickTankerIfNew(const CShipArray& ships, CShipArray& fleet);
void LoadTankersWithHeavyOil(const CShipArray& ships);
void LoadFuelCargoShips(const CShipArray& ships);

// ---- troop transports
// Loads as many as the fleet, or a small port, has room for, and moves them into the fleet. The land units leave the
// first list for the second; ammunition and cement fill up and lower what is wanted.
void LoadTroopTransports(CShipArray& ships, CLandList& lands, CShipArray& fleet, CLandList& loaded, CMaterial& wanted,
                         bool bSmallPort);
void FillLandingCargo(const CShipArray& ships, CWeaponReserve& stock, bool bLateArmour);
int CountStandardLoads(const CShipArray& ships);
int CountTroopTransportsWithStandardLoad(const CShipArray& ships);
void PickStandardLoadedTransports(const CShipArray& ships, int n, CShipArray& fleet);
int CountTroopTransports(const CShipArray& ships);
CShip* TakeTroopTransport(CShipArray& ships, CShipArray& fleet, bool bSmallPort);  // one more; leaves the candidates

// ---- small ships; minelayers leave the candidates
int PickMinelayersAndDestroyers(CShipArray& ships, int nWanted, int nMinelayers, CShipArray& fleet);
int PickMinelayersAndDestroyersWithRange(CShipArray& ships, int nWanted, int nMinelayers, int nRange,
                                         CShipArray& fleet);
void PickEscortCarriersSmallFirst(const CShipArray& ships, CShipArray& fleet, int n);

// ---- at a base
bool ResupplyFromArmy(const CShipArray& ships, CArmy& army);
bool ResupplySmallShipsFromArmy(const CShipArray& ships, CArmy& army);
bool LayMines(const CShipArray& ships, CBase& base);
