// The player orders what ships load and unload in port.
#include "frame/frame_tables.h"
#include "frame/player_order.h"
#include "orders/loading/ship_orders_dialog.h"
#include "ui/steps.h"

namespace {

void OrderShips(CMainFrame&, CStep& step) {
  CBasePoint* pPlace = GetStepPoint(step);
  if (!pPlace) return;
  CPlayerOrder order;
  if (CFleetShipOrderDlg dialog(order.GetParent(), *pPlace); dialog.DoModal() == kOk) order.EndCommand();
}

constexpr CFrameStep kSteps[] = {{kStepShipOrders, OrderShips}};

}  // namespace

constinit const std::span<const CFrameStep> ShipOrderSteps = kSteps;
