/*
 * Shows the ships of a force beside those that could join it and moves them across. The plan
 * decides who is where; RefreshAll copies its two sides into m_aOthers and m_aShips, from which
 * the lists read their rows by index. So each change of the plan must be followed by RefreshAll or
 * ShowFromTop. Page and order are kept in a view owned by the caller, and so outlast the window.
 */
#include "orders/fleet/fleet_rows_dialog.h"

#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "info/info_windows.h"
#include "info/port_ships_dialog.h"
#include "orders/port_panel_view.h"
#include "platform/text.h"
#include "ui/cursor_back.h"
#include "ui/question.h"

CListRow GetFleetShipRow(const CShip& ship, EForcePage page, const CBasePoint* pPlace) {
  CListRow row = GetForceShipRow(ship, page, kForceOwn, kListForFleets);
  // Only the state page has a column for the place, so the other pages get no extra cell.
  if (page == kForcePageState) row.aCells.push_back(pPlace ? pPlace->GetName() : std::string(18, '-'));
  return row;
}

std::vector<CListCell> GetFleetTotals(const CShipArray& ships) {
  constexpr ESummaryShips kKinds[] = {kSummaryBattleships,     kSummaryCarriers,       kSummaryCruisers,
                                      kSummarySmallWarships,   kSummarySubmarines,     kSummarySeaplaneTenders,
                                      kSummaryLargeTransports, kSummaryTransportShips, kSummaryTankers,
                                      kSummaryOthers};
  CShipTotal total;
  total.AddShipsSummary(ships);
  CCarryTotal cargo;
  cargo.AddShips(ships);
  CAirTotal aircraft;
  aircraft.AddShips(ships);

  std::vector<CListCell> aTexts;
  const auto add = [&](int n) { aTexts.emplace_back(std::to_string(n)); };
  // The cast to void gives both branches the same type, which the conditional needs.
  const auto addIf = [&](bool bHas, int n) { bHas ? add(n) : void(aTexts.emplace_back("--")); };
  add(total.m_nMaxSteps);
  for (const int n : {total.m_nSurfaceSpeed, total.m_nSurfaceMove}) addIf(!ships.IsEmpty(), n);
  // Both cells depend on the submerged speed: where it's 0, the move shows dashes too.
  for (const int n : {total.m_nSubmergedSpeed, total.m_nSubmergedMove}) addIf(total.m_nSubmergedSpeed > 0, n);
  aTexts.emplace_back(Format("%dkm", ships.IsEmpty() ? 0 : total.m_nRange));
  for (const ESummaryShips i : kKinds) add(total.m_aCounters[i]);
  for (int i = 0; i < kMaterialCount; ++i) add(cargo.m_Materials.GetAmount(i));
  for (const int n : {aircraft.GetFighterCount(), aircraft.GetBomberCount(), aircraft.GetReconCount(),
                      aircraft.GetTransportCount(), aircraft.GetMissileCount()})
    add(n);
  for (const int n : cargo.m_aLandUnits) add(n);
  return aTexts;
}

// The plan may be a member of the derived window and not yet constructed at this point, so the
// constructor only stores the reference.
CFleetPlanDlg::CFleetPlanDlg(CWnd* pParent, const std::string& strCaption, std::string strPicture,
                             std::span<const CSpot> spots, const CFleetRowsLayout& layout, CFleetPlan& plan,
                             CFleetView& view)
    : CPictureDialog(pParent, strCaption, std::move(strPicture), kFleetRowsSize, spots),
      CInfoView(static_cast<CWnd&>(*this)),
      m_layout(layout),
      m_plan(plan),
      m_view(view) {}

bool CFleetPlanDlg::OnInitDialog() {
  m_others.getRow = [this](int i) { return GetRow(*m_aOthers[i], true); };
  m_ships.getRow = [this](int i) { return GetRow(*m_aShips[i], false); };
  const auto create = [this](CNotifyListBox& list, int nId, const CRect& rect, const CShipArray& aShips) {
    // The reference leads to the member array, not to a copy, so the menu still finds the right
    // ship after a refresh.
    list.getMenu = [&aShips](int i) { return RecordMenu(*aShips[i]); };
    list.Create(*this, nId, rect, kFleetRowsColumns[m_view.page], 5);
  };
  create(m_others, kOtherList, m_layout.others, m_aOthers);
  create(m_ships, kForceList, m_layout.force, m_aShips);
  // A window without order buttons leaves the plan's own order alone.
  if (FindSpot(kOrder)) m_plan.m_order = m_view.order;
  ShowFromTop();
  m_others.SetFocus();
  // False, because the focus has just been set here.
  return false;
}

