// Land units that move from one base to another lose some on the way.
#pragma once

class CBase;
class CBasePoint;
class CKavrelDoc;
class CLand;
class CLandList;

// The share of units, in percent, that fall behind on the way to a neighbouring base or ashore. Below 0: no way.
double GetStraggleRate(CKavrelDoc& doc, const CLand& type, const CBasePoint& source, const CBase& target);
// First road and terrain by the weapon's cross-country class; then mud and frost, heat and cold, as GetGroundState and
// GetTemperatureClass have them.
double GetLandTerrainFactor(CKavrelDoc& doc, const CLand& type, const CBasePoint& source, const CBase& target);
double AdjustStraggleRate(double fRate, int nGround, int nTemperature, const CLand& land);

// Takes them out of the list. They are added to the other one, if there is one, as ready units with their rate.
void ApplyStragglers(CKavrelDoc& doc, CLandList& units, const CBasePoint& from, const CBase& to,
                     CLandList* pStragglers = nullptr);
