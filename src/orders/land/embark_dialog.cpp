/*
 * Puts troops and ammunition that are ashore back on the ships of a fleet. The player picks a ship
 * in one list, sees its cargo in the second and sets in the third how much goes aboard it. The
 * amounts live in m_embarkation, and after each change ShowCargo brings the lists and totals up to
 * date. OK applies the plan, and what is then still ashore is lost.
 */
#include "orders/land/embark_dialog.h"

#include "combat/land/land_site_view.h"
#include "data/forces/force.h"
#include "data/forces/land_list.h"
#include "info/info_windows.h"
#include "orders/land/embark_layout.h"
#include "orders/loading/ship_panel_view.h"
#include "platform/text.h"
#include "ui/question.h"

namespace {

enum { kClearShip = kFirstControl, kClear, kAll, kShipList, kCargoList, kAshoreList };
constexpr CSpot kSpots[] = {
    {kClearShip, kEmbarkClearShip}, {kClear, kEmbarkClear}, {kAll, kEmbarkAll}, {kOk, kEmbarkOk}};

CListRow GetRow(const CCarryEntry& entry, std::initializer_list<int> aCounts) {
  // An entry without a land unit is a material.
  if (!entry.m_pLand) {
    CListRow row{{MaterialNames[entry.m_nKind], "----"}};
    for (const int n : aCounts) row.aCells.emplace_back(FormatCompactNumber(n));
    // The row is padded so that the weight lands in the last column. With one count it gets as
    // many cells as the cargo list has columns; with two, for the list ashore, one more.
    row.aCells.resize(kEmbarkCargoColumns.size() + aCounts.size() - 2, "--");
    row.aCells.emplace_back("1t");
    return row;
  }
  CListRow row = LandUnitRow(*entry.m_pLand, aCounts);
  // The last two cells of a unit row have no column here, and the weight of a unit at sea takes
  // their place.
  row.aCells.resize(row.aCells.size() - 2, "");  // as the columns are
  row.aCells.emplace_back(Format("%dt", entry.m_pLand->m_nSeaCost));
  return row;
}

CActionMenu GetMenu(const CCarryEntry& entry, bool bCount) {
  if (!entry.m_pLand) return {};
  CActionMenu menu = RecordMenu(*entry.m_pLand);
  if (bCount && entry.m_pLand->IsRear()) menu.push_back({Format("数量  %d", entry.m_nQuantity)});
  return menu;
}

}  // namespace

CLandEmbarkDlg::CLandEmbarkDlg(CWnd* pParent, CForce& fleet, const CLandList& units, int nAmmunition,
                               std::string strHeadquarters)
    : CPictureDialog(pParent, "再乗船", "LANDORG5.bmp", kEmbarkSize, kSpots),
      m_embarkation(fleet, units, nAmmunition),
      m_fleet(fleet),
      m_strHeadquarters(std::move(strHeadquarters)) {}

bool CLandEmbarkDlg::OnInitDialog() {
  m_ships.getRow = [this](int i) {
    const CShip& ship = *m_embarkation.GetShips()[i];
    return CListRow{
        GetShipCells(ship, Format("%5d/%5d", m_embarkation.GetCargo(i).GetSeaLoad(), ship.m_pClass->m_nCargo))};
  };
  m_ships.getMenu = [this](int i) { return RecordMenu(*m_embarkation.GetShips()[i]); };
  m_ships.Create(*this, kShipList, kAshoreShips, kAshoreShipColumns);
  m_ships.Refill(m_embarkation.GetShips().GetSize());
  // A ship is chosen before the list ashore is set up, as its amounts and refusals depend on the
  // chosen ship.
  m_ships.SetCurSel(0);

  m_cargo.m_bShowsSelection = false;
  m_cargo.getRow = [this](int i) {
    const CCarryEntry& entry = m_embarkation.GetCargo(GetShip()).GetAt(i);
    return GetRow(entry, {entry.m_nQuantity});
  };
  m_cargo.getMenu = [this](int i) { return GetMenu(m_embarkation.GetCargo(GetShip()).GetAt(i), false); };
  m_cargo.Create(*this, kCargoList, kEmbarkCargo, kEmbarkCargoColumns);

  m_ashore.getRow = [this](int i) {
    const CCarryEntry& entry = m_embarkation.GetAshore().GetAt(i);
    // The second number is what goes on the chosen ship alone, so it changes when another ship is
    // picked.
    return GetRow(entry, {entry.m_nQuantity, m_ashore.getAmount(i)});
  };
  m_ashore.getMenu = [this](int i) { return GetMenu(m_embarkation.GetAshore().GetAt(i), true); };
  // Without a chosen ship nothing can be loaded. Otherwise the ship itself may have a reason to
  // refuse.
  m_ashore.getRefusal = [this](int) { return GetShip() < 0 ? "貨物搭載不可" : m_embarkation.CheckShip(GetShip()); };
  m_ashore.getAmount = [this](int i) { return GetShip() < 0 ? 0 : m_embarkation.GetAmount(GetShip(), i); };
  m_ashore.setAmount = [this](int i, int n) {
    m_embarkation.SetAmount(GetShip(), i, n);
    ShowCargo();
  };
  m_ashore.Create(*this, kAshoreList, kEmbarkAshore, kEmbarkAshoreColumns);
  m_ashore.Refill(m_embarkation.GetAshore().GetSize());
  m_ashore.SetCurSel(0);
  ShowCargo();
  return true;
}

