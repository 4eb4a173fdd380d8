/*
 * Runs the dialogs for planning a supply at sea: the whole fleet, one supplier with one receiver,
 * and the settings of the automatic plan. CSeaSupplyDlg holds the plan, and its lists and totals
 * read from it, so a change to the plan is followed by ShowPlan. The pair dialog tries amounts in
 * a copy and hands back one number, and the settings dialog hands back the choices for
 * CSeaSupply::AutoSupply. Ships change when the main dialog is confirmed and executes the plan.
 */
#include "orders/fleet/sea_supply_dialogs.h"

#include "data/forces/force.h"
#include "info/force_list_window.h"
#include "info/info_windows.h"
#include "orders/fleet/fleet_rows_dialog.h"
#include "orders/fleet/sea_supply_layout.h"
#include "orders/loading/ship_panel_view.h"
#include "platform/text.h"
#include "ui/cursor_back.h"

namespace {

// kSmallShips and kAllShips are button ids here, not the receivers of the same names in
// CSeaSupply.
enum { kClearShip = kFirstControl, kSmallShips, kAllShips, kAuto, kClearAll, kShips, kSuppliers };

constexpr CSpot kSpots[] = {{kSmallShips, kSeaSupplySmallShips}, {kAllShips, kSeaSupplyAllShips},
                            {kClearShip, kSeaSupplyClearShip},   {kAuto, kSeaSupplyAuto},
                            {kClearAll, kSeaSupplyClearAll},     {kOk, kSeaSupplyExecute}};

// The four cells that both lists begin with, in the order of SEA_SUPPLY_COLUMNS. Each list appends
// its own cells after them.
std::vector<CListCell> GetShipCells(const CShip& ship) {
  const CClass& type = *ship.m_pClass;
  return {ship.GetName(), type.m_strName, ShipTypeTable[type.m_nType].pszShortName,
          DamageLevelNames[ship.GetDamageLevel()]};
}

}  // namespace

// ---- the fleet

CSeaSupplyDlg::CSeaSupplyDlg(CWnd* pParent, CForce& force)
    : CPictureDialog(pParent, "洋上補給", "SUPPLY1.bmp", kSeaSupplySize, kSpots), m_supply(force) {}

bool CSeaSupplyDlg::OnInitDialog() {
  // The row functions read the plan whenever they are called and keep no figures of their own.
  // Yellow marks a ship that still has room under the plan.
  m_ships.getRow = [this](int i) {
    const CShip& ship = *m_supply.m_ships[i];
    CListRow row{GetShipCells(ship), m_supply.GetRoom(i) > 0 ? kYellow : kWhite};
    row.aCells.insert(row.aCells.end(), {Format("%3d", ship.m_pClass->m_nFuelUse),
                                         Format("%5d/%5d", m_supply.GetOilAfter(i), ship.m_pClass->m_nHeavyOil),
                                         Format("%5d", m_supply.GetRangeAfter(i))});
    return row;
  };
  m_suppliers.getRow = [this](int s) {
    const CShip& ship = *m_supply.m_aSuppliers[s];
    CListRow row{GetShipCells(ship)};
    row.aCells.push_back(Format("%5d/%5d", m_supply.GetRemaining(s), ship.m_pClass->m_nCargo));
    return row;
  };
  const auto create = [this](CNotifyListBox& list, const CShipArray& ships, int nId, const CRect& place,
                             std::span<const CColumn> columns) {
    // Keeps a reference to ships after create has returned, so the array passed in must live as
    // long as the list. Both arrays belong to m_supply, which is declared before the lists and so
    // outlives them.
    list.getMenu = [&](int i) { return RecordMenu(*ships[i]); };
    list.Create(*this, nId, place, columns, 5);
    list.Refill(ships.GetSize());
    list.SetCurSel(0);
  };
  create(m_ships, m_supply.m_ships, kShips, kSeaSupplyFleet, kSeaSupplyFleetColumns);
  create(m_suppliers, m_supply.m_aSuppliers, kSuppliers, kSeaSupplySuppliers, kSeaSupplySupplierColumns);
  return true;
}

void CSeaSupplyDlg::OnFirstIdle() { PutCursorOn(kAuto); }

