// Supplies for the Allied garrisons, from the west coast or from Madagascar: the base of the offensive first, and fuel
// before all else. What is done with them in port: ai/unloading.h
#pragma once

#include "ai/act.h"

class CKavrelDoc;
class CStage;

CAct SendSupplies(CKavrelDoc& doc, CStage& stage);
