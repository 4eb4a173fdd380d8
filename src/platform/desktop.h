// The desktop: one window of the machine in which all the game's windows lie, and the one thread that serves them.
//
// Order of service: posted messages first, then mouse and keyboard, then painting, then window timers, then idle.
// One message is handled at a time; a handler ends before the next posted message runs, unless it opens a dialog.
#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "platform/driver.h"
#include "platform/window.h"

class CDialog;

class CDesktop {
 public:
  explicit CDesktop(std::unique_ptr<CDriver> pDriver);
  ~CDesktop();

  CDriver& GetDriver() { return *m_pDriver; }
  CRect GetWorkArea();
  int64_t Now() { return m_pDriver->Now(); }

  // Serves until the main window is gone.
  void Run(CWnd& mainWindow);
  // Serves everything until the condition holds: the loop below every modal dialog and menu.
  void RunUntil(const std::function<bool()>& bDone, CDialog* pDialog = nullptr);

  // One idle message of the application: a later one replaces it. Posted when nothing else is left to do.
  void SetIdleMessage(CWnd& wnd, int nStep, intptr_t nValue = 0);
  // Idle work of the application; true asks for another round.
  std::function<bool()> onIdle;

  // Posting from another thread is safe.
  void Post(std::function<void()> task);

  CPoint GetCursorPos() const;
  void SetCursorPos(CPoint at);  // is a real mouse move; a setting of the player's can turn it off
  bool bMoveCursor = true;
  CWnd* WindowFromPoint(CPoint at);
  CWnd* GetActiveWindow();
  CWnd* GetFocus();
  CWnd* GetCapture();
  CWnd* FromHandle(uint64_t nHandle);
  bool IsKeyDown(int nKey) const;
  const std::vector<CWnd*>& GetTopWindows() const;  // back to front
  const CPicture& GetScreen();

 private:
  std::unique_ptr<CDriver> m_pDriver;
};

CDesktop& Desktop();  // there is one while the program runs
bool HasDesktop();
