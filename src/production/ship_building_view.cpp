/*
 * Runs the shipyard screen: a list of yards, the docks of the chosen one in five scrolled rows,
 * and the dialogs that give orders. The rules and the forecast belong to m_building; the view
 * keeps only the selection, the scroll position and m_aDocks, the slot numbers in the chosen
 * order. Changes end in Refresh, which forecasts again, rebuilds m_aDocks and asks for repainting;
 * DrawContents then turns each row into a slot through GetDock. The windows are made in
 * OnInitialUpdate, and what may run earlier checks m_yards.IsWindow() first, since GetYard needs a
 * selected row.
 */
#include "production/ship_building_view.h"

#include <utility>

#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/base_texts.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "info/info_windows.h"
#include "info/port_ships_dialog.h"
#include "platform/text.h"
#include "production/dock_dialogs.h"
#include "production/ship_building_layout.h"
#include "production/workplaces.h"
#include "ui/cursor_back.h"
#include "ui/question.h"
#include "ui/steps.h"
#include "ui/symbols.h"

namespace {

constexpr int kFirstDock = CShipBuildView::kFirstDock;
// The sequence matters: OnSpot takes what lies below kYards for a dock row, and kFirstOrder stands
// last because the three orders are counted up from it.
enum { kYards = kFirstDock + kDockRows, kScroll, kInPort, kFirstOrder };

constexpr auto kSpots = [] {
  std::array<CSpot, 5 + kDockRows> spots{{{kFirstOrder, kDockOrder[0]},
                                          {kFirstOrder + 1, kDockOrder[1]},
                                          {kFirstOrder + 2, kDockOrder[2]},
                                          {kInPort, kShipsInPort},
                                          {kEndPhase, {.place = kTurnScreenEnd, .lit = {886, 660}}}}};
  // The five spots written out above fill places 0 to 4; whoever adds one must raise the 5 here
  // and in the size of the array.
  for (int i = 0; i < kDockRows; ++i) spots[5 + i] = {kFirstDock + i, {.place = DockRow(kDockSpot, i)}, true};
  return spots;
}();

// Three occupied out of five finished docks read " 3/ 5 空き: 2". Without a dock under construction
// a full-width space takes the place of the mark, so the text keeps its width.
std::string FormatDocks(const CDock& dock) {
  const int nUsed = dock.CountOccupied(), nAll = dock.CountFinished();
  return Format("%2d/%2d 空き:%2d %s", nUsed, nAll, nAll - nUsed, dock.FindUnderConstruction() >= 0 ? "建" : "　");
}

}  // namespace

CShipBuildView::CShipBuildView(const CScreenEntry& entry)
    : CTurnScreen(entry, entry.bCentral ? "product6a.bmp" : "product6b.bmp", kSpots),
      m_building(ActiveDoc(), entry.bCentral),
      m_marks(LoadPicture("mark25.bmp")) {}

void CShipBuildView::OnInitialUpdate() {
  const bool bCentral = m_building.IsCentral();
  // Row i of the list is yard i of GetYards(), for the texts, the menu and GetYard alike. Sorting
  // the list alone would send orders to the wrong yard.
  m_yards.getRow = [this](int i) { return GetYardRow(*m_building.GetYards()[i]); };
  m_yards.getMenu = [this](int i) { return GetYardMenu(*m_building.GetYards()[i]); };
  m_yards.Create(*this, kYards, YardList(bCentral),
                 bCentral ? std::span<const CColumn>(kCentralYardColumns) : kLocalYardColumns);
  m_yards.Refill(static_cast<int>(m_building.GetYards().size()));
  // The selection and the scroll bar must both exist before ShowYard below, which resets the bar
  // and looks up the chosen yard.
  m_yards.SetCurSel(0);
  m_scroll.Create(*this, kScroll, kDockScroll);
  // Brings the yard the news is about into view: it is selected, its docks are listed from the
  // first on, and UpdateWindow paints them at once.
  m_building.onNews = [this](CBase& yard) {
    const auto& aYards = m_building.GetYards();
    m_yards.SetCurSel(static_cast<int>(std::find(aYards.begin(), aYards.end(), &yard) - aYards.begin()));
    ShowYard();
    UpdateWindow();
  };
  ShowYard();
  Open(&m_yards);
}

