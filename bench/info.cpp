// How long the windows that show data take to open, with the data folder's campaign.
//   bench_info DATA
#include <algorithm>

#include "campaign.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/sinario_header.h"
#include "doc/work/turn_work.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "info/info_windows.h"
#include "measure.h"
#include "platform/memory.h"

// Loads a campaign, opens the main frame on a headless desktop and times its data windows through
// one local helper. Single records are shown by direct calls, the long lists by commands sent to
// the main frame. The phase and the flag for an active game are set before the first window opens.
int main(int argc, char** argv) {
  if (argc < 2) return std::puts("bench_info DATA"), 2;
  KeepFreedMemory();
  CKavrelDoc doc;
  LoadCampaign(doc, argv[1]);
  CHeadlessDesktop desktop;
  CMainFrame& frame = OpenMainFrame();
  doc.GetSinarioHeader().m_nPhase = kPhaseOperations;
  doc.Work().m_pTurn->m_bGameActive = true;

  // Opened, painted and closed.
  const auto measure = [&](const char* pszWhat, double dMost, const std::function<void()>& open) {
    Measure(pszWhat, dMost, [&] {
      open();
      for (const auto& pFrame : frame.GetOtherFrames()) pFrame->UpdateWindow();
      // Closed within the timed run, so that the next of the 51 runs has to open its window anew.
      // The limit therefore covers closing too.
      CloseInfoWindows();
    });
  };
  // One star is for the iterator, the other for the pointer it stands on, so the campaign needs at
  // least one ship, and likewise one force below. Of equals the first is taken.
  CShip& yamato = **std::ranges::max_element(doc.GetShipArray(), {}, [](CShip* p) { return p->m_pClass->m_nUpper; });
  CForce& fleet =
      **std::ranges::max_element(doc.GetForceArray(), {}, [](CForce* p) { return p->GetShips().GetSize(); });
  measure("a ship", 30, [&] { ShowShipData(yamato); });
  measure("its class", 30, [&] { ShowClassData(*yamato.m_pClass); });
  measure("a fleet", 30, [&] { ShowForceData(fleet); });
  measure("a base", 30, [&] { ShowBaseData(*doc.GetBaseArray().FindByName("東京")); });
  measure("an aircraft", 30, [&] { ShowAirData(*doc.GetAir(0)); });
  measure("a land weapon", 30, [&] { ShowLandData(*doc.GetLand(0)); });
  measure("the list of all ships", 50, [&] { frame.SendCommand(kCmdShipList); });
  measure("the list of all bases", 50, [&] { frame.SendCommand(kCmdBaseList); });
  measure("the list of all aircraft", 50, [&] { frame.SendCommand(kCmdAirList); });
}
