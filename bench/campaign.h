// What measurements of the game begin with: a campaign of the data folder, and the main frame that shows it.
#pragma once

#include <cstdio>
#include <cstdlib>
#include <memory>
#include <string>
#include <vector>

#include "doc/campaign_files.h"
#include "doc/kavrel_doc.h"
#include "frame/main_frame.h"
#include "platform/files.h"
#include "platform/player.h"

// Ends the program if there is none.
inline void LoadCampaign(CKavrelDoc& doc, const char* pszFolder, const char* pszFile = "kv3snr4.snr") {
  ProgramFolder = pszFolder;
  SetActiveDoc(&doc);
  if (LoadSinario(doc, MakeDataPath(pszFile))) return;
  std::puts("no scenario there");
  std::exit(1);
}

inline CMainFrame& OpenMainFrame() {
  static std::vector<std::string> aPlayed;
  auto& frame = CWnd::Create<CMainFrame>(std::make_unique<CSoundRecorder>(aPlayed));
  frame.Open();
  return frame;
}
