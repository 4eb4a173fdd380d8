// What Allied fleets do in port before they go home: supplies are unloaded and mines laid; who has won the port takes
// back the troops that it doesn't need.
#pragma once

#include "ai/act.h"

class CArmy;
class CBase;
class CKavrelDoc;
class CShipArray;
class CStage;

CAct WorkInPort(CKavrelDoc& doc, CStage& stage);

// ---- what ships do with a turn there. False: nothing.
bool ResupplyFromArmy(const CShipArray& ships, CArmy& army);
bool LayMines(const CShipArray& ships, CBase& base);
