// The layers of both maps. Each draws only while its switch is on, or while there is something for it to show; a map
// lists them in its order, the lowest first. Which mark a unit has is decided in unit_marks.h.
#pragma once

#include "platform/geometry.h"

class CMapDrawing;

using CMapLayer = void (*)(CMapDrawing& map);

// ---- the ground: ground_layers.cpp
void DrawWeatherAreas(CMapDrawing& map);
void DrawClimateZones(CMapDrawing& map);
void DrawRailways(CMapDrawing& map);
void DrawTransportLegs(CMapDrawing& map);
void DrawToldRailway(CMapDrawing& map);
void DrawBases(CMapDrawing& map);

// ---- what is where: area_layers.cpp
void DrawDistribution(CMapDrawing& map);
void DrawAirfields(CMapDrawing& map);
void DrawPatrolRanges(CMapDrawing& map);
void DrawWeatherSymbols(CMapDrawing& map);
void DrawMissionAreas(CMapDrawing& map);
void DrawPatrolSeas(CMapDrawing& map);
void DrawInterceptionRings(CMapDrawing& map);  // for debugging, as the next
void DrawSight(CMapDrawing& map);

// ---- for debugging, on the large map: debug_layers.cpp
void DrawRoads(CMapDrawing& map);
void DrawArmyNames(CMapDrawing& map);
void DrawLand(CMapDrawing& map);

// ---- forces, and what an order refers to: unit_layers.cpp
void DrawPointedPlaces(CMapDrawing& map);
void DrawForces(CMapDrawing& map);
void DrawPlayerMarks(CMapDrawing& map);
void DrawMovingForce(CMapDrawing& map);
void DrawAirUnitRange(CMapDrawing& map);
void DrawAirUnitFlightLine(CMapDrawing& map);
void DrawAirUnit(CMapDrawing& map);

// ---- ways: route_layers.cpp
void DrawArmyRoute(CMapDrawing& map);
void DrawAirRoutes(CMapDrawing& map);
void DrawDepartureRoutes(CMapDrawing& map);
void DrawShownRoute(CMapDrawing& map);
void DrawRoutePreview(CMapDrawing& map);
void DrawSelectedRouteLine(CMapDrawing& map);
void DrawAlliedRoutes(CMapDrawing& map);  // for debugging
void DrawPlotOverlay(CMapDrawing& map);
