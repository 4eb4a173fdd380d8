// Whether the game is over.
#pragma once

class CKavrelDoc;

// At the end of each turn. True when the game has ended: the ending screen has been called.
bool CheckTurnEnd(CKavrelDoc& doc);
void EndGame(CKavrelDoc& doc, int nState);  // EGameEnd: at once, from any phase
