// What the pictures of materials share: a column of amounts for all nine, and the train that carries them.
#pragma once

#include <cmath>

#include "data/world/material.h"
#include "orders/logistics/material_move_layout.h"
#include "painter/country.h"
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

// A goods train from the left to the right edge; a metre of it is as long as `pixels`.
inline void PaintGoodsTrain(CCanvas& canvas, const CRect& view, int nSkyline, double pixels) {
  const CScene scene = ClearDay();
  PaintSky(canvas, view, nSkyline, scene, 6);
  const double away = view.Width() / pixels;
  const double hills = 5 + (nSkyline - view.top) * 530.0 / view.Width();  // a third as high as the sky
  CLandscape land;
  land.top = hills;
  land.height = [=](double x, double z) { return Rise(away * 4, 1600, z) * hills * Hills(x, z, 700, 4); };
  land.ground = [=](double x, double z, double y, double steep) -> CMatter {
    if (std::abs(z - away) < 2.4) return Mix(CColor(0x8E8678), CColor(0x5C5448), x - std::floor(x) < 0.35 ? 0.6 : 0.0);
    return Mix(Fields(x, z), Mix(kWoods, kRock, steep), Rise(0.1, 0.5, y / hills)) * Grain(x, z);
  };
  const double right = view.Width() / 2.0 / pixels;  // of the view, in metres
  land.Place(Locomotive(), {right - 12, 0.3, away});
  for (int i = 0; right - 27 - i * 8.7 > -right - 5; ++i)
    land.Place(GoodsWagon(i * 2 % 5), {right - 27 - i * 8.7, 0.3, away});
  PaintLandscape(canvas, view, {.horizon = nSkyline - view.top + 0.0, .height = 5.2}, land, scene);
  canvas.Clipped(view, [&] {
    const double x = view.right - 4.1 * pixels, y = nSkyline + 0.5 * pixels;
    PaintSmoke(canvas, {x, y}, -26 * pixels, 2 * pixels, CColor(0.92, 0.93, 0.95, 0.8), 3);
  });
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
    Cells(canvas, MovedCells(facts, dx, dy));
}
