// "機雷原": the player's way through a minefield that was found.
#pragma once

#include "combat/naval/shore_bombardment.h"

class CBase;
class CForce;
class CWnd;

// False: the fleet turns away.
bool AskMinefield(CWnd* pParent, const CForce& fleet, const CBase& base, EMinesweeping& sweeping);
