// What a map phase begins with, once the map is shown.
#pragma once

#include "frame/screens.h"

class CKavrelDoc;

void OpenMapPhase(CKavrelDoc& doc, const CScreenEntry& entry);
