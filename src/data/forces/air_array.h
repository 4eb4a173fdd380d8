// The table of aircraft types, and working lists of types.
#pragma once

#include "data/forces/air.h"

class CAirArray : public CRecordArray<CAir> {
 public:
  void ClearTurnProduction() {
    for (CAir* p : *this) p->m_nTurnProduction = 0;
  }
};
