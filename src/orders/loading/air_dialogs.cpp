/*
 * Dialogs that move aircraft between a port and a ship. The Ask functions build a transfer, let a
 * dialog edit it and return the chosen aircraft, or nothing if the player didn't confirm; carrying
 * out the move is left to the caller. CShipAirDlg serves both directions, told apart by layout,
 * buttons and transfer. Its lists and drawing read two copies of the aircraft as they will be,
 * which ShowAmounts() renews from the transfer.
 */
#include "orders/loading/air_dialogs.h"

#include "data/forces/air_texts.h"
#include "data/forces/ship.h"
#include "data/forces/transport_mode.h"
#include "data/world/base.h"
#include "info/info_windows.h"
#include "orders/loading/air_layout.h"
#include "orders/loading/ship_panel_view.h"
#include "platform/text.h"
#include "ui/cursor_back.h"

namespace {
// Numbered from the end of the base dialog's own controls, so that the ids don't collide.
enum { kPortAircraft = CShipTransferDlg::kOwnControls, kShipAircraft };

constexpr CSpot kLoadSpots[] = {
    {CShipTransferDlg::kClear, kAirLoadClear}, {kCancel, kAirLoadCancel}, {kOk, kAirLoadOk}};
constexpr CSpot kUnloadSpots[] = {{CShipTransferDlg::kAll, kAirUnloadAll},
                                  {CShipTransferDlg::kClear, kAirUnloadClear},
                                  {kCancel, kAirUnloadCancel},
                                  {kOk, kAirUnloadOk}};
}  // namespace

std::optional<CAirList> AskAircraftToLoad(CWnd* pParent, CBase& port, CShip& ship, const CPortStock& stock) {
  CAirLoad load(port, ship, stock);
  // The dialog lives only within this if, while the transfer it edits outlives it and still holds
  // the amounts for the result.
  if (CShipAirLoadDlg dialog(pParent, load); dialog.DoModal() != kOk) return {};
  return load.CreateResultList();
}

std::optional<CAirList> AskAircraftToUnload(CWnd* pParent, CBase& port, CShip& ship, const CPortStock& stock) {
  CAirUnload unload(port, ship, stock);
  // Declared before the dialog, so it is destroyed only after the dialog is gone, on both ways
  // out.
  const CCursorBack back;
  if (CShipAirUnloadDlg dialog(pParent, unload); dialog.DoModal() != kOk) return {};
  return unload.CreateResultList();
}

CShipAirDlg::CShipAirDlg(CWnd* pParent, const CAirTransferLayout& layout, std::span<const CSpot> spots,
                         CAirTransfer& aircraft, EDirection direction)
    : CShipTransferDlg(pParent, layout.pszTitle, layout.pszPicture, kAirTransferSize, spots, aircraft, direction),
      m_layout(layout),
      m_aircraft(aircraft) {}

bool CShipAirDlg::OnInitDialog() {
  // The row function keeps a reference to the list it is given. That must be a member of the
  // dialog, as the rows are read long after OnInitDialog() has returned; a local copy would
  // dangle.
  const auto create = [this](CNotifyListBox& list, int nId, const CRect& place, std::span<const CColumn> columns,
                             const CAirList& aircraft) {
    list.getRow = [this, &aircraft](int i) {
      const CAirEntry& entry = aircraft[i];
      const CAir& air = *entry.m_pType;
      // These can only be transported.
      const bool bStranded =
          m_direction == kLoads && &aircraft == &m_shipAircraft && !m_aircraft.GetShip().m_pClass->HasAirfieldFor(air);
      return CListRow{{air.m_strName, std::to_string(air.m_nLaunchLevel), std::to_string(air.m_nEngines),
                       AirShortRoleNames[air.m_nRole], AirShortBasingNames[air.m_nBasing],
                       std::to_string(entry.m_nReady), std::to_string(entry.m_nUsed)},
                      bStranded ? kYellow : kWhite};
    };
    list.getMenu = [&aircraft](int i) { return RecordMenu(*aircraft[i].m_pType); };
    list.Create(*this, nId, place, columns);
  };
  create(m_portList, kPortAircraft, m_layout.portList, m_layout.portColumns, m_portAircraft);
  create(m_shipList, kShipAircraft, m_layout.shipList, m_layout.shipColumns, m_shipAircraft);
  ChooseFrom(0);
  return false;
}

