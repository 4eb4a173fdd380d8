#include "info/event_notice_layout.h"
#include "painter/style.h"
#include "painter/world_map.h"

PAINT("info1.bmp", 264, 240) {
  canvas.Fill(canvas.Bounds(), kInk);
  Panel(canvas, {0, 0, kPictureNotice.cx, kPictureNotice.cy});
  canvas.Frame(kNoticePicture.Inflated(1), kBrass);
  Cell(canvas, kPictureNoticeText);
  Button(canvas, kPictureNoticeOk, "OK");
}

PAINT("info2.bmp", 313, 330) {
  canvas.Fill(canvas.Bounds(), kInk);
  Panel(canvas, {0, 0, kMapNotice.cx, kMapNotice.cy});
  canvas.Frame(kNoticeMap.Inflated(2), kBrass);
  DrawWorldMap(canvas, kNoticeMap);
  ListFrame(canvas, kMapNoticeText);
  Button(canvas, kMapNoticeOk, "OK");
}
