#include "orders/land/landing_stage.h"

#include "combat/land/land_attack_dialog.h"
#include "combat/land/land_battle_dialog.h"
#include "doc/kavrel_doc.h"
#include "doc/work/land_operation_work.h"
#include "info/info_windows.h"
#include "orders/fleet/base_choice_dialog.h"
#include "orders/land/landing_dialog.h"

bool CLandingStage::OrganizeLanding(CForce& fleet, CBase& base, const CCarryList* pDrop) {
  CLandingOrganizeDlg dialog(m_pParent, fleet, base, pDrop);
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

bool ChooseDropSupport(CWnd* pParent, CBase& target, const CCarryList& troops) {
  CBaseSelectDlg choice(pParent, kAttackOrigin, target);
  if (choice.DoModal() != kOk) return false;
  CLandOperationWork& work = *ActiveDoc().Work().m_pLandOperation;
  work.m_AttackForce.RemoveAll();
  work.m_nAttackAmmo = 0;
  if (CForce* pFleet = choice.GetFleet()) {
    work.m_pLandAttacker = pFleet;
    return true;
  }
  CLandAttackOrganizeDlg organisation(pParent, *choice.GetBase(), target, &troops);
  if (organisation.DoModal() != kOk) return false;
  organisation.m_attack.TakeFromSourceBase(work.m_AttackForce, work.m_nAttackAmmo);
  work.m_pLandAttacker = choice.GetBase();
  return true;
}
