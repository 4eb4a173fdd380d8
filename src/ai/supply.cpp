/*
 * Finds Allied garrisons that lack men, weapons or stores, ranks them, and sends one supply fleet
 * to the first that can be served. SendSupplies gathers the needs, has Arrange settle their order,
 * and tries them one by one with the American or British ships at home. There are two kinds of
 * fleet: fuel fleets for the main bases and general ones that fill up a garrison's table.
 * Composing loads the ships; the nation's stock is charged only when a way has been found. The
 * list of ships at home is shared by all attempts of a call, so emptying it ends the supplies from
 * that home.
 */
#include "ai/supply.h"

#include <algorithm>
#include <climits>
#include <vector>

#include "ai/fleets.h"
#include "ai/ship_picks.h"
#include "ai/supply_fleets.h"
#include "allies/carrier_aircraft.h"
#include "data/forces/army_array.h"
#include "data/forces/fix_land.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/special_types.h"
#include "platform/random.h"
#include "platform/trace_lines.h"

namespace {

int Now(CKavrelDoc& doc) { return doc.GetSinarioHeader().m_nDate; }

// ---- who needs what

struct CSupplyNeed {
  CBase* pBase;
  CArmy* pMarines;
  int nRank;              // the lowest is served first
  CMaterial stores = {};  // what a fuel fleet brings, ammunition too; nothing: the garrison lacks other things
  bool IsFuel() const { return stores.GetTotal() > 0; }
};

bool IsMainBase(CKavrelDoc& doc, const CBase& base) {
  return doc.GetSinarioHeader().m_pTheatreCentre == &base || base.m_strName == "ｱｯｽﾞ";
}

// The offensive, ｱｯｽﾞ, once a month the other British, the theatres in their order, what lies around the centre.
int GetRank(CKavrelDoc& doc, const CBase& base, const CArmy& marines) {
  // The theatres have ten ranks of their own, from 3 to 12, one for each sector number from 0 to
  // 9. Sector 4 gets rank 7. What lies near the centre follows at 13, the rest at 14.
  enum { kCentre, kAddu, kBritishBases, kTheatres, kNearCentre = kTheatres + 10, kOthers };
  const CSinarioHeader& header = doc.GetSinarioHeader();
  const CBase* const pCentre = header.m_pTheatreCentre;
  if (&base == pCentre) return kCentre;
  if (base.m_strName == "ｱｯｽﾞ") return kAddu;
  // Comes before the test for a theatre, so in that turn a British sector centre gets this better
  // rank too. In other turns British bases are ranked like the rest.
  if (marines.m_nNationality == kBritish && CDays(header.m_nDate).m_nTurn == 5) return kBritishBases;
  if (base.m_bSectorCentre) return kTheatres + base.m_nSector;
  return pCentre && std::ranges::count(pCentre->m_aFirstClassBases, &base, &CLink<CBase>::Get) > 0 ? kNearCentre
                                                                                                   : kOthers;
}

// Below three quarters of its table. Builders use up cement all the time, and no such fleet unloads heavy oil: the lack
// of these alone calls nobody.
bool IsShort(const CArmy& marines, int nTurn) {
  // A garrison without a table has nothing to be measured by and is never short.
  if (!marines.m_pFixLand) return false;
  const int nStage = marines.m_pFixLand->GetStageIndex(nTurn);
  // Of 100 required, 75 are enough and 74 are not. A requirement of 1 is cut to 0 and so can't be
  // short.
  const auto isShort = [](int nHeld, int nRequired) { return nHeld < nRequired * 3 / 4; };
  // One role below its share is enough to call a fleet, however well the others are filled.
  for (int i = 0; i < kLandRoleCount; ++i)
    if (isShort(marines.m_LandList.CountRole(LandRoles[i], kBoth), marines.m_pFixLand->GetRoleCount(i, nStage)))
      return true;
  const CMaterial& required = marines.m_pFixLand->m_aStages[nStage].m_Materials;
  return std::ranges::any_of(std::array{kLightOil, kAmmunition}, [&](int nMaterial) {
    return isShort(marines.GetMaterialTotal(nMaterial), required.GetAmount(nMaterial));
  });
}

// Somebody brings it something already; or ships lie there, which only the main bases take in beside its supplies.
bool IsServed(CKavrelDoc& doc, const CBase& base) {
  const auto isBound = [&](const CForce* p) {
    const int nMode = p->m_nVoyageMode;
    // Landings count at their destination and also at their departure. Supply fleets count from
    // sailing until loaded again, which relies on these voyage modes standing next to each other
    // in their list.
    const bool bLands = nMode == kVoyageLandingPort || nMode == kVoyageLandingUnload;
    const bool bSupplies = nMode >= kVoyageSupplyOut && nMode <= kVoyageSupplyLoaded;
    return ((bLands || bSupplies) && p->m_pDestination == &base) || (bLands && p->m_pDeparture == &base);
  };
  return std::ranges::any_of(doc.GetForceArray(), isBound) ||
         (!IsMainBase(doc, base) && doc.GetShipArray().Any([&](const CShip& ship) { return ship.LiesAtBase(base); }));
}

std::vector<CSupplyNeed> FindNeeds(CKavrelDoc& doc) {
  constexpr int kTurnsToBegin = 3;
  const auto canSend = [&](int nNation) {
    const CNational* const p = doc.GetNational(nNation);
    // A nation begins three turns after it enters the war: from turn 13 if that was turn 10.
    return p && p->IsAlliedPower() && p->m_nWarStartTurn + kTurnsToBegin <= Now(doc);
  };
  const bool bUsa = canSend(kNationUsa), bBritain = canSend(kNationBritain);
  Trace<kSupplyAllowed>(bUsa, bBritain);
  std::vector<CSupplyNeed> needs;
  for (CArmy* p : doc.GetArmyArray()) {
    CBase* const pBase = p->m_pBase;
    if (!p->IsMarineForce() || !pBase || pBase->m_bOffMap || !pBase->IsAllied() ||
        TraceIf<kSupplyNotThere>(pBase->m_strName == "香港", pBase) ||
        !(p->m_nNationality == kBritish ? bBritain : bUsa))
      continue;
    // Fuel is looked at for main bases only; elsewhere the stores stay empty, and so no fuel fleet
    // is called.
    const CMaterial stores = IsMainBase(doc, *pBase) ? GetMissingStores(doc, *pBase) : CMaterial();
    const bool bShort = IsShort(*p, Now(doc)), bFuel = stores.GetTotal() > 0;
    if ((!bShort && !bFuel) || IsServed(doc, *pBase)) continue;
    const int nRank = GetRank(doc, *pBase, *p);
    // A main base may enter the list twice. Both entries have the same rank, and the stable sort
    // keeps fuel ahead of the rest.
    if (bFuel) needs.push_back({pBase, p, nRank, stores});
    if (bShort) needs.push_back({pBase, p, nRank});
  }
  std::ranges::stable_sort(needs, {}, &CSupplyNeed::nRank);
  Trace<kSupplyList>();
  for (const CSupplyNeed& need : needs) {
    Trace<kSupplyWanted>(need.pBase);
    TraceIf<kSupplyWantsFuel>(need.IsFuel());
  }
  return needs;
}

// Who lost his last fleets waits. Else the first comes first, or one of the first three.
void Arrange(CKavrelDoc& doc, std::vector<CSupplyNeed>& needs) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  // Both partitions are stable, so the ranks still hold within each group. This one moves bases
  // with recent losses to the back, except for fuel; the next brings the fuel fleets to the front.
  std::ranges::stable_partition(needs, [&](const CSupplyNeed& need) {
    return need.IsFuel() || std::ranges::count(header.m_aRecentBases, need.pBase, &CLink<CBase>::Get) == 0;
  });
  std::ranges::stable_partition(needs, &CSupplyNeed::IsFuel);
  const int nYear = header.GetStartDate().m_nYear;
  // Fuel stands in front by now, so looking at the first entry tells whether there is some. Then,
  // and in scenarios that start from 1942 to 1944, the order is kept without a draw.
  if (needs.empty() || needs[0].IsFuel() || (nYear >= 1942 && nYear <= 1944)) return;
  // With 5 needs the draw runs over 30 and gives 0, 1 or 2; with 2 needs it gives 0 or 1.
  const auto it = needs.begin() + Random(10 * std::min<int>(needs.size(), 3)) / 10;
  // Only the drawn entry moves, and those before it shift back by one: A B C with C drawn becomes
  // C A B.
  std::rotate(needs.begin(), it, it + 1);
}

