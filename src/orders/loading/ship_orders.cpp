/*
 * Carries out the orders of a port's ships on the ships themselves, while the port's stocks change
 * only in the working copy m_Stock. An order passes Begin, which checks it, then Mark, which saves
 * a snapshot, then the change of the ship. Cargo and aircraft are then booked in m_Stock, whereas
 * mines go straight to the port. TakeBack and TakeAllBack return to the snapshots, and Confirm
 * writes the copy to the port and drops them. Midget submarines stand apart: they change the ship
 * and the nation's stock at once and leave no order behind.
 */
#include "orders/loading/ship_orders.h"

#include <algorithm>
#include <map>

#include "data/forces/force.h"
#include "data/forces/land.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/railways.h"
#include "orders/fleet/organize.h"
#include "orders/loading/cargo_transfer.h"
#include "orders/loading/midget_move.h"
#include "orders/loading/supply_order.h"
#include "ui/data_watcher.h"

namespace {

CRefusal CheckCargo(const CShip& ship, bool bLoads) {
  const CClass& type = *ship.m_pClass;
  // A ship that has moved can still unload if its class allows that, but it can't load.
  if (ship.IsMoved() && (bLoads || !type.m_bUnloadAfterMove)) return "移動済";
  // Mark leaves a ship both moved and with a snapshot, so this stops a second unloading before the
  // first is confirmed.
  if (ship.IsMoved() && ship.HasSnapshot()) return "揚陸実行済";
  if (!type.m_bCargo && !type.m_bFuelCargo) return "積荷揚搭不可";
  if (bLoads) return ship.GetDamageLevel() ? "損傷艦積荷搭載不可" : nullptr;
  return !ship.m_pCargoList || ship.m_pCargoList->IsEmpty() ? "積荷非搭載" : nullptr;
}

// Loading depends on the capacity of the class and on m_nUpper, unloading on the kinds of aircraft
// the class can carry and on what is aboard. Unlike cargo, neither is possible after a move.
CRefusal CheckAircraft(const CShip& ship, bool bLoads) {
  const CClass& type = *ship.m_pClass;
  if (ship.IsMoved()) return "移動済";
  if (bLoads) return !type.m_nAircraft ? "航空機揚搭不可" : !ship.m_nUpper ? "上部規模０の為搭載不可" : nullptr;
  if (!type.m_bCarrierAircraft && !type.m_bShipSeaplanes && !type.m_bSubmarineAircraft && !type.m_bLandAircraft)
    return "航空機揚搭不可";
  return ship.GetAircraftAboard() ? nullptr : "航空機非搭載";
}

// Tells on which side of the stock an order is booked. Replenishing counts as loading, since its
// fuel and ammunition leave the port.
bool Loads(EShipTransfer transfer) {
  return transfer == kLoadCargo || transfer == kLoadAircraft || transfer == kReplenish;
}

// A type that is not in the list counts as 0.
template <class List, class Type>
int CountIn(const List& list, const Type* pType, EStockCount which) {
  const int i = list.FindListItem(pType);
  return i < 0 ? 0 : list[i].GetCount(which);
}

}  // namespace

// Indexed by the value of the enum, so the names must keep its order. They end with kLayMines, the
// last value that may be passed.
const char* GetTransferName(EShipTransfer transfer) {
  constexpr const char* kNames[] = {"なし",     "積荷搭載", "積荷揚陸",   "航空機搭載", "航空機揚陸",
                                    "燃料補給", "燃料揚陸", "甲標的搭載", "機雷敷設"};
  return kNames[transfer];
}

