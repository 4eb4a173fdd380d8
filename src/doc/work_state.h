// What the operation in progress keeps between its steps, by subject. None of it is saved. It starts anew with each
// campaign and forgets a record before that goes, because nearly all of it refers to the campaign's records.
//
// A single base, fleet or ship is held in a CRef, which reads as null once the record is gone. A field of another
// kind that refers to records is named in CWorkState::Forget.
#pragma once

#include <array>
#include <memory>
#include <string>
#include <vector>

#include "data/forces/air_force.h"
#include "data/forces/air_graph_data.h"
#include "data/forces/air_list.h"
#include "data/forces/air_organize.h"
#include "data/forces/force.h"
#include "data/forces/land_graph_data.h"
#include "data/forces/land_list.h"
#include "data/forces/ship_array.h"
#include "data/forces/ship_graph_data.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/carry.h"
#include "data/world/material.h"
#include "data/world/patrol_data.h"
#include "data/world/rute.h"
#include "data/world/transport.h"
#include "doc/map_kind.h"
#include "platform/geometry.h"

class CArmyRute;

inline constexpr int kNoRange = -10000000;  // no limit, or not measured

// What the player can lay over each of the two maps. The eight distributions exclude each other.
enum EMapLayer {
  kLayerWeather,
  kLayerClimate,
  kLayerRailways,
  kLayerAirReadyUsed,
  kLayerAirFightersBombers,
  kLayerAirReadyFightersBombers,
  kLayerAirfields,
  kLayerLandTroopsOthers,
  kLayerLandHorsesTrucks,
  kLayerShipsWarshipsTransports,
  kLayerShipsSurfaceSubmarines,
  kLayerPatrolRanges,
  kLayerMissionAreas,
  kLayerPatrolSeas,
  kMapLayerCount
};

enum EScaleMode { kNoScale, kLineScale, kLineScaleEnd, kLineScaleDone, kFixedCircle, kVariableCircle };

enum EPlotKind { kPlotOperation, kPlotNewRute, kPlotPath, kPlotRuteSetting, kPlotRuteEdit };

enum EMineSweeping { kNoSweeping, kSweeping, kForcedSweeping };

struct CWorkState {
  // ---- the turn's flow

  bool m_bGameActive = false;     // a campaign is being played: it can be saved
  bool m_bPhaseEnding = false;    // the player ended the commands of the phase
  bool m_bAlliesEnded = false;    // the computer player has nothing left to do
  bool m_bThinking = false;       // it is at work
  bool m_bTurnDeferred = false;   // the player's next command waits until everything is painted
  int m_nCommandSkip = 0;         // commands that pass without the player
  bool m_bCommandMode = false;    // an order is being given or carried out
  int m_nDataLock = 0;            // open dialogs that hold data
  bool m_bModalOpen = false;      // a dialog of an order is open
  bool m_bMapLocked = false;      // both maps ignore the mouse, as a fleet moves
  bool m_bClickLocked = false;    // the same while a dialog or a message is up
  bool m_bEnginesForced = false;  // undeveloped engines are in use: the setting has to call them developed

  // ---- the windows around the maps

  bool m_bBlinking = false;  // marks on the maps blink, and are lit now
  bool m_bBlink = false;
  bool m_bReopenLargeMap = false;  // after the command, at that place; then which of the frames is to be active
  CPoint m_ptLargeMapReopen = kUnsetPoint;
  bool m_bLargeMapActive = false;
  CPoint m_ptLargeMapScroll;
  bool m_bUsMap = false;             // the strategic raid was ordered on the map of the US mainland
  CPoint m_ptCursor = kUnsetPoint;   // where the mouse pointer goes back to
  CPoint m_ptClicked = kUnsetPoint;  // where the command window was called

  // ---- what the maps show

  std::array<std::array<bool, kMapLayerCount>, kMapCount> m_aLayers{};
  bool m_bArmyLayer = false;
  CAirGraphData m_AirGraphData;
  CLandGraphData m_LandGraphData;
  CShipGraphData m_ShipGraphData;
  CRect m_rcHighlight;
  CRef<CBasePoint> m_pSelectedPoint;
  std::unique_ptr<CRute> m_pRouteLine;  // the rest of the selected force's way
  CRef<CBasePoint> m_pRequestedUnit;    // that the next command window is to show first
  CRef<CBase> m_pLastBase;              // shown last by the commands for all bases, and for all fleets
  CRef<CForce> m_pLastForce;
  CRef<CBase> m_pMarkedBase;  // what a list of bases to choose from stands on
  CRef<CBasePoint> m_pMarkedOrigin;
  const CArmyRute* m_pShownArmyRute = nullptr;
  std::vector<CPoint> m_aShownRute;  // that a dialog lets the player see
  bool m_bShowAirRutes = false;
  int m_nShownTransport = -1;  // group of the regular transport

  // ---- measuring tools

  int m_nScaleMode = kNoScale;
  CRef<CBasePoint> m_pScaleStart;
  CRef<CBasePoint> m_pScaleEnd;
  CRef<CBasePoint> m_pScaleCentre;
  int m_nMeasuredKm = 0;

  // ---- voyages

  CRef<CBasePoint> m_pVoyageSource;
  std::unique_ptr<CForce> m_pNewForce;  // being organised, not yet among the document's
  CRef<CForce> m_pCurrentForce;         // to be sailed, moving, or acting
  CShipArray m_aVoyageShips;
  bool m_bOrganizing = false;  // the dialogs that organise and split fleets are open
  bool m_bSplitting = false;
  bool m_bVoyageSelection = false;  // the windows that choose the kind of voyage, or a route, are up
  bool m_bVoyageWindow = false;
  bool m_bRuteSelection = false;
  const CRute* m_pChosenRute = nullptr;

