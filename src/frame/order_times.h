// When the player can do what: the conditions that menu commands and the buttons of windows share.
#pragma once

class CMainFrame;

int GetPhase();
bool IsOrderPhase();     // the maps are there to give orders on
bool IsOrderUnderWay();  // or a notice or a dialog waits for the player: what began it will go on

// As menu commands ask it (CFrameCommand): no order is under way, no dialog holds data, and no place is being picked on
// the map.
bool IsIdle(CMainFrame& frame);
bool CanOpenLists(CMainFrame& frame);  // not while an order is being given
// As files and editors of the debug mode ask it: nothing holds records that could go.
bool CanReplaceRecords(CMainFrame& frame);  // the screen of the phase is shown anew
bool CanRemoveRecords(CMainFrame& frame);   // no screen of a phase lists them
