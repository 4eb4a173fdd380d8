#pragma once

class CBase;
class CScenarioSource;
class CTableRow;

// The units and stores that the base's row names in "garrison": 師団*2+戦車連隊.
void PlaceJapaneseGarrison(const CScenarioSource& source, const CTableRow& row, CBase& base);
