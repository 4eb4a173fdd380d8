// "clsedit1.bmp": the classes with which capital ships begin.
#pragma once

#include "ui/spot_layout.h"

inline constexpr CSize kOpeningClassesSize{326, 277};
inline constexpr const char* kOpeningShips[] = {"加賀", "土佐", "天城", "赤城", "高雄", "愛宕", "紀伊", "尾張",
                                                "駿河", "近江", "浅間", "鞍馬", "鳥海", "摩耶", "長門", "陸奥"};
constexpr CRect OpeningClassBox(int nShip) {  // with its open list
  return CRect::At(nShip < 8 ? 50 : 200, 32 + 26 * (nShip % 8), 106, 230);
}
inline constexpr CSpotLayout kOpeningClassesOk{.place = {110, 252, 216, 277}, .lit = {0, 277}};
