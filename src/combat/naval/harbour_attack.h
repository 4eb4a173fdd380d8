// Midget submarines against the ships that lie in an enemy port.
#pragma once

#include "combat/naval/sea_battle.h"

class CBase;
class CForce;
class CKavrelDoc;

// Whom they find there: ships that sit on the bottom are left alone.
CShipArray GetHarbourTargets(CKavrelDoc& doc, const CBase& port);

// Percent. Without a target its size doesn't count. With a text, the factors are told there.
int GetPortTorpedoHitRate(CKavrelDoc& doc, const CBase& port, const CShip* pTarget, std::string* pText = nullptr);

// They all leave their ships. False: the player thought better of it.
bool AttackHarbour(CKavrelDoc& doc, const CShipArray& carriers, CBase& port, const CShipArray& targets,
                   CSeaBattleScreen& screen);

// The order of a fleet: the attack, and its end. Fleets that lost their last ship are gone.
bool AttackHarbour(CKavrelDoc& doc, CForce& attacker, CBase& port, CSeaBattleScreen& screen);
