// Windows: everything that stands on the desktop derives from CWnd.
//
// The object and its place on the screen are two things. Controls are members of the dialog that shows them,
// a dialog lives where its caller declares it; frames, views and floating windows are given to the desktop
// with Create<T>() and go after DestroyWindow(), once the outermost handler has returned. Calls on a window
// without a place on the screen do nothing.
//
// Every window paints a picture of its own; the desktop lays them over each other. A parent never paints over
// its children, and a window that is uncovered isn't asked to paint again.
#pragma once

#ifdef RULES_KNOW_NO_WINDOWS
#error "Rules run without windows: show it on the stage (doc/stage.h), ask through ui/question.h"
#endif

#include <any>
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "platform/geometry.h"
#include "platform/ids.h"
#include "platform/input.h"
#include "platform/region.h"
#include "platform/scroll.h"
#include "platform/tracked.h"

class CCanvas;
class CFont;
class CPicture;
class CWnd;

// The step message: the game is a chain of these. Each waits its turn.
struct CStep {
  int nCode = 0;
  intptr_t nValue = 0;
  std::any data;  // what the step carries along; goes with it when nobody takes it

  template <class T>
  T* Data() {
    return std::any_cast<T>(&data);
  }
};

// What a control tells its parent.
enum class ENotice {
  kClicked,
  kDoubleClicked,
  kSelected,
  kChanged,
  kFocus,
  kFocusLost,
  kReturn,
  kColumnClicked,
  kScrolled,
  kClosed
};

struct CWndStyle {
  enum EFrame { kNone, kThin, kSunken, kPlain, kDialog, kSizable, kTool } frame = kNone;
  std::string strCaption;  // shown by the caption bar that dialog, sizable and tool frames have
  bool bCloseBox = true;   // only where there is a caption
  bool bMinimiseBox = false;
  bool bVisible = true;
  bool bTabStop = false;
  bool bGroup = false;  // begins a group: arrow keys stay between it and the next beginning
  bool bVScroll = false;
  bool bHScroll = false;
  bool bSeeThrough = false;   // a child that begins with what its parent painted below it
  bool bNeverActive = false;  // a top window that leaves activation and focus where they are
  // The player works in it as in the main window: it rests while a dialog waits, and owns those that come up over it.
  bool bLikeMain = false;
};

// A command's state in menus and toolbars.
struct CCommandState {
  int nCommand = 0;
  bool bEnabled = true;
  bool bChecked = false;
  std::string strText;  // not empty: replaces the item's text
};

struct CDrawItem {
  int nControl = 0;
  int nItem = -1;  // -1: the closed field of a combo without a selection, or an empty list
  CRect rect;
  bool bSelected = false;
  bool bFocused = false;
  bool bDisabled = false;
  CCanvas& canvas;
};

// What a parent answers when a key is offered to it first.
enum class EKeyAnswer { kUsual, kHandled };

class CWnd : public CTracked {
 public:
  CWnd() = default;
  virtual ~CWnd();
  CWnd(const CWnd&) = delete;
  CWnd& operator=(const CWnd&) = delete;

  // Gives a new window object to the desktop, which deletes it after it was destroyed.
  template <class T, class... Args>
  static T& Create(Args&&... args) {
    auto p = std::make_unique<T>(std::forward<Args>(args)...);
    T& wnd = *p;
    HandOver(std::move(p));
    return wnd;
  }
  // For a window that somebody else owns, and no longer wants: one of its own handlers may be running still.
  static void Discard(std::unique_ptr<CWnd> p);

  // ---- place on the screen

  // Child windows lie in their parent's client area, others on the desktop, above their owner.
  bool CreateChild(CWnd& parent, int nId, const CRect& rect, const CWndStyle& style = {});
  bool CreateTop(CWnd* pOwner, const CRect& outerRect, const CWndStyle& style);
  void DestroyWindow();
  bool IsWindow() const { return m_nHandle != 0; }
  uint64_t GetHandle() const { return m_nHandle; }  // never used twice
  int GetId() const { return m_nId; }
  void SetId(int nId) { m_nId = nId; }

  CWnd* GetParent() const { return m_pParent; }  // null for top windows
  CWnd* GetOwner() const { return m_pOwner.Get(); }
  void SetOwner(CWnd& owner);  // a floating window goes over to another one
  CWnd* GetTopWindow();
  const std::vector<CWnd*>& GetChildren() const { return m_aChildren; }
  CWnd* GetChild(int nId) const;
  bool IsChildOf(const CWnd& other) const;  // at any depth
  bool IsOwnedBy(const CWnd& other) const;  // through any number of owners
  // That window, too, hears in OnWindowClosed when this one goes.
  void SetCloseListener(CWnd* pWnd) { m_pCloseListener = pWnd; }

