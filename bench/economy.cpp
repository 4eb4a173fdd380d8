// The screens of the economy: how long they take to open, and their phases to be computed.
//   bench_economy DATA
#include "campaign.h"
#include "data/world/sinario_header.h"
#include "measure.h"
#include "phases/turn_screen_view.h"

// Loads the campaign from the given folder, opens the main frame on a headless desktop and walks
// through a table of screens. For each row it sets the phase in the scenario header, times opening
// and painting the screen, then times its FinishPhase. All rows share one document and one frame,
// so what one row changes there is still changed for the next.
int main(int argc, char** argv) {
  if (argc < 2) return std::puts("bench_economy DATA"), 2;
  CKavrelDoc doc;
  LoadCampaign(doc, argv[1]);
  CHeadlessDesktop desktop;
  CMainFrame& frame = OpenMainFrame();

  // Rows without a fourth value get false for bCentral. Central and regional rows share a screen
  // and differ in phase and flag.
  constexpr struct {
    const char* pszName;
    EScreen screen;
    int nPhase;
    bool bCentral = false;
  } kScreens[] = {{"science", kScreenTechnologyDevelopment, kPhaseTechnologyDevelopment},
                  {"engine development", kScreenEngineDevelopment, kPhaseEngineDevelopment},
                  {"aircraft development", kScreenAirDevelopment, kPhaseAirDevelopment},
                  {"land weapon development", kScreenLandDevelopment, kPhaseLandDevelopment},
                  {"ship class development", kScreenClassDevelopment, kPhaseShipDevelopment},
                  {"central mines", kScreenMining, kPhaseCentralMining, true},
                  {"regional mines", kScreenMining, kPhaseLocalMining},
                  {"central plants", kScreenProcessing, kPhaseCentralProcessing, true},
                  {"regional plants", kScreenProcessing, kPhaseLocalProcessing},
                  {"mobilisation", kScreenMobilisation, kPhaseMobilisation},
                  {"central docks", kScreenShipBuilding, kPhaseCentralShipBuilding, true},
                  {"regional docks", kScreenShipBuilding, kPhaseLocalShipBuilding},
                  {"aircraft", kScreenAirProduction, kPhaseAirProduction},
                  {"engines", kScreenEngineProduction, kPhaseEngineProduction},
                  {"land weapons", kScreenLandProduction, kPhaseLandProduction},
                  {"chassis", kScreenChassisProduction, kPhaseChassisProduction}};
  for (const auto& [pszName, screen, nPhase, bCentral] : kScreens) {
    doc.GetSinarioHeader().m_nPhase = nPhase;
    const auto open = [&] { frame.ShowScreen(screen, {.bPhaseStart = true, .bCentral = bCentral}); };
    Measure(pszName, 30, [&] {
      open();
      frame.UpdateWindow();
    });
    // Opened outside the timing, so that the 51 runs below count FinishPhase alone; nothing here
    // opens the screen again between them.
    open();
    // The cast is to a reference, so an active view that is no CTurnScreen throws std::bad_cast.
    Measure("  its phase", 5, [&] { dynamic_cast<CTurnScreen&>(*frame.GetActiveView()).FinishPhase(); });
  }
}
