/*
 * Shows one force on a sheet with a list of its ships, and starts the orders that can be given
 * from there. ShowForceData opens or reuses one of two windows, and SetForce switches it to
 * another force. Refresh reloads the ships and redraws; DrawContents adds up the force afresh and
 * fills the cells section by section. The list asks GetRow for its texts, and GetShip decides
 * which ships may be seen. Button presses pass through OnSpot, whose dialogs change the force and
 * then notify of it.
 */
#include "info/force_data_window.h"

#include "data/forces/force.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/sightings.h"
#include "frame/frame_services.h"
#include "frame/main_frame.h"
#include "frame/order_times.h"
#include "info/force_data_layout.h"
#include "info/force_list_window.h"
#include "info/info_windows.h"
#include "orders/air/patrol_list_dialog.h"
#include "orders/fleet/fleet_settings_dialogs.h"
#include "orders/fleet/headquarters_dialogs.h"
#include "platform/check_flags.h"
#include "ui/settings.h"
#include "ui/symbols.h"

namespace {

// The tabs take one id for each page, starting at kFirstTab, so an id less kFirstTab is the page.
// The other ids must stay behind them.
enum {
  kFirstTab = kFirstControl,
  kRename = kFirstTab + kForcePageCount,
  kShowOnMap,
  kSettings,
  kHeadquarters,
  kPatrolList,
  kShipList
};

constexpr CSpot kSpots[] = {
    {kFirstTab, ForceTab(kForcePageState)},
    {kFirstTab + 1, ForceTab(kForcePageEquipment)},
    {kFirstTab + 2, ForceTab(kForcePageCargo)},
    {kPreviousRecord, ForceButton(kForcePrevious)},
    {kNextRecord, ForceButton(kForceNext)},
    {kShowOnMap, ForceButton(kForceOnMap)},
    {kRename, ForceButton(kForceRename)},
    {kSettings, ForceButton(kForceSettings)},
    {kHeadquarters, ForceButton(kForceHeadquarters)},
    {kPatrolList, ForceButton(kForcePatrolList)},
    {kCloseSheet, ForceButton(kForceClose)},
};

constexpr std::span<const CColumn> kPageColumns[] = {kForceStateColumns, kForceEquipmentColumns, kForceCargoColumns};

// Pairs each table of cells with the function that fills it; both must have the same length and
// order.
constexpr struct {
  std::span<const CCellLayout> cells;
  CForceTexts (*getTexts)(const CForceFacts& facts, EForceKnowledge knowledge);
} kSections[] = {{kForceStateCells, GetForceStateTexts},   {kForceShipCells, GetForceShipTexts},
                 {kForceWeaponCells, GetForceWeaponTexts}, {kForceSpeedCells, GetForceSpeedTexts},
                 {kForceCargoCells, GetForceCargoTexts},   {kForcePatrolCells, GetForcePatrolTexts},
                 {kForceVoyageCells, GetForceVoyageTexts}, {kForceAircraftCells, GetForceAircraftTexts}};

EForcePage g_aPages[2];  // where a squadron's and a fleet's window were closed

}  // namespace

CForceDataView::CForceDataView(CForce& force)
    : CSheetView("fleetdat1.bmp", kSpots), m_pForce(&force), m_page(g_aPages[force.m_bFleet]) {}

// The callbacks are set before Create, so that the list can ask for rows and menus from the start.
void CForceDataView::OnInitialUpdate() {
  m_list.getRow = [this](int i) { return GetRow(i); };
  m_list.getMenu = [this](int i) {
    CShip* pShip = GetShip(i);
    return pShip ? RecordMenu(pShip->GetFullName(), [=] { ShowShipData(*pShip); }) : CActionMenu();
  };
  m_list.Create(*this, kShipList, kForceShipList, kPageColumns[m_page], 5);
  SetMainList(m_list);
  Refresh();
  m_list.SetFocus();
}

void CForceDataView::SetForce(CForce& force) {
  // Does nothing for the force already shown, or while the sheet may not change its record.
  if (m_pForce == &force || !CanChangeRecord()) return;
  m_pForce = &force;
  // Emptied before Refresh, so that a new force without ships isn't taken for one that has just
  // lost them, which would close the window.
  m_aShips.clear();
  m_list.SetCurSel(-1);
  m_list.SetTopIndex(0);
  Refresh();
}

