// What the pictures of materials share: a column of amounts for all nine, and transports under way at dawn.
#pragma once

#include "data/world/material.h"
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
    PlaceShip(canvas, {x * 1.0, nHorizon + (x % 4 + 5) * width / 74}, width, Ship(32, 130), 0, scene, 0.3);
  canvas.Frame(view, kBrassDark);
}
