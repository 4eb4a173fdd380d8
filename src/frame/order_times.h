// When the player can do what: the conditions that menu commands and the buttons of windows share.
#pragma once

class CMainFrame;

int GetPhase();
bool IsOrderPhase();     // the maps are there to give orders on
bool IsOrderUnderWay();  // or a dialog holds data

// As menu commands ask it (CFrameCommand): no order is under way, no dialog holds data, and no place is being picked on
// the map.
bool IsIdle(CMainFrame& frame);
bool CanOpenLists(CMainFrame& frame);  // not while an order is being given
