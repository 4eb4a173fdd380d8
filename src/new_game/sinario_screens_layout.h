// "scnsel1.bmp", where a scenario is chosen, and "scnguide1.bmp", which explains it. Both are 1024 × 660; the other
// faces of their buttons and the titles of the scenarios lie below that.
#pragma once

#include "ui/spot_layout.h"

// The built-in scenarios count from 0 here: two columns of six.
inline constexpr int kSinarios = 12;
inline constexpr int kSinarioRows = kSinarios / 2;

// ---- selection

constexpr CRect SinarioPlace(int i) {
  return CRect::At(i < kSinarioRows ? 62 : 521, 85 + 89 * (i % kSinarioRows), 442, 78);
}
constexpr CRect SinarioMark(int i) { return CRect::At(SinarioPlace(i).left + 9, SinarioPlace(i).top + 10, 10, 58); }

inline constexpr CSpotLayout kSelectReturn{.place = {682, 635, 794, 660}, .lit = {0, 660}};
inline constexpr CSpotLayout kSelectExplain{.place = {800, 635, 912, 660}, .lit = {112, 660}, .disabled = {448, 660}};
inline constexpr CSpotLayout kSelectStart{.place = {912, 635, 1024, 660}, .lit = {224, 660}, .disabled = {560, 660}};

// ---- explanation

inline constexpr CPoint kCaptionMap{513, 31};  // 402 × 260
inline constexpr CRect kCaptionTitle{101, 126, 497, 163};
constexpr CRect SinarioTitleStrip(int i) {
  return CRect::At(i < kSinarioRows ? 0 : 396, 685 + 37 * (i % kSinarioRows), 396, 37);
}
// Type, first and last date, turns; then the number of Japanese bases and the production at home.
inline constexpr int kCaptionValues = 6;
constexpr CRect CaptionValue(int i) { return CRect::At(225, 182 + 17 * i, i < 4 ? 152 : 52, 15); }
// The United States, Britain, the Soviet Union, China, Australia.
inline constexpr int kCaptionNations = 5;
constexpr CRect CaptionNation(int i) { return CRect::At(423, 182 + 17 * i, 64, 15); }
inline constexpr CRect kCaptionText{78, 319, 961, 625};
inline constexpr CSpotLayout kCaptionReturn{.place = {447, 635, 555, 660}, .lit = {0, 660}};
