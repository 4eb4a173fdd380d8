// The ships of strikes and of task forces, and when they are strong enough.
#pragma once

class CShipArray;

int PickCarriersAlternating(const CShipArray& ships, CShipArray& fleet, int n);  // a large one, a small one

void ComposeCarrierFleetByAircraft(const CShipArray& ships, CShipArray& fleet);
void ComposeFastCarrierFleet(const CShipArray& ships, CShipArray& fleet);
void ComposeSlowCarrierFleet(const CShipArray& ships, CShipArray& fleet);
void ComposeCarrierGroup(const CShipArray& ships, CShipArray& fleet, int n, int nRange);
void ComposeMinesweepingGroup(const CShipArray& ships, CShipArray& fleet, int n);
void ComposeDestroyerScreen(const CShipArray& ships, CShipArray& fleet, bool bFourTankers);

bool MeetsStrikeConditions(const CShipArray& ships);  // by their aircraft, or by guns that can still fire
bool HasStrikeGuns(const CShipArray& ships);          // enough to go up to the coast and bombard it
bool CanFormFastCarrierForce(const CShipArray& ships);
bool HasBalancedTaskForce(const CShipArray& ships);
