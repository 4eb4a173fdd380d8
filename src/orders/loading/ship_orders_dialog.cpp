/*
 * Runs the window in which ships in port are told what to load and unload. The order held in
 * m_order decides which ships the list refuses, and a double click on a ship asks for amounts and
 * hands them to m_orders. m_ships and m_stock are taken over from m_orders, so whatever changes an
 * order has to end in RefreshAll, or the lists and totals show old data. OnOK confirms what
 * m_orders holds and OnCancel takes it back. The page and the sort order outlive the window in
 * g_page and g_sort.
 */
#include "orders/loading/ship_orders_dialog.h"

#include "combat/land/land_unit_row_view.h"
#include "data/forces/air.h"
#include "data/forces/air_texts.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "info/info_windows.h"
#include "orders/fleet/fleet_rows_dialog.h"
#include "orders/fleet/headquarters_dialogs.h"
#include "orders/loading/bulk_options_dialog.h"
#include "orders/loading/loading_dialogs.h"
#include "orders/loading/mine_laying_dialog.h"
#include "orders/loading/ship_orders_layout.h"
#include "orders/port_panel_view.h"
#include "platform/text.h"
#include "platform/trace.h"
#include "ui/cursor_back.h"
#include "ui/question.h"

namespace {

// Spot numbers run in blocks: fixed spots, pages, sorts, single orders, bulk orders. A number less
// the start of its block gives the page, sort or order.
enum { kHeadquarters = kFirstControl, kMines, kReset, kShipList, kAirList, kLandList, kFirstSpot };
constexpr int kFirstPage = kFirstSpot, kFirstSort = kFirstPage + kForcePageCount;
// With the EShipTransfer; the second is for many ships at once.
constexpr int kFirstOrder = kFirstSort + 2, kFirstBulk = kFirstOrder + kReceiveMidgets + 1;

// In the order of kShipOrderButtons.
constexpr EShipTransfer kOrders[] = {kLoadCargo,  kUnloadCargo, kLoadAircraft,  kUnloadAircraft, kReplenish,
                                     kUnloadFuel, kLoadMidgets, kUnloadMidgets, kPassMidgets};

std::vector<CSpot> MakeSpots() {
  std::vector<CSpot> aSpots = {{kHeadquarters, kShipOrdersTransferHeadquarters},
                               {kMines, kShipOrdersLayMines},
                               {kReset, kShipOrdersReset},
                               {kCancel, kShipOrdersCancel},
                               {kOk, kShipOrdersOk}};
  for (int i = 0; i < kForcePageCount; ++i) aSpots.push_back({kFirstPage + i, ShipOrdersPage(i)});
  for (const int i : {CShipOrders::kByClass, CShipOrders::kByLocation})
    aSpots.push_back({kFirstSort + i, ShipOrdersSort(i)});
  for (size_t i = 0; i < std::size(kShipOrderButtons); ++i) {
    // The number comes from the EShipTransfer value, not from i, so OnSpot can cast it straight
    // back.
    aSpots.push_back({kFirstOrder + kOrders[i], kShipOrderButtons[i].spot});
    // Of the nine rows only the first five have a bulkText and so a second spot.
    if (kShipOrderButtons[i].bulkText) aSpots.push_back({kFirstBulk + kOrders[i], kShipOrderButtons[i].bulk});
  }
  return aSpots;
}

// As the last window was left.
EForcePage g_page = kForcePageState;
CShipOrders::ESort g_sort = CShipOrders::kByClass;

// Null without a ship, for a ship without a location, and for one whose location isn't a force.
CForce* GetForceOf(const CShip* pShip) {
  CBasePoint* pPlace = pShip ? pShip->m_pLocation.Get() : nullptr;
  return pPlace ? pPlace->AsForce() : nullptr;
}

// The six cells stand in the order of kPortAirColumns, so a change there has to be made here too.
CListRow GetAirRow(const CAirEntry& entry) {
  const CAir& air = *entry.m_pType;
  return {{air.m_strName, Format("%d", air.m_nLaunchLevel), AirShortRoleNames[air.m_nRole],
           AirShortBasingNames[air.m_nBasing], Format("%d", entry.m_nReady), Format("%d", entry.m_nUsed)}};
}

}  // namespace

