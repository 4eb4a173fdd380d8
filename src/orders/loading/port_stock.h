// What a port holds after the orders given so far. The base itself changes when all of them are confirmed.
#pragma once

#include "data/forces/air_list.h"
#include "data/forces/land_list.h"
#include "data/world/material.h"

class CCarryList;

struct CPortStock {
  CMaterial m_NotMoved;
  CMaterial m_Moved;
  CLandList m_Lands;
  CAirList m_Airs;

  // What is loaded comes from what has not moved this turn; what is unloaded has. -1 takes it back.
  void Load(const CCarryList& cargo, const CAirList& airs = {}, int nSign = 1);
  void Unload(const CCarryList& cargo, const CAirList& airs = {}, int nSign = 1);
};
