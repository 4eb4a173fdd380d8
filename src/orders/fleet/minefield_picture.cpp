#include <cmath>

#include "orders/fleet/minefield_layout.h"
#include "painter/scenery.h"
#include "painter/style.h"

PAINT("MINESEL1.bmp", 264, 361) {
  Panel(canvas, {0, 0, kMinefieldSize.cx, kMinefieldSize.cy});
  EmptyRow(canvas, kMinefieldFewerPlace, kMinefieldFewer);
  canvas.Clipped(kMinefieldPicture, [&] {
    const CScene scene = Dawn();
    PaintSkyAndSea(canvas, kMinefieldPicture, kMinefieldPicture.top + 46, scene, 5);
    for (const CPoint2& at : {CPoint2{70, 104}, {132, 82}, {186, 112}, {216, 76}}) {
      const double size = 4 + (at.y - 70) / 5;
      for (int i = 0; i < 8; ++i)
        canvas.Line(at, {at.x + std::cos(i * 0.785) * size * 1.4, at.y + std::sin(i * 0.785) * size * 1.4},
                    CColor(0x14181C), size / 5);
      canvas.Disc(at, size, CColor(0x22282E));
      canvas.Disc({at.x - size * 0.3, at.y - size * 0.35}, size * 0.25, CColor(0x7E8B95));
    }
  });
  canvas.Frame(kMinefieldPicture.Inflated(1), kBrass);
  Cell(canvas, kMinefieldTitle);
  Cells(canvas, kMinefieldCells);
  constexpr const char* kAnswers[] = {"撤退", "突入", "強行掃海"};
  for (int i = 0; i < 3; ++i) Button(canvas, MinefieldButton(i), kAnswers[i]);

  // The row as it looks without sweepers.
  const int down = kMinefieldFewer.top - kMinefieldFewerPlace.y;
  for (int i = 0; i < 2; ++i) {
    const CSpotLayout button = MinefieldFewerButton(i);
    Face(canvas, button.place.Moved(0, down), kAnswers[i]);
    Face(canvas, button.Face(button.lit), kAnswers[i], EFace::kLit);
  }
}
