// A window that is a painted picture: hot spots light up under the mouse and act when pressed, texts are written over
// it. Dialogs, views and child windows are made the same way:
//
//   enum { kShowData = kFirstControl, kChange };
//   constexpr CSpot kSpots[] = {
//       {kShowData, {.place = {8, 61, 116, 86}, .lit = {0, 325}, .disabled = {0, 450}}},
//       {kChange, {.place = {8, 111, 116, 136}, .lit = {0, 375}}},
//       {kCancel, {.place = {8, 161, 116, 186}, .lit = {0, 425}}},
//   };
//   class CAirDevelopCommandDlg : public CPictureDialog {
//     CAirDevelopCommandDlg(CWnd* pParent)
//         : CPictureDialog(pParent, "航空機開発", "devcom3.bmp", {124, 192}, kSpots) {}
//     bool IsSpotEnabled(int nSpot) const override;
//     void OnSpot(int nSpot) override;
//     void DrawContents(CCanvas& canvas) override;
//   };
//
// Rules are asked whenever they matter, so nothing has to be kept in step; after a change Invalidate() is enough.
// Enter presses the spot kOk, which has a frame while it can be pressed; where there is none, the one that is lit.
// Tab and the arrow keys take the cursor and the frame to the next spot that can be pressed: Enter presses that one
// then. Nobody takes the mouse capture: a window hears when the mouse leaves it.
#pragma once

#include <concepts>
#include <span>
#include <string>
#include <vector>

#include "platform/canvas.h"
#include "platform/dialog.h"
#include "platform/picture.h"
#include "platform/view.h"
#include "platform/window.h"
#include "ui/context_menu.h"
#include "ui/message_popup.h"
#include "ui/spot_layout.h"

struct CSpot {
  int nId;
  CSpotLayout layout;
  bool bInverts = false;    // instead of a lit face: for what is written there
  bool bBrightens = false;  // instead of a lit face: for pictures, which would turn into negatives
};

class CPictureBase {
 public:
  explicit CPictureBase(CWnd& wnd) : m_wnd(wnd) {}
  virtual ~CPictureBase() = default;

  void SetBackground(std::string strFile);  // loaded when it is first needed
  CPicture& GetBackground();                // may be drawn on: that stays until it is reloaded
  void SetSpots(std::span<const CSpot> spots);
  const CSpot* FindSpot(int nId) const;

  // ---- what a window adds

  virtual void DrawContents(CCanvas&) {}  // over the picture, below the faces of the spots
  virtual bool IsSpotEnabled(int /*nSpot*/) const { return true; }
  virtual bool IsSpotSelected(int /*nSpot*/) const { return false; }
  virtual void OnSpot(int /*nSpot*/) {}                        // pressed; the spot is dark again
  virtual void OnSpotDoubleClick(int /*nSpot*/) {}             // the second press: usually one action is enough
  virtual CActionMenu GetMenuAt(CPoint /*at*/) { return {}; }  // for a right click on something that is shown there

  // ---- services

  bool IsSpotLit(int nSpot) const;
  void LightAtCursor();  // after places have changed
  void PutCursorOn(int nSpot);
  void PutCursorOn(const CRect& rect);
  void PutCursorOnFirst();                   // that can be chosen
  bool ChooseByArrow(const CKeyPress& key);  // puts it on the next in that direction
  void PutCursorInMiddle();                  // if a spot is there that can't be chosen: on the first that can

  // Lays a message over the window. It goes by a press anywhere, a key, or after its time.
  void ShowPopup(const CPopup& popup);
  bool DismissPopup();  // as the player does; false: there is none
  bool HasPopup() const { return m_popup.IsWindow(); }

 protected:
  void PaintPicture(CCanvas& canvas);
  void Light(CPoint at);  // what the mouse is on
  void Darken();
  bool Press(bool bDouble);  // false: nothing there acts
  void PressAt(CPoint at, bool bDouble) {
    Light(at);  // what lay above may have gone while the mouse stood still
    Press(bDouble);
  }
  bool PressByEnter(const CKeyPress& key);  // what is lit
  bool PressOnlyButton();                   // false: there are several, or none
  bool PressKey(const CKeyPress& key);
  bool LeaveControls(const CKeyPress& key, CWnd& focus);  // Tab, at the last of them
  bool AskMenu(CPoint screen);
  virtual void Act(int nSpot) { OnSpot(nSpot); }
  virtual bool IsFramed(int /*nSpot*/) const { return false; }  // Enter presses it, wherever the mouse is

 private:
  void LeaveByKey(int nKey);

