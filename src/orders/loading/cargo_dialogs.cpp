/*
 * Lets the player shift materials and land units between a port and a ship and turns a confirmed
 * choice into a carry list. Each Ask function builds a transfer object that holds the chosen
 * amounts, then runs a dialog that refers to it. Typed numbers and patterns change the amounts in
 * that object, after which ShowAmounts asks it what both sides will have and refills the lists.
 * DrawContents takes the materials and free space from the same object, but counts the port's
 * units in the copy that ShowAmounts left behind.
 */
#include "orders/loading/cargo_dialogs.h"

#include "combat/land/land_unit_row_view.h"
#include "data/forces/ship.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "info/info_windows.h"
#include "orders/loading/cargo_layout.h"
#include "orders/loading/cargo_pattern_dialog.h"
#include "orders/loading/ship_panel_view.h"
#include "platform/text.h"
#include "ui/cursor_back.h"
#include "ui/question.h"

namespace {
// kFirstAmount must stay last: material i gets the id kFirstAmount + i, so the ids after it are
// taken too.
enum { kRegister = CShipTransferDlg::kOwnControls, kPattern, kPortUnits, kShipUnits, kFirstAmount };

constexpr CSpot kLoadSpots[] = {{kRegister, kCargoLoadRegister},
                                {kPattern, kCargoLoadPattern},
                                {CShipTransferDlg::kClear, kCargoLoadClear},
                                {kCancel, kCargoLoadCancel},
                                {kOk, kCargoLoadOk}};
constexpr CSpot kUnloadSpots[] = {{CShipTransferDlg::kAll, kCargoUnloadAll},
                                  {CShipTransferDlg::kClear, kCargoUnloadClear},
                                  {kCancel, kCargoUnloadCancel},
                                  {kOk, kCargoUnloadOk}};

constexpr CColor kRefusedGround(158, 0, 0);

// The list is read from cargo after the dialog has ended, so cargo must be the very object that
// the dialog was changing. With any result but kOk the amounts are dropped.
std::optional<CCarryList> Ask(CDialog& dialog, const CCargoTransfer& cargo) {
  const CCursorBack back;
  if (dialog.DoModal() != kOk) return {};
  return cargo.CreateCargoList();
}
}  // namespace

std::optional<CCarryList> AskCargoToLoad(CWnd* pParent, CBase& port, CShip& ship, const CPortStock& stock) {
  // Declared before the dialog, which keeps a reference to it, and so destroyed after it.
  CCargoLoad load(port, ship, stock);
  CCargoLoadDlg dialog(pParent, load);
  return Ask(dialog, load);
}

std::optional<CCarryList> AskCargoToUnload(CWnd* pParent, CBase& port, CShip& ship, const CPortStock& stock) {
  CCargoUnload unload(port, ship, stock);
  CCargoUnloadDlg dialog(pParent, unload);
  return Ask(dialog, unload);
}

// ---- both ways

CCargoDlg::CCargoDlg(CWnd* pParent, const CCargoLayout& layout, std::span<const CSpot> spots, CCargoTransfer& cargo,
                     EDirection direction)
    : CShipTransferDlg(pParent, layout.pszTitle, layout.pszPicture, layout.size, spots, cargo, direction),
      m_layout(layout),
      m_cargo(cargo) {}

bool CCargoDlg::OnInitDialog() {
  for (int i = 0; i < kMaterialCount; ++i) {
    // A refusal means that the class can't carry this material. Its field is then never created,
    // which is why ShowAmounts tests IsWindow.
    if (m_cargo.CheckRow(i)) continue;
    CRect place = m_layout.Material(m_layout.nAmount, i);
    place.left += 4;  // apart from the stock beside it
    m_aAmounts[i].Create(*this, kFirstAmount + i, place, [this, i](int nAmount) {
      // ShowAmounts writes the stored amount back into the field, so a number that the transfer
      // has cut doesn't stay there as typed.
      m_cargo.SetAmount(i, nAmount);
      ShowAmounts();
    });
  }
  // The callbacks index into m_portUnits and m_shipUnits, so those lists must have their new
  // contents before Refill is given their size.
  m_portList.getRow = [this](int i) {
    CListRow row = LandStockRow(m_portUnits[i]);
    row.aCells.emplace_back(std::to_string(m_portUnits[i].m_pType->m_nSeaCost));
    return row;
  };
  m_shipList.getRow = [this](int i) { return LandCargoRow(m_shipUnits[i]); };
  m_portList.getMenu = [this](int i) { return LandUnitMenu(m_portUnits[i]); };
  m_shipList.getMenu = [this](int i) { return RecordMenu(*m_shipUnits[i].m_pType); };
  m_portList.Create(*this, kPortUnits, m_layout.portUnits, m_layout.portColumns);
  m_shipList.Create(*this, kShipUnits, m_layout.shipUnits, m_layout.shipColumns);
  // Land units start at row kMaterialCount; the nine rows before them are the materials, which
  // have fields of their own.
  ChooseFrom(CCargoTransfer::UnitRow(0));
  return false;
}

void CCargoDlg::ShowAmounts() {
  m_portUnits = m_cargo.GetStock().m_Lands;
  m_cargo.GetCargo().FillLandUnits(m_shipUnits);
  m_portList.Refill(m_portUnits.GetListSize());
  m_shipList.Refill(m_shipUnits.GetListSize());
  for (int i = 0; i < kMaterialCount; ++i)
    if (m_aAmounts[i].IsWindow()) m_aAmounts[i].ShowAmount(m_cargo.GetAmount(i));
  CShipTransferDlg::ShowAmounts();
}

