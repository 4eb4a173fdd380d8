/*
 * Brings paratroopers who have landed together with their support, which waits in the land
 * operation work as an origin, its units and its ammunition. The attack empties what it uses
 * there, while calling off gives a base its share back. Both set the origin to null at once, so
 * the same support can't serve twice.
 */
#include "orders/land/airborne_attack.h"

#include "combat/land/land_operation.h"
#include "data/forces/air_force.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "doc/kavrel_doc.h"
#include "doc/work/land_operation_work.h"
#include "orders/land/landing.h"
#include "ui/question.h"

void AttackAfterDrop(CKavrelDoc& doc, CAirForce& unit, CBase& base, CStage& stage) {
  CLandOperationWork& work = *doc.Work().m_pLandOperation;
  // The cargo leaves the aircraft before the support is looked at, so they are empty afterwards
  // even where no attack follows.
  const CCarryList dropped = std::exchange(*unit.m_pCargo, {});
  CBasePoint* const pSupport = std::exchange(work.m_pDropSupport, nullptr);
  if (!pSupport) {
    Tell("協同攻撃実施不能、空挺部隊全滅！");
  } else if (pSupport->IsForce()) {
    if (!GoAshore(doc, *pSupport->AsForce(), base, stage, &dropped)) Tell("協同攻撃実施不能、空挺部隊全滅！");
  } else {
    CLandAttack attack{.source = *pSupport,
                       .target = base,
                       .force = std::exchange(work.m_SupportForce, {}),
                       .nAmmunition = std::exchange(work.m_nSupportAmmunition, 0),
                       .pDrop = &dropped};
    attack.force.AddCargoLandUnitsAsReady(dropped);
    attack.nAmmunition += dropped.GetAmmunitionQuantity();
    AttackAlliedBase(doc, attack, stage);
  }
}

void CallOffDropSupport(CKavrelDoc& doc) {
  CLandOperationWork& work = *doc.Work().m_pLandOperation;
  const CRef<CBasePoint> pSupport = std::exchange(work.m_pDropSupport, nullptr);
  if (CBase* const pSource = pSupport ? pSupport->AsBase() : nullptr) {
    pSource->m_LandList.Add(work.m_SupportForce);
    pSource->m_StockNotMoved.AddAmount(kAmmunition, work.m_nSupportAmmunition);
    // The oil is worked out from the units, so this must come before they are removed below. A
    // fleet gets nothing back here.
    pSource->m_StockNotMoved.AddAmount(kLightOil, work.m_SupportForce.GetLightOilUse());
    if (!work.m_strAttackHQ.empty()) pSource->m_strArmyHQ = std::exchange(work.m_strAttackHQ, {});
  }
  work.m_SupportForce.RemoveAll();
  work.m_nSupportAmmunition = 0;
}