// Null means that the ship can have the order. The four midget cases don't ask whether the ship
// has moved, so they remain possible after a move or another order.
CRefusal CheckTransfer(const CShip& ship, EShipTransfer transfer) {
  const CClass& type = *ship.m_pClass;
  if (transfer == kNoTransfer) return nullptr;
  if (transfer == kLayMines) {
    const int nSlot = type.FindMineLayerSlot();
    // The slot is tested for being negative before it serves as an index.
    return nSlot < 0 || ship.m_aSalvos[nSlot] <= 0 ? "残弾なし" : ship.IsMoved() ? "移動済" : nullptr;
  }
  if (ship.m_bUnderConstruction) return "未竣工艦揚搭不可";
  switch (transfer) {
    case kLoadCargo:
    case kUnloadCargo:
      return CheckCargo(ship, transfer == kLoadCargo);
    case kLoadAircraft:
    case kUnloadAircraft:
      return CheckAircraft(ship, transfer == kLoadAircraft);
    case kLoadMidgets:
      return !type.m_nMidgetSubmarines ? "甲標的揚搭不可" : !ship.m_nUpper ? "上部規模０の為搭載不可" : nullptr;
    case kUnloadMidgets:
      return !type.m_nMidgetSubmarines ? "甲標的揚搭不可" : !ship.m_nMidgetSubmarines ? "甲標的未搭載" : nullptr;
    case kPassMidgets:
      return ship.m_nMidgetSubmarines ? nullptr : "甲標的未搭載";
    case kReceiveMidgets:
      return type.m_nMidgetSubmarines ? nullptr : "甲標的揚搭不可";
    default:
      // Reached by kReplenish and kUnloadFuel, which need nothing but an unmoved ship.
      return ship.IsMoved() ? "移動済" : nullptr;
  }
}

// ---- the port and its ships

CShipOrders::CShipOrders(CKavrelDoc& doc, CBasePoint& place) : m_doc(doc) {
  // A force is linked to the port where it lies. Without a link, or when the link is no base,
  // there is no port, the list of orders stays empty and Begin refuses everything.
  CBasePoint* pPort = place.IsForce() ? place.m_pLink.Get() : &place;
  m_pPort = pPort ? pPort->AsBase() : nullptr;
  if (!m_pPort) return;
  // A force brings its own ships only, a base all ships in its port.
  for (CShip* p : place.IsForce() ? doc.GetShipArray().GetShipsAt(&place) : GetPortShips(doc, *m_pPort))
    m_aOrders.push_back({p});
  ReadStock();
}

CShipArray CShipOrders::GetShips() const {
  CShipArray ships;
  for (const COrder& order : m_aOrders)
    if (order.pShip) ships.Add(order.pShip);
  return ships;
}

// An order whose ship has gone holds null and so matches no ship. The result points into m_aOrders
// and is valid until Sort rebuilds it.
const CShipOrders::COrder* CShipOrders::Find(const CShip& ship) const {
  const auto it =
      std::find_if(m_aOrders.begin(), m_aOrders.end(), [&](const COrder& order) { return order.pShip.Get() == &ship; });
  return it == m_aOrders.end() ? nullptr : &*it;
}

EShipTransfer CShipOrders::GetTransfer(const CShip& ship) const {
  const COrder* pOrder = Find(ship);
  return pOrder ? pOrder->transfer : kNoTransfer;
}

bool CShipOrders::HasTransfers() const {
  return std::any_of(m_aOrders.begin(), m_aOrders.end(),
                     [](const COrder& order) { return order.pShip && order.transfer != kNoTransfer; });
}

static void SortByLocation(CShipArray& ships) {
  std::map<const CBasePoint*, int> places;  // bases before forces, each in order of first appearance
  for (const CShip* p : ships) {
    const bool bInForce = p->m_pLocation && p->m_pLocation->IsForce();  // the port may have gone
    const int nFirst = bInForce ? ships.GetSize() : 0;
    // The size of the array lifts each force above each base. With 5 ships whose places appear as
    // force, base, force, the keys are 5, 1 and 7, so the base comes first.
    places.try_emplace(p->m_pLocation, nFirst + static_cast<int>(places.size()));
  }
  ships.SortBy([&](const CShip& ship) { return places[ship.m_pLocation]; });
}

