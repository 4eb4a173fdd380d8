/*
 * Shows one unit with its data pages and order buttons, and keeps a second window beside it when
 * there are several units to choose from. OpenCommandWnd reuses the window of the current map or
 * replaces it; SetUnitList picks the unit, ShowUnit makes it current, and Refresh rebuilds
 * picture, buttons and tips from the document. Data changes are gathered into one posted step that
 * leads back to Refresh. While a route is plotted, closing without an order takes the last point
 * back, which m_bPointKept decides in OnDestroy.
 */
#include "frame/command_window.h"

#include <algorithm>
#include <utility>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/map_selection.h"
#include "doc/railways.h"
#include "doc/work/map_window_work.h"
#include "doc/work/plot_work.h"
#include "frame/command_window_pages.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "frame/player_order.h"
#include "info/base_data.h"
#include "info/force_data.h"
#include "info/info_windows.h"
#include "platform/canvas.h"
#include "platform/desktop.h"
#include "ui/question.h"
#include "ui/settings.h"

namespace {

// Spots below this are indexes into the orders; from here on they are page tabs.
constexpr int kFirstTab = kFirstControl;

int g_nCommandPage = 0;  // the next window opens on it, too

// Each map has its own saved place. The reference lets the callers read it and write it.
CPoint& SavedPlace() { return GetOrderMap() == kLargeMap ? LARGEMAPCOMMAND : MAINMAPCOMMAND; }

}  // namespace

// ---- the window

void CCommandWnd::Open(CWnd& frame, const CBasePointArray& units, EUnitList list) {
  CWndStyle style;
  style.frame = CWndStyle::kTool;
  style.strCaption = "Command";
  style.bNeverActive = true;
  style.bVisible = false;
  // Taken before PlaceCursor can move the cursor. StepAside, OnClose and Give use it later.
  m_ptCursor = Desktop().GetCursorPos();
  m_icons = LoadPicture("COMICON1.bmp");
  CreateTop(&frame, {0, 0, kCommandWidth, kCommandBaseHeight}, style);
  m_tips.Create(*this);
  // Has to come before the placing: through Refresh it sets m_mode and the final size, which the
  // lines below depend on.
  SetUnitList(units, list);
  CenterWindow(&frame);
  if (m_mode == kPlotRoute)
    StepAside(frame);
  else if (SavedPlace().IsSet())
    SetPosition(SavedPlace());
  // Until now OnMove saved nothing, so neither the centring nor the corner taken while plotting
  // overwrites the player's own place.
  m_bPlaced = m_mode != kPlotRoute;
  KeepOnScreen();
  ShowWindow(true, false);
  PlaceCursor();
}

// While a course is plotted it is to be seen: the window lies in the corner that is further from the last point.
void CCommandWnd::StepAside(const CWnd& frame) {
  const CRect map = frame.GetWindowRect(), own = GetWindowRect();
  // With a map from x 0 to 1000 and a window 200 wide, a cursor at 700 puts the window at 0, and
  // one at 300 puts it at 800.
  const bool bLeft = m_ptCursor.x > RectCenter(map).x;
  SetPosition({bLeft ? map.left : map.right - own.Width(), map.bottom - own.Height()});
}

void CCommandWnd::Reopen(const CBasePointArray& units, EUnitList list) {
  SetUnitList(units, list);
  // SetUnitList has just renewed m_mode. In other modes the cursor stays where the player has it.
  if (m_mode != kPlotRoute) return;
  m_ptCursor = Desktop().GetCursorPos();
  PlaceCursor();
}

