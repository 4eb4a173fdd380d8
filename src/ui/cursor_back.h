// The program puts the mouse cursor onto the button that is wanted next. This brings it back afterwards.
//
//   const CCursorBack back;
//   dialog.DoModal();
#pragma once

#include "platform/desktop.h"

class CCursorBack {
 public:
  CCursorBack() : m_at(Desktop().GetCursorPos()) {}
  ~CCursorBack() { Desktop().SetCursorPos(m_at); }
  CCursorBack(const CCursorBack&) = delete;
  CCursorBack& operator=(const CCursorBack&) = delete;

 private:
  CPoint m_at;
};
