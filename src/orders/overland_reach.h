// Which bases can be reached over land: the maps mark them while the player chooses one, and the command window tells
// him what is wrong with the others. The order has reckoned before how far each base is, in CBase::m_nHops
// (doc/railways.h).
#pragma once

#include "data/refusal.h"

class CBase;
class CBasePoint;
class CKavrelDoc;

CRefusal CheckRoadsFrom(const CBase& from);  // nothing leads away from an island

CRefusal CheckArmyMove(CKavrelDoc& doc, const CBasePoint& to);
CRefusal CheckRailMove(CKavrelDoc& doc, const CBasePoint& to);  // materials, at once
CRefusal CheckTransportLeg(const CBasePoint& to);               // and every turn: leg by leg,
CRefusal CheckRailTransport(const CBasePoint& to);              // or along the railway
