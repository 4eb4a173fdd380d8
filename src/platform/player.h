// Plays the program without a display: a script that reads like a session at the screen, also through nested
// dialogs.
//
//   CHeadlessDesktop desktop;
//   CTitleFrame& frame = ...;
//   desktop.Play([&](CPlayer& player) {
//     player.Click(frame, {120, 40});          // opens a dialog; all that follows from a move has happened
//     EXPECT_EQ(player.GetWindow().GetCaption(), "新しいゲーム");
//     player.Key(kKeyEnter);
//     player.SaveScreen("title.png");
//   });
//
// The script runs in a thread of its own, but never at the same time as the program: it may look at every window.
// What opens dialogs it must not call itself; Start() has the program do it.
#pragma once

#include <functional>
#include <string>

#include "platform/desktop.h"
#include "platform/headless_driver.h"
#include "platform/picture.h"

class CPlayer {
 public:
  CPlayer(CDesktop& desktop, CHeadlessDriver& driver) : m_desktop(desktop), m_driver(driver) {}

  // ---- mouse; places on the screen or in a window's client area

  void MoveTo(CPoint at);
  void MoveTo(const CWnd& wnd, CPoint at) { MoveTo(wnd.ClientToScreen(at)); }
  void MoveTo(const CWnd& wnd) { MoveTo(RectCenter(wnd.GetWindowRect())); }
  void Press();
  void Release();
  void Click();  // press and release
  void DoubleClick();
  void RightClick();
  void Wheel(int nNotches);  // above 0: away from the player
  void Click(CPoint at) { MoveTo(at), Click(); }
  void Click(const CWnd& wnd, CPoint at) { MoveTo(wnd, at), Click(); }
  void Click(const CWnd& wnd) { MoveTo(wnd), Click(); }
  void Drag(CPoint from, CPoint to);
  void ClickButton(const std::string& strText);  // the visible control of the active window with that text

  // ---- keyboard

  struct CKeys {
    bool bShift = false;
    bool bControl = false;
    bool bAlt = false;
  };
  void Key(int nKey) { Key(nKey, CKeys{}); }
  void Key(int nKey, CKeys with);
  void KeyDown(int nKey, bool bRepeat = false);
  void KeyUp(int nKey);
  void Type(const std::string& strText);     // key by key
  void Compose(const std::string& strText);  // in the input method; Enter accepts, Escape drops it

  // ---- time and tasks

  void Wait(int nMs);
  void WaitUntil(const std::function<bool()>& isSo, int nMostMs = 60000);
  void Start(std::function<void()> task);  // in the program's thread; returns when that has nothing left to do

  // ---- looking

  CWnd& GetWindow();  // the active top window
  CPoint GetCursorPos() const { return m_desktop.GetCursorPos(); }
  const CPicture& GetScreen();
  void SaveScreen(const std::string& strPath);

 private:
  void Send(CInputEvent event);
  void Mouse(CInputEvent::EKind kind, int nWheel = 0);

  CDesktop& m_desktop;
  CHeadlessDriver& m_driver;
  CPoint m_at;
  CKeys m_keys;
  std::string m_strComposing;
};

class CHeadlessDesktop : public CDesktop {
 public:
  explicit CHeadlessDesktop(CSize screen = {1040, 750});

  CHeadlessDriver& GetHeadless() { return m_driver; }
  // Runs the program until the script is over. Dialogs that are then still open are dropped with their callers.
  // Throws what the script or the program has thrown.
  void Play(const std::function<void(CPlayer&)>& script);

 private:
  CHeadlessDriver& m_driver;
};
