// What the maps show besides the records themselves: the layers that the player has switched on, and what windows,
// lists and orders point at.
#pragma once

#include <array>
#include <memory>
#include <vector>

#include "data/world/base.h"
#include "data/world/rute.h"
#include "doc/map_kind.h"
#include "doc/work_state.h"
#include "platform/geometry.h"

class CArmyRute;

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

struct CMapDisplayWork {
  // The maps' menus.
  std::array<std::array<bool, kMapLayerCount>, kMapCount> m_aLayers{};
  bool m_bArmyLayer = false;

  // Whoever selects a place (doc/map_selection.h).
  CRef<CBasePoint> m_pSelectedPoint;
  std::unique_ptr<CRute> m_pRouteLine;  // the rest of the selected force's way

  // The target of the order in progress, or the one on which a dialog's list of targets stands; and of a list of bases
  // and fleets to start from.
  CRef<CBase> m_pMarkedBase;
  CRef<CBasePoint> m_pMarkedOrigin;

  // Windows that let the player see a route.
  const CArmyRute* m_pShownArmyRute = nullptr;
  std::vector<CPoint> m_aShownRute;
  bool m_bShowAirRutes = false;
  int m_nShownTransport = -1;  // group of the regular transport

  // The railway of which the player is told that it is finished, or that the work at it rests.
  CRef<CBase> m_pToldRailwayFrom;
  CRef<CBase> m_pToldRailwayTo;
  bool m_bToldRailwayFinished = false;

  void Forget(CArchive& ar);
};
