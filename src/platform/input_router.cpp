/*
 * Turns each desktop event into calls on windows: it picks a target, then offers the event to that
 * window and, for many kinds, to its parents until one takes it. An open popup comes before
 * everything outside it, then the capture, then the window under the cursor; keys go to the focus
 * or else to the active window. Handlers may close windows, move the focus or activate others, so
 * the router updates its own references before telling them and tests its CRefs again afterwards.
 */
#include "platform/input_router.h"

#include <algorithm>
#include <cstdlib>
#include <utility>

#include "platform/desktop.h"
#include "platform/screen.h"
#include "platform/text.h"
#include "platform/tool_tip.h"

namespace {
constexpr int kDoubleClickMs = 500;
constexpr int kDoubleClickReach = 4;
constexpr int kBlindClickMs = 300;   // after the window below has changed: who has seen that needs longer
constexpr int kMostActivations = 8;  // in one go, when handlers activate further windows

// Clears the flag on every way out, also when a handler throws. It doesn't restore an earlier
// value, so two guards on one flag must not be nested.
class CFlagGuard {
 public:
  explicit CFlagGuard(bool& bFlag) : m_bFlag(bFlag) { m_bFlag = true; }
  ~CFlagGuard() { m_bFlag = false; }

 private:
  bool& m_bFlag;
};

void InvalidateCaptions(CWnd& wnd) {
  for (CWnd* pWnd = &wnd; pWnd; pWnd = pWnd->GetOwner()) pWnd->InvalidateFrame();
}

bool IsIn(const CWnd* p, const CWnd& wnd) { return p && (p == &wnd || p->IsChildOf(wnd)); }

// From a window to its top window; those that died meanwhile end it.
template <class F>
bool Climb(CWnd& from, F ask) {
  for (CRef<CWnd> pWnd = &from; pWnd && pWnd->IsWindow();) {
    // Taken before the call, because the handler may destroy this window and with it the way up.
    const CRef<CWnd> pParent = pWnd->GetParent();
    if (ask(*pWnd)) return true;
    pWnd = pParent;
  }
  return false;
}
}  // namespace

void CInputRouter::Handle(const CInputEvent& event) {
  switch (event.kind) {
    case CInputEvent::kMouseMove:
      MouseMove(event);
      break;
    case CInputEvent::kLeftDown:
      Press(event);
      break;
    case CInputEvent::kLeftUp:
      Release(event);
      break;
    case CInputEvent::kRightDown:
      RightDown(event);
      break;
    case CInputEvent::kRightUp:
      RightUp(event);
      break;
    case CInputEvent::kWheel:
      Wheel(event);
      break;
    case CInputEvent::kKeyDown:
      KeyDown(event.key);
      break;
    case CInputEvent::kKeyUp:
      KeyUp(event.key);
      break;
    case CInputEvent::kText:
      Text(event.strText);
      break;
    case CInputEvent::kComposition:
      Compose(event.strText);
      break;
    case CInputEvent::kScreenSize:
      m_screen.FitDriver();
      break;
    case CInputEvent::kQuit:
      m_desktop.AskToQuit();
      break;
  }
  // Any handler above may have moved the focus or the caret, so this is checked after every event.
  TellCaret();
}

void CInputRouter::NotePress(int nPressed) {
  m_nPressed = nPressed;
  m_nPressTime = m_desktop.Now();
  m_bBeganElsewhere = false;
  // Who closes something and goes on in a list at once means the next Enter for its row.
  if (nPressed != kKeyEnter && nPressed != kKeyEscape) m_desktop.ForgetClosed();
}

// The press counts as the cause for 250 ms, the limit included: after a press at 1000 it is still
// returned at 1250, and kKeyNone at 1251.
int CInputRouter::GetCause() const {
  constexpr int kAnswerMs = 250;
  return m_desktop.Now() - m_nPressTime <= kAnswerMs ? m_nPressed : int{kKeyNone};
}

// ---- mouse

CMousePoint CInputRouter::In(const CWnd& wnd, const CInputEvent& event) {
  return {wnd.ScreenToClient(event.at), event.key.bShift, event.key.bControl};
}

CWnd* CInputRouter::FindMouseTarget(CPoint at) const {
  // While a popup is open, a capture counts only if it lies inside that popup.
  if (m_pCapture && (!m_pPopup || IsIn(m_pCapture.Get(), *m_pPopup))) return m_pCapture.Get();
  CWnd* pWnd = m_screen.WindowFromPoint(at);
  if (m_pPopup) return IsIn(pWnd, *m_pPopup) ? pWnd : m_pPopup.Get();  // all that happens outside is told to it
  return pWnd && pWnd->GetTopWindow()->IsEnabled() ? pWnd : nullptr;
}

