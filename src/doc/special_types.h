// Types that rules know by name. Null when the campaign has none of that name.
#pragma once

class CAir;
class CClass;
class CKavrelDoc;
class CShip;

extern CClass* g_pTroopTransportClass;
extern CClass* g_pHugeTransportClass;
extern CClass* g_pLstClass;
extern CClass* g_pLsdClass;
extern CClass* g_pAlliedMediumTankerClass;
extern CClass* g_pOldDestroyerClass;  // the old destroyers, left out of the computer player's picks
extern CClass* g_pAlliedCargoClass;
extern CClass* g_pAlliedSlowTankerClass;
extern CAir* g_pB29Type;
extern CAir* g_pB32Type;
extern CAir* g_pB36Type;
extern CAir* g_pPbyType;

// No ship is of a class that the campaign lacks.
bool IsTroopTransport(const CShip& ship);
bool IsLstOrLsd(const CShip& ship);
bool IsHugeTransport(const CShip& ship);

void CacheSpecialTypes(CKavrelDoc& doc);
void ForgetSpecialType(const void* pType);  // that is about to go
