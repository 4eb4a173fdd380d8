#include "orders/land/landing.h"

#include "data/forces/air_force.h"
#include "data/forces/ship_turn_rules.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "data/world/history.h"
#include "doc/kavrel_doc.h"
#include "doc/work/land_operation_work.h"
#include "orders/land/landing_order.h"
#include "ui/question.h"

bool CLandingScreen::OrganizeLanding(CForce& fleet, CBase& base, const CCarryList* pDrop) {
  CLandingOrder landing(ActiveDoc(), fleet, base, pDrop);
  landing.TakeAll();
  landing.EndUnits();
  landing.TakeAll();
  CLandOperationWork& work = *ActiveDoc().Work().m_pLandOperation;
  landing.TakeFromShips(work.m_AttackForce, work.m_nAttackAmmo);
  return pDrop || work.m_AttackForce.GetTotal() > 0;
}

ELandingEnd LandOnBase(CKavrelDoc& doc, CForce& fleet, CBase& base, CLandingScreen& screen, const CCarryList* pDrop) {
  CLandOperationWork& work = *doc.Work().m_pLandOperation;
  CHistoryArray& history = doc.GetHistoryArray();
  const bool bOwnEntry = !history.GetOpenEntry();
  if (bOwnEntry) history.AddEntry(fleet.IsJapanese() ? kHistoryLandingAttack : kHistoryLandingDefence, &base);
  const auto end = [&](ELandingEnd nEnd) {
    if (bOwnEntry && history.GetOpenEntry()) history.CloseEntry();
    return nEnd;
  };

  const CRef<CForce> pFleet = &fleet;
  fleet.m_bLandOperationDone = true;
  switch (ApproachBase(doc, fleet, base, true, screen)) {
    case kTurnedAway:
      return end(kLandingTurnedAway);
    case kApproachLost:
      return end(kLandingFleetLost);
    default:
      break;
  }
  if (!pFleet) return end(kLandingFleetLost);

  work.m_pLandAttacker = &fleet;
  work.m_pLandTarget = &base;
  work.m_AttackForce.RemoveAll();
  work.m_nAttackAmmo = 0;
  const CShipArray ships = fleet.GetShips();
  if (!fleet.IsJapanese()) {
    work.m_nAttackAmmo = UnloadLandUnits(ships, work.m_AttackForce, true);
    if (work.m_AttackForce.GetTotal() == 0) return end(kNobodyToLand);
    return end(AttackJapaneseBase(doc, nullptr, screen) == kJapaneseBaseFell ? kBaseTaken : kAttackRepulsed);
  }
  const bool bHasCargo = std::any_of(ships.begin(), ships.end(), [](const CShip* p) {
    return p->m_pClass->m_nCargo > 0 && p->m_pCargoList && p->m_pCargoList->CountLandUnits() > 0;
  });
  if (!bHasCargo && !pDrop) {
    Tell("上陸可能戦力なし、上陸中止");
    return end(kNobodyToLand);
  }
  if (bHasCargo && !screen.OrganizeLanding(fleet, base, pDrop)) return end(kLandingCalledOff);
  if (pDrop) {
    work.m_AttackForce.AddCargoLandUnitsAsReady(*pDrop);
    work.m_nAttackAmmo += pDrop->GetAmmunitionQuantity();
  }
  return end(AttackAlliedBase(doc, screen) == kAlliedBaseFell ? kBaseTaken : kAttackRepulsed);
}

void AttackAfterDrop(CKavrelDoc& doc, CAirForce& unit, CBase& base, CLandingScreen& screen) {
  CLandOperationWork& work = *doc.Work().m_pLandOperation;
  work.m_AirborneCargo = std::exchange(*unit.m_pCargo, {});
  work.m_bAirMission = true;
  CBasePoint* const pSupport = std::exchange(work.m_bJointAttack, false) ? work.m_pLandAttacker.Get() : nullptr;
  if (!pSupport) {
    Tell("協同攻撃実施不能、空挺部隊全滅！");
  } else if (pSupport->IsForce()) {
    const ELandingEnd nEnd = LandOnBase(doc, static_cast<CForce&>(*pSupport), base, screen, &work.m_AirborneCargo);
    if (nEnd == kLandingFleetLost) Tell("協同攻撃実施不能、空挺部隊全滅！");
  } else {
    work.m_AttackForce.AddCargoLandUnitsAsReady(work.m_AirborneCargo);
    work.m_nAttackAmmo += work.m_AirborneCargo.GetAmmunitionQuantity();
    work.m_pLandTarget = &base;
    AttackAlliedBase(doc, screen);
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
