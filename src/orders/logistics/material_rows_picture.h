// What the pictures of materials share: a column of amounts for all nine, and transports under way at dawn.
#pragma once

#include "data/world/material.h"
#include "orders/logistics/material_move_layout.h"
#include "painter/scenery.h"
#include "painter/style.h"

template <class GetPlace>
void PaintMaterialColumn(CCanvas& canvas, std::string_view title, bool bNames, GetPlace getPlace) {
  const CRect first = getPlace(0);
  Label(canvas, {first.left - 4, first.top - 18, first.right + 4, first.top - 2}, title, EAlign::kCenter, 13);
  for (int i = 0; i < kMaterialCount; ++i) {
    const CRect cell = getPlace(i);
    Cell(canvas, cell);
    if (bNames)
      Label(canvas, {cell.left - 52, cell.top, cell.left - 3, cell.bottom}, MaterialNames[i], EAlign::kRight, 12);
  }
}

inline void PaintTransports(CCanvas& canvas, const CRect& view, int nHorizon, std::initializer_list<int> aPlaces,
                            double width = 74) {
  const CScene scene = Dawn();
  PaintSkyAndSea(canvas, view, nHorizon, scene, 3);
  for (const int x : aPlaces)
    PlaceShip(canvas, {x * 1.0, nHorizon + (x % 4 + 5) * width / 74}, width, {"日中型貨物船"}, 0, scene, 0.3);
  canvas.Frame(view, kBrassDark);
}

// Both bases of a transport with their stocks, and the amounts that go from one to the other.
inline void PaintTransportEnds(CCanvas& canvas, int dx = 0, int dy = 0) {
  Group(canvas, CRect{9, 75, 239, 462}.Moved(dx, dy), "移動元");
  Group(canvas, CRect{316, 75, 508, 462}.Moved(dx, dy), "移動先");
  Group(canvas, CRect{243, 84, 312, 308}.Moved(dx, dy));
  Cell(canvas, kMaterialMoveSource.Moved(dx, dy));
  Cell(canvas, kMaterialMoveTarget.Moved(dx, dy));
  constexpr const char* kTitles[] = {"未移動", "移動済", "残留量", "移動量", "未移動", "移動済"};
  for (int nColumn = 0; nColumn < kMoveColumnCount; ++nColumn)
    PaintMaterialColumn(canvas, kTitles[nColumn], nColumn == kMoveSourceReady || nColumn == kMoveTargetReady,
                        [=](int i) { return MaterialMoveCell(nColumn, i).Moved(dx, dy); });
  for (const auto& facts : {kMaterialMoveSourceFacts, kMaterialMoveTargetFacts})
    for (CCellLayout cell : facts) {
      cell.place = cell.place.Moved(dx, dy);
      Cells(canvas, std::span(&cell, 1));
    }
}