CFleetShipOrderDlg::CFleetShipOrderDlg(CWnd* pParent, CBasePoint& place)
    : CPictureDialog(pParent, place.GetName() + "の積荷・補給", "supply2.bmp", kShipOrdersSize, MakeSpots()),
      CInfoView(static_cast<CWnd&>(*this)),
      m_orders(ActiveDoc(), place) {
  m_orders.Sort(g_sort);
}

bool CFleetShipOrderDlg::OnInitDialog() {
  // The callbacks look into m_ships and m_stock by row number when they are called, so a change of
  // those needs a Refill of the lists.
  m_shipList.getRow = [this](int i) {
    constexpr int kCargoCell = 13;
    constexpr CColor kNothing(176, 176, 176);
    const CShip& ship = *m_ships[i];
    CListRow row = GetFleetShipRow(ship, g_page, GetForceOf(&ship));
    // The entry for no cargo turns grey only while the row is still white and the ship can take
    // the current order, so that other colours keep their meaning. kCargoCell depends on the
    // column order of the state page.
    if (g_page == kForcePageState && row.text == kWhite && !GetRefusal(ship) &&
        row.aCells[kCargoCell].strText == "なし")
      row.aCells[kCargoCell].color = kNothing;
    return row;
  };
  m_shipList.getRefusal = [this](int i) { return GetRefusal(*m_ships[i]); };
  m_shipList.getMenu = [this](int i) { return GetShipMenu(*m_ships[i]); };
  m_shipList.Create(*this, kShipList, kShipOrdersList, kFleetRowsColumns[g_page], 5);

  m_airList.getRow = [this](int i) { return GetAirRow(m_stock.m_Airs[i]); };
  m_airList.getMenu = [this](int i) { return RecordMenu(*m_stock.m_Airs[i].m_pType); };
  m_airList.Create(*this, kAirList, kPortAirList, kPortAirColumns);

  m_landList.getRow = [this](int i) { return LandStockRow(m_stock.m_Lands[i]); };
  m_landList.getMenu = [this](int i) { return LandUnitMenu(m_stock.m_Lands[i]); };
  m_landList.Create(*this, kLandList, kPortLandList, kPortLandColumns);
  // Needs all three lists to exist, since it refills them.
  RefreshAll();
  m_shipList.SetFocus();
  return false;
}

void CFleetShipOrderDlg::RefreshAll() {
  // Without a port nothing can be ordered, so the window cancels itself.
  if (!m_orders.GetPort()) return OnCancel();
  // Read before m_ships is replaced, because GetSelected applies the row number to the old array.
  // The same ship is then looked up again in its new row.
  const CShip* pSelected = GetSelected();
  m_ships = m_orders.GetShips();
  m_stock = m_orders.GetStock();
  m_shipList.Refill(m_ships.GetSize());
  m_shipList.SetCurSel(m_ships.IndexOf(pSelected));
  m_airList.Refill(m_stock.m_Airs.GetListSize());
  m_landList.Refill(m_stock.m_Lands.GetListSize());
  for (CWnd* p : GetChildren()) p->Invalidate();
  Invalidate();
}

// Null before the list window exists, with nothing selected, or when the row lies beyond m_ships.
CShip* CFleetShipOrderDlg::GetSelected() const {
  const int i = m_shipList.IsWindow() ? m_shipList.GetCurSel() : -1;
  return i >= 0 && i < m_ships.GetSize() ? m_ships[i] : nullptr;
}

// ---- what is shown

