// Steps that refresh the maps, or mark something on them.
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
void CloseCommands(CMainFrame&, CStep&) { CloseCommandWnd(); }
void InvalidateMapsNow(CMainFrame&, CStep&) { InvalidateMaps(); }
void Blink(CMainFrame& frame, CStep& step) { frame.SetBlinking(step.nValue != 0); }

constexpr CFrameStep kSteps[] = {
    {kStepSelectPoint, SelectPointOfStep, kAtOnce},
    {kStepCloseCommandWnd, CloseCommands, kAtOnce},
    {kStepInvalidateMaps, InvalidateMapsNow, kAtOnce},
    {kStepBlink, Blink, kAtOnce},
};

}  // namespace

constinit const std::span<const CFrameStep> MapSteps = kSteps;
