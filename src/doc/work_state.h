// What the operation in progress keeps between its steps. None of it is saved; it starts anew with each campaign,
// because it refers to the campaign's records.
#pragma once

#include <array>
#include <memory>
#include <string>

#include "data/forces/air_force.h"
#include "data/forces/air_graph_data.h"
#include "data/forces/force.h"
#include "data/forces/land_graph_data.h"
#include "data/forces/ship_graph_data.h"
#include "data/world/base_array.h"
#include "data/world/material.h"
#include "data/world/patrol_data.h"
#include "data/world/rute.h"
#include "data/world/transport.h"
#include "platform/geometry.h"

enum EScaleMode { kNoScale, kLineScale, kFixedCircle = 4, kVariableCircle = 5 };

struct CWorkState {
  // ---- the turn's flow

  bool m_bGameActive = false;  // a campaign is being played: it can be saved
  bool m_bPhaseEnding = false;
  bool m_bModalOpen = false;  // an order dialog of the main frame is open
  int m_nCommandSkip = 0;
  bool m_bDataLock = false;
  bool m_bCommandMode = false;
  int m_nScaleMode = kNoScale;
  bool m_bBlink = false;  // marks on the maps are lit now

  // ---- selection

  CRect m_rcHighlight;
  CBasePoint* m_pSelectedPoint = nullptr;
  CBasePoint* m_pRequestedUnit = nullptr;  // that the next command window is to show first
  std::unique_ptr<CRute> m_pRouteLine;     // the rest of the selected force's way

  // ---- voyages

  std::unique_ptr<CForce> m_pNewForce;  // being organised
  std::unique_ptr<CForce> m_pRoutePlotForce;
  CForce* m_pCurrentForce = nullptr;  // being moved, or acting
  CRute m_PlottedRute;

  // ---- sightings

  std::array<CPatrolData, 2> m_aPatrol;  // Japanese, Allied
  CPatrolData m_PatrolWork;              // around the current force
  CBasePointArray m_aEncounterTargets;
  CBasePointArray m_aDiscoveredEnemies;  // not yet reported

  // ---- transports

  CBase* m_pTransportStartBase = nullptr;
  CTransportArray m_aPlottedLegs;  // not yet committed
  CBaseArray m_aHopPath;
  int m_nRailMoveDistance = 5;

  // ---- aircraft

  std::unique_ptr<CAirForce> m_pAutoAirUnit;  // the automatic movement being flown
  int m_nAutoAirCursor = -1;

  // ---- the maps

  CAirGraphData m_AirGraphData;
  CLandGraphData m_LandGraphData;
  CShipGraphData m_ShipGraphData;
};
