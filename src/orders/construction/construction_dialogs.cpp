/*
 * Runs the dialogs for the engineers' work and ties them to the frame's steps and commands. For
 * one base, spots and fields change a CConstructionOrder, which OrderConstruction gives once the
 * dialog ends with kOk; the row of the railway first opens a second dialog for the other end. For
 * many bases, the overview dialog collects the mission to replace, the new one and a region, and
 * changes the bases at its OK. Both ways end by refreshing the main map and notifying of changed
 * bases.
 */
#include "orders/construction/construction_dialogs.h"

#include "data/world/base.h"
#include "data/world/base_texts.h"
#include "doc/kavrel_doc.h"
#include "doc/map_selection.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "info/base_data.h"
#include "orders/construction/construction_layout.h"
#include "platform/text.h"
#include "ui/data_watcher.h"
#include "ui/steps.h"

namespace {

// Off is painted as well, in black, so a lamp that was red before goes out.
void DrawLamp(CCanvas& canvas, const CSpotLayout& row, bool bOn) {
  canvas.Fill(ConstructionLamp(row), bOn ? kRed : kBlack);
}

}  // namespace

// ---- one base

namespace {
// The last two begin rows.
constexpr int kDecide = kFirstControl, kMission = kDecide + 1,
              kTargetField = kMission + std::size(kConstructionMissions);
// A row's id is kMission plus the number of its mission; OnSpot subtracts kMission again to get
// the mission.
constexpr CSpot kSelectSpots[] = {{kMission + 0, kConstructionMissions[0]},
                                  {kMission + 1, kConstructionMissions[1]},
                                  {kMission + 2, kConstructionMissions[2]},
                                  {kMission + 3, kConstructionMissions[3]},
                                  {kMission + 4, kConstructionMissions[4]},
                                  {kCancel, kConstructionCancel},
                                  {kDecide, kConstructionDecide}};
}  // namespace

// Enter belongs to the fields: the order is given by its button alone.
CConstructionSelectDlg::CConstructionSelectDlg(CWnd* pParent, CBase& base)
    : CPictureDialog(pParent, "工兵任務", "CONSTSEL1.bmp", kConstructionSize, kSelectSpots),
      m_order(ActiveDoc(), base) {}

// A field hands its amount to the order and then shows what the order made of it, so a value that
// SetTarget cut appears cut at once.
bool CConstructionSelectDlg::OnInitDialog() {
  for (int i = 0; i < 3; ++i) {
    m_aTargets[i].Create(*this, kTargetField + i, kConstructionTargets[i], [this, i](int nAmount) {
      m_order.SetTarget(i, nAmount);
      m_aTargets[i].ShowAmount(m_order.GetTarget(i));
    });
    m_aTargets[i].ShowAmount(m_order.GetTarget(i));
  }
  // False tells the caller that the focus has been set here and must not be moved to the default
  // control.
  m_aTargets[0].SetFocus();
  return false;
}

// The texts go in the order of kConstructionCells. The amounts are the base's present ones, but
// partner and progress come from the order and so follow a choice that isn't given yet.
void CConstructionSelectDlg::DrawContents(CCanvas& canvas) {
  const CBase& base = m_order.GetBase();
  const CLandList& units = base.m_LandList;
  const auto share = [](int n, int nMost) { return Format("%5d/%5d", n, nMost); };
  DrawCells(
      canvas, kConstructionCells,
      {base.GetName(), share(base.m_nEntrenchment, base.GetMaxEntrenchment()),
       share(base.m_nAirfieldCapacity, base.GetMaxAirfieldCapacity()), share(base.m_nLandMines, base.GetMaxLandMines()),
       m_order.FormatProgress(), FormatEntrenchmentRates({ActiveDoc(), base, kBaseOwn}),
       m_order.GetPartner() ? m_order.GetPartner()->GetName() : "------------",
       Format("%4d/%4d", units.CountRole(&CLand::m_bEngineers, kReady), units.CountRole(&CLand::m_bEngineers, kUsed)),
       std::to_string(units.GetEngineeringPower())});
}

