/*
 * Drives the program from a script by turning mouse, key and text calls into input events. They go
 * through Send, which stamps the cursor place and the modifier keys on the event, pushes it to the
 * driver and yields through Wait(0), so m_at is read afresh before the next step. Play hands the
 * script to the driver, runs the desktop meanwhile, and ends the player before it returns or
 * throws.
 */
#include "platform/player.h"

#include <stdexcept>
#include <utility>

#include "platform/picture.h"
#include "platform/text.h"

namespace {
constexpr int kStepLimit = 1000000;

// Depth first, and a child before its own children: the first match in that order wins. A hidden
// child cannot match, yet its children are still searched.
CWnd* FindByCaption(CWnd& wnd, const std::string& strText) {
  for (CWnd* pChild : wnd.GetChildren()) {
    if (pChild->IsVisible() && pChild->GetCaption() == strText) return pChild;
    if (CWnd* pFound = FindByCaption(*pChild, strText)) return pFound;
  }
  return nullptr;
}

// The key that types a character on the player's keyboard; letters and digits only.
int KeyOf(char32_t c) {
  if (c >= 'a' && c <= 'z') return static_cast<int>(c) - 'a' + kKeyA;
  if ((c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == ' ') return static_cast<int>(c);
  return kKeyNone;
}
}  // namespace

// Place and modifiers set by the caller are overwritten; the key code and the repeat flag stay as
// given.
void CPlayer::Send(CInputEvent event) {
  event.at = m_at;
  event.key.bShift = m_keys.bShift;
  event.key.bControl = m_keys.bControl;
  event.key.bAlt = m_keys.bAlt;
  m_driver.Push(std::move(event));
  Wait(0);
}

void CPlayer::Mouse(CInputEvent::EKind kind, int nWheel) {
  CInputEvent event;
  event.kind = kind;
  event.nWheel = nWheel;
  Send(event);
}

void CPlayer::MoveTo(CPoint at) {
  m_at = at;
  Mouse(CInputEvent::kMouseMove);
}

void CPlayer::Press() { Mouse(CInputEvent::kLeftDown); }
void CPlayer::Release() { Mouse(CInputEvent::kLeftUp); }

void CPlayer::Click() {
  Press();
  Release();
  Wait(600);  // two clicks are not a double click
}

void CPlayer::DoubleClick() {
  Press();
  Release();
  Press();
  Release();
}

void CPlayer::RightClick() {
  Mouse(CInputEvent::kRightDown);
  Mouse(CInputEvent::kRightUp);
}

void CPlayer::Wheel(int nNotches) { Mouse(CInputEvent::kWheel, nNotches * 120); }

void CPlayer::Drag(CPoint from, CPoint to) {
  MoveTo(from);
  Press();
  MoveTo(to);
  Release();
}

void CPlayer::ClickButton(const std::string& strText) {
  CWnd* pButton = FindByCaption(GetWindow(), strText);
  if (!pButton) throw std::runtime_error("No button \"" + strText + "\" in \"" + GetWindow().GetCaption() + "\"");
  Click(*pButton);
}

void CPlayer::KeyDown(int nKey, bool bRepeat) {
  // While Compose has text open, Enter and Escape end it: the key goes out first, then a
  // composition event without text, and for Enter the text itself.
  if (!m_strComposing.empty() && (nKey == kKeyEnter || nKey == kKeyEscape)) {
    CInputEvent key, end, text;
    key.kind = CInputEvent::kKeyDown;
    key.key.nKey = nKey;
    end.kind = CInputEvent::kComposition;
    text.kind = CInputEvent::kText;
    // Emptied before the first Send, so the next Enter is an ordinary key again.
    text.strText = std::exchange(m_strComposing, {});
    Send(key);
    Send(end);
    if (nKey == kKeyEnter) Send(text);
    return;
  }
  CInputEvent event;
  event.kind = CInputEvent::kKeyDown;
  event.key.nKey = nKey;
  event.key.bRepeat = bRepeat;
  Send(event);
}

void CPlayer::KeyUp(int nKey) {
  CInputEvent event;
  event.kind = CInputEvent::kKeyUp;
  event.key.nKey = nKey;
  Send(event);
}

void CPlayer::Key(int nKey, CKeys with) {
  if (nKey == kKeyEscape) Wait(600);  // he has seen what is closed already
  // The modifiers hold from key down to key up, since Send copies them into each event.
  m_keys = with;
  KeyDown(nKey);
  if (nKey == kKeySpace && !with.bControl && !with.bAlt) {
    CInputEvent event;
    event.kind = CInputEvent::kText;
    event.strText = " ";
    Send(event);
  }
  KeyUp(nKey);
  m_keys = {};
}

// For "aB" this sends key down, text and key up for a, then the same for B with Shift. A character
// without a key sends its text alone; the tests on nKey count on kKeyNone being 0.
void CPlayer::Type(const std::string& strText) {
  for (size_t at = 0; at < strText.size();) {
    const char32_t c = NextChar(strText, at);
    const int nKey = KeyOf(c);
    m_keys.bShift = c >= 'A' && c <= 'Z';
    if (nKey) KeyDown(nKey);
    CInputEvent event;
    event.kind = CInputEvent::kText;
    AppendChar(event.strText, c);
    Send(event);
    if (nKey) KeyUp(nKey);
    m_keys = {};
  }
}

void CPlayer::Compose(const std::string& strText) {
  m_strComposing = strText;
  CInputEvent event;
  event.kind = CInputEvent::kComposition;
  event.strText = strText;
  Send(event);
}

void CPlayer::Wait(int nMs) {
  m_driver.Yield(nMs);
  m_at = m_desktop.GetCursorPos();  // the program may have moved it
}

void CPlayer::WaitUntil(const std::function<bool()>& isSo, int nMostMs) {
  const int64_t nEnd = m_driver.Now() + nMostMs;
  while (!isSo()) {
    // The condition is tested before the clock, so one that comes true during the last 10 ms step
    // still counts.
    if (m_driver.Now() >= nEnd) throw std::runtime_error("Waited in vain for " + std::to_string(nMostMs) + " ms");
    Wait(10);
  }
}

void CPlayer::Start(std::function<void()> task) {
  m_desktop.Post(std::move(task));
  Wait(0);
}

CWnd& CPlayer::GetWindow() {
  CWnd* pWnd = m_desktop.GetActiveWindow();
  if (!pWnd) throw std::runtime_error("No window is active");
  return *pWnd;
}

const CPicture& CPlayer::GetScreen() { return m_desktop.GetScreen(); }
void CPlayer::SaveScreen(const std::string& strPath) {
  if (!SavePicture(GetScreen(), strPath)) throw std::runtime_error("Could not write " + strPath);
}

// The driver made here goes to the base class, and m_driver refers to that same object, which is
// why the cast holds.
CHeadlessDesktop::CHeadlessDesktop(CSize screen)
    : CDesktop(std::make_unique<CHeadlessDriver>(screen)), m_driver(static_cast<CHeadlessDriver&>(GetDriver())) {
  nStepLimit = kStepLimit;
}

void CHeadlessDesktop::Play(const std::function<void(CPlayer&)>& script) {
  m_driver.StartPlayer([&] {
    CPlayer player(*this, m_driver);
    script(player);
  });
  try {
    // This condition never holds, so CSessionEnd is the ordinary way out.
    RunUntil([] { return false; });
  } catch (const CSessionEnd&) {
  } catch (...) {
    const std::exception_ptr pFault = std::current_exception();
    try {
      m_driver.EndPlayer();
    } catch (...) {  // what came first tells more
    }
    std::rethrow_exception(pFault);
  }
  m_driver.EndPlayer();
}
