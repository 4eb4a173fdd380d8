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
class CShip;

void EditRecord(CArmy& army);
