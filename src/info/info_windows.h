// Opens the windows that show a single record, from anywhere: menus of lists, buttons "…の表示", double clicks. An open
// window changes to the record. Each function is defined beside its window.
#pragma once

#include "ui/context_menu.h"

class CAir;
class CBase;
class CBasePoint;
class CChassis;
class CClass;
class CEngine;
class CForce;
class CLand;
class CShip;

void ShowBaseData(CBase& base);
void ShowForceData(CForce& force);  // fleets and squadrons have windows of their own
void ShowShipData(CShip& ship);
void ShowClassData(CClass& type);
void ShowAirData(CAir& air);
void ShowAirLineData(CAir& air);  // the types that were developed from one another
void ShowLandData(CLand& land);
void ShowEngineData(CEngine& engine);
void ShowChassisData(CChassis& chassis);

// The menu of a place where the record's name or picture is shown.
CActionMenu RecordMenu(CBasePoint& point);  // a base or a force
CActionMenu RecordMenu(CShip& ship);
CActionMenu RecordMenu(CClass& type);
CActionMenu RecordMenu(CAir& air);
CActionMenu RecordMenu(CLand& land);
CActionMenu RecordMenu(CEngine& engine);
CActionMenu RecordMenu(CChassis& chassis);

// Pictures with their histories.
void ShowClassHistory(const CClass& type);
void ShowAirHistory(const CAir& air);
void ShowLandHistory(const CLand& land);
