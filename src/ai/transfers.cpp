/*
 * Sends Allied ships forward to the offensive and back home, at most one fleet per call.
 * SendShipsForward tries its senders in a fixed order, SendShipsHome goes through the bases, and
 * both return the first act that is not empty. An empty one means that nothing sailed and the next
 * attempt may follow. Every fleet passes through Sail, which finds the way before SendFleet gets
 * it. The theatre centre in the scenario header is the goal of the American fleets and also
 * decides which bases are cleared.
 */
#include "ai/transfers.h"

#include <algorithm>
#include <unordered_map>

#include "ai/fleets.h"
#include "ai/random_order.h"
#include "ai/ship_picks.h"
#include "ai/supply.h"
#include "ai/transfer_fleets.h"
#include "allies/carrier_aircraft.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/off_map_places.h"
#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/ship_removal.h"
#include "platform/trace_lines.h"

namespace {

// Null both for an unknown name and for a base that the Allies do not hold, so one test covers
// both.
CBase* FindAllied(CKavrelDoc& doc, const char* pszName) {
  CBase* const p = doc.GetBaseArray().FindByName(pszName);
  return p && p->IsAllied() ? p : nullptr;
}

// Carriers that leave home have their aircraft aboard.
CAct Sail(CKavrelDoc& doc, const CShipArray& ships, CBase& home, CBase& goal, int nVoyageMode, CStage& stage) {
  if (TraceIf<kTransferNoShips>(ships.IsEmpty())) return {};
  // The way is looked for before aircraft are loaded, so that a fleet that cannot get there takes
  // none.
  CRute* const pWay = FindWay(doc, home, goal, ships, kOneWay);
  if (TraceIf<kTransferNoWay>(!pWay, home, goal)) return {};
  if (home.m_bOffMap)
    LoadCarrierAircraft(doc, &home == doc.GetOffMapBase(kMadagascar) ? kBritish : kAmerican, nVoyageMode, ships);
  return SendFleet(doc, {ships, home, goal, *pWay, nVoyageMode}, stage);
}

// ---- forward

// Before Singapore falls.
CAct LeaveSingapore(CKavrelDoc& doc, CStage& stage) {
  const CDays today(doc.GetSinarioHeader().m_nDate);
  CBase *const pSingapore = FindAllied(doc, "ｼﾝｶﾞﾎﾟｰﾙ"), *const pLinga = doc.GetBaseArray().FindByName("ﾘﾝｶﾞ");
  // Only this one turn qualifies. If nothing can sail on it, there is no later attempt.
  if (TraceIf<kTransferNotToday>(today.m_nYear != 1941 || today.m_nMonth != 12 || today.m_nTurn != 3) ||
      TraceIf<kTransferSingaporeLost>(!pSingapore) || !pLinga)
    return {};
  const CShipArray ships = doc.GetShipArray().GetShipsAt(pSingapore).GetReadyFullOilShips();
  return Sail(doc, ships, *pSingapore, *pLinga, kVoyageTransfer, stage);
}

// The eastern fleet gathers at ｱｯｽﾞ. What escorts its supplies stays behind.
CAct SendBritish(CKavrelDoc& doc, CStage& stage) {
  constexpr int kLoadedTransports = 3, kDestroyersLeft = 10, kCarriersLeft = 6;
  CBase *const pHome = doc.GetOffMapBase(kMadagascar), *const pAddu = FindAllied(doc, "ｱｯｽﾞ");
  const CShipArray& all = doc.GetShipArray();
  const CShipArray ships = all.GetReadyShipsAt(pHome);
  Trace<kTransferBritish>();
  // Escorts at home, full stores at the goal and fewer than three loaded transports there: if one
  // of these fails, the fleet waits.
  if (TraceIf<kTransferNoAddu>(!pAddu) || TraceIf<kTransferFewEscorts>(!EnoughEscortsForLanding(ships)) ||
      TraceIf<kTransferNoFuelAtAddu>(!HasStoresForFleets(doc, *pAddu)) ||
      CountTroopTransportsWithStandardLoad(all.GetShipsAt(pAddu)) >= kLoadedTransports)
    return {};
  const CForce* const pSupplies = doc.GetForceArray().FindAlliedSupplyFleet(pAddu);
  const CShipArray away = pSupplies ? pSupplies->GetShips() : CShipArray();
  // Escorts that are out with supplies count towards the share that stays. With four destroyers
  // and one escort carrier away, six and five are held back; with more than ten destroyers away
  // the number is negative and holds back none.
  const int nDestroyers = kDestroyersLeft - away.CountDestroyers(),
            nCarriers = kCarriersLeft - away.CountEscortCarriers();
  Trace<kTransferStay>(nDestroyers, nCarriers);
  CShipArray fleet;
  ComposeSortieFleet(ships, fleet, nDestroyers, nCarriers);
  return Sail(doc, fleet, *pHome, *pAddu, kVoyageTransfer, stage);
}

CShipArray GetUsShipsOnMap(const CShipArray& ships) {
  return ships.Select([](const CShip& ship) {
    if (ship.m_nNationality != kAmerican || !ship.m_pLocation) return false;
    // A ship at sea has no base and counts as on the map. One in an off-map port does not, not
    // even within a fleet.
    const CBase* pBase = ship.GetBase();
    if (pBase && pBase->m_bOffMap) return false;
    const std::string strPlace = ship.m_pLocation->m_strName;
    if (!ship.m_pLocation->IsForce())
      Trace<kShipInPort>(ship, strPlace);
    else if (pBase)
      Trace<kShipInFleetInPort>(ship, strPlace, pBase);
    else
      Trace<kShipAtSea>(ship, strPlace);
    return true;
  });
}

// The map is full of them already.
bool AreEscortsAbundant(CKavrelDoc& doc) {
  constexpr int kMany = 40;
  const CShipArray ships = GetUsShipsOnMap(doc.GetShipArray());
  const int nEscorts = ships.CountDestroyers() + ships.GetMinesweepers().GetSize();
  const int nOthers = ships.CountMajorShips() + ships.CountMerchants();
  Trace<kTransferOnMap>(nEscorts, nOthers);
  // Both limits have to be met: 44 escorts are abundant beside 22 other ships, but not beside 23.
  return nEscorts >= kMany && nEscorts >= 2 * nOthers;
}

bool IsDestroyerOrTanker(const CShip& ship) {
  return ship.m_pClass->m_nType == kDestroyer || ship.m_pClass->m_nType == kTanker;
}

// To the base of the offensive, with fleet carriers if there are some, else with what there is.
CAct SendAmericans(CKavrelDoc& doc, CStage& stage) {
  // Large ships are fleet carriers, battleships and cruisers; escort carriers do not count. With
  // three or more of them 30 escorts at home are enough and only fleet carriers are considered as
  // carriers. With fewer it takes 40 escorts, and escort carriers may go too.
  constexpr int kFewestLarge = 3, kWithLarge = 30, kWithoutLarge = 40, kTankers = 2, kOfAKind = 6;
  CBase *const pHome = doc.GetOffMapBase(kUsWestPort), *const pCentre = doc.GetSinarioHeader().m_pTheatreCentre;
  // Without a centre, or with one at home, the offensive waits and has no use for ships.
  if (TraceIf<kTransferNoCentre>(!pCentre || pCentre->m_bOffMap)) return {};
  CShipArray ships = doc.GetShipArray().GetReadyShipsAt(pHome);
  // This comes before the counts, so that old destroyers neither help to reach the limits nor get
  // picked.
  RemoveOldDestroyers(ships);
  const int nSweepers = ships.GetMinesweepers().GetSize(), nEscorts = ships.CountDestroyers() + nSweepers;
  const int nLarge = ships.CountType(kFleetCarrier) + ships.GetBattleshipsAndCruisers().GetSize();
  const bool bLarge = nLarge >= kFewestLarge;
  Trace<kTransferAmerican>(bLarge ? "４" : "５", pCentre);
  Trace<kTransferShips>(nEscorts, ships.GetTankers().GetSize(), nLarge, bLarge);
  if (nEscorts < (bLarge ? kWithLarge : kWithoutLarge) || ships.GetTankers().GetSize() < kTankers ||
      TraceIf<kTransferNoFuel>(!HasStoresForFleets(doc, *pCentre)))
    return {};

  const auto countMissing = [&](int nType) {
    // How many are short of six away from the home port, ships at sea included. With more than six
    // away it is negative, hence the floor of 0 below.
    return kOfAKind - doc.GetShipArray().Count([&](const CShip& ship) {
      return ship.m_pClass->m_nType == nType && ship.m_nNationality == kAmerican && ship.m_pLocation != pHome;
    });
  };
  const int nSpareSweepers = nSweepers - kOfAKind, nMissingSweepers = countMissing(kMinesweeper);
  // Six minesweepers are kept at home. Ten at home and three away give 4 to spare and 3 missing,
  // so 3 go; with five at home none go. Repair ships have no such reserve.
  const int nSweepersSent = std::max(std::min(nSpareSweepers, nMissingSweepers), 0);
  const int nRepairShips = std::max(countMissing(kRepairShip), 0);
  CShipArray fleet;
  (bLarge ? ComposeWithFleetCarriers : ComposeWithAnyCarriers)(ships, fleet, nSweepersSent, nRepairShips);
  Trace<kTransferSweepers>(nSpareSweepers, nMissingSweepers, nRepairShips);
  // The map is searched only when the fleet holds nothing but destroyers and tankers. A single
  // minesweeper or cruiser is enough to let it sail.
  if (TraceIf<kTransferOnlyEscorts>(fleet.All(IsDestroyerOrTanker) && AreEscortsAbundant(doc))) return {};
  // Loaded only now that the fleet is settled; one that was dropped above leaves its ships' cargo
  // untouched.
  LoadTankersWithHeavyOil(fleet);
  LoadFuelCargoShips(fleet);
  return Sail(doc, fleet, *pHome, *pCentre, kVoyageTransfer, stage);
}

// What joined the Allies with Thailand and French Indochina. Without a port that takes them the ships are given up.
CAct SendFromSouthSeas(CKavrelDoc& doc, CStage& stage) {
  CBase* const pLinga = FindAllied(doc, "ﾘﾝｶﾞ");
  constexpr struct { const char *pszPort, *pszNation; } kFleets[] = {{"ｻﾝｼﾞｬｯｸ", "タイ"}, {"ﾊﾞﾝｺｸ", "仏印"}};
  for (const auto& [pszPort, pszNation] : kFleets) {
    CBase* const p = FindAllied(doc, pszPort);
    Trace<kTransferSouth>(pszNation);
    // This stands before both outcomes, so a typhoon delays the removal of the ships as well as
    // their voyage.
    if (!p || TraceIf<kTransferTyphoon>(doc.GetWeather().GetWeatherAt(*p) == kTyphoon)) continue;
    // Every ship in port, ready or not, because all of them are removed when there is no goal.
    // Only ready ones with full oil sail, and if none can, the next port is tried.
    const CShipArray ships = doc.GetShipArray().GetShipsAt(p);
    if (!pLinga)
      DeleteShips(doc, ships);
    else if (const CAct act = Sail(doc, ships.GetReadyFullOilShips(), *p, *pLinga, kVoyageTransfer, stage);
             !act.empty())
      return act;
  }
  return {};
}

// ---- home

int CountFit(const CShipArray& ships, int nCategory) {
  // Asks for full condition whatever flag the list was made with, so it can count fewer ships than
  // GetFitShips returned.
  return ships.Count(
      [=](const CShip& ship) { return ship.m_pClass->GetShipCategory() == nCategory && ship.IsFullCondition(); });
}

// Damaged and empty ones, with escorts that the others can spare.
CShipArray ChooseUnfit(const CShipArray& ships) {
  constexpr int kRepairShips = 2;
  // From three undamaged repair ships on, major ships stay with six tenths of their steps. With
  // fewer, anything short of full condition is unfit.
  const bool bRepairs = ships.GetRepairShips().GetUndamagedShips().GetSize() > kRepairShips;
  const CShipArray fit = GetFitShips(ships, bRepairs);
  CShipArray fleet;
  Trace<kHomeMakeUp>("２");
  // Small warships in excess of the major ones may go as escorts: 12 and 5 leave 7 for the voyage,
  // which ComposeReturnFleet cuts down to its free places.
  if (TraceIf<kHomeDamaged>(NeedsToReturn(ships, bRepairs)))
    ComposeReturnFleet(ships, fleet, bRepairs, CountFit(fit, kCategorySmall) - CountFit(fit, kCategoryMajor));
  return fleet;
}

bool HasSpareEscorts(const CShipArray& ships) {
  constexpr int kMany = 40, kMoreThanLarge = 10;
  // Up to 30 large ships the minimum of 40 decides, above that the margin: 45 small ones are
  // enough for 35 large ones, not for 36.
  const int nLarge = CountFit(ships, kCategoryMajor), nSmall = CountFit(ships, kCategorySmall);
  Trace<kHomeMakeUp>("３");
  Trace<kHomeSpare>(nSmall, nLarge);
  return nSmall >= kMany && nSmall >= nLarge + kMoreThanLarge;
}

CShipArray ChooseSpareEscorts(const CShipArray& ships) {
  // Works on a copy, from which the minesweepers are taken first. They only get places that the
  // other small warships leave free.
  CShipArray escorts = ships, fleet;
  const CShipArray sweepers = escorts.TakeMinesweepers();
  const int nPicked = PickSmallWarships(escorts, fleet, kFleetPlaces, kAnyRange);
  PickShips(sweepers, fleet, kFleetPlaces - nPicked);
  return fleet;
}

// Ships of a base that belong to that home and have the oil to get there. British ones belong to Madagascar, all others
// to America; but any home is better than none.
CShipArray GetShipsBoundFor(CKavrelDoc& doc, const CBase& base, const CBase& home, const CShipArray& ships) {
  const int nKm = GetShortestKm(doc, base, home);
  if (nKm < 0) return {};
  const int nOther = &home == doc.GetOffMapBase(kMadagascar) ? kUsWestPort : kMadagascar;
  // The other home is measured too. If it is out of reach, nationality no longer matters, and a
  // British ship may go to America.
  const bool bOnlyHome = GetShortestKm(doc, base, *doc.GetOffMapBase(nOther)) < 0;
  return ships.Select([=](const CShip& ship) {
    // For Madagascar nOther is kUsWestPort, the right side is true and British ships pass; for
    // America it is false and all others pass. A range equal to the distance is not enough.
    return (bOnlyHome || (ship.m_nNationality == kBritish) == (nOther == kUsWestPort)) && ship.GetRange() > nKm;
  });
}

// Grouped once, so that SendShipsHome need not search all ships again for each base. A base
// without ready ships has no entry.
std::unordered_map<const CBase*, CShipArray> GetReadyShips(CKavrelDoc& doc) {
  std::unordered_map<const CBase*, CShipArray> ships;
  for (CShip* p : doc.GetShipArray())
    if (const CBase* const pBase = p->IsAllied() && p->IsReady() && p->m_pLocation ? p->m_pLocation->AsBase() : nullptr)
      if (!pBase->m_bOffMap) ships[pBase].Add(p);  // those in fleets have another mission
  return ships;
}

}  // namespace

