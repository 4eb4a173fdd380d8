// A ship's own oil and ammunition, and the port where it lies: the ship takes oil, with all the ammunition that it
// lacks or none, or gives oil ashore. Nothing changes before the list is applied.
//
//   CSupplyOrder order(ship, stock, CSupplyOrder::kAboard);
//   order.SetRowAmount(kHeavyOil, kMaximumAmount);
//   if (order.HasAmounts()) ship.ApplySupply(order.CreateCargoList());
#pragma once

#include "data/world/carry.h"
#include "data/world/material.h"
#include "orders/loading/port_stock.h"

class CShip;

class CSupplyOrder {
 public:
  enum EDirection { kAboard, kAshore };

  CSupplyOrder(const CShip& ship, const CPortStock& stock, EDirection direction);

  const CShip& m_ship;
  const EDirection m_direction;
  const int m_nAmmunition;  // that the ship lacks: it takes all of it, or none

  void SetRowAmount(int nOil, int nAmount);  // cuts it to what is possible; kMaximumAmount is all that is
  void SetMost();
  bool HasAmounts() const;
  CCarryList CreateCargoList() const;

  // ---- what it leads to

  int GetAboard(int nOil) const;
  int GetFull(int nOil) const;
  CPortStock GetStock() const;  // the ammunition still lies there
  bool IsAmmunitionShort() const { return m_nAmmunition > m_stock.m_NotMoved.GetAmmunitionAmount(); }

 private:
  int GetMost(int nOil) const;

  const CPortStock m_stock;
  CMaterial m_Amounts;
};
