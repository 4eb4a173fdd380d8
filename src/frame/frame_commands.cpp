/*
 * Looks up a command by its number, tests whether it can be given now and carries it out. Each
 * entry of kCommands pairs an action with a condition, and numbers that aren't there are passed on
 * to the data commands. Running and updating test the same condition, so a command is refused just
 * when its menu item would be grey. The conditions read the phase and the work state of the active
 * document. Many actions close the command window before they open a dialog or change the screen.
 */
#include "frame/frame_commands.h"

#include <unordered_map>

#include "app/check_flag_view.h"
#include "app/documents.h"
#include "app/options_dialog.h"
#include "app/settings.h"
#include "data/world/history.h"
#include "data/world/sinario_header.h"
#include "doc/campaign_files.h"
#include "doc/kavrel_doc.h"
#include "doc/save_slot_dialogs.h"
#include "doc/save_slots.h"
#include "doc/stock_concentration.h"
#include "doc/totals.h"
#include "doc/work/scale_work.h"
#include "doc/work/turn_work.h"
#include "editor/sinario_settings_dialogs.h"
#include "frame/command_turns.h"
#include "frame/commands.h"
#include "frame/data_commands.h"
#include "frame/frame_services.h"
#include "frame/main_frame.h"
#include "frame/phase_driver.h"
#include "frame/steps.h"
#include "frame/turn_info.h"
#include "map/main_map_view.h"
#include "map/scale_tool.h"
#include "orders/logistics/stockpile_auto_move_dialogs.h"
#include "platform/trace.h"
#include "ui/file_dialog.h"
#include "ui/info_frame.h"
#include "ui/question.h"

