// The output of the aircraft industry, and production patterns of aircraft.
#pragma once

#include "data/forces/air.h"
#include "data/forces/product_pattern.h"

class CAirProduct {
 public:
  int m_nArmyOutput = 0;  // of the factories in this phase
  int m_nNavyOutput = 0;
  int m_nEngineOutput = 0;
  int m_nArmyManHours = 0;  // what is left to spend
  int m_nNavyManHours = 0;
  int m_nEngineManHours = 0;

  void Clear() { *this = CAirProduct(); }
  void ResetCapacities();
  void Serialize(CArchive& ar);
};

using CAirProductPattern = CProductPattern<CAir, 14>;
