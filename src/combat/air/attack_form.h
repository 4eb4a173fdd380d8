// How a group of an air unit attacks: the form of its attack, what hampers it, and how well it hits.
#pragma once

#include <initializer_list>

class CAirForce;
class CKavrelDoc;

int GetAttackForm(const CAirForce& unit, int nGroup);  // an attack class of CAir, -1 without a load
int GetRaidForm(const CAirForce& unit, int nGroup);    // the same over a base, where guns do without a load
bool IsHamperedByWeather(int nForm, int nWeather);     // half of the hits
int GetShipWeapon(int nLoadKind);                      // what a load is to ships: a kind of the naval weapon table

// The largest group that attacks in the first of the forms (by its load alone), or the next; -1: there is none.
int FindLargestGroup(const CAirForce& unit, std::initializer_list<int> forms);

int GetAttackHitRate(CKavrelDoc& doc, const CAirForce& unit, int nGroup);  // percent
const char* GetHandicap(const CAirForce& unit, int nGroup, int nWeather);  // what halves it, or null