void CCommandWnd::SetUnitList(const CBasePointArray& units, EUnitList list) {
  CMapWindowWork& work = *ActiveDoc().Work().m_pMapWindows;
  m_list = list;
  m_aUnits.assign(units.begin(), units.end());
  // Both lists of bases share one remembered choice. Units at a clicked place have none.
  CBasePoint* pFirst = list == kJapaneseForces ? work.m_pLastForceChoice.Get()
                       : list == kUnitsAtPlace ? nullptr
                                               : work.m_pLastBaseChoice.Get();
  const bool bWholeList = list != kUnitsAtPlace && GetCommandMode(ActiveDoc()) == kGiveOrders;
  // The units must not be empty. A remembered unit is used only if it is in this list; otherwise a
  // whole list opens on its first unit when orders are given, and on the nearest one in the other
  // cases. A negative result of FindNearest falls back to 0.
  if (!units.Contains(pFirst)) pFirst = bWholeList ? units[0] : units[std::max(units.FindNearest(), 0)];
  OfferChoice(pFirst);
  ShowUnit(pFirst);
}

// All that lie at the place, beside the window.
void CCommandWnd::OfferChoice(const CBasePoint* pSelected) {
  if (m_pChoice) m_pChoice->DestroyWindow();
  // A single unit leaves nothing to choose, so no second window is made.
  if (m_aUnits.size() < 2) return;
  CBasePointArray units;
  for (const auto& pUnit : m_aUnits) units.Add(pUnit);
  CUnitChoiceWnd& choice = CWnd::Create<CUnitChoiceWnd>();
  choice.Create(*this, units, pSelected);
  // Must be set before PlaceChoice, which does nothing without it.
  m_pChoice = &choice;
  PlaceChoice();
}

void CCommandWnd::ShowUnit(CBasePoint* pUnit) {
  CKavrelDoc& doc = ActiveDoc();
  CMapWindowWork& work = *doc.Work().m_pMapWindows;
  CloseList();
  m_pUnit = pUnit;
  // Only a choice from a list is remembered for the next opening; a click on the map leaves the
  // memory alone.
  if (m_list != kUnitsAtPlace) (m_list == kJapaneseForces ? work.m_pLastForceChoice : work.m_pLastBaseChoice) = pUnit;
  // A unit with a link is marked on the map by the point it is linked to. While plotting, the
  // selection isn't touched.
  if (GetCommandMode(doc) != kPlotRoute) SelectPoint(doc, pUnit && pUnit->m_pLink ? pUnit->m_pLink.Get() : pUnit);
  InvalidateMaps();
  Refresh();
}

// The picture, the buttons with their faces, and what the mouse can rest on.
void CCommandWnd::Refresh() {
  CKavrelDoc& doc = ActiveDoc();
  if (!m_pUnit) return PostClose();  // it was lost
  // The choice window reports its selection as an index into m_aUnits. When lost units are erased
  // the indexes shift, so that window has to be built anew from the same list.
  if (std::erase_if(m_aUnits, [](const auto& p) { return !p; })) OfferChoice(m_pUnit);
  if (m_pUnit->IsBase()) {
    CBase& base = *m_pUnit->AsBase();
    UpdateSeenBase(doc, base);
    // Kept in a member for DrawBase, so that the railway isn't searched at each redraw.
    m_bRailToTokyo = base.IsJapanese() && IsRailLinkedToTokyo(doc, base);
  }
  m_mode = GetCommandMode(doc);
  const COrderSet set = GetCommandButtons({doc, *m_pUnit}, m_mode);
  m_orders = set.orders;
  // Two buttons to a row, rounded up: 5 orders need 3 rows.
  const int nOrders = static_cast<int>(m_orders.size()), nRows = (nOrders + 1) / 2;
  const int nButtons = m_pUnit->IsMarker()  ? kCommandMarkerHeight
                       : m_pUnit->IsForce() ? kCommandForceHeight
                                            : kCommandBaseHeight;
  const int nHeight = nButtons + kOrderFace.cy * nRows;

  // Beside and below what is seen of the picture lie the other faces.
  CPicture picture({kOrderFace.cx * kOrderFaces, nHeight + kOrderFace.cy * nOrders}, kFace);
  CCanvas canvas(picture);
  // A marker has no pages of its own and takes those of a force, cut to its smaller height.
  const auto& pages = m_pUnit->IsBase() ? kCommandBasePages : kCommandForcePages;
  canvas.Draw(LoadPicture(pages[g_nCommandPage].file), {0, 0, kCommandWidth, nButtons}, {});
  const CPicture faces = LoadPicture(kCommandSheets[set.sheet].file);
  canvas.Draw(faces, {0, nHeight});
  canvas.Draw(LoadPicture("ComPage1.bmp"), CPoint{kCommandWidth, 0});
  std::vector<CSpot> aSpots;
  for (int i = 0; i < nOrders; ++i) {
    // Order 3 lies in the right column of the second row. Its index is also its spot number, so
    // buttons and m_orders must keep the same order.
    const CRect place =
        CRect::At(kOrderFace.cx * (i % 2), nButtons + kOrderFace.cy * (i / 2), kOrderFace.cx, kOrderFace.cy);
    canvas.Draw(faces, OrderFace(i, kOrderNormal), place.TopLeft());
    aSpots.push_back({i, OrderSpot(place, {0, nHeight}, i)});
  }
  for (int i = 0; i < kCommandPages && !m_pUnit->IsMarker(); ++i) {
    const CPoint face{kCommandWidth, kCommandTab.cy * i};
    aSpots.push_back(
        {kFirstTab + i, {.place = CommandTab(i, nButtons), .lit = face, .selected = face + CPoint{kCommandTab.cx, 0}}});
  }
  // Only this part of the larger picture shows; the spare faces stay outside the client area.
  SetClientSize({kCommandWidth, nHeight});
  GetBackground() = std::move(picture);
  SetSpots(aSpots);
  SetTips();
  if (m_bPlaced) KeepOnScreen();  // there may be more buttons than before
  Invalidate();
}

