#include "development/development_layout.h"
#include "painter/style.h"
#include "phases/turn_screen_picture.h"

namespace {

void PaintScreen(CCanvas& canvas, const CDevelopmentLayout& layout) {
  TurnScreen(canvas, layout.title, layout.endLit, &layout.information);
  Face(canvas, CSpotLayout{.place = layout.preferred}.Face(kPreferredFace), "重点", EFace::kSelected);
  for (size_t i = 0; i < layout.lines.size(); ++i) {
    const int x = layout.step.x * static_cast<int>(i), y = layout.step.y * static_cast<int>(i);
    const auto paintCells = [&](std::span<const CCellLayout> cells) {
      for (CCellLayout cell : cells) {
        cell.place = cell.place.Moved(x, y);
        Cells(canvas, {&cell, 1});
      }
    };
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
    Cell(canvas, kTechnologyScreen.progress.back().place.Moved(0, y));
    const CRect effect = kTechnologyEffect.Moved(0, y);
    canvas.FillDown(effect.Inflated(2), CColor(0xEFE6CB), CColor(0xD9CCA6));  // a note on paper
    canvas.Frame(effect.Inflated(2), kBrassDark);
  }
  Label(canvas, {kTechnologyPreference.left, 62, 1011, 78}, "重点指定", EAlign::kLeft, 13);
  Button(canvas, kTechnologyPreferNone, "重点解除");
  const auto face = [](CPoint at) { return CRect::At(at.x, at.y, 60, 18); };
  Cell(canvas, kTechnologyPreference);
  for (const auto& [at, text, color] : {std::tuple{kTechnologyNoPreference, "なし", kDim},
                                        std::tuple{kTechnologySomePreference, "あり", kBrassLight}}) {
    Cell(canvas, face(at));
    canvas.Text(face(at), text, color, 13, EAlign::kCenter);
  }
}
PAINT("develop2.bmp", 1024, 704) {
  PaintScreen(canvas, kEngineScreen);
  Face(canvas, CSpotLayout{.place = kEngineScreen.preferred}.Face(kEngineNotPreferredFace), "重点", EFace::kDisabled);
}
PAINT("develop4.bmp", 1024, 704) { PaintScreen(canvas, kLandScreen); }
PAINT("develop5.bmp", 1024, 704) { PaintScreen(canvas, kClassScreen); }

PAINT("devcom1.bmp", 140, 248) { PaintCommands(canvas, kTechnologyCommandWindow); }
PAINT("devcom2.bmp", 124, 380) { PaintCommands(canvas, kEngineCommandWindow); }
PAINT("devcom4.bmp", 156, 380) { PaintCommands(canvas, kLandCommandWindow); }
PAINT("devcom5.bmp", 124, 380) { PaintCommands(canvas, kClassCommandWindow); }
