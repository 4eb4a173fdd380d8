// Saved games and scenario files: the whole campaign in one file.
//
// A file is read whole into a campaign of its own, which takes the place of the old one only when all of it was
// good. A failed save leaves the old file, a failed load the running game.
#pragma once

#include <memory>
#include <string>

#include "platform/files.h"

class CKavrelDoc;
class CSinarioHeader;

bool SaveGame(CKavrelDoc& doc, const std::string& strPath);
bool LoadGame(CKavrelDoc& doc, const std::string& strPath);
// The same in memory.
CBytes StoreGame(CKavrelDoc& doc);
bool LoadGame(CKavrelDoc& doc, CBytes bytes);

bool SaveSinario(CKavrelDoc& doc, const std::string& strPath);
bool LoadSinario(CKavrelDoc& doc, const std::string& strPath);

bool IsSavedGame(const std::string& strPath);  // by its first bytes: the rest may be damaged
// The header at the head of a saved game, for the list of slots; null when it is none.
std::unique_ptr<CSinarioHeader> ReadSaveSlotHeader(const std::string& strPath);
