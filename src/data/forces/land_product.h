// The output of the land weapon industry, production patterns of land weapons, and tallies by kind.
#pragma once

#include <array>

#include "data/forces/land.h"
#include "data/forces/product_pattern.h"

class CCarryList;
class CLandList;

class CLandProduct {
 public:
  int m_nLandOutput = 0;
  int m_nLandManHours = 0;  // what is left to spend
  int m_nChassisOutput = 0;
  int m_nChassisManHours = 0;

  void Serialize(CArchive& ar);
};

using CLandProductPattern = CProductPattern<CLand, 20>;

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
