// The land weapons that the Allies make in a turn. They go to the nations' stocks, from which the armies are filled.
#pragma once

#include "data/world/weapon_reserve.h"

class CKavrelDoc;

void ProduceAlliedWeapons(CKavrelDoc& doc, int nUsManHours);

// What is made first: that of which most is missing.
CWeaponReserve GetMissingPercent(const CWeaponReserve& wanted, const CWeaponReserve& stock);
CWeaponReserve::CPlace PickLargest(const CWeaponReserve& reserve);  // drawn among equals
