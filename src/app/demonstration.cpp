#include "app/demonstration.h"

#include <filesystem>

#include "app/app.h"
#include "data/world/sinario_header.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "frame/main_frame.h"
#include "frame/open_game.h"
#include "platform/files.h"
#include "platform/player.h"

namespace {

constexpr int kTurns = 3;

// Presses whatever button is waited for: the program puts the cursor onto it. Without one the phase is ended.
void PlayOn(CPlayer& player, CMainFrame& frame) {
  if (&player.GetWindow() != &frame)
    player.Key(kKeyEnter);
  else if (frame.AskCommand(kCmdEndPhase).bEnabled)
    player.Start([&] { frame.SendCommand(kCmdEndPhase); });
  else
    player.Key(kKeyEscape);
}

}  // namespace

int PlayAndSavePicture(const std::string& strPath) {
  const std::string strPicture = std::filesystem::absolute(strPath);
  CHeadlessDesktop desktop;
  std::vector<std::string> aPlayed;
  CKavrelApp app({});
  app.m_pSound = std::make_unique<CSoundRecorder>(aPlayed);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { app.InitInstance(); });
    CMainFrame& frame = *GetMainFrame();
    CKavrelDoc& doc = ActiveDoc();
    bool bOpen = false;
    player.Start([&] {
      bOpen = OpenSinario(doc, MakeDataPath("kv3snr1.snr"));
      if (bOpen) BeginNewGame(doc);
    });
    const int nEnd = doc.GetSinarioHeader().m_nDate + kTurns;
    for (int i = 0; bOpen && i < 1000 && doc.GetSinarioHeader().m_nDate < nEnd; ++i) PlayOn(player, frame);
    player.SaveScreen(strPicture);
  });
  return FileExists(strPicture) ? 0 : 1;
}
