/*
 * Saves, loads, lists and erases the numbered slots, and keeps a rotating pair of temporary saves
 * from which a game can be continued. Both ways of loading go through LoadAndStart, which replaces
 * the running game and posts the restart of its phase. giLastFile remembers the slot last saved or
 * loaded, and the temporary saves leave it alone.
 */
#include "doc/save_slots.h"

#include <chrono>
#include <filesystem>
#include <set>
#include <utility>

#include "data/world/sinario_header.h"
#include "doc/campaign_files.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/load_fixes.h"
#include "platform/files.h"
#include "platform/text.h"
#include "ui/question.h"
#include "ui/settings.h"
#include "ui/steps.h"

namespace fs = std::filesystem;

namespace {

// The values become the digit in the file name, so a new order would mix up files already on disk.
enum ETempSave { kNewestTemp, kOlderTemp, kTempBeingWritten };

std::string GetTempPath(ETempSave save) { return MakeDataPath(Format("KV3TEMP%d.SAVE", save)); }

bool ReportSaving(bool bDone) {
  if (!bDone) Tell("セーブに失敗しました。\n以前のファイルはそのまま残っています。", "データセーブ");
  return bDone;
}

// Told once: the next temporary save comes with the next command, and would fail as well.
bool ReportTemporary(bool bDone) {
  static bool bTold = false;
  // Stores whether this save failed and looks at the one before: of two failures in a row the
  // second is silent, and a success makes the next failure heard again.
  if (!std::exchange(bTold, !bDone)) ReportSaving(bDone);
  return bDone;
}

// The loaded game takes the place of the running one, and its phase begins again.
bool LoadAndStart(CKavrelDoc& doc, const std::string& strPath) {
  if (!LoadGame(doc, strPath)) {
    Tell(IsSavedGame(strPath) ? "ロードに失敗しました。\nセーブファイルが壊れています。"
                              : "ロードに失敗しました。\nファイルを読み込めないか、Marovia３のファイルではありません。",
         "データロード");
    return false;
  }
  // Reached only after a successful load, as the restart needs the new game in place.
  BeginLoadedCampaign(doc);
  PostStep(kStepRestartPhase);
  return true;
}

std::string GetSlotName(int nSlot) { return Format("KV3SAVE%03d.SAVE", nSlot + 1); }

std::string ToUpper(std::string strName) {
  // Changes ASCII letters only; other bytes of a name stay as they are.
  for (char& c : strName)
    if (c >= 'a' && c <= 'z') c += 'A' - 'a';
  return strName;
}

bool IsSlot(int nSlot) { return nSlot >= 0 && nSlot < kSaveSlots; }

int64_t GetFileTime(const std::string& strPath) {
  std::error_code error;
  const fs::file_time_type time = fs::last_write_time(strPath, error);
  if (error) return 0;
  // The file clock may count from another epoch, so the time is converted before it becomes
  // seconds for FormatSaveTime.
  const auto system = std::chrono::file_clock::to_sys(time);
  return std::chrono::duration_cast<std::chrono::seconds>(system.time_since_epoch()).count();
}

}  // namespace

std::string GetSlotPath(int nSlot) { return MakeDataPath(GetSlotName(nSlot)); }

std::vector<int> ListUsedSlots() {
  // Names are compared in capitals, so a file in small letters counts as well. An unreadable
  // folder gives an empty list instead of an exception.
  std::set<std::string> names;
  std::error_code error;
  for (fs::directory_iterator it(ProgramFolder, error), end; !error && it != end; it.increment(error))
    names.insert(ToUpper(it->path().filename()));
  std::vector<int> aSlots;
  for (int i = 0; i < kSaveSlots; ++i)
    if (names.contains(GetSlotName(i))) aSlots.push_back(i);
  return aSlots;
}

std::unique_ptr<CSinarioHeader> ReadSlotHeader(int nSlot) {
  const std::string strPath = GetSlotPath(nSlot);
  std::unique_ptr<CSinarioHeader> pHeader = ReadSaveSlotHeader(strPath);
  // The time shown is that of the file, 0 if it can't be read.
  if (pHeader) pHeader->m_nSaveTime = GetFileTime(strPath);
  return pHeader;
}

