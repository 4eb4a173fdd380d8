#include "orders/land/landing.h"

#include "combat/land/land_operation.h"
#include "data/forces/air_force.h"
#include "data/forces/ship_turn_rules.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "data/world/history.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "doc/weather_queries.h"
#include "doc/work/land_operation_work.h"
#include "orders/fleet/approach.h"
#include "orders/land/landing_order.h"
#include "orders/order_checks.h"
#include "ui/question.h"

bool CStage::OrganizeLanding(CForce& fleet, CBase& base, const CCarryList* pDrop) {
  CLandingOrder landing(ActiveDoc(), fleet, base, pDrop);
  landing.TakeAll();
  landing.EndUnits();
  landing.TakeAll();
  CLandOperationWork& work = *ActiveDoc().Work().m_pLandOperation;
  landing.TakeFromShips(work.m_AttackForce, work.m_nAttackAmmo);
  return pDrop || work.m_AttackForce.GetTotal() > 0;
}

namespace {

// With the paratroopers who have come down already. False: the fleet was lost on its way in.
bool Land(CKavrelDoc& doc, CForce& fleet, CBase& base, CStage& stage, const CCarryList* pDrop) {
  CLandOperationWork& work = *doc.Work().m_pLandOperation;
  const CRef<CForce> pFleet = &fleet;
  fleet.m_bLandOperationDone = true;
  const EApproachEnd approach = ApproachBase(doc, fleet, base, pDrop ? kForDrop : kToLand, stage);
  if (approach != kApproached || !pFleet) return approach == kTurnedAway;

  work.m_pLandAttacker = &fleet;
  work.m_pLandTarget = &base;
  work.m_AttackForce.RemoveAll();
  work.m_nAttackAmmo = 0;
  const CShipArray ships = fleet.GetShips();
  if (!fleet.IsJapanese()) {
    work.m_nAttackAmmo = UnloadLandUnits(ships, work.m_AttackForce, true);
    if (work.m_AttackForce.GetTotal() > 0) AttackJapaneseBase(doc, nullptr, stage);
    return true;
  }
  const bool bHasCargo = std::any_of(ships.begin(), ships.end(), [](const CShip* p) {
    return p->m_pClass->m_nCargo > 0 && p->m_pCargoList && p->m_pCargoList->CountLandUnits() > 0;
  });
  if (!bHasCargo && !pDrop) return Tell("上陸可能戦力なし、上陸中止"), true;
  if (bHasCargo && !stage.OrganizeLanding(fleet, base, pDrop)) return true;
  if (pDrop) {
    work.m_AttackForce.AddCargoLandUnitsAsReady(*pDrop);
    work.m_nAttackAmmo += pDrop->GetAmmunitionQuantity();
  }
  AttackAlliedBase(doc, stage);
  return true;
}

}  // namespace

CRefusal CheckLanding(CKavrelDoc& doc, const CForce& fleet, const CBase& base) {
  if (const CRefusal why = CheckLandOperations(doc, fleet)) return why;
  if (const CRefusal why = CheckLandings(doc, fleet)) return why;
  return IsClearOrCloudyAt(doc, base) ? nullptr : "悪天候上陸戦不可";
}

CRefusal LandOnBase(CKavrelDoc& doc, CForce& fleet, CBase& base, CStage& stage) {
  if (const CRefusal why = CheckLanding(doc, fleet, base)) return why;
  CHistoryArray& history = doc.GetHistoryArray();
  history.AddEntry(fleet.IsJapanese() ? kHistoryLandingAttack : kHistoryLandingDefence, &base);
  Land(doc, fleet, base, stage, nullptr);
  if (history.GetOpenEntry()) history.CloseEntry();
  return nullptr;
}

void AttackAfterDrop(CKavrelDoc& doc, CAirForce& unit, CBase& base, CStage& stage) {
  CLandOperationWork& work = *doc.Work().m_pLandOperation;
  work.m_AirborneCargo = std::exchange(*unit.m_pCargo, {});
  work.m_bAirMission = true;
  CBasePoint* const pSupport = std::exchange(work.m_bJointAttack, false) ? work.m_pLandAttacker.Get() : nullptr;
  if (!pSupport) {
    Tell("協同攻撃実施不能、空挺部隊全滅！");
  } else if (pSupport->IsForce()) {
    if (!Land(doc, static_cast<CForce&>(*pSupport), base, stage, &work.m_AirborneCargo))
      Tell("協同攻撃実施不能、空挺部隊全滅！");
  } else {
    work.m_AttackForce.AddCargoLandUnitsAsReady(work.m_AirborneCargo);
    work.m_nAttackAmmo += work.m_AirborneCargo.GetAmmunitionQuantity();
    work.m_pLandTarget = &base;
    AttackAlliedBase(doc, stage);
  }
  work.m_AirborneCargo.RemoveAll();
  work.m_bAirMission = false;
  work.m_pLandAttacker = nullptr;
}

void CallOffDropSupport(CKavrelDoc& doc) {
  CLandOperationWork& work = *doc.Work().m_pLandOperation;
  if (!std::exchange(work.m_bJointAttack, false)) return;
  if (work.m_pLandAttacker && work.m_pLandAttacker->IsBase()) {
    auto& source = static_cast<CBase&>(*work.m_pLandAttacker);
    source.m_LandList.Add(work.m_AttackForce);
    source.m_StockNotMoved.AddAmount(kAmmunition, work.m_nAttackAmmo);
    source.m_StockNotMoved.AddAmount(kLightOil, work.m_AttackForce.GetLightOilUse());
    if (!work.m_strAttackHQ.empty()) source.m_strArmyHQ = std::exchange(work.m_strAttackHQ, {});
  }
  work.m_AttackForce.RemoveAll();
  work.m_nAttackAmmo = 0;
  work.m_pLandAttacker = nullptr;
}