// Enter must not sail on without oil: who wants that presses the button for it.
bool CSeaSupplyDlg::IsFramed(int nSpot) const { return nSpot == (m_supply.IsPlanned() ? kOk : kAuto); }

void CSeaSupplyDlg::OnOK() {
  // Without a plan, confirming leads to the automatic supply, unless the execute button itself is
  // lit. In that case the empty plan is executed and the dialog closes.
  if (!m_supply.IsPlanned() && !IsSpotLit(kOk)) return AutoSupply();
  m_supply.Execute();
  EndDialog(kOk);
}

void CSeaSupplyDlg::OnSpot(int nSpot) {
  const int s = m_suppliers.GetCurSel();
  // Automatic supply and clearing everything need no selected supplier, so both are handled before
  // a negative selection ends the method. AutoSupply redraws by itself, and a cancelled settings
  // dialog leaves the plan alone.
  if (nSpot == kAuto) return AutoSupply();
  if (nSpot == kClearAll)
    m_supply.ClearAll();
  else if (s < 0)
    return;
  else if (nSpot == kClearShip)
    m_supply.ClearSupplyShip(s);
  else
    nSpot == kSmallShips ? m_supply.SupplySmallShips(s) : m_supply.SupplyAllShips(s);
  ShowPlan();
}

void CSeaSupplyDlg::AutoSupply() {
  const CDimmed dimmed(*this);
  CAutoSupplySettingsDlg dialog(this);
  if (dialog.DoModal() != kOk) return;
  m_supply.AutoSupply(dialog.GetSettings());
  ShowPlan();
  // Moves the cursor on to the execute button, as the next step after an accepted automatic plan.
  PutCursorOn(kOk);
}

// Selecting another ship changes the ship panel that DrawContents paints outside the lists, so
// other notices redraw the dialog.
void CSeaSupplyDlg::OnNotice(int nId, ENotice notice) {
  if (nId == kShips && notice == ENotice::kDoubleClicked)
    EditPair();
  else
    Invalidate();
}

void CSeaSupplyDlg::EditPair() {
  const int s = m_suppliers.GetCurSel(), i = m_ships.GetCurSel();
  if (s < 0 || i < 0) return;
  const CDimmed dimmed(*this);
  const CCursorBack back;
  CShipToShipSupplyDlg dialog(this, m_supply, s, i);
  if (dialog.DoModal() != kOk) return;
  // The dialog worked on a copy, so its result is entered in the real plan here. It replaces what
  // this pair had before, and an amount of 0 removes it.
  m_supply.SetAmount(s, i, dialog.GetAmount());
  ShowPlan();
}

void CSeaSupplyDlg::ShowPlan() {
  m_ships.Invalidate();
  m_suppliers.Invalidate();
  Invalidate();
}

void CSeaSupplyDlg::DrawContents(CCanvas& canvas) {
  const CForce& force = m_supply.m_force;
  const CShipArray& ships = m_supply.m_ships;
  canvas.Text(kSeaSupplyName, force.GetName(), FontGothic16Bold);
  if (const CShip* pShip = ships.GetAt(m_ships.GetCurSel())) DrawShipPanel(canvas, kSeaSupplyShip, *pShip);

  // Positions in the list that GetFleetTotals returns. These two cells are overwritten with the
  // figures of the plan; a change in the order of the totals must be followed here and in
  // kSeaSupplyTotals.
  enum { kRange = 5, kHeavyOilCargo = 23 };
  std::vector<CListCell> aTotals = GetFleetTotals(ships);
  aTotals[kRange] = Format("%dkm", m_supply.GetShortestRange());
  aTotals[kHeavyOilCargo] = std::to_string(m_supply.GetTotalRemaining());
  DrawCells(canvas, kSeaSupplyTotals, aTotals);
  canvas.Text(kSeaSupplyVoyage.place, GetVoyageModeText(force));
}

// ---- from ship to ship

namespace {
enum { kCargo = kFirstControl, kMost };

// kShipSupplyCargo is a bare rectangle that is also used for drawing, so it is wrapped into a spot
// with a place and no lit picture.
constexpr CSpot kPairSpots[] = {{kCargo, {.place = kShipSupplyCargo}, true},
                                {kMost, kShipSupplyMost},
                                {kCancel, kShipSupplyCancel},
                                {kOk, kShipSupplyOk}};
}  // namespace

