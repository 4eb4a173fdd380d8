/*
 * Shows a voyage or a flight step by step on the maps, between Begin and End. Begin locks the maps
 * and keeps the scroll position of the large one, ShowStep repaints and waits, and End unlocks and
 * scrolls back. ShowStep shares its count of unpainted steps with Refresh.
 */
#include "map/map_stage.h"

#include "doc/kavrel_doc.h"
#include "doc/work/map_window_work.h"
#include "frame/frame_services.h"
#include "frame/main_frame.h"
#include "map/large_map_frame.h"
#include "orders/air/air_mission_stage.h"
#include "orders/air/patrol.h"
#include "orders/fleet/sea_supply_dialogs.h"
#include "platform/desktop.h"
#include "ui/settings.h"

void CMapStage::Begin() {
  ActiveDoc().Work().m_pMapWindows->m_bMapLocked = true;
  if (CLargeMapFrame* pLargeMap = GetLargeMap()) m_ptLargeMap = pLargeMap->GetMap().GetScrollPosition();
  Refresh();
}

void CMapStage::End() {
  ActiveDoc().Work().m_pMapWindows->m_bMapLocked = false;
  if (CLargeMapFrame* pLargeMap = GetLargeMap()) pLargeMap->GetMap().ScrollToPosition(m_ptLargeMap);
  Refresh();
}

// The large map follows the player's own units.
void CMapStage::ShowStep(const CBasePoint& unit) {
  if (CLargeMapFrame* pLargeMap = GetLargeMap(); pLargeMap && unit.IsJapanese())
    pLargeMap->GetMap().ShowPlace(unit.m_ptPos);
  ShowStep();
}

// At high speed only every fourth step is painted.
void CMapStage::ShowStep() {
  constexpr int kStepMs = 5;
  constexpr int kMostUnshown = 3;
  // Three calls are only counted, and the fourth falls through and paints. The skipped ones don't
  // wait either.
  if (GBLFORCEMOVEHIGHSPEED && m_nUnshown < kMostUnshown) {
    ++m_nUnshown;
    return;
  }
  Refresh();
  if (HasDesktop()) Desktop().WaitFor(kStepMs);
}

void CMapStage::Refresh() {
  // Reset here and not in ShowStep, so that a repaint asked for elsewhere also starts the count
  // again.
  m_nUnshown = 0;
  RedrawMaps();
}

void CMapStage::SetBlinking(bool bOn) {
  if (CMainFrame* pFrame = GetMainFrame()) pFrame->SetBlinking(bOn);
}

void CMapStage::PlanSeaSupply(CForce& force) { CSeaSupplyDlg(nullptr, force).DoModal(); }

void CMapStage::LookAhead(CForce& fleet) {
  CMissionStage stage;
  FlyDeparturePatrol(ActiveDoc(), fleet, stage);
}
