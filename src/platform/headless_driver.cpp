/*
 * Hands out queued events on a simulated clock, and lets a scripted player act whenever the queue
 * runs dry. Both threads use the queue, the clock and the flags without a lock of their own,
 * because m_turn lets one of them run while the other waits. NextEvent passes the turn to the
 * player, and Yield or the end of the script passes it back.
 */
#include "platform/headless_driver.h"

#include <algorithm>
#include <utility>

CHeadlessDriver::~CHeadlessDriver() {
  try {
    EndPlayer();
  } catch (...) {  // told by whoever ended the session
  }
}

std::optional<CInputEvent> CHeadlessDriver::NextEvent(int64_t nWaitMs) {
  if (m_aEvents.empty() && nWaitMs != 0) {
    const bool bTimer = nWaitMs > 0;
    if (m_bPlaying && m_nNow >= m_nPlayerWaitsUntil) {
      LetPlay();
      // The script ended during this turn, so the program's open loops are unwound.
      if (!m_bPlaying) throw CSessionEnd();
    } else if (m_bPlaying) {
      // With the clock at 1000, Yield(50) and a wait of 20 lead to 1020, not 1050, so the nearer
      // timer comes first.
      m_nNow = bTimer ? std::min(m_nNow + nWaitMs, m_nPlayerWaitsUntil) : m_nPlayerWaitsUntil;
    } else if (bTimer) {
      m_nNow += nWaitMs;
    } else {
      throw std::runtime_error("The program waits for an event that nobody will send");
    }
  }
  if (m_aEvents.empty()) return std::nullopt;
  CInputEvent event = std::move(m_aEvents.front());
  m_aEvents.pop_front();
  return event;
}

void CHeadlessDriver::SetCursorPos(CPoint at) {
  CInputEvent event;
  event.at = at;
  Push(event);
}

void CHeadlessDriver::SetScreenSize(CSize size) {
  m_screen = size;
  CInputEvent event;
  event.kind = CInputEvent::kScreenSize;
  Push(event);
}

// ---- turns

void CHeadlessDriver::StartPlayer(std::function<void()> script) {
  EndPlayer();
  m_bPlaying = true;
  m_bStopped = false;
  m_nPlayerWaitsUntil = m_nNow;
  m_player = std::thread([this, script = std::move(script)] {
    Await(kPlayer);
    try {
      if (!m_bStopped) script();
    } catch (const CSessionEnd&) {
    } catch (...) {
      m_pFault = std::current_exception();
    }
    // Cleared before the turn goes back, since LetPlay's caller reads it at once.
    m_bPlaying = false;
    Give(kProgram);
  });
}

void CHeadlessDriver::Give(ETurn turn) {
  {
    const std::lock_guard lock(m_turnMutex);
    m_turn = turn;
  }
  m_turnGiven.notify_one();
}

void CHeadlessDriver::Await(ETurn turn) {
  std::unique_lock lock(m_turnMutex);
  m_turnGiven.wait(lock, [&] { return m_turn == turn; });
}

void CHeadlessDriver::LetPlay() {
  Give(kPlayer);
  Await(kProgram);
}

void CHeadlessDriver::Yield(int nMs) {
  if (m_bStopped) throw CSessionEnd();
  m_nPlayerWaitsUntil = m_nNow + nMs;
  Give(kProgram);
  Await(kPlayer);
  if (m_bStopped) throw CSessionEnd();
}

void CHeadlessDriver::EndPlayer() {
  if (!m_player.joinable()) return;
  // Set before the last turn, so that a script waiting in Yield wakes to CSessionEnd and the join
  // can finish.
  m_bStopped = true;
  if (m_bPlaying) LetPlay();
  m_player.join();
  if (m_pFault) std::rethrow_exception(std::exchange(m_pFault, nullptr));
}