void CInputRouter::MouseMove(const CInputEvent& event) {
  m_cursor = event.at;
  if (m_frame.IsHeld()) return m_frame.Move(event.at);
  CWnd* pWnd = FindMouseTarget(event.at);
  // m_pHover is replaced before the old windows hear of it, so a handler that asks again meets the
  // new state.
  if (pWnd != m_pHover.Get()) {
    const CRef<CWnd> pNew = pWnd;
    // The window itself hears it also when the mouse goes to a child, what lies around it only when it is left, too.
    if (CWnd* pOld = std::exchange(m_pHover, pNew).Get())
      Climb(*pOld, [&](CWnd& wnd) {
        if (&wnd == pOld || !IsIn(pNew.Get(), wnd)) wnd.OnMouseLeave();
        return false;
      });
    // Read again through the reference, since OnMouseLeave may have destroyed the new window.
    pWnd = pNew.Get();
  }
  CToolTip::MouseMoved(pWnd, event.at);
  if (!pWnd) return;
  const CMousePoint point = In(*pWnd, event);
  // Without popup or capture, moves over the frame are not passed on, only those in the client
  // area.
  if (m_pPopup || m_pCapture || pWnd->GetClientRect().Contains(point.at)) pWnd->OnMouseMove(point);
}

void CInputRouter::Press(const CInputEvent& event) {
  NotePress(kMouse);
  m_cursor = event.at;
  CToolTip::Hide();
  CRef<CWnd> pWnd = FindMouseTarget(event.at);
  if (!m_pPopup) {
    // The window under the cursor can differ from the target: the target is null over a disabled
    // window, and a capture may lie elsewhere. Activate on a disabled window brings up the dialog
    // it waits for; a capture in another top window leaves the activation as it is.
    CWnd* pUnder = m_screen.WindowFromPoint(event.at);
    if (!pUnder && !pWnd) return;
    // The window that is pressed comes to the front, or what stands in its way.
    if (pUnder && (!pWnd || pWnd->GetTopWindow() == pUnder->GetTopWindow())) Activate(*pUnder->GetTopWindow());
    if (!pWnd || !pWnd->IsWindow()) return;
  }
  const bool bOver = pWnd->GetWindowRect().Contains(event.at);
  // The frame has the first say, but not during a capture or for a press outside the window. If it
  // takes the press, the press doesn't count towards a double click.
  if (!m_pCapture && bOver && m_frame.Press(*pWnd, event.at)) return;
  const int64_t nNow = m_desktop.Now();
  // A double click needs the same window, at most 500 ms and at most 4 pixels on each axis.
  // Presses at 1000 and 1400 make one; a move of 5 pixels to the side makes two single ones.
  const CLastPress last = std::exchange(m_lastPress, {pWnd->GetHandle(), event.at, nNow});
  const bool bDouble = last.nWnd == pWnd->GetHandle() && nNow - last.nTime <= kDoubleClickMs &&
                       std::abs(event.at.x - last.at.x) <= kDoubleClickReach &&
                       std::abs(event.at.y - last.at.y) <= kDoubleClickReach;
  // Forgotten after a double click, so that a quick third press starts afresh instead of making a
  // second pair.
  if (bDouble) m_lastPress = {};
  // True when the window of the last press is gone and less than 300 ms have passed. If a press at
  // 1000 closes a window, one at 1200 on what lies below is marked. The old record is then kept,
  // so the time still runs from 1000 and a press at 1300 counts normally.
  m_bBeganElsewhere = last.nWnd && !m_desktop.FromHandle(last.nWnd) && nNow - last.nTime < kBlindClickMs;
  if (m_bBeganElsewhere) m_lastPress = last;  // a third press that comes too soon is blind as well
  // The focus moves before the button handler runs, so the handler finds its window focused.
  // Losing or getting the focus can close the window, hence the test that follows.
  if (!m_pPopup && pWnd->TakesFocusByPress()) {
    SetFocus(pWnd.Get());
    if (!pWnd || !pWnd->IsWindow()) return;
  }
  const CMousePoint point = In(*pWnd, event);
  bDouble ? pWnd->OnLButtonDblClk(point) : pWnd->OnLButtonDown(point);
}

