// Midget submarines that change their place: between a ship and the nation's stock, or between two ships.
#pragma once

#include "data/forces/ship.h"
#include "data/world/sinario_header.h"

struct CMidgetHold {
  int nCount = 0, nCapacity = 0;

  int GetRoom() const { return nCapacity - nCount; }
};

inline CMidgetHold GetMidgetHold(const CShip& ship) {
  return {ship.m_nMidgetSubmarines, ship.m_pClass->m_nMidgetSubmarines};
}
inline CMidgetHold GetMidgetStock(int nInStock) { return {nInStock, CSinarioHeader::kMostMidgetSubmarines}; }

class CMidgetMove {
 public:
  CMidgetMove(const CMidgetHold& from, const CMidgetHold& to) : m_from(from), m_to(to) {}

  int GetCount() const { return m_nCount; }
  void SetCount(int nCount);  // cuts it to what is possible; kMaximumAmount is all that is

  CMidgetHold GetFrom() const { return {m_from.nCount - m_nCount, m_from.nCapacity}; }  // what it leads to
  CMidgetHold GetTo() const { return {m_to.nCount + m_nCount, m_to.nCapacity}; }

 private:
  const CMidgetHold m_from, m_to;
  int m_nCount = 0;
};
