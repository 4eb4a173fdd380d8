/*
 * Empty bodies: a call returns at once and leaves the record untouched.
 */
#include "info/data_windows.h"

void ShowBaseData(CBase&) {}
void ShowAirData(CAir&) {}
void ShowLandData(CLand&) {}
void ShowEngineData(CEngine&) {}
void ShowClassData(CClass&) {}
void ShowShipData(CShip&) {}
void ShowChassisData(CChassis&) {}
void ShowForceData(CForce&) {}
