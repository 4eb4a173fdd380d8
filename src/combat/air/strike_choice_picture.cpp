/*
 * Paints the backgrounds of the strike choice window for a fleet and for a base, from the same
 * layout the window draws with. For a base the window is 275 + 47 = 322 high, so the buttons and
 * the sign faces below it all move down by 47.
 */
#include "combat/air/strike_choice_layout.h"
#include "painter/style.h"

namespace {

void Paint(CCanvas& canvas, bool base) {
  const int height = kStrikeChoiceSize.cy + (base ? kBaseChoiceMore : 0);
  Panel(canvas, {0, 0, kStrikeChoiceSize.cx, height});
  Label(canvas, {14, 34, 76, 51}, base ? "目標" : "目標艦隊");
  Cell(canvas, kStrikeChoicePlace);
  ListFrame(canvas, kStrikeChoiceGroups, kStrikeChoiceColumns);

  Cell(canvas, kStrikeChoiceSymbol);
  Label(canvas, {198, 124, 253, 139}, "搭載");
  Cell(canvas, kStrikeChoiceLoad);
  Label(canvas, {198, 141, 253, 156}, "爆撃法");
  Cell(canvas, kStrikeChoiceForm);
  Label(canvas, {354, 124, 384, 139}, "練度");
  Cell(canvas, kStrikeChoiceSkill);

  Button(canvas, StrikeChoiceEnd(base), "終了");
  Button(canvas, StrikeChoiceExecute(base), "爆撃実行");

  static constexpr const char* kAltitudes[] = {"昼間低高度", "昼間高高度", "夜間"};
  for (int i = 0; i < 3; ++i) Banner(canvas, StrikeChoiceFace(base, kStrikeChoiceAltitudeFaces[i]), kAltitudes[i]);
  const CRect notice = StrikeChoiceFace(base, kStrikeChoiceNoticeFace);
  canvas.Fill(notice, kSunRed);
  Label(canvas, notice, "悪天候のため命中率半減", EAlign::kCenter);
}

}  // namespace

PAINT("bombsel2.bmp", 417, 358) { Paint(canvas, false); }
// The height ends with the second row of selected target faces, which starts at 405 + 100 + 25 =
// 530 and is 25 high.
PAINT("bombsel1.bmp", 417, 555) {
  Paint(canvas, true);
  for (int i = 0; i < 6; ++i) Button(canvas, BaseTargetSpot(i), kBaseTargetNames[i]);
}
