// The driver without a display. Time stands still while the program has something to do, then jumps to the next
// timer. Whenever nothing is left to do, a player in a second thread may act; the two strictly take turns.
#pragma once

#include <condition_variable>
#include <deque>
#include <exception>
#include <functional>
#include <memory>
#include <mutex>
#include <stdexcept>
#include <thread>

#include "platform/driver.h"

// The script is over; unwinds the dialogs that are still open.
struct CSessionEnd {};

class CHeadlessDriver : public CDriver {
 public:
  explicit CHeadlessDriver(CSize screen = {1040, 750}) : m_screen(screen) {}
  ~CHeadlessDriver() override;

  CSize GetScreenSize() override { return m_screen; }
  int64_t Now() override { return m_nNow; }
  std::optional<CInputEvent> NextEvent(int64_t nWaitMs) override;
  void Show(const CPicture&, const std::vector<CRect>&) override { ++m_nShown; }
  void SetCursorPos(CPoint at) override;
  void SetWaitCursor(bool) override {}
  void SetTextInput(const CRect& caret) override { m_caret = caret; }
  void Wake() override {}
  std::string GetClipboard() override { return m_strClipboard; }
  void SetClipboard(const std::string& strText) override { m_strClipboard = strText; }

  // ---- for tests, from either thread

  void Push(CInputEvent event) { m_aEvents.push_back(std::move(event)); }
  void Pass(int nMs) { m_nNow += nMs; }  // a handler that takes its time
  void SetScreenSize(CSize size);
  int GetShownCount() const { return m_nShown; }
  const CRect& GetCaret() const { return m_caret; }

  // Runs the script in the player's thread, by turns with the program that the caller goes on to run.
  void StartPlayer(std::function<void()> script);
  // Ends the thread. Throws what the script has thrown.
  void EndPlayer();
  // The player hands over until the program has nothing left to do, but for that long at least.
  void Yield(int nMs = 0);

 private:
  enum ETurn { kProgram, kPlayer };
  void Give(ETurn turn);
  void Await(ETurn turn);
  void LetPlay();  // until the player hands over again

  CSize m_screen;
  int64_t m_nNow = 1000;
  std::deque<CInputEvent> m_aEvents;
  std::string m_strClipboard;
  CRect m_caret;
  int m_nShown = 0;

  std::thread m_player;
  std::mutex m_turnMutex;
  std::condition_variable m_turnGiven;
  ETurn m_turn = kProgram;
  int64_t m_nPlayerWaitsUntil = 0;
  bool m_bPlaying = false;  // the script isn't over
  bool m_bStopped = false;  // the program is over: the script ends at its next move
  std::exception_ptr m_pFault;
};
