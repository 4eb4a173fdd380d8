/*
 * Puts the game's moves, news, battles and choices before the player. A move runs from Begin
 * through steps or flights to End; Begin locks the maps, GoOn decides which steps are painted, and
 * End unlocks them and paints what was held back. News goes to the active screen if that has a
 * place for it, otherwise to a window or, for squadrons, nowhere. Battles and decisions open
 * dialogs, and where an answer is needed it is read from the dialog object after DoModal has
 * returned.
 */
#include "frame/player_stage.h"

#include "combat/air/air_combat_dialog.h"
#include "combat/air/base_raid_dialog.h"
#include "combat/air/fleet_raid_dialog.h"
#include "combat/land/defence_dialog.h"
#include "combat/land/land_battle_dialog.h"
#include "combat/land/retreat_steps.h"
#include "combat/naval/fleet_battle_dialog.h"
#include "combat/naval/fleet_tactics_dialog.h"
#include "combat/naval/harbour_attack_window.h"
#include "combat/naval/shore_bombardment_dialog.h"
#include "combat/naval/submarine_battle_dialog.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/weather.h"
#include "diplomacy/diplomacy_view.h"
#include "doc/kavrel_doc.h"
#include "doc/map_selection.h"
#include "doc/sightings.h"
#include "doc/work/land_operation_work.h"
#include "doc/work/map_window_work.h"
#include "doc/work/voyage_work.h"
#include "events/event_view.h"
#include "frame/frame_services.h"
#include "frame/main_frame.h"
#include "frame/player_order.h"
#include "info/event_notice_dialog.h"
#include "info/history_settings_dialog.h"
#include "new_game/sinario_settings_dialogs.h"
#include "orders/air/air_mission.h"
#include "orders/air/air_sortie_dialog.h"
#include "orders/fleet/fleet_split_dialog.h"
#include "orders/fleet/minefield_dialog.h"
#include "orders/fleet/opening_classes_dialog.h"
#include "orders/fleet/opening_deployment_dialog.h"
#include "orders/fleet/sea_supply_dialogs.h"
#include "orders/land/embark_dialog.h"
#include "orders/land/landing_dialog.h"
#include "platform/check_flags.h"
#include "platform/desktop.h"
#include "submarines/submarine_view.h"
#include "ui/question.h"
#include "ui/settings.h"

namespace {

// The maps mark it while the player reads about it.
class CShownOnMap {
 public:
  // The cast is needed because SelectPoint takes a pointer to non-const, while callers often hold
  // a const fleet. The destructor selects null and does not bring back an earlier selection.
  explicit CShownOnMap(const CBasePoint& point) { Show(const_cast<CBasePoint*>(&point)); }
  ~CShownOnMap() { Show(nullptr); }

 private:
  static void Show(CBasePoint* pPoint) {
    SelectPoint(ActiveDoc(), pPoint);
    RedrawMaps();
  }
};

// Voyages, flights and battles are seen on the main map.
void PutLargeMapAside() {
  if (CMainFrame* pFrame = GetMainFrame()) pFrame->PutLargeMapAside();
}

CLandOperationWork& LandWork() { return *ActiveDoc().Work().m_pLandOperation; }

}  // namespace

// ---- the maps

// An enemy fleet that sails where nobody looks changes nothing on them.
static bool IsUnseen(const CForce* pMoving) { return pMoving && !pMoving->IsJapanese() && !pMoving->m_bVisible; }

// Must be paired with End, which lifts the lock set here. m_bShown is cleared before the possible
// Refresh, because Refresh sets it again. Without a current force IsUnseen is false, so the maps
// are painted.
void CPlayerStage::Begin() {
  ActiveDoc().Work().m_pMapWindows->m_bMapLocked = true;
  PutLargeMapAside();
  m_bShown = false;
  if (!IsUnseen(ActiveDoc().Work().m_pVoyage->m_pCurrentForce)) Refresh();
}

void CPlayerStage::End() {
  ActiveDoc().Work().m_pMapWindows->m_bMapLocked = false;
  // Paints the steps GoOn held back. With six steps at high speed, counted from a fresh paint, the
  // fourth is painted and the fifth and sixth appear here. A move that showed nothing costs no
  // repaint.
  if (m_bShown) Refresh();
}

