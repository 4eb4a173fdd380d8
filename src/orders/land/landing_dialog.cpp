/*
 * Lets the player pick units from each ship and then the ammunition for them, in one window with
 * two stages. The choice itself lives in m_landing; the lists hold no data but ask it through
 * callbacks for rows, limits and amounts. Picking a ship leads to ShowShip, and a change of the
 * choice leads to ShowChoice, which brings the lists and totals up to date. The first OK moves on
 * from units to ammunition, the second closes the dialog.
 */
#include "orders/land/landing_dialog.h"

#include "combat/land/land_attack_order.h"
#include "combat/land/land_site_view.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "info/info_windows.h"
#include "orders/land/landing_layout.h"
#include "orders/loading/ship_panel_view.h"
#include "platform/check_flags.h"
#include "platform/text.h"
#include "ui/amount.h"
#include "ui/question.h"
#include "ui/symbols.h"

namespace {

enum { kNone = kFirstControl, kMost, kData, kBack, kClear, kAuto, kShipList, kForceList, kCargoList };
constexpr CSpot kSpots[] = {{kNone, kAshoreNone}, {kMost, kAshoreMost},   {kData, kAshoreData},
                            {kBack, kAshoreBack}, {kClear, kAshoreClear}, {kCancel, kAshoreCancel},
                            {kAuto, kAshoreAuto}, {kOk, kAshoreOk}};
enum { kForceRearTip = 1, kEnemyRearTip };

}  // namespace

CLandingOrganizeDlg::CLandingOrganizeDlg(CWnd* pParent, CForce& fleet, CBase& target, const CCarryList* pDrop)
    : CPictureDialog(pParent, "上陸編成", "LANDORG2.bmp", kAshoreSize, kSpots),
      m_landing(ActiveDoc(), fleet, target, pDrop),
      m_fleet(fleet),
      m_target(target),
      m_bAirborne(pDrop != nullptr) {}

bool CLandingOrganizeDlg::OnInitDialog() {
  m_aTargetSite = GetEnemyLandSite(ActiveDoc(), m_target);
  // The summary is renewed only if the base was reconnoitred on the current date or the flag opens
  // all data.
  if (CheckFlags[CF_DATA_FREE] || m_target.m_nLastReconnaissance == ActiveDoc().GetSinarioHeader().m_nDate)
    m_target.RefreshSummary();
  m_target.TakeArmyTotals();
  // A negative date of reconnaissance leaves the enemy's strength unknown, and four cells of
  // question marks take the place of the figures.
  const bool bKnown = m_target.m_nLastReconnaissance >= 0 || CheckFlags[CF_DATA_FREE];
  m_aEnemy = bKnown ? GetLandStrength(m_target.m_LandList) : std::vector<CListCell>(4, "????");

  // The callbacks are set before Create and Refill, so that the list can ask for its rows from the
  // start.
  m_ships.getRow = [this](int i) {
    const CShip& ship = *m_landing.GetShips()[i];
    return CListRow{GetShipCells(ship, Format("%5d/%5d", m_landing.GetLoadLeft(i), ship.m_pClass->m_nCargo))};
  };
  m_ships.getMenu = [this](int i) { return RecordMenu(*m_landing.GetShips()[i]); };
  m_ships.Create(*this, kShipList, kAshoreShips, kAshoreShipColumns);
  m_ships.Refill(m_landing.GetShips().GetSize());
  m_ships.SetCurSel(0);

  // Row numbers here belong to the selected ship's cargo, so they mean something else as soon as
  // another ship is selected.
  m_cargo.getRow = [this](int i) {
    const CCarryEntry& entry = m_landing.GetCargo(GetShip()).GetAt(i);
    const int nLanded = m_landing.GetAmount(GetShip(), i);
    // The two amounts split the entry: of 10 units with 4 chosen, 6 stay aboard and 4 land.
    if (entry.m_pLand) return LandUnitRow(*entry.m_pLand, {entry.m_nQuantity - nLanded, nLanded});
    CListRow row{{MaterialNames[entry.m_nKind], "----", FormatCompactNumber(entry.m_nQuantity - nLanded),
                  FormatCompactNumber(nLanded)}};
    // Materials fill just four columns; the remaining ones get dashes so that the row is as wide
    // as the list.
    row.aCells.resize(kAshoreCargoColumns.size(), "--");
    return row;
  };
  m_cargo.getRefusal = [this](int i) { return m_landing.CheckEntry(GetShip(), i); };
  m_cargo.getAmount = [this](int i) { return m_landing.GetAmount(GetShip(), i); };
  m_cargo.setAmount = [this](int i, int nAmount) {
    m_landing.SetAmount(GetShip(), i, nAmount);
    ShowChoice();
  };
  m_cargo.getMenu = [this](int i) {
    const CCarryEntry& entry = m_landing.GetCargo(GetShip()).GetAt(i);
    return entry.m_pLand ? RecordMenu(*entry.m_pLand) : CActionMenu{};
  };
  m_cargo.Create(*this, kCargoList, kAshoreCargo, kAshoreCargoColumns);

  m_force.m_bShowsSelection = false;
  m_force.getRow = [this](int i) {
    const CLandEntry& unit = m_landing.GetForce()[i];
    return LandUnitRow(*unit.m_pType, {unit.m_nReady});
  };
  m_force.getMenu = [this](int i) { return LandUnitMenu(m_landing.GetForce()[i]); };
  m_force.Create(*this, kForceList, kAshoreForce, kLandAttackForceColumns);

  m_toolTip.Create(*this);
  // Set once, because the enemy's figures stay as they were on opening; the tip for the player's
  // own rear units is renewed in ShowChoice.
  m_toolTip.SetTool(kEnemyRearTip, kAshoreEnemy[kLandAttackRear].place,
                    bKnown ? Format("後方  %d", m_target.m_LandList.CountRearUnits(kBoth)) : "後方  ????");
  // Comes last, as it refills the cargo and force lists and sets a tool tip, all of which must
  // have been created.
  ShowShip();
  return true;
}

