/*
 * Builds the menu bar from small functions, one for each top menu, that add or leave out items by
 * menu number. MakeFrameMenu decides which top menus appear, using the menu number and DebugMode,
 * and the parts know nothing of each other. Items with a command of 0 are headings that carry a
 * submenu, and empty items divide groups. The whole bar is built anew on each call, so nothing is
 * shared between two frames that show it.
 */
#include "frame/menus.h"

#include "frame/commands.h"
#include "frame/data_commands.h"
#include "frame/editor_commands.h"
#include "platform/trace.h"

namespace {

using CItems = std::vector<CMenuItem>;

void Append(CItems& aItems, const CItems& aMore) { aItems.insert(aItems.end(), aMore.begin(), aMore.end()); }

CMenuItem MakeFileMenu(int nMenu) {
  CItems aItems{{kCmdNewSinario, "新規シナリオ"}, {kCmdLoadGame, "データロード"}, {kCmdSaveGame, "データセーブ"}};
  // Goes in before the divider and the exit item are appended, so that it stands with the other
  // file commands.
  if (nMenu == kTitleMenu) aItems.push_back({kCmdContinue, "コンティニュー"});
  Append(aItems, {{}, {kCommandExit, "ｱﾌﾟﾘｹｰｼｮﾝの終了(&X)"}});
  return {0, "ﾌｧｲﾙ(&F)", aItems};
}

CMenuItem MakeLists() {
  return {0,
          "総覧(&L)",
          {{kCmdBaseList, "根拠地"},
           {kCmdAirList, "航空機"},
           {kCmdEngineList, "発動機"},
           {kCmdLandList, "陸上兵力"},
           {kCmdChassisList, "シャーシ"},
           {kCmdClassList, "艦型"},
           {kCmdShipList, "個艦"},
           {kCmdFleetList, "艦隊"},
           {kCmdSquadronList, "潜水隊"}}};
}

CMenuItem MakeMaps() {
  return {0,
          "マップ情報",
          {{kCmdDiplomacyMap, "外交マップ"},
           {kCmdUsMap, "米本土マップ"},
           {kCmdOffMapPatrolMap, "潜水艦マップ外哨戒"},
           {kCmdSpecialMissionMap, "潜水艦特殊任務マップ"}}};
}

CItems MakeReports(int nMenu) {
  CItems aItems{{kCmdRegularTransports, "定期物動一覧(&T)"}, {kCmdStockpile, "国家備蓄一覧"}};
  // The list is built in two parts so that this item stands directly below the stockpile itself.
  // The same three menus get the order menu in MakeFrameMenu.
  if (nMenu == kOperationsMenu || nMenu == kMapsMenu || nMenu == kSubmarinesMenu)
    aItems.push_back({kCmdStockpileMoves, "国家備蓄自動移動一覧"});
  Append(aItems, {{kCmdRailways, "鉄道一覧(&R)"},
                  {kCmdRutes, "航路一覧"},
                  {kCmdRegularPatrols, "定期哨戒一覧"},
                  {kCmdAutoAirMoves, "航空機自動移動一覧"},
                  {kCmdRepairShips, "工作艦修理一覧"},
                  {kCmdMaterials, "物資一覧(&I)"},
                  {kCmdWeather, "天候情報(&W)"},
                  {kCmdShipTotals, "艦船累計"},
                  {kCmdAirLandTotals, "航空機／陸上兵力累計"},
                  {kCmdTurnInfo, "ターン情報"},
                  {kCmdHistory, "戦闘履歴(&H)"}});
  return aItems;
}

CMenuItem MakeInfoMenu(int nMenu) {
  CItems aItems;
  // The title has no map to measure on, so the scales are left out there, as is the development
  // submenu further down.
  if (nMenu != kTitleMenu)
    aItems.push_back({0,
                      "スケール(&S)",
                      {{kCmdLineScale, "線スケール(&L)"},
                       {kCmdFixedCircle, "固定円スケール(&C)"},
                       {kCmdVariableCircle, "可変円スケール(&V)"}}});
  Append(aItems, {MakeLists(), MakeMaps()});
  if (nMenu != kTitleMenu)
    aItems.push_back({0,
                      "開発情報",
                      {{kCmdTechnologyInfo, "科学技術"},
                       {kCmdEngineInfo, "発動機"},
                       {kCmdAirInfo, "航空機"},
                       {kCmdLandInfo, "陸戦兵器"},
                       {kCmdClassInfo, "艦型"}}});
  // Divides the submenus above from the reports, which are plain commands.
  aItems.emplace_back();
  Append(aItems, MakeReports(nMenu));
  return {0, "情報(&I)", aItems};
}

CMenuItem MakeOrderMenu(int nMenu) {
  CItems aItems{{kCmdEndPhase, "フェイズ終了"}};
  // Ending the phase is offered wherever this menu appears; skipping commands belongs to
  // operations alone.
  if (nMenu == kOperationsMenu)
    Append(aItems, {{kCmdSkip1, "コマンドスキップ１"},
                    {kCmdSkip10, "コマンドスキップ１０"},
                    {kCmdSkip50, "コマンドスキップ５０"}});
  return {0, "操作", aItems};
}

CMenuItem MakeCommandMenu() {
  return {0,
          "コマンド(&C)",
          {{kCmdAllBases, "全根拠地コマンド(&A)"},
           {kCmdJapaneseBases, "全日本軍根拠地コマンド(&B)"},
           {kCmdJapaneseForces, "全日本軍部隊コマンド(&F)"},
           {},
           {kCmdEngineerMissions, "工兵任務一括変更"},
           {kCmdClearNames, "入力名称文字列の初期化"},
           {kCmdConcentrateMaterials, "物資集中コマンド"},
           {kCmdConcentrateAircraft, "航空機集中コマンド"},
           {kCmdConcentrateLandWeapons, "陸戦兵器集中コマンド"}}};
}

CMenuItem MakeHelpMenu(int nMenu) {
  // Settings and memo belong to a running game, so neither the title nor the editing menu offers
  // them.
  const bool bGame = nMenu != kTitleMenu && nMenu != kEditingMenu;
  CItems aItems{{kCmdAbout, "Marovia３のﾊﾞｰｼﾞｮﾝ情報(&A)..."},
                {},
                {kCmdOptions, "環境設定"},
                {kCmdForgetPlaces, "ウィンドウ位置の保持解除"}};
  if (bGame) Append(aItems, {{kCmdSinarioSettings, "シナリオ設定"}, {kCmdMemo, "メモ帳(&M)"}});
  // The title has no command menu, which otherwise holds this item, so it is offered here instead.
  if (nMenu == kTitleMenu) aItems.push_back({kCmdClearNames, "入力名称文字列の初期化"});
  Append(aItems, {{},
                  {kCmdHomePage, "ZQﾎｰﾑﾍﾟｰｼﾞへ"},
                  {kCmdAdvice, "アドバイス"},
                  {kCmdManual, "解説書"},
                  {kCmdWeaponBook, "兵器図鑑"},
                  {kCmdPrintedMap, "付属マップ"}});
  return {0, "ﾍﾙﾌﾟ(&H)", aItems};
}

CMenuItem MakeDebugMenu(int nMenu) {
  CItems aItems{{kCmdCancelDataLock, "データロックキャンセル"}, MakeEditorMenu()};
  // back() is the editor submenu only as long as nothing has been added after it, so this line
  // must stay ahead of the other additions.
  if (nMenu == kTitleMenu) aItems.back().aItems.push_back({kCmdInitialSettings, "シナリオ設定(初期化用)"});
  if (nMenu != kTitleMenu) aItems.push_back({kCmdLargeMapOverMainMap, "拡大マップをメインマップに重ねる"});
  Append(aItems, MakeDataMenus(nMenu));
  aItems.push_back({kCmdCheckFlags, "チェックフラッグ"});
  // History is cleared only from the menus of a running phase, and the totals below only from
  // operations.
  if (nMenu == kOperationsMenu || nMenu == kMapsMenu || nMenu == kSubmarinesMenu)
    aItems.push_back({kCmdClearHistory, "戦闘履歴データクリア"});
  if (nMenu == kOperationsMenu)
    Append(aItems, {{kCmdClearTotals, "陸海空/集計データクリア"}, {kCmdCheckAlliedRutes, "連合航路チェック"}});
  return {0, "デバッグ", aItems};
}

}  // namespace

