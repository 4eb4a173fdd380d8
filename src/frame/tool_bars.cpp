/*
 * Switches the frame's toolbar to the one that goes with a given menu. A repeated call for the
 * same menu returns at once, and a menu without an entry in kToolBars leaves the buttons as they
 * were.
 */
#include "frame/tool_bars.h"

#include <utility>

#include "frame/menus.h"
#include "frame/tool_bars_layout.h"
#include "platform/frame.h"

void CFrameToolBar::Show(CFrameWnd& frame, int nMenu) {
  if (std::exchange(m_nShown, nMenu) == nMenu) return;
  for (const CToolBarLayout& bar : kToolBars) {
    if (bar.menu != nMenu) continue;
    m_faces = LoadPicture(bar.faces);
    CMenu texts = MakeFrameMenu(kOperationsMenu);  // has all of them, unlike the phase's own
    frame.GetToolBar().SetButtons(&m_faces, bar.commands, texts);
    frame.RecalcLayout();
  }
}