// ---- who sends it

struct CSupplier {
  // Home and nation are references into the document, the ships a list of this call's own. Supply
  // may empty that list without touching the ships themselves.
  CBase& home;
  CNational& nation;
  int nNationality;
  CShipArray ships = {};  // that wait at home
};

// The holds of the other British transports are full already, for landings.
CSupplier GetSupplier(CKavrelDoc& doc, int nHome, int nNation, int nNationality) {
  // Both the base and the nation must exist, since they are dereferenced without a test.
  CSupplier supplier{*doc.GetOffMapBase(nHome), *doc.GetNational(nNation), nNationality};
  supplier.ships = doc.GetShipArray().GetReadyShipsAt(&supplier.home);
  RemoveOldDestroyers(supplier.ships);
  supplier.ships.RemoveIf([](const CShip& ship) { return IsTroopTransport(ship) && ship.HasStandardLandingLoad(); });
  return supplier;
}

// ---- the fleet for it, with its cargo. Without one it is empty.

int CountMinelayersWanted(const CBase& base, int n) {
  constexpr int kEnoughMines = 200;
  // From 200 mines on the base needs no minelayers, and destroyers fill all the escort places.
  return base.m_nSeaMines < kEnoughMines ? n : 0;
}

// The list of ships comes as a copy: what is taken from it here is still there for the next need.
CShipArray ComposeFuelFleet(const CSupplyNeed& need, CShipArray atHome) {
  constexpr int kEscorts = 10, kMinelayers = 5;
  Trace<kSupplyFuel>();
  CShipArray fleet;
  // Cargo ships and all ten escorts must be found before anything is loaded, so a failed attempt
  // leaves the holds as they were.
  if (!PickSupplyShips(atHome, fleet, need.stores) ||
      PickMinelayersAndDestroyers(atHome, kEscorts, CountMinelayersWanted(*need.pBase, kMinelayers), fleet) < kEscorts)
    return {};
  // Old cargo has to go first, or it would take the room meant for the stores.
  for (CShip* p : fleet)
    if (p->m_pCargoList) p->ResetCargoList();
  LoadSupplyFleet(fleet, need.stores);
  return fleet;
}