void CCommandWnd::SetTips() {
  // The first three must stay in this order and next to each other, as the last loop counts up
  // from kTrucks.
  enum { kTrucks, kHorses, kBulldozers, kMission, kFactory, kResource, kTips };
  // Unit or page may have changed since the last call, so old tips go first, even if no new ones
  // follow.
  for (int i = 0; i < kTips; ++i) m_tips.RemoveTool(i);
  if (!m_pUnit->IsBase()) return;
  const CBase& base = *m_pUnit->AsBase();
  const CKnownBase known(ActiveDoc(), base, GetBaseKnowledge(base));
  const std::array<std::string, kBaseHintCount> aHints = GetBaseHints(known);
  m_tips.SetTool(kFactory, kCommandBaseStocks[kCommandFactoryCell].place, aHints[kFactoryExpansionHint]);
  m_tips.SetTool(kResource, kCommandBaseStocks[kCommandResourceCell].place, aHints[kMiningExpansionHint]);
  if (g_nCommandPage == 0)
    m_tips.SetTool(kMission, kCommandBaseState[kCommandMissionCell].place, aHints[kEngineerMissionHint]);
  if (g_nCommandPage != 1) return;
  const std::array<std::string, 3> aCounts = GetTransportTips(ActiveDoc(), known.base);
  for (int i = 0; i < 3; ++i) m_tips.SetTool(kTrucks + i, kCommandBaseForces[kCommandTruckCell + i].place, aCounts[i]);
}

void CCommandWnd::PlaceCursor() {
  constexpr int kDoubleClickMs = 300;
  // The cursor jumps only after a click on a place, not when the unit came from a list.
  if (m_list != kUnitsAtPlace || m_orders.empty()) return;
  if (m_mode == kPlotRoute) {
    PutCursorOn(0);
    // OnLButtonDown drops presses until this time.
    m_nReady = Desktop().Now() + kDoubleClickMs;
  } else if (m_mode != kGiveOrders || ActiveDoc().GetSinarioHeader().m_nPhase == kPhaseEngineers) {
    PutCursorOn(1);
  }
}

// ---- its life

void CCommandWnd::OnMove() {
  COrderWnd::OnMove();
  if (m_bPlaced) SavedPlace() = GetWindowRect().TopLeft();
  PlaceChoice();
}

