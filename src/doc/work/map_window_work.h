// The maps as windows: on which the player works, what locks them, what blinks.
#pragma once

#include "data/world/base_point.h"
#include "doc/map_kind.h"
#include "doc/work_state.h"

struct CMapWindowWork {
  EMap m_nOrderMap = kMainMap;  // the one on which the player works: it was active last

  // Both maps ignore the mouse: while a fleet moves, and while a dialog or a message is up. Set by the orders.
  bool m_bMapLocked = false;
  bool m_bClickLocked = false;

  // The main frame's blink timer.
  bool m_bBlinking = false;  // marks on the maps blink
  bool m_bBlink = false;     // and are lit now

  // Where the commands for all bases, or for all Japanese forces, begin again.
  CRef<CBasePoint> m_pLastBaseChoice;
  CRef<CBasePoint> m_pLastForceChoice;
};
