/*
 * Lets the player plan an exchange between one base and the national stockpile, and shows both
 * sides as they would be afterwards. Amounts come from the four lists, or from the calculator that
 * opens over a clicked number. Both ways end in a method of m_move, followed by ShowLists, which
 * rebuilds the rows from the plan and repaints the window. OnOK applies the plan; without it the
 * plan goes away with the dialog.
 */
#include "orders/logistics/stockpile_move_dialog.h"

#include "combat/land/land_unit_row_view.h"
#include "data/world/base.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "info/info_windows.h"
#include "orders/logistics/stockpile_move_layout.h"
#include "platform/text.h"

namespace {

// The two blocks of material spots stay last, because SetAmount tells the spots apart by range.
// kToBase + 2 is material 2 on its way to the base, and kToNational + 2 the same material on its
// way back.
enum {
  kReset = kFirstControl,
  kHorses,
  kNationalAirList,
  kNationalLandList,
  kAirFilter,
  kLandFilter,
  kBaseAirList,
  kBaseLandList,
  kToBase,  // one spot for each material, as the next
  kToNational = kToBase + kMaterialCount
};

std::vector<CSpot> MakeSpots() {
  std::vector<CSpot> aSpots = {{kOk, kStockpileMoveOk},
                               {kCancel, kStockpileMoveCancel},
                               {kReset, kStockpileMoveReset},
                               {kHorses, {.place = kStockpileMoveHorses}}};
  // The spots lie on the numbers that DrawContents writes. A click on a national amount plans a
  // move to the base, and one on the base's ready amount a move to the nation.
  for (int i = 0; i < kMaterialCount; ++i) {
    aSpots.push_back({kToBase + i, {.place = StockpileMoveNational(i)}});
    aSpots.push_back({kToNational + i, {.place = StockpileMoveReady(i)}});
  }
  return aSpots;
}

// These cells follow those of GetStockCells, so their number has to fit the column tables: one for
// a national list, two for a list of the base. National entries are entered as ready and need no
// second number.
std::vector<CListCell> GetCounts(const CAirEntry& entry, bool bNational) {
  if (bNational) return {std::to_string(entry.m_nReady)};
  return {std::to_string(entry.m_nReady), std::to_string(entry.m_nUsed)};
}
std::vector<CListCell> GetCounts(const CLandEntry& entry, bool bNational) {
  if (bNational) return {std::to_string(entry.m_nReady)};
  return {FormatCompactNumber(entry.m_nReady), FormatCompactNumber(entry.m_nUsed)};
}

// The unnamed bool gives both overloads the same form, so that the template CreateList can call
// either.
CActionMenu GetMenu(const CAirEntry& entry, bool) { return RecordMenu(*entry.m_pType); }
CActionMenu GetMenu(const CLandEntry& entry, bool bNational) {
  return bNational ? RecordMenu(*entry.m_pType) : LandUnitMenu(entry);
}

// The cells come in the order of kStockpileMoveCells, so a change here needs the same change
// there. Numbers of aircraft and units are taken from the plan rather than from the base, and so
// change with each move. A base without a factory or a resource gets dashes, and the name tables
// aren't read for it.
std::vector<CListCell> GetBaseCells(const CBase& base, const CStockpileMove& move) {
  const CAirList& aircraft = move.GetBaseAircraft();
  const CLandList& units = move.GetBaseUnits();
  const bool bFactory = base.m_nFactoryKind != kNoFactory, bResource = base.m_nResourceKind != kNoResource;
  return {bFactory ? FactoryNames[base.m_nFactoryKind] : "------------",
          bFactory ? std::to_string(base.m_nProductionPower) : "------",
          bResource ? MaterialNames[base.m_nResourceKind] : "------------",
          bResource ? std::to_string(base.m_nMiningAmount) : "------",
          Format("%6d/%6d/%6d", aircraft.CountNonSeaplanes(), aircraft.CountSeaplanes(), aircraft.GetTotalAircraft()),
          Format("%4d/%4d", units.GetTotalExceptRear(), base.GetLandCapacity()),
          std::to_string(move.GetFreeLandCapacity()),
          Format("%5d/%5d", base.m_nEntrenchment, CBase::GetMaxEntrenchment(units)),
          Format("%5d/%5d", base.m_nAirfieldCapacity, base.GetMaxAirfieldCapacity()),
          Format("%5d/%5d", base.m_nLandMines, base.GetMaxLandMines()),
          FormatTenths(base.GetEntrenchmentRateWithRear(units.SumNonVehicleUnits())),
          WeatherNames[ActiveDoc().GetWeather().GetWeatherAt(base)],
          std::to_string(base.m_nPublicOrder),
          std::to_string(base.m_nCivilLevel),
          Format("%4d/----", units.GetGuardStrength())};
}

}  // namespace

CStockpileMoveDlg::CStockpileMoveDlg(CWnd* pParent, CBase& base)
    : CPictureDialog(pParent, "国家備蓄移動", "resmove1.bmp", kStockpileMoveSize, MakeSpots()),
      m_move(ActiveDoc(), base) {}

bool CStockpileMoveDlg::OnInitDialog() {
  CreateList(m_nationalAircraft, kNationalAirList, kStockpileMoveNationalAircraft, kNationalAirColumns,
             &CStockpileMove::BringAircraft);
  CreateList(m_baseAircraft, kBaseAirList, kStockpileMoveBaseAircraft, kBaseAirColumns,
             &CStockpileMove::ReturnAircraft);
  CreateList(m_nationalUnits, kNationalLandList, kStockpileMoveNationalUnits, kNationalLandColumns,
             &CStockpileMove::BringUnits);
  CreateList(m_baseUnits, kBaseLandList, kStockpileMoveBaseUnits, kBaseLandColumns, &CStockpileMove::ReturnUnits);
  m_airFilter.Create(*this, kAirFilter, kStockpileMoveAirFilter);
  m_landFilter.Create(*this, kLandFilter, kStockpileMoveLandFilter);
  // The lists and filters have to exist by now: ShowLists refills the lists and asks the filters.
  ShowLists();
  return true;
}

