/*
 * Brackets one order of the player: construction turns command mode on and hides the command
 * window, and the destructor undoes whatever the outcome has not taken over.
 */
#include "frame/player_order.h"

#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/work/map_window_work.h"
#include "frame/frame_services.h"
#include "frame/main_frame.h"
#include "map/large_map_frame.h"
#include "ui/steps.h"

CPlayerOrder::CPlayerOrder() {
  CommandModeOn();
  ShowCommandWnd(false);
}

CPlayerOrder::~CPlayerOrder() {
  if (!m_bGiven) ShowCommandWnd(true);
  if (!m_bKeepsCommandMode) CommandModeOff();
}

CWnd* CPlayerOrder::GetParent() const { return GetOrderMapFrame(); }

void CPlayerOrder::Complete() {
  m_bGiven = true;
  CloseCommandWnd();
}

void CPlayerOrder::EndCommand() {
  Complete();
  // Set after Complete, which leaves this flag alone; the destructor then skips CommandModeOff and
  // the mode outlives this object.
  m_bKeepsCommandMode = true;
  RedrawMaps();
  PostStep(kStepEndCommand);
}

void CPlayerOrder::GoOnOnMap() {
  Complete();
  m_bKeepsCommandMode = true;
}

EMap GetOrderMap() { return GetLargeMap() ? ActiveDoc().Work().m_pMapWindows->m_nOrderMap : kMainMap; }

CWnd* GetOrderMapFrame() {
  if (GetOrderMap() == kLargeMap) return GetLargeMap();
  return GetMainFrame();
}
