#include "data/forces/air_force.h"
#include "data/forces/air_organize.h"
#include "data/forces/ship_array.h"
#include "platform/trace.h"

void CAirOrganizeArray::Copy(const CAirOrganizeArray& other) {
  if (this == &other) return;
  RemoveAll();
  for (const CAirOrganize* p : other) AddNew().Copy(*p);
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
      if (nSlot >= 0) unit.AddCount(nSlot, entry.m_nAssigned);
    }
}

int CAirOrganizeArray::GetTotalAircraft() const {
  int nTotal = 0;
  for (const CAirOrganize* p : *this) nTotal += p->GetTotalAircraft();
  return nTotal;
}

// ---- the operations of a group, on every group

void CAirOrganizeArray::ClearErrors() {
  for (CAirOrganize* p : *this) p->ClearErrors();
}

void CAirOrganizeArray::ClearAssigned() {
  for (CAirOrganize* p : *this) p->ClearAssigned();
}

void CAirOrganizeArray::ClearTotals() {
  for (CAirOrganize* p : *this) p->ClearTotals();
}

void CAirOrganizeArray::RemoveAssignedFromReady() {
  for (CAirOrganize* p : *this) p->RemoveAssignedFromReady();
}

void CAirOrganizeArray::SelectBestBombFits(int nMinRange) {
  for (CAirOrganize* p : *this) p->SelectBestBombFits(nMinRange);
}

void CAirOrganizeArray::SelectEscortFits(int nMinRange) {
  for (CAirOrganize* p : *this) p->SelectEscortFits(nMinRange);
}

void CAirOrganizeArray::SelectStrikeFits(int nMinRange, bool bSmallBombs, bool bMediumBombs) {
  for (CAirOrganize* p : *this) p->SelectStrikeFits(nMinRange, bSmallBombs, bMediumBombs);
}

void CAirOrganizeArray::SelectTorpedoOrBombFits() {
  for (CAirOrganize* p : *this) p->SelectTorpedoOrBombFits();
}

void CAirOrganizeArray::ExcludeLandBased() {
  for (CAirOrganize* p : *this) p->ExcludeLandBased();
}

void CAirOrganizeArray::ExcludeAboveShipLevel() {
  for (CAirOrganize* p : *this) p->ExcludeAboveLaunchLevel(p->m_pShip->m_pClass->m_nAirfield);
}

void CAirOrganizeArray::ExcludeNonCarriers() {
  for (CAirOrganize* p : *this)
    if (p->m_pShip->m_pClass->GetTypeGroup() != kGroupCarrier) p->ExcludeAll();
}

void CAirOrganizeArray::TraceEntries(int nChannel) const {
  for (const CAirOrganize* p : *this) p->TraceEntries(nChannel);
}

// ---- filling from ships

// Runs the fill for the group of every operational ship, with the ship's light oil and no limit to the bombs.
template <class Fill>
int CAirOrganizeArray::FillFromShips(Fill fill) {
  int nAssigned = 0;
  for (CAirOrganize* p : *this) {
    if (!p->m_pShip->IsOperational()) continue;
    int nLightOil = p->m_pShip->m_nLightOil * 10;
    double fBombLoad = CAirOrganize::kUnlimited;
    nAssigned += fill(*p, nLightOil, fBombLoad);
  }
  return nAssigned;
}

int CAirOrganizeArray::FillClassesFromShips(std::initializer_list<int> orders, int& nWanted, CAirForceData& unit) {
  int nAssigned = 0;
  for (const int nOrder : orders)
    nAssigned += FillFromShips([&](CAirOrganize& group, int nLightOil, double fBombLoad) {
      nLightOil -= group.m_nLightOilUsed;
      return group.FillAttackClass(nOrder, nLightOil, fBombLoad, nWanted, unit);
    });
  return nAssigned;
}

int CAirOrganizeArray::FillAttackClassesFromShips(int& nWanted, CAirForceData& unit, bool bWithLevel) {
  return bWithLevel ? FillClassesFromShips({0, 1, 2, 3}, nWanted, unit)
                    : FillClassesFromShips({0, 1, 2}, nWanted, unit);
}

int CAirOrganizeArray::FillBombClassesFromShips(int& nWanted, CAirForceData& unit, bool bWithLevel) {
  return bWithLevel ? FillClassesFromShips({0, 2, 3}, nWanted, unit) : FillClassesFromShips({0, 2}, nWanted, unit);
}

int CAirOrganizeArray::FillBombersFromShips(CAirForceData& unit) {
  return FillFromShips([&](CAirOrganize& group, int nLightOil, double) { return group.FillBombers(nLightOil, unit); });
}

int CAirOrganizeArray::FillWith(CFill fill, int& nWanted, CAirForceData& unit) {
  return FillFromShips([&](CAirOrganize& group, int nLightOil, double fBombLoad) {
    return nWanted > 0 ? (group.*fill)(nLightOil, fBombLoad, nWanted, unit) : 0;
  });
}
