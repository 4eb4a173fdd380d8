// Patrols beyond the map: sixteen seas along its edges. A squadron stays in one until it is called home or runs short
// of oil; it meets the Allied fleets that sail over the edge there (orders/fleet/encounter.h).
#pragma once

#include "data/refusal.h"

class CBase;
class CForce;
class CKavrelDoc;
class CStage;

inline constexpr int kMostPatrols = 3;  // squadrons in each sea

CBase* GetPatrolSea(CKavrelDoc& doc, const CForce& squadron);  // at whose edge it lies; null: none
CRefusal CheckOffMapPatrol(CKavrelDoc& doc, const CForce& squadron);
CRefusal StartOffMapPatrol(CKavrelDoc& doc, CForce& squadron);

// The phase: orders to return from the last one are forgotten, the player gives new ones, then the squadrons act.
void BeginOffMapPatrols(CKavrelDoc& doc);
void RunOffMapPatrols(CKavrelDoc& doc, CStage& stage);