void CLandEmbarkDlg::OnFirstIdle() { PutCursorOn(kAll); }

void CLandEmbarkDlg::OnNotice(int nId, ENotice notice) {
  if (nId == kShipList && notice == ENotice::kSelected) ShowCargo();
}

void CLandEmbarkDlg::ShowCargo() {
  // Only the cargo list changes its length. The list ashore is filled once and then just redrawn,
  // so its entries must keep their number and order even where nothing is left.
  m_cargo.Refill(GetShip() < 0 ? 0 : m_embarkation.GetCargo(GetShip()).GetSize());
  for (CWnd* p : std::initializer_list<CWnd*>{&m_ships, &m_cargo, &m_ashore, this}) p->Invalidate();
}

void CLandEmbarkDlg::DrawContents(CCanvas& canvas) {
  canvas.Text(kEmbarkFleet, m_fleet.GetName(), FontGothic16Bold);
  DrawCells(canvas, kEmbarkHeadquarters, {m_strHeadquarters, m_fleet.m_strHeadquarters});
  CLandList ashore;
  // The totals are of those still ashore, so they fall as the ships are loaded.
  m_embarkation.GetAshore().FillLandUnits(ashore);
  std::vector<CListCell> aTotals = GetLandStrength(ashore);
  aTotals.emplace_back(Format("%dﾕﾆｯﾄ", ashore.GetTotal()));
  DrawCells(canvas, kEmbarkTotals, aTotals);
  // What follows belongs to the chosen ship; the fleet and the totals above are shown without one,
  // too.
  if (GetShip() < 0) return;
  const CShip& ship = *m_embarkation.GetShips()[GetShip()];
  // With 6500 loaded on a ship that carries 8000, the cells show 6500/8000t and 1500t left.
  const int nLoad = m_embarkation.GetCargo(GetShip()).GetSeaLoad(), nMost = ship.m_pClass->m_nCargo;
  DrawShipPanel(canvas, kEmbarkShip, ship);
  DrawCells(canvas, kEmbarkLoad, {Format("%5d/%5dt", nLoad, nMost), Format("%dt", nMost - nLoad)});
  canvas.Gauge(kEmbarkLoadGauge, nMost, nLoad);
}

// Clearing one ship needs a chosen one, and OnSpot relies on this check when it passes the index
// on.
bool CLandEmbarkDlg::IsSpotEnabled(int nSpot) const { return nSpot != kClearShip || GetShip() >= 0; }

void CLandEmbarkDlg::OnSpot(int nSpot) {
  if (nSpot == kClearShip) m_embarkation.Clear(GetShip());
  if (nSpot == kClear) m_embarkation.Clear();
  if (nSpot == kAll) {
    m_embarkation.LoadAll();
    // The cursor goes to OK even if not everything found room; OnOK asks in that case.
    PutCursorOn(kOk);
  }
  ShowCargo();
}

// One press too many doesn't lose an army.
void CLandEmbarkDlg::OnOK() {
  // Any weight left ashore brings the question. To go on loading is the default, and only the
  // first answer lets the dialog end.
  if (m_embarkation.GetAshore().GetSeaLoad() != 0 &&
      Ask({.strText = "未搭載部隊は失われます。", .strFirst = "終了", .strSecond = "続行", .nDefault = 2}) != 1)
    return;
  // The plan is carried out only here, after the question, so going on loading leaves it open to
  // change.
  m_embarkation.Apply();
  EndDialog(kOk);
}