void CFleetShipOrderDlg::DrawContents(CCanvas& canvas) {
  const CBase* pPort = m_orders.GetPort();
  if (!pPort) return;
  CKavrelDoc& doc = ActiveDoc();
  DrawPortPanel(canvas, doc, *pPort, m_stock.m_Lands, m_ships);
  const std::string strCapacity =
      pPort->GetPortCapacity() == CBase::kRoomForAll ? "無制限" : Format("%6d", pPort->GetPortCapacity());
  canvas.Text(kPortSpace, Format("%9d/%s", m_ships.GetTotalMaxSteps(), strCapacity), FontGothic14, kWhite, kCenter);

  // Page 0 copies its titles onto themselves; the other pages bring theirs up from the hidden
  // strips at y 710 and 730.
  canvas.Draw(GetBackground(), ShipOrdersTitles(g_page), ShipOrdersTitles(0).TopLeft());
  if (const CForce* pForce = GetForceOf(GetSelected()))
    canvas.Text(kShipOrdersHeadquarters.place, pForce->m_strHeadquarters);
  if (m_order == kPassMidgets) {
    const int nMiddle = (kShipOrdersPrompt.top + kShipOrdersPrompt.bottom) / 2;
    CRect first = kShipOrdersPrompt, second = kShipOrdersPrompt;
    // The prompt spans y 387 to 421, so with a source chosen the two lines meet at 404. Before
    // that, one line has the full height.
    if (m_pSource) first.bottom = second.top = nMiddle;
    canvas.Text(first, m_pSource ? "補給元選択済" : "補給元選択", FontGothic16Bold, kYellow);
    if (m_pSource) canvas.Text(second, "補給先を選択", FontGothic16Bold, kYellow);
  }

  const CAirList& airs = m_stock.m_Airs;
  DrawCells(canvas, {&kPortAirTotal, 1},
            {Format("%6d/%6d/%6d", airs.CountNonSeaplanes(), airs.CountSeaplanes(), airs.GetTotalAircraft())});
  // Rear units are counted apart and take no room here. 300 other units in a port for 500 leave
  // 200 free, and the figure goes below zero when the port is overfull.
  const int nUnits = m_stock.m_Lands.GetTotalExceptRear(), nCapacity = pPort->GetLandCapacity();
  DrawCells(canvas, kPortLandTotals,
            {Format("%5d/%5d", nUnits, nCapacity), Format("%5d", nCapacity - nUnits),
             Format("%d", m_stock.m_Lands.CountRearUnits(kBoth))});
  canvas.Gauge(kPortLandGauge, nCapacity, nUnits);
  for (const bool bMoved : {false, true})
    for (int i = 0; i < kMaterialCount; ++i)
      canvas.Text(PortMaterial(bMoved, i), Format("%7d", (bMoved ? m_stock.m_Moved : m_stock.m_NotMoved).GetAmount(i)),
                  FontGothic14, kWhite, kCenter);
  DrawCells(canvas, {&kNationalMidgets, 1}, {Format("%d", doc.GetSinarioHeader().m_nMidgetSubStock)});
  const CShipArray mineLayers = m_ships.GetMineLayers();
  // Ships that haven't moved, then all of them: five mine layers of which two have moved give 3/5.
  DrawCells(canvas, {&kMineLayers, 1},
            {Format("%3d/%3d", mineLayers.Count(std::not_fn(std::mem_fn(&CShip::IsMoved))), mineLayers.GetSize())});
}

bool CFleetShipOrderDlg::IsSpotEnabled(int nSpot) const {
  switch (nSpot) {
    case kOk:
      return m_orders.HasTransfers();
    case kHeadquarters:
      // TransferHeadquarters dereferences this force without a test of its own, so it relies on
      // the spot being disabled when there is none.
      return GetForceOf(GetSelected());
    case kMines:
      return !m_ships.GetMineLayers().IsEmpty();
    case kFirstOrder + kLoadMidgets:
    case kFirstOrder + kUnloadMidgets:
      // Passing midgets goes from ship to ship, so that button doesn't depend on the stock.
      return m_orders.ReachesMidgetStock();
    default:
      return true;
  }
}

bool CFleetShipOrderDlg::IsSpotSelected(int nSpot) const {
  // One page, one sort and at most one order are lit side by side. kNoTransfer has no button, so
  // it is kept out of the sum.
  return nSpot == kFirstPage + g_page || nSpot == kFirstSort + g_sort ||
         (m_order != kNoTransfer && nSpot == kFirstOrder + m_order);
}

// Adds an entry that takes back the order of this ship alone, if it has one. The entry keeps a
// reference to the ship, which must outlive the menu.
CActionMenu CFleetShipOrderDlg::GetShipMenu(CShip& ship) {
  CActionMenu menu = RecordMenu(ship);
  if (const EShipTransfer transfer = m_orders.GetTransfer(ship); transfer != kNoTransfer)
    menu.push_back({std::string(GetTransferName(transfer)) + "の取り消し(&C)", [this, &ship] {
                      m_orders.TakeBack(ship);
                      RefreshAll();
                    }});
  return menu;
}

