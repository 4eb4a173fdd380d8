// The toolbars of the phases. Both map frames have them.
#pragma once

#include "platform/picture.h"

class CFrameWnd;

class CFrameToolBar {
 public:
  void Show(CFrameWnd& frame, int nToolBar);  // as numbered in tool_bars_layout.h

 private:
  int m_nShown = 0;
  CPicture m_faces;
};
