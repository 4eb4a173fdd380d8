// For the painters of battles at sea.
#pragma once

#include <initializer_list>

#include "combat/naval/battle_panel_layout.h"
#include "painter/scenery.h"
#include "painter/style.h"

// The sea between the fleets, below a headline of `height` pixels.
inline void PaintBattlefield(CCanvas& canvas, bool day, int height, unsigned seed) {
  // The scene is only day or night; the dark fill two lines below lies over either one, so it has
  // to come after the sky and sea.
  const CScene scene = day ? ClearDay() : Night();
  PaintSkyAndSea(canvas, {0, height, canvas.Width(), canvas.Height()}, height + 40, scene, seed);
  canvas.Fill({0, height, canvas.Width(), canvas.Height()}, CColor(0x0A2238, 0.42));  // ships stand out from it
}

// The hit rates follow the three fixed labels, and label i stands beside BattlePanelFigure(side,
// i), so DrawBattlePanel must list its figures in the same order. Two rates fit: figures 3 and 4
// start 84 pixels below the panel's top, while a third would start at 106 and run past the height
// of 108.
inline void PaintBattlePanel(CCanvas& canvas, int side, std::initializer_list<const char*> hitRates) {
  std::vector<const char*> labels{"戦力", "速力", "損失率"};
  labels.insert(labels.end(), hitRates);
  Panel(canvas, BattlePanel(side));
  Cell(canvas, BattlePanelName(side));
  for (size_t i = 0; i < labels.size(); ++i) {
    const CRect cell = BattlePanelFigure(side, static_cast<int>(i));
    Label(canvas, {cell.left - 68, cell.top, cell.left - 4, cell.bottom}, labels[i]);
    Cell(canvas, cell);
  }
  GaugeFrame(canvas, BattlePanelGauge(side));
}

// Takes the top 60 pixels whatever height PaintBattlefield was given.
inline void PaintBattleHeadline(CCanvas& canvas, std::string_view title,
                                std::initializer_list<std::pair<CRect, const char*>> cells) {
  Panel(canvas, {0, 0, canvas.Width(), 60});
  Banner(canvas, {8, 8, 200, 52}, title);
  for (const auto& [cell, label] : cells) {
    Label(canvas, {cell.left - 92, cell.top, cell.left - 4, cell.bottom}, label, EAlign::kRight, 13);
    Cell(canvas, cell);
  }
}
