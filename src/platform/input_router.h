// Which window gets the mouse and the keys: cursor, capture, focus, activation, double clicks, the input method.
#pragma once

#include <set>

#include "platform/window.h"
#include "platform/window_frame.h"

class CDesktop;
class CScreen;

class CInputRouter {
 public:
  CInputRouter(CDesktop& desktop, CScreen& screen) : m_desktop(desktop), m_screen(screen) {}

  void Handle(const CInputEvent& event);
  void Stop() { m_bStopped = true; }  // no window hears of focus and activation any more
  void RepeatFramePress() { m_frame.Repeat(); }

  CPoint GetCursorPos() const { return m_cursor; }
  CWnd* GetActive() const { return m_pActive.Get(); }
  CWnd* GetFocus() const { return m_pFocus.Get(); }
  CWnd* GetCapture() const { return m_pCapture.Get(); }
  bool IsKeyDown(int nKey) const { return m_aKeysDown.count(nKey) > 0; }
  // What the player has pressed to bring about what happens now: a key, or kMouse; kKeyNone: it happens by itself.
  static constexpr int kMouse = -1;
  int GetCause() const;
  bool BeganElsewhere() const { return m_bBeganElsewhere; }  // the double click of which this press is the second

  void Activate(CWnd& top);
  void SetFocus(CWnd* pWnd);
  void SetCapture(CWnd* pWnd);
  void SetPopup(CWnd* pWnd) { m_pPopup = pWnd; }
  CWnd* GetPopup() const { return m_pPopup.Get(); }
  void Disable(CWnd& wnd);
  void Forget(CWnd& wnd);  // gone or hidden: it and what lies in it keep neither focus nor capture nor activation

 private:
  void NotePress(int nPressed);
  void MouseMove(const CInputEvent& event);
  void Press(const CInputEvent& event);
  void Release(const CInputEvent& event);
  void RightDown(const CInputEvent& event);
  void RightUp(const CInputEvent& event);
  void Wheel(const CInputEvent& event);
  void KeyDown(const CKeyPress& key);
  void KeyUp(const CKeyPress& key);
  void Text(const std::string& strText);
  void Compose(const std::string& strText);

  CWnd* FindMouseTarget(CPoint at) const;  // null over disabled windows
  CWnd* FindKeyTarget() const;
  bool SendKey(CWnd& target, const CKeyPress& key);
  void ActivateAnother(CWnd* pPreferred);
  void MoveFocus(CWnd* pWnd);
  void TellCaret();
  static CMousePoint In(const CWnd& wnd, const CInputEvent& event);

  CDesktop& m_desktop;
  CScreen& m_screen;
  CWndFrame m_frame;

  CPoint m_cursor;
  CRef<CWnd> m_pHover;
  CRef<CWnd> m_pCapture;
  CRef<CWnd> m_pPopup;
  CRef<CWnd> m_pFocus;
  CRef<CWnd> m_pActive;
  CRef<CWnd> m_pActivateNext;
  bool m_bActivating = false;
  bool m_bStopped = false;

  struct CLastPress {
    uint64_t nWnd = 0;
    CPoint at;
    int64_t nTime = 0;
  } m_lastPress;
  bool m_bBeganElsewhere = false;

  int m_nPressed = kKeyNone;
  int64_t m_nPressTime = 0;
  std::set<int> m_aKeysDown;
  uint64_t m_nHeldKeyTarget = 0;  // who got the key that is repeating now
  bool m_bKeyUsed = false;        // the text of a key that was used as a key is dropped
  bool m_bComposing = false;
  CRect m_rcCaret;
};
