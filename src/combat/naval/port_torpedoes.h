// Japanese torpedoes against ships that lie in an enemy port.
#pragma once

#include <string>

class CBase;
class CFireList;
class CKavrelDoc;
class CShip;
class CShipArray;

// Percent. Without a target its size doesn't count. The text gets a line for each factor.
int GetPortTorpedoHitRate(CKavrelDoc& doc, const CBase& port, const CShip* pTarget, std::string* pText = nullptr);

// Takes a round from every firing ship and gives each entry with shots its targets.
void AllocatePortTorpedoes(CKavrelDoc& doc, const CBase& port, CFireList& fire, const CShipArray& targets);