void CShipOrders::Sort(ESort sort) {
  // Orders whose ship has gone are left out here and vanish from the list. For the others Find
  // can't fail, as the ships come from the orders themselves.
  CShipArray ships = GetShips();
  sort == kByClass ? ships.SortByClass() : SortByLocation(ships);
  std::vector<COrder> aSorted;
  for (const CShip* p : ships) aSorted.push_back(std::move(*Find(*p)));
  m_aOrders = std::move(aSorted);
}

CPortStock CShipOrders::GetStock() const {
  CPortStock stock = m_Stock;
  // Only the returned copy loses its empty entries; m_Stock keeps them.
  stock.m_Lands.RemoveEmptyEntries();
  stock.m_Airs.RemoveEmptyEntries();
  return stock;
}

void CShipOrders::ReadStock() {
  // Replaces the whole working copy, so it may run only when no order is open that the copy must
  // still reflect.
  if (m_pPort) m_Stock = {m_pPort->m_StockNotMoved, m_pPort->m_StockMoved, m_pPort->m_LandList, m_pPort->m_AirList};
}

// ---- orders

CShipOrders::COrder* CShipOrders::Begin(CShip& ship, EShipTransfer transfer) {
  // Changes nothing yet. Null means that there is no port, the ship is refused or it is not one of
  // this port's ships.
  return m_pPort && !CheckTransfer(ship, transfer) ? Find(ship) : nullptr;
}

// Before the ship changes.
void CShipOrders::Mark(COrder& order, EShipTransfer transfer) {
  // Saved before SetMoved and before cargo, aircraft or mines change, so the snapshot shows the
  // ship without the order.
  order.pShip->SaveSnapshot();
  order.pShip->SetMoved();
  order.transfer = transfer;
}

// Works out what can really go aboard or ashore, measured against m_Stock and thus after the
// earlier orders. Ship and stock stay as they are, so Transfer can still give up when nothing is
// left.
CCarryList CShipOrders::CutToPossible(const CShip& ship, EShipTransfer transfer, const CCarryList& wanted) const {
  const auto cut = [&](CCargoTransfer&& cargo) {
    cargo.SetAmounts(wanted);
    return cargo.CreateCargoList();
  };
  if (transfer == kLoadCargo) return cut(CCargoLoad(*m_pPort, ship, m_Stock));
  if (transfer == kUnloadCargo) return cut(CCargoUnload(*m_pPort, ship, m_Stock));
  CSupplyOrder oils(ship, m_Stock, transfer == kReplenish ? CSupplyOrder::kAboard : CSupplyOrder::kAshore);
  // Only the two oils are taken over by amount, and a negative one counts as 0.
  for (const CCarryEntry& entry : wanted)
    if (entry.m_nKind == kLightOil || entry.m_nKind == kHeavyOil)
      oils.SetRowAmount(entry.m_nKind, std::max(entry.m_nQuantity, 0));
  CCarryList list = oils.CreateCargoList();
  // The wanted ammunition is no more than a yes or no: if it is above 0, the amount that the
  // supply order worked out stays.
  if (wanted.GetAmmunitionQuantity() <= 0) list.ClearAmmunition();
  list.RemoveEmptyEntries();
  return list;
}

bool CShipOrders::Transfer(CShip& ship, EShipTransfer transfer, const CCarryList& wanted) {
  COrder* pOrder = Begin(ship, transfer);
  if (!pOrder) return false;
  // Cut before Mark, so that an empty result leaves the ship unmoved and still free for another
  // order.
  CCarryList cargo = CutToPossible(ship, transfer, wanted);
  if (cargo.IsEmpty()) return false;

  Mark(*pOrder, transfer);
  transfer == kLoadCargo     ? ship.AddCargo(cargo)
  : transfer == kUnloadCargo ? ship.RemoveCargo(cargo)
  : transfer == kReplenish   ? ship.ApplySupply(cargo)
                             : ship.TakeSupply(cargo);
  // The order keeps the cut amounts, not the wanted ones, because TakeBack must book exactly these
  // back.
  pOrder->cargo = std::move(cargo);
  ChangeStock(*pOrder, 1);
  NotifyDataChanged(kShipChanged, &ship);
  return true;
}

