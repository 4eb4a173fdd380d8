// A window whose handlers a test fills in.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "platform/canvas.h"
#include "platform/frame.h"
#include "platform/player.h"

using Log = std::vector<std::string>;

// An unset handler is skipped, because calling an empty std::function throws
// std::bad_function_call. Tests set handlers on the window that Open returns, so messages arriving
// while CreateTop runs meet empty ones and leave no trace except a paint, which is counted.
class CTestWnd : public CWnd {
 public:
  std::function<void(CStep&)> onStep;
  std::function<void(CPoint)> onPress;
  std::function<void(CPoint)> onMove;
  std::function<void(int)> onTimer;
  std::function<void(bool)> onActivate;
  std::function<bool(int)> onKey;
  std::function<void()> onDestroy;
  CColor ground = kBlue;
  int nPaints = 0;

  static CTestWnd& Open(const CRect& rect = {100, 100, 500, 400}, CWnd* pOwner = nullptr,
                        const std::string& strCaption = "test") {
    CWndStyle style;
    style.frame = CWndStyle::kDialog;
    style.strCaption = strCaption;
    style.bMinimiseBox = true;
    auto& wnd = CWnd::Create<CTestWnd>();
    wnd.CreateTop(pOwner, rect, style);
    return wnd;
  }

  void OnStep(CStep& step) override {
    if (onStep) onStep(step);
  }
  void OnLButtonDown(const CMousePoint& point) override {
    if (onPress) onPress(point.at);
  }
  void OnMouseMove(const CMousePoint& point) override {
    if (onMove) onMove(point.at);
  }
  void OnTimer(int nId) override {
    if (onTimer) onTimer(nId);
  }
  void OnActivate(bool bActive) override {
    if (onActivate) onActivate(bActive);
  }
  // With no onKey the && stops first and gives false, the same answer as a handler that returns
  // false.
  bool OnKeyDown(const CKeyPress& key) override { return onKey && onKey(key.nKey); }
  void OnDestroy() override {
    if (onDestroy) onDestroy();
  }
  void OnPaint(CCanvas& canvas) override {
    // Counts repaints even where the fill changes nothing visible, so a test can compare the
    // number before and after a step.
    ++nPaints;
    canvas.Fill(GetClientRect(), ground);
  }
};

// The program's main window, which dialogs and data windows belong to.
inline CFrameWnd& OpenMainFrame(const CRect& rect = {0, 0, 1040, 750}) {
  auto& frame = CWnd::Create<CFrameWnd>();
  frame.CreateTop(nullptr, rect, {.frame = CWndStyle::kDialog});
  // Comes after CreateTop, so the desktop is handed a window that already exists.
  Desktop().SetMainWindow(frame);
  return frame;
}
