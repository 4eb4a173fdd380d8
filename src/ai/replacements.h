// Replacements for the Allied armies: a force of its own brings them from the nation's reserve to the one that needs
// them most, along the way on which that advances.
#pragma once

#include <optional>

#include "data/forces/fix_land.h"

class CArmy;
class CKavrelDoc;

// ---- who needs them, by the establishment table at the turn; an army without a table lacks nothing

bool IsBelowThreeQuarters(const CArmy& army, int nTurn);  // of men or weapons
// Below half of a material: the share of its ammunition that it lacks, or less where it lacks less of another.
std::optional<double> GetShortageOfGoods(const CArmy& army, int nTurn);

// What a replacement force brings of what is lacking: at most half of the establishment, and a quarter of its trucks
// and horses.
void GetHalfShortage(const CFixLand& table, int nTurn, const CLandList& list, CFixLand& result);

// ---- the forces

// It stands beyond the map and hasn't marched yet. Null: nobody lacks anything that there is.
CArmy* FormReplacement(CKavrelDoc& doc);

// One of those that haven't moved in this turn; null when there is none.
CArmy* FindIdleReplacement(CKavrelDoc& doc);

// The march of a turn. Beside its parent the force hands everything over and is gone.
void MarchReplacement(CKavrelDoc& doc, CArmy& replacement);