bool CShipOrders::Transfer(CShip& ship, EShipTransfer transfer, const CAirList& wanted) {
  COrder* pOrder = Begin(ship, transfer);
  if (!pOrder) return false;
  const bool bLoads = transfer == kLoadAircraft;
  // Stands in for the list of a ship that has none, so that both references below are valid.
  static const CAirList kNone;
  const CAirList& aboard = ship.m_pAirList ? *ship.m_pAirList : kNone;
  const CAirList& from = bLoads ? m_Stock.m_Airs : aboard;
  const CAirList& to = bLoads ? aboard : m_Stock.m_Airs;
  CAirList airs;
  for (const CAirEntry& entry : wanted) {
    const CAir* pAir = entry.m_pType;
    // The smallest of three: what is wanted, what is still ready at the source and what the
    // destination can take up to kMaxAircraft. With 10 wanted, 8 ready and room for 6, 6 go. What
    // airs already holds is subtracted, so a second entry of the same type would then get 0.
    const int n = std::min({entry.m_nReady, CountIn(from, pAir, kReady) - CountIn(airs, pAir, kReady),
                            CAirList::kMaxAircraft - CountIn(to, pAir, kUsed) - CountIn(airs, pAir, kReady)});
    if (n > 0) airs.Of(entry.m_pType).m_nReady += n;
  }
  if (airs.GetTotalAircraft() == 0) return false;

  Mark(*pOrder, transfer);
  bLoads ? ship.AddAircraft(airs) : ship.RemoveAircraft(airs);
  pOrder->airs = std::move(airs);
  ChangeStock(*pOrder, 1);
  NotifyDataChanged(kShipChanged, &ship);
  return true;
}

// Reads transfer, cargo and airs from the order, so all three must be set before it is called. 1
// books the order and -1 undoes it.
void CShipOrders::ChangeStock(const COrder& order, int nSign) {
  Loads(order.transfer) ? m_Stock.Load(order.cargo, order.airs, nSign) : m_Stock.Unload(order.cargo, order.airs, nSign);
}

bool CShipOrders::LayMines(CShip& ship) {
  COrder* pOrder = Begin(ship, kLayMines);
  if (!pOrder) return false;
  Mark(*pOrder, kLayMines);
  // Begin has made sure that the slot exists and has a salvo left.
  ship.UseSalvo(ship.m_pClass->FindMineLayerSlot());
  // Taken once, before the first mines are added. Later ships must not overwrite it, or
  // TakeAllBack would leave the mines of the earlier ones in the port.
  if (!m_nMinesBefore) m_nMinesBefore = m_pPort->m_nSeaMines;
  m_pPort->AddSeaMines(ship.GetMinesOfSalvo());
  NotifyDataChanged(kShipChanged, &ship);
  return true;
}

// ---- midget submarines

namespace {
void ChangeMidgets(CShip& ship, int n) {
  ship.AddMidgetSubmarines(n);
  // The snapshot has to follow, because the other side of the move is final. Otherwise a ship that
  // loads 2 after another order would lose them when that order is taken back, though they have
  // left the nation's stock.
  ship.CopyMidgetSubmarinesToSnapshot();
  NotifyDataChanged(kShipChanged, &ship);
}
// A negative count becomes 0, so a move can't run backwards.
int CutMidgets(int n, const CMidgetHold& from, const CMidgetHold& to) {
  CMidgetMove move(from, to);
  move.SetCount(std::max(n, 0));
  return move.GetCount();
}
}  // namespace

bool CShipOrders::ReachesMidgetStock() const { return m_pPort && IsRailLinkedToTokyo(m_doc, *m_pPort); }

