// What the weather allows at a place, and how warm it is there. The weather itself: CKavrelDoc::GetWeather().
#pragma once

class CBasePoint;
class CKavrelDoc;

bool IsClearOrWindyAt(CKavrelDoc& doc, const CBasePoint& point);
bool IsClearOrCloudyAt(CKavrelDoc& doc, const CBasePoint& point);
bool IsClearWindyOrCloudyAt(CKavrelDoc& doc, const CBasePoint& point);
bool IsNoStormOrFogAt(CKavrelDoc& doc, const CBasePoint& point);
bool IsNoStormOrThickFogAt(CKavrelDoc& doc, const CBasePoint& point);

int GetWeatherInTokyo(CKavrelDoc& doc);  // EWeather

// Of the current month: 0 酷暑, 1 猛暑, 2 暑, 3 暖, 4 涼, 5 寒, 6 厳寒, 7 酷寒.
int GetTemperatureClass(CKavrelDoc& doc, const CBasePoint& point);