// The player sees the screen before he is asked.
void CShipBuildView::OnStep(CStep& step) {
  // The flag is taken only at kStepReady, as && leaves it alone for other steps, and it is cleared
  // at once, so the question comes a single time. The step then goes on to the base class in
  // either case.
  if (step.nCode == kStepReady && std::exchange(m_bPhaseStart, false)) {
    m_building.AskForFinishedShips();
    Refresh();
  }
  return CTurnScreen::OnStep(step);
}

void CShipBuildView::FinishPhase() {
  m_building.Finish();
  PostPhaseEnd();
}

// ---- what is shown

std::vector<int> ListDocks(const CDock& dock, int nOrder) {
  // Slots without a dock are left out. The sort is stable, so docks with the same key stay in the
  // order of their numbers.
  std::vector<int> aDocks;
  for (int i = 0; i < CDock::kSlots; ++i)
    if (dock.m_aSlots[i].m_nSize != kNoDock) aDocks.push_back(i);
  std::ranges::stable_sort(aDocks, {}, [&](int i) {
    const CDockSlot& slot = dock.m_aSlots[i];
    // With slot 0 occupied, 1 free, 2 being built and 3 occupied, kEmptyFirst gives 2, 1, 0, 3,
    // kOccupiedFirst 0, 3, 1, 2, and kBySlot, where each key is 0, leaves 0, 1, 2, 3.
    if (nOrder == kEmptyFirst) return slot.IsOccupied() ? 2 : slot.m_bUnderConstruction ? 0 : 1;
    return nOrder == kOccupiedFirst && !slot.IsOccupied() ? 1 : 0;
  });
  return aDocks;
}

int CShipBuildView::GetDock(int nRow) const {
  // With seven docks and the bar at 2, row 4 shows entry 6, the last. With three docks row 3 lies
  // past the end and gives -1, which callers must test before they use it as a slot.
  const size_t i = m_scroll.GetScrollPos() + nRow;
  return i < m_aDocks.size() ? m_aDocks[i] : -1;
}

void CShipBuildView::ShowYard() {
  // Must come before Refresh, which keeps the scroll position it finds.
  m_scroll.SetScrollPos(0);
  Refresh();
}

void CShipBuildView::Refresh() {
  if (!m_yards.IsWindow()) return;
  // Forecast first, because the repainting asked for below shows its results, such as the
  // stockpile after this turn.
  m_building.Forecast();
  m_aDocks = ListDocks(*GetYard().m_Dock, m_nOrder);
  const int nDocks = static_cast<int>(m_aDocks.size());
  m_scroll.SetScrollInfo({nDocks, kDockRows, m_scroll.GetScrollPos()});
  // With five docks or fewer there is nothing to scroll; the disabled bar also keeps Tab from
  // leading to it.
  m_scroll.EnableWindow(nDocks > kDockRows);
  m_yards.Invalidate();
  Invalidate();
}

void CShipBuildView::OnNotice(int nId, ENotice notice) {
  CTurnScreen::OnNotice(nId, notice);
  if (nId == kScroll) Invalidate();
  if (nId == kYards && notice == ENotice::kSelected) ShowYard();
  // A double click on a yard opens the dock in the topmost row. OnSpot does not check whether a
  // spot is enabled, so that is asked here.
  if (nId == kYards && notice == ENotice::kDoubleClicked && IsSpotEnabled(kFirstDock)) OnSpot(kFirstDock);
}