// The lamps come after the base class has painted, or its picture would cover them.
void CConstructionSelectDlg::OnPaint(CCanvas& canvas) {
  CPictureDialog::OnPaint(canvas);
  for (int i = 0; i <= kNoEngineerMission; ++i) DrawLamp(canvas, kConstructionMissions[i], i == m_order.GetMission());
}

// The result of ChooseMission isn't needed: if the player keeps his railway, the order is
// unchanged and the repaint lights the same lamp again.
void CConstructionSelectDlg::OnSpot(int nSpot) {
  if (nSpot == kDecide)
    EndDialog(kOk);
  else if (nSpot == kMission + kLayRailway)
    ChooseRailway();
  else
    m_order.ChooseMission(nSpot - kMission);
  Invalidate();
}

void CConstructionSelectDlg::ChooseRailway() {
  // Lives until the method returns, and so for as long as the second dialog is open.
  const CDimmed dimmed(*this);
  CRailwayLayingDlg dialog(this, m_order.GetBase());
  if (dialog.DoModal() == kOk) m_order.ChooseRailway(*dialog.GetPartner());
}

// Leaving without kOk drops the order with the dialog, and the base stays as it was. The refresh
// doesn't depend on what Give returns, as Give stores the targets even when there is no room for
// the railway.
void OrderConstruction(CWnd& parent, CBase& base) {
  CConstructionSelectDlg dialog(&parent, base);
  if (dialog.DoModal() != kOk) return;
  dialog.m_order.Give();
  RefreshMainMap();
  NotifyDataChanged(kBaseChanged, &base);
}

// ---- the other end of a railway

namespace {
constexpr CSpot kLayingSpots[] = {{kCancel, kRailwayLayingCancel}, {kOk, kRailwayLayingOk}};
}

// Empty places among the adjacent bases are skipped, so a row's number is an index into
// m_aNeighbours and not into m_pAdjacentBase.
CRailwayLayingDlg::CRailwayLayingDlg(CWnd* pParent, CBase& base)
    : CRowChoiceDialog(pParent, "鉄道敷設", "CONSTSEL2.bmp", kRailwayLayingSize, kLayingSpots), m_base(base) {
  for (CBase* p : base.m_pAdjacentBase)
    if (p) m_aNeighbours.push_back(p);
}

bool CRailwayLayingDlg::OnInitDialog() {
  m_list.getRow = [this](int i) { return CListRow{{m_aNeighbours[i]->GetName()}}; };
  m_list.getRefusal = [this](int i) { return CheckRailwayLaying(ActiveDoc(), m_base, *m_aNeighbours[i]); };
  m_list.Create(*this, kFirstControl, kRailwayLayingList, kRailwayLayingColumns);
  m_list.Refill(static_cast<int>(m_aNeighbours.size()));
  m_list.SetCurSel(0);
  return true;
}

// Null while no row is selected, which keeps IsSpotEnabled from checking a missing neighbour.
CBase* CRailwayLayingDlg::GetSelected() const {
  const int i = m_list.GetCurSel();
  return i >= 0 ? m_aNeighbours[i] : nullptr;
}

bool CRailwayLayingDlg::IsSpotEnabled(int nSpot) const {
  const CBase* pSelected = GetSelected();
  return nSpot != kOk || (pSelected && !CheckRailwayLaying(ActiveDoc(), m_base, *pSelected));
}

// Needs a selected row. A declined question leaves the dialog open for another neighbour. If the
// railway is impossible, m_pPartner stays null and the dialog ends as cancelled, so the order of
// the base isn't touched.
void CRailwayLayingDlg::OnOK() {
  const ERoomForRailway room = AskRoomForRailway(ActiveDoc(), m_base, *GetSelected());
  if (room == ERoomForRailway::kDeclined) return;
  if (room == ERoomForRailway::kFree) m_pPartner = GetSelected();
  EndDialog(m_pPartner ? kOk : kCancel);
}

// ---- many bases

