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
  kStepLeaveGame = 13,
  kStepLoadSinario = 178,
  kStepExplainSinario = 177,
  kStepEndCommand = 212,  // of the player, or what counts as one (kPassed or 0)
  kStepEndAlliedCommand = 213,
  kStepEndPhase = 214,
  kStepEndGame = 537,  // (EGameEnd)

  // ---- screens
  kStepShowPhase = 152,  // the phase's screen (1: it begins; of the selection: number of a scenario, -1 none)

  // ---- orders for the aircraft of a base (base)
  kStepBaseBombingLow = 14,
  kStepBaseBombingHigh = 15,
  kStepBaseBombingNight = 16,
  kStepBaseTemporaryPatrol = 17,
  kStepBaseRegularPatrol = 18,
  kStepBaseTransfer = 19,
  kStepBaseAutoTransfer = 20,
  kStepBaseReconFlight = 21,
  kStepBaseAirborneLanding = 22,
  kStepBaseStrategicLow = 23,
  kStepBaseStrategicHigh = 24,
  kStepBaseStrategicNight = 25,
  kStepBasePassingLow = 27,
  kStepBasePassingHigh = 28,
  kStepBasePassingNight = 29,

  // ---- orders for the aircraft of a fleet, and of a submarine squadron (force)
  kStepFleetTemporaryPatrol = 31,
  kStepFleetRegularPatrol = 32,
  kStepSquadronTemporaryPatrol = 33,
  kStepSquadronRegularPatrol = 34,
  kStepFleetTransfer = 35,
  kStepSquadronTransfer = 36,
  kStepFleetReconFlight = 37,
  kStepSquadronReconFlight = 38,
  kStepFleetBombingLow = 39,
  kStepFleetBombingHigh = 40,
  kStepFleetBombingNight = 41,
  kStepSquadronBombingLow = 42,
  kStepSquadronBombingHigh = 43,
  kStepSquadronBombingNight = 44,
  kStepFleetPassingLow = 46,
  kStepFleetPassingHigh = 47,
  kStepFleetPassingNight = 48,
  kStepSquadronPassingLow = 49,
  kStepSquadronPassingHigh = 50,
  kStepSquadronPassingNight = 51,

  // ---- air missions
  kStepCancelAirOrder = 53,
  kStepRepeatBaseTargetOrder = 54,
  kStepRepeatFleetTargetOrder = 56,
  kStepChooseTargetAgain = 57,
  kStepFlyToBase = 58,  // (point) where the unit moves, as the next ones
  kStepFlyToFleet = 59,
  kStepFlyToSquadron = 60,
  kStepAutoTransferTarget = 61,
  kStepReconTarget = 62,
  kStepBombingTarget = 64,
  kStepLandingPlace = 67,  // after the target
  kStepAirborneTarget = 68,
  kStepNextAutoAirMove = 87,

  // ---- map points, orders for fleets and bases
  kStepShowRuteSelection = 89,
  kStepReorganizeFleets = 90,  // (base)
  kStepSplitFleet = 91,        // (force), as the next ones
  kStepShipOrders = 92,
  kStepPlotRoute = 93,
  kStepPlotRouteAfterSupply = 94,
  kStepDissolveForce = 96,
  kStepNewFleet = 97,  // (base), as the next ones
  kStepNewSquadron = 98,
  kStepNewFleetInPort = 99,
  kStepNewSquadronInPort = 100,
  kStepFleetSettings = 101,  // (force)
  kStepShowVoyageSelection = 102,
  kStepEnterPort = 103,  // (force), as the next ones
  kStepReplotPath = 104,
  kStepCancelRouteVoyage = 105,
  kStepStopHere = 106,
  kStepOffMapPatrol = 107,
  kStepSpecialMission = 108,
  kStepSelectPoint = 109,  // (base, force or none)
  kStepHarbourAttackTarget = 132,
  kStepConstructionOrder = 134,  // (base), as the next ones
  kStepBaseAirOrder = 136,

  // ---- orders over land (base), and landings (force)
  kStepRailMove = 112,  // materials, at once
  kStepTransportRoute = 115,
  kStepRailTransport = 121,
  kStepLandAttack = 126,
  kStepLanding = 127,
  kStepBombardment = 128,
  kStepArmyMove = 129,

  // ---- places that an order picks on the map: the one that the player has confirmed (point)
  kStepTargetPicked = 79,
  kStepFirstLegPicked = 82,
  kStepSecondLegPicked = 84,
  kStepRailMoveTarget = 114,
  kStepTransportLegTarget = 116,
  kStepRailTransportTarget = 123,
  kStepArmyMoveTarget = 130,
  kStepArmyRouteBase = 391,
  // what the buttons of the guides do
  kStepCancelTargetPick = 80,
  kStepCancelFirstLegPick = 83,
  kStepTakeBackFirstLeg = 85,
  kStepCancelLegPick = 86,
  kStepEndRailMove = 113,
  kStepEndTransportRoute = 117,
  kStepTakeBackLeg = 118,
  kStepNameTransportRoute = 119,
  kStepEndRailTransport = 122,
  kStepCancelRailTransport = 124,
  kStepCommitRailTransport = 125,
  kStepEndArmyMove = 131,
  kStepHideArmyRoute = 392,

  // ---- measuring on the maps
  kStepScaleOff = 138,
  kStepScaleAnew = 139,
  kStepScaleStart = 142,  // (point), as the next ones
  kStepScaleEnd = 143,
  kStepScaleCentre = 144,  // of the circles
  kStepScaleRefresh = 146,

  // ---- a fleet is sent to sea: how, on which route, and the points that the player plots
  kStepPlotOperation = 217,  // within this turn's movement
  kStepPlotNewRute = 218,    // that is saved
  kStepChooseRute = 219,     // among the saved ones
  kStepSailChosenRute = 220,
  kStepPlotPath = 221,  // over several turns
  kStepOrganizeAgain = 222,
  kStepCancelVoyage = 223,
  kStepBackToVoyageSelection = 228,
  kStepPlotRuteSetting = 230,  // a route without a fleet
  kStepEndRuteSetting = 231,
  kStepCancelPlot = 224,  // from the command window while a route is plotted, as the next ones
  kStepPlotOn = 225,      // with the mouse back on the last point
  kStepEndPlotInPort = 226,
  kStepEndPlotAtSea = 227,
  kStepTakeBackPoint = 229,
  kStepUndoPlotPoint = 232,  // when that window closes: its point wasn't confirmed

  // ---- fleets that move
  kStepMoveForce = 245,  // (force)
  kStepNextRuteMove = 255,
  kStepStartRegularPatrols = 256,

  // ---- to the screens and windows themselves
  kStepMapReady = 211,      // the main map is painted: the opening of its phase
  kStepDataChanged = 239,   // another window has changed what this one shows
  kStepForwardedKey = 546,  // (key) pressed in a control that leaves it to its window
  kStepReady = 553,         // the screen is painted: it takes input from now on
};

// The value of kStepEndCommand when the player has given none: nothing that the Allies could answer.
inline constexpr int kPassed = 1;
