/*
 * Paints the pictures behind the three construction dialogs from the same layout constants that
 * the dialogs use for their spots, so a moved row or button moves in both. Each picture is larger
 * than its window: the window comes first, and the faces that rows and buttons show in other
 * states lie outside it.
 */
#include <iterator>

#include "data/world/base_texts.h"
#include "orders/construction/construction_layout.h"
#include "painter/style.h"

namespace {

// Paints a row twice, at its place in the window and at its lit face. The lamp gets just a frame,
// since the dialog fills the inside in red or black as the choice changes.
void PaintRow(CCanvas& canvas, const CSpotLayout& row, const char* pszText) {
  for (const bool bLit : {false, true}) {
    const CRect rect = bLit ? row.Face(row.lit) : row.place;
    if (bLit) canvas.Fill(rect, kSea);
    canvas.Fill(rect.Inflated(-1), bLit ? kBrass * 0.8 : kShallow * 0.7);
    canvas.Frame(rect, bLit ? kBrassLight : kBrassDark);
    canvas.Text({rect.left + 20, rect.top, rect.right - 4, rect.bottom}, pszText, bLit ? kInk : kIvory, 14);
    canvas.Frame(CRect::At(rect.left + 6, rect.top + 6, 7, 10), kBrassLight);
  }
}

}  // namespace

PAINT("CONSTSEL1.bmp", 342, 318) {
  Panel(canvas, {0, 0, kConstructionSize.cx, kConstructionSize.cy});
  Heading(canvas, {8, 6, 118, 25}, "工兵任務");
  // Row i takes the name of mission i, as the dialog counts them.
  for (size_t i = 0; i < std::size(kConstructionMissions); ++i)
    PaintRow(canvas, kConstructionMissions[i], EngineerMissionNames[i]);
  Cells(canvas, kConstructionCells);
  // The fields for the targets aren't among the cells and need their own frames.
  for (const CRect& rect : kConstructionTargets) Cell(canvas, rect);
  Label(canvas, {127, 26, 210, 40}, "現在/目安", EAlign::kCenter, 13);
  Label(canvas, {213, 26, 252, 40}, "指定", EAlign::kCenter, 13);
  Label(canvas, {256, 29, 338, 43}, "陣地Lv", EAlign::kCenter, 13);
  Label(canvas, {256, 43, 338, 57}, "全部隊/兵員･火砲", EAlign::kCenter, 11);
  Button(canvas, kConstructionCancel, "中止");
  Button(canvas, kConstructionDecide, "決定");
}

PAINT("CONSTSEL2.bmp", 136, 218) {
  Panel(canvas, {0, 0, kRailwayLayingSize.cx, kRailwayLayingSize.cy}, "鉄道敷設先");
  ListFrame(canvas, kRailwayLayingList);
  Button(canvas, kRailwayLayingCancel, "中止");
  Button(canvas, kRailwayLayingOk, "決定");
}

PAINT("ALLCONST1.bmp", 322, 321) {
  Panel(canvas, {0, 0, kConstructionOverviewSize.cx, kConstructionOverviewSize.cy});
  Label(canvas, {16, 22, 123, 36}, "現在の任務", EAlign::kCenter, 13);
  Label(canvas, {184, 22, 291, 36}, "変更後", EAlign::kCenter, 13);
  Label(canvas, {150, 4, 210, 20}, "地域", EAlign::kRight);
  canvas.Text({127, 80, 180, 104}, "⇒", kBrassLight, 24, EAlign::kCenter);
  // Must match the order of kMissions in the dialogs. Name 3, the railway, is left out, as it
  // needs a partner and can't be given to many bases.
  constexpr const char* kTexts[] = {EngineerMissionNames[0], EngineerMissionNames[1], EngineerMissionNames[2],
                                    EngineerMissionNames[4], "全ての任務"};
  for (size_t i = 0; i < std::size(kConstructionFrom); ++i) PaintRow(canvas, kConstructionFrom[i], kTexts[i]);
  // Takes the first four texts and paints their lit faces over equal ones from the line above.
  for (size_t i = 0; i < std::size(kConstructionTo); ++i) PaintRow(canvas, kConstructionTo[i], kTexts[i]);
  Button(canvas, kConstructionOverviewCancel, "中止");
  Button(canvas, kConstructionOverviewOk, "一括変更");
}
