// The player's fleets live through the war: they load and unload, sail along the saved routes, meet whom they meet, and
// come home. Every man, aircraft and ton is somewhere, or went down with a ship.
#include <gtest/gtest.h>

#include <map>

#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/carry.h"
#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "doc/stage.h"
#include "fixtures/campaign.h"
#include "fixtures/read_number.h"
#include "frame/play_on.h"
#include "frame/turn_runner.h"
#include "new_game/open_game.h"
#include "orders/fleet/organize.h"
#include "orders/fleet/voyage.h"
#include "orders/fleet/voyage_choice.h"
#include "orders/loading/ship_orders.h"
#include "platform/random.h"
#include "ui/question.h"

namespace {

// What Japan has of each type and material. Guns and tanks take ammunition and fuel: those are not counted.
using CInventory = std::map<const void*, long long>;
// AddCargo tells these kinds by comparing with kCement, so a change here has to be matched there,
// or cargo would be counted aboard and not ashore.
constexpr int kCounted[] = {kIronOre, kBauxite, kCrudeOil, kIron, kAluminium, kCement};

// The address of the name serves as the key, so that materials fit into one map with the aircraft
// and land types, which are keyed by their own addresses.
const void* KeyOf(int nMaterial) { return MaterialNames[nMaterial]; }

// Adds to what is already in the map, so it can be called for one ship or for a whole navy. Either
// list may be null, which means nothing of that sort is aboard.
void AddCargo(const CShip& ship, CInventory& all) {
  if (ship.m_pAirList)
    for (const CAirEntry& entry : *ship.m_pAirList) all[entry.m_pType] += entry.GetTotal();
  if (!ship.m_pCargoList) return;
  for (const CCarryEntry& entry : *ship.m_pCargoList)
    if (!entry.IsMaterial())
      all[entry.m_pLand.Get()] += entry.m_nQuantity;
    else if (entry.m_nKind <= kCement)
      all[KeyOf(entry.m_nKind)] += entry.m_nQuantity;
}

CInventory TakeInventory(CKavrelDoc& doc) {
  CInventory all;
  for (const CBase* p : doc.GetBaseArray()) {
    if (!p->IsJapanese()) continue;
    for (const int i : kCounted) all[KeyOf(i)] += p->GetMaterialTotal(i);
    for (const CLandEntry& entry : p->m_LandList) all[entry.m_pType] += entry.GetTotal();
    for (const CAirEntry& entry : p->m_AirList) all[entry.m_pType] += entry.GetTotal();
  }
  for (const CShip* p : doc.GetShipArray())
    if (p->IsJapanese()) AddCargo(*p, all);
  // Looking up a key creates it with 0, and the comparison of two maps would take such an entry
  // for a difference.
  std::erase_if(all, [](const auto& entry) { return entry.second == 0; });
  return all;
}

class FleetLife : public testing::Test {
 protected:
  FleetLife() {
    // Questions that begin with the phase get answer 1, so that the turn goes on; others get 1 or
    // 2 by chance.
    SetAnswerer([](const CQuestion& question) { return question.strText.starts_with("フェイズ") ? 1 : 1 + Random(2); });
  }
  ~FleetLife() override { SetAnswerer({}); }

  // A saved route from a port where ships lie.
  CRute* PickRute() {
    // The routes are gathered anew at each call, because ships leave port between one call and the
    // next. Without a fitting route the result is null.
    std::vector<CRute*> rutes;
    for (CRute* p : m_doc.GetRuteArray())
      if (p->m_pStart && p->m_pStart->IsJapanese() && !m_doc.GetShipArray().GetShipsAtBase(*p->m_pStart).IsEmpty())
        rutes.push_back(p);
    return rutes.empty() ? nullptr : rutes[Random(static_cast<int>(rutes.size()))];
  }

  void OrderShips(CBase& port) {
    CShipOrders orders(m_doc, port);
    // Six orders by chance, which may contradict each other or find nothing to do; whatever comes
    // of them, the inventory must hold.
    for (int i = 0; i < 6; ++i) switch (Random(5)) {
        case 0:
          orders.LoadInBulk(static_cast<EBulkShips>(Random(3)), Random(kMaterialCount));
          break;
        case 1:
          orders.UnloadInBulk(static_cast<EBulkShips>(Random(3)), static_cast<EBulkCargo>(Random(3)));
          break;
        case 2:
          orders.LoadAircraftInBulk();
          break;
        case 3:
          orders.UnloadAircraftInBulk(kCarriersAndOthers, static_cast<EBulkAircraft>(Random(5)));
          break;
        default:
          orders.ReplenishInBulk(kAllSupplied, static_cast<EBulkPriority>(Random(4)), kAllSupplies);
      }
    // One time in four the orders are dropped unconfirmed, and then too nothing may have gone
    // missing.
    if (Random(4)) orders.Confirm();
  }

