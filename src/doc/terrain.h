// How terrain and weather hinder work and fighting at a base.
#pragma once

class CBase;
class CKavrelDoc;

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
