/*
 * Moves Allied ships between the ports off the map and keeps the British eastern fleet supplied
 * with new ones. American ships travel in legs from Madagascar by Britain and the east coast to
 * the west coast, with a possible wait for the canal. British ships gather at Madagascar in
 * numbers that grow with the length of the war, or are withdrawn once Addu is Japanese. Move marks
 * a ship as moved, and the legs rely on that mark to carry it one port at a time. British ships
 * that leave home for Madagascar are also added to the caller's list of arrivals.
 */
#include "allies/ocean_transfers.h"

#include <algorithm>

#include "allies/new_ships.h"
#include "data/forces/fix_land.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/ship_removal.h"
#include "doc/special_types.h"
#include "platform/trace_lines.h"

namespace {

// Turns since the nation went to war, or -1.
int GetTurnsOfWar(CKavrelDoc& doc, int nNation) {
  // The turn on which the war starts gives 0, so callers test for at least 0 and not for more than
  // 0.
  const CNational* const p = doc.GetNational(nNation);
  return p && p->IsAlliedPower() ? doc.GetSinarioHeader().m_nDate - p->m_nWarStartTurn : -1;
}

void Move(CKavrelDoc& doc, CShip& ship, int nPort) {
  Trace<kShipTransferred>(ship, doc.GetOffMapBase(nPort));
  ship.m_pLocation = doc.GetOffMapBase(nPort);
  ship.SetMoved();
  // Only arrivals at Madagascar are noted here; a departure has to set the flag itself.
  if (nPort == kMadagascar) doc.GetOffMapBase(nPort)->m_bPortTraffic = true;
}

// ---- the United States

// A closed canal holds ships for 15 turns; then they have gone round the continent.
bool PassesCanal(CKavrelDoc& doc, CShip& ship) {
  // The state is also the counter: a held ship loses one with each call until it reaches
  // kShipPanamaWait, and then it passes even if the canal is still closed. So this may be asked
  // only once a turn for each ship, and kShipPanamaHeld must lie above kShipPanamaWait.
  if (ship.m_nState > kShipPanamaWait)
    --ship.m_nState;
  else if (ship.m_nState == kShipPanamaWait)
    return true;
  else if (ship.IsNotMoved() && doc.GetSinarioHeader().IsCanalClosed())
    ship.m_nState = kShipPanamaHeld;
  // Asks the state anew, since the branch above may just have changed it to held.
  return ship.IsNotMoved();
}

void TransferAmericans(CKavrelDoc& doc, int nFrom, int nTo) {
  Trace<kTransfersUs>(doc.GetOffMapBase(nFrom), doc.GetOffMapBase(nTo));
  for (CShip* p : doc.GetShipArray().GetShipsAt(doc.GetOffMapBase(nFrom))) {
    if (p->IsMoved() || p->m_nNationality != kAmerican) continue;
    // Only the leg to the west coast goes through the canal; asking PassesCanal on other legs
    // would run the counter down.
    if (nTo == kUsWestPort ? PassesCanal(doc, *p) : p->IsNotMoved()) Move(doc, *p, nTo);
  }
}

// Parts of the Atlantic fleet are called to the Pacific as the war there goes on.
void CallAtlanticFleet(CKavrelDoc& doc, int nTurnsOfWar) {
  constexpr struct {
    int nTurn;
    int nBattleships, nCarriers, nCruisers, nDestroyers;
  } kCalls[] = {{25, 3, 2, 4, 16}, {70, 3, 1, 4, 14}, {320, 200, 200, 200, 200}};
  // The turn must match exactly: on turn 26 of the war nothing is sent, and a call that was missed
  // isn't made up for.
  const auto call = std::ranges::find(kCalls, nTurnsOfWar, [](const auto& row) { return row.nTurn; });
  if (call == std::end(kCalls)) return;
  const CShipArray ships = doc.GetShipArray().GetShipsAt(doc.GetOffMapBase(kAtlanticPort));
  // The candidates are a copy, from which each draw takes one ship. The loop also ends when none
  // is left, so the 200 of the last call stands for practically the whole group.
  const auto send = [&](CShipArray candidates, int n) {
    for (CShip* p; n > 0 && (p = candidates.TakeRandomShip()); --n) Move(doc, *p, kUsEastPort);
  };
  send(ships.GetBattleships(), call->nBattleships);
  send(ships.Select([](const CShip& ship) { return ship.m_pClass->GetTypeGroup() == kGroupCarrier; }), call->nCarriers);
  send(ships.GetCruisers(), call->nCruisers);
  send(ships.GetDestroyers(), call->nDestroyers);
}

// ---- Britain

bool IsOfGroup(const CShip& ship, int nGroup) { return ship.m_pClass->GetTypeGroup() == nGroup; }

// Without Addu there is no harbour for the eastern fleet: it goes home, and at last to America.
void GiveUpIndianOcean(CKavrelDoc& doc) {
  constexpr int kPatience = 10;  // turns
  const CSinarioHeader& header = doc.GetSinarioHeader();
  const CShipArray& ships = doc.GetShipArray();
  // Unlike Move, this doesn't mark the ship as moved. It empties the tanks, so a ship sent home
  // must refuel before it passes IsFullOil again.
  const auto send = [&](CShip& ship, int nPort) {
    ship.m_pLocation = doc.GetOffMapBase(nPort);
    ship.m_nHeavyOil = 0;
  };
  for (CShip* p : ships.GetShipsAt(doc.GetOffMapBase(kMadagascar)))
    if (!IsOfGroup(*p, kGroupSubmarine) && !IsOfGroup(*p, kGroupMerchant) && p->IsFullOil() && !p->IsMoved())
      send(*p, kBritishPort);
  // A negative turn means that no fall is recorded. If Addu fell on turn 200, ships leave Britain
  // from turn 210 on.
  if (header.m_nAdduFallTurn >= 0 && header.m_nDate >= header.m_nAdduFallTurn + kPatience)
    for (CShip* p : ships.GetReadyShipsAt(doc.GetOffMapBase(kBritishPort))) send(*p, kUsEastPort);
}

// Callers pass the wanted number less those present, so n may be negative, and then nothing is
// built. A null from CreateAlliedShip, for want of a class or a name, ends the loop early.
void BuildAtMadagascar(CKavrelDoc& doc, CClass* pClass, int n) {
  for (CShip* p; n > 0 && (p = CreateAlliedShip(doc, pClass)); --n) {
    // Set after creation, because the ship gets the nationality of its class. Its name has been
    // chosen by that class already.
    p->m_nNationality = kBritish;
    Trace<kTransferBuilt>(p);
    Move(doc, *p, kMadagascar);
  }
}

// What waits at Madagascar, or is on a voyage from there or to it, to supply the eastern fleet.
struct CMadagascarShips {
  int nTroopTransports = 0;  // not loaded for a landing
  int nTankers = 0;
  int nDestroyers = 0;
  int nEscortCarriers = 0;
};
CMadagascarShips CountMadagascarShips(CKavrelDoc& doc) {
  const CBase* const pMadagascar = doc.GetOffMapBase(kMadagascar);
  // A ship counts if its location is one of these: the port itself or an Allied force on a supply
  // voyage that starts or ends there.
  std::vector<const CBasePoint*> places{pMadagascar};
  for (const CForce* p : doc.GetForceArray())
    if (!p->IsJapanese() && !p->IsSubmarineSquadron() && p->m_nVoyageMode >= kVoyageSupplyOut &&
        p->m_nVoyageMode <= kVoyageSupplyReturn && (p->m_pDestination == pMadagascar || p->m_pDeparture == pMadagascar))
      places.push_back(p);
  CMadagascarShips count;
  for (const CShip* p : doc.GetShipArray()) {
    // Damage rules a ship out only in port; on a voyage it still counts.
    if (std::ranges::count(places, p->m_pLocation.Get()) == 0 || (p->m_pLocation == pMadagascar && !p->IsUndamaged()))
      continue;
    // Transports with a landing force belong to SendLandingForce and mustn't fill the places of
    // supply ships.
    if (p->m_pClass == g_pTroopTransportClass) count.nTroopTransports += !p->HasStandardLandingLoad();
    if (p->m_pClass == g_pAlliedMediumTankerClass) ++count.nTankers;
    if (p->m_pClass->m_nType == kDestroyer) ++count.nDestroyers;
    if (p->m_pClass->m_nType == kEscortCarrier) ++count.nEscortCarriers;
  }
  return count;
}

void FillMadagascar(CKavrelDoc& doc, CShipArray& arrived) {
  // Counted once for all four kinds. With 3 free transports one is built; with 6 the difference is
  // -2 and none is.
  const CMadagascarShips present = CountMadagascarShips(doc);
  BuildAtMadagascar(doc, g_pTroopTransportClass, 4 - present.nTroopTransports);
  BuildAtMadagascar(doc, g_pAlliedMediumTankerClass, 5 - present.nTankers);
  BuildAtMadagascar(doc, GetBritishDestroyerClass(doc), 14 - present.nDestroyers);
  // Escort carriers aren't built here but taken from those ready in Britain, so the gap may stay
  // open.
  int nMissing = 6 - present.nEscortCarriers;
  for (CShip* p : doc.GetShipArray().GetReadyShipsAt(doc.GetOffMapBase(kBritishPort))) {
    if (nMissing <= 0) return;
    if (p->m_pClass->m_nType != kEscortCarrier) continue;
    Move(doc, *p, kMadagascar);
    arrived.Add(p);
    --nMissing;
  }
}

// British ships at Addu, waiting for it at Madagascar, or at sea between bases on the map.
CShipArray GetEasternFleet(CKavrelDoc& doc) {
  const CBase* const pAddu = doc.GetBaseArray().FindByName("ｱｯｽﾞ");
  const CBase* const pMadagascar = doc.GetOffMapBase(kMadagascar);
  const auto isOnMap = [](const CBasePoint* p) { return p && p->IsBase() && !p->AsBase()->m_bOffMap; };
  // Landings and strikes count, supply voyages don't. The comparisons need the voyage modes of
  // each kind to follow one another from out to return.
  const auto isOnMission = [&](const CForce& force) {
    const int n = force.m_nVoyageMode;
    return !force.IsJapanese() && !force.IsSubmarineSquadron() &&
           ((n >= kVoyageLandingOut && n <= kVoyageLandingReturn) ||
            (n >= kVoyageStrikeOut && n <= kVoyageStrikeReturn)) &&
           isOnMap(force.m_pDestination) && isOnMap(force.m_pDeparture);
  };
  std::vector<const CBasePoint*> fleets;
  for (const CForce* p : doc.GetForceArray())
    if (isOnMission(*p)) fleets.push_back(p);
  return doc.GetShipArray().Select([&](const CShip& ship) {
    // Addu may be missing from the campaign, hence the test before it is dereferenced.
    return ship.m_nNationality == kBritish && (ship.m_pLocation == pMadagascar || (pAddu && ship.LiesAtBase(*pAddu)) ||
                                               std::ranges::count(fleets, ship.m_pLocation.Get()) > 0);
  });
}

void LoadLandingForce(CShip& ship) {
  CFixLand table;
  table.MakeBritishTemplate();
  // A local reserve, filled for this one ship: the troops don't come out of Britain's own stock.
  CWeaponReserve stock;
  stock.FillAll();
  CLandList units;
  stock.Equip(table, units, false, true);
  ship.LoadLandUnitsFrom(units);
}

// One transport with its troops, as long as the fleet has few of them.
void SendLandingForce(CKavrelDoc& doc, const CShipArray& easternFleet) {
  constexpr int kLoadedTransports = 2;
  const int nLoaded = easternFleet.Count(
      [](const CShip& ship) { return ship.m_pClass == g_pTroopTransportClass && ship.HasStandardLandingLoad(); });
  // With two loaded transports one more is still sent; only at three does it stop.
  if (nLoaded > kLoadedTransports) return;
  if (CShip* const p = CreateAlliedShip(doc, g_pTroopTransportClass)) {
    p->m_nNationality = kBritish;
    LoadLandingForce(*p);
    Move(doc, *p, kMadagascar);
  }
}

void ReinforceEasternFleet(CKavrelDoc& doc, int nTurnsOfWar, CShipArray& arrived) {
  const CDays today(doc.GetSinarioHeader().m_nDate);
  // Lets one turn of each month through, and a different one as the year goes on: turn 9 in
  // January, 7 in March, 10 in October, 8 in December.
  if (TraceIf<kTransfersNotNow>(today.m_nTurn != 10 - today.m_nMonth % 10)) return;
  // Rises by one every 60 turns of war and stays at 5 from turn 300 on.
  const int nLevel = std::min(nTurnsOfWar / 60, 5);
  const CShipArray present = GetEasternFleet(doc);
  const int nBattleships = present.CountBattleships(), nCarriers = present.CountCarriers();
  Trace<kTransfersAddu>(nLevel, nBattleships, nCarriers);
  // Any gap is overfilled by one: 3 missing asks for 4, none missing for 0.
  const auto getMissing = [](int n) { return n > 0 ? n + 1 : 0; };
  // At level 2 the goal is 4 + 4 = 8 battleships and 6 + 12 = 18 carriers; with 5 battleships
  // present, 4 are asked for. Cruisers are to match the battleships and carriers already there,
  // without those sent now.
  const struct {
    int nGroup;
    int n;
  } kWanted[] = {{kGroupBattleship, getMissing(4 + 2 * nLevel - nBattleships)},
                 {kGroupCarrier, getMissing(6 + 6 * nLevel - nCarriers)},
                 {kGroupCruiser, getMissing(nBattleships + nCarriers - present.CountCruisers())}};

  const CShipArray atHome = doc.GetShipArray().GetReadyShipsAt(doc.GetOffMapBase(kBritishPort));
  // Returns how many were really sent, which may be fewer than n. All calls share the list atHome,
  // and no ship is taken twice because each call has another group.
  const auto pick = [&](int nGroup, int n) {
    int nPicked = 0;
    for (CShip* p : atHome) {
      if (nPicked == n) break;
      if (!IsOfGroup(*p, nGroup)) continue;
      Move(doc, *p, kMadagascar);
      arrived.Add(p);
      ++nPicked;
    }
    return nPicked;
  };
  int nLarge = 0;
  for (const auto& wanted : kWanted) nLarge += pick(wanted.nGroup, wanted.n);
  // One escort for each large ship sent. The arguments are worked out first, so small warships
  // from home go before new ones: for 7 large ships and 4 found, 3 destroyers are built.
  BuildAtMadagascar(doc, GetBritishDestroyerClass(doc), nLarge - pick(kGroupSmallWarship, nLarge));
  // Works with the fleet as it was before this turn's reinforcements.
  SendLandingForce(doc, present);
}

}  // namespace