// The window goes with its force, and with the last ship of it.
void CForceDataView::Refresh() {
  // Must be read before the list is cleared. A force that had no ships from the start keeps its
  // window.
  const bool bHadShips = !m_aShips.empty();
  m_aShips.clear();
  if (m_pForce) {
    const CForceFacts facts(*m_pForce);
    m_aShips.assign(facts.ships.begin(), facts.ships.end());
  }
  if (!m_pForce || (bHadShips && m_aShips.empty())) return GetTopWindow()->PostClose();
  // A force merely sighted gets a single row, which GetRow fills with the words for unknown ships;
  // the true number isn't given away.
  m_list.Refill(GetKnowledge(*m_pForce) == kForceSighted ? 1 : static_cast<int>(m_aShips.size()));
  Invalidate();
  m_list.Invalidate();
}

void CForceDataView::OnStepRecord(int nBy) {
  if (!m_pForce) return;
  if (CForce* pForce = GetNeighbourForce(*m_pForce, nBy)) SetForce(*pForce);
}

// ---- what it shows

void CForceDataView::DrawContents(CCanvas& canvas) {
  canvas.Draw(GetBackground(), ForceTitles(m_page), ForceTitles(0).TopLeft());
  if (!m_pForce) return;
  const CForce& force = *m_pForce;
  // Added up anew at each drawing, so the sheet follows changes at once, while the list keeps the
  // ships of the last Refresh.
  const CForceFacts facts(force);
  const EForceKnowledge knowledge = GetKnowledge(force);
  canvas.Text(kForceName, force.GetName(), FontGothic20, kYellow, kCenter);
  canvas.Draw(LoadNumbered("fleetdsp%d.bmp", GetForcePortrait(facts)), kForcePortrait.TopLeft());
  DrawSign(canvas, kForceSide, kSideFlags, force.m_nSide);
  if (knowledge >= kForceIdentified) DrawSign(canvas, kForceMorale, kMoraleIcons, force.m_nMorale);
  DrawSign(canvas, kForceWeather, kWeatherIcons, ActiveDoc().GetWeather().GetWeatherAt(force));
  for (const auto& [cells, getTexts] : kSections) DrawCells(canvas, cells, getTexts(facts, knowledge));
}

// Gives null for a force merely sighted, for an index out of range such as -1 with nothing
// selected, and for a ship that is gone. Callers have to check.
CShip* CForceDataView::GetShip(int i) const {
  const bool bKnown = m_pForce && GetKnowledge(*m_pForce) != kForceSighted;
  return bKnown && i >= 0 && i < static_cast<int>(m_aShips.size()) ? m_aShips[i].Get() : nullptr;
}

CListRow CForceDataView::GetRow(int i) const {
  const CShip* pShip = GetShip(i);
  return pShip ? GetForceShipRow(*pShip, m_page, GetKnowledge(*m_pForce)) : CListRow{{"所属艦不明"}};
}

void CForceDataView::ShowPage(int nPage) {
  m_page = static_cast<EForcePage>(nPage);
  // Remembered separately for squadrons and fleets, so the next window of the same kind opens on
  // this page.
  if (m_pForce) g_aPages[m_pForce->m_bFleet] = m_page;
  m_list.SetColumns(kPageColumns[nPage]);
  Invalidate();
}

// ---- what can be done

bool CForceDataView::IsSpotSelected(int nSpot) const { return nSpot - kFirstTab == m_page; }

// The order of the tests matters: tabs and closing work without a force, and stepping to a
// neighbour is settled before an order under way locks the rest.
bool CForceDataView::IsSpotEnabled(int nSpot) const {
  if ((nSpot >= kFirstTab && nSpot < kRename) || nSpot == kCloseSheet) return true;
  if (!m_pForce) return false;
  if (nSpot == kPreviousRecord || nSpot == kNextRecord) return !m_pForce->IsAllied();
  if (IsOrderUnderWay() || (m_pForce->IsAllied() && !CheckFlags[CF_DATA_FREE])) return false;
  if (nSpot == kShowOnMap) return IsOrderPhase();
  // A fleet's settings are open wherever it is, a squadron's not while it is beyond the map.
  if (nSpot == kSettings) return m_pForce->m_bFleet || !m_pForce->IsBeyondMap();
  if (nSpot == kHeadquarters) return !m_pForce->m_strHeadquarters.empty();
  // Just the patrol list and renaming are left here; renaming ends with the scenario.
  return nSpot == kPatrolList || GetPhase() != kPhaseSinarioEnd;
}

