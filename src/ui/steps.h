// The step codes. The game advances by steps: a window, a timer or a rule posts a code with one value to the main
// frame, or to the window whose code it is. A code means the same everywhere; each receiver acts on its own ones.
//
//   PostStep(kStepEndPhase);              // to the main frame, from anywhere: doc/frame_link.h
//   pView->PostStep(kStepReady);          // to a window
//
// What a step of the main frame does stands in the table of its subject: frame/frame_tables.h. The value is in brackets
// here; a point (base, force, marker) travels as a reference beside it.
#pragma once

enum EStep : int {
  // ---- the course of a turn
  kStepRestartPhase = 1,  // after records were replaced
  kStepLeaveGame,
  kStepLoadSinario,
  kStepExplainSinario,
  kStepEndCommand,  // of the player, or what counts as one (kPassed or 0)
  kStepEndAlliedCommand,
  kStepEndPhase,
  kStepEndGame,  // (EGameEnd)

  // ---- screens
  kStepShowPhase,     // the phase's screen (1: it begins)
  kStepShowSinarios,  // the selection (number of the one that was chosen before; -1: none)

  // ---- orders for the aircraft of a base (base)
  kStepBaseBombingLow,
  kStepBaseBombingHigh,
  kStepBaseBombingNight,
  kStepBaseTemporaryPatrol,
  kStepBaseRegularPatrol,
  kStepBaseTransfer,
  kStepBaseAutoTransfer,
  kStepBaseReconFlight,
  kStepBaseAirborneLanding,
  kStepBaseStrategicLow,
  kStepBaseStrategicHigh,
  kStepBaseStrategicNight,
  kStepBasePassingLow,
  kStepBasePassingHigh,
  kStepBasePassingNight,

  // ---- orders for the aircraft of a fleet, and of a submarine squadron (force)
  kStepFleetTemporaryPatrol,
  kStepFleetRegularPatrol,
  kStepSquadronTemporaryPatrol,
  kStepSquadronRegularPatrol,
  kStepFleetTransfer,
  kStepSquadronTransfer,
  kStepFleetReconFlight,
  kStepSquadronReconFlight,
  kStepFleetBombingLow,
  kStepFleetBombingHigh,
  kStepFleetBombingNight,
  kStepSquadronBombingLow,
  kStepSquadronBombingHigh,
  kStepSquadronBombingNight,
  kStepFleetPassingLow,
  kStepFleetPassingHigh,
  kStepFleetPassingNight,
  kStepSquadronPassingLow,
  kStepSquadronPassingHigh,
  kStepSquadronPassingNight,

  // ---- air missions
  kStepCancelAirOrder,
  kStepRepeatBaseTargetOrder,
  kStepRepeatFleetTargetOrder,
  kStepChooseTargetAgain,
  kStepFlyToBase,  // (point) where the unit moves, as the next ones
  kStepFlyToFleet,
  kStepFlyToSquadron,
  kStepAutoTransferTarget,
  kStepReconTarget,
  kStepBombingTarget,
  kStepLandingPlace,  // after the target
  kStepAirborneTarget,
  kStepNextAutoAirMove,

  // ---- map points, orders for fleets and bases
  kStepShowRuteSelection,
  kStepReorganizeFleets,  // (base)
  kStepSplitFleet,        // (force), as the next ones
  kStepShipOrders,
  kStepPlotRoute,
  kStepPlotRouteAfterSupply,
  kStepDissolveForce,
  kStepNewFleet,  // (base), as the next ones
  kStepNewSquadron,
  kStepNewFleetInPort,
  kStepNewSquadronInPort,
  kStepFleetSettings,  // (force), as the next ones
  kStepEnterPort,
  kStepReplotPath,
  kStepCancelRouteVoyage,
  kStepStopHere,
  kStepOffMapPatrol,
  kStepSpecialMission,
  kStepSelectPoint,  // (base, force or none)
  kStepHarbourAttackTarget,
  kStepConstructionOrder,  // (base), as the next ones
  kStepBaseAirOrder,

  // ---- orders over land (base), and landings (force)
  kStepRailMove,  // materials, at once
  kStepTransportRoute,
  kStepRailTransport,
  kStepLandAttack,
  kStepLanding,
  kStepBombardment,
  kStepArmyMove,

  // ---- places that an order picks on the map: the one that the player has confirmed (point)
  kStepTargetPicked,
  kStepFirstLegPicked,
  kStepSecondLegPicked,
  kStepRailMoveTarget,
  kStepTransportLegTarget,
  kStepRailTransportTarget,
  kStepArmyMoveTarget,
  kStepArmyRouteBase,
  kStepRefugePicked,
  // what the buttons of the guides do
  kStepCancelTargetPick,
  kStepCancelFirstLegPick,
  kStepTakeBackFirstLeg,
  kStepCancelLegPick,
  kStepEndRailMove,
  kStepEndTransportRoute,
  kStepTakeBackLeg,
  kStepNameTransportRoute,
  kStepEndRailTransport,
  kStepCancelRailTransport,
  kStepCommitRailTransport,
  kStepEndArmyMove,
  kStepHideArmyRoute,
  kStepEndRetreat,

  // ---- measuring on the maps
  kStepScaleOff,
  kStepScaleAnew,
  kStepScaleStart,  // (point), as the next ones
  kStepScaleEnd,
  kStepScaleCentre,  // of the circles
  kStepScaleRefresh,

  // ---- a fleet is sent to sea: how, on which route, and the points that the player plots
  kStepPlotOperation,  // within this turn's movement
  kStepPlotNewRute,    // that is saved
  kStepChooseRute,     // among the saved ones
  kStepSailChosenRute,
  kStepPlotPath,  // over several turns
  kStepOrganizeAgain,
  kStepCancelVoyage,
  kStepBackToVoyageSelection,
  kStepPlotRuteSetting,  // a route without a fleet
  kStepEndRuteSetting,
  kStepCancelPlot,  // from the command window while a route is plotted, as the next ones
  kStepPlotOn,      // with the mouse back on the last point
  kStepEndPlotInPort,
  kStepEndPlotAtSea,
  kStepTakeBackPoint,
  kStepUndoPlotPoint,  // when that window closes: its point wasn't confirmed

  // ---- fleets that move
  kStepMoveForce,  // (force)
  kStepNextRuteMove,
  kStepStartRegularPatrols,

  // ---- to the screens and windows themselves
  kStepMapReady,      // the main map is painted: the opening of its phase
  kStepDataChanged,   // another window has changed what this one shows
  kStepForwardedKey,  // (key) pressed in a control that leaves it to its window
  kStepUnitChosen,    // (index in the list) to the owner of a list of units
  kStepReady,         // the screen is painted: it takes input from now on
};

// The value of kStepEndCommand when the player has given none: nothing that the Allies could answer.
inline constexpr int kPassed = 1;
