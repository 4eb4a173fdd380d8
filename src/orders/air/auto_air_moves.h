// The standing transfers of aircraft (航空機自動移動).
#pragma once

class CKavrelDoc;
class CStage;

// All of them, one after the other: once in every turn.
void FlyAutoAirMoves(CKavrelDoc& doc, CStage& stage);
