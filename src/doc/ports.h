// Who has room in a port, who enters it, and who lies there.
#pragma once

class CBase;
class CForce;
class CKavrelDoc;
class CShipArray;

// The port has room for the ships; those that lie there already keep theirs.
bool HasAnchorage(CKavrelDoc& doc, const CBase& base, const CShipArray& ships);
bool CanEnterPort(CKavrelDoc& doc, const CBase& base, const CForce& force);
// Without the force its ships lie at the base by themselves.
void EnterPort(CKavrelDoc& doc, CBase& base, CForce& force, bool bDissolve);

// Who can be attacked in a port. Those of the US west coast share the ships that lie beyond the map.
CShipArray GetShipsInHarbour(CKavrelDoc& doc, const CBase& base);
