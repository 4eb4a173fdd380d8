// Opens the editor of a record, as F5 does in its data window: only for those who make scenarios (debug mode).
#pragma once

class CAir;
class CArmy;
class CBase;
class CChassis;
class CClass;
class CEngine;
class CForce;
class CLand;
class CRute;
class CShip;

void EditRecord(CAir& air);
void EditRecord(CArmy& army);
void EditRecord(CBase& base);
void EditRecord(CChassis& chassis);
void EditRecord(CClass& type);
void EditRecord(CEngine& engine);
void EditRecord(CForce& force);
void EditRecord(CLand& land);
void EditRecord(CRute& rute);  // of the Allies
void EditRecord(CShip& ship);
