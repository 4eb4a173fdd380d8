/*
 * Picks a ship's list colour; the first match wins: unfinished, moved, then supply.
 */
#include "info/ship_colors.h"

#include "data/forces/ship.h"

EShipColor GetShipColor(const CShip& ship) {
  if (ship.m_bUnderConstruction) return kShipNotCommissioned;
  if (ship.IsMoved()) return kShipHasMoved;
  return ship.IsFullySupplied() ? kShipReady : kShipLacksSupply;
}
