/*
 * Answers from the live work state whether the player may act now; nothing is cached, so each call
 * reflects the moment it is made. The conditions build on each other: IsIdle adds the scale to
 * IsOrderUnderWay, and the two for records add the screen.
 */
#include "frame/order_times.h"

#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/work/map_window_work.h"
#include "doc/work/scale_work.h"
#include "doc/work/turn_work.h"
#include "frame/main_frame.h"
#include "platform/desktop.h"

int GetPhase() { return ActiveDoc().GetSinarioHeader().m_nPhase; }

bool IsOrderPhase() {
  const int nPhase = GetPhase();
  return nPhase == kPhasePatrol || nPhase == kPhaseOperations || nPhase == kPhaseTransport ||
         nPhase == kPhaseEngineers || nPhase == kPhaseMaintenance;
}

bool IsOrderUnderWay() {
  const CWorkState& work = ActiveDoc().Work();
  // The Allies' voyages, too: the menus are open while the player watches.
  return (HasDesktop() && Desktop().IsHandlerWaiting()) || work.m_pTurn->m_nDataLock || work.m_pTurn->m_bCommandMode ||
         work.m_pMapWindows->m_bMapLocked;
}

bool IsIdle(CMainFrame&) { return !IsOrderUnderWay() && ActiveDoc().Work().m_pScale->m_nScaleMode == kNoScale; }

// An information screen holds the records that it shows.
bool CanReplaceRecords(CMainFrame& frame) { return IsIdle(frame) && !frame.IsShowingInformation(); }
bool CanRemoveRecords(CMainFrame& frame) {
  return CanReplaceRecords(frame) &&
         (frame.IsShowing(kScreenTitle) || frame.IsShowing(kScreenUserEdit) || frame.IsShowing(kScreenMainMap));
}

// Weaker than IsIdle: a data lock or an active scale does not stand in the way.
bool CanOpenLists(CMainFrame&) { return !ActiveDoc().Work().m_pTurn->m_bCommandMode; }
