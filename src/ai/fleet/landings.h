// Landings of the Allies, from the choice of a Japanese base to the troops on its beach. What they could land is told
// in ai/fleet/landing_forces.h, where they would in ai/offensive_targets.h.
#pragma once

#include "ai/act.h"

class CKavrelDoc;
class CStage;

// A fleet off the coast lands its troops, in weather that lets it and when they would win.
CAct LandTroops(CKavrelDoc& doc, CStage& stage);

// The British sail from ｱｯｽﾞ with troops that are aboard already. The Americans choose the weakest force that would
// win, load it on the west coast, and have one such fleet at sea at a time.
CAct SendLandingFleet(CKavrelDoc& doc, CStage& stage);
