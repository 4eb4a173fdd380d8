/*
 * Runs the main window: it swaps screens, keeps caption, menu and toolbars in step with the phase,
 * and hands steps and commands to the subjects that own them. OnStep runs a step from the frame's
 * table if it finds one and passes anything else to RunTurnStep. When that answers that the player
 * is to move, DeferPlayerTurn only sets a flag, and OnIdleUpdate later opens the turn through
 * BeginPlayerTurn. m_screen and m_entry describe what is shown, m_covered what an information
 * screen hides. The constructor registers the frame for the rest of the program, so it must exist
 * before Open shows the title.
 */
#include "frame/main_frame.h"

#include <cstdlib>
#include <tuple>
#include <utility>

#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/save_slots.h"
#include "doc/typed_names.h"
#include "doc/work/map_window_work.h"
#include "doc/work/turn_work.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "frame/menus.h"
#include "frame/player_order.h"
#include "map/large_map_frame.h"
#include "map/map_guide_window.h"
#include "phases/command_turns.h"
#include "platform/check_flags.h"
#include "platform/desktop.h"
#include "platform/trace.h"
#include "ui/info_frame.h"
#include "ui/question.h"
#include "ui/settings.h"
#include "ui/sheet_view.h"
#include "ui/steps.h"

namespace {
constexpr CSize kScreenSize{1024, 660};
CMainFrame* g_pFrame = nullptr;

bool IsInTheMiddle(const CRect& area, const CRect& rect) {
  // Halving an odd difference can miss by a pixel, so an offset of (1, -1) still counts as the
  // middle, while (2, 0) does not.
  const CPoint by = RectCenter(rect) - RectCenter(area);
  return std::abs(by.x) <= 1 && std::abs(by.y) <= 1;
}
}  // namespace

CMainFrame* GetMainFrame() { return g_pFrame; }

CMainFrame::CMainFrame(std::unique_ptr<CSoundOutput> pSound) : m_sound(std::move(pSound)) {
  // A screen starts its music before it is shown: the player is told when he sees it.
  m_sound.onError = [](const std::string& strText) { Desktop().Post([strText] { Tell(strText, "ｻｳﾝﾄﾞｴﾗｰ"); }); };
  g_pFrame = this;
  SetFrameLink(this);
  SetSound(&m_sound);
  CHeldSheet::onDialog = SetModalDialogOpen;
}

CMainFrame::~CMainFrame() {
  // Taken back in reverse order of the constructor, and before m_sound is destroyed as a member,
  // so that no pointer to it outlives it.
  CHeldSheet::onDialog = {};
  SetSound(nullptr);
  SetFrameLink(nullptr);
  g_pFrame = nullptr;
}

void CMainFrame::Open() {
  CWndStyle style;
  style.frame = CWndStyle::kDialog;
  style.bMinimiseBox = true;
  style.bVisible = false;
  // A provisional size: the window stays hidden until Place has given it the real one.
  CreateTop(nullptr, {0, 0, 100, 100}, style);
  Desktop().SetMainWindow(*this);  // from now on questions may come up
  ShowScreen(kScreenTitle);
  Place();
  ShowWindow(true);
  UpdateWindow();  // what takes time comes after the first look at it
  m_sound.LoadWaves();
}

void CMainFrame::Place() {
  SetViewSize(kScreenSize);
  const CRect area = Desktop().GetWorkArea(), own = GetWindowRect();
  if (!MAINFRAME.IsEmpty()) {
    // Only the position is taken from MAINFRAME; the size is the one just set. With own.left 10
    // and a remembered left of 200 the window moves by 190.
    CRect rect = own.Moved(MAINFRAME.left - own.left, MAINFRAME.top - own.top);
    KeepRectInside(area, rect);  // the screen may have been larger
    MoveWindow(rect);
  } else if (own.Width() < area.Width() && own.Height() < area.Height()) {
    CenterWindow();
  } else {  // the client area begins in the corner
    // The left border is pushed out of the work area: with area.left and own.left at 0 and the
    // client area starting at x 8, the window goes to -8. The top edge stays inside, so the
    // caption can still be reached.
    const CPoint inner = ClientToScreen(CPoint{0, 0});
    SetPosition({area.left + own.left - inner.x, area.top});
  }
  // Set only now, so that moves made while placing don't overwrite MAINFRAME; the OnMove below
  // then records the final position once.
  m_bPlaced = true;
  OnMove();
}

