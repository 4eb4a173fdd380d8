// Orders to the ships of every port of a real campaign.
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "fixtures/campaign.h"
#include "orders/loading/ship_orders.h"

namespace {
// Unloading comes before loading, and two rounds of replenishing come last, so the later bulk
// orders meet ships that already have orders.
void OrderEverything(CShipOrders& orders) {
  orders.UnloadAircraftInBulk(kAllButCarriers, kSeaplanes);
  orders.UnloadInBulk(kAllShips, kAllCargo);
  orders.LoadAircraftInBulk();
  orders.LoadInBulk(kMerchants, kAmmunition);
  orders.LoadInBulk(kAllShips, kHeavyOil);
  for (CShip* p : orders.GetShips()) orders.LayMines(*p);
  orders.ReplenishInBulk(kSmallShipsAndSubmarines, kEvenly, kAllSupplies);
  orders.ReplenishInBulk(kAllSupplied, kSmallestFirst, kAllSupplies);
}
}  // namespace

TEST(PortOrders, LeaveNoTraceInAnyPortUnlessTheyAreConfirmed) {
  const CBytes campaign = GetCampaign();
  CKavrelDoc doc;
  SetActiveDoc(&doc);
  ASSERT_TRUE(LoadGame(doc, campaign));
  // Half-empty tanks give the replenishing orders something to do. This has to happen before the
  // game is stored for comparison, or it would itself count as a trace.
  for (CShip* p : doc.GetShipArray()) p->m_nHeavyOil /= 2;
  const CBytes before = StoreGame(doc);
  int nMostShips = 0;
  for (CBase* pPort : doc.GetBaseArray()) {
    if (!pPort->IsJapanese()) continue;
    // Each port gets its own orders, which go out of scope without Confirm().
    CShipOrders orders(doc, *pPort);
    OrderEverything(orders);
    int nOrdered = 0;
    for (const CShip* p : orders.GetShips()) nOrdered += orders.GetTransfer(*p) != kNoTransfer;
    nMostShips = std::max(nMostShips, nOrdered);
  }
  // Without this an unchanged game would prove little, since perhaps no order had been accepted.
  EXPECT_GE(nMostShips, 40);
  EXPECT_TRUE(StoreGame(doc) == before);
  SetActiveDoc(nullptr);
}
