// What the windows of materials share: rows of the nine materials in three groups, and what is told of a base.
#pragma once

#include <array>

#include "ui/cell_layout.h"

constexpr int MaterialRowTop(int nFirst, int nMaterial) {
  constexpr int kTops[] = {0, 17, 34, 54, 71, 88, 114, 131, 148};
  return nFirst + kTops[nMaterial];
}

// In the order of GetBaseFacts.
constexpr std::array<CCellLayout, 11> BaseFactsAt(int x, int y) {
  constexpr CCellLayout kCells[] = {{{32, 0, 89, 15}, "勢力", kCenter},
                                    {{32, 17, 89, 32}, "地域", kCenter},
                                    {{32, 34, 89, 49}, "都市", kCenter},
                                    {{127, 0, 174, 15}, "天候", kCenter},
                                    {{127, 17, 174, 32}, "地形", kCenter},
                                    {{127, 34, 174, 49}, "泊地", kCenter},
                                    {{61, 61, 174, 76}, "工場"},
                                    {{61, 78, 174, 93}, "資源"},
                                    {{46, 103, 74, 118}, "治安度"},
                                    {{120, 103, 148, 118}, "民度"},
                                    {{106, 120, 174, 135}, "警備戦力/必要"}};
  return MovedCells(kCells, x, y);
}
