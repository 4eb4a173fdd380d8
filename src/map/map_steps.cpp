// The step with which a list shows one of its places on the maps.
#include "doc/kavrel_doc.h"
#include "doc/map_selection.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "ui/steps.h"

namespace {

void SelectPointOfStep(CMainFrame&, CStep& step) {
  SelectPoint(ActiveDoc(), GetStepPoint(step));
  InvalidateMaps();
}

constexpr CFrameStep kSteps[] = {
    {kStepSelectPoint, SelectPointOfStep, kAtOnce},
};

}  // namespace

constinit const std::span<const CFrameStep> MapSteps = kSteps;