CAct SendShipsForward(CKavrelDoc& doc, CStage& stage) {
  Trace<kTransferSail>();
  // The order is the priority: Americans sail only when neither Singapore nor Madagascar has sent
  // anything in this call.
  for (const auto& send : {LeaveSingapore, SendBritish, SendAmericans, SendFromSouthSeas})
    if (const CAct act = send(doc, stage); !act.empty()) return act;
  return {};
}

// From the base of the offensive and from ｱｯｽﾞ those who are of no use there, from elsewhere all.
CAct SendShipsHome(CKavrelDoc& doc, CStage& stage) {
  constexpr const char* kHavens[] = {"ｳﾗｼﾞｵｽﾄｯｸ", "ﾍﾟﾄﾛﾊﾟﾌﾞﾛﾌｽｸ", "ﾊﾞﾝｺｸ", "ｱｯｽﾞ"};
  const CBase* const pCentre = doc.GetSinarioHeader().m_pTheatreCentre;
  const std::unordered_map<const CBase*, CShipArray> ready = GetReadyShips(doc);
  Trace<kHomeSail>(pCentre);
  // As one fleet ends the call, a fixed order would favour the bases at the front of the list.
  for (CBase* p : InRandomOrder(doc.GetBaseArray())) {
    const auto it = ready.find(p);
    if (it == ready.end() || TraceIf<kHomeNotAllied>(!p->IsAllied(), p) ||
        TraceIf<kTransferTyphoon>(doc.GetWeather().GetWeatherAt(*p) == kTyphoon))
      continue;
    // With the centre off the map, every base but the havens is emptied. With no centre at all
    // this is false everywhere, and only ｱｯｽﾞ passes the next test. The other havens are skipped
    // unless one is the centre itself.
    const bool bAll = pCentre && p != pCentre && std::ranges::count(kHavens, p->m_strName) == 0;
    if (!bAll && p != pCentre && p->m_strName != "ｱｯｽﾞ") continue;
    for (const int nHome : {kUsWestPort, kMadagascar}) {
      CBase& home = *doc.GetOffMapBase(nHome);
      Trace<kHomeCheck>(p, home);
      // The ships of one base can belong to different homes, so both are tried. The counts of
      // spare escorts and large ships below cover only those bound for this home.
      const CShipArray ships = GetShipsBoundFor(doc, *p, home, it->second);
      CShipArray fleet;
      if (TraceIf<kHomeMakeUp>(bAll, "１"))
        ComposeWholeFleet(ships, fleet);
      else
        fleet = ChooseUnfit(ships);
      // Unfit ships have the first claim to the voyage; spare escorts are considered only when
      // there are none.
      if (!bAll && fleet.IsEmpty() && HasSpareEscorts(ships)) {
        fleet = ChooseSpareEscorts(ships);
        // More large ships stay than escorts would go: then nobody goes home from elsewhere either.
        if (fleet.GetSize() < CountFit(ships, kCategoryMajor)) return {};
      }
      // If the fleet cannot sail, the other home and then the next base get their chance.
      if (const CAct act = Sail(doc, fleet, *p, home, kVoyageReturnToPort, stage); !act.empty()) return act;
    }
  }
  return {};
}
