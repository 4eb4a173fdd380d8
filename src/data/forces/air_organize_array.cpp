/*
 * Does the work of a single organised group for all groups of an operation. AddShips makes the
 * groups, and the fills walk them in that order and lower one shared number wanted, so earlier
 * ships are drawn on first, each within its own light oil. BuildAirForce then merges what is
 * assigned into one unit.
 */
#include "data/forces/air_force.h"
#include "data/forces/air_organize.h"
#include "data/forces/ship_array.h"

void CAirOrganizeArray::Copy(const CAirOrganizeArray& other) {
  // RemoveAll would empty the source as well.
  if (this == &other) return;
  RemoveAll();
  // The new groups have no ship yet, so SetShips must come before a fill, which reads m_pShip.
  for (const CAirOrganize* p : other) AddNew().Copy(*p);
}

void CAirOrganizeArray::AddShips(const CShipArray& ships, void (CAirOrganize::*pAddEntries)(const CAirList& list)) {
  for (CShip* p : ships) {
    CAirOrganize& group = AddNew();
    group.m_pShip = p;
    // A ship without an air list still gets a group, which keeps groups and ships at the same
    // index for SetShips.
    if (p->m_pAirList) (group.*pAddEntries)(*p->m_pAirList);
  }
}

void CAirOrganizeArray::SetShips(const CShipArray& ships) {
  for (int i = 0; i < GetSize(); ++i) GetAt(i)->m_pShip = ships.GetAt(i);
}

void CAirOrganizeArray::BuildAirForce(CAirForceData& unit) const {
  unit.ClearSlots();
  for (const CAirOrganize* p : *this)
    for (const CAirOrganizeEntry& entry : p->m_aEntries) {
      if (entry.m_nAssigned == 0 || entry.m_pType->IsGuidedMissile()) continue;
      const int nSlot = unit.FindOrAddSlot(entry.m_pType, entry.m_nEquipment);
      // Without a slot only this entry is passed over, as a later one may still join a slot that
      // exists.
      if (nSlot >= 0) unit.AddCount(nSlot, entry.m_nAssigned);
    }
}

int CAirOrganizeArray::GetTotalAircraft() const {
  int nTotal = 0;
  for (const CAirOrganize* p : *this) nTotal += p->GetTotalAircraft();
  return nTotal;
}

// ---- the operations of a group, on every group

void CAirOrganizeArray::ClearAssigned() {
  for (CAirOrganize* p : *this) p->ClearAssigned();
}

void CAirOrganizeArray::TraceEntries(const CTraceList& lines) const {
  for (const CAirOrganize* p : *this) p->TraceEntries(lines);
}

void CAirOrganizeArray::FillFromShips(const std::function<bool(const CAir& type)>& accepts, int& nWanted,
                                      CAirForceData& unit) {
  for (CAirOrganize* p : *this) {
    const CShip& ship = *p->m_pShip;
    if (!ship.IsOperational()) continue;
    // Stock is in whole units and use in tenths: 50 in stock with 120 tenths used leave 380.
    int nLightOil = ship.m_nLightOil * 10 - p->m_nLightOilUsed;
    for (CAirOrganizeEntry& entry : p->m_aEntries)
      if (ship.HasAirfieldFor(*entry.m_pType) && accepts(*entry.m_pType)) p->FillEntry(entry, nLightOil, nWanted, unit);
  }
}

// From every operational ship, with its own light oil and no limit to the bombs.
void CAirOrganizeArray::FillWith(CFill fill, int& nWanted, CAirForceData& unit) {
  for (CAirOrganize* p : *this) {
    if (!p->m_pShip->IsOperational() || nWanted <= 0) continue;
    int nLightOil = p->m_pShip->m_nLightOil * 10 - p->m_nLightOilUsed;
    double fBombLoad = CAirOrganize::kUnlimited;
    (p->*fill)(nLightOil, fBombLoad, nWanted, unit);
  }
}
