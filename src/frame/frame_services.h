// What windows and orders ask of the main frame. There is one at most: without it, as in tests of a single window,
// these do nothing. Steps are posted to it with doc/frame_link.h.
#pragma once

#include "frame/screens.h"
#include "platform/geometry.h"

class CBasePoint;
class CMainFrame;

CMainFrame* GetMainFrame();

// ---- screens

void ShowScreen(EScreen screen, const CScreenEntry& entry = {});
void ReturnToPhaseScreen();  // from an information screen

// ---- an order is being given or carried out: most other commands rest

void CommandModeOn();
void CommandModeOff();

// Dialogs hold data: no order may change it meanwhile.
void SetModalDialogOpen(bool bOpen);
class CModalDialogOpen {
 public:
  CModalDialogOpen() { SetModalDialogOpen(true); }
  ~CModalDialogOpen() { SetModalDialogOpen(false); }
  CModalDialogOpen(const CModalDialogOpen&) = delete;
  CModalDialogOpen& operator=(const CModalDialogOpen&) = delete;
};

// ---- the maps

void InvalidateMaps();
void RedrawMaps();                          // at once
void RefreshMainMap();                      // with its marks, after bases have changed
void PutCursorOn(const CBasePoint& point);  // where it lies on the map on which the player works
void ShowOnMap(CBasePoint& point);          // selects it on the large map

// Offers the orders for what lies at the place, in the command window.
void OnMapClick(CPoint at);
bool CloseCommandWnd();           // false: it was closed
void ShowCommandWnd(bool bShow);  // where it is open: it hides behind the dialogs of an order

// Lists, data windows, histories and pictures: all that only shows.
void CloseInfoWindows();
