/*
 * Sums the full steps of the ships at a base into parallel arrays. AddBase must extend all five
 * together, so that one index means one base.
 */
#include "data/forces/ship_graph_data.h"

#include "data/forces/ship_array.h"
#include "data/world/base.h"

void CShipGraphData::AddBase(CBase& base, const CShipArray& ships) {
  const CShipArray surface = ships.GetNonSubmarines();
  const int nSurface = surface.GetTotalMaxSteps();
  const int nWithCargo =
      surface.Select([](const CShip& ship) { return ship.m_pClass->m_nCargo > 0; }).GetTotalMaxSteps();
  m_aBases.Add(&base);
  m_aWithoutCargo.push_back(nSurface - nWithCargo);
  m_aWithCargo.push_back(nWithCargo);
  m_aSurface.push_back(nSurface);
  m_aSubmarines.push_back(ships.GetSubmarines().GetTotalMaxSteps());
}
