// Allied fleets that are at sea already when a scenario opens, and the hour at which Allied forces look for battle.
#pragma once

#include <string_view>

class CBase;
class CForce;
class CKavrelDoc;
class CRute;

// By the number of the scenario; most have none.
void SetupAlliedFleets(CKavrelDoc& doc, int nSinario);

// Onto the route, so far along it that less than the distance is left.
void PlaceFleetOnRoute(CForce& force, CBase& home, CBase& goal, CRute& rute, int nKmLeft);

// At the start of the computer player's turn, and when a force sets out.
void ChooseAlliedBattleTimes(CKavrelDoc& doc);
void ChooseBattleTimeOnDeparture(CForce& force);