void CPlayerStage::ShowStep(const CBasePoint&) { GoOn(); }

// Enemies are seen where somebody looks. On their way home they are followed.
void CPlayerStage::ShowFlight(CAirForce& unit) {
  // The old state is kept because a flight that has just left the view needs one more pass through
  // GoOn, or its last picture would stay on the maps.
  const bool bWasInView = unit.m_bInView;
  // Japanese flights, and enemy ones on their way home, are in view without a look at the
  // sightings. The CF_DATA_FREE flag shows the rest too; what then remains depends on IsInSight.
  unit.m_bInView = unit.m_nSide == kSideJapan || !unit.m_bOutward || CheckFlags[CF_DATA_FREE] ||
                   IsInSight(ActiveDoc(), unit.GetFlightPoint());
  if (CheckFlags[CF_AIR_FLIGHT_CHECK] && unit.m_bInView != bWasInView) Tell(unit.m_bInView ? "視界内" : "視界外");
  if (unit.m_bInView || bWasInView) GoOn();
}

// At high speed only every fourth step is painted.
void CPlayerStage::GoOn() {
  constexpr int kStepMs = 5;
  constexpr int kMostUnshown = 3;
  // Set before the early return, so that End knows of steps that were counted but not painted.
  m_bShown = true;
  // Starting from 0, three calls raise the count to 3 and return; the fourth fails the test, and
  // Refresh sets the count back to 0. Held steps skip the wait as well, which is where the speed
  // comes from.
  if (GBLFORCEMOVEHIGHSPEED && m_nUnshown < kMostUnshown) {
    ++m_nUnshown;
    return;
  }
  Refresh();
  if (HasDesktop()) Desktop().WaitFor(kStepMs);
}

void CPlayerStage::Refresh() {
  m_nUnshown = 0;
  m_bShown = true;
  RedrawMaps();
}

void CPlayerStage::RefreshGround() {
  RefreshMainMap();
  Refresh();
}

void CPlayerStage::SetBlinking(bool bOn) {
  if (CMainFrame* pFrame = GetMainFrame()) pFrame->SetBlinking(bOn);
}

void CPlayerStage::ShowUsMainland(bool bShow) {
  CMainFrame* const pFrame = GetMainFrame();
  if (!pFrame) return;
  // Coming back to the main map, bNoTitle keeps the phase from being announced a second time.
  bShow ? pFrame->ShowScreen(kScreenUsMap) : pFrame->ShowScreen(kScreenMainMap, {.bNoTitle = true});
}

// ---- news

// On the screens of events and diplomacy it has a place of its own, elsewhere a window as large as the text.
void CPlayerStage::Show(const CNotice& notice) {
  CMainFrame* const pFrame = GetMainFrame();
  // Without a main frame this is null, both casts give null, and the notice ends up in the window
  // below.
  CView* const pScreen = pFrame ? pFrame->GetActiveView() : nullptr;
  if (auto* const pEvents = dynamic_cast<CEventView*>(pScreen))
    pEvents->Show(notice);
  else if (auto* const pDiplomacy = dynamic_cast<CDiplomacyView*>(pScreen))
    pDiplomacy->Show(notice);
  else
    Ask({.strText = notice.strText, .strTitle = "情報", .nWrapColumns = 46, .strPicture = "infodsp6.bmp"});
}

void CPlayerStage::ShowMeeting(const CForce& fleet, const std::string& strText, bool bDay) {
  // The fleet stays marked until ShowNews returns, when the destructor clears the selection.
  const CShownOnMap shown(fleet);
  ShowNews(GetOrderMapFrame(), bDay ? kNewsFleetsByDay : kNewsFleetsByNight, strText);
}

void CPlayerStage::ShowSubmarines(const CForce& fleet, const std::string& strText) {
  const CShownOnMap shown(fleet);
  Tell(strText);
}

void CPlayerStage::ShowRaid(CBase& base) {
  const CShownOnMap shown(base);
  ShowNews(GetOrderMapFrame(), kNewsFleetRaid, base.GetName() + "に敵艦隊来襲！");
}

