/*
 * Paints the two sheets that the name dialogs take their pictures from, with the same layout
 * constants that place the spots. The dialog itself is at the top of a sheet, and the other states
 * of its buttons lie below.
 */
#include "doc/name_dialogs_layout.h"
#include "painter/style.h"

// 399 is the dialog's 349 and two strips of 25, for the lit buttons from 349 and the disabled ones
// from 374.
PAINT("nameedit1.bmp", 258, 399) {
  Panel(canvas, {0, 0, kNameEditSize.cx, kNameEditSize.cy});
  Cell(canvas, CRect::At(kNameEditField.x, kNameEditField.y, 222, 18));
  Label(canvas, {20, 49, 238, 68}, "これまでに入力した名称");
  ListFrame(canvas, kNameEditList);
  Button(canvas, kNameEditClose, "閉じる");
  Button(canvas, kNameEditDelete, "削除");
  Button(canvas, kNameEditOk, "決定");
}

PAINT("moveback2.bmp", 238, 153) {
  Panel(canvas, {0, 0, kNameEntrySize.cx, kNameEntrySize.cy});
  Label(canvas, {17, 28, 220, 46}, "名称を入力してください");
  Cell(canvas, kNameEntryField);
  Button(canvas, kNameEntryCancel, "中止");
  Button(canvas, kNameEntryOk, "決定");
}