// Copies the plan with the amounts of all other pairs, so room and remaining cargo are right from
// the start, and cancelling needs no undoing.
CShipToShipSupplyDlg::CShipToShipSupplyDlg(CWnd* pParent, const CSeaSupply& supply, int nSupplier, int nShip)
    : CPictureDialog(pParent, "洋上補給", "supply1a.bmp", kShipSupplySize, kPairSpots),
      m_supply(supply),
      m_nSupplier(nSupplier),
      m_nShip(nShip) {}

void CShipToShipSupplyDlg::OnFirstIdle() { PutCursorOn(kMost); }

// Any entry is cut to what is possible: with room for 300 and enough cargo, 999 becomes 300. A
// further entry replaces the earlier one, it doesn't add to it.
void CShipToShipSupplyDlg::SetAmount(int nAmount) {
  m_supply.SetAmount(m_nSupplier, m_nShip, nAmount);
  Invalidate();
}

void CShipToShipSupplyDlg::OnSpot(int nSpot) {
  // The cargo field opens the calculator and leaves the dialog open for more tries. Any other spot
  // that arrives here means the maximum and closes the dialog at once.
  if (nSpot == kCargo) {
    m_calculator.Open(*this, kShipSupplyCargo, [this](int nAmount) { SetAmount(nAmount); });
  } else {
    SetAmount(kMaximumAmount);
    EndDialog(kOk);
  }
}

void CShipToShipSupplyDlg::DrawContents(CCanvas& canvas) {
  const CShip &receiver = *m_supply.m_ships[m_nShip], &supplier = *m_supply.m_aSuppliers[m_nSupplier];
  // Figures from the copied plan, so text and gauges show the state after the supply while the
  // ships are still unchanged.
  const int nAfter = m_supply.GetOilAfter(m_nShip), nFull = receiver.m_pClass->m_nHeavyOil;
  const int nRemaining = m_supply.GetRemaining(m_nSupplier), nCapacity = supplier.m_pClass->m_nCargo;
  DrawShipPanel(canvas, kShipSupplyReceiver, receiver);
  DrawShipPanel(canvas, kShipSupplySupplier, supplier);
  canvas.Text(kShipSupplyOil, Format("%5d/%5d", nAfter, nFull), FontGothic14, kWhite, kCenter);
  canvas.Text(kShipSupplyRoom, std::to_string(nFull - nAfter), FontGothic14, kWhite, kRight);
  canvas.Gauge(kShipSupplyOilGauge, nFull, nAfter);
  canvas.Text(kShipSupplyCargo, Format("%5d/%5d", nRemaining, nCapacity), FontGothic14, kWhite, kCenter);
  canvas.Gauge(kShipSupplyCargoGauge, nCapacity, nRemaining);
}

// ---- automatic supply. The choices stand in the order of their enumerations.

CAutoSupplySettingsDlg::CAutoSupplySettingsDlg(CWnd* pParent)
    : CChoiceDialog(pParent, "自動補給設定",
                    {{"補給艦指定１", {{"", {"高速艦優先", "低速艦優先", "特になし"}}}},
                     {"補給艦指定２", {{"", {"残量の少ない艦優先", "残量の多い艦優先", "特になし"}}}},
                     {"優先指定１", {{"", {"全小型艦", "全艦"}}}},
                     {"優先指定２", {{"", {"大型優先", "小型優先", "均等", "残航続優先"}}}}},
                    {{kOk, "OK"}, {kCancel, "ｷｬﾝｾﾙ"}}) {
  // Taken from the defaults of CSettings, so they are kept in one place. They select entries 0, 0,
  // 1 and 3: fast ships, small cargoes, all ships, shortest range.
  const CSeaSupply::CSettings usual;
  m_aChoices = {usual.nSpeed, usual.nCargo, usual.nReceivers, usual.nSharing};
}

// Matched by position alone. As the fields are plain ints, a question moved in the dialog would
// still compile but set the wrong field.
CSeaSupply::CSettings CAutoSupplySettingsDlg::GetSettings() const {
  return {m_aChoices[0], m_aChoices[1], m_aChoices[2], m_aChoices[3]};
}
