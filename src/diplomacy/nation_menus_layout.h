// The menus that open on a nation: "diplocom1.bmp" and its like. Buttons lie below each other, the last one closes the
// window; their lit faces lie below the window in the same order, then the dark ones of all but the last.
#pragma once

#include <array>

#include "ui/spot_layout.h"

struct CNationMenuLayout {
  const char* pszPicture;
  const char* pszTitle;
  CSize size;
  CPoint first;
  int nWidth;
  int nLitTop;
  int nButtons;
  std::array<const char*, 4> aNames;  // of all but the last; null: a place that is empty

  constexpr CSpotLayout GetButton(int i) const {
    constexpr int kHeight = 25;
    return {.place = CRect::At(first.x, first.y + kHeight * i, nWidth, kHeight),
            .lit = {0, nLitTop + kHeight * i},
            .disabled = i < nButtons - 1 ? CPoint{0, nLitTop + kHeight * (nButtons + i)} : kUnsetPoint};
  }
};

inline constexpr CNationMenuLayout kEnemyMenu{"diplocom1.bmp",     "交戦国", {178, 107}, {8, 26}, 162, 107, 3,
                                              {"和平交渉", "降伏"}};
inline constexpr CNationMenuLayout kNeutralMenu{
    "diplocom2.bmp", "中立国", {178, 157}, {8, 26}, 162, 157, 5, {"貿易", nullptr, "同盟", "宣戦布告"}};
inline constexpr CNationMenuLayout kTreatyMenu{
    "diplocom3.bmp", "友好中立国", {177, 106}, {8, 26}, 162, 107, 3, {"貿易", "対米和平の仲介"}};
inline constexpr CNationMenuLayout kAllyMenu{
    "diplocom4.bmp", "同盟国", {178, 157}, {8, 26}, 162, 157, 5, {"支援", "援助", "艦艇接収", "併合"}};
inline constexpr CNationMenuLayout kNewStateMenu{"diplocom5.bmp", "新政権", {178, 82}, {8, 26}, 162, 82, 2,
                                                 {"樹立を承認"}};
inline constexpr CNationMenuLayout kTradeMenu{
    "diplocom6.bmp", "購入する資源", {115, 158}, {7, 25}, 101, 158, 5, {"原油", "鉄", "ﾎﾞｰｷｻｲﾄ", "鉄鉱石"}};
inline constexpr CNationMenuLayout kSupportMenu{
    "diplocom8.bmp", "支援する資源", {115, 158}, {7, 25}, 101, 158, 5, {"ｱﾙﾐ", "鉄", "軽油", "ｾﾒﾝﾄ"}};
