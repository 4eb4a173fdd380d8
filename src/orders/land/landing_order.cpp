/*
 * Keeps the choice of units and ammunition that go ashore from a fleet. The one source of truth is
 * m_aAmounts, a number for each cargo entry of each ship; Count() derives m_Force and
 * m_nAmmunition from it and has to run after each change. The mode flag decides through
 * CheckEntry() which entries can be changed at all, so the same calls serve units first and
 * ammunition later. The ships keep their cargo until TakeFromShips().
 */
#include "orders/land/landing_order.h"

#include <algorithm>

#include "combat/land/land_attack_order.h"
#include "combat/land/land_fire.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "doc/kavrel_doc.h"
#include "ui/amount.h"

static constexpr int kMostCarriers = 9999;  // trucks, and horses

// The room on the target is reduced by the land units of the drop, so it can fall below zero;
// TakeAll() therefore cuts it at 0.
CLandingOrder::CLandingOrder(CKavrelDoc& doc, CForce& fleet, const CBase& target, const CCarryList* pDrop)
    : m_doc(doc),
      m_fleet(fleet),
      m_bAirborne(pDrop != nullptr),
      m_nLandingCapacity(target.GetLandCapacity() - (pDrop ? pDrop->CountLandUnits() : 0)),
      m_ships(fleet.GetShips().Select([](const CShip& ship) { return ship.m_pClass->m_nCargo > 0; })) {
  for (CShip* p : m_ships) {
    // GetCargo() dereferences the list without a check, so each ship must have one from here on.
    p->EnsureCargoList();
    m_aAmounts.emplace_back(p->m_pCargoList->GetSize());
  }
}

const CCarryList& CLandingOrder::GetCargo(int nShip) const { return *m_ships[nShip]->m_pCargoList; }

// Subtracts from a copy, so the ship's own cargo stays as it is while the player still chooses.
int CLandingOrder::GetLoadLeft(int nShip) const {
  CCarryList left = GetCargo(nShip);
  left.SubtractVolumes(m_aAmounts[nShip]);
  return left.GetSeaLoad();
}

// A null result means that the entry can be chosen. The mode comes first: once the units are
// ended, only ammunition passes. The test for m_pLand has to stand before land is bound to it.
CRefusal CLandingOrder::CheckEntry(int nShip, int nEntry) const {
  const CCarryEntry& entry = GetCargo(nShip).GetAt(nEntry);
  if (m_bUnitsEnded) return entry.m_nKind == kAmmunition ? nullptr : "弾薬編成モード";
  if (entry.m_nKind == kAmmunition) return "弾薬編成不可";
  if (!entry.m_pLand) return "上陸使用不可";
  const CLand& land = *entry.m_pLand;
  if (land.m_bBulldozer) return "攻撃参加不可";
  if (land.IsWithoutTraction()) return "上陸作戦参加不可";
  if (m_bAirborne && land.m_bParatroops) return "空挺作戦では空挺部隊編成不可";
  return land.IsVehicle() && !m_ships[nShip]->m_pClass->m_bLanding ? "車両上陸不可" : nullptr;
}

void CLandingOrder::Count() {
  m_Force.RemoveAll();
  m_nAmmunition = 0;
  for (int nShip = 0; nShip < m_ships.GetSize(); ++nShip)
    for (int i = 0; i < GetCargo(nShip).GetSize(); ++i) {
      const CCarryEntry& entry = GetCargo(nShip).GetAt(i);
      const int n = m_aAmounts[nShip][i];
      if (n == 0) continue;
      if (entry.m_pLand)
        m_Force.Of(entry.m_pLand).m_nReady += n;
      else
        m_nAmmunition += n;
    }
}

