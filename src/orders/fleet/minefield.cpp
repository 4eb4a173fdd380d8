#include "orders/fleet/minefield.h"

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "platform/random.h"

bool FindsMinefield(const CForce& fleet, const CBase& base) {
  constexpr int kFewMines = 200;
  const CShipArray ships = fleet.GetShips();
  const int nSmall = ships
                         .Select([](const CShip& ship) {
                           return ship.m_pClass->m_nType >= kDestroyer && ship.m_pClass->m_nType <= kMinesweeper;
                         })
                         .GetSize();
  const int nChance = ships.CountActiveMinesweepers() > 0 ? 100
                      : nSmall == 0                       ? 0
                      : nSmall < ships.GetSize() / 2      ? 30
                                                          : 60;
  const int nDraw = Random(100);
  return base.m_nSeaMines >= kFewMines && nDraw < nChance;
}

EMinesweeping ChooseAlliedSweeping(const CForce& fleet, const CBase& base, bool bToLand) {
  const int nLeft = base.GetMinefieldRate() - kSweptByOne[kNormalSweeping] * fleet.GetShips().CountActiveMinesweepers();
  return nLeft > (bToLand ? 10 : 20) ? kNormalSweeping : kForcedSweeping;
}
