/*
 * Drives the dialog for ship orders with a simulated mouse and keyboard on a desktop without a
 * screen. Orders change the ships at once, while the stock of the port is debited when the dialog
 * is confirmed; leaving with Escape takes them back. The tests also open the lists and questions
 * on top of it, and take away ships and the port while it is open.
 */
#include "orders/loading/ship_orders_dialog.h"

#include "doc/ship_removal.h"
#include "loading/ship_orders_fixture.h"
#include "orders/fleet/headquarters_layout.h"
#include "orders/loading/mine_laying_dialog.h"
#include "orders/loading/mine_laying_layout.h"
#include "orders/loading/ship_orders_layout.h"
#include "ui/question.h"
#include "windows/test_window.h"

namespace {
class ShipOrdersDialog : public ShipOrders {
 protected:
  // Rows are 19 high below a margin of 8, so row 1 is hit at 40, 27 from the corner of the list.
  static CPoint Row(const CRect& list, int i) { return list.TopLeft() + CPoint{40, 8 + 19 * i}; }
  static CPoint Middle(const CSpotLayout& spot) { return RectCenter(spot.place); }

  CHeadlessDesktop desktop;
  CTestWnd& owner = CTestWnd::Open();
};
}  // namespace

TEST_F(ShipOrdersDialog, GivesOrdersInBulkAndTakesThemBack) {
  CShip& first = AddShip(merchant, &port);
  // One ship lies in the port itself and one in a fleet there. The bulk order must reach both.
  CShip& second = AddShip(merchant, &AddForce(&port));
  const auto loads = [&] { return std::pair(first.m_pCargoList->GetSeaLoad(), second.m_pCargoList->GetSeaLoad()); };
  CFleetShipOrderDlg dialog(nullptr, port);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    player.Key(kKeyEnter);
    EXPECT_TRUE(dialog.IsWindow()) << "nothing has been ordered";
    player.Click(dialog, Middle(kShipOrderButtons[0].bulk));
    player.Key(kKeyEnter);  // iron ore for all
    EXPECT_EQ(loads(), std::pair(500, 500));

    player.MoveTo(dialog, Row(kShipOrdersList, 1));
    // The menu acts on the row under the mouse. Only the second ship loses its load.
    player.RightClick();
    player.Type("c");
    EXPECT_EQ(loads(), std::pair(500, 0));
    player.Click(dialog, Middle(kShipOrdersReset));
    EXPECT_EQ(loads(), std::pair(0, 0));
    player.Click(dialog, Middle(kShipOrderButtons[0].bulk));
    // Escape here closes the question about the material, not the dialog, and no order is given.
    player.Key(kKeyEscape);
    EXPECT_EQ(loads(), std::pair(0, 0));
    player.Click(dialog, Middle(kShipOrderButtons[0].bulk));
    player.Key(kKeyEnter);
    // The ships are already full, yet the port still shows its 1000. The second Enter confirms,
    // and 500 + 500 leave nothing.
    EXPECT_EQ(port.m_StockNotMoved.GetIronOreAmount(), 1000);
    player.Key(kKeyEnter);
  });
  EXPECT_EQ(dialog.GetResult(), kOk);
  EXPECT_EQ(port.m_StockNotMoved.GetIronOreAmount(), 0);
}

TEST_F(ShipOrdersDialog, TellsWhyOrdersAreRefusedAndChangesNothing) {
  CShip& ship = AddShip(carrier, &port);
  std::vector<std::string> aTold;
  // The answerer refers to local variables, so the earlier one is kept and put back before the
  // test ends.
  const CAnswerer before = SetAnswerer([&](const CQuestion& question) { return aTold.push_back(question.strText), 1; });
  CFleetShipOrderDlg dialog(nullptr, port);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    player.MoveTo(dialog, Row(kShipOrdersList, 0));
    player.DoubleClick();
    EXPECT_TRUE(aTold.empty()) << "no order has been chosen";
    player.Click(dialog, Middle(kShipOrderButtons[0].spot));
    player.MoveTo(dialog, Row(kShipOrdersList, 0));
    player.DoubleClick();
    constexpr int kMidgets = 6;
    // A click on a disabled button doesn't change the chosen order. Space therefore repeats the
    // refusal about cargo, which makes two equal texts and none about midgets.
    player.Click(dialog, Middle(kShipOrderButtons[kMidgets].spot));  // grey and silent: the port has no railway
    player.Key(kKeySpace);
    player.Key(kKeyEscape);
  });
  SetAnswerer(before);
  EXPECT_EQ(aTold, std::vector<std::string>(2, "積荷揚搭不可"));
  EXPECT_TRUE(ship.IsNotMoved());
}

