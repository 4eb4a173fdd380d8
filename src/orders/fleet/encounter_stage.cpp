/*
 * Brings sea encounters before the player: notices, the choice of tactics and the battles appear
 * as windows over the order map. The dialogs are modal, so the encounter waits in each call and
 * reads the answer from the dialog once it has closed. Some of the calls also mark the fleet on
 * the maps for as long as their window is open.
 */
#include "orders/fleet/encounter_stage.h"

#include "combat/naval/fleet_battle_dialog.h"
#include "combat/naval/fleet_tactics_dialog.h"
#include "combat/naval/submarine_battle_dialog.h"
#include "data/forces/force.h"
#include "doc/kavrel_doc.h"
#include "doc/map_selection.h"
#include "frame/frame_services.h"
#include "frame/player_order.h"
#include "info/event_notice_dialog.h"
#include "orders/air/air_mission_stage.h"
#include "orders/fleet/fleet_split_dialog.h"
#include "ui/question.h"

namespace {

// The maps show it while the player reads about it.
class CShownOnMap {
 public:
  // The cast is needed only because the selection takes a force that isn't const; nothing here
  // changes it.
  explicit CShownOnMap(const CForce& force) { Show(const_cast<CForce*>(&force)); }
  // Clears the selection instead of restoring an earlier one.
  ~CShownOnMap() { Show(nullptr); }

 private:
  static void Show(CForce* pForce) {
    SelectPoint(ActiveDoc(), pForce);
    RedrawMaps();
  }
};

}  // namespace

void CEncounterStage::ShowMeeting(const CForce& fleet, const std::string& strText, bool bDay) {
  // It needs a name: a temporary would lose the mark again before the window opens.
  const CShownOnMap shown(fleet);
  ShowNews(GetOrderMapFrame(), bDay ? kNewsFleetsByDay : kNewsFleetsByNight, strText);
}

void CEncounterStage::ShowSubmarines(const CForce& fleet, const std::string& strText) {
  const CShownOnMap shown(fleet);
  Tell(strText);
}

EBattleForm CEncounterStage::ChooseBattle(CForce& japanese, CForce& allied, bool bJapaneseMove, bool bDay) {
  CFleetBattleTacticsDlg dialog(GetOrderMapFrame(), japanese, allied, bJapaneseMove, bDay);
  dialog.DoModal();
  return dialog.GetForm();
}

ESubmarineBattle CEncounterStage::ChooseEngagement(CForce& boats, CForce& fleet, const CSubmarineDetection& detection,
                                                   int nWeather) {
  const CShownOnMap shown(fleet);
  CSubEngageDlg dialog(GetOrderMapFrame(), boats, fleet, detection, nWeather);
  dialog.DoModal();
  return dialog.GetBattle();
}

CForce* CEncounterStage::SplitFleet(CForce& fleet) { return AskFleetSplit(GetOrderMapFrame(), fleet, true); }

bool CEncounterStage::StrikeBack(CForce& met, CForce& moving) {
  // The air strike gets a stage of its own, which lives until the flight is over.
  CMissionStage stage;
  return FlyCounterAttack(ActiveDoc(), met, moving, stage);
}

void CEncounterStage::Fight(CFleetBattle& battle) { CFleetBattleDlg(GetOrderMapFrame(), battle).DoModal(); }
void CEncounterStage::Fight(CSubmarineBattle& battle) { CSubBattleDlg(GetOrderMapFrame(), battle).DoModal(); }