// On their own screen. Where it is left out, the phase passes in silence.
void CPlayerStage::ShowSquadron(const CForce* pSquadron, const std::string& strText) {
  CMainFrame* const pFrame = GetMainFrame();
  if (auto* const pView = pFrame ? dynamic_cast<CSubmarineView*>(pFrame->GetActiveView()) : nullptr)
    pView->ShowSquadron(pSquadron, strText);
}

// ---- battles

void CPlayerStage::Fight(CAirCombat& combat) {
  // The raid must have its target set by now; the dialog takes the place's name, weather and
  // message setting from it.
  const CBasePoint& target = *combat.GetUnit(CAirCombat::kRaid).m_pTarget;
  const int nWeather = ActiveDoc().GetWeather().GetWeatherAt(target);
  CAirCombatDlg(GetOrderMapFrame(), combat, target.GetName(), nWeather, GetRaidMessageMs(target) > 0).DoModal();
}

// The dialog is a temporary that lives to the end of the statement, so the caller goes on after
// the window has closed.
void CPlayerStage::Fight(CBaseRaid& raid) { CBaseAirRaidDlg(GetOrderMapFrame(), raid).DoModal(); }
void CPlayerStage::Fight(CFleetRaid& raid) { CFleetBombingDlg(GetOrderMapFrame(), raid).DoModal(); }
void CPlayerStage::Fight(CFleetBattle& battle) { CFleetBattleDlg(GetOrderMapFrame(), battle).DoModal(); }
void CPlayerStage::Fight(CSubmarineBattle& battle) { CSubBattleDlg(GetOrderMapFrame(), battle).DoModal(); }
void CPlayerStage::Fight(CShoreBombardment& bombardment) {
  // Done before GetOrderMapFrame is asked, so the parent is chosen with the large map already
  // aside.
  PutLargeMapAside();
  CShipCannonBattleDlg(GetOrderMapFrame(), bombardment).DoModal();
}

CLandBattleResult CPlayerStage::Fight(CLandBattle& battle) {
  PutLargeMapAside();
  // Named rather than temporary, because the result is read after the window has closed.
  CLandBattleDlg dialog(GetOrderMapFrame(), battle);
  dialog.DoModal();
  return dialog.GetResult();
}

// On the map, or on the chart of the squadrons beyond it.
void CPlayerStage::RaidHarbour(const CForce& attacker, const std::function<void(CSeaBattleScreen&)>& attack) {
  PutLargeMapAside();
  // Needs a main frame with an active view. The attack is drawn over that view, whichever screen
  // it belongs to.
  CView& screen = *GetMainFrame()->GetActiveView();
  auto* const pChart = dynamic_cast<CSubmarineView*>(&screen);
  if (pChart) pChart->CallOut(&attacker);
  CHarbourAttackWnd seen(screen);
  // The caller's function runs the whole attack here. The attacker is called out on the chart
  // before it and released after it, and the screen it draws on ends with this method.
  attack(seen);
  if (pChart) pChart->CallOut(nullptr);
}

// ---- before the first turn

void CPlayerStage::Choose(CKavrelDoc& doc, EOpeningChoice choice) {
  switch (choice) {
    case kChooseSettings:
      CSinarioSettingDlg(nullptr, doc, true).DoModal();
      break;
    case kChooseHistory:
      CHistorySettingsDlg(nullptr, doc.GetSinarioHeader()).DoModal();
      break;
    case kChooseDeployment:
      COpeningDeployDlg(nullptr).DoModal();
      break;
    case kChooseCarrierAircraft:
      COpeningClassesDlg(nullptr).DoModal();
  }
}

bool CPlayerStage::WantsEditor() { return AskYesNo("エディタを使用しますか？", 2) == 1; }

// ---- fleets and aircraft

void CPlayerStage::PlanSeaSupply(CForce& force) { CSeaSupplyDlg(nullptr, force).DoModal(); }