// Tab leads from the yards to their docks, whose scroll bar takes the arrow keys then, and back.
bool CShipBuildView::OnDialogKey(const CKeyPress& key, CWnd& focus) {
  // Shift swaps start and goal. Tab is handled only if the focus is at the start and the bar is
  // enabled; other keys and cases go to the base class.
  CWnd *pFrom = &m_yards, *pTo = &m_scroll;
  if (key.bShift) std::swap(pFrom, pTo);
  if (key.nKey != kKeyTab || &focus != pFrom || !m_scroll.IsEnabled()) return CTurnScreen::OnDialogKey(key, focus);
  pTo->SetFocus();
  return true;
}

// ---- docks

bool CShipBuildView::IsSpotEnabled(int nSpot) const {
  // Before the list exists no yard can be asked for, so only the end of the phase is open.
  if (!m_yards.IsWindow()) return nSpot == kEndPhase;
  if (nSpot == kInPort) return !ActiveDoc().GetShipArray().GetShipsAtBase(GetYard()).IsEmpty();
  if (nSpot < kFirstDock || nSpot >= kFirstDock + kDockRows) return true;
  const int nDock = GetDock(nSpot - kFirstDock);
  // A row can be clicked only if it holds a dock and that dock is finished; one still being built
  // takes no orders.
  return nDock >= 0 && GetYard().m_Dock->m_aSlots[nDock].IsFinished();
}

bool CShipBuildView::IsSpotSelected(int nSpot) const { return nSpot == kFirstOrder + m_nOrder; }

void CShipBuildView::OnSpot(int nSpot) {
  if (nSpot == kInPort) {
    const CCursorBack back;
    const CDimmed dimmed(*this);
    CBaseShipListDlg(this, GetYard()).DoModal();
  } else if (nSpot < kFirstDock + kDockRows) {
    OpenDock(GetDock(nSpot - kFirstDock));
  } else {
    // Undoes the numbering of the order spots: kFirstOrder + 1 becomes 1, kEmptyFirst. The docks
    // are then listed from the top again.
    m_nOrder = nSpot - kFirstOrder;
    ShowYard();
  }
}

void CShipBuildView::OpenDock(int nDock) {
  // The position is noted before the dialog opens and restored afterwards unless the dialog says
  // through LeavesCursor() that the cursor should stay. The inner block ends dialog and dimming
  // before Refresh runs.
  const CPoint cursor = Desktop().GetCursorPos();
  {
    const CDimmed dimmed(*this);
    CDockDlg dialog(this, CDockOrders(ActiveDoc(), GetYard(), nDock));
    dialog.DoModal();
    if (!dialog.LeavesCursor()) Desktop().SetCursorPos(cursor);
  }
  Refresh();
}

// ---- yards

CListRow CShipBuildView::GetYardRow(const CBase& yard) const {
  // Seven cells common to both lists; the two stocks follow for local yards only, then the
  // factory, which makes ten or eight, as many as the columns.
  CListRow row{{yard.GetName(), RegionNames[yard.m_nRegion], SideNames[yard.m_nSide],
                Format("%3d", yard.m_nPublicOrder), Format("%3d", yard.m_nCivilLevel),
                Format("%4d", yard.m_nProductionPower), FormatDocks(*yard.m_Dock)}};
  if (!m_building.IsCentral())
    for (const int nMaterial : {kIron, kCement})
      row.aCells.push_back(Format("%7d", yard.m_StockNotMoved.GetAmount(nMaterial)));
  row.aCells.push_back(yard.m_bExpanding ? CListCell("工場増築", kCyan) : "通常");
  return row;
}

CActionMenu CShipBuildView::GetYardMenu(CBase& yard) {
  CActionMenu menu = RecordMenu(yard);
  // Outside the expansion turns the menu has the record entries alone. On them it offers either to
  // cancel or to order; an order that would be refused stays in the menu in red, and choosing it
  // tells the reason.
  if (!IsExpansionTurn(ActiveDoc())) return menu;
  if (yard.m_bExpanding)
    menu.push_back({yard.GetName() + "の工場増築の解除(&E)", [this, &yard] {
                      m_building.CancelExpansion(yard);
                      Refresh();
                    }});
  else
    menu.push_back({.strText = yard.GetName() + "の工場増築(&E)",
                    .run = [this, &yard] { OrderExpansion(yard); },
                    .color = m_building.CheckExpansion(yard) ? kRed : kMenuText});
  return menu;
}