namespace {
constexpr int kAll = -1;
// In the order of the rows.
constexpr int kMissions[] = {kBuildEntrenchment, kBuildAirfield, kLayLandMines, kNoEngineerMission, kAll};
// The last two begin rows.
constexpr int kRegionBox = kFirstControl, kFrom = kRegionBox + 1, kTo = kFrom + std::size(kConstructionFrom);
// The rows of kFrom and kTo are numbered on from each other: with five in the first group, kTo is
// kFrom + 5.
constexpr CSpot kOverviewSpots[] = {
    {kFrom + 0, kConstructionFrom[0]},      {kFrom + 1, kConstructionFrom[1]}, {kFrom + 2, kConstructionFrom[2]},
    {kFrom + 3, kConstructionFrom[3]},      {kFrom + 4, kConstructionFrom[4]}, {kTo + 0, kConstructionTo[0]},
    {kTo + 1, kConstructionTo[1]},          {kTo + 2, kConstructionTo[2]},     {kTo + 3, kConstructionTo[3]},
    {kCancel, kConstructionOverviewCancel}, {kOk, kConstructionOverviewOk}};
}  // namespace

// Starts with "all" to "no mission": confirmed as it is, it takes the engineers of the chosen
// region off their work, except those who lay a railway.
CConstructionOverviewDlg::CConstructionOverviewDlg(CWnd* pParent)
    : CPictureDialog(pParent, "工兵任務一括変更", "ALLCONST1.bmp", kConstructionOverviewSize, kOverviewSpots),
      m_nFrom(kAll),
      m_nTo(kNoEngineerMission) {}

bool CConstructionOverviewDlg::OnInitDialog() {
  // Row 0 is the whole map, so region n stands in row n + 1.
  m_region.getRow = [](int i) { return CListRow{{i ? RegionNames[i - 1] : "全地域"}}; };
  m_region.Create(*this, kRegionBox, kConstructionRegion, kRegionCount + 1);
  return true;
}

// Both groups are looked up in kMissions. The second has four rows and so never reaches kAll,
// which is no work that could be given.
void CConstructionOverviewDlg::OnPaint(CCanvas& canvas) {
  CPictureDialog::OnPaint(canvas);
  for (size_t i = 0; i < std::size(kConstructionFrom); ++i)
    DrawLamp(canvas, kConstructionFrom[i], kMissions[i] == m_nFrom);
  for (size_t i = 0; i < std::size(kConstructionTo); ++i) DrawLamp(canvas, kConstructionTo[i], kMissions[i] == m_nTo);
}

void CConstructionOverviewDlg::OnSpot(int nSpot) {
  // kTo has the higher numbers and is tested first. Spot kTo + 1 sets m_nTo to kBuildAirfield;
  // kFrom + 4 sets m_nFrom to kAll.
  if (nSpot >= kTo)
    m_nTo = kMissions[nSpot - kTo];
  else
    m_nFrom = kMissions[nSpot - kFrom];
  Invalidate();
}

void CConstructionOverviewDlg::OnOK() {
  // Undoes the shift of the rows: row 0 becomes -1, which stands for all regions, and row 3
  // becomes region 2.
  ChangeEngineerMissions(ActiveDoc(), m_nFrom, m_nTo, m_region.GetCurSel() - 1);
  EndDialog(kOk);
}

// ---- the main frame's

namespace {

// A step without a base does nothing. Otherwise the base is selected first, so the selection is
// already on it while the dialog is open.
void OrderAtBase(CMainFrame& frame, CStep& step) {
  CBase* pBase = GetStepBase(step);
  if (!pBase) return;
  SelectPoint(ActiveDoc(), pBase);
  const CModalDialogOpen open;
  OrderConstruction(frame, *pBase);
}
constexpr CFrameStep kSteps[] = {{kStepConstructionOrder, OrderAtBase}};

void ChangeAll(CMainFrame& frame) {
  const CModalDialogOpen open;
  if (CConstructionOverviewDlg(&frame).DoModal() != kOk) return;
  RefreshMainMap();
  // No base is named here, since many may have changed.
  NotifyDataChanged(kBaseChanged);
}
constexpr CFrameCommand kCommands[] = {{kCmdEngineerMissions, ChangeAll, IsIdle}};

}  // namespace

// constinit has the span set up at compile time, so it is ready before any initialisation that
// runs at start.
constinit const std::span<const CFrameStep> ConstructionSteps = kSteps;
constinit const std::span<const CFrameCommand> ConstructionCommands = kCommands;
