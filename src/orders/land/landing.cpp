/*
 * Carries a landing from the checks through the approach to the battle. LandOnBase opens a history
 * entry around GoAshore, which brings the fleet in, gathers the force and starts the attack. A
 * Japanese fleet's force is organised through the stage, any other fleet unloads without asking.
 * Paratroopers already on the ground join just before the battle.
 */
#include "orders/land/landing.h"

#include "combat/land/land_operation.h"
#include "data/forces/ship_array.h"
#include "data/forces/troops_aboard.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "data/world/history.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "orders/fleet/approach.h"
#include "orders/land/landing_order.h"
#include "orders/order_checks.h"
#include "ui/question.h"

bool CStage::OrganizeLanding(CForce& fleet, const CCarryList* pDrop, CLandAttack& attack) {
  CLandingOrder landing(ActiveDoc(), fleet, attack.target, pDrop);
  // The first call chooses units, the second, after EndUnits, ammunition.
  landing.TakeAll();
  landing.EndUnits();
  landing.TakeAll();
  landing.TakeFromShips(attack.force, attack.nAmmunition);
  return pDrop || attack.force.GetTotal() > 0;
}

bool GoAshore(CKavrelDoc& doc, CForce& fleet, CBase& base, CStage& stage, const CCarryList* pDrop) {
  // The approach can end with the fleet gone, so this reference is tested before the fleet is used
  // again.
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
    // This assigns the ammunition, so addDropped, which adds to it, has to come afterwards.
    attack.nAmmunition = UnloadLandUnits(ships, attack.force, true);
    addDropped();
    if (attack.force.GetTotal() > 0) AttackJapaneseBase(doc, attack, stage);
    return true;
  }
  const bool bHasCargo = ships.HasTroopsAboard();
  if (!bHasCargo && !pDrop) return Tell("上陸可能戦力なし、上陸中止"), true;
  // Giving up here also leaves the paratroopers out of any battle, since they have not been added
  // yet.
  if (bHasCargo && !stage.OrganizeLanding(fleet, pDrop, attack)) return true;
  addDropped();
  AttackAlliedBase(doc, attack, stage);
  return true;
}

CRefusal CheckLanding(CKavrelDoc& doc, const CForce& fleet, const CBase& base) {
  if (const CRefusal why = CheckLandOperations(doc, fleet)) return why;
  if (const CRefusal why = CheckLandings(doc, fleet)) return why;
  return CheckWeatherToLand(doc, base);
}

CRefusal LandOnBase(CKavrelDoc& doc, CForce& fleet, CBase& base, CStage& stage, const CCarryList* pDrop) {
  if (const CRefusal why = CheckLanding(doc, fleet, base)) return why;
  CHistoryArray& history = doc.GetHistoryArray();
  history.AddEntry(fleet.IsJapanese() ? kHistoryLandingAttack : kHistoryLandingDefence, &base);
  GoAshore(doc, fleet, base, stage, pDrop);
  // The entry may no longer be open after GoAshore. Its result is not passed on: a null refusal
  // means only that the order was carried out, even if the fleet was lost.
  if (history.GetOpenEntry()) history.CloseEntry();
  return nullptr;
}
