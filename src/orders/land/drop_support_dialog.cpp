/*
 * Asks where the support comes from and, for a base, which units it sends. The choice stays in the
 * land operation work until the drop, and the origin is entered last, once the choice is complete.
 */
#include "orders/land/drop_support_dialog.h"

#include "combat/land/land_attack_dialog.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "doc/work/land_operation_work.h"
#include "doc/work/map_display_work.h"
#include "orders/base_choice_dialog.h"

bool ChooseDropSupport(CWnd* pParent, CBase& target, const CAirForce& drop) {
  CBaseSelectDlg choice(pParent, kDropSupport, target);
  const bool bChosen = choice.DoModal() == kOk;
  // The mark on the map goes away whether or not he has chosen.
  ActiveDoc().Work().m_pMapDisplay->m_pMarkedOrigin = nullptr;
  if (!bChosen) return false;
  CLandOperationWork& work = *ActiveDoc().Work().m_pLandOperation;
  // A fleet brings its own troops, so nothing from an earlier choice may remain here.
  work.m_SupportForce.RemoveAll();
  work.m_nSupportAmmunition = 0;
  if (CForce* pFleet = choice.GetFleet()) {
    work.m_pDropSupport = pFleet;
    return true;
  }
  CLandAttackOrganizeDlg organisation(pParent, *choice.GetBase(), target, &drop);
  if (organisation.DoModal() != kOk) return false;
  organisation.m_attack.TakeFromSourceBase(work.m_SupportForce, work.m_nSupportAmmunition);
  work.m_pDropSupport = choice.GetBase();
  return true;
}
