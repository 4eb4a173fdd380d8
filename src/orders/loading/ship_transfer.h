// What goes between a port and one ship: an amount for each row, from which the order is made when the player confirms.
// Nothing moves before that.
//
//   CCargoLoad load(port, ship, stock);
//   load.SetAmount(kHeavyOil, kMaximumAmount);
//   if (load.HasAmounts()) ship.AddCargo(load.CreateCargoList());
#pragma once

#include <vector>

#include "data/refusal.h"
#include "data/world/carry.h"
#include "orders/loading/port_stock.h"

class CShipTransfer {
 public:
  virtual ~CShipTransfer() = default;
  CShipTransfer(const CShipTransfer&) = delete;
  CShipTransfer& operator=(const CShipTransfer&) = delete;

  const CBase& GetPort() const { return m_port; }
  const CShip& GetShip() const { return m_ship; }

  int GetAmount(int nRow) const { return m_aAmounts[nRow]; }
  bool HasAmounts() const;
  virtual CRefusal CheckRow(int /*nRow*/) const { return nullptr; }  // why it can't go
  virtual void SetAmount(int nRow, int n);                           // cut to what is possible
  void SetAll();                                                     // row after row
  void Clear();

 protected:
  CShipTransfer(const CBase& port, const CShip& ship, const CPortStock& stock)
      : m_port(port), m_ship(ship), m_stock(stock) {}

  virtual int GetMost(int nRow) const = 0;  // while the row's own amount is 0

  const CBase& m_port;
  const CShip& m_ship;
  const CPortStock& m_stock;
  std::vector<int> m_aAmounts;
};
