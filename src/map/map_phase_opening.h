// What a map phase begins with, once the map is shown.
#pragma once

#include "frame/screens.h"

class CKavrelDoc;

void OpenMapPhase(CKavrelDoc& doc, const CScreenEntry& entry);

// Who gives the first command of the operations phase; the player is told.
void DecideInitiative(CKavrelDoc& doc);
