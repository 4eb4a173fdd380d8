/*
 * Writes the current values of one side into the cells that PaintBattlePanel draws: name, morale,
 * a gauge of the steps left and a list of figures, where the place in the list picks the cell.
 */
#include "combat/naval/battle_panel_view.h"

#include "combat/naval/battle_panel_layout.h"
#include "data/forces/force.h"
#include "platform/text.h"
#include "ui/symbols.h"

void DrawBattlePanel(CCanvas& canvas, int nSide, const CBattleSide& side, const std::vector<int>& aHitRates) {
  const int nSteps = side.GetSteps();
  canvas.Text(BattlePanelName(nSide), side.pForce->GetName(), FontGothic16Bold);
  DrawSign(canvas, BattlePanelMorale(nSide), kMoraleIcons, side.pForce->m_nMorale);
  canvas.Gauge(BattlePanelGauge(nSide), side.nFullSteps, nSteps, kCyan, kRed);
  // The lowest speed of no ships means nothing, so a side without ships shows dashes.
  std::vector<std::string> aFigures{Format("%6d/%6d", nSteps, side.nFullSteps),
                                    side.ships.IsEmpty() ? "--" : Format("%2d", side.ships.GetMinSurfaceSpeed()),
                                    Format("%3d%%", side.GetLossPercent())};
  for (const int nRate : aHitRates) aFigures.push_back(Format("%2d%%", nRate));
  for (size_t i = 0; i < aFigures.size(); ++i)
    canvas.Text(BattlePanelFigure(nSide, static_cast<int>(i)), aFigures[i], FontGothic14, kWhite, kRight);
}
