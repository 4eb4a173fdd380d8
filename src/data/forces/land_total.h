// Land weapons and troops by kind: what was made, what was lost, what there is.
#pragma once

#include <array>

#include "data/forces/land.h"

class CCarryList;
class CLandList;

class CLandTotal {
 public:
  std::array<int, CLand::kKinds> m_aCounts{};

  void Clear() { *this = CLandTotal(); }
  int Get(int nKind) const { return nKind >= 0 && nKind < CLand::kKinds ? m_aCounts[nKind] : 0; }
  void Add(const CLand& type, int n);
  void Subtract(const CLand& type, int n) { Add(type, -n); }
  void AddLandList(const CLandList* pList);
  void AddCargo(const CCarryList& cargo);
  void Serialize(CArchive& ar);  // the four counts alone
};
