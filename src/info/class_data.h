// What the windows tell of a ship class: the texts, and what may be known.
#pragma once

#include <vector>

#include "ui/cells.h"

class CClass;
class CClassArray;

std::string FormatWeaponPower(int nWeapon);  // penetration and firepower
std::string FormatWeaponRange(int nWeapon);

std::vector<CListCell> GetClassFacts(const CClass& type);              // in the order of kClassDataCells
std::vector<CListCell> GetClassWeapon(const CClass& type, int nSlot);  // in the order of kClassWeaponCells

// The other classes on the same hull, as many as a class can be refitted to.
CClassArray GetSisterRows(const CClass& type);

// The player knows the single ships of his own classes, and of those of nations that aren't against him.
bool CanListShips(const CClass& type);

// A sign for each salvo; those that have been fired are dark.
void DrawSalvos(CCanvas& canvas, CPoint at, int nWeapon, int nSalvos, int nLeft);
