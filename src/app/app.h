// The application: how the program starts and ends.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "app/trace_windows.h"
#include "doc/kavrel_doc.h"
#include "platform/sound.h"
#include "platform/win_app.h"

class CKavrelApp : public CWinApp {
 public:
  // "-orlo": debug mode. "-eq": earthquakes. Any other argument is a game or scenario to open.
  explicit CKavrelApp(std::vector<std::string> aArguments);
  ~CKavrelApp() override;

  std::unique_ptr<CSoundOutput> m_pSound;  // unset: the machine's own

  bool InitInstance() override;
  int ExitInstance() override;  // keeps the settings
  bool OnIdle() override;

 private:
  void ReadArguments();

  std::vector<std::string> m_aArguments;
  std::string m_strFile;
  CKavrelDoc m_doc;
  CCheckReportManager m_traces;
};
