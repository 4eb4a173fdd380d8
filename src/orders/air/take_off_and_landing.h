// The two ends of a flight: aircraft leave the ground, or break down before; they come back to it, or crash.
#pragma once

#include "data/forces/air_force.h"
#include "data/forces/air_list.h"
#include "data/forces/air_organize.h"

class CBase;
class CKavrelDoc;
class CStage;

// Takes the unit's aircraft, their fuel, bombs and cargo from where they stand. What fails at take-off stays behind.
void LaunchUnit(CKavrelDoc& doc, CAirForce& unit, const CAirOrganizeArray& groups, CStage& stage);

// An automatic transfer: as many as fuel and airfield allow. A slot's count of -1 asks for all. The key and the date
// round: see ApplyPercent.
void LaunchWithBreakdowns(CBase& base, CAirForceData& force, CAirList& losses, int nKey, int nDate);

// At the end of its flight, which uses the unit up: what finds no place is lost. Losses lower the skill of the crews.
void LandUnit(CKavrelDoc& doc, CAirForce& unit, CStage& stage);

// On a base: aircraft with wheels crash where the airfield is too bad, others where their type has no room.
void LandAirForce(CKavrelDoc& doc, CBase& base, CAirForce& force);