  void SendFleet(CBase& port, CRute& rute) {
    std::unique_ptr<CForce> pForce = MakeForceAt(port, Random(3) != 0);
    CNewForcePlan plan(m_doc, port, *pForce, true);
    plan.JoinAll([](const CShip&) { return Random(3) == 0; });
    // Taken out of the plan before the force is handed over by std::move below, since the plan was
    // made on that force.
    const CShipArray ships = plan.GetForceShips();
    if (ships.IsEmpty() || plan.GetSailingRefusal()) return;
    BeginVoyageChoice(m_doc, std::move(pForce), ships);
    // A null result means that no fleet is ready to follow the route, and nothing sails.
    if (CForce* const pFleet = FollowRute(m_doc, rute)) Sail(*pFleet);
  }

  void Sail(CForce& fleet) {
    // Cargo is noted before sailing, because a ship that went down can no longer be asked. Empty
    // ships get an entry as well, so their loss is counted in m_nSunk.
    std::map<const CShip*, CInventory> aboard;
    for (const CShip* p : m_doc.GetShipArray())
      if (p->IsJapanese()) AddCargo(*p, aboard[p]);
    CStage unseen;
    SailForce(m_doc, fleet, unseen);
    for (const auto& [pShip, cargo] : aboard) {
      // The pointer is only looked up and not followed, as a ship missing from the array may no
      // longer exist.
      if (m_doc.GetShipArray().Contains(pShip)) continue;
      ++m_nSunk;
      for (const auto& [pType, n] : cargo) m_lost[pType] += n;
    }
    ++m_nVoyages;
  }

  void PlayTurn() {
    m_lost.clear();
    // Taken before any loading, so that loading, unloading and sailing are all covered by the one
    // comparison at the end.
    CInventory before = TakeInventory(m_doc);
    for (int i = 0; i < 4; ++i) {
      CRute* const pRute = PickRute();
      if (!pRute) break;
      OrderShips(*pRute->m_pStart);
      SendFleet(*pRute->m_pStart, *pRute);
    }
    // Goes over a copy, since a voyage can change the array of forces. Contains comes first in the
    // condition, so that a force that is gone is not touched. These are the fleets still at sea on
    // a route from earlier turns.
    for (CForce* p : CForceArray(m_doc.GetForceArray()))
      if (m_doc.GetForceArray().Contains(p) && p->IsJapanese() && p->m_pRute && !p->IsAtBase() &&
          !p->m_bSeaOperationDone)
        Sail(*p);
    // What sank is taken off the old inventory: of 54 aircraft with 18 lost, 36 must be left. If
    // all 54 are lost the entry goes, as TakeInventory keeps no zeros either.
    for (const auto& [pType, n] : m_lost)
      if ((before[pType] -= n) == 0) before.erase(pType);
    ASSERT_EQ(TakeInventory(m_doc), before);
  }

  CKavrelDoc m_doc;
  CInventory m_lost;
  int m_nVoyages = 0, m_nSunk = 0;
};

}  // namespace

TEST_F(FleetLife, EverythingIsAccountedFor) {
  const int nTurns = ReadNumber("FLEET_TURNS", 12);  // 727 last to the end of the war
  SeedRandom(1941);
  ASSERT_TRUE(LoadGame(m_doc, GetCampaign()));
  CTurnRunner runner(m_doc);
  runner.m_aStops = {kPhaseOperations};
  BeginNewGame(m_doc);
  for (int i = 0; i < nTurns; ++i) {
    runner.Run();
    // The runner can also come to rest because the war is over, and then there is no turn left to
    // play.
    if (m_doc.GetSinarioHeader().m_nPhase != kPhaseOperations) break;
    PlayTurn();
    // A failed ASSERT leaves only PlayTurn, so the loop has to ask for it and adds the turn in
    // which it happened.
    if (HasFatalFailure()) FAIL() << "turn " << i;
    ASSERT_TRUE(EndPhaseByPlayer(m_doc));
  }
  // Guards against a run in which hardly a fleet sailed: 12 turns need at least 13 voyages.
  EXPECT_GT(m_nVoyages, nTurns);
  RecordProperty("voyages", m_nVoyages);
  RecordProperty("sunk", m_nSunk);
}
