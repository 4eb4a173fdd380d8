// Aircraft on a mission, from the order to the return.
#pragma once

#include <array>
#include <memory>

#include "data/forces/air_force.h"
#include "data/forces/air_organize.h"
#include "data/world/base_point.h"
#include "doc/work_state.h"

struct CAirMissionWork {
  std::unique_ptr<CAirForce> m_pAirUnit;

  // The order, while the player picks its target or the place to land on the map.
  int m_nOrderStep = 0;  // of whom, and which one: it is given again when he has measured a distance, or thinks anew
  CRef<CBasePoint> m_pOrdered;
  CAirOrganizeArray m_groups;  // where its aircraft are taken from
  bool m_bPickingTarget = false;
  bool m_bPickingLanding = false;
  CRef<CBasePoint> m_pPendingTarget;
  CRef<CBasePoint> m_pBaseTargetPick;  // who asks for a base, or for a fleet, as its target
  CRef<CBasePoint> m_pFleetTargetPick;
  std::array<CRef<CBasePoint>, 2> m_aLegPoints;  // of a mission that ends at another base

  // What the maps show of the unit. Set by the order and by the flight.
  bool m_bShowAirUnit = false;
  bool m_bShowAirRange = false;
  bool m_bShowFlightLine = false;

  void Forget(CArchive& ar);
};
