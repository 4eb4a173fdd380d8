// What the fields of several editors refer to.
#pragma once

#include "data/world/base.h"
#include "data/world/base_array.h"
#include "doc/kavrel_doc.h"

// The off-map ones follow those of the map.
inline CRecordArray<CBase> AnyBases() {
  CRecordArray<CBase> bases(ActiveDoc().GetBaseArray());
  bases.Append(ActiveDoc().GetOffMapBaseArray());
  return bases;
}

// One amount of a record's stock.
template <class T>
auto AmountOf(CMaterial T::*pStock, int nMaterial) {
  return [=](T& record) -> int& { return (record.*pStock).m_aAmounts[nMaterial]; };
}