void CShipBuildView::OrderExpansion(CBase& yard) {
  const CCursorBack back;
  if (const CRefusal why = m_building.CheckExpansion(yard)) return Tell(why);
  int nSize = kNoDock;
  // The size is asked for only if no dock has been begun in this yard. Leaving the dialog without
  // a size gives kNoDock and drops the whole order; with a dock already begun, Expand receives
  // kNoDock.
  if (!CShipBuilding::IsDockBegun(yard)) {
    const CDimmed dimmed(*this);
    CDockSizeDlg dialog(this, yard.m_nProductionPower);
    dialog.DoModal();
    nSize = dialog.GetSize();
    if (nSize == kNoDock) return;
  }
  m_building.Expand(yard, nSize);
  ShowYard();
}

// ---- painting

void CShipBuildView::DrawContents(CCanvas& canvas) {
  CTurnScreen::DrawContents(canvas);
  if (!m_yards.IsWindow()) return;
  if (IsExpansionTurn(ActiveDoc())) {
    const CPoint face = kExpansionTurnFace;
    const CRect& sign = kExpansionTurnSign;
    // Copies the sign from the hidden part of the background to its place at the top.
    canvas.Draw(GetBackground(), CRect::At(face.x, face.y, sign.Width(), sign.Height()), sign.TopLeft());
  }
  if (m_building.IsCentral()) DrawStockpile(canvas);
  DrawMap(canvas);

  const CDock& dock = *GetYard().m_Dock;
  const std::string strDocks =
      FullWidth(Format("大×%d 中×%d 小×%d", dock.CountFinishedOfSize(kLargeDock), dock.CountFinishedOfSize(kMediumDock),
                       dock.CountFinishedOfSize(kSmallDock)));
  canvas.Text(kYardCells[0].place, GetYard().GetName(), FontGothic18, kYellow);
  canvas.Text(kYardCells[1].place, strDocks, FontGothic12);
  canvas.Text(kYardCells[2].place, CShipBuilding::IsDockBegun(GetYard()) ? "あり" : "なし", FontGothic14, kWhite,
              kCenter);
  for (int nRow = 0; nRow < kDockRows; ++nRow)
    if (const int nDock = GetDock(nRow); nDock >= 0) DrawDock(canvas, nRow, nDock);
}

void CShipBuildView::DrawStockpile(CCanvas& canvas) const {
  const CSinarioHeader& header = ActiveDoc().GetSinarioHeader();
  const CMaterial after = m_building.GetStockpileAfterwards();
  for (int i = 0; i < kStockRows; ++i) {
    // Row i is material kIron + i, the same count by which the background labels the rows. A
    // shortfall after this turn shows as a red negative number.
    const int nNow = header.m_Stockpile.GetAmount(kIron + i), nThen = after.GetAmount(kIron + i);
    canvas.Text(StockCell(i, false), std::to_string(nNow), FontGothic14, kWhite, kRight);
    canvas.Text(StockCell(i, true), std::to_string(nThen), FontGothic14, nThen < 0 ? kRed : kWhite, kRight);
  }
  DrawCells(canvas, kYardMidgets, {std::to_string(header.m_nMidgetSubStock)});
}

// The yards; an arrow points at the chosen one.
void CShipBuildView::DrawMap(CCanvas& canvas) {
  // Central yards have a point of their own for this screen. For the others a position on a map of
  // 1024 by 660 is scaled down to 280 by 180: (512, 330) lands at (872, 138). A yard without a
  // position gets no mark.
  const auto getPlace = [this](const CBase& yard) {
    if (m_building.IsCentral()) return yard.m_ptProductionScreen;
    const CRect& map = kYardWorldMap;
    return yard.m_ptPos.IsSet()
               ? CPoint{map.left + yard.m_ptPos.x * map.Width() / 1024, map.top + yard.m_ptPos.y * map.Height() / 660}
               : kUnsetPoint;
  };
  for (const CBase* p : m_building.GetYards()) {
    const CPoint place = getPlace(*p);
    if (!place.IsSet()) continue;
    if (m_building.IsCentral())
      canvas.Draw(m_marks, {0, 0, 6, 6}, place);
    else
      canvas.Fill(CRect::At(place.x, place.y, 3, 3), kWhite);
  }
  PointAt(canvas, getPlace(GetYard()));
}

