// Transports and moves over land: from base to base, by rail or on foot.
#pragma once

#include <string>

#include "data/world/base.h"
#include "data/world/transport.h"
#include "doc/work_state.h"

struct CTransportWork {
  // The orders: each of these is set while the player picks its destination.
  CRef<CBase> m_pRailMoveSource;
  CRef<CBase> m_pArmyMoveSource;
  CRef<CBase> m_pRailTransportSource;  // a regular transport along the railway
  std::string m_strRailTransport;      // its name, once its legs are plotted and wait for his approval

  // One that is plotted leg by leg: where it starts, and how far it has got.
  CRef<CBase> m_pTransportStartBase;
  CRef<CBase> m_pTransportLastBase;

  CTransportArray m_aPlottedLegs;  // of either, not yet committed

  void Forget(CArchive& ar);
};
