/*
 * Lets the player form a sortie from the aircraft aboard the ships of one fleet.
 * OrganizeFleetSortie makes the plan, runs the window over it and takes the finished sortie out of
 * it. The dialog adds a ship list, a ship panel and two buttons for the shown ship to CAirPlanDlg,
 * and passes on to it what it doesn't handle alone. Selecting a ship in the list makes it the one
 * the plan shows, and the panel follows.
 */
#include "orders/air/fleet_air_dialog.h"

#include "data/forces/air_total.h"
#include "data/forces/force.h"
#include "data/forces/ship.h"
#include "data/forces/transport_mode.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "info/info_windows.h"
#include "orders/air/air_sortie_dialog.h"
#include "orders/air/fleet_air_layout.h"
#include "orders/loading/ship_panel_view.h"
#include "platform/text.h"

namespace {
// Numbered from where the base class leaves off, so that both can share OnSpot and OnNotice.
enum { kClearShip = CAirPlanDlg::kOwnControls, kFillShip, kShipList };
constexpr CSpot kSpots[] = {{kClearShip, kFleetAirClearShip}, {kFillShip, kFleetAirFillShip}};

// Outlives the single dialog: each window opened here gets the same settings, also after one that
// closed with kMeasureRange.
CAutoOrganizeSettings g_measured;
}  // namespace

EAirAnswer OrganizeFleetSortie(CWnd* pParent, CForce& fleet, const CAirTask& task, CAirSortie& sortie) {
  CFleetAirPlan plan(fleet, task, sortie.groups);
  const int nResult = CFleetAirOrganizeDlg(pParent, plan).DoModal();
  // Measuring and cancelling both return before the sortie is replaced; only kOk takes a new one
  // from the plan.
  if (nResult == kMeasureRange) return EAirAnswer::kMeasure;
  if (nResult != kOk) return EAirAnswer::kCancelled;
  sortie = plan.MakeSortie();
  return EAirAnswer::kFormed;
}

CFleetAirOrganizeDlg::CFleetAirOrganizeDlg(CWnd* pParent, CFleetAirPlan& plan)
    : CAirPlanDlg(pParent, "airorg2.bmp", kFleetAirLayout, plan, g_measured, kSpots), m_plan(plan) {}

bool CFleetAirOrganizeDlg::OnInitDialog() {
  m_ships.getRow = [this](int i) {
    const CAirOrganize& group = m_plan.GetGroup(i);
    const CShip& ship = *group.m_pShip;
    // Counts those that stay aboard, so the number falls as aircraft are chosen. A ship without an
    // air list shows dashes instead.
    const std::string strAboard = Format("%3d/%3d", group.GetAircraftLeftBehind(), ship.m_pClass->m_nAircraft);
    return CListRow{GetShipCells(ship, ship.m_pAirList ? strAboard : "---/---")};
  };
  m_ships.getMenu = [this](int i) { return RecordMenu(*m_plan.GetGroup(i).m_pShip); };
  m_ships.Create(*this, kShipList, kFleetAirShips, kFleetAirShipColumns);
  m_ships.Refill(m_plan.GetShipCount());
  m_ships.SetCurSel(0);
  // Comes last, so that any ShowPlan from the base class finds the ship list created and filled.
  return CAirPlanDlg::OnInitDialog();
}

void CFleetAirOrganizeDlg::ShowPlan() {
  m_ships.Invalidate();
  CAirPlanDlg::ShowPlan();
}

// ---- what it shows

std::vector<CListCell> CFleetAirOrganizeDlg::GetLimitTexts() const {
  const int nLimit = m_plan.GetLimit(), nCount = m_plan.GetCount();
  const std::string strRange = m_plan.GetMission() == kCounterAttack ? "----km" : Format("%dkm", m_plan.GetRange());
  // Without a limit there is nothing to subtract from, so the count is dashed out too. Otherwise a
  // limit of 40 with 25 chosen shows 40, 25 and 15.
  if (nLimit == CFleetAirPlan::kNoLimit) return {"-------", "-------", "-------", strRange};
  return {std::to_string(nLimit), std::to_string(nCount), std::to_string(nLimit - nCount), strRange};
}

