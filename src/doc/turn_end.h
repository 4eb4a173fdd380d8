// Whether the game is over.
#pragma once

class CKavrelDoc;

enum EGameEnd { kGamePeace = 1, kGameTokyoLost, kGameIndustryLost, kGameLastTurn };

// At the end of each turn. True when the game has ended: the ending screen has been called.
bool CheckTurnEnd(CKavrelDoc& doc);
