// The map of the theatre: relief, climate, depth, rivers and names, from the tables in assets/map.
#pragma once

#include <memory>

#include "painter/canvas.h"

// The whole map without names, scaled into the rectangle: also for the small maps within windows. Map unit (x, y) then
// lies at rect.left + x * rect.Width() / 1024, rect.top + y * rect.Height() / 660.
void DrawWorldMap(CCanvas& canvas, const CRect& rect, double brightness = 1);

// A part of the map: from the map unit at its upper left on, at up to two pixels a unit without loss.
void DrawWorldPart(CCanvas& canvas, const CRect& rect, CPoint2 corner, double pixelsPerUnit);
// The home islands in their frame, where the production screens have them (tables/home_map.h).
void DrawHomeMap(CCanvas& canvas);

// The map at that many pixels a map unit, as it lies behind the game.
std::unique_ptr<CCanvas> PaintWorldMap(int nScale);
void PaintMapNames(CCanvas& canvas, int nScale);

// The name of a base as it stands on the maps; `at` is its upper left corner.
void DrawPlaceName(CCanvas& canvas, CPoint2 at, std::string_view name, double size);
double PlaceNameWidth(const CCanvas& canvas, std::string_view name, double size);
