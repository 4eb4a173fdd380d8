// "moveback1.bmp": moving materials from one base to another.
#pragma once

#include "ui/cell_layout.h"
#include "ui/spot_layout.h"

inline constexpr CSize kMaterialMoveSize{517, 512};
inline constexpr CRect kMaterialMoveSource{19, 97, 145, 112}, kMaterialMoveTarget{326, 97, 452, 112};

// The table: a row for each material, with the stocks and the two fields.
enum EMaterialMoveColumn {
  kMoveSourceReady,
  kMoveSourceUsed,
  kMoveKeepLevel,
  kMoveAmount,
  kMoveTargetReady,
  kMoveTargetUsed,
  kMoveColumnCount
};
constexpr CRect MaterialMoveCell(int nColumn, int nMaterial) {
  constexpr int kTops[] = {135, 152, 169, 189, 206, 223, 249, 266, 283};
  constexpr int kLefts[] = {68, 123, 177, 252, 379, 433};
  const bool bField = nColumn == kMoveKeepLevel || nColumn == kMoveAmount;
  return CRect::At(kLefts[nColumn], kTops[nMaterial] - bField, 51, 15);
}

// In the order of GetBaseFacts.
inline constexpr CCellLayout kMaterialMoveSourceFacts[] = {
    {{87, 316, 144, 331}, "勢力", kCenter},  {{87, 333, 144, 348}, "地域", kCenter},
    {{87, 350, 144, 365}, "都市", kCenter},  {{182, 316, 229, 331}, "天候", kCenter},
    {{182, 333, 229, 348}, "地形", kCenter}, {{182, 350, 229, 365}, "泊地", kCenter},
    {{116, 377, 229, 392}, "工場"},          {{116, 394, 229, 409}, "資源"},
    {{101, 419, 129, 434}, "治安度"},        {{175, 419, 203, 434}, "民度"},
    {{161, 436, 229, 451}, "治安兵力/必要"}};
inline constexpr CCellLayout kMaterialMoveTargetFacts[] = {
    {{356, 316, 413, 331}, "勢力", kCenter}, {{356, 333, 413, 348}, "地域", kCenter},
    {{356, 350, 413, 365}, "都市", kCenter}, {{451, 316, 498, 331}, "天候", kCenter},
    {{451, 333, 498, 348}, "地形", kCenter}, {{451, 350, 498, 365}, "泊地", kCenter},
    {{385, 377, 498, 392}, "工場"},          {{385, 394, 498, 409}, "資源"},
    {{370, 419, 398, 434}, "治安度"},        {{444, 419, 472, 434}, "民度"},
    {{430, 436, 498, 451}, "治安兵力/必要"}};

inline constexpr CSpotLayout kMaterialMoveCancel{.place = {77, 487, 185, 512}, .lit = {0, 512}};
inline constexpr CSpotLayout kMaterialMoveNext{
    .place = {193, 487, 301, 512}, .lit = {108, 512}, .disabled = {108, 537}};
inline constexpr CSpotLayout kMaterialMoveFinish{
    .place = {301, 487, 409, 512}, .lit = {216, 512}, .disabled = {216, 537}};
inline constexpr CSpotLayout kMaterialMoveOk{.place = {409, 487, 517, 512}, .lit = {324, 512}, .disabled = {324, 537}};
