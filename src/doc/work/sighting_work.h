// Who sees whom at sea, written by doc/sightings.h, and who meets whom: orders/fleet/encounter.h.
#pragma once

#include <array>

#include "data/world/base_point.h"
#include "doc/patrol_data.h"
#include "doc/work_state.h"

struct CSightingWork {
  std::array<CPatrolData, 2> m_aPatrol;  // Japanese, Allied
  CPatrolData m_PatrolWork;              // around the current force
  CBasePointArray m_aDiscoveredEnemies;  // not yet reported to the player
  CBasePointArray m_aEncounterTargets;   // met by the current force

  void Forget(CArchive& ar);
};
