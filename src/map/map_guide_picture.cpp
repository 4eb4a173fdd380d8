/*
 * Paints the guide window's background pictures in code and registers them under the file names
 * that kMapGuideLayouts uses. Places come from that layout, so a picture and the clickable spots
 * can't drift apart; only titles, hints and button captions are given here.
 */
#include "map/map_guide_layout.h"
#include "painter/style.h"

namespace {

// The height must reach past the lowest button look: for kGuideTransport, disabled looks start at
// row 117 and are 25 high, hence 142.
struct CGuideText {
  EGuideMode mode;
  int height;  // of the file
  const char* title;
  const char* hint;
  std::array<const char*, 3> buttons;
};

// Where modes share a picture, one stands for all.
const CGuideText kGuides[] = {
    {kGuideLineStart, 118, "線スケール", "始点を選択してください", {"終了"}},
    {kGuideLineEnd, 118, "線スケール", "終点を選択してください", {"始点に戻る", "終了"}},
    {kGuideLineDone, 122, "線スケール", "", {"戻る", "終了"}},
    {kGuideFixedCircle, 118, "固定円スケール", "中心を選択してください　間隔100km", {"終了"}},
    {kGuideVariableCircle, 118, "可変円スケール", "中心と半径を指定してください", {"終了"}},
    {kGuideTransport, 142, "定期物動ルート", "移動先を順に選択してください", {"終了", "戻る", "決定"}},
    {kGuideRailMove, 118, "陸上移動", "移動先を選択してください", {"中止"}},
    {kGuideRailTransport, 118, "定期鉄道輸送", "輸送先を選択してください", {"終了"}},
    {kGuideRailTransportEnd, 117, "定期鉄道輸送", "この輸送を登録しますか？", {"取消", "登録"}},
    {kGuideTransfer, 80, "航空機移動：移動先を選択", "", {"中止", "編成に戻る"}},
    {kGuideReconFlight, 80, "航空作戦：目標を選択", "", {"中止", "編成に戻る"}},
    {kGuidePassingLanding, 80, "航空作戦：帰着先を選択", "", {"中止", "目標に戻る"}},
    {kGuideTargetPick, 80, "目標地点を選択", "", {"中止"}},
    {kGuideRetreat, 118, "退却先を選択", "未退却戦力", {"退却終了"}},
    {kGuideArmyRoute, 80, "", "", {"終了"}},
    {kGuidePlot, 55, "", "通る点と行き先を順に選択してください", {}},
};

// Captions are matched to buttons by index, so they must follow the layout's order. An empty title
// gives a plain panel, for modes whose text the window itself writes at the top.
void PaintGuide(CCanvas& canvas, const CGuideText& text) {
  const CMapGuideLayout& layout = kMapGuideLayouts[text.mode];
  const CRect window{0, 0, layout.size.cx, layout.size.cy};
  if (*text.title)
    Panel(canvas, window, text.title);
  else
    Panel(canvas, window);
  Label(canvas, {13, 25, 258, 41}, text.hint);
  for (size_t i = 0; i < layout.buttons.size(); ++i)
    if (!layout.buttons[i].place.IsEmpty()) Button(canvas, layout.buttons[i], text.buttons[i]);
}

// The initialiser registers the pictures at program start. The painters keep references into
// kGuides, which is safe to use later because that table is static and defined above.
const bool kAdded = [] {
  for (const CGuideText& text : kGuides)
    AddPicture(kMapGuideLayouts[text.mode].picture, 270, text.height, [&text](CCanvas& canvas) {
      PaintGuide(canvas, text);
      if (text.mode == kGuideVariableCircle) {
        Label(canvas, {13, 43, 73, 58}, "半径");
        Cell(canvas, kMapGuideRange);
        Label(canvas, {134, 43, 170, 58}, "km");
      }
    });
  return true;
}();

}  // namespace

// Two faces, shown in turn while the computer thinks.
PAINT("think1.bmp", 270, 186) {
  // The second face starts at row 93, just below the window's height, where DrawContents fetches
  // it.
  for (int face = 0; face < 2; ++face) {
    const int top = face * 93;
    Panel(canvas, {0, top, 270, top + 93}, "連合軍作戦行動中");
    CompassRose(canvas, {48, top + 57.0}, 28, face ? 1 : 0.55);
    Label(canvas, {92, top + 36, 262, top + 54}, "連合軍が行動を", EAlign::kLeft, 15);
    Label(canvas, {92, top + 56, 262, top + 74}, face ? "検討しています・・・" : "検討しています", EAlign::kLeft, 15);
  }
}
