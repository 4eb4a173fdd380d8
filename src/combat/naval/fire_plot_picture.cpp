/*
 * Paints the pictures of the fire plots and of the torpedo question in code, from the same layouts
 * that give their spots. PaintPlot() draws one row of kFirePlots, leaving out what the row doesn't
 * have, and is registered once for each row under the row's file name. The torpedo picture has a
 * painter of its own.
 */
#include "combat/naval/fire_plot_layout.h"
#include "painter/style.h"
#include "platform/text.h"

namespace {

void PaintPlot(CCanvas& canvas, int kind) {
  // The row of "shotsel2.bmp" in kFirePlots. It must follow if the rows change places.
  constexpr int kBombardment = 3;
  const CFirePlotLayout& layout = kFirePlots[kind];
  const int nHeight = layout.nHeightWithShips ? layout.nHeightWithShips : layout.size.cy;
  Panel(canvas, {0, 0, layout.size.cx, nHeight}, "射撃目標設定");
  if (*layout.pszText) Label(canvas, {14, layout.text.top, 72, layout.text.bottom}, layout.pszText);
  Cell(canvas, layout.text);
  ListFrame(canvas, layout.weapons, kFirePlotWeapons);
  if (layout.targets.IsSet()) {
    Label(canvas, {12, layout.targets.y + 1, 72, layout.targets.y + 18}, "目標艦種");
    Label(canvas, {12, layout.concentration.y + 1, 72, layout.concentration.y + 18}, "集中度");
  }
  if (layout.nHeightWithShips) {
    ListFrame(canvas, layout.ships, kFirePlotShips);
    Button(canvas, layout.shipList, "発射艦指定");
    const int y = layout.ships.bottom + 5;
    Label(canvas, {layout.ships.left, y, layout.ships.right, y + 16}, "※ダブルクリックで選んだ艦だけが撃ちます。",
          EAlign::kLeft, 13);
  }
  Button(canvas, layout.cancel, "射撃中止");
  Button(canvas, layout.ok, "射撃");
  if (kind != kBombardment) return;
  for (int i = 0; i < 4; ++i) {
    // The wide space keeps the name clear of the lamp, which covers 9 to 17 from the button's left
    // edge.
    Button(canvas, ShoreTargetSpot(i), std::string("　") + kShoreTargetNames[i]);
    Cell(canvas, ShoreTargetLamp(i));
  }
}

// Runs while the program's statics are set up; kFirePlots is constexpr and so ready by then. Each
// painter captures its own kind by value, as the loop variable is gone when it is called.
const bool kAdded = [] {
  for (int kind = 0; kind < static_cast<int>(std::size(kFirePlots)); ++kind)
    AddPicture(kFirePlots[kind].pszPicture, kFirePlots[kind].picture.cx, kFirePlots[kind].picture.cy,
               [kind](CCanvas& canvas) { PaintPlot(canvas, kind); });
  return true;
}();

}  // namespace

// 131 for the panel, 25 for the button faces, 1 free and 15 for the lit distances make 172.
PAINT("SHOTSEL1A.bmp", 262, 172) {
  Panel(canvas, {0, 0, kTorpedoQuestionSize.cx, kTorpedoQuestionSize.cy}, "長距離雷撃");
  Label(canvas, {12, 32, 60, 49}, "距離");
  Label(canvas, {129, 52, 203, 68}, "発射可能数");
  Cell(canvas, kTorpedoQuestionTubes);
  for (int i = 0; i < kTorpedoDistances; ++i) {
    const std::string strDistance = std::to_string(6 - i);
    Face(canvas, TorpedoDistance(i), strDistance);
    Face(canvas, TorpedoDistanceFace(i), strDistance, EFace::kLit);
  }
  Button(canvas, kTorpedoQuestionWait, "見合わせる");
  Button(canvas, kTorpedoQuestionFire, "発射");
}
