// The screens of mining and processing, and the dialog that sets their rates.
#include <algorithm>
#include <cmath>

#include "data/world/base.h"
#include "painter/country.h"
#include "phases/turn_screen_picture.h"
#include "production/works_layout.h"

namespace {

struct CLegendItem {
  CColor color;
  const char* pszName;
};
// These colours are fixed in the picture, while the lines of the graph take theirs from GetGraph
// when drawn. The two have to be kept alike by hand.
const CLegendItem kMineLegend[] = {{CColor(0x00FF00), "鉄鉱石"},
                                   {CColor(0x3050FF), "ﾎﾞｰｷｻｲﾄ"},
                                   {CColor(0xFFFF00), "原油"},
                                   {CColor(0x00FFFF), "ｾﾒﾝﾄ"}};
const CLegendItem kStockLegend[] = {{CColor(0x00FF00), "鉄"},
                                    {CColor(0x3050FF), "ｱﾙﾐ"},
                                    {CColor(0xFFFF00), "軽油"},
                                    {CColor(0xFF9C00), "重油"},
                                    {CColor(0xFF0000), "弾薬"}};
// Stocks and output have different lines in processing, so that screen needs two legends; mining
// does with one for both graphs.
const CLegendItem kOutputLegend[] = {{CColor(0x00FF00), "製鉄"},
                                     {CColor(0x3050FF), "精錬"},
                                     {CColor(0xFFFF00), "精油"},
                                     {CColor(0xFF00FF), "人造油"},
                                     {CColor(0xFF0000), "弾薬"}};

// Shares the width out evenly: 319 for five items gives steps of 63, of which the swatch and its
// gap take 15 and the name 48. The items must not be empty, since their number is the divisor.
void Legend(CCanvas& canvas, const CRect& rect, std::span<const CLegendItem> items) {
  canvas.Fill(rect, CColor(0x0A1B2E));
  const int nStep = rect.Width() / static_cast<int>(items.size());
  for (size_t i = 0; i < items.size(); ++i) {
    const int nLeft = rect.left + 4 + static_cast<int>(i) * nStep, nMiddle = (rect.top + rect.bottom) / 2;
    canvas.Fill({nLeft, nMiddle - 1, nLeft + 12, nMiddle + 2}, items[i].color);
    Label(canvas, {nLeft + 15, rect.top, nLeft + nStep, rect.bottom}, items[i].pszName, EAlign::kLeft, 13);
  }
}

// Paints the empty grid, on which CWorksView::DrawGraph later draws the lines. The upright lines
// stand where the turns lie, one at each step of 40; the first and the last turn fall on the frame
// and need none.
void Graph(CCanvas& canvas, int nLeft) {
  const CRect area = WorksGraph(nLeft);
  GaugeFrame(canvas, area);
  for (int i = 1; i < kWorksGraphSteps; ++i) {
    const int x = nLeft + kWorksGraphStep * i;
    canvas.Fill({x, area.top, x + 1, area.bottom}, CColor(0x1D4A68, 0.7));
  }
  // The lines count from the top, at 411, 439 and so on down to 551, the last row before the edge
  // at 552.
  for (int y = area.top + 28; y < area.bottom; y += 28)
    canvas.Fill({area.left, y, area.right, y + 1}, CColor(0x1D4A68, 0.5));
  Heading(canvas, WorksGraphTitle(nLeft), "在庫の推移");
  // Both titles belong to the same place. The one for the stocks is painted there, this one into
  // the strip, from where DrawContents copies it over the other when output is shown.
  Heading(canvas, CSpotLayout{.place = WorksGraphTitle(nLeft)}.Face(kWorksOutputTitle), "生産の推移");
  Button(canvas, WorksStockGraph(nLeft), "在庫");
  Button(canvas, WorksOutputGraph(nLeft), "生産");
}

// The group grows with the number of columns: for the central mines it ends at 289 + 66 = 355, for
// the regional ones, which have no second column, at 203 + 66 = 269.
void Stockpile(CCanvas& canvas, const CWorksLayout& layout) {
  const int nRight = (layout.nStockAfterLeft ? layout.nStockAfterLeft : layout.nStockLeft) + 66;
  Group(canvas, {layout.nStockLeft - 66, 378, nRight, 570}, "国家備蓄");
  if (layout.nStockAfterLeft)
    Label(canvas, {layout.nStockAfterLeft, 382, layout.nStockAfterLeft + 60, 398}, "終了後", EAlign::kCenter, 13);
  for (int i = 0; i < kMaterialCount; ++i) {
    const CRect cell = WorksStockCell(layout.nStockLeft, i);
    Label(canvas, {cell.left - 62, cell.top, cell.left - 4, cell.bottom}, MaterialNames[i], EAlign::kRight, 13);
    Cell(canvas, cell);
    if (layout.nStockAfterLeft) Cell(canvas, WorksStockCell(layout.nStockAfterLeft, i));
  }
}

// The words that differ between the four screens. A rule that is left out is null and gets no
// button; it must be one whose place in CWorksLayout is empty too, since the view goes by the
// place and the painter by the word.
struct CWorksWords {
  const char *pszTitle, *pszFilter, *pszExpansion;
  std::array<const char*, 3> rules;
};

// Paints what the four screens share. The callers add their own groups afterwards, on top of it.
void WorksScreen(CCanvas& canvas, const CWorksLayout& layout, const CWorksWords& words) {
  TurnScreen(canvas, words.pszTitle, kWorksEndLit);
  ListFrame(canvas, layout.list, layout.columns);
  // The layout gives the filter as it is when open; closed it shows a single row of 18, and just
  // that is painted.
  const CRect filter{layout.filter.left, layout.filter.top, layout.filter.right, layout.filter.top + 18};
  Label(canvas, {filter.left - 80, filter.top, filter.left - 6, filter.bottom}, words.pszFilter, EAlign::kRight);
  Cell(canvas, filter);
  Button(canvas, layout.allRates, "操業率一括変更");
  for (size_t i = 0; i < words.rules.size(); ++i)
    if (words.rules[i]) Button(canvas, layout.rules[i], words.rules[i]);
  // Painted into the strip and not at its place, because it is to be seen just in some turns;
  // DrawContents copies it up then.
  const CRect turn = CSpotLayout{.place = kWorksExpansionTurn}.Face(kWorksExpansionTurnFace);
  // One side has to be a std::string, as two plain character pointers cannot be added.
  Heading(canvas, turn, std::string(words.pszExpansion) + "可能ターン");
  Stockpile(canvas, layout);
  Graph(canvas, layout.nGraphLeft);
  Group(canvas, WorksExpansionGroup(layout.expansion), words.pszExpansion);
  Cells(canvas, WorksExpansionCells(layout.expansion));
  Cell(canvas, WorksExpansionReason(layout.expansion));
  Hint(canvas, std::string("一覧を右クリックすると、操業率の変更と") + words.pszExpansion + "ができます。");
}

// The rows follow kMinedMaterials, which gives the name, and MineOutputCell, which gives the
// place, by the same index.
void MiningScreen(CCanvas& canvas, const CWorksLayout& layout, const CWorksWords& words) {
  WorksScreen(canvas, layout, words);
  Group(canvas, {8, 378, 132, 492}, "今回の採掘");
  for (int i = 0; i < static_cast<int>(std::size(kMinedMaterials)); ++i) {
    const CRect cell = MineOutputCell(i);
    Label(canvas, {10, cell.top, cell.left - 3, cell.bottom}, MaterialNames[kMinedMaterials[i]], EAlign::kRight, 13);
    Cell(canvas, cell);
  }
  Legend(canvas, WorksOutputLegend(layout.nGraphLeft), kMineLegend);
}

void ProcessingScreen(CCanvas& canvas, const CWorksLayout& layout, const CWorksWords& words) {
  WorksScreen(canvas, layout, words);
  Group(canvas, {8, 360, 376, 420}, "精油の精度");
  // As with the other filter, just the closed row is painted, not the list that opens below it.
  Cell(canvas, {kRefineryMode.left, kRefineryMode.top, kRefineryMode.right, kRefineryMode.top + 18});
  for (const CRect& cell : {kRefineryCrude, kRefineryYield, kOctaneNow, kOctaneAfter}) Cell(canvas, cell);
  Label(canvas, {218, kRefineryCrude.top, 246, kRefineryCrude.bottom}, "→", EAlign::kCenter);
  Label(canvas, {218, kOctaneNow.top, 246, kOctaneNow.bottom}, "→", EAlign::kCenter);
  Label(canvas, {110, kOctaneNow.top, 187, kOctaneNow.bottom}, "ｵｸﾀﾝ価", EAlign::kRight, 13);

  Group(canvas, {8, 438, 376, 616}, "今回の加工");
  Label(canvas, {78, 457, 128, 473}, "生産", EAlign::kCenter, 13);
  Label(canvas, {132, 457, 249, 473}, "消費", EAlign::kCenter, 13);
  Label(canvas, {274, 457, 372, 473}, "製品", EAlign::kCenter, 13);
  // The kinds serve as indices into the names and into the table of FactoryTotalsTop, so they have
  // to follow each other without gaps.
  for (int nKind = kIronWorks; nKind <= kAmmunitionFactory; ++nKind) {
    const CRect cell = FactoryTotalCell(nKind);
    Label(canvas, {12, cell.top, cell.left - 3, cell.bottom}, ShortFactoryNames[nKind], EAlign::kRight, 13);
    Cell(canvas, cell);
    Cell(canvas, FactoryInputCell(nKind));
    Cell(canvas, FactoryProductCell(nKind, 0));
    if (nKind == kOilRefinery || nKind == kSyntheticOilPlant) Cell(canvas, FactoryProductCell(nKind, 1));
  }
  // The legend of the stocks goes to its place under the graph, that of the output into the strip
  // at the same size, so that it can be copied over the first.
  Legend(canvas, WorksOutputLegend(layout.nGraphLeft), kStockLegend);
  Legend(canvas, CSpotLayout{.place = WorksOutputLegend(layout.nGraphLeft)}.Face(kWorksOutputLegendFace),
         kOutputLegend);
}

// What fills the room that the shorter lists leave: an open mine, or a town of works.
void OpenMine(CLandscape& land) {
  // The floor of the pit lies 36 below the land around it, so the sea is set far lower still.
  land.top = 190, land.sea = -99;
  // Positive inside the pit, negative outside. Scaling x by 0.8 makes it an oval around (0, 260),
  // about 147 wide to each side and 118 deep, and the noise frays its edge.
  const auto inside = [](double x, double z) {  // metres from the edge of the pit
    return 118 - std::hypot(x * 0.8, z - 260) + 16 * Noise(x / 50, z / 50, 3, 5);
  };
  // Cuts the pit into four benches, each 21 wide and 9 high. 50 metres in, depth is 2.38: two
  // whole steps, and 0.38 is still on the flat, so the ground lies 18 lower. At 60 metres depth is
  // 2.86, and 0.86 lies on the slope down to 27. The helper is captured by value because the
  // landscape keeps this function after OpenMine has returned.
  land.height = [=](double x, double z) {
    const double depth = std::min(4.0, std::max(0.0, inside(x, z)) / 21), step = std::floor(depth);
    return 3 * Noise(x / 30, z / 30, 3, 6) + Rise(420, 1700, z) * 170 * Hills(x, z, 900, 7) -
           9 * (step + Rise(0.72, 0.95, depth - step));
  };
  land.ground = [=](double x, double z, double, double steep) -> CMatter {
    const double in = inside(x, z), grain = Grain(x, z);
    const CColor ore = Mix(CColor(0xA9663C), CColor(0xC79A64), Noise(x / 22, z / 22, 3, 8));
    // The ore sets in 16 metres outside the edge and covers the ground fully from 2 metres
    // outside, so no meadow reaches the benches.
    return Mix(Mix(Meadow(x, z), kWoods * grain, Rise(500, 1400, z)), ore * (grain * (1 - 0.3 * steep)),
               Rise(-16, -2, in));
  };
  // The trucks go once around the pit on three rings, 58, 79 and 100 from its middle, stretched to
  // fit the oval. The factor 57 turns radians into degrees, and the 90 more sets each truck along
  // its ring instead of towards the middle.
  for (int i = 0; i < 9; ++i) {
    const double turn = 0.5 + i * 0.72, out = 58 + i % 3 * 21;
    land.Place(TruckModel(CColor(0xC7A24A)), {out * std::cos(turn) * 1.2, 0, 260 + out * std::sin(turn) * 0.9},
               turn * 57 + 90, 1.7);
  }
  land.Place(Crane(15), {-12, 0, 236}, 30), land.Place(Crane(15), {30, 0, 268}, 200);
  land.Place(Store(30, 12, CColor(0x7C8182)), {-52, 0, 400}, 6);
  land.Place(Works(30, 16), {4, 0, 408});
  land.Place(Chimney(26), {30, 0, 404});
  for (int i = 0; i < 5; ++i) land.Place(House(11, 8, CColor(0x8A5240)), {58.0 + i * 17, 0, 396.0 + i % 2 * 14}, i * 9);
}

// Shared by WorksTown and WorksScene, so that the smoke rises from the chimneys that were placed.
constexpr int kTownWorks = 12;
constexpr CVec kTownChimney{11, 0, 17};
// Four rows of three, each row 58 further back and 8 further right; the divisions are meant to be
// whole. Works 7 is the middle one of the third row, at x 16 and z 244.
CVec TownWorks(int i) { return {(i % 3 - 1) * 58.0 + i / 3 * 8, 0, 128.0 + i / 3 * 58}; }

void WorksTown(CLandscape& land) {
  land.top = 300;
  // The hills begin at z 500, well behind the last row of works at 302, so the town stands on
  // level ground.
  land.height = [](double x, double z) { return Rise(500, 2200, z) * 290 * Hills(x, z, 1500, 3); };
  land.ground = [](double x, double z, double y, double) -> CMatter {
    return Mix(kEarth * Grain(x, z), kWoods * Grain(x / 4, z / 4), Rise(8, 40, y));
  };
  for (int i = 0; i < kTownWorks; ++i) {
    const CVec at = TownWorks(i);
    land.Place(Works(34, 22), at, i % 3 * 3);
    land.Place(Chimney(30), at + kTownChimney);
    if (i % 3 == 1) land.Place(OilTank(7, 9), at + CVec{25, 0, -2});
    if (i % 3 == 2) land.Place(Store(24, 10, CColor(0x7A4B3C)), at + CVec{3, 0, -24});
  }
}

// Paints into a canvas of its own, so that the landscape can count from 0 and nothing spills over
// the screen, and then copies it to rect. The two frames lie outside rect and need 2 free pixels
// around it.
void WorksScene(CCanvas& canvas, const CRect& rect, bool mine) {
  CCanvas view(rect.Width(), rect.Height());
  const CScene scene = ClearDay();
  const int nHorizon = rect.Height() * 4 / 9;
  PaintSky(view, view.Bounds(), nHorizon, scene, 5);
  CLandscape land;
  (mine ? OpenMine : WorksTown)(land);
  // Adding 0.0 makes the horizon a double; an int variable would be a narrowing conversion, which
  // braces do not allow.
  const CCamera camera = Aimed({.horizon = nHorizon + 0.0, .height = 78, .focus = 330}, view.Bounds());
  PaintLandscape(view, view.Bounds(), camera, land, scene);
  // Counts down because higher numbers lie further back: the near smoke has to cover the far. It
  // starts 31 up, just above a chimney of 30. The mine has no smoke.
  for (int i = kTownWorks; i-- > 0 && !mine;)
    PaintSmoke(view, camera.At(TownWorks(i) + kTownChimney + CVec{0, 31, 0}), 70, 26, CColor(0.28, 0.26, 0.26, 0.5), i);
  canvas.Copy(view, view.Bounds(), rect.TopLeft());
  canvas.Frame(rect.Inflated(1), kBrass);
  canvas.Frame(rect.Inflated(2), kBrassDark);
}

void RateDialog(CCanvas& canvas, const CRateLayout& layout) {
  Panel(canvas, {0, 0, layout.size.cx, layout.size.cy}, "操業率変更");
  Cells(canvas, layout.cells);
  // The order is that of RateChoice: 200% at the top, y 144, and the button that closes at the
  // bottom, y 254.
  constexpr const char* kNames[] = {"４：200％", "３：150％", "２：100％", "１：50％", "０：0％", "中止"};
  for (int i = 0; i < static_cast<int>(std::size(kNames)); ++i) Button(canvas, RateChoice(i), kNames[i]);
}

}  // namespace

