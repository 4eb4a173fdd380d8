// Patrols: how far bases and fleets see in this turn.
#pragma once

#include "orders/air/air_mission.h"

// The unit that the player has put together. The patrol of a fleet that leaves port reports fleets, any other the signs
// of submarines.
void FlyPatrol(CKavrelDoc& doc, CAirSortie sortie, bool bOnDeparture, CStage& stage);
CRefusal SendPatrol(CKavrelDoc& doc, CAirSortie sortie, CStage& stage);  // the order
void FlyDeparturePatrol(CKavrelDoc& doc, CForce& fleet, CStage& stage);

// Nothing flies yet.
void SetRegularPatrol(CBasePoint& start, const CAirSortie& sortie);
std::string FindPatrolObstacle(const CAirSortie& sortie);  // what would keep it on the ground today; empty: nothing
// In the patrol phase: eight aircraft from each base and fleet for which the player has set it.
void FlyRegularPatrols(CKavrelDoc& doc, CStage& stage);

// A regular patrol leaves its ship, and returns to its place in the list aboard.
void LaunchPatrol(CShip& ship, const CAir& air);
void TakePatrolAboard(CShip& ship, const CAirForce& patrol);
