// The ships of landings, their escorts and their cargo. What troops there are: ai/landing_forces.h
#pragma once

class CShipArray;
class CWeaponReserve;

// ---- the Americans: by the strength of the landing, 1 to 16
bool ComposeLandingFleet(const CShipArray& ships, int nLevel, CShipArray& fleet);
bool ComposeLandingEscort(const CShipArray& ships, int nLevel, int nRange, CShipArray& landingFleet);
void FillLandingCargo(const CShipArray& ships, CWeaponReserve& stock, bool bLateArmour);

// ---- the British: their transports are loaded already
bool ComposeEscortFleet(const CShipArray& ships, int nTransports, int nRange, CShipArray& fleet);
int CountStandardLoads(const CShipArray& ships);
void PickStandardLoadedTransports(const CShipArray& ships, int n, CShipArray& fleet);