// Men and weapons that the marines lack and the nation has, then ammunition and cement. The hold of the last ship, and
// one more, take what they want most.
void LoadTransports(const CSupplier& supplier, const CSupplyNeed& need, int nTurn, bool bSmallPort, CShipArray& atHome,
                    CShipArray& fleet, CLandList& loaded) {
  const CArmy& marines = *need.pMarines;
  // Gathers both shortages, units and materials, in one table. Its first stage is the one read
  // below.
  CFixLand lacks;
  marines.m_pFixLand->GetShortage(nTurn, marines.m_LandList, lacks);
  marines.m_pFixLand->GetMaterialShortage(nTurn, marines.m_Ready, marines.m_Used, lacks);
  Trace<kSupplyShortage>(lacks);
  CLandList units;
  // What the nation can provide of the shortage becomes the list of units to load. What really
  // goes aboard is returned in loaded, and Supply charges the stock with that.
  supplier.nation.m_Stock.Equip(lacks, units, false, true);
  LoadTroopTransports(atHome, units, fleet, loaded, lacks.m_aStages[0].m_Materials, bSmallPort);
  // The fleet must not be empty here; ComposeSupplyFleet has put a tanker into it before. If that
  // tanker is still the last ship, no transport was added and there is no hold to fill up.
  CShip* const pLast = fleet.GetLast();
  if (!IsTroopTransport(*pLast) || !pLast->HasFreeCargoSpace()) return;
  CShip* const pMore = TakeTroopTransport(atHome, fleet, bSmallPort);
  // The extra transport starts with a fresh cargo list, as FillHold adds to the list it finds.
  if (pMore) pMore->ResetCargoList();
  Trace<kSupplyLoadsMost>(GetSupplyLevel(marines, nTurn));
  // The second ship may be missing. The mix is worked out from what the garrison holds ashore, so
  // both ships get the same one.
  for (CShip* p : {pLast, pMore})
    if (p) FillHold(*p, GetSupplyLevel(marines, nTurn));
}

