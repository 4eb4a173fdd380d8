// What the windows tell of a land weapon. How far other nations are with theirs is told only when the scenario allows.
#pragma once

#include <string>
#include <vector>

#include "ui/notify_list_box.h"

class CLand;

bool AreLandHoldersKnown(const CLand& land);  // where its units are

// In lists. Men are raised, not developed.
std::string GetLandStateText(const CLand& land);
std::string GetLandPointsText(const CLand& land);
// The sheet tells of development only where there is any.
bool HasDevelopmentPoints(const CLand& land);

// The values of the data sheet, in the order of kLandDataCells.
std::vector<CListCell> GetLandTexts(const CLand& land);
// What it carries in a battle on land; empty for most.
std::string GetLandTransportText(const CLand& land);

CListRow GetLandRow(const CLand& land);  // in the list of all
