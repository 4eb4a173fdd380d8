// Orders to attack a base, over land from a neighbouring one or from the sea, and to move an army to another base.
#include "combat/land/land_attack_dialog.h"
#include "combat/land/land_operation.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/map_selection.h"
#include "doc/railways.h"
#include "doc/work/map_display_work.h"
#include "doc/work/transport_work.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "frame/player_order.h"
#include "map/map_guide_window.h"
#include "orders/base_choice_dialog.h"
#include "orders/land/army_move_dialog.h"
#include "orders/land/landing.h"
#include "ui/question.h"
#include "ui/steps.h"

namespace {

// The maps have marked the target since it was chosen, and it may have changed hands.
void RefreshMaps() {
  ActiveDoc().Work().m_pMapDisplay->m_pMarkedBase = nullptr;
  RefreshMainMap();
  InvalidateMaps();
}

void AttackNeighbour(CMainFrame&, CStep& step) {
  CBase& source = *GetStepBase(step);
  CPlayerOrder order;
  CBaseSelectDlg choice(order.GetParent(), kLandAttackTarget, source);
  if (choice.DoModal() != kOk) return;
  if (const CRefusal why = CheckLandAttack(source, *choice.GetBase())) return RefreshMaps(), Tell(why);
  CLandAttackOrganizeDlg organisation(order.GetParent(), source, *choice.GetBase());
  if (organisation.DoModal() == kOk) {
    CLandAttack attack{.source = source, .target = *choice.GetBase()};
    organisation.m_attack.TakeFromSourceBase(attack.force, attack.nAmmunition);
    AttackBase(ActiveDoc(), attack, GetStage());
    order.EndCommand();
  }
  RefreshMaps();
}

void Land(CMainFrame&, CStep& step) {
  CForce& fleet = *GetStepForce(step);
  CPlayerOrder order;
  CBaseSelectDlg choice(order.GetParent(), kLandingTarget, fleet);
  if (choice.DoModal() != kOk) return;
  if (const CRefusal why = LandOnBase(ActiveDoc(), fleet, *choice.GetBase(), GetStage()))
    return RefreshMaps(), Tell(why);
  order.EndCommand();
  RefreshMaps();
}

// ---- an army moves: the player points at its destination on the map

CRef<CBase>& ArmyMoveSource() { return ActiveDoc().Work().m_pTransport->m_pArmyMoveSource; }

// By rail as far as the scenario lets it go, or to a neighbour on foot.
void OrderArmyMove(CMainFrame& frame, CStep& step) {
  CBase& source = *GetStepBase(step);
  CKavrelDoc& doc = ActiveDoc();
  CPlayerOrder().GoOnOnMap();
  ArmyMoveSource() = &source;
  ComputeRailHops(doc, source);
  MarkFriendlyNeighbours(source);
  frame.m_guides.Show(frame, kArmyMoveGuide, kGuideArmyMove, "移動元:" + source.GetName());
  RefreshMaps();
  PutCursorOn(source);
}

void EndArmyMove(CMainFrame& frame) {
  ArmyMoveSource() = nullptr;
  frame.m_guides.Close(kArmyMoveGuide);
  SelectPoint(ActiveDoc(), nullptr);
  RefreshMaps();
}

void EndArmyMoveByPlayer(CMainFrame& frame, CStep&) {
  EndArmyMove(frame);
  CloseCommandWnd();
  CommandModeOff();
}

void MoveArmy(CMainFrame& frame, CStep& step) {
  CBase* const pSource = ArmyMoveSource();
  if (!pSource) return;
  CBase& target = *GetStepBase(step);
  CPlayerOrder order;
  order.Complete();  // also when he thinks better of it
  frame.m_guides.Close(kArmyMoveGuide);
  SelectPoint(ActiveDoc(), &target);
  RedrawMaps();
  const bool bMoved = CLandMoveDlg(order.GetParent(), *pSource, target).DoModal() == kOk;
  EndArmyMove(frame);
  if (!bMoved) return;
  CloseInfoWindows();
  order.EndCommand();
}

constexpr CFrameStep kSteps[] = {{kStepLandAttack, AttackNeighbour},
                                 {kStepLanding, Land},
                                 {kStepArmyMove, OrderArmyMove},
                                 {kStepArmyMoveTarget, MoveArmy},
                                 {kStepEndArmyMove, EndArmyMoveByPlayer}};

}  // namespace

constinit const std::span<const CFrameStep> LandSteps = kSteps;