CMenu MakeFrameMenu(int nMenu) {
  CMenu menu;
  CItems& aItems = menu.aItems;
  aItems.push_back(MakeFileMenu(nMenu));
  // Without DebugMode the title gets just file and help, and so does editing. Operations and maps
  // get file, information, orders, commands and help; submarines get the same without commands. In
  // DebugMode the title gains information, view and debug, and the others gain debug at the end.
  if ((nMenu != kTitleMenu || DebugMode) && nMenu != kEditingMenu) aItems.push_back(MakeInfoMenu(nMenu));
  if (nMenu == kOperationsMenu || nMenu == kMapsMenu || nMenu == kSubmarinesMenu)
    aItems.push_back(MakeOrderMenu(nMenu));
  if (nMenu == kOperationsMenu || nMenu == kMapsMenu) aItems.push_back(MakeCommandMenu());
  // Only the title in DebugMode can switch the toolbar from a menu.
  if (nMenu == kTitleMenu && DebugMode) aItems.push_back({0, "表示(&V)", {{kCommandToolBar, "ﾂｰﾙ ﾊﾞｰ(&T)"}}});
  aItems.push_back(MakeHelpMenu(nMenu));
  if (DebugMode) aItems.push_back(MakeDebugMenu(nMenu));
  return menu;
}
