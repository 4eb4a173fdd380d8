#include "orders/land/landing.h"

#include "combat/land/land_operation.h"
#include "data/forces/air_force.h"
#include "data/forces/ship_array.h"
#include "data/forces/troops_aboard.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "data/world/history.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "doc/work/land_operation_work.h"
#include "orders/fleet/approach.h"
#include "orders/land/landing_order.h"
#include "orders/order_checks.h"
#include "ui/question.h"

bool CStage::OrganizeLanding(CForce& fleet, const CCarryList* pDrop, CLandAttack& attack) {
  CLandingOrder landing(ActiveDoc(), fleet, attack.target, pDrop);
  landing.TakeAll();
  landing.EndUnits();
  landing.TakeAll();
  landing.TakeFromShips(attack.force, attack.nAmmunition);
  return pDrop || attack.force.GetTotal() > 0;
}

namespace {

// With the paratroopers who have come down already. False: the fleet was lost on its way in.
bool Land(CKavrelDoc& doc, CForce& fleet, CBase& base, CStage& stage, const CCarryList* pDrop) {
  const CRef<CForce> pFleet = &fleet;
  fleet.m_bLandOperationDone = true;
  const EApproachEnd approach = ApproachBase(doc, fleet, base, pDrop ? kForDrop : kToLand, stage);
  if (approach != kApproached || !pFleet) return approach == kTurnedAway;

  CLandAttack attack{.source = fleet, .target = base, .pDrop = pDrop};
  const CShipArray ships = fleet.GetShips();
  const auto addDropped = [&] {
    if (!pDrop) return;
    attack.force.AddCargoLandUnitsAsReady(*pDrop);
    attack.nAmmunition += pDrop->GetAmmunitionQuantity();
  };
  if (!fleet.IsJapanese()) {
    attack.nAmmunition = UnloadLandUnits(ships, attack.force, true);
    addDropped();
    if (attack.force.GetTotal() > 0) AttackJapaneseBase(doc, attack, stage);
    return true;
  }
  const bool bHasCargo = ships.HasTroopsAboard();
  if (!bHasCargo && !pDrop) return Tell("上陸可能戦力なし、上陸中止"), true;
  if (bHasCargo && !stage.OrganizeLanding(fleet, pDrop, attack)) return true;
  addDropped();
  AttackAlliedBase(doc, attack, stage);
  return true;
}

}  // namespace

CRefusal CheckLanding(CKavrelDoc& doc, const CForce& fleet, const CBase& base) {
  if (const CRefusal why = CheckLandOperations(doc, fleet)) return why;
  if (const CRefusal why = CheckLandings(doc, fleet)) return why;
  return CheckWeatherToLand(doc, base);
}

CRefusal LandOnBase(CKavrelDoc& doc, CForce& fleet, CBase& base, CStage& stage, const CCarryList* pDrop) {
  if (const CRefusal why = CheckLanding(doc, fleet, base)) return why;
  CHistoryArray& history = doc.GetHistoryArray();
  history.AddEntry(fleet.IsJapanese() ? kHistoryLandingAttack : kHistoryLandingDefence, &base);
  Land(doc, fleet, base, stage, pDrop);
  if (history.GetOpenEntry()) history.CloseEntry();
  return nullptr;
}

void AttackAfterDrop(CKavrelDoc& doc, CAirForce& unit, CBase& base, CStage& stage) {
  CLandOperationWork& work = *doc.Work().m_pLandOperation;
  const CCarryList dropped = std::exchange(*unit.m_pCargo, {});
  CBasePoint* const pSupport = std::exchange(work.m_pDropSupport, nullptr);
  if (!pSupport) {
    Tell("協同攻撃実施不能、空挺部隊全滅！");
  } else if (pSupport->IsForce()) {
    if (!Land(doc, *pSupport->AsForce(), base, stage, &dropped)) Tell("協同攻撃実施不能、空挺部隊全滅！");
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
    pSource->m_StockNotMoved.AddAmount(kLightOil, work.m_SupportForce.GetLightOilUse());
    if (!work.m_strAttackHQ.empty()) pSource->m_strArmyHQ = std::exchange(work.m_strAttackHQ, {});
  }
  work.m_SupportForce.RemoveAll();
  work.m_nSupportAmmunition = 0;
}
