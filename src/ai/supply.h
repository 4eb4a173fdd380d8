// Supplies for the Allied garrisons, from the west coast or from Madagascar: the base of the offensive first, and fuel
// before all else. What is done with them in port: ai/unloading.h
#pragma once

#include "ai/act.h"
#include "data/world/material.h"

class CArmy;
class CBase;
class CKavrelDoc;
class CShip;
class CStage;

CAct SendSupplies(CKavrelDoc& doc, CStage& stage);

// The rest of a hold takes ammunition and cement.
enum ESupplyMix { kAmmunitionOnly, kMoreAmmunition, kEvenMix, kMoreCement, kCementOnly };
void FillHold(CShip& ship, ESupplyMix mix);

// Of each material that ships and aircraft use up at a main base, and that is low, the amount that should be there. All
// armies there give it to them.
CMaterial GetMissingStores(CKavrelDoc& doc, const CBase& base);
inline bool HasStoresForFleets(CKavrelDoc& doc, const CBase& base) {
  return GetMissingStores(doc, base).GetTotal() == 0;
}

// What the last transports bring to an army: of ammunition and cement, what it wants most.
ESupplyMix GetSupplyLevel(const CArmy& army, int nTurn);
