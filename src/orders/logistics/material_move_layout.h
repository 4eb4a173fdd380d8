// "moveback1.bmp": moving materials from one base to another.
#pragma once

#include "orders/logistics/material_rows_layout.h"
#include "ui/spot_layout.h"

inline constexpr CSize kMaterialMoveSize{517, 512};
inline constexpr CRect kMaterialMoveSource{19, 97, 145, 112}, kMaterialMoveTarget{326, 97, 452, 112};

// The table: a row for each material, with the stocks and the two fields.
enum EMaterialMoveColumn {
  // The order matches the lefts in MaterialMoveCell and the titles in PaintTransportEnds, so a new
  // column needs an entry in both.
  kMoveSourceReady,
  kMoveSourceUsed,
  kMoveKeepLevel,
  kMoveAmount,
  kMoveTargetReady,
  kMoveTargetUsed,
  kMoveColumnCount
};
// The two fields sit one pixel above their row: for material 3 the row top is 135 + 54 = 189, so
// the keep level starts at 188 and the ready stock at 189.
constexpr CRect MaterialMoveCell(int nColumn, int nMaterial) {
  constexpr int kLefts[] = {68, 123, 177, 252, 379, 433};
  const bool bField = nColumn == kMoveKeepLevel || nColumn == kMoveAmount;
  return CRect::At(kLefts[nColumn], MaterialRowTop(135, nMaterial) - bField, 51, 15);
}

inline constexpr auto kMaterialMoveSourceFacts = BaseFactsAt(55, 316);
inline constexpr auto kMaterialMoveTargetFacts = BaseFactsAt(324, 316);

// The window ends at 512; below it the picture keeps the lit faces from 512 and the disabled ones
// from 537, each 25 high.
inline constexpr CSpotLayout kMaterialMoveCancel{.place = {77, 487, 185, 512}, .lit = {0, 512}};
inline constexpr CSpotLayout kMaterialMoveNext{
    .place = {193, 487, 301, 512}, .lit = {108, 512}, .disabled = {108, 537}};
inline constexpr CSpotLayout kMaterialMoveFinish{
    .place = {301, 487, 409, 512}, .lit = {216, 512}, .disabled = {216, 537}};
inline constexpr CSpotLayout kMaterialMoveOk{.place = {409, 487, 517, 512}, .lit = {324, 512}, .disabled = {324, 537}};
