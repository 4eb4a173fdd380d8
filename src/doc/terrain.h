// How terrain and weather hinder work and fighting at a base.
#pragma once

class CBase;
class CKavrelDoc;

// Engineers' work is divided by these: all of it by that of the temperature, at land mines, laid or cleared, by the
// other, which contains it.
double GetTemperatureDifficulty(CKavrelDoc& doc, const CBase& base);
double GetLandMineDifficulty(CKavrelDoc& doc, const CBase& base);

// 1 to 7. These two can be asked for fine weather instead of the present one.
int GetTerrainLevel(CKavrelDoc& doc, const CBase& base, bool bFineWeather = false);
int GetTerrainDefenceBonus(CKavrelDoc& doc, const CBase& base, bool bFineWeather = false);

int GetGroundState(CKavrelDoc& doc, const CBase& base);  // 0 normal, 1 mud, 2 frozen
