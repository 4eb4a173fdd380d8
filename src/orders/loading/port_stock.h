// What a port holds after the orders given so far. The base itself changes when all of them are confirmed.
#pragma once

#include "data/forces/air_list.h"
#include "data/forces/land_list.h"
#include "data/world/material.h"

struct CPortStock {
  CMaterial m_NotMoved;  // loading takes from it
  CMaterial m_Moved;     // unloading adds to it
  CLandList m_Lands;
  CAirList m_Airs;
};
