// What the phases do by themselves: all of it when their screens are skipped, the rest of it at their end otherwise.
// True: the phase is over then.
#pragma once

class CKavrelDoc;

bool StartTurn(CKavrelDoc& doc);
bool RunEvents(CKavrelDoc& doc);
bool PassDiplomacy(CKavrelDoc& doc);
bool RunPatrols(CKavrelDoc& doc);
bool MoveMaterials(CKavrelDoc& doc);
bool LetEngineersWork(CKavrelDoc& doc);
bool Maintain(CKavrelDoc& doc);
bool PatrolBeyondMap(CKavrelDoc& doc);
bool RunMissions(CKavrelDoc& doc);
bool EndTurn(CKavrelDoc& doc);  // false: the game has ended

// When the turn ends: what has moved can move again.
void ResetTurnMoveFlags(CKavrelDoc& doc);
