// Allied fleets that are at sea already when a scenario opens.
#pragma once

class CBase;
class CForce;
class CKavrelDoc;
class CRute;

// Of an ESinario; most have none.
void SetupAlliedFleets(CKavrelDoc& doc, int nSinario);

// Onto the route, so far along it that less than the distance is left.
void PlaceFleetOnRoute(CForce& force, CBase& home, CBase& goal, CRute& rute, int nKmLeft);