// As large as its port can take: there it lies until it is unloaded.
CShipArray ComposeSupplyFleet(const CSupplier& supplier, CShipArray atHome, const CSupplyNeed& need, int nTurn,
                              CLandList& loaded) {
  // Indexed by the port size, so the rows must follow the order of those constants. The steps say
  // when a fleet is large enough without a further tanker. No fleet reaches the last figure, so
  // for the largest port that tanker is always asked for.
  constexpr struct { int nEscortCarriers, nEnoughSteps; } kPorts[] = {{0, 0}, {0, 40000}, {1, 190000}, {2, INT_MAX}};
  constexpr int kEscorts = 5, kTransports = 4;  // else they stay, of the Americans
  constexpr int kFewestEscorts = 4, kMinelayers = 3, kManyCruisers = 12;
  const CBase& base = *need.pBase;
  const CDays today(nTurn);
  Trace<kSupplyStandard>();
  CShipArray fleet;
  const int nWarships = atHome.CountDestroyers() + atHome.CountType(kSmallMinelayer);
  const int nTransports = atHome.Count(IsTroopTransport);
  // Only the Americans are held to these numbers; a British fleet is tried with whatever is there.
  if (TraceIf<kSupplyFewShips>(
          supplier.nNationality == kAmerican && (nWarships < kEscorts || nTransports < kTransports), nWarships,
          nTransports))
    return {};
  // Without a tanker the fleet is still empty, and Supply takes that as too few ships. A base
  // without a port gets the lone tanker and nothing more.
  if (TraceIf<kSupplyNoTanker>(!PickOneTanker(atHome, fleet)) || base.m_nPortSize == kNoPort) return fleet;
  LoadTransports(supplier, need, nTurn, base.m_nPortSize == kSmallPort, atHome, fleet, loaded);
  PickEscortCarriersSmallFirst(atHome, fleet, kPorts[base.m_nPortSize].nEscortCarriers);
  // Cruisers come along only to a large port, in an even month and on an odd turn, and only if at
  // least twelve fit ones are at home.
  if (base.m_nPortSize == kLargePort && today.m_nMonth % 2 == 0 && today.m_nTurn % 2 != 0 &&
      atHome.GetCruisers().GetReadyFullOilShips().GetUndamagedShips().GetSize() >= kManyCruisers)
    PickReadyCruisers(atHome, fleet);
  // As many escorts as there are ships to guard, but at least 4: 7 ships ask for 7, 2 ships for 4.
  // Carriers and cruisers must be in the fleet already to be counted.
  const int nEscorts = std::clamp(fleet.GetSize(), kFewestEscorts, kFleetPlaces);
  const int nPicked = PickMinelayersAndDestroyers(atHome, nEscorts, CountMinelayersWanted(base, kMinelayers), fleet);
  Trace<kSupplyEscorts>(nEscorts, nPicked);
  if (nPicked < nEscorts) return {};
  const bool bFillsPort = fleet.GetTotalMaxSteps() >= kPorts[base.m_nPortSize].nEnoughSteps;
  // At the second row a total of 40000 steps will do. Below it the fleet sails only if
  // PickTankerIfNew finds one more, and otherwise not at all.
  return bFillsPort || PickTankerIfNew(atHome, fleet) ? fleet : CShipArray();
}

// Once there aren't enough ships for a garrison, no other gets its supplies either.
CAct Supply(CKavrelDoc& doc, CSupplier& supplier, const CSupplyNeed& need, CStage& stage) {
  if (supplier.ships.IsEmpty()) return {};
  // Escorts that would get there with their last oil stay at home: not every port has some for them.
  const int nKm = GetShortestKm(doc, supplier.home, *need.pBase);
  const CShipArray ships = supplier.ships.Select([=](const CShip& ship) {
    // Small ships need a third more range than the way is long: for 3000 km more than 4000. Larger
    // ships are not tested here.
    return ship.m_pClass->GetShipCategory() != kCategorySmall || ship.GetRange() > nKm * 4 / 3;
  });
  CLandList loaded;
  const CShipArray fleet =
      need.IsFuel() ? ComposeFuelFleet(need, ships) : ComposeSupplyFleet(supplier, ships, need, Now(doc), loaded);
  // With an empty list the later needs of this supplier end at the first line of this method. A
  // fuel fleet that fails doesn't do this, so general supplies still get their turn.
  if (fleet.IsEmpty() && !need.IsFuel()) supplier.ships.RemoveAll();
  LoadFuelCargoShips(fleet);
  CRute* const pWay = fleet.IsEmpty() ? nullptr : FindWay(doc, supplier.home, *need.pBase, fleet, kThereAndBack);
  Trace<kSupplyTarget>(need.pBase, need.IsFuel(), fleet.GetSize(), pWay != nullptr);
  if (!pWay) return {};
  // Must wait until the way is certain, or the nation would lose units that never left.
  supplier.nation.m_Stock.SubtractLandList(loaded);
  LoadCarrierAircraft(doc, supplier.nNationality, kVoyageSupplyOut, fleet);
  return SendFleet(doc, {fleet, supplier.home, *need.pBase, *pWay, kVoyageSupplyOut, need.IsFuel()}, stage) +
         (need.IsFuel() ? " 燃料" : "");
}

}  // namespace

CMaterial GetMissingStores(CKavrelDoc& doc, const CBase& base) {
  constexpr struct {
    int nMaterial, nAmount;
  } kLevels[] = {{kHeavyOil, 50000}, {kLightOil, 10000}, {kAmmunition, 20000}};
  CMaterial ready, used, need;
  doc.GetArmyArray().CollectMaterialsAt(&base, ready, used);
  // The full level is asked for, not the difference: a base with 40000 of heavy oil gets 50000
  // more. These levels lie above the amounts that strikes.cpp demands before a strike, so supplies
  // are called before a lack keeps the fleet in port.
  for (const auto& [nMaterial, nAmount] : kLevels)
    if (ready.GetAmount(nMaterial) + used.GetAmount(nMaterial) < nAmount) need.SetAmount(nMaterial, nAmount);
  return need;
}

