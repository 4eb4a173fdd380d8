// The orders that send a squadron over the edge of the map.
#include "data/forces/force.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "frame/player_order.h"
#include "submarines/beyond_the_map.h"
#include "submarines/distant_patrols.h"
#include "submarines/special_missions.h"
#include "ui/question.h"
#include "ui/steps.h"

namespace {

// The common course of both orders: ask, start, redraw, end the command. Without a sea nothing is
// asked. The squadron is tested after the question has been answered, and pStart makes its own
// checks, so a refusal is told and leaves the command open.
void LeaveMap(CStep& step, const CBase* pSea, const std::string& strQuestion,
              CRefusal (*pStart)(CKavrelDoc&, CForce&)) {
  const CRef<CForce> pSquadron = GetStepForce(step);
  if (!pSea) return;
  CPlayerOrder order;
  if (AskYesNo(strQuestion) != 1 || !pSquadron) return;
  if (const CRefusal why = pStart(ActiveDoc(), *pSquadron)) return Tell(why);
  RefreshMainMap();
  order.EndCommand();
}

void Patrol(CMainFrame&, CStep& step) {
  const CBase* const pSea = GetPatrolSea(ActiveDoc(), *GetStepForce(step));
  // The question is put together before LeaveMap can test the sea, so a missing one must be caught
  // here too.
  LeaveMap(step, pSea, pSea ? "マップ外哨戒実行(" + pSea->GetName() + ")" : "", StartOffMapPatrol);
}

void SetOutOnMission(CMainFrame&, CStep& step) {
  const CBase* const pGoal = ActiveDoc().GetOffMapBase(GetMissionAreaAt(*GetStepForce(step)));
  LeaveMap(step, pGoal, pGoal ? pGoal->GetName() + "実行" : "", StartSpecialMission);
}

constexpr CFrameStep kSteps[] = {{kStepOffMapPatrol, Patrol}, {kStepSpecialMission, SetOutOnMission}};

}  // namespace

// constinit has the table ready before any code runs, so other static initialisers may read it.
constinit const std::span<const CFrameStep> SubmarineSteps = kSteps;
