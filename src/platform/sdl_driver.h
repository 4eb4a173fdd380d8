// The driver for a real desktop: one window that can be sized, in which the whole game lies.
#pragma once

#include <memory>
#include <string>

#include "platform/driver.h"

// How the game's screen fits a window of the machine. With room for it every pixel is shown two or more times as
// large, so that it stays sharp, and what is left over is more desktop. A window that fills the machine's screen, and
// one that is too small, show the smallest screen as large as it gets.
struct CScreenFit {
  static constexpr CSize kLeast{1040, 750};

  CSize screen;          // in the game's pixels
  CSize shown;           // in the machine's
  bool bSmooth = false;  // pixels don't keep their shape

  static CScreenFit For(CSize window, bool bFills = false);
  int GetWholeFactor() const { return (shown.cx + screen.cx - 1) / screen.cx; }  // at least as large as it is shown
  CPoint ToScreen(CPoint shownAt) const;
  CPoint ToShown(CPoint screenAt) const;
};

class CSdlDriver : public CDriver {
 public:
  explicit CSdlDriver(const std::string& strTitle);  // throws std::runtime_error when there is no display
  ~CSdlDriver() override;

  CSize GetScreenSize() override;
  int64_t Now() override;
  std::optional<CInputEvent> NextEvent(int64_t nWaitMs) override;
  void Collect() override;
  void Show(const CPicture& screen, const std::vector<CRect>& changed) override;
  void SetCursorPos(CPoint at) override;
  void SetWaitCursor(bool bOn) override;
  void SetTextInput(const CRect& caret) override;
  void Wake() override;
  std::string GetClipboard() override;
  void SetClipboard(const std::string& strText) override;

 private:
  struct CMachine;
  std::unique_ptr<CMachine> m_p;
};
