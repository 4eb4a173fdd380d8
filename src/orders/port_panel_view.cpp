/*
 * Fills the port panel with text: the facts of the base and the counts of its ships are made into
 * lists of cells, which DrawCells sets into the rectangles of the layout. Cells and rectangles are
 * matched by position alone, so a change to one list needs the same change in the other.
 */
#include "orders/port_panel_view.h"

#include "data/forces/ship_array.h"
#include "data/forces/ship_total.h"
#include "data/world/base.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "orders/logistics/base_facts_view.h"
#include "orders/port_panel_layout.h"
#include "platform/text.h"
#include "ui/symbols.h"

// The garrison cell comes from the guard strength of the land forces passed in, the rest from the
// base.
static std::vector<CListCell> GetPortFacts(CKavrelDoc& doc, const CBase& base, const CLandList& lands) {
  return {base.FormatFactory(),
          base.FormatResource(),
          Format("%3d", base.m_nPublicOrder),
          Format("%3d", base.m_nCivilLevel),
          GetGarrisonCell(doc, base, lands.GetGuardStrength()),
          Format("%5d", base.m_nEntrenchment),
          Format("%3d", base.m_nAirfieldCapacity),
          Format("%3d", base.m_nSeaMines)};
}

std::vector<CListCell> GetPortShipCounts(const CShipArray& ships) {
  // Twelve counters for twelve cells, read down each column of the layout.
  constexpr int kCounters[] = {kPortBattleships,     kPortCarriers,       kPortCruisers,   kPortSmallWarships,
                               kPortSeaplaneTenders, kPortSubmarines,     kPortMinelayers, kPortMinesweepers,
                               kPortTransports,      kPortTransportShips, kPortTankers,    kPortOthers};
  CShipTotal total;
  total.AddShipsDetailed(ships);
  std::vector<CListCell> aCells;
  for (const int i : kCounters) aCells.push_back(Format("%4d", total.m_aCounters[i]));
  return aCells;
}

// The caller chooses the ships and land forces; just the weather is looked up in the document.
void DrawPortPanel(CCanvas& canvas, CKavrelDoc& doc, const CBase& base, const CLandList& lands,
                   const CShipArray& ships) {
  canvas.Text(kPortName, base.GetName(), FontGothic16Bold);
  DrawSign(canvas, kPortWeather, kWeatherIcons, doc.GetWeather().GetWeatherAt(base));
  DrawCells(canvas, kPortFacts, GetPortFacts(doc, base, lands));
  DrawCells(canvas, kPortShipCounts, GetPortShipCounts(ships));
  canvas.Text(kPortHeadquarters, base.m_strArmyHQ);
}
