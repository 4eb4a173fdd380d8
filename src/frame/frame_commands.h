// The commands of the main frame: a table of what each does, and when.
#pragma once

class CMainFrame;
struct CCommandState;

bool RunFrameCommand(CMainFrame& frame, int nCommand);
bool UpdateFrameCommand(CMainFrame& frame, CCommandState& state);