// The start is either a base or a force; whatever is not a base is taken as a force. An answer
// other than kFormed counts as no sortie.
bool CPlayerStage::Organize(CBasePoint& start, const CAirTask& task, CAirSortie& sortie) {
  CWnd* const pParent = GetOrderMapFrame();
  const EAirAnswer answer = start.IsBase() ? OrganizeBaseSortie(pParent, *start.AsBase(), task, sortie)
                                           : OrganizeFleetSortie(pParent, *start.AsForce(), task, sortie);
  return answer == EAirAnswer::kFormed;
}

void CPlayerStage::LandOnDeck(CForce& fleet, CAirForce& unit) {
  // The player is asked about Japanese fleets; for the others the base class decides without a
  // window.
  fleet.IsJapanese() ? AskLandingOnFleet(GetOrderMapFrame(), fleet, unit) : CStage::LandOnDeck(fleet, unit);
}

EBattleForm CPlayerStage::ChooseBattle(CForce& japanese, CForce& allied, bool bJapaneseMove, bool bDay) {
  CFleetBattleTacticsDlg dialog(GetOrderMapFrame(), japanese, allied, bJapaneseMove, bDay);
  dialog.DoModal();
  // The result of DoModal is not looked at: the form is whatever the dialog holds, however it was
  // closed.
  return dialog.GetForm();
}

ESubmarineBattle CPlayerStage::ChooseEngagement(CForce& boats, CForce& fleet, const CSubmarineDetection& detection,
                                                int nWeather) {
  const CShownOnMap shown(fleet);
  CSubEngageDlg dialog(GetOrderMapFrame(), boats, fleet, detection, nWeather);
  dialog.DoModal();
  return dialog.GetBattle();
}

CForce* CPlayerStage::SplitFleet(CForce& fleet) { return AskFleetSplit(GetOrderMapFrame(), fleet, true); }

bool CPlayerStage::ChooseSweeping(const CForce& fleet, const CBase& base, EMinesweeping& sweeping) {
  return AskMinefield(GetOrderMapFrame(), fleet, base, sweeping);
}

// ---- on land

bool CPlayerStage::OrganizeLanding(CForce& fleet, const CCarryList* pDrop, CLandAttack& attack) {
  CLandingOrganizeDlg dialog(GetOrderMapFrame(), fleet, attack.target, pDrop);
  // Without kOk nothing is taken from the ships, and attack keeps the force and ammunition it came
  // with.
  if (dialog.DoModal() != kOk) return false;
  dialog.m_landing.TakeFromShips(attack.force, attack.nAmmunition);
  return true;
}

void CPlayerStage::Embark(CForce& fleet, const CLandList& survivors, int nAmmunition) {
  if (survivors.GetTotal() == 0 && nAmmunition == 0) return;
  // Room is tested on a temporary embarkation before the dialog opens. A fleet without room gets
  // the message that troops and ammunition are lost, and no choice.
  if (!CEmbarkation(fleet, survivors, nAmmunition).HasRoom())
    return Tell(fleet.GetName() + "には乗せる余地がありません。\n残った部隊と弾薬は失われました。");
  CLandEmbarkDlg(GetOrderMapFrame(), fleet, survivors, nAmmunition, LandWork().m_strAttackHQ).DoModal();
}

void CPlayerStage::OrganizeDefence(const CLandAttack& attack, CLandDefence& defence) {
  CBase& base = attack.target;
  const CBasePoint& attacker = attack.source;
  {
    // The inner block ends the mark on the base before the defence dialog opens.
    const CShownOnMap shown(base);
    Tell(base.GetName() + "に" + attacker.GetName() + "からの" + (attacker.IsBase() ? "攻撃！" : "上陸！"));
  }
  CLandDefenceOrganizeDlg dialog(GetOrderMapFrame(), base, attacker, attack.force);
  if (dialog.m_order.GetUnits().GetListSize() > 0) dialog.DoModal();  // an empty place falls without a question
  // Runs even when the dialog was skipped or dismissed, so defence is filled from the order as it
  // then stands.
  dialog.m_order.TakeFromDefendedBase(defence.force, defence.nAmmunition);
}

void CPlayerStage::Withdraw(CBase& base) { LeadRetreat(base); }
