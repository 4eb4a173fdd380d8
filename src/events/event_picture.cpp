// The screen of the events: charts on the table of the staff, and the frames that notices lie in.
#include "events/event_layout.h"
#include "painter/style.h"

namespace {

void BrassFrame(CCanvas& canvas, const CRect& outer, const CRect& inner) {
  canvas.FillDown(outer, CColor(0x1B3A54), CColor(0x0B1C2F));
  canvas.Frame(outer, kBrassDark);
  canvas.Frame(outer.Inflated(-1), kBrass);
  canvas.Frame(outer.Inflated(-3), kBrassDark);
  canvas.Frame(inner.Inflated(2), kBrass);
  canvas.Frame(inner.Inflated(1), kBrassDark);
  canvas.Fill(inner, kInk);
}

}  // namespace

PAINT("EVENTBG1.bmp", 1024, 685) {
  const CRect screen{0, 0, kEventScreen.cx, kEventScreen.cy};
  ChartGround(canvas, screen, 8);
  CompassRose(canvas, {512, 233}, 95, 0.2);  // no larger than the frames, which would show its points
  for (const int nInset : {12, 15}) canvas.Frame(screen.Inflated(-nInset), nInset == 12 ? kBrass : kBrassDark);
  Face(canvas, CRect::At(kEventOk.lit.x, kEventOk.lit.y, kEventOk.place.Width(), kEventOk.place.Height()), "OK",
       EFace::kLit);
}

PAINT("EURBASE2.bmp", 782, 253) {
  const CPoint by{-kEventTextFrame.left, -kEventTextFrame.top};
  BrassFrame(canvas, {0, 0, 782, 253}, kEventText.Moved(by.x, by.y));
  canvas.Fill(kEventText.Moved(by.x, by.y), CColor(0x000000));  // as the text's window
  Face(canvas, kEventOk.place.Moved(by.x, by.y), "OK");
}

PAINT("eurbase1.bmp", 510, 374) {
  BrassFrame(canvas, {0, 0, 510, 374}, kEventMap.Moved(-kEventMapFrame.left, -kEventMapFrame.top));
}

PAINT("eventbg2.bmp", 674, 186) {
  BrassFrame(canvas, {0, 0, 674, 186}, kEventPicture.Moved(-kEventPictureFrame.left, -kEventPictureFrame.top));
}
