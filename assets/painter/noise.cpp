/*
 * Sums octaves of smoothly blended lattice values into repeatable noise from 0 to 1, and offers
 * the same smoothing curve on its own.
 */
#include "painter/noise.h"

#include <algorithm>
#include <cstdint>

namespace painting {

// Called some hundred times for each pixel of a landscape: std::floor and std::lerp would take most of the time.
double Noise(double x, double y, int octaves, unsigned seed) {
  const auto lattice = [seed](int ix, int iy) {
    uint32_t h = static_cast<uint32_t>(ix) * 374761393u + static_cast<uint32_t>(iy) * 668265263u + seed * 2246822519u;
    h = (h ^ h >> 13) * 1274126177u;
    return static_cast<double>((h ^ h >> 16) & 0xFFFF) / 65535;
  };
  // The cast cuts towards zero, so negative fractions need one less: -0.3 becomes 0, then -1.
  const auto below = [](double v) {
    const int whole = static_cast<int>(v);
    return v < whole ? whole - 1 : whole;
  };
  double sum = 0, weight = 0.5, total = 0;
  for (int i = 0; i < octaves; ++i) {
    const int ix = below(x), iy = below(y);
    const double dx = x - ix, dy = y - iy, tx = dx * dx * (3 - 2 * dx), ty = dy * dy * (3 - 2 * dy);
    const double left = lattice(ix, iy), right = lattice(ix + 1, iy), top = left + (right - left) * tx;
    const double leftBelow = lattice(ix, iy + 1), rightBelow = lattice(ix + 1, iy + 1),
                 bottom = leftBelow + (rightBelow - leftBelow) * tx;
    sum += weight * (top + (bottom - top) * ty);
    total += weight;
    weight /= 2;
    x = x * 2.03 + 17.1, y = y * 2.03 + 9.7;
  }
  // Dividing by the weights used keeps the range at 0 to 1 for any number of octaves from one up.
  return sum / total;
}

double Rise(double from, double to, double x) {
  // `from` may lie above `to`, but they must differ, as their difference divides.
  const double t = std::clamp((x - from) / (to - from), 0.0, 1.0);
  return t * t * (3 - 2 * t);
}

}  // namespace painting
