// Places and directions in space, in metres.
#pragma once

#include <algorithm>
#include <cmath>

struct CVec {
  double x = 0, y = 0, z = 0;
  constexpr CVec operator+(const CVec& o) const { return {x + o.x, y + o.y, z + o.z}; }
  constexpr CVec operator-(const CVec& o) const { return {x - o.x, y - o.y, z - o.z}; }
  constexpr CVec operator*(double k) const { return {x * k, y * k, z * k}; }
};
constexpr double Dot(const CVec& a, const CVec& b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
// The order of the arguments counts: (1,0,0) with (0,1,0) gives (0,0,1), swapped it gives
// (0,0,-1).
constexpr CVec Cross(const CVec& a, const CVec& b) {
  return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
// The floor keeps the division finite: a zero vector stays zero, and one shorter than 1e-9 comes
// out shorter than 1.
inline CVec Unit(const CVec& v) { return v * (1 / std::sqrt(std::max(Dot(v, v), 1e-18))); }
