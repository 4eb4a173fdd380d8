/*
 * Puts an air mission before the player: flights go to the maps, decisions and fights to windows
 * over the order map. The mission calls in and waits, since each window is modal, and finds the
 * result in the sortie, unit or combat that it passed by reference. Allied landings on deck need
 * no window.
 */
#include "orders/air/air_mission_stage.h"

#include "combat/air/air_combat_dialog.h"
#include "combat/air/base_raid_dialog.h"
#include "combat/air/fleet_raid_dialog.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "frame/frame_services.h"
#include "frame/main_frame.h"
#include "frame/player_order.h"
#include "map/map_rules.h"
#include "orders/land/landing_stage.h"
#include "platform/check_flags.h"

void CMissionStage::ShowUsMainland(bool bShow) {
  CMainFrame* const pFrame = GetMainFrame();
  if (!pFrame) return;
  bShow ? pFrame->ShowScreen(kScreenUsMap) : pFrame->ShowScreen(kScreenMainMap, {.bNoTitle = true});
}

// Enemies are seen where somebody looks. On their way home they are followed.
void CMissionStage::ShowFlight(CAirForce& unit) {
  const bool bWasInView = unit.m_bInView;
  // One more step is drawn when the unit has just gone out of view, or its last position would
  // stay on the map.
  unit.m_bInView = unit.m_nSide == kSideJapan || !unit.m_bOutward || CheckFlags[CF_DATA_FREE] ||
                   IsInSight(ActiveDoc(), CAirForce::GetFlightPoint());
  if (unit.m_bInView || bWasInView) m_maps.ShowStep();
}

bool CMissionStage::Organize(CBasePoint& start, const CAirTask& task, CAirSortie& sortie) {
  CWnd* const pParent = GetOrderMapFrame();
  const EAirAnswer answer = start.IsBase() ? OrganizeBaseSortie(pParent, static_cast<CBase&>(start), task, sortie)
                                           : OrganizeFleetSortie(pParent, static_cast<CForce&>(start), task, sortie);
  // Any answer but kFormed counts as no, and the sortie is then not to be used.
  return answer == EAirAnswer::kFormed;
}

void CMissionStage::LandOnDeck(CForce& fleet, CAirForce& unit) {
  fleet.IsJapanese() ? AskLandingOnFleet(GetOrderMapFrame(), fleet, unit) : LandOnFleet(fleet, unit);
}

void CMissionStage::Fight(CAirCombat& combat) {
  // Name and weather are those of the raid's target, also when the interceptors come from
  // elsewhere.
  const CBasePoint& target = *combat.GetUnit(CAirCombat::kRaid).m_pTarget;
  CAirCombatDlg(GetOrderMapFrame(), combat, target.GetName(), ActiveDoc().GetWeather().GetWeatherAt(target)).DoModal();
}

void CMissionStage::Fight(CFleetRaid& raid) { CFleetBombingDlg(GetOrderMapFrame(), raid).DoModal(); }
void CMissionStage::Fight(CBaseRaid& raid) { CBaseAirRaidDlg(GetOrderMapFrame(), raid).DoModal(); }

void CMissionStage::AttackOnLand(CAirForce& unit, CBase& target) {
  CLandingStage stage(GetOrderMapFrame());
  AttackAfterDrop(ActiveDoc(), unit, target, stage);
  // Only after the attack is over, so that the map shows its outcome.
  RefreshMainMap();
}