void CCommandWnd::KeepOnScreen() {
  CRect place = GetWindowRect();
  KeepRectInside(Desktop().GetWorkArea(), place);
  MoveWindow(place);
  PlaceChoice();
}

void CCommandWnd::PlaceChoice() {
  if (!m_pChoice) return;
  const CRect own = GetWindowRect(), choice = m_pChoice->GetWindowRect();
  // With a right edge at 1700, a choice 300 wide and a work area ending at 1920, 2000 is too far,
  // so the choice goes to the left side.
  const bool bFits = own.right + choice.Width() <= Desktop().GetWorkArea().right;
  m_pChoice->SetPosition({bFits ? own.right : own.left - choice.Width(), own.top});
}

// What belongs to it hides with it. After an order that wasn't given the point of a route can be taken back again.
void CCommandWnd::OnShow(bool bShow) {
  if (bShow) m_bPointKept = false;
  ShowList(bShow);
  if (m_pChoice) m_pChoice->ShowWindow(bShow, false);
}

void CCommandWnd::OnClose() {
  // Closing by hand withdraws an order's claim on the plotted point, so OnDestroy will take the
  // point back.
  m_bPointKept = false;
  if (m_mode == kPlotRoute) Desktop().SetCursorPos(m_ptCursor);
  DestroyWindow();
}

bool CCommandWnd::OnContextMenu(CPoint) {
  PostClose();
  return true;
}

void CCommandWnd::OnDestroy() {
  SelectPoint(ActiveDoc(), nullptr);
  InvalidateMaps();
  // The global PostStep is meant here, not the window's own, which OnDataChanged uses.
  if (m_mode == kPlotRoute && !m_bPointKept) ::PostStep(kStepUndoPlotPoint);
}

void CCommandWnd::OnStep(CStep& step) {
  if (step.nCode == kStepDataChanged) {
    // Cleared before the work, so that a change arriving during Refresh posts a new step instead
    // of being lost.
    m_bRefreshDue = false;
    Refresh();
  } else if (step.nCode == kStepUnitChosen) {
    // The entry is null if the unit was lost after the step was posted.
    if (CBasePoint* pUnit = m_aUnits[step.nValue]) ShowUnit(pUnit);
  } else {
    return COrderWnd::OnStep(step);
  }
}

// The buttons of a base and of a fleet lie at different heights: the cursor goes along.
bool CCommandWnd::ShowNextUnit(int nStep) {
  if (!m_pChoice) return false;
  if (CBasePoint* pUnit = m_aUnits[m_pChoice->SelectNext(nStep)]) ShowUnit(pUnit);
  PlaceCursor();
  return true;
}

void CCommandWnd::OnDataChanged(int, const void*) {
  if (m_pChoice) m_pChoice->RefreshUnit();
  // However many changes come before the step is handled, only the first of them posts it.
  if (!std::exchange(m_bRefreshDue, true)) PostStep(kStepDataChanged);
}

// ---- input

// After a double click on the map the second press would send the fleet off.
void CCommandWnd::OnLButtonDown(const CMousePoint& point) {
  if (Desktop().Now() >= m_nReady) COrderWnd::OnLButtonDown(point);
}

bool CCommandWnd::IsSpotSelected(int nSpot) const { return nSpot == kFirstTab + g_nCommandPage; }

void CCommandWnd::OnSpot(int nSpot) {
  if (nSpot < kFirstTab) return COrderWnd::OnSpot(nSpot);
  // The page is shared by all units and outlives the window, so the next unit opens on the same
  // one.
  g_nCommandPage = nSpot - kFirstTab;
  Refresh();
}

void CCommandWnd::Give(const COrder& order) {
  // Looking at data isn't an order: it returns before m_bPointKept is set, and the plotted point
  // can still be taken back.
  if (order.nStep == kShowData) {
    if (m_pUnit->IsBase()) return ShowBaseData(*m_pUnit->AsBase());
    return ShowForceData(*m_pUnit->AsForce());
  }
  // Set before the order is given, as OnDestroy reads it should the order end the window.
  m_bPointKept = m_mode == kPlotRoute;
  COrderWnd::Give(order);
  // Relies on the picking modes lying together in the enumeration, from kPickScaleStart to
  // kPickCircleCentre.
  if (m_mode < kPickScaleStart || m_mode > kPickCircleCentre) return;
  Desktop().SetCursorPos(m_ptCursor);  // the next place is chosen on the map again
  DestroyWindow();
}

