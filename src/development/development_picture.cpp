/*
 * Paints the bitmaps of the development screens and of their command windows from the same layouts
 * by which the views later place their contents. PaintScreen() lays down the common screen, then a
 * view if there is one, and then the boxes of the lines; PaintCommands() does a window with its
 * spare headings and faces. The PAINT entries at the end name each bitmap with its size and add
 * what a single screen needs besides.
 */
#include "development/development_layout.h"
#include "painter/country.h"
#include "painter/style.h"
#include "phases/turn_screen_picture.h"

namespace {

// What is developed, seen above and below the boxes. It fades away at the sides, and where notes are written.
constexpr CRect kView{3, 46, 1021, 634};
// The layouts count from the screen, the scenes from the corner of kView, so its top is taken off:
// 116 - 46 = 70.
constexpr int kSkyline = 116 - kView.top;

void ShowBehind(CCanvas& canvas, const CCanvas& view, bool hasNotes) {
  canvas.Shade(kView, [&](int px, int py) {
    // The view has its own canvas, so its pixels are read at the position less the corner of
    // kView.
    const int x = px - kView.left, y = py - kView.top;
    const double side = std::min(x, kView.Width() - x);
    // The notes stand at the lower left, so this depends on both y (498 to 538) and x, whose
    // limits are reversed because the fading grows towards the left.
    const double notes = hasNotes ? Rise(kView.Height() - 90, kView.Height() - 50, y) * Rise(520, 330, x) : 0;
    const double alpha = Rise(0, 150, side) * Rise(0, 22, kView.Height() - y) * Rise(0, 14, y) * (1 - notes);
    // Even at its strongest the view stays at 0.88, so the screen below still shows through a
    // little.
    return view.Pixel(x, y).Alpha(0.88 * alpha);
  });
}

// The boxes of this screen cover y 80 to 461 of the view. The aircraft are therefore placed at 30
// to 34 and at 512 to 524, where they are not hidden.
void TestFlight(CCanvas& view) {
  const CScene scene = ClearDay();
  PaintOpenGround(view, view.Bounds(), kSkyline, scene, 19);
  PlaceAircraft(view, {250, 34}, 92, AircraftType("Ki-46"), 1, scene, 0.2);
  PlaceAircraft(view, {742, 30}, 76, AircraftType("J2M"), 0, scene, 0.25);
  PlaceAircraft(view, {690, 524}, 230, AircraftType("Ki-84"), 1, scene, 0);
  PlaceAircraft(view, {460, 512}, 150, AircraftType("A7M"), 0, scene, 0.1);
}

void ProvingGround(CCanvas& view) {
  PaintOpenGround(view, view.Bounds(), kSkyline, CloudyDay(), 7);
  const CLandWeaponShape kVehicles[] = {Tank("Ha-Go", 37, 0.9), Tank("Chi-Nu", 75, 2.2), Tank("Chi-To", 75, 3.4)};
  // The vehicles stand at x 482, 654 and 826, below the boxes, and grow a little from left to
  // right: 0.56, 0.60, 0.64.
  for (int i = 0; i < 3; ++i) PlaceLandWeapon(view, {482.0 + i * 172, 566}, 0.56 + i * 0.04, kVehicles[i], 0);
}

void TrialRun(CCanvas& view) {
  const CScene scene = ClearDay();
  PaintSkyAndSea(view, view.Bounds(), kSkyline, scene, 6);
  // Two small ships lie just under the skyline at 70 and one large one below the boxes, which end
  // at y 484 of the view.
  PlaceShip(view, {290, 75}, 120, {"翔鶴"}, 0, scene, 0.35);
  PlaceShip(view, {700, 74}, 90, {"高雄"}, 0, scene, 0.4);
  PlaceShip(view, {640, 566}, 560, {"島風"}, 0, scene, 0.02);
}

void PaintScreen(CCanvas& canvas, const CDevelopmentLayout& layout, void (*behind)(CCanvas&) = nullptr) {
  TurnScreen(canvas, layout.title, layout.endLit, &layout.information);
  if (behind) {
    CCanvas view(kView.Width(), kView.Height());
    behind(view);
    // Has to come after the common screen, with which the view is blended, and before the boxes
    // that lie over it.
    ShowBehind(canvas, view, layout.noteStep > 0);
  }
  // Painted once in the strip of faces, not on the lines; DrawLine() computes the same rectangle
  // when it copies the mark to the preferred line.
  Face(canvas, CSpotLayout{.place = layout.preferred}.Face(kPreferredFace), "重点", EFace::kSelected);
  for (size_t i = 0; i < layout.lines.size(); ++i) {
    const int x = layout.step.x * static_cast<int>(i), y = layout.step.y * static_cast<int>(i);
    const auto paintCells = [&](std::span<const CCellLayout> cells) {
      // The cell is taken by value, so that it can be moved to its line while the constant layout
      // stays as it is.
      for (CCellLayout cell : cells) {
        cell.place = cell.place.Moved(x, y);
        Cells(canvas, {&cell, 1});
      }
    };
    // Covers the scene almost fully, so that captions and texts remain readable. Without a scene
    // there is nothing to cover.
    if (behind) canvas.Fill(layout.group.Moved(x, y), CColor(0x0F2B45, 0.9));
    Group(canvas, layout.group.Moved(x, y), layout.lines[i]);
    Cell(canvas, layout.symbol.Moved(x, y));
    paintCells(layout.progress);
    paintCells(layout.data);
    GaugeFrame(canvas, layout.gauge.Moved(x, y));
    ListFrame(canvas, layout.list.Moved(x, y), layout.columns);
  }
}

void PaintCommands(CCanvas& canvas, const CDevelopCommandLayout& layout) {
  Panel(canvas, {0, 0, layout.size.cx, layout.size.cy});
  CRect heading = layout.heading;
  for (size_t i = 0; i < layout.lines.size(); ++i) {
    Heading(canvas, heading, layout.lines[i]);
    heading = CRect::At(layout.otherHeadings.x, layout.otherHeadings.y + static_cast<int>(i) * heading.Height(),
                        heading.Width(), heading.Height());
  }
  Label(canvas, {layout.name.left, layout.heading.bottom + 2, layout.name.right, layout.name.top - 2}, "開発中",
        EAlign::kLeft, 13);
  Cell(canvas, layout.name);
  for (const CDevelopCommand& command : layout.commands) Button(canvas, command.button, command.label);
}

}  // namespace

