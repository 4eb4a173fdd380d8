/*
 * Connects the application to the desktop's callbacks, starts it and runs the main window; a
 * failed start returns 1 without ExitInstance.
 */
#include "platform/win_app.h"

#include "platform/desktop.h"

int CWinApp::Run(CDesktop& desktop) {
  desktop.onIdle = [this] { return OnIdle(); };
  desktop.onCommand = [this](int nCommand) { return OnCommand(nCommand); };
  desktop.onUpdateCommand = [this](CCommandState& state) { return OnUpdateCommand(state); };
  if (!InitInstance() || !m_pMainWnd) return 1;
  desktop.Run(*m_pMainWnd);
  return ExitInstance();
}