void CLandingOrganizeDlg::OnFirstIdle() { PutCursorOn(kAuto); }

void CLandingOrganizeDlg::OnNotice(int nId, ENotice notice) {
  if (nId == kShipList && notice == ENotice::kSelected) ShowShip();
}

void CLandingOrganizeDlg::ShowShip() {
  // Without a selected ship the index is negative and must not reach GetCargo, so the list is
  // emptied instead.
  m_cargo.Refill(GetShip() < 0 ? 0 : m_landing.GetCargo(GetShip()).GetSize());
  m_cargo.SetCurSel(0);
  ShowChoice();
}

void CLandingOrganizeDlg::ShowChoice() {
  // The number of rows in the force changes with the choice, so this list is refilled; the other
  // two keep their rows and are only redrawn.
  m_force.Refill(m_landing.GetForce().GetListSize());
  m_toolTip.SetTool(kForceRearTip, kAshoreTotals[kLandAttackRear].place,
                    Format("後方 %d", m_landing.GetForce().CountRearUnits(kBoth)));
  m_ships.Invalidate();
  m_cargo.Invalidate();
  Invalidate();
}

void CLandingOrganizeDlg::DrawContents(CCanvas& canvas) {
  CKavrelDoc& doc = ActiveDoc();
  // In the ammunition stage the other title is copied from the lower part of the same bitmap over
  // the one in the background.
  if (m_landing.HasEndedUnits())
    canvas.Draw(GetBackground(), kAshoreTitle.Moved(kAshoreAmmunitionTitle.x, kAshoreAmmunitionTitle.y),
                kAshoreTitle.TopLeft());
  if (const int nShip = GetShip(); nShip >= 0) {
    const CShip& ship = *m_landing.GetShips()[nShip];
    // The load is what stays aboard after the landing. A ship for 5000 with 3200 left shows
    // 3200/5000t and 1800t of free space.
    const int nLoad = m_landing.GetLoadLeft(nShip), nMost = ship.m_pClass->m_nCargo;
    DrawShipPanel(canvas, kAshoreShip, ship);
    DrawCells(canvas, kAshoreShipLoad, {Format("%5d/%5dt", nLoad, nMost), Format("%dt", nMost - nLoad)});
    canvas.Gauge(kAshoreLoadGauge, nMost, nLoad);
  }

  const CLandList& force = m_landing.GetForce();
  // The order must match kAshoreTotals: first the strength, then the ammunition needed, the
  // ammunition chosen against transport capacity, and the units without the rear against landing
  // capacity.
  std::vector<CListCell> aTotals = GetLandStrength(force);
  aTotals.emplace_back(Format("%7dt", m_landing.GetAmmunitionNeed()));
  aTotals.emplace_back(Format("%7d/%7d", m_landing.GetAmmunition(), m_landing.GetTransportCapacity()));
  aTotals.emplace_back(Format("%4d/%4dﾕﾆｯﾄ", force.GetTotalExceptRear(), m_landing.GetLandingCapacity()));
  DrawCells(canvas, kAshoreTotals, aTotals);
  DrawCells(canvas, kAshoreFleet, {m_fleet.GetName(), m_fleet.m_strHeadquarters});

  canvas.Text(kAshoreTargetName, "進攻先：" + m_target.GetName(), FontGothic16Bold);
  DrawSign(canvas, kAshoreTargetSigns[0], kWeatherIcons, doc.GetWeather().GetWeatherAt(m_target));
  DrawSign(canvas, kAshoreTargetSigns[1], kMoraleIcons, m_target.m_nArmyMorale);
  DrawCells(canvas, kAshoreSite, m_aTargetSite);
  DrawCells(canvas, kAshoreWay, {GetLastSeenText(doc, m_target), "上陸戦"});
  DrawCells(canvas, kAshoreEnemy, m_aEnemy);
}

