// The two ends of a flight: aircraft leave the ground, and come back to it, or not.
#pragma once

#include "data/forces/air_force.h"
#include "data/forces/air_list.h"
#include "data/forces/air_organize.h"

class CBasePoint;
class CKavrelDoc;
class CStage;

// Players may let the messages of raids go by themselves: after how long. 0: each waits for its answer.
int GetRaidMessageMs(const CBasePoint& target);

// Takes the unit's aircraft, their fuel, bombs and cargo from where they stand. What fails at take-off stays behind.
void LaunchUnit(CKavrelDoc& doc, CAirForce& unit, const CAirOrganizeArray& groups, CStage& stage);

// At the end of its flight, which uses the unit up: what finds no place is lost. Losses lower the skill of the crews.
void LandUnit(CKavrelDoc& doc, CAirForce& unit, CStage& stage);

// Who loses the way home: pilots alone in their aircraft above all, on long flights, at night and in bad weather.
struct CMissingRate {
  double dPercent = 0;
  bool bSparesScouts = true;  // aircraft with a navigator find home
};
CMissingRate GetMissingRate(CKavrelDoc& doc, const CAirForce& unit);
CAirList LoseMissingAircraft(CKavrelDoc& doc, CAirForce& unit, CStage& stage);