// What still finds room beside the others.
int CLandingOrder::GetMost(const CCarryEntry& entry) const {
  // The chosen units carry the ammunition, so its limit follows from m_Force.
  if (!entry.m_pLand) return GetTransportCapacity() - m_nAmmunition;
  const auto count = [&](bool CLand::*pRole) {
    return m_Force.SumIf(kReady, [=](const CLand& land) { return land.*pRole; });
  };
  if (entry.m_pLand->m_bTruck) return kMostCarriers - count(&CLand::m_bTruck);
  if (entry.m_pLand->m_bWarHorse) return kMostCarriers - count(&CLand::m_bWarHorse);
  return m_nLandingCapacity - m_Force.GetTotalExceptRear();
}

// A refused entry keeps its amount. Otherwise the old amount is dropped before the limit is
// computed, or it would take room from itself. With a capacity of 100, 70 units chosen elsewhere
// and 50 aboard, the limit is min(50, 30) = 30.
void CLandingOrder::SetAmount(int nShip, int nEntry, int n) {
  if (CheckEntry(nShip, nEntry)) return;
  const CCarryEntry& entry = GetCargo(nShip).GetAt(nEntry);
  int& nAmount = m_aAmounts[nShip][nEntry];
  nAmount = 0;
  Count();  // the others alone
  nAmount = CutAmount(n, std::min(entry.m_nQuantity, GetMost(entry)));
  Count();
}

void CLandingOrder::SetAll(int nShip, int n) {
  for (int i = 0; i < GetCargo(nShip).GetSize(); ++i) SetAmount(nShip, i, n);
}

// Here every entry of trucks and horses has a limit of its own, and other rear units need room, too.
void CLandingOrder::TakeAll() {
  Clear();
  // Shared by all ships in their order: with room for 100, entries of 60 and 70 get 60 and 40, and
  // later ones nothing.
  int nRoom = std::max(0, m_bUnitsEnded ? GetTransportCapacity() : m_nLandingCapacity);
  for (int nShip = 0; nShip < m_ships.GetSize(); ++nShip)
    for (int i = 0; i < GetCargo(nShip).GetSize(); ++i) {
      if (CheckEntry(nShip, i)) continue;
      const CCarryEntry& entry = GetCargo(nShip).GetAt(i);
      const bool bCarrier = entry.m_pLand && (entry.m_pLand->m_bTruck || entry.m_pLand->m_bWarHorse);
      m_aAmounts[nShip][i] = std::min(entry.m_nQuantity, bCarrier ? kMostCarriers : nRoom);
      if (!bCarrier) nRoom -= m_aAmounts[nShip][i];
    }
  Count();
}

void CLandingOrder::Clear() {
  for (int nShip = 0; nShip < m_ships.GetSize(); ++nShip) SetAll(nShip, 0);
}

void CLandingOrder::BackToUnits() {
  // Must run before the flag changes. In ammunition mode CheckEntry() refuses the units, so only
  // the ammunition is set to 0 and the chosen units stay.
  Clear();
  m_bUnitsEnded = false;
}

int CLandingOrder::GetAmmunitionNeed() const {
  const CTargetCounts own = CountTroopsAndVehicles(m_Force, kReady);
  return GetBasicAmmoConsumption(m_Force, own.m_nTroops, own.m_nVehicles);
}

// The leading :: is needed, as the member of the same name hides the global function.
void CLandingOrder::AskForHeadquarters() { ::AskForHeadquarters(m_doc, m_fleet.m_strHeadquarters); }

void CLandingOrder::TakeFromShips(CLandList& force, int& nAmmunition) {
  force = m_Force;
  nAmmunition = m_nAmmunition;
  for (int nShip = 0; nShip < m_ships.GetSize(); ++nShip) {
    CCarryList& cargo = *m_ships[nShip]->m_pCargoList;
    // The amounts belong to entries by index, so they are subtracted before the removal of empty
    // entries shifts the rest. Then they start again at 0 in the new length, and the last Count()
    // empties m_Force, which has been copied out above.
    cargo.SubtractVolumes(m_aAmounts[nShip]);
    cargo.RemoveEmptyEntries();
    m_aAmounts[nShip].assign(cargo.GetSize(), 0);
  }
  Count();
}