  CRect GetWindowRect() const;  // outer rectangle on the screen
  CRect GetClientRect() const;  // from (0, 0)
  CPoint ClientToScreen(CPoint at) const;
  CRect ClientToScreen(const CRect& rect) const;
  CPoint ScreenToClient(CPoint at) const;
  CRect GetRectInParent() const { return m_rect; }
  void MoveWindow(const CRect& rect);  // children: in the parent's client area; others: on the screen
  void SetPosition(CPoint topLeft);
  void SetClientSize(CSize size);
  void CenterWindow(CWnd* pOver = nullptr);  // over that window, else the owner, else the screen; kept on the screen
  CSize GetFrameSize() const;                // outer size less client size
  static CSize GetFrameSize(const CWndStyle& style);

  void ShowWindow(bool bShow, bool bActivate = true);
  bool IsVisible() const;                      // with all its parents
  bool IsShown() const { return m_bVisible; }  // the window's own part in that
  void EnableWindow(bool bEnable);
  bool IsEnabled() const { return m_bEnabled; }
  void Minimise();
  void Restore();
  bool IsMinimised() const { return m_bMinimised; }
  void BringToTop();
  void SendToBottom();
  void Activate();
  bool IsActive() const;
  bool LooksActive() const;  // also while a floating window of its own is active
  void SetFocus();
  bool HasFocus() const;
  void EnableClose(bool bEnable);
  bool CanClose() const { return m_style.bCloseBox; }
  void SetCaption(const std::string& strCaption);
  const std::string& GetCaption() const { return m_style.strCaption; }
  const CWndStyle& GetStyle() const { return m_style; }
  void SetFont(const CFont& font);
  const CFont& GetFont() const;

  // Scroll bars that belong to the window.
  void SetScroll(EBar bar, const CScroll& scroll);  // may change the client size
  const CScroll& GetScroll(EBar bar) const { return m_aScrolls[static_cast<int>(bar)].scroll; }

  void ScrollTo(EBar bar, int nPos);  // as the player does: tells OnScroll

  // ---- painting

  void Invalidate();
  void Invalidate(const CRect& rect);
  void InvalidateFrame();
  void UpdateWindow();       // paints what is due, children too, and shows it before it returns
  void SetRedraw(bool bOn);  // off while much changes at once
  // Shown darker with all that lies in it, as behind a dialog. Returns what it was before.
  bool SetDimmed(bool bDimmed);
  const CPicture& GetPicture() const;  // with its frame, as last painted

  // ---- messages

  void PostStep(int nCode, intptr_t nValue = 0, std::any data = {});
  void PostClose();
  void PostCommand(int nCommand);
  bool SendCommand(int nCommand);  // false: nobody knows it
  CCommandState AskCommand(int nCommand);
  void Notify(ENotice notice);  // to the parent, under this window's id

  void SetTimer(int nId, int nMs);
  void KillTimer(int nId);

  void SetCapture();
  void ReleaseCapture();
  bool HasCapture() const;

  // ---- handlers. The desktop calls them; windows may also pass a message on to another window.

  virtual void OnCreate() {}
  virtual void OnDestroy() {}
  virtual void OnClose() { DestroyWindow(); }  // asked to close; may refuse
  virtual void OnMove() {}
  virtual void OnSize() {}
  virtual void OnShow(bool) {}
  virtual void OnEnable(bool) {}
  virtual void OnActivate(bool /*bActive*/) {}
  virtual void OnSetFocus() {}
  virtual void OnKillFocus(CWnd* /*pOther*/) {}

  virtual void OnPaint(CCanvas&) {}
  // A window may take a part of its own frame and paint it: how much smaller the client area is on each side.
  virtual CRect GetBorderWidths() const { return {}; }
  virtual void OnPaintBorder(CCanvas&, const CRect& /*outer*/) {}
  virtual void OnBorderPress(CPoint /*inOuter*/) {}  // there or on the frame's edge
  virtual void OnBorderDrag(CPoint /*inOuter*/) {}   // until the button is released