// ---- looks

void CCommandWnd::DrawIcon(CCanvas& canvas, const CCommandIcon& icon, int nRow) {
  canvas.Draw(m_icons, icon.Cell(nRow), icon.at);
}

static void DrawMorale(CCanvas& canvas, const CPicture& icons, const CCommandIcon& icon, int nMorale) {
  constexpr int kInFirstColumn = 5;
  // Morale 0 to 4 uses the icon's own cells, higher values those of kCommandHighMorale counted
  // from 0: morale 7 takes its row 2. Both are drawn at the same spot.
  const CRect cell = nMorale < kInFirstColumn ? icon.Cell(nMorale) : kCommandHighMorale.Cell(nMorale - kInFirstColumn);
  canvas.Draw(icons, cell, icon.at);
}

void CCommandWnd::DrawContents(CCanvas& canvas) {
  CKavrelDoc& doc = ActiveDoc();
  const CBasePoint* pUnit = m_pUnit;
  // The unit can be gone before the posted Refresh has closed the window.
  if (!pUnit) return;
  const CWeather& weather = doc.GetWeather();
  // While plotting, the weather at the last plotted point counts, not that where the unit lies.
  const int nWeather =
      m_mode == kPlotRoute ? weather.GetWeatherAt(doc.Work().m_pPlot->m_ptLastPlotted) : weather.GetWeatherAt(*pUnit);
  canvas.Text(kCommandName, pUnit->GetName(), FontGothic16Bold, kYellow);
  canvas.Text(kCommandPhase, PhaseNames[doc.GetSinarioHeader().m_nPhase]);
  canvas.Text(kCommandsLeft, GetCommandsLeftText(doc), FontGothic14, kWhite, kCenter);
  DrawIcon(canvas, kCommandWeather, nWeather);
  DrawIcon(canvas, kCommandSide, pUnit->m_nSide);
  if (const CBase* p = pUnit->AsBase()) DrawBase(canvas, *p);
  if (const CForce* p = pUnit->AsForce()) DrawForce(canvas, *p);
}

void CCommandWnd::DrawBase(CCanvas& canvas, const CBase& base) {
  CKavrelDoc& doc = ActiveDoc();
  DrawCells(canvas, kCommandBasePages[g_nCommandPage].cells, GetBasePage(doc, base, g_nCommandPage));
  DrawCells(canvas, kCommandBaseStocks, GetBaseStocks(doc, base));
  DrawMorale(canvas, m_icons, kCommandBaseMorale, base.m_nArmyMorale);
  // The railway and front signs are drawn for Japanese bases only.
  if (!base.IsJapanese()) return;
  DrawIcon(canvas, kCommandRailway, m_bRailToTokyo ? 0 : 1);
  if (base.HasEnemyNeighbour()) DrawIcon(canvas, kCommandFront, 0);
}

void CCommandWnd::DrawForce(CCanvas& canvas, const CForce& force) {
  constexpr int kInPort = 4;
  DrawCells(canvas, kCommandForcePages[g_nCommandPage].cells,
            GetForcePage(ActiveDoc(), force, g_nCommandPage, m_mode == kPlotRoute));
  // The force being plotted shows its page and no state icons.
  if (&force == ActiveDoc().Work().m_pPlot->m_pRoutePlotForce.get()) return;
  // The levels are ordered: morale needs kForceIdentified, and voyage, battle time and depth need
  // at least kForceRevealed.
  const EForceKnowledge knowledge = GetKnowledge(force);
  if (knowledge >= kForceIdentified) DrawMorale(canvas, m_icons, kCommandForceMorale, force.m_nMorale);
  if (knowledge < kForceRevealed) return;
  const bool bInPort = force.m_pLink && !force.IsBeyondMap();
  // Being in port takes precedence over the voyage mode, and modes beyond kVoyageSpecialMission
  // share its icon.
  DrawIcon(canvas, kCommandVoyage, bInPort ? kInPort : std::min<int>(force.m_nVoyageMode, kVoyageSpecialMission));
  DrawIcon(canvas, kCommandBattleTime, force.m_bDayBattle ? 0 : 1);
  if (force.IsSubmarineSquadron()) DrawIcon(canvas, kCommandDepth, force.m_bSurfaced ? 1 : 0);
}

