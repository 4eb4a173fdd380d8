// Attacks on a coast: a bombardment, and midget submarines in a harbour.
#include "combat/naval/harbour_attack.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "doc/work/map_display_work.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "frame/player_order.h"
#include "map/large_map_frame.h"
#include "orders/base_choice_dialog.h"
#include "orders/fleet/approach.h"
#include "ui/question.h"
#include "ui/steps.h"

namespace {

// Null when the player cancels. The fleet is the subject, so the dialog offers bases and GetBase
// has the choice.
CBase* ChooseTarget(const CPlayerOrder& order, EBaseChoice choice, const CForce& fleet) {
  CBaseSelectDlg dialog(order.GetParent(), choice, fleet);
  return dialog.DoModal() == kOk ? dialog.GetBase() : nullptr;
}

// The maps have marked it since it was chosen.
void ForgetTarget() {
  // The dialog leaves the mark after OK so that the target stays visible during the attack.
  ActiveDoc().Work().m_pMapDisplay->m_pMarkedBase = nullptr;
  InvalidateMaps();
}

void Bombard(CMainFrame&, CStep& step) {
  CForce& fleet = *GetStepForce(step);
  CPlayerOrder order;
  CBase* const pBase = ChooseTarget(order, kBombardmentTarget, fleet);
  if (!pBase) return;
  // A refusal is told and the command isn't ended, as nothing has been done.
  if (const CRefusal why = BombardBase(ActiveDoc(), fleet, *pBase, GetStage())) return Tell(why);
  order.EndCommand();
  ForgetTarget();
}

// The attack runs inside the callback of RaidHarbour, which supplies the screen; its result comes
// out through bAttacked. That starts as false, so without an attack the command isn't ended.
void AttackPort(CMainFrame&, CStep& step) {
  CForce& fleet = *GetStepForce(step);
  CPlayerOrder order;
  CBase* const pPort = ChooseTarget(order, kHarbourAttackTarget, fleet);
  if (!pPort) return;
  order.Complete();  // also when he thinks better of it
  bool bAttacked = false;
  GetStage().RaidHarbour(
      fleet, [&](CSeaBattleScreen& screen) { bAttacked = AttackHarbour(ActiveDoc(), fleet, *pPort, screen); });
  if (bAttacked)
    order.EndCommand();
  else if (CLargeMapFrame* pLargeMap = GetLargeMap())
    pLargeMap->ComeBack();
  ForgetTarget();
}

constexpr CFrameStep kSteps[] = {{kStepBombardment, Bombard}, {kStepHarbourAttackTarget, AttackPort}};

}  // namespace

// The frame's entry to both steps; a new attack on a coast needs a row in kSteps.
constinit const std::span<const CFrameStep> CoastSteps = kSteps;
