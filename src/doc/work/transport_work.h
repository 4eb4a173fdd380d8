// Transports and moves over land: from base to base, by rail or on foot.
#pragma once

#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/transport.h"
#include "doc/work_state.h"

struct CTransportWork {
  int m_nRailMoveDistance = 5;  // bases, as the scenario has it; refreshed by doc/regular_transports.h
  CBaseArray m_aHopPath;        // the way last traced by doc/map_queries.h

  // The orders: each of these is set while the player picks its destination.
  CRef<CBase> m_pRailMoveSource;
  CRef<CBase> m_pArmyMoveSource;
  CRef<CBase> m_pRailTransportSource;  // a regular transport along the railway

  // One that is plotted leg by leg: where it starts, how far it has got, and its legs, not yet committed.
  CRef<CBase> m_pTransportStartBase;
  CRef<CBase> m_pTransportLastBase;
  CTransportArray m_aPlottedLegs;

  void Forget(CArchive& ar);
};
