// What the armour of ships lets through: shells meet the side, bombs the deck.
#pragma once

class CShip;
class CShipArray;

// How much of a hit goes through: 1 for all, 0 below a fifth.
double GetSideHitFactor(const CShip& ship, int nWeapon);
double GetDeckHitFactor(const CShip& ship, int nWeapon);

// All of these ships are safe from the weapon.
bool DoSidesStop(const CShipArray& ships, int nWeapon);
bool DoDecksStop(const CShipArray& ships, int nWeapon);
