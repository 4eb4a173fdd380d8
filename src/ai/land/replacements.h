// Replacements for the Allied armies: a force of its own brings them from the nation's reserve to the one that needs
// them most, along the way on which that advances.
#pragma once

class CArmy;
class CKavrelDoc;

// It stands beyond the map and hasn't marched yet. Null: nobody lacks anything that there is.
CArmy* FormReplacement(CKavrelDoc& doc);

// One of those that haven't moved in this turn; null when there is none.
CArmy* FindIdleReplacement(CKavrelDoc& doc);

// The march of a turn. Beside its parent the force hands everything over and is gone.
void MarchReplacement(CKavrelDoc& doc, CArmy& replacement);
