// How aircraft are painted: the colours of their nation and time, and its mark.
#pragma once

#include <optional>

#include "painter/aircraft_shape.h"

struct CAircraftScheme {
  CColor top, patch, below;
  double patches = 0;  // share of the surface that has the second colour
  double patchSize = 3;
  double belowFrom = -0.3;  // how far a side must look down to be pale; -2: the same colour all over
  double gloss = 0.14;
};
CAircraftScheme SchemeOf(const CAircraftShape& shape, int nationality);

// The national mark: its colour at a place, in radii from its middle; y upwards. `barred`: a star with bars.
std::optional<CColor> MarkColor(int nationality, bool barred, double x, double y);