  bool m_bPlotting = false;
  int m_nPlotKind = kPlotOperation;
  bool m_bPlotClickLocked = false;
  std::unique_ptr<CForce> m_pRoutePlotForce;  // gives its name to a plot without a fleet
  CRute m_PlottedRute;
  CRute* m_pEditedRute = nullptr;  // plotted anew
  int m_nMarkedRutePoint = -1;
  CPoint m_ptLastPlotted = kUnsetPoint;
  CPoint m_ptPlotCursor = kUnsetPoint;
  CPoint m_ptPlotClick = kUnsetPoint;
  CPoint m_ptPlotEnd = kUnsetPoint;
  int m_nPlotRange = kNoRange;  // km left of the movement, and of the fuel
  int m_nFullPlotRange = kNoRange;
  int m_nPlotFuelRange = kNoRange;
  int m_nFullPlotFuelRange = kNoRange;
  int m_nPlotError = 0;  // code of an error text

  // ---- sightings and encounters

  std::array<CPatrolData, 2> m_aPatrol;  // Japanese, Allied
  CPatrolData m_PatrolWork;              // around the current force
  CBasePointArray m_aPeriodicPatrols;
  CBasePointArray m_aDiscoveredEnemies;  // not yet reported
  CBasePointArray m_aEncounterTargets;
  bool m_bEncounter = false;
  CRef<CForce> m_pMetForce;
  CRef<CForce> m_pSubmarineTarget;
  int m_nBattleForm = 0;
  bool m_bDayBattle = false;

  // ---- transports and moves over land

  int m_nRailMoveDistance = 5;
  CBaseArray m_aHopPath;
  CRef<CBase> m_pRailMoveSource;  // each of these is set while the player picks its destination
  CRef<CBase> m_pArmyMoveSource;
  CRef<CBase> m_pTransportStartBase;  // a transport leg by leg
  CRef<CBase> m_pTransportLastBase;
  CRef<CBase> m_pRailTransportSource;  // one along the railway
  CMaterial m_LegAmounts{CMaterial::kNoLimit};
  CTransportArray m_aPlottedLegs;  // not yet committed
  std::string m_strTransport;
  CMaterial m_MovedMaterials;

  // ---- air missions

  std::unique_ptr<CAirForce> m_pAirUnit;      // the current one, from its order to its return
  std::unique_ptr<CAirForce> m_pHeldAirUnit;  // interceptors and escorts, until the strike
  int m_nAutoAirCursor = -1;
  int m_nAirCommand = 0;  // the last order for aircraft, and who got it
  CRef<CBasePoint> m_pCommandedUnit;
  bool m_bPickingTarget = false;  // the unit waits for its target, or for the place to land
  bool m_bPickingLanding = false;
  CRef<CBasePoint> m_pPendingTarget;
  CRef<CBasePoint> m_pBaseTargetPick;  // who asks for a base, or for a fleet, as its target
  CRef<CBasePoint> m_pFleetTargetPick;
  CRef<CBasePoint> m_pLaunchPoint;
  std::array<CRef<CBasePoint>, 2> m_aLegPoints;  // of a mission that ends at another base
  int m_nAirDistance = kNoRange;                 // km, once it is known
  bool m_bInFlight = false;
  bool m_bShowAirUnit = false;
  bool m_bShowAirRange = false;
  bool m_bShowFlightLine = false;
  bool m_bRuteMovement = false;  // of the fleets, in its phase
  CAirOrganize m_BaseOrganize;   // interceptors of a base, and of a fleet's ships
  CAirOrganizeArray m_aFleetOrganize;
  CShipArray m_aOrganizeShips;
  CBasePointArray m_aInterceptorSources;
  std::vector<int> m_aInterceptorDistances;
  int m_nInterceptLevel = 0;
  int m_nCounterAttackLevel = 0;

  // ---- land operations

  CRef<CBasePoint> m_pLandAttacker;  // a base, or the fleet of a landing
  CRef<CBase> m_pLandTarget;
  CLandList m_AttackForce;
  int m_nAttackAmmo = 0;
  std::string m_strAttackHQ;
  CLandList m_DefenceForce;
  int m_nDefenceAmmo = 0;
  int m_nLandPrediction = 0;  // for the Allies: 0 惨敗, 1 敗北, 2 拮抗, 3 勝利, 4 大勝
  bool m_bLandBattleOpen = false;
  bool m_bQuickDecision = false;
  CRef<CForce> m_pLandingForce;
  CRef<CBase> m_pLandingTarget;
  bool m_bBombardOnly = false;
  int m_nSweepMode = kNoSweeping;

  CRef<CBase> m_pEvacuatedBase;
  bool m_bRetreatPending = false;  // the player still has units to withdraw from the lost base
  std::string m_strRetreatHQ;
  CLandList m_Occupiers;
  CMaterial m_OccupierSupplies;
  CLandList m_Evacuees;
  CMaterial m_EvacueeSupplies;
  std::string m_strEvacueeCount;

  bool m_bAirMission = false;   // the operation interrupts an air mission
  bool m_bJointAttack = false;  // of an airborne drop and a landing
  CCarryList m_AirborneCargo;
  bool m_bAirborneOperation = false;

  // ---- attacks on harbours

  bool m_bHarbourAttack = false;
  CRef<CForce> m_pHarbourAttacker;
  CRef<CBase> m_pHarbourTarget;
  int m_nHarbourWeather = 0;

  // The archive is CArchive::Forgetting.
  void Forget(CArchive& ar);
};
