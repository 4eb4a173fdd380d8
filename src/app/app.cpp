/*
 * Starts and ends the program. The constructor makes the application's document the active one,
 * InitInstance reads arguments and settings and opens the main window, and ExitInstance writes the
 * settings back.
 */
#include "app/app.h"

#include <cstdio>
#include <filesystem>

#include "doc/map_data.h"
#include "doc/typed_names.h"
#include "frame/main_frame.h"
#include "new_game/open_game.h"
#include "platform/files.h"
#include "platform/random.h"
#include "platform/trace.h"
#include "ui/message_box.h"
#include "ui/settings.h"

CKavrelApp::CKavrelApp(std::vector<std::string> aArguments) : m_aArguments(std::move(aArguments)) {
  SetActiveDoc(&m_doc);
}

// The document dies with the application, so nobody may find it as the active one afterwards.
CKavrelApp::~CKavrelApp() { SetActiveDoc(nullptr); }

void CKavrelApp::ReadArguments() {
  for (const std::string& strArgument : m_aArguments) {
    const auto holds = [&](const char* pszSwitch) { return strArgument.find(pszSwitch) != strArgument.npos; };
    // Of several file names the last one counts.
    if (strArgument.rfind('-', 0) != 0) m_strFile = std::filesystem::absolute(strArgument);
    DebugMode |= holds("-orlo");
    EarthquakeEvent |= holds("-eq");
  }
}

bool CKavrelApp::InitInstance() {
  InitProgramFolder();
  SeedRandom(0);
  CheckFlags.fill(0);
  ReadArguments();
  ReadSettings();
  InstallMessageBox();
  LoadNameList(m_doc);

  auto& frame = CWnd::Create<CMainFrame>(m_pSound ? std::move(m_pSound) : CreateSoundOutput());
  m_pMainWnd = &frame;
  // Connected before the frame opens, so that traces from its opening are received too.
  if (DebugMode) m_traces.ReceiveTrace();
  frame.Open();
  // Starting without a file is a success; with one, opening it decides.
  return m_strFile.empty() || OpenGameFile(m_doc, m_strFile);
}

bool CKavrelApp::OnIdle() {
  LoadLargeMapAhead(m_doc);
  return false;
}

int CKavrelApp::ExitInstance() {
  if (WriteSettings()) return 0;
  std::fprintf(stderr, "The settings can't be written in %s\n", ProgramFolder.c_str());
  return 1;
}
