// The player organises the fleets of a port, splits one or dissolves it.
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "doc/map_selection.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "frame/player_order.h"
#include "orders/fleet/fleet_split_dialog.h"
#include "orders/fleet/headquarters.h"
#include "orders/fleet/organize_dialogs.h"
#include "ui/question.h"
#include "ui/steps.h"

namespace {

// Asked of one of the fleets or of the port itself.
void Reorganize(CMainFrame&, CStep& step) {
  CForce* pForce = GetStepForce(step);
  // A port stands for its first force; the dialog lists the others and can switch to them. It
  // takes the port from the force, hence the IsAtBase test below.
  if (const CBase* pPort = GetStepBase(step)) pForce = ActiveDoc().GetForceArray().GetForcesAtBase(*pPort).GetAt(0);
  if (!pForce || !pForce->IsAtBase()) return;
  CPlayerOrder order;
  if (CFleetReorganizeDlg(order.GetParent(), *pForce).DoModal() == kOk) order.Complete();
}

void Split(CMainFrame&, CStep& step) {
  CForce* pForce = GetStepForce(step);
  if (!pForce) return;
  CPlayerOrder order;
  if (!AskFleetSplit(order.GetParent(), *pForce)) return;
  // Reached only after the player has confirmed, so a cancelled split returns without completing
  // the order.
  order.Complete();
  CloseInfoWindows();
  SelectPoint(ActiveDoc(), nullptr);
  InvalidateMaps();
}

void Dissolve(CMainFrame&, CStep& step) {
  CForce* pForce = GetStepForce(step);
  if (!pForce || !pForce->IsAtBase()) return;
  CPlayerOrder order;
  if (AskYesNo(pForce->GetName() + "を解散します。\nよろしいですか？" + NameLostHeadquarters(*pForce)) != 1) return;
  order.Complete();
  DissolveForce(ActiveDoc(), *pForce);
}

// A template argument, since the table calls each step with the same two parameters and has no
// room for a flag.
template <bool bFleet>
void FormInPort(CMainFrame&, CStep& step) {
  CBase* pPort = GetStepBase(step);
  if (!pPort) return;
  CPlayerOrder order;
  // Empty, so no ships are proposed. The dialog fills it, and the false given to FormForce keeps
  // the new force in port.
  CShipArray ships;
  std::unique_ptr<CForce> pForce = AskNewForceInPort(*pPort, bFleet, ships);
  if (!pForce) return;
  order.Complete();
  FormForce(ActiveDoc(), std::move(pForce), ships, false);
}

constexpr CFrameStep kSteps[] = {{kStepReorganizeFleets, Reorganize},
                                 {kStepSplitFleet, Split},
                                 {kStepDissolveForce, Dissolve},
                                 {kStepNewFleetInPort, FormInPort<true>},
                                 {kStepNewSquadronInPort, FormInPort<false>}};

}  // namespace

// constinit has the span ready before any dynamic initialisation, so other static objects may read
// it at start-up, whatever the order of the files.
constinit const std::span<const CFrameStep> OrganizeSteps = kSteps;
