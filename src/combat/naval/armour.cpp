/*
 * Compares a weapon's penetration with a ship's side or deck armour and gives the share of the hit
 * that goes through. The tests for whole groups ask whether that share is 0 for all ships.
 */
#include "combat/naval/armour.h"

#include "data/forces/naval_weapon.h"
#include "data/forces/ship_array.h"

namespace {

double GetHitFactor(int nWeapon, int nArmour) {
  const int nPenetration = NavalWeaponTable[nWeapon].nPenetration;
  // A weapon without penetration gets 0 even against no armour.
  if (nPenetration >= nArmour && nPenetration > 0) return 1;
  if (nArmour <= 0) return 0;
  // Rounded to hundredths before the limit applies: 51 against 260 is 0.196, becomes 0.2 and still
  // counts.
  const double dFactor = static_cast<int>((static_cast<double>(nPenetration) / nArmour + 0.005) * 100) / 100.0;
  return dFactor < 0.2 ? 0 : dFactor;
}

}  // namespace

double GetSideHitFactor(const CShip& ship, int nWeapon) { return GetHitFactor(nWeapon, ship.m_pClass->m_nSideArmour); }
double GetDeckHitFactor(const CShip& ship, int nWeapon) { return GetHitFactor(nWeapon, ship.m_pClass->m_nDeckArmour); }

bool DoSidesStop(const CShipArray& ships, int nWeapon) {
  return ships.All([=](const CShip& ship) { return GetSideHitFactor(ship, nWeapon) == 0; });
}

bool DoDecksStop(const CShipArray& ships, int nWeapon) {
  return ships.All([=](const CShip& ship) { return GetDeckHitFactor(ship, nWeapon) == 0; });
}
