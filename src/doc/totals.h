// What Japan has, counted over the whole map.
#pragma once

#include "data/forces/air_graph_data.h"
#include "data/forces/land_graph_data.h"
#include "data/forces/ship_graph_data.h"

class CKavrelDoc;
class CMaterial;

// At a new game: no losses and no production yet, and what there is becomes what was held at the start.
void RebuildTotals(CKavrelDoc& doc);
// The current totals of ships, aircraft and land units in the scenario header.
void CountCurrentTotals(CKavrelDoc& doc);

void SumJapaneseMaterials(CKavrelDoc& doc, CMaterial& total);

// What the map layers show: the bases that the player knows all of.
CAirGraphData GetAirGraphData(CKavrelDoc& doc);
CLandGraphData GetLandGraphData(CKavrelDoc& doc);
CShipGraphData GetShipGraphData(CKavrelDoc& doc);