// 707 is where the lowest face of the strip ends, that of kWorksOutputTitle.
PAINT("product1a.bmp", 1024, 707) {
  MiningScreen(canvas, kCentralMines, {"中央根拠地採掘", "資源", "拡張", {"備蓄調整", "民度調整"}});
  WorksScene(canvas, {592, 66, 1008, 341}, true);
}
PAINT("product1b.bmp", 1024, 707) {
  MiningScreen(canvas, kRegionalMines, {"地方根拠地採掘", "資源", "拡張", {"備蓄調整", "民度調整"}});
  WorksScene(canvas, {784, 66, 1008, 341}, true);
}
PAINT("product2a.bmp", 1024, 707) {
  ProcessingScreen(canvas, kCentralFactories, {"中央根拠地加工", "工場", "増築", {"原料調整", "備蓄調整", "民度調整"}});
  // It stops at 868 to leave room for the expansion group, which begins at 880 on this screen.
  WorksScene(canvas, {680, 66, 868, 341}, false);
}
// There is no landscape here, as the list reaches to x 967.
PAINT("product2b.bmp", 1024, 707) {
  ProcessingScreen(canvas, kRegionalFactories,
                   {"地方根拠地加工", "工場", "増築", {"原料調整", "備蓄調整", "民度調整"}});
}
PAINT("product1c.bmp", 150, 518) { RateDialog(canvas, kMineRate); }
// 408 is 276 for the dialog itself and six lit faces of 22 below it.
PAINT("product2c.bmp", 151, 408) { RateDialog(canvas, kFactoryRate); }
