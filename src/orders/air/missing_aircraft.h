// Who loses the way home (行方不明): pilots alone in their aircraft above all, on long flights, at night and in bad
// weather.
#pragma once

#include "data/forces/air_force.h"
#include "data/forces/air_list.h"

class CKavrelDoc;
class CStage;

struct CMissingRate {
  double dPercent = 0;
  bool bSparesScouts = true;  // aircraft with a navigator find home
};
CMissingRate GetMissingRate(CKavrelDoc& doc, const CAirForce& unit);
CAirList LoseMissingAircraft(CKavrelDoc& doc, CAirForce& unit, CStage& stage);

// Of the player's units. False: the risk keeps him from flying.
bool ConfirmFlight(CKavrelDoc& doc, const CAirForce& unit);
