// A program folder with the files that a test puts there, the game's window, and a player before it.
#pragma once

#include <gtest/gtest.h>

#include "data/world/sinario_header.h"
#include "doc/campaign_files.h"
#include "doc/kavrel_doc.h"
#include "fixtures/temporary_folder.h"
#include "frame/main_frame.h"
#include "platform/player.h"
#include "platform/random.h"
#include "ui/message_box.h"
#include "ui/settings.h"

class Session : public testing::Test {
 protected:
  explicit Session(CSize screen = {1040, 750})
      : m_desktop(screen), m_frame(CWnd::Create<CMainFrame>(std::make_unique<CSoundRecorder>(m_aPlayed))) {
    SeedRandom(1);
    ForgetWindowPlaces();  // where the test before has left them
    SetActiveDoc(&m_doc);
    WriteWholeFile(m_folder / "kv3bgm1.mid", {});  // or the player is told that the title's music is missing
    m_frame.Open();
    InstallMessageBox();
  }
  ~Session() override {
    SetAnswerer({});
    SetActiveDoc(nullptr);
  }

  CSinarioHeader& Header() { return m_doc.GetSinarioHeader(); }
  std::string Title(CPlayer& player) { return player.GetWindow().GetCaption(); }

  CTemporaryFolder m_folder;
  CHeadlessDesktop m_desktop;
  std::vector<std::string> m_aPlayed;
  CKavrelDoc m_doc;
  CMainFrame& m_frame;
};
