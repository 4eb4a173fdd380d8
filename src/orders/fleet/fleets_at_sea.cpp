/*
 * Gives the forces at sea that are still idle their turn, first those of Japan, then those of the
 * Allies. Each round draws one at random, and the loops end only because sailing or waiting takes
 * a force out of the idle ones.
 */
#include "orders/fleet/fleets_at_sea.h"

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "doc/fleet_fuel.h"
#include "doc/kavrel_doc.h"
#include "doc/map_selection.h"
#include "doc/stage.h"
#include "orders/fleet/sea_supply.h"
#include "orders/fleet/voyage.h"

namespace {

CForce* FindRandomIdleForce(const CForceArray& forces, int nSide) {
  // The bag yields each index once in random order, then a negative number. It is filled anew for
  // each call, as the array may have changed.
  CIDSelect bag;
  bag.Fill(forces.GetSize());
  for (int i = bag.Draw(); i >= 0; i = bag.Draw()) {
    CForce* p = forces[i];
    if (p->m_nSide == nSide && !p->IsAtBase() && !p->m_bSeaOperationDone) return p;
  }
  return nullptr;
}

}  // namespace

void MoveFleetsAtSea(CKavrelDoc& doc, CStage& stage) {
  constexpr int kFewMoves = 5;
  // With a fuel use of 30, a ship counts as nearly dry below 150.
  const auto isNearlyDry = [](const CShip& ship) { return ship.m_nHeavyOil < kFewMoves * ship.m_pClass->m_nFuelUse; };
  const CForceArray& forces = doc.GetForceArray();
  while (const CRef<CForce> pForce = FindRandomIdleForce(forces, kSideJapan)) {
    if (pForce->m_nVoyageMode == kVoyageRute || pForce->m_nVoyageMode == kVoyagePlotted) {
      SailForce(doc, *pForce, stage);
      continue;
    }
    OfferSeaSupply(doc, *pForce, stage);
    WaitAtSea(doc, *pForce);
    // Tested after the waiting, which the force may not have survived.
    if (pForce && pForce->GetShips().Any(isNearlyDry))
      TellAt(doc, stage, *pForce, pForce->GetName() + "燃料欠乏の恐れあり", "警告");
  }
  while (CForce* pForce = FindRandomIdleForce(forces, kSideAllies)) WaitAtSea(doc, *pForce);
}
