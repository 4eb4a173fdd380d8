/*
 * Runs the menu commands that load, save and merge data files, and those that change or check many
 * records in one go. Two tables, kFiles and kRepairs, describe them. Templates over the row index
 * turn each row into plain functions, which ListCommands joins at compile time with command
 * numbers and conditions, while MakeDataMenus builds the menus from the same rows. A load asks for
 * a path, reads the file into the active document, restores the phase and refreshes the main map;
 * a merge takes the same way.
 */
#include "frame/data_commands.h"

#include <algorithm>
#include <array>
#include <optional>
#include <utility>

#include "data/forces/air.h"
#include "data/forces/air_array.h"
#include "data/forces/engine.h"
#include "data/forces/ship.h"
#include "data/forces/ship_array.h"
#include "data/forces/ship_class.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/off_map_places.h"
#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "doc/data_files.h"
#include "doc/kavrel_doc.h"
#include "editor/record_editor.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "platform/text.h"
#include "ui/file_dialog.h"
#include "ui/question.h"
#include "ui/steps.h"

namespace {

// ---- data files

struct CDataFileRow {
  EDataFile kind;
  // Serves both as the pattern in the file dialog and as the extension handed over with the
  // request.
  const char* pszExtension;
  const char* pszInDialog;  // "Marovia３" stands before it
  // Null keeps the kind out of the load, save and merge menus, though its commands still exist.
  const char* pszInMenu;
  const char* pszInMerge = nullptr;  // loads the same way: references always follow the numbers

