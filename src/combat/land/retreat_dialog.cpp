/*
 * Lets the player choose what leaves a lost base for a refuge, in two stages: first the units,
 * then the supplies they carry. HasEndedUnits of the shared CRetreatOrder tells the stage, and
 * buttons, fields and title follow it. Every change goes into that order, and ShowChoice then
 * brings the controls and the picture up to date. The first OK moves on to supplies and the second
 * closes the dialog.
 */
#include "combat/land/retreat_dialog.h"

#include "combat/land/land_site_view.h"
#include "combat/land/retreat_layout.h"
#include "data/world/base.h"
#include "data/world/base_texts.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "info/info_windows.h"
#include "orders/logistics/base_facts_view.h"
#include "platform/text.h"
#include "ui/question.h"
#include "ui/symbols.h"

namespace {
// kSupplyField must stay last, since the supply fields take the numbers from it upwards.
enum { kData = kFirstControl, kBack, kClear, kAuto, kArrivalList, kEvacueeList, kSupplyField };
constexpr CSpot kSpots[] = {
    {kData, kRetreatData}, {kBack, kRetreatBack}, {kClear, kRetreatClear}, {kAuto, kRetreatAuto}, {kOk, kRetreatOk}};
}  // namespace

// The order, the bases and the headquarters' name are held by reference, so they must outlive the
// dialog, and OnOK writes the name straight into the caller's variables.
CLandRetreatDlg::CLandRetreatDlg(CWnd* pParent, CRetreatOrder& retreat, CBase& lost, CBase& refuge, std::string& strHQ)
    : CPictureDialog(pParent, "退却編成", "landorg4.bmp", kRetreatSize, kSpots),
      m_retreat(retreat),
      m_lost(lost),
      m_refuge(refuge),
      m_strHQ(strHQ) {}

bool CLandRetreatDlg::OnInitDialog() {
  m_arrivals.m_bShowsSelection = false;
  m_arrivals.getRow = [this](int i) {
    const CLandList arrivals = m_retreat.GetArrivals();
    return LandUnitRow(*arrivals[i].m_pType, {arrivals[i].m_nReady, arrivals[i].m_nUsed});
  };
  m_arrivals.getMenu = [this](int i) {
    // The local list keeps the entry alive while the menu is built from it.
    const CLandList arrivals = m_retreat.GetArrivals();
    return LandUnitMenu(arrivals[i]);
  };
  m_arrivals.Create(*this, kArrivalList, kRetreatArrivals, kRetreatArrivalColumns);

  m_evacuees.getRow = [this](int i) {
    const CLandEntry& unit = m_retreat.GetEvacuees()[i];
    // The units to evacuate stand in m_nUsed, so what stays behind is that less the chosen: of 50
    // with 20 chosen the row shows 30 and 20.
    const int nChosen = m_retreat.GetQuantity(i);
    return LandUnitRow(*unit.m_pType, {unit.m_nUsed - nChosen, nChosen});
  };
  m_evacuees.getRefusal = [this](int i) { return m_retreat.CheckUnit(i); };
  m_evacuees.getAmount = [this](int i) { return m_retreat.GetQuantity(i); };
  m_evacuees.setAmount = [this](int i, int nAmount) {
    m_retreat.SetQuantity(i, nAmount);
    ShowChoice();
  };
  m_evacuees.getMenu = [this](int i) {
    const CLandEntry& unit = m_retreat.GetEvacuees()[i];
    const int nChosen = m_retreat.GetQuantity(i);
    CActionMenu menu = LandUnitMenu(unit);
    // Relies on LandUnitMenu having put the quantity of rear units last, and replaces its ready
    // and used counts by staying and retreating.
    if (unit.m_pType->IsRear()) menu.back().strText = Format("数量  数:%d/退却:%d", unit.m_nUsed - nChosen, nChosen);
    return menu;
  };
  m_evacuees.Create(*this, kEvacueeList, kRetreatEvacuees, kRetreatEvacueeColumns);
  // Filled only once: choosing changes the amounts in these rows, not their number. The arrivals
  // can grow or shrink and are refilled in ShowChoice.
  m_evacuees.Refill(m_retreat.GetEvacuees().GetListSize());
  m_evacuees.SetCurSel(0);

  // The index is captured by value, as the callback runs long after the loop has ended.
  for (size_t i = 0; i < m_supplies.size(); ++i)
    m_supplies[i].Create(*this, kSupplyField + static_cast<int>(i), kRetreatSupplies[i], [this, i](int nAmount) {
      m_retreat.SetSupply(CRetreatOrder::kSupplies[i], nAmount);
      ShowChoice();
    });
  m_toolTip.Create(*this);
  // Comes after the lists, the fields and the tooltip have been created, because it updates all of
  // them.
  ShowChoice();
  return true;
}

void CLandRetreatDlg::OnFirstIdle() { PutCursorOn(kAuto); }

// To be called after each change of the order. It reads everything back from m_retreat, so the
// controls show what the order holds and not what was typed.
void CLandRetreatDlg::ShowChoice() {
  m_arrivals.Refill(m_retreat.GetArrivals().GetListSize());
  for (size_t i = 0; i < m_supplies.size(); ++i) {
    m_supplies[i].ShowAmount(m_retreat.GetSupply(CRetreatOrder::kSupplies[i]));
    // Supplies can be entered only once the units are settled.
    m_supplies[i].EnableWindow(m_retreat.HasEndedUnits());
  }
  m_toolTip.SetTool(1, kRetreatTotals[kLandAttackRear].place,
                    Format("後方  %d", m_retreat.GetRemaining().CountRearUnits(kBoth)));
  m_evacuees.Invalidate();
  Invalidate();
}

