#pragma once

namespace painting {

// Value noise of several octaves, 0 to 1, the same for the same place and seed.
double Noise(double x, double y, int octaves = 4, unsigned seed = 0);
double Rise(double from, double to, double x);  // 0 at `from`, 1 at `to`, softly between them

}  // namespace painting