  // The number follows the value of the kind, not the place of the row, so rows may be moved to
  // change the menus. Each block of commands has kDataFileCount numbers, one for each kind.
  constexpr int GetLoad() const { return kCmdLoadFile + static_cast<int>(kind); }
  constexpr int GetSave() const { return kCmdSaveFile + static_cast<int>(kind); }
  // Gives 0 for a kind without a merge text. ListCommands makes an entry for it all the same, so
  // no real command may have the number 0.
  constexpr int GetMerge() const { return pszInMerge ? kCmdMergeFile + static_cast<int>(kind) : 0; }
};

// In the order of the menus.
constexpr CDataFileRow kFiles[] = {
    {kHeaderFile, "HEADER", "シナリオヘッダー", "シナリオヘッダー"},
    {kBaseFile, "BASE", "根拠地データ", "根拠地", "根拠地データ"},
    {kEngineFile, "ENGINE", "発動機データ", "発動機", "発動機データ"},
    {kAirFile, "AIR", "航空機データ", "航空機", "航空機データ"},
    {kLandFile, "LAND", "陸上兵力データ", "陸上兵力", "陸戦兵器データ"},
    {kChassisFile, "CHASSIS", "シャーシデータ", "シャーシ", "シャーシデータ"},
    {kBodyFile, "BODY", "船体データ", "船体", "船体データ"},
    {kClassFile, "CLASS", "艦型データ", "艦型", "艦型データ"},
    {kShipFile, "SHIP", "個艦データ", "個艦"},
    {kTrainFile, "TRAIN", "鉄道データ", "鉄道データ"},
    {kForceFile, "Force", "部隊データ", "艦隊・潜水隊"},
    {kShipNameFile, "SHIPNAME", "個艦データ", "個艦名"},
    {kTechnologyFile, "Tech", "科学技術データ", "科学技術"},
    {kNationalFile, "NATIONAL", "国家データ", "国家データ", "国家データ"},
    {kArmyRuteFile, "ARMYRUTE", "連合軍進撃ルートデータ", "連合陸軍進撃ルート", "連合軍進撃ルート"},
    {kLandBlockFile, "LANDBLOCK", "軍定数用陸戦兵器進化データ", "軍定数用陸戦兵器進化テーブル", "陸戦兵器系列データ"},
    {kFixLandFile, "FixLand", "陸軍定数表データ", "陸軍定数表"},
    {kArmyFile, "Army", "陸軍データ", "軍データ"},
    {kAirRuteFile, "AIRRUTE", "航空機進出ルートデータ", "航空機進出ルート"},
    {kAirCategoryFile, "AIRCATEGORY", "連合軍航空機カテゴリデータ", "連合軍航空機カテゴリ"},
    {kProductFile, "PRODUCT", "連合艦船建造データ", "連合艦船建造"},
    {kUsaRuteFile, "USARUTE", "連合航路データ", "連合軍航路"},
    // Stands outside the two menus, and is written from the schedules in memory.
    {kConvFile, "CONV", "艦船建造中間データ", nullptr},
};
constexpr size_t kFileCount = std::size(kFiles);

std::optional<std::string> AskForDataFile(CMainFrame& frame, const CDataFileRow& row, CFileRequest::EUse use) {
  const std::string strPattern = std::string("*.") + row.pszExtension;
  // Pairs of label and pattern, parted by bars and closed by two. For the bases the first pair
  // ends in 根拠地データ(*.BASE)|*.BASE. The inner brackets matter: they keep a std::string on one side
  // of each plus, as two plain literals can't be added.
  const std::string strFilter =
      "Marovia３" + (row.pszInDialog + ("(" + strPattern + ")|" + strPattern)) + "|全てのﾌｧｲﾙ(*.*)|*.*||";
  return AskForFile(&frame, {use, row.pszExtension, strFilter});
}

void LoadFile(CMainFrame& frame, const CDataFileRow& row) {
  const auto strPath = AskForDataFile(frame, row, CFileRequest::kOpen);
  // No path means that nothing was chosen: the document stays as it is and no message appears.
  if (!strPath) return;
  CKavrelDoc& doc = ActiveDoc();
  // Read before the load, because a header file brings a phase of its own.
  const int nPhase = doc.GetSinarioHeader().m_nPhase;
  if (!LoadDataFile(doc, row.kind, *strPath)) return Tell(std::string(row.pszInDialog) + "を読み込めませんでした。");
  doc.GetSinarioHeader().m_nPhase = nPhase;  // the game goes on where it was, also with another header
  RefreshMainMap();
}

void SaveFile(CMainFrame& frame, const CDataFileRow& row) {
  const auto strPath = AskForDataFile(frame, row, CFileRequest::kSave);
  // A cancelled dialog passes in silence; a failed save is told.
  if (strPath && !SaveDataFile(ActiveDoc(), row.kind, *strPath))
    Tell(std::string(row.pszInDialog) + "を保存できませんでした。");
}

// The row index is a template argument, so each row gets a function of its own that fits into the
// command table without carrying data.
template <size_t i>
void Load(CMainFrame& frame) {
  LoadFile(frame, kFiles[i]);
}
template <size_t i>
void Merge(CMainFrame& frame) {
  // A copy, since kFiles is constant. For land weapons the changed name then shows in the dialog's
  // filter and in the message about a failed load.
  CDataFileRow row = kFiles[i];
  if (row.kind == kLandFile) row.pszInDialog = row.pszInMerge;  // the only kind that goes by two names
  LoadFile(frame, row);
}
template <size_t i>
void Save(CMainFrame& frame) {
  SaveFile(frame, kFiles[i]);
}

// Each kind after those that it refers to.
void LoadInOrder(CMainFrame& frame) {
  // Opens eleven dialogs one after the other. Cancelling one skips that kind and goes on with the
  // next. The search result is used unchecked, so each kind named here needs a row in kFiles.
  for (const EDataFile kind : {kEngineFile, kChassisFile, kAirFile, kLandFile, kBaseFile, kClassFile, kForceFile,
                               kShipNameFile, kShipFile, kTrainFile, kHeaderFile})
    LoadFile(frame, *std::ranges::find(kFiles, kind, &CDataFileRow::kind));
  // Posted once, after the last dialog. LoadFile puts the old phase back even after the header, so
  // the restart finds the phase from before the loads.
  frame.PostStep(kStepRestartPhase);
}

// ---- all records at once

void SettleBases(CMainFrame&) {
  for (CBase* p : ActiveDoc().GetBaseArray()) p->m_nCivilLevel = p->m_nPublicOrder = 90;
}

void SwapEnginePoints(CMainFrame&) {
  // Running it a second time restores the old values.
  for (CEngine* p : ActiveDoc().GetEngineArray()) std::swap(p->m_nPeriod, p->m_nPoints);
}

void ForgetClassPoints(CMainFrame&) {
  for (CClass* p : ActiveDoc().GetClassArray())
    if (p->m_nState <= kClassInDevelopment) p->m_nPoints = 0;
}

void EmptyAirfields(CMainFrame&) {
  for (CBase* p : ActiveDoc().GetBaseArray()) {
    p->m_AirList.RemoveAll();
    p->m_LandList.ClearMaintenanceTroops();
    // After the troops are cleared, so that entries left empty by that go, too.
    p->m_LandList.RemoveEmptyEntries();
    // A base keeps its stock in two parts; emptying just one would leave light oil behind.
    for (CMaterial* pStock : {&p->m_StockNotMoved, &p->m_StockMoved}) pStock->SetAmount(kLightOil, 0);
  }
}

void FillYokosukaWithAircraft(CMainFrame&) {
  CBase* pYokosuka = ActiveDoc().GetBaseArray().FindByName("横須賀");
  // The base is found by its name. In data without it the command ends here and changes nothing.
  if (!pYokosuka) return;
  pYokosuka->m_AirList.RemoveAll();
  // The list was emptied first, so the base ends up with 100 ready aircraft of each type and
  // nothing from before.
  for (CAir* p : ActiveDoc().GetAirArray()) pYokosuka->m_AirList.Of(p).m_nReady = 100;
}

void GatherShipsInYokosuka(CMainFrame&) {
  CBase* pYokosuka = ActiveDoc().GetBaseArray().FindByName("横須賀");
  if (!pYokosuka) return;
  for (CShip* p : ActiveDoc().GetShipArray()) p->m_pLocation = pYokosuka;
}

// ---- the sea routes of the Allies: whoever sails out has to find back

void CheckWaysBack(const CBase& from, const CBase* pTo, const char* pszFormat) {
  // Looks at the routes that start at the given base, and tells of each whose exact reverse isn't
  // in the array.
  const CRuteArray& rutes = ActiveDoc().GetUsaRuteArray();
  for (const CRute* p : rutes) {
    // Routes without an end have no way back to look for. A null pTo accepts each end, otherwise
    // just the routes to that base count.
    if (p->m_pStart != &from || !p->m_pEnd || (pTo && p->m_pEnd != pTo)) continue;
    // Reversed as a copy, because the array's own route must keep its direction.
    CRute back = *p;
    back.Reverse();
    if (!rutes.FindSame(back))
      Tell(Format(pszFormat, from.m_strName.c_str(), p->m_pEnd->m_strName.c_str(), p->m_strName.c_str()));
  }
}

void CheckAlliedRutes(CMainFrame&) {
  constexpr const char *kTo = "%s⇒%sへの航路:%s の逆転航路が見つかりません",
                       *kFrom = "%s⇒%sの航路:%s の逆転航路が見つかりません";
  CKavrelDoc& doc = ActiveDoc();
  // Each base is checked in three ways: routes to it from the western port of the USA, routes from
  // it to anywhere, and routes to it from Madagascar. A home port that the document doesn't have
  // is skipped.
  for (const CBase* p : doc.GetBaseArray()) {
    if (const CBase* pUsa = doc.GetOffMapBase(kUsWestPort)) CheckWaysBack(*pUsa, p, kTo);
    CheckWaysBack(*p, nullptr, kFrom);
    if (const CBase* pBritain = doc.GetOffMapBase(kMadagascar)) CheckWaysBack(*pBritain, p, kTo);
  }
  // Told in each case, so that a run without findings also shows that it has ended.
  Tell("チェック終了");
}

// ---- the tables

constexpr struct CRepair {
  int nCommand;
  const char* pszText;
  void (*pRun)(CMainFrame& frame);
  bool bTitle;  // in the title's menu, and in those of the game
  bool bGame;
} kRepairs[] = {{kCmdFillYokosuka, "横須賀航空機配置", FillYokosukaWithAircraft, false, true},
                {kCmdGatherShips, "横須賀個艦集中", GatherShipsInYokosuka, false, true},
                {kCmdSettleBases, "根拠地民度・治安度初期化", SettleBases, true, true},
                {kCmdSwapEnginePoints, "発動機開発入れ替え", SwapEnginePoints, true, false},
                {kCmdForgetClassPoints, "艦型開発ポイントクリア", ForgetClassPoints, true, false},
                {kCmdClearBaseAircraft, "根拠地在地機・整備部隊・軽油のクリア", EmptyAirfields, true, false}};

template <size_t i>
void Repair(CMainFrame& frame) {
  // The changes all pass through ChangeOrTell here, so a new row in kRepairs gets the same
  // handling without code of its own.
  ChangeOrTell([&] { kRepairs[i].pRun(frame); });
}

template <size_t... i, size_t... j>
constexpr auto ListCommands(std::index_sequence<i...>, std::index_sequence<j...>) {
  // Each pack makes one entry for each row. With 23 files and 6 repairs that is 3 × 23 + 6 + 2 =
  // 77 commands. Loads and merges depend on CanReplaceRecords, repairs on IsIdle; saving and the
  // route check name no condition.
  return std::array{CFrameCommand{kFiles[i].GetLoad(), Load<i>, CanReplaceRecords}...,
                    CFrameCommand{kFiles[i].GetSave(), Save<i>}...,
                    CFrameCommand{kFiles[i].GetMerge(), Merge<i>, CanReplaceRecords}...,
                    CFrameCommand{kRepairs[j].nCommand, Repair<j>, IsIdle}...,
                    CFrameCommand{kCmdLoadInOrder, LoadInOrder, CanReplaceRecords},
                    CFrameCommand{kCmdCheckAlliedRutes, CheckAlliedRutes}};
}
constexpr auto kCommands =
    ListCommands(std::make_index_sequence<kFileCount>(), std::make_index_sequence<std::size(kRepairs)>());

}  // namespace

