// Patrols: how far bases and fleets see in this turn.
#pragma once

#include "data/refusal.h"
#include "orders/air/air_sortie.h"

class CBase;
class CForce;
class CKavrelDoc;
class CStage;

int GetPatrolRange(const CAir& air);  // km; 0: it can't
int GetAntiSubPatrolRange(const CAir& air);

// The unit that the player has put together. The patrol of a fleet that leaves port reports fleets, any other the signs
// of submarines.
void FlyPatrol(CKavrelDoc& doc, CAirSortie sortie, bool bOnDeparture, CStage& stage);
CRefusal SendPatrol(CKavrelDoc& doc, CAirSortie sortie, CStage& stage);  // the order
void FlyDeparturePatrol(CKavrelDoc& doc, CForce& fleet, CStage& stage);

// ---- regular patrols (定期哨戒): eight aircraft of a base, or of a ship in a fleet, in every patrol phase

struct CRegularPatrol {
  CBase* pBase;    // null: a ship of the force flies it
  CForce* pForce;  // null: the base does
  CAir* pAir;
  bool bNormal;  // else against submarines
  bool bDone;    // this turn
};
enum EPatrolOrder { kBasesFirst, kForcesFirst, kUndoneFirst };
std::vector<CRegularPatrol> GetRegularPatrols(CKavrelDoc& doc, EPatrolOrder order);

bool HasRegularPatrol(const CBasePoint& start);
std::string FindPatrolObstacle(const CAirSortie& sortie);  // what would keep it on the ground today; empty: nothing
void SetRegularPatrol(CBasePoint& start, const CAirSortie& sortie);
void CancelRegularPatrol(const CRegularPatrol& patrol);
void FlyRegularPatrols(CKavrelDoc& doc, CStage& stage);  // in the patrol phase

// A regular patrol leaves its ship, and returns to its place in the list aboard.
void LaunchPatrol(CShip& ship, const CAir& air);
void TakePatrolAboard(CShip& ship, const CAirForce& patrol);
