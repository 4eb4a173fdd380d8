/*
 * Lets the player rearrange a base's aircraft list, whose order decides who is serviced first. The
 * dialog works on its own list: each move swaps neighbours there, makes a new forecast and refills
 * the rows. The base receives the new order only on OK, after which OrderAircraft notifies the
 * other windows. The step table at the end opens the dialog from the main frame.
 */
#include "orders/air/base_air_order_dialog.h"

#include "data/forces/air_texts.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "doc/map_selection.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "frame/player_order.h"
#include "info/info_windows.h"
#include "orders/air/base_air_order_layout.h"
#include "platform/text.h"
#include "ui/data_watcher.h"
#include "ui/steps.h"

namespace {
enum { kTop = kFirstControl, kUp, kDown, kBottom, kAircraftList };
constexpr CSpot kSpots[] = {{kTop, kBaseAirOrderTop},       {kUp, kBaseAirOrderUp},         {kDown, kBaseAirOrderDown},
                            {kBottom, kBaseAirOrderBottom}, {kCancel, kBaseAirOrderCancel}, {kOk, kBaseAirOrderOk}};
}  // namespace

// Hands the capacity down the list from the top. Each entry takes as many whole aircraft as it can
// pay for, and the rest passes on. With capacity 20, five used aircraft at 3 points take 15; of
// four at 4 points one is served, which leaves 1 point for the next entry. Types that cost 0
// points are all served, which also avoids a division by zero.
std::vector<int> ForecastService(const CAirList& aircraft, int nCapacity) {
  std::vector<int> aServed;
  for (const CAirEntry& entry : aircraft) {
    const int nPoints = entry.m_pType->m_nMaintenancePoints;
    aServed.push_back(nPoints > 0 ? std::min(entry.m_nUsed, nCapacity / nPoints) : entry.m_nUsed);
    nCapacity -= nPoints * aServed.back();
  }
  return aServed;
}

void OrderAircraft(CWnd& parent, CBase& base) {
  if (CBaseAirOrderDlg(&parent, base).DoModal() == kOk) NotifyDataChanged(kAircraftMoved, &base);
}

CBaseAirOrderDlg::CBaseAirOrderDlg(CWnd* pParent, CBase& base)
    : CPictureDialog(pParent, "航空機整備順", "airorder1.bmp", kBaseAirOrderSize, kSpots),
      m_base(base),
      m_aircraft(base.m_AirList) {}

bool CBaseAirOrderDlg::OnInitDialog() {
  // Reads m_aMaintained by row, so the forecast must be as long as the list whenever rows are
  // fetched.
  m_list.getRow = [this](int i) {
    const CAirEntry& entry = m_aircraft[i];
    const CAir& air = *entry.m_pType;
    return CListRow{{air.m_strName, std::to_string(air.m_nLaunchLevel), AirShortRoleNames[air.m_nRole],
                     AirShortBasingNames[air.m_nBasing], Format("%2d:%3d", air.m_nMaintenancePoints, m_aMaintained[i]),
                     std::to_string(entry.m_nReady), std::to_string(entry.m_nUsed)}};
  };
  m_list.getMenu = [this](int i) { return RecordMenu(*m_aircraft[i].m_pType); };
  m_list.Create(*this, kAircraftList, kBaseAirOrderRows, kBaseAirOrderColumns);
  ShowOrder();
  m_list.SetCurSel(0);
  return true;
}

void CBaseAirOrderDlg::ShowOrder() {
  // The forecast depends on the order, so it is made anew after each move and before the rows are
  // refilled.
  m_aMaintained = ForecastService(m_aircraft, m_base.m_LandList.GetFirstMaintenanceCapacity());
  m_list.Refill(m_aircraft.GetListSize());
  Invalidate();
}

bool CBaseAirOrderDlg::IsSpotEnabled(int nSpot) const {
  // Without a selection the row is negative and all four moves are off. OnSpot relies on this, as
  // it swaps without checking the range.
  const int nRow = m_list.GetCurSel();
  if (nSpot == kTop || nSpot == kUp) return nRow > 0;
  if (nSpot == kDown || nSpot == kBottom) return nRow >= 0 && nRow + 1 < m_aircraft.GetListSize();
  return true;
}

void CBaseAirOrderDlg::OnSpot(int nSpot) {
  int nRow = m_list.GetCurSel();
  const int nStep = nSpot == kTop || nSpot == kUp ? -1 : 1;
  // Moving to an end goes by single swaps, so the other entries keep their order. In A B C D, kTop
  // on C gives A C B D and then C A B D.
  do {
    m_aircraft.SwapEntries(nRow, nRow + nStep);
    nRow += nStep;
  } while ((nSpot == kTop && nRow > 0) || (nSpot == kBottom && nRow + 1 < m_aircraft.GetListSize()));
  // The selection goes along with the moved entry, so that another press moves the same aircraft
  // on.
  m_list.SetCurSel(nRow);
  ShowOrder();
}

// Two quick presses are two steps.
void CBaseAirOrderDlg::OnSpotDoubleClick(int nSpot) {
  // The moves to the top and bottom are left out, as the first press has already brought the entry
  // to the end.
  if (nSpot == kUp || nSpot == kDown) OnSpot(nSpot);
}

void CBaseAirOrderDlg::OnOK() {
  m_base.m_AirList = m_aircraft;
  EndDialog(kOk);
}

void CBaseAirOrderDlg::DrawContents(CCanvas& canvas) {
  const CLandList& units = m_base.m_LandList;
  // Negative when the base has no maintenance troops; zeros are shown then.
  const int i = units.FindMaintenanceTroops();
  canvas.Text(kBaseAirOrderName, m_base.GetName());
  DrawCells(
      canvas, kBaseAirOrderCells,
      {std::to_string(m_base.m_nAirfieldCapacity),
       Format("%5d/%5d/%5d", m_aircraft.CountNonSeaplanes(), m_aircraft.CountSeaplanes(), m_aircraft.GetListTotal()),
       Format("%4d/%4d", i < 0 ? 0 : units[i].m_nReady, i < 0 ? 0 : units[i].m_nUsed),
       std::to_string(units.GetFirstMaintenanceCapacity())});
}

// ---- the main frame's

namespace {
void OrderAtBase(CMainFrame&, CStep& step) {
  CBase* pBase = GetStepBase(step);
  // Without a base for the step there is nothing to order.
  if (!pBase) return;
  SelectPoint(ActiveDoc(), pBase);
  const CModalDialogOpen open;
  OrderAircraft(*GetOrderMapFrame(), *pBase);
}
constexpr CFrameStep kSteps[] = {{kStepBaseAirOrder, OrderAtBase}};
}  // namespace

// With constinit the span is set before any dynamic initialisation, so static objects elsewhere
// can read it at start-up.
constinit const std::span<const CFrameStep> BaseAirOrderSteps = kSteps;
