#pragma once

#include <string>

#include "data/forces/land_list.h"

class CBase;
class CScenarioSource;
class CTableRow;

struct CGarrison {
  CLandList units;
  int nSupply = 0;  // the level of its stores
};

// What the row names in that column: 師団*2+戦車連隊.
CGarrison ReadGarrison(const CScenarioSource& source, const CTableRow& row, const std::string& column);
// The units and stores of "garrison".
void PlaceJapaneseGarrison(const CScenarioSource& source, const CTableRow& row, CBase& base);
