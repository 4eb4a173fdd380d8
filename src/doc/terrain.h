// How terrain, weather and fortifications hinder work and fighting at a base, and the morale of armies by date.
#pragma once

class CBase;
class CBasePoint;
class CKavrelDoc;
class CLand;

// Engineers' work is divided by these: at land mines, at entrenchments, at an airfield, and at a railway along a road
// of the class. Below 0: no railway can be laid.
double GetConstructionDifficulty(CKavrelDoc& doc, const CBase& base);
double GetEntrenchingDifficulty(CKavrelDoc& doc, const CBase& base);
double GetAirfieldDifficulty(CKavrelDoc& doc, const CBase& base);
double GetTemperatureDifficulty(CKavrelDoc& doc, const CBase& base);  // is in the others already
double GetRailwayDifficulty(CKavrelDoc& doc, const CBase& base, int nRoadClass);

// 1 to 7. These two can be asked for fine weather instead of the present one.
int GetTerrainLevel(CKavrelDoc& doc, const CBase& base, bool bFineWeather = false);
int GetTerrainDefenceBonus(CKavrelDoc& doc, const CBase& base, bool bFineWeather = false);

int GetGroundState(CKavrelDoc& doc, const CBase& base);  // 0 normal, 1 mud, 2 frozen

// The share of units, in percent, that fall behind on the way to a neighbouring base or ashore. Below 0: no way.
double GetLandTerrainFactor(CKavrelDoc& doc, const CLand& type, const CBasePoint& source, const CBase& target);

int GetArmyMoraleForDate(const CBase& base, int nTurn);
int GetArmyMorale(const CBasePoint& unit, int nTurn);  // of a base, or of troops that land