// ---- from the maps and the menu

static CCommandWnd* FindCommandWnd() {
  CMainFrame* const pFrame = GetMainFrame();
  return pFrame ? dynamic_cast<CCommandWnd*>(pFrame->m_pCommandWnd.Get()) : nullptr;
}

bool StepInCommandWnd(int nStep) {
  CCommandWnd* const pWnd = FindCommandWnd();
  return pWnd && pWnd->ShowNextUnit(nStep);
}

bool CloseInCommandWnd() {
  CCommandWnd* const pWnd = FindCommandWnd();
  if (!pWnd) return false;
  // One call closes one layer. OnClose is called directly, so the cursor goes back and a plotted
  // point is undone as after any other closing.
  if (!pWnd->CloseInnermostList()) pWnd->OnClose();
  return true;
}

void OpenCommandWnd(const CBasePointArray& units, EUnitList list) {
  CMainFrame* pFrame = GetMainFrame();
  if (!pFrame || units.IsEmpty()) return;
  CKavrelDoc& doc = ActiveDoc();
  // Done for a reused window, too, before anything is shown.
  if (GetCommandMode(doc) == kPlotRoute) doc.Work().m_pPlot->m_bPlotClickLocked = true;
  auto* pWnd = dynamic_cast<CCommandWnd*>(pFrame->m_pCommandWnd.Get());
  // A window owned by the frame of the other map can't be reused; it is closed and a new one made.
  if (pWnd && pWnd->GetOwner() == GetOrderMapFrame()) return pWnd->Reopen(units, list);
  CloseCommandWnd();
  CCommandWnd& wnd = CWnd::Create<CCommandWnd>();
  // Registered before Open, so that FindCommandWnd can already find it while it is being set up.
  pFrame->m_pCommandWnd = &wnd;
  wnd.Open(*GetOrderMapFrame(), units, list);
}

namespace {

void OfferAllBases(CMainFrame&) {
  CBasePointArray units;
  for (CBase* p : ActiveDoc().GetBaseArray()) units.Add(p);
  OpenCommandWnd(units, kAllBases);
}
void OfferJapaneseBases(CMainFrame&) {
  CBasePointArray units;
  for (CBase* p : ActiveDoc().GetBaseArray())
    if (p->IsJapanese()) units.Add(p);
  OpenCommandWnd(units, kJapaneseBases);
}
void OfferJapaneseForces(CMainFrame&) {
  const CForceArray& forces = ActiveDoc().GetForceArray();
  // Fleets come before submarine squadrons, so without a remembered choice the list opens on a
  // fleet when there is one and orders are being given.
  CBasePointArray units = forces.GetFleetsOfSide(kSideJapan);
  units.Append(forces.GetSubmarineSquadronsOfSide(kSideJapan));
  // Told here because OpenCommandWnd returns silently on an empty list.
  if (units.IsEmpty()) return Tell("日本軍艦隊・潜水隊なし");
  OpenCommandWnd(units, kJapaneseForces);
}

constexpr CFrameCommand kCommands[] = {{kCmdAllBases, OfferAllBases, CanOpenLists},
                                       {kCmdJapaneseBases, OfferJapaneseBases, CanOpenLists},
                                       {kCmdJapaneseForces, OfferJapaneseForces, CanOpenLists}};

}  // namespace

constinit const std::span<const CFrameCommand> UnitCommands = kCommands;
