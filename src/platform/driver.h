// The small interface between the window layer and the machine. Two drivers stand behind it: the desktop
// (sdl_driver.h) and the headless one (headless_driver.h), in which tests play.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "platform/input.h"

class CPicture;

class CDriver {
 public:
  virtual ~CDriver() = default;

  virtual CSize GetScreenSize() = 0;
  // Milliseconds that only rise.
  virtual int64_t Now() = 0;
  // The next event; waits up to that long for one. A negative wait has no end.
  virtual std::optional<CInputEvent> NextEvent(int64_t nWaitMs) = 0;
  // Takes in what the machine reports, while a long chain of steps keeps NextEvent from being called.
  virtual void Collect() {}
  // Takes over the changed parts of the screen and shows them.
  virtual void Show(const CPicture& screen, const std::vector<CRect>& changed) = 0;
  // Real desktops may refuse; the true place is then reported by the next move.
  virtual void SetCursorPos(CPoint at) = 0;
  virtual void SetWaitCursor(bool bOn) = 0;
  // Where composed text appears; empty: no text is wanted.
  virtual void SetTextInput(const CRect& caret) = 0;
  // Runs from another thread: NextEvent returns early.
  virtual void Wake() = 0;
  virtual std::string GetClipboard() = 0;
  virtual void SetClipboard(const std::string& strText) = 0;
};