void CShipBuildView::DrawDock(CCanvas& canvas, int nRow, int nDock) {
  const CDock& dock = *GetYard().m_Dock;
  const CDockSlot& slot = dock.m_aSlots[nDock];
  // Only the corner of the place is used; the size comes from the tile.
  const auto draw = [&](const CRect& tile, const CRect& place) {
    canvas.Draw(GetBackground(), tile, DockRow(place, nRow).TopLeft());
  };
  // Number and size are drawn for each listed dock. A dock being built then shows its progress and
  // a free one the empty basin, and both end there; what follows may rely on an occupied slot.
  draw(DockNumberTile(nDock), kDockNumber);
  draw(DockSizeTile(slot.m_nSize), kDockSize);
  if (slot.m_bUnderConstruction) {
    draw(kDockBeingBuilt, kDockPlace);
    canvas.Text(DockRow(kDockProgress, nRow), Format("%3d/%3d", dock.m_nProgress, dock.GetCapacity(nDock)),
                FontGothic14, kWhite, kCenter);
    return;
  }
  if (!slot.IsOccupied()) return draw(kFreeDock, kDockPlace);

  const CSinarioHeader& header = ActiveDoc().GetSinarioHeader();
  const CShip* const pShip = slot.m_pShip;
  // An occupied slot holds either a ship or only the order for a class. Without a ship the class
  // comes from m_pOrder, its name stands in for the ship's, and both gauges are at zero.
  const CClass& type = pShip ? *pShip->m_pClass : *slot.m_pOrder;
  const bool bRepair = slot.m_nJob == kDockRepair || slot.m_nJob == kDockRefit;
  // A negative result means that no date can be given: dashes are shown then, and otherwise the
  // date that many turns ahead.
  const int nTurns = GetTurnsOfDockWork(header, slot);
  const int nUpper = pShip ? pShip->m_nUpper : 0, nLower = pShip ? pShip->m_nLower : 0;
  DrawSymbol(canvas, DockRow(kDockPlace, nRow).TopLeft(), "clssymbg.bmp", "clssym%d.bmp", type.m_nGraphic);
  DrawCells(canvas, DockCells(nRow),
            {pShip ? pShip->GetName() : type.m_strName, type.GetTypeName(), type.m_strName,
             BodySizeNames[type.m_pBody->GetSizeClass()],
             std::to_string(bRepair ? GetRepairWork(header, type) : type.m_nBuildSize),
             FormatStructure(nUpper, type.m_nUpper), FormatStructure(nLower, type.GetMaxLowerStructure()),
             nTurns < 0 ? "------" : CDays(header.m_nDate + nTurns).FormatShort()});
  canvas.Gauge(DockRow(kDockGauges[0], nRow), type.m_nUpper, nUpper);
  canvas.Gauge(DockRow(kDockGauges[1], nRow), type.GetMaxLowerStructure(), nLower);
  // One tile has to speak for several states, so the first that applies wins: a paused job hides a
  // shortage, and a shortage of cement hides one of iron.
  const int nJob = slot.m_bPaused        ? kDockPaused
                   : slot.m_bCementShort ? kTileCementShort
                   : slot.m_bIronShort   ? kTileIronShort
                                         : slot.m_nJob;
  // No tile is painted for kDockIdle, so nothing may be drawn for it.
  if (nJob != kDockIdle) draw(DockJobTile(nJob), kDockJob);
  draw(DockCommissionTile(!pShip || pShip->m_bUnderConstruction), kDockCommission);
}