void CCargoDlg::DrawContents(CCanvas& canvas) {
  const CBase& port = m_cargo.GetPort();
  const CShip& ship = m_cargo.GetShip();
  const CClass& type = *ship.m_pClass;
  canvas.Text(kCargoPort, port.GetName(), FontGothic16Bold);
  DrawShipPanel(canvas, m_layout.ship, ship);

  // Fetched once, because each call copies the port's stock and applies the whole cargo list to
  // it.
  const CPortStock portStock = m_cargo.GetStock();
  const std::pair<int, CMaterial> aStocks[] = {{kCargoNotMoved, portStock.m_NotMoved},
                                               {kCargoMoved, portStock.m_Moved},
                                               {m_layout.nAboard, m_cargo.GetMaterialsAboard()}};
  for (int i = 0; i < kMaterialCount; ++i) {
    for (const auto& [nLeft, stock] : aStocks)
      canvas.Text(m_layout.Material(nLeft, i), std::to_string(stock.GetAmount(i)), FontGothic14, kWhite, kRight);
    if (m_cargo.CheckRow(i)) canvas.Fill(m_layout.Material(m_layout.nAmount, i), kRefusedGround);
  }

  const int nFree = m_cargo.GetFreeSpace();
  // Worked back from the free space, which is negative on an overfull ship: with a capacity of
  // 1000 and -50 free the load is 1050, shown as 1050 of 1000.
  const int nLoad = type.m_nCargo - nFree;
  DrawCells(canvas, m_layout.ship.At(kCargoShip),
            {MarkText(type.m_bCargo), MarkText(type.m_bFuelCargo), MarkText(type.m_bUnloadAfterMove),
             MarkText(type.m_bLanding), Format("%5d/%5dt", nLoad, type.m_nCargo), Format("%5dt", nFree)});
  canvas.Gauge(m_layout.ship.At(kCargoGauge), type.m_nCargo, nLoad);

  // Rear units take up no land capacity, so they are left out of the total and shown apart. With a
  // capacity of 20 and 14 other units the room is 6, however many rear units there are.
  const int nMost = port.GetLandCapacity();
  const int nUnits = m_portUnits.GetTotalExceptRear();
  DrawCells(canvas, kCargoLand,
            {Format("%5d/%5d", nUnits, nMost), std::to_string(nMost - nUnits),
             std::to_string(m_portUnits.CountRearUnits(kBoth))});
  canvas.Gauge(kCargoLandGauge, nMost, nUnits);
}

// Where the class can't carry a material its field is missing.
void CCargoDlg::OnLButtonDown(const CMousePoint& point) {
  // No field covers a refused material, so a click there reaches the window and is answered with
  // the reason. Other clicks go on to the base class.
  for (int i = 0; i < kMaterialCount; ++i)
    if (m_layout.Material(m_layout.nAmount, i).Contains(point.at))
      if (const CRefusal why = m_cargo.CheckRow(i)) return Tell(why);
  CShipTransferDlg::OnLButtonDown(point);
}

// ---- loading

CCargoLoadDlg::CCargoLoadDlg(CWnd* pParent, CCargoLoad& load)
    : CCargoDlg(pParent, kCargoLoadLayout, kLoadSpots, load, kLoads), m_load(load) {}

bool CCargoLoadDlg::IsSpotEnabled(int nSpot) const {
  if (nSpot == kPattern) return ActiveDoc().GetCarryPatternCount() > 0;
  return nSpot == kRegister ? m_load.HasAmounts() : CCargoDlg::IsSpotEnabled(nSpot);
}

// Ship after ship is loaded with the same.
void CCargoLoadDlg::OnFirstIdle() { IsSpotEnabled(kPattern) ? PutCursorOn(kPattern) : CCargoDlg::OnFirstIdle(); }

void CCargoLoadDlg::OnSpot(int nSpot) {
  if (nSpot == kRegister) return RegisterPattern();
  if (nSpot == kPattern) return ApplyPattern();
  CCargoDlg::OnSpot(nSpot);
}

// The pattern stays a local copy until the dialog has given it a name, so cancelling leaves the
// document as it was. The dialog also counts on this: it lists the new pattern as an extra row
// behind the stored ones.
void CCargoLoadDlg::RegisterPattern() {
  const CDimmed dimmed(*this);
  CCarryPattern pattern;
  pattern.m_List = m_load.CreatePattern();
  CCarryPatternDlg dialog(this, &pattern);
  if (dialog.DoModal() != kOk) return;
  CCarryPattern& added = ActiveDoc().AddCarryPattern();
  added.m_strName = pattern.m_strName;
  added.m_List = pattern.m_List;
}

void CCargoLoadDlg::ApplyPattern() {
  const CDimmed dimmed(*this);
  CCarryPatternDlg dialog(this);
  if (dialog.DoModal() != kOk) return;
  // The dialog's confirm button and double click both need a selected pattern, hence no test for
  // null here. SetAmounts clears the earlier choice and fits the pattern to this port and ship.
  // Nothing may be left of it then, so the cursor moves to OK only if there are amounts.
  m_load.SetAmounts(dialog.GetPattern()->m_List);
  ShowAmounts();
  if (m_load.HasAmounts()) PutCursorOn(kOk);
}

// ---- unloading

CCargoUnloadDlg::CCargoUnloadDlg(CWnd* pParent, CCargoUnload& unload)
    : CCargoDlg(pParent, kCargoUnloadLayout, kUnloadSpots, unload, kUnloads) {}