void CMainFrame::OnMove() {
  if (IsMinimised()) return;
  if (m_bPlaced) {  // the middle is no place to remember: that is another one on each screen
    const CRect rect = GetWindowRect();
    // An empty rectangle stands for the middle: Place finds nothing to restore and centres the
    // window again if it fits.
    MAINFRAME = IsInTheMiddle(Desktop().GetWorkArea(), rect) ? CRect() : rect;
  }
  m_guides.Follow();
}

// ---- what stands beside it

std::vector<CRef<CFrameWnd>> CMainFrame::GetOtherFrames() {
  std::vector<CRef<CFrameWnd>> aFrames;
  for (CWnd* p : Desktop().GetTopWindows())
    if (auto* pFrame = dynamic_cast<CFrameWnd*>(p); pFrame && pFrame != this && m_pLargeMap != p)
      aFrames.push_back(pFrame);
  return aFrames;
}

void CMainFrame::CloseOtherFrames() {
  // The loop runs over a list of references made beforehand, so closing a window can't disturb it;
  // a reference whose window went along with an earlier one is empty and is skipped.
  for (const CRef<CFrameWnd>& pFrame : GetOtherFrames())
    if (pFrame) pFrame->DestroyWindow();
}

void CMainFrame::CloseLargeMap() {
  if (m_pLargeMap) m_pLargeMap->DestroyWindow();
}

void CMainFrame::PutLargeMapAside() {
  if (!ActiveDoc().GetSinarioHeader().IsOn(kSetLargeMapRedisplay)) return CloseLargeMap();
  if (CLargeMapFrame* pLargeMap = GetLargeMap()) pLargeMap->StepAside();
}

// ---- screens

void CMainFrame::ShowScreen(EScreen screen, const CScreenEntry& entry) {
  // Must be worked out before m_entry is overwritten. Going from the main map to one information
  // screen and on to a second, only the first step covers, so m_covered still names the main map.
  const bool bCovers = entry.bInformation && !m_entry.bInformation;
  if (bCovers) m_covered = {m_screen, m_entry};
  m_entry = entry;
  m_screen = screen;
  LetLargeMapRest(entry.bInformation || screen == kScreenUsMap);
  if (screen == kScreenTitle) {
    CloseOtherFrames();
    ForgetAllRecords();
    CloseLargeMap();
  }
  ShowPhase();
  CView& view = CreateScreen(screen, *this, entry);
  // A phase screen stays alive under information. A second information screen takes the place of
  // the first, and a phase screen replaces the view outright.
  if (bCovers)
    CoverView(view);
  else if (entry.bInformation)
    UncoverView(), CoverView(view);
  else
    ReplaceView(view);
  view.OnInitialUpdate();
}

void CMainFrame::CloseInformation() {
  if (!IsShowingInformation()) return;
  // Restoring m_entry also ends IsShowingInformation, so a second call returns at once.
  std::tie(m_screen, m_entry) = m_covered;
  UncoverView();
  LetLargeMapRest(false);
  if (m_screen == kScreenMainMap) RefreshMainMap();
  GetActiveView()->PostStep(kStepDataChanged);
  GetToolBar().UpdateStates();
}

void CMainFrame::LetLargeMapRest(bool bRests) {
  CLargeMapFrame* const pLargeMap = GetLargeMap();
  if (!pLargeMap) return;
  // The main frame becomes active first, so that the window about to be disabled is not the active
  // one.
  if (bRests) Activate();
  pLargeMap->EnableWindow(!bRests);
}

void CMainFrame::EnterPhase() {
  const int nPhase = ActiveDoc().GetSinarioHeader().m_nPhase;
  if (nPhase == kPhaseAirMovement) CloseInfoWindows();
  const CLargeMapFrame* pLargeMap = GetLargeMap();
  const bool bAside = pLargeMap && pLargeMap->IsAside();  // until a command that no longer comes
  if (bAside || nPhase == kPhaseSubmarineMission1 || nPhase == kPhaseTurnEnd) CloseLargeMap();
  ShowPhase();
}

