/*
 * Decides by phase and dock whether a ship may be scuttled, and deletes it, after which its base
 * or fleet is refreshed or the emptied fleet dissolved.
 */
#include "orders/fleet/scuttle.h"

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/ship_removal.h"
#include "orders/fleet/organize.h"
#include "ui/data_watcher.h"

bool CanScuttle(const CShip& ship) {
  switch (ActiveDoc().GetSinarioHeader().m_nPhase) {
    case kPhasePatrol:
    case kPhaseOperations:
    case kPhaseTransport:
    case kPhaseEngineers:
    case kPhaseMaintenance:
      return !ship.IsInDock();
    default:
      return false;
  }
}

void ScuttleShip(CKavrelDoc& doc, CShip& ship) {
  // Read before DeleteShip, because the ship can't be asked for its place afterwards.
  CBasePoint* const pPlace = ship.m_pLocation;
  DeleteShip(doc, &ship);
  if (!pPlace) return;
  if (!pPlace->IsForce())
    NotifyDataChanged(kBaseChanged, pPlace);
  else if (doc.GetShipArray().HasShipAt(pPlace))
    NotifyDataChanged(kForceChanged, pPlace);
  else
    DissolveIfEmpty(doc, *pPlace->AsForce());
}