// ---- what the player does

void CFleetShipOrderDlg::OnSpot(int nSpot) {
  if (nSpot == kHeadquarters) return TransferHeadquarters();
  if (nSpot == kMines) return LayMines();
  if (nSpot == kReset) {
    m_orders.TakeAllBack();
    return RefreshAll();
  }
  // The blocks are tested from the highest down, since each test has only a lower bound. The other
  // way round, a bulk number would pass for a single order.
  if (nSpot >= kFirstBulk) return GiveInBulk(static_cast<EShipTransfer>(nSpot - kFirstBulk));
  if (nSpot >= kFirstOrder) return SetOrder(static_cast<EShipTransfer>(nSpot - kFirstOrder));
  if (nSpot >= kFirstSort) return Sort(nSpot - kFirstSort);
  ShowPage(nSpot - kFirstPage);
}

// A double click presses these twice, all others once.
void CFleetShipOrderDlg::OnSpotDoubleClick(int nSpot) {
  // The range goes by the values of EShipTransfer, not by the rows of buttons. As SetOrder
  // toggles, the second press undoes the first.
  if (nSpot >= kFirstOrder && nSpot <= kFirstOrder + kUnloadAircraft) OnSpot(nSpot);
}

// Choosing the order that is already chosen releases it. The source is dropped with each call, so
// a half-made passing of midgets can't carry over into a later order.
void CFleetShipOrderDlg::SetOrder(EShipTransfer order) {
  m_order = order == m_order ? kNoTransfer : order;
  m_pSource = nullptr;
  RefreshAll();
}

void CFleetShipOrderDlg::ShowPage(int nPage) {
  // Adding the count first keeps the remainder from going negative: with three pages, -1 becomes 2
  // and 3 becomes 0.
  g_page = static_cast<EForcePage>((nPage + kForcePageCount) % kForcePageCount);
  m_shipList.SetColumns(kFleetRowsColumns[g_page]);
  Invalidate();
}

void CFleetShipOrderDlg::Sort(int nSort) {
  if (nSort == g_sort) return;
  g_sort = static_cast<CShipOrders::ESort>(nSort);
  // The list shows the new order only once RefreshAll has fetched the ships again; the selection
  // follows the ship, not the row.
  m_orders.Sort(g_sort);
  RefreshAll();
}

bool CFleetShipOrderDlg::OnKeyDown(const CKeyPress& key) {
  if (key.nKey == kKeyRight) return ShowPage(g_page + 1), true;
  if (key.nKey == kKeyLeft) return ShowPage(g_page - 1), true;
  const int nF = key.nKey - kKeyF1 + 1;
  if (!DebugMode || nF < 2 || nF == 10 || nF > 11) return CPictureDialog::OnKeyDown(key);
  // F2 to F9 give entries 0 to 7 of kOrders; F11, or F9 with Shift, gives 8, the passing of
  // midgets.
  const int i = nF == 11 || (nF == 9 && key.bShift) ? 8 : nF - 2;
  // Cleared first, so that SetOrder can't toggle the order off when its key is pressed again.
  m_order = kNoTransfer;
  SetOrder(kOrders[i]);
  return true;
}

void CFleetShipOrderDlg::OnNotice(int nId, ENotice notice) {
  if (nId != kShipList) return;
  if (notice == ENotice::kDoubleClicked && GetSelected()) GiveOrder(*GetSelected());
  // A new selection changes the headquarters shown and whether its button is enabled, and both lie
  // outside the list.
  Invalidate();
}

// Passing midgets takes two steps: until a source is set, ships are checked as givers, after that
// as receivers. The source can't receive from itself.
CRefusal CFleetShipOrderDlg::GetRefusal(const CShip& ship) const {
  if (m_order != kPassMidgets || !m_pSource) return CheckTransfer(ship, m_order);
  return m_pSource == &ship ? "補給元選択不可" : CheckTransfer(ship, kReceiveMidgets);
}