  virtual void OnMouseMove(const CMousePoint&) {}
  virtual void OnMouseLeave() {}
  virtual void OnLButtonDown(const CMousePoint&) {}
  virtual void OnLButtonUp(const CMousePoint&) {}
  virtual void OnLButtonDblClk(const CMousePoint&) {}  // comes instead of the second press
  virtual void OnRButtonDown(const CMousePoint&) {}
  // On release of the right button, with the place on the screen; from the keyboard with kNoPlace.
  // False: on to the parent.
  virtual bool OnContextMenu(CPoint /*screen*/) { return false; }
  virtual bool OnMouseWheel(int /*nDelta*/, const CMousePoint&);  // false: on to the parent
  virtual int GetWheelLines() const { return 1; }                 // by which a notch scrolls it
  virtual void OnCaptureLost() {}
  virtual void OnPopupCancel() {}  // an open menu or list gives way to a dialog that comes up by itself
  virtual bool TakesMouse() const { return true; }   // false: what lies below gets it
  virtual bool SharesMouse() const { return true; }  // false: its children get none of it
  virtual bool TakesFocusByPress() const { return m_style.bTabStop; }

  virtual bool OnKeyDown(const CKeyPress&) { return false; }  // false: on to the parent
  virtual bool OnChar(char32_t) { return false; }             // false: on to the parent
  virtual void OnAlt(bool bDown);                             // the parent hears it too, unless this is overridden
  // Keys that act wherever the focus is: asked of all windows around the focus, outermost first.
  virtual bool OnAccelerator(const CKeyPress&) { return false; }
  // Tab, Enter, Escape, mnemonics: asked from the inside out before OnKeyDown.
  virtual bool OnDialogKey(const CKeyPress&, CWnd& /*focus*/) { return false; }
  // The focus alone, before dialog keys: lists offer their keys to the parent here, fields keep what they need.
  virtual bool OnKeyOffer(const CKeyPress&) { return false; }
  virtual bool OnMnemonic() { return false; }        // the letter that its caption underlines was pressed
  virtual bool WantsText() const { return false; }   // the input method may compose here
  virtual CRect GetCaretRect() const { return {}; }  // where, in the client area
  virtual void OnComposition(const std::string&) {}  // so far; empty when it ends

  virtual void OnTimer(int /*nId*/) {}
  virtual void OnScroll(EBar, int /*nPos*/) {}  // the player moved a bar of the window; it has that position now
  virtual void OnStep(CStep&) {}
  // Whether a posted step waits while a dialog, or anything else that waits inside a call, is under way.
  virtual bool IsStepHeld(const CStep&) const { return false; }
  virtual bool OnCommand(int /*nCommand*/) { return false; }      // false: not known here
  virtual bool OnUpdateCommand(CCommandState&) { return false; }  // false: not known here
  virtual bool RouteCommand(int nCommand) { return OnCommand(nCommand); }
  virtual bool RouteUpdate(CCommandState& state) { return OnUpdateCommand(state); }
  virtual void OnIdleUpdate() {}                 // toolbars show the state of their commands
  virtual void OnWindowClosed(CWnd& /*wnd*/) {}  // a window that this one owns or holds is going

  // ---- from controls, to their parent

  virtual void OnNotice(int /*nId*/, ENotice) {}
  virtual int OnMeasureItem(int /*nId*/) { return 0; }  // row height; 0: from the font
  virtual void OnDrawItem(const CDrawItem&) {}
  virtual EKeyAnswer OnKeyToItem(int /*nId*/, const CKeyPress&) { return EKeyAnswer::kUsual; }

 private:
  friend class CDesktop;
  friend class CInputRouter;
  friend class CScreen;
  friend class CWndFrame;

  static void HandOver(std::unique_ptr<CWnd> p);
  void Open(const CRect& rect, const CWndStyle& style);
  void Leave();
  CRect GetVisibleRect() const;  // on the screen, less what the parents cut off
  void DirtyScreen();

  uint64_t m_nHandle = 0;
  int m_nId = 0;
  CWnd* m_pParent = nullptr;
  CRef<CWnd> m_pOwner;
  CRef<CWnd> m_pCloseListener;
  CRef<CWnd> m_pLastFocus;         // top windows: where the focus was when they were left
  std::vector<CWnd*> m_aChildren;  // back to front, in order of creation
  CRect m_rect;                    // outer, in the parent's client area or on the screen
  CRect m_rcRestored;              // while minimised
  CWndStyle m_style;
  bool m_bVisible = false;
  bool m_bEnabled = true;
  bool m_bMinimised = false;
  bool m_bHiddenWithOwner = false;
  bool m_bLeaving = false;
  bool m_bRedraw = true;
  bool m_bDimmed = false;
  bool m_bFrameInvalid = true;
  CRegion m_invalid;
  std::shared_ptr<CPicture> m_pPicture;
  const CFont* m_pFont = nullptr;
  CScrollPart m_aScrolls[2];
  CWheel m_wheel;
};

inline constexpr CPoint kNoPlace{-1, -1};
