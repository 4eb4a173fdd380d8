/*
 * Runs the message loop that serves windows, input, painting and timers on one thread. RunUntil
 * calls ServeOne for one piece of work at a time until its condition holds; dialogs, menus and
 * timed waits nest further RunUntil calls, and m_nLoops tells how deep they are. When nothing is
 * left to serve, the quiet and idle work gets its turn, and then Wait sleeps until an event or the
 * next due time. Tasks from other threads enter through Post and join the queue of posted
 * messages.
 */
#include "platform/desktop.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "platform/input_router.h"
#include "platform/screen.h"
#include "platform/tick_timer.h"
#include "platform/window_frame.h"

namespace {
CDesktop* g_pDesktop = nullptr;

// How many posted messages run before the machine's events are collected once, so that it doesn't take a long
// chain of steps for a program that hangs.
constexpr int kMessagesBetweenCollects = 64;

// Counts a loop or menu for as long as it lives, so the count is right again even when a handler
// throws.
class CLoopLevel {
 public:
  explicit CLoopLevel(int& nLoops) : m_nLoops(nLoops) { ++m_nLoops; }
  ~CLoopLevel() { --m_nLoops; }

 private:
  int& m_nLoops;
};

// Stands in the list as long as the loop runs, however that ends.
template <class T>
class CListed {
 public:
  CListed(std::vector<T>& list, T entry) : m_list(list) { m_list.push_back(entry); }
  // Loops end in the reverse order of their start, so the last entry is this object's own.
  ~CListed() { m_list.pop_back(); }

 private:
  std::vector<T>& m_list;
};
}  // namespace

CDesktop& Desktop() {
  if (!g_pDesktop) throw std::logic_error("There is no desktop");
  return *g_pDesktop;
}

bool HasDesktop() { return g_pDesktop != nullptr; }

CDesktop::CDesktop(std::unique_ptr<CDriver> pDriver)
    : m_pDriver(std::move(pDriver)),
      m_pScreen(std::make_unique<CScreen>(*m_pDriver)),
      m_pInput(std::make_unique<CInputRouter>(*this, *m_pScreen)) {
  // The screen and the input router are built before this, so Desktop() doesn't answer yet in
  // their constructors. If this throws, the destructor doesn't run and the first desktop stays in
  // place.
  if (g_pDesktop) throw std::logic_error("There is a desktop already");
  g_pDesktop = this;
}

CDesktop::~CDesktop() {
  // Silently: what the handlers would reach may be gone already.
  m_pInput->Stop();
  while (!m_pScreen->GetTops().empty()) m_pScreen->GetTops().back()->Leave();
  m_aPosted.clear();
  m_aGone.clear();
  m_aOwned.clear();
  // Comes last, so that Desktop() still answers while the windows above are destroyed.
  g_pDesktop = nullptr;
}

// ---- loops

void CDesktop::Run(CWnd& mainWindow) {
  SetMainWindow(mainWindow);
  // Asks by handle, since a pointer to the window would dangle once it is gone.
  RunUntil([this] { return !FromHandle(m_nMainWindow); });
}

void CDesktop::AskToQuit() {
  CWnd* pMain = FromHandle(m_nMainWindow);
  if (pMain && pMain->IsEnabled() && pMain->CanClose()) pMain->PostClose();
}

void CDesktop::RunUntil(const std::function<bool()>& isDone, const std::function<void()>& onQuiet) {
  const CLoopLevel level(m_nLoops);
  bool bQuietDue = true;
  while (!isDone()) {
    // An inner loop runs inside a handler, perhaps one of a window in m_aGone; only at the
    // outermost level has every handler returned.
    if (m_nLoops == 1) Sweep();
    const EServed served = ServeOne();
    // Painting doesn't count here, or a repaint caused by the quiet work would call for that work
    // again without end.
    if (served == EServed::kMessage) bQuietDue = true;
    if (served != EServed::kNothing) continue;
    if (std::exchange(bQuietDue, false)) {
      if (onQuiet) onQuiet();
      if (m_nMenus == 0) UpdateTops();
      if (m_nLoops == 1 && ServeIdle()) bQuietDue = true;
      // Back to the condition and the queue before any waiting: the quiet work may have met the
      // one or filled the other.
      continue;
    }
    if (Wait()) bQuietDue = true;
  }
}

void CDesktop::RunMenu(const std::function<bool()>& isDone) {
  const CLoopLevel menu(m_nMenus);
  RunUntil(isDone);
}

void CDesktop::RunModal(CWnd& dialog, const std::function<bool()>& isDone, const std::function<void()>& onQuiet) {
  const CListed<CWnd*> listed(m_aModalDialogs, &dialog);
  RunUntil(isDone, onQuiet);
}