void CFleetShipOrderDlg::GiveOrder(CShip& ship) {
  CBase* pPort = m_orders.GetPort();
  if (m_order == kNoTransfer || !pPort) return;
  // The first double click only marks the giver. It stays marked after a transfer, so several
  // ships can be served from it until SetOrder clears it.
  if (m_order == kPassMidgets && !m_pSource) {
    m_pSource = &ship;
    return RefreshAll();
  }
  CBase& port = *pPort;
  CShip* pSource = m_pSource;
  const int nInStock = ActiveDoc().GetSinarioHeader().m_nMidgetSubStock;
  const CCursorBack back;
  const CDimmed dimmed(*this);
  // An empty answer gives no order.
  const auto transfer = [&](const auto& wanted) {
    if (wanted) m_orders.Transfer(ship, m_order, *wanted);
  };
  switch (m_order) {
    case kLoadCargo:
      transfer(AskCargoToLoad(this, port, ship, m_stock));
      break;
    case kUnloadCargo:
      transfer(AskCargoToUnload(this, port, ship, m_stock));
      break;
    case kLoadAircraft:
      transfer(AskAircraftToLoad(this, port, ship, m_stock));
      break;
    case kUnloadAircraft:
      transfer(AskAircraftToUnload(this, port, ship, m_stock));
      break;
    case kReplenish:
      transfer(AskReplenishment(this, port, ship, m_stock));
      break;
    case kUnloadFuel:
      transfer(AskFuelToUnload(this, port, ship, m_stock));
      break;
    case kLoadMidgets:
      // Unlike the orders above, an empty answer still makes the call here, with a count of 0.
      m_orders.LoadMidgets(ship, AskMidgetsToLoad(this, ship, nInStock).value_or(0));
      break;
    case kUnloadMidgets:
      m_orders.UnloadMidgets(ship, AskMidgetsToUnload(this, ship, nInStock).value_or(0));
      break;
    default:
      // Only kPassMidgets gets here, and the early return above has made sure of a source.
      m_orders.PassMidgets(*pSource, ship, AskMidgetsToTransfer(this, *pSource, ship).value_or(0));
  }
  RefreshAll();
}

// TOptions needs a constructor that takes the parent window and a Give that applies its choices to
// m_orders.
template <class TOptions>
void CFleetShipOrderDlg::AskInBulk() {
  if (TOptions dialog(this); dialog.DoModal() == kOk) dialog.Give(m_orders);
}

void CFleetShipOrderDlg::GiveInBulk(EShipTransfer order) {
  const CDimmed dimmed(*this);
  switch (order) {
    case kLoadCargo:
      AskInBulk<CCargoBulkLoadDlg>();
      break;
    case kUnloadCargo:
      AskInBulk<CCargoBulkUnloadDlg>();
      break;
    case kLoadAircraft:
      // There are no options to ask for, so a false result is answered with a message instead.
      if (!m_orders.LoadAircraftInBulk())
        Tell("艦に残っている機種のうち、補充できるものがありません。\n新しい機種は「航空機搭載」で載せてください。");
      break;
    case kUnloadAircraft:
      AskInBulk<CAirBulkUnloadDlg>();
      break;
    default:
      // Only kReplenish comes here, as no later row of kShipOrderButtons has a bulk button.
      AskInBulk<CBulkSupplyDlg>();
  }
  RefreshAll();
}

void CFleetShipOrderDlg::LayMines() {
  const CDimmed dimmed(*this);
  CMineLayingDlg dialog(this, *m_orders.GetPort(), m_ships.GetMineLayers());
  if (dialog.DoModal() == kOk)
    for (CShip* p : dialog.GetChosen()) m_orders.LayMines(*p);
  RefreshAll();
}

void CFleetShipOrderDlg::OnCancel() {
  // Undone before the window closes, also when RefreshAll has found no port.
  m_orders.TakeAllBack();
  EndDialog(kCancel);
}

void CFleetShipOrderDlg::OnOK() {
  // The caller ends the player's command only on kOk, so the orders have to be final by then.
  m_orders.Confirm();
  EndDialog(kOk);
}

// At once: taking the orders back doesn't bring it back.
void CFleetShipOrderDlg::TransferHeadquarters() {
  const CDimmed dimmed(*this);
  CHQTransferDlg(this, *m_orders.GetPort(), *GetForceOf(GetSelected())).DoModal();
  RefreshAll();
}