bool EraseSlot(int nSlot) {
  std::error_code error;
  // The slot is tested before a path is made from it. A file that isn't there also counts as not
  // erased and is reported.
  const bool bErased = IsSlot(nSlot) && fs::remove(GetSlotPath(nSlot), error);
  if (!bErased) Tell(Format("%d番のセーブファイルを消去できませんでした。", nSlot + 1));
  return bErased;
}

bool SaveSlot(CKavrelDoc& doc, int nSlot, const std::string& strSaveName) {
  if (!IsSlot(nSlot)) return false;
  std::string& strName = doc.GetSinarioHeader().m_strSaveName;
  // The name is part of the header, so it has to be set before the game is written. If that fails,
  // the running game gets its old name back.
  const std::string strOld = std::exchange(strName, strSaveName);
  if (!ReportSaving(SaveGame(doc, GetSlotPath(nSlot)))) {
    strName = strOld;
    return false;
  }
  giLastFile = nSlot;
  return true;
}

bool OpenSavedGame(CKavrelDoc& doc, const std::string& strPath) {
  if (!LoadAndStart(doc, strPath)) return false;
  // Old temporary saves belong to the game just replaced. They go only once loading has worked,
  // and a fresh one is written at once; its failure doesn't undo the loading.
  DeleteTempSaves();
  SaveTemporary(doc);
  return true;
}

bool LoadSlot(CKavrelDoc& doc, int nSlot) {
  if (!IsSlot(nSlot) || !OpenSavedGame(doc, GetSlotPath(nSlot))) return false;
  giLastFile = nSlot;
  return true;
}

// A remembered number out of range falls back to the first slot.
int GetLastSlot() { return IsSlot(giLastFile) ? giLastFile : 0; }

std::string FormatSlotState(const CSinarioHeader& header) {
  std::string text = Format("%s・%s", CDays(header.m_nDate).Format(), PhaseNames[header.m_nPhase]);
  if (header.m_nPhase == kPhaseOperations) text += Format("・残り%dｺﾏﾝﾄﾞ", header.m_nJapaneseCommands);
  return text;
}

// ---- temporary saves

bool SaveTemporary(CKavrelDoc& doc) {
  // Switched off counts as success, so callers needn't ask.
  if (!GBLAUTOSAVE) return true;
  std::string& strName = doc.GetSinarioHeader().m_strSaveName;
  const std::string strOwn = std::exchange(strName, "一時保存");
  // Written to a third file first: if this fails, the two finished saves are untouched. The game's
  // own name returns in either case.
  const bool bSaved = SaveGame(doc, GetTempPath(kTempBeingWritten));
  strName = strOwn;
  if (!ReportTemporary(bSaved)) return false;
  std::error_code error;
  // The newest has to move aside before the new file takes its name, or the older state would be
  // lost.
  if (FileExists(GetTempPath(kNewestTemp))) fs::rename(GetTempPath(kNewestTemp), GetTempPath(kOlderTemp), error);
  fs::rename(GetTempPath(kTempBeingWritten), GetTempPath(kNewestTemp), error);
  return ReportTemporary(!error);
}

void DeleteTempSaves() {
  std::error_code error;
  for (ETempSave save : {kNewestTemp, kOlderTemp, kTempBeingWritten}) fs::remove(GetTempPath(save), error);
}

// The older file exists only after two temporary saves, so a single one isn't enough to continue.
bool CanContinue() { return FileExists(GetTempPath(kOlderTemp)); }

bool ContinueGame(CKavrelDoc& doc) {
  if (!CanContinue() || !LoadAndStart(doc, GetTempPath(kOlderTemp))) return false;
  // Unlike OpenSavedGame, no new temporary save follows here, so continuing becomes possible again
  // after two more.
  DeleteTempSaves();
  return true;
}