void CFleetAirOrganizeDlg::DrawContents(CCanvas& canvas) {
  CAirPlanDlg::DrawContents(canvas);
  canvas.Text(kFleetAirName, m_plan.GetStart().GetName(), FontGothic16Bold);
  CAirTotal total;
  for (int i = 0; i < m_plan.GetShipCount(); ++i) total.AddAirOrganize(m_plan.GetGroup(i));
  DrawCells(canvas, kFleetAirTotals,
            {std::to_string(total.GetFighterCount()), std::to_string(total.GetBomberCount()),
             std::to_string(total.GetReconCount()), std::to_string(total.GetTransportCount()),
             std::to_string(total.GetMissileCount())});
  DrawShip(canvas);
}

void CFleetAirOrganizeDlg::DrawShip(CCanvas& canvas) {
  const CShip& ship = m_plan.GetShownShip();
  const CClass& type = *ship.m_pClass;
  const bool bFlies = m_plan.GetMission() != kRegularPatrol;  // otherwise later, turn after turn
  // A tenth of the plan's figure, rounded up: 41 gives 5 t, and a ship with 50 t is shown with 45
  // t left.
  const int nNeed = (m_plan.GetShown().m_nLightOilUsed + 9) / 10;
  DrawShipPanel(canvas, kFleetAirShip, ship);
  DrawCells(canvas, kFleetAirFacts,
            {std::to_string(type.m_nAirfield), MarkText(ship.IsOperational()), Format("%dt", ship.m_nLightOil),
             std::to_string(ActiveDoc().GetSinarioHeader().m_nOctane), bFlies ? Format("%dt", nNeed) : "-------",
             Format("%dt", ship.m_nLightOil - nNeed)});

  const int nStay = m_plan.GetShown().GetAircraftLeftBehind();
  // The limit is worked out from the aircraft that stay, not from all that were aboard, so it's
  // asked for again at each painting.
  const int nRoom = GetAircraftRoom(type, nStay);
  DrawCells(canvas, kFleetAirDeck,
            {Format("%4d/%4d", nStay, type.m_nAircraft), bFlies ? std::to_string(nRoom - nStay) : "---"});
  if (bFlies && ship.m_pAirList) canvas.Gauge(kFleetAirDeckGauge, nRoom, nStay);
  if (type.m_bCarrierAircraft)
    canvas.Draw(GetBackground(), FleetAirModeSign(IsTransportLoad(type, nStay)), kFleetAirMode.TopLeft());
}

// ---- what the player does

bool CFleetAirOrganizeDlg::IsSpotEnabled(int nSpot) const {
  // The clear button is left to the base class to judge, like its own spots.
  return nSpot == kFillShip ? m_plan.GetMission() != kRegularPatrol : CAirPlanDlg::IsSpotEnabled(nSpot);
}

void CFleetAirOrganizeDlg::OnSpot(int nSpot) {
  if (nSpot == kClearShip) m_plan.ClearShip();
  if (nSpot == kFillShip) m_plan.FillShip();
  // Called for the two buttons above as well, after the plan has changed, so the base class meets
  // the new state.
  CAirPlanDlg::OnSpot(nSpot);
}

void CFleetAirOrganizeDlg::OnNotice(int nId, ENotice notice) {
  if (nId != kShipList) return CAirPlanDlg::OnNotice(nId, notice);
  if (notice != ENotice::kSelected) return;
  // The plan must know the ship before ShowPlan, because DrawShip asks the plan and not the list
  // which one to paint.
  m_plan.ShowShip(m_ships.GetCurSel());
  ShowPlan();
}
