// Allied submarines go on patrol. Their loops, and how they live at sea: ai/submarine_patrols.h
#pragma once

#include "ai/act.h"

class CKavrelDoc;
class CShipArray;
class CStage;

// One squadron: American, British or Soviet, as far as these nations are at war with Japan.
CAct SendSubmarines(CKavrelDoc& doc, CStage& stage);

bool PickSubmarinesByRange(const CShipArray& ships, int n, CShipArray& fleet);  // true when there were n
