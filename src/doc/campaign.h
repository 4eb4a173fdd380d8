// Everything of a campaign that a saved game holds.
#pragma once

#include <array>
#include <string>

#include "data/forces/air_array.h"
#include "data/forces/air_category.h"
#include "data/forces/air_force.h"
#include "data/forces/air_rute.h"
#include "data/forces/allied_ship_schedule.h"
#include "data/forces/army_array.h"
#include "data/forces/army_rute.h"
#include "data/forces/body.h"
#include "data/forces/chassis.h"
#include "data/forces/engine.h"
#include "data/forces/fix_land.h"
#include "data/forces/force.h"
#include "data/forces/land.h"
#include "data/forces/land_block.h"
#include "data/forces/ship_array.h"
#include "data/forces/ship_class.h"
#include "data/forces/technology.h"
#include "data/world/base_array.h"
#include "data/world/carry.h"
#include "data/world/center_auto_move.h"
#include "data/world/history.h"
#include "data/world/marker.h"
#include "data/world/national.h"
#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "data/world/train.h"
#include "data/world/transport.h"
#include "data/world/weather.h"
#include "platform/containers.h"

// What the editor found before it changed anything. Empty when no editor was used.
struct CSnapshot {
  CBaseArray m_aBases;
  CEngineArray m_aEngines;
  CAirArray m_aAirs;
  CChassisArray m_aChassis;
  CShipArray m_aShips;
  CLandArray m_aLands;
  CClassArray m_aClasses;

  // How many types the player has copied: there is a limit. Not stored, RecountEditFlags finds them again.
  int m_nCustomAirs = 0;
  int m_nCustomLands = 0;
  int m_nCustomClasses = 0;
};

struct CCampaign {
  CSinarioHeader m_SinarioHeader;

  CBaseArray m_aBases;
  CBaseArray m_aOffMapBases;
  CNationalArray m_aNationals;
  CMarkerArray m_aMarkers;
  CWeather m_Weather;
  CHistoryArray m_aHistory;
  std::string m_strMemo;

  CEngineArray m_aEngines;
  CAirArray m_aAirs;
  CAirCategoryArray m_aAirCategories;
  CLandArray m_aLands;
  CLandBlockArray m_aLandBlocks;
  CFixLandArray m_aFixLands;
  CChassisArray m_aChassis;
  CBodyArray m_aBodies;
  CClassArray m_aClasses;
  CTechnologyArray m_aTechnologies;

  CShipArray m_aShips;
  CForceArray m_aForces;
  CArmyArray m_aArmies;
  CAutoAirForce m_AutoAirForce;

  CRuteArray m_aRutes;
  CRuteArray m_aUsaRutes;
  CAirRuteArray m_aAirRutes;
  CArmyRuteArray m_aArmyRutes;
  CTrainArray m_aTrains;
  CTransportArray m_aRegularTransports;
  CStringArrayPlus m_aTransportNames;
  CCarryPatternArray m_aCarryPatterns;
  CCenterAutoMoveArray m_aCenterAutoMoves;
  std::array<CCPUShipProductArray, 2> m_aCPUShipProducts;

  CSnapshot m_Snapshot;

  // Turns every link between records into the index that is stored, or back. The archive carries the document
  // whose records these are.
  void FixupAllLinks(CArchive& ar);
};
