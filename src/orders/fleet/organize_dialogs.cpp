/*
 * Two modal windows in which the player edits a fleet plan by clicks. For a new force, AskForce
 * makes one that isn't yet among the document's, lets CFleetOrganizeDlg fill its plan and hands
 * force and chosen ships back for the caller to form. CFleetReorganizeDlg works on the forces
 * already in a port and carries its plan out itself when the player decides. Both handle their own
 * spots first and leave the rest to CFleetPlanDlg.
 */
#include "orders/fleet/organize_dialogs.h"

#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "frame/player_order.h"
#include "orders/fleet/fleet_settings_dialogs.h"
#include "orders/fleet/organize_layout.h"
#include "ui/question.h"

namespace {
enum { kJoinAll = CFleetPlanDlg::kOwnControls, kJoinFromPort, kDamagedLeave, kMerchantsLeave, kDecide, kFleetList };

constexpr bool IsAny(const CShip&) { return true; }
bool LiesInPort(const CShip& ship) { return ship.m_pLocation && ship.m_pLocation->IsBase(); }
}  // namespace

// ---- a new force

namespace {
// Each button must take the same grid place as its label in the painted picture:
// FleetRowsButton(0, 1) is painted 在泊艦編入 there and so carries kJoinFromPort here.
constexpr CSpot kOrganizeSpots[] = {
    {CFleetPlanDlg::kPage + 0, FleetRowsTab(kOrganizeLayout, 0)},
    {CFleetPlanDlg::kPage + 1, FleetRowsTab(kOrganizeLayout, 1)},
    {CFleetPlanDlg::kPage + 2, FleetRowsTab(kOrganizeLayout, 2)},
    {kJoinAll, FleetRowsButton(0, 0)},
    {kJoinFromPort, FleetRowsButton(0, 1)},
    {kCancel, FleetRowsButton(0, 2)},
    {kOk, FleetRowsButton(1, 2)},
    {CFleetPlanDlg::kOrder + kByClass, FleetRowsOrder(kOrganizeLayout, kByClass)},
    {CFleetPlanDlg::kOrder + kByLocation, FleetRowsOrder(kOrganizeLayout, kByLocation)}};
CFleetView g_organizeView;

// The ships go in as the proposal and are overwritten only after OK, so a cancelled dialog leaves
// the caller's array as it was. The unformed force is then destroyed with its unique_ptr.
std::unique_ptr<CForce> AskForce(CBase& base, bool bFleet, bool bSails, CShipArray& ships) {
  std::unique_ptr<CForce> pForce = MakeForceAt(base, bFleet);
  CFleetOrganizeDlg dialog(GetOrderMapFrame(), base, *pForce, bSails, ships);
  if (dialog.DoModal() != kOk) return nullptr;
  ships = dialog.GetNewFleetShips();
  return pForce;
}
}  // namespace

std::unique_ptr<CForce> AskNewForce(CBase& base, bool bFleet, CShipArray& ships) {
  return AskForce(base, bFleet, true, ships);
}
std::unique_ptr<CForce> AskNewForceInPort(CBase& base, bool bFleet, CShipArray& ships) {
  return AskForce(base, bFleet, false, ships);
}

// m_plan isn't constructed yet when the base class receives it, so that constructor may keep the
// reference but must not use the plan.
CFleetOrganizeDlg::CFleetOrganizeDlg(CWnd* pParent, CBase& base, CForce& force, bool bSails, const CShipArray& proposed)
    : CFleetPlanDlg(pParent, force.m_bFleet ? "艦隊編成" : "潜水隊編成", "FLEETORG1.bmp", kOrganizeSpots,
                    kOrganizeLayout, m_plan, g_organizeView),
      m_base(base),
      m_force(force),
      m_bSails(bSails),
      m_plan(ActiveDoc(), base, force, bSails, proposed) {}

void CFleetOrganizeDlg::DrawContents(CCanvas& canvas) {
  if (!m_force.m_bFleet) canvas.Draw(GetBackground(), kFleetRowsOtherTitle, kFleetRowsTitle.TopLeft());
  DrawPort(canvas, m_base);
  CFleetPlanDlg::DrawContents(canvas);
}

bool CFleetOrganizeDlg::IsSpotEnabled(int nSpot) const { return nSpot != kOk || !m_plan.GetForceShips().IsEmpty(); }

void CFleetOrganizeDlg::OnSpot(int nSpot) {
  if (nSpot == kJoinAll) m_plan.JoinAll(IsAny);
  if (nSpot == kJoinFromPort) m_plan.JoinAll(LiesInPort);
  CFleetPlanDlg::OnSpot(nSpot);
}

