/*
 * Puts the steps of a landing before the player as dialogs and messages. The results pass through
 * the land operation work of the active document: OrganizeLanding() or ChooseDropSupport() fills
 * the attacking force there, OrganizeDefence() shows it to the defender and stores his force
 * beside it, and Withdraw() works on the evacuees. Most steps build a dialog, run it and take over
 * its outcome only afterwards.
 */
#include "orders/land/landing_stage.h"

#include "combat/land/land_attack_dialog.h"
#include "combat/land/land_battle_dialog.h"
#include "combat/land/retreat_dialog.h"
#include "combat/land/sortie_dialog.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "doc/map_selection.h"
#include "doc/work/land_operation_work.h"
#include "doc/work/map_display_work.h"
#include "frame/frame_services.h"
#include "orders/fleet/base_choice_dialog.h"
#include "orders/land/embark_dialog.h"
#include "orders/land/landing_dialog.h"
#include "ui/question.h"

// Who turns away leaves the paratroopers to their fate.
bool CLandingStage::ChooseSweeping(const CForce& fleet, const CBase& base, EMinesweeping& sweeping) {
  if (m_approach.ChooseSweeping(fleet, base, sweeping)) return true;
  sweeping = kNoSweeping;
  // Without an air mission this is false at once and no question appears. With one, only the
  // answer 1 breaks off; any other returns true, and the attack goes on with kNoSweeping set
  // above.
  return ActiveDoc().Work().m_pLandOperation->m_bAirMission &&
         AskYesNo("降下した空挺部隊は全滅しますが、\n協同攻撃を中止しますか？") != 1;
}

bool CLandingStage::OrganizeLanding(CForce& fleet, CBase& base, const CCarryList* pDrop) {
  CLandingOrganizeDlg dialog(m_pParent, fleet, base, pDrop);
  // A cancelled dialog leaves the cargo aboard and the attacking force in the work as it was,
  // since only TakeFromShips() moves anything.
  if (dialog.DoModal() != kOk) return false;
  CLandOperationWork& work = *ActiveDoc().Work().m_pLandOperation;
  dialog.m_landing.TakeFromShips(work.m_AttackForce, work.m_nAttackAmmo);
  return true;
}

CLandBattleResult CLandingStage::Fight(CLandBattle& battle) {
  CLandBattleDlg dialog(m_pParent, battle);
  dialog.DoModal();
  return dialog.GetResult();
}

void CLandingStage::OrganizeDefence(CBase& base) {
  CLandOperationWork& work = *ActiveDoc().Work().m_pLandOperation;
  const CBasePoint& attacker = *work.m_pLandAttacker;
  // The base is selected on the maps just for the message; both changes need a redraw to be seen.
  SelectPoint(ActiveDoc(), &base);
  RedrawMaps();
  Tell(base.GetName() + "に" + attacker.GetName() + "からの" + (attacker.IsBase() ? "攻撃！" : "上陸！"));
  SelectPoint(ActiveDoc(), nullptr);
  RedrawMaps();
  CLandDefenceOrganizeDlg dialog(m_pParent, base, attacker, work.m_AttackForce);
  // The result isn't asked for: however the dialog ends, the defence that stands in it is taken.
  dialog.DoModal();
  dialog.m_sortie.TakeFromDefendedBase(work.m_DefenceForce, work.m_nDefenceAmmo);
}

// One refuge after the other, until all are gone or the rest is given up.
void CLandingStage::Withdraw(CBase& base) {
  CLandOperationWork& work = *ActiveDoc().Work().m_pLandOperation;
  if (work.m_Evacuees.GetUsedTotal() == 0) return;
  Tell("退却先根拠地を選択してください。");
  while (work.m_Evacuees.GetUsedTotal() > 0) {
    CBaseSelectDlg choice(m_pParent, kRefuge, base);
    if (choice.DoModal() != kOk) {
      // Answer 1 gives up all who are still left. Any other goes back to the choice of a base.
      if (Ask({.strText = "未退却戦力は失われます", .strSecond = "キャンセル"}) == 1) return;
      continue;
    }
    CRetreatOrder retreat(ActiveDoc(), work.m_Evacuees, work.m_EvacueeSupplies, base, *choice.GetBase());
    // Without OK nobody marches, the total stays the same, and the loop asks for a refuge again.
    if (CLandRetreatDlg(m_pParent, retreat, base, *choice.GetBase(), work.m_strRetreatHQ).DoModal() == kOk)
      retreat.March();
  }
}

void CLandingStage::Embark(CForce& fleet, const CLandList& survivors, int nAmmunition) {
  if (survivors.GetTotal() == 0 && nAmmunition == 0) return;
  // The check for room needs no dialog, so a full fleet gets only the message, and the survivors
  // are given up.
  if (!CEmbarkation(fleet, survivors, nAmmunition).HasRoom())
    return Tell(fleet.GetName() + "には乗せる余地がありません。\n残った部隊と弾薬は失われました。");
  CLandEmbarkDlg(m_pParent, fleet, survivors, nAmmunition, ActiveDoc().Work().m_pLandOperation->m_strAttackHQ)
      .DoModal();
}

bool ChooseDropSupport(CWnd* pParent, CBase& target, const CCarryList& troops) {
  CBaseSelectDlg choice(pParent, kAttackOrigin, target);
  const bool bChosen = choice.DoModal() == kOk;
  // Has to stand before the early return, so that the mark goes away after a cancelled choice,
  // too.
  ActiveDoc().Work().m_pMapDisplay->m_pMarkedOrigin = nullptr;
  if (!bChosen) return false;
  CLandOperationWork& work = *ActiveDoc().Work().m_pLandOperation;
  // Emptied for both ways. A fleet joins with no force yet, as its troops are chosen at the
  // landing; a base fills it below. If the player cancels that second dialog, the force stays
  // empty, and attacker and joint flag are not set.
  work.m_AttackForce.RemoveAll();
  work.m_nAttackAmmo = 0;
  if (CForce* pFleet = choice.GetFleet()) {
    work.m_pLandAttacker = pFleet;
    return work.m_bJointAttack = true;
  }
  CLandAttackOrganizeDlg organisation(pParent, *choice.GetBase(), target, &troops);
  if (organisation.DoModal() != kOk) return false;
  organisation.m_attack.TakeFromSourceBase(work.m_AttackForce, work.m_nAttackAmmo);
  work.m_pLandAttacker = choice.GetBase();
  return work.m_bJointAttack = true;
}
