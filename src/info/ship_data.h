// What the windows tell of a single ship. Of the enemy's they tell the design, the damage and the name.
#pragma once

#include <vector>

#include "ui/cells.h"

class CShip;

bool IsOwnShip(const CShip& ship);  // everything is known of it

std::string FormatHeavyOil(const CShip& ship);  // aboard, room, percent

std::vector<CListCell> GetShipFacts(const CShip& ship);              // in the order of kShipDataCells
std::vector<CListCell> GetShipWeapon(const CShip& ship, int nSlot);  // in the order of kShipWeaponCells

struct CShipGauge {
  int nTotal = 0;  // 0: nothing is known, or there is no room
  int nValue = 0;
};
std::vector<CShipGauge> GetShipGauges(const CShip& ship);  // in the order of kShipDataGauges

std::vector<int> GetShipSigns(const CShip& ship);  // rows of kShipStateSigns

std::vector<std::vector<CListCell>> GetShipAircraft(const CShip& ship);  // a row for each type
std::vector<std::vector<CListCell>> GetShipCargo(const CShip& ship);
