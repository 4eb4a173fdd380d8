// The mines before an enemy base, for a fleet that comes in.
#pragma once

#include "combat/naval/shore_bombardment.h"

class CBase;
class CForce;

bool FindsMinefield(const CForce& fleet, const CBase& base);  // sweepers always, other small ships now and then
EMinesweeping ChooseAlliedSweeping(const CForce& fleet, const CBase& base, bool bToLand);