void CLandRetreatDlg::DrawContents(CCanvas& canvas) {
  CKavrelDoc& doc = ActiveDoc();
  // In the second stage the title for supplies is copied from elsewhere in the background picture
  // over the one for units.
  if (m_retreat.HasEndedUnits())
    canvas.Draw(GetBackground(), kRetreatTitle.Moved(kRetreatSuppliesTitle.x, kRetreatSuppliesTitle.y),
                kRetreatTitle.TopLeft());
  canvas.Text(kLandAttackSource, "退却先：" + m_refuge.GetName(), FontGothic20);
  DrawCells(canvas, kLandAttackHeadquarters, {m_refuge.m_strArmyHQ});
  DrawSign(canvas, kLandAttackSourceSigns[0], kWeatherIcons, doc.GetWeather().GetWeatherAt(m_refuge));
  DrawSign(canvas, kLandAttackSourceSigns[1], kMoraleIcons, m_refuge.m_nArmyMorale);
  // The refuge is shown as it would be after the retreat: trenches, guard and unit total all count
  // the arrivals.
  const CLandList arrivals = m_retreat.GetArrivals();
  DrawCells(canvas, kLandAttackSourceSite, GetLandSite(doc, m_refuge, arrivals));
  DrawCells(canvas, kLandAttackGuard,
            {std::to_string(m_refuge.m_nPublicOrder), GetGarrisonCell(doc, m_refuge, arrivals.GetGuardStrength())});
  DrawCells(canvas, kRetreatRoom, {RoadClassNames[m_lost.GetRoadClassTo(m_refuge)]});
  DrawCells(canvas, kRetreatUnits, {Format("%4d/%4d", arrivals.GetTotalExceptRear(), m_refuge.GetLandCapacity())});
  DrawCells(canvas, kRetreatHeadquarters, {m_strHQ});

  std::vector<CListCell> aStocks, aLeft;
  for (const int nMaterial : CRetreatOrder::kSupplies) {
    aStocks.emplace_back(Format("%7d", m_refuge.m_StockNotMoved.GetAmount(nMaterial)));
    // The chosen supplies are added to the stock already moved: 1200 there and 300 chosen show as
    // 1500.
    aStocks.emplace_back(Format("%7d", m_refuge.m_StockMoved.GetAmount(nMaterial) + m_retreat.GetSupply(nMaterial)));
    aLeft.emplace_back(Format("%7d", m_retreat.GetSupplyLeft(nMaterial)));
  }
  DrawCells(canvas, kRetreatStocks, aStocks);
  DrawCells(canvas, kRetreatSuppliesLeft, aLeft);
  const CLandList remaining = m_retreat.GetRemaining();
  std::vector<CListCell> aTotals = GetLandStrength(remaining);
  aTotals.emplace_back(Format("%4dﾕﾆｯﾄ", remaining.GetTotalExceptRear()));
  DrawCells(canvas, kRetreatTotals, aTotals);
  DrawCells(canvas, kRetreatLoad, {Format("%7d/%7d", m_retreat.GetLoad(), m_retreat.GetCapacity())});
}

// Going back makes sense only from the supplies; all other buttons work in both stages.
bool CLandRetreatDlg::IsSpotEnabled(int nSpot) const { return nSpot != kBack || m_retreat.HasEndedUnits(); }

void CLandRetreatDlg::OnSpot(int nSpot) {
  // Clear and auto act on the current stage alone, so clearing supplies leaves the chosen units as
  // they are.
  const bool bSupplies = m_retreat.HasEndedUnits();
  switch (nSpot) {
    case kData:
      return ShowBaseData(m_refuge);
    case kBack:
      m_retreat.BackToUnits();
      break;
    case kClear:
      bSupplies ? m_retreat.ClearSupplies() : m_retreat.ClearUnits();
      break;
    case kAuto:
      bSupplies ? m_retreat.TakeAllSupplies() : m_retreat.TakeAllUnits();
      // With nothing to take the cursor stays, since OK without units would cancel the dialog.
      if (m_retreat.HasUnits()) PutCursorOn(kOk);
      break;
  }
  ShowChoice();
}

void CLandRetreatDlg::OnOK() {
  // Without units there is no retreat, so OK counts as a cancel in either stage.
  if (!m_retreat.HasUnits()) return EndDialog(kCancel);
  if (m_retreat.HasEndedUnits()) {
    // The headquarters is offered only if there is one. The exchange empties the caller's string,
    // so the name isn't left in both places; on a no it stays with the caller.
    if (!m_strHQ.empty() && AskYesNo("司令部も退却しますか？") == 1) m_refuge.m_strArmyHQ = std::exchange(m_strHQ, {});
    return EndDialog(kOk);
  }
  // Reached on the first OK only: the dialog stays open and the next OK finds HasEndedUnits true.
  m_retreat.EndUnits();
  ShowChoice();
  Tell("物資編成に移行します");
  PutCursorOn(kAuto);
}
