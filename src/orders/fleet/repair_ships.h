// Repair ships (工作艦): on which ships the player's work, and what they do in the maintenance phase, as the Allied
// ones.
#pragma once

#include <string>
#include <vector>

#include "data/forces/ship_array.h"
#include "data/refusal.h"

class CKavrelDoc;

// ---- the work

bool CanRepairOthers(CKavrelDoc& doc, const CShip& ship);
bool CanRepair(CKavrelDoc& doc, const CShip& repairShip, const CShip& target);
void RunAssignedRepairs(CKavrelDoc& doc, const CShipArray& ships);  // Japan's, on the targets that the player chose
void RunAlliedRepairs(CKavrelDoc& doc, const CShipArray& ships);    // choose their targets themselves
CShip* ChooseRepairTarget(const CShipArray& ships, const CShip& repairShip);
CShipArray GetJapaneseRepairShips(const CShipArray& ships);
bool IsRepairTarget(const CShipArray& ships, const CShip& ship);

// ---- what the player chooses

CShipArray GetRepairChoices(CKavrelDoc& doc, const CShip& repairShip);
// Why a ship can't be repaired by anyone.
CRefusal GetRepairRefusal(const CShip& target);
// Whether the player's repair ships have, or could be given, anything to do.
bool CanRepairShipsWork(CKavrelDoc& doc);
// A text for each assignment that leads to nothing because the two ships don't lie in the same port.
std::vector<std::string> GetRepairObstacles(CKavrelDoc& doc);
