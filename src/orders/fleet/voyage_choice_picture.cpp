/*
 * Paints the pictures for choosing a voyage: the rows of buttons, and the two route lists, which
 * share one painter and differ in their texts.
 */
#include "orders/fleet/voyage_choice_layout.h"
#include "painter/style.h"

PAINT("SEACOM5.bmp", 576, 150) {
  constexpr const char* kRows[] = {"1  作戦航海", "2  航路航海 新規", "3  航路航海 既存",
                                   "4  経路航海", "5  編成に戻る",    "5  航海中止"};
  constexpr EFace kFaces[] = {EFace::kNormal, EFace::kLit, EFace::kDisabled, EFace::kDisabledLit};
  // Columns are the four states, 144 apart, as the layout expects. The sixth row, at 25 * 5 = 125,
  // lies below the window's height and serves as a replacement for the fifth.
  for (int i = 0; i < 6; ++i)
    for (int n = 0; n < 4; ++n) Face(canvas, CRect::At(144 * n, 25 * i, 144, 25), kRows[i], kFaces[n]);
}

static void PaintRuteChoice(CCanvas& canvas, const char* title, const char* ok, const char* back) {
  Panel(canvas, {0, 0, kRuteChoiceSize.cx, kRuteChoiceSize.cy});
  Banner(canvas, kRuteChoiceTitle, title);
  Cell(canvas, kRuteChoiceBase);
  ListFrame(canvas, kRuteChoiceList, kRuteChoiceColumns);
  Button(canvas, kRuteChoiceOk, ok);
  Button(canvas, kRuteChoiceBack, back);
  Button(canvas, kRuteChoiceDelete, "航路削除");
  Button(canvas, kRuteChoiceRename, "名称変更");
}

PAINT("routesel1.bmp", 439, 380) {
  PaintRuteChoice(canvas, "航路選択", "決定", "戻る");
  Label(canvas, {15, 266, 225, 284}, "赤：燃料不足の恐れか、入港不可", EAlign::kLeft, 12);
}
PAINT("routesel2.bmp", 439, 380) { PaintRuteChoice(canvas, "航路設定", "航路を引く", "終了"); }
