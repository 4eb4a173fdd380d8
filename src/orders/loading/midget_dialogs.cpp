/*
 * Asks how many midget submarines to move from the stock to a ship, back again, or from one ship
 * to another. The three dialogs share a base class and differ in which hold gives and which
 * receives; a CMidgetMove keeps both holds together with the count. Clicks change the count in the
 * move and cause a redraw, and the answer is read from it after OK. The ships themselves are only
 * shown.
 */
#include "orders/loading/midget_dialogs.h"

#include "orders/loading/loading_dialogs.h"
#include "orders/loading/midget_layout.h"
#include "orders/loading/ship_panel_view.h"
#include "platform/text.h"

namespace {

enum { kNumber = kFirstControl, kMost };

// The player enters the number by clicking the count of the side that gives: the stock here, the
// ship when unloading, the source ship in a transfer. Each of the tables needs a kNumber spot,
// because OnSpot looks up its place without testing for null.
constexpr CSpot kLoadSpots[] = {
    {kNumber, {.place = kMidgetStock}, true}, {kMost, kMidgetMost}, {kCancel, kMidgetClose}, {kOk, kMidgetOk}};
constexpr CSpot kUnloadSpots[] = {{kNumber, {.place = kMidgetShip.At(kMidgetLoad)}, true},
                                  {kMost, kMidgetMost},
                                  {kCancel, kMidgetClose},
                                  {kOk, kMidgetOk}};
// There is no kMost spot here, so in a transfer the count comes from the calculator alone.
constexpr CSpot kTransferSpots[] = {{kNumber, {.place = kMidgetSource.At(kMidgetLoad)}, true},
                                    {kCancel, kMidgetTransferClose},
                                    {kOk, kMidgetTransferOk}};

// Taking the dialog by reference to the base keeps it whole, so the derived DrawContents still
// runs. The temporary made by the caller lives until the count has been read.
std::optional<int> GetAnswer(CMidgetSubDlg&& dialog) {
  if (dialog.DoModal() != kOk) return {};
  return dialog.m_move.GetCount();
}

}  // namespace

CMidgetSubDlg::CMidgetSubDlg(CWnd* pParent, const std::string& strCaption, const char* pszPicture, CSize client,
                             std::span<const CSpot> spots, const CMidgetMove& move)
    : CPictureDialog(pParent, strCaption, pszPicture, client, spots), m_move(move) {}

void CMidgetSubDlg::OnSpot(int nSpot) {
  // The button and the calculator both end here, so the window is redrawn after each change,
  // whichever way it came.
  const auto setCount = [this](int nCount) {
    m_move.SetCount(nCount);
    Invalidate();
  };
  // Whatever spot isn't kMost opens the calculator, at the place of the number that was clicked.
  nSpot == kMost ? setCount(kMaximumAmount) : m_calculator.Open(*this, FindSpot(kNumber)->layout.place, setCount);
}

void CMidgetSubDlg::DrawStock(CCanvas& canvas, const CMidgetHold& stock) {
  canvas.Text(kMidgetStock, std::to_string(stock.nCount), FontGothic14, kWhite, kRight);
}

void CMidgetSubDlg::DrawShip(CCanvas& canvas, const CShipPanelLayout& layout, const CShip& ship,
                             const CMidgetHold& hold) {
  DrawShipPanel(canvas, layout, ship);
  canvas.Text(layout.At(kMidgetLoad), Format("%3d/%3d", hold.nCount, hold.nCapacity), FontGothic14, kWhite, kCenter);
  canvas.Text(layout.At(kMidgetRoom), std::to_string(hold.GetRoom()), FontGothic14, kWhite, kRight);
}

// ---- from the stock

CMidgetSubLoadDlg::CMidgetSubLoadDlg(CWnd* pParent, const CShip& ship, int nInStock)
    : CMidgetSubDlg(pParent, "甲標的搭載", "supply2c.bmp", kMidgetSize, kLoadSpots,
                    {GetMidgetStock(nInStock), GetMidgetHold(ship)}),
      m_ship(ship) {}

// The stock was passed to the move first and the ship second, so the stock is the giving side. The
// drawing must keep to the order used in the constructor, or the two counts would change places.
void CMidgetSubLoadDlg::DrawContents(CCanvas& canvas) {
  DrawStock(canvas, m_move.GetFrom());
  DrawShip(canvas, kMidgetShip, m_ship, m_move.GetTo());
}

std::optional<int> AskMidgetsToLoad(CWnd* pParent, CShip& ship, int nInStock) {
  return GetAnswer(CMidgetSubLoadDlg(pParent, ship, nInStock));
}

// ---- into the stock

CMidgetSubUnloadDlg::CMidgetSubUnloadDlg(CWnd* pParent, const CShip& ship, int nInStock)
    : CMidgetSubDlg(pParent, "甲標的揚陸", "supply2d.bmp", kMidgetSize, kUnloadSpots,
                    {GetMidgetHold(ship), GetMidgetStock(nInStock)}),
      m_ship(ship) {}

// The other way round from loading: the ship gives and the stock receives.
void CMidgetSubUnloadDlg::DrawContents(CCanvas& canvas) {
  DrawStock(canvas, m_move.GetTo());
  DrawShip(canvas, kMidgetShip, m_ship, m_move.GetFrom());
}

std::optional<int> AskMidgetsToUnload(CWnd* pParent, CShip& ship, int nInStock) {
  return GetAnswer(CMidgetSubUnloadDlg(pParent, ship, nInStock));
}

// ---- from ship to ship

CMidgetSubTransferDlg::CMidgetSubTransferDlg(CWnd* pParent, const CShip& source, const CShip& dest)
    : CMidgetSubDlg(pParent, "甲標的補給", "supply2e.bmp", kMidgetTransferSize, kTransferSpots,
                    {GetMidgetHold(source), GetMidgetHold(dest)}),
      m_source(source),
      m_dest(dest) {}

// Both sides are ships, so each gets a panel of its own and no stock is drawn.
void CMidgetSubTransferDlg::DrawContents(CCanvas& canvas) {
  DrawShip(canvas, kMidgetSource, m_source, m_move.GetFrom());
  DrawShip(canvas, kMidgetTarget, m_dest, m_move.GetTo());
}

std::optional<int> AskMidgetsToTransfer(CWnd* pParent, CShip& from, CShip& to) {
  return GetAnswer(CMidgetSubTransferDlg(pParent, from, to));
}