void CFleetPlanDlg::RefreshAll() {
  // The arrays come before Refill, as the rows are read from them.
  m_aOthers = m_plan.GetOtherShips();
  m_aShips = m_plan.GetForceShips();
  m_others.Refill(m_aOthers.GetSize());
  m_ships.Refill(m_aShips.GetSize());
  m_others.Invalidate();
  m_ships.Invalidate();
  Invalidate();
}

void CFleetPlanDlg::ShowFromTop() {
  RefreshAll();
  m_others.SetCurSel(0);
  m_ships.SetCurSel(0);
}

// ---- what it shows

CListRow CFleetPlanDlg::GetRow(const CShip& ship, bool bOther) const {
  const CBasePoint* pPlace = bOther && FindSpot(kOrder) ? m_plan.GetPlace(ship) : nullptr;  // else it's always the same
  CListRow row = GetFleetShipRow(ship, m_view.page, pPlace);
  // Red marks a ship that the plan would refuse. Ships under construction keep the colour they
  // came with.
  if (bOther && !ship.m_bUnderConstruction && m_plan.GetRefusal(ship)) row.text = kRed;
  return row;
}

void CFleetPlanDlg::DrawContents(CCanvas& canvas) {
  // Titles are drawn over the background for the other pages only; the state page uses what the
  // picture shows.
  if (m_view.page != kForcePageState)
    for (const CRect& list : {m_layout.others, m_layout.force})
      canvas.Draw(GetBackground(), FleetRowsPageTitles(m_view.page), FleetRowsTitles(list).TopLeft());
  canvas.Text(FleetRowsForceName(m_layout), m_plan.GetForce().GetName(), FontGothic16Bold);
  DrawCells(canvas, FleetTotals(m_layout), GetFleetTotals(m_aShips));
}

void CFleetPlanDlg::DrawPort(CCanvas& canvas, const CBase& base) const {
  const int nCapacity = base.GetPortCapacity();
  DrawPortPanel(canvas, ActiveDoc(), base, base.m_LandList, m_aOthers);
  // The room left counts only ships outside the force: with a capacity of 100 and 30 steps in the
  // list it's 70, and it grows as ships join.
  canvas.Text(kPortSpace,
              nCapacity == CBase::kRoomForAll ? "無制限" : std::to_string(nCapacity - m_aOthers.GetTotalMaxSteps()),
              FontGothic14, kWhite, kRight);
}

// ---- what the player does

bool CFleetPlanDlg::IsSpotSelected(int nSpot) const {
  // Pages and orders are two runs of numbers, so one spot of each can be selected at once.
  return nSpot == kPage + m_view.page || nSpot == kOrder + m_plan.m_order;
}

void CFleetPlanDlg::OnSpot(int nSpot) {
  // Numbers below kOrder are pages, those below kOwnControls orders. Higher ones belong to the
  // derived window, which changes the plan first and then calls this to show it.
  if (nSpot < kOrder) return ShowPage(nSpot - kPage);
  if (nSpot < kOwnControls) m_plan.m_order = m_view.order = static_cast<EShipOrder>(nSpot - kOrder);
  ShowFromTop();
}

void CFleetPlanDlg::ShowPage(int nPage) {
  m_view.page = static_cast<EForcePage>(nPage);
  // The ships remain the same, so new columns are enough and the plan isn't read again.
  m_others.SetColumns(kFleetRowsColumns[nPage]);
  m_ships.SetColumns(kFleetRowsColumns[nPage]);
  Invalidate();
}

bool CFleetPlanDlg::OnKeyDown(const CKeyPress& key) {
  if (key.nKey != kKeyLeft && key.nKey != kKeyRight) return CPictureDialog::OnKeyDown(key);
  // Adding the count less one steps back without going negative: with three pages, left from page
  // 0 gives (0 + 2) % 3 = 2.
  ShowPage((m_view.page + (key.nKey == kKeyRight ? 1 : kForcePageCount - 1)) % kForcePageCount);
  return true;
}

void CFleetPlanDlg::OnNotice(int nId, ENotice notice) {
  if (notice != ENotice::kDoubleClicked) return;
  if (nId == kOtherList) Bring(*m_aOthers[m_others.GetCurSel()], true);
  if (nId == kForceList) Bring(*m_aShips[m_ships.GetCurSel()], false);
}

void CFleetPlanDlg::Bring(CShip& ship, bool bIntoForce) {
  if (!bIntoForce)
    m_plan.Leave(ship);
  else if (!m_plan.Join(ship)) {
    const CCursorBack back;
    return Tell(m_plan.GetRefusal(ship));
  }
  RefreshAll();
  // The index is looked up after the refresh, since the ship's place in its new list depends on
  // the order. The arrays hold pointers, so the reference to the ship outlives their renewal.
  bIntoForce ? m_ships.SetCurSel(m_aShips.IndexOf(&ship)) : m_others.SetCurSel(m_aOthers.IndexOf(&ship));
}
