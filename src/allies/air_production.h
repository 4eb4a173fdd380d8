// The aircraft that the Allies make in a turn. They appear beyond the map, at the base behind the one that needs them,
// and the computer player brings them forward.
#pragma once

class CAir;
class CBase;
class CKavrelDoc;

void ProduceAlliedAircraft(CKavrelDoc& doc, int nUsManHours);

bool IsUsAppearance(const CBase& base);  // American aircraft appear behind it

// As many as the man-hours pay, n at most; returns how many. The caller finds a place for them.
int ProduceAircraft(CAir& type, int& nManHours, int n);
bool BuildOne(CBase& base, CAir& type, int& nManHours);  // there, if it has room
