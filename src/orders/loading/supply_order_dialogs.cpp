/*
 * Lets the player order oil for a ship or from it and returns the cargo list, or nothing if he
 * doesn't confirm. The base dialog owns the order: clicks change it through the calculator or
 * SetMost, and each repaint draws the stocks and tanks as the order would leave them. The two
 * derived dialogs differ in direction, picture, clickable cells and cursor handling.
 */
#include "orders/loading/supply_order_dialogs.h"

#include "data/forces/ship.h"
#include "data/world/base.h"
#include "orders/loading/loading_dialogs.h"
#include "orders/loading/ship_panel_view.h"
#include "orders/loading/supply_order_layout.h"
#include "platform/text.h"
#include "ui/cursor_back.h"

namespace {

// OnSpot subtracts kOil again to get the material, so the spot numbers must keep this form.
constexpr int kMost = kFirstControl, kOil = kMost + 1;  // and the material: the cells in which the two oils are entered

// Here the player clicks on the port's stock that can still be moved; when unloading, on the
// ship's tanks.
constexpr CSpot kReplenishSpots[] = {{kOil + kLightOil, {.place = SupplyOrderStock(0, 0)}, true},
                                     {kOil + kHeavyOil, {.place = SupplyOrderStock(0, 1)}, true},
                                     {kMost, kSupplyOrderMost},
                                     {kCancel, kSupplyOrderCancel},
                                     {kOk, kSupplyOrderOk}};
constexpr CSpot kUnloadSpots[] = {{kOil + kLightOil, {.place = SupplyOrderTank(0).amount}, true},
                                  {kOil + kHeavyOil, {.place = SupplyOrderTank(1).amount}, true},
                                  {kMost, kSupplyOrderMost},
                                  {kCancel, kSupplyOrderCancel},
                                  {kOk, kSupplyOrderOk}};

// The temporary dialog lives until the caller's full expression ends, so its order can still be
// read after DoModal.
std::optional<CCarryList> GetAnswer(CSupplyOrderDlg&& dialog) {
  if (dialog.DoModal() != kOk) return {};
  return dialog.m_order.CreateCargoList();
}

}  // namespace

CSupplyOrderDlg::CSupplyOrderDlg(CWnd* pParent, const std::string& strCaption, const char* pszPicture,
                                 std::span<const CSpot> spots, const CBase& port, const CSupplyOrder& order)
    : CPictureDialog(pParent, strCaption, pszPicture, kSupplyOrderSize, spots), m_order(order), m_port(port) {}

bool CSupplyOrderDlg::IsSpotEnabled(int nSpot) const { return nSpot != kOk || m_order.HasAmounts(); }

void CSupplyOrderDlg::OnSpot(int nSpot) {
  if (nSpot == kMost) {
    m_order.SetMost();
    Invalidate();
  } else {
    // What comes from the calculator may be too much; SetRowAmount cuts it, and the repaint shows
    // what was accepted. FindSpot's result is used unchecked, so nSpot must be one of the dialog's
    // spots.
    m_calculator.Open(*this, FindSpot(nSpot)->layout.place, [this, nSpot](int nAmount) {
      m_order.SetRowAmount(nSpot - kOil, nAmount);
      Invalidate();
    });
  }
}

void CSupplyOrderDlg::DrawContents(CCanvas& canvas) {
  const auto number = [&](const CRect& place, int n) {
    canvas.Text(place, std::to_string(n), FontGothic14, kWhite, kRight);
  };
  canvas.Text(kSupplyOrderPort, m_port.GetName(), FontGothic16Bold);
  DrawShipPanel(canvas, kSupplyOrderShip, m_order.m_ship);
  // With 100 ordered aboard, the port's movable stock is drawn 100 lower and the tank 100 higher.
  const CPortStock stock = m_order.GetStock();
  // Rows are turned into materials by counting on from kLightOil, so light oil, heavy oil and
  // ammunition must have consecutive numbers in this order.
  for (int nColumn = 0; nColumn < 2; ++nColumn)
    for (int nRow = 0; nRow < 3; ++nRow)
      number(SupplyOrderStock(nColumn, nRow), (nColumn ? stock.m_Moved : stock.m_NotMoved).GetAmount(kLightOil + nRow));
  for (int nRow = 0; nRow < 2; ++nRow) {
    const CSupplyOrderTank tank = SupplyOrderTank(nRow);
    const int nAboard = m_order.GetAboard(kLightOil + nRow), nFull = m_order.GetFull(kLightOil + nRow);
    canvas.Text(tank.amount, Format("%5d/%5d", nAboard, nFull), FontGothic14, kWhite, kCenter);
    number(tank.room, nFull - nAboard);
    canvas.Gauge(tank.gauge, nFull, nAboard);
  }
  // Ammunition goes aboard in full or not at all, so a shortage is shown in place of the number.
  if (m_order.m_direction == CSupplyOrder::kAboard && m_order.IsAmmunitionShort())
    canvas.Text(kSupplyOrderAmmunition, "弾薬不足", FontGothic14, kRed, kCenter);
  else
    number(kSupplyOrderAmmunition, m_order.m_nAmmunition);
}

CReplenishDlg::CReplenishDlg(CWnd* pParent, const CBase& port, const CShip& ship, const CPortStock& stock)
    : CSupplyOrderDlg(pParent, "補給", "supply2a.bmp", kReplenishSpots, port, {ship, stock, CSupplyOrder::kAboard}) {}

void CReplenishDlg::OnFirstIdle() { PutCursorOn(kMost); }

void CReplenishDlg::OnSpot(int nSpot) {
  CSupplyOrderDlg::OnSpot(nSpot);
  if (nSpot == kMost) PutCursorOn(kOk);
}

CFuelUnloadDlg::CFuelUnloadDlg(CWnd* pParent, const CBase& port, const CShip& ship, const CPortStock& stock)
    : CSupplyOrderDlg(pParent, "燃料揚陸", "supply2b.bmp", kUnloadSpots, port, {ship, stock, CSupplyOrder::kAshore}) {}

std::optional<CCarryList> AskReplenishment(CWnd* pParent, CBase& port, CShip& ship, const CPortStock& stock) {
  // Declared first, so that it is destroyed only after the dialog, which moves the cursor, is
  // gone.
  const CCursorBack back;
  return GetAnswer(CReplenishDlg(pParent, port, ship, stock));
}

std::optional<CCarryList> AskFuelToUnload(CWnd* pParent, CBase& port, CShip& ship, const CPortStock& stock) {
  return GetAnswer(CFuelUnloadDlg(pParent, port, ship, stock));
}