PAINT("DEVELOP1.bmp", 1024, 704) {
  PaintScreen(canvas, kTechnologyScreen);
  for (int i = 0; i < static_cast<int>(kTechnologyScreen.lines.size()); ++i) {
    const int y = kTechnologyScreen.step.y * i;
    Group(canvas, kTechnologyCompletion.Moved(0, y), "完成予定");
    // This cell has no caption of its own and is drawn again, since the group just painted lies
    // around it.
    Cell(canvas, kTechnologyScreen.progress.back().place.Moved(0, y));
    const CRect effect = kTechnologyEffect.Moved(0, y);
    canvas.FillDown(effect.Inflated(2), CColor(0xEFE6CB), CColor(0xD9CCA6));  // a note on paper
    canvas.Frame(effect.Inflated(2), kBrassDark);
  }
  Label(canvas, {kTechnologyPreference.left, 62, 1011, 78}, "重点指定", EAlign::kLeft, 13);
  Button(canvas, kTechnologyPreferNone, "重点解除");
  // The size equals that of kTechnologyPreference, so either face can be copied there whole.
  const auto face = [](CPoint at) { return CRect::At(at.x, at.y, 60, 18); };
  Cell(canvas, kTechnologyPreference);
  for (const auto& [at, text, color] : {std::tuple{kTechnologyNoPreference, "なし", kDim},
                                        std::tuple{kTechnologySomePreference, "あり", kBrassLight}}) {
    Cell(canvas, face(at));
    canvas.Text(face(at), text, color, 13, EAlign::kCenter);
  }
}
PAINT("develop2.bmp", 1024, 704) {
  PaintScreen(canvas, kEngineScreen, TestFlight);
  // Other screens have no face for a mark that is not preferred.
  Face(canvas, CSpotLayout{.place = kEngineScreen.preferred}.Face(kEngineNotPreferredFace), "重点", EFace::kDisabled);
}
PAINT("develop4.bmp", 1024, 704) { PaintScreen(canvas, kLandScreen, ProvingGround); }
PAINT("develop5.bmp", 1024, 704) { PaintScreen(canvas, kClassScreen, TrialRun); }

// The heights reach beyond the windows, to the end of the last face: 223 + 25 = 248 here, 355 + 25
// = 380 for the others.
PAINT("devcom1.bmp", 140, 248) { PaintCommands(canvas, kTechnologyCommandWindow); }
PAINT("devcom2.bmp", 124, 380) { PaintCommands(canvas, kEngineCommandWindow); }
PAINT("devcom4.bmp", 156, 380) { PaintCommands(canvas, kLandCommandWindow); }
PAINT("devcom5.bmp", 124, 380) { PaintCommands(canvas, kClassCommandWindow); }
