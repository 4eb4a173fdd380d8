// Steps that send a fleet on its way.
#include "data/forces/force.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "map/map_stage.h"
#include "orders/fleet/encounter_stage.h"
#include "orders/fleet/rute_movement.h"
#include "orders/fleet/voyage.h"
#include "ui/steps.h"

namespace {

void MoveForce(CMainFrame&, CStep& step) {
  constexpr int kJapaneseVoyage = 8, kAlliedVoyage = 2;
  CForce& force = *GetStepForce(step);
  const bool bJapanese = force.IsJapanese();
  CMapStage stage;
  CEncounterStage battles;
  SailForce(ActiveDoc(), force, stage, battles);
  bJapanese ? PostStep(kStepEndCommand, kJapaneseVoyage) : PostStep(kStepEndAlliedCommand, kAlliedVoyage);
}

void FollowRutes(CMainFrame&, CStep&) {
  CMapStage stage;
  CEncounterStage battles;
  CommandModeOn();
  MoveFleetsAtSea(ActiveDoc(), stage, battles);
  RefreshLayers();
  CommandModeOff();
  PostStep(kStepEndPhase);
}

constexpr CFrameStep kSteps[] = {{kStepMoveForce, MoveForce}, {kStepNextRuteMove, FollowRutes}};

}  // namespace

constinit const std::span<const CFrameStep> VoyageSteps = kSteps;
