// Land units that move from one base to another lose some on the way.
#pragma once

class CBase;
class CBasePoint;
class CKavrelDoc;
class CLand;
class CLandList;

// Mud and frost, heat and cold. The rate is in percent, the others as GetGroundState and GetTemperatureClass have them.
double AdjustStraggleRate(double fRate, int nGround, int nTemperature, const CLand& land);

// Takes them out of the list. They are added to the other one, if there is one, as ready units with their rate.
void ApplyStragglers(CKavrelDoc& doc, CLandList& units, const CBasePoint& from, const CBase& to,
                     CLandList* pStragglers = nullptr);
