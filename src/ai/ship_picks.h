// How the computer player picks ships for his fleets: as a rule the largest come first.
//
// In all files of fleets the first argument holds the candidates. What is chosen is appended to the fleet and stays a
// candidate unless a comment says that it leaves.
#pragma once

#include "data/forces/ship_array.h"

inline constexpr int kFleetCarriers = 6;
inline constexpr int kAnyRange = -1;

int GetMaxSteps(const CShip& ship);
int GetAircraftCapacity(const CShip& ship);

// ---- they return the number taken
enum EPickOrder { kLargestFirst, kSmallestFirst, kAlternating };
int PickShips(CShipArray candidates, CShipArray& fleet, int n, int (*getWeight)(const CShip&) = GetMaxSteps,
              EPickOrder order = kLargestFirst);
int PickCarriers(const CShipArray& ships, CShipArray& fleet, int n);
int PickMajorsNonCarrier(const CShipArray& ships, CShipArray& fleet, int n);
int PickSmallWarships(const CShipArray& ships, CShipArray& fleet, int n, int nRange);

void ComposeSurfaceFleet(const CShipArray& ships, CShipArray& fleet, bool bCarriers);

// ---- who comes into question
CShipArray OfCategory(const CShipArray& ships, int nCategory);
CShipArray GetReadyOfClass(const CShipArray& ships, const CClass* pClass);
void RemoveOldDestroyers(CShipArray& ships);
void RemoveSmallestEscortCarriers(CShipArray& ships, int n, int (*getWeight)(const CShip&));