// Points into kCommands, which therefore has to be a lasting constant. As constinit it is set
// before dynamic initialisers run, so these may already use it.
constinit const std::span<const CFrameCommand> DataCommands = kCommands;

// The title gets the most entries. The editing menu gets neither files nor repairs, so a single
// item remains there.
std::vector<CMenuItem> MakeDataMenus(int nMenu) {
  const bool bTitle = nMenu == kTitleMenu;
  const bool bFiles = bTitle || nMenu == kOperationsMenu || nMenu == kMapsMenu || nMenu == kSubmarinesMenu;
  CMenuItem load{0, "ロード"}, save{0, "セーブ"}, merge{0, "データマージ"}, repairs{0, "SP"};
  if (bTitle) load.aItems.push_back({0, "特殊", {{kCmdLoadInOrder, "規定順ロード"}}});
  for (const CDataFileRow& row : kFiles) {
    if (!row.pszInMenu) continue;
    load.aItems.push_back({row.GetLoad(), row.pszInMenu});
    save.aItems.push_back({row.GetSave(), row.pszInMenu});
    // Nations and land weapon series can be merged from the title, but not from the menus of a
    // running game.
    if (row.pszInMerge && (bTitle || (row.kind != kNationalFile && row.kind != kLandBlockFile)))
      merge.aItems.push_back({row.GetMerge(), row.pszInMerge});
  }
  // Added after the loop, so that the scenario files stand below the single kinds.
  load.aItems.push_back({kCmdReadSinarioFile, "シナリオファイルロード"});
  save.aItems.push_back({kCmdWriteSinarioFile, "シナリオファイル作成"});
  // The title goes by one flag and the other menus by the second: settling the bases has both set
  // and appears in either, swapping the engine points just in the title.
  for (const CRepair& repair : kRepairs)
    if (bTitle ? repair.bTitle : repair.bGame) repairs.aItems.push_back({repair.nCommand, repair.pszText});

  std::vector<CMenuItem> aItems;
  // Copies the submenus, so they must be complete by now; an item added to them later wouldn't
  // show.
  if (bFiles) aItems = {load, save};
  aItems.push_back({kCmdSaveFile + int{kConvFile}, "旧Maroviaデータロード"});
  if (bTitle) aItems.push_back({kCmdLoadFile + int{kConvFile}, "艦船建造KV2⇒KV3変換データロード"});
  if (nMenu != kEditingMenu) aItems.push_back(repairs);
  if (bFiles) aItems.push_back(merge);
  return aItems;
}
