// Fleets that are organised, sent to sea and on their way.
#pragma once

#include <memory>

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/rute.h"
#include "doc/work_state.h"

struct CVoyageWork {
  // The dialogs that organise and split fleets.
  std::unique_ptr<CForce> m_pNewForce;  // not yet among the document's
  CShipArray m_aVoyageShips;

  // The windows that choose a route.
  CRef<CBasePoint> m_pVoyageSource;
  bool m_bRuteSelection = false;  // the maps show all routes from the source
  CRute* m_pChosenRute = nullptr;

  // The orders to sail, and the phase in which the fleets follow their routes.
  CRef<CForce> m_pCurrentForce;  // to be sailed or plotted for, moving, or acting

  void Forget(CArchive& ar);
};
