// How terrain and weather hinder work and fighting at a base.
#pragma once

class CBase;
class CKavrelDoc;

// What engineers do in a turn is divided by these: by the first whatever they build; by the second, which contains the
// first, when they lay or clear land mines.
double GetTemperatureDifficulty(CKavrelDoc& doc, const CBase& base);
double GetLandMineDifficulty(CKavrelDoc& doc, const CBase& base);

// 1 to 7. These two can be asked for fine weather instead of the present one.
int GetTerrainLevel(CKavrelDoc& doc, const CBase& base, bool bFineWeather = false);
int GetTerrainDefenceBonus(CKavrelDoc& doc, const CBase& base, bool bFineWeather = false);

int GetGroundState(CKavrelDoc& doc, const CBase& base);  // 0 normal, 1 mud, 2 frozen