CWnd* CDesktop::GetModalDialog() const {
  const auto it = std::find_if(m_aModalDialogs.rbegin(), m_aModalDialogs.rend(),
                               [](const CWnd* pDialog) { return pDialog->IsVisible(); });
  return it == m_aModalDialogs.rend() ? nullptr : *it;
}

void CDesktop::WaitFor(int nMs) {
  const int64_t nEnd = Now() + nMs;
  // RunUntil is about to enter level m_nLoops + 1. Called from a handler of the main loop, the
  // wait is listed for level 2; a dialog that opens meanwhile runs at level 3 and doesn't wake for
  // it.
  const CListed<CWait> listed(m_aWaits, {m_nLoops + 1, nEnd});
  RunUntil([&] { return Now() >= nEnd; });
}

CDesktop::EServed CDesktop::ServeOne() {
  TakeTasks();
  const int64_t nNow = Now();
  // Goes by index, as an iterator wouldn't survive a Poll that adds or removes tickers.
  for (size_t i = 0; i < m_aTickers.size(); ++i) m_aTickers[i]->Poll(nNow);

  if (const auto next = NextPosted(); next != m_aPosted.end()) {
    CPosted posted = std::move(*next);
    // Out of the queue before it is dispatched: the handler may run a loop of its own, which would
    // serve the message again.
    m_aPosted.erase(next);
    CountMessage();
    if (m_nServed % kMessagesBetweenCollects == 0) m_pDriver->Collect();
    Dispatch(std::move(posted));
    return EServed::kMessage;
  }
  if (const auto event = m_pDriver->NextEvent(0)) {
    CountMessage();
    m_pInput->Handle(*event);
    return EServed::kMessage;
  }
  if (m_pScreen->Paint()) {
    CountMessage();  // a window that always wants to be painted again is an endless chain, too
    return EServed::kPaint;
  }
  if (FireTimer()) {
    CountMessage();
    return EServed::kMessage;
  }
  return EServed::kNothing;
}

std::deque<CDesktop::CPosted>::iterator CDesktop::NextPosted() {
  // The outermost loop holds nothing back. Inner loops pass over held steps and leave them in the
  // queue, so later messages can overtake them; a step whose window is gone is let through for
  // Dispatch to drop.
  if (m_nLoops == 1) return m_aPosted.begin();
  return std::find_if(m_aPosted.begin(), m_aPosted.end(), [this](const CPosted& posted) {
    const CWnd* pWnd = posted.kind == CPosted::kStep ? FromHandle(posted.nWnd) : nullptr;
    return !pWnd || !pWnd->IsStepHeld(posted.step);
  });
}

void CDesktop::Dispatch(CPosted posted) {
  if (posted.kind == CPosted::kTask) return posted.task();
  CWnd* pWnd = FromHandle(posted.nWnd);
  if (!pWnd) return;
  // What the player has asked for before a dialog came up is as void as what he asks for now.
  if (posted.kind != CPosted::kStep && !pWnd->GetTopWindow()->IsEnabled()) return;
  switch (posted.kind) {
    case CPosted::kStep:
      pWnd->OnStep(posted.step);
      break;
    case CPosted::kClose:
      pWnd->OnClose();
      break;
    case CPosted::kCommand:
      pWnd->SendCommand(posted.step.nCode);
      break;
    case CPosted::kTask:
      break;
  }
}

void CDesktop::CountMessage() {
  ++m_nServed;
  // With a limit of 1000 the 1001st message throws. Wait sets the count back, so only work without
  // a pause adds up.
  if (nStepLimit && m_nServed > nStepLimit)
    throw std::runtime_error("The program went through " + std::to_string(nStepLimit) +
                             " messages without a pause: an endless chain of steps");
}

bool CDesktop::FireTimer() {
  const int64_t nNow = Now();
  auto next = std::min_element(m_aTimers.begin(), m_aTimers.end(),
                               [](const CTimer& a, const CTimer& b) { return a.nDue < b.nDue; });
  if (next == m_aTimers.end() || next->nDue > nNow) return false;
  // Counts from now, not from the missed time: a timer of 50 ms due at 100 but served at 230 comes
  // next at 280, without catching up. It is set before the handler runs, which may change
  // m_aTimers and leave next invalid.
  next->nDue = nNow + next->nMs;
  const int nId = next->nId;
  if (CWnd* pWnd = FromHandle(next->nWnd)) {
    if (nId == kFrameTimer)
      m_pInput->RepeatFramePress();
    else
      pWnd->OnTimer(nId);
  }
  return true;
}

void CDesktop::UpdateTops() {
  // Works on a copy, since an update may open or close windows and so change the list.
  for (CWnd* pWnd : std::vector<CWnd*>(GetTopWindows()))
    if (pWnd->IsVisible()) pWnd->OnIdleUpdate();
}

