/*
 * Opens the ship orders through a posted step, as the main window does, and checks that other
 * orders wait until the dialog is closed. Cancelling restores the ship, confirming ends the phase.
 */
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "doc/frame_link.h"
#include "frame/order_times.h"
#include "orders/loading/ship_orders_layout.h"
#include "sinario/session.h"
#include "ui/steps.h"

// The command window asks for it, for a base as for a fleet.
TEST_F(Session, OtherOrdersRestWhileShipsGetTheirs) {
  CBase& port = m_doc.AddBase();
  port.m_strName = "呉";
  port.m_StockNotMoved.SetAmount(kHeavyOil, 500);
  CClass& type = m_doc.AddClass();
  type.m_nHeavyOil = 300;
  CShip& ship = m_doc.AddShip();
  ship.m_pClass = &type;
  CForce& force = m_doc.AddForce();
  // The link puts the fleet into the port; without it the fleet is at sea.
  force.m_pLink = &port;
  ship.m_pLocation = &force;
  Header().m_nPhase = kPhaseOperations;
  m_desktop.Play([&](CPlayer& player) {
    // Escape has undone the first pass, so the second one starts with an empty ship again.
    for (CBasePoint* pPlace : {static_cast<CBasePoint*>(&port), static_cast<CBasePoint*>(&force)}) {
      player.Start([&] { PostStep(kStepShipOrders, pPlace); });
      CWnd& dialog = player.GetWindow();
      EXPECT_NE(&dialog, &m_frame);
      EXPECT_TRUE(IsOrderUnderWay());
      player.Click(dialog, RectCenter(kShipOrderButtons[4].bulk.place));
      player.Key(kKeyEnter);
      EXPECT_EQ(ship.m_nHeavyOil, 300);
      // The 300 oil given a moment ago must go back, and the block on other orders must end.
      player.Key(kKeyEscape);
      EXPECT_FALSE(IsOrderUnderWay());
      EXPECT_EQ(ship.m_nHeavyOil, 0);
    }
    force.m_pLink = nullptr;
    player.Start([&] { PostStep(kStepShipOrders, &force); });
    EXPECT_EQ(&player.GetWindow(), &m_frame) << "at sea nothing is loaded";

    force.m_pLink = &port;
    player.Start([&] { PostStep(kStepShipOrders, &port); });
    player.Click(player.GetWindow(), RectCenter(kShipOrderButtons[4].bulk.place));
    player.Key(kKeyEnter);
    // The first Enter accepts the bulk order, the second confirms the dialog: 500 less 300 leaves
    // 200.
    player.Key(kKeyEnter);
    EXPECT_EQ(port.m_StockNotMoved.GetHeavyOilAmount(), 200);
    EXPECT_NE(Header().m_nPhase, kPhaseOperations) << "it was the last command";
  });
}