bool CLandingOrganizeDlg::IsSpotEnabled(int nSpot) const {
  switch (nSpot) {
    case kOk:
      return m_landing.IsReady();
    case kBack:
      return m_landing.HasEndedUnits();
    case kNone:
    case kMost:
      return GetShip() >= 0;
    default:
      return true;
  }
}

void CLandingOrganizeDlg::OnSpot(int nSpot) {
  switch (nSpot) {
    case kData:
      // Leaves at once, since looking at the base changes nothing in the choice.
      return ShowBaseData(m_target);
    case kNone:
      m_landing.SetAll(GetShip(), 0);
      break;
    case kMost:
      m_landing.SetAll(GetShip(), kMaximumAmount);
      break;
    case kBack:
      m_landing.BackToUnits();
      break;
    case kClear:
      m_landing.Clear();
      break;
    case kAuto:
      m_landing.TakeAll();
      // If everything was taken and it is still not enough, only the ammunition stage explains
      // why; in the unit stage OK just stays disabled.
      if (m_landing.IsReady())
        PutCursorOn(kOk);
      else if (m_landing.HasEndedUnits())
        Tell(ExplainNoAmmunition(m_landing.GetTransportCapacity()));
      break;
  }
  ShowChoice();
}

void CLandingOrganizeDlg::OnOK() {
  if (!m_landing.IsReady()) return;
  if (m_landing.HasEndedUnits()) {
    // A refusal here keeps the dialog open with the ammunition as chosen. The headquarters are
    // asked for only once this is settled.
    if (!GoesWithAmmunition(m_landing.GetAmmunition(), m_landing.GetAmmunitionNeed(), m_landing.GetTransportCapacity()))
      return;
    m_landing.AskForHeadquarters();
    return EndDialog(kOk);
  }
  // First OK: the units are settled and the same window goes on with the ammunition. kBack leads
  // back to them.
  m_landing.EndUnits();
  ShowChoice();
  Tell("弾薬編成に移行します");
  PutCursorOn(kAuto);
}

void CLandingOrganizeDlg::OnCancel() {
  const char* pszQuestion =
      m_bAirborne ? "降下した空挺部隊は全滅しますが\n上陸編成を中止しますか？" : "上陸を終了しますか？";
  // Only answer 1 closes the dialog; with paratroopers on the ground the question warns that they
  // will be lost.
  if (AskYesNo(pszQuestion, 2) == 1) EndDialog(kCancel);
}
