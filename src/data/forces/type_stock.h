// The national stockpile (国家備蓄) of aircraft, engines, land weapons and chassis: each type counts its own, in
// m_nStock.
#pragma once

inline constexpr int kMostInStock = 999999;

// Adds to what was made of a type in the current phase. -1, as many as possible, stays -1.
inline void CountMade(int& nMade, int n) { nMade = n == -1 || nMade == -1 ? -1 : nMade + n; }