void CMainFrame::ShowPhase() {
  CKavrelDoc& doc = ActiveDoc();
  const CSinarioHeader& header = doc.GetSinarioHeader();
  const std::pair<int, int> phase{header.m_nPhase, header.m_nDate};
  // Stores and compares in one go, which keeps the call after each step cheap. The date is part of
  // the pair because the same phase on another day needs a new caption.
  if (std::exchange(m_shownPhase, phase) == phase) return;
  SetCaption(GetFrameTitle(doc));
  const int nMenu = GetPhaseScreen(header.m_nPhase).nMenu;
  if (std::exchange(m_nMenu, nMenu) != nMenu) SetMenu(MakeFrameMenu(nMenu));
  m_phaseToolBar.Show(*this, GetPhaseToolBar(header.m_nPhase));
  if (CLargeMapFrame* pLargeMap = GetLargeMap()) pLargeMap->ShowPhase(nMenu);
  GetToolBar().UpdateStates();
}

// ---- the player's turn

void CMainFrame::DeferPlayerTurn() {
  CKavrelDoc& doc = ActiveDoc();
  SaveTemporary(doc);
  doc.Work().m_pTurn->m_bTurnDeferred = true;
  RefreshMainMap();
}

void CMainFrame::BeginPlayerTurn() {
  // Cleared first, or each idle round would begin the same turn again. A large map that was put
  // aside returns here.
  ActiveDoc().Work().m_pTurn->m_bTurnDeferred = false;
  GetToolBar().UpdateStates();
  if (CLargeMapFrame* pLargeMap = GetLargeMap()) pLargeMap->ComeBack();
}

void CMainFrame::SetBlinking(bool bOn) {
  constexpr int kBlinkTimer = 1, kBlinkMs = 400;
  CMapWindowWork& work = *ActiveDoc().Work().m_pMapWindows;
  // m_bBlinking is the mode, m_bBlink the present state. Marks start lit and OnTimer flips them
  // every 400 ms, so a full cycle takes 800 ms.
  work.m_bBlinking = work.m_bBlink = bOn;
  bOn ? SetTimer(kBlinkTimer, kBlinkMs) : KillTimer(kBlinkTimer);
  RedrawMaps();  // a mark that was dark comes back
}

void CMainFrame::OnTimer(int) {
  bool& bLit = ActiveDoc().Work().m_pMapWindows->m_bBlink;
  bLit = !bLit;
  RedrawMaps();
}

void CMainFrame::ShowThinking(bool bOn) {
  if (!bOn)
    m_guides.Close(kThinkingGuide);
  else if (!m_guides.Get(kThinkingGuide))
    m_guides.Show(*this, kThinkingGuide, kGuideThinking);
}

// ---- leaving

// Who only reads a notice may go.
bool CMainFrame::CheckBusy() {
  const CWorkState& work = ActiveDoc().Work();
  // The comma tells the reason and then yields false. If both conditions hold, only this first one
  // is told.
  if (work.m_pTurn->m_bCommandMode || work.m_pMapWindows->m_bMapLocked) return Tell("コマンド実行中です"), false;
  if (work.m_pTurn->m_nDataLock > 0) return Tell("データホールド実行中です"), false;
  return true;
}

void CMainFrame::OnActivate(bool bActive) {
  if (bActive) WorkOnMap(kMainMap);
}

void CMainFrame::OnClose() {
  // Comes before the checks, so the names are saved even if the player then stays in the game.
  SaveNameList(ActiveDoc());
  if (!CheckBusy()) return;
  if (!CheckFlags[CF_MAIN_END_CHECK_SKIP] && Ask({.strText = "ゲームを終了しますか？",
                                                  .strFirst = "はい(&Y)",
                                                  .strSecond = "いいえ(&N)",
                                                  .nDefault = 2,
                                                  .strTitle = "終了"}) != 1)
    return;
  DestroyWindow();
}

void CMainFrame::OnDestroy() {
  CloseOtherFrames();
  CloseLargeMap();
  m_guides.CloseAll();
  StopMidi();
}

// ---- from rules without windows

