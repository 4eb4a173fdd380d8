/*
 * Plays the first scenario for three turns on a desktop without a display and saves a picture of
 * the screen. The program runs in a temporary folder of links to the data, and PlayTurns drives it
 * with key presses until the last turn waits for commands. A click on one base then chooses what
 * the picture shows.
 */
#include "app/demonstration.h"

#include <unistd.h>

#include <filesystem>
#include <stdexcept>

#include "app/app.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/sinario_header.h"
#include "frame/frame_services.h"
#include "frame/main_frame.h"
#include "new_game/open_game.h"
#include "platform/files.h"
#include "platform/player.h"

namespace fs = std::filesystem;

namespace {

constexpr int kTurns = 3;

// The data folder as it is here, in which nothing of the player's is touched.
class CBorrowedFolder {
 public:
  // Saved games and subfolders get no link. The links are made before the current folder changes.
  CBorrowedFolder() {
    fs::create_directories(m_folder);
    for (const fs::directory_entry& entry : fs::directory_iterator(m_home))
      if (entry.is_regular_file() && entry.path().extension() != ".SAVE")
        fs::create_symlink(entry.path(), m_folder / entry.path().filename());
    fs::current_path(m_folder);
  }
  // Goes home first, then removes the folder; of the linked files only the links are deleted. The
  // error codes keep the destructor from throwing.
  ~CBorrowedFolder() {
    std::error_code error;
    fs::current_path(m_home, error);
    fs::remove_all(m_folder, error);
  }

 private:
  // Read before the constructor's body changes the current folder. The process number in the next
  // name keeps runs at the same time apart.
  fs::path m_home = fs::current_path();
  fs::path m_folder = fs::temp_directory_path() / ("marovia3-" + std::to_string(getpid()));
};

// Presses whatever button is waited for: the program puts the cursor onto it. Without one the phase is ended.
void PlayOn(CPlayer& player, CMainFrame& frame) { player.Key(&player.GetWindow() == &frame ? kKeyEscape : kKeyEnter); }

// Until the player's commands are due in the last turn.
void PlayTurns(CPlayer& player, CMainFrame& frame) {
  // A bound, so that a game that gets stuck still ends and leaves its picture.
  constexpr int kMostMoves = 1000;
  const CSinarioHeader& header = ActiveDoc().GetSinarioHeader();
  const int nEnd = header.m_nDate + kTurns;
  // The date alone isn't enough: the operations phase must have come, and no other window may be
  // in front of the frame.
  const auto isOver = [&] {
    return header.m_nDate >= nEnd && header.m_nPhase == kPhaseOperations && &player.GetWindow() == &frame;
  };
  for (int i = 0; i < kMostMoves && !isOver(); ++i) PlayOn(player, frame);
}

}  // namespace

int PlayAndSavePicture(const std::string& strPath) {
  // Both are taken before the folder changes. A relative picture path would otherwise lead into
  // the temporary folder and be deleted with it.
  const std::string strPicture = fs::absolute(strPath), strHome = fs::current_path();
  // Declared before the desktop and the application, so it is destroyed after them.
  const CBorrowedFolder folder;
  CHeadlessDesktop desktop;
  std::vector<std::string> aPlayed;
  CKavrelApp app({});
  app.m_pSound = std::make_unique<CSoundRecorder>(aPlayed);
  bool bOpen = false;
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { app.InitInstance(); });
    player.Start([&] {
      bOpen = OpenSinario(ActiveDoc(), MakeDataPath("kv3snr1.snr"));
      if (bOpen) BeginNewGame(ActiveDoc());
    });
    CMainFrame& frame = *GetMainFrame();
    if (bOpen) PlayTurns(player, frame);
    if (const CBase* pBase = ActiveDoc().GetBaseArray().FindByName("ﾄﾗｯｸ"); pBase && frame.GetActiveView())
      player.Click(*frame.GetActiveView(), pBase->m_ptPos);
    player.SaveScreen(strPicture);
  });
  if (!bOpen) throw std::runtime_error("The first scenario can't be opened in " + strHome);
  return FileExists(strPicture) ? 0 : 1;
}