void TransferUsShips(CKavrelDoc& doc) {
  const int nUsWar = GetTurnsOfWar(doc, kNationUsa);
  const bool bBritainAtWar = GetTurnsOfWar(doc, kNationBritain) >= 0;
  Trace<kTransfersOfUsShips>();
  // Comes before the legs: the ships it brings to the east coast are marked as moved, so the last
  // leg leaves them there in this call.
  if (nUsWar >= 0) CallAtlanticFleet(doc, nUsWar);
  if (TraceUnless<kTransfersNoBritain>(bBritainAtWar)) TransferAmericans(doc, kMadagascar, kBritishPort);
  if (TraceUnless<kTransfersNoAllies>(bBritainAtWar && nUsWar >= 0)) TransferAmericans(doc, kBritishPort, kUsEastPort);
  if (TraceUnless<kTransfersNoUsa>(nUsWar >= 0)) TransferAmericans(doc, kUsEastPort, kUsWestPort);
}

void OpenCanal(CKavrelDoc& doc) {
  CSinarioHeader& header = doc.GetSinarioHeader();
  header.m_nCanalClosedTurns = std::max(header.m_nCanalClosedTurns - 1, 0);
}

// Damaged submarines are scrapped at once. Other damaged ships sail for Britain only if they
// haven't moved and their tanks aren't full.
void SendDamagedFromMadagascar(CKavrelDoc& doc) {
  Trace<kMadagascarDamaged>();
  CShipArray lost;
  for (CShip* p : doc.GetShipArray().GetShipsAt(doc.GetOffMapBase(kMadagascar))) {
    if (p->IsUndamaged()) continue;
    if (p->m_pClass->m_nType == kSubmarine) {
      Trace<kMadagascarScrapped>(p);
      lost.Add(p);
    } else if (!p->IsMoved() && !p->IsFullOil()) {
      Move(doc, *p, kBritishPort);
      p->m_nHeavyOil = 0;
      // Move sets this flag only for a ship that arrives, so the departure is noted here.
      doc.GetOffMapBase(kMadagascar)->m_bPortTraffic = true;
    }
  }
  // Deleted together after the loop, so that no ship vanishes while the ships in port are being
  // walked.
  DeleteShips(doc, lost);
}

