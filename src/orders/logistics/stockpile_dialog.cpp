/*
 * Shows the national stockpile: aircraft, land units, engines and chassis in four lists, and the
 * materials with their limits as drawn text. Each list holds pointers to the document's records
 * that have a stock, and its rows are built from them on demand. The two filters rebuild their own
 * list when their selection changes. Limits are the only thing edited here; a click on one opens
 * the calculator, and its result goes straight into the scenario header.
 */
#include "orders/logistics/stockpile_dialog.h"

#include <algorithm>

#include "data/forces/air_array.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "info/engine_data.h"
#include "info/info_windows.h"
#include "orders/logistics/stockpile_layout.h"
#include "platform/text.h"

namespace {

// kLimit must stay last: the limits of the materials take the numbers from kLimit on, one for each
// material, and would collide with anything placed after it.
enum { kAirList = kFirstControl, kLandList, kAirFilter, kLandFilter, kEngineList, kChassisList, kLimit };

std::vector<CSpot> MakeSpots() {
  std::vector<CSpot> aSpots = {{kOk, kStockpileClose}};
  for (int i = 0; i < kMaterialCount; ++i) aSpots.push_back({kLimit + i, {.place = StockpileLimit(i)}});
  return aSpots;
}

// Rebuilds the rows from nothing, leaving out types without stock, and goes back to the first row,
// or to no selection if none is left. aRows has to be complete before Refill, since getRow looks
// rows up in it by index.
template <class Types, class Records, class Admits>
void FillList(Types& types, const Records& records, Admits admits) {
  types.aRows.clear();
  for (auto* p : records)
    if (p->m_nStock != 0 && admits(*p)) types.aRows.push_back(p);
  types.list.Refill(static_cast<int>(types.aRows.size()));
  types.list.SetCurSel(types.aRows.empty() ? -1 : 0);
  types.list.Invalidate();
}
constexpr auto kAll = [](const auto&) { return true; };

}  // namespace

CStockpileDlg::CStockpileDlg(CWnd* pParent)
    : CPictureDialog(pParent, "国家備蓄一覧", "reserve1.bmp", kStockpileSize, MakeSpots()) {}

bool CStockpileDlg::OnInitDialog() {
  CKavrelDoc& doc = ActiveDoc();
  const auto getStockCells = [](const auto& type) { return GetStockCells(type); };
  CreateList(m_aircraft, kAirList, kStockpileAircraft, kNationalAirColumns, getStockCells);
  CreateList(m_units, kLandList, kStockpileUnits, kNationalLandColumns, getStockCells);
  CreateList(m_engines, kEngineList, kStockpileEngines, kStockpileEngineColumns, [](const CEngine& engine) {
    return std::vector<CListCell>{engine.m_strName, EngineKindShortNames[engine.m_nKind]};
  });
  CreateList(m_chassis, kChassisList, kStockpileChassis, kStockpileChassisColumns,
             [](const CChassis& chassis) { return std::vector<CListCell>{chassis.m_strName}; });
  // The filters must exist before the first filling below, which already asks them what to admit.
  m_airFilter.Create(*this, kAirFilter, kStockpileAirFilter);
  m_landFilter.Create(*this, kLandFilter, kStockpileLandFilter);
  ListAircraft();
  ListUnits();
  FillList(m_engines, doc.GetEngineArray(), kAll);
  FillList(m_chassis, doc.GetChassisArray(), kAll);
  return true;
}

template <class T, class GetCells>
void CStockpileDlg::CreateList(CTypes<T>& types, int nId, const CRect& place, std::span<const CColumn> columns,
                               GetCells getCells) {
  // types is captured by reference because its rows change with each filling; it is a member of
  // the dialog and so outlives the call. getCells is a parameter and must be copied.
  types.list.getRow = [&types, getCells](int i) {
    CListRow row{getCells(*types.aRows[i])};
    // The stock is always the last cell, so the columns passed in need one more than getCells
    // supplies.
    row.aCells.push_back(std::to_string(types.aRows[i]->m_nStock));
    return row;
  };
  types.list.getMenu = [&types](int i) { return RecordMenu(*types.aRows[i]); };
  types.list.Create(*this, nId, place, columns, 2);
}

void CStockpileDlg::ListAircraft() {
  FillList(m_aircraft, ActiveDoc().GetAirArray(), [this](const CAir& air) { return m_airFilter.Admits(air); });
}

void CStockpileDlg::ListUnits() {
  FillList(m_units, ActiveDoc().GetLandArray(), [this](const CLand& land) { return m_landFilter.Admits(land); });
}

void CStockpileDlg::OnNotice(int nId, ENotice notice) {
  // Only a choice in a filter matters; a selection in one of the four lists matches neither number
  // below and changes nothing.
  if (notice != ENotice::kSelected) return;
  if (nId == kAirFilter) ListAircraft();
  if (nId == kLandFilter) ListUnits();
}

void CStockpileDlg::OnSpot(int nSpot) {
  // Undoes the numbering of MakeSpots: spot kLimit + 3 is material 3. The close button is the only
  // spot outside that range.
  const int nMaterial = nSpot - kLimit;
  m_calculator.Open(*this, StockpileLimit(nMaterial), [this, nMaterial](int n) {
    CMaterial& limits = ActiveDoc().GetSinarioHeader().m_StockpileLimit;
    // The amount is cut to the cap for large stocks and stored at once, without waiting for the
    // window to close.
    limits.SetAmount(nMaterial, CutAmount(n, CMaterial::kLargeCap));
    Invalidate();
  });
}

void CStockpileDlg::DrawContents(CCanvas& canvas) {
  // Everything is read afresh from the header at each drawing, so an Invalidate is enough to show
  // a new limit.
  const CSinarioHeader& header = ActiveDoc().GetSinarioHeader();
  canvas.Text(kStockpileDate, CDays(header.m_nDate).FormatPadded());
  canvas.Text(kStockpileMidgets, Format("甲標的       %5d", header.m_nMidgetSubStock));
  canvas.Text(kStockpileHorses, Format("軍馬      %8d", header.m_nHorseStock));
  for (int i = 0; i < kMaterialCount; ++i) {
    canvas.Text(StockpileAmount(i), Format("%8d", header.m_Stockpile.GetAmount(i)), FontGothic14, kWhite, kCenter);
    canvas.Text(StockpileLimit(i), Format("%8d", header.m_StockpileLimit.GetAmount(i)), FontGothic14, kWhite, kCenter);
  }
}