  struct CSpotState : CSpot {
    CSpotState(const CSpot& spot) : CSpot(spot) {}
    bool bLit = false;
  };
  void PressSpot(CSpotState& spot, bool bDouble);
  bool UseChoice(const CKeyPress& key);
  bool ChooseByTab(bool bBack);
  void Choose(int i);
  void ForgetChoice();
  int FindNext(int i, int nStep) const;  // in their order; -1: none is left
  int FindTowards(int i, int nArrow) const;
  int IndexOfLit() const;
  friend class CDimmed;

  CWnd& m_wnd;
  std::string m_strFile;
  CPicture m_background;
  std::vector<CSpotState> m_aSpots;
  int m_nChosen = -1;         // by key: its index
  bool m_bCursorDue = false;  // it has been sent there, and hasn't arrived yet
  CMessagePopupWnd m_popup;
};

template <class TWindow>
class CPictureWindow : public TWindow, public CPictureBase {
 public:
  template <class... Args>
  requires std::constructible_from<TWindow, Args...>
  explicit CPictureWindow(Args&&... args)
      : TWindow(std::forward<Args>(args)...), CPictureBase(static_cast<CWnd&>(*this)) {}
  CPictureWindow(std::string strPicture, std::span<const CSpot> spots) : CPictureWindow() {
    SetBackground(std::move(strPicture));
    SetSpots(spots);
  }

  void OnPaint(CCanvas& canvas) override { PaintPicture(canvas); }
  void OnMouseMove(const CMousePoint& point) override { Light(point.at); }
  void OnMouseLeave() override { LightAtCursor(); }
  bool SharesMouse() const override { return !HasPopup(); }  // a press on its lists dismisses the message, too
  void OnLButtonDown(const CMousePoint& point) override { PressAt(point.at, false); }
  void OnLButtonDblClk(const CMousePoint& point) override { PressAt(point.at, true); }
  void OnAlt(bool bDown) override {
    if (!bDown) Darken();
    TWindow::OnAlt(bDown);
  }
  bool OnAccelerator(const CKeyPress& key) override { return PressKey(key) || TWindow::OnAccelerator(key); }
  bool OnDialogKey(const CKeyPress& key, CWnd& focus) override {
    return LeaveControls(key, focus) || TWindow::OnDialogKey(key, focus);
  }
  bool OnKeyDown(const CKeyPress& key) override {
    return PressByEnter(key) || (TWindow::HasFocus() && ChooseByArrow(key)) || TWindow::OnKeyDown(key);
  }
  void OnWindowClosed(CWnd& wnd) override {
    TWindow::OnWindowClosed(wnd);
    TWindow::Invalidate();  // it may show what an open calculator is for
  }
  bool OnContextMenu(CPoint screen) override { return AskMenu(screen) || TWindow::OnContextMenu(screen); }
};

using CPictureWnd = CPictureWindow<CWnd>;
using CPictureView = CPictureWindow<CView>;

class CPictureDialog : public CPictureWindow<CDialog> {
 public:
  CPictureDialog(CWnd* pParent, const std::string& strCaption, std::string strPicture, CSize client,
                 std::span<const CSpot> spots = {});

  // The spots kOk and kCancel do what Enter and Escape do; a disabled one keeps its key from doing it, too. Without a
  // frame around kOk Enter presses what is lit.
  void OnOK() override;         // without a spot kOk: presses the one under the cursor
  void OnFirstIdle() override;  // puts the cursor on the spot kOk, or into the middle

  bool RouteCommand(int nCommand) override;
  bool OnDialogKey(const CKeyPress& key, CWnd& focus) override;

 protected:
  void Act(int nSpot) override;
  bool IsFramed(int nSpot) const override { return nSpot == kOk && IsSpotEnabled(kOk); }
};

// A question that only its buttons answer: neither Escape nor the frame gets round it. The first that can be pressed is
// lit.
class CPictureQuestion : public CPictureDialog {
 public:
  using CPictureDialog::CPictureDialog;

  bool OnInitDialog() override;
  void OnFirstIdle() override;
  void OnCancel() override {}
};

// While a dialog stands before a window: the window is dimmed. Afterwards it lights what the mouse points at.
//
//   const CDimmed dimmed(*this);
//   if (CScrapAmountDlg dialog(this); dialog.DoModal() == kOk) ...
class CDimmed {
 public:
  explicit CDimmed(CPictureBase& window);
  ~CDimmed();
  CDimmed(const CDimmed&) = delete;
  CDimmed& operator=(const CDimmed&) = delete;

 private:
  CPictureBase& m_window;
  CRef<CWnd> m_pWnd;
  bool m_bBefore;  // it may have other dialogs open
};
