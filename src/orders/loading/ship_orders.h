// What the ships of a port load and unload there. Each ship can have one order in a turn and changes at once; the
// stocks of the port change when all orders are confirmed. Until then they can be taken back, one by one or all
// together.
//
//   CShipOrders orders(doc, force);                     // or a base: all ships in its port
//   if (const CRefusal why = CheckTransfer(ship, kLoadCargo)) return Tell(why);
//   orders.Transfer(ship, kLoadCargo, cargo);
//   orders.LoadInBulk(kAllShips, kHeavyOil);
//   orders.Confirm();                                   // without it everything is as before in the end
#pragma once

#include <optional>
#include <vector>

#include "data/forces/ship_array.h"
#include "data/refusal.h"
#include "data/world/carry.h"
#include "orders/loading/port_stock.h"

class CKavrelDoc;

enum EShipTransfer {
  kNoTransfer,
  kLoadCargo,
  kUnloadCargo,
  kLoadAircraft,
  kUnloadAircraft,
  kReplenish,  // the fuel and ammunition that the ship itself uses
  kUnloadFuel,
  kLoadMidgets,  // midget submarines belong to the nation: nothing takes their orders back
  kLayMines,
  kUnloadMidgets,
  kPassMidgets,     // from this ship
  kReceiveMidgets,  // from another one
};
const char* GetTransferName(EShipTransfer transfer);

// Why the ship can't have the order.
CRefusal CheckTransfer(const CShip& ship, EShipTransfer transfer);

// ---- what orders for many ships at once are limited to

enum EBulkShips { kMerchants, kWarships, kAllShips };
enum EBulkCargo { kMaterialsOnly, kLandUnitsOnly, kAllCargo };
enum EBulkCarriers { kCarriersOnly, kAllButCarriers, kSubmarinesOnly, kCarriersAndOthers };
enum EBulkAircraft { kCarrierAircraft, kSeaplanes, kLandAircraft, kGuidedMissiles, kAllAircraft };
enum EBulkSupplied { kSmallShipsAndSubmarines, kAllSupplied };
enum EBulkPriority { kLargestFirst, kSmallestFirst, kEvenly, kShortestRangeFirst };
enum EBulkSupplies { kFuelOnly, kAmmunitionSupply, kAllSupplies };

class CShipOrders {
 public:
  CShipOrders(CKavrelDoc& doc, CBasePoint& place);
  ~CShipOrders() { TakeAllBack(); }
  CShipOrders(const CShipOrders&) = delete;
  CShipOrders& operator=(const CShipOrders&) = delete;

  CBase* GetPort() const { return m_pPort; }  // null when it has gone, or the force is at sea
  CShipArray GetShips() const;                // those that are still there
  CPortStock GetStock() const;                // what the port holds after these orders
  EShipTransfer GetTransfer(const CShip& ship) const;
  bool HasTransfers() const;

  enum ESort { kByClass, kByLocation };
  void Sort(ESort sort);

  // Amounts are cut to what there is and to what finds room. False: nothing is left of it, or the ship is refused.
  bool Transfer(CShip& ship, EShipTransfer transfer, const CCarryList& wanted);
  bool Transfer(CShip& ship, EShipTransfer transfer, const CAirList& wanted);  // the ready counts
  bool LayMines(CShip& ship);
  bool ReachesMidgetStock() const;  // the nation's, which comes by rail from Tokyo
  void LoadMidgets(CShip& ship, int n);
  void UnloadMidgets(CShip& ship, int n);
  void PassMidgets(CShip& from, CShip& to, int n);

  // ---- for many ships, as far as the stocks go: ship_orders_bulk.cpp

  bool LoadInBulk(EBulkShips ships, int nMaterial);  // false: nothing went aboard
  void UnloadInBulk(EBulkShips ships, EBulkCargo cargo);
  bool LoadAircraftInBulk();  // more of the types that a ship carries already; false: of none
  void UnloadAircraftInBulk(EBulkCarriers ships, EBulkAircraft aircraft);
  void ReplenishInBulk(EBulkSupplied ships, EBulkPriority priority, EBulkSupplies supplies);

  void TakeBack(CShip& ship);
  void TakeAllBack();
  void Confirm();

 private:
  struct COrder {
    CRef<CShip> pShip;
    EShipTransfer transfer = kNoTransfer;
    CCarryList cargo = {};  // what went aboard or ashore
    CAirList airs = {};
  };
  const COrder* Find(const CShip& ship) const;
  COrder* Find(const CShip& ship) { return const_cast<COrder*>(std::as_const(*this).Find(ship)); }
  COrder* Begin(CShip& ship, EShipTransfer transfer);
  CCarryList CutToPossible(const CShip& ship, EShipTransfer transfer, const CCarryList& wanted) const;
  void Mark(COrder& order, EShipTransfer transfer);
  void ChangeStock(const COrder& order, int nSign);
  void ReadStock();

  CKavrelDoc& m_doc;
  CRef<CBase> m_pPort;
  std::vector<COrder> m_aOrders;  // one for each ship
  CPortStock m_Stock;             // with the entries that have become empty
  std::optional<int> m_nMinesBefore;
};