void CInputRouter::Release(const CInputEvent& event) {
  m_cursor = event.at;
  if (m_frame.IsHeld()) return m_frame.Release(event.at);
  if (CWnd* pWnd = FindMouseTarget(event.at)) pWnd->OnLButtonUp(In(*pWnd, event));
}

void CInputRouter::RightDown(const CInputEvent& event) {
  NotePress(kMouse);
  m_cursor = event.at;
  CToolTip::Hide();
  const CRef<CWnd> pWnd = FindMouseTarget(event.at);
  // With a popup open, nothing below is activated and no window but the popup hears of the press.
  if (m_pPopup) return m_pPopup->OnLButtonDown(In(*m_pPopup, event));  // menus take both buttons alike
  if (!m_pCapture)
    if (CWnd* pUnder = m_screen.WindowFromPoint(event.at)) Activate(*pUnder->GetTopWindow());
  if (pWnd && pWnd->IsWindow()) pWnd->OnRButtonDown(In(*pWnd, event));
}

void CInputRouter::RightUp(const CInputEvent& event) {
  m_cursor = event.at;
  if (m_pPopup) return m_pPopup->OnLButtonUp(In(*m_pPopup, event));
  // Whoever holds the capture: the menu belongs to what lies under the cursor.
  CWnd* pWnd = m_screen.WindowFromPoint(event.at);
  if (!pWnd || !pWnd->GetTopWindow()->IsEnabled()) return;
  // The first window on the way up that shows a menu ends the search.
  Climb(*pWnd, [&](CWnd& wnd) { return wnd.OnContextMenu(event.at); });
}

void CInputRouter::Wheel(const CInputEvent& event) {
  auto turn = [&](CWnd& wnd) { return wnd.OnMouseWheel(event.nWheel, In(wnd, event)); };
  if (m_pPopup) return void(Climb(*FindMouseTarget(event.at), turn));
  CWnd* pWnd = m_screen.WindowFromPoint(event.at);
  if (!pWnd || !pWnd->GetTopWindow()->IsEnabled()) return;
  // Windows under the cursor come first. If none of them turns, the focused window of the same top
  // window gets the wheel, but its parents are not asked.
  CWnd* pFocus = m_pFocus.Get();
  const bool bFocusElse = pFocus && pFocus != pWnd && pFocus->GetTopWindow() == pWnd->GetTopWindow();
  if (!Climb(*pWnd, turn) && bFocusElse && m_pFocus) turn(*m_pFocus);
}

void CInputRouter::SetCapture(CWnd* pWnd) {
  // Exchanged before the old holder is told, so that OnCaptureLost already sees the new one. Null
  // releases the capture.
  const CRef<CWnd> pOld = std::exchange(m_pCapture, CRef<CWnd>(pWnd));
  if (pOld && pOld != pWnd && pOld->IsWindow()) pOld->OnCaptureLost();
}

// ---- keyboard

CWnd* CInputRouter::FindKeyTarget() const {
  CWnd* pWnd = m_pFocus ? m_pFocus.Get() : m_pActive.Get();
  // The top window is known to be enabled from here on, so the climb past disabled children ends
  // there at the latest.
  if (!pWnd || !pWnd->GetTopWindow()->IsEnabled()) return nullptr;
  while (!pWnd->IsEnabled()) pWnd = pWnd->GetParent();
  return pWnd;
}

void CInputRouter::KeyDown(const CKeyPress& key) {
  NotePress(key.nKey);
  m_aKeysDown.insert(key.nKey);
  m_bKeyUsed = false;
  // m_bKeyUsed stays false here, so the text that the input method finishes is not dropped.
  if (m_bComposing) return;  // the input method has it
  CWnd* pTarget = m_pPopup ? m_pPopup.Get() : FindKeyTarget();
  if (!pTarget) return;
  // A key that is held down doesn't run on into a window that opens or gets the focus meanwhile.
  if (!key.bRepeat) m_nHeldKeyTarget = pTarget->GetHandle();
  m_bKeyUsed = true;
  if (m_nHeldKeyTarget != pTarget->GetHandle()) return;
  if (m_pPopup)
    m_bKeyUsed = pTarget->OnKeyDown(key);
  else if (key.nKey == kKeyAlt)
    pTarget->OnAlt(true);
  else
    m_bKeyUsed = SendKey(*pTarget, key);
}

