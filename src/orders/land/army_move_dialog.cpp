/*
 * Shows a planned move between two bases and lets the player change it. The lists and fields read
 * the amounts from CArmyMove and hand changes back to it, and ShowMove then brings everything up
 * to date, since one amount also alters room, strength and stocks elsewhere. OK applies the plan
 * before the dialog closes.
 */
#include "orders/land/army_move_dialog.h"

#include "combat/land/land_unit_row_view.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "info/info_windows.h"
#include "orders/land/army_move_layout.h"
#include "orders/logistics/base_facts_view.h"
#include "platform/text.h"

namespace {

// The supplies come last because field i has the number kFirstSupply + i. A new control belongs
// before them.
enum { kAll = kFirstControl, kSourceList, kTargetList, kFirstSupply };
constexpr CSpot kSpots[] = {{kCancel, kArmyMoveCancel}, {kAll, kArmyMoveAll}, {kOk, kArmyMoveOk}};
constexpr CColor kListGround(0, 0, 128);

// Rear units are left out, as in the check of the room: 120 units, 20 of them rear, in a base for
// 300 show as 100 of 300.
std::string GetRoom(const CBase& base, const CLandList& units) {
  return Format("%4d/%4d", units.GetTotalExceptRear(), base.GetLandCapacity());
}

// As the units will guard it.
std::vector<CListCell> GetFacts(const CBase& base, const CLandList& units) {
  std::vector<CListCell> aFacts = GetBaseFacts(ActiveDoc(), base);
  // This relies on the garrison being the last of the base facts. The cell made for the present
  // units gives way to one for the planned units.
  aFacts.back() = GetGarrisonCell(ActiveDoc(), base, units.GetGuardStrength());
  return aFacts;
}

std::vector<CListCell> GetDefence(const CBase& base, const CLandList& units, bool bRailway) {
  // Without entrenchments the rate is 0 whoever is there. Otherwise it depends on the planned
  // units that aren't vehicles, so it changes with the plan. The order of the cells is that of the
  // labels in ArmyMoveDefence.
  const int nRate = base.m_nEntrenchment == 0 ? 0 : base.GetEntrenchmentRateWithRear(units.SumNonVehicleUnits());
  return {std::to_string(base.m_nEntrenchment), FormatTenths(nRate), std::to_string(base.m_nAirfieldCapacity),
          std::to_string(base.m_nLandMines), bRailway ? "あり" : "なし"};
}

}  // namespace

CLandMoveDlg::CLandMoveDlg(CWnd* pParent, CBase& source, CBase& target)
    : CPictureDialog(pParent, "部隊移動", "LANDMOVE1.bmp", kArmyMoveSize, kSpots),
      m_move(ActiveDoc(), source, target) {}

bool CLandMoveDlg::OnInitDialog() {
  m_sourceUnits.getRow = [this](int i) {
    CListRow row = LandStockRow(m_move.GetSourceUnits()[i]);
    // The cells before this one fill the four columns that both lists share. The planned amount is
    // the fifth, which only the source has.
    row.aCells.emplace_back(FormatCompactNumber(m_move.GetUnits(i)));
    row.ground = kListGround;
    return row;
  };
  m_sourceUnits.getRefusal = [this](int i) { return m_move.CheckUnits(i); };
  m_sourceUnits.getMenu = [this](int i) {
    const CLandEntry& units = m_move.GetSourceUnits()[i];
    CActionMenu menu = LandUnitMenu(units);
    // The amount is added to the last entry of the menu, so the menu of rear units must not be
    // empty.
    if (units.m_pType->IsRear()) menu.back().strText += Format("/編:%d", m_move.GetUnits(i));
    return menu;
  };
  m_sourceUnits.getAmount = [this](int i) { return m_move.GetUnits(i); };
  m_sourceUnits.setAmount = [this](int i, int n) {
    m_move.SetUnits(i, n);
    ShowMove();
  };
  m_sourceUnits.Create(*this, kSourceList, kArmyMoveSourceUnits, kArmyMoveSourceColumns);
  m_sourceUnits.SetColors(kWhite, kListGround);
  // Filling it once is enough: a row stays even when all its units are to go. The list of the
  // target is refilled in ShowMove, because types come and go there.
  m_sourceUnits.Refill(m_move.GetSourceUnits().GetListSize());
  m_sourceUnits.SetCurSel(0);

  m_targetUnits.m_bShowsSelection = false;
  m_targetUnits.getRow = [this](int i) { return LandStockRow(m_move.GetTargetUnits()[i]); };
  m_targetUnits.getMenu = [this](int i) { return LandUnitMenu(m_move.GetTargetUnits()[i]); };
  m_targetUnits.Create(*this, kTargetList, kArmyMoveTargetUnits, kArmyMoveTargetColumns);

  for (int i = 0; i < static_cast<int>(std::size(m_aSupplies)); ++i)
    m_aSupplies[i].Create(*this, kFirstSupply + i, ArmyMoveSupply(kArmyAmount, i), [this, i](int n) {
      // The plan may cut the number, and ShowMove then writes the cut one back into the field:
      // with 500 in stock, 900 typed becomes 500.
      m_move.SetSupply(CArmyMove::kSupplies[i], n);
      ShowMove();
    });
  ShowMove();
  return true;
}

