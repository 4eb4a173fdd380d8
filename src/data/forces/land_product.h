// The output of the land weapon industry, and production patterns of land weapons.
#pragma once

#include "data/forces/land.h"
#include "data/forces/product_pattern.h"

class CLandProduct {
 public:
  int m_nLandOutput = 0;
  int m_nLandManHours = 0;  // what is left to spend
  int m_nChassisOutput = 0;
  int m_nChassisManHours = 0;

  void Serialize(CArchive& ar);
};

using CLandProductPattern = CProductPattern<CLand, 20>;