TEST_F(ShipOrdersDialog, ClosesWhenItsPortIsLost) {
  CShip& ship = AddShip(merchant, &port);
  AddShip(merchant, &port);
  CFleetShipOrderDlg dialog(nullptr, port);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    player.Click(dialog, Middle(kShipOrderButtons[0].bulk));
    player.Key(kKeyEnter);
    // Selects the last row. When a ship is deleted the list gets shorter and this row disappears
    // under the selection.
    player.Click(dialog, Row(kShipOrdersList, 1));
    player.Start([&] { DeleteShip(doc, &ship); });
    EXPECT_TRUE(dialog.IsWindow());
    // The loss of one ship leaves the dialog open, the loss of the port closes it. The change is
    // announced while the base still exists.
    player.Start([&] {
      NotifyDataChanged(kBaseChanged, &port);
      doc.RemoveBase(0);
    });
    EXPECT_FALSE(dialog.IsWindow());
  });
  EXPECT_EQ(dialog.GetResult(), kCancel);
}

TEST_F(ShipOrdersDialog, MinelayersAreMarkedOneByOne) {
  CShip& ready = AddShip(mineLayer, &port);
  CShip& empty = AddShip(mineLayer, &port);
  // Without ammunition this ship can't add mines, so the 20 counted below come from the first one
  // alone.
  empty.ClearAmmunition();
  CFleetShipOrderDlg dialog(nullptr, port);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    player.Click(dialog, Middle(kShipOrdersLayMines));
    CWnd& list = player.GetWindow();
    // Enter with no ship marked must leave the list open.
    player.Key(kKeyEnter);
    EXPECT_TRUE(list.IsWindow()) << "no ship is marked";
    player.Click(list, Row(kMineLayingList, 0));
    player.Key(kKeySpace);
    player.Key(kKeySpace);
    player.Click(list, Row(kMineLayingList, 1));  // it has none left
    player.Key(kKeyEnter);
    EXPECT_EQ(port.m_nSeaMines, 20);
    // Leaving the dialog takes the mines out of the water and gives the ship its 3 salvos back.
    player.Key(kKeyEscape);
  });
  EXPECT_EQ(port.m_nSeaMines, 0);
  EXPECT_EQ(ready.m_aSalvos[1], 3);
}

TEST_F(ShipOrdersDialog, HeadquartersStayWhereTheyWent) {
  CForce& force = AddForce(&port);
  force.m_strHeadquarters = "第一航空艦隊";
  AddShip(merchant, &force);
  CFleetShipOrderDlg dialog(nullptr, force);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    player.Click(dialog, Middle(kShipOrdersTransferHeadquarters));
    // The dialog would be disabled if a window had opened on top of it.
    EXPECT_TRUE(dialog.IsEnabled()) << "no fleet is selected";
    player.Click(dialog, Row(kShipOrdersList, 0));
    player.Click(dialog, Middle(kShipOrdersTransferHeadquarters));
    player.Click(player.GetWindow(), Middle(HQButton(1)));
    player.Key(kKeyEscape);
  });
  // Unlike loads and mines, a transferred headquarters isn't taken back on Escape. It has moved,
  // so the force no longer has the name.
  EXPECT_EQ(dialog.GetResult(), kCancel);
  EXPECT_EQ(port.m_strArmyHQ, "第一航空艦隊");
  EXPECT_EQ(force.m_strHeadquarters, "");
}
