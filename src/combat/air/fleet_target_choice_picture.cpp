/*
 * Paints the background of the target choice dialog from the same layout constants that the dialog
 * uses for its fields and buttons. The picture is 358 high but the window only 275; the signs
 * below that edge are copied into view when needed.
 */
#include "combat/air/fleet_target_choice_layout.h"
#include "painter/style.h"

PAINT("bombsel2.bmp", 417, 358) {
  Panel(canvas, {0, 0, kFleetChoiceSize.cx, kFleetChoiceSize.cy});
  Label(canvas, {14, 34, 76, 51}, "目標艦隊");
  Cell(canvas, kFleetChoiceFleet);
  ListFrame(canvas, kFleetChoiceGroups, kFleetChoiceColumns);
  Label(canvas, {14, 191, 75, 207}, "目標艦種");
  Label(canvas, {14, 215, 75, 231}, "集中度");

  Cell(canvas, kFleetChoiceSymbol);
  Label(canvas, {198, 124, 253, 139}, "搭載");
  Cell(canvas, kFleetChoiceLoad);
  Label(canvas, {198, 141, 253, 156}, "爆撃法");
  Cell(canvas, kFleetChoiceForm);
  Label(canvas, {354, 124, 384, 139}, "練度");
  Cell(canvas, kFleetChoiceSkill);

  Button(canvas, kFleetChoiceEnd, "終了");
  Button(canvas, kFleetChoiceExecute, "爆撃実行");

  static constexpr const char* kAltitudes[] = {"昼間低高度", "昼間高高度", "夜間"};
  // The captions follow the altitude codes by which the dialog picks a face; reordering them would
  // show the wrong sign.
  for (int i = 0; i < 3; ++i) Banner(canvas, kFleetChoiceAltitudeFaces[i], kAltitudes[i]);
  canvas.Fill(kFleetChoiceNoticeFace, kSunRed);
  Label(canvas, kFleetChoiceNoticeFace, "悪天候のため命中率半減", EAlign::kCenter);
}
