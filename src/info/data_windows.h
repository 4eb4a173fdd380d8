// Opens the data window (データ) of a record, from lists, maps and dialogs. Where the window doesn't exist yet, nothing
// happens.
#pragma once

class CAir;
class CBase;
class CChassis;
class CClass;
class CEngine;
class CForce;
class CLand;
class CShip;

void ShowBaseData(CBase& base);
void ShowAirData(CAir& air);
void ShowLandData(CLand& land);
void ShowEngineData(CEngine& engine);
void ShowClassData(CClass& shipClass);
void ShowShipData(CShip& ship);
void ShowChassisData(CChassis& chassis);
void ShowForceData(CForce& force);
