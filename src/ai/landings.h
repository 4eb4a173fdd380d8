// Landings of the Allies, from the choice of a Japanese base to the troops on its beach. What they could land is told
// in ai/landing_forces.h, where they would in ai/offensive_targets.h.
#pragma once

#include "ai/act.h"
#include "data/forces/land_list.h"

class CBase;
class CForce;
class CKavrelDoc;
class CStage;

// A fleet off the coast lands its troops, in weather that lets it and when they would win.
CAct LandTroops(CKavrelDoc& doc, CStage& stage);

// The British sail from ｱｯｽﾞ with troops that are aboard already. The Americans choose the weakest force that would
// win, load it on the west coast, and have one such fleet at sea at a time.
CAct SendLandingFleet(CKavrelDoc& doc, CStage& stage);

// ---- a fleet with troops aboard

CLandList GetTroopsAboard(CKavrelDoc& doc, const CForce& fleet);

// Where it is to land: on its way there, or off the coast, where it has turned round already. Null: it has another
// mission.
CBase* GetLandingGoal(const CForce& fleet);
bool IsOffCoast(const CForce& fleet, const CBase& base);                   // near enough to land
bool WouldWin(CKavrelDoc& doc, const CForce& fleet, const CBase& target);  // in the weather of the day
