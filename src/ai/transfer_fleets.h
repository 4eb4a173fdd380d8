// The ships of transfers: who goes forward to the base of the offensive, and who comes home.
#pragma once

class CShipArray;

// ---- who is fit. With the flag a major ship needs six tenths of its steps, without it every ship full condition.
CShipArray GetFitShips(const CShipArray& ships, bool bSteps);
CShipArray GetUnfitShips(const CShipArray& ships, bool bSteps);
bool NeedsToReturn(const CShipArray& ships, bool bSteps);

bool EnoughEscortsForLanding(const CShipArray& ships);
int CountTroopTransportsWithStandardLoad(const CShipArray& ships);

// ---- make-ups
void ComposeWholeFleet(const CShipArray& ships, CShipArray& fleet);  // whoever there is, as far as the places last
void ComposeSortieFleet(const CShipArray& ships, CShipArray& fleet, int nDestroyersLeft, int nEscortCarriersLeft);
void ComposeWithFleetCarriers(const CShipArray& ships, CShipArray& fleet, int nMinesweepers, int nRepairShips);
void ComposeWithAnyCarriers(const CShipArray& ships, CShipArray& fleet, int nMinesweepers, int nRepairShips);
void ComposeReturnFleet(const CShipArray& ships, CShipArray& fleet, bool bSteps, int nEscorts);  // the unfit