// An id without a branch is taken for a tab, so a new button needs its own, or ShowPage would
// index past the columns.
void CForceDataView::OnSpot(int nSpot) {
  if (nSpot == kRename)
    Rename();
  else if (nSpot == kSettings)
    ChangeSettings();
  else if (nSpot == kShowOnMap)
    ShowOnMap(*m_pForce);
  else if (nSpot == kHeadquarters)
    ChangeHeadquarters();
  else if (nSpot == kPatrolList)
    CPatrolListDlg(this).RunOver(*this);
  else
    ShowPage(nSpot - kFirstTab);
}

void CForceDataView::OnNotice(int, ENotice notice) {
  if (notice != ENotice::kDoubleClicked) return;
  if (CShip* pShip = GetShip(m_list.GetCurSel())) ShowShipData(*pShip);
}

bool CForceDataView::OnKeyDown(const CKeyPress& key) {
  if (key.bControl && (key.nKey == kKeyLeft || key.nKey == kKeyRight)) {
    // Wraps both ways. To the left it adds 2 instead of subtracting 1, which keeps the remainder
    // positive: page 0 goes to (0 + 2) % 3 = 2.
    ShowPage((m_page + (key.nKey == kKeyRight ? 1 : kForcePageCount - 1)) % kForcePageCount);
    return true;
  }
  if (key.nKey != kKeyEnter) return CSheetView::OnKeyDown(key);
  OnNotice(kShipList, ENotice::kDoubleClicked);
  return true;
}

void CForceDataView::Rename() {
  // A reference of its own keeps the answer with the force the dialog was opened for. It is tested
  // again afterwards, as the force may be gone by then. The two methods below do the same.
  const CRef<CForce> pForce = m_pForce;
  const CHeldSheet held(*this);
  CFleetNameDlg dialog(this, pForce->m_bFleet, pForce->m_strName);
  if (dialog.DoModal() != kOk || !pForce) return;
  pForce->m_strName = dialog.m_strName;
  NotifyDataChanged(kForceChanged, pForce.Get());
}

void CForceDataView::ChangeSettings() {
  const CRef<CForce> pForce = m_pForce;
  const CHeldSheet held(*this);
  CFleetSettingsDlg dialog(this, *pForce, pForce->IsAtBase());
  if (dialog.DoModal() != kOk || !pForce) return;
  dialog.ApplyTo(*pForce);
  // Has to follow ApplyTo, because it works from the new settings; maps and windows are told after
  // that.
  UpdateForceDetection(ActiveDoc());  // submerged it is harder to find
  InvalidateMaps();
  NotifyDataChanged(kForceChanged, pForce.Get());
}

void CForceDataView::ChangeHeadquarters() {
  const CRef<CForce> pForce = m_pForce;
  const CHeldSheet held(*this);
  CHQEditDlg dialog(this, pForce->m_strHeadquarters);
  if (dialog.DoModal() != kOk || !pForce) return;
  pForce->m_strHeadquarters = dialog.m_strName;
  NotifyDataChanged(kForceChanged, pForce.Get());
}

// ---- from anywhere

void ShowForceData(CForce& force) {
  // Indexed by m_bFleet, so the squadron's window comes first. Being static, they serve later
  // calls too.
  static CInfoWindow<CForceDataView> aWindows[] = {{"潜水隊データ", FORCEDATAFRAME2, kForceDataSize},
                                                   {"艦隊データ", FORCEDATAFRAME1, kForceDataSize}};
  // SetForce is for a window that is already open on another force; if it shows this one, the call
  // returns at once.
  if (CMainFrame* pFrame = GetMainFrame()) aWindows[force.m_bFleet].Open(*pFrame, force).SetForce(force);
}
