// What is aboard a ship: supplies, cargo, aircraft.
#include "data/forces/air_list.h"
#include "data/forces/fix_land.h"
#include "data/forces/land_list.h"
#include "data/forces/ship.h"
#include "data/world/carry.h"

// ---- supplies

bool CShip::IsFullySupplied() const { return IsFullOil() && FindUnfilledSlot() < 0; }

void CShip::ApplySupply(const CCarryList& supply) {
  for (const CCarryEntry& entry : supply) {
    if (entry.m_nKind == kLightOil) m_nLightOil += entry.m_nQuantity;
    if (entry.m_nKind == kHeavyOil) m_nHeavyOil += entry.m_nQuantity;
    // The quantity of an ammunition entry plays no part; its presence is enough to call the
    // refill.
    if (entry.m_nKind == kAmmunition) RefillAmmunition();
  }
}

void CShip::TakeSupply(const CCarryList& supply) {
  for (const CCarryEntry& entry : supply) {
    if (entry.m_nKind == kLightOil) m_nLightOil -= entry.m_nQuantity;
    if (entry.m_nKind == kHeavyOil) m_nHeavyOil -= entry.m_nQuantity;
  }
}

// ---- cargo

void CShip::AddCargo(const CCarryList& cargo) {
  EnsureCargoList();
  for (const CCarryEntry& entry : cargo) m_pCargoList->AddQuantity(entry.m_nKind, entry.m_nQuantity, entry.m_pLand);
}

void CShip::RemoveCargo(const CCarryList& cargo) {
  if (!m_pCargoList) return;
  // Kinds that the ship doesn't carry are skipped. Emptied entries stay until the loop is over and
  // go in one sweep.
  for (const CCarryEntry& entry : cargo)
    if (const int i = m_pCargoList->Find(entry.m_nKind, entry.m_pLand); i >= 0)
      m_pCargoList->SubtractQuantity(i, entry.m_nQuantity);
  m_pCargoList->RemoveEmptyEntries();
}

int CShip::GetCargoHeavyOil() const { return m_pCargoList ? m_pCargoList->GetHeavyOilQuantity() : 0; }

void CShip::SubtractCargoHeavyOil(int n) {
  if (m_pCargoList) m_pCargoList->SubtractHeavyOil(n);
}

// Without a list the answer is 0 even for a class with cargo capacity, so a method that loads must
// create the list first.
int CShip::GetFreeCargoSpace() const { return m_pCargoList ? m_pClass->m_nCargo - m_pCargoList->GetSeaLoad() : 0; }

void CShip::FillHeavyOilCargo() {
  ResetCargoList();
  m_pCargoList->Add(kHeavyOil, m_pClass->m_nCargo);
}

void CShip::LoadLandUnitsFrom(const CLandList& lands) {
  ResetCargoList();
  for (const CLandEntry& entry : lands) m_pCargoList->Add(kCargoLandUnit, entry.GetTotal(), entry.m_pType);
  // Ammunition fills what the land units leave: a capacity of 100 with a sea load of 70 takes 30.
  if (const int nFree = GetFreeCargoSpace(); nFree > 0) m_pCargoList->Add(kAmmunition, nFree);
}

// Moves as many units aboard as fit, in list order, and returns them as ready units. With 100
// free, a cost of 30 and 5 units there, 100 / 30 = 3 go and 10 stay free.
CLandList CShip::LoadLandUnits(CLandList& units, int nWhich) {
  EnsureCargoList();
  CLandList loaded;
  int nFree = GetFreeCargoSpace();
  for (CLandEntry& entry : units) {
    const int nCost = entry.m_pType->m_nSeaCost, nThere = entry.GetCount(nWhich);
    // A unit without sea cost loads whole and takes no space; the test also keeps a zero cost out
    // of the division.
    const int n = nCost > 0 ? std::min(nFree / nCost, nThere) : nThere;
    // Skipping instead of stopping lets a later, cheaper unit use space that was too small for
    // this one.
    if (n <= 0) continue;
    m_pCargoList->AddQuantity(kCargoLandUnit, n, entry.m_pType);
    loaded.Of(entry.m_pType).m_nReady += n;
    // Ready units leave first and used ones make up the rest: with 2 ready and n = 3, one comes
    // from the used.
    const int nReady = std::min(n, entry.m_nReady);
    entry.m_nReady -= nReady;
    entry.m_nUsed -= n - nReady;
    nFree -= n * nCost;
  }
  return loaded;
}

bool CShip::HasStandardLandingLoad() const {
  if (!m_pCargoList) return false;
  CFixLand table;
  table.MakeBritishTemplate();
  return m_pCargoList->MatchesEstablishment(table);
}

// ---- aircraft

void CShip::AddAircraft(const CAirList& airs) {
  EnsureAirList();
  // Aircraft that are ready in the given list are entered as used aboard.
  for (const CAirEntry& entry : airs) m_pAirList->AddUsed(m_pAirList->AddType(entry.m_pType), entry.m_nReady);
}

void CShip::RemoveAircraft(const CAirList& airs) {
  if (!m_pAirList) return;
  for (const CAirEntry& entry : airs)
    if (const int i = m_pAirList->FindType(entry.m_pType); i >= 0) m_pAirList->SubtractReady(i, entry.m_nReady);
  m_pAirList->RemoveEmptyEntries();
}

int CShip::GetAircraftAboard() const { return m_pAirList ? m_pAirList->GetTotalAircraft() : 0; }
int CShip::CountSpecialSeaplanes() const { return m_pAirList ? m_pAirList->CountSeiranReady() : 0; }

void CShip::TakeSpecialSeaplanes(int& nCount) {
  if (m_pAirList) m_pAirList->TakeSeiranReady(nCount);
}
