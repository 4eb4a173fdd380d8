// Before the flight of paratroopers the player chooses who attacks together with them: a neighbouring base, whose units
// he then puts together, or a fleet off the coast.
#pragma once

class CAirForce;
class CBase;
class CWnd;

bool ChooseDropSupport(CWnd* pParent, CBase& target, const CAirForce& drop);  // false: he thought better of it
