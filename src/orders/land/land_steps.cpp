// Orders to attack a base: over land from a neighbouring one, or from the sea.
#include "combat/land/land_attack_dialog.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "doc/work/land_operation_work.h"
#include "doc/work/map_display_work.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "frame/player_order.h"
#include "orders/fleet/base_choice_dialog.h"
#include "orders/land/landing_stage.h"
#include "ui/steps.h"

namespace {

// The maps have marked the target since it was chosen, and it may have changed hands.
void RefreshMaps() {
  ActiveDoc().Work().m_pMapDisplay->m_pMarkedBase = nullptr;
  RefreshMainMap();
  InvalidateMaps();
}

void AttackNeighbour(CMainFrame&, CStep& step) {
  auto& source = static_cast<CBase&>(*GetStepPoint(step));
  CPlayerOrder order;
  CBaseSelectDlg choice(order.GetParent(), kLandAttackTarget, source);
  if (choice.DoModal() != kOk) return;
  CLandAttackOrganizeDlg organisation(order.GetParent(), source, *choice.GetBase());
  if (organisation.DoModal() == kOk) {
    CLandOperationWork& work = *ActiveDoc().Work().m_pLandOperation;
    organisation.m_attack.TakeFromSourceBase(work.m_AttackForce, work.m_nAttackAmmo);
    work.m_pLandAttacker = &source;
    work.m_pLandTarget = choice.GetBase();
    CLandingStage stage(order.GetParent());
    order.EndCommand(AttackAlliedBase(ActiveDoc(), stage) == kAlliedBaseFell ? kBaseTaken : kAttackRepulsed);
  }
  RefreshMaps();
}

void Land(CMainFrame&, CStep& step) {
  auto& fleet = static_cast<CForce&>(*GetStepPoint(step));
  CPlayerOrder order;
  CBaseSelectDlg choice(order.GetParent(), kLandingTarget, fleet);
  if (choice.DoModal() != kOk) return;
  CLandingStage stage(order.GetParent());
  order.EndCommand(LandOnBase(ActiveDoc(), fleet, *choice.GetBase(), stage));
  RefreshMaps();
}

constexpr CFrameStep kSteps[] = {{kStepLandAttack, AttackNeighbour}, {kStepLanding, Land}};

}  // namespace

constinit const std::span<const CFrameStep> LandSteps = kSteps;
