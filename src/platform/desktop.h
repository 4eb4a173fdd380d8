// The desktop: one window of the machine in which all the game's windows lie, and the one thread that serves them.
//
// Order of service: posted messages first, then mouse and keyboard, then painting, then window timers, then idle.
// One message is handled at a time; a handler ends before the next posted message runs, unless it opens a dialog. Steps
// that begin something wait until that has closed (CWnd::IsStepHeld).
#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <mutex>
#include <unordered_map>
#include <vector>

#include "platform/driver.h"
#include "platform/window.h"

class CInputRouter;
class CScreen;
class CTicker;

class CDesktop {
 public:
  explicit CDesktop(std::unique_ptr<CDriver> pDriver);
  ~CDesktop();
  CDesktop(const CDesktop&) = delete;
  CDesktop& operator=(const CDesktop&) = delete;

  CDriver& GetDriver() { return *m_pDriver; }
  CRect GetWorkArea();
  int64_t Now() { return m_pDriver->Now(); }

  // Serves until the main window is gone. The player's wish to quit is a close request to it.
  void Run(CWnd& mainWindow);
  CWnd* GetMainWindow() { return FromHandle(m_nMainWindow); }
  void SetMainWindow(CWnd& wnd) { m_nMainWindow = wnd.GetHandle(); }  // Run does it
  void AskToQuit();  // closes the main window unless a dialog stands before it
  // The main window has gone: what a rule still asks on its way out nobody answers.
  bool HasEnded() { return m_nMainWindow && !GetMainWindow(); }
  // Serves everything until the condition holds: the loop below every modal dialog and menu. What is done when
  // nothing else is left comes once after each batch of messages.
  void RunUntil(const std::function<bool()>& isDone, const std::function<void()>& onQuiet = {});

  // The same for a dialog in which the game waits for the player.
  void RunModal(CWnd& dialog, const std::function<bool()>& isDone, const std::function<void()>& onQuiet);
  const std::vector<CWnd*>& GetModalDialogs() const { return m_aModalDialogs; }  // innermost last
  CWnd* GetModalDialog() const;                                                  // the innermost; null: none waits
  // The same for an open menu. What the player chooses there is done after it has closed.
  void RunMenu(const std::function<bool()>& isDone);

  // Serves everything for that long.
  void WaitFor(int nMs);

  // A handler waits in a loop of its own, for the player or for time to pass: below a dialog, a notice, a voyage. It
  // will go on with what it holds. An open menu is none.
  bool IsHandlerWaiting() const { return m_nLoops - m_nMenus > 1; }

  // One idle message of the application: a later one replaces it. Posted when nothing else is left to do, in the
  // outermost loop only.
  void SetIdleMessage(CWnd& wnd, int nStep);
  // Idle work of the application; true asks for another round.
  std::function<bool()> onIdle;
  // Commands that neither the window nor its frame knows.
  std::function<bool(int nCommand)> onCommand;
  std::function<bool(CCommandState& state)> onUpdateCommand;

  // Posting from another thread is safe.
  void Post(std::function<void()> task);

  CPoint GetCursorPos() const;
  void SetCursorPos(CPoint at);  // is a real mouse move
  CWnd* WindowFromPoint(CPoint at);
  CWnd* GetActiveWindow();
  CWnd* GetFocus();
  CWnd* GetCapture();
  // A window, menu or message has gone a moment ago, by this key or by itself: the key may have been meant for that.
  // After another key or a click the player knows that it is gone.
  bool HasJustClosed(int nKey) { return Now() < m_nClosedUntil && (m_nClosedBy == kKeyNone || m_nClosedBy == nKey); }
  void NoteClosed();
  void ForgetClosed() { m_nClosedUntil = 0; }
  // The mouse press that is handled now is the second of a double click, and its first has closed what it met.
  bool BeganElsewhere() const;
  CWnd* FromHandle(uint64_t nHandle);
  bool IsKeyDown(int nKey) const;
  const std::vector<CWnd*>& GetTopWindows() const;  // back to front
  const CPicture& GetScreen();

  // A window that takes every press, move and key while it is open: menus and drop-down lists.
  void SetPopup(CWnd* pWnd);
  void CancelPopup();

  // So many messages without a pause are taken for an endless chain; 0: no limit.
  int nStepLimit = 0;

 private:
  friend class CWnd;
  friend class CTicker;

  enum class EServed { kNothing, kPaint, kMessage };
  struct CPosted {
    enum EKind { kStep, kClose, kCommand, kTask } kind;
    uint64_t nWnd;
    CStep step;
    std::function<void()> task;
  };
  struct CTimer {
    uint64_t nWnd;
    int nId;
    int nMs;
    int64_t nDue;
  };
  struct CIdleMessage {
    uint64_t nWnd = 0;
    int nStep = 0;
  };

  EServed ServeOne();
  std::deque<CPosted>::iterator NextPosted();
  void Dispatch(CPosted posted);
  bool FireTimer();
  void UpdateTops();
  bool ServeIdle();
  bool Wait();  // true: an event came and was served
  void TakeTasks();
  void CountMessage();
  void Sweep();

  std::unique_ptr<CDriver> m_pDriver;
  std::unique_ptr<CScreen> m_pScreen;
  std::unique_ptr<CInputRouter> m_pInput;

  uint64_t m_nLastHandle = 0;
  std::unordered_map<uint64_t, CWnd*> m_aWindows;
  std::unordered_map<const CWnd*, std::unique_ptr<CWnd>> m_aOwned;
  std::vector<std::unique_ptr<CWnd>> m_aGone;  // destroyed, perhaps still in one of their handlers

  std::deque<CPosted> m_aPosted;
  std::vector<CTimer> m_aTimers;
  std::vector<CTicker*> m_aTickers;
  struct CWait {
    int nLoop;
    int64_t nEnd;
  };
  std::vector<CWait> m_aWaits;  // of each WaitFor, the innermost last
  CIdleMessage m_idle;
  int64_t m_nClosedUntil = 0;
  int m_nClosedBy = 0;
  uint64_t m_nMainWindow = 0;
  std::vector<CWnd*> m_aModalDialogs;
  int m_nLoops = 0;
  int m_nMenus = 0;  // of these
  int m_nServed = 0;

  std::mutex m_taskMutex;
  std::vector<std::function<void()>> m_aTasks;  // from other threads
};

CDesktop& Desktop();  // there is one while the program runs
bool HasDesktop();

// The hour-glass, as long as the object lives.
class CWaitCursor {
 public:
  CWaitCursor();
  ~CWaitCursor();
  CWaitCursor(const CWaitCursor&) = delete;
  CWaitCursor& operator=(const CWaitCursor&) = delete;
};