// Offers the key in stages: accelerators, the fixed system keys, the target itself, dialog keys,
// then ordinary keys. True means that the key is used up and its text is dropped; that also holds
// when a handler has destroyed the target, so the key can't go on to another window.
bool CInputRouter::SendKey(CWnd& target, const CKeyPress& key) {
  const CRef<CWnd> pTarget = &target;
  std::vector<CRef<CWnd>> aAround;
  // Inserting at the front puts the top window first, so accelerators are asked from the outside
  // in, against the direction of Climb.
  for (CWnd* p = &target; p; p = p->GetParent()) aAround.insert(aAround.begin(), p);
  for (const auto& pWnd : aAround)
    if (pWnd && pWnd->OnAccelerator(key)) return true;
  if (!pTarget || !pTarget->IsWindow()) return true;

  CWnd* pTop = target.GetTopWindow();
  // This is Alt+F4. It is used up even if the window may not close now.
  if (key.bAlt && key.nKey == kKeyF1 + 3) {
    if (pTop->CanClose()) pTop->PostClose();
    return true;
  }
  // The menu key or Shift+F10; kNoPlace tells the handler that no mouse position belongs to the
  // request.
  if (key.nKey == kKeyMenu || (key.nKey == kKeyF1 + 9 && key.bShift))
    return Climb(target, [](CWnd& wnd) { return wnd.OnContextMenu(kNoPlace); });

  // The target may claim a key here before the windows around it treat it as a dialog key.
  if (target.OnKeyOffer(key) || !pTarget || !pTarget->IsWindow()) return true;
  if (Climb(target, [&](CWnd& wnd) { return pTarget && wnd.OnDialogKey(key, *pTarget); })) return true;
  if (!pTarget || !pTarget->IsWindow()) return true;
  return Climb(target, [&](CWnd& wnd) { return wnd.OnKeyDown(key); });
}

void CInputRouter::KeyUp(const CKeyPress& key) {
  m_aKeysDown.erase(key.nKey);
  m_bKeyUsed = false;
  CWnd* pTarget = m_pPopup ? m_pPopup.Get() : FindKeyTarget();
  if (!pTarget || m_bComposing) return;
  if (key.nKey == kKeyAlt) pTarget->OnAlt(false);
}

void CInputRouter::Text(const std::string& strText) {
  // The exchange drops just one text event after a used key; the next one gets through unless
  // another key is used first.
  if (std::exchange(m_bKeyUsed, false)) return;
  for (size_t at = 0; at < strText.size();) {
    const char32_t c = NextChar(strText, at);
    // Looked up anew for each character, since the one before may have moved the focus or opened a
    // popup.
    CWnd* pTarget = m_pPopup ? m_pPopup.Get() : FindKeyTarget();
    if (!pTarget) return;
    if (m_pPopup)
      pTarget->OnChar(c);
    else
      Climb(*pTarget, [c](CWnd& wnd) { return wnd.OnChar(c); });
  }
}

void CInputRouter::Compose(const std::string& strText) {
  m_bComposing = !strText.empty();
  if (m_pFocus && m_pFocus->WantsText()) m_pFocus->OnComposition(strText);
}

void CInputRouter::TellCaret() {
  // Stays an empty rectangle when no focused window wants text, and the driver is told of that
  // change too.
  CRect caret;
  if (const CWnd* pWnd = m_pFocus.Get(); pWnd && pWnd->IsWindow() && pWnd->WantsText())
    caret = pWnd->ClientToScreen(pWnd->GetCaretRect());
  if (caret != std::exchange(m_rcCaret, caret)) m_desktop.GetDriver().SetTextInput(caret);
}

// ---- focus and activation

void CInputRouter::MoveFocus(CWnd* pWnd) {
  CWnd* pOld = m_pFocus.Get();
  if (pOld == pWnd || m_bStopped) return;
  const CRef<CWnd> pNew = pWnd;
  // Set before both handlers run. If OnKillFocus moves the focus elsewhere, the test two steps
  // below fails and pNew isn't told that it has a focus it no longer holds.
  m_pFocus = pWnd;
  if (pWnd) pWnd->GetTopWindow()->m_pLastFocus = pWnd;
  if (pOld && pOld->IsWindow()) pOld->OnKillFocus(pWnd);
  if (pNew && m_pFocus == pNew.Get() && pNew->IsWindow()) pNew->OnSetFocus();
}