void CShipOrders::LoadMidgets(CShip& ship, int n) {
  CSinarioHeader& header = m_doc.GetSinarioHeader();
  // Begin serves as a check here. Without Mark the ship is not moved and keeps its one order for
  // something else.
  if (!ReachesMidgetStock() || !Begin(ship, kLoadMidgets)) return;
  // Cut before either side changes, so both change by the same number. With 5 wanted, 3 in stock
  // and a ship that holds 2 of 4, n becomes 2.
  n = CutMidgets(n, GetMidgetStock(header.m_nMidgetSubStock), GetMidgetHold(ship));
  header.RemoveMidgetSubmarines(n);
  ChangeMidgets(ship, n);
}

void CShipOrders::UnloadMidgets(CShip& ship, int n) {
  CSinarioHeader& header = m_doc.GetSinarioHeader();
  if (!ReachesMidgetStock() || !Begin(ship, kUnloadMidgets)) return;
  // The room is that of the nation's stock here, up to kMostMidgetSubmarines; what finds none
  // stays aboard.
  n = CutMidgets(n, GetMidgetHold(ship), GetMidgetStock(header.m_nMidgetSubStock));
  header.AddMidgetSubmarines(n);
  ChangeMidgets(ship, -n);
}

void CShipOrders::PassMidgets(CShip& from, CShip& to, int n) {
  // Both ships must belong to this port, but no railway is needed, as the nation's stock is not
  // touched.
  if (&from == &to || !Begin(from, kPassMidgets) || !Begin(to, kReceiveMidgets)) return;
  n = CutMidgets(n, GetMidgetHold(from), GetMidgetHold(to));
  ChangeMidgets(from, -n);
  ChangeMidgets(to, n);
}

// ---- the end

void CShipOrders::TakeBack(CShip& ship) {
  COrder* pOrder = Find(ship);
  if (!pOrder || pOrder->transfer == kNoTransfer) return;
  ship.RestoreSnapshot();
  // Mines went to the port itself and not to m_Stock, so they are taken out there.
  if (pOrder->transfer == kLayMines && m_pPort) m_pPort->RemoveSeaMines(ship.GetMinesOfSalvo());
  // Must run before the order is reset, since it reads the amounts from it. For mines both lists
  // are empty and the stock stays as it is.
  ChangeStock(*pOrder, -1);
  *pOrder = {&ship};
  NotifyDataChanged(kShipChanged, &ship);
}

// Doesn't undo the orders one by one: the port's own stocks have not changed yet, so reading them
// again is enough. That also covers orders whose ship has gone. The destructor calls it too, and
// after Confirm it finds nothing left to undo.
void CShipOrders::TakeAllBack() {
  for (COrder& order : m_aOrders) {
    if (order.transfer == kNoTransfer) continue;
    if (CShip* pShip = order.pShip) {
      pShip->RestoreSnapshot();
      NotifyDataChanged(kShipChanged, pShip);
    }
    order = {order.pShip};
  }
  // Sets the number from before the first minelaying, whichever ships have been taken back since.
  if (m_nMinesBefore && m_pPort) m_pPort->m_nSeaMines = *m_nMinesBefore;
  m_nMinesBefore.reset();
  ReadStock();
}

void CShipOrders::Confirm() {
  CBase* pPort = m_pPort;
  // Without a port there is nowhere to write the stocks, so the ships go back to their snapshots.
  if (!pPort) return TakeAllBack();
  CPortStock stock = GetStock();
  pPort->m_StockNotMoved = stock.m_NotMoved;
  pPort->m_StockMoved = stock.m_Moved;
  pPort->m_LandList = std::move(stock.m_Lands);
  pPort->m_AirList = std::move(stock.m_Airs);
  // From here on the orders are final. The ships stay marked as moved, which keeps most further
  // orders from them this turn.
  GetShips().DropSnapshots();
  // Cleared so that a later TakeAllBack, from the destructor for instance, passes them by.
  for (COrder& order : m_aOrders) order = {order.pShip};
  // The mines are in the port already and stay there; only the way back is forgotten.
  m_nMinesBefore.reset();
  ReadStock();
  NotifyDataChanged(kBaseChanged, pPort);
}
