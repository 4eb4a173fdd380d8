// Land weapons and troops by kind: what was made, what was lost, what there is.
#pragma once

#include <array>

#include "data/forces/land.h"

class CCarryList;
class CLandList;

class CLandTotal {
 public:
  std::array<int, CLand::kKinds> m_aCounts{};  // by CLand::EKind

  void Clear() { *this = CLandTotal(); }
  void Add(const CLand& type, int n) { m_aCounts[type.m_nKind] += n; }
  void Subtract(const CLand& type, int n) { Add(type, -n); }
  void AddLandList(const CLandList* pList);
  void AddCargo(const CCarryList& cargo);
  void Serialize(CArchive& ar);  // the four counts alone
};
