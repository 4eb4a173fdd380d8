#pragma once

namespace painting {

// Value noise of several octaves, 0 to 1, the same for the same place and seed.
double Noise(double x, double y, int octaves = 4, unsigned seed = 0);

}  // namespace painting
