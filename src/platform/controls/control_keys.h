// Keys with which one moves between the controls of a window: tab stops, groups of radio buttons, mnemonics.
#pragma once

#include "platform/window.h"

// The next enabled tab stop after that child, in order of creation; from the start when there is none.
CWnd* FindTabStop(CWnd& parent, const CWnd* pAfter, bool bForward);
void EnterTabStop(CWnd& stop);  // with what stands in a field selected
// Tab, Shift+Tab, and the arrows between push buttons or within a group of radio buttons.
bool MoveFocusByKey(CWnd& parent, const CKeyPress& key, const CWnd& focus);
// A letter that some label or button of the window underlines.
bool PressByMnemonic(CWnd& parent, const CKeyPress& key);
bool IsPushButton(const CWnd& wnd);
