/*
 * Takes the idle fleets one at a time in random order: the Japanese ones sail or wait, then the
 * Allied ones wait.
 */
#include "orders/fleet/rute_movement.h"

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "doc/fleet_fuel.h"
#include "doc/kavrel_doc.h"
#include "doc/map_selection.h"
#include "doc/stage.h"
#include "orders/fleet/sea_supply.h"
#include "orders/fleet/voyage.h"

void MoveFleetsAtSea(CKavrelDoc& doc, CStage& stage) {
  const CForceArray& forces = doc.GetForceArray();
  // The search starts afresh in each round, so the loop ends only if sailing or waiting leaves the
  // fleet no longer idle.
  while (const CRef<CForce> pForce = forces.FindRandomIdleForce(kSideJapan)) {
    if (pForce->m_nVoyageMode == kVoyageRute || pForce->m_nVoyageMode == kVoyagePlotted) {
      SailForce(doc, *pForce, stage);
      continue;
    }
    OfferSeaSupply(doc, *pForce, stage);
    WaitAtSea(doc, *pForce);
    if (pForce && pForce->GetShips().AnyFuelBelowFiveMoves())
      TellAt(doc, stage, *pForce, pForce->GetName() + "燃料欠乏の恐れあり", "警告");
  }
  while (CForce* pForce = forces.FindRandomIdleForce(kSideAllies)) WaitAtSea(doc, *pForce);
}