void CLandMoveDlg::OnFirstIdle() { PutCursorOn(kAll); }

void CLandMoveDlg::ShowMove() {
  m_sourceUnits.Invalidate();
  m_targetUnits.Refill(m_move.GetTargetUnits().GetListSize());
  m_targetUnits.Invalidate();
  for (size_t i = 0; i < std::size(m_aSupplies); ++i)
    m_aSupplies[i].ShowAmount(m_move.GetSupply(CArmyMove::kSupplies[i]));
  Invalidate();
}

void CLandMoveDlg::DrawContents(CCanvas& canvas) {
  const CBase &source = m_move.m_source, &target = m_move.m_target;
  const CLandList &sourceUnits = m_move.GetSourceUnits(), &targetUnits = m_move.GetTargetUnits();
  canvas.Text(kArmyMoveSource, source.GetName());
  canvas.Text(kArmyMoveTarget, target.GetName());
  DrawCells(canvas, kArmyMoveHeadquarters, {source.m_strArmyHQ, target.m_strArmyHQ});
  DrawCells(canvas, kArmyMoveRoom, {GetRoom(source, sourceUnits), GetRoom(target, targetUnits)});

  const auto draw = [&](int nColumn, const CMaterial& stock) {
    for (size_t i = 0; i < std::size(CArmyMove::kSupplies); ++i)
      canvas.Text(ArmyMoveSupply(nColumn, static_cast<int>(i)),
                  std::to_string(stock.GetAmount(CArmyMove::kSupplies[i])), FontGothic14, kWhite, kRight);
  };
  // The plan changes only the unmoved stock of the source and the moved stock of the target, so
  // these two come from it. The other two are read from the bases.
  draw(kArmySourceReady, m_move.GetSourceStock());
  draw(kArmySourceUsed, source.m_StockMoved);
  draw(kArmyTargetReady, target.m_StockNotMoved);
  draw(kArmyTargetUsed, m_move.GetTargetStock());

  DrawCells(canvas, kArmyMoveSourceFactCells, GetFacts(source, sourceUnits));
  DrawCells(canvas, kArmyMoveTargetFactCells, GetFacts(target, targetUnits));
  DrawCells(canvas, kArmyMoveSourceDefence, GetDefence(source, sourceUnits, m_move.m_bRailway));
  DrawCells(canvas, kArmyMoveTargetDefence, GetDefence(target, targetUnits, m_move.m_bRailway));
}

bool CLandMoveDlg::IsSpotEnabled(int nSpot) const { return nSpot != kOk || m_move.IsReady(); }

// This replaces amounts chosen by hand. If nothing can go, OK stays disabled and the cursor keeps
// its place.
void CLandMoveDlg::OnSpot(int) {
  m_move.TakeAll();
  ShowMove();
  if (m_move.IsReady()) PutCursorOn(kOk);
}

void CLandMoveDlg::OnOK() {
  // The question about the headquarters comes up in here, while the dialog is still open.
  m_move.Apply();
  EndDialog(kOk);
}

CActionMenu CLandMoveDlg::GetMenuAt(CPoint at) {
  // Only the two names have a menu here; a click elsewhere in the picture gets an empty one.
  for (const auto& [place, pBase] :
       {std::pair(kArmyMoveSource, &m_move.m_source), std::pair(kArmyMoveTarget, &m_move.m_target)})
    if (place.Contains(at)) return RecordMenu(*pBase);
  return {};
}
