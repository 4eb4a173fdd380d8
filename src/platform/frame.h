// Frames: windows with a menu bar, a toolbar and a view that fills the rest.
#pragma once

#include <vector>

#include "platform/menu_window.h"
#include "platform/tool_bar.h"
#include "platform/view.h"
#include "platform/window.h"

inline constexpr int kFirstPane = 0xE900;  // the id of the view that fills the frame

class CFrameWnd : public CWnd {
 public:
  // The frame that holds the window, if any.
  static CFrameWnd* Of(CWnd& wnd);

  void SetMenu(CMenu menu);  // takes the place of the old one
  CMenu& GetMenu() { return m_menuBar.GetMenu(); }
  CToolBar& GetToolBar() { return m_toolBar; }  // has no height until it has buttons

  // A new view in the frame's free area. Set its values, then call OnInitialUpdate.
  template <class T, class... Args>
  T& CreateView(Args&&... args) {
    T& view = CWnd::Create<T>(std::forward<Args>(args)...);
    AddView(view);
    return view;
  }
  // Puts the view in the place of the active one, which goes, with the one that it covers.
  void ReplaceView(CView& view);
  // The active one only hides, as it is, until UncoverView.
  void CoverView(CView& view);
  void UncoverView();
  CView* GetActiveView();
  // The view's area, without its sunken edge; the frame takes the size that this needs.
  void SetViewSize(CSize client);
  void RecalcLayout();

  void OnSize() override;
  void OnPaint(CCanvas& canvas) override;
  void OnSetFocus() override;
  void OnIdleUpdate() override { m_toolBar.UpdateStates(); }
  bool OnAccelerator(const CKeyPress& key) override;  // those that open the menus
  bool RouteCommand(int nCommand) override;           // view, frame
  bool RouteUpdate(CCommandState& state) override;    // view, frame

 private:
  void AddView(CView& view);
  void ActivateView(CView& view);

  CMenuBar m_menuBar;
  CToolBar m_toolBar;
  CRef<CView> m_pView;
  CRef<CView> m_pCovered;
  bool m_bToolBar = true;
};
