// How many units of a type are left somewhere.
#pragma once

#include "data/forces/force.h"
#include "data/forces/land_list.h"
#include "data/forces/ship_array.h"
#include "data/world/carry.h"

// Types are told apart by address, not by name or values.
inline int Count(const CLandList& list, const CLand& land) {
  return list.SumIf(kBoth, [&](const CLand& type) { return &type == &land; });
}
// Each ship must already have a cargo list, even an empty one, as it is dereferenced without
// asking.
inline int CountAboard(const CForce& fleet, const CLand& land) {
  int n = 0;
  for (const CShip* p : fleet.GetShips())
    for (const CCarryEntry& entry : *p->m_pCargoList)
      if (entry.m_pLand == &land) n += entry.m_nQuantity;
  return n;
}
