// Whether the game is over. How it ended, the screen tells that EndGame calls (events/ending.h).
#pragma once

#include "data/world/sinario_header.h"

class CKavrelDoc;

// Peace and surrender end it at once. Before a peace, the United States are told which of the demands they have
// accepted (m_nPeaceTerms, 1 to 8) and who has mediated (m_nMediator).
void EndGame(CKavrelDoc& doc, EGameEnd end);

// At the end of each turn: defeat, or the last turn. True when the game has ended.
bool CheckTurnEnd(CKavrelDoc& doc);
