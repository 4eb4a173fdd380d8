// How a scenario begins: with the settings that the player has chosen, and with what he decides before the first turn.
#pragma once

class CKavrelDoc;

void PrepareScenario(CKavrelDoc& doc);  // once it is read, before the player edits it or chooses its settings
bool StartGame(CKavrelDoc& doc);        // the phase before all turns; true: it is over
void StartScenario(CKavrelDoc& doc);    // the world before the first turn, by the settings
