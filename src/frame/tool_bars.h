// The toolbars of the phases. Both map frames have them.
#pragma once

#include "frame/commands.h"
#include "platform/picture.h"

class CFrameWnd;

class CFrameToolBar {
 public:
  void Show(CFrameWnd& frame, int nMenu);  // the one that goes with it

 private:
  int m_nShown = kNoMenu;
  CPicture m_faces;
};
