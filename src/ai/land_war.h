// The computer player on land: attacks where the forecast promises victory, replacements and railways behind the front.
#pragma once

#include "ai/act.h"

class CArmyArray;
class CBase;
class CKavrelDoc;
class CStage;

// Bases that have nothing to drive with get fuel and ammunition from a neighbour.
CAct ShareFuel(CKavrelDoc& doc, CStage& stage);
bool ResupplyFromNeighbours(const CArmyArray& armies, const CBase& base);  // the one richest in light oil shares

// New ones set out.
CAct SendReplacements(CKavrelDoc& doc, CStage& stage);
CAct SendRailwayUnit(CKavrelDoc& doc, CStage& stage);

CAct AttackOverLand(CKavrelDoc& doc, CStage& stage);
CAct MarchOn(CKavrelDoc& doc, CStage& stage);  // those who are under way
