// How the computer player chooses the ships of its battle fleets.
//
// The first argument holds the candidates; what is chosen is appended to the fleet and stays a candidate
// unless a comment says that it leaves. Most make-ups stop at 20 ships and take the largest first.
#pragma once

#include "data/forces/ship_array.h"

inline constexpr int kFleetCarriers = 6;
inline constexpr int kAnyRange = -1;

// ---- picks; they return the number taken
int PickSmallWarships(const CShipArray& ships, CShipArray& fleet, int n, int nRange);
int PickCarriersAlternating(const CShipArray& ships, CShipArray& fleet, int n);
int PickLargestBySteps(const CShipArray& ships, CShipArray& fleet, int n);
int PickReadyCruisers(const CShipArray& ships, CShipArray& fleet);
bool PickSubmarinesByRange(const CShipArray& ships, int n, CShipArray& fleet);  // true when there were n

// ---- out of the candidates
void RemoveOldDestroyers(CShipArray& ships);

// ---- make-ups
void ComposeStrikeFleet(const CShipArray& ships, CShipArray& fleet);
void ComposeSurfaceFleet(const CShipArray& ships, CShipArray& fleet, bool bCarriers);
void ComposeFastSurfaceFleet(const CShipArray& ships, CShipArray& fleet, bool bCarriers);
void ComposeCarrierFleetByAircraft(const CShipArray& ships, CShipArray& fleet);
void ComposeFastCarrierFleet(const CShipArray& ships, CShipArray& fleet);
void ComposeSlowCarrierFleet(const CShipArray& ships, CShipArray& fleet);
void ComposeCarrierGroup(const CShipArray& ships, CShipArray& fleet, int n, int nRange);
void ComposeMinesweepingGroup(const CShipArray& ships, CShipArray& fleet, int n);
void ComposeDestroyerScreen(const CShipArray& ships, CShipArray& fleet, bool bFourTankers);
void ComposeSortieFleet(const CShipArray& ships, CShipArray& fleet, int nDestroyersLeft, int nEscortCarriersLeft);
bool ComposeEscortFleet(CShipArray& ships, int nTransports, int nRange, CShipArray& fleet);
void ComposeWithFleetCarriers(const CShipArray& ships, CShipArray& fleet, int nMinesweepers, int nRepairShips);
void ComposeWithAnyCarriers(const CShipArray& ships, CShipArray& fleet, int nMinesweepers, int nRepairShips);
void ComposeReturnFleet(const CShipArray& ships, CShipArray& fleet, bool bSteps, int nEscorts);
// The chosen ships leave the candidates.
void ComposeInterceptionFleet(CShipArray& ships, CShipArray& fleet, int nEnemySize, int nEnemyAircraft);

// ---- fitness. With the flag a major ship needs six tenths of its steps, without it every ship full condition.
CShipArray GetFitShips(const CShipArray& ships, bool bSteps);
CShipArray GetUnfitShips(const CShipArray& ships, bool bSteps);
bool NeedsToReturn(const CShipArray& ships, bool bSteps);
bool MeetsStrikeConditions(const CShipArray& ships);
bool HasStrikeGuns(const CShipArray& ships);
bool CanFormFastCarrierForce(const CShipArray& ships);
bool HasBalancedTaskForce(const CShipArray& ships);
CShipArray GetUsShipsOnMap(const CShipArray& ships);
