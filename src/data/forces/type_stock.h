// The national stockpile (国家備蓄) of aircraft, engines, land weapons and chassis: each type counts its own, in
// m_nStock.
#pragma once

inline constexpr int kMostInStock = 999999;
