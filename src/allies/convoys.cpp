/*
 * Keeps the standing convoys and patrols of the United States and Britain up to strength.
 * ReplenishConvoys goes through the table kSeaForces, and Replenish adds escorts, a merchant ship
 * and perhaps an escort carrier to a force whose nation is in the war and whose area is contested.
 * The number of escorts wanted grows with the merchant ships the nation has lost. The same figure
 * feeds GetMissingUsEscorts, from which the small ship building learns how many to provide. The
 * convoy rates depend on the merchants still sailing.
 */
#include "allies/convoys.h"

#include <algorithm>
#include <initializer_list>

#include "allies/carrier_aircraft.h"
#include "allies/new_ships.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/off_map_places.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/mission_enemies.h"
#include "doc/ship_removal.h"
#include "doc/special_types.h"
#include "platform/trace_lines.h"

namespace {

// A convoy that doesn't exist counts as having no merchants.
int CountMerchantsOf(CKavrelDoc& doc, std::initializer_list<const char*> aConvoys) {
  int n = 0;
  for (const char* pszName : aConvoys)
    if (const CForce* p = doc.GetForceArray().FindByName(pszName)) n += p->GetShips().CountMerchants();
  return n;
}

int GetWantedEscorts(CKavrelDoc& doc, const CSeaForce& row, const CNational& nation) {
  if (row.bGuardsCanal) return doc.GetSinarioHeader().IsCanalClosed() ? 20 : 5;
  constexpr int kMost = 20;
  // After 30 losses America wants 15 escorts and Britain 11. The limit of 20 is reached at 45 and
  // 64 losses.
  return row.nNation == kNationUsa ? std::min(nation.m_nMerchantShipsSunk / 3 + 5, kMost)
                                   : std::min(nation.m_nMerchantShipsSunk / 4 + 4, kMost);
}

// Britain builds what its forces need; American ships come from those that are ready in the west.
void Join(CShip* pShip, CForce& force, int nNationality) {
  // Lets callers pass on the result of building or of a search in the pool without checking it.
  if (!pShip) return;
  pShip->m_pLocation = &force;
  pShip->m_nNationality = nNationality;
}

void Replenish(CKavrelDoc& doc, const CSeaForce& row, const CNational& nation, CForce& force) {
  const bool bBritish = row.nNation == kNationBritain;
  const int nNationality = bBritish ? kBritish : kAmerican;
  if (!row.bRepairsDamaged) SendDamagedHome(doc, force.GetShips());
  // Fetched only after damaged ships have been dealt with, as some may have been deleted. It isn't
  // updated by the ships that join below, so the later counts show the force before this turn's
  // additions.
  const CShipArray ships = force.GetShips();
  CShipArray pool = doc.GetShipArray().GetReadyShipsAt(doc.GetOffMapBase(bBritish ? kMadagascar : kUsWestPort));

  const int nWanted = GetWantedEscorts(doc, row, nation);
  for (int n = ships.CountSmallWarships(); n < nWanted; ++n)
    Join(bBritish ? CreateAlliedShip(doc, GetBritishEscortClass(doc))
                  : pool.TakeReadyShipOfClass(GetAlliedEscortClass(doc)),
         force, nNationality);

  constexpr int kTankers = 4, kCargoShips = 16, kHeavyLosses = 30;
  // At most one merchant joins in a call, and tankers go first: with 3 tankers and 10 cargo ships
  // a tanker is added now.
  if (row.bConvoy && ships.CountType(kTanker) < kTankers)
    Join(CreateAlliedShip(doc, g_pAlliedSlowTankerClass), force, nNationality);
  else if (row.bConvoy && ships.CountType(kTransport) < kCargoShips)
    Join(CreateAlliedShip(doc, g_pAlliedCargoClass), force, nNationality);

  // One escort carrier is enough. Convoys get theirs only after 30 merchant losses, patrols as
  // soon as one is ready.
  if (ships.CountEscortCarriers() > 0 || (row.bConvoy && nation.m_nMerchantShipsSunk < kHeavyLosses)) return;
  if (CShip* const pCarrier = pool.TakeEscortCarrier()) {
    pCarrier->m_pLocation = &force;
    CShipArray carriers;
    carriers.Add(pCarrier);
    // The carrier is loaded by itself, so aircraft on other ships of the force stay untouched.
    LoadCarrierAircraft(doc, nNationality, kVoyageTaskForceOut, carriers);
  }
}

}  // namespace

void SendDamagedHome(CKavrelDoc& doc, const CShipArray& ships) {
  for (CShip* p : ships) {
    const int nGroup = p->m_pClass->GetTypeGroup();
    const bool bAmerican = p->m_nNationality == kAmerican;
    if (p->IsUndamaged()) continue;
    // These aren't worth a repair, because Replenish brings in others for them.
    if (nGroup == kGroupMerchant || (bAmerican && nGroup == kGroupSmallWarship)) {
      DeleteShip(doc, p);
    } else if (bAmerican || p->m_nNationality == kJapanese) {
      p->m_pLocation = doc.GetOffMapBase(bAmerican ? kMadagascar : kUsWestPort);
      p->SetMoved();
      p->m_nHeavyOil = 0;
      if (p->m_pAirList && (bAmerican || nGroup == kGroupCarrier)) p->ResetAirList();
    }
  }
}

// Two convoys of 20 merchants each bring the rate to 100, and without any it is 60.
int GetUsaConvoyRate(CKavrelDoc& doc) { return 60 + CountMerchantsOf(doc, {"米第１船団", "米第２船団"}); }

int GetUkConvoyRate(CKavrelDoc& doc) {
  const CNational* pAustralia = doc.GetNational(kNationAustralia);
  // While Australia is out of the war its convoy doesn't count, and the higher base makes up for
  // it: 20 merchants give 100 in this case, 40 in the other.
  if (!pAustralia || !pAustralia->IsAlliedPower()) return 80 + CountMerchantsOf(doc, {"インド洋英船団"});
  return 60 + CountMerchantsOf(doc, {"インド洋英船団", "濠州英船団"});
}

int GetMissingUsEscorts(CKavrelDoc& doc) {
  const CNational* const pUsa = doc.GetNational(kNationUsa);
  int nMissing = 0;
  for (const CSeaForce& row : kSeaForces) {
    if (!pUsa || row.nNation != kNationUsa) continue;
    const CForce* const pForce = doc.GetForceArray().FindByName(row.pszName);
    const int nPresent = pForce ? pForce->GetShips().CountSmallWarships() : 0;
    Trace<kConvoyEscorts>(row.pszName, nPresent);
    // A missing force lacks its full number. A force with too many escorts lowers the sum, so 3
    // extra in one cancel 3 missing in another.
    nMissing += GetWantedEscorts(doc, row, *pUsa) - nPresent;
  }
  Trace<kConvoyMissing>(nMissing);
  return nMissing;
}

void ReplenishConvoys(CKavrelDoc& doc) {
  for (const CSeaForce& row : kSeaForces) {
    const CNational* const pNation = doc.GetNational(row.nNation);
    CForce* const pForce = doc.GetForceArray().FindByName(row.pszName);
    if (!pNation || !pForce) continue;
    if (pNation->IsAlliedPower() && IsSpecialSeaAreaAtWar(doc, row.area)) Replenish(doc, row, *pNation, *pForce);
    // Done also in peace and for neutral nations. The ships are fetched anew, so those that have
    // just joined are filled as well.
    for (CShip* p : pForce->GetShips()) p->FillFromClass();
  }
}
