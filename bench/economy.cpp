// The screens of the economy: how long they take to open, and their phases to be computed.
//   bench_economy DATA
#include <string>

#include "data/world/sinario_header.h"
#include "doc/campaign_files.h"
#include "doc/kavrel_doc.h"
#include "frame/main_frame.h"
#include "measure.h"
#include "phases/turn_screen_view.h"
#include "platform/files.h"
#include "platform/player.h"

int main(int argc, char** argv) {
  if (argc < 2) return std::puts("bench_economy DATA"), 2;
  ProgramFolder = argv[1];
  CHeadlessDesktop desktop;
  CKavrelDoc doc;
  SetActiveDoc(&doc);
  if (!LoadSinario(doc, MakeDataPath("kv3snr4.snr"))) return std::puts("no scenario there"), 1;
  std::vector<std::string> aPlayed;
  auto& frame = CWnd::Create<CMainFrame>(std::make_unique<CSoundRecorder>(aPlayed));
  frame.Open();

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
    open();
    Measure("  its phase", 5, [&] { dynamic_cast<CTurnScreen&>(*frame.GetActiveView()).FinishPhase(); });
  }
}
