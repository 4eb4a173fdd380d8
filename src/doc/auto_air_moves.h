// Automatic air movements: the registered units, flown one after the other in their phase.
#pragma once

class CAirForce;
class CKavrelDoc;

void ResetAutoAirCursor(CKavrelDoc& doc);
CAirForce* GetAutoAirUnitAtCursor(CKavrelDoc& doc);  // null after the last
void AdvanceAutoAirCursor(CKavrelDoc& doc);
void DeleteAutoAirUnitAtCursor(CKavrelDoc& doc);
void ReturnAutoAirUnit(CKavrelDoc& doc);  // registers the current air unit
