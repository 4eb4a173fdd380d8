/*
 * Applies storm damage, refits, changes of side, fuel use, supply and unloading to a list of
 * ships, changing the ships in place. Lost ships, gained ships and landed units are added to what
 * the caller passes in, which is not cleared first. Only SendDamagedHome takes ships off the
 * caller's list and deletes them; ApplyTyphoonDamage just reports the sunk ones and leaves them
 * where they are.
 */
#include "data/forces/ship_turn_rules.h"

#include "data/forces/air_list.h"
#include "data/forces/land_list.h"
#include "data/forces/ship_total.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "data/world/sinario_header.h"
#include "doc/fleet_services.h"
#include "doc/kavrel_doc.h"
#include "platform/random.h"
#include "platform/trace_lines.h"

int GetRepairWork(const CSinarioHeader& header, const CClass& type) {
  // Dividing comes last so that little is cut off: build rate 25 at repair rate 15 gives 375 / 10
  // = 37. A class without a body gets 0.
  return type.m_pBody ? type.m_pBody->GetBuildRate() * header.GetRepairRate() / 10 : 0;
}

// ---- storms, refits, changes of side

bool ApplyTyphoonDamage(const CShipArray& ships, CShipArray& lost) {
  // Stays true for an empty list, too.
  bool bAllLost = true;
  for (CShip* p : ships) {
    // Without fuel a ship cannot keep its head to the sea.
    if (p->m_nHeavyOil < p->m_pClass->m_nHeavyOil / 2)
      p->DamageLowerFirst(800 + Random(401));
    else
      p->DamageUpperFirst(400 + Random(201));
    if (p->IsLowerStructureCritical())
      lost.Add(p);
    else
      bAllLost = false;
  }
  return bAllLost;
}

void RefitShip(CShip& ship, CClass& to) {
  const CClass& from = *ship.m_pClass;
  const int nSlot = from.FindRefitSlot(&to);
  Trace<kRefitted>(ship, from, to);
  ship.ChangeClass(to, nSlot < 0 ? -1 : from.m_aRefits[nSlot].m_nKind);
  ship.SetMoved();
}

void RefitAllOfClass(const CShipArray& ships, const CClass& from, CClass& to) {
  for (CShip* p : ships.GetShipsOfClass(&from)) {
    if (!p->IsNotMoved()) continue;
    RefitShip(*p, to);
    p->SetMovedAndEmpty();
  }
}

namespace {

// Picks ships by the nationality of their class, which stays as it is when the ship changes its
// own. A second call would therefore match and count the same ships again.
void JoinJapan(const CShipArray& ships, int nClassNationality, CShipTotal& gained) {
  for (CShip* p : ships) {
    if (p->m_pClass->m_nNationality != nClassNationality) continue;
    p->m_nSide = kSideJapan;
    p->m_nNationality = kJapanese;
    gained.CountShipDetailed(*p);
  }
}

}  // namespace

void ThaiShipsJoinJapan(const CShipArray& ships, CShipTotal& gained) { JoinJapan(ships, kThai, gained); }
void FrenchShipsJoinJapan(const CShipArray& ships, CShipTotal& gained) { JoinJapan(ships, kFrench, gained); }

// ---- submarine special missions

void SendDamagedHome(CShipArray& ships) {
  constexpr int kJapaneseHome = 0;
  constexpr int kAlliedHome = 7;
  CKavrelDoc& doc = ActiveDoc();
  // Walks a copy, because Remove changes the caller's list. Remove has to come before DeleteShip,
  // or the list would keep a pointer to a deleted ship.
  for (CShip* p : CShipArray(ships)) {
    const int nGroup = p->m_pClass->GetTypeGroup();
    const bool bAmerican = p->m_nNationality == kAmerican;
    if (p->IsUndamaged()) continue;
    if (nGroup == kGroupMerchant || (bAmerican && nGroup == kGroupSmallWarship)) {
      ships.Remove(p);
      DeleteShip(doc, p);
    } else if (bAmerican || p->m_nNationality == kJapanese) {
      p->m_pLocation = doc.GetOffMapBase(bAmerican ? kAlliedHome : kJapaneseHome);
      p->SetMoved();
      p->m_nHeavyOil = 0;
      if (p->m_pAirList && (bAmerican || nGroup == kGroupCarrier)) p->ResetAirList();
    }
  }
}

void ConsumeFuelMoves(const CShipArray& ships, int nMoves) {
  for (CShip* p : ships) p->m_nHeavyOil -= nMoves * p->m_pClass->m_nFuelUse;
}

void ResupplyAll(const CShipArray& ships) {
  for (CShip* p : ships) p->ResupplyFully();
}

void FillAllFromClass(const CShipArray& ships) {
  for (CShip* p : ships) p->FillFromClass();
}

// ---- troops going ashore

int UnloadLandUnits(const CShipArray& ships, CLandList& lands, bool bRemove) {
  // Units land first, since trucks and horses among them count for the allowance below. The list
  // grows even without bRemove, so a trial run needs a list of its own.
  for (CShip* p : ships) {
    if (!p->m_pCargoList) continue;
    for (CCarryEntry& entry : p->m_pCargoList->m_aEntries) {
      if (entry.m_nKind != kCargoLandUnit || !entry.m_pLand) continue;
      lands.Of(entry.m_pLand).m_nReady += entry.m_nQuantity;
      if (bRemove) entry.m_nQuantity = 0;
    }
    if (bRemove) p->m_pCargoList->RemoveEmptyEntries();
  }

  // Ammunition goes as far as trucks and horses carry it.
  const int nTrucks = lands.CountRole(&CLand::m_bTruck, kBoth);
  const int nHorses = lands.CountRole(&CLand::m_bWarHorse, kBoth);
  int nAllowance = static_cast<int>(nHorses * 0.4 + nTrucks * 2.4);
  int nTaken = 0;
  for (CShip* p : ships) {
    if (!p->m_pCargoList) continue;
    for (CCarryEntry& entry : p->m_pCargoList->m_aEntries) {
      if (entry.m_nKind != kAmmunition) continue;
      // One allowance serves the ships in list order: with 30 left and loads of 20 and 25, the
      // first gives 20 and the second 10.
      const int n = std::min(entry.m_nQuantity, nAllowance);
      if (bRemove) entry.m_nQuantity -= n;
      nAllowance -= n;
      nTaken += n;
    }
    if (bRemove) p->m_pCargoList->RemoveEmptyEntries();
  }
  return nTaken;
}