// Compares ammunition and cement with the garrison's table and with each other. The result tells
// FillHold how to divide a hold.
ESupplyMix GetSupplyLevel(const CArmy& army, int nTurn) {
  const CFixLand table = army.GetTableAt(nTurn);
  const int nAmmunition = army.GetMaterialTotal(kAmmunition);
  const int nCement = army.GetMaterialTotal(kCement);
  const int nWantedAmmunition = table.m_aStages[0].m_Materials.GetAmount(kAmmunition);
  const int nWantedCement = table.m_aStages[0].m_Materials.GetAmount(kCement);
  const bool bShortOfAmmunition = nAmmunition < nWantedAmmunition;
  const bool bShortOfCement = nCement < nWantedCement;
  if (bShortOfAmmunition && bShortOfCement) return kEvenMix;
  // The other material must be above its table, not just at it, before the mix leans to one side.
  if (bShortOfCement) return nAmmunition > nWantedAmmunition ? kMoreCement : kEvenMix;
  if (bShortOfAmmunition) return nCement > nWantedCement ? kMoreAmmunition : kEvenMix;
  // Nothing is short: more of what there is less of.
  if (nAmmunition > nCement)
    return nAmmunition / 4 >= nCement ? kCementOnly : nAmmunition / 2 >= nCement ? kMoreCement : kEvenMix;
  // The mirror of the case above. With 9000 of cement, 2000 of ammunition call for ammunition
  // only, as a quarter is 2250; 3000 call for more ammunition, as half is 4500; 5000 give an even
  // mix.
  return nCement / 4 >= nAmmunition ? kAmmunitionOnly : nCement / 2 >= nAmmunition ? kMoreAmmunition : kEvenMix;
}

void FillHold(CShip& ship, ESupplyMix mix) {
  const int nFree = ship.GetFreeCargoSpace();
  if (nFree <= 0) return;
  const int nMost = nFree * 3 / 4;
  // Indexed by the mix, so the order must match ESupplyMix. A free space of 1000 gives 1000, 750,
  // 500, 250 or 0 of ammunition.
  const int nShares[] = {nFree, nMost, nFree / 2, nFree - nMost, 0};  // of ammunition; the rest is cement
  const int nAmmunition = nShares[mix];
  if (nAmmunition > 0) ship.m_pCargoList->AddQuantity(kAmmunition, nAmmunition);
  // Cement takes the exact remainder, so rounding leaves no space empty: of 1001 in an even mix,
  // 500 are ammunition and 501 cement.
  if (nAmmunition < nFree) ship.m_pCargoList->AddQuantity(kCement, nFree - nAmmunition);
}

CAct SendSupplies(CKavrelDoc& doc, CStage& stage) {
  constexpr int kMostOnTheirWay = 4;
  // Only fleets still on their way out count. Those that unload or return make room for the next.
  const int nOnTheirWay =
      static_cast<int>(std::ranges::count(doc.GetForceArray(), kVoyageSupplyOut, &CForce::m_nVoyageMode));
  Trace<kSupplySail>(nOnTheirWay);
  if (TraceIf<kSupplyUnderWay>(nOnTheirWay >= kMostOnTheirWay)) return {};
  std::vector<CSupplyNeed> needs = FindNeeds(doc);
  if (TraceIf<kSupplyNobody>(needs.empty())) return {};
  // Needs at least one entry afterwards, as the trace below reads the first; the test above sees
  // to that.
  Arrange(doc, needs);
  Trace<kSupplyFirst>(needs[0].IsFuel() ? "燃料補充艦隊最優先" : "一般選択");
  // Both suppliers are set up once, before the loop, so that a list emptied by one need stays
  // empty for those after it.
  CSupplier america = GetSupplier(doc, kUsWestPort, kNationUsa, kAmerican);
  CSupplier britain = GetSupplier(doc, kMadagascar, kNationBritain, kBritish);
  for (const CSupplyNeed& need : needs) {
    CSupplier& supplier = need.pMarines->m_nNationality == kBritish ? britain : america;
    // One fleet for each call. A need that can't be met is passed over and the next one tried.
    if (const CAct act = Supply(doc, supplier, need, stage); !act.empty()) return act;
  }
  return {};
}
