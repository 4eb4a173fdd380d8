// Games and scenarios from files, made ready to be played.
#pragma once

#include <string>

class CKavrelDoc;

// A scenario as a new game, before its settings are chosen. False: unreadable, and nothing has changed. The game begins
// with BeginNewGame.
bool OpenSinario(CKavrelDoc& doc, const std::string& strPath);
void BeginNewGame(CKavrelDoc& doc);

// Any file of the player's: a saved game goes on in its phase, a scenario begins. Tells the player when it is neither.
bool OpenGameFile(CKavrelDoc& doc, const std::string& strPath);
