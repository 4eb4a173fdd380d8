/*
 * Takes ships and forces out of the document: the windows are told first, before the document lets
 * go of the record, and one that the document doesn't hold is announced but not removed.
 */
#include "doc/ship_removal.h"

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "doc/kavrel_doc.h"
#include "ui/data_watcher.h"

void DeleteShip(CKavrelDoc& doc, CShip* pShip) {
  NotifyDataChanged(kShipChanged, pShip);
  if (const int i = doc.GetShipIndex(pShip); i >= 0) doc.RemoveShip(i);
}

void DeleteShips(CKavrelDoc& doc, const CShipArray& ships) {
  const CShipArray doomed(ships);  // the list may be one of those that forget the ships
  for (CShip* p : doomed) DeleteShip(doc, p);
}

void DeleteForce(CKavrelDoc& doc, CForce* pForce) {
  NotifyDataChanged(kForceChanged, pForce);
  if (const int i = doc.GetForceIndex(pForce); i >= 0) doc.RemoveForce(i);
}