bool CDesktop::ServeIdle() {
  // Taken out first, so it is posted once. If its window has gone, the message lapses and onIdle
  // gets the turn.
  const CIdleMessage idle = std::exchange(m_idle, {});
  if (CWnd* pWnd = FromHandle(idle.nWnd)) {
    pWnd->PostStep(idle.nStep);
    return true;
  }
  return onIdle && onIdle();
}

bool CDesktop::Wait() {
  int64_t nDue = -1;
  auto consider = [&nDue](int64_t nTime) {
    if (nTime >= 0 && (nDue < 0 || nTime < nDue)) nDue = nTime;
  };
  for (const CTimer& timer : m_aTimers) consider(timer.nDue);
  for (const CTicker* pTicker : m_aTickers) consider(pTicker->GetDue());
  // One in a loop outside has to wait for this loop first: its time may be over long ago.
  for (const CWait& wait : m_aWaits)
    if (wait.nLoop == m_nLoops) consider(wait.nEnd);
  m_nServed = 0;
  // -1 stands for no due time at all. The max keeps a time that passed 1 ms ago from looking the
  // same: it gives 0, and the loop goes on at once.
  const int64_t nWait = nDue < 0 ? -1 : std::max<int64_t>(0, nDue - Now());
  const auto event = m_pDriver->NextEvent(nWait);
  if (event) m_pInput->Handle(*event);
  return event.has_value();
}

void CDesktop::SetIdleMessage(CWnd& wnd, int nStep) { m_idle = {wnd.GetHandle(), nStep}; }

// ---- other threads

void CDesktop::Post(std::function<void()> task) {
  {
    const std::lock_guard lock(m_taskMutex);
    m_aTasks.push_back(std::move(task));
  }
  // Without this a loop asleep in NextEvent would find the task only after the next event or due
  // time.
  m_pDriver->Wake();
}

void CDesktop::TakeTasks() {
  const std::lock_guard lock(m_taskMutex);
  // Tasks are only moved here and run later without the lock; a task that itself calls Post would
  // otherwise block on the mutex.
  for (auto& task : m_aTasks) m_aPosted.push_back({CPosted::kTask, 0, {}, std::move(task)});
  m_aTasks.clear();
}

// ---- windows

void CDesktop::Sweep() {
  while (!m_aGone.empty()) {
    const auto gone = std::exchange(m_aGone, {});  // a destructor may destroy further windows
  }
}

CWnd* CDesktop::FromHandle(uint64_t nHandle) {
  const auto it = m_aWindows.find(nHandle);
  return it == m_aWindows.end() ? nullptr : it->second;
}

CRect CDesktop::GetWorkArea() {
  const CSize size = m_pDriver->GetScreenSize();
  return {0, 0, size.cx, size.cy};
}

const std::vector<CWnd*>& CDesktop::GetTopWindows() const { return m_pScreen->GetTops(); }
const CPicture& CDesktop::GetScreen() { return m_pScreen->GetPicture(); }
CWnd* CDesktop::WindowFromPoint(CPoint at) { return m_pScreen->WindowFromPoint(at); }

CPoint CDesktop::GetCursorPos() const { return m_pInput->GetCursorPos(); }
void CDesktop::SetCursorPos(CPoint at) {
  if (GetWorkArea().Contains(at)) m_pDriver->SetCursorPos(at);
}
CWnd* CDesktop::GetActiveWindow() { return m_pInput->GetActive(); }
CWnd* CDesktop::GetFocus() { return m_pInput->GetFocus(); }
CWnd* CDesktop::GetCapture() { return m_pInput->GetCapture(); }
bool CDesktop::BeganElsewhere() const { return m_pInput->BeganElsewhere(); }
bool CDesktop::IsKeyDown(int nKey) const { return m_pInput->IsKeyDown(nKey); }
void CDesktop::SetPopup(CWnd* pWnd) { m_pInput->SetPopup(pWnd); }
void CDesktop::CancelPopup() {
  if (CWnd* pPopup = m_pInput->GetPopup()) pPopup->OnPopupCancel();
}

void CDesktop::NoteClosed() {
  constexpr int kMomentMs = 500;  // a player who has seen that it is gone needs longer
  m_nClosedUntil = Now() + kMomentMs;
  m_nClosedBy = m_pInput->GetCause();
}

CWaitCursor::CWaitCursor() {
  if (HasDesktop()) Desktop().GetDriver().SetWaitCursor(true);
}

// May outlive the desktop: Desktop() would then throw, and an exception out of a destructor ends
// the program.
CWaitCursor::~CWaitCursor() {
  if (HasDesktop()) Desktop().GetDriver().SetWaitCursor(false);
}
