// What the document does for the whole game when a scenario starts and in the course of each turn.
#pragma once

class CBase;
class CKavrelDoc;

void StartScenario(CKavrelDoc& doc);  // with the settings that the player has chosen
void ResetTurnState(CKavrelDoc& doc);

// Into the base's summary: the units and stocks of the armies that lie there.
void RecalcBaseArmyTotals(CKavrelDoc& doc, CBase& base);
void RefreshBaseLimits(CKavrelDoc& doc);  // what engineers work towards: all that there is room for
void ResetArmyMorale(CKavrelDoc& doc);
void RaiseUsPowerPeriodically(CKavrelDoc& doc);
void RefreshShipNamesInUse(CKavrelDoc& doc);