void CMainFrame::PostStep(int nStep, intptr_t nValue, CRef<CBasePoint> pPoint) {
  // A null point travels as an empty value, so that OnStep can tell a step without a point from
  // one whose point has gone since it was posted.
  PostStep(nStep, nValue, pPoint ? std::any(pPoint) : std::any());
}

void CMainFrame::OnDataChanged(int nKind, const void*) {
  if (nKind == kPhaseBegun) EnterPhase();
  if (nKind == kOrderBegun) GetToolBar().UpdateStates();
  if ((nKind == kBaseOrdered || nKind == kRecordEdited) && GetActiveView()) GetActiveView()->PostStep(kStepDataChanged);
  InvalidateMaps();  // whatever it was: their layers count ships, aircraft and troops
}

// The large map and the memo stay open: they hold none.
void CMainFrame::ForgetAllRecords() {
  for (const CRef<CFrameWnd>& pFrame : GetOtherFrames()) {
    // Information views that show no records are only refreshed; other frames are destroyed, since
    // what they show is about to go.
    auto* const pView = pFrame ? dynamic_cast<CInfoView*>(pFrame->GetActiveView()) : nullptr;
    if (pView && !pView->ShowsRecords())
      pView->RefreshSoon();
    else if (pFrame)
      pFrame->DestroyWindow();
  }
  CloseCommandWnd();
  m_guides.CloseAll();
}

void CMainFrame::RedrawMap() { RedrawMaps(); }

// ---- steps and commands

bool CMainFrame::IsStepHeld(const CStep& step) const {
  // A step without a table entry belongs to the turn and is held just like those marked kWhenFree.
  const CFrameStep* pStep = FindFrameStep(step.nCode);
  return !pStep || pStep->time == kWhenFree;
}

// A step that no subject knows is one of the turn itself: those need no windows.
void CMainFrame::OnStep(CStep& step) {
  if (const auto* pPoint = step.Data<CRef<CBasePoint>>(); pPoint && pPoint->HasGone()) return;
  if (const CFrameStep* pStep = FindFrameStep(step.nCode)) {
    pStep->pRun(*this, step);
  } else {
    CKavrelDoc& doc = ActiveDoc();
    // The map goes aside and the guide comes up before RunTurnStep, which returns only when the
    // rules have done their part.
    if (step.nCode == kStepEndCommand && GetPhase() == kPhaseOperations) PutLargeMapAside();
    if (step.nCode == kStepEndCommand) ShowThinking(true);  // seen when there is something to see
    const ETurnStep result = RunTurnStep(doc, step.nCode, static_cast<int>(step.nValue));
    if (result != ETurnStep::kUnknown) ShowThinking(false);
    if (result == ETurnStep::kPlayerTurn) DeferPlayerTurn();
  }
  // The step may have destroyed the window, for instance by ending the program.
  if (IsWindow()) ShowPhase();
}

// Everything is painted.
void CMainFrame::OnIdleUpdate() {
  GetToolBar().SetNote(GetCommandsLeft(ActiveDoc()));
  // A waiting handler may still hold a removed record, so dropping records and opening the turn
  // are both left to a later idle round.
  if (Desktop().IsHandlerWaiting()) return CFrameWnd::OnIdleUpdate();
  // Nothing is under way that could hold a record which has gone.
  ActiveDoc().DropRemoved();
  if (ActiveDoc().Work().m_pTurn->m_bTurnDeferred) BeginPlayerTurn();
  CFrameWnd::OnIdleUpdate();
}

bool CMainFrame::OnCommand(int nCommand) {
  const CFrameCommand* pCommand = FindFrameCommand(nCommand);
  // A command whose condition fails is not run but still counts as handled. Without pCanRun there
  // is no condition; OnUpdateCommand enables the item by the same test.
  if (pCommand && (!pCommand->pCanRun || pCommand->pCanRun(*this))) pCommand->pRun(*this);
  return pCommand != nullptr;
}

bool CMainFrame::OnUpdateCommand(CCommandState& state) {
  const CFrameCommand* pCommand = FindFrameCommand(state.nCommand);
  if (pCommand) state.bEnabled = !pCommand->pCanRun || pCommand->pCanRun(*this);
  return pCommand != nullptr;
}