void TransferBritishShips(CKavrelDoc& doc, CShipArray& arrived) {
  const int nTurnsOfWar = GetTurnsOfWar(doc, kNationBritain);
  Trace<kTransfersBritish>();
  if (TraceIf<kTransfersNotAtWar>(nTurnsOfWar < 0)) return;
  // Not in the month in which the war began, nor in the next one.
  const int nStart = doc.GetSinarioHeader().m_nDate - nTurnsOfWar;
  // Goes back to the first turn of the month; 20 turns are two months. If the war began on turn
  // 47, the seventh of its month, this gives 41, and transfers start at 61.
  const int nFirstOfMonth = nStart - CDays(nStart).m_nTurn + 1;
  if (TraceIf<kTransfersTooEarly>(doc.GetSinarioHeader().m_nDate < nFirstOfMonth + 20)) return;
  // Thai ships that have come so far are given up.
  DeleteShips(doc, doc.GetShipArray().GetShipsAt(doc.GetOffMapBase(kBritishPort)).Select([](const CShip& ship) {
    return ship.m_pClass->m_nNationality == kThai;
  }));
  const CBase* const pAddu = doc.GetBaseArray().FindByName("ｱｯｽﾞ");
  // Nothing is built or sent out in this case, and arrived stays as the caller passed it.
  if (pAddu && pAddu->IsJapanese()) return GiveUpIndianOcean(doc);
  // Goes first because GetEasternFleet also counts British ships lying at Madagascar, and so those
  // that have just come.
  FillMadagascar(doc, arrived);
  ReinforceEasternFleet(doc, nTurnsOfWar, arrived);
}
