/*
 * Decides whether ships fit into a port, moves a force into it and lists the ships that can be
 * found there. EnterPort doesn't test for room itself; CanEnterPort is the question to ask
 * beforehand.
 */
#include "doc/ports.h"

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/off_map_places.h"
#include "doc/kavrel_doc.h"
#include "doc/ship_removal.h"

bool HasAnchorage(CKavrelDoc& doc, const CBase& base, const CShipArray& ships) {
  CShipArray others = doc.GetShipArray().GetShipsAtBaseNotInDock(base);
  // Ships that lie here already are taken out first, or they would count twice. With a capacity of
  // 100 and 70 steps of others, newcomers of 30 still fit and those of 31 don't.
  others.RemoveIf([&](const CShip& ship) { return ships.Contains(&ship); });
  return base.GetPortCapacity() - others.GetTotalMaxSteps() >= ships.GetTotalMaxSteps();
}

bool CanEnterPort(CKavrelDoc& doc, const CBase& base, const CForce& force) {
  return HasAnchorage(doc, base, force.GetShips());
}

void EnterPort(CKavrelDoc& doc, CBase& base, CForce& force, bool bDissolve) {
  force.EndMove();
  base.m_bPortTraffic = true;
  if (bDissolve) {
    // The ships are reached through the force, so they get their new place before it is deleted.
    force.GetShips().SetLocation(&base);
    DeleteForce(doc, &force);
    return;
  }
  // A force that stays together has no place on the map while in port; the link to the base stands
  // for it. The link also keeps CPatrolData from giving it a patrol circle.
  force.m_ptPos = {-1, -1};
  force.m_pLink = &base;
  force.m_nVoyageMode = kVoyageOperation;
  force.ClearRute();
  force.m_nPatrolRadius = 0;
  force.m_bPatrolDone = true;
  force.m_nMorale = CForce::kMaxMorale;
  force.m_bSurfaced = true;
}

CShipArray GetShipsInHarbour(CKavrelDoc& doc, const CBase& base) {
  if (!base.m_bOffMap) return doc.GetShipArray().GetShipsAtBaseNotInDock(base);
  const int nPort = doc.GetOffMapBaseIndex(&base);
  if (nPort != kUsSubmarineBase && nPort != kUsFleetBase) return {};
  return doc.GetShipArray().GetShipsAtBase(*doc.GetOffMapBase(kUsWestPort)).Select([nPort](const CShip& ship) {
    // Submarines belong to the submarine base and all other ships to the fleet base, so no ship
    // shows up in both.
    return (ship.m_pClass->GetShipCategory() == kCategorySubmarine) == (nPort == kUsSubmarineBase);
  });
}
