// The commands that choose what a map shows. Both maps have them, in their pop-up menus.
#pragma once

#include "doc/work/map_display_work.h"
#include "frame/commands.h"
#include "map/map_marks.h"
#include "platform/menu.h"

class CKavrelDoc;
struct CCommandState;

enum EMapCommand : int {
  kCmdEnlargeMap = kFirstMapCommand,
  kCmdCloseMap,
  kCmdSmallBases,
  kCmdMediumBases,
  kCmdLargeBases,
  kCmdSmallForces,
  kCmdMediumForces,
  kCmdLargeForces,
  kCmdSmallResources,
  kCmdLargeResources,
  kCmdSmallFactories,
  kCmdLargeFactories,
  kCmdSmallMissions,
  kCmdLargeMissions,
  kCmdNoSubMarkers,
  kCmdNamesOff,
  kCmdNamesOn,
  kCmdLayersOff,
  kCmdFirstLayer,  // in the order of EMapLayer
  kCmdArmies = kCmdFirstLayer + kMapLayerCount,
  kCmdFirstArmy  // of those at the place of the menu
};

CMenu MakeMapMenu(EMap map);

// False: it is none of them. After one the map's picture and marks have to be drawn anew.
bool RunMapCommand(CKavrelDoc& doc, CMapMarks& marks, int nCommand);
bool UpdateMapCommand(CKavrelDoc& doc, EMap map, CCommandState& state);

// ---- the layers of a map

// Turns it on or off. Another distribution gives way.
void ToggleMapLayer(CKavrelDoc& doc, EMap map, EMapLayer layer);
bool IsAnyMapLayerOn(CKavrelDoc& doc, EMap map);
void ClearMapLayers(CKavrelDoc& doc);
