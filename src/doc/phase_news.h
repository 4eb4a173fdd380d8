// What a phase tells the war's chronicle: all of it goes into one entry.
#pragma once

#include "data/world/history.h"

class CKavrelDoc;
class CSinarioHeader;

// The open entry, or a new one of that kind; null when nothing is recorded. The end of the phase closes it.
CHistory* GetPhaseNews(CKavrelDoc& doc, EHistoryKind nKind);
void ClosePhaseNews(CKavrelDoc& doc);

// Of the chronicle: what the player chose last, as the settings of a new game.
void TakeOverHistorySettings(CSinarioHeader& header);
