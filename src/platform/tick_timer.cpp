/*
 * Posts ticks to a timer's owner when Poll finds them due, and limits how many may wait for an
 * Acknowledge. Registering enters the timer in the desktop's list under a new id, so ticks still
 * queued from before a restart carry another number.
 */
#include "platform/tick_timer.h"

#include <algorithm>

#include "platform/desktop.h"
#include "platform/trace_lines.h"

namespace {
constexpr int kMostOutstanding = 5;
int g_nLastId = 0;
}  // namespace

CTicker::~CTicker() { Unregister(); }

void CTicker::Register() {
  if (m_nId || !HasDesktop()) return;
  m_nId = ++g_nLastId;
  m_nLastTime = Desktop().Now();
  Desktop().m_aTickers.push_back(this);
}

void CTicker::Unregister() {
  if (!m_nId) return;
  m_nId = 0;
  if (HasDesktop()) std::erase(Desktop().m_aTickers, this);
}

void CTicker::PostTick() {
  if (m_pOwner) m_pOwner->PostStep(kTickStep, m_nId);
}

void CAnimationTimer::Start(int nMs) {
  if (m_nInterval) return;
  m_nInterval = std::max(1, nMs);
  Register();
}

void CAnimationTimer::Stop() {
  Unregister();
  m_nInterval = 0;
  // An acknowledgement still owed must not hold up the next start.
  m_bOutstanding = m_bPending = false;
}

int CAnimationTimer::GetInterval() const {
  constexpr int kHurriedMs = 15;
  return Desktop().IsKeyDown(kKeySpace) ? std::min(m_nInterval, kHurriedMs) : m_nInterval;
}

void CAnimationTimer::Poll(int64_t nNow) {
  // The interval is asked for anew each time, so the space bar takes effect in the middle of a
  // wait.
  if (nNow < m_nLastTime + GetInterval()) return;
  if (m_bOutstanding) {
    m_bPending = true;
    return;
  }
  Trace<kTimer>(nNow, nNow - m_nLastTime);
  PostTick();
  m_bOutstanding = true;
  m_nLastTime = nNow;
}

void CAnimationTimer::Acknowledge() {
  m_bOutstanding = false;
  if (!m_bPending) return;
  m_bPending = false;
  PostTick();
  m_bOutstanding = true;
  // From now on, or a single slow frame would make all later ticks run as fast as they are handled.
  m_nLastTime = Desktop().Now();
}

void CTickTimer::Start(int nMs) {
  if (IsRunning()) return;
  m_nInterval = std::max(1, nMs);
  m_nOutstanding = 0;
  Register();
}

void CTickTimer::Stop() { Unregister(); }

// Stays at 0 when a tick from before a restart is acknowledged late.
void CTickTimer::Acknowledge() { m_nOutstanding = std::max(0, m_nOutstanding - 1); }

void CTickTimer::Poll(int64_t nNow) {
  // Moves on by whole intervals to keep the phase: from 100 with interval 10, a poll at 135
  // handles three ticks and ends at 130. Skipped ticks move the time on too.
  for (; m_nLastTime + m_nInterval <= nNow; m_nLastTime += m_nInterval) {
    Trace<kTimer>(nNow, nNow - m_nLastTime);
    if (TraceIf<kTimerSkips>(m_nOutstanding == kMostOutstanding)) continue;
    PostTick();
    Trace<kTimerSends>(++m_nOutstanding);
  }
}
