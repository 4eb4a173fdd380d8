/*
 * Draws the changing figures of a ship over the painted ground and makes the cells for lists of
 * ships. Both DrawShipPanel overloads end in DrawPanel and differ only in the aircraft list they
 * hand over.
 */
#include "orders/loading/ship_panel_view.h"

#include "data/forces/air_list.h"
#include "data/forces/ship.h"
#include "platform/text.h"
#include "ui/symbols.h"

namespace {
// pAircraft may be null, and then dashes stand in place of the space used and the capacity.
void DrawPanel(CCanvas& canvas, const CShipPanelLayout& layout, const CShip& ship, const CAirList* pAircraft) {
  const CClass& type = *ship.m_pClass;
  canvas.Text(layout.name, ship.GetName(), FontGothic16Bold);
  DrawSymbol(canvas, layout.symbol, "clssymbg.bmp", "clssym%d.bmp", type.m_nGraphic);
  canvas.Text(layout.At(kShipPanelAircraft),
              pAircraft ? Format("%3d/%3d", pAircraft->GetSpaceUsed(), type.m_nAircraft) : "---/---", FontGothic14,
              kWhite, kCenter);
  canvas.Text(layout.At(kShipPanelSpeed), Format("%2d/%2d", ship.GetSurfaceSpeed(), type.m_nSurfaceSpeed), FontGothic14,
              kWhite, kCenter);
  // Both gauges take the full value first and the present one second; swapped, a damaged ship
  // would be shown wrongly.
  canvas.Gauge(layout.At(kShipPanelUpper), type.m_nUpper, ship.m_nUpper, kCyan, kRed);
  canvas.Gauge(layout.At(kShipPanelLower), type.GetMaxLowerStructure(), ship.m_nLower, kCyan, kRed);
}
}  // namespace

void DrawShipPanel(CCanvas& canvas, const CShipPanelLayout& layout, const CShip& ship) {
  DrawPanel(canvas, layout, ship, ship.m_pAirList.get());
}

void DrawShipPanel(CCanvas& canvas, const CShipPanelLayout& layout, const CShip& ship, const CAirList& aircraft) {
  DrawPanel(canvas, layout, ship, &aircraft);
}

std::vector<CListCell> GetShipCells(const CShip& ship, const std::string& strLoad) {
  return {ship.GetName(), ShipTypeTable[ship.m_pClass->m_nType].pszShortName, DamageLevelNames[ship.GetDamageLevel()],
          strLoad};
}