// pMove decides which way a list sends its goods. The handlers hold a reference to units, a member
// of the dialog, and look into aRows when they are called, so they stay right after the rows are
// rebuilt.
template <class Entry, class T>
void CStockpileMoveDlg::CreateList(CUnits<Entry>& units, int nId, const CRect& place, std::span<const CColumn> columns,
                                   void (CStockpileMove::*pMove)(T&, int)) {
  const bool bNational = nId == kNationalAirList || nId == kNationalLandList;
  units.list.getRow = [&units, bNational](int i) {
    CListRow row{GetStockCells(*units.aRows[i].m_pType), kWhite, kFilterGround};
    for (CListCell& cell : GetCounts(units.aRows[i], bNational)) row.aCells.push_back(std::move(cell));
    return row;
  };
  units.list.getMenu = [&units, bNational](int i) { return GetMenu(units.aRows[i], bNational); };
  // Every amount goes in addition to what has gone before, so each begins at none.
  units.list.getAmount = [](int) { return 0; };
  units.list.setAmount = [this, &units, pMove](int i, int n) {
    (m_move.*pMove)(*units.aRows[i].m_pType, n);
    // Rebuilds aRows, so row i may now be another type or be gone. Nothing may use i after this.
    ShowLists();
  };
  units.list.Create(*this, nId, place, columns, 2);
  units.list.SetColors(kWhite, kFilterGround);
}

// Only the national lists go through the filters. The horses are left out of the national units
// because they have a spot of their own, but they stay in the base's list, from which they can be
// returned.
void CStockpileMoveDlg::ShowLists() {
  const auto show = [](auto& units, const auto& list, auto admits) {
    units.aRows.clear();
    for (const auto& entry : list)
      if (!entry.IsEmpty() && admits(*entry.m_pType)) units.aRows.push_back(entry);
    // Comes after the rows are complete, because getRow indexes aRows up to the number given here.
    units.list.Refill(static_cast<int>(units.aRows.size()));
    units.list.Invalidate();
  };
  const auto all = [](const auto&) { return true; };
  show(m_nationalAircraft, m_move.GetNationalAircraft(), [this](const CAir& air) { return m_airFilter.Admits(air); });
  show(m_baseAircraft, m_move.GetBaseAircraft(), all);
  show(m_nationalUnits, m_move.GetNationalUnits(),
       [this](const CLand& land) { return &land != m_move.GetHorseType() && m_landFilter.Admits(land); });
  show(m_baseUnits, m_move.GetBaseUnits(), all);
  // The material amounts, the cells and the gauge are drawn by DrawContents and depend on the plan
  // as well, so refilling the lists isn't enough.
  Invalidate();
}

void CStockpileMoveDlg::OnNotice(int nId, ENotice notice) {
  if (notice == ENotice::kSelected && (nId == kAirFilter || nId == kLandFilter)) ShowLists();
}

// Without a horse type the spot is disabled, which keeps SetAmount from dereferencing a null
// pointer.
bool CStockpileMoveDlg::IsSpotEnabled(int nSpot) const { return nSpot != kHorses || m_move.GetHorseType(); }

void CStockpileMoveDlg::OnSpot(int nSpot) {
  if (nSpot == kReset) {
    m_move.Reset();
    return ShowLists();
  }
  // The spot is captured by value, since the amount arrives through the callback, when it has to
  // be known which number was clicked.
  m_calculator.Open(*this, FindSpot(nSpot)->layout.place, [this, nSpot](int n) { SetAmount(nSpot, n); });
}

// Horses and materials differ here: BringUnits adds n to what was planned before, while SetToBase
// and SetToNational replace it. Entering 100 twice plans 200 horses but 100 of a material.
void CStockpileMoveDlg::SetAmount(int nSpot, int n) {
  if (nSpot == kHorses)
    m_move.BringUnits(*m_move.GetHorseType(), n);
  else if (nSpot < kToNational)
    m_move.SetToBase(nSpot - kToBase, n);
  else
    m_move.SetToNational(nSpot - kToNational, n);
  ShowLists();
}

void CStockpileMoveDlg::OnOK() {
  // Has to come before the dialog ends, as the plan is held in a member of the dialog.
  m_move.Apply();
  EndDialog(kOk);
}

// Draws what lies outside the lists. The material numbers and the horses come from the getters of
// m_move, so they already include the plan.
void CStockpileMoveDlg::DrawContents(CCanvas& canvas) {
  const CBase& base = m_move.m_base;
  const auto write = [&](const CRect& place, int n) {
    canvas.Text(place, std::to_string(n), FontGothic14, kWhite, kRight);
  };
  for (int i = 0; i < kMaterialCount; ++i) {
    write(StockpileMoveNational(i), m_move.GetNational(i));
    write(StockpileMoveReady(i), m_move.GetReady(i));
    write(StockpileMoveUsed(i), m_move.GetUsed(i));
  }
  write(kStockpileMoveHorses, m_move.GetHorses());
  canvas.Text(kStockpileMoveBase, base.GetName(), FontGothic16);
  DrawCells(canvas, kStockpileMoveCells, GetBaseCells(base, m_move));
  canvas.Gauge(kStockpileMoveLandGauge, base.GetLandCapacity(), m_move.GetBaseUnits().GetTotalExceptRear());
}
