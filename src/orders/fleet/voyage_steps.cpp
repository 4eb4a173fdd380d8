// Steps that send a fleet on its way.
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "orders/fleet/voyage.h"
#include "ui/question.h"
#include "ui/steps.h"

namespace {

// A refusal leaves the command mode before its reason is shown, and nothing more is posted. The
// step that ends the command follows only when the force has gone to sea.
void MoveForce(CMainFrame&, CStep& step) {
  if (const CRefusal why = SendToSea(ActiveDoc(), *GetStepForce(step), GetStage())) return CommandModeOff(), Tell(why);
  PostStep(kStepEndCommand);
}

constexpr CFrameStep kSteps[] = {{kStepMoveForce, MoveForce}};

}  // namespace

constinit const std::span<const CFrameStep> VoyageSteps = kSteps;