void CInputRouter::SetFocus(CWnd* pWnd) {
  if (!pWnd || !pWnd->IsWindow()) return;
  CWnd* pTop = pWnd->GetTopWindow();
  if (pTop != m_pActive.Get()) {
    if (pTop->m_style.bNeverActive) return;
    // Noted as the last focus first, because Activate takes the window to focus from there.
    pTop->m_pLastFocus = pWnd;
    return Activate(*pTop);
  }
  MoveFocus(pWnd);
}

void CInputRouter::Activate(CWnd& wnd) {
  CWnd* pTop = &wnd;
  if (m_bStopped || !pTop->IsVisible() || pTop->m_style.bNeverActive) return;
  if (!pTop->IsEnabled()) {  // the dialog for which it waits, or what floats above that
    const CWnd* pDialog = m_desktop.GetModalDialog();
    const auto& tops = m_screen.GetTops();
    // Searches from the end of the list for the modal dialog or something it owns. Without a
    // dialog, a window owned by the disabled one will do.
    const auto it = std::find_if(tops.rbegin(), tops.rend(), [&](const CWnd* p) {
      return (p == pDialog || p->IsOwnedBy(pDialog ? *pDialog : wnd)) && p->IsEnabled() && p->IsVisible() &&
             !p->m_style.bNeverActive;
    });
    if (it == tops.rend()) return;
    pTop = *it;
  }
  if (pTop->IsMinimised()) return;  // nobody could see where the keys go
  m_screen.BringToTop(*pTop);
  if (m_bActivating) {  // from a handler below: when that has ended
    // A single place, so the last request wins. Running it at once would tell windows of
    // activations out of order.
    m_pActivateNext = pTop;
    return;
  }
  const CFlagGuard guard(m_bActivating);
  CRef<CWnd> pNew = pTop;
  // The limit of 8 rounds ends the loop when two windows keep activating each other.
  for (int i = 0; i < kMostActivations && pNew && pNew->IsVisible() && pNew != m_pActive.Get(); ++i) {
    const CRef<CWnd> pOld = std::exchange(m_pActive, pNew);
    if (pOld && pOld->IsWindow()) {
      InvalidateCaptions(*pOld);
      pOld->OnActivate(false);
    }
    if (pNew && pNew->IsWindow()) {
      InvalidateCaptions(*pNew);
      pNew->OnActivate(true);
    }
    // Skipped if a handler has closed the window or the activation has moved on.
    if (pNew && pNew->IsWindow() && m_pActive == pNew.Get()) {
      CWnd* pFocus = pNew->m_pLastFocus.Get();
      // The remembered child may have been hidden or moved to another top window; then the top
      // window takes the focus itself.
      const bool bThere = pFocus && pFocus->IsVisible() && pFocus->GetTopWindow() == pNew.Get();
      MoveFocus(bThere ? pFocus : pNew.Get());
    }
    pNew = std::exchange(m_pActivateNext, {});
  }
}

void CInputRouter::ActivateAnother(CWnd* pPreferred) {
  auto fits = [](const CWnd* p) {
    return p->IsVisible() && p->IsEnabled() && !p->IsMinimised() && !p->m_bLeaving && !p->m_style.bNeverActive;
  };
  // The preferred window is usually the owner of the one that went; if it doesn't fit, the search
  // runs from the end of the list.
  if (pPreferred && fits(pPreferred)) return Activate(*pPreferred);
  const auto& tops = m_screen.GetTops();
  const auto it = std::find_if(tops.rbegin(), tops.rend(), fits);
  if (it != tops.rend()) Activate(**it);
}

void CInputRouter::Disable(CWnd& wnd) {
  // Goes through SetCapture so that the holder hears of its loss, whereas Forget drops the
  // reference silently.
  if (IsIn(m_pCapture.Get(), wnd)) SetCapture(nullptr);
}

void CInputRouter::Forget(CWnd& wnd) {
  if (IsIn(m_pCapture.Get(), wnd)) m_pCapture = {};
  if (IsIn(m_pHover.Get(), wnd)) m_pHover = {};
  if (IsIn(m_pPopup.Get(), wnd)) m_pPopup = {};
  // Popup, hover and capture are let go before this, since moving the focus and activating call
  // handlers that must not meet the vanished window there.
  CWnd* pParent = wnd.GetParent();
  if (IsIn(m_pFocus.Get(), wnd)) {
    m_pFocus = {};
    if (pParent && pParent->IsVisible() && !pParent->m_bLeaving) MoveFocus(pParent);
  }
  if (m_pActive == &wnd) {
    m_pActive = {};
    ActivateAnother(wnd.GetOwner());
  }
}
