/*
 * Paints the background of the news dialog, with ink laid first so that the strip below the panel
 * is covered too.
 */
#include "info/event_notice_layout.h"
#include "painter/style.h"

PAINT("info1.bmp", 264, 240) {
  canvas.Fill(canvas.Bounds(), kInk);
  Panel(canvas, {0, 0, kPictureNotice.cx, kPictureNotice.cy});
  canvas.Frame(kNoticePicture.Inflated(1), kBrass);
  Cell(canvas, kPictureNoticeText);
  Button(canvas, kPictureNoticeOk, "OK");
}