namespace {

// ---- when a command can be given

int GetPhase() { return ActiveDoc().GetSinarioHeader().m_nPhase; }
// Stands in for a missing condition, so that the table can be read without a null test on pCanRun.
bool Always(CMainFrame&) { return true; }

// No order is under way, no dialog holds data, and no place is being picked on the map.
bool IsIdle(CMainFrame&) {
  const CWorkState& work = ActiveDoc().Work();
  return !work.m_pTurn->m_bCommandMode && !work.m_pTurn->m_nDataLock && !work.m_pScale->m_nScaleMode;
}
bool IsChoosingSinario() {
  return GetPhase() == kPhaseSinarioLoad || GetPhase() == kPhaseSinarioExplanation ||
         GetPhase() == kPhaseSinarioSettings;
}
// Loading or starting another game is refused while a scenario is still being chosen. Continuing
// isn't: CanContinueGame tests only IsIdle and CanContinue.
bool CanStartOther(CMainFrame& frame) { return IsIdle(frame) && !IsChoosingSinario(); }
bool CanChooseSinario(CMainFrame& frame) { return CanStartOther(frame) && HasScreen(kScreenSinarioSelection); }
bool CanSave(CMainFrame& frame) {
  return CanStartOther(frame) && ActiveDoc().Work().m_pTurn->m_bGameActive && GetPhase() != kPhaseEvent &&
         !frame.IsShowingInformation();
}
bool CanContinueGame(CMainFrame& frame) { return IsIdle(frame) && CanContinue(); }
bool CanEndThisPhase(CMainFrame& frame) {
  return IsIdle(frame) && !frame.IsShowingInformation() && CanEndPhase(ActiveDoc());
}
// The number of commands is a template argument because the table holds functions that take only
// the frame. CanSkip and Skip must be given the same number in a row, or the test would be for
// another length than the run.
template <int kCommands>
bool CanSkip(CMainFrame& frame) {
  return IsIdle(frame) && !frame.IsShowingInformation() && CanSkipCommands(ActiveDoc(), kCommands);
}
bool CanConcentrate(CMainFrame&) {
  // The range takes in both its ends and relies on the order of the phase numbers: a phase put
  // between transport and maintenance would allow concentration too.
  return GetPhase() == kPhasePatrol || (GetPhase() >= kPhaseTransport && GetPhase() <= kPhaseMaintenance);
}

// An information screen can be opened beside every phase but its own. Events run on their own and would not come back.
template <EScreen kScreen, int kOwnPhase>
bool CanInform(CMainFrame& frame) {
  // A screen that is up as information can't be opened again, but the same screen shown otherwise
  // doesn't block it by that last test. A screen without a phase of its own is given -1, as the US
  // map is.
  return HasScreen(kScreen) && IsIdle(frame) && GetPhase() != kOwnPhase && GetPhase() != kPhaseEvent &&
         ActiveDoc().Work().m_pTurn->m_bGameActive && !(frame.IsShowing(kScreen) && frame.IsShowingInformation());
}

// ---- games

void ChooseSinario(CMainFrame& frame) {
  CloseCommandWnd();
  // On the title screen there is no game to lose, so nothing is asked. Elsewhere an answer other
  // than 1 keeps the game, though the command window has been closed by then.
  if (!frame.IsShowing(kScreenTitle) && AskYesNo("現在プレイ中のシナリオを終了します。\nよろしいですか？", 2) != 1)
    return;
  CloseInfoWindows();
  frame.CloseLargeMap();
  // Cleared before the step is posted: from here on saving and the information screens are
  // refused, and switching on automatic saving writes nothing.
  ActiveDoc().Work().m_pTurn->m_bGameActive = false;
  frame.PostStep(kStepLoadSinario, -1);
}

template <bool kSave>
void OpenSlots(CMainFrame& frame) {
  CloseCommandWnd();
  // A modal dialog disables only its owner, here the main frame. The large map would still take
  // input while games are saved or loaded, so it is disabled by hand and enabled again afterwards.
  const CRef<CWnd> pMap = frame.m_pLargeMap;
  if (pMap) pMap->EnableWindow(false);
  CSaveSlotDlg(&frame, ActiveDoc(), kSave).DoModal();
  if (pMap) pMap->EnableWindow(true);
}

void Continue(CMainFrame& frame) {
  frame.Activate();
  ContinueGame(ActiveDoc());
}

// Pairs of a text and a pattern, parted by bars; the double bar ends the list.
constexpr const char* kSinarioFilter = "Marovia３シナリオデータ(*.SNR)|*.SNR|全てのﾌｧｲﾙ(*.*)|*.*||";

void WriteSinarioFile(CMainFrame& frame) {
  // A cancelled dialog gives an empty result and ends the command without a message. Only a path
  // that couldn't be written is reported.
  const auto strPath = AskForFile(&frame, {CFileRequest::kSave, "SNR", kSinarioFilter, {}, {}, true});
  if (strPath && !SaveSinario(ActiveDoc(), *strPath)) Tell("シナリオファイルを作成できませんでした。");
}

void ReadSinarioFile(CMainFrame& frame) {
  const auto strPath = AskForFile(&frame, {CFileRequest::kOpen, "SNR", kSinarioFilter});
  if (!strPath) return;
  // Kept from before the load, since the scenario file brings a header with a phase of its own.
  const int nPhase = GetPhase();
  if (!LoadSinario(ActiveDoc(), *strPath)) return Tell("シナリオファイルを読み込めませんでした。");
  ActiveDoc().GetSinarioHeader().m_nPhase = nPhase;  // it goes on with the other data
  ShowPhaseAgain(ActiveDoc());
}

// ---- the turn

void EndThisPhase(CMainFrame& frame) {
  CloseCommandWnd();
  // The large map closes only if the phase has really ended. When EndPhaseByPlayer returns false,
  // the player keeps it open.
  if (EndPhaseByPlayer(ActiveDoc())) frame.CloseLargeMap();
}

template <int kCommands>
void Skip(CMainFrame& frame) {
  CloseCommandWnd();
  frame.CloseLargeMap();
  SkipCommands(ActiveDoc(), kCommands);
}

// ---- information

template <EScreen kScreen>
void Inform(CMainFrame& frame) {
  CloseCommandWnd();
  // The mark bInformation is what IsShowingInformation reports later. While it is set, saving,
  // ending the phase and skipping are refused.
  frame.ShowScreen(kScreen, {.bInformation = true});
}

void ShowTurnInfo(CMainFrame& frame) { CTurnInfoDlg(&frame).DoModal(); }

// ---- measuring on the map

template <EScaleMode kMode>
void Measure(CMainFrame& frame) {
  // The mode is fixed by the template, so three rows of the table share this code and the single
  // condition CanMeasure.
  StartScale(ActiveDoc(), frame, frame.m_guides, kMode);
}
bool CanMeasure(CMainFrame&) { return CanStartScale(ActiveDoc()); }

// ---- the rest

template <bool kAsAtStart>
void ChangeSettings(CMainFrame& frame) {
  CSinarioSettingDlg(&frame, ActiveDoc(), kAsAtStart).DoModal();
}

void ClearNames(CMainFrame&) {
  // Empties each list but keeps the lists themselves, so whatever refers to one by its place still
  // finds it.
  for (CStringArrayPlus& names : ActiveDoc().m_NameInputs) names.clear();
  Tell("名称入力文字列初期化完了！");
}

// The way back is long: base by base.
constexpr const char* kBeforeConcentration =
    "東京と鉄道でつながる全ての根拠地から引き揚げ、国家備蓄に移します。\nよろしいですか？";

template <void (*pConcentrate)(CKavrelDoc&)>
void Concentrate(CMainFrame&) {
  // Materials are moved without a question; aircraft and land weapons need the answer 1 first. The
  // comparison works because the action is a template argument, so each row has its own instance.
  if (pConcentrate != ConcentrateMaterials && AskYesNo(kBeforeConcentration, 2) != 1) return;
  pConcentrate(ActiveDoc());
  RefreshLayers();
}

void ChangeOptions(CMainFrame& frame) {
  // Read before the dialog, which can change the setting. Only a change counts: from on to off
  // deletes the temporary saves, from off to on writes one at once if a game is active, and an
  // unchanged setting does neither.
  const int nSavedBefore = GBLAUTOSAVE;
  COptionsDlg(&frame).DoModal();
  if (nSavedBefore && !GBLAUTOSAVE) DeleteTempSaves();
  if (!nSavedBefore && GBLAUTOSAVE && ActiveDoc().Work().m_pTurn->m_bGameActive) SaveTemporary(ActiveDoc());
}

void ShowStockpileMoves(CMainFrame& frame) {
  // Holds the data lock until the function is left, by whatever way. Meanwhile IsIdle is false, so
  // the commands that depend on it are refused.
  const CModalDialogOpen open;
  CStockpileAutoMoveListDlg(&frame).DoModal();
}
bool CanShowStockpileMoves(CMainFrame& frame) { return IsIdle(frame) && GetPhase() != kPhaseSinarioEnd; }

// Some debug switches show something on the maps.
void ApplyCheckFlag(ECheckFlag flag) {
  auto* pMap = dynamic_cast<CMainMapView*>(GetMainFrame()->GetActiveView());
  // Nothing is created or destroyed unless the main map is the active view.
  if (flag == CF_WEATHER_EDIT && pMap)
    CheckFlags[flag] ? pMap->CreateWeatherControls() : pMap->DestroyWeatherControls();
  if (flag == CF_INTERSEPT_MAP || flag == CF_USA_RUTE_MAP) RefreshMainMap();
}

void ShowCheckFlags(CMainFrame& frame) {
  static CRect rcPlace;  // for this run only
  static CInfoWindow<CCheckFlagView> window("チェックフラッグ", rcPlace);
  // Set before the window opens, so that even the first switch the user changes is carried to the
  // maps.
  CCheckFlagView::onChanged = ApplyCheckFlag;
  window.Open(frame, &ActiveDoc());
}
bool IsDebugging(CMainFrame&) { return DebugMode; }

void ForgetPlaces(CMainFrame&) { ForgetWindowPlaces(); }
// Sets the count of open dialogs to zero, however many had raised it. This lets IsIdle pass again
// if no order is under way and no place is being picked.
void CancelDataLock(CMainFrame&) { ActiveDoc().Work().m_pTurn->m_nDataLock = 0; }
void ClearHistory(CMainFrame&) { ActiveDoc().GetHistoryArray().RemoveAll(); }
void ClearTotals(CMainFrame&) { RebuildTotals(ActiveDoc()); }
void ShowAbout(CMainFrame&) {
  Ask({.strText = "Marovia３ Version 1.45", .strTitle = "Marovia３のﾊﾞｰｼﾞｮﾝ情報", .strPicture = "icon128.bmp"});
}

template <EOutsideDocument kDocument>
void Read(CMainFrame&) {
  OpenOutsideDocument(kDocument);
}
bool HasHomePage(CMainFrame&) { return !HOMEPAGE.empty(); }

// The number isn't part of the entry here: it is the key of the map, so two rows can't share one.
struct CFrameCommand {
  void (*pRun)(CMainFrame& frame);
  bool (*pCanRun)(CMainFrame& frame) = Always;
};

// A command that isn't here, or does nothing yet, is grey.
const std::unordered_map<int, CFrameCommand> kCommands{
    {kCmdNewSinario, {ChooseSinario, CanChooseSinario}},
    {kCmdSaveGame, {OpenSlots<true>, CanSave}},
    {kCmdLoadGame, {OpenSlots<false>, CanStartOther}},
    {kCmdContinue, {Continue, CanContinueGame}},
    {kCmdWriteSinarioFile, {WriteSinarioFile}},
    {kCmdReadSinarioFile, {ReadSinarioFile}},

    {kCmdEndPhase, {EndThisPhase, CanEndThisPhase}},
    {kCmdSkip1, {Skip<1>, CanSkip<1>}},
    {kCmdSkip10, {Skip<10>, CanSkip<10>}},
    {kCmdSkip50, {Skip<50>, CanSkip<50>}},

    {kCmdLineScale, {Measure<kLineScale>, CanMeasure}},
    {kCmdFixedCircle, {Measure<kFixedCircle>, CanMeasure}},
    {kCmdVariableCircle, {Measure<kVariableCircle>, CanMeasure}},
    {kCmdDiplomacyMap, {Inform<kScreenDiplomacy>, CanInform<kScreenDiplomacy, kPhaseDiplomacy>}},
    {kCmdUsMap, {Inform<kScreenUsMap>, CanInform<kScreenUsMap, -1>}},
    {kCmdOffMapPatrolMap,
     {Inform<kScreenSubmarineMission1>, CanInform<kScreenSubmarineMission1, kPhaseSubmarineMission1>}},
    {kCmdSpecialMissionMap,
     {Inform<kScreenSubmarineMission2>, CanInform<kScreenSubmarineMission2, kPhaseSubmarineMission2>}},
    {kCmdTechnologyInfo,
     {Inform<kScreenTechnologyDevelopment>, CanInform<kScreenTechnologyDevelopment, kPhaseTechnologyDevelopment>}},
    {kCmdEngineInfo, {Inform<kScreenEngineDevelopment>, CanInform<kScreenEngineDevelopment, kPhaseEngineDevelopment>}},
    {kCmdAirInfo, {Inform<kScreenAirDevelopment>, CanInform<kScreenAirDevelopment, kPhaseAirDevelopment>}},
    {kCmdLandInfo, {Inform<kScreenLandDevelopment>, CanInform<kScreenLandDevelopment, kPhaseLandDevelopment>}},
    {kCmdClassInfo, {Inform<kScreenClassDevelopment>, CanInform<kScreenClassDevelopment, kPhaseShipDevelopment>}},
    {kCmdTurnInfo, {ShowTurnInfo}},
    {kCmdStockpileMoves, {ShowStockpileMoves, CanShowStockpileMoves}},

    {kCmdSinarioSettings, {ChangeSettings<false>}},
    {kCmdInitialSettings, {ChangeSettings<true>}},
    {kCmdClearNames, {ClearNames}},
    {kCmdConcentrateMaterials, {Concentrate<ConcentrateMaterials>, CanConcentrate}},
    {kCmdConcentrateAircraft, {Concentrate<ConcentrateAircraft>, CanConcentrate}},
    {kCmdConcentrateLandWeapons, {Concentrate<ConcentrateLandWeapons>, CanConcentrate}},

    {kCmdAbout, {ShowAbout, IsIdle}},
    {kCmdOptions, {ChangeOptions, IsIdle}},
    {kCmdForgetPlaces, {ForgetPlaces}},
    {kCmdHomePage, {Read<kHomePage>, HasHomePage}},
    {kCmdAdvice, {Read<kAdvice>}},
    {kCmdManual, {Read<kManual>}},
    {kCmdWeaponBook, {Read<kWeaponBook>}},
    {kCmdPrintedMap, {Read<kPrintedMap>}},

    {kCmdCancelDataLock, {CancelDataLock}},
    {kCmdCheckFlags, {ShowCheckFlags, IsDebugging}},
    {kCmdClearHistory, {ClearHistory}},
    {kCmdClearTotals, {ClearTotals}},
};

}  // namespace

// The result tells whether the number was known, not whether anything was done. A command that is
// refused here still returns true, so the caller doesn't offer it elsewhere.
bool RunFrameCommand(CMainFrame& frame, int nCommand) {
  const auto it = kCommands.find(nCommand);
  if (it == kCommands.end()) return RunDataCommand(frame, nCommand);
  // Tested again at the moment of running, because the state may have changed since the menu was
  // last updated.
  if (it->second.pRun && it->second.pCanRun(frame)) it->second.pRun(frame);
  return true;
}

bool UpdateFrameCommand(CMainFrame& frame, CCommandState& state) {
  const auto it = kCommands.find(state.nCommand);
  // For a data command bEnabled is left as the caller set it; only the commands of this table are
  // greyed here.
  if (it == kCommands.end()) return IsDataCommand(state.nCommand);
  state.bEnabled = it->second.pRun && it->second.pCanRun(frame);
  return true;
}
