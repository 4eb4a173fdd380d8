/*
 * Paints the two order menus of a land battle, with the spots from the layout deciding where each
 * button goes.
 */
#include "combat/land/land_tactics_layout.h"
#include "painter/style.h"

namespace {
void Menu(CCanvas& canvas, bool attack, std::span<const char* const> orders) {
  const CSize size = LandTacticsSize(attack);
  Panel(canvas, {0, 0, size.cx, size.cy}, attack ? "攻撃命令" : "防御命令");
  for (int i = 0; i < LandOrderCount(attack); ++i) Button(canvas, LandOrderSpot(attack, i), orders[i]);
}
}  // namespace

// The height holds the panel, one spare row and two sets of eight faces: 231 + 1 + 2 * 8 * 25 =
// 632.
PAINT("LBTACSEL1.bmp", 189, 632) {
  constexpr const char* kOrders[] = {"通常攻撃", "地雷除去", "破砕射撃", "総攻撃", "夜襲", "突撃", "機甲突破", "撤退"};
  Menu(canvas, true, kOrders);
}
PAINT("LBTACSEL2.bmp", 189, 482) {
  constexpr const char* kOrders[] = {"通常防御", "逆襲", "反撃", "伏撃", "死守", "退却"};
  Menu(canvas, false, kOrders);
}
