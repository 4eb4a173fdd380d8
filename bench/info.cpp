// How long the windows that show data take to open, with the data folder's campaign.
//   bench_info DATA
#include <algorithm>
#include <string>

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/sinario_header.h"
#include "doc/campaign_files.h"
#include "doc/kavrel_doc.h"
#include "doc/work/turn_work.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "frame/main_frame.h"
#include "info/info_windows.h"
#include "measure.h"
#include "platform/files.h"
#include "platform/memory.h"
#include "platform/player.h"

int main(int argc, char** argv) {
  if (argc < 2) return std::puts("bench_info DATA"), 2;
  ProgramFolder = argv[1];
  KeepFreedMemory();
  CHeadlessDesktop desktop;
  CKavrelDoc doc;
  SetActiveDoc(&doc);
  if (!LoadSinario(doc, MakeDataPath("kv3snr4.snr"))) return std::puts("no scenario there"), 1;
  std::vector<std::string> aPlayed;
  auto& frame = CWnd::Create<CMainFrame>(std::make_unique<CSoundRecorder>(aPlayed));
  frame.Open();
  doc.GetSinarioHeader().m_nPhase = kPhaseOperations;
  doc.Work().m_pTurn->m_bGameActive = true;

  // Opened, painted and closed.
  const auto measure = [&](const char* pszWhat, double dMost, const std::function<void()>& open) {
    Measure(pszWhat, dMost, [&] {
      open();
      for (const auto& pFrame : frame.GetOtherFrames()) pFrame->UpdateWindow();
      CloseInfoWindows();
    });
  };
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
