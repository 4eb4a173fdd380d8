// The application: one object that starts the program, works while it is idle, and ends it.
#pragma once

#include "platform/window.h"

class CDesktop;

class CWinApp {
 public:
  virtual ~CWinApp() = default;

  virtual bool InitInstance() = 0;               // opens m_pMainWnd; false: the program ends at once
  virtual int ExitInstance() { return 0; }       // after the main window has gone
  virtual bool OnIdle() { return false; }        // true: there is more to do
  virtual bool OnCommand(int) { return false; }  // what neither a view nor its frame knows
  virtual bool OnUpdateCommand(CCommandState&) { return false; }

  int Run(CDesktop& desktop);

  CRef<CWnd> m_pMainWnd;
};
