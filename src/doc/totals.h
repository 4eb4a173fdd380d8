// What Japan has, counted over the whole map, and where the units of one type are.
#pragma once

#include "data/forces/air_graph_data.h"
#include "data/forces/land_graph_data.h"
#include "data/forces/ship_graph_data.h"

class CAir;
class CKavrelDoc;
class CLand;
class CMaterial;
class CPositionList;

// At a new game: no losses and no production yet, and what there is becomes what was held at the start.
void RebuildTotals(CKavrelDoc& doc);
// The current totals of ships, aircraft and land units in the scenario header.
void CountCurrentTotals(CKavrelDoc& doc);

// How much Japan has lost of one kind: what it has had and neither has nor lost in battle went in other ways.
struct CJapaneseLosses {
  int nAll = 0;
  int nOther = 0;  // not in battle
};
CJapaneseLosses GetJapaneseLosses(int nMade, int nObtained, int nCurrent, int nLostInBattle);

void SumJapaneseMaterials(CKavrelDoc& doc, CMaterial& total);
int GetJapaneseHeavyOil(CKavrelDoc& doc);

// Bases, then ships, then the national stockpile; appended.
void ListAirHolders(CKavrelDoc& doc, CAir& type, CPositionList& holders);
void ListLandHolders(CKavrelDoc& doc, CLand& type, CPositionList& holders);
// The national stockpile, then the bases and ships that the player knows all of.
void ListMaterialHolders(CKavrelDoc& doc, int nMaterial, CPositionList& holders);

// What the map layers show: the bases that the player knows all of.
CAirGraphData GetAirGraphData(CKavrelDoc& doc);
CLandGraphData GetLandGraphData(CKavrelDoc& doc);
CShipGraphData GetShipGraphData(CKavrelDoc& doc);
