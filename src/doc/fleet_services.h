// Ships and forces as wholes: fuel, ports, and their end.
#pragma once

#include <string>

class CBase;
class CForce;
class CForceArray;
class CKavrelDoc;
class CShip;
class CShipArray;

// The only way for a ship or a force to go: the windows hear of it, and every link to it is cleared.
void DeleteShip(CKavrelDoc& doc, CShip* pShip);
void DeleteShips(CKavrelDoc& doc, const CShipArray& ships);
void DeleteForce(CKavrelDoc& doc, CForce* pForce);
CForceArray GetEmptyForces(CKavrelDoc& doc, int nSide);  // without a ship

// A force that its last ship has left goes, and its headquarters with it: the player is told.
inline constexpr const char* kHeadquartersGo = "\n司令部「%s」も解散します";
std::string NameLostHeadquarters(const CForce& force, const char* pszText = kHeadquartersGo);  // empty: it has none
void DissolveIfEmpty(CKavrelDoc& doc, CForce& force, const char* pszHeadquarters = kHeadquartersGo);

// Each ship burns the fuel of a move. With the report, ships that ran dry sink; true when none is left.
bool ConsumeForceFuel(CKavrelDoc& doc, CForce& force, bool bReport);
// A turn at sea costs fuel without a move, too. Who runs dry has gone.
void WaitAtSea(CKavrelDoc& doc, CForce& force);
void ReportFuelOutSinkings(CKavrelDoc& doc, const CShipArray& dry);
void ReportForceAnnihilated(const CForce& force);

// A force forgets the patrol ship that has left it; so do all in a port.
void CancelPatrolWithoutShip(CForce& force);
void CancelPatrolsWithoutShip(CKavrelDoc& doc, const CBase& base);

// The port has room for the ships; those that lie there already keep theirs.
bool HasAnchorage(CKavrelDoc& doc, const CBase& base, const CShipArray& ships);
bool CanEnterPort(CKavrelDoc& doc, const CBase& base, const CForce& force);
// Without the force its ships lie at the base by themselves.
void EnterPort(CKavrelDoc& doc, CBase& base, CForce& force, bool bDissolve);