void CShipAirDlg::ShowAmounts() {
  // Both copies are renewed before Refill(), since the row functions read them by index and the
  // new length must fit.
  m_portAircraft = m_aircraft.GetPortAircraft();
  m_shipAircraft = m_aircraft.GetShipAircraft();
  m_portList.Refill(m_portAircraft.GetListSize());
  m_shipList.Refill(m_shipAircraft.GetListSize());
  CShipTransferDlg::ShowAmounts();
}

void CShipAirDlg::DrawContents(CCanvas& canvas) {
  const CBase& port = m_aircraft.GetPort();
  const CClass& type = *m_aircraft.GetShip().m_pClass;
  canvas.Text(kAirTransferPort, port.GetName(), FontGothic16Bold);
  DrawCells(canvas, kAirTransferStock,
            {Format("%6d/%6d/%6d", m_portAircraft.CountNonSeaplanes(), m_portAircraft.CountSeaplanes(),
                    m_portAircraft.GetTotalAircraft()),
             std::to_string(port.m_nAirfieldCapacity)});

  // Counts the aircraft as they will be after the transfer, so cells, gauge and icon follow each
  // change of an amount.
  const int nUsed = m_shipAircraft.GetSpaceUsed();
  // The limit depends on the load itself. The space left and the gauge use it, while the cell of
  // used space shows the class's own m_nAircraft, so the two need not add up.
  const int nLimit = GetAircraftRoom(type, nUsed);
  DrawShipPanel(canvas, m_layout.ship, m_aircraft.GetShip(), m_shipAircraft);
  DrawCells(canvas, m_layout.ship.At(kAirTransferShip),
            {std::to_string(type.m_nAirfield), MarkText(type.m_bCarrierAircraft),
             MarkText(type.m_bShipSeaplanes || type.m_bSubmarineAircraft), MarkText(type.m_bLandAircraft),
             Format("%5d/%5d", nUsed, type.m_nAircraft), std::to_string(nLimit - nUsed)});
  canvas.Gauge(m_layout.ship.At(kAirTransferGauge), nLimit, nUsed);
  if (type.m_bCarrierAircraft) {
    const CRect place = m_layout.ship.At(kAirTransferCarrier);
    // The second icon stands one width to the right of the first. For loading they begin at x =
    // 552 and are 318 - 246 = 72 wide, so a mere transport load takes the one at 624. Both lie at
    // y = 420, just below the visible window.
    const int nIcon = m_layout.nCarrierIcons + (IsTransportLoad(type, nUsed) ? place.Width() : 0);
    canvas.Draw(GetBackground(), CRect::At(nIcon, kAirTransferSize.cy, place.Width(), place.Height()), place.TopLeft());
  }
}

// ---- loading

CShipAirLoadDlg::CShipAirLoadDlg(CWnd* pParent, CAirLoad& load)
    : CShipAirDlg(pParent, kAirLoadLayout, kLoadSpots, load, kLoads) {}

// ---- unloading

CShipAirUnloadDlg::CShipAirUnloadDlg(CWnd* pParent, CAirUnload& unload)
    : CShipAirDlg(pParent, kAirUnloadLayout, kUnloadSpots, unload, kUnloads) {}

// Enter ends it without aircraft, too.
bool CShipAirUnloadDlg::RouteCommand(int nCommand) {
  // OK without any amount becomes a cancel, so AskAircraftToUnload() returns no list instead of an
  // empty one.
  return CShipAirDlg::RouteCommand(nCommand == kOk && !m_transfer.HasAmounts() ? kCancel : nCommand);
}