// Neither settings nor name reach the force until both windows are confirmed; backing out of
// either returns to the plan. RememberChoices runs earlier, so the chosen settings are remembered
// even if the naming is cancelled.
void CFleetOrganizeDlg::OnOK() {
  if (const CRefusal why = m_plan.GetSailingRefusal()) return Tell(why);
  const CDimmed dimmed(*this);
  CFleetSettingsDlg settings(this, m_force, !m_bSails);
  if (settings.DoModal() != kOk) return;
  settings.RememberChoices();
  CFleetNameDlg name(this, m_force.m_bFleet);
  if (name.DoModal() != kOk) return;
  settings.ApplyTo(m_force);
  m_force.m_strName = name.m_strName;
  EndDialog(kOk);
}

// ---- the fleets of a port

namespace {
constexpr CSpot kReorganizeSpots[] = {
    {CFleetPlanDlg::kPage + 0, FleetRowsTab(kReorganizeLayout, 0)},
    {CFleetPlanDlg::kPage + 1, FleetRowsTab(kReorganizeLayout, 1)},
    {CFleetPlanDlg::kPage + 2, FleetRowsTab(kReorganizeLayout, 2)},
    {kJoinAll, FleetRowsButton(0, 0)},
    {kJoinFromPort, FleetRowsButton(0, 1)},
    {kCancel, FleetRowsButton(0, 2)},
    {kDamagedLeave, FleetRowsButton(1, 0)},
    {kMerchantsLeave, FleetRowsButton(1, 1)},
    {kDecide, FleetRowsButton(1, 2)},
    {CFleetPlanDlg::kOrder + kByClass, FleetRowsOrder(kReorganizeLayout, kByClass)},
    {CFleetPlanDlg::kOrder + kByLocation, FleetRowsOrder(kReorganizeLayout, kByLocation)}};
CFleetView g_reorganizeView;
}  // namespace

// The force must lie in a port, since its link is dereferenced as a base. m_base has to stay
// declared before m_plan, which is built from it.
CFleetReorganizeDlg::CFleetReorganizeDlg(CWnd* pParent, CForce& force)
    : CFleetPlanDlg(pParent, "部隊再編成", "fleetorg2.bmp", kReorganizeSpots, kReorganizeLayout, m_plan,
                    g_reorganizeView),
      m_base(*force.m_pLink->AsBase()),
      m_plan(ActiveDoc(), m_base, force) {}

bool CFleetReorganizeDlg::OnInitDialog() {
  const CForceArray& forces = m_plan.GetForces();
  // The row function outlives this call. That is why forces refers to the plan's own array, which
  // lives as long as the dialog. The selected force is looked up at each call, so the ◎ follows
  // the selection.
  m_fleets.getRow = [&](int i) { return CListRow{{forces[i] == &m_plan.GetForce() ? "◎" : "", forces[i]->GetName()}}; };
  m_fleets.Create(*this, kFleetList, kReorganizeFleets, kReorganizeFleetColumns);
  m_fleets.Refill(forces.GetSize());
  m_fleets.SetCurSel(forces.IndexOf(&m_plan.GetForce()));
  return CFleetPlanDlg::OnInitDialog();
}

void CFleetReorganizeDlg::DrawContents(CCanvas& canvas) {
  DrawPort(canvas, m_base);
  DrawCells(canvas, std::array{FleetHeadquarters(kReorganizeLayout.force)}, {m_plan.GetForce().m_strHeadquarters});
  CFleetPlanDlg::DrawContents(canvas);
}

void CFleetReorganizeDlg::OnNotice(int nId, ENotice notice) {
  if (nId != kFleetList) return CFleetPlanDlg::OnNotice(nId, notice);
  if (notice != ENotice::kSelected) return;
  // The rows stand in the order of GetForces, so the row number is the index that SelectForce
  // wants. Redrawing the list moves the ◎.
  m_plan.SelectForce(m_fleets.GetCurSel());
  m_fleets.Invalidate();
  ShowFromTop();
}

void CFleetReorganizeDlg::OnSpot(int nSpot) {
  switch (nSpot) {
    case kJoinAll:
      m_plan.JoinAll(IsAny);
      break;
    case kJoinFromPort:
      // Judged by the plan, not by where the ship lies now, as LiesInPort would: a ship given
      // another place by an earlier click counts there.
      m_plan.JoinAll([this](const CShip& ship) { return m_plan.GetPlace(ship) == &m_base; });
      break;
    case kDamagedLeave:
      m_plan.LeaveAll([](const CShip& ship) { return ship.GetDamageLevel() > 0; });
      break;
    case kMerchantsLeave:
      m_plan.LeaveAll([](const CShip& ship) { return ship.m_pClass->GetShipCategory() == kCategoryMerchant; });
      break;
    case kDecide:
      m_plan.Apply();
      return EndDialog(kOk);
  }
  CFleetPlanDlg::OnSpot(nSpot);
}
