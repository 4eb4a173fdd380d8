// Which ships the player's repair ships (工作艦) work on. The work itself is done in the maintenance phase:
// data/forces/ship_turn_rules.h.
#pragma once

#include <string>
#include <vector>

#include "data/forces/ship_array.h"
#include "data/refusal.h"

class CKavrelDoc;

CShipArray GetRepairChoices(CKavrelDoc& doc, const CShip& repairShip);
// Why a ship can't be repaired by anyone.
CRefusal GetRepairRefusal(const CShip& target);
// Whether the player's repair ships have, or could be given, anything to do.
bool CanRepairShipsWork(CKavrelDoc& doc);
// A text for each assignment that leads to nothing because the two ships don't lie in the same port.
std::vector<std::string> GetRepairObstacles(CKavrelDoc& doc);
