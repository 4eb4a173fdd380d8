// What the fields of several editors refer to.
#pragma once

#include "data/forces/force.h"
#include "data/forces/ship.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "doc/kavrel_doc.h"

// The off-map ones follow those of the map.
inline CRecordArray<CBase> AnyBases() {
  CRecordArray<CBase> bases(ActiveDoc().GetBaseArray());
  bases.Append(ActiveDoc().GetOffMapBaseArray());
  return bases;
}

// Where a ship or a fleet can lie: the bases, then the forces.
inline CRecordArray<CBasePoint> Points() {
  CRecordArray<CBasePoint> points;
  for (CBase* p : AnyBases()) points.Add(p);
  for (CForce* p : ActiveDoc().GetForceArray()) points.Add(p);
  return points;
}

// One amount of a record's stock.
template <class T>
auto AmountOf(CMaterial T::*pStock, int nMaterial) {
  return [=](T& record) -> int& { return (record.*pStock).m_aAmounts[nMaterial]; };
}

// Ships may have a name of the common list.
inline std::string NameOf(const CShip& ship) { return ship.GetName(); }
