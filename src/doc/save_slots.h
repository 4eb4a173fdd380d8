// The games that the player keeps: 100 numbered slots, and two temporary saves from which play can be continued.
//
// Each of these tells the player when it fails; then the old file, or the running game, is as it was.
#pragma once

#include <memory>
#include <string>
#include <vector>

class CKavrelDoc;
class CSinarioHeader;

// ---- slots, from 0

inline constexpr int kSaveSlots = 100;

std::string GetSlotPath(int nSlot);
std::vector<int> ListUsedSlots();  // reads the folder once, which every search for a missing file does again
std::unique_ptr<CSinarioHeader> ReadSlotHeader(int nSlot);  // null: free, or not a saved game
bool EraseSlot(int nSlot);
bool SaveSlot(CKavrelDoc& doc, int nSlot, const std::string& strSaveName);
bool LoadSlot(CKavrelDoc& doc, int nSlot);
bool OpenSavedGame(CKavrelDoc& doc, const std::string& strPath);  // from any other place
int GetLastSlot();                                                // that was saved or loaded

// "1942年3月第2ターン・作戦・残り200ｺﾏﾝﾄﾞ"
std::string FormatSlotState(const CSinarioHeader& header);

// ---- temporary saves

// While the option is on, a save before the player's commands; the one before it is kept as well. Of several failures
// in a row the player hears once.
bool SaveTemporary(CKavrelDoc& doc);
void DeleteTempSaves();
// Play goes on from the older one.
bool CanContinue();
bool ContinueGame(CKavrelDoc& doc);
