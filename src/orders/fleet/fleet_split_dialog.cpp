/*
 * Lets the player move ships of a force into a new one. Ships are only moved within m_plan, by the
 * base class or in groups by the buttons here, and the plan is applied once the name is confirmed.
 * AskFleetSplit then hands out the new force.
 */
#include "orders/fleet/fleet_split_dialog.h"

#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "orders/fleet/fleet_settings_dialogs.h"
#include "orders/fleet/fleet_split_layout.h"
#include "ui/question.h"
#include "ui/symbols.h"

namespace {
// Numbered from kOwnControls on, to keep clear of the controls of the base class.
enum { kDamagedGo = CFleetPlanDlg::kOwnControls, kCarriersGo, kMerchantsGo, kDecide };
constexpr CSpot kSpots[] = {{CFleetPlanDlg::kPage + 0, FleetRowsTab(kFleetSplitLayout, 0)},
                            {CFleetPlanDlg::kPage + 1, FleetRowsTab(kFleetSplitLayout, 1)},
                            {CFleetPlanDlg::kPage + 2, FleetRowsTab(kFleetSplitLayout, 2)},
                            {kDamagedGo, FleetRowsButton(0, 1)},
                            {kCarriersGo, FleetRowsButton(1, 0)},
                            {kMerchantsGo, FleetRowsButton(1, 1)},
                            {kCancel, FleetRowsButton(0, 2)},
                            {kDecide, FleetRowsButton(1, 2)}};
// Outlives the dialog, so what is kept in it carries over to the next split.
CFleetView g_view;
}  // namespace

// The result of DoModal isn't needed: m_pNewForce is set only in Decide and stays null if the
// window is closed in another way.
CForce* AskFleetSplit(CWnd* pParent, CForce& force, bool bEncounter) {
  CFleetSplitDlg dialog(pParent, force, bEncounter);
  dialog.DoModal();
  return dialog.GetNewForce();
}

// The base class receives m_plan before it is constructed, so its constructor may keep the
// reference but not use the plan.
CFleetSplitDlg::CFleetSplitDlg(CWnd* pParent, CForce& force, bool bEncounter)
    : CFleetPlanDlg(pParent, "部隊分割", "fleetorg3.bmp", kSpots, kFleetSplitLayout, m_plan, g_view),
      m_force(force),
      m_bEncounter(bEncounter),
      m_plan(ActiveDoc(), force) {}

void CFleetSplitDlg::DrawContents(CCanvas& canvas) {
  // The other title has the same size, 203 by 42, and so covers the usual one completely.
  if (m_bEncounter) canvas.Draw(GetBackground(), kFleetRowsOtherTitle, kFleetRowsTitle.TopLeft());
  canvas.Text(kFleetRowsPlace, m_force.GetName(), FontGothic16Bold);
  DrawSign(canvas, kFleetRowsWeather, kWeatherIcons, ActiveDoc().GetWeather().GetWeatherAt(m_force));
  DrawCells(canvas, kSplitSourceTotals, GetFleetTotals(GetOthers()));
  const std::string strVoyage = GetVoyageText(m_force);
  const std::string& strHeadquarters = m_force.m_strHeadquarters;
  const bool bGo = m_plan.m_bHeadquartersGo;
  // In the order of kSplitForces. The headquarters appear on one side only, while both forces show
  // the same voyage.
  DrawCells(canvas, kSplitForces, {bGo ? "" : strHeadquarters, strVoyage, bGo ? strHeadquarters : "", strVoyage});
  CFleetPlanDlg::DrawContents(canvas);
}

// A new force needs at least one ship.
bool CFleetSplitDlg::IsSpotEnabled(int nSpot) const { return nSpot != kDecide || !m_plan.GetForceShips().IsEmpty(); }

void CFleetSplitDlg::OnSpot(int nSpot) {
  switch (nSpot) {
    case kDamagedGo:
      m_plan.JoinAll([](const CShip& ship) { return ship.GetDamageLevel() > 0; });
      break;
    case kCarriersGo:
      m_plan.JoinAll([](const CShip& ship) { return ship.m_pClass->IsCarrierType(); });
      break;
    case kMerchantsGo:
      m_plan.JoinAll([](const CShip& ship) { return ship.m_pClass->GetShipCategory() == kCategoryMerchant; });
      break;
    case kDecide:
      // Unlike the group buttons, this one isn't passed on to the base class, as the dialog may
      // have ended by then.
      return Decide();
  }
  CFleetPlanDlg::OnSpot(nSpot);
}

// Once the headquarters are to go they aren't asked about again, however often the player turns back at the name.
void CFleetSplitDlg::Decide() {
  if (!m_plan.m_bHeadquartersGo && !m_force.m_strHeadquarters.empty())
    m_plan.m_bHeadquartersGo = AskYesNo("司令部を新規分割部隊に移動しますか？") == 1;
  // Shows the headquarters on their new side while the name is asked for.
  Invalidate();
  CFleetNameDlg name(this, m_force.m_bFleet);
  if (name.DoModal() != kOk) return;
  // Turning back at the name leaves the force itself as it was, since the plan is applied only
  // here.
  m_pNewForce = &m_plan.Apply(name.m_strName);
  EndDialog(kOk);
}
